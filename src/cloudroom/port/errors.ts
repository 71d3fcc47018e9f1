import { errorMessage } from "@/core";

/** What is known of a failed call, whichever part of the client library reported it. */
export interface CloudError {
  message?: string;
  code?: string;
  status?: number | string;
  statusCode?: number | string;
}

const PASSING_STATUSES = [0, 408, 429, 500, 502, 503, 504];
const PASSING_WORDS = /bad gateway|gateway|timeout|temporarily|terminated|fetch failed/;

/** A thrown value never came from the backend: it is the network's. */
export const toCloudError = (thrown: unknown): CloudError => ({
  message: errorMessage(thrown, String(thrown)),
  ...(thrown instanceof Error && { code: thrown.name }),
  status: 0,
});

/** Whether the same call may succeed a moment later. A refusal stays one. */
export function isRetryableCloudError({ message = "", code = "", status, statusCode }: CloudError): boolean {
  const answered = status ?? statusCode;
  if (answered !== undefined && PASSING_STATUSES.includes(Number(answered))) return true;
  const text = `${code} ${message}`.toLowerCase();
  return !text.trim() || PASSING_WORDS.test(text);
}

export function throwIfCloudError(error: CloudError | null | undefined, action: string): void {
  if (!error) return;
  // Whatever stands between may answer with a page of its own, which nobody could read here.
  const message = error.message?.trimStart().startsWith("<") ? "" : error.message;
  const reason = message || error.code || "unknown Supabase error";
  throw new Error(`Failed to ${action}: ${reason}`, { cause: error });
}

const causeOf = (thrown: unknown) => (thrown as Error | null)?.cause as CloudError | undefined;

/** Whether the backend's access rules have refused what a port was asked for. */
export const isAccessRefused = (thrown: unknown): boolean => causeOf(thrown)?.code === "42501";

/** Whether what a port has thrown may pass. An error without a refusing status is a network's login page or the like. */
export function isPassingFailure(thrown: unknown): boolean {
  const error = causeOf(thrown) ?? toCloudError(thrown);
  return isRetryableCloudError(error) || Number(error.status) < 400;
}
