import { inCommonSpelling, withoutRestarts } from "../text";

/** Sounds of somebody who searches for words. */
const HESITATION = /[嗯呃额哎唉诶啊呀]/g;

const spell = (text: string): string => withoutRestarts(inCommonSpelling(text).replace(HESITATION, ""), "");

/** So short a text may be a single sentence, whatever marks stand in it: "我，不想。活了" */
const SHORT = 12;

/** As they are compared. A comma ends none: many people write nothing else. One character says nothing of somebody. */
export function toSentences(text: string): string[] {
  const sentences = text.split(/[。！？!?；\n]/).map(spell);
  const whole = spell(text);
  return [...new Set(whole.length <= SHORT ? [...sentences, whole] : sentences)].filter(
    (sentence) => sentence.length > 1,
  );
}
