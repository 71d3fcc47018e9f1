/*
 * Checks the rules from judged answer to spoken line: which directive a module gives, how it is
 * scored, what feedback and hint go with it, and which phrase is drawn. Small builders supply a
 * wrong answer, a right one and an attempt context, and each case overrides what it needs. Other
 * tests scan the phrase tables themselves for counts, placeholders, script and length, so a badly
 * edited phrase fails here. Two tests replace Math.random or console.warn and restore them at
 * their end.
 */
import { expect, test, vi } from "vitest";
import { getLexicon } from "@/language";
import type {
  GEFDecisionContext,
  GEFEvaluationResult,
  GEFModuleId,
  GEFTaskClaim,
  GEFTaskType,
} from "../types";
import { COMPANION_PHRASES, TASK_COMPANION_PHRASES } from "./companion.phrases";
import { computeAdaptiveItemScore, decideDirective, guardFalseSpeechPass } from "./directive";
import { buildFeedbackConfig, readAdvice } from "./feedback";
import { FEEDBACK_PHRASES, type GEFFeedbackKey } from "./feedback.phrases";
import { TRAINING_GUIDANCE } from "./guidance";
import { buildSpokenHintText, CATEGORY_SPOKEN_LABELS } from "./hints";
import { pickCompanionPhrase, pickFeedbackPhrase } from "./phrases";
import { MODULE_STRATEGIES } from "./strategies";

/**
 * Defaults to a wrong answer of no known kind with zero confidence, so a case states just what
 * sets it apart.
 */
const answer = (given: Partial<GEFEvaluationResult> = {}): GEFEvaluationResult => ({
  target: "苹果",
  actual: "",
  isCorrect: false,
  confidence: 0,
  matchType: "no_match",
  errorType: "unclassified",
  ...given,
});
const right = answer({ isCorrect: true, matchType: "exact", errorType: "correct", confidence: 0.95 });
/**
 * Four seconds and no run of wrong answers keep the time and frustration rules out of play unless
 * a case asks for them.
 */
const at = (attemptNumber: number, more: Partial<GEFDecisionContext> = {}): GEFDecisionContext => ({
  attemptNumber,
  consecutiveWrong: 0,
  responseTimeMs: 4000,
  ...more,
});

test.each<[string, GEFModuleId, GEFEvaluationResult, GEFDecisionContext, object]>([
  ["right", "expression_naming", right, at(1), { action: "encourage_advance", adaptiveScore: 100 }],
  [
    "right, but past the attempt limit",
    "expression_naming",
    right,
    at(4),
    { action: "skip_with_model", adaptiveScore: 10 },
  ],
  [
    "tolerated, sure",
    "expression_naming",
    { ...right, matchType: "aphasia_tolerance", confidence: 0.8 },
    at(1),
    { shouldRecordToAdaptive: true },
  ],
  [
    "tolerated, less sure",
    "expression_naming",
    { ...right, matchType: "aphasia_tolerance", confidence: 0.79 },
    at(1),
    { action: "encourage_advance", shouldRecordToAdaptive: false },
  ],
  [
    "wrong sound in a word",
    "expression_naming",
    answer({ errorType: "phonemic" }),
    at(1),
    { action: "add_hint_retry", hintType: "initial_sound" },
  ],
  [
    "wrong sound in a sentence",
    "expression_sentence",
    answer({ errorType: "phonemic" }),
    at(1),
    { hintType: "model_audio" },
  ],
  [
    "an earlier answer again",
    "expression_naming",
    answer({ errorType: "perseveration" }),
    at(3),
    {
      action: "clinical_flag",
      secondaryAction: "add_hint_retry",
      clinicalNote: "检测到持续重复：练习者重复了前一轮的输出",
    },
  ],
  [
    "wrong tap repeating the last",
    "expression_structure",
    answer({ errorType: "perseveration" }),
    at(1),
    { action: "add_hint_retry", hintType: "visual" },
  ],
  [
    "slow after two wrong",
    "expression_naming",
    answer({ matchType: "fuzzy", confidence: 0.75 }),
    at(1, { consecutiveWrong: 2, responseTimeMs: 15000 }),
    { action: "adaptive_downgrade", adaptiveScore: 40 },
  ],
  [
    "no rule, attempts left",
    "expression_naming",
    answer({ matchType: "fuzzy", confidence: 0.8 }),
    at(1),
    { action: "add_hint_retry", hintType: "initial_sound", shouldRecordToAdaptive: false },
  ],
  [
    "no rule, last attempt",
    "expression_intent",
    answer({ matchType: "fuzzy", confidence: 0.8 }),
    at(2),
    { action: "skip_with_model", adaptiveScore: 30 },
  ],
  [
    "a spoken answer in a tap module",
    "listening_word",
    answer({ errorType: "no_response" }),
    at(3, { inputType: "speech" }),
    { action: "rest_suggest" },
  ],
  [
    "an order, as people write it",
    "listening_sentence",
    answer({ target: "洗手 -> 吃饭" }),
    at(9),
    { action: "skip_with_model", feedback: expect.stringContaining("洗手 → 吃饭") },
  ],
])("directive: %s", (_, module, evaluation, context, directive) => {
  expect(decideDirective(module, evaluation, context)).toMatchObject(directive);
});

