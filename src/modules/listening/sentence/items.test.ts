/*
 * Checks how sentences become items, how answers are judged and which stored sentences are let in.
 * The three sources below, one for each task, go through build, which makes a single item without
 * a cloud room. Such items are compared with the expected wording and then answered through
 * evaluateSentenceComprehension. The later tests take the real pool to compare two devices, and
 * hand-made records for readApprovedSentences.
 */
import { expect, test } from "vitest";
import type { ApprovedContentItem, SentenceComprehensionItem } from "@/content";
import { readApprovedSentences } from "./approvedSentences";
import { buildSentenceComprehensionItems, evaluateSentenceComprehension, pickSentenceItemIds } from "./items";
import { getSentenceComprehensionItems } from "./sentences";

/**
 * The feature hint quotes the first four characters. "请坐下" has only three and appears whole, while
 * "請你坐低呀" is cut to "請你坐低", so both cases are covered.
 */
const match: SentenceComprehensionItem = {
  id: "l1-1",
  level: 1,
  type: "match",
  sentence: "请坐下",
  sentenceHant: "請你坐低呀",
  options: [
    { text: "坐下", textHant: "坐低", isCorrect: true },
    { text: "站起来", textHant: "企起身", isCorrect: false },
  ],
};
/**
 * The two lists differ only in their last step, so a Cantonese target that ends in "吃饭" proves the
 * fallback to correctSequence.
 */
const sequence: SentenceComprehensionItem = {
  id: "l3-1",
  level: 3,
  type: "sequence",
  sentence: "先洗手，再吃饭",
  sentenceHant: "先洗手，再食飯",
  correctSequence: ["洗手", "吃饭"],
  correctSequenceHant: ["洗手", "食飯"],
};
/**
 * The builder compares isTrue with false strictly, so it takes a real false, not a missing value,
 * to make the second option right.
 */
const judgment: SentenceComprehensionItem = {
  id: "l4-1",
  level: 4,
  type: "judgment",
  sentence: "雪是黑色的",
  sentenceHant: "雪係黑色嘅",
  isTrue: false,
};

/**
 * The pool holds one sentence of the very level asked for, so a first item exists. No seed is
 * passed, and the tests therefore look for options by text and not by place.
 */
const build = (source: SentenceComprehensionItem, language: "mandarin" | "cantonese" = "mandarin") =>
  buildSentenceComprehensionItems({ pool: [source], language, level: source.level }).gefItems[0]!;

test.each([
  {
    source: match,
    language: "mandarin",
    target: "坐下",
    options: ["坐下", "站起来"],
    hints: { category: "注意句子里的动词", feature: "句子说的是：「请坐下...」" },
  },
  {
    source: match,
    language: "cantonese",
    target: "坐低",
    options: ["企起身", "坐低"],
    hints: { category: "留意句子入面嘅動詞", feature: "句子講緊：「請你坐低...」" },
  },
  {
    source: sequence,
    language: "mandarin",
    target: "洗手 -> 吃饭",
    options: ["吃饭", "洗手"],
    hints: { category: "一共2个步骤", feature: "想想先做什么，再做什么", firstSound: "洗" },
  },
  {
    source: { ...sequence, correctSequenceHant: undefined },
    language: "cantonese",
    target: "洗手 -> 吃饭",
    options: ["吃饭", "洗手"],
    hints: { category: "一共2個步驟", feature: "諗下先做咩，再做咩", firstSound: "洗" },
  },
  {
    source: judgment,
    language: "cantonese",
    target: "雪係黑色嘅",
    options: ["啱", "唔啱"],
    hints: { category: "諗下呢句話啱唔啱", feature: "根據日常經驗判斷" },
  },
] as const)("$source.type in $language: $target", ({ source, language, target, options, hints }) => {
  const item = build(source, language);
  expect(item).toMatchObject({ id: `sentence_${source.id}`, target: { text: target }, hints });
  // Sorting both sides takes the shuffle out of the comparison. The expected list is copied first
  // because "as const" makes it readonly.
  expect(item.options!.map(({ text }) => text).sort()).toEqual([...options].sort());
  const heard = language === "cantonese" ? source.sentenceHant : source.sentence;
  expect(item.stimulus).toEqual({ type: "audio", content: heard });
});

