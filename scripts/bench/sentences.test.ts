/*
 * Holds the judging of spoken sentences to at most 1 % refused and 1 % accepted in both languages,
 * with and without the services, and allows no miscounted number at all.
 */
import { expect, test } from "vitest";
import { judgeAll } from "./judgeSpoken";
import { findMiscounted } from "./numbers";
import { listSentenceAnswers } from "./sentences";

test.each([
  ["mandarin", true],
  ["mandarin", false],
  ["cantonese", true],
  ["cantonese", false],
] as const)("few sentences in %s are misjudged, with the services up: %s", async (lang, isUp) => {
  // The 8 takes the sentences at places 0, 8, 16 and so on.
  const { refused, accepted } = await judgeAll(listSentenceAnswers(lang, 8), lang, isUp);
  expect(refused).toBeLessThanOrEqual(0.01);
  expect(accepted).toBeLessThanOrEqual(0.01);
});

test.each(["mandarin", "cantonese"] as const)("no counting in %s is misjudged", (lang) => {
  expect(findMiscounted(lang)).toEqual({ refused: 0, accepted: 0 });
});
