import type { TrainingLanguage } from "@/core";
import type { DescriptionEvaluation } from "./evaluation";

/** What a phrase says of more than the score. */
type Claim = "pronunciation" | "whole" | "part" | "progress";

type Phrase = readonly [mandarin: string, cantonese: string, claim?: Claim];

/** What the learner hears after a score, best tier first. */
const DESCRIPTION_ENCOURAGEMENTS: readonly { from: number; phrases: readonly Phrase[] }[] = [
  {
    from: 85,
    phrases: [
      ["太棒了！描述得非常出色。", "好叻！描述得非常出色。"],
      ["真不错，发音非常标准清晰。", "真係唔錯，發音非常標準清晰。", "pronunciation"],
      ["太好了！表达得非常完整。", "太好啦！表達得非常完整。", "whole"],
      ["很标准，说得非常有水平。", "好標準，講得非常有水準。", "pronunciation"],
      ["描述得非常精彩，真的进步很大！", "描述得非常精彩，真係有進步！", "progress"],
    ],
  },
  {
    from: 60,
    phrases: [
      ["说得不错！再接再厉。", "講得唔錯！再接再厲。"],
      ["很有进步，继续加油。", "有好大進步，繼續加油。", "progress"],
      ["表达得很清晰，我们可以做得更好。", "表達得好清楚，我哋可以做得更好。"],
      ["太棒了，尝试说得再完整一点吧。", "好叻，試下講得再完整啲。", "part"],
      ["描述得挺好，很有条理。", "描述得幾好，好有條理。", "whole"],
    ],
  },
  {
    from: 0,
    phrases: [
      ["别着急，慢慢来。", "唔使急，慢慢嚟。"],
      ["没关系，再试一次。", "冇關係，再試一次。"],
      ["加油，我们可以慢慢练习。", "加油，我哋慢慢練習。"],
      ["尝试只说出一个关键词试试看。", "試下淨係講個關鍵字。"],
      ["别气馁，已经有很大进步了。", "唔好氣餒，已經有好大進步啦。", "progress"],
    ],
  },
];

/** By so many points a try has to be better than the one before to be called great progress. */
const GREAT_PROGRESS = 10;

/** `scoreBefore`: of the try before at the same scene. */
export function pickEncouragement(
  { score, isWhole, isWellPronounced }: DescriptionEvaluation,
  language: TrainingLanguage,
  scoreBefore?: number,
  random = Math.random,
): string {
  const holds: Readonly<Record<Claim, boolean>> = {
    pronunciation: !!isWellPronounced,
    whole: !!isWhole,
    part: !isWhole,
    progress: scoreBefore !== undefined && score >= scoreBefore + GREAT_PROGRESS,
  };
  const { phrases } = DESCRIPTION_ENCOURAGEMENTS.find(({ from }) => score >= from)!;
  const truePhrases = phrases.filter(([, , claim]) => !claim || holds[claim]);
  const [mandarin, cantonese] = truePhrases[Math.floor(random() * truePhrases.length)]!;
  return language === "cantonese" ? cantonese : mandarin;
}
