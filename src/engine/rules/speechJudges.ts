/*
 * Brings together the services that judge a spoken answer, in one object whose members can be
 * replaced one by one. Most members pass a call straight on, and their errors reach the evaluator.
 * Pronunciation scoring and voice comparison do more: they prepare their input, catch their own
 * failures and return undefined when there is nothing to go by.
 */
import { getActiveDialect, type TrainingLanguage } from "@/core";
import type { Asked } from "@/language";
import {
  analyzeErrorWithAI,
  checkNamingAnswer,
  isStandingAnswer,
  type PronunciationScore,
  recognizeSpeech,
  scorePronunciation,
  toPronunciationLanguage,
} from "@/speech";
import {
  getEmbeddingSimilarity,
  getTargetEmbedding,
  loadTargetEmbeddings,
  prepareEmbeddingAudio,
} from "./voiceEmbedding";

/** The services that the speech evaluator weighs against each other, and how. */
export interface SpeechJudges extends Required<Asked> {
  getActiveDialect: typeof getActiveDialect;
  recognizeSpeech: typeof recognizeSpeech;
  /** Nothing when the recording could not be scored. */
  scoreRecording: typeof scoreRecording;
  /**
   * May reject; the evaluator then goes on without a verdict.
   */
  checkNamingAnswer: typeof checkNamingAnswer;
  /** Nothing when the service doesn't tell. */
  isStandingAnswer: typeof isStandingAnswer;
  analyzeErrorWithAI: typeof analyzeErrorWithAI;
  /** Nothing without a reference voice or its service. */
  compareVoice: typeof compareVoice;
}

/**
 * The arrow functions read the imported binding at each call and don't copy it while this object
 * is built.
 */
export const REAL_JUDGES: SpeechJudges = {
  getActiveDialect: (...request) => getActiveDialect(...request),
  recognizeSpeech: (...request) => recognizeSpeech(...request),
  scoreRecording,
  checkNamingAnswer: (...request) => checkNamingAnswer(...request),
  isStandingAnswer: (...request) => isStandingAnswer(...request),
  analyzeErrorWithAI: (...request) => analyzeErrorWithAI(...request),
  compareVoice,
  isExact: false,
  hasModel: false,
};

async function scoreRecording(
  targetText: string,
  audioBase64: string,
  mimeType: string,
  lang: TrainingLanguage,
): Promise<PronunciationScore | undefined> {
  try {
    const pcm = await prepareEmbeddingAudio(audioBase64, mimeType);
    const score = await scorePronunciation(targetText, pcm, { language: toPronunciationLanguage(lang) });
    const { totalScore, perCharScores } = score;
    // A total of 0 is no measurement. Passed on, it would fall below 40 and count as a badly
    // pronounced word.
    if (totalScore > 0) {
      console.info(`[gefAdapters] ISE 评测完成 | 总分: ${totalScore} | 逐字: ${perCharScores.length}字`);
      return score;
    }
    console.warn(`[gefAdapters] ISE 返回无效分数 (totalScore=${totalScore})，丢弃结果，回退估算`);
  } catch (error) {
    console.warn("[gefAdapters] ISE Eval failed, falling back to estimation:", error);
  }
  return undefined;
}

async function compareVoice(
  conceptId: string,
  lang: TrainingLanguage,
  audioBase64: string,
  mimeType: string,
): Promise<number | undefined> {
  try {
    // The reference voices must be loaded before one can be looked up.
    await loadTargetEmbeddings();
    const reference = getTargetEmbedding(conceptId, lang);
    if (!reference) return undefined;
    const { available, score } = await getEmbeddingSimilarity(audioBase64, mimeType, reference);
    // An unavailable service must not look like a likeness of 0, which would pull the accuracy
    // down.
    return available ? score : undefined;
  } catch (error) {
    console.warn("[gefAdapters] Embedding failed:", error);
    return undefined;
  }
}