test.each([
  { source: match, value: "坐下", right: "坐下", isCorrect: true },
  { source: match, value: "站起来", right: "坐下", isCorrect: false },
  { source: judgment, value: "不对", right: "不对", isCorrect: true },
  { source: judgment, value: "对", right: "不对", isCorrect: false },
  {
    source: sequence,
    value: "l3-1_seq_correct",
    said: "洗手 -> 吃饭",
    right: "洗手 -> 吃饭",
    isCorrect: true,
  },
  {
    source: sequence,
    value: "l3-1_seq_wrong",
    said: "吃饭 -> 洗手",
    right: "洗手 -> 吃饭",
    isCorrect: false,
  },
  { source: sequence, value: "洗手", right: "洗手 -> 吃饭", isCorrect: false },
])("$value to “$source.sentence” is judged $isCorrect", async ({ source, value, said, right, isCorrect }) => {
  const item = build(source);
  // An option's text is replaced by the id that a tap would submit, while l3-1_seq_correct matches
  // no text and is passed as it is. The single step "洗手" becomes l3-1_seq_0 or l3-1_seq_1, which
  // is not a finished order; it is judged as an option, and the options of a sequence are all
  // marked wrong.
  const id = item.options!.find(({ text }) => text === value)?.id ?? value;
  const input = { type: "selection", value: id, source: said, timestamp: 0 } as const;
  // A finished order reports its source text as actual, any other answer its id. The target is the
  // text of the right option, or the item's own target for a sequence, which has no right option.
  expect(await evaluateSentenceComprehension(item, input)).toMatchObject({
    isCorrect,
    target: right,
    actual: said ?? id,
    confidence: isCorrect ? 1 : 0,
  });
});

test.each([1, 3, 4, 5])("two devices of a cloud room build the same items at level %i", (level) => {
  const cloudItemIds = pickSentenceItemIds(level);
  // The id "unknown" must vanish without taking a place: all five picked ids still come back, in
  // the guide's order.
  const request = { language: "mandarin", level, cloudItemIds: ["unknown", ...cloudItemIds] } as const;
  const pool = getSentenceComprehensionItems();
  const guide = buildSentenceComprehensionItems({ ...request, pool, randomSeed: "s" });
  // The reversed pool makes sure that neither the choice nor the shuffle depends on the order in
  // which a device holds its sentences. The comparison covers the source maps as well as the
  // items.
  const learner = buildSentenceComprehensionItems({ ...request, pool: [...pool].reverse(), randomSeed: "s" });
  expect(learner).toEqual(guide);
  expect(guide.gefItems.map(({ id }) => id)).toEqual(cloudItemIds.map((id) => `sentence_${id}`));
  expect(new Set(cloudItemIds).size).toBe(5);
});

test("approved sentences that can't be answered are left out", () => {
  // The fields are typed as a bare object so that broken records can be written, and they are
  // spread last so that they can replace a default, as the blank sentence does.
  const item = (id: string, fields: object): ApprovedContentItem => ({
    id,
    level: 3,
    sentence: "先洗手，再吃饭",
    _source: "ai_approved",
    ...fields,
  });
  const right = { text: "手", textHant: "手", isCorrect: true };
  const wrong = { text: "脚", textHant: "腳", isCorrect: false };
  const steps = ["洗手", "吃饭"];
  // The record "sequence" stays although its second list is too short, because only that list is
  // dropped. "options alike" fails although exactly one option is right, since both have the same
  // text.
  const read = readApprovedSentences([
    item("match", { type: "match", options: [right, wrong] }),
    item("no options", { type: "match" }),
    item("no right option", { type: "match", options: [wrong, { ...wrong, text: "头", textHant: "頭" }] }),
    item("two right options", { type: "match", options: [right, { ...wrong, isCorrect: true }] }),
    item("options alike", { type: "match", options: [right, { ...right, isCorrect: false }] }),
    item("broken options", { type: "match", options: [null, right] }),
    item("sequence", { type: "sequence", correctSequence: steps, correctSequenceHant: ["洗手"] }),
    item("no steps", { type: "sequence", options: [right, wrong] }),
    item("steps alike", { type: "sequence", correctSequence: ["洗手", "洗手"] }),
    item("judgment", { type: "judgment", isTrue: false }),
    item("no truth", { type: "judgment", options: [right, wrong] }),
    item("no such task", { type: "draw", isTrue: true }),
    item("no sentence", { type: "judgment", isTrue: true, sentence: " " }),
  ]);
  expect(read.map(({ id }) => id)).toEqual(["match", "sequence", "judgment"]);
  expect(read[1], "half a translation is none").not.toHaveProperty("correctSequenceHant");
});
