import type { DialectId } from "@/core";

/** How speakers of one dialect say one concept's word. */
export interface DialectConceptEntry {
  conceptId: string;
  dialect: DialectId;
  /** The dialect's pronunciation in toneless syllables; a final q is a glottal stop. */
  phoneticVariants: readonly string[];
  /** What a Mandarin recognizer writes when such a speaker says the word. */
  asrVariants: readonly string[];
  hint: string;
}

type Row = readonly [conceptId: string, phonetic: string, asr: string, hint: string];

/** Rows keep the tables readable: several renderings of a word are separated by commas. */
export function defineDialectConcepts(dialect: DialectId, rows: readonly Row[]): DialectConceptEntry[] {
  return rows.map(([conceptId, phonetic, asr, hint]) => ({
    conceptId,
    dialect,
    phoneticVariants: phonetic.split(", "),
    asrVariants: asr.split(", "),
    hint,
  }));
}
