// @vitest-environment node
import { expect, test } from "vitest";
import { findDespair } from "../src/language/despair";
import { DESPAIR, EVERYDAY } from "../src/language/despair/examples.bank";
import { readBanks } from "./despair";

const findShare = (texts: readonly string[]) =>
  texts.filter((text) => findDespair(text)).length / texts.length;

test("the table knows its examples", () => {
  expect(findShare(Object.values(DESPAIR).flat()), "run tsx scripts/despair.ts").toBeGreaterThan(0.99);
  expect(findShare(Object.values(EVERYDAY).flat())).toBeLessThan(0.02);
});

test("on other days nobody gets the answer to a cry for help", () => {
  expect(
    [...Object.values(EVERYDAY).flat(), ...readBanks()].filter((text) => findDespair(text) === "care"),
  ).toEqual([]);
});

test("of what the trainings show at most one sentence in five hundred is taken for despair", () => {
  expect(findShare(readBanks())).toBeLessThanOrEqual(1 / 500);
});
