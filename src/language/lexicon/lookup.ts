/*
 * Builds the lexicon and the ASR map of both languages once, when the module loads, and looks
 * words up in them. A language's two tables come from the same rows, so a concept id found in one
 * is found in the other.
 */
import { CANTONESE_WORDS } from "./cantonese.bank";
import { MANDARIN_WORDS } from "./mandarin.bank";
import { buildAsrMap, buildLexicon } from "./table";
import type { AsrMappingEntry, LexiconEntry } from "./types";

export const CANTONESE_LEXICON = buildLexicon("cantonese", CANTONESE_WORDS);
export const MANDARIN_LEXICON = buildLexicon("mandarin", MANDARIN_WORDS);
export const CANTONESE_ASR_MAP = buildAsrMap("cantonese", CANTONESE_WORDS);
export const MANDARIN_ASR_MAP = buildAsrMap("mandarin", MANDARIN_WORDS);

/** The shared table: copy it before sorting. Anything but "mandarin" means Cantonese, in all four lookups. */
export function getLexicon(lang?: string | null): readonly LexiconEntry[] {
  return lang === "mandarin" ? MANDARIN_LEXICON : CANTONESE_LEXICON;
}

export function getLexiconEntry(conceptId: string, lang?: string | null): LexiconEntry | undefined {
  // Searches from the start, so the first of two rows with the same id would win.
  return getLexicon(lang).find((entry) => entry.conceptId === conceptId);
}

export function getAsrMappingEntry(conceptId: string, lang?: string | null): AsrMappingEntry | undefined {
  const map = lang === "mandarin" ? MANDARIN_ASR_MAP : CANTONESE_ASR_MAP;
  return map.find((entry) => entry.conceptId === conceptId);
}

export function getLexiconByCategory(lang: string | null | undefined, categoryName: string): LexiconEntry[] {
  // A new array, unlike getLexicon's. The name must equal the bank's category key exactly;
  // otherwise the result is empty.
  return getLexicon(lang).filter((entry) => entry.categoryName === categoryName);
}
