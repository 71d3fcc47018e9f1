export * from "./adaptive";
export { type AudioQualityResult, checkAudioQuality } from "./audioQuality";
export * from "./clinicalNotes";
export * from "./companion.phrases";
export * from "./directive";
export * from "./feedback";
export * from "./feedback.phrases";
export * from "./feedbackClaims";
export * from "./guidance";
export * from "./hintEscalation";
export * from "./hints";
export * from "./itemBuilders";
export * from "./itemTimer";
export * from "./phrases";
export * from "./responseRules";
export * from "./rollup";
export { createSpeechEvaluator, evaluateSpeechResponse } from "./speechEvaluator";
export type { SpeechJudges } from "./speechJudges";
export * from "./strategies";
export { type GEFTrainingResult, gefSessionToTrainingResult } from "./trainingResult";
export {
  cosineSimilarity,
  createVoiceEmbedding,
  type EmbeddingSimilarityResult,
  getEmbeddingSimilarity,
  getTargetEmbedding,
  loadTargetEmbeddings,
  prepareEmbeddingAudio,
} from "./voiceEmbedding";
