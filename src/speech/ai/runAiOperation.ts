import { errorMessage, wait } from "@/core";

const RETRY_DELAY_MS = 2000;

/** Time-outs, too many requests and faults of the service may pass; anything else would fail again. */
export const isRetryableAiError = (error: unknown): boolean =>
  /timed out|429|5\d\d/.test(errorMessage(error));

/** Runs an AI operation, once more when that may help. */
export async function runAiOperation<T>(operationName: string, operation: () => Promise<T>): Promise<T> {
  let lastError: unknown;
  for (const attempt of [1, 2]) {
    try {
      return await operation();
    } catch (error) {
      lastError = error;
      if (attempt === 2 || !isRetryableAiError(error)) break;
      console.warn(
        `[aiService] ${operationName} primary attempt ${attempt} failed (retryable), retrying in 2s...`,
        error,
      );
      await wait(RETRY_DELAY_MS);
    }
  }
  console.error(
    `[aiService] ${operationName} primary failed and no production fallback is configured`,
    lastError,
  );
  throw lastError;
}
