export { CONCEPT_BANK, getConceptById, getConceptsByDifficulty } from "./bank";
export { type ContentEntry, EXCLUDED_CONCEPT_IDS, getTrainingContent } from "./contentRegistry";
export { canStandBeside, mayAlsoFit } from "./lookalikes";
export { CONCEPT_CATEGORIES, type Concept, type ConceptCategory, type DifficultyProfile } from "./types";
