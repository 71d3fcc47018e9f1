import { ArrowDown, ArrowUp, List } from "lucide-react";
import { useLanguage } from "@/core";
import { Button, Notice, PaperCard, ScoreRing } from "@/core/ui";
import { Confetti } from "@/engine";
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

/** How the phrase went, and which level may suit the learner better. */
export function MITSummary({ line, onDone }: { line: MITLine; onDone: () => void }) {
  const { strings } = useLanguage();
  const level = adviseLevel(line);
  const advice = level && ADVICE[level];
  const tiles = [
    ["准确度", line.accuracy],
    ["流畅度", line.fluency],
    ["完整度", line.completeness],
  ] as const;
  const errors = [
    ["发音偏差", line.pronunciationErrors],
    ["用词异常", line.lexicalErrors],
    ["注意力/漏答", line.attentionErrors],
  ] as const;
  return (
    <div className="mx-auto grid w-full max-w-2xl gap-4 px-4 py-5">
      <Confetti active />
      <PaperCard paper="teal" className="grid justify-items-center gap-2 px-4 py-6 text-center">
        <h1 className="text-prompt text-ink">{strings.trainingComplete}</h1>
        <p className="text-ink">{strings.completedSong}</p>
        <ScoreRing
          score={line.score}
          label={strings.compositeScore}
          colour={line.score >= 80 ? "teal" : line.score >= 40 ? "amber" : "grey"}
        />
      </PaperCard>
      <dl lang="zh-CN" className="grid grid-cols-[repeat(auto-fit,minmax(5.5rem,1fr))] gap-2">
        {tiles.map(([label, figure]) => (
          <div
            key={label}
            className="flex flex-col-reverse rounded-control bg-tint-blue p-3 text-center text-deep-blue"
          >
            <dt className="text-note font-bold">{label}</dt>
            <dd className="text-lead font-bold tabular-nums">{figure}%</dd>
          </div>
        ))}
      </dl>
      <ul lang="zh-CN" className="flex flex-wrap justify-center gap-x-5 gap-y-1 text-muted">
        {errors.map(([label, count]) => (
          <li key={label}>
            {label}: {count}
          </li>
        ))}
      </ul>
      {advice && (
        <div lang="zh-CN">
          <Notice meaning={advice.meaning} icon={advice.icon} title={advice.title}>
            {advice.text}
          </Notice>
        </div>
      )}
      <Button wide icon={List} onClick={onDone}>
        {strings.backToCatalog}
      </Button>
    </div>
  );
}
