import type { TrainingLanguage } from "@/core";
import type { GEFEvaluationResult, GEFItem } from "@/engine";
import { isExactAnswer, judgeCompletion } from "./completion";
import { FEEDBACK } from "./feedback";
import { saysNumbers } from "./numbers";
import { describeVerdict } from "./writing";

/** Whether a spoken phrase is complete: only what fills its gap counts. */
export function evaluatePhrasePracticeTranscriptResponse(
  item: GEFItem,
  transcript: string,
  lang: TrainingLanguage = "mandarin",
): GEFEvaluationResult {
  const isExact = isExactAnswer(item, transcript);
  const { result } = judgeCompletion(item, transcript);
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

export function applyPhrasePracticeSemanticTolerance(
  item: GEFItem,
  result: GEFEvaluationResult,
  lang: TrainingLanguage = "mandarin",
): GEFEvaluationResult {
  if (item.module !== "expression_phrase_practice" || result.isCorrect) return result;
  // A word that the judge of sounds doesn't look for may have been left out of what was meant.
  const verdict = [getMeant(result), result.actual]
    .filter((said) => said.trim())
    .map((said) => evaluatePhrasePracticeTranscriptResponse(item, said, lang))
    .find(({ isCorrect }) => isCorrect);
  if (!verdict) return result;
  const feedback = verdict.errorAnalysis!.feedback;
  return accept(
    result,
    verdict.confidence!,
    result.errorAnalysis ? { ...result.errorAnalysis, feedback } : verdict.errorAnalysis,
  );
}

/** Numbers are right or wrong by their transcript alone. `answers`: the answer in both scripts. */
export function judgeSpokenNumbers(
  answers: readonly string[],
  result: GEFEvaluationResult,
): GEFEvaluationResult {
  // Silence stays what it is.
  const said = getMeant(result);
  if (!said) return result;
  if (saysNumbers(answers, said)) return accept(result, 0.95, result.errorAnalysis);
  return {
    ...result,
    isCorrect: false,
    matchType: "no_match",
    errorType: result.errorType === "correct" || !result.errorType ? "semantic" : result.errorType,
  };
}
