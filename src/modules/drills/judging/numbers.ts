import type { TrainingLanguage } from "@/core";
import { inOneScript } from "@/language";
import { namesOtherThing } from "./countedThings";

const DIGITS = "零一二三四五六七八九";
/** Further words for a digit: "两点", a telephone number's "幺", which stands for 么 too. */
const OTHER_WORDS: Readonly<Record<string, string>> = { 零: "〇", 一: "幺", 二: "两" };

/** Every way to write a number below 100: "12", "十二", "一十二"; "22", "二十二", "廿二". */
function getReadings(digits: string): string {
  const value = Number(digits);
  const tens = Math.floor(value / 10);
  const ones = DIGITS[value % 10]!;
  if (tens === 0) return `[${digits}${ones}${OTHER_WORDS[ones] ?? ""}]`;
  const ten = tens === 1 ? "一?十" : `${DIGITS[tens]}十${tens === 2 ? "|廿" : ""}`;
  return `(?:${digits}|(?:${ten})${value % 10 ? ones : ""})`;
}

/**
 * "5点5分" is also said "五点零五分", a full hour "五点整", half past "五点半", a quarter past "五点一刻". In Cantonese people say
 * which figure the long hand points at: "五點四" is twenty past.
 */
function getMinutes(digits: string, lang: TrainingLanguage): string {
  if (digits === "0") return "(?:[0零]分|00分?|整|正|钟)?";
  const minutes = Number(digits);
  const isSmall = lang === "cantonese" && minutes <= 12;
  const ways = [`${getReadings(digits)}分${isSmall ? "" : "?"}`, `[0零]${getReadings(digits)}分?`];
  if (minutes === 30) ways.push("半");
  if (minutes % 15 === 0) ways.push(`${getReadings(`${minutes / 15}`)}(?:刻|个骨)`);
  if (lang === "cantonese") ways.push(`踏?${getReadings(`${minutes / 5}`)}(?:个字)?`);
  return `(?:${ways.join("|")})`;
}

const NUMERALS = `\\d${DIGITS}${Object.values(OTHER_WORDS).join("")}十廿`;

/** Who loses count begins again: "one, two … one, two, three". A telephone number is said once, and whole. */
function getSeries(numbers: readonly string[]): string {
  const readings = numbers.map(getReadings);
  const step = Number(numbers[1]) - Number(numbers[0]);
  const isCounting = numbers.every(
    (number, place) => place === 0 || Number(number) - Number(numbers[place - 1]) === step,
  );
  if (!isCounting) return readings.join("");
  // Nobody begins again who has got much further.
  return `(?:${readings[0]}[${NUMERALS}]{0,${2 * numbers.length}})?(?:${readings.join("")})+`;
}

const COUNTED = /^(\d+)(\p{Script=Han})(\p{Script=Han}+)$/u;
const PAIRS = /^[双对]/;
const SINGLES = /^[只个条]/;
const HAS_NUMBER = new RegExp(`[${NUMERALS}]`, "u");
/** The last number of a text, and what follows it: what there is so much of. */
const LAST_NUMBER = new RegExp(`([${NUMERALS}]+)([^${NUMERALS}]*)$`, "u");
/** "Four … four pencils" */
const SAID_AGAIN = new RegExp(`([${NUMERALS}])[\\s\\p{P}]+(?=\\1)`, "gu");
/** "Four in all", "four of the same kind". */
const NO_NUMBERS = /一共|一样|一起|一齐|第一|一下/g;

/** Who counts pencils says how many, alone or with what they are, or counts up to there. */
function saysCount(answer: string, said: string): boolean {
  const [, count = "", measure = "", thing = ""] = COUNTED.exec(inOneScript(answer))!;
  const upTo = Array.from({ length: Number(count) }, (_, place) => `${place + 1}`);
  const text = toPlainText(said.replace(NO_NUMBERS, "").replace(SAID_AGAIN, ""));
  // "12" is twelve, not one and two.
  const isAloud = upTo.length > 2 || (upTo.length === 2 && !said.includes("12"));
  const rest = isAloud ? text.replace(new RegExp(`^${getSeries(upTo)}`, "u"), "") : text;
  const counted = rest !== text && !HAS_NUMBER.test(rest) ? `${count}${rest}` : rest;
  const [, last = "", things = ""] = LAST_NUMBER.exec(counted) ?? [];
  const otherMeasures = PAIRS.test(measure) ? SINGLES : PAIRS;
  return (
    new RegExp(`^${getReadings(count)}$`, "u").test(last) &&
    !otherMeasures.test(things) &&
    !namesOtherThing(things, thing)
  );
}

function toPattern(answer: string, lang: TrainingLanguage): RegExp {
  const text = inOneScript(answer);
  const numbers = text.split("、");
  if (numbers.length > 1) return new RegExp(`^${getSeries(numbers)}$`, "u");
  const parts = text.match(/\d+分|\d+|日|\D/gu) ?? [];
  const source = parts.map((part) => {
    if (/^\d+分$/.test(part)) return getMinutes(part.slice(0, -1), lang);
    if (/^\d/.test(part)) return getReadings(part);
    return part === "日" ? "[日号]" : part;
  });
  // Said twice it is still right; a lone number would become another one.
  return new RegExp(`^(?:${source.join("")})${parts.length > 1 ? "+" : ""}$`, "u");
}

/** Clock times are also written down as "5:30". */
const toPlainText = (transcript: string): string =>
  inOneScript(transcript)
    .replace(/(\d)[:：](\d)/g, "$1点$2")
    .replace(/[\s\p{P}]/gu, "");

export const isCount = (answer: string): boolean => COUNTED.test(answer);

/**
 * Whether the recognised words are exactly the numbers asked for, in digits or in words. Nearly right is wrong:
 * counting to ten without the six, or the twelfth in place of the eleventh. `answers`: the answer in both scripts.
 */
export const saysNumbers = (
  answers: readonly string[],
  transcript: string,
  lang: TrainingLanguage = "mandarin",
): boolean =>
  answers.some((answer) =>
    isCount(answer) ? saysCount(answer, transcript) : toPattern(answer, lang).test(toPlainText(transcript)),
  );
