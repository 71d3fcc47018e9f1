import { withDeadline } from "@/core";

const LONGEST_MS = 40_000;

export type AskPatiently = <T>(question: (signal: AbortSignal) => PromiseLike<T>) => Promise<T>;

/**
 * Asks the backend and gives up after a while, since a dead line never answers. On a slow one each try waits for longer
 * than the last, and what has answered once is given that time from then on.
 */
export function createPatience(shortestMs: number): AskPatiently {
  let patienceMs = shortestMs;
  const waitTwice = (milliseconds: number) => {
    patienceMs = Math.min(LONGEST_MS, Math.max(shortestMs, 2 * milliseconds));
  };
  return async (question) => {
    const askedAt = Date.now();
    try {
      const answer = await withDeadline(patienceMs, question);
      waitTwice(Date.now() - askedAt);
      return answer;
    } catch (error) {
      // A line that is cut fails at once.
      if (Date.now() - askedAt >= patienceMs) waitTwice(patienceMs);
      throw error;
    }
  };
}
