/*
 * Turns a finished assessment into lines of text: title, total, one line per subtest, then error
 * counts and speech scores where there are any. Scores are printed as stored, with nothing
 * recalculated.
 */
import { getErrorWords } from "../reports/unjudged";
import { NO_FIGURE } from "../reports/wording";
import { ASSESSMENT_SUBTEST_LABELS } from "./subtestLabels";
import { SUMMARY_TEXTS } from "./texts";
import type { AssessmentResult } from "./types";

/** The result as a short text, which the learner's list of assessments shows. */
export function formatAssessmentSummaryText(result: AssessmentResult, isCantonese: boolean): string {
  const language = isCantonese ? "cantonese" : "mandarin";
  const texts = SUMMARY_TEXTS[language];
  const { protocolVersion, subtestScores, errorPatterns, avgAiScores } = result;
  // Takes the whole result or one subtest, as both carry these fields: 18 of 20 at 90 gives "18/20
  // (90%)", while a maximum of 0 gives NO_FIGURE.
  const score = ({
    totalScore,
    maxScore,
    percentage,
  }: Record<"totalScore" | "maxScore" | "percentage", number>) =>
    maxScore > 0 ? `${totalScore}/${maxScore} (${percentage}%)` : NO_FIGURE;
  // An absent block spreads as an empty array, so its blank separator line goes with it.
  return [
    `${texts.title} (${protocolVersion})`,
    `${texts.total}：${score(result)}`,
    "",
    "各部分：",
    ...subtestScores.map(
      (subtest) =>
        `${ASSESSMENT_SUBTEST_LABELS[subtest.subtest][isCantonese ? 1 : 0]}: ${score(subtest)}${subtest.stoppedByRule ? ` [${texts.stopped}]` : ""}`,
    ),
    ...(errorPatterns.length > 0
      ? [
          "",
          `${texts.errors}：${errorPatterns.map(({ type, count }) => `${getErrorWords(type, isCantonese)}: ${count}次`).join("、")}`,
        ]
      : []),
    ...(avgAiScores ? ["", texts.speech(avgAiScores)] : []),
  ].join("\n");
}
