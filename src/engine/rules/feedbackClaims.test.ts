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

/** What a wrong answer to an item is told, unless `changes` says otherwise. */
const findClaims = (
  said: string,
  changes: Partial<Parameters<typeof findTrueClaims>[0]> = {},
  target = "苹果",
) =>
  findTrueClaims({
    item: apple,
    input: speech,
    evaluation: { target, actual: said, isCorrect: false, matchType: "no_match" },
    lang: "mandarin",
    previousOutputs: [],
    attemptNumber: 1,
    offersHint: false,
    isTimed: false,
    ...changes,
  });

/** Those that depend on the answer alone. */
const OF_ANSWER = ["right", "close", "part", "beginning", "all_words", "new_item", "ruled_out"] as const;

test.each<{ name: string; input?: GEFInput; said: string; target?: string; before?: string[]; true: string }>(
  [
    { name: "another fruit", input: tap("fruit_pear"), said: "fruit_pear", true: "close ruled_out" },
    {
      name: "no fruit at all",
      input: tap("electronics_remote"),
      said: "electronics_remote",
      true: "ruled_out",
    },
    { name: "several taps", input: tap("fruit_pear,fruit_apple"), said: "fruit_pear,fruit_apple", true: "" },
    { name: "the answer to the item before", said: "椅子", before: ["椅子", "凳"], true: "new_item" },
    { name: "the same wrong word once more", said: "椅子", before: ["椅子"], true: "" },
    { name: "all words in another order", said: "苹果吃我", target: "我吃苹果", true: "all_words" },
    {
      name: "a heap of all cards",
      input: tap("all"),
      said: "苹果 我 吃 汽车",
      target: "我 吃 苹果",
      true: "",
    },
    { name: "a word is missing", said: "我苹果", target: "我吃苹果", true: "part beginning" },
    { name: "all of it, and more", said: "我吃苹果啊梨", target: "我吃苹果", true: "" },
    { name: "the opposite, however alike it sounds", said: "我不吃苹果", target: "我要吃苹果", true: "" },
    { name: "the end alone", said: "吃苹果", target: "我吃苹果", true: "part" },
    { name: "the beginning, after a hesitation", said: "嗯，苹", true: "part beginning" },
    { name: "another word that holds the beginning", said: "上网", target: "网球", true: "" },
  ],
)("$name: $true", ({ input = speech, said, target = "苹果", before = ["苹果"], true: expected }) => {
  const claims = findClaims(said, { input, previousOutputs: before, attemptNumber: 2 }, target);
  expect(OF_ANSWER.filter((claim) => claims.has(claim)).join(" ")).toBe(expected);
});

test.each<{ phrase: string; on: [GEFItem["stimulus"]["type"], content: string]; isTrue: boolean }>([
  { phrase: "这个发音不太对，我们听听正确的发音", on: ["text", "苹果"], isTrue: true },
  { phrase: "这个发音不太对，我们听听正确的发音", on: ["text", "跟读：苹果"], isTrue: true },
  { phrase: "这个发音不太对，我们听听正确的发音", on: ["text", "苹果树下，我吃___。"], isTrue: false },
  { phrase: "我們先聽一遍，再跟住講", on: ["image", "苹果"], isTrue: false },
  { phrase: "说得好，怎么顺口怎么说！", on: ["image", "苹果"], isTrue: true },
  { phrase: "说得好，怎么顺口怎么说！", on: ["text", "苹果"], isTrue: false },
])("“$phrase” beside $on: $isTrue", ({ phrase, on: [type, content], isTrue }) => {
  const claims = findClaims("阿巴", { item: { ...apple, stimulus: { type, content } } });
  expect(isTruePhrase(phrase, claims)).toBe(isTrue);
});

test("nobody is to find a word that stands there", () => {
  const claims = findClaims("梨", { item: { ...apple, stimulus: { type: "text", content: "苹果" } } });
  const phrases = Array.from({ length: 30 }, () =>
    pickFeedbackPhrase("category_hint", "mandarin", {}, claims),
  );
  expect(phrases.filter((phrase) => /想一想|想想|会不会/.test(phrase))).toEqual([]);
});

test("nobody has plenty of time where time runs out, and one of many right answers isn't the answer", () => {
  const evaluation = { target: "苹果", actual: "梨", isCorrect: false, matchType: "no_match" } as const;
  const claims = findClaims("梨", { isTimed: true, evaluation: { ...evaluation, modelSentence: "苹果" } });
  const phrases = [
    "唔使趕，有大把時間",
    "别急，时间很充裕",
    '答案是"苹果"',
    "呢個係「蘋果」",
    '记一下"苹果"',
  ];
  expect(phrases.filter((phrase) => isTruePhrase(phrase, claims))).toEqual(phrases.slice(4));
});

test("of several right answers none is called the one", () => {
  const severalTaps = new Set<GEFFeedbackClaim>(["choice"]);
  expect(
    ["是标出来的这个，没关系", "正确的已经标出来了"].map((phrase) => isTruePhrase(phrase, severalTaps)),
  ).toEqual([false, true]);
});

test("nobody is told to try again because they were right", () => {
  const claims = findClaims("梨");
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
  const claims = findClaims("adj_small", { item, input: tap("adj_small"), lang: "cantonese" }, "大");
  expect(isTruePhrase("離答案近咗喇，再睇下", claims)).toBe(false);
});

test("whatever doesn't hold, something true is left to say, in both languages", () => {
  const none = new Set<GEFFeedbackClaim>();
  const keys = Object.keys(FEEDBACK_PHRASES).filter((key) => !key.startsWith("session_"));
  const untrue = keys.flatMap((key) =>
    (["mandarin", "cantonese"] as const).flatMap((lang) =>
      Array.from({ length: 30 }, () => pickFeedbackPhrase(key, lang, {}, none)).filter(
        (phrase) => !phrase || !isTruePhrase(phrase, none),
      ),
    ),
  );
  expect([...new Set(untrue)]).toEqual([]);
});
