import type { TrainingLanguage } from "@/core";
import { getReadings, NUMERALS, withoutTakenBack } from "./numerals";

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
  if (lang === "cantonese") ways.push(`踏?${getReadings(`${minutes / 5}`)}(?:个字|(?!分))`);
  return `(?:${ways.join("|")})`;
}

const BETWEEN = `[^${NUMERALS}半]*`;

/** "Ten to three" for 2:50. */
function getApproaching(hour: string, minutes: string): string {
  const left = `${60 - Number(minutes)}`;
  const before = `[差争](?:${getReadings(left)}分钟?${left === "15" ? "|[1一](?:刻|个骨)" : ""})`;
  const next = `${getReadings(`${(Number(hour) % 12) + 1}`)}点`;
  return `(?:${before}${next}|${next}${before})`;
}

/** Whether somebody read out a time or a date: of several tries the last one counts. */
export function saysTime(answer: string, said: string, lang: TrainingLanguage): boolean {
  const [, first = "", unit = "", second = ""] = /^(\d+)(\D)(\d+)\D$/.exec(answer)!;
  const isDate = unit === "月";
  const start = `${getReadings(first)}${isDate ? unit : "[点时]"}`;
  const rest = isDate ? `${getReadings(second)}[日号]?` : getMinutes(second, lang);
  // Who has said it all may begin it again.
  const whole = `${start}(?:${BETWEEN}${rest})+${BETWEEN}(?:${start})?`;
  const time = isDate || Number(second) < 45 ? whole : `(?:${whole}|${getApproaching(first, second)})`;
  return new RegExp(`(?:^|[^${NUMERALS}])${time}${BETWEEN}$`, "u").test(withoutTakenBack(said));
}
