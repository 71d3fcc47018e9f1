import type { TrainingLanguage } from "@/core";
import { inOneScript } from "@/language";
import { saysTime } from "./clock";
import { namesOtherThing } from "./countedThings";
import { BACK, getReadings, NUMERALS, PAUSE, toPlainText, withoutTakenBack } from "./numerals";
import { isCounting, saysSeries } from "./series";

const COUNTED = /^(\d+)(\p{Script=Han}?)(\p{Script=Han}*)$/u;
const PAIRS = /^[双对]/;
const SINGLES = /^[只个条]/;

/** The last number of a text, and what follows it: what there is so much of. */
const LAST_NUMBER = new RegExp(`([${NUMERALS}]+)([^${NUMERALS}]*)$`, "u");
/** Counting aloud, which goes on to the last number. */
const ALOUD = new RegExp(`1[^${NUMERALS}]*2|一[^${NUMERALS}]*[二两]`, "u");

/** Who counts pencils says how many, alone or with what they are, or counts up to there. */
function saysCount(answer: string, said: string): boolean {
  const [, count = "", measure = "", thing = ""] = COUNTED.exec(answer)!;
  const upTo = Array.from({ length: Number(count) }, (_, place) => `${place + 1}`);
  const [, last = "", things = ""] = LAST_NUMBER.exec(withoutTakenBack(said)) ?? [];
  // "12" is twelve, not one and two.
  const isAloud = ALOUD.test(said) && !(count === "2" && said.includes("12"));
  const isRight = isAloud ? saysSeries(upTo, said) : new RegExp(`^${getReadings(count)}$`, "u").test(last);
  const otherMeasures = PAIRS.test(measure) ? SINGLES : PAIRS;
  return isRight && !otherMeasures.test(things) && !namesOtherThing(things, thing);
}

const isCount = (answer: string): boolean => COUNTED.test(answer);

/** "Eleven, not eleven, twelve": what was just said is taken back. */
const SAID_WRONG = new RegExp(
  `(^|[^${NUMERALS}])([${NUMERALS}]+)([^${NUMERALS}]*)[不唔][是系]\\2(?![${NUMERALS}])`,
  "gu",
);
/** "Not five, four": a number that is only denied. But "no, five is right" names it. */
const DENIED = new RegExp(`[不唔][是系](?![^${PAUSE}]*[才先至就][对啱])[${NUMERALS}][^${PAUSE}]*`, "gu");
/** "From two to seven, then": a clause with more than numbers and what is counted. */
const TALK = new RegExp(`[^${PAUSE}${BACK}]*[^${NUMERALS}${PAUSE}${BACK}]{2}[^${PAUSE}${BACK}]*`, "gu");
/** A pause within a number: 十，三 is also 十三. */
const WITHIN = new RegExp(`十${PAUSE}(?=[一二三四五六七八九])`, "gu");
/** A number before a pause that another one follows. */
const BEFORE_PAUSE = new RegExp(`[${NUMERALS}]+${PAUSE}(?=[${NUMERALS}])`, "gu");
/** 二十，三 and 二，十三 are both one number. */
const ONE_NUMBER = new RegExp(
  `[十廿]${PAUSE}[一二三四五六七八九](?!十)|(?:^|[^十廿])[二三四五]${PAUSE}十`,
  "u",
);
/** The first digit of a telephone number's group, said once before it: "seven … seven four zero". */
const BEGINNING = new RegExp(`(^|${PAUSE})([${NUMERALS}])${PAUSE}(?=\\2[${NUMERALS}])`, "gu");

/** What stands right before a pause may be taken back: 一月十，十三号 is 一月十三号. Gives the text without each such number. */
const listTakenBack = (said: string): string[] =>
  [...said.matchAll(BEFORE_PAUSE)].flatMap(({ 0: { length }, index }) => {
    const end = index + length;
    return ONE_NUMBER.test(said.slice(Math.max(0, end - 3), end + 2))
      ? []
      : said.slice(0, index) + said.slice(end);
  });

/**
 * Whether the recognised words are exactly the numbers asked for, in digits or in words. Nearly right is wrong:
 * counting to ten without the six, or the twelfth in place of the eleventh. `answers`: the answer in both scripts.
 */
export function saysNumbers(
  answers: readonly string[],
  transcript: string,
  lang: TrainingLanguage = "mandarin",
): boolean {
  const heard = inOneScript(transcript).replace(SAID_WRONG, "$1$2，不对，");
  const said = toPlainText(heard);
  const readings = [said, toPlainText(heard.replace(DENIED, "")), said.replace(WITHIN, "十")];
  return answers.map(inOneScript).some((answer) => {
    if (isCount(answer)) return readings.some((one) => saysCount(answer, one));
    const numbers = answer.split("、");
    if (numbers.length === 1) {
      return [...readings, ...listTakenBack(said)].some((one) => saysTime(answer, one, lang));
    }
    const more = isCounting(numbers) ? said.replace(TALK, "") : said.replace(BEGINNING, "$1");
    return [...readings, more].some((one) => saysSeries(numbers, one));
  });
}