test("a foreign module is refused by name", () => {
  // The cast gets an unknown module past the type check, as data from outside could. The call sits
  // in a function because toThrow has to run it itself.
  expect(() => decideDirective("picture_description" as GEFModuleId, right, at(1))).toThrow(
    "No strategy defined for module: picture_description",
  );
});

// The attempt number alone doesn't set the score: a third attempt at confidence 0.9 in 5 s earns
// 75, more than a second one at 0.5 in 20 s with 70.
test.each([
  [1, 0.95, 3000, 100],
  [2, 0.5, 20000, 70],
  [3, 0.9, 5000, 75],
])("a pass at attempt %i scores by confidence and time", (attempt, confidence, responseTimeMs, score) => {
  expect(computeAdaptiveItemScore({ ...right, confidence }, at(attempt, { responseTimeMs }), true)).toBe(
    score,
  );
});

test("no spoken answer that was judged wrong passes", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // This directive carries an adaptiveScore of 100, as the first row of the directive table shows,
  // so the guard has something to remove.
  const passing = decideDirective("expression_naming", right, at(1));
  const guard = (type: "speech" | "selection") =>
    guardFalseSpeechPass({ type, value: "", timestamp: 0 }, answer(), passing);
  expect(guard("speech")).toMatchObject({ action: "add_hint_retry", shouldRecordToAdaptive: false });
  // The key itself must be gone; the partial match above would let a leftover score through.
  expect(guard("speech")).not.toHaveProperty("adaptiveScore");
  // toBe compares identity: for a tap the guard hands back the very directive it was given.
  expect(guard("selection")).toBe(passing);
  warn.mockRestore();
});

// The visual follows the first attempt and the sound follows the streak. A streak of 8 still plays
// streak_5, and it lasts 1500 ms even without a first-attempt pass.
test.each([
  [1, true, "success_burst", "correct_ding", 1200],
  [1, false, "success_gentle", "correct_ding", 1000],
  [3, true, "success_burst", "streak_3", 1200],
  [8, false, "success_gentle", "streak_5", 1500],
])("a streak of %i, first attempt %s", (streak, first, visual, sound, durationMs) => {
  const feedback = buildFeedbackConfig(
    "encourage_advance",
    "好",
    "好",
    streak,
    first,
    "dialect_accent",
    "提示",
  );
  expect(feedback).toMatchObject({ visual, sound, durationMs });
  // An accent isn't treated as a mistake, so even the analysis text passed in must not show up as
  // an error hint.
  expect(feedback.errorHint).toBeUndefined();
});

