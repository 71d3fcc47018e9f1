// @vitest-environment node
import { expect, test } from "vitest";
import { createMemoryStore } from "@/core";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { BUILTIN_AAC_CARDS } from "./cards.bank";
import {
  type AACCard,
  buildCustomCard,
  loadCustomAACCards,
  putCard,
  saveCustomAACCards,
} from "./customCards";
import { offerCards } from "./offer";

/** Categories and icons of the six cards of each level. */
const LEVELS = [
  ["需求 需求 需求 需求 需求 需求", "heart heart user home heart heart"],
  ["社交 社交 需求 社交 生活 生活", "user user home user home home"],
  ["情感 情感 情感 情感 医疗 医疗", "heart heart heart heart heart heart"],
  ["生活 社交 需求 需求 生活 生活", "shopping-cart user home heart home home"],
  ["需求 社交 社交 社交 情感 情感", "heart user user user heart heart"],
];

test("thirty short phrases, each in its own script and with its own picture, with what their level needs", () => {
  // One list per level, with `place` 0 for level 1.
  const levels = LEVELS.map((_, place) => BUILTIN_AAC_CARDS.filter(({ level }) => level === place + 1));
  // Joined again, the lists must equal the bank. This holds only if the bank is sorted by level
  // and has no card outside levels 1 to 5.
  expect(BUILTIN_AAC_CARDS).toEqual(levels.flat());
  expect(
    levels.map((cards) => [
      cards.map(({ category }) => category).join(" "),
      cards.map(({ iconName }) => iconName).join(" "),
    ]),
  ).toEqual(LEVELS);
  // Sorted as numbers, because the default order is by text and puts 10 before 2.
  const numbers = BUILTIN_AAC_CARDS.map(({ id }) => Number(id)).sort((a, b) => a - b);
  // Ids run from 1 to 30 without a gap or a double.
  expect(numbers).toEqual(Array.from({ length: 30 }, (_, place) => place + 1));
  expect(new Set(BUILTIN_AAC_CARDS.map(({ color }) => color)).size).toBe(9);
  // As many different pictures as cards means that no two cards share one.
  expect(new Set(BUILTIN_AAC_CARDS.map(({ picture }) => picture)).size).toBe(30);
  // A phrase may hold nothing but Chinese characters, 2 to 4 of them in simplified script and up
  // to 5 in traditional. The last two checks find characters of the wrong script.
  const faulty = BUILTIN_AAC_CARDS.filter(
    ({ zh, zhHant }) =>
      !/^\p{Script=Han}{2,4}$/u.test(zh) ||
      !/^\p{Script=Han}{2,5}$/u.test(zhHant) ||
      findTraditional(zh) ||
      findSimplified(zhHant),
  );
  expect(faulty).toEqual([]);
});

/**
 * The traditional phrase is left blank on purpose, and the category is one that has no built-in
 * card at level 1.
 */
const daughter = buildCustomCard(
  { zh: "找女儿", zhHant: " ", category: "医疗", iconName: "user", level: 1 },
  "custom-1",
);

test.each<{
  name: string;
  cards: AACCard[];
  /**
   * Cards up to this level are offered, not just those of the level itself. With six built-in ones
   * in each, level 2 gives 12 and level 5 gives 30.
   */
  level: number;
  tab?: string;
  isCantonese?: boolean;
  /**
   * The expected tabs in their order, joined with spaces.
   */
  tabs: string;
  /**
   * Cards under the open tab: the daughter's card makes 7 of the 6 at level 1, but stands alone
   * under 醫療.
   */
  count: number;
}>([
  { name: "only needs at level 1", cards: [], level: 1, tabs: "全部 需求", count: 6 },
  { name: "everything at level 5", cards: [], level: 5, tabs: "全部 需求 社交 生活 情感 医疗", count: 30 },
  { name: "an own card brings its tab along", cards: [daughter], level: 1, tabs: "全部 需求 医疗", count: 7 },
  {
    name: "tabs have names in Cantonese, too",
    ...{ cards: [daughter], level: 1, tab: "醫療", isCantonese: true, tabs: "全部 需求 醫療", count: 1 },
  },
  {
    name: "an own card waits for its level",
    ...{ cards: [{ ...daughter, level: 3 }], level: 2, tabs: "全部 需求 社交 生活", count: 12 },
  },
  {
    name: "a tab whose last card was deleted gives way to all cards",
    ...{ cards: [], level: 1, tab: "医疗", tabs: "全部 需求", count: 6 },
  },
])("$name", ({ cards, level, tab = "全部", isCantonese = false, tabs, count }) => {
  const offer = offerCards(cards, { level, tab, isCantonese });
  // Compared as a pair, so a failure shows tabs and count together.
  expect([offer.tabs.join(" "), offer.cards.length]).toEqual([tabs, count]);
});

test("a changed card keeps its place, and damaged ones don't take the others with them", () => {
  const store = createMemoryStore();
  const son: AACCard = { ...daughter, id: "custom-2", zh: "找儿子", zhHant: "搵個仔" };
  // Passing the old id makes this a change and not a new card. The simplified phrase is empty here
  // and has to be filled from the traditional one.
  const changed = buildCustomCard({ ...daughter, zh: "", zhHant: "搵阿女", category: "社交" }, daughter.id);
  // The changed card must replace the first one and not move behind the second.
  saveCustomAACCards(putCard([daughter, son], changed), store);
  expect(loadCustomAACCards(store)).toEqual([changed, son]);
  expect(changed).toMatchObject({ zh: "搵阿女", zhHant: "搵阿女", category: "社交" });

  // Saving has written a single entry, so its key is read from the store and not repeated here.
  const key = store.key(0)!;
  // Each is broken in its own way: no object at all, an object without fields, one missing phrase,
  // and a level that is text and not a number.
  const damaged = [null, "找女儿", {}, { ...son, zh: undefined }, { ...son, level: "1" }];
  store.setItem(
    key,
    JSON.stringify([...damaged, son, { ...daughter, iconName: "cloud", color: "bg-red-100" }]),
  );
  // Only the two sound cards are left, in their order. The stored colour "bg-red-100" isn't taken
  // over: the card comes back with the colour it was built with, while the changed icon name
  // stays.
  expect(loadCustomAACCards(store)).toEqual([son, { ...daughter, iconName: "cloud" }]);
  // Broken JSON, an object in place of a list, and null: each must give an empty list and not
  // throw, or the board couldn't open.
  for (const unreadable of ["{", '{"0":{}}', "null"]) {
    store.setItem(key, unreadable);
    expect(loadCustomAACCards(store)).toEqual([]);
  }
});
