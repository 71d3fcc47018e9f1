export { buildSemanticPracticeItem } from "./items";
