/** The 22 categories in bank order. */
export const CONCEPT_CATEGORIES = [
  "fruit",
  "animal",
  "furniture",
  "appliance",
  "object",
  "electronics",
  "body_part",
  "action",
  "place",
  "food",
  "vegetable",
  "vehicle",
  "sport",
  "nature",
  "emotion",
  "social",
  "medical",
  "clothing",
  "color",
  "number",
  "weather",
  "adjective",
] as const;

export type ConceptCategory = (typeof CONCEPT_CATEGORIES)[number];

/** What an item asks of the learner, each from 1 (light) to 3 (heavy). */
export interface DifficultyProfile {
  semanticLoad: 1 | 2 | 3;
  cognitiveLoad: 1 | 2 | 3;
  perceptualLoad: 1 | 2 | 3;
  motorLoad?: 1 | 2 | 3;
}

/** An illustrated thing, without words: those live in the lexicons, under the same id. */
export interface Concept {
  id: string;
  category: ConceptCategory;
  imageUrl: string;
  difficulty: 1 | 2 | 3 | 4 | 5;
  difficultyProfile: DifficultyProfile;
  tags: readonly string[];
}
