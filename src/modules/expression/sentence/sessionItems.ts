/*
 * Draws sentences of one level and turns each into an engine item plus a meta for the answer view.
 * A switch on the item's form picks the function that prepares both halves, and these share one
 * shuffled word list, so the options of the engine item and the words on the screen stand in the
 * same order. Draw and shuffles come from one draw object, made from the chosen ids and the seed.
 */
import type { TrainingLanguage } from "@/core";
import { buildGEFSelectionItem, type GEFItem, type GEFItemSpec } from "@/engine";
import { createDraw } from "@/modules/shared";
import { inLanguage, type StructureLevel } from "./levels";
import {
  type FrameTask,
  getStructureItemsForLevel,
  type IntentTask,
  type StructureItem,
  type WordOrderTask,
} from "./structureItems";

export const SENTENCE_MODULE = "expression_structure";

/** What an answer view needs beside its engine item: words in the order in which they stand on the screen. */
export type StructureItemMeta =
  | { form: "frame_completion"; structureItem: FrameTask; options: string[] }
  | { form: "element_organization"; structureItem: WordOrderTask; scrambledWords: string[] }
  | { form: "intent_realization"; structureItem: IntentTask; shuffledWordBank: string[] };

export interface SentenceItems {
  items: GEFItem[];
  /** By the engine item's id. */
  metas: ReadonlyMap<string, StructureItemMeta>;
}

/**
 * Part of the shuffle key, beside the item's id: it keeps the keys of different word lists apart,
 * as in "expression-structure:7:word-bank". Renaming one changes the key that devices in a cloud
 * room must agree on.
 */
type Purpose = "frame-options" | "word-order" | "word-bank";
type Shuffle = (words: readonly string[], item: StructureItem, purpose: Purpose) => string[];
/**
 * The two halves made from one sentence. The spec lacks id, module, difficulty and picture, which
 * are the same for every form and are added by the caller.
 */
type Prepared = {
  meta: StructureItemMeta;
  spec: Pick<
    GEFItemSpec,
    "stimulusType" | "stimulusContent" | "targetText" | "options" | "hints" | "instruction"
  >;
};

/** `cloudItemIds`: the sentences that a guide has chosen. Every device then shows the same words in the same order. */
export function buildExpressionStructureItems(
  level: number,
  lang: TrainingLanguage,
  count: number,
  { optionCount }: Pick<StructureLevel, "optionCount">,
  cloudItemIds?: readonly string[],
  randomSeed?: string,
): SentenceItems {
  // The ids in a cloud session are places in the list of all sentences, while the pool offered
  // here holds this level's sentences only.
  const available = getStructureItemsForLevel(level);
  const draw = createDraw(cloudItemIds, randomSeed);
  const shuffle: Shuffle = (words, { id }, purpose) =>
    draw.shuffle(words, `expression-structure:${id}:${purpose}`);

  const metas = new Map<string, StructureItemMeta>();
  // Fills the metas while it maps, so each engine item has its meta under the same id: sentence 7
  // becomes "es_7" in both. Whoever looks up a meta needs the prefixed id, not the bare number.
  const items = draw.pick(available, count).map((item) => {
    const { meta, spec } = prepare(item, lang, optionCount, shuffle);
    const id = `es_${item.id}`;
    metas.set(id, meta);
    return buildGEFSelectionItem({
      ...spec,
      id,
      module: SENTENCE_MODULE,
      difficulty: level,
      stimulusImageUrl: item.image,
    });
  });
  return { items, metas };
}

function prepare(
  item: StructureItem,
  lang: TrainingLanguage,
  optionCount: number,
  shuffle: Shuffle,
): Prepared {
  switch (item.form) {
    case "frame_completion":
      return prepareFrame(item, lang, optionCount, shuffle);
    case "element_organization":
      return prepareWordOrder(item, lang, shuffle);
    case "intent_realization":
      return prepareIntent(item, lang, shuffle);
  }
}

const getTarget = (item: StructureItem, lang: TrainingLanguage): string =>
  inLanguage(lang, item.targetSentence, item.targetSentenceHant);

/**
 * Ids follow the shuffled place: the first option of sentence 7 is "7_opt_0". Correctness goes by
 * text. Word order and word bank pass no right words, so all their options carry isCorrect false,
 * and the flag says nothing about an answer there.
 */
const toOptions = (item: StructureItem, part: string, words: string[], right: readonly string[] = []) =>
  words.map((text, index) => ({
    id: `${item.id}_${part}_${index}`,
    text,
    isCorrect: right.includes(text),
  }));

function prepareFrame(
  item: FrameTask,
  lang: TrainingLanguage,
  optionCount: number,
  shuffle: Shuffle,
): Prepared {
  // The order of the answers is kept in the target text: two blanks with A and B give "A|B".
  const answers = inLanguage(lang, item.answers, item.answersHant);
  // With one answer, three distractors and an optionCount of 3, the answer and the first two
  // distractors stay. A count of 0 keeps all four. The cut comes before the shuffle, since
  // afterwards the answer could stand behind it.
  const words = [...answers, ...inLanguage(lang, item.distractors, item.distractorsHant)];
  // The answers come first, so that the cut never takes one away.
  const options = shuffle(optionCount > 0 ? words.slice(0, optionCount) : words, item, "frame-options");
  const sentence = getTarget(item, lang);
  return {
    meta: { form: item.form, structureItem: item, options },
    spec: {
      stimulusType: "text",
      stimulusContent: inLanguage(lang, item.template, item.templateHant),
      targetText: answers.join("|"),
      options: toOptions(item, "opt", options, answers),
      instruction: sentence,
      hints: { sentenceFrame: sentence, firstSound: answers[0]?.charAt(0) },
    },
  };
}

function prepareWordOrder(item: WordOrderTask, lang: TrainingLanguage, shuffle: Shuffle): Prepared {
  const sentence = getTarget(item, lang);
  // Splitting at single spaces defines the blocks: "A B C" gives three. A double space would add
  // an empty block, and a word that occurs twice stays as two blocks.
  const scrambledWords = shuffle(sentence.split(" "), item, "word-order");
  return {
    meta: { form: item.form, structureItem: item, scrambledWords },
    spec: {
      stimulusType: "image",
      stimulusContent: sentence,
      targetText: sentence,
      options: toOptions(item, "w", scrambledWords),
      hints: { category: inLanguage(lang, "词块排列成句", "詞塊排列成句"), firstSound: sentence.charAt(0) },
    },
  };
}

function prepareIntent(item: IntentTask, lang: TrainingLanguage, shuffle: Shuffle): Prepared {
  const sentence = getTarget(item, lang);
  // Does two jobs: it is the category hint, and it becomes the stimulus where a sentence has no
  // context or an empty one.
  const keywords = inLanguage(lang, item.keywords, item.keywordsHant).join("、");
  const shuffledWordBank = shuffle(inLanguage(lang, item.wordBank, item.wordBankHant), item, "word-bank");
  return {
    meta: { form: item.form, structureItem: item, shuffledWordBank },
    spec: {
      stimulusType: "text",
      stimulusContent: inLanguage(lang, item.context, item.contextHant) || keywords,
      targetText: sentence,
      options: toOptions(item, "wb", shuffledWordBank),
      hints: { category: keywords, firstSound: sentence.charAt(0) },
    },
  };
}
