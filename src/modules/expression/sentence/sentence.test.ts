/*
 * Checks the sentence exercises from the list of items, through the building of a session, to the
 * verdict on an answer. Templates and scores are tested by calling their functions directly.
 * Verdicts go through the `judge` helper, which builds a real session of one item but replaces
 * listening and understanding with fakes, so each case decides what was heard. Many cases find
 * their item by its Mandarin sentence, so rewording that sentence in a bank breaks them.
 */
import { expect, test, vi } from "vitest";
import type { evaluateSpeechResponse, GEFEvaluationResult, GEFInput } from "@/engine";
import { createSentenceEvaluation } from "./evaluation";
import { parseFrameTemplate } from "./frameTemplate";
import { STRUCTURE_LEVELS } from "./levels";
import { isSentenceBuilt, passesSentenceScores, scoreWordBankSentence } from "./scoring";
import { buildExpressionStructureItems } from "./sessionItems";
import { getStructureItemsForLevel, pickStructureItemIds, STRUCTURE_ITEMS } from "./structureItems";

test("the list has enough sentences for every level, numbered through", () => {
  // Ids run from 1 without gaps or repeats, in list order.
  expect(STRUCTURE_ITEMS.map(({ id }) => id)).toEqual(STRUCTURE_ITEMS.map((_, index) => index + 1));
  const counts = [1, 2, 3, 4, 5].map((level) => getStructureItemsForLevel(level).length);
  // Level 1 is left out here because it has only a lower bound, on the next line.
  expect(counts.slice(1)).toEqual([45, 50, 45, 45]);
  expect(counts[0]).toBeGreaterThan(45);
  const easiest = getStructureItemsForLevel(1);
  // Level 1 shows three words, so a frame with one answer needs at least two distractors.
  // Comparing the offenders with an empty list makes a failure print them.
  expect(easiest.filter((item) => item.form !== "frame_completion" || item.distractors.length < 2)).toEqual(
    [],
  );
});

test("what is built is read aloud whole", () => {
  const find = (sentence: string) => STRUCTURE_ITEMS.find((item) => item.targetSentence === sentence);
  // A sentence that is not found is undefined, which fails the match.
  expect(find("爷爷睡觉")).toMatchObject({ targetSentenceHant: "爺爺瞓覺" });
  // Both blanks, without the word between them.
  expect(find("妈妈做饭")).toMatchObject({ level: 2, targetSentenceHant: "媽媽煮飯" });
});

test("a guide's choice means the same words in the same order on every device", () => {
  for (const level of [1, 2, 3, 4, 5] as const) {
    const ids = pickStructureItemIds(level);
    // Five different ids, with no sentence picked twice.
    expect(new Set(ids).size).toBe(5);
    // The unknown id in front must be dropped without taking a place or shifting the others.
    const build = (seed: string) =>
      buildExpressionStructureItems(
        level,
        "cantonese",
        5,
        STRUCTURE_LEVELS[level],
        ["unknown", ...ids],
        seed,
      );
    expect(build("room").items.map(({ id }) => id)).toEqual(ids.map((id) => `es_${id}`));
    // Compares items and metas together, so whatever the seed decides has to come out the same
    // twice.
    expect(build("room")).toEqual(build("room"));
  }
  // A level that does not exist yields no ids and does not throw.
  expect(pickStructureItemIds(6)).toEqual([]);
});

