/*
 * Turns a finished result into lines of advice for the guide. The rules run one after another and
 * each adds to the same list, so the order of the code is the order on the page. Only when none of
 * them had anything to say does a closing line follow, and which one depends on whether every part
 * could be judged.
 */
import type { AssessmentResult, AssessmentSubtest } from "../standard/types";
import { getSpeechScores } from "./unjudged";
import { chooseWording, type Wording } from "./wording";

/**
 * The order decides between equal counts, because the first match wins: with 3, 3 and 1 the advice
 * is about pronunciation.
 */
const MAIN_PROBLEMS = [
  {
    counts: "pronunciationErrors",
    advice: [
      "主要问题为发音准确度不足，建议加强构音与声调训练。",
      "主要問題為發音準確度不足，建議加強構音與聲調訓練。",
    ],
  },
  {
    counts: "lexicalErrors",
    advice: [
      "主要问题为词汇提取困难，建议加强命名与语义分类训练。",
      "主要問題為詞彙提取困難，建議加強命名與語義分類訓練。",
    ],
  },
  {
    counts: "attentionErrors",
    advice: [
      "主要问题为注意力或反应切换不足，建议在安静环境中进行短时高频训练。",
      "主要問題為注意力或反應切換不足，建議在安靜環境中進行短時高頻訓練。",
    ],
  },
] as const;

/** "{n}" is the part's percentage. */
const WEAK_SUBTESTS: Record<AssessmentSubtest, Wording> = {
  naming: [
    "命名得分偏低（{n}%），建议从 L1-L2 高频词开始，逐步过渡到低频词。",
    "命名得分偏低（{n}%），建議由 L1-L2 高頻詞開始，逐步過渡到低頻詞。",
  ],
  repetition: [
    "复述得分偏低（{n}%），建议从单词复述开始，逐步增加句子长度。",
    "複述得分偏低（{n}%），建議由單詞複述開始，逐步增加句子長度。",
  ],
  comprehension: [
    "听觉理解得分偏低（{n}%），建议加强词汇理解与功能性听力训练。",
    "聽覺理解得分偏低（{n}%），建議加強詞彙理解與功能性聽力訓練。",
  ],
  description: [
    "图片描述得分偏低（{n}%），建议进行看图说话训练，逐步提升信息量。",
    "圖片描述得分偏低（{n}%），建議進行看圖說話訓練，逐步提升信息量。",
  ],
};

const PERSEVERATION: Wording = [
  "检测到 {n} 次持续症，建议关注注意力切换与题目重置能力。",
  "檢測到 {n} 次持續症，建議關注注意力切換與題目重置能力。",
];
const LOW_FLUENCY: Wording = [
  "语音流畅度较低（{n}/100），建议加入节奏与朗读训练。",
  "語音流暢度較低（{n}/100），建議加入節奏與朗讀訓練。",
];
const ALL_WELL: Wording = [
  "各项表现均在可接受范围内，建议维持当前训练强度并定期复测。",
  "各項表現均在可接受範圍內，建議維持目前訓練強度並定期復測。",
];
/** Where a part is missing, nobody can say that all is well. */
const NOT_ALL_JUDGED: Wording = [
  "部分作答未能评分，建议择日重新评估。",
  "部分作答未能評分，建議擇日重新評估。",
];

/** What to practise next, by fixed rules and in their order: the main problem first. Never empty. */
export function buildAssessmentRecommendations(result: AssessmentResult, isCantonese: boolean): string[] {
  const { totalErrorDimensions: errors, subtestScores, errorPatterns } = result;
  const lines: string[] = [];
  // Fills the first "{n}" of a text. A text that has one must be given a figure, or the word
  // "undefined" would be printed.
  const add = (text: Wording, figure?: number) =>
    lines.push(chooseWording(text, isCantonese).replace("{n}", String(figure)));

  // Without any errors the highest count is 0 and all three match it, so a count above 0 is asked
  // for before anything is said.
  const most = Math.max(...MAIN_PROBLEMS.map(({ counts }) => errors[counts]));
  const main = MAIN_PROBLEMS.find(({ counts }) => errors[counts] === most);
  if (main && most > 0) add(main.advice);

  // A part that nobody could judge has a maximum of 0; its percentage says nothing and must not
  // pass for a weak result.
  const judged = subtestScores.filter(({ maxScore }) => maxScore > 0);
  // 49 brings advice, 50 doesn't.
  for (const { subtest, percentage } of judged) if (percentage < 50) add(WEAK_SUBTESTS[subtest], percentage);

  // A kind of error that didn't occur may have no entry at all, which counts as 0. A single
  // perseveration brings no advice.
  const perseverations = errorPatterns.find(({ type }) => type === "perseveration")?.count ?? 0;
  if (perseverations >= 2) add(PERSEVERATION, perseverations);
  const speech = getSpeechScores(result);
  if (speech && speech.fluency < 50) add(LOW_FLUENCY, speech.fluency);

  // Any line above keeps this one away, so a weak part also silences the note about unjudged ones.
  if (lines.length === 0) add(judged.length < subtestScores.length ? NOT_ALL_JUDGED : ALL_WELL);
  return lines;
}
