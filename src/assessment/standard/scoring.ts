import type { GEFErrorType } from "@/engine";
import { toSimplifiedChinese } from "@/language";
import { DESCRIPTION_KIUS, KIU_SCRIPT_PAIRS } from "./kius";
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

/** Lengths in characters. */
export function scoreRepetitionResponse(
  status: AssessmentResponseStatus,
  errorType: GEFErrorType | undefined,
  targetLength: number,
  transcriptLength: number,
): number {
  if (status === "no_response") return 0;
  if (status === "correct") return REPETITION_MAX_SCORE;
  if (errorType === "partial_response") {
    if (targetLength <= 0) return 2;
    const share = Math.round((REPETITION_MAX_SCORE * transcriptLength) / targetLength);
    return Math.min(REPETITION_MAX_SCORE, Math.max(0, share));
  }
  return (errorType && REPETITION_SCORES[errorType]) ?? OTHER_REPETITION_SCORE;
}

export const scoreComprehensionResponse = (status: AssessmentResponseStatus): 0 | 1 =>
  status === "correct" ? 1 : 0;

/** Recognition writes Cantonese in either script, so both sides are compared in one. */
const toComparable = (text: string) =>
  KIU_SCRIPT_PAIRS.reduce(
    (simplified, [trad, simp]) => simplified.replaceAll(trad!, simp!),
    toSimplifiedChinese(text).toLowerCase(),
  );

/** What stands between a verb and its object: 煮緊飯, 炒了个菜. */
const BETWEEN = "[着了过好完紧緊咗住埋起一两几个個点點些啲道顿餐早午晚]{0,3}";

const toPattern = (synonym: string, category: string): RegExp =>
  new RegExp([...toComparable(synonym)].join(category === "action" ? BETWEEN : ""));

export function scoreDescriptionKius(transcript: string, isCantonese: boolean): DescriptionKiuScore {
  const told = toComparable(transcript);
  const matchedKIUs: string[] = [];
  const missedKIUs: string[] = [];
  for (const { description, descriptionHant, category } of DESCRIPTION_KIUS) {
    const synonyms = (isCantonese ? descriptionHant : description).split("/");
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
