/*
 * Builds one cloze item for each concept that has a semantic class: a frame is chosen first, then
 * wrong words are drawn with a seed from the concept id, and both languages are filled in side by
 * side. Items are numbered in the order in which they are added.
 */
import { once } from "./once";
import {
  type BilingualConceptPair,
  buildBilingualPairs,
  groupByCategory,
  pickCrossCategoryDistractors,
} from "./pairs";
import { djb2Seed } from "./seeded";
import { getSemanticClass } from "./semanticClass";
import { FILL_BLANK_TEMPLATES, KIND_TEMPLATES, MEASURE_WORDS, type SentencePair } from "./templates.bank";
import type { FillBlankItem } from "./types";

/** Above the ids of the hand-written frames. */
const FIRST_ID = 10_000;

function chooseFrame({ concept, mandarin, cantonese }: BilingualConceptPair): SentencePair | undefined {
  const { id, category, difficulty } = concept;
  const semanticClass = getSemanticClass(concept);
  if (!semanticClass) return undefined;
  if (difficulty === 3) {
    // Difficulty 3 asks for the kind of thing, as in 菠萝是一种水果; a category without its own template
    // falls back to its category name.
    return (
      KIND_TEMPLATES[category] ?? [`___是一种${mandarin.categoryName}`, `___係一種${cantonese.categoryName}`]
    );
  }
  const [template, templateHant] = FILL_BLANK_TEMPLATES[difficulty][semanticClass];
  const [measure, measureHant] = MEASURE_WORDS[id] ?? ["个", "個"];
  // Templates are written with the general measure word, and the concept's own one replaces it:
  // with 把, 一个 becomes 一把. A template without 一个 stays as it is.
  return [template.replace("一个", `一${measure}`), templateHant.replace("一個", `一${measureHant}`)];
}

/** An everyday sentence for every concept that fits into one, with a blank for its word. */
export const generateFillBlankItems = once((): readonly FillBlankItem[] => {
  const pairs = buildBilingualPairs();
  const groups = groupByCategory(pairs);
  const items: FillBlankItem[] = [];
  for (const pair of pairs) {
    const frame = chooseFrame(pair);
    // Skipped concepts use up no number, so ids run on without gaps, but a concept inserted
    // earlier in the bank shifts the ids after it.
    if (!frame) continue;
    const { concept, mandarin, cantonese } = pair;
    const [template, templateHant] = frame;
    const seed = djb2Seed(`${concept.id}_fb`);
    const distractors = pickCrossCategoryDistractors(groups, concept, concept.difficulty, seed);
    items.push({
      id: FIRST_ID + items.length,
      level: concept.difficulty,
      template,
      templateHant,
      answers: [mandarin.word],
      answersHant: [cantonese.word],
      distractors: distractors.map((other) => other.mandarin.word),
      distractorsHant: distractors.map((other) => other.cantonese.word),
      fullSentence: template.replace("___", mandarin.word),
      fullSentenceHant: templateHant.replace("___", cantonese.word),
      image: concept.imageUrl,
    });
  }
  return items;
});
