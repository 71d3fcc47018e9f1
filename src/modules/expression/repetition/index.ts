export { readApprovedEntries } from "./approvedEntries";
export { buildRepetitionItems, pickRepetitionItemIds } from "./items";
export { REPETITION_LEVELS } from "./levels";
export { RepetitionAnswerView } from "./RepetitionAnswerView";
export { REPETITION_BANK, type RepetitionEntry } from "./repetition.bank";
export { createRepetitionSession } from "./session";
