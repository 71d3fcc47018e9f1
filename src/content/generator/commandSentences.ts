/*
 * Turns easy concepts into listening items: a request with the word filled in, and options of
 * which one is right. Template, wrong options and their order all follow from a seed hashed from
 * the concept id, so the same bank gives the same items again.
 */
import type { ConceptCategory } from "../concepts";
import { once } from "./once";
import { buildBilingualPairs, groupByCategory, pickCrossCategoryDistractors, toOption } from "./pairs";
import { djb2Seed, seededLcgShuffle } from "./seeded";
import { getSemanticClass } from "./semanticClass";
import { COMMAND_TEMPLATES } from "./templates.bank";
import type { SentenceComprehensionItem } from "./types";

/**
 * Limits the wrong options only; whether a concept gets a request of its own depends on its
 * semantic class and difficulty.
 */
const COMMAND_CATEGORIES: ReadonlySet<ConceptCategory> = new Set([
  "fruit",
  "vegetable",
  "food",
  "animal",
  "furniture",
  "appliance",
  "object",
  "electronics",
  "clothing",
  "vehicle",
  "body_part",
]);

/** "Give me the apple": the learner hears a short request and chooses the word that it named. */
export const generateCommandSentenceItems = once((): readonly SentenceComprehensionItem[] => {
  const pairs = buildBilingualPairs();
  const groups = groupByCategory(pairs);
  return pairs.flatMap((pair) => {
    const { concept, mandarin, cantonese } = pair;
    const semanticClass = getSemanticClass(concept);
    const templates = semanticClass && COMMAND_TEMPLATES[semanticClass];
    // An empty array vanishes in flatMap, so such a concept yields no item.
    if (!templates || concept.difficulty > 2) return [];

    const seed = djb2Seed(`${concept.id}_sc`);
    const [sentence, sentenceHant] = templates[seed % templates.length]!;
    // The difficulty is also the number of wrong options: level 1 offers two words in all, level 2
    // three.
    const distractors = pickCrossCategoryDistractors(groups, concept, concept.difficulty, seed, (category) =>
      COMMAND_CATEGORIES.has(category),
    );
    const options = [toOption(pair, true), ...distractors.map((other) => toOption(other, false))];
    return [
      {
        id: `gen-${concept.id}`,
        sentence: sentence.replace("{word}", mandarin.word),
        sentenceHant: sentenceHant.replace("{word}", cantonese.word),
        type: "match",
        level: concept.difficulty,
        options: seededLcgShuffle(options, seed + 13),
      },
    ];
  });
});
