import type { TrainingLanguage } from "@/core";
import type { DescriptionEvaluation } from "./evaluation";

type Tier = { from: number } & Record<TrainingLanguage, readonly string[]>;

/** What the learner hears after a score, best tier first. */
export const DESCRIPTION_ENCOURAGEMENTS: readonly [Tier, Tier, Tier] = [
  {
    from: 85,
    mandarin: [
      "太棒了！描述得非常出色。",
      "真不错，发音非常标准清晰。",
      "太好了！表达得非常完整。",
      "很标准，说得非常有水平。",
      "描述得非常精彩，真的进步很大！",
    ],
    cantonese: [
      "好叻！描述得非常出色。",
      "真係唔錯，發音非常標準清晰。",
      "太好啦！表達得非常完整。",
      "好標準，講得非常有水準。",
      "描述得非常精彩，真係有進步！",
    ],
  },
  {
    from: 60,
    mandarin: [
      "说得不错！再接再厉。",
      "很有进步，继续加油。",
      "表达得很清晰，我们可以做得更好。",
      "太棒了，尝试说得再完整一点吧。",
      "描述得挺好，很有条理。",
    ],
    cantonese: [
      "講得唔錯！再接再厲。",
      "有好大進步，繼續加油。",
      "表達得好清楚，我哋可以做得更好。",
      "好叻，試下講得再完整啲。",
      "描述得幾好，好有條理。",
    ],
  },
  {
    from: 0,
    mandarin: [
      "别着急，慢慢来。",
      "没关系，再试一次。",
      "加油，我们可以慢慢练习。",
      "尝试只说出一个关键词试试看。",
      "别气馁，已经有很大进步了。",
    ],
    cantonese: [
      "唔使急，慢慢嚟。",
      "冇關係，再試一次。",
      "加油，我哋慢慢練習。",
      "試下淨係講個關鍵字。",
      "唔好氣餒，已經有好大進步啦。",
    ],
  },
];

const ABOUT_PRONUNCIATION = /标准|標準/;

export function pickEncouragement(
  { score, isPronunciationScored }: Pick<DescriptionEvaluation, "score" | "isPronunciationScored">,
  language: TrainingLanguage,
  random = Math.random,
): string {
  const [, , lowest] = DESCRIPTION_ENCOURAGEMENTS;
  const tier = DESCRIPTION_ENCOURAGEMENTS.find(({ from }) => score >= from) ?? lowest;
  const phrases = tier[language].filter(
    (phrase) => isPronunciationScored || !ABOUT_PRONUNCIATION.test(phrase),
  );
  return phrases[Math.floor(random() * phrases.length)]!;
}
