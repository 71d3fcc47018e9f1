export { buildSentencePracticeItem } from "./items";
