// @vitest-environment node
import { expect, test } from "vitest";
import papers from "../../../../pictures/drawings/reading_papers";
import signs from "../../../../pictures/drawings/reading_signs";
import { FUNCTIONAL_READING_BANK, FUNCTIONAL_READING_IMAGES, pickFunctionalReadingItemIds } from "./bank";

/**
 * Relies on ids running from 1 without gaps, so id 33 stands at index 32. The first test below
 * guards that order.
 */
const getEntry = (id: number) => FUNCTIONAL_READING_BANK[id - 1]!;

test("the bank numbers 108 texts, 22 a level and 20 at the last", () => {
  expect(FUNCTIONAL_READING_BANK.map(({ id }) => id)).toEqual(Array.from({ length: 108 }, (_, i) => i + 1));
  const perLevel = [1, 2, 3, 4, 5].map((level) =>
    FUNCTIONAL_READING_BANK.filter((one) => one.level === level),
  );
  expect(perLevel.map((entries) => entries.length)).toEqual([22, 22, 22, 22, 20]);
});

// Level 3 starts at 45 and has 11 texts of its own, so id 66 is place 21, and 21 % 11 = 10 leads
// back to id 55.
test.each([
  { id: 33, first: 23, serial: "033" },
  { id: 43, first: 23, serial: "043" },
  { id: 66, first: 55, serial: "066" },
  { id: 100, first: 90, serial: "100" },
])("text $id is text $first again, with a serial line", ({ id, first, serial }) => {
  // Pictures go by id and not by text, so they are left out on both sides: 23 has one and its
  // repeat 33 has none.
  const { image: _, ...original } = getEntry(first);
  const { image: __, ...repeat } = getEntry(id);
  expect(repeat).toEqual({
    ...original,
    id,
    material: `${original.material}\n编号：${serial}`,
    materialHant: `${original.materialHant}\n編號：${serial}`,
  });
});

test("only repeated texts have a serial line", () => {
  const numbered = FUNCTIONAL_READING_BANK.filter(({ material }) => material.includes("编号："));
  // Places left after the first round in levels 2 to 5, such as 22 - 10 = 12 at level 2. Level 1
  // adds nothing, as its 22 texts fill it without a repeat.
  expect(numbered).toHaveLength(12 + 11 + 11 + 10);
});

test("a picture belongs to the number, and every picture is drawn", () => {
  const drawn = Object.keys({ ...papers, ...signs });
  const paths = FUNCTIONAL_READING_BANK.flatMap(({ image }) => image ?? []);
  // The order matches too, because integer keys of an object are listed in ascending order and the
  // bank is sorted by id.
  expect(paths).toEqual(Object.values(FUNCTIONAL_READING_IMAGES));
  expect(new Set(paths).size).toBe(27);
  expect(paths.filter((path) => !drawn.includes(path.slice("/images/".length, -".jpg".length)))).toEqual([]);
  expect(getEntry(33)).not.toHaveProperty("image");
  // 38 repeats the text of 28, yet each has its own picture.
  expect(getEntry(38).image).not.toBe(getEntry(28).image);
});

test.each([1, 2, 3, 4, 5])("no set of level %i asks about one text twice", (level) => {
  for (let set = 0; set < 100; set++) {
    // Cutting off the serial line makes repeats equal again: 23, 33 and 43 become one text, so two
    // of them in a set would leave fewer than 5.
    const texts = pickFunctionalReadingItemIds(level).map(
      (id) => getEntry(Number(id)).material.split("\n编号")[0],
    );
    expect(new Set(texts).size).toBe(5);
  }
});

test.each([
  { level: 1, least: 1, most: 22, size: 5 },
  { level: 5, least: 89, most: 108, size: 5 },
  { level: 6, least: 0, most: 0, size: 0 },
])("a cloud room of level $level gets $size texts", ({ level, least, most, size }) => {
  const ids = pickFunctionalReadingItemIds(level).map(Number);
  expect(new Set(ids).size).toBe(size);
  expect(ids.filter((id) => id < least || id > most)).toEqual([]);
});
