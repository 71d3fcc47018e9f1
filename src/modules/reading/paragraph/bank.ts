/*
 * Builds the single list of passages from the five level banks. Each row is flattened into a
 * passage with both languages side by side, and gets its Cantonese category from a shared table
 * and its level from the bank it stands in.
 */
import { LEVEL_1_PASSAGES } from "./passages.level1.bank";
import { LEVEL_2_PASSAGES } from "./passages.level2.bank";
import { LEVEL_3_PASSAGES } from "./passages.level3.bank";
import { LEVEL_4_PASSAGES } from "./passages.level4.bank";
import { LEVEL_5_PASSAGES } from "./passages.level5.bank";
import { CATEGORIES, type PassageRow } from "./rows";
import type { ParagraphPassage } from "./types";

/**
 * `answer` is a place in both option lists, so reordering one language's options means reordering
 * the other's.
 */
function readRow({ id, category, answer, mandarin, cantonese }: PassageRow, level: number): ParagraphPassage {
  return {
    id,
    level,
    category,
    categoryHant: CATEGORIES[category],
    paragraph: mandarin.paragraph,
    paragraphHant: cantonese.paragraph,
    question: mandarin.question,
    questionHant: cantonese.question,
    options: mandarin.options,
    optionsHant: cantonese.options,
    correctAnswer: mandarin.options[answer]!,
    correctAnswerHant: cantonese.options[answer]!,
    hint: mandarin.hint,
    hintHant: cantonese.hint,
  };
}

/**
 * The order of the banks sets the level: index 0 becomes level 1. Since each level has ids both
 * below and above 1000, the joined list has to be sorted to run by id. The sort works on the new
 * array, not on the banks.
 */
export const PARAGRAPH_READING_BANK: readonly ParagraphPassage[] = [
  LEVEL_1_PASSAGES,
  LEVEL_2_PASSAGES,
  LEVEL_3_PASSAGES,
  LEVEL_4_PASSAGES,
  LEVEL_5_PASSAGES,
]
  .flatMap((rows, index) => rows.map((row) => readRow(row, index + 1)))
  .sort((a, b) => a.id - b.id);
