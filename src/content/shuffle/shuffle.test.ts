/*
 * Pins the hash and the seeded order to fixed results, and checks the random shuffle with a chosen
 * source of numbers.
 */
import { expect, test } from "vitest";
import { fnv1aHash, randomShuffle, seededShuffle } from "./shuffle";

test.each([
  { text: "", hash: 2166136261 },
  { text: "abc", hash: 440920331 },
])("the hash of '$text' is the same on every device", ({ text, hash }) => {
  expect(fnv1aHash(text)).toBe(hash);
});

test.each([
  { list: "12345", seed: "abc", order: "25413" },
  { list: "12345", seed: "", order: "25341" },
  { list: "ABCDEFGH", seed: "abc", order: "EBHCGDAF" },
  { list: "A", seed: "abc", order: "A" },
  { list: "", seed: "abc", order: "" },
])("'$list' seeded with '$seed' comes as '$order' on every device", ({ list, seed, order }) => {
  // Frozen, so a shuffle in place would throw.
  const items = Object.freeze([...list]);
  expect(seededShuffle(items, seed).join("")).toBe(order);
});

test("a random shuffle keeps the elements, leaves its list alone and can reach the last position", () => {
  const items = Object.freeze([1, 2, 3, 4]);
  expect(randomShuffle(items, () => 0.999)).toEqual([1, 2, 3, 4]);
  // Each step swaps with index 0: 4231, then 3241, then 2341. With 0.999 above, each element swaps
  // with itself.
  expect(randomShuffle(items, () => 0)).toEqual([2, 3, 4, 1]);
  expect(randomShuffle(items).sort()).toEqual([1, 2, 3, 4]);
});
