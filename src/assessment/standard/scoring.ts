import type { GEFErrorType } from "@/engine";
import { DESCRIPTION_KIUS } from "./kius";
import { withoutPauses } from "./pauses";
import type { AssessmentResponseStatus, AssessmentSubtest, DescriptionKiuScore } from "./types";

export const REPETITION_MAX_SCORE = 10;

const NAMING_SCORES: Partial<Record<GEFErrorType, number>> = {
  semantic: 2,
  circumlocution: 2,
  phonemic: 1,
  near_correct: 1,
  partial_response: 1,
  dialect_accent: 1,
};

export function scoreNamingResponse(status: AssessmentResponseStatus, errorType?: GEFErrorType): number {
  if (status === "no_response") return 0;
  if (status === "correct") return 3;
  return (errorType && NAMING_SCORES[errorType]) ?? 0;
}

const REPETITION_SCORES: Partial<Record<GEFErrorType, number>> = {
  phonemic: 8,
  agrammatism: 5,
  neologism: 6,
  perseveration: 1,
};
const OTHER_REPETITION_SCORE = 7;

/** The points of the kind of error, but never more than the share that was said. Lengths in syllables. */
export function scoreRepetitionResponse(
  status: AssessmentResponseStatus,
  errorType: GEFErrorType | undefined,
  targetLength: number,
  saidLength: number,
): number {
  if (status === "no_response") return 0;
  const isOnlyShort = status === "correct" || errorType === "partial_response";
  const points = isOnlyShort
    ? REPETITION_MAX_SCORE
    : ((errorType && REPETITION_SCORES[errorType]) ?? OTHER_REPETITION_SCORE);
  const share = targetLength > 0 ? Math.round((REPETITION_MAX_SCORE * saidLength) / targetLength) : 2;
  return Math.min(points, share);
}

export const scoreComprehensionResponse = (status: AssessmentResponseStatus): 0 | 1 =>
  status === "correct" ? 1 : 0;

/** What stands between a verb and its object: 煮緊飯, 炒了个菜. */
const BETWEEN = "[着了过好完紧咗住埋起一两几个点些啲道顿餐早午晚]{0,3}";

/** A daughter is a 女 that ends there: 個女, but not 個女人. */
const toPattern = (synonym: string, category: string): RegExp =>
  new RegExp(
    [...withoutPauses(synonym)].join(category === "action" ? BETWEEN : "").replace(/女$/, "女(?![人士嘅])"),
  );

export function scoreDescriptionKius(transcript: string, isCantonese: boolean): DescriptionKiuScore {
  const told = withoutPauses(transcript);
  const matchedKIUs: string[] = [];
  const missedKIUs: string[] = [];
  for (const { description, descriptionHant, category, alsoSaid = ["", ""] } of DESCRIPTION_KIUS) {
    const words = isCantonese ? [descriptionHant, alsoSaid[1]] : [description, alsoSaid[0]];
    const synonyms = words.join("/").split("/").filter(Boolean);
    const isTold = synonyms.some((synonym) => toPattern(synonym, category).test(told));
    (isTold ? matchedKIUs : missedKIUs).push(description);
  }
  return { score: matchedKIUs.length, maxScore: DESCRIPTION_KIUS.length, matchedKIUs, missedKIUs };
}

/** What ends a subtest early, so that nobody has to go on failing. */
export const EARLY_STOP_RULES = {
  naming: { consecutiveCount: 3, condition: "no_response", withinSameLevel: true },
  repetition: { consecutiveCount: 2, condition: "no_response", withinSameLevel: true },
  comprehension: { consecutiveCount: 3, condition: "incorrect", withinSameLevel: true },
  description: { consecutiveCount: 999, condition: "no_response", withinSameLevel: false },
} as const satisfies Record<
  AssessmentSubtest,
  { consecutiveCount: number; condition: "no_response" | "incorrect"; withinSameLevel: boolean }
>;

/** The caller's count begins anew with each level, so the level itself has no say here. */
export function shouldStopSubtestEarly(
  subtest: AssessmentSubtest,
  _level: number,
  consecutiveCount: number,
  answerClass: "no_response" | "incorrect",
): boolean {
  const rule = EARLY_STOP_RULES[subtest];
  return rule.withinSameLevel && answerClass === rule.condition && consecutiveCount >= rule.consecutiveCount;
}
