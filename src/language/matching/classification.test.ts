/*
 * Checks how a wrong answer is given its kind, by the rules, by the AI's opinion and by the merge
 * of both, and how practice scores are held in range. Most of the work is done by tables whose
 * rows state just the fields they are about, with shared bodies filling in the rest. The AI part
 * makes its inputs with the real reply parser instead of building classifications by hand, so it
 * needs no model and covers the defaults as well. The lexicon is replaced by a test one, on which
 * the expected categories depend.
 */
import { describe, expect, test, vi } from "vitest";
import { buildErrorAnalysisPrompt, mergeErrorClassifications, parseErrorAnalysis } from "./aiClassification";
import {
  asWordError,
  classifyAnswerError,
  detectPerseveration,
  type ErrorClassification,
  isSameCategorySubstitution,
} from "./classification";
import { clampPracticeScores } from "./practiceScores";

// Hoisted by Vitest above the imports, so the classifier already sees the test lexicon when it
// loads.
vi.mock("../lexicon", () => import("./testLexicon"));

/**
 * A row without a target is about 苹果, and one without a language is in Mandarin. The other
 * optional fields are passed on as undefined when a row leaves them out.
 */
interface Case {
  name: string;
  target?: string;
  actual: string | null;
  lang?: "mandarin" | "cantonese";
  dialect?: string;
  previous?: string[];
  conceptId?: string;
  romanization?: string;
  mode?: "speech" | "selection" | "writing";
  /**
   * Only the fields named here are compared, so a row stays valid when others of the result
   * change.
   */
  gives: Partial<ErrorClassification>;
}

