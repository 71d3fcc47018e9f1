/*
 * Condenses finished exercise items into one session summary with counts, error patterns, scores,
 * phrases in two languages and a Chinese note. Item results are first cut down to summaries;
 * buildSessionRollup then derives the totals once and passes them to the helpers, so that score,
 * phrases and note rest on the same numbers. Nothing is kept between calls.
 */
import { averagePracticeScores, clampPracticeScores, weighPractice } from "@/language";
import { addErrorDimensions, type ErrorDimensions } from "@/speech";
import type {
  GEFErrorType,
  GEFItemResult,
  GEFItemSummary,
  GEFModuleId,
  GEFScores,
  GEFSessionRollup,
} from "../types";
import type { GEFFeedbackKey } from "./feedback.phrases";
import { pickFeedbackPhrase } from "./phrases";

type ErrorPattern = GEFSessionRollup["errorPatterns"][number];

/**
 * buildSessionRollup starts its sum from this shared object and returns it as is when no item has
 * dimensions, so it must not be changed in place.
 */
const NO_ERRORS: ErrorDimensions = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 };

/**
 * The optional scores and dimensions are spread in, so a missing one leaves no key at all instead
 * of an undefined value.
 */
export function summarizeItemResult(result: GEFItemResult): GEFItemSummary {
  const { target, finalInput, attempts, passed, firstAttemptPass, errorType, responseTimeMs } = result;
  const { finalAction, adaptiveScore, aiScores, errorDimensions } = result;
  return {
    target,
    actual: finalInput,
    attempts,
    passed,
    firstAttemptPass,
    errorType,
    responseTimeMs,
    finalAction,
    adaptiveScore,
    ...(aiScores && { aiScores }),
    ...(errorDimensions && { errorDimensions }),
  };
}

export function buildSessionRollup(module: GEFModuleId, items: readonly GEFItemSummary[]): GEFSessionRollup {
  // Everything below divides by the number of items, so an empty session has to leave here.
  if (!items.length) return emptySessionRollup(module);
  const total = items.length;
  const passed = items.filter((item) => item.passed).length;
  const firstAttemptPasses = items.filter((item) => item.firstAttemptPass).length;
  const passRate = passed / total;
  const errorPatterns = countErrorTypes(items.map((item) => item.errorType));
  // Stays unrounded for the speed limits and the note; only the returned field is rounded.
  const avgResponseMs = items.reduce((sum, item) => sum + item.responseTimeMs, 0) / total;
  const scores = listScores(items);
  const { feedbackKey, encouragementKey } = pickSessionSummaryKeys(passRate, total - passed, total);
  // retriedPasses is a difference, so an item marked firstAttemptPass must also be marked passed,
  // or the count comes out too low. dominantError is left out when no error was counted.
  return {
    module,
    totalItems: total,
    passedItems: passed,
    firstAttemptPasses,
    retriedPasses: passed - firstAttemptPasses,
    skippedItems: total - passed,
    errorPatterns,
    errorDimensions: items.reduce(
      (sum, item) => (item.errorDimensions ? addErrorDimensions(sum, item.errorDimensions) : sum),
      NO_ERRORS,
    ),
    ...(errorPatterns[0] && { dominantError: errorPatterns[0].type }),
    avgResponseTimeMs: Math.round(avgResponseMs),
    aiScores: clampPracticeScores(averagePracticeScores(scores), true),
    adaptiveScore: computeSessionAdaptiveScore(passed, firstAttemptPasses, total, avgResponseMs, scores),
    summaryFeedback: pickFeedbackPhrase(feedbackKey, "mandarin"),
    summaryFeedbackZhHant: pickFeedbackPhrase(feedbackKey, "cantonese"),
    encouragement: pickFeedbackPhrase(encouragementKey, "mandarin"),
    encouragementZhHant: pickFeedbackPhrase(encouragementKey, "cantonese"),
    clinicalNote: buildClinicalNoteText(passRate, firstAttemptPasses, total, errorPatterns, avgResponseMs),
  };
}

export function emptySessionRollup(module: GEFModuleId): GEFSessionRollup {
  return {
    module,
    totalItems: 0,
    passedItems: 0,
    firstAttemptPasses: 0,
    retriedPasses: 0,
    skippedItems: 0,
    errorPatterns: [],
    errorDimensions: { ...NO_ERRORS },
    avgResponseTimeMs: 0,
    aiScores: { accuracy: 0, fluency: 0, completeness: 0 },
    adaptiveScore: 0,
    summaryFeedback: "",
    summaryFeedbackZhHant: "",
    encouragement: "",
    encouragementZhHant: "",
    clinicalNote: "无练习内容",
  };
}