test("a frame with two answers and four distractors offers both answers and three others", () => {
  // Found by its beginning, so the test does not depend on the item's number.
  const frame = getStructureItemsForLevel(2).find((item) => item.targetSentence.startsWith("因为外面"))!;
  const { items, metas } = buildExpressionStructureItems(2, "mandarin", 5, STRUCTURE_LEVELS[2], [
    `${frame.id}`,
  ]);
  const [item] = items;
  // The answers are joined with "|" in the order of the blanks, while the frame hint is the
  // sentence already filled in.
  expect(item).toMatchObject({
    target: { text: "下雨|雨伞" },
    hints: { sentenceFrame: "因为外面在下雨，所以我们带了雨伞", firstSound: "下" },
  });
  const meta = metas.get(item!.id)!;
  // Five options less two answers leave room for three distractors. Both sides are sorted because
  // only the choice matters here, not the order. The check of the form narrows the type; another
  // form would compare false with the list and fail.
  expect(meta.form === "frame_completion" && [...meta.options].sort()).toEqual(
    ["下雨", "雨伞", "勺子", "镜子", "枕头"].sort(),
  );
});

test.each([
  { template: "___ 在 ___", segments: [0, " 在 ", 1] },
  { template: "我用 ___ 喝水", segments: ["我用 ", 0, " 喝水"] },
  { template: "____", segments: [0, "_"] },
  { template: "没有空格", segments: ["没有空格"] },
  { template: "", segments: [] },
])("the frame '$template' falls into its texts and blanks", ({ template, segments }) => {
  // A blank has an empty value, so its index stands in for it. "____" splits into an empty text
  // and "_", which gives blank 0 and then the text "_".
  const parts = parseFrameTemplate(template).map(({ value, blankIndex }) => value || blankIndex);
  expect(parts).toEqual(segments);
});

// Scores stand in the order meaning, keyword order, known words, length. For "公 园 散步" both
// keywords are found in the joined text, but only 散步 is one of the four target words, hence 25,
// and one word too few costs 15. It passes because 公 and 园 occur in the sentence and so are not
// strange.
test.each([
  { name: "the model sentence", words: "爷爷 在 公园 散步", scores: [100, 100, 100, 100], passes: true },
  {
    name: "the keywords turned round",
    words: "散步 在 公园 爷爷",
    scores: [100, 40, 100, 100],
    passes: true,
  },
  {
    name: "one word too many",
    words: "爷爷 在 公园 散步 蓝",
    scores: [100, 100, 100, 85],
    passes: true,
  },
  {
    name: "two words too many",
    words: "爷爷 在 公园 散步 的 蓝",
    scores: [100, 100, 100, 70],
    passes: false,
  },
  { name: "a keyword made of two words", words: "公 园 散步", scores: [100, 100, 25, 85], passes: true },
  { name: "one keyword missing", words: "爷爷 在 公园", scores: [50, 100, 75, 85], passes: false },
  { name: "none", words: "蓝", scores: [0, 0, 0, 55], passes: false },
])("$name", ({ words, scores, passes }) => {
  const [chosen, target] = [words.split(" "), "爷爷 在 公园 散步"];
  const result = scoreWordBankSentence(chosen, target, ["公园", "散步"]);
  // Relies on the order in which `scoreWordBankSentence` writes its properties.
  expect(Object.values(result)).toEqual(scores);
  expect(isSentenceBuilt(chosen, target, result)).toBe(passes);
});

test("all cards of a word bank together are no sentence", () => {
  // A whole bank contains the keywords, so the scores alone would let it pass; the limit of one
  // strange word has to refuse it. Each level 4 sentence therefore needs at least two distractors
  // that do not occur in it.
  const passing = getStructureItemsForLevel(4).filter((item) => {
    if (item.form !== "intent_realization") throw new Error(item.form);
    const { wordBank, targetSentence, keywords } = item;
    return isSentenceBuilt(
      wordBank,
      targetSentence,
      scoreWordBankSentence(wordBank, targetSentence, keywords),
    );
  });
  expect(passing.map(({ targetSentence }) => targetSentence)).toEqual([]);
});

// Both limits are inclusive, and each failing row misses just one of them by a single point.
test.each([
  { semantic_score: 60, syntax_score: 40, passes: true },
  { semantic_score: 59, syntax_score: 100, passes: false },
  { semantic_score: 60, syntax_score: 39, passes: false },
])("meaning $semantic_score with order $syntax_score passes: $passes", ({ passes, ...scores }) => {
  expect(passesSentenceScores({ ...scores, lexical_score: 100, fluency_score: 100 })).toBe(passes);
});

