/*
 * Checks the generated practice sets against the real concept bank and lexicons rather than
 * against fixtures. Most tests collect the faulty items and expect an empty list, so a failure
 * shows the items themselves. The counts per level are exact and belong to the present bank:
 * adding or regrading a concept means updating them. Other tests pin seeds, shuffles, ids and
 * sample sentences, which must not change unnoticed.
 */
import { describe, expect, test } from "vitest";
import { getLexicon } from "@/language";
import { CONCEPT_BANK, EXCLUDED_CONCEPT_IDS, getConceptById } from "../concepts";
import {
  generateArticulationInitialItems,
  generateArticulationWordItems,
  generateCategoryChoiceItems,
  generateCommandSentenceItems,
  generateCopyWordLevels,
  generateDictationWordLevels,
  generateFillBlankItems,
  generateToneCharacterItems,
  type WordOption,
} from ".";
import { articulationGuideText } from "./articulation";
import { djb2Seed, seededLcgShuffle } from "./seeded";
import { toneOfPinyinSyllable } from "./toneCharacters";
import { estimateStrokeCost, strokeCostLevel } from "./wordLevels";

/**
 * Gives the counts for levels 1 to 5 in that order; an item without a level is counted nowhere.
 */
const countLevels = (items: readonly { level?: number }[]) =>
  [1, 2, 3, 4, 5].map((level) => items.filter((item) => item.level === level).length);

const hasRepeats = (texts: readonly unknown[]) => new Set(texts).size < texts.length;

/** Reads like a message to the author: which item, and what is wrong with it. */
function findOptionFaults(id: string, options: readonly WordOption[] = [], expectedCount: number): string[] {
  // Each check yields either false or a message; the flatMap at the end drops the false ones and
  // puts the id before the rest.
  return [
    options.length !== expectedCount && `${options.length} options instead of ${expectedCount}`,
    options.filter((option) => option.isCorrect).length !== 1 && "not exactly one right option",
    hasRepeats(options.map((option) => option.text)) && "repeated Mandarin option",
    hasRepeats(options.map((option) => option.textHant)) && "repeated Cantonese option",
  ].flatMap((fault) => (fault ? [`${id}: ${fault}`] : []));
}

describe("two devices build the same items", () => {
  test("seeds and orders are exact", () => {
    // The hash starts at 5381 and, for each character, multiplies by 33 and adds its code: "a"
    // gives 177670, "ab" 5863208 and "abc" 193485963.
    expect([djb2Seed(""), djb2Seed("abc")]).toEqual([5381, 193485963]);
    const list = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
    expect(seededLcgShuffle(list, 193485963)).toEqual([1, 3, 5, 2, 9, 7, 0, 6, 4, 8]);
    // A seed with another one added may pass 2^31, where only its remainder counts.
    expect(seededLcgShuffle(list, 193485963 + 2 ** 31)).toEqual(seededLcgShuffle(list, 193485963));
    // The shuffle must leave its input alone, since callers pass lists that they go on using.
    expect(list).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9]);
  });

  test("a set is built once", () => {
    // toBe compares identity, so this fails if the second call builds a new array. Copying and
    // dictation have equal content but must remain two separate objects.
    expect(generateCategoryChoiceItems()).toBe(generateCategoryChoiceItems());
    expect(generateCopyWordLevels()).toEqual(generateDictationWordLevels());
    expect(generateCopyWordLevels()).not.toBe(generateDictationWordLevels());
  });
});

const PRACTISED = CONCEPT_BANK.filter(({ id }) => !EXCLUDED_CONCEPT_IDS.has(id));

test("category choice: every concept that is practised, one right category", () => {
  const items = generateCategoryChoiceItems();
  expect(items.map((item) => item.id)).toEqual(PRACTISED.map((concept) => `gen_${concept.id}`));
  expect(countLevels(items)).toEqual([114, 112, 102, 79, 56]);
  // The number of wrong options stops growing at three: level 1 has two options, level 2 three,
  // and levels 3 to 5 four.
  expect(
    items.flatMap((item) => findOptionFaults(item.id, item.options, Math.min(item.level, 3) + 1)),
  ).toEqual([]);
});

test("category choice: an answer that is true as well is never offered as a wrong one", () => {
  // The argument is a category, not a concept id; the result lists the wrong options offered to
  // all its concepts.
  const offered = (id: string) =>
    generateCategoryChoiceItems()
      .filter((item) => getConceptById(item.id.replace("gen_", ""))?.category === id)
      .flatMap((item) => item.options.filter((option) => !option.isCorrect).map((option) => option.text));
  expect(offered("fruit")).not.toContain("食物");
  expect(offered("food")).not.toContain("水果");
  expect(offered("food")).not.toContain("物品");
  expect(offered("appliance")).not.toContain("电子");
  expect(offered("social")).not.toContain("人物");
});

test("category choice: what the body feels is no mood", () => {
  const items = generateCategoryChoiceItems().filter(({ word }) =>
    ["疼", "生病", "困", "饿", "口渴", "累"].includes(word),
  );
  // Making sure that all six words were found keeps the next check from passing on an empty list.
  // That one looks at right and wrong options alike.
  expect(items).toHaveLength(6);
  expect(items.flatMap(({ options }) => options.filter(({ text }) => text === "情绪"))).toEqual([]);
});

