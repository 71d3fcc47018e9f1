/*
 * Shows a learner the outcome of an assessment: the overall figure, a card for each part, then
 * strengths and suggestions. Two conditions shape the whole page. A maximum of 0 means that
 * nothing was judged, and figures, colours and encouragement give way to a placeholder; an answer
 * marked as a cry for help replaces the congratulation with a care notice and removes praise
 * throughout. Scores and suggestions remain in that case. The wording follows the isCantonese
 * flag, which is handed down to each helper.
 */
import { ArrowLeft, ArrowRight, Award, HeartHandshake, Star } from "lucide-react";
import { getCurrentUser, getLocaleForTrainingLanguage } from "@/core";
import { Button, Card, classes, Phrases } from "@/core/ui";
import { SummaryFrame } from "@/engine";
import { getCareNotice } from "@/speech";
import { ASSESSMENT_SUBTEST_LABELS } from "../standard/subtestLabels";
import type { AssessmentResult, SubtestScore } from "../standard/types";
import { encouragementForPercentage, getLearnerAdvice, starCountForPercentage } from "./learnerAdvice";
import { ScoreBar } from "./ScoreBar";
import { getScoreBand } from "./scoreBands";
import { chooseWording, NO_FIGURE, type Wording } from "./wording";
import "./print.css";

type LearnerAssessmentReportProps = {
  /**
   * The overall figures and those of each part are taken as they stand; no percentage is worked
   * out here.
   */
  result: AssessmentResult;
  isCantonese: boolean;
  /**
   * Its button is always there, while the one for the detailed report appears only if onViewDetail
   * is given.
   */
  onBack: () => void;
  /** Opens the detailed report. */
  onViewDetail?: () => void;
};

/** A finished assessment in the learner's own words: what went well first, then what to practise. */
export function LearnerAssessmentReport(props: LearnerAssessmentReportProps) {
  const { result, isCantonese, onBack, onViewDetail } = props;
  const { percentage, totalScore, maxScore, subtestScores } = result;
  // Takes the pair in the order Mandarin, Cantonese; swapped arguments would compile and show the
  // wrong wording.
  const say = (mandarin: string, cantonese: string) => chooseWording([mandarin, cantonese], isCantonese);
  // Worked out even when there is to be no praise, because the suggestions are shown in either
  // case and only the strengths are held back.
  const advice = getLearnerAdvice(subtestScores, isCantonese);
  // A relative reads of somebody else.
  const isRelative = getCurrentUser()?.role === "family";
  /** An answer was a cry for help: then there is no praise. */
  const needsCare = !isRelative && result.itemResults.some(({ cries }) => cries);
  // Chosen here under a capital name, so that JSX renders it as a component. The heart takes the
  // place of the award, which would itself be praise.
  const Sign = needsCare ? HeartHandshake : Award;
  // The lang attribute follows the report and not the interface, so that screen readers and the
  // browser's choice of font suit its wording. The large figure below takes a band colour only
  // with a maximum above 0; otherwise the percentage of an unjudged result would be coloured like
  // a real one.
  return (
    <div
      lang={getLocaleForTrainingLanguage(isCantonese ? "cantonese" : "mandarin")}
      className="print-report-content"
    >
      <SummaryFrame
        sign={<Sign aria-hidden className="size-16 print:size-10" />}
        sentence={needsCare ? getCareNotice(isCantonese) : say("练习评估完成！", "練習評估完成！")}
        note={
          <>
            {!needsCare && <p className="font-normal text-ink">{say("辛苦了！", "辛苦晒！")}</p>}
            <p
              className={classes(
                "my-1 text-[4rem] leading-none",
                maxScore > 0 && getScoreBand(percentage).text,
              )}
            >
              {maxScore > 0 ? `${percentage}%` : NO_FIGURE}
            </p>
            {maxScore > 0 && (
              <>
                <p>
                  {totalScore} / {maxScore} 分
                </p>
                {!needsCare && (
                  <p className="phrases mt-1 text-lead text-ink">
                    <Phrases text={encouragementForPercentage(percentage, isCantonese)} />
                  </p>
                )}
              </>
            )}
          </>
        }
        buttons={
          <>
            {onViewDetail && (
              <Button look="quiet" wide onClick={onViewDetail}>
                {say("详细报告", "詳細報告")}
                <ArrowRight aria-hidden className="ml-2 inline size-[1.25em]" />
              </Button>
            )}
            <Button icon={ArrowLeft} wide onClick={onBack}>
              返回
            </Button>
          </>
        }
      >
        <Card>
          <h2 className="text-lead">{say("各部分表现", "各部分表現")}</h2>
          <ul className="mt-3 grid grid-cols-[repeat(auto-fill,minmax(min(100%,14rem),1fr))] gap-3">
            {subtestScores.map((score) => (
              <SubtestCard
                key={score.subtest}
                score={score}
                isCantonese={isCantonese}
                isPraised={!needsCare}
              />
            ))}
          </ul>
        </Card>
        {!needsCare && advice.strengths.length > 0 && (
          <AdviceCard
            title={isRelative ? say("练习者的优势", "練習者嘅優勢") : say("你的优势", "你嘅優勢")}
            sign="✓"
            lines={advice.strengths}
          />
        )}
        <AdviceCard title={say("建议练习方向", "建議練習方向")} sign="▶" lines={advice.suggestions} />
      </SummaryFrame>
    </div>
  );
}

