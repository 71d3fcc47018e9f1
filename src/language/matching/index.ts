export { buildErrorAnalysisPrompt, mergeErrorClassifications, parseErrorAnalysis } from "./aiClassification";
export { type AnswerMatchResult, matchAnswer } from "./answer";
export { getHomophones, soundAlikeButForTone } from "./characterSounds";
export {
  asWordError,
  classifyAnswerError,
  detectPerseveration,
  type ErrorClassification,
  isSameCategorySubstitution,
} from "./classification";
export { CANTONESE_FUNCTION_WORDS } from "./functionWords";
export { getAnswerMappingData } from "./mappingData";
export { findMeant } from "./meant";
export { saysNotKnown } from "./notKnown";
export { clampPracticeScores, type PracticeScores } from "./practiceScores";
export { computeRomanizationSimilarity } from "./romanization";
export { matchSentence } from "./sentence";
export { hasOtherMeaning, isPartOfTarget } from "./sentenceMeaning";
export type { Meant } from "./types";
