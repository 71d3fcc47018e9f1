// @vitest-environment node
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import { stripToneMarks } from "@/language";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { listBroken } from "../items/questionFaults";
import { buildCategoryCopyItem, CATEGORY_COPY_PINYIN } from ".";
import { CATEGORY_COPY_WORDS } from "./words.bank";

const LEVELS = [1, 2, 3, 4, 5];
const ITEMS_PER_LEVEL = 40;

/** In a word, some syllables lose their tone. */
const isReadingOf = (character: string, syllable = "") => {
  // A character may have several readings, and the syllable may match one of them with its tone or
  // without: for 子, both "zǐ" and "zi" pass. A syllable with a wrong tone mark matches neither
  // list. One that is missing becomes the empty string and fails too.
  const readings = pinyin(character, { multiple: true, type: "array" });
  return readings.includes(syllable) || readings.map(stripToneMarks).includes(syllable);
};

test("every category has ten words of its own, written and read rightly", () => {
  // Faults are collected, not asserted one by one, so a single run names every bad word with its
  // level and category. CATEGORY_COPY_PINYIN keeps one reading for each simplified word, the last
  // one listed; a word that is listed twice with different readings therefore shows up as read in
  // two ways. The search for doubles also finds the word itself, hence more than one.
  const faults = LEVELS.flatMap((level) =>
    CATEGORY_COPY_WORDS[level]!.flatMap(({ category, words }) =>
      words.flatMap(([word, wordHant, reading]) =>
        listBroken({
          "not one to four characters": [word, wordHant].some((one) => !/^\p{Script=Han}{1,4}$/u.test(one)),
          "in the other script": findTraditional(word) + findSimplified(wordHant) !== "",
          "a character that Cantonese doesn't have": [...wordHant].some(
            (character) => !getJyutpingCandidates(character)[0]?.[1].length,
          ),
          "a reading that isn't the word's":
            reading.split(" ").length !== word.length ||
            !reading.split(" ").every((syllable, i) => isReadingOf(word[i]!, syllable)),
          "read in two ways": CATEGORY_COPY_PINYIN[word] !== reading,
          "twice in its category":
            words.filter(([other, otherHant]) => other === word || otherHant === wordHant).length > 1,
          "a word that the application avoids": rewriteMedicalTerms(word) !== word,
        }).map((fault) => `${level} ${category}, ${word} ${wordHant}: ${fault}`),
      ),
    ),
  );
  // Five categories of ten words at every level: pickCategoryCopyWords relies on these sizes to
  // give different groups.
  const sizes = LEVELS.map((level) => CATEGORY_COPY_WORDS[level]!.map(({ words }) => words.length).join(" "));
  expect({ faults, sizes }).toEqual({ faults: [], sizes: Array(5).fill("10 10 10 10 10") });
});

test.each(LEVELS)("no group of level %i comes twice", (level) => {
  // Forty items over five categories make eight passes through each.
  const items = Array.from({ length: ITEMS_PER_LEVEL }, (_, i) =>
    buildCategoryCopyItem("writing_category_copy", level, i + 1),
  );
  expect(new Set(items.map(({ answer }) => answer)).size).toBe(ITEMS_PER_LEVEL);
  expect(new Set(items.map(({ answerHant }) => answerHant)).size).toBe(ITEMS_PER_LEVEL);
});

// Item 1 is in pass 0 and starts at 2 with step 1: places 2, 3 and 4 of the first category. Item
// 40 is in pass 7 and starts at 80 + 21 = 101 with step 3: places 1, 4 and 7 of the fifth.
test.each([
  {
    level: 1,
    index: 1,
    category: "水果",
    group: ["橙子", "葡萄", "西瓜"],
    groupHant: ["橙", "提子", "西瓜"],
  },
  { level: 3, index: 40, category: "练习动作", group: ["写", "唱", "选"], groupHant: ["寫", "唱", "揀"] },
])("item $index of level $level is the same everywhere", ({ level, index, category, group, groupHant }) => {
  expect(buildCategoryCopyItem("writing_category_copy", level, index)).toMatchObject({
    answer: group.join("、"),
    acceptableAnswers: [group.join("、"), group.join("")],
    acceptableAnswersHant: [groupHant.join("、"), groupHant.join("")],
    hints: { category },
  });
});
