import { selectCueImage } from "../cues";
import type { TextPair } from "../items/question";
import type { NewAphasiaContentItem } from "../items/types";
import { SYNONYM_VARIANTS, SYNONYM_VARIANTS_HANT } from "./synonyms.table";

/**
 * A prompt with one gap and what is missing there, in simplified Mandarin and in traditional Cantonese. Then what else
 * people write, between spaces: whatever ends in one of these words is right, too, and "吃…" takes whatever is eaten.
 * For Cantonese only what isn't in the Mandarin list: many write standard Chinese, whatever they speak.
 */
export type GapRow = readonly [
  prompt: string,
  promptHant: string,
  answer: string,
  answerHant: string,
  others?: string,
  othersHant?: string,
];

export const fillPromptBlank = (prompt: string, text: string): string => prompt.replace(/_{2,}/g, () => text);

const uniqueNonBlankTexts = (texts: readonly string[]): string[] => [
  ...new Set(texts.filter((text) => text.trim())),
];

/** The word alone or the whole phrase; then the same with each other word for it, and what else fits here. */
const listAnswers = (
  prompt: string,
  answer: string,
  variants: readonly string[] = [],
  others = "",
): string[] =>
  uniqueNonBlankTexts([
    answer,
    fillPromptBlank(prompt, answer),
    ...variants,
    ...variants.map((variant) => fillPromptBlank(prompt, variant)),
    ...others.split(" "),
  ]);

type GapField =
  | "subtype"
  | "prompt"
  | "promptHant"
  | "answer"
  | "answerHant"
  | "acceptableAnswers"
  | "acceptableAnswersHant"
  | "options"
  | "hints"
  | "stimulusImageUrl"
  | "stimulusImageQuality";

/** The fields of an item whose gap is filled by speaking or writing. */
export function describeGap(
  [prompt, promptHant, answer, answerHant, others, othersHant]: GapRow,
  [subtype, subtypeHant]: TextPair,
  level: number,
  index: number,
): Pick<NewAphasiaContentItem, GapField> {
  const { url, quality } = selectCueImage(answer, prompt, level, index);
  const acceptableAnswers = listAnswers(prompt, answer, SYNONYM_VARIANTS[answer], others);
  const ownAnswersHant = listAnswers(promptHant, answerHant, SYNONYM_VARIANTS_HANT[answerHant], othersHant);
  return {
    subtype,
    prompt,
    promptHant,
    answer,
    answerHant,
    acceptableAnswers,
    acceptableAnswersHant: uniqueNonBlankTexts([...ownAnswersHant, ...acceptableAnswers]),
    options: [],
    hints: {
      category: subtype,
      categoryHant: subtypeHant,
      firstSound: answer[0]!,
      sentenceFrame: fillPromptBlank(prompt, answer),
      sentenceFrameHant: fillPromptBlank(promptHant, answerHant),
    },
    stimulusImageUrl: url,
    stimulusImageQuality: quality,
  };
}
