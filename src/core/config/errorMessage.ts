/** The message of whatever was thrown or answered as an error; the fallback when it has none. */
export function errorMessage(error: unknown, fallback = ""): string {
  if (typeof error === "string") return error || fallback;
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === "string" && message ? message : fallback;
}

/**
 * How a lost connection is worded. Chrome says "Failed to fetch", Safari only "Load failed". The phone application sends
 * its requests past the web view: there the phone itself words it, an iPhone even in the user's language.
 */
export const CONNECTION_FAILURE =
  /fetch|network|load failed|timeout|timed out|abort|other side closed|UND_ERR_SOCKET|connect|resolve host|hostname|连接|連接|連線|超时|逾時|主机名|主機名/i;

/** A service has refused, or let its caller wait: nothing that a look at one's own network would mend. */
export class ServiceFailure extends Error {}

export const isConnectionFailure = (error: unknown): boolean =>
  !(error instanceof ServiceFailure) && CONNECTION_FAILURE.test(errorMessage(error));
