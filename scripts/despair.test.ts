// @vitest-environment node
import { expect, test } from "vitest";
import { findDespair } from "../src/language/despair";
import { listNames, readBanks, readExamples } from "./despair";

/**
 * Gives a share between 0 and 1. Passing `undefined` counts the texts in which nothing is found.
 * An empty list gives 0 / 0, which is NaN and fails the comparisons below.
 */
const findShare = (texts: readonly string[], ...found: (string | undefined)[]) =>
  texts.filter((text) => found.includes(findDespair(text))).length / texts.length;

test("the tables know their examples", () => {
  expect(findShare(readExamples("plain"), "care"), "run tsx scripts/despair.ts").toBeGreaterThan(0.98);
  // Counts the misses: under 2 in 100 of the indirect examples may yield no result at all.
  expect(findShare(readExamples("indirect"), undefined)).toBeLessThan(0.02);
  // "quiet" is a right result for these, so "care" alone counts as an error.
  expect(findShare(readExamples("concern"), "care")).toBeLessThan(0.01);
  expect(findShare(readExamples("everyday"), "quiet", "care")).toBeLessThan(0.02);
});

test("on other days nobody gets the answer to a cry for help", () => {
  const texts = [...readExamples("everyday"), ...readBanks()];
  // Compares the list and not a share, so that a failure prints the sentences that were mistaken.
  expect(texts.filter((text) => findDespair(text) === "care")).toEqual([]);
});

test("of what the trainings show at most one sentence in five hundred is taken for despair", () => {
  expect(findShare(readBanks(), "quiet", "care")).toBeLessThanOrEqual(1 / 500);
});

test("who names a picture isn't in despair, whatever it shows", () => {
  expect(findShare(listNames(), "care")).toBe(0);
  expect(findShare(listNames(), "quiet")).toBeLessThan(1 / 200);
});
