/*
 * Holds the two item banks to the fault check and to their expected sizes, order and variety. The
 * second half then takes one faultless item and spoils it in one way at a time, to prove that the
 * check notices.
 */
import { expect, test } from "vitest";
import { getWordSceneItems } from "./scenes";
import { WORD_SCENE_ITEMS_L4, WORD_SCENE_ITEMS_L5 } from "./scenes.bank";
import { findSceneFaults } from "./scenes.check";

// `offered` is what remains of 120 items once those with an excluded concept are gone: 9 fewer at
// level 4, 12 fewer at level 5.
test.each([
  { level: 4, bank: WORD_SCENE_ITEMS_L4, offered: 111 },
  { level: 5, bank: WORD_SCENE_ITEMS_L5, offered: 108 },
])("every item of level $level can be answered in one way only", ({ level, bank, offered }) => {
  expect(findSceneFaults(bank)).toEqual([]);
  expect(bank).toHaveLength(120);
  expect(bank[119]?.id).toBe(`wc_l${level}_120`);
  const items = getWordSceneItems(level);
  expect(items).toHaveLength(offered);
  // Text order equals number order only while the numbers in the ids have the same width, as in
  // 001 to 120.
  expect(items.map(({ id }) => id)).toEqual(items.map(({ id }) => id).sort());
  // Sorted before joining, so the same pictures in another order still count as the same set. The
  // copy keeps the bank's own order untouched.
  const others = bank.map(({ distractorConceptIds }) => [...distractorConceptIds].sort().join());
  expect(new Set(others).size, "two items with the same other pictures").toBe(others.length);
});

const apple = {
  id: "wc_l4_001",
  level: 4,
  targetConceptIds: ["fruit_apple", "animal_dog"],
  distractorConceptIds: ["vehicle_bus", "place_bank", "clothing_hat", "nature_moon"],
};

test.each([
  { fault: "nothing", change: {} },
  { fault: "no such concept", change: { targetConceptIds: ["fruit_aple", "animal_dog"] } },
  { fault: "needs 2 targets and 4 others", change: { targetConceptIds: ["fruit_apple"] } },
  { fault: "needs 3 targets and 6 others", change: { level: 5 } },
  { fault: "fruit_apple is shown twice", change: { targetConceptIds: ["fruit_apple", "fruit_apple"] } },
  {
    fault: "of the category nature",
    change: { distractorConceptIds: ["vehicle_bus", "nature_sun", "clothing_hat", "nature_moon"] },
  },
  {
    fault: "food_roast_duck may also be taken for animal_duck",
    change: {
      targetConceptIds: ["fruit_apple", "animal_duck"],
      distractorConceptIds: ["vehicle_bus", "place_bank", "clothing_hat", "food_roast_duck"],
    },
  },
])("the check finds: $fault", ({ fault, change }) => {
  // `change` replaces whole fields of the item. No faults join to an empty string, which becomes
  // the "nothing" that the first row expects.
  expect(findSceneFaults([{ ...apple, ...change }]).join() || "nothing").toContain(fault);
});
