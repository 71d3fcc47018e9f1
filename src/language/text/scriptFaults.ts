import { charactersOf } from "../lexicon/characterSets";

const SIMPLIFIED = charactersOf("gbk", 0xb0, 0xf7);
const TRADITIONAL = charactersOf("big5", 0xa4, 0xf9);

const findStrays = (text: string, isStray: (character: string) => boolean) =>
  (text.match(/\p{Script=Han}/gu) ?? []).filter(isStray).join("");

/** For tests of content: characters that don't belong into simplified text. 後 and 乾 are in names only. */
export const findTraditional = (text: string): string =>
  findStrays(text, (one) => !SIMPLIFIED.has(one) || "後乾".includes(one));

/** For tests of content: characters that don't belong into traditional text. Hong Kong also writes 着 and 揸. */
export const findSimplified = (text: string): string =>
  findStrays(text, (one) => SIMPLIFIED.has(one) && !TRADITIONAL.has(one) && !"着揸".includes(one));
