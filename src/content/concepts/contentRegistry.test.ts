/*
 * The tests join the real bank with the real word lists and replace only the dialect setting and
 * the random source. They check which concepts are offered, in which language, and whether dialect
 * forms come along.
 */
import { expect, test } from "vitest";
import { CONCEPT_BANK, EXCLUDED_CONCEPT_IDS, getTrainingContent } from ".";

const off = { activeDialect: () => undefined };
const ids = (entries: ReturnType<typeof getTrainingContent>) => entries.map((entry) => entry.concept.id);

test("every excluded id is a concept, so none is left in by a typing slip", () => {
  // The set has 13 ids; a misspelt one would match no concept and lower this count.
  expect(CONCEPT_BANK.filter((concept) => EXCLUDED_CONCEPT_IDS.has(concept.id))).toHaveLength(13);
});

// Together these are 463, the bank's 476 without the 13 excluded, so each remaining concept has a
// Mandarin word.
test.each([
  [0, 0],
  [1, 114],
  [2, 112],
  [3, 102],
  [4, 79],
  [5, 56],
  [6, 0],
])("difficulty %i offers %i concepts, whatever the module", (difficulty, size) => {
  const naming = ids(getTrainingContent("expression_naming", difficulty, "mandarin", off));
  expect(naming).toHaveLength(size);
  expect(naming.filter((id) => EXCLUDED_CONCEPT_IDS.has(id))).toEqual([]);
  // Each call shuffles anew, so both lists are sorted before they are compared.
  expect(ids(getTrainingContent("reading_word", difficulty, "mandarin", off)).sort()).toEqual(naming.sort());
});

test("words and recognition forms come in the language asked for, in an order drawn anew", () => {
  const entries = getTrainingContent("listening_word", 1, "mandarin", { ...off, random: () => 0 });
  expect(entries.every((e) => e.lexical.lang === "mandarin" && e.phonetic?.lang === "mandarin")).toBe(true);
  // The two fixed sources lie near opposite ends of the range, which makes the shuffles differ
  // every time the test runs.
  const other = getTrainingContent("listening_word", 1, "mandarin", { ...off, random: () => 0.99 });
  expect(ids(other)).not.toEqual(ids(entries));
});

test("dialect forms come with every entry, or with none while dialect help is off", () => {
  // This asks for the field itself, so a field present but undefined would fail too.
  expect(getTrainingContent("expression_naming", 1, "mandarin", off).some((e) => "dialectAssist" in e)).toBe(
    false,
  );
  const helped = getTrainingContent("expression_naming", 1, "mandarin", { activeDialect: () => "sichuan" });
  // A concept without dialect forms may have an empty list, but the field has to be there.
  expect(helped.every((entry) => Array.isArray(entry.dialectAssist))).toBe(true);
});
