/*
 * Turns the item results of one assessment into its overall result. The subtests are scored first
 * and the totals are summed from those scores, so a subtest that was judged too little adds
 * nothing to the whole. A maxScore of 0 marks an item that nobody could judge, while an item
 * skipped by a rule keeps its full maxScore and weighs as a zero. Error counts come from the items
 * that weren't skipped and weren't right.
 */
import type { TrainingLanguage } from "@/core";
import type { GEFErrorType } from "@/engine";
import { averagePracticeScores } from "@/language";
import { ASSESSMENT_PROTOCOL_VERSION } from "./protocol";
import {
  ASSESSMENT_SUBTEST_ORDER,
  type AssessmentErrorPattern,
  type AssessmentItemResult,
  type AssessmentResult,
  type AssessmentSubtest,
  type SubtestScore,
} from "./types";

const sum = <T>(list: readonly T[], read: (one: T) => number): number =>
  list.reduce((total, one) => total + read(one), 0);

/**
 * Seven of nine gives 78. Where there was nothing to earn the answer is 0, not the NaN of a
 * division by zero.
 */
export const toPercentage = (score: number, maxScore: number): number =>
  maxScore > 0 ? Math.round((score * 100) / maxScore) : 0;

export function buildAssessmentTotals(
  assessmentId: string,
  subtestScores: SubtestScore[],
  protocolVersion: string,
) {
  const totalScore = sum(subtestScores, (subtest) => subtest.totalScore);
  const maxScore = sum(subtestScores, (subtest) => subtest.maxScore);
  return {
    assessmentId,
    subtestScores,
    totalScore,
    maxScore,
    percentage: toPercentage(totalScore, maxScore),
    completedAt: new Date().toISOString(),
    protocolVersion,
  };
}

/** Of less than half nobody can tell how the whole went. */
const isJudged = (items: readonly AssessmentItemResult[]): boolean =>
  2 * items.filter(({ maxScore }) => maxScore > 0).length >= items.length;

/**
 * Spread over a score to blank it: no percentage may stay behind beside emptied points.
 */
const NO_SCORE = { totalScore: 0, maxScore: 0, percentage: 0 };

/**
 * Of ten items five judged ones suffice, since 2 * 5 >= 10; with four the points are blanked, but
 * the two counts still tell how far the learner came.
 */
function scoreSubtest(
  subtest: AssessmentSubtest,
  itemResults: readonly AssessmentItemResult[],
  stoppedByRule: boolean,
): SubtestScore {
  const own = itemResults.filter((result) => result.subtest === subtest);
  const totalScore = sum(own, ({ score }) => score);
  const maxScore = sum(own, (result) => result.maxScore);
  return {
    subtest,
    ...(isJudged(own) ? { totalScore, maxScore, percentage: toPercentage(totalScore, maxScore) } : NO_SCORE),
    itemCount: own.length,
    completedCount: own.filter((result) => !result.skippedByRule && result.maxScore > 0).length,
    stoppedByRule,
  };
}

/** Most frequent first; equal ones as they came. */
function countErrors(failed: readonly AssessmentItemResult[]): AssessmentErrorPattern[] {
  const counts = new Map<GEFErrorType, number>();
  for (const { errorType } of failed) {
    // Unjudged items carry no errorType and so don't show up as a kind of error.
    if (errorType && errorType !== "correct") counts.set(errorType, (counts.get(errorType) ?? 0) + 1);
  }
  // A Map keeps the order of insertion and the sort is stable, which is what leaves equal counts
  // as they came.
  return [...counts].map(([type, count]) => ({ type, count })).sort((a, b) => b.count - a.count);
}

/** None where no service has scored any speech: the rest only repeats which answers were right. */
function averageSpeechScores(given: readonly AssessmentItemResult[]): Pick<AssessmentResult, "avgAiScores"> {
  const avgAiScores = averagePracticeScores(given.flatMap(({ aiScores }) => aiScores ?? []));
  return avgAiScores.fluency > 0 ? { avgAiScores } : {};
}

export function buildAssessmentResult(
  assessmentId: string,
  itemResults: AssessmentItemResult[],
  stoppedSubtests: ReadonlySet<AssessmentSubtest>,
  language: TrainingLanguage,
): AssessmentResult {
  const subtestScores = ASSESSMENT_SUBTEST_ORDER.map((subtest) =>
    scoreSubtest(subtest, itemResults, stoppedSubtests.has(subtest)),
  );
  // Skipped items were never put to the learner, so their silence mustn't count as errors.
  const given = itemResults.filter(({ skippedByRule }) => !skippedByRule);
  const failed = given.filter(({ responseStatus }) => responseStatus !== "correct");
  const countDimension = (dimension: "pronunciationErrors" | "lexicalErrors" | "attentionErrors") =>
    sum(failed, ({ errorDimensions }) => errorDimensions?.[dimension] ?? 0);
  // NO_SCORE must follow the totals to overwrite them. Of 26 items 13 have to be judged; with 12
  // the whole loses its points, while a well judged subtest keeps its own.
  return {
    ...buildAssessmentTotals(assessmentId, subtestScores, ASSESSMENT_PROTOCOL_VERSION),
    ...(!isJudged(itemResults) && NO_SCORE),
    itemResults,
    errorPatterns: countErrors(failed),
    ...averageSpeechScores(given),
    totalErrorDimensions: {
      pronunciationErrors: countDimension("pronunciationErrors"),
      lexicalErrors: countDimension("lexicalErrors"),
      attentionErrors: countDimension("attentionErrors"),
    },
    language,
  };
}
