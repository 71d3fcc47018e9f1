/*
 * Tests how word items are built, judged and varied between sessions. The first group checks
 * pictures and right answers at each level, the agreement between devices of a cloud room, and the
 * judging of a selection. The second covers the memory of recent pictures, from the sorting by
 * exposure to what is read back from localStorage. Building reads that memory, so what a test
 * writes there changes the items it gets next.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { getTrainingContent, mayAlsoFit } from "@/content";
import { orderByImageExposure } from "./exposure";
import {
  buildWordComprehensionItems,
  exactSelectionAdapter,
  joinOptionIds,
  pickWordComprehensionItemIds,
} from "./items";
import { RECENT_IMAGES_KEY, readRecentImages, recordShownImages, writeRecentImages } from "./recentImages";

// Pictures remembered from one test would change the order of items in the next.
beforeEach(() => localStorage.clear());

/**
 * The given options are spread last, so a test can replace the entries or add a cloud session.
 */
const build = (
  level: number,
  options: Partial<Parameters<typeof buildWordComprehensionItems>[0]> = {},
  lang: "mandarin" | "cantonese" = "mandarin",
) =>
  buildWordComprehensionItems({
    level,
    lang,
    restart: 0,
    entries: getTrainingContent("listening_word", level, lang),
    ...options,
  });

describe("items", () => {
  test.each([
    { level: 1, pictures: 2, right: 1 },
    { level: 2, pictures: 4, right: 1 },
    { level: 3, pictures: 4, right: 1 },
    { level: 4, pictures: 6, right: 2 },
    { level: 5, pictures: 9, right: 3 },
  ])("level $level: $right of $pictures pictures", ({ level, pictures, right }) => {
    for (const lang of ["mandarin", "cantonese"] as const) {
      const items = build(level, {}, lang);
      expect(items).toHaveLength(5);
      for (const { options = [], stimulus, target } of items) {
        // Counts distinct image URLs, so a picture used twice in one item would not count twice.
        expect(new Set(options.map(({ imageUrl }) => imageUrl)).size).toBe(pictures);
        const words = options.filter(({ isCorrect }) => isCorrect).map(({ text }) => text);
        expect(words).toHaveLength(right);
        // Both sides are sorted because the words may be heard in another order than their
        // pictures stand.
        expect(stimulus.content.split("、").sort()).toEqual(words.sort());
        expect(target.text, "what the summary and the history show").toBe(stimulus.content);
      }
    }
  });

  test("no word of levels 1 to 3 meets a picture that may also fit, and each has enough others", () => {
    for (const level of [1, 2, 3]) {
      const entries = getTrainingContent("listening_word", level, "cantonese");
      const byId = new Map(entries.map(({ concept }) => [concept.id, concept]));
      for (const { concept } of entries) {
        // Naming one id puts that concept first, so the first item built is the one for it, and
        // the other entries remain as its possible neighbours.
        const cloudSession = { itemIds: [concept.id], randomSeed: "s" };
        const [item] = build(level, { entries, cloudSession }, "cantonese");
        const others = item!.options!.filter(({ isCorrect }) => !isCorrect).map(({ id }) => byId.get(id)!);
        // The level's pictures less the right one: 2 - 1 at level 1, 4 - 1 at levels 2 and 3.
        expect(others, concept.id).toHaveLength(level === 1 ? 1 : 3);
        const unfit = others.filter((other) => mayAlsoFit(other, concept)).map(({ id }) => id);
        expect(unfit, concept.id).toEqual([]);
        // A colour or an adjective must stand among its own kind only.
        const isQuality = concept.category === "color" || concept.category === "adjective";
        if (isQuality)
          expect(new Set(others.map(({ category }) => category))).toEqual(new Set([concept.category]));
      }
    }
  });

  test.each([1, 3, 4, 5])("two devices of a cloud room build the same items at level %i", (level) => {
    const itemIds = pickWordComprehensionItemIds(level, "mandarin", () => 7);
    expect(itemIds).toHaveLength(5);
    // The unknown id is skipped, so five items are still expected.
    const cloudSession = { itemIds: ["unknown", ...itemIds], randomSeed: "cloud-seed-1" };
    const guide = build(level, { cloudSession });
    writeRecentImages(["/images/apple.jpg"]);
    // Other recent pictures and another restart stand for the second device. Neither may matter
    // once the room gives the ids and the seed.
    expect(build(level, { cloudSession, restart: 3 })).toEqual(guide);
    expect(guide.map(({ id }) => id)).toEqual(itemIds);
  });

  test("a whole selection is right, in whatever order it was made; a part is not", async () => {
    const [item] = build(4);
    const right = item!.options!.filter(({ isCorrect }) => isCorrect).map(({ id }) => id);
    const judge = (ids: string[]) =>
      exactSelectionAdapter.evaluation!.evaluate(
        item!,
        { type: "selection", value: joinOptionIds(ids), timestamp: 0 },
        { previousOutputs: [] },
      );
    expect(await judge([...right].reverse())).toMatchObject({ isCorrect: true, matchType: "exact" });
    // Level 4 has two right pictures, so this hands in just one of them.
    expect(await judge(right.slice(1))).toMatchObject({ isCorrect: false, matchType: "no_match" });
  });
});

describe("what was shown lately", () => {
  test.each([
    { name: "the least shown comes first", recent: ["a", "a", "b"], order: ["c", "b", "a"] },
    { name: "a picture named twice counts once", recent: ["b", "c", "c"], order: ["a", "b", "c"] },
  ])("$name", ({ recent, order }) => {
    const candidates = ["a", "b", "c"].map((id) => ({ item: id, id, imageUrls: [id, id, " "] }));
    expect(orderByImageExposure(candidates, [...recent, " ", " "], "seed")).toEqual(order);
  });

  test("the seed decides between equals", () => {
    // Without pictures every exposure is 0, so the hash of seed and id alone sets the order.
    // Twenty candidates make it very unlikely that two seeds agree by chance.
    const candidates = Array.from({ length: 20 }, (_, i) => ({ item: i, id: `${i}`, imageUrls: [] }));
    const order = (seed: string) => orderByImageExposure(candidates, [], seed);
    expect(order("session:1:mandarin:0")).toEqual(order("session:1:mandarin:0"));
    expect(order("session:1:mandarin:0")).not.toEqual(order("session:1:mandarin:1"));
  });

  // Valid JSON that is no list and text that can't be parsed both read as empty; in a list,
  // whatever is not a string is left out.
  test.each([
    { stored: "{}", read: [] },
    { stored: "no JSON", read: [] },
    { stored: '["a",1,null,"b"]', read: ["a", "b"] },
  ])("a stored $stored reads as $read", ({ stored, read }) => {
    localStorage.setItem(RECENT_IMAGES_KEY, stored);
    expect(readRecentImages()).toEqual(read);
  });

  test("the memory holds the last 160 pictures, and the next session has others", () => {
    writeRecentImages(Array.from({ length: 170 }, (_, i) => `${i}`));
    const first = build(5);
    recordShownImages(first);
    const recent = readRecentImages();
    expect(recent).toHaveLength(160);
    // Five scenes of nine pictures add 45 to the 170 written, 215 in all. Keeping the last 160
    // drops the oldest 55, "0" to "54".
    expect(recent[0]).toBe("55");
    const again = new Set(first.map(({ id }) => id));
    // Level and restart are the same as before, so only the recorded pictures can bring other
    // scenes to the front.
    expect(build(5).filter(({ id }) => again.has(id))).toEqual([]);
  });
});