/** Where no figure and no praise can stand. */
const UNJUDGED: Wording = ["这部分大多没能评分，所以没有结果。", "呢部分大多評唔到分，所以冇結果。"];
/**
 * Added to the part's name whether or not the part has a result, as a part can be stopped early
 * and still be scored.
 */
const STOPPED: Wording = ["（提前终止）", "（提前終止）"];

/**
 * isPraised removes only the encouraging words; stars, bar and colour stay, since they show the
 * result.
 */
type SubtestCardProps = { score: SubtestScore; isCantonese: boolean; isPraised: boolean };

function SubtestCard({ score, isCantonese, isPraised }: SubtestCardProps) {
  const { subtest, percentage, totalScore, maxScore, stoppedByRule } = score;
  // Decided by the maximum and not by the score: 0 of 30 is a result and gets its figure, stars
  // and bar, while 0 of 0 gets the placeholder and the sentence that explains it.
  const isJudged = maxScore > 0;
  // This and the stars are worked out for unjudged parts too, but they may be used only behind
  // isJudged, as the percentage means nothing there.
  const band = getScoreBand(percentage);
  // Fills the stars from the left: with 3, places 1 to 3 are filled and 4 and 5 are outlines. The
  // icons are hidden from screen readers, which hear "3/5" from the label instead.
  const stars = starCountForPercentage(percentage);
  return (
    <li
      className={classes(
        "grid content-start gap-2 rounded-control p-4 break-inside-avoid",
        isJudged ? band.soft : "bg-paper",
      )}
    >
      <div className="flex items-baseline justify-between gap-3">
        <h3 className="text-lead">
          {chooseWording(ASSESSMENT_SUBTEST_LABELS[subtest], isCantonese)}
          {stoppedByRule && (
            <span className="inline-block text-base text-almost">{chooseWording(STOPPED, isCantonese)}</span>
          )}
        </h3>
        <span className="font-bold tabular-nums">{isJudged ? `${totalScore}/${maxScore}` : NO_FIGURE}</span>
      </div>
      {!isJudged && <p>{chooseWording(UNJUDGED, isCantonese)}</p>}
      {isJudged && (
        <>
          <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
            <span role="img" aria-label={`${stars}/5`} className="flex">
              {[1, 2, 3, 4, 5].map((place) => (
                <Star
                  key={place}
                  aria-hidden
                  className={classes("size-6.5", band.text, place <= stars && "fill-current")}
                />
              ))}
            </span>
            {isPraised && <span>{encouragementForPercentage(percentage, isCantonese)}</span>}
          </div>
          <ScoreBar share={percentage} colour={band.bar} track="bg-white" />
        </>
      )}
    </li>
  );
}

/**
 * Each line serves as its own key, so the same sentence must not occur twice in one list. The sign
 * is decoration and hidden from screen readers. An empty list would leave a bare title, which is
 * why the strengths are checked before this is called.
 */
function AdviceCard({ title, sign, lines }: { title: string; sign: string; lines: readonly string[] }) {
  return (
    <Card>
      <h2 className="text-lead">{title}</h2>
      <ul className="mt-2 grid gap-2">
        {lines.map((line) => (
          <li key={line} className="flex gap-3">
            <span aria-hidden className="shrink-0 text-brand">
              {sign}
            </span>
            {line}
          </li>
        ))}
      </ul>
    </Card>
  );
}
