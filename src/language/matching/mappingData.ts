import type { TrainingLanguage } from "@/core";
import { getDialectConceptEntries, getLocalNames } from "../dialect";
import { getAsrMappingEntry, getLexicon, getOtherNames } from "../lexicon";
import { isSameTextIgnoringScript } from "../text";
import { getHomophones, soundAlikeButForTone, soundNearlyAlike } from "./characterSounds";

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

/** 杯 is all of 杯子. */
const stemOf = (word: string) => [...word.toLowerCase().replace(/(.)[子仔儿兒]$/, "$1")];

/** Whether a form may be the word itself as a recognizer writes it or an accent sounds, and no other name. */
function soundsLikeWord(form: string, word: string, lang: TrainingLanguage): boolean {
  const [heard, wanted] = [stemOf(form), stemOf(word)];
  const isAlike = (one: string, place: number) =>
    isSameTextIgnoringScript(one, wanted[place]!) || soundNearlyAlike(one, wanted[place]!, lang);
  return heard.length === wanted.length && heard.every(isAlike);
}

/** `hasModel`: the learner was given the word to say, so no other name for the thing counts, but 訓覺 is 瞓覺. */
export function getAnswerMappingData(
  targetWord: string,
  lang: TrainingLanguage,
  dialect?: string | null,
  hasModel = false,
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
  const forms = [...mapping.asrVariants, ...dialectEntries.flatMap((entry) => entry.asrVariants)];
  const otherNames = [...getOtherNames(targetWord, lang), ...getLocalNames(targetWord, dialect)];
  const asrVariants = new Set([
    ...(hasModel
      ? [
          ...forms.filter((form) => soundsLikeWord(form, targetWord, lang)),
          ...otherNames.filter((name) => soundAlikeButForTone(name, targetWord, lang)),
        ]
      : [...forms, ...otherNames]),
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