test("the error hint: the scores replace it, the judge's own words come before the table's", () => {
  // Index 7 is the eighth parameter, the character scores; taking its type from the function keeps
  // this helper in step with the signature.
  const hint = (analysis?: string, scores?: Parameters<typeof buildFeedbackConfig>[7]) =>
    buildFeedbackConfig("add_hint_retry", "", "", 0, false, "phonemic", analysis, scores).errorHintZhHant;
  expect(hint()).toBe("好接近！我哋分開一個字一個字講");
  expect(hint("慢慢来")).toBe("慢慢来");
  expect(hint("慢慢来", [{ char: "苹", score: 50, isCorrect: false, toneType: 0 }])).toBeUndefined();
});

test("nobody is praised for a mistake of an unknown kind", () => {
  // Without an analysis text and with a kind that has no hint of its own, both languages must stay
  // silent instead of falling back to another kind's hint.
  const feedback = buildFeedbackConfig("add_hint_retry", "再写一遍", "再寫一次", 0, false, "unclassified");
  expect(feedback.errorHint).toBeUndefined();
  expect(feedback.errorHintZhHant).toBeUndefined();
});

// ── Phrases ──────────────────────────────────────────────────────────────────

const TARGET_IN_ALL =
  "semantic_contrast model_listen perseveration_warn neologism_model partial_complete agrammatism_hint skip_with_answer";

test("36 feedback keys hold five different phrases a language, with their placeholders", () => {
  // Counts phrases that contain the text, not occurrences, so a phrase using a placeholder twice
  // counts once.
  const count = (phrases: readonly string[], text: string) => phrases.filter((p) => p.includes(text)).length;
  expect(Object.keys(FEEDBACK_PHRASES)).toHaveLength(36);
  for (const [key, { zh, zhHant }] of Object.entries(FEEDBACK_PHRASES)) {
    // Seven keys name the target in all five phrases, category_hint in two, the rest in none. A
    // new key with a {target} has to be entered here as well.
    const targets = TARGET_IN_ALL.split(" ").includes(key) ? 5 : key === "category_hint" ? 2 : 0;
    const firstChars = key === "phonemic_hint" ? 5 : 0;
    // The key stands on both sides so that a failure tells which entry is wrong; the sets reveal
    // repeated phrases.
    expect([key, new Set(zh).size, new Set(zhHant).size]).toEqual([key, 5, 5]);
    expect([key, count(zh, '"{target}"'), count(zhHant, "「{target}」")]).toEqual([key, targets, targets]);
    expect([key, count(zh, '"{firstChar}"'), count(zhHant, "「{firstChar}」")]).toEqual([
      key,
      firstChars,
      firstChars,
    ]);
  }
});

/** Characters that only one of the two scripts or languages uses. */
const ONLY_TRADITIONAL = /[們個說這來對還過會應樣聽讀寫點嘅喺咗唔啲嚟冇諗揀]/;
const ONLY_SIMPLIFIED = /[们个说这来对还过会应样听读写点谁么为开关紧选]/;
/**
 * These words use characters that Cantonese text may legally contain in the traditional script, so
 * the script pattern alone would miss them.
 */
const MANDARIN_WORDS = /[的們這那沒什麼]|不是|不要|喜歡/;
/**
 * Extended_Pictographic leaves out digits, which the broader Emoji property would match; the u
 * flag is required for \p.
 */
const EMOJI = /\p{Extended_Pictographic}/u;

const texts = [
  ...Object.values(FEEDBACK_PHRASES),
  ...[COMPANION_PHRASES, ...Object.values(TASK_COMPANION_PHRASES)].flatMap((stages) => Object.values(stages)),
  ...Object.values(TRAINING_GUIDANCE),
];
/**
 * flatMap opens the phrase lists and leaves the single guidance strings whole, so both shapes end
 * up in one flat list.
 */
