/*
 * Turns percentages into stars, kind words and advice for the learner. Stars and encouragement
 * come from one percentage each, while getLearnerAdvice looks at all parts together, leaves out
 * the unjudged ones and sorts the rest into strengths and suggestions. Where no part stands out,
 * general sentences fill the gap.
 */
import { ASSESSMENT_SUBTEST_LABELS } from "../standard/subtestLabels";
import type { AssessmentSubtest, SubtestScore } from "../standard/types";
import { chooseWording, type Wording } from "./wording";

/** Stars, colours and encouragement each have cut points of their own: 80 is four stars and the warmest words. */
export function starCountForPercentage(percentage: number): number {
  // One star is given in any case, and one more for each step reached: 60 passes 21 and 41 and
  // makes three. The result lies between 1 and 5.
  return 1 + [21, 41, 61, 81].filter((from) => percentage >= from).length;
}

/**
 * Must run from high to low, since the first step reached is taken; turned round, 90 would get the
 * words for 40.
 */
const ENCOURAGEMENTS: readonly { from: number; text: Wording }[] = [
  { from: 80, text: ["非常好！继续保持！", "非常好！繼續保持！"] },
  { from: 60, text: ["做得好！还有进步空间", "做得好！仲有進步空間"] },
  { from: 40, text: ["不错！多练习就好", "唔錯！多練習就好"] },
];

export function encouragementForPercentage(percentage: number, isCantonese: boolean): string {
  // Below 40 nothing is found, and the last words step in.
  const reached = ENCOURAGEMENTS.find(({ from }) => percentage >= from);
  return chooseWording(reached?.text ?? ["加油！一步一步来", "加油！一步一步嚟"], isCantonese);
}

const STRENGTHS: Record<AssessmentSubtest, Wording> = {
  naming: ["命名能力表现出色", "命名能力表現出色"],
  repetition: ["复述能力保持良好", "複述能力保持良好"],
  comprehension: ["听觉理解能力很好", "聽覺理解能力很好"],
  description: ["图片描述表现出色", "圖片描述表現出色"],
};

const SUGGESTIONS: Record<AssessmentSubtest, Wording> = {
  naming: ["多做命名练习，从常见物品开始", "多做命名練習，從常見物品開始"],
  repetition: ["多练习跟读短句，逐步增加长度", "多練習跟讀短句，逐步增加長度"],
  comprehension: ["多练习听觉理解，从简单指令开始", "多練習聽覺理解，從簡單指令開始"],
  description: ["描述图片时尝试说出更多细节", "描述圖片時嘗試講出更多細節"],
};

const ALL_DONE: Wording = ["已完成完整评估，值得表扬！", "已完成完整評估，值得表揚！"];
/**
 * "{parts}" takes the names of the judged parts.
 */
const PARTS_DONE: Wording = ["认真做完了{parts}部分，值得表扬！", "認真做完咗{parts}部分，值得表揚！"];
const GO_ON: Wording = ["继续坚持每日练习", "繼續堅持每日練習"];

/** What went well and what to practise, best part first. A part that nobody could judge says neither. */
export function getLearnerAdvice(scores: readonly SubtestScore[], isCantonese: boolean) {
  const say = (wording: Wording) => chooseWording(wording, isCantonese);
  const judged = scores.filter(({ maxScore }) => maxScore > 0);
  // Has to be done before the sort below, which reorders judged in place: the sentence names the
  // parts in the order of the assessment.
  const parts = judged.map(({ subtest }) => say(ASSESSMENT_SUBTEST_LABELS[subtest])).join("、");
  const praise = judged.length === scores.length ? say(ALL_DONE) : say(PARTS_DONE).replace("{parts}", parts);

  // The filter above made a new array, so the caller's scores keep their order. Equal parts stay
  // in the order of the assessment: 90, 75, 90 puts the first part, then the third, then the
  // second.
  const sorted = judged.sort((one, other) => other.percentage - one.percentage);
  // From 50 to 69 a part is neither strong nor weak and isn't mentioned.
  const strong = sorted.filter(({ percentage }) => percentage >= 70);
  const weak = sorted.filter(({ percentage }) => percentage < 50);
  const strengths = strong.map(({ subtest }) => say(STRENGTHS[subtest]));
  const suggestions = weak.map(({ subtest }) => say(SUGGESTIONS[subtest]));
  // False only when there were parts and none could be judged. The strengths then stay empty,
  // because praise for finished parts would have no part to name.
  const hasResult = judged.length > 0 || scores.length === 0;
  return {
    strengths: strengths.length > 0 || !hasResult ? strengths : [praise],
    suggestions: suggestions.length > 0 ? suggestions : [say(GO_ON)],
  };
}
