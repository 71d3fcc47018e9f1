/*
 * Checks that learners are told only what holds for their task and their answer. Made-up answers
 * and tasks go through `findTrueClaims` and `findTaskClaims`, and the resulting sets are compared
 * with the claims each row expects. The phrase table is then tested against those claims: what is
 * picked when nothing holds, and whether each phrase declares what `readClaims` finds in its
 * wording. The last table sends a judge's advice through `readClaims` and `readAdvice`. The
 * category and sound checks run against the real lexicon, so the words in the rows matter.
 */
import { expect, test } from "vitest";
import type { GEFEvaluationResult, GEFFeedbackClaim, GEFInput, GEFItem, GEFTaskClaim } from "../types";
import { readAdvice, readClaims } from "./feedback";
import { FEEDBACK_PHRASES } from "./feedback.phrases";
import { findTaskClaims, findTrueClaims } from "./feedbackClaims";
import { pickFeedbackPhrase } from "./phrases";

/**
 * Option ids double as concept ids: for a tapped card `meansNear` looks up the category of the
 * tapped id itself. The pear shares the category of the apple, the remote control doesn't.
 */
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
/**
 * The value is compared with option ids as a whole, so "fruit_pear,fruit_apple" matches no option
 * and nothing counts as ruled out.
 */
const tap = (value: string): GEFInput => ({ type: "selection", value, timestamp: 0 });
const text = (content: string): GEFItem["stimulus"] => ({ type: "text", content });
/**
 * For spoken input the claims are worked out from `evaluation.actual`; this value is never read as
 * words.
 */
const speech: GEFInput = { type: "speech", value: "UklGRg==", timestamp: 0 };

/** What may be said of a wrong answer, unless `changes` says otherwise. */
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
    guidanceOnly: false,
    ...changes,
  });

/** Those that depend on the answer alone. */
const OF_ANSWER = [
  "right",
  "near",
  "near_sound",
  "near_meaning",
  "part",
  "beginning",
  "all_words",
  "new_item",
  "ruled_out",
] as const;

// Expected claims are written in the order of `OF_ANSWER`, joined by spaces. Partial answers are
// judged run by run between pauses: "嗯，苹" splits into "嗯" and "苹", and the second is a shorter
// piece of "苹果" with the same first character, so both `part` and `beginning` hold. "上网" is a
// single run whose "上" isn't in "网球", so neither does.
test.each<{ name: string; input?: GEFInput; said: string; target?: string; before?: string[]; true: string }>(
  [
    {
      name: "another fruit",
      input: tap("fruit_pear"),
      said: "fruit_pear",
      true: "near near_meaning ruled_out",
    },
    {
      name: "no fruit at all",
      input: tap("electronics_remote"),
      said: "electronics_remote",
      true: "ruled_out",
    },
    { name: "several taps", input: tap("fruit_pear,fruit_apple"), said: "fruit_pear,fruit_apple", true: "" },
    { name: "another fruit's name", said: "梨", true: "near near_meaning" },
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
  // On attempt 2 the last earlier output belongs to this same item. Of "椅子", "凳" only "椅子"
  // therefore counts as an answer to another item, which makes it `new_item`; with "椅子" alone the
  // list is empty and saying it again claims nothing.
  const claims = findClaims(said, { input, previousOutputs: before, attemptNumber: 2 }, target);
  expect(OF_ANSWER.filter((claim) => claims.has(claim)).join(" ")).toBe(expected);
});

// The similarity of 0.6 is above the limit of 0.5 in `soundsNear`, so whatever is refused here is
// refused for another reason than sound.
test("what sounds much the same isn't near in meaning; the opposite and a single word of many are near in nothing", () => {
  const listNear = (conceptId: string | undefined, target: string, actual: string) => {
    const evaluation = {
      ...{ target, actual, isCorrect: false, matchType: "no_match", errorType: "semantic" },
      errorAnalysis: { similarity: 0.6 },
    } as GEFEvaluationResult;
    // `changes` is spread last, so this evaluation replaces the one that `findClaims` would build
    // from its first argument.
    const claims = findClaims(actual, { item: { ...apple, conceptId }, evaluation });
    return (["near", "near_sound", "near_meaning"] as const).filter((claim) => claims.has(claim));
  };
  expect(listNear("food_youtiao", "油条", "手指")).toEqual(["near", "near_sound"]);
  // The `adj_` prefix alone makes the answer count as opposite, which switches off both kinds of
  // nearness.
  expect(listNear("adj_big", "大", "小")).toEqual([]);
  // Two characters of five are less than half (4 < 5), so the sound isn't compared, and without a
  // concept there is no category to share.
  expect(listNear(undefined, "夜来风雨声", "雨伞")).toEqual([]);
});

/**
 * A single option that is right makes the item a deed: it neither asks anything nor offers a
 * choice.
 */
const done = { id: "done", text: "已完成", isCorrect: true };

