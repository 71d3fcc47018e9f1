import { getActiveDialect, type TrainingLanguage } from "@/core";
import {
  type AsrMappingEntry,
  type DialectConceptEntry,
  getAsrMappingEntry,
  getDialectConceptEntries,
  getLexiconEntry,
  type LexiconEntry,
} from "@/language";
import { randomShuffle } from "../shuffle";
import { getConceptsByDifficulty } from "./bank";
import type { Concept } from "./types";

/** A concept ready for practice in one language. */
export interface ContentEntry {
  concept: Concept;
  lexical: LexiconEntry;
  phonetic?: AsrMappingEntry;
  /** The concept's forms in the learner's dialect; absent while dialect help is off. */
  dialectAssist?: DialectConceptEntry[];
}

/** Illness and death are no practice material for people who are ill. */
export const EXCLUDED_CONCEPT_IDS: ReadonlySet<string> = new Set([
  "place_hospital",
  "place_pharmacy",
  "social_doctor",
  "social_nurse",
  "vehicle_ambulance",
  "object_thermometer",
  "medical_xray",
  "medical_virus",
  "body_liver",
  "body_lung",
  "body_spine",
  "body_temple",
  "place_cemetery",
]);

/** The practice content of one difficulty, in a fresh random order. Every module gets the same choice. */
export function getTrainingContent(
  _module: string,
  difficulty: number,
  lang: TrainingLanguage,
  { activeDialect = getActiveDialect, random = Math.random } = {},
): ContentEntry[] {
  const dialect = activeDialect(lang);
  const entries = getConceptsByDifficulty(difficulty).flatMap((concept): ContentEntry[] => {
    const lexical = EXCLUDED_CONCEPT_IDS.has(concept.id) ? undefined : getLexiconEntry(concept.id, lang);
    if (!lexical) return [];
    const phonetic = getAsrMappingEntry(concept.id, lang);
    return [
      {
        concept,
        lexical,
        ...(phonetic && { phonetic }),
        ...(dialect && { dialectAssist: getDialectConceptEntries(concept.id, dialect) }),
      },
    ];
  });
  return randomShuffle(entries, random);
}