test("commands: easy things that can be asked for, one right word", () => {
  const items = generateCommandSentenceItems();
  expect(countLevels(items)).toEqual([55, 63, 0, 0, 0]);
  expect(hasRepeats(items.map((item) => item.id))).toBe(false);
  expect(items.flatMap((item) => findOptionFaults(item.id, item.options, item.level + 1))).toEqual([]);
  // Collects the options whose word occurs in the sentence of either language. Exactly one may,
  // and it must be the right one; a wrong word that happens to be part of the right one would
  // count as a second.
  const unheard = items.filter(({ sentence, sentenceHant, options = [] }) => {
    const named = options.filter(
      ({ text, textHant }) => sentence.includes(text) || sentenceHant.includes(textHant),
    );
    return named.length !== 1 || !named[0]?.isCorrect;
  });
  expect(unheard).toEqual([]);
});

test("frames: one blank, a picture, and as many wrong words as the level", () => {
  const items = generateFillBlankItems();
  expect(countLevels(items)).toEqual([66, 73, 74, 57, 39]);
  expect(items.map((item) => item.id)).toEqual(items.map((_, index) => 10_000 + index));
  // The generator fills only the first blank, whereas split and join fill every one, so a template
  // with two blanks gives different sentences. A template with none is caught because its full
  // sentence equals the template.
  const faulty = items.filter(
    (item) =>
      item.template.split("___").join(item.answers[0]) !== item.fullSentence ||
      item.templateHant.split("___").join(item.answersHant[0]) !== item.fullSentenceHant ||
      item.fullSentence === item.template ||
      !item.image ||
      item.distractors.length !== item.level ||
      item.distractorsHant.length !== item.level ||
      hasRepeats([...item.answers, ...item.distractors]) ||
      hasRepeats([...item.answersHant, ...item.distractorsHant]),
  );
  expect(faulty).toEqual([]);
});

test.each([
  { image: "/images/apple.jpg", says: ["我想吃苹果", "我想食蘋果"] },
  { image: "/images/tea.jpg", says: ["我想喝茶", "我想飲茶"] },
  { image: "/images/pineapple.jpg", says: ["菠萝是一种水果", "菠蘿係一種生果"] },
  { image: "/images/finger.jpg", says: ["手指是身体的一部分", "手指係身體嘅一部分"] },
  { image: "/images/scissors.jpg", says: ["家里有一把剪刀", "屋企有一把鉸剪"] },
])("frame of $image: $says", ({ image, says }) => {
  // Looks the item up by its picture, because the id is only a running number.
  const item = generateFillBlankItems().find((candidate) => candidate.image === image);
  expect([item?.fullSentence, item?.fullSentenceHant]).toEqual(says);
});

test("tone characters: a Chinese character with one of the four tones", () => {
  const items = generateToneCharacterItems();
  // Nobody practises 病, 肝 or 墓; what a room has chosen keeps its id.
  const all = getLexicon("mandarin").filter(({ word }) => /^\p{Script=Han}/u.test(word));
  // The index is taken before excluded concepts drop out, so their numbers stay unused: if the
  // entry at index 5 is excluded, the ids go from 1004 to 1006.
  const kept = all.flatMap(({ conceptId, word }, index) =>
    EXCLUDED_CONCEPT_IDS.has(conceptId) ? [] : `${1000 + index} ${word[0]}`,
  );
  expect(items.map(({ id, char }) => `${id} ${char}`)).toEqual(kept);
  expect(items.filter(({ char, tone }) => !/^\p{Script=Han}$/u.test(char) || tone < 1)).toEqual([]);
  // A syllable without a tone mark gives 0, which the check above forbids for items. In lǘ and nǚ
  // the mark sits on top of the two dots and must still be read.
  expect(["píng", "guǒ", "ma", "lǘ", "nǚ"].map(toneOfPinyinSyllable)).toEqual([2, 3, 0, 2, 3]);
});

test("writing: words stand at the level of their effort, the shortest first", () => {
  const costs = { 十: 5, 三人: 10, 人口: 12, 医生: 22 };
  expect(Object.keys(costs).map(estimateStrokeCost)).toEqual(Object.values(costs));
  // Fixes the edges of the levels: 8 is still level 1 and 9 already level 2, while 45 is level 4
  // and 46 level 5.
  expect([8, 9, 18, 30, 45, 46].map(strokeCostLevel)).toEqual([1, 2, 2, 3, 4, 5]);
  const groups = generateCopyWordLevels();
  // The total over all levels equals the number of practised concepts, so a word that no level
  // took in would show up here.
  expect(groups.flatMap((group) => group.items)).toHaveLength(PRACTISED.length);
  for (const { items } of groups) {
    const lengths = items.map((item) => item.zh.length);
    expect(lengths).toEqual(lengths.toSorted());
  }
});

test("articulation: fifty characters and fifty words, none twice, each with its initials", () => {
  const sets = [generateArticulationInitialItems(), generateArticulationWordItems()];
  for (const [index, items] of sets.entries()) {
    expect(items).toHaveLength(50);
    expect(hasRepeats(items.map((item) => item.text))).toBe(false);
    // Set 0 holds single characters and set 1 two-character words, hence the expected length of
    // index + 1.
    expect(
      items.filter((item) => item.text.length !== index + 1 || item.guide.includes("undefined")),
    ).toEqual([]);
  }
  // The same initial twice is named once and is no combination, two different ones are joined by 和
  // and end in 组合, and syllables that begin with a vowel get the vowel text.
  expect(articulationGuideText(["bà", "ba"])).toBe("练习双唇音(b)声母。");
  expect(articulationGuideText(["bā", "mǎ"])).toBe("练习双唇音(b)和双唇鼻音(m)声母组合。");
  expect(articulationGuideText(["ān", "ài"])).toBe("元音发音练习。");
});
