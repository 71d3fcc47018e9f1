/*
 * Guards the hand-written texts of the bank against slips that the types can't catch. Ids and text
 * lengths are compared with a table for each level, topics with a fixed spread, and syllables with
 * the readings that two pronunciation libraries give for a character. Where a single text can be
 * at fault, the offenders are gathered into a list that is expected to be empty, so a failure
 * shows which ones to look at.
 */
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import { stripToneMarks } from "@/language";
import { REPETITION_BANK } from "./repetition.bank";

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** Rooms and records name entries by these ids, so they must never move to another level. */
// biome-ignore format: a level a line
const LEVELS = [
  { level: 1, blocks: [[1, 6], [31, 37], [66, 77]], zh: [1, 3], zhHant: [1, 3] },
  { level: 2, blocks: [[7, 12], [38, 44], [78, 89]], zh: [3, 4], zhHant: [2, 4] },
  { level: 3, blocks: [[13, 18], [45, 51], [90, 101]], zh: [3, 6], zhHant: [3, 6] },
  { level: 4, blocks: [[19, 24], [52, 58], [102, 113]], zh: [6, 10], zhHant: [6, 11] },
  { level: 5, blocks: [[25, 30], [59, 65], [114, 125]], zh: [9, 14], zhHant: [8, 15] },
] as const;

test.each(LEVELS)(
  "level $level has its own ids, and texts of its length",
  ({ level, blocks, ...lengths }) => {
    const entries = REPETITION_BANK.filter((entry) => entry.level === level);
    // The order counts too: the bank is sorted by id and the blocks ascend, so level 1 must give 1
    // to 6, 31 to 37 and 66 to 77, with no id missing or added.
    expect(entries.map(({ id }) => id)).toEqual(blocks.flatMap(([from, to]) => range(from, to)));
    for (const script of ["zh", "zhHant"] as const) {
      const [shortest, longest] = lengths[script];
      // For `zh` at level 1 this is one to three Han characters from start to end, so a space,
      // digit or punctuation mark fails as well as a wrong length. The `u` flag is what makes
      // `\p{Script=Han}` work.
      const fits = new RegExp(`^\\p{Script=Han}{${shortest},${longest}}$`, "u");
      expect(entries.map((entry) => entry[script]).filter((text) => !fits.test(text))).toEqual([]);
    }
  },
);

test("the topics are spread over the levels, and no text comes twice", () => {
  const count = (topic: string, level: number) =>
    REPETITION_BANK.filter((entry) => entry.category === topic && entry.level === level).length;
  const topics = new Set(REPETITION_BANK.map(({ category }) => category));
  // Each topic becomes a pair with its counts for levels 1 to 5, such as 意愿 with [2, 0, 0, 0, 0]
  // for entries 5 and 6. A mistyped topic shows up as a key of its own.
  const spread = Array.from(topics, (topic) => [topic, range(1, 5).map((level) => count(topic, level))]);
  expect(Object.fromEntries(spread)).toEqual({
    饮食: [2, 3, 2, 1, 0],
    学习: [2, 0, 3, 4, 4],
    情感: [4, 2, 0, 2, 4],
    意愿: [2, 0, 0, 0, 0],
    身体: [3, 2, 0, 2, 2],
    社交: [4, 7, 2, 4, 5],
    求助: [0, 2, 0, 1, 0],
    生理: [0, 0, 2, 0, 0],
    环境: [0, 2, 3, 2, 0],
    日常: [6, 4, 5, 3, 2],
    需求: [2, 3, 8, 4, 5],
    练习: [0, 0, 0, 2, 3],
  });
  // A repeated text would make the set smaller than the 125 entries.
  expect(new Set(REPETITION_BANK.map(({ zh }) => zh)).size).toBe(125);
  expect(new Set(REPETITION_BANK.map(({ zhHant }) => zhHant)).size).toBe(125);
});

/** Tones change with the neighbours and in everyday speech; the sounds themselves don't. */
test.each([
  {
    script: "pinyin",
    getText: "zh",
    readings: (character: string) => pinyin(character, { multiple: true, type: "array" }).map(stripToneMarks),
  },
  {
    script: "pinyinHant",
    getText: "zhHant",
    readings: (character: string) => (getJyutpingCandidates(character)[0]?.[1] ?? []).map(stripToneMarks),
  },
] as const)("every syllable of $script is a reading of its character", ({ script, getText, readings }) => {
  const faults = REPETITION_BANK.flatMap((entry) => {
    const characters = [...entry[getText]];
    const syllables = entry[script].split(" ");
    // A missing syllable becomes an empty string and fits no reading; surplus ones are caught by
    // the length check below.
    const fits = characters.every((character, i) =>
      readings(character).includes(stripToneMarks(syllables[i] ?? "")),
    );
    return fits && syllables.length === characters.length ? [] : `${entry.id}: ${entry[script]}`;
  });
  expect(faults).toEqual([]);
  // The comparison above leaves tones out, so this checks how they are written: pinyin with marks
  // and no digits, Jyutping with a digit from 1 to 6 after every syllable and single spaces
  // between.
  const form = script === "pinyin" ? /^[a-zāáǎàēéěèīíǐìōóǒòūúǔùüǖǘǚǜ ]+$/ : /^[a-z]+[1-6]( [a-z]+[1-6])*$/;
  expect(REPETITION_BANK.map((entry) => entry[script]).filter((text) => !form.test(text))).toEqual([]);
});
