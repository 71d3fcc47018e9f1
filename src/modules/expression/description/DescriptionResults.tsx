/*
 * Turns a finished set into its end screen and keeps no state of its own: duration, means and
 * error tallies are worked out from the set at each render. Two facts choose what is shown. With
 * no results and a way to restart, NothingJudged takes the place of the summary; with no results
 * in a cloud room, the summary stays but loses its score, scene list and figures. Otherwise the
 * same error tally feeds both the advice cards and the badges below the figures.
 */
import { formatDuration, readPracticeClock, type TrainingLanguage } from "@/core";
import { Badge, Card, Notice } from "@/core/ui";
import {
  EndButtons,
  getVerdict,
  NothingJudged,
  nameUnjudged,
  SpeakButton,
  SummaryFigures,
  SummaryFrame,
  SummaryList,
  SummaryTile,
  TrainingHeader,
} from "@/engine";
import type { DescriptionSet } from "./descriptionSet";
import { DESCRIPTION_ERROR_ADVICE, DESCRIPTION_ERROR_LABELS } from "./errorKinds";
import { DESCRIPTION_TITLE } from "./levels";
import { countUnjudged, getMeanScore, getMeanScores, tallyErrors } from "./results";

/**
 * Both languages need the same keys, since a text is looked up by language first and by key
 * afterwards. The keys first, again and not_yet are also the outcome values of the scene tiles, so
 * renaming one means changing the outcome choice as well.
 */
const TEXTS = {
  mandarin: {
    results: "成绩",
    ended: "练习结束，辛苦了！",
    time: "训练时长",
    total: "综分",
    accuracy: "准确度",
    fluency: "流畅度",
    completeness: "完整度",
    guidance: "训练指导",
    listen: "听训练指导",
    list: "详情清单",
    totalTime: (seconds: number) => `总时长: ${seconds}秒`,
    first: "一次完成",
    again: "再次完成",
    not_yet: "未通过",
    points: "分",
    done: "完成训练",
    practiseAgain: "再练一组",
    inRoom: "请由指导者使用云练习室悬浮控制栏继续操作",
  },
  cantonese: {
    results: "成績",
    ended: "練習完咗，辛苦晒！",
    time: "訓練時長",
    total: "綜分",
    accuracy: "準確度",
    fluency: "流暢度",
    completeness: "完整度",
    guidance: "訓練指導",
    listen: "聽訓練指導",
    list: "詳情清單",
    totalTime: (seconds: number) => `總時長: ${seconds}秒`,
    first: "一次完成",
    again: "再次完成",
    not_yet: "未通過",
    points: "分",
    done: "完成訓練",
    practiseAgain: "再練一組",
    inRoom: "請由指導者使用雲練習室浮窗繼續操作",
  },
};

type DescriptionResultsProps = {
  set: DescriptionSet;
  language: TrainingLanguage;
  onBack: () => void;
  /** Left out in a cloud room, where the guide goes on. */
  onAgain?: () => void;
};

/** How the set went, what to work on, and each scene with its score. */
export function DescriptionResults({ set, language, onBack, onAgain }: DescriptionResultsProps) {
  // The default applies only while finishedAt is missing. An ended set thus keeps its fixed
  // duration, while an open one is measured up to the current render.
  const { results, startedAt, finishedAt = readPracticeClock() } = set;
  const texts = TEXTS[language];
  const isCantonese = language === "cantonese";
  // Picks the written form of advice and labels. The voice gets its own tag, zh-HK or zh-CN,
  // further down.
  const script = isCantonese ? "zhHant" : "zh";
  // The clock counts milliseconds, so 1000 to 76400 gives 75.4 seconds. The fraction is kept here,
  // and each place that shows the time makes it whole.
  const seconds = (finishedAt - startedAt) / 1000;
  // Rounded once, so that the score shown and the verdict chosen from it rest on the same number.
  // Without results it is not shown.
  const total = Math.round(getMeanScore(results));
  // A mean fluency of 0 drops its figure from the list, in step with finishScene, which leaves a
  // fluency of 0 out of the result. Accuracy and completeness are shown even at 0.
  const { accuracy, fluency, completeness } = getMeanScores(results);
  const errors = tallyErrors(results);
  const { needsCare } = set;
  // Scenes kept without a score. The number is named in the note, and above 0 it tells
  // NothingJudged that something was heard.
  const unjudged = countUnjudged(set);
  // In a cloud room the guide judges, and the learner's device knows no scores.
  const isJudged = results.length > 0;
  const header = (
    <TrainingHeader
      title={`${DESCRIPTION_TITLE[language]} - ${texts.results}`}
      onBack={onBack}
      language={language}
    />
  );
  // NothingJudged offers a restart, so it needs onAgain. In a cloud room that is missing, and the
  // summary below closes with a plain farewell instead of a verdict.
  if (!isJudged && onAgain) {
    return (
      <>
        {header}
        <div className="py-6">
          <NothingJudged {...{ isCantonese, needsCare, onBack }} isHeard={unjudged > 0} onRestart={onAgain} />
        </div>
      </>
    );
  }
  return (
    <>
      {header}
      <SummaryFrame
        score={isJudged ? total : undefined}
        scoreLabel={texts.total}
        sentence={isJudged ? getVerdict(total, undefined, isCantonese, needsCare) : texts.ended}
        note={
          <>
            {texts.time} {formatDuration(Math.floor(seconds))}
            {unjudged > 0 && <p>{nameUnjudged(unjudged, isCantonese)}</p>}
          </>
        }
        buttons={
          onAgain ? (
            <EndButtons
              onRestart={onAgain}
              onBack={onBack}
              restart={texts.practiseAgain}
              leave={texts.done}
            />
          ) : (
            <Notice meaning="info">{texts.inRoom}</Notice>
          )
        }
      >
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
                    label={texts.listen}
                  />
                </li>
              ))}
            </ul>
          </Card>
        )}
        {isJudged && (
          <>
            <div className="flex flex-wrap items-baseline justify-between gap-x-4">
              <h2 className="text-lead">{texts.list}</h2>
              <p className="text-muted">{texts.totalTime(Math.round(seconds))}</p>
            </div>
            <SummaryList>
              {results.map(({ word, score }, index) => {
                // Chosen by the score alone, with both limits included: 80 is first, 79 and 60 are
                // again, 59 is not_yet.
                const outcome = score >= 80 ? "first" : score >= 60 ? "again" : "not_yet";
                // The index serves as key because a set may name the same scene twice, which makes
                // the word no unique key. The order of the results is fixed here.
                return (
                  <SummaryTile
                    key={index}
                    text={`${index + 1}. ${word}`}
                    outcome={outcome}
                    note={`${texts[outcome]} / ${score}${texts.points}`}
                  />
                );
              })}
            </SummaryList>
            <SummaryFigures
              figures={[
                [texts.accuracy, `${accuracy}%`],
                ...(fluency > 0 ? ([[texts.fluency, `${fluency}%`]] as const) : []),
                [texts.completeness, `${completeness}%`],
              ]}
            />
          </>
        )}
        {errors.length > 0 && (
          <p className="flex flex-wrap gap-2">
            {errors.map(({ kind, total: count }) => (
              <Badge key={kind} paper={DESCRIPTION_ERROR_LABELS[kind].color}>
                {DESCRIPTION_ERROR_LABELS[kind][script]} ×{count}
              </Badge>
            ))}
          </p>
        )}
      </SummaryFrame>
    </>
  );
}
