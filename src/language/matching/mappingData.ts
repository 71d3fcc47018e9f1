import type { TrainingLanguage } from "@/core";
import { getDialectConceptEntries } from "../dialect";
import { getAsrMappingEntry, getLexicon } from "../lexicon";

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
  const conceptId = targetWord ? getWordConceptIndex(lang).get(targetWord) : undefined;
  const mapping = conceptId === undefined ? undefined : getAsrMappingEntry(conceptId, lang);
  if (conceptId === undefined || !mapping) return DEFAULT_ANSWER_MAPPING_DATA;
  const dialectEntries = dialect ? getDialectConceptEntries(conceptId, dialect) : [];
  const asrVariants = [...mapping.asrVariants];
  for (const variant of dialectEntries.flatMap((entry) => entry.asrVariants)) {
    if (!asrVariants.includes(variant)) asrVariants.push(variant);
  }
  return {
    asrVariants,
    commonErrors: mapping.aphasiaTolerance.commonErrors,
    threshold: mapping.aphasiaTolerance.acceptThreshold,
    hasMappingData: true,
    dialectHints: dialectEntries.flatMap((entry) => entry.hint || []),
  };
}
