import { inOneScript } from "@/language";

const DIGITS = "零一二三四五六七八九";
/** Further words for a digit: "两点", a telephone number's "幺", which stands for 么 too. */
const OTHER_WORDS: Readonly<Record<string, string>> = { 零: "〇", 一: "幺", 二: "两" };

/** The characters of numbers, for a set in a regular expression. */
export const NUMERALS = `\\d${DIGITS}${Object.values(OTHER_WORDS).join("")}十廿`;

/** Every way to write a number below 100: "12", "十二", "一十二"; "22", "二十二", "廿二". */
export function getReadings(digits: string): string {
  const value = Number(digits);
  const tens = Math.floor(value / 10);
  const ones = DIGITS[value % 10]!;
  if (tens === 0) return `[${digits}${ones}${OTHER_WORDS[ones] ?? ""}]`;
  const ten = tens === 1 ? "一?十" : `${DIGITS[tens]}十${tens === 2 ? "|廿" : ""}`;
  return `(?:${digits}|(?:${ten})${value % 10 ? ones : ""})`;
}

/** In a plain text: a pause, and the place where what was said before is taken back. */
export const PAUSE = "，";
export const BACK = "×";

/** "Four in all", "let me count": there 一 is no number. */
const NO_NUMBERS = new RegExp(
  `第?一(?:共|样|起|齐|下|会|直|定|边|阵|遍|次)|([^${NUMERALS}${PAUSE}])一\\1`,
  "gu",
);
/** "Is that right?", "I'm not wrong, am I?" */
const REASSURING = /(^|[^不唔])([对是啱系])[不唔]\2|[不没冇唔][^，]{0,2}错|[不唔][对是啱系](?:吗|嘛|咩)/gu;
/** "Wrong", "that isn't it", or just "no" */
const TAKING_BACK = new RegExp(
  `[不唔][对是啱系]|错|(?:^|${PAUSE}|[啊哦噢呃])不+(?=[${PAUSE}${NUMERALS}])`,
  "gu",
);

/** What was said in one script, with one mark for every pause and one for whatever takes back. */
export const toPlainText = (said: string): string =>
  inOneScript(said)
    .replace(/(\d+)[:：](\d+)/g, (_, hour, minutes) => `${((Number(hour) + 11) % 12) + 1}点${minutes}分`)
    .replace(/[\s\p{P}\p{S}]+/gu, PAUSE)
    .replace(NO_NUMBERS, "")
    .replace(REASSURING, "$1")
    .replace(TAKING_BACK, BACK)
    .replace(new RegExp(`${BACK}[${BACK}${PAUSE}]*`, "g"), BACK);

const TAKEN_BACK = new RegExp(`[${NUMERALS}]+[^${NUMERALS}${BACK}]*${BACK}`, "gu");

/** "Twenty, no, ten past" is ten past. */
export const withoutTakenBack = (said: string): string => said.replace(TAKEN_BACK, "");
