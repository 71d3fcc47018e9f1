import type { TrainingLanguage } from "@/core";
import type { AsrMappingEntry, LexiconEntry, LexiconHints, WordFrequency } from "./types";

/** One word as its author writes it; everything that follows from these is worked out below. */
export type WordRow = readonly [
  conceptId: string,
  word: string,
  romanization: string,
  frequency: WordFrequency,
  /** Two to ten characters that describe the thing without saying the word. */
  feature: string,
  /** One or two texts that also count as the word, between spaces: homophones, other names or spellings. */
  variants: string,
  /** Three typical slips, between spaces: one sound off, and never the word for another concept. */
  errors: string,
  /** What it looks like, and its kind where that isn't the category: who is hungry has no mood. */
  hints?: Partial<Pick<LexiconHints, "color" | "shape" | "category">>,
];

/** Rows under their category word. */
export type WordTable = Readonly<Record<string, readonly WordRow[]>>;

export function buildLexicon(lang: TrainingLanguage, table: WordTable): readonly LexiconEntry[] {
  return Object.entries(table).flatMap(([categoryName, rows]) =>
    rows.map(([conceptId, word, romanization, frequency, feature, , , own]) => ({
      conceptId,
      lang,
      word,
      romanization,
      frequency,
      categoryName,
      hints: { category: categoryName, feature, firstSound: word.charAt(0), ...own },
    })),
  );
}

/** Longer words leave more to recognise them by, so they may be further off. */
const acceptThreshold = (word: string) => (word.length === 1 ? 0.7 : word.length === 2 ? 0.6 : 0.5);

export function buildAsrMap(lang: TrainingLanguage, table: WordTable): readonly AsrMappingEntry[] {
  return Object.values(table)
    .flat()
    .map(([conceptId, word, romanization, , , variants, errors]) => ({
      conceptId,
      lang,
      standardPronunciation: romanization,
      asrVariants: [word, ...variants.split(" ")],
      aphasiaTolerance: { commonErrors: errors.split(" "), acceptThreshold: acceptThreshold(word) },
    }));
}

/** Words, between spaces, that share a reason for a reading of their own. */
export interface OwnReading {
  words: string;
  reason: string;
}
