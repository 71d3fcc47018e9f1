export { CANTONESE_FUNCTION_WORDS } from "./functionWords";
export { findLine } from "./lines";
export { compareSentences, compareSounds, hasOtherMeaning, isMisread, type Likeness } from "./meaning";
export { matchSentence } from "./sentence";
export { withoutTalk } from "./talk";
export { cutSentence, hasOtherWords, inSameWords } from "./words";
