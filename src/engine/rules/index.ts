export { createAdaptiveState, processAdaptiveResult } from "./adaptive";
export { type AttemptTiming, readAttemptTiming } from "./attemptTiming";
export { checkAudioQuality } from "./audioQuality";
export { decideDirective, guardFalseSpeechPass, isEndingAction, isPassAction } from "./directive";
export { buildFeedbackConfig, readAdvice } from "./feedback";
export {
  findTappedOption,
  findTaskClaims,
  findTrueClaims,
  isDeed,
  listEarlierAnswers,
  type TrueClaims,
} from "./feedbackClaims";
export { buildSpokenHintText } from "./hints";
export {
  buildGEFActionItem,
  buildGEFConceptSelectionItems,
  buildGEFConceptSpeechItems,
  buildGEFMultiTargetListeningItems,
  buildGEFSelectionItem,
  buildGEFSpeechItem,
  compareByConceptId,
  PLACEHOLDER_IMAGE_URL,
  type WordSceneItem,
} from "./itemBuilders";
export {
  type AnswerHold,
  createGEFTimerState,
  NO_THRESHOLDS,
  type TimerEffect,
  tickItemTimer,
} from "./itemTimer";
export { pickCompanionPhrase } from "./phrases";
export { buildSessionRollup, isError, summarizeItemResult } from "./rollup";
export {
  createSpeechEvaluator,
  evaluateRepeatedSpeech,
  evaluateSpeechResponse,
  noAnswer,
} from "./speechEvaluator";
export { gefSessionToTrainingResult } from "./trainingResult";
