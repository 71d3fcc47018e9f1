import type { TrainingLanguage } from "@/core";
import { mayBeMixedUp } from "../characterSounds";
import { soundsLike } from "./lines";
import { hideOtherThings, namesOtherThing, sayAsTarget, soundsLikeOtherWord } from "./names";
import { asksWhether, cutSentence, cutTarget, inSameWords, type SentenceWord } from "./words";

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
  // A recognizer chooses among the characters of one sound; but 一张纸 isn't 一支笔.
  return a.isMeasure === b.isMeasure && mayBeMixedUp(a.text, b.text, lang);
};

/** A time may stand anywhere, so it is the first to be moved. */
const weigh = ({ isSmall, isTime }: SentenceWord): number => (isSmall || isTime ? 1 : 3);

/** A place where two sentences differ: what belongs there, and what was said. */
interface Difference {
  wanted: SentenceWord[];
  given: SentenceWord[];
}

function findDifferences(these: Words, those: Words, lang: TrainingLanguage): Difference[] {
  // costs[i][j]: the least changes that make the rest of the one from i on into that of the other from j on.
  const costs = Array.from({ length: these.length + 1 }, () => new Array<number>(those.length + 1).fill(0));
  const same = these.map((one) => those.map((other) => isSame(one, other, lang)));
  const replace = (i: number, j: number) =>
    Math.max(weigh(these[i]!), weigh(those[j]!)) + 1 + costs[i + 1]![j + 1]!;
  for (let i = these.length; i >= 0; i--) {
    for (let j = those.length; j >= 0; j--) {
      const [one, other] = [these[i], those[j]];
      if (!one && !other) continue;
      const leaveOut = one ? weigh(one) + costs[i + 1]![j]! : Number.POSITIVE_INFINITY;
      const add = other ? weigh(other) + costs[i]![j + 1]! : Number.POSITIVE_INFINITY;
      const keep =
        !one || !other ? Number.POSITIVE_INFINITY : same[i]![j] ? costs[i + 1]![j + 1]! : replace(i, j);
      costs[i]![j] = Math.min(leaveOut, add, keep);
    }
  }
  const differences: Difference[] = [{ wanted: [], given: [] }];
  for (let [i, j] = [0, 0]; i < these.length || j < those.length; ) {
    const [one, other] = [these[i], those[j]];
    const cost = costs[i]![j]!;
    if (one && other && same[i]![j] && cost === costs[i + 1]![j + 1]) {
      differences.push({ wanted: [], given: [] });
      i++;
      j++;
      continue;
    }
    const isReplaced = one && other && !same[i]![j] && cost === replace(i, j);
    const isLeftOut = one && (isReplaced || cost === weigh(one) + costs[i + 1]![j]!);
    if (isLeftOut) differences.at(-1)!.wanted.push(these[i++]!);
    if (isReplaced || !isLeftOut) differences.at(-1)!.given.push(those[j++]!);
  }
  return differences.filter(({ wanted, given }) => wanted.length + given.length > 0);
}

const keepLarge = (words: Words) => words.filter(({ isSmall }) => !isSmall);
const countDenials = (words: Words): number => words.filter(({ set }) => set === "denial").length;

/** Whether something stands in the place of its opposite, or is denied. */
function isOpposed({ wanted, given }: Difference, lang: TrainingLanguage): boolean {
  const has = (words: Words, word: SentenceWord) => words.some((one) => isSame(one, word, lang));
  const replaces = (word: SentenceWord) =>
    word.set !== undefined &&
    !has(wanted, word) &&
    wanted.some((one) => one.set === word.set && !has(given, one));
  const isLeftOut = given.length === 0 && wanted.length > 1;
  // 五点半 without 半 is another time.
  const [only, ...others] = keepLarge([...wanted, ...given]);
  if (only?.set === "number" && others.length === 0) return true;
  return (!isLeftOut && countDenials(wanted) !== countDenials(given)) || given.some(replaces);
}

const countCharacters = (words: Words) => words.reduce((sum, { text }) => sum + text.length, 0);

/** Whether a text is another one with something left out. */
function isWithin(part: string, text: string): boolean {
  let at = 0;
  for (const character of text) if (character === part[at]) at++;
  return at === part.length;
}

const isBefore = ({ text }: SentenceWord) => /^[把将]$/.test(text);

/** 把窗户关上 is 关上窗户: the same words or some of them, what is done with a thing before or after it. */
function compareTurned(these: Words, those: Words): Likeness | undefined {
  const isTurnedBack = those.some(isBefore);
  if (these.some(isBefore) === isTurnedBack) return undefined;
  const [before, plain] = isTurnedBack ? [those, these] : [these, those];
  const join = (words: Words) => keepLarge(words).reduce((texts, { text }) => texts + text, "");
  const at = before.findIndex(isBefore);
  const [start, rest, other] = [before.slice(0, at), before.slice(at + 1), plain].map(join) as [
    string,
    string,
    string,
  ];
  const fits = (turned: string) => (isTurnedBack ? isWithin(turned, other) : isWithin(other, turned));
  for (let thing = 1; thing < rest.length; thing++) {
    for (let deed = thing + 1; deed <= rest.length; deed++) {
      const turned = start + rest.slice(thing, deed) + rest.slice(0, thing) + rest.slice(deed);
      if (fits(turned)) return turned.length === other.length ? "same" : "part";
    }
  }
  return undefined;
}

/** Whoever says much more than the sentence has said something else; and no answer is too long to be judged at once. */
const MUCH_MORE = 5;

