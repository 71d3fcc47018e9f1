/*
 * Pins down how an answer is judged, what the mapping data forgives for a word and how alike two
 * romanizations sound. The table rows name just the arguments that matter to them, and one shared
 * body calls matchAnswer and compares the type and the rounded confidence as a single string.
 * Several rows lie close to a threshold, so moving a limit in the matcher shows up here as a
 * changed type. The lexicon is swapped for a test one, which keeps the expected variants
 * independent of the real vocabulary.
 */
import { describe, expect, test, vi } from "vitest";
import { matchAnswer } from "./answer";
import { DEFAULT_ANSWER_MAPPING_DATA, getAnswerMappingData } from "./mappingData";
import { compareSyllables, computeRomanizationSimilarity } from "./romanization";

// Vitest hoists this call above the imports, so the modules under test already receive the test
// lexicon when they load.
vi.mock("../lexicon", () => import("./testLexicon"));

interface Case {
  name: string;
  target: string;
  actual: string;
  variants?: string[];
  errors?: string[];
  dialect?: string;
  lang?: "mandarin" | "cantonese";
  rom?: string;
  /**
   * The match type and the confidence, rounded to two decimals and without trailing zeros.
   */
  gives: string;
}

// Some of the numbers: 公共汽水 shares three of four characters with its target, 0.75, where a target
// of four needs 0.8; one character too many gives four of five, which just reaches it. 自信扯啊 is
// 0.75 like the tolerated 自信扯 and so scores 0.6 + 0.25 × 0.75 = 0.7875, shown as 0.79.
describe("an answer is judged", () => {
  test.each<Case>([
    { name: "only punctuation", target: "苹果", actual: " 。 ", gives: "no_match 0" },
    { name: "a full stop at its end", target: "苹果", actual: "苹果。", gives: "exact 1" },
    { name: "the target's own full stop counts", target: "苹果。", actual: "苹果。", gives: "fuzzy 0.67" },
    { name: "a digit for a numeral", target: "三", actual: "3", gives: "exact 1" },
    { name: "ten in digits", target: "十", actual: "10", gives: "exact 1" },
    { name: "twelve is read digit by digit", target: "十二", actual: "12", gives: "no_match 0.5" },
    { name: "simplified in Cantonese", target: "蘋果", actual: "苹果", lang: "cantonese", gives: "exact 1" },
    {
      name: "traditional in Mandarin",
      target: "苹果",
      actual: "蘋果",
      lang: "mandarin",
      gives: "no_match 0.5",
    },
    { name: "doubled", target: "妈", actual: "妈妈", gives: "variant 0.95" },
    { name: "single for doubled", target: "妈妈", actual: "妈", gives: "variant 0.95" },
    { name: "a homophone", target: "马", actual: "码", gives: "variant 0.95" },
    { name: "typed in pinyin", target: "苹果", actual: "ping guo", rom: "píng guǒ", gives: "variant 0.95" },
    { name: "mistyped in pinyin", target: "苹果", actual: "pin guo", rom: "píng guǒ", gives: "fuzzy 0.86" },
    {
      name: "a recognizer variant",
      target: "苹果",
      actual: "平锅",
      variants: ["平锅"],
      gives: "variant 0.95",
    },
    {
      name: "a variant in the other script, in Cantonese",
      target: "檸檬",
      actual: "寧蒙頭",
      variants: ["寧蒙头"],
      lang: "cantonese",
      gives: "variant 0.95",
    },
    { name: "a Sichuan accent", target: "牛奶", actual: "流奶", dialect: "sichuan", gives: "dialect 0.9" },
    { name: "that accent without the dialect", target: "牛奶", actual: "流奶", gives: "no_match 0.5" },
    {
      name: "a Cantonese lazy sound",
      target: "廣場",
      actual: "港場",
      lang: "cantonese",
      gives: "dialect 0.9",
    },
    {
      name: "a tolerated error",
      target: "苹果",
      actual: "冰锅",
      errors: ["冰锅"],
      gives: "aphasia_tolerance 0.85",
    },
    {
      name: "near a tolerated error",
      target: "自行车",
      actual: "自信扯啊",
      errors: ["自信扯"],
      gives: "aphasia_tolerance 0.79",
    },
    {
      name: "far from a tolerated error",
      target: "自行车",
      actual: "自信撤",
      errors: ["自信扯"],
      gives: "no_match 0.33",
    },
    { name: "one of two wrong", target: "苹果", actual: "苹方", gives: "no_match 0.5" },
    { name: "one too many of two", target: "苹果", actual: "苹果树", gives: "fuzzy 0.67" },
    { name: "one of four wrong", target: "公共汽车", actual: "公共汽水", gives: "no_match 0.75" },
    { name: "one too many of four", target: "公共汽车", actual: "公共汽车站", gives: "fuzzy 0.8" },
    {
      name: "half of a Cantonese syllable pair",
      target: "水",
      actual: "水杯",
      lang: "cantonese",
      gives: "fuzzy 0.5",
    },
    {
      name: "Cantonese misheard as English",
      target: "五",
      actual: "Five",
      lang: "cantonese",
      rom: "ng5",
      gives: "fuzzy 1",
    },
    {
      name: "English without a romanization",
      target: "五",
      actual: "Five",
      lang: "cantonese",
      gives: "no_match 0",
    },
    {
      name: "a word every object inherits",
      target: "五",
      actual: "constructor",
      rom: "wǔ",
      gives: "no_match 0",
    },
  ])("$name: $actual for $target", ({ target, actual, variants, errors, dialect, lang, rom, gives }) => {
    // The undefined in the fifth place lets the default threshold of 0.6 apply.
    const result = matchAnswer(target, actual, variants, errors, undefined, dialect, lang, rom);
    // The unary plus turns the fixed string back into a number, so 0.50 is compared as 0.5 and
    // 1.00 as 1.
    expect(`${result.matchType} ${+result.confidence.toFixed(2)}`).toBe(gives);
    expect(result.isMatch).toBe(result.matchType !== "no_match");
  });

  test.each([
    ["", "苹果"],
    ["苹果", ""],
    ["苹果", null],
    [undefined, undefined],
  ])("%s answered with %s is no match", (target, actual) => {
    expect(matchAnswer(target, actual)).toEqual({ isMatch: false, matchType: "no_match", confidence: 0 });
  });

  test("a very long answer is rejected at once", () => {
    // Not by the clock, which runs on while a busy machine does other work.
    const before = process.cpuUsage();
    // The answer has 200,000 spaces and commas before its one character, which would expose any
    // step whose time grows with the square of the length.
    expect(matchAnswer("苹果", `${" ,".repeat(100_000)}苹`).isMatch).toBe(false);
    const { user, system } = process.cpuUsage(before);
    // cpuUsage counts in microseconds, so this allows one second of processor time.
    expect((user + system) / 1000).toBeLessThan(1000);
  });
});