const mandarin = texts.flatMap(({ zh }) => zh);
const cantonese = texts.flatMap(({ zhHant }) => zhHant);

test("no phrase strays into the other script or language, and none holds an emoji", () => {
  // Filtering and comparing with an empty list makes a failure print the offending phrases.
  expect(mandarin.filter((text) => ONLY_TRADITIONAL.test(text) || EMOJI.test(text))).toEqual([]);
  expect(
    cantonese.filter((text) => ONLY_SIMPLIFIED.test(text) || MANDARIN_WORDS.test(text) || EMOJI.test(text)),
  ).toEqual([]);
});

test("companion lines: five general and four a task type, first sounds only where help speaks along", () => {
  for (const lang of ["zh", "zhHant"] as const) {
    const stages = Object.values(COMPANION_PHRASES);
    expect(stages.map((lines) => new Set(lines[lang]).size)).toEqual([5, 5, 5, 5]);
    for (const [taskType, task] of Object.entries(TASK_COMPANION_PHRASES)) {
      expect(Object.values(task).map((lines) => new Set(lines[lang]).size)).toEqual([4, 4, 4, 4]);
      const lines = Object.values(task).flatMap((stage) => stage[lang]);
      const withSound = lines.filter((text) => text.includes("{firstSound}"));
      // Task types not named here fall to 0, so a first sound added to another type fails until it
      // is listed.
      expect(withSound).toHaveLength({ speech: 2, repetition: 1 }[taskType] ?? 0);
      // The placeholder has to close the line after a colon: when no first sound is known, that
      // whole tail is cut and the rest must still read as a sentence.
      expect(withSound.every((text) => text.endsWith("：{firstSound}..."))).toBe(true);
      // All lines with a first sound must belong to the therapist_intervention stage; for types
      // without such lines the list is empty and this passes.
      expect(task.therapist_intervention[lang]).toEqual(expect.arrayContaining(withSound));
    }
  }
});

test("guidance: one or two sentences of 30 to 51 characters", () => {
  const lengths = Object.values(TRAINING_GUIDANCE).flatMap(({ zh, zhHant }) => [zh.length, zhHant.length]);
  // Both bounds are allowed: 30 and 51 pass, 29 and 52 fail.
  expect(lengths.filter((length) => length < 30 || length > 51)).toEqual([]);
});

test("placeholders are filled, and a missing first sound leaves no trace", () => {
  // A fixed random value makes each draw repeatable, which the literal lines below depend on.
  vi.spyOn(Math, "random").mockReturnValue(0);
  expect(pickFeedbackPhrase("skip_with_answer", "cantonese", { target: "蘋果" })).toBe(
    "呢個係「蘋果」，我哋繼續",
  );
  // An unknown key comes back as the text itself instead of throwing.
  expect(pickFeedbackPhrase("no_such_key", "mandarin")).toBe("no_such_key");
  const line = (taskType?: GEFTaskType, firstSound?: string) =>
    pickCompanionPhrase("cantonese", "therapist_intervention", taskType, { firstSound });
  expect(line("speech", "蘋")).toBe("跟我一齊講：蘋...");
  expect(line("speech")).toBe("跟我一齊講");
  // The next test samples random lines and would draw the same one 30 times if the mock stayed.
  vi.restoreAllMocks();
});

test("a line beside a hint speaks of what the hint tells", () => {
  // Thirty draws make it very likely that a line from the wrong pool turns up. With kind_told each
  // line must speak of a kind; without it none may, since the learner hasn't been told one.
  const draw = (...claims: GEFTaskClaim[]) =>
    Array.from({ length: 30 }, () =>
      pickCompanionPhrase("cantonese", "auto_hint", "selection", {}, new Set(claims)),
    );
  expect(draw("kind_told").every((line) => /類|種/.test(line))).toBe(true);
  expect(draw().some((line) => /類|種/.test(line))).toBe(false);
});

