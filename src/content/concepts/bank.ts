import { CONCEPT_ROWS, type ConceptRow } from "./concepts.bank";
import { CONCEPT_CATEGORIES, type Concept, type ConceptCategory, type DifficultyProfile } from "./types";

const LOADS = {
  1: { semanticLoad: 1, cognitiveLoad: 1, perceptualLoad: 1 },
  2: { semanticLoad: 1, cognitiveLoad: 1, perceptualLoad: 2 },
  3: { semanticLoad: 2, cognitiveLoad: 1, perceptualLoad: 2 },
  4: { semanticLoad: 2, cognitiveLoad: 2, perceptualLoad: 3 },
  5: { semanticLoad: 3, cognitiveLoad: 2, perceptualLoad: 3 },
} as const satisfies Record<Concept["difficulty"], DifficultyProfile>;

const FREQUENCY_TAG = {
  1: "high_freq",
  2: "high_freq",
  3: "mid_freq",
  4: "low_freq",
  5: "low_freq",
} as const;

/** Their bare names ("red", "long") would clash with pictures of other things. */
const PICTURE_NAMED_BY_ID: ReadonlySet<ConceptCategory> = new Set([
  "action",
  "color",
  "weather",
  "adjective",
]);

function toConcept(
  category: ConceptCategory,
  [id, difficulty, motorLoad, tagText, picture]: ConceptRow,
): Concept {
  const tags = tagText.split(" ");
  const name = id.slice(id.indexOf("_") + 1);
  // Feelings, qualities and acts of the mind can't be pointed at: from difficulty 3 on they ask for more thought.
  const needsThought =
    category === "emotion" ||
    category === "adjective" ||
    (category === "action" && tags.includes("abstract"));
  const loads = LOADS[difficulty];
  const cognitiveLoad =
    needsThought && difficulty === 3 ? 2 : needsThought && difficulty === 5 ? 3 : loads.cognitiveLoad;
  return {
    id,
    category,
    imageUrl: `/images/${picture ?? (PICTURE_NAMED_BY_ID.has(category) ? id : name)}.jpg`,
    difficulty,
    difficultyProfile: { ...loads, cognitiveLoad, motorLoad },
    tags: tags[0] === "mid_freq" ? tags : [FREQUENCY_TAG[difficulty], ...tags],
  };
}

export const CONCEPT_BANK: readonly Concept[] = CONCEPT_CATEGORIES.flatMap((category) =>
  CONCEPT_ROWS[category].map((row) => toConcept(category, row)),
);

export function getConceptById(id: string): Concept | undefined {
  return CONCEPT_BANK.find((concept) => concept.id === id);
}

/** A new list in bank order; empty for a difficulty that the bank doesn't know. */
export function getConceptsByDifficulty(difficulty: number): Concept[] {
  return CONCEPT_BANK.filter((concept) => concept.difficulty === difficulty);
}
