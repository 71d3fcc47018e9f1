/*
 * Turns words and their answers into listening items for one language. Hand-written and generated
 * words form a single list, which is filtered by level before the draw sees it. For each drawn
 * word the answers are shuffled and numbered, and the target and the last hint are derived from
 * the right one. The ids for a cloud room are drawn from the same filtered list.
 */
import { generateCategoryChoiceItems, type SemanticItem } from "@/content";
import type { TrainingLanguage } from "@/core";
import { buildGEFSelectionItem, type GEFItem } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { SEMANTIC_WORDS, type SemanticText } from "./words.bank";

const SEMANTIC_ITEM_COUNT = 5;

/**
 * The first answer in the bank is the right one, so moving answers there changes which is correct.
 */
const toOption = ([text, textHant]: SemanticText, place: number) => ({
  text,
  textHant,
  isCorrect: place === 0,
});

/** The hand-written words. */
export const SEMANTIC_ITEM_BANK: readonly SemanticItem[] = SEMANTIC_WORDS.flatMap(({ level, words }) =>
  words.map(([[word, wordHant], ...answers]) => ({
    word,
    wordHant,
    level,
    options: answers.map(toOption),
  })),
).map((item, index) => ({ id: String(index + 1), ...item }));

/** With the words of the concept bank, whose category is asked for. */
export const getSemanticItems = (): readonly SemanticItem[] => [
  ...SEMANTIC_ITEM_BANK,
  ...generateCategoryChoiceItems(),
];

interface SemanticRequest {
  language: TrainingLanguage;
  level: number;
  count?: number;
  /** The words that a guide has chosen, all of them in their order. */
  cloudItemIds?: readonly string[];
  randomSeed?: string;
}

export function buildSemanticItems(request: SemanticRequest): GEFItem[] {
  const { language, level, count = SEMANTIC_ITEM_COUNT, cloudItemIds, randomSeed } = request;
  const isCantonese = language === "cantonese";
  const draw = createDraw(cloudItemIds, randomSeed);
  // A chosen id of another level drops out here: ids 40 and 1 at level 3 leave word 40 only.
  const candidates = getSemanticItems().filter((item) => item.level === level);
  return draw.pick(candidates, count).map(({ id, word, wordHant, options }) => {
    // Ids are given after the shuffle and so name places, not answers: 6_opt_0 may be right or
    // wrong. Two devices mean the same answer by an id only if they shuffle alike.
    const shown = draw
      .shuffle(options, `semantic:${id}:options`)
      .map(({ text, textHant, isCorrect }, place) => ({
        id: `${id}_opt_${place}`,
        text: isCantonese ? textHant : text,
        isCorrect,
      }));
    // Without a right answer the target becomes empty and firstSound stays undefined.
    const right = shown.find(({ isCorrect }) => isCorrect)?.text;
    return buildGEFSelectionItem({
      id: `semantic_${id}`,
      module: "listening_semantic",
      difficulty: level,
      stimulusType: "audio",
      stimulusContent: isCantonese ? wordHant : word,
      targetText: right ?? "",
      options: shown,
      hints: {
        ...(isCantonese
          ? { category: "諗下呢樣嘢有咩用", feature: "同日常生活有關" }
          : { category: "想想这个东西有什么用", feature: "和日常生活有关" }),
        firstSound: right && [...right][0],
      },
    });
  });
}

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export function pickSemanticItemIds(level: number, _language?: TrainingLanguage): string[] {
  const candidates = getSemanticItems().filter((item) => item.level === level);
  return drawItemIds(candidates, SEMANTIC_ITEM_COUNT);
}
