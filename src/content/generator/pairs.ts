/*
 * Joins the concept bank with the Mandarin and Cantonese lexicons by concept id and draws wrong
 * answers from the result. The pairs are grouped by category, the groups feed the distractor
 * picker, and toOption turns a pair into an answer to choose. Nothing is kept between calls: equal
 * input and seed give equal distractors in equal order.
 */
import { getLexicon, type LexiconEntry } from "@/language";
import { CONCEPT_BANK, type Concept, type ConceptCategory, EXCLUDED_CONCEPT_IDS } from "../concepts";
import { djb2Seed, seededLcgShuffle } from "./seeded";
import type { WordOption } from "./types";

/** A concept with its word in both languages. */
export interface BilingualConceptPair {
  concept: Concept;
  mandarin: LexiconEntry;
  cantonese: LexiconEntry;
}

/** All that practice is made of. */
export function buildBilingualPairs(): BilingualConceptPair[] {
  // Where a lexicon holds a concept id twice, the later entry wins.
  const [mandarin, cantonese] = (["mandarin", "cantonese"] as const).map(
    (lang) => new Map(getLexicon(lang).map((entry) => [entry.conceptId, entry])),
  );
  return CONCEPT_BANK.flatMap((concept) => {
    const pair = { mandarin: mandarin?.get(concept.id), cantonese: cantonese?.get(concept.id) };
    return pair.mandarin && pair.cantonese && !EXCLUDED_CONCEPT_IDS.has(concept.id)
      ? [{ concept, mandarin: pair.mandarin, cantonese: pair.cantonese }]
      : [];
  });
}

export type PairsByCategory = ReadonlyMap<ConceptCategory, readonly BilingualConceptPair[]>;

export function groupByCategory(pairs: readonly BilingualConceptPair[]): PairsByCategory {
  const groups = new Map<ConceptCategory, BilingualConceptPair[]>();
  for (const pair of pairs) {
    const { category } = pair.concept;
    groups.set(category, [...(groups.get(category) ?? []), pair]);
  }
  return groups;
}

/** Wrong answers for a concept: each from another category, and of the concept's difficulty where there is one. */
export function pickCrossCategoryDistractors(
  groups: PairsByCategory,
  own: Concept,
  count: number,
  seed: number,
  isAllowed: (category: ConceptCategory) => boolean = () => true,
): BilingualConceptPair[] {
  // The keys come in the order in which the categories first appear among the pairs, so reordering
  // the pairs can change what a seed picks.
  const categories = [...groups.keys()].filter(
    (category) => category !== own.category && isAllowed(category),
  );
  // One pair at most per category, so fewer than count come back when too few categories are left.
  return seededLcgShuffle(categories, seed)
    .slice(0, count)
    .flatMap((category) => {
      const pairs = groups.get(category) ?? [];
      const alike = pairs.filter(({ concept }) => concept.difficulty === own.difficulty);
      // The category's hash shifts the seed, so categories don't share one shuffle order.
      return seededLcgShuffle(alike.length > 0 ? alike : pairs, seed + djb2Seed(category)).slice(0, 1);
    });
}

export const toOption = ({ mandarin, cantonese }: BilingualConceptPair, isCorrect: boolean): WordOption => ({
  text: mandarin.word,
  textHant: cantonese.word,
  isCorrect,
});
