/*
 * Builds all the cloze items of the five levels and has findGapFaults hold them against a shape
 * for their level, with the real judge of written answers. A second test pins down four pictures
 * of level 1.
 */
import { expect, test } from "vitest";
import { findGapFaults, type GapShape } from "../items/gapFaults";
import { evaluateWritingResponse } from "../judging/writing";
import { buildWritingClozeItem } from ".";

/**
 * One shape for each level, in order. At level 1 `form` allows a gap of two or three underscores,
 * so "要喝__。" fits; from level 2 on it takes exactly three. Level 5 also needs a 我 somewhere in the
 * sentence.
 */
const SHAPES: readonly GapShape[] = [
  { rows: 45, prompt: [7, 11], answer: [1, 4], form: /^([^，。_]+，)?[^，。_]+___?[^，。_]*。$/ },
  { rows: 45, prompt: [8, 11], answer: [2, 4], form: /^([^，。_]+，)?[^，。_]+___。$/ },
  { rows: 45, prompt: [9, 14], answer: [2, 4], form: /^[^，。_]+，[^，。_]+___。$/ },
  { rows: 45, prompt: [11, 15], answer: [1, 6], form: /^[^，。_]+，[^，。_]+___[^，。_]*。$/ },
  { rows: 45, prompt: [11, 19], answer: [3, 8], form: /^(?=.*我)[^，。_]+，[^，。_]*___。$/ },
];

test("every sentence lacks a word that it asks for, in both languages", () => {
  expect(
    SHAPES.flatMap((shape, place) => {
      // Levels and items both count from one, hence the two additions.
      const items = Array.from({ length: 45 }, (_, index) =>
        buildWritingClozeItem("writing_cloze", place + 1, index + 1),
      );
      return findGapFaults(items, shape, evaluateWritingResponse);
    }),
  ).toEqual([]);
});

test.each([
  { word: "剪刀", picture: "scissors" },
  { word: "勺", picture: "spoon" },
  { word: "放大镜", picture: "magnifier" },
  { word: "红绿灯", picture: "traffic_light" },
])("at the first level the picture shows the missing thing: $word", ({ word, picture }) => {
  const items = Array.from({ length: 45 }, (_, index) =>
    buildWritingClozeItem("writing_cloze", 1, index + 1),
  );
  expect(items.find(({ answer }) => answer === word)?.stimulusImageUrl).toBe(`/images/${picture}.jpg`);
});