// The rows also fix which kind wins where several would fit. 我唔知呀。 repeats the previous answer and
// is still no_response; 蘋果 given twice is correct, not perseveration; 香蕉 is another fruit, yet
// becomes perseveration once it was said just before. The mode counts too: 吉普 is a neologism by
// default but unclassified when it was chosen, and 可以骑的 is a circumlocution unless it was written.
describe("the kind of error is named", () => {
  test.each<Case>([
    { name: "silence", actual: "  ", gives: { primaryType: "no_response", confidence: 1, similarity: 0 } },
    { name: "nothing at all", actual: null, gives: { primaryType: "no_response", actualOutput: "" } },
    { name: "a lone full stop", actual: "。", gives: { primaryType: "no_response" } },
    {
      name: "no idea, said twice",
      target: "蘋果",
      actual: "我唔知呀。",
      lang: "cantonese",
      previous: ["我唔知呀。"],
      gives: { primaryType: "no_response" },
    },
    {
      name: "no idea, where that is the answer",
      target: "我不知道路",
      actual: "我不知道",
      gives: { primaryType: "unclassified" },
    },
    {
      name: "the previous answer again",
      actual: "香蕉",
      previous: ["香蕉", "西瓜"],
      gives: { primaryType: "perseveration", similarity: 0, feedback: '试着说新的，目标是"苹果"' },
    },
    { name: "a full stop", actual: "苹果。", gives: { primaryType: "correct", confidence: 1 } },
    {
      name: "the other script, given twice",
      actual: "蘋果",
      previous: ["蘋果"],
      gives: { primaryType: "correct", similarity: 1 },
    },
    {
      name: "an accent",
      target: "牛奶",
      actual: "流奶",
      dialect: "sichuan",
      gives: { primaryType: "dialect_accent", feedback: "说得很好！" },
    },
    {
      name: "another word in that accent",
      target: "牛奶",
      actual: "瓶子",
      dialect: "sichuan",
      gives: { primaryType: "semantic" },
    },
    {
      name: "a lazy sound",
      target: "廣場",
      actual: "港場",
      lang: "cantonese",
      gives: { primaryType: "dialect_accent", feedback: "講得好好！" },
    },
    { name: "that sound in Mandarin", target: "廣場", actual: "港場", gives: { primaryType: "phonemic" } },
    {
      name: "a sentence",
      target: "我要喝凉水",
      actual: "我要喝",
      gives: { primaryType: "partial_response", similarity: 0.76 },
    },
    {
      name: "four syllables in another order",
      target: "我要飲水",
      actual: "飲水我要",
      lang: "cantonese",
      gives: { primaryType: "agrammatism" },
    },
    {
      name: "in Mandarin a word may have four",
      target: "我要飲水",
      actual: "飲水我要",
      gives: { primaryType: "neologism" },
    },
    {
      name: "two words in another order",
      target: "要 水",
      actual: "水 要",
      gives: { primaryType: "agrammatism" },
    },
    {
      name: "a start only",
      actual: "苹",
      gives: { primaryType: "partial_response", similarity: 0.5, feedback: "开头说对了！试着把后面也说出来" },
    },
    {
      name: "a start only, in writing",
      actual: "苹",
      mode: "writing",
      gives: { primaryType: "partial_response", feedback: "开头写对了，再检查下结尾" },
    },
    {
      name: "another word of the category",
      actual: "香蕉",
      conceptId: "fruit_apple",
      gives: { primaryType: "semantic", confidence: 0.7 },
    },
    {
      name: "that word with a full stop",
      actual: "香蕉。",
      conceptId: "fruit_apple",
      gives: { primaryType: "semantic", actualOutput: "香蕉。" },
    },
    {
      name: "a word that sounds alike",
      actual: "瓶子",
      conceptId: "fruit_apple",
      gives: { primaryType: "phonemic", similarity: 0.6 },
    },
    {
      name: "a word of another category",
      actual: "牛奶",
      conceptId: "fruit_apple",
      gives: { primaryType: "semantic", feedback: '目标是"苹果"，再试一次' },
    },
    {
      name: "an end only",
      actual: "果",
      gives: { primaryType: "partial_response", feedback: "说对了一部分！试着把整个词说出来" },
    },
    {
      name: "a word that sounds like a word of no picture",
      actual: "瓶子",
      romanization: "píng guǒ",
      gives: { primaryType: "phonemic", similarity: 0.6 },
    },
    {
      name: "half a word wrong, in the other script",
      target: "蘋果",
      actual: "苹方",
      lang: "cantonese",
      gives: { primaryType: "phonemic", similarity: 0.5 },
    },
    {
      name: "what it is like, in other words",
      target: "马",
      actual: "可以骑的",
      conceptId: "animal_horse",
      gives: { primaryType: "circumlocution" },
    },
    {
      name: "that in writing",
      target: "马",
      actual: "可以骑的",
      conceptId: "animal_horse",
      mode: "writing",
      gives: { primaryType: "unclassified" },
    },
    { name: "a syllable of no word", actual: "吉", gives: { primaryType: "neologism" } },
    { name: "no word", actual: "吉普", gives: { primaryType: "neologism", confidence: 0.5 } },
    {
      name: "no word, chosen",
      actual: "吉普",
      mode: "selection",
      gives: { primaryType: "unclassified", feedback: "输入内容不匹配，再试下" },
    },
    {
      name: "a word from elsewhere",
      actual: "牛奶",
      gives: { primaryType: "semantic", feedback: '目标是"苹果"，再试一次' },
    },
    {
      name: "half a word wrong",
      actual: "苹方",
      gives: { primaryType: "phonemic", confidence: 0.5, feedback: '加油！目标是"苹果"' },
    },
    {
      name: "Cantonese wording",
      target: "蘋果",
      actual: "香蕉",
      lang: "cantonese",
      gives: { feedback: "目標係「蘋果」，再試一次" },
    },
  ])(
    "$name: $actual",
    ({
      target = "苹果",
      actual,
      lang = "mandarin",
      dialect,
      previous,
      conceptId,
      romanization,
      mode,
      gives,
    }) => {
      const result = classifyAnswerError(
        target,
        actual,
        lang,
        dialect,
        previous,
        conceptId,
        romanization,
        mode,
      );
      // The similarity is rounded to two decimals first, since toMatchObject compares numbers
      // exactly and fractions such as 0.76 may carry a rounding error.
      expect({ ...result, similarity: +result.similarity.toFixed(2) }).toMatchObject(gives);
    },
  );

  test("a missing target is no reason to fail", () => {
    // The call must neither throw nor take the answer as right when there is no target to compare
    // it with.
    expect(classifyAnswerError(undefined, "苹果", "mandarin").primaryType).not.toBe("correct");
  });

  // "from" is the index of the repeated answer within the previous ones, or -1 if nothing counts
  // as repeated. Of two equal answers at 0 and 1 the later index is expected. The last row is the
  // subtle one: 公共汽车占 was said before, but it differs from its target in one character of five, so
  // trying it again isn't held against the speaker.
  test.each([
    { name: "the latest of equal answers", answer: "香蕉", previous: ["香蕉", "香蕉", "梨"], from: 1 },
    { name: "a mark more", answer: "香蕉", previous: ["香蕉！？"], from: 0 },
    {
      name: "another word in a sentence",
      answer: "我今天想去公园里散步",
      previous: ["我今天想去公园里跑步"],
      from: 0,
    },
    { name: "nothing, twice", answer: "", previous: [""], from: -1 },
    { name: "a beginning", answer: "苹", previous: ["苹"], from: -1 },
    { name: "nearly right", target: "公共汽车站", answer: "公共汽车占", previous: ["公共汽车占"], from: -1 },
  ])("said again: $name", ({ target = "苹果", answer, previous, from }) => {
    expect(detectPerseveration(answer, previous, target).repeatedFrom).toBe(from);
  });

  // Both conditions have to hold: the answer belongs to the same category, and it isn't the target
  // itself. 牛奶 fails the first, 苹果 the second, and 吉普, which the rules above take for no word,
  // fails as well.
  test.each([
    ["香蕉", true],
    ["苹果", false],
    ["牛奶", false],
    ["吉普", false],
  ])("%s is another fruit than an apple: %s", (answer, isOther) => {
    expect(isSameCategorySubstitution("fruit_apple", answer, "mandarin")).toBe(isOther);
  });

  // 瓶子 and 果 become semantic although sound or a shared part had decided before. 苹 stays a partial
  // response, and a perseveration stays one even though 香蕉 names another thing.
  test.each([
    { primaryType: "phonemic", actual: "瓶子", gives: "semantic" },
    { primaryType: "partial_response", actual: "果", gives: "semantic" },
    { primaryType: "partial_response", actual: "苹", gives: "partial_response" },
    { primaryType: "perseveration", actual: "香蕉", gives: "perseveration" },
  ])("the name of another thing, found to be $primaryType: $actual", ({ primaryType, actual, gives }) => {
    // The type is forced onto a real classification, and the feedback becomes a marker that no
    // rule would write, so that a replaced text can be told from a kept one.
    const found = { ...classifyAnswerError("苹果", actual, "mandarin"), primaryType, feedback: "…" };
    const result = asWordError(found, "mandarin");
    // The feedback must change exactly when the type does: a new type with the old wording, or the
    // reverse, fails.
    expect([result.primaryType, result.feedback === "…"]).toEqual([gives, gives === primaryType]);
  });
});

