/*
 * Judges the generated answers for one word in forty, and passes while no way of speaking is
 * misjudged twice and the refused and accepted shares stay within 0.02 and 0.01.
 */
import { expect, test } from "vitest";
import { findMisjudged } from "./spokenAnswers";
import { WAYS } from "./ways";

test.each([
  ["mandarin", true],
  ["mandarin", false],
  ["cantonese", true],
  ["cantonese", false],
] as const)("few answers in %s are misjudged, with the services up: %s", async (lang, isUp) => {
  const { misjudged, refused, accepted } = await findMisjudged(WAYS, lang, isUp, 40);
  const ways = misjudged.map(({ say }) => say);
  expect(ways.filter((say, place) => ways.indexOf(say) !== place)).toEqual([]);
  expect(refused).toBeLessThanOrEqual(0.02);
  expect(accepted).toBeLessThanOrEqual(0.01);
});
