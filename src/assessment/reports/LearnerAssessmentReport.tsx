import { ArrowLeft, ArrowRight, Award, Star } from "lucide-react";
import { getLocaleForTrainingLanguage } from "@/core";
import { Button, Card, classes, PaperCard, Phrases } from "@/core/ui";
import { ASSESSMENT_SUBTEST_LABELS } from "../standard/subtestLabels";
import type { AssessmentResult, SubtestScore } from "../standard/types";
import { encouragementForPercentage, getLearnerAdvice, starCountForPercentage } from "./learnerAdvice";
import { ScoreBar } from "./ScoreBar";
import { getScoreBand } from "./scoreBands";
import { chooseWording, NO_FIGURE, type Wording } from "./wording";
import "./print.css";

type LearnerAssessmentReportProps = {
  result: AssessmentResult;
  isCantonese: boolean;
  onBack: () => void;
  /** Opens the detailed report. */
  onViewDetail?: () => void;
};

/** A finished assessment in the learner's own words: what went well first, then what to practise. */
export function LearnerAssessmentReport(props: LearnerAssessmentReportProps) {
  const { result, isCantonese, onBack, onViewDetail } = props;
  const { percentage, totalScore, maxScore, subtestScores } = result;
  const say = (mandarin: string, cantonese: string) => chooseWording([mandarin, cantonese], isCantonese);
  const advice = getLearnerAdvice(subtestScores, isCantonese);
  return (
    <div
      lang={getLocaleForTrainingLanguage(isCantonese ? "cantonese" : "mandarin")}
      className="print-report-content mx-auto grid w-full max-w-4xl grid-cols-1 gap-4 px-4 pt-4 pb-6 md:gap-6 md:px-7 print:block print:space-y-3"
    >
      <PaperCard
        paper="teal"
        className="grid justify-items-center gap-1 px-4 pt-6 pb-5 text-center print:py-2 print:border print:border-edge print:bg-white print:bg-none print:shadow-none"
      >
        <Award aria-hidden className="size-16 print:size-10" />
        <h2 className="text-prompt text-ink">{say("练习评估完成！", "練習評估完成！")}</h2>
        <p>{say("辛苦了！", "辛苦晒！")}</p>
        {maxScore > 0 ? (
          <>
            <p
              className={classes(
                "my-1 text-[4rem] leading-none font-bold tabular-nums",
                getScoreBand(percentage).text,
              )}
            >
              {percentage}%
            </p>
            <p className="font-bold text-muted">
              {totalScore} / {maxScore} 分
            </p>
            <p className="phrases text-prompt font-bold text-ink">
              <Phrases text={encouragementForPercentage(percentage, isCantonese)} />
            </p>
          </>
        ) : (
          <p className="text-[4rem] leading-none font-bold text-muted">{NO_FIGURE}</p>
        )}
      </PaperCard>

      <Card>
        <h2 className="text-lead">{say("各部分表现", "各部分表現")}</h2>
        <ul className="mt-3 grid gap-3 md:grid-cols-2 md:gap-4 print:grid-cols-2">
          {subtestScores.map((score) => (
            <SubtestCard key={score.subtest} score={score} isCantonese={isCantonese} />
          ))}
        </ul>
      </Card>

      <div className="grid gap-4 md:grid-cols-2 md:gap-6 print:grid-cols-2">
        <AdviceCard title={say("你的优势", "你嘅優勢")} sign="✓" lines={advice.strengths} />
        <AdviceCard title={say("建议练习方向", "建議練習方向")} sign="▶" lines={advice.suggestions} />
      </div>

      <div className="grid gap-3.5 md:mx-auto md:w-full md:max-w-xl print:hidden">
        {onViewDetail && (
          <Button look="quiet" wide onClick={onViewDetail}>
            {say("详细报告", "詳細報告")}
            <ArrowRight aria-hidden className="ml-2 inline size-[1.25em]" />
          </Button>
        )}
        <Button icon={ArrowLeft} wide onClick={onBack}>
          返回
        </Button>
      </div>
    </div>
  );
}

const STOPPED: Wording = ["（提前终止）", "（提前終止）"];

function SubtestCard({ score, isCantonese }: { score: SubtestScore; isCantonese: boolean }) {
  const { subtest, percentage, totalScore, maxScore, stoppedByRule } = score;
  const isJudged = maxScore > 0;
  const band = getScoreBand(percentage);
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
            <span>{encouragementForPercentage(percentage, isCantonese)}</span>
          </div>
          <ScoreBar share={percentage} colour={band.bar} track="bg-white" />
        </>
      )}
    </li>
  );
}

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
