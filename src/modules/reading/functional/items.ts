/*
 * Turns bank entries of one level into selection items worded in Mandarin or Cantonese. One draw
 * picks the entries and is then passed on to build the answer options of each. The item id carries
 * the bank number behind a prefix, which is how the entry is found again later from the id alone.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFSelectionItem, type GEFItem } from "@/engine";
import { createDraw } from "@/modules/shared";
import { buildAnswerOptions } from "../textQuestions";
import { FUNCTIONAL_READING_BANK, readQuestion } from "./bank";
import { FUNCTIONAL_READING_LEVEL_CONFIG } from "./levels";
import type { FunctionalReadingEntry } from "./types";

/**
 * Used both to build an id and to look it up, so 33 becomes "functional_33"; a bare "33" finds no
 * entry.
 */
const ID_PREFIX = "functional_";
const QUOTED_CHARACTERS = 6;

const describeFeature = (question: string, isCantonese: boolean): string => {
  // Quotes only the opening of the question: "一份糖醋鱼多少钱？" gives "一份糖醋鱼多". A shorter question is
  // quoted whole.
  const start = question.slice(0, QUOTED_CHARACTERS);
  return isCantonese ? `留意同「${start}...」相關嘅信息` : `注意和「${start}...」相关的信息`;
};

export function buildFunctionalReadingItems(
  lang: TrainingLanguage,
  level: Level,
  count: number,
  cloudItemIds?: readonly string[],
  randomSeed = "",
): GEFItem[] {
  const isCantonese = lang === "cantonese";
  const draw = createDraw(cloudItemIds, randomSeed);
  const entries = FUNCTIONAL_READING_BANK.filter((entry) => entry.level === level);
  // The draw reads the Mandarin question in both languages; the wording is chosen only afterwards,
  // so language does not change what it compares.
  return draw.pick(entries, count, readQuestion).map((entry) => {
    const { id } = entry;
    // Has to come from the same language as the options below, since the two versions can differ,
    // as ¥250 and $250 do.
    const right = isCantonese ? entry.correctAnswerHant : entry.correctAnswer;
    const question = isCantonese ? entry.questionHant : entry.question;
    return buildGEFSelectionItem({
      id: `${ID_PREFIX}${id}`,
      module: "reading_functional",
      difficulty: level,
      stimulusType: "text",
      stimulusContent: isCantonese ? entry.materialHant : entry.material,
      targetText: right,
      instruction: question,
      options: buildAnswerOptions(draw, {
        texts: isCantonese ? entry.optionsHant : entry.options,
        right,
        count: FUNCTIONAL_READING_LEVEL_CONFIG[level].optionCount,
        idPrefix: `func_${id}`,
        purpose: `functional-reading:${id}`,
      }),
      hints: {
        category: isCantonese ? entry.scenarioLabelHant : entry.scenarioLabel,
        feature: describeFeature(question, isCantonese),
      },
    });
  });
}

/** The everyday text of an item. */
export const findEntry = (itemId: string): FunctionalReadingEntry | undefined =>
  FUNCTIONAL_READING_BANK.find(({ id }) => itemId === `${ID_PREFIX}${id}`);
