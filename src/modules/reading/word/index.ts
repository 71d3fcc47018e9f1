export { buildWordReadingItems, pickWordReadingItemIds, WORD_READING_SESSION_SIZE } from "./items";
export { WORD_READING_TEXTS } from "./texts";
export { WordReadingAnswerView } from "./WordReadingAnswerView";
