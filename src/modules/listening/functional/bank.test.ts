// @vitest-environment node
import { expect, test } from "vitest";
import { drawingGroups } from "../../../../pictures/index";
import { FUNCTIONAL_LISTENING_BANK, type FunctionalListeningItem } from "./bank";
import { getPictures } from "./objects";

const optionsOf = (items: readonly FunctionalListeningItem[]) => items.flatMap(({ options = [] }) => options);

/**
 * A tally by key: point, action, point gives { point: 2, action: 1 }. A key that doesn't occur is
 * absent, not 0, which is why a level without point items expects sizes of {}.
 */
function countBy<T>(list: readonly T[], getKey: (one: T) => string | number): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const one of list) counts[getKey(one)] = (counts[getKey(one)] ?? 0) + 1;
  return counts;
}

/**
 * Both bounds are still inside, and the spread counts code points, not UTF-16 units. With [3, 6] a
 * text of 6 fits and one of 7 doesn't.
 */
const isOutside = (text: string, [min, max]: readonly number[]) =>
  [...text].length < min! || [...text].length > max!;

// The figures of a row depend on each other: at level 3, 13 point items and 37 actions make 50,
// and the 13 come back under sizes. Level 1 can do without request, as it has point items only.
test.each([
  { level: 1, types: { point: 50 }, sizes: { 2: 21, 3: 29 }, names: 17, length: [3, 6] },
  { level: 2, types: { action: 50 }, sizes: {}, names: 0, length: [4, 7], request: [4, 10] },
  {
    level: 3,
    types: { point: 13, action: 37 },
    sizes: { 3: 13 },
    names: 20,
    length: [6, 10],
    request: [7, 16],
  },
  {
    level: 4,
    types: { point: 19, action: 17, confirm: 14 },
    sizes: { 3: 19 },
    names: 33,
    length: [7, 15],
    request: [10, 17],
  },
  { level: 5, types: { action: 32, confirm: 18 }, sizes: {}, names: 0, length: [11, 23], request: [8, 24] },
])("the instructions of level $level", ({ level, types, sizes, names, length, request }) => {
  const items = FUNCTIONAL_LISTENING_BANK.filter((item) => item.level === level);
  // Ids are made from the row's place, so a row added, removed or moved to another level shows up
  // here.
  expect(items.map(({ id }) => id)).toEqual(Array.from({ length: 50 }, (_, i) => `l${level}-${i + 1}`));
  expect(countBy(items, ({ type }) => type)).toEqual(types);
  const points = items.filter(({ type }) => type === "point");
  expect(countBy(points, ({ options }) => options!.length)).toEqual(sizes);
  expect(new Set(optionsOf(items).map(({ text }) => text)).size).toBe(names);
  // For a point item the type check ends the condition before description and request are read, as
  // both may be undefined.
  const misfits = items.filter(
    ({ instruction, description, type }) =>
      isOutside(instruction, length) || (type !== "point" && isOutside(description!, request!)),
  );
  expect(misfits).toEqual([]);
});

test("no instruction stands there twice", () => {
  for (const key of ["instruction", "instructionHant", "description", "descriptionHant"] as const) {
    // The empty list drops absent descriptions; kept as undefined, they would count as repeats of
    // each other.
    const texts = FUNCTIONAL_LISTENING_BANK.flatMap((item) => item[key] ?? []);
    expect(texts.filter((text, place) => texts.indexOf(text) !== place)).toEqual([]);
  }
});

test("a name means one thing in both languages, and every option of an item another", () => {
  const options = optionsOf(FUNCTIONAL_LISTENING_BANK);
  // The sum of the sizes above: 21 × 2 + 29 × 3 at level 1, 13 × 3 at level 3 and 19 × 3 at level
  // 4.
  expect(options).toHaveLength(225);
  const names = new Set(options.map(({ text }) => text));
  expect(names.size).toBe(50);
  // A Mandarin name has one Cantonese name, so 50 on both sides means that no two names share a
  // translation.
  expect(new Set(options.map(({ textHant }) => textHant)).size).toBe(50);
  expect(countBy(options, ({ iconName }) => iconName)).toEqual({
    coffee: 38,
    "book-open": 43,
    utensils: 52,
    "shopping-bag": 39,
    hand: 45,
    pill: 8,
  });
  for (const item of FUNCTIONAL_LISTENING_BANK) {
    const texts = item.options?.map(({ text }) => text) ?? [];
    expect(new Set(texts).size).toBe(texts.length);
  }
});

test("no two names share the picture that is shown first, and every picture is drawn", async () => {
  const drawn = Object.values(await drawingGroups()).flatMap(Object.keys);
  const options = optionsOf(FUNCTIONAL_LISTENING_BANK);
  // Cuts "/images/" and ".jpg" off, so /images/cup_red.jpg is looked up as cup_red.
  const missing = options.flatMap(getPictures).filter((path) => !drawn.includes(path.slice(8, -4)));
  expect(missing).toEqual([]);
  // A later option takes a path over from an earlier one, so just one name of a pair is reported:
  // 盘子 and 圆盘子 both start with /images/plate.jpg, and 圆盘子 ends up as its owner.
  const owners = new Map(options.map((option) => [getPictures(option)[0], option.text]));
  const shared = options.filter((option) => owners.get(getPictures(option)[0]) !== option.text);
  // These are never named at the same level.
  expect(new Set(shared.map(({ text }) => text))).toEqual(new Set(["盘子", "毛巾"]));
});
