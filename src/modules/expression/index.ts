export { NAMING_HINTS, NAMING_LEVELS, pickNamingItemIds } from "./naming";
export {
  pickRepetitionItemIds,
  REPETITION_BANK,
  REPETITION_LEVELS,
  type RepetitionEntry,
} from "./repetition";
