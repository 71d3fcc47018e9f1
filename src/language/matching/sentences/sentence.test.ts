/*
 * Checks how a sentence is cut into words, how an answer is scored against its target, and how
 * word order is measured. Tables of cases feed one assertion each, and single tests cover
 * Cantonese, the pairing of repeated words and the time that a very long answer takes. The
 * expected scores depend on which words the mocked lexicon and the function word list know.
 */
import { expect, test, vi } from "vitest";
import { longestIncreasingSubsequenceLength, matchSentence, segmentWords } from "./sentence";

// Vitest lifts this call above the imports, so the matcher already loads with the test lexicon.
vi.mock("../../lexicon", () => import("../testLexicon"));

test.each([
  { text: " 我要  喝水 ", words: ["我要", "喝水"] },
  { text: "这个苹果", words: ["这个", "苹", "果"] },
  { text: "我想喝水", targets: ["我", "喝水"], words: ["我", "想", "喝水"] },
  { text: "", words: [] },
])("'$text' is cut into $words", ({ text, targets, words }) => {
  // Rows without targets pass undefined, which falls back to cutting by function words.
  expect(segmentWords(text, targets)).toEqual(words);
});

// The scores follow from the weights 60, 15 and 25. With one of four content words replaced, 45 +
// 15 + 25 gives 85. With three words reversed, one in three is in order, so 60 + 15 + 8.3 rounds
// to 83.
test.each([
  {
    name: "one word replaced",
    target: "我要喝水",
    actual: "我想喝水",
    gives: {
      score: 85,
      isMatch: true,
      missingWords: ["要"],
      extraWords: ["想"],
      detectedErrors: ["semantic"],
      feedback: "很接近！再试一次",
    },
  },
  {
    name: "words in the wrong order",
    target: "我喝水",
    actual: "水喝我",
    gives: { score: 83, detectedErrors: ["agrammatism"], feedback: "内容很好！注意一下语序" },
  },
  {
    name: "words with and without spaces",
    target: "我要 喝水",
    actual: "我要喝水",
    gives: { score: 100, detectedErrors: ["correct"], feedback: "很棒！说得很好！" },
  },
  {
    name: "an exact repetition with a full stop",
    target: "我喝水。",
    actual: "我喝水。",
    gives: { score: 100, detectedErrors: ["correct"], missingWords: [], extraWords: [] },
  },
  {
    name: "commas that a recognizer adds",
    target: "你好我要喝水",
    actual: "你好，我要喝水！",
    gives: { score: 100, detectedErrors: ["correct"] },
  },
  {
    name: "a mark of the target is no missing word",
    target: "你吃饭了吗？",
    actual: "你吃了吗",
    gives: { missingWords: ["饭"] },
  },
  {
    name: "the other script",
    target: "我要苹果",
    actual: "我要蘋果",
    gives: { score: 100, detectedErrors: ["correct"] },
  },
  {
    name: "half a sentence with a full stop is no wrong word",
    target: "我喝牛奶",
    actual: "我喝。",
    gives: { detectedErrors: ["partial_response"], extraWords: [], missingWords: ["牛", "奶"] },
  },
  {
    name: "function words only pass whatever is said",
    target: "的",
    actual: "苹果",
    gives: { score: 85, isMatch: true, detectedErrors: ["agrammatism"] },
  },
  {
    name: "a denial more, however alike the rest",
    target: "我想吃面条",
    actual: "我不想吃面条",
    gives: {
      isMatch: false,
      score: 50,
      detectedErrors: ["semantic"],
      feedback: "很像了，不过意思不一样，再试一次",
    },
  },
  {
    name: "a long answer that says the opposite",
    target: "请帮我开门",
    actual: "不用请人来帮我开那个门了谢谢",
    gives: { isMatch: false, score: 50, detectedErrors: ["semantic"] },
  },
  {
    name: "silence",
    target: "我喝水",
    actual: " 。",
    gives: {
      score: 0,
      isMatch: false,
      detectedErrors: ["no_response"],
      confidence: 1,
      missingWords: ["我", "喝", "水"],
    },
  },
  { name: "no target at all", target: "", actual: "我喝水", gives: { score: 0, isMatch: false } },
])("$name", ({ target, actual, gives }) => {
  // Only the fields that a row lists are compared, so a row can leave out what it isn't about.
  expect(matchSentence(target, actual)).toMatchObject(gives);
});

test("Cantonese feedback names the missing words in corner brackets", () => {
  const result = matchSentence("我 食 飯 水", "我 食", "cantonese");
  // Half of the words are accepted and those stand in order: 30 + 15 + 25 is 70.
  expect(result).toMatchObject({ score: 70, missingWords: ["飯", "水"] });
  expect(matchSentence("我 想 食 飯 水", "我 想 飯", "cantonese").missingWords).toEqual(["食", "水"]);
});

// The first 水 reserves the only answer word, which leaves nothing for the second.
test("an answer word serves one target word at most", () => {
  expect(matchSentence("水 水", "水", "mandarin").missingWords).toEqual(["水"]);
});

// Equal values don't rise: the longest run of the last row is 0, 1, 2, 5, with one 2.
test.each([
  { values: [], length: 0 },
  { values: [2, 1, 0], length: 1 },
  { values: [0, 3, 1, 2, 2, 5], length: 4 },
])("$values rise $length times", ({ values, length }) => {
  expect(longestIncreasingSubsequenceLength(values)).toBe(length);
});

test("a very long answer is judged at once", () => {
  // Not by the clock, which runs on while a busy machine does other work.
  const before = process.cpuUsage();
  // This makes 140,000 characters but only a few different words, so it stays quick as long as
  // repeated words aren't judged anew.
  matchSentence("我今天想去公园散步", "去公园的路很长".repeat(20_000));
  const { user, system } = process.cpuUsage(before);
  // cpuUsage counts in microseconds, so the limit is two seconds of processor time.
  expect((user + system) / 1000).toBeLessThan(2000);
});