/**
 * Its 60 characters are more than `MIN_RECORDING_LENGTH`, so it is judged as speech.
 */
const RECORDING: GEFInput = { type: "speech", value: "A".repeat(60), source: "audio/mp4", timestamp: 0 };

/** Judges an answer to the sentence of this level that has this target. */
async function judge(
  level: 1 | 2 | 3 | 4 | 5,
  targetSentence: string,
  input: GEFInput,
  heard: Partial<GEFEvaluationResult> = {},
  verdict = "",
) {
  // A target that this level lacks throws here, before anything is judged.
  const { id } = getStructureItemsForLevel(level).find((item) => item.targetSentence === targetSentence)!;
  const { items, metas } = buildExpressionStructureItems(level, "mandarin", 1, STRUCTURE_LEVELS[level], [
    `${id}`,
  ]);
  // Hears a wrong answer unless `heard` says otherwise; it is spread last so that it overrides the
  // defaults.
  const listen = vi.fn(async (target: string) => ({
    target,
    actual: "",
    isCorrect: false,
    matchType: "no_match",
    errorType: "semantic",
    ...heard,
  }));
  // The last argument takes the place of the check by meaning. The default verdict, an empty text,
  // counts as neither right nor wrong.
  const evaluate = createSentenceEvaluation(
    level,
    "mandarin",
    metas,
    listen as unknown as typeof evaluateSpeechResponse,
    async () => verdict,
  );
  return { result: await evaluate(items[0]!, input, { previousOutputs: [] }), listen };
}

// In the first case one of two keywords gives a confidence of 0.5 + 0.5 * 0.5 = 0.75. Accuracy and
// completeness rise to 75 with it, while fluency keeps its 70.
test.each([
  {
    name: "one keyword of two is enough, in either script",
    level: 4,
    target: "爷爷 在 公园 里 散步",
    heard: { actual: "去公園玩", aiScores: { accuracy: 16, fluency: 70, completeness: 16 } },
    result: {
      ...{ isCorrect: true, confidence: 0.75, errorType: "correct" },
      aiScores: { accuracy: 75, fluency: 70, completeness: 75 },
    },
    feedback: "读得很好！",
  },
  {
    name: "a situation has its own praise",
    level: 5,
    target: "祝你生日快乐",
    heard: { actual: "生日快乐" },
    result: { isCorrect: true, confidence: 1 },
    feedback: "表达得不错！关键词说得很好！",
  },
  {
    name: "other words may be as good",
    level: 5,
    target: "我牙疼",
    heard: { actual: "这里不舒服", isCorrect: true, errorAnalysis: { feedback: "" } as never },
    result: { isCorrect: true, errorType: "correct" },
    feedback: "说得不错！",
  },
  {
    name: "a keyword in a sentence with another meaning says nothing",
    level: 1,
    target: "我想吃苹果",
    heard: { actual: "我不想吃苹果" },
    result: { isCorrect: false },
  },
  {
    name: "a sentence put in order has no keywords",
    level: 3,
    target: "妈妈 在 做饭",
    heard: { actual: "妈妈" },
    result: { isCorrect: false, errorType: "semantic" },
  },
  {
    name: "nothing heard stays nothing heard",
    level: 1,
    target: "爸爸吃饭",
    heard: { errorType: "no_response" },
    result: { isCorrect: false, errorType: "no_response" },
  },
] as const)("spoken: $name", async ({ level, target, heard, result, ...rest }) => {
  const judged = await judge(level, target, RECORDING, heard);
  expect(judged.result).toMatchObject(result);
  // A case that names no feedback demands that there is none.
  expect(judged.result.errorAnalysis?.feedback).toBe("feedback" in rest ? rest.feedback : undefined);
  // The listener is given the sentence without spaces.
  expect(judged.listen.mock.calls[0]![0]).toBe(target.replaceAll(" ", ""));
});

