// @vitest-environment node
import { expect, test } from "vitest";
import { pickTongueTwisterItemIds } from "./items";
import { createTongueTwisterSession } from "./session";

test("a room's devices read the guide's tongue twisters in the guide's order", () => {
  const ids = pickTongueTwisterItemIds(5, "cantonese");
  expect(new Set(ids).size).toBe(5);
  // The added "1" is a twister of level 1, so a session of level 5 must leave it out. The other
  // language must not change the choice.
  const { items } = createTongueTwisterSession(5, "mandarin", [...ids, "1"]);
  expect(items.map(({ id }) => id)).toEqual(ids.map((id, place) => `twister_${id}_${place}`));
});
