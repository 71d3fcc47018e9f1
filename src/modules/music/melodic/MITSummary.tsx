/*
 * Shows the score of a finished phrase with its measures and error counts, and advises another
 * level where the scores call for it. The advice is text only; the level itself isn't changed
 * here. A cry for help during the phrase sets the tone of the whole screen.
 */
import { ArrowDown, ArrowUp } from "lucide-react";
import { useLanguage } from "@/core";
import { Notice } from "@/core/ui";
import { Confetti, EndButtons, SummaryFigures, SummaryFrame } from "@/engine";
import { getCareNotice } from "@/speech";
import { adviseLevel, type MITLine } from "./scores";

const ADVICE = {
  up: {
    meaning: "correct",
    icon: ArrowUp,
    title: "达成出色！解锁更高难度",
    text: "您的表现非常稳定，建议尝试挑战下一级别。",
  },
  down: {
    meaning: "help",
    icon: ArrowDown,
    title: "建议巩固基础",
    text: "本练习难度可能偏高，建议先返回低难度级别进行强化。",
  },
} as const;

interface MITSummaryProps {
  line: MITLine;
  /**
   * Replaces the closing sentence with the care notice, stops the confetti and holds back the
   * advice to go up. The advice to go down still appears.
   */
  needsCare: boolean;
  level: number;
  onDone: () => void;
}

/** How the phrase went, and which level may suit the learner better. */
export function MITSummary({ line, needsCare, level, onDone }: MITSummaryProps) {
  const { strings, isCantonese } = useLanguage();
  // A score of 92 with one error gives "up" at level 3 but null at level 5, where nothing is
  // higher; null shows no advice.
  const direction = adviseLevel(line, level);
  const advice = direction && ADVICE[direction];
  const errors = [
    ["发音偏差", line.pronunciationErrors],
    ["用词异常", line.lexicalErrors],
    ["注意力/漏答", line.attentionErrors],
  ] as const;
  // Fluency is left out when it is 0, as it is when humming was the only thing scored, since
  // humming gets no fluency.
  return (
    <SummaryFrame
      isPageTitle
      score={line.score}
      scoreLabel={strings.compositeScore}
      fairFrom={40}
      sentence={needsCare ? getCareNotice(isCantonese) : strings.trainingComplete}
      note={strings.completedSong}
      buttons={<EndButtons onBack={onDone} leave={strings.backToCatalog} />}
    >
      <Confetti active={!needsCare} />
      {advice && !(needsCare && direction === "up") && (
        <div lang="zh-CN">
          <Notice meaning={advice.meaning} icon={advice.icon} title={advice.title}>
            {advice.text}
          </Notice>
        </div>
      )}
      <SummaryFigures
        lang="zh-CN"
        figures={[
          ["准确度", `${line.accuracy}%`],
          ...(line.fluency > 0 ? ([["流畅度", `${line.fluency}%`]] as const) : []),
          ["完整度", `${line.completeness}%`],
        ]}
      />
      <ul lang="zh-CN" className="flex flex-wrap justify-center gap-x-5 gap-y-1 text-muted">
        {errors.map(([label, count]) => (
          <li key={label}>
            {label}: {count}
          </li>
        ))}
      </ul>
    </SummaryFrame>
  );
}
