import type { ConceptCategory } from "../concepts";
import { once } from "./once";
import { buildBilingualPairs } from "./pairs";
import { djb2Seed, seededLcgShuffle } from "./seeded";
import type { SemanticItem, WordOption } from "./types";

/**
 * Categories that can both be right, whichever is listed first: an apple is fruit and food. Nobody may be
 * told that such an answer is wrong, so they are never offered together.
 */
const OVERLAPS: Partial<Record<ConceptCategory, readonly ConceptCategory[]>> = {
  food: ["fruit", "vegetable", "animal"],
  vegetable: ["fruit"],
  nature: ["fruit", "vegetable", "animal", "object", "weather", "place"],
  object: [
    "food",
    "fruit",
    "vegetable",
    "furniture",
    "appliance",
    "electronics",
    "clothing",
    "vehicle",
    "sport",
  ],
  appliance: ["furniture", "electronics"],
  electronics: ["vehicle"],
  sport: ["action", "vehicle"],
  emotion: ["action", "body_part"],
  adjective: ["emotion", "color", "number", "weather"],
  medical: ["social", "place", "object", "vehicle", "action", "emotion", "body_part"],
};

/** Drawn among the feelings, but nobody would call them that. */
const BODY_STATES = new Set([
  "emotion_tired",
  "emotion_pain",
  "emotion_sick",
  "emotion_sleepy",
  "emotion_hungry",
  "emotion_thirsty",
]);
const BODY_STATE = { text: "身体状况", textHant: "身體狀況" };

// People and occupations are two words of one category, and a doctor is both.
const canBothBeRight = (a: ConceptCategory, b: ConceptCategory) =>
  a === b || OVERLAPS[a]?.includes(b) || OVERLAPS[b]?.includes(a);

/** "What is an apple?": the learner hears a word and chooses its category. */
export const generateCategoryChoiceItems = once((): readonly SemanticItem[] => {
  const pairs = buildBilingualPairs();
  const categoryWords = new Map<string, WordOption & { category: ConceptCategory }>();
  for (const { concept, mandarin, cantonese } of pairs) {
    const text = mandarin.categoryName;
    if (categoryWords.has(text)) continue;
    categoryWords.set(text, {
      text,
      textHant: cantonese.categoryName,
      isCorrect: false,
      category: concept.category,
    });
  }

  return pairs.map(({ concept, mandarin, cantonese }) => {
    const { id, category, difficulty } = concept;
    const seed = djb2Seed(id);
    const others = [...categoryWords.values()].filter(({ text }) => text !== mandarin.categoryName);
    const distractors = seededLcgShuffle(others, seed)
      .filter((other) => !canBothBeRight(category, other.category))
      .slice(0, Math.min(difficulty, 3))
      .map(({ text, textHant, isCorrect }) => ({ text, textHant, isCorrect }));
    const own = BODY_STATES.has(id)
      ? BODY_STATE
      : { text: mandarin.categoryName, textHant: cantonese.categoryName };
    const correct = { ...own, isCorrect: true };
    return {
      id: `gen_${id}`,
      word: mandarin.word,
      wordHant: cantonese.word,
      level: difficulty,
      options: seededLcgShuffle([correct, ...distractors], seed + 7),
    };
  });
});