// Each task overrides the defaults of a spoken apple item with a picture. In a text the word
// counts as given when it occurs anywhere in it, unless there is a gap: "苹果树下，我吃___。" holds the
// word but still has to be filled from memory.
test.each<{ name: string; task: Partial<Parameters<typeof findTaskClaims>[0]>; true: GEFTaskClaim[] }>([
  { name: "a word to read out", task: { item: { ...apple, stimulus: text("苹果") } }, true: ["model"] },
  { name: "a line to repeat", task: { item: { ...apple, stimulus: text("跟读：苹果") } }, true: ["model"] },
  {
    name: "a gap in a text that has the word elsewhere",
    task: { item: { ...apple, stimulus: text("苹果树下，我吃___。") } },
    true: ["own_words"],
  },
  {
    name: "a gap beside which its word stands",
    task: {
      item: { ...apple, module: "expression_phrase_practice", stimulus: text("我吃___。") },
    },
    true: [],
  },
  { name: "a picture to name", task: {}, true: ["own_words"] },
  { name: "pictures to choose from", task: { taskType: "selection" }, true: ["own_words", "choice"] },
  {
    name: "something to do",
    task: { taskType: "selection", item: { ...apple, options: [done] } },
    true: ["own_words"],
  },
])("$name: $true", ({ task, true: expected }) => {
  const claims = findTaskClaims({ item: apple, taskType: "speech", guidanceOnly: true, ...task });
  expect((["model", "own_words", "choice"] as const).filter((claim) => claims.has(claim))).toEqual(expected);
  // Rows without an item of their own use the apple with its three options, so only the deed fails
  // to ask.
  expect(claims.has("asks")).toBe(task.item?.options?.length !== 1);
});

test("nobody is to find a word that stands there", () => {
  const claims = findClaims("梨", { item: { ...apple, stimulus: text("苹果") } });
  // One pick shows one phrase only; thirty make it likely that an unfit one would turn up.
  const phrases = Array.from({ length: 30 }, () =>
    pickFeedbackPhrase("category_hint", "mandarin", {}, claims),
  );
  expect(phrases.filter((phrase) => /想一想|想想|会不会/.test(phrase))).toEqual([]);
});

/** Each with what it claims. */
const phrases = Object.entries(FEEDBACK_PHRASES).flatMap(([key, { claims, zh, zhHant }]) =>
  [zh, zhHant].flatMap((list) => list.map((phrase, place) => ({ key, phrase, claims: claims[place]! }))),
);

test("whatever doesn't hold, something true is left to say, in both languages", () => {
  // Only phrases whose sole claim is `nothing` may be said while the set of true claims is empty.
  const harmless = phrases.filter(({ claims }) => claims.join() === "nothing").map(({ phrase }) => phrase);
  const untrue = Object.keys(FEEDBACK_PHRASES).flatMap((key) =>
    (["mandarin", "cantonese"] as const).flatMap((lang) =>
      Array.from({ length: 30 }, () => pickFeedbackPhrase(key, lang, {}, new Set())).filter(
        (phrase) => !harmless.includes(phrase),
      ),
    ),
  );
  // Repeats are removed, so a failure lists each offending phrase once.
  expect([...new Set(untrue)]).toEqual([]);
});

test("a phrase names all that can be read in it", () => {
  // Said only of what was right.
  const isPraise = (key: string) => /_(correct|pass)$|^session_/.test(key);
  const unnamed = phrases.flatMap(({ key, phrase, claims }) => {
    // `findTrueClaims` sets `near` whenever sound or meaning is near, so a phrase that declares
    // one of these has covered the plain `near` as well.
    const named = claims.flatMap((claim): string[] =>
      claim.startsWith("near_") ? [claim, "near"] : [claim],
    );
    const missing = isPraise(key) ? [] : readClaims(phrase).filter((claim) => !named.includes(claim));
    return missing.map((claim) => `${phrase}: ${claim}`);
  });
  expect(unnamed).toEqual([]);
});

// A negation between the noun and the verdict stops a pattern: "意思对了" claims `near_meaning`,
// "意思不对" claims nothing.
test.each<{ advice: string; claims: GEFFeedbackClaim[] }>([
  { advice: "发音很接近！注意每个字的声调和口型", claims: ["near_sound", "near"] },
  { advice: "呢個詞同答案係同一類嘅，再諗下具體係邊個？", claims: ["near_meaning", "own_words"] },
  { advice: "意思对了！发音再清楚些", claims: ["near_meaning"] },
  { advice: "意思不对，再试一次", claims: [] },
  { advice: "很像了，不过意思不一样，再试一次", claims: [] },
  { advice: "加油！说对一半了", claims: ["part"] },
  { advice: "內容都啱！注意下語序", claims: ["all_words"] },
  { advice: "这个发音不太对，我们听听正确的发音", claims: ["model"] },
  { advice: '目标是"苹果"，再试一次', claims: ["only_answer"] },
  { advice: "试着慢慢说，不着急", claims: [] },
])("a judge who writes $advice is passed on only where that is so", ({ advice, claims }) => {
  expect(readClaims(advice)).toEqual(claims);
  const errorAnalysis = { primaryType: "semantic", feedback: advice };
  // No `errorType` is set, so `readAdvice` also compares "苹果" with "梨". Were that pair
  // unclassified, the line about numbers would come back in place of the advice.
  const evaluation = { target: "苹果", actual: "梨", errorAnalysis } as unknown as GEFEvaluationResult;
  // The advice must return unchanged, so no row may contain a clause that counts as praise.
  expect(readAdvice(evaluation, "mandarin", new Set(claims))).toBe(advice);
  // Advice that claims nothing is passed on even when nothing is known to be true.
  expect(readAdvice(evaluation, "mandarin", new Set())).toBe(claims.length > 0 ? undefined : advice);
});