describe("the AI's opinion", () => {
  // Going through the parser gives both opinions a similarity of 0.5 and the error dimensions that
  // belong to their type.
  const opinion = ([primaryType, confidence]: readonly [string, number]) =>
    parseErrorAnalysis({ primaryType, confidence }, "苹果", "平锅");

  // A confidence of 0 reads as none given and becomes 0.5. JSON.parse turns 1e999 into Infinity,
  // which is a number but not a finite one, so it falls back as well. The two kinds of default
  // differ: a readable record without content gets 0.5, while a reply that can't be parsed, or
  // null, gets 0.3 and another feedback.
  test.each([
    { name: "an empty record", reply: {}, gives: ["phonemic", 0.5, 0.5, "继续加油！"] },
    { name: "a confidence of 0", reply: '{"confidence":0}', gives: ["phonemic", 0.5, 0.5, "继续加油！"] },
    {
      name: "scores that are no numbers",
      reply: '{"confidence":"high","similarity":1e999}',
      gives: ["phonemic", 0.5, 0.5, "继续加油！"],
    },
    { name: "no JSON", reply: "抱歉", gives: ["phonemic", 0.3, 0.5, "继续练习！"] },
    { name: "nothing", reply: null, gives: ["phonemic", 0.3, 0.5, "继续练习！"] },
    {
      name: "a full reply",
      reply: '{"primaryType":"semantic","confidence":0.8,"similarity":0.2,"feedback":"再想想"}',
      gives: ["semantic", 0.8, 0.2, "再想想"],
    },
  ])("$name is read", ({ reply, gives }) => {
    const { primaryType, confidence, similarity, feedback } = parseErrorAnalysis(reply, "苹果", "平锅");
    expect([primaryType, confidence, similarity, feedback]).toEqual(gives);
  });

  // Agreement gives the mean plus 0.1, here 0.65 + 0.1 = 0.75. On disagreement the rule stays at
  // an AI confidence of 0.6 and gives way at exactly 0.7, even though its own 0.9 is higher.
  test.each([
    { rule: ["phonemic", 0.5], ai: ["phonemic", 0.8], gives: ["phonemic", 0.75] },
    { rule: ["phonemic", 0.9], ai: ["semantic", 0.6], gives: ["phonemic", 0.9] },
    { rule: ["phonemic", 0.9], ai: ["semantic", 0.7], gives: ["semantic", 0.7] },
  ] as const)("$rule and $ai together give $gives", ({ rule, ai, gives }) => {
    const merged = mergeErrorClassifications(opinion(rule), opinion(ai));
    expect([merged.primaryType, merged.confidence]).toEqual(gives);
    // The dimensions have to follow the type that won: a lexical error for semantic, none for
    // phonemic.
    expect(merged.errorDimensions.lexicalErrors).toBe(gives[0] === "semantic" ? 1 : 0);
  });

  test("an opinion without a confidence never makes the result NaN", () => {
    // The parser would have replaced NaN already, so it is put in afterwards to reach the merge's
    // own check. There it becomes 0.5, and (0.5 + 0.5) / 2 + 0.1 gives 0.6.
    const merged = mergeErrorClassifications(opinion(["phonemic", 0.5]), {
      ...opinion(["phonemic", 0.5]),
      confidence: Number.NaN,
    });
    expect(merged.confidence).toBeCloseTo(0.6);
  });

  test("is asked for with the dialect by name and every error type", () => {
    const prompt = buildErrorAnalysisPrompt("苹果", "平锅", "平锅", "mandarin", "shanghai");
    expect(prompt).toContain('目标词汇："苹果"');
    expect(prompt).toContain("该练习者母语方言：上海话。");
    // The end of the joined list of types; it fails if one of these four is dropped, renamed or
    // moved.
    expect(prompt).toContain("partial_response | no_response | dialect_accent | unclassified");
  });
});

// 99.6 is held at 98 and 50.5 is rounded to 51 in both rows. The lower limit of 5 depends on the
// attempt: a fluency of 2 is raised to 5 if there was one and stays 2 if there wasn't.
test.each([
  { attempted: true, gives: [98, 5, 51] },
  { attempted: false, gives: [98, 2, 51] },
])("scores are held in range (attempted: $attempted)", ({ attempted, gives }) => {
  const scores = clampPracticeScores({ accuracy: 99.6, fluency: 2, completeness: 50.5 }, attempted);
  expect([scores.accuracy, scores.fluency, scores.completeness]).toEqual(gives);
  // NaN passes unchanged through Math.min and Math.max, so it needs handling of its own; after an
  // attempt it has to end at the lower limit.
  expect(clampPracticeScores({ ...scores, accuracy: Number.NaN }, true).accuracy).toBe(5);
});