/** By falling count; equal counts keep the order in which they first occurred. */
export function countErrorTypes(types: readonly (GEFErrorType | undefined)[]): ErrorPattern[] {
  const counts = new Map<GEFErrorType, number>();
  for (const type of types) if (isError(type)) counts.set(type, (counts.get(type) ?? 0) + 1);
  // A Map keeps insertion order and the sort is stable, which is what keeps ties in order of first
  // occurrence. semantic, no_response, no_response gives no_response 2, semantic 1.
  return [...counts].map(([type, count]) => ({ type, count })).sort((a, b) => b.count - a.count);
}

/** A dialect accent is no error. */
export function isError(errorType: GEFErrorType | undefined): errorType is GEFErrorType {
  return !!errorType && errorType !== "correct" && errorType !== "dialect_accent";
}

/** A tap is right or wrong; nothing else is known of it. */
function listScores(items: readonly GEFItemSummary[]): GEFScores[] {
  // Decides what a missed tap counts for in completeness. In a session of taps alone it gets 100,
  // so only accuracy falls; once one item has real scores it gets 0, like a failed spoken answer
  // scored at zero.
  const anyScored = items.some(({ aiScores }) => aiScores);
  return items.map(
    ({ aiScores, passed }) =>
      aiScores ?? {
        accuracy: passed ? 100 : 0,
        fluency: 0,
        completeness: passed || !anyScored ? 100 : 0,
      },
  );
}

/**
 * Takes the better of two estimates: one from passes and speed, one from the weighed scores plus
 * up to 5 for first passes. With 4 of 5 passed, all 4 at once, in 8.4 s on average, the first
 * gives 64 + 8 + 5 = 77.
 */
export function computeSessionAdaptiveScore(
  passed: number,
  firstAttemptPasses: number,
  total: number,
  avgResponseMs: number,
  scores: readonly GEFScores[],
): number {
  if (total === 0) return 0;
  // Both limits are strict: an average of exactly 5000 ms earns 5, and 10000 ms earns nothing.
  const speedBonus = avgResponseMs < 5000 ? 10 : avgResponseMs < 10000 ? 5 : 0;
  const base = toScore((80 * passed) / total + (10 * firstAttemptPasses) / total + speedBonus);
  return Math.max(base, toScore(weighPractice(scores) + (5 * firstAttemptPasses) / total));
}

function toScore(value: number): number {
  return Math.min(100, Math.max(0, Math.round(value)));
}

export function pickSessionSummaryKeys(
  passRate: number,
  notPassed: number,
  total: number,
): { feedbackKey: GEFFeedbackKey; encouragementKey: GEFFeedbackKey } {
  // Compares counts, so exactly half missed falls through to the rate checks below, which must run
  // from the highest rate down.
  if (notPassed > total / 2) return { feedbackKey: "session_rest", encouragementKey: "session_encourage" };
  if (passRate >= 0.9) return { feedbackKey: "session_excellent", encouragementKey: "session_excellent" };
  if (passRate >= 0.7) return { feedbackKey: "session_good", encouragementKey: "session_keep_going" };
  return { feedbackKey: "session_keep_going", encouragementKey: "session_encourage" };
}

/**
 * The percentage covers all passes, while the fraction beside it counts first attempts only: 4
 * passes of 5, 3 at once, reads 80% (3/5). Parts that don't apply become 0 or false and are
 * filtered out before joining.
 */
export function buildClinicalNoteText(
  passRate: number,
  firstAttemptPasses: number,
  total: number,
  errorPatterns: readonly ErrorPattern[],
  avgResponseMs: number,
): string {
  // Relies on the patterns arriving sorted by falling count; the slice keeps the three most
  // frequent.
  const mainErrors = errorPatterns.slice(0, 3).map(({ type, count }) => `${type}×${count}`);
  return [
    `通过率: ${Math.round(passRate * 100)}% (${firstAttemptPasses}/${total}首次通过)`,
    `平均响应: ${(avgResponseMs / 1000).toFixed(1)}s`,
    mainErrors.length && `主要错误: ${mainErrors.join(", ")}`,
    passRate < 0.5 && "[注意] 通过率低于50%，建议降低难度或调整模块",
    avgResponseMs > 20000 && "[注意] 平均响应时间>20s，可能存在疲劳或注意力问题",
  ]
    .filter(Boolean)
    .join(" | ");
}
