import type { TrainingLanguage } from "@/core";
import type { GEFEvaluationResult } from "@/engine";
import { getErrorDimensions, getHomophones, soundAlikeButForTone, withoutPunctuation } from "@/language";
import { judgeSpokenItem } from "@/modules/shared";
import type { SoundJudge } from "../soundAdapter";

/** From here on the scoring service, which listened for this very tone, overrules the recognizer's guess at a character. */
const FAIR_TONE_SCORE = 60;

const SOUND_IS_RIGHT = { mandarin: "音说对了，再留意声调：", cantonese: "個音啱咗，再留意聲調：" };

/**
 * A word of one syllable is otherwise known by any character of its sound, whatever the tone. Here the tone is what is
 * being practised: 汤 is no answer to 糖.
 */
export const createToneJudge =
  (lang: TrainingLanguage, judge = judgeSpokenItem): SoundJudge =>
  async (item, input, context) => {
    const result = await judge(item, input, context, {
      lang,
      romanization: item.instruction,
      trustsPronunciation: true,
      hasModel: true,
    });
    // Beside a picture, a small word such as 試 would be no answer.
    if (!isInAnotherTone(item.target.text, result.meant || result.actual, lang)) return result;
    const { isCorrect, pronunciationDetail } = result;
    if (isCorrect && pronunciationDetail && pronunciationDetail.toneScore >= FAIR_TONE_SCORE) return result;
    return correctTone(result, `${SOUND_IS_RIGHT[lang]}${item.hints.feature}`);
  };

function isInAnotherTone(target: string, heard: string, lang: TrainingLanguage): boolean {
  // Said twice, it is still one syllable.
  const [character, ...others] = new Set(withoutPunctuation(heard));
  return (
    character !== undefined &&
    others.length === 0 &&
    character !== target &&
    soundAlikeButForTone(character, target, lang) &&
    !getHomophones(target, lang).includes(character)
  );
}

function correctTone(result: GEFEvaluationResult, feedback: string): GEFEvaluationResult {
  const { target, actual, aiScores, pronunciationDetail } = result;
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
      feedback,
      errorDimensions,
    },
    ...(aiScores && { aiScores: { ...aiScores, accuracy: Math.min(aiScores.accuracy, FAIR_TONE_SCORE) } }),
    // The feedback would show the score of the one character in place of what to do about its tone.
    ...(pronunciationDetail && { pronunciationDetail: { ...pronunciationDetail, perCharScores: [] } }),
  };
}