describe("what may be forgiven for a word", () => {
  test("the concept's own variants come first, gives those of the dialect, with its hints", () => {
    const data = getAnswerMappingData("苹果", "mandarin", "sichuan");
    expect(data.asrVariants.slice(0, 2)).toEqual(["苹果", "平果"]);
    // A form that both the concept and the dialect supply must appear once.
    expect(new Set(data.asrVariants).size).toBe(data.asrVariants.length);
    expect(data).toMatchObject({ commonErrors: ["苹罗", "冰果"], threshold: 0.6, hasMappingData: true });
  });

  test.each(["", "火星", "香蕉"])("'%s' has no mapping and gets the defaults", (word) => {
    // toBe compares identity: a word without a mapping gets the shared default object itself, not
    // a copy of it.
    expect(getAnswerMappingData(word, "mandarin")).toBe(DEFAULT_ANSWER_MAPPING_DATA);
  });
});

test.each([
  { a: "ping4 gwo2", b: "ping4", cantonese: true, similarity: 0.5 },
  { a: "ma1", b: "ma3", cantonese: false, similarity: 0.8 },
  { a: "ma1", b: "ma", cantonese: false, similarity: 0.9 },
  { a: "ma1", b: "ma3", cantonese: false, dialect: "sichuan", similarity: 1 },
  { a: "ng5", b: "5", cantonese: true, similarity: 0.91 },
  { a: "苹果", b: "苹方", cantonese: false, similarity: 0.7 },
  { a: "苹果", b: "苹方", cantonese: false, dialect: "sichuan", similarity: 0.64 },
  { a: "", b: "ma", cantonese: false, similarity: 0 },
])("'$a' sounds like '$b' to $similarity", ({ a, b, cantonese, dialect, similarity }) => {
  expect(computeRomanizationSimilarity(a, b, cantonese, dialect)).toBeCloseTo(similarity, 5);
});

test("near initials count in either order", () => {
  // Without a second argument toBeCloseTo allows a difference of less than 0.005.
  expect(compareSyllables("ba1", "pa1", false)).toBeCloseTo(0.91);
  expect(compareSyllables("pa1", "ba1", false)).toBeCloseTo(0.91);
});
