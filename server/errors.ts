/** A fault the person at the keyboard can mend: the start shows its one line and nothing else. */
export class StartError extends Error {}

export const errorCode = (error: unknown): string | undefined =>
  error instanceof Error && "code" in error ? String(error.code) : undefined;
