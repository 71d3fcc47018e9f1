/*
 * These tests pin the finished bank by its numbers: counts per category and difficulty, loads,
 * tags, and the uniqueness of ids and pictures. They read the concepts after the rows have been
 * expanded, so they guard both the rows and the rules that derive fields from them. Whoever adds,
 * moves or removes a concept has to adjust several of these figures together.
 */
import { describe, expect, test } from "vitest";
import { CONCEPT_BANK, CONCEPT_CATEGORIES, type Concept, getConceptById, getConceptsByDifficulty } from ".";

const LEVELS = [1, 2, 3, 4, 5] as const;
const count = (list: readonly Concept[], keep: (concept: Concept) => boolean) => list.filter(keep).length;
/**
 * Five counts, one for each difficulty from 1 to 5, in the order of the tables below.
 */
const byLevel = (list: readonly Concept[]) =>
  LEVELS.map((level) => count(list, (c) => c.difficulty === level));

describe("concept bank", () => {
  // How often the difficulty starts again from below shows where a second or third run begins.
  test.each([
    ["fruit", "fruit", [4, 5, 6, 4, 4], 2],
    ["animal", "animal", [8, 10, 14, 6, 5], 3],
    ["furniture", "furniture", [4, 4, 4, 4, 4], 1],
    ["appliance", "appliance", [4, 4, 4, 4, 4], 1],
    ["object", "object", [7, 7, 7, 5, 4], 2],
    ["electronics", "electronics", [4, 5, 4, 4, 4], 1],
    ["body_part", "body", [4, 4, 4, 4, 4], 1],
    ["action", "action", [7, 9, 7, 6, 6], 1],
    ["place", "place", [4, 4, 6, 4, 4], 2],
    ["food", "food", [8, 11, 10, 9, 5], 2],
    ["vegetable", "vegetable", [4, 4, 4, 4, 3], 1],
    ["vehicle", "vehicle", [4, 5, 3, 3, 0], 2],
    ["sport", "sport", [5, 5, 6, 6, 4], 1],
    ["nature", "nature", [4, 4, 5, 4, 3], 1],
    ["emotion", "emotion", [7, 8, 7, 4, 1], 1],
    ["social", "social", [8, 7, 3, 0, 0], 2],
    ["medical", "medical", [0, 0, 0, 2, 0], 1],
    ["clothing", "clothing", [4, 4, 2, 2, 0], 1],
    ["color", "color", [6, 4, 0, 0, 0], 1],
    ["number", "number", [10, 0, 0, 0, 0], 1],
    ["weather", "weather", [4, 3, 2, 1, 0], 1],
    ["adjective", "adj", [6, 6, 6, 6, 6], 1],
  ] as const)("%s: ids, difficulties and runs", (category, prefix, levels, runs) => {
    const list = CONCEPT_BANK.filter((concept) => concept.category === category);
    // Comparing the offenders with an empty list makes a failure show which concepts break the
    // pattern. The prefix is given separately because it isn't always the category: body_part uses
    // "body" and adjective uses "adj".
    expect(list.filter((c) => !new RegExp(`^${prefix}_[a-z0-9]+(_[a-z0-9]+)*$`).test(c.id))).toEqual([]);
    expect(byLevel(list)).toEqual(levels);
    // A run ends where a concept is easier than the one before it. Difficulties 1, 2, 3, 1, 2 have
    // one such drop and so two runs. The first concept has no predecessor and is compared with 0,
    // which never counts as a drop.
    expect(1 + count(list, (c) => c.difficulty < (list[list.indexOf(c) - 1]?.difficulty ?? 0))).toBe(runs);
  });

  test("476 concepts in category order, each with its own id and picture", () => {
    expect(CONCEPT_BANK).toHaveLength(476);
    // A set keeps the order of first appearance, so this checks the order of the categories as
    // well as their presence.
    expect([...new Set(CONCEPT_BANK.map((c) => c.category))]).toEqual(CONCEPT_CATEGORIES);
    expect(new Set(CONCEPT_BANK.map((c) => c.id)).size).toBe(476);
    // Ids alone don't ensure this, since most categories name the picture without their prefix,
    // and a row may name a picture of its own.
    expect(new Set(CONCEPT_BANK.map((c) => c.imageUrl)).size).toBe(476);
    expect(CONCEPT_BANK.filter((c) => !/^\/images\/[a-z0-9_]+\.jpg$/.test(c.imageUrl))).toEqual([]);
  });

  test.each([
    { level: 1, cognitive: [116, 0, 0], motor: [89, 27, 0], frequency: [116, 0, 0] },
    { level: 2, cognitive: [113, 0, 0], motor: [71, 42, 0], frequency: [104, 9, 0] },
    { level: 3, cognitive: [91, 13, 0], motor: [9, 91, 4], frequency: [0, 104, 0] },
    { level: 4, cognitive: [0, 82, 0], motor: [8, 66, 8], frequency: [0, 8, 74] },
    { level: 5, cognitive: [0, 49, 12], motor: [6, 7, 48], frequency: [0, 0, 61] },
  ])("loads and frequency at difficulty $level", ({ level, cognitive, motor, frequency }) => {
    // The five difficulties hold 116, 113, 104, 82 and 61 concepts, which add up to the bank's
    // 476.
    const list = getConceptsByDifficulty(level);
    // Counts for loads 1, 2 and 3. At difficulty 3 the usual cognitive load is 1; the 7 emotions
    // and 6 adjectives are raised to 2, which gives the 13.
    const loads = (key: "cognitiveLoad" | "motorLoad") =>
      [1, 2, 3].map((load) => count(list, (c) => c.difficultyProfile[key] === load));
    expect(loads("cognitiveLoad")).toEqual(cognitive);
    expect(loads("motorLoad")).toEqual(motor);
    // The first tag is the frequency. It follows from the difficulty unless the row itself starts
    // with mid_freq, as 9 concepts do at difficulty 2 and 8 at difficulty 4.
    expect(["high_freq", "mid_freq", "low_freq"].map((tag) => count(list, (c) => c.tags[0] === tag))).toEqual(
      frequency,
    );
  });

  test("tags: two to four each, a concreteness tag second or third, eight drinks", () => {
    expect(CONCEPT_BANK.filter((c) => c.tags.length < 2 || c.tags.length > 4)).toEqual([]);
    // The slice takes the second and third tag; a concreteness tag in fourth place would not be
    // counted.
    expect(count(CONCEPT_BANK, (c) => c.tags.slice(1, 3).includes("concrete"))).toBe(154);
    expect(count(CONCEPT_BANK, (c) => c.tags.slice(1, 3).includes("abstract"))).toBe(63);
    // Comparing the categories checks two things at once: that there are eight drinks, and that
    // each of them is a food.
    expect(CONCEPT_BANK.filter((c) => c.tags.includes("drink")).map((c) => c.category)).toEqual(
      Array(8).fill("food"),
    );
  });

  // The lookup compares strictly, so values outside the scale, between two steps or not a number
  // match nothing and raise no error.
  test.each([0, 6, 2.5, Number.NaN])("no concepts at difficulty %s", (difficulty) => {
    expect(getConceptsByDifficulty(difficulty)).toEqual([]);
  });

  test("an unknown id finds nothing", () => {
    expect(getConceptById("fruit_apple")?.imageUrl).toBe("/images/apple.jpg");
    expect(getConceptById("fruit_unknown")).toBeUndefined();
  });
});
