import { withoutPunctuation } from "../../text";
import { toComparable } from "../nameForms";

const NUMERALS = "零〇一二三四五六七八九十百两幺廿半整正钟日号";
/** 等一下 and 什么 hold no number, though 么 is also written for 幺. */
const NO_NUMBER = /一(?=[下遍次会阵样起边些齐直定想看听])|[什怎这那多要][么幺]/gu;
/** "A quarter past", and how Cantonese tells the time by the figures of a clock. */
const OF_CLOCKS = "刻个字骨踏";

/**
 * The numbers in an answer: "it's ten past eleven, I think". Pauses may stand in between; of several tries the last one
 * that is about as long as the target counts. Nothing is left out, and what is said twice isn't said once: both would
 * make another telephone number.
 */
export function findNumbers(text: string, target: string): string | undefined {
  const wanted = toComparable(target);
  const belonging = new Set(NUMERALS + wanted + (wanted.includes("点") ? OF_CLOCKS : ""));
  const isSeries = target.includes("、");
  const tries: [start: number, end: number][] = [];
  let isOpen = false;
  for (const { 0: character, index } of toComparable(text)
    .replace(NO_NUMBER, (word) => "，".repeat(word.length))
    .matchAll(/./gsu)) {
    const isPause = withoutPunctuation(character) === "";
    // Who counts pauses after each number, and a part of what they counted is another series.
    if (isPause && isSeries) continue;
    const belongs = belonging.has(character) && !isPause;
    const end = index + character.length;
    if (belongs && isOpen) tries.at(-1)![1] = end;
    else if (belongs) tries.push([index, end]);
    isOpen = belongs;
  }
  const candidates = tries.flatMap(([start], first) =>
    tries.slice(first).map(([, end]) => text.slice(start, end)),
  );
  const lengthOf = (said: string) => said.replace(/[\s\p{P}]/gu, "").length;
  const missBy = (said: string) => Math.abs(lengthOf(said) - lengthOf(target));
  return candidates.length === 0
    ? undefined
    : candidates.reduce((best, said) => (missBy(said) <= missBy(best) ? said : best));
}
