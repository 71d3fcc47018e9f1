import { describe, expect, test } from "vitest";
import type { GEFEvaluationResult, GEFItem } from "@/engine";
import {
  applyAcceptableSpeechVariant,
  applyPhrasePracticeSemanticTolerance,
  judgeSpokenNumbers,
} from "./speech";
import { evaluateWritingResponse } from "./writing";

const itemOf = (
  module: GEFItem["module"],
  prompt: string,
  target: string,
  { variants = [] as string[], sentenceFrame = "" } = {},
): GEFItem => ({
  id: "item",
  module,
  stimulus: { type: "text", content: prompt },
  target: { text: target, acceptableVariants: variants },
  responseType: "writing",
  hints: { sentenceFrame },
  difficulty: 1,
  instruction: "",
});

test.each([
  { written: "苹果香蕉橙子", isCorrect: true, confidence: 1 },
  { written: "苹果香", isCorrect: false, confidence: 0.5 },
  { written: "苹果、香蕉、橘子、梨", isCorrect: false, confidence: 0.7 },
])("copying a group of words: $written", ({ written, ...verdict }) => {
  const item = itemOf("writing_category_copy", "苹果、香蕉、橙子", "苹果、香蕉、橙子");
  expect(evaluateWritingResponse(item, written)).toMatchObject(verdict);
});

test.each([
  { written: "雨伞", isCorrect: true, matchType: "exact", errorType: "correct" },
  { written: "雨傘", isCorrect: true, matchType: "exact", errorType: "correct" },
  { written: "雨衣", isCorrect: true, matchType: "variant", errorType: "correct" },
  { written: "下雨了，我出门带雨伞", isCorrect: true, matchType: "variant", errorType: "correct" },
  { written: "西瓜", isCorrect: false, confidence: 0.55, errorType: "semantic" },
  // Food belongs to a meal, but nothing here tells of one.
  { written: "吃饭", isCorrect: false, confidence: 0.55, errorType: "semantic" },
  { written: "哈哈哈哈", isCorrect: false, confidence: 0.3, errorType: "unclassified" },
])("a gap in a sentence filled with $written", ({ written, ...verdict }) => {
  const item = itemOf("writing_cloze", "下雨了，我出门带___。", "雨伞");
  expect(evaluateWritingResponse(item, written)).toMatchObject(verdict);
});

test.each([
  { frame: "因为___，所以___。", written: "因为下雨，所以我不出门。", errorType: "correct" },
  { frame: "因为___，所以___。", written: "因为，所以", errorType: "agrammatism" },
  { frame: "因为___，所以___。", written: "下雨了，所以我不出门。", errorType: "agrammatism" },
  { frame: "___在___里。", written: "在厨房里。", errorType: "agrammatism" },
  { frame: "___在___里。", written: "妈妈在厨房里。", errorType: "correct" },
  { frame: "我想吃___。", written: "我想吃护士。", errorType: "semantic" },
])("on the pattern $frame: $written", ({ frame, written, errorType }) => {
  const item = itemOf("writing_sentence_imitation", "", "因为天冷，所以我穿外套。", { sentenceFrame: frame });
  expect(evaluateWritingResponse(item, written).errorType).toBe(errorType);
});

describe("spoken answers", () => {
  const heard = (actual: string): GEFEvaluationResult => ({
    target: "",
    actual,
    isCorrect: false,
    matchType: "no_match",
    confidence: 0.2,
    errorType: "phonemic",
  });

  test("words recognised as they are written count, also against the judge of sounds", () => {
    const item = itemOf("special_poem_reading", "", "床前明月光");
    expect(applyAcceptableSpeechVariant(item, heard("床前明月光。"))).toMatchObject({
      isCorrect: true,
      confidence: 0.95,
      errorType: "correct",
    });
    expect(applyAcceptableSpeechVariant(item, heard("床前"))).toEqual(heard("床前"));
  });

  test.each([
    { said: "茶", isCorrect: true },
    { said: "喝茶", isCorrect: true },
    { said: "汽车", isCorrect: false },
    { said: "", isCorrect: false },
  ])("a phrase completed with '$said'", ({ said, isCorrect }) => {
    const item = itemOf("expression_phrase_practice", "口渴了，喝___", "水");
    expect(applyPhrasePracticeSemanticTolerance(item, heard(said)).isCorrect).toBe(isCorrect);
  });

  test("a number that the judge of sounds lets pass is wrong when its words are", () => {
    const lenient = { ...heard("11月12日"), isCorrect: true, errorType: "correct" };
    expect(judgeSpokenNumbers(["11月11日"], lenient)).toMatchObject({
      isCorrect: false,
      errorType: "semantic",
    });
  });
});
