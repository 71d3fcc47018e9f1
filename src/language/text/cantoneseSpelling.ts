import { inOneSpelling } from "./punctuation";
import { replaceCharacters } from "./replaceCharacters";

/** Spoken words that most people write with a character they know: 我哋 as 我地. First the one, then the others. */
const SAME_WORDS = "地哋 左咗 既嘅 来嚟黎 俾畀 果嗰 d啲 野嘢 训瞓 咁噉 送餸𩠌𠩌 唔吾 响喺";

const common = new Map(
  SAME_WORDS.split(" ").flatMap(([one = "", ...others]) => others.map((other) => [other, one] as const)),
);

/**
 * The text as answers in one's own words are compared, character for character as in `inOneSpelling`. Whoever copies a
 * text writes what stands there.
 */
export const inCommonSpelling = (text: string): string => replaceCharacters(inOneSpelling(text), common);
