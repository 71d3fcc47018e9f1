/*
 * Builds the 50 items of each of the five levels and checks their kinds of questions and their
 * answers, then pins the options of two items. Levels 1 and 2 are also held against the category
 * bank itself, so a wrong answer that happens to fit the category is found.
 */
import { expect, test } from "vitest";
import { findQuestionFaults, type ItemKinds, listBroken } from "../items/questionFaults";
import type { NewAphasiaContentItem } from "../items/types";
import { buildSemanticPracticeItem } from ".";
import { SEMANTIC_PRACTICE_CATEGORIES } from "./categories.bank";

/**
 * One entry for each level, in order, with counts that add up to 50. Levels 3 and 4 count both
 * askings of a row, so five rows of opposites make 10; their patterns have no ^, as the second
 * asking puts words before the question.
 */
const KINDS: readonly ItemKinds[] = [
  { "a category's word": [50, /^哪一个属于.+？/] },
  { "a group's word": [50, /^“.+、.+”是一类，哪一个也属于这一类？/] },
  {
    "what an activity needs": [20, /最需要什么/],
    where: [10, /[在去]哪里/],
    "whom to turn to": [10, /找谁/],
    "what a thing is for": [10, /用来做什么/],
  },
  {
    opposite: [10, /“.+”的反义词/],
    "near meaning": [10, /“.+”的意思差不多/],
    use: [10, /是做什么用的/],
    "part of the body": [6, /身体的哪一部分/],
    "part of a thing or place": [4, /(什么的一部分|哪里的东西)/],
    tool: [4, /什么工具/],
    workplace: [6, /哪里工作/],
  },
  {
    "what three words have in common": [25, /^“.+、.+、.+”最相关的是什么？/],
    "the same once more": [25, /^把这些词放在一起，“.+、.+、.+”最合适的是什么？/],
  },
];

/** Categories whose words belong to another one too: a bowl is also a thing for daily use. */
const ALSO_BELONGING: Readonly<Record<string, readonly string[]>> = {
  生活用品: ["餐具", "清洁用品", "床上用品"],
};

const findCategory = (word: string) =>
  SEMANTIC_PRACTICE_CATEGORIES.find(({ words }) => words[0].split(" ").includes(word))?.name[0] ?? "";

function findCategoryFaults({ level, answer, options }: NewAphasiaContentItem): string[] {
  if (level > 2) return [];
  const asked = findCategory(answer);
  // This works one way: a word of 餐具 counts as an answer when 生活用品 is asked for, but not the other
  // way round.
  const fitting = options.filter(({ text }) =>
    [asked, ...(ALSO_BELONGING[asked] ?? [])].includes(findCategory(text)),
  );
  return listBroken({ "another answer belongs to the category too": fitting.length !== 1 });
}

const build = (level: number, index: number) =>
  buildSemanticPracticeItem("reading_semantic_practice", level, index);

test("every question has one right answer, in both languages, and its level's kinds of questions", () => {
  const words = SEMANTIC_PRACTICE_CATEGORIES.flatMap((category) => category.words[0].split(" "));
  // A word may stand in one category, as findCategory stops at the first that holds it.
  expect(words.filter((word, place) => words.indexOf(word) !== place)).toEqual([]);
  expect(
    KINDS.flatMap((kinds, place) => {
      const items = Array.from({ length: 50 }, (_, index) => build(place + 1, index + 1));
      return findQuestionFaults(items, kinds, findCategoryFaults);
    }),
  ).toEqual([]);
});

// The second case shows the words at places 4 and 5, and 6 % 6 = 0 makes the first word the
// answer.
test.each([
  { name: "words of three other categories", level: 1, index: 1, answers: "雨伞 香蕉 自行车 眼睛" },
  {
    name: "a category's last two words ask for its first",
    level: 2,
    index: 5,
    answers: "雨伞 梨 出租车 熊猫",
  },
])("$name", ({ level, index, answers }) => {
  const texts = build(level, index).options.map(({ text }) => text);
  expect(texts.sort()).toEqual(answers.split(" ").sort());
});