// In a frame only the words for the blanks are compared, so 吃饭 is right, not the whole sentence.
// In the last case one of two keywords gives 50, below the 60 needed, and two of five words give
// 40.
test.each([
  { level: 1, target: "爸爸吃饭", value: "吃饭", result: { isCorrect: true } },
  { level: 1, target: "爸爸吃饭", value: "洗澡", result: { isCorrect: false, errorType: "semantic" } },
  { level: 3, target: "妈妈 在 做饭", value: "妈妈 在 做饭", result: { isCorrect: true } },
  {
    level: 3,
    target: "妈妈 在 做饭",
    value: "做饭 在 妈妈",
    result: { isCorrect: false, errorType: "ordering" },
  },
  {
    level: 4,
    target: "爷爷 在 公园 里 散步",
    value: "爷爷 散步",
    result: {
      isCorrect: false,
      errorType: "agrammatism",
      aiScores: { accuracy: 50, fluency: 0, completeness: 40 },
      modelSentence: "爷爷在公园里散步",
    },
  },
] as const)("arranged at level $level: '$value'", async ({ level, target, value, result }) => {
  const judged = await judge(level, target, { type: "selection", value, timestamp: 0 });
  expect(judged.result).toMatchObject(result);
  expect(judged.listen).not.toHaveBeenCalled();
});

// An unclear verdict normally leaves the answer unjudged. 祝我生日快乐 is wrong even so, because it has
// a keyword but turns the model's meaning round.
test.each([
  { said: "长大一岁啦", verdict: "CORRECT", result: { isCorrect: true, errorType: "correct" } },
  { said: "长大一岁啦", verdict: "WRONG", result: { isCorrect: false, errorType: "semantic" } },
  { said: "长大一岁啦", verdict: "Error checking answer.", result: { isUnjudged: true } },
  { said: "祝我生日快乐", verdict: "", result: { isCorrect: false, errorType: "semantic" } },
])("in own words $said, found '$verdict', is $result", async ({ said, verdict, result }) => {
  const judged = await judge(5, "祝你生日快乐", RECORDING, { actual: said }, verdict);
  expect(judged.result).toMatchObject(result);
  // Without the flag in the case, the result must have undefined here; false would fail.
  expect(judged.result.isUnjudged).toBe("isUnjudged" in result || undefined);
});

// 不知道 is refused before the verdict is asked for, so even CORRECT changes nothing. 没看见 also sounds
// like not knowing, but 看 is among `SENSES`, so it is passed on. WRONG turns "no_response" into
// "semantic", because something was said.
test.each([
  { said: "你没事吧", verdict: "CORRECT", result: { isCorrect: true, errorType: "correct" } },
  { said: "你没事吧", verdict: "WRONG", result: { isCorrect: false, errorType: "semantic" } },
  { said: "你没事吧", verdict: "", result: { isUnjudged: true, modelSentence: "祝你生日快乐" } },
  { said: "哎呀，没看见", verdict: "", result: { isUnjudged: true } },
  { said: "不知道", verdict: "CORRECT", result: { isCorrect: false, errorType: "no_response" } },
  { said: "", verdict: "", result: { isCorrect: false, errorType: "no_response" } },
])("in a situation $said, found $verdict, is $result", async ({ said, verdict, result }) => {
  const heard = { actual: said, errorType: "no_response" };
  const judged = await judge(5, "祝你生日快乐", RECORDING, heard, verdict);
  expect(judged.result).toMatchObject(result);
});

test("a recording without sound is a wrong answer, not a request to the judges", async () => {
  // Four characters are too few for a recording, so the value is judged like arranged words and
  // matches no keyword.
  const { result, listen } = await judge(5, "祝你生日快乐", { ...RECORDING, value: "AAAA" });
  expect(result.isCorrect).toBe(false);
  expect(listen).not.toHaveBeenCalled();
});
