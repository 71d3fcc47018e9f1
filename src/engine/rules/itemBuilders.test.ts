/*
 * Runs the item builders on entries of the concept bank and on hand-written scenes and specs, then
 * compares the items that come out. The concept tests share the `entries` helper, which joins each
 * concept to its Mandarin word. Unseeded builds are shuffled, so those tests check properties that
 * hold for any draw, while the seeded ones can compare whole items.
 */
import { expect, test } from "vitest";
import { CONCEPT_BANK, type ContentEntry } from "@/content";
import { getAsrMappingEntry, getLexiconEntry } from "@/language";
import type { GEFItemSpec } from "../types";
import {
  buildGEFActionItem,
  buildGEFConceptSelectionItems,
  buildGEFConceptSpeechItems,
  buildGEFMultiTargetListeningItems,
  buildGEFSelectionItem,
  buildGEFSpeechItem,
} from "./itemBuilders";

/**
 * The order is the bank's own, not that of the arguments. A concept may lack phonetic data but
 * needs a Mandarin word, since the builders read `lexical` without a check.
 */
const entries = (...categories: string[]): ContentEntry[] =>
  CONCEPT_BANK.filter(({ category }) => categories.includes(category)).map((concept) => ({
    concept,
    lexical: getLexiconEntry(concept.id, "mandarin")!,
    phonetic: getAsrMappingEntry(concept.id, "mandarin"),
  }));
/**
 * Relies on ids that begin with their category: "fruit_pear" gives "fruit". Each pair holds the
 * target's kind and the set of kinds among its wrong options.
 */
const wrongCategories = (items: ReturnType<typeof buildGEFConceptSelectionItems>) =>
  items.map((item) => [
    item.id.split("_")[0],
    new Set(item.options!.filter((option) => !option.isCorrect).map(({ id }) => id.split("_")[0])),
  ]);

test("easy items mix in other kinds, hard ones the target's own kind", () => {
  const pool = entries("fruit", "animal");
  const build = (difficulty: number) =>
    buildGEFConceptSelectionItems(pool, "listening_word", difficulty, 10, 4);
  // Exact sets work only while each kind has at least three wrong pictures to offer; with fewer,
  // the builder falls back to a mixed pool.
  for (const [own, others] of wrongCategories(build(2))) {
    expect(others).toEqual(new Set([own === "fruit" ? "animal" : "fruit"]));
  }
  for (const [own, others] of wrongCategories(build(3))) expect(others).toEqual(new Set([own]));
  expect(build(3).every((item) => item.options!.length === 4)).toBe(true);
  expect(buildGEFConceptSelectionItems(pool.slice(0, 1), "listening_word", 1, 5, 4)).toEqual([]);
  // Four options are asked for, but two entries leave one wrong picture, so the item has two.
  expect(buildGEFConceptSelectionItems(pool.slice(0, 2), "listening_word", 1, 5, 4)[0]?.options).toHaveLength(
    2,
  );
});

test("two devices of a room build the same items, whatever the order of their banks", () => {
  const pool = entries("fruit", "animal");
  const targets = pool.slice(0, 3);
  // The targets stay in front because a seeded build takes its items in the order given; only the
  // rest of the bank may differ between devices.
  const build = (rest: ContentEntry[], seed: string) =>
    buildGEFConceptSelectionItems([...targets, ...rest], "listening_word", 2, 3, 4, true, seed);
  const here = build(pool.slice(3), "cloud-seed-1");
  expect(build(pool.slice(3).reverse(), "cloud-seed-1")).toEqual(here);
  expect(build(pool.slice(3), "cloud-seed-2")).not.toEqual(here);
  // A count of 9 over three entries gives three items, in their given order.
  expect(buildGEFConceptSpeechItems(targets, "expression_naming", 1, 9, true).map(({ id }) => id)).toEqual(
    targets.map(({ concept }) => concept.id),
  );
});

test("an item with several right pictures expects their ids in sorted order", () => {
  const scene = {
    id: "wc_l4_1",
    level: 4,
    targetConceptIds: ["fruit_pear", "animal_cat"],
    distractorConceptIds: ["vehicle_bus", "no_such_concept"],
  };
  const [item] = buildGEFMultiTargetListeningItems([scene], "cantonese", 5, true, "seed");
  expect(item).toMatchObject({
    conceptId: "fruit_pear",
    target: { text: "animal_cat,fruit_pear" },
    stimulusId: "fruit_pear_comprehension_L4_v1",
    hints: { category: expect.stringContaining("|") },
  });
  // Two right pictures and the bus: the unknown id is dropped without an error.
  expect(item?.options?.filter(({ isCorrect }) => isCorrect)).toHaveLength(2);
  expect(item?.options).toHaveLength(3);
});

test("what each kind of item takes from a page's description", () => {
  const spec: GEFItemSpec = {
    id: "7",
    module: "expression_repetition",
    difficulty: 2,
    stimulusType: "text",
    stimulusContent: "你好",
    targetText: "你好",
    acceptableVariants: ["您好"],
    options: [{ id: "1", text: "你好", isCorrect: true }],
    hints: { firstSound: "你" },
  };
  // Without a `conceptId` the stimulus id starts with the item's own id; the scene above starts
  // with its concept's.
  expect(buildGEFSpeechItem(spec)).toEqual({
    id: "7",
    module: "expression_repetition",
    difficulty: 2,
    stimulus: { type: "text", content: "你好" },
    target: { text: "你好", acceptableVariants: ["您好"] },
    responseType: "speech",
    hints: { firstSound: "你" },
    instruction: "",
    stimulusId: "7_repetition_L2_v1",
  });
  expect(buildGEFSelectionItem(spec)).toMatchObject({
    responseType: "selection",
    options: spec.options,
    target: { acceptableVariants: [] },
  });
  // The spec's `firstSound` hint is dropped for actions.
  expect(buildGEFActionItem(spec)).toMatchObject({ responseType: "action", hints: {} });
});
