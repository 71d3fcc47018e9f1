import type { TrainingLanguage } from "@/core";
import type { GEFEvaluationResult, GEFItem } from "@/engine";
import { computeScriptNeutralSimilarity, findLastAnswer, inCommonSpelling, isSameAnswer } from "@/language";
import { followVerdict } from "@/modules/shared/followVerdict";
import { isExactAnswer, judgeCompletion } from "./completion";
import { FEEDBACK } from "./feedback";
import { saysNumbers } from "./numbers";
import { describeVerdict } from "./writing";

/** Who looks for a word begins again after a pause: 洗……洗手 is 洗手. */
const findLastTry = (transcript: string): string =>
  transcript
    .split(/[\s\p{P}]+/u)
    .filter(Boolean)
    .at(-1) ?? "";

/** Whether a spoken phrase is complete: only what fills its gap counts. */
export function evaluatePhrasePracticeTranscriptResponse(
  item: GEFItem,
  transcript: string,
  lang: TrainingLanguage = "mandarin",
): GEFEvaluationResult {
  const isExact = isExactAnswer(item, transcript);
  const answer = findLastAnswer(transcript, item.target.text, lang);
  const [whole, last] = [answer, findLastTry(answer)].map((said) => judgeCompletion(item, said).result);
  const result = last === "right" ? last : whole!;
  const isCorrect = result === "right";
  return describeVerdict(item, transcript, {
    isExact,
    isCorrect,
    confidence: isExact ? 1 : isCorrect ? 0.86 : 0.35,
    errorType: isCorrect ? "correct" : "semantic",
    feedback: FEEDBACK[lang].spoken[result],
  });
}

const getMeant = ({ meant, actual }: GEFEvaluationResult): string => meant ?? actual;

function accept(
  result: GEFEvaluationResult,
  confidence: number,
  errorAnalysis: GEFEvaluationResult["errorAnalysis"],
): GEFEvaluationResult {
  const raise = (old = 0) => Math.max(old, confidence);
  return {
    ...result,
    isCorrect: true,
    matchType: "variant",
    confidence: raise(result.confidence),
    errorType: "correct",
    ...(errorAnalysis && {
      errorAnalysis: {
        ...errorAnalysis,
        primaryType: "correct",
        confidence: raise(errorAnalysis.confidence),
      },
    }),
  };
}

/** What was recognised word for word counts, whatever the judge of sounds made of it. */
export function applyAcceptableSpeechVariant(
  item: GEFItem,
  result: GEFEvaluationResult,
): GEFEvaluationResult {
  // The whole phrase is as right as its missing word.
  const isSaid = [getMeant(result), result.actual].some((said) => !!said && isExactAnswer(item, said));
  return !result.isCorrect && isSaid ? accept(result, 0.95, result.errorAnalysis) : result;
}

/** What a line was said by: its very syllables, in whichever characters. */
const WHOLE_LINE: readonly (string | undefined)[] = ["exact", "variant"];

/**
 * A poem is known by heart: much like the line isn't the line, nor is another one that differs by a syllable, as 问女何所忆 does
 * from 问女何所思. `lines`: the poem's, in both scripts.
 */
export function refuseOtherLine(lines: readonly string[], result: GEFEvaluationResult): GEFEvaluationResult {
  const isSaid = (line: string) => isSameAnswer(line, getMeant(result));
  if (!result.isCorrect || isSaid(result.target)) return result;
  if (WHOLE_LINE.includes(result.matchType) && !lines.some(isSaid)) return result;
  return { ...result, isCorrect: false, matchType: "no_match", errorType: "unclassified" };
}

/**
 * Only what fills the gap of a phrase counts. What was meant doesn't tell where in the phrase it stood, so the whole
 * transcript is judged.
 */
export function applyPhrasePracticeSemanticTolerance(
  item: GEFItem,
  result: GEFEvaluationResult,
  lang: TrainingLanguage = "mandarin",
): GEFEvaluationResult {
  if (!result.actual.trim()) return result;
  const verdict = evaluatePhrasePracticeTranscriptResponse(item, result.actual, lang);
  if (!verdict.isCorrect)
    return result.isCorrect && isPromptAlone(item, result) ? { ...result, ...verdict } : result;
  if (result.isCorrect) return result;
  const feedback = verdict.errorAnalysis!.feedback;
  return accept(
    result,
    verdict.confidence!,
    result.errorAnalysis ? { ...result.errorAnalysis, feedback } : verdict.errorAnalysis,
  );
}

/** The judge of sounds compares the whole phrase with the missing words: those of the prompt may look like them. */
function isPromptAlone(item: GEFItem, { matchType, actual }: GEFEvaluationResult): boolean {
  const { filling } = judgeCompletion(item, actual);
  const isWholePhrase = filling.length < inCommonSpelling(actual).length;
  const likeness = computeScriptNeutralSimilarity(filling, inCommonSpelling(item.target.text));
  return matchType === "fuzzy" && isWholePhrase && likeness < 0.5;
}

/** Of a wrong number these say more than that it is wrong. */
const KNOWN_ERRORS: readonly (string | undefined)[] = ["partial_response", "perseveration", "no_response"];

const SURE = 0.95;

/** Numbers are right or wrong by their transcript alone. `answers`: the answer in both scripts. */
export function judgeSpokenNumbers(
  answers: readonly string[],
  result: GEFEvaluationResult,
  lang: TrainingLanguage = "mandarin",
): GEFEvaluationResult {
  if (saysNumbers(answers, result.actual, lang)) {
    const { aiScores, errorAnalysis } = result;
    // Characters tell little of numbers: 两点半 is all of 2点30分.
    return accept(
      { ...result, ...(aiScores && { aiScores: followVerdict(aiScores, SURE) }) },
      SURE,
      errorAnalysis,
    );
  }
  // Silence stays what it is.
  if (!getMeant(result)) return result;
  const errorType = KNOWN_ERRORS.includes(result.errorType) ? result.errorType : "unclassified";
  // Nor is a number much like another one, "only with another meaning".
  const { errorAnalysis: _, ...rest } = result;
  return {
    ...(errorType === "unclassified" ? rest : result),
    isCorrect: false,
    matchType: "no_match",
    errorType,
  };
}
