import { Check, RotateCcw } from "lucide-react";
import { formatDuration, type TrainingLanguage } from "@/core";
import { Badge, Button, Card, classes, Notice, PaperCard, ScoreRing } from "@/core/ui";
import { GEFStatCell, NothingJudged, SpeakButton, TrainingHeader } from "@/engine";
import type { DescriptionSet } from "./descriptionSet";
import { DESCRIPTION_ERROR_ADVICE, DESCRIPTION_ERROR_LABELS } from "./errorKinds";
import type { DescriptionItemResult } from "./evaluation";
import { DESCRIPTION_TITLE } from "./levels";
import { getMeanScore, getMeanScores, tallyErrors } from "./results";
import "./results.css";

const TEXTS = {
  mandarin: {
    results: "成绩",
    time: "训练时长",
    total: "综分",
    accuracy: "准确度",
    fluency: "流畅度",
    completeness: "完整度",
    guidance: "训练指导",
    listen: "听训练指导",
    list: "详情清单",
    totalTime: (seconds: number) => `总时长: ${seconds}秒`,
    firstTime: "一次完成",
    again: "再次完成",
    notYet: "未通过",
    points: "分",
    done: "完成训练",
    practiseAgain: "再练一组",
    inRoom: "请由指导者使用云练习室悬浮控制栏继续操作",
  },
  cantonese: {
    results: "成績",
    time: "訓練時長",
    total: "綜分",
    accuracy: "準確度",
    fluency: "流暢度",
    completeness: "完整度",
    guidance: "訓練指導",
    listen: "聽訓練指導",
    list: "詳情清單",
    totalTime: (seconds: number) => `總時長: ${seconds}秒`,
    firstTime: "一次完成",
    again: "再次完成",
    notYet: "未通過",
    points: "分",
    done: "完成訓練",
    practiseAgain: "再練一組",
    inRoom: "請由指導者使用雲練習室浮窗繼續操作",
  },
};

type Texts = typeof TEXTS.mandarin;

type DescriptionResultsProps = {
  set: DescriptionSet;
  language: TrainingLanguage;
  onBack: () => void;
  /** Left out in a cloud room, where the guide goes on. */
  onAgain?: () => void;
};

