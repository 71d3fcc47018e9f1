/*
 * Turns passages into selection items for a training session and finds the way back from an item
 * to its passage. Building filters the bank by level, draws passages and takes every text from the
 * chosen language. The prefixed item id links the two directions: the answer view uses it to
 * recover category and hint. A separate function draws ids for a cloud room, and these can be
 * handed to the builder as `cloudItemIds`.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFSelectionItem, type GEFItem } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { buildAnswerOptions } from "../textQuestions";
import { PARAGRAPH_READING_BANK } from "./bank";
import { PARAGRAPH_LEVEL_CONFIG } from "./levels";
import type { ParagraphPassage } from "./types";

export const PARAGRAPH_READING_SESSION_SIZE = 5;
/**
 * Used both to build item ids and to look them up, so passage 7 is "paragraph_7" in either
 * direction.
 */
const ID_PREFIX = "paragraph_";

const getPassages = (level: number) => PARAGRAPH_READING_BANK.filter((passage) => passage.level === level);

/**
 * Ids and seed are optional and go straight into the draw.
 */
export function buildParagraphReadingItems(
  language: TrainingLanguage,
  level: Level,
  count: number,
  cloudItemIds?: readonly string[],
  randomSeed = "",
): GEFItem[] {
  const isCantonese = language === "cantonese";
  // The same draw picks the passages and serves the answer options, so both rest on the same ids
  // and seed.
  const draw = createDraw(cloudItemIds, randomSeed);
  return draw.pick(getPassages(level), count).map((passage) => {
    const { id } = passage;
    // Serves as target text and as the right option, so it must come from the same language as the
    // options below.
    const right = isCantonese ? passage.correctAnswerHant : passage.correctAnswer;
    return buildGEFSelectionItem({
      id: `${ID_PREFIX}${id}`,
      module: "reading_sentence",
      difficulty: level,
      stimulusType: "text",
      stimulusContent: isCantonese ? passage.paragraphHant : passage.paragraph,
      targetText: right,
      instruction: isCantonese ? passage.questionHant : passage.question,
      options: buildAnswerOptions(draw, {
        texts: isCantonese ? passage.optionsHant : passage.options,
        right,
        count: PARAGRAPH_LEVEL_CONFIG[level].optionCount,
        idPrefix: `para_${id}`,
        purpose: `paragraph-reading:${id}`,
      }),
      hints: {
        category: isCantonese ? passage.categoryHant : passage.category,
        feature: isCantonese ? passage.hintHant : passage.hint,
      },
    });
  });
}

/** The passage of an item. */
export const findPassage = (itemId: string): ParagraphPassage | undefined =>
  PARAGRAPH_READING_BANK.find(({ id }) => itemId === `${ID_PREFIX}${id}`);

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export const pickParagraphReadingItemIds = (level: number, _language?: TrainingLanguage): string[] =>
  drawItemIds(getPassages(level), PARAGRAPH_READING_SESSION_SIZE);
