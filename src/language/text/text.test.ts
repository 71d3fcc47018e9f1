/*
 * Pins down the text helpers by small examples: edit distance, the script conversions, answer
 * comparison, numbers read aloud and the parsing of romanized syllables. Several cases mark where
 * a helper must stop, such as characters outside the table, marks inside numbers or digits that
 * are no tone.
 */
import { expect, test } from "vitest";
import {
  computePinyinSimilarity,
  computeTextSimilarity,
  digitsToChineseNumerals,
  inCommonSpelling,
  inOneScript,
  isSameAnswer,
  isSameTextIgnoringScript,
  levenshteinDistance,
  parseJyutpingSyllable,
  parsePinyinSyllable,
  spellTelephoneNumbers,
  stripToneMarks,
  toSimplifiedChinese,
  toTraditionalChinese,
} from ".";

test.each([
  { a: "", b: "", distance: 0, similarity: 1 },
  { a: "", b: "苹果", distance: 2, similarity: 0 },
  { a: "苹果", b: "苹方", distance: 1, similarity: 0.5 },
  { a: "kitten", b: "sitting", distance: 3, similarity: 4 / 7 },
  { a: "ab", b: "ba", distance: 2, similarity: 0 },
])("'$a' and '$b' are $distance edits apart", ({ a, b, distance, similarity }) => {
  expect(levenshteinDistance(a, b)).toBe(distance);
  // The arguments are swapped here, so each row also shows that order doesn't matter.
  expect(computeTextSimilarity(b, a)).toBeCloseTo(similarity);
});

test("characters change script only by the table of practice words", () => {
  expect(toSimplifiedChinese("蘋果")).toBe("苹果");
  expect(toTraditionalChinese("苹果")).toBe("蘋果");
  // 車 is in the table of pairs and 貨 is not, so only half of the word changes.
  expect(toSimplifiedChinese("貨車")).toBe("貨车");
  expect(isSameTextIgnoringScript("貨車", "货车")).toBe(false);
});

test.each([
  ["週末喺屋企食麵", "周末喺屋企食面"],
  ["裡面 裏面", "里面 里面"],
  ["揾榴槤、糉、餃子、貨車", "搵榴莲、粽、饺子、货车"],
  ["什麼 什么", "什么 什么"],
  ["檯 枱 臺", "台 台 台"],
  ["苹果 abc 12", "苹果 abc 12"],
])("%s is compared as %s", (text, folded) => {
  // Both sides are folded, so the test doesn't depend on which character of a group the table
  // picks as its common form.
  expect(inOneScript(text)).toBe(inOneScript(folded));
  // Folding a second time must change nothing.
  expect(inOneScript(inOneScript(text))).toBe(inOneScript(text));
});

// A mark between two digits stays, which keeps 3.5 apart from 35. Texts made of marks alone are
// empty once spelled, and empty texts never count as the same answer.
test.each([
  { a: "苹果。", b: "蘋果", same: true },
  { a: "你好，世界", b: "你好世界！", same: true },
  { a: "週末喺裡面", b: "周末 喺裏面", same: true },
  { a: "VR眼鏡", b: "vr眼镜", same: true },
  { a: "橙、葡萄", b: "橙/葡萄", same: true },
  { a: "3.5元", b: "35元", same: false },
  { a: "10:30", b: "1030", same: false },
  { a: "。", b: "！", same: false },
])("'$a' and '$b' are the same answer: $same", ({ a, b, same }) => {
  expect(isSameAnswer(a, b)).toBe(same);
});

test("in one's own words, 我地 is as good as 我哋; a copy shows the difference", () => {
  // 哋, 咗 and 嘢 become 地, 左 and 野, and the full stop is dropped.
  expect(inCommonSpelling("我哋食咗嘢喇")).toBe(inCommonSpelling("我地食左野喇。"));
  expect(isSameAnswer("我哋", "我地")).toBe(false);
});

// Just 10 on its own has a numeral of its own; 11 is read digit by digit, and leading zeros are
// kept.
test.each([
  ["第3课", "第三课"],
  ["10", "十"],
  ["11", "一一"],
  ["007", "零零七"],
])("%s is read %s", (text, spoken) => {
  expect(digitsToChineseNumerals(text)).toBe(spoken);
});

// Nine digits in a row are a telephone number, and so are two groups of four, whose space stays.
// 13600 is too short, and 2027 has no second group.
test.each([
  ["读出电话片段：130740182", "读出电话片段：一三零七四零一八二"],
  ["電話2345 6789，13600元", "電話二三四五 六七八九，13600元"],
  ["從2027年起，每月13600元", "從2027年起，每月13600元"],
])("%s is spoken as %s", (text, spoken) => {
  expect(spellTelephoneNumbers(text)).toBe(spoken);
});

// A digit goes only if it is 1 to 6 and stands before a space or the end, so ma3ma and ma7 stay
// whole.
test.each([
  ["píng guǒ", "ping guo"],
  ["ping4 gwo2", "ping gwo"],
  ["lǜ", "lu"],
  ["ma3ma", "ma3ma"],
  ["ma7", "ma7"],
])("%s without tones is %s", (romanization, bare) => {
  expect(stripToneMarks(romanization)).toBe(bare);
});

test("pinyin is compared without tones and spaces", () => {
  // A missing romanization matches nothing.
  expect(computePinyinSimilarity("", "ma")).toBe(0);
  // "pingguo" and "pinguo" are one edit apart over seven letters: 1 - 1/7.
  expect(computePinyinSimilarity("píng guǒ", "pin guo")).toBeCloseTo(6 / 7);
});

// gw must win over g. In "ng5" the initial takes all the letters and leaves the final empty. A
// tone mark is dropped without giving a tone, unlike a digit.
test.each([
  { parse: parseJyutpingSyllable, syllable: "gwo2", parts: "gw|o|2" },
  { parse: parseJyutpingSyllable, syllable: "ng5", parts: "ng||5" },
  { parse: parseJyutpingSyllable, syllable: "aa3", parts: "|aa|3" },
  { parse: parsePinyinSyllable, syllable: "zhang1", parts: "zh|ang|1" },
  { parse: parsePinyinSyllable, syllable: "guǒ", parts: "g|uo|" },
  { parse: parsePinyinSyllable, syllable: "er", parts: "|er|" },
  { parse: parsePinyinSyllable, syllable: "yào", parts: "y|ao|" },
])("$syllable has the parts $parts", ({ parse, syllable, parts }) => {
  const { initial, final, tone } = parse(syllable);
  // The separator keeps empty parts visible, as in "ng||5".
  expect([initial, final, tone].join("|")).toBe(parts);
});
