/*
 * Checks the word items against the real training content: the choice of wrong pictures, the
 * agreement between devices of a room, and the smallest list of words that works. Items carry
 * texts and image addresses but no concepts, so the tests build maps from the entries to look the
 * concepts up again.
 */
import { expect, test } from "vitest";
import { type ContentEntry, canStandBeside, getTrainingContent } from "@/content";
import { buildWordReadingItems, pickWordReadingItemIds } from ".";

const ALL = 999;
const LEVELS = [1, 2, 3, 4, 5] as const;

test.each(LEVELS)("at level %i every word has two other pictures, which can't be taken for it", (level) => {
  const entries = getTrainingContent("reading_word", level, "cantonese");
  const concepts = new Map(entries.map(({ concept, lexical }) => [lexical.word, concept]));
  const items = buildWordReadingItems(entries, level, ALL);
  expect(items).toHaveLength(entries.length);
  // Collects the words that fail instead of stopping at the first, so a failed run names them all.
  // A word passes with three options, two of them wrong ones that canStandBeside accepts.
  const faults = items.flatMap(({ target, options = [] }) => {
    const word = concepts.get(target.text)!;
    const others = options.filter(({ isCorrect }) => !isCorrect).map(({ text }) => concepts.get(text)!);
    const fitting = others.filter((other) => other !== word && canStandBeside(other, word));
    return options.length === 3 && fitting.length === 2 ? [] : [target.text];
  });
  expect(faults).toEqual([]);
});

test.each([
  { level: 1, kinds: "other kinds", isOwnKind: false },
  { level: 4, kinds: "its own kind", isOwnKind: true },
])("beside a fruit of level $level stand pictures of $kinds", ({ level, isOwnKind }) => {
  const entries = getTrainingContent("reading_word", level, "mandarin");
  const categories = new Map(entries.map(({ concept }) => [concept.imageUrl, concept.category]));
  const fruits = buildWordReadingItems(entries, level, ALL).filter(({ id }) => id.includes("fruit_"));
  // Without this the loop below would pass unnoticed if no item id contained "fruit_".
  expect(fruits.length).toBeGreaterThan(0);
  for (const { options = [] } of fruits) {
    const others = options.filter(({ isCorrect }) => !isCorrect);
    expect(others.map(({ imageUrl = "" }) => categories.get(imageUrl) === "fruit")).toEqual([
      isOwnKind,
      isOwnKind,
    ]);
  }
});

test("two devices of a room show the same pictures in the same order", () => {
  const itemIds = pickWordReadingItemIds(3, "mandarin");
  const build = (entries: ContentEntry[], seed: string) =>
    buildWordReadingItems(entries, 3, 5, ["unknown", ...itemIds], seed);
  // The second device gets the entries reversed, which must change nothing, while another seed
  // must. The id "unknown" stands first in the list yet takes no place: the ids still count from
  // 0.
  const entries = getTrainingContent("reading_word", 3, "mandarin");
  const guide = build(entries, "room-1");
  expect(build(entries.toReversed(), "room-1")).toEqual(guide);
  expect(build(entries, "room-2")).not.toEqual(guide);
  expect(guide.map(({ id }) => id)).toEqual(itemIds.map((id, place) => `word_reading_${id}_${place}`));
});

test("with fewer than three words there is nothing to choose from", () => {
  // Two entries are the largest number that must still give nothing, since an item needs the word
  // and two others.
  const entries = getTrainingContent("reading_word", 1, "mandarin").slice(0, 2);
  expect(buildWordReadingItems(entries, 1, 5)).toEqual([]);
});
