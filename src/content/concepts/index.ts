export { CONCEPT_BANK, getConceptById, getConceptsByDifficulty } from "./bank";
export { CONCEPT_CATEGORIES, type Concept, type ConceptCategory, type DifficultyProfile } from "./types";
