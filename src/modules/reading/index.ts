export { pickFunctionalReadingItemIds } from "./functional";
export { pickParagraphReadingItemIds } from "./paragraph";
export { pickWordReadingItemIds } from "./word";
export { pickVisualWordFormItemIds } from "./wordform";
