/*
 * Finds out how often spoken counting is judged wrongly. It builds the counting items of each
 * level, writes out many ways to say each series rightly and wrongly, and passes each through
 * writeAsHeard to saysNumbers. The verdicts that differ from the expected one give the two shares
 * that become report lines. Nothing here is random in itself: the ways to speak follow from the
 * series and the language's phrases.
 */
import type { TrainingLanguage } from "../../src/core";
import { saysNumbers } from "../../src/modules/drills/judging/numbers";
import { buildNumberPracticeItem } from "../../src/modules/drills/numbers";
import { writeAsHeard } from "./asHeard";
import { type BenchLine, percent } from "./line";

const DIGITS = "零一二三四五六七八九";
/**
 * Holds for whole numbers from 0 to 99: 7 gives 七, 10 gives 十, 15 gives 十五 and 47 gives 四十七. From
 * 100 on there would be no digit to look up for the tens.
 */
function inWords(number: number): string {
  const [tens, ones] = [Math.floor(number / 10), number % 10];
  const ten = tens > 1 ? `${DIGITS[tens]}十` : "十";
  return tens === 0 ? DIGITS[ones]! : `${ten}${ones === 0 ? "" : DIGITS[ones]}`;
}

/** What people say while they count. */
const TALK: Readonly<Record<TrainingLanguage, { between: readonly string[]; no: readonly string[] }>> = {
  mandarin: { between: ["嗯", "那个", "我想想", "老伴你别说话"], no: ["不对", "说错了", "哦不"] },
  cantonese: { between: ["嗯", "嗰個", "等我諗下", "老公你咪出聲"], no: ["唔啱", "講錯咗", "唔係"] },
};

/**
 * Puts a pause between parts and flattens lists, so an empty list vanishes without leaving a
 * second pause.
 */
const join = (...parts: readonly (string | readonly string[])[]) => parts.flat().join("……");

/** Ways to count, and to miscount, at each place of the series. */
function listWays(numbers: readonly number[], lang: TrainingLanguage) {
  const { between, no } = TALK[lang];
  const words = numbers.map(inWords);
  // For 3, 4, 5 this is 42, or 四十二, well past the end of the series. The last number may be at
  // most 62, so that the sum stays within what inWords can say.
  const wrong = inWords(numbers.at(-1)! + 37);
  // For 3, 4, 5 the second place has 四 as its word, 三 before it and 五 after it.
  const places = words.map((word, at) => ({ word, before: words.slice(0, at), after: words.slice(at + 1) }));
  // At 四 in that series, right ways repeat it, start again from 三, put talk before it or take back
  // 四十二 first. Wrong ways leave it out (三……五), say 四十二 in its place or swap it with 五. The last
  // place has no next word, so it is dropped or replaced but not swapped. Ending on a number and
  // then taking back the count is wrong as well.
  return {
    right: [
      ...[words.join(""), numbers.join(""), numbers.join(", "), join(wrong, no[0]!, words)],
      ...places.flatMap(({ word, before, after }) => [
        join(before, word, word, after),
        join(before, words),
        ...between.map((talk) => join(before, talk, word, after)),
        ...no.map((back) => join(before, wrong, back, word, after)),
      ]),
    ],
    wrong: [
      ...[join(words, wrong), join(words, wrong, between[2]!), join(words, no[0]!)],
      ...places.flatMap(({ word, before, after: [next, ...rest] }) => [
        join(before, next ?? [], rest),
        join(before, wrong, next ?? [], rest),
        ...(next ? [join(before, next, word, rest)] : []),
      ]),
    ],
  };
}

const COUNTING_LEVELS = [1, 2, 3];

/** The shares of right counts refused and of wrong ones accepted, over every item that asks for counting. */
export function findMiscounted(lang: TrainingLanguage) {
  // Three levels with 40 places each make 120 items per language, with places counted from 1.
  const answers = COUNTING_LEVELS.flatMap((level) =>
    Array.from({ length: 40 }, (_, place) =>
      buildNumberPracticeItem("expression_number_practice", level, place + 1),
    ),
  ).map(({ answer }) => ({ answer, ...listWays(answer.split("、").map(Number), lang) }));
  const share = (kind: "right" | "wrong") => {
    // The sentences of all items go into one list, so a longer series, which has more ways to be
    // said, weighs more in the share.
    const judged = answers.flatMap((one) =>
      one[kind].map((said) => saysNumbers([one.answer], writeAsHeard(said, lang), lang)),
    );
    // A verdict is a miss when it differs from the kind: false for a right count, true for a wrong
    // one.
    return judged.filter((isRight) => isRight !== (kind === "right")).length / judged.length;
  };
  return { refused: share("right"), accepted: share("wrong") };
}

export const benchNumbers = (): BenchLine[] =>
  (["mandarin", "cantonese"] as const).flatMap((lang) => {
    const { refused, accepted } = findMiscounted(lang);
    return [
      { name: `right counts refused, ${lang}`, value: percent(refused), goal: "2 %" },
      { name: `wrong counts accepted, ${lang}`, value: percent(accepted), goal: "1 %" },
    ];
  });
