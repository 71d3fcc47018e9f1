export { ModelAnswer } from "./FreeExpressionView";
export { type SentenceForm, STRUCTURE_ITEM_COUNT, STRUCTURE_LEVELS } from "./levels";
export { SentenceAnswerView } from "./SentenceAnswerView";
export { passesSentenceScores, type SentenceScores, scoreWordBankSentence } from "./scoring";
export { createSentenceSession } from "./session";
export { buildExpressionStructureItems, type StructureItemMeta } from "./sessionItems";
export {
  buildStructureItemList,
  getStructureItemsForLevel,
  pickStructureItemIds,
  STRUCTURE_ITEMS,
  type StructureItem,
} from "./structureItems";
export { SENTENCE_TEXTS } from "./texts";
