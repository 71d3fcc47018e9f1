import { inOneScript } from "@/language";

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

/** "5点5分" is also said "五点零五分", a full hour "五点整", half past "五点半". */
function getMinutes(digits: string): string {
  if (digits === "0") return "(?:[0零]分|00分?|整|正|钟)?";
  if (digits === "30") return "(?:半|(?:30|三十)分?)";
  return `[0零]?${getReadings(digits)}分?`;
}

const COUNTED = /^(\d+)(\p{Script=Han})(\p{Script=Han}{1,2})$/u;
const PAIRS = "双对";
const SINGLES = "个只支枝本把条张片根块件";

/** Who counts pencils says how many: what they are may stay out, and counting aloud up to there is as right. */
function toCountPattern(count: string, classifier: string, noun: string): string {
  const [first, rest] = [noun.slice(0, 1), noun.slice(1)];
  const name = rest === "子" ? `${first}子?` : rest ? `${first}?${rest}` : first;
  const things = `${getReadings(count)}[${PAIRS.includes(classifier) ? PAIRS : SINGLES}](?:${name})?`;
  const aloud = Array.from({ length: Number(count) }, (_, place) => getReadings(`${place + 1}`)).join("");
  // "12" is twelve, not one and two.
  return `(?:${things})+|${getReadings(count)}${Number(count) > 2 ? `|${aloud}(?:${things})*` : ""}`;
}

const toPattern = (answer: string): RegExp => {
  const counted = COUNTED.exec(inOneScript(answer));
  if (counted) return new RegExp(`^(?:${toCountPattern(counted[1]!, counted[2]!, counted[3]!)})$`, "u");
  const parts = inOneScript(answer).match(/\d+分|\d+|日|[^\d、]/gu) ?? [];
  const source = parts.map((part) => {
    if (/^\d+分$/.test(part)) return getMinutes(part.slice(0, -1));
    if (/^\d/.test(part)) return getReadings(part);
    return part === "日" ? "[日号]" : part;
  });
  // Said twice it is still right; a lone number would become another one.
  return new RegExp(`^(?:${source.join("")})${parts.length > 1 ? "+" : ""}$`, "u");
};

/**
 * Whether the recognised words are exactly the numbers asked for, in digits or in words. Nearly right is wrong:
 * counting to ten without the six, or the twelfth in place of the eleventh. `answers`: the answer in both scripts.
 */
export function saysNumbers(answers: readonly string[], transcript: string): boolean {
  // Clock times are also written down as "5:30".
  const said = inOneScript(transcript)
    .replace(/(\d)[:：](\d)/g, "$1点$2")
    .replace(/[\s\p{P}]/gu, "");
  return answers.some((answer) => toPattern(answer).test(said));
}
