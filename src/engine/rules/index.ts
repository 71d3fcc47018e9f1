export { createAdaptiveState, processAdaptiveResult } from "./adaptive";
export { checkAudioQuality } from "./audioQuality";
export { decideDirective, guardFalseSpeechPass, isEndingAction, isPassAction } from "./directive";
export { buildFeedbackConfig, readAdvice } from "./feedback";
export {
  findTappedOption,
  findTrueClaims,
  isTruePhrase,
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
  getCompanionTask,
  NO_THRESHOLDS,
  readAttemptTiming,
  type TimerEffect,
  tickItemTimer,
} from "./itemTimer";
export { pickCompanionPhrase } from "./phrases";
export { buildSessionRollup, isError, summarizeItemResult } from "./rollup";
export { createSpeechEvaluator, evaluateRepeatedSpeech, evaluateSpeechResponse } from "./speechEvaluator";
export { gefSessionToTrainingResult } from "./trainingResult";
