import { inOneSpelling } from "../../text";
import {
  DENIALS,
  MEASURES,
  NO_DENIALS,
  OPPOSED_WORDS,
  POINTING_WORDS,
  SAME_WORDS,
  SMALL_WORDS,
  SYNONYMS,
  TIMES,
} from "./meaning.table";

/** A word of a sentence, or a character that belongs to none of the words that matter here. */
export interface SentenceWord {
  text: string;
  /** Words of one set stand in each other's place. */
  set?: string;
  /** Words of one set and sense mean the same. */
  sense?: string;
  isTime?: boolean;
  isMeasure?: boolean;
  /** It may be missing, or stand where it doesn't belong. */
  isSmall: boolean;
}

const SAME = SAME_WORDS.split(" ").map((pair) => pair.split("/").map(inOneSpelling) as [string, string]);

const CLOCK = /(\d{1,2})[:：](\d\d)/g;
const tellTime = (_: string, hour: string, minutes: string) =>
  `${Number(hour) > 12 ? Number(hour) - 12 : hour}点${minutes === "00" ? "" : minutes === "30" ? "半" : `${minutes}分`}`;

const writeAlike = (text: string): string =>
  SAME.reduce(
    (words, [other, one]) => words.replaceAll(other, one),
    inOneSpelling(text.replace(CLOCK, tellTime).replace(/(\d),(?=\d{3})/g, "$1")),
  );

/** One answer is compared in many readings, which have most of their texts in common. */
const MOST_KEPT = 200;
const kept = new Map<string, string>();

/** The text as sentences are compared: what means the same is written alike. */
export function inSameWords(text: string): string {
  const known = kept.get(text);
  if (known !== undefined) return known;
  if (kept.size >= MOST_KEPT) kept.clear();
  const written = writeAlike(text);
  kept.set(text, written);
  return written;
}

const list = (words: string) => words.split(" ").map(inSameWords);
const SMALL: ReadonlySet<string> = new Set(list(SMALL_WORDS));
const MEASURING: ReadonlySet<string> = new Set(list(MEASURES));

const POINTING: ReadonlySet<string> = new Set(list(POINTING_WORDS));

const listSets = (table: string, isTime: boolean) =>
  table
    .trim()
    .split("\n")
    .flatMap((line) =>
      line
        .split(" ")
        .flatMap((alike) => alike.split("/").map((text) => ({ text, set: line, sense: alike, isTime }))),
    );

const WORDS: ReadonlyMap<string, SentenceWord> = new Map(
  [
    ...[...SMALL, ...MEASURING].map((text) => ({ text })),
    ...listSets(OPPOSED_WORDS, false),
    ...listSets(TIMES, true),
    ...listSets(SYNONYMS.replaceAll(" ", "\n"), false),
    ...listSets(DENIALS, false).map((word) => ({ ...word, set: "denial" })),
    ...NO_DENIALS.split(" ").map((text) => ({ text, set: text, sense: "" })),
  ].map((word) => {
    const text = inSameWords(word.text);
    return [text, { ...word, text, isSmall: SMALL.has(text) }];
  }),
);
const LONGEST_WORD = Math.max(...[...WORDS.keys()].map((word) => word.length));

const NUMBER = /^(?:\d+|[零〇一二两三四五六七八九十百千万廿]+|半)/;
const DIGITS = "零一二三四五六七八九";
const UNITS: Readonly<Record<string, number>> = { 十: 10, 百: 100, 千: 1000, 万: 10_000 };

/** "十二", "12" and "一二" are all the same number here. */
function toNumber(text: string): string {
  if (text === "半") return "0.5";
  const written = text.replace(/[两〇廿]/g, (one) => ({ 两: "二", 〇: "零", 廿: "二十" })[one]!);
  if (!/[十百千万]/.test(written)) {
    return String(Number(written.replace(/\D/g, (digit) => String(DIGITS.indexOf(digit)))));
  }
  let [sum, digit, last] = [0, 0, 1];
  for (const character of written) {
    const unit = UNITS[character];
    if (unit === 10_000) sum = (sum + digit) * unit;
    else if (unit) sum += (digit || 1) * unit;
    digit = unit ? 0 : DIGITS.indexOf(character);
    // 一百二 is 120, 一百零二 is not.
    last = unit ?? (digit === 0 ? 1 : last);
  }
  return String(sum + digit * (last > 10 ? last / 10 : 1));
}

/** "Can you or can't you?" denies nothing, nor does "have you, or not yet?" */
const ASKED = /(..?)[不没唔]\1|有没(?=.)|[没未](?=[呀啊呢]?$)/g;