function compareWords(target: string, said: string, lang: TrainingLanguage): Likeness {
  if (said.length > MUCH_MORE * target.length) return "changed";
  const spoken = sayAsTarget(inSameWords(target), inSameWords(said), lang);
  const [whole, words] = [cutTarget(target), cutSentence(spoken)];
  // However small each word is, few of them are no sentence.
  if (2 * spoken.length <= countCharacters(whole)) return "part";
  const turned = compareTurned(whole, words);
  if (turned) return turned;
  const differences = findDifferences(whole, words, lang);
  if (differences.some((one) => isOpposed(one, lang))) return "opposed";
  if (asksWhether(target) !== asksWhether(said) && !/[?？]|嘛\P{L}*$/u.test(said)) return "changed";

  const isAmong = (words: Words) => (word: SentenceWord) => words.some((one) => isSame(one, word, lang));
  const left = differences.flatMap(({ wanted }) => keepLarge(wanted));
  const more = differences.flatMap(({ given }) => keepLarge(given));
  const isMoved = (word: SentenceWord) => word.isTime && isAmong(left)(word) && isAmong(more)(word);
  // 扶一扶 is 扶, and who begins anew says a word twice.
  const isRepeated = (those: Words) => (word: SentenceWord) => those.some(({ text }) => text === word.text);
  const isMissing = left.some((word) => !isMoved(word) && (more.length > 0 || !isRepeated(words)(word)));
  const isOther = differences.some(({ wanted, given }) => {
    const added = keepLarge(given).filter((word) => !isMoved(word));
    if (isMissing) return added.length > 0 || (given.length > 0 && keepLarge(wanted).length > 0);
    // One character more makes no other word: 雨伞 is 伞.
    const isHarmless =
      wanted.length === 0 && countCharacters(added) <= 1 && added.every(({ set, sense }) => set === sense);
    return !isHarmless && !added.every(isRepeated(whole));
  });
  const isOtherThing = (isMissing || more.length > 0) && namesOtherThing(inSameWords(target), spoken, lang);
  if (isOther || isOtherThing || soundsLikeOtherWord(inSameWords(target), spoken, lang)) return "changed";
  // 我想 is no 好想你, small though its words are.
  const missing = differences.reduce((sum, { wanted }) => sum + countCharacters(wanted), 0);
  return isMissing || 2 * missing > countCharacters(whole) ? "part" : "same";
}

const NUMERALS = /[十期拜周]一|[零二三四五六七八九十百千半\d]/g;
const listNumerals = (text: string) => inSameWords(text).match(NUMERALS)?.join("") ?? "";

/** Whether only syllables got lost: 天 for 今天 is no other word. A lost number or denial is more than that. */
const hasLostSyllables = (target: string, said: string): boolean =>
  isWithin(inSameWords(said), inSameWords(target)) &&
  asksWhether(said) === asksWhether(target) &&
  listNumerals(said) === listNumerals(target) &&
  countDenials(cutSentence(said)) >= countDenials(cutTarget(target));

/** Compares what somebody said with the sentence to say: all judges of sentences go by this. */
export function compareSentences(target: string, said: string, lang: TrainingLanguage): Likeness {
  const likeness = compareWords(target, said, lang);
  return likeness !== "same" && hasLostSyllables(target, said) ? "part" : likeness;
}

/** The same where the sounds themselves are practised, as in tongue twisters and poems: every syllable counts. */
export function compareSounds(target: string, said: string, lang: TrainingLanguage): Likeness {
  if (soundsLike(target, said, lang)) return "same";
  return !isWithin(inSameWords(said), inSameWords(target)) && hasOtherMeaning(target, said, lang)
    ? "opposed"
    : "part";
}

/** Whether a sentence that is much like another says something else. */
export const hasOtherMeaning = (target: string, said: string, lang: TrainingLanguage): boolean =>
  compareSentences(target, said, lang) === "opposed";

/**
 * Whether somebody who had a sentence before them read something else into it: its opposite, its words turned round, or another
 * word where one is missing. Who only leaves out or adds words hasn't, nor has who tells it mostly in words of their own.
 */
export function isMisread(target: string, said: string, lang: TrainingLanguage): boolean {
  const likeness = compareSentences(target, said, lang);
  if (likeness !== "changed") return likeness === "opposed";
  const [whole, heard] = [inSameWords(target), inSameWords(said)];
  // Who reads 小孩 for 孩子 has understood it.
  const isSameThing = (own: string, name: string) => compareWords(own, name, lang) !== "opposed";
  const spoken = sayAsTarget(whole, heard, lang, isSameThing);
  const isOwnTelling = 2 * [...spoken].filter((one) => whole.includes(one)).length <= spoken.length;
  // As many syllables, and some of them in their places: 我害怕猫 is read for 我喜欢猫.
  const inPlace = [...spoken].filter((one, place) => one === whole[place]).length;
  const isWordForWord = spoken.length === whole.length && inPlace > 1;
  if (isOwnTelling && !isWordForWord) return false;
  const differences = findDifferences(
    cutTarget(target),
    cutSentence(hideOtherThings(whole, spoken, lang)),
    lang,
  );
  // 碗 is a measure, and yet no 手.
  const isReplaced = differences.some(
    ({ wanted, given }) =>
      keepLarge(wanted).length > 0 && given.some(({ isSmall, isMeasure }) => !isSmall || isMeasure),
  );
  const isLeftOut = differences.some(({ wanted }) => keepLarge(wanted).length > 0);
  return isReplaced || (isLeftOut && differences.some(({ given }) => keepLarge(given).length > 0));
}
