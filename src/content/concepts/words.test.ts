/*
 * Holds the concept bank against the lexicon and the ASR mapping of each language, so that a
 * concept added in one place and forgotten in another fails here.
 */
import { describe, expect, test } from "vitest";
import { getAsrMappingEntry, getLexicon, getLexiconEntry } from "@/language";
import { CONCEPT_BANK } from ".";

describe.each(["mandarin", "cantonese"] as const)("%s", (lang) => {
  test("has exactly one word for every concept: one without would vanish from practice", () => {
    const withWords = getLexicon(lang).map((entry) => entry.conceptId);
    // Sorting both sides ignores the order but keeps duplicates, so a second word for a concept
    // fails just like a missing one.
    expect(withWords.toSorted()).toEqual(CONCEPT_BANK.map((concept) => concept.id).toSorted());
    expect(CONCEPT_BANK.filter((concept) => !getAsrMappingEntry(concept.id, lang))).toEqual([]);
  });
});

test("category words of the two languages correspond one to one", () => {
  const pairs = new Set(
    CONCEPT_BANK.map(({ id }) =>
      (["mandarin", "cantonese"] as const).map((lang) => getLexiconEntry(id, lang)?.categoryName).join(" "),
    ),
  );
  // The 22 categories, with people and occupations apart.
  expect([...pairs]).toHaveLength(23);
  // Twenty-three distinct pairs could still share a word on one side, as "A X" and "A Y" do, so
  // each side is counted alone too.
  expect(new Set([...pairs].map((pair) => pair.split(" ")[0])).size).toBe(23);
  expect(new Set([...pairs].map((pair) => pair.split(" ")[1])).size).toBe(23);
});