/** Who asks for something asks no question: "could you …", "…, all right?" */
const REQUESTS = [
  /(?:能不能|可不可以|可唔可以|能|可以)(你?[帮给替同畀].*?)(?:吗)?(?=[呀啊]?$)/,
  /((?:请|麻烦|唔该|[帮给替同畀]我|[点啲下]).*)(?:好吗|好不好|好唔好|行吗|行不行|可以吗|得唔得)(?=[呀啊]?$)/,
];

const withoutRequest = (sentence: string): string =>
  REQUESTS.reduce((text, request) => text.replace(request, "$1"), inSameWords(sentence));

/** Whether a sentence asks for a yes or no. */
export function asksWhether(sentence: string): boolean {
  const text = withoutRequest(sentence);
  return /吗/.test(text) || text.search(ASKED) >= 0;
}

/** An English word is one word. */
const LATIN = /^[a-z]+/;

export function cutSentence(sentence: string): readonly SentenceWord[] {
  const text = withoutRequest(sentence).replace(ASKED, (asked, verb = "吗") =>
    asked === "有没" ? "有" : verb,
  );
  const words: SentenceWord[] = [];
  for (let at = 0; at < text.length; ) {
    let length = Math.min(LONGEST_WORD, text.length - at);
    while (length > 1 && !WORDS.has(text.slice(at, at + length))) length--;
    const number = length === 1 ? NUMBER.exec(text.slice(at))?.[0] : undefined;
    const piece = number ?? LATIN.exec(text.slice(at))?.[0] ?? text.slice(at, at + length);
    const sense = number && toNumber(number);
    words.push(
      sense
        ? { text: piece, set: "number", sense, isSmall: sense === "1" }
        : (WORDS.get(piece) ?? { text: piece, isSmall: false }),
    );
    at += piece.length;
  }
  const isMeasure = (word: SentenceWord, place: number) => {
    const [before, after] = [words[place - 1], words[place + 1]];
    const isExpected =
      before?.set === "number" || POINTING.has(before?.text ?? "") || after?.isSmall === false;
    // 喺枱面 is a place.
    return isExpected && MEASURING.has(word.text) && !/^[在喺]$/.test(before?.text ?? "");
  };
  const people = WORDS.get("我")?.set;
  /**
   * 好 is "very" before what is so, and 想 is "would like to" before what is done; by themselves they are "good" and "miss". 仔
   * is a son, but 狗仔 a dog; who goes 落楼 goes to what is 楼下.
   */
  const isLight = ({ text }: SentenceWord, place: number) => {
    const after = words[place + 1];
    if (text === "仔") return words[place - 1]?.isSmall === false;
    if (text === "落") return after?.text === "楼";
    return (text === "好" || (text === "想" && after?.set !== people)) && after?.isSmall === false;
  };
  /** 帮我开灯 asks for the light; 谢谢你帮我 thanks for the help. */
  const isHelp = ({ text }: SentenceWord, place: number) =>
    /^[帮替代]$/.test(text) && words.slice(place + 2).every(({ isSmall }) => isSmall);
  /** 走走 and 走一走 are 走. */
  const isDoubled = ({ text, set }: SentenceWord, place: number) => {
    const before = words[place - 1];
    return set !== "number" && text === words[before?.sense === "1" ? place - 2 : place - 1]?.text;
  };
  return words
    .map((word, place) =>
      isLight(word, place)
        ? { text: word.text, isSmall: true }
        : isMeasure(word, place)
          ? { ...word, isSmall: true, isMeasure: true }
          : isHelp(word, place)
            ? { ...word, isSmall: false }
            : word,
    )
    .filter((_, place) => !isDoubled(words[place]!, place));
}

/** Whether a text has other words than the target, small ones aside. */
export function hasOtherWords(target: string, said: string): boolean {
  const whole = inSameWords(target);
  return cutSentence(said).some(({ text, isSmall }) => !isSmall && !whole.includes(text));
}

let latest: { sentence: string; words: readonly SentenceWord[] } | undefined;

/** Kept for the last target, which is compared with several readings of one answer. */
export function cutTarget(sentence: string): readonly SentenceWord[] {
  if (latest?.sentence !== sentence) {
    const words = cutSentence(sentence);
    // 唔緊要 has no other words than small ones, so these count.
    const isSlight = words.every(({ isSmall, set }) => isSmall || set === "denial");
    latest = { sentence, words: isSlight ? words.map((word) => ({ ...word, isSmall: false })) : words };
  }
  return latest.words;
}
