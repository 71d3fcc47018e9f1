/*
 * Pins down what the dialect rules do to characters and to pinyin. The character cases go through
 * normalizeDialectText or the Cantonese lazy-sound map, the pinyin cases through
 * normalizePinyinForDialect and the similarity built on it. Expected counts and strings follow
 * from the rule tables, so an edit in rules.ts can shift them.
 */
import { describe, expect, test } from "vitest";
import {
  collectLazySoundCharPairs,
  computeDialectPinyinSimilarity,
  getDialectCharPairs,
  getDialectRules,
  normalizeCantoneseLazySounds,
  normalizeDialectText,
  normalizePinyinForDialect,
} from ".";

test.each([
  ["sichuan", 84],
  ["chongqing", 84],
  ["guizhou", 72],
  ["yunnan", 68],
  ["hubei", 72],
  ["shanghai", 98],
  ["zhejiang", 98],
  ["cantonese", 0],
])("%s mixes up %i characters", (dialect, count) => {
  const pairs = getDialectCharPairs(getDialectRules(dialect));
  // Distinct pairs are counted, so a pair that two rules of a dialect both yield counts once.
  expect(new Set(pairs.map((pair) => pair.join(""))).size).toBe(count);
  // Replacing in one pass is only right while no pair feeds a later one.
  pairs.forEach(([from, to], i) => {
    // With a→b before b→c, replacing pair by pair would give c, one pass b. A pair that maps a
    // character to itself changes nothing and may be followed by its own source.
    const later = pairs.slice(i + 1).find(([source]) => source === to && source !== from);
    expect(later, `${from}→${to}`).toBeUndefined();
  });
});

test.each([
  { dialect: "sichuan", heard: "流", meant: "牛" },
  { dialect: "guizhou", heard: "灰", meant: "灰" },
  { dialect: "yunnan", heard: "灰", meant: "飞" },
  { dialect: "shanghai", heard: "品", meant: "苹" },
  { dialect: "sichuan", heard: "品", meant: "评" },
  { dialect: "shanghai", heard: "老", meant: "脑" },
  { dialect: "sichuan", heard: "老", meant: "老" },
  { dialect: "cantonese", heard: "流", meant: "流" },
  { dialect: null, heard: "流", meant: "流" },
])("$heard from $dialect means $meant", ({ dialect, heard, meant }) => {
  expect(normalizeDialectText(heard, dialect)).toBe(meant);
});

test("Cantonese lazy sounds", () => {
  expect(collectLazySoundCharPairs()).toHaveLength(56);
  // 我 is the target of 哦 but no source, so it stays. 藍 and 蓝 have separate pairs, hence 男 and 南.
  expect(normalizeCantoneseLazySounds("李哦我港百藍蓝")).toBe("你我我廣八男南");
});

describe("pinyin under a dialect", () => {
  test.each([
    ["sichuan", "zī", "zhi"],
    ["sichuan", "niú nǎi", "liu lai"],
    ["sichuan", "rén", "ing|eng"],
    ["sichuan", "fēi jī", "[f|h]ei ji"],
    ["sichuan", "ping4 gwo2", "ping gwo"],
    ["sichuan", "nǚ", "lu"],
    ["hubei", "fēi", "fei"],
    ["shanghai", "lǎo", "nao"],
    ["shanghai", "zōng zhōng", "zhon zhon"],
    ["shanghai", "jiā", "[z|c|s]ia"],
    ["jiangsu", "bái", "[p|t|k]ai"],
    ["cantonese", "Píng Guǒ", "ping guo"],
  ])("%s: %s compares as %s", (dialect, romanization, result) => {
    // Brackets and bars in the results are plain text that the rules insert, not patterns.
    expect(normalizePinyinForDialect(romanization, dialect)).toBe(result);
  });

  test.each([
    { a: "sì", b: "shì", dialect: "sichuan", similarity: 1 },
    { a: "sì", b: "shì", dialect: undefined, similarity: 2 / 3 },
    { a: "xīn", b: "xīng", dialect: "yunnan", similarity: 0.5 },
    { a: "bā", b: "dà", dialect: "shanghai", similarity: 1 },
    { a: "bā", b: "pà", dialect: "shanghai", similarity: 0.25 },
    { a: "", b: "pà", dialect: "shanghai", similarity: 0 },
  ])("$a sounds like $b to $similarity in $dialect", ({ a, b, dialect, similarity }) => {
    // Under shanghai bā and dà both become [p|t|k]a, hence 1. pà becomes pa, which covers two of
    // those eight characters, hence 0.25.
    expect(computeDialectPinyinSimilarity(a, b, dialect)).toBeCloseTo(similarity);
  });
});
