export { PHRASE_CLOZE_BANK } from "./bank";
export { describeGap, type GapRow } from "./gap";
export { buildPhrasePracticeItem } from "./items";
