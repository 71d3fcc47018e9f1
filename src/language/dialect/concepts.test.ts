/*
 * Checks the dialect tables against the Mandarin lexicon and against each other, then looks up
 * single concepts through getDialectConceptEntries. The Sichuan ids are the yardstick: Shanghai
 * must repeat them in the same order, and other dialects may use only those ids or the intents.
 * Faults are gathered as sentences, so one run names them all.
 */
import { describe, expect, test } from "vitest";
import { getLexicon, getLexiconEntry } from "../lexicon";
import { getDialectConceptEntries, SHANGHAI_DIALECT_CONCEPTS, SOUTHWEST_DIALECT_CONCEPTS } from ".";

const ALL = [...SOUTHWEST_DIALECT_CONCEPTS, ...SHANGHAI_DIALECT_CONCEPTS];
/**
 * Exempt from the checks for a lexicon word and a Sichuan counterpart; Shanghai lists them last,
 * in this order.
 */
const INTENTS = ["intent_yes", "intent_no"];

function countBy<T>(items: readonly T[], key: (item: T) => string): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const item of items) counts[key(item)] = (counts[key(item)] ?? 0) + 1;
  return counts;
}

describe("the dialect tables", () => {
  const sichuan = SOUTHWEST_DIALECT_CONCEPTS.filter((entry) => entry.dialect === "sichuan");
  const sichuanIds = sichuan.map((entry) => entry.conceptId);

  test("cover the dialects and categories evenly", () => {
    expect(countBy(ALL, (entry) => entry.dialect)).toEqual({
      sichuan: 200,
      chongqing: 15,
      guizhou: 10,
      yunnan: 10,
      hubei: 10,
      shanghai: 202,
    });
    const categories = "fruit animal furniture appliance object electronics body action place food".split(
      " ",
    );
    // The category is what stands before the first underscore: fruit_apple counts as fruit. Ten
    // categories of 20 make Sichuan's 200.
    expect(countBy(sichuanIds, (id) => id.slice(0, id.indexOf("_")))).toEqual(
      Object.fromEntries(categories.map((category) => [category, 20])),
    );
    expect(SHANGHAI_DIALECT_CONCEPTS.map((entry) => entry.conceptId)).toEqual([...sichuanIds, ...INTENTS]);
  });

  test("every entry is complete, unique, and accepts no other concept's word", () => {
    const conceptOfWord = new Map(getLexicon("mandarin").map((entry) => [entry.word, entry.conceptId]));
    const seen = new Map<string, string>();
    const faults = ALL.flatMap(({ conceptId, dialect, phoneticVariants, asrVariants, hint }) => {
      const word = getLexiconEntry(conceptId, "mandarin")?.word;
      const say = (fault: string) => `${dialect}, "${conceptId}": ${fault}`;
      const taken = asrVariants.flatMap((variant) => {
        // An earlier row of the same dialect comes before the lexicon; other dialects may reuse a
        // text, since the key holds the dialect. A text repeated within one entry has the same
        // owner and passes here, so the Set below has to catch it.
        const owner = seen.get(`${dialect} ${variant}`) ?? conceptOfWord.get(variant) ?? conceptId;
        seen.set(`${dialect} ${variant}`, conceptId);
        return owner === conceptId ? [] : say(`"${variant}" already stands for ${owner}; choose another`);
      });
      // A check that passes leaves false or undefined, which the filter drops.
      return [
        ...taken,
        !word && !INTENTS.includes(conceptId) && say("no such concept in the lexicon"),
        !sichuanIds.includes(conceptId) && !INTENTS.includes(conceptId) && say("Sichuan has no such entry"),
        word && !asrVariants.includes(word) && say(`the word itself, ${word}, is missing`),
        (hint.length < 5 || hint.length > 41) && say(`a hint has 5 to 41 characters, not ${hint.length}`),
        phoneticVariants.length > 3 && say("at most three pronunciations"),
        phoneticVariants.some((text) => !/^[a-z]+[1-5]?( [a-z]+[1-5]?)*$/.test(text)) && say("pronunciation"),
        (asrVariants.length < 2 || asrVariants.length > 4) && say("two to four recognizer texts"),
        new Set(asrVariants).size < asrVariants.length && say("a recognizer text stands twice"),
      ].filter(Boolean);
    });
    expect(faults).toEqual([]);
    expect(new Set(ALL.map((entry) => `${entry.conceptId} ${entry.dialect}`)).size).toBe(ALL.length);
  });
});

// Jiangsu has no rows of its own and gets Shanghai's; without a dialect all are found, and their
// order counts.
test.each([
  { dialect: "jiangsu", found: ["shanghai"] },
  { dialect: "sichuan", found: ["sichuan"] },
  { dialect: "cantonese", found: [] },
  { dialect: undefined, found: ["sichuan", "hubei", "chongqing", "guizhou", "yunnan", "shanghai"] },
])("an apple in $dialect is found in $found", ({ dialect, found }) => {
  expect(getDialectConceptEntries("fruit_apple", dialect).map((entry) => entry.dialect)).toEqual(found);
});

test("a Shanghai speaker's no is often taken for English", () => {
  // Matches a whole rendering, not a part of one.
  expect(getDialectConceptEntries("intent_no", "shanghai")[0]?.asrVariants).toContain("we all");
});