// Praise can't stand beside a refused answer. Pure praise is dropped, praise followed by a "但是"
// keeps only what comes after it, and words that already advise pass unchanged. For 五点 against 六点
// the advice names the differing number instead of repeating the vague remark.
test.each([
  {
    target: "五点",
    said: "六点",
    feedback: "很像了，不过意思不一样，再试一次",
    advice: "数字不一样，再对一对",
  },
  { target: "苹果", said: "梨", feedback: "很棒！说得真好！", advice: undefined },
  { target: "苹果", said: "梨", feedback: "说得很好，但是少了颜色", advice: "少了颜色" },
  { target: "我吃饭", said: "饭我吃", feedback: "内容很好！注意一下语序", advice: "内容很好！注意一下语序" },
  { target: "苹果", said: "梨", feedback: "再想想，它是红色的", advice: "再想想，它是红色的" },
])("under a refused $said for $target, $feedback becomes $advice", ({ target, said, feedback, advice }) => {
  const errorAnalysis = { primaryType: "semantic", feedback };
  // Holds just the fields this case needs, hence the double cast below.
  const evaluation = { target, actual: said, isCorrect: false, matchType: "no_match", errorAnalysis };
  expect(readAdvice(evaluation as unknown as GEFEvaluationResult, "mandarin")).toBe(advice);
});

test("what a raised hint level says", () => {
  const hints = { category: "水果|蔬菜", feature: "红色的", firstSound: "苹" };
  // Level 1 tells the kind and nothing more; the bar separates two kinds, and each gets its own
  // measure phrase.
  expect(buildSpokenHintText({ hints }, 1, "mandarin")).toBe("这些是一种水果和一种蔬菜");
  expect(buildSpokenHintText({ hints: { ...hints, category: "身体" } }, 3, "mandarin")).toBe(
    "这是一种身体部位，红色的，第一个字是：苹",
  );
  // A category without a spoken label is dropped rather than read out raw, and here nothing else
  // is left to say.
  expect(buildSpokenHintText({ hints: { category: "星座" } }, 3, "mandarin")).toBeUndefined();
  // Both frames get the same first sound 爸: the frame that opens with it yields the hint, the one
  // that opens with 一边 yields none.
  const sayFirst = (sentenceFrame: string) =>
    buildSpokenHintText({ hints: { sentenceFrame, firstSound: "爸" } }, 3, "mandarin");
  expect(sayFirst("爸爸泡___。")).toBe("第一个字是：爸");
  expect(sayFirst("一边___，一边___。")).toBeUndefined();
  const topic = { hints: { category: "天气" }, module: "reading_sentence" } as const;
  expect(buildSpokenHintText(topic, 3, "mandarin")).toBeUndefined();
  // Romanization in the feature field, in either language, is not fit to be spoken as a
  // description, so no hint results.
  for (const feature of ["hē shuǐ", "jam2 seoi2"]) {
    expect(buildSpokenHintText({ hints: { feature } }, 3, "mandarin")).toBeUndefined();
  }
  expect(Object.keys(CATEGORY_SPOKEN_LABELS)).toHaveLength(59);
});

test("every kind of thing has a spoken hint", () => {
  // Gathers the categories of both lexicons, so a word added with a new category fails below until
  // it gets a label.
  const kinds = (["mandarin", "cantonese"] as const).flatMap((lang) =>
    getLexicon(lang).map(({ hints }) => hints.category),
  );
  expect(kinds.filter((kind) => !CATEGORY_SPOKEN_LABELS[kind])).toEqual([]);
});

test("every feedback key of the rules has phrases", () => {
  // Follows the keys from the strategies to the table, which catches a rule whose phrase entry is
  // missing at run time.
  const keys = MODULE_STRATEGIES.flatMap(({ responseRules }) =>
    responseRules.map((rule) => rule.feedbackKey),
  );
  expect(keys.filter((key: GEFFeedbackKey) => !FEEDBACK_PHRASES[key])).toEqual([]);
});
