/** The message of whatever was thrown or answered as an error; the fallback when it has none. */
export function errorMessage(error: unknown, fallback = ""): string {
  if (typeof error === "string") return error || fallback;
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === "string" && message ? message : fallback;
}
