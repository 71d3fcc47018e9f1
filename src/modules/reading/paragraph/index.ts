export {
  buildParagraphReadingItems,
  PARAGRAPH_READING_SESSION_SIZE,
  pickParagraphReadingItemIds,
} from "./items";
export { PARAGRAPH_LEVEL_CONFIG } from "./levels";
export { ParagraphReadingAnswerView } from "./ParagraphReadingAnswerView";
export { PARAGRAPH_TEXTS } from "./texts";
