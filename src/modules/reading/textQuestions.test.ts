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

test.each(TRAININGS)("$name: alone, answers stand as written, with one right", ({ build }) => {
  for (const lang of ["mandarin", "cantonese"] as const) {
    const items = build(lang, 4, 999);
    for (const { options = [], target } of items) {
      expect(options.filter(({ isCorrect }) => isCorrect).map(({ text }) => text)).toEqual([target.text]);
    }
    // No author puts the right answer last.
    expect(items.filter(({ options = [] }) => options.length === 4 && options[3]?.isCorrect)).toEqual([]);
  }
});

test.each(TRAININGS)(
  "$name: a room's devices show the guide's texts in order, their answers mixed alike",
  ({ build, pick, foreignId, prefix }) => {
    const itemIds = pick(4, "mandarin");
    const inRoom = (seed: string) => build("mandarin", 4, 2, [foreignId, ...itemIds], seed);
    const items = inRoom("room-1");
    expect(items.map(({ id }) => id)).toEqual(itemIds.map((id) => prefix + id));
    expect(inRoom("room-1")).toEqual(items);
    expect(inRoom("room-2")).not.toEqual(items);
    expect(build("mandarin", 4, 2, [foreignId])).toEqual([]);
  },
);
