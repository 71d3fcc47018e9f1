export { CANTONESE_FUNCTION_WORDS } from "./functionWords";
export { compareSentences, compareSounds, hasOtherMeaning, isPartOfTarget, type Likeness } from "./meaning";
export { matchSentence } from "./sentence";
export { inSameWords } from "./words";
