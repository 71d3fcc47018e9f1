export { pickFunctionalReadingItemIds } from "./bank";
export { FunctionalReadingAnswerView } from "./FunctionalReadingAnswerView";
export { buildFunctionalReadingItems, findEntry } from "./items";
export { FUNCTIONAL_READING_LEVEL_CONFIG, FUNCTIONAL_READING_SESSION_SIZE } from "./levels";
export { FUNCTIONAL_READING_TEXTS } from "./texts";
