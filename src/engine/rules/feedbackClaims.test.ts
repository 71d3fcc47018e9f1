import { expect, test } from "vitest";
import type { GEFFeedbackClaim, GEFInput, GEFItem } from "../types";
import { FEEDBACK_PHRASES } from "./feedback.phrases";
import { findTrueClaims, isTruePhrase } from "./feedbackClaims";
import { pickFeedbackPhrase } from "./phrases";

const apple: GEFItem = {
  id: "fruit_apple",
  conceptId: "fruit_apple",
  module: "listening_word",
  stimulus: { type: "image", content: "苹果" },
  target: { text: "苹果", acceptableVariants: [] },
  responseType: "selection",
  options: [
    { id: "fruit_apple", text: "苹果", isCorrect: true },
    { id: "fruit_pear", text: "梨", isCorrect: false },
    { id: "electronics_remote", text: "遥控器", isCorrect: false },
  ],
  hints: {},
  difficulty: 1,
  instruction: "",
};
const tap = (value: string): GEFInput => ({ type: "selection", value, timestamp: 0 });
const speech: GEFInput = { type: "speech", value: "UklGRg==", timestamp: 0 };

test.each<{ name: string; input: GEFInput; said: string; target?: string; before?: string[]; true: string }>([
  { name: "another fruit", input: tap("fruit_pear"), said: "fruit_pear", true: "close choice ruled_out" },
  {
    name: "no fruit at all",
    input: tap("electronics_remote"),
    said: "electronics_remote",
    true: "choice ruled_out",
  },
  {
    name: "several taps",
    input: tap("fruit_pear,fruit_apple"),
    said: "fruit_pear,fruit_apple",
    true: "choice",
  },
  {
    name: "the answer to the item before",
    input: speech,
    said: "椅子",
    before: ["椅子", "凳"],
    true: "new_item choice",
  },
  { name: "the same wrong word once more", input: speech, said: "椅子", before: ["椅子"], true: "choice" },
  {
    name: "all words in another order",
    input: speech,
    said: "苹果吃我",
    target: "我吃苹果",
    before: ["苹果"],
    true: "all_words choice",
  },
  {
    name: "a word is missing",
    input: speech,
    said: "我苹果",
    target: "我吃苹果",
    before: ["苹果"],
    true: "beginning choice",
  },
  {
    name: "all of it, and more",
    input: speech,
    said: "我吃苹果啊梨",
    target: "我吃苹果",
    before: ["苹果"],
    true: "all_words choice",
  },
  {
    name: "the opposite, however alike it sounds",
    input: speech,
    said: "我不吃苹果",
    target: "我要吃苹果",
    before: ["苹果"],
    true: "beginning choice",
  },
  {
    name: "the end alone",
    input: speech,
    said: "吃苹果",
    target: "我吃苹果",
    before: ["苹果"],
    true: "choice",
  },
])("$name: $true", ({ input, said, target = "苹果", before = [], true: expected }) => {
  const claims = findTrueClaims({
    item: apple,
    input,
    evaluation: { target, actual: said, isCorrect: false, matchType: "no_match" },
    lang: "mandarin",
    previousOutputs: before,
    attemptNumber: 2,
    offersHint: false,
  });
  expect([...claims].join(" ")).toBe(expected);
});

test("only what can be heard again is promised to be heard", () => {
  const promises = (type: GEFItem["stimulus"]["type"]) => {
    const item = { ...apple, stimulus: { type, content: "苹果" } };
    const evaluation = { target: "苹果", actual: "阿巴", isCorrect: false, matchType: "no_match" } as const;
    const answer = { item, input: speech, evaluation, lang: "mandarin", previousOutputs: [] } as const;
    const claims = findTrueClaims({ ...answer, attemptNumber: 1, offersHint: false });
    return isTruePhrase("这个发音不太对，我们听听正确的发音", claims);
  };
  expect([promises("text"), promises("image")]).toEqual([true, false]);
});

test("of several right answers none is called the one", () => {
  const severalTaps = new Set<GEFFeedbackClaim>(["choice"]);
  expect(
    ["是标出来的这个，没关系", "正确的已经标出来了"].map((phrase) => isTruePhrase(phrase, severalTaps)),
  ).toEqual([false, true]);
});

test("nobody is told to try again because they were right", () => {
  const [item, evaluation] = [
    apple,
    { target: "苹果", actual: "梨", isCorrect: false, matchType: "no_match" } as const,
  ];
  const answer = { item, input: speech, evaluation, lang: "mandarin", previousOutputs: [] } as const;
  const claims = findTrueClaims({ ...answer, attemptNumber: 1, offersHint: false });
  const phrases = [
    "说得对！",
    "講得好啱",
    "完全正确",
    "没错，继续加油",
    "说得不太对，再试一次",
    "说得很清楚",
  ];
  expect(phrases.filter((phrase) => isTruePhrase(phrase, claims))).toEqual(phrases.slice(4));
});

test("nobody is nearer to the answer with its opposite", () => {
  const item: GEFItem = {
    ...apple,
    conceptId: "adj_big",
    target: { text: "大", acceptableVariants: [] },
    options: [
      { id: "adj_big", text: "大", isCorrect: true },
      { id: "adj_small", text: "小", isCorrect: false },
    ],
  };
  const evaluation = { target: "大", actual: "adj_small", isCorrect: false, matchType: "no_match" } as const;
  const answer = {
    item,
    input: tap("adj_small"),
    evaluation,
    lang: "cantonese",
    previousOutputs: [],
  } as const;
  const claims = findTrueClaims({ ...answer, attemptNumber: 2, offersHint: false });
  expect(isTruePhrase("離答案近咗喇，再睇下", claims)).toBe(false);
});

test("whatever doesn't hold, something true is left to say, in both languages", () => {
  const none = new Set<GEFFeedbackClaim>();
  const wrongKeys = Object.keys(FEEDBACK_PHRASES).filter((key) =>
    /hint|retry|warn|contrast|gentle|offer|model|wrong|close|complete$|focus/.test(key),
  );
  const untrue = wrongKeys.flatMap((key) =>
    (["mandarin", "cantonese"] as const).flatMap((lang) =>
      Array.from({ length: 30 }, () => pickFeedbackPhrase(key, lang, {}, none)).filter(
        (phrase) => !isTruePhrase(phrase, none),
      ),
    ),
  );
  expect([...new Set(untrue)]).toEqual([]);
});
