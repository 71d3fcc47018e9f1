export { buildErrorAnalysisPrompt, mergeErrorClassifications, parseErrorAnalysis } from "./aiClassification";
export { type AnswerMatchResult, matchAnswer } from "./answer";
export { getHomophones, soundAlikeButForTone } from "./characterSounds";
export {
  classifyAnswerError,
  detectPerseveration,
  type ErrorClassification,
  isSameCategorySubstitution,
} from "./classification";
export { CANTONESE_FUNCTION_WORDS } from "./functionWords";
export { getAnswerMappingData } from "./mappingData";
export { clampPracticeScores, type PracticeScores } from "./practiceScores";
export { computeRomanizationSimilarity } from "./romanization";
export { matchSentence } from "./sentence";
export { namesAnotherThing } from "./thingNames";
