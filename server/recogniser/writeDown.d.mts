/**
 * Joins tokens, given in order of time, into one text.
 */
export function writeDown(tokens: readonly { text: string; at: number }[]): string;
