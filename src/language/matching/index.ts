/**
 * Whether an answer is the right one, and what is wrong with it. Each of these uses only those before it:
 * - `answer.ts` compares a word with the one asked for.
 * - `sentences` compares a sentence with the one to say: word by word for its score, and by what the two mean.
 * - `heard` finds the answer in all that was said around it: "er, no, it's an apple, doctor" is "apple".
 * - `classification.ts` names the kind of error.
 */
export { buildErrorAnalysisPrompt, mergeErrorClassifications, parseErrorAnalysis } from "./aiClassification";
export { type AnswerMatchResult, matchAnswer } from "./answer";
export { getHomophones, soundAlikeButForTone, soundNearlyAlike, soundPartlyAlike } from "./characterSounds";
export {
  asWordError,
  classifyAnswerError,
  detectPerseveration,
  type ErrorClassification,
  isSameCategorySubstitution,
} from "./classification";
export { type Asked, findLastAnswer, findMeant, isTalk, type Meant, saysNotKnown } from "./heard";
export { getAnswerMappingData } from "./mappingData";
export {
  averagePracticeScores,
  clampPracticeScores,
  type PracticeScores,
  weighPractice,
  weighPracticeScores,
} from "./practiceScores";
export { computeRomanizationSimilarity } from "./romanization";
export { CANTONESE_FUNCTION_WORDS, hasOtherMeaning, isMisread, matchSentence } from "./sentences";
