import type { TrainingLanguage } from "@/core";
import { mayBeMixedUp } from "./characterSounds";
import { sayNamesAlike } from "./sentenceNames";
import { asksWhether, cutSentence, type SentenceWord } from "./sentenceWords";

/**
 * What a sentence makes of another one:
 * - `same`: it says all of it, and nothing else
 * - `part`: it leaves something out
 * - `changed`: it has another word, which may mean the same
 * - `opposed`: it says something else, by a denial more or less, an opposite, or another number, time or person
 */
export type Likeness = "same" | "part" | "changed" | "opposed";

type Words = readonly SentenceWord[];

const isSame = (a: SentenceWord, b: SentenceWord, lang: TrainingLanguage): boolean => {
  if (a.text === b.text) return true;
  if (a.set !== undefined && a.set === b.set) return a.sense === b.sense;
  const isExact = [a, b].some(({ set }) => set === "number" || set === "denial");
  // A recognizer chooses among the characters of one sound.
  return !isExact && mayBeMixedUp(a.text, b.text, lang);
};

const weigh = ({ isSmall }: SentenceWord): number => (isSmall ? 1 : 3);

/** Where two sentences differ: what the one has there, and what the other. */
function findDifferences(these: Words, those: Words, lang: TrainingLanguage): [SentenceWord[], SentenceWord[]][] {
  // costs[i][j]: the least changes that make the rest of the one from i on into that of the other from j on.
  const costs = Array.from({ length: these.length + 1 }, () => new Array<number>(those.length + 1).fill(0));
  const same = these.map((one) => those.map((other) => isSame(one, other, lang)));
  const replace = (i: number, j: number) => Math.max(weigh(these[i]!), weigh(those[j]!)) + 1 + costs[i + 1]![j + 1]!;
  for (let i = these.length; i >= 0; i--) {
    for (let j = those.length; j >= 0; j--) {
      const [one, other] = [these[i], those[j]];
      if (!one && !other) continue;
      const leaveOut = one ? weigh(one) + costs[i + 1]![j]! : Number.POSITIVE_INFINITY;
      const add = other ? weigh(other) + costs[i]![j + 1]! : Number.POSITIVE_INFINITY;
      const keep = !one || !other ? Number.POSITIVE_INFINITY : same[i]![j] ? costs[i + 1]![j + 1]! : replace(i, j);
      costs[i]![j] = Math.min(leaveOut, add, keep);
    }
  }
  const differences: [SentenceWord[], SentenceWord[]][] = [[[], []]];
  for (let [i, j] = [0, 0]; i < these.length || j < those.length; ) {
    const [one, other] = [these[i], those[j]];
    const cost = costs[i]![j]!;
    if (one && other && same[i]![j] && cost === costs[i + 1]![j + 1]) {
      differences.push([[], []]);
      i++;
      j++;
      continue;
    }
    const isReplaced = one && other && !same[i]![j] && cost === replace(i, j);
    const isLeftOut = one && (isReplaced || cost === weigh(one) + costs[i + 1]![j]!);
    if (isLeftOut) differences.at(-1)![0].push(these[i++]!);
    if (isReplaced || !isLeftOut) differences.at(-1)![1].push(those[j++]!);
  }
  return differences.filter(([wanted, given]) => wanted.length + given.length > 0);
}

const keepLarge = (words: Words) => words.filter(({ isSmall }) => !isSmall);
const countDenials = (words: Words): number => words.filter(({ set }) => set === "denial").length;

/** Whether something stands in the place of its opposite, or is denied. */
function isOpposed(wanted: Words, given: Words, lang: TrainingLanguage): boolean {
  const has = (words: Words, word: SentenceWord) => words.some((one) => isSame(one, word, lang));
  const replaces = (word: SentenceWord) =>
    word.set !== undefined &&
    !has(wanted, word) &&
    wanted.some((one) => one.set === word.set && !has(given, one));
  const isLeftOut = given.length === 0 && wanted.length > 1;
  // 五点半 without 半 is another time.
  const isNumber = [wanted, given].some((words) => {
    const [only, ...others] = keepLarge(words);
    return only?.set === "number" && others.length === 0;
  });
  if (isNumber && keepLarge(wanted).length + keepLarge(given).length === 1) return true;
  return (!isLeftOut && countDenials(wanted) !== countDenials(given)) || given.some(replaces);
}

const countCharacters = (words: Words) => words.reduce((sum, { text }) => sum + text.length, 0);

function compareWords(target: string, said: string, lang: TrainingLanguage): Likeness {
  const whole = cutSentence(target);
  const differences = findDifferences(whole, cutSentence(said), lang);
  if (differences.some(([wanted, given]) => isOpposed(wanted, given, lang))) return "opposed";
  if (asksWhether(target) !== asksWhether(said) && !/[?？]|嘛$/.test(said)) return "changed";

  const all = (side: 0 | 1) => differences.flatMap((difference) => keepLarge(difference[side]));
  const [missing, added] = [all(0), all(1)];
  const isAmong = (words: Words) => (word: SentenceWord) => words.some((one) => isSame(one, word, lang));
  const isMoved = (word: SentenceWord) => word.isTime && isAmong(missing)(word) && isAmong(added)(word);
  const isOther = differences.some(([wanted, given]) => {
    const others = keepLarge(given).filter((word) => !isMoved(word));
    if (given.length > 0 && keepLarge(wanted).some((word) => !isMoved(word))) return true;
    // One character more makes no other word: 雨伞 is 伞. Nor does what is said twice.
    const isAddition = wanted.length === 0 && countCharacters(others) <= 1;
    return others.length > 0 && !isAddition && !(missing.length === 0 && others.every(isAmong(whole)));
  });
  if (isOther) return "changed";
  return missing.every(isMoved) ? "same" : "part";
}

/** Compares what somebody said with the sentence to say: all judges of sentences go by this. */
export function compareSentences(target: string, said: string, lang: TrainingLanguage): Likeness {
  const likeness = compareWords(target, said, lang);
  if (likeness === "same" || likeness === "opposed") return likeness;
  const inItsNames = sayNamesAlike(target, said, lang);
  return inItsNames === undefined ? likeness : compareWords(target, inItsNames, lang);
}

/** Whether a sentence that is much like another says something else. */
export const hasOtherMeaning = (target: string, said: string, lang: TrainingLanguage): boolean =>
  compareSentences(target, said, lang) === "opposed";

/** Whether only a part of the target was said, and nothing else. */
export const isPartOfTarget = (target: string, said: string, lang: TrainingLanguage): boolean =>
  compareSentences(target, said, lang) === "part";
