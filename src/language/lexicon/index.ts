export {
  CANTONESE_ASR_MAP,
  CANTONESE_LEXICON,
  getAsrMappingEntry,
  getLexicon,
  getLexiconByCategory,
  getLexiconEntry,
  MANDARIN_ASR_MAP,
  MANDARIN_LEXICON,
} from "./lookup";
export { getOtherNames } from "./otherNames";
export type { AsrMappingEntry, LexiconEntry, LexiconHints, WordFrequency } from "./types";
