/*
 * Checks the gap phrases in two ways: whole levels are built as items and searched for faults, and
 * one handmade row is followed through the code that lists its answers. The first way goes through
 * the item builder and the bank, so it tests the real rows. The second calls describeGap with its
 * own row and depends on the synonym tables, not on the bank.
 */
import { expect, test } from "vitest";
import { findGapFaults, type GapShape } from "../items/gapFaults";
import { evaluatePhrasePracticeTranscriptResponse } from "../judging/speech";
import { buildPhrasePracticeItem, describeGap } from ".";

/**
 * One shape for each level, in level order. A form fixes where the gap stands and how long it is
 * drawn: since the character classes shut out the underscore, the first level takes exactly two
 * and the others exactly three. "下雨了，带上___。" fits the second form but not the first. The last form
 * also looks ahead for 我 somewhere in the prompt.
 */
const SHAPES: readonly GapShape[] = [
  { rows: 50, prompt: [8, 10], answer: [1, 4], form: /^[^，。_]+，[^，。_]*__。$/ },
  { rows: 45, prompt: [7, 11], answer: [2, 4], form: /^([^，。_]+，)?[^，。_]+___。$/ },
  { rows: 50, prompt: [6, 10], answer: [2, 5], form: /^[^，。_]+___$/ },
  { rows: 45, prompt: [10, 14], answer: [1, 6], form: /^[^，。_]+，[^，。_]+___[^，。_]*$/ },
  { rows: 45, prompt: [10, 20], answer: [3, 8], form: /^(?=.*我)[^，。_]+，[^，。_]*___。$/ },
];

test("every phrase lacks a word that its sentence asks for, in both languages", () => {
  // Faults of all five levels run into one list, so a failure shows them together instead of
  // stopping at the first level.
  expect(
    SHAPES.flatMap((shape, place) => {
      // Levels and item numbers start at 1, array places at 0. Fifty items are built also for the
      // shapes that give 45 rows.
      const items = Array.from({ length: 50 }, (_, index) =>
        buildPhrasePracticeItem("expression_phrase_practice", place + 1, index + 1),
      );
      // The judge of spoken answers is handed over, so that the items are searched with the same
      // function that judges a transcript.
      return findGapFaults(items, shape, evaluatePhrasePracticeTranscriptResponse);
    }),
  ).toEqual([]);
});

test("another word for the answer counts, too, alone and in the whole sentence", () => {
  // The row leaves out its two lists of other words, so whatever is accepted beyond the answer
  // comes from the synonym tables. Level and index serve only to choose the picture, which isn't
  // checked here.
  const { acceptableAnswers, acceptableAnswersHant, hints } = describeGap(
    ["下雨了，带上___。", "落雨喇，帶返把___。", "雨伞", "遮"],
    ["常见名词", "常見名詞"],
    1,
    1,
  );
  // The order is part of the check: the answer, the sentence filled with it, then the synonym
  // alone and the sentence filled with that.
  expect(acceptableAnswers).toEqual(["雨伞", "下雨了，带上雨伞。", "伞", "下雨了，带上伞。"]);
  // Only the start is compared, because the accepted Mandarin answers follow the Cantonese ones in
  // this list.
  expect(acceptableAnswersHant.slice(0, 3)).toEqual(["遮", "落雨喇，帶返把遮。", "傘"]);
  // The hints are made from the main answer, never from a synonym: 雨 is the first character of 雨伞,
  // and the frames have their gap filled.
  expect(hints).toMatchObject({
    firstSound: "雨",
    sentenceFrame: "下雨了，带上雨伞。",
    sentenceFrameHant: "落雨喇，帶返把遮。",
  });
});
