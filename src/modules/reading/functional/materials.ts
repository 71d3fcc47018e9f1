/*
 * Joins the five level banks into one table by level, turning each row with its Mandarin and
 * Cantonese halves into a flat material. The order of the rows is kept.
 */
import type { Level } from "@/core/ui";
import { LEVEL_1_MATERIALS } from "./materials.level1.bank";
import { LEVEL_2_MATERIALS } from "./materials.level2.bank";
import { LEVEL_3_MATERIALS } from "./materials.level3.bank";
import { LEVEL_4_MATERIALS } from "./materials.level4.bank";
import { LEVEL_5_MATERIALS } from "./materials.level5.bank";
import type { MaterialRow } from "./rows";
import type { FunctionalReadingMaterial } from "./types";

/**
 * One index picks the right answer from both option lists, so the two must run in parallel and
 * `answer` must lie within both. The answer is the very string from the options, which lets others
 * find its place with `indexOf`.
 */
const readRows = (level: Level, rows: readonly MaterialRow[]): FunctionalReadingMaterial[] =>
  rows.map(({ scenario, answer, mandarin, cantonese }) => ({
    level,
    scenario,
    scenarioLabel: mandarin.label,
    scenarioLabelHant: cantonese.label,
    material: mandarin.material,
    materialHant: cantonese.material,
    question: mandarin.question,
    questionHant: cantonese.question,
    options: mandarin.options,
    optionsHant: cantonese.options,
    correctAnswer: mandarin.options[answer]!,
    correctAnswerHant: cantonese.options[answer]!,
  }));

/**
 * The bank numbers them in this order and hangs pictures on the numbers: a new text takes the place of an old one of
 * its kind.
 */
export const FUNCTIONAL_READING_MATERIALS: Readonly<Record<Level, readonly FunctionalReadingMaterial[]>> = {
  1: readRows(1, LEVEL_1_MATERIALS),
  2: readRows(2, LEVEL_2_MATERIALS),
  3: readRows(3, LEVEL_3_MATERIALS),
  4: readRows(4, LEVEL_4_MATERIALS),
  5: readRows(5, LEVEL_5_MATERIALS),
};