/** How the set went, what to work on, and each scene with its score. */
export function DescriptionResults({ set, language, onBack, onAgain }: DescriptionResultsProps) {
  const { results, startedAt, finishedAt = Date.now() } = set;
  const texts = TEXTS[language];
  const isCantonese = language === "cantonese";
  const script = isCantonese ? "zhHant" : "zh";
  const seconds = (finishedAt - startedAt) / 1000;
  const total = Math.round(getMeanScore(results));
  const { accuracy, fluency, completeness } = getMeanScores(results);
  const errors = tallyErrors(results);
  // In a cloud room the guide judges, and the learner's device knows no scores.
  const isJudged = results.length > 0;
  const header = (
    <TrainingHeader
      title={`${DESCRIPTION_TITLE[language]} - ${texts.results}`}
      onBack={onBack}
      language={language}
    />
  );
  if (!isJudged && onAgain) {
    return (
      <>
        {header}
        <div className="py-6">
          <NothingJudged {...{ isCantonese, onBack }} onRestart={onAgain} />
        </div>
      </>
    );
  }
  return (
    <>
      {header}
      <div
        className="mx-auto grid w-full max-w-5xl grid-cols-1 gap-4 px-3.5 pt-4 pb-6 [--rise:12px] md:gap-6 md:px-7"
        style={{ animation: "rise 0.6s var(--ease-calm)" }}
      >
        <PaperCard paper="teal" className="grid grid-cols-1 justify-items-center gap-3 px-4 py-6 text-center">
          {isJudged && (
            <ScoreRing
              score={total}
              label={texts.total}
              colour={total >= 80 ? "teal" : total >= 50 ? "amber" : "grey"}
              className="filling-ring"
            />
          )}
          <p>
            {texts.time} <strong className="tabular-nums">{formatDuration(Math.floor(seconds))}</strong>
          </p>
          {isJudged && (
            <div className="grid w-full max-w-md grid-cols-[repeat(auto-fit,minmax(5rem,1fr))] gap-2">
              <GEFStatCell label={texts.accuracy} value={Math.round(accuracy)} color="blue" />
              <GEFStatCell label={texts.fluency} value={Math.round(fluency)} color="blue" />
              <GEFStatCell label={texts.completeness} value={Math.round(completeness)} color="blue" />
            </div>
          )}
          {errors.length > 0 && (
            <div className="flex flex-wrap justify-center gap-2">
              {errors.map(({ kind, total: count }) => (
                <Badge key={kind} paper={DESCRIPTION_ERROR_LABELS[kind].color}>
                  {DESCRIPTION_ERROR_LABELS[kind][script]} ×{count}
                </Badge>
              ))}
            </div>
          )}
        </PaperCard>
        {errors.length > 0 && (
          <Card>
            <h2 className="text-lead">{texts.guidance}</h2>
            <ul className="mt-3 grid gap-3">
              {errors.map(({ kind }) => (
                <li key={kind} className="flex items-start gap-3 rounded-control bg-paper p-3">
                  <p className="min-w-0 flex-1">{DESCRIPTION_ERROR_ADVICE[kind][script]}</p>
                  <SpeakButton
                    text={DESCRIPTION_ERROR_ADVICE[kind][script]}
                    lang={isCantonese ? "zh-HK" : "zh-CN"}
                    rate={0.9}
                    size={18}
                    label={texts.listen}
                  />
                </li>
              ))}
            </ul>
          </Card>
        )}
        {isJudged && (
          <div className="flex flex-wrap items-baseline justify-between gap-x-4">
            <h2 className="text-lead">{texts.list}</h2>
            <p className="text-muted">{texts.totalTime(Math.round(seconds))}</p>
          </div>
        )}
        <ul className="grid gap-2.5 md:grid-cols-2">
          {results.map((result, index) => (
            <SceneTile key={index} place={index + 1} result={result} texts={texts} />
          ))}
        </ul>
        {onAgain ? (
          <div className="grid gap-3.5 md:mx-auto md:w-full md:max-w-xl">
            <Button wide icon={RotateCcw} onClick={onAgain}>
              {texts.practiseAgain}
            </Button>
            <Button wide look="quiet" onClick={onBack}>
              {texts.done}
            </Button>
          </div>
        ) : (
          <Notice meaning="info">{texts.inRoom}</Notice>
        )}
      </div>
    </>
  );
}

const OUTCOMES = [
  {
    from: 80,
    sign: <Check className="size-6" />,
    look: "bg-correct text-white",
    text: "text-deep-teal",
    status: "firstTime",
  },
  {
    from: 60,
    sign: <RotateCcw className="size-6" />,
    look: "bg-correct-soft text-correct",
    text: "text-info",
    status: "again",
  },
  { from: 0, sign: "!", look: "bg-almost-soft text-almost font-bold", text: "text-almost", status: "notYet" },
] as const;

function SceneTile({ place, result, texts }: { place: number; result: DescriptionItemResult; texts: Texts }) {
  const { word, score } = result;
  const { sign, look, text, status } = OUTCOMES.find(({ from }) => score >= from) ?? OUTCOMES[2];
  return (
    <li
      className={classes(
        "flex min-h-17 flex-wrap items-center gap-x-3.5 rounded-tile bg-white px-3.5 py-3 ring-inset",
        status === "notYet" ? "ring-3 ring-almost-mark" : "ring-2 ring-line",
      )}
    >
      <span aria-hidden className={classes("grid size-10 shrink-0 place-items-center rounded-full", look)}>
        {sign}
      </span>
      <span className="min-w-0 grow basis-20 text-lead font-bold">
        {place}. {word}
      </span>
      <span className={classes("font-bold", text)}>
        {texts[status]} / {score}
        {texts.points}
      </span>
    </li>
  );
}
