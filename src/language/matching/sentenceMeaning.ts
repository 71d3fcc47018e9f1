import { inOneSpelling } from "../text";
import { DENIALS, NO_DENIALS, OPPOSED_WORDS, SAME_WORDS } from "./sentenceMeaning.table";

/** A word, or a character that belongs to none of the words that matter here. */
interface Word {
  text: string;
  /** Words of one set stand in each other's place. */
  set?: string;
  /** Words of one set and sense mean the same. */
  sense?: string;
}

const SAME = SAME_WORDS.split(" ").map((pair) => pair.split("/") as [string, string]);

/** The text as sentences are compared: what sounds or means the same is one. */
export const inSameWords = (text: string): string =>
  SAME.reduce((words, [other, one]) => words.replaceAll(other, one), inOneSpelling(text));

const WORDS: ReadonlyMap<string, Word> = new Map(
  OPPOSED_WORDS.trim()
    .split("\n")
    .flatMap((line) =>
      line.split(" ").flatMap((alike) => alike.split("/").map((text) => ({ text, set: line, sense: alike }))),
    )
    .concat(DENIALS.split(" ").map((text) => ({ text, set: "denial", sense: "" })))
    .concat(NO_DENIALS.split(" ").map((text) => ({ text, set: text, sense: "" })))
    .map((word) => [inSameWords(word.text), word]),
);
const LONGEST_WORD = Math.max(...[...WORDS.keys()].map((word) => word.length));

const NUMBER = /^(?:\d+|[零〇一二两三四五六七八九十百千廿]+|半)/;
const DIGITS = "零一二三四五六七八九";
const UNITS: Readonly<Record<string, number>> = { 十: 10, 百: 100, 千: 1000 };

/** "十二", "12" and "一二" are all the same number here. */
function toNumber(text: string): string {
  if (text === "半") return "0.5";
  const written = text.replace(/[两〇廿]/g, (one) => ({ 两: "二", 〇: "零", 廿: "二十" })[one]!);
  if (!/[十百千]/.test(written)) {
    return String(Number(written.replace(/\D/g, (digit) => String(DIGITS.indexOf(digit)))));
  }
  let [sum, digit] = [0, 0];
  for (const character of written) {
    const unit = UNITS[character];
    if (unit) sum += (digit || 1) * unit;
    digit = unit ? 0 : DIGITS.indexOf(character);
  }
  return String(sum + digit);
}

/** "Can you or can't you?" denies nothing. */
const ASKED = /(.)[不没唔冇]\1/g;

function cutWords(sentence: string): Word[] {
  const text = inSameWords(sentence).replace(ASKED, "$1");
  const words: Word[] = [];
  for (let at = 0; at < text.length; ) {
    let length = Math.min(LONGEST_WORD, text.length - at);
    while (length > 1 && !WORDS.has(text.slice(at, at + length))) length--;
    const number = length === 1 ? NUMBER.exec(text.slice(at))?.[0] : undefined;
    const piece = number ?? text.slice(at, at + length);
    words.push(
      number ? { text: piece, set: "number", sense: toNumber(piece) } : (WORDS.get(piece) ?? { text: piece }),
    );
    at += piece.length;
  }
  return words;
}

const isSame = (a: Word, b: Word): boolean =>
  a.set === b.set && (a.set === undefined ? a.text === b.text : a.sense === b.sense);

/** Where two sentences differ: what the one has there, and what the other. */
function findDifferences(these: readonly Word[], those: readonly Word[]): [Word[], Word[]][] {
  // costs[i][j]: the fewest changes that make the rest of the one from i on into that of the other from j on.
  const costs = Array.from({ length: these.length + 1 }, () => new Array<number>(those.length + 1).fill(0));
  for (let i = these.length; i >= 0; i--) {
    for (let j = those.length; j >= 0; j--) {
      if (i === these.length || j === those.length) costs[i]![j] = these.length - i + those.length - j;
      else if (isSame(these[i]!, those[j]!)) costs[i]![j] = costs[i + 1]![j + 1]!;
      else costs[i]![j] = 1 + Math.min(costs[i + 1]![j + 1]!, costs[i + 1]![j]!, costs[i]![j + 1]!);
    }
  }
  const differences: [Word[], Word[]][] = [[[], []]];
  for (let [i, j] = [0, 0]; i < these.length || j < those.length; ) {
    const [one, other] = [these[i], those[j]];
    if (one && other && isSame(one, other)) {
      differences.push([[], []]);
      i++;
      j++;
      continue;
    }
    const isReplaced = one && other && costs[i]![j] === 1 + costs[i + 1]![j + 1]!;
    const isLeftOut = one && (isReplaced || !other || costs[i]![j] === 1 + costs[i + 1]![j]!);
    const isAdded = other && (isReplaced || !isLeftOut);
    if (isLeftOut) differences.at(-1)![0].push(these[i++]!);
    if (isAdded) differences.at(-1)![1].push(those[j++]!);
  }
  return differences;
}

const countDenials = (words: readonly Word[]): number => words.filter(({ set }) => set === "denial").length;

/**
 * Whether a sentence that is much like another says something else: by a denial more or less, an opposite, or another number,
 * time or person. What is only left out makes it no other sentence.
 */
export function hasOtherMeaning(target: string, said: string): boolean {
  return findDifferences(cutWords(target), cutWords(said)).some(([wanted, given]) => {
    const replaces = (word: Word) =>
      word.set !== undefined &&
      !wanted.some((one) => isSame(one, word)) &&
      wanted.some((one) => one.set === word.set && !given.some((other) => isSame(one, other)));
    const isLeftOut = given.length === 0 && wanted.length > 1;
    return (!isLeftOut && countDenials(wanted) !== countDenials(given)) || given.some(replaces);
  });
}

const PARTICLES = /[了的吧呢啊呀吗嘛啦喇㗎嘞]/g;

/** Whether only a part of the target was said, and nothing else. Particles are no part. */
export function isPartOfTarget(target: string, said: string): boolean {
  const [whole, part] = [target, said].map((text) => inSameWords(text).replace(PARTICLES, "")) as [
    string,
    string,
  ];
  let at = 0;
  for (const character of whole) if (character === part[at]) at++;
  return part !== "" && part.length < whole.length && at === part.length;
}
