/*
 * Runs the same two checks on the passages and on the everyday texts, through the build and pick
 * functions that each hands over in TRAININGS. The first builds freely and measures where the
 * right answer lands; the second builds from picked ids and a seed, as in a room.
 */
import { expect, test } from "vitest";
import { buildFunctionalReadingItems, pickFunctionalReadingItemIds } from "./functional";
import { buildParagraphReadingItems, pickParagraphReadingItemIds } from "./paragraph";

const TRAININGS = [
  {
    name: "passages",
    build: buildParagraphReadingItems,
    pick: pickParagraphReadingItemIds,
    foreignId: "1001",
    prefix: "paragraph_",
  },
  {
    name: "everyday texts",
    build: buildFunctionalReadingItems,
    pick: pickFunctionalReadingItemIds,
    foreignId: "1",
    prefix: "functional_",
  },
];

// A share is measured because the order is random: 60 firsts against 40 seconds gives 0.6 and
// passes. The level 1 passages list the right answer first in 28 of 29 rows, about 0.97, so
// unmixed options would break the upper bound.
test.each(TRAININGS)("$name: the one right answer stands as often here as there", ({ build }) => {
  const places = [0, 0];
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const { options = [], target } of Array.from({ length: 20 }, () => build(lang, 1, 999)).flat()) {
      expect(options.filter(({ isCorrect }) => isCorrect).map(({ text }) => text)).toEqual([target.text]);
      places[options.findIndex(({ isCorrect }) => isCorrect)]! += 1;
    }
  }
  const [first, second] = places as [number, number];
  expect(first / (first + second)).toBeGreaterThan(0.35);
  expect(first / (first + second)).toBeLessThan(0.65);
});

test.each(TRAININGS)(
  "$name: a room's devices show the guide's texts in order, their answers mixed alike",
  ({ build, pick, foreignId, prefix }) => {
    // The foreign id goes in first, so the comparison of ids also proves that it is dropped
    // without disturbing the order of the rest.
    const itemIds = pick(4, "mandarin");
    const inRoom = (seed: string) => build("mandarin", 4, 2, [foreignId, ...itemIds], seed);
    const items = inRoom("room-1");
    expect(items.map(({ id }) => id)).toEqual(itemIds.map((id) => prefix + id));
    expect(inRoom("room-1")).toEqual(items);
    expect(inRoom("room-2")).not.toEqual(items);
    // With no known id left the result is empty, not a free draw of other texts.
    expect(build("mandarin", 4, 2, [foreignId])).toEqual([]);
  },
);
