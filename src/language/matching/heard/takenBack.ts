import { inSameWords } from "../sentences";

const PAUSES = /[\s\p{P}]+/u;
/** "No" is a word that turns a sentence round, and no slip. */
const DENIES = /[不没唔冇]/;

/**
 * What stands right before a pause may be taken back by what follows: 窗外的桃花……桂花 is 窗外的桂花. Gives each text as long as
 * the sentence that is left so. `whole`: the sentence, in the same words.
 */
export function listTakenBack(said: string, whole: string): string[] {
  const pieces = said.split(PAUSES).map(inSameWords);
  return pieces.flatMap((_, place) => {
    const before = pieces.slice(0, place).join("");
    const after = pieces.slice(place).join("");
    const kept = whole.length - after.length;
    const isShorter = kept >= 0 && kept < before.length;
    return isShorter && !DENIES.test(before.slice(kept)) ? before.slice(0, kept) + after : [];
  });
}
