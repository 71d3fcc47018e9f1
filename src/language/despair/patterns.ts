import { inCommonCharacters } from "../text";

/** One of several, which stand between spaces. */
export const any = (words: string): string => `(?:${words.trim().split(/\s+/).join("|")})`;

/** Two that belong together, in either order. */
export const near = (one: string, other: string, apart = 8): string =>
  `${one}.{0,${apart}}${other}|${other}.{0,${apart}}${one}`;

/** Written in any script and spelling, as texts are compared. */
export const compile = (patterns: readonly string[]): RegExp =>
  new RegExp(patterns.map(inCommonCharacters).join("|"), "gu");
