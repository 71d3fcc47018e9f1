import { generateCategoryChoiceItems, randomShuffle, type SemanticItem, seededShuffle } from "@/content";
import type { TrainingLanguage } from "@/core";
import { buildGEFSelectionItem, type GEFItem } from "@/engine";
import { SEMANTIC_WORDS, type SemanticText } from "./words.bank";

const SEMANTIC_ITEM_COUNT = 5;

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
  const { language, level, count = SEMANTIC_ITEM_COUNT, cloudItemIds = [], randomSeed = "" } = request;
  const isCantonese = language === "cantonese";
  const inRoom = cloudItemIds.length > 0;
  const candidates = getSemanticItems().filter((item) => item.level === level);
  const chosen = inRoom
    ? cloudItemIds.flatMap((id) => candidates.find((item) => item.id === id) ?? [])
    : randomShuffle(candidates).slice(0, count);

  return chosen.map(({ id, word, wordHant, options }) => {
    const shuffled = inRoom
      ? seededShuffle(options, `${randomSeed}:semantic:${id}:options`)
      : randomShuffle(options);
    const shown = shuffled.map(({ text, textHant, isCorrect }, place) => ({
      id: `${id}_opt_${place}`,
      text: isCantonese ? textHant : text,
      isCorrect,
    }));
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
          ? { category: "諗下呢個嘢有咩用", feature: "同日常生活有關" }
          : { category: "想想这个东西有什么用", feature: "和日常生活有关" }),
        firstSound: right && [...right][0],
      },
    });
  });
}

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export function pickSemanticItemIds(level: number, _language?: TrainingLanguage): string[] {
  return randomShuffle(getSemanticItems().filter((item) => item.level === level))
    .slice(0, SEMANTIC_ITEM_COUNT)
    .map(({ id }) => id);
}
