import type { TrainingLanguage } from "@/core";

export type WordFrequency = "high" | "mid" | "low";

/** What a learner who is stuck may be offered. */
export interface LexiconHints {
  category: string;
  feature: string;
  firstSound: string;
  color?: string;
  shape?: string;
}

/** The word for one concept in one language. */
export interface LexiconEntry {
  conceptId: string;
  lang: TrainingLanguage;
  word: string;
  /** Jyutping with tone digits or pinyin with tone marks: one syllable a character, between spaces. */
  romanization: string;
  frequency: WordFrequency;
  categoryName: string;
  hints: LexiconHints;
}

/** What speech recognition makes of the word, said well or nearly so. */
export interface AsrMappingEntry {
  conceptId: string;
  lang: TrainingLanguage;
  standardPronunciation: string;
  /** The word itself first, then what else a recognizer writes when it was said correctly. */
  asrVariants: readonly string[];
  aphasiaTolerance: {
    /** Near misses typical of aphasia that still count as the word. */
    commonErrors: readonly string[];
    acceptThreshold: number;
  };
}
