import type { TrainingLanguage } from "@/core";
import { getDialectConceptEntries } from "../dialect";
import { getAsrMappingEntry, getLexicon, getOtherNames } from "../lexicon";
import { getHomophones } from "./characterSounds";

/** What the matcher may forgive for one target word. */
export interface AnswerMappingData {
  asrVariants: readonly string[];
  commonErrors: readonly string[];
  threshold: number;
  hasMappingData: boolean;
  dialectHints: readonly string[];
}

export const DEFAULT_ANSWER_MAPPING_DATA: AnswerMappingData = {
  asrVariants: [],
  commonErrors: [],
  threshold: 0.6,
  hasMappingData: false,
  dialectHints: [],
};

const wordConceptIndexes = new Map<string, ReadonlyMap<string, string>>();

/** Word to concept id; the first entry of a word wins. */
export function getWordConceptIndex(lang: TrainingLanguage): ReadonlyMap<string, string> {
  const known = wordConceptIndexes.get(lang);
  if (known) return known;
  const index = new Map<string, string>();
  for (const { word, conceptId } of getLexicon(lang)) {
    if (!index.has(word)) index.set(word, conceptId);
  }
  wordConceptIndexes.set(lang, index);
  return index;
}

export function getAnswerMappingData(
  targetWord: string,
  lang: TrainingLanguage,
  dialect?: string | null,
): AnswerMappingData {
  // A recognizer that hears a lone syllable has to guess among all characters of that sound.
  const homophones = getHomophones(targetWord, lang);
  const conceptId = getWordConceptIndex(lang).get(targetWord);
  const mapping = conceptId === undefined ? undefined : getAsrMappingEntry(conceptId, lang);
  if (conceptId === undefined || !mapping) {
    return homophones.length > 0
      ? { ...DEFAULT_ANSWER_MAPPING_DATA, asrVariants: homophones }
      : DEFAULT_ANSWER_MAPPING_DATA;
  }
  const dialectEntries = dialect ? getDialectConceptEntries(conceptId, dialect) : [];
  const asrVariants = new Set([
    ...mapping.asrVariants,
    ...dialectEntries.flatMap((entry) => entry.asrVariants),
    ...getOtherNames(targetWord, lang),
    ...homophones,
  ]);
  return {
    asrVariants: [...asrVariants],
    commonErrors: mapping.aphasiaTolerance.commonErrors,
    threshold: mapping.aphasiaTolerance.acceptThreshold,
    hasMappingData: true,
    dialectHints: dialectEntries.flatMap((entry) => entry.hint || []),
  };
}
