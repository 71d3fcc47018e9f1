import type { TrainingLanguage } from "@/core";
import type { GEFEvaluationResult } from "@/engine";
import {
  getErrorDimensions,
  getHomophones,
  inOneScript,
  soundAlikeButForTone,
  withoutPunctuation,
} from "@/language";

/** From here on the scoring service, which listened for this very tone, overrules the recognizer's guess at a character. */
const FAIR_TONE_SCORE = 60;

const SOUND_IS_RIGHT = { mandarin: "音说对了，再留意声调", cantonese: "個音啱咗，再留意聲調" };

function isInAnotherTone(target: string, heard: string, lang: TrainingLanguage): boolean {
  const sounds = [...inOneScript(withoutPunctuation(heard))];
  // Said twice, it is still one syllable.
  const said = target.length === 1 ? [...new Set(sounds)] : sounds;
  const isSame = (character: string, place: number) =>
    [target[place]!, ...getHomophones(target[place]!, lang)].map(inOneScript).includes(character);
  return said.length > 0 && soundAlikeButForTone(said.join(""), target, lang) && !said.every(isSame);
}

/**
 * The judgement with regard to the tone. A word of one syllable is otherwise known by any character of its sound. Where sounds are
 * practised, 汤 is no answer to 糖. `advice`: what to do about it.
 */
export function withTone(
  result: GEFEvaluationResult,
  lang: TrainingLanguage,
  advice = "",
): GEFEvaluationResult {
  const { target, actual, meant, isCorrect, aiScores, pronunciationDetail } = result;
  // Beside a picture, a small word such as 試 would be no answer.
  if (![actual, meant].some((said) => said && isInAnotherTone(target, said, lang))) return result;
  if (isCorrect && pronunciationDetail && pronunciationDetail.toneScore >= FAIR_TONE_SCORE) return result;
  const errorDimensions = getErrorDimensions("phonemic");
  return {
    ...result,
    isCorrect: false,
    matchType: "no_match",
    errorType: "phonemic",
    errorDimensions,
    errorAnalysis: {
      primaryType: "phonemic",
      confidence: 1,
      targetWord: target,
      actualOutput: actual,
      similarity: 0.8,
      feedback: SOUND_IS_RIGHT[lang] + (advice && `：${advice}`),
      errorDimensions,
    },
    ...(aiScores && { aiScores: { ...aiScores, accuracy: Math.min(aiScores.accuracy, FAIR_TONE_SCORE) } }),
    // The feedback would show the score of the one character in place of what to do about its tone.
    ...(pronunciationDetail && { pronunciationDetail: { ...pronunciationDetail, perCharScores: [] } }),
  };
}
