// @vitest-environment node
import { pinyin } from "pinyin-pro";
import { getJyutpingText } from "to-jyutping";
import { expect, test } from "vitest";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { listBroken } from "../items/questionFaults";
import { buildPoemReadingItem, countPoemItems } from ".";
import { CLASSICAL_POEMS } from "./poems.bank";

/** For each level: how many lines its poems have, and how many characters a line. */
const LEVELS = [
  { poems: [4, 4, 4, 4, 4], lines: [3, 5] },
  { poems: [4, 4, 4, 4, 4], lines: [7] },
  { poems: [4, 4, 4, 4, 4], lines: [5] },
  { poems: [4, 4, 4, 4, 4], lines: [7] },
  { poems: [8, 8, 10, 8, 8], lines: [5, 7, 10] },
];

/** Where a reader heard another one of a character's readings than the machine. A new line's own belong here. */
const CORRECTED = {
  pinyin: "曲qū 朝zhāo 还huán 了liǎo 铺pū 蹊xī 朝zhāo 还huán 琶pá 帖tiě 长zhǎng 朝zhāo",
  jyutping:
    "處cyu3 處cyu3 朝ziu1 輕hing1 重cung4 行hang4 上soeng5 嶺ling5 泊bok6 寺zi6 泊bok6 菲fei1 寺zi6 處cyu3 " +
    "長zoeng2 復fuk6 朝ziu1 青cing1 生sang1 昨zok6 重zung6 生sang1 朝ziu1 眸mau4 生sang1",
};

/**
 * Runs through the levels in ascending order, as number-like keys do in an object. The corrected
 * readings are gathered in this order, so moving a poem also moves its entries in CORRECTED.
 */
const poems = Object.values(CLASSICAL_POEMS).flatMap((tier) => tier.poems);

/**
 * Compares two readings syllable by syllable and names the character wherever they differ. For
 * 曲项向天歌 the bank says qū and the library something else at place 0, which gives 曲qū; syllables
 * that agree give nothing.
 */
const findCorrected = (text: string, reading: string, heardByMachine: string) => {
  const machine = heardByMachine.split(" ");
  // One index serves for the text and both readings, which works because a character has one
  // syllable. That is checked separately, among the faults below.
  return reading.split(" ").flatMap((syllable, i) => (syllable === machine[i] ? [] : text[i] + syllable));
};

// Readings can't be tested against the library alone, since it mishears some characters. So the
// differences themselves are compared with a fixed list: a new one is either a slip in the bank or
// a correction to be entered in CORRECTED, at its place in the order.
test("every poem has its level's form, both scripts and both readings", () => {
  // The title is checked like a line, but has no readings, so the test for syllables passes it by.
  // The characters found at fault become part of the message, which spares the search for them.
  const faults = poems.flatMap(({ title, titleHant, lines }) =>
    [[title, titleHant] as const, ...lines].flatMap(([text, textHant, ...readings]) =>
      listBroken({
        "something else than characters": !/^\p{Script=Han}+$/u.test(text + textHant),
        "scripts of unequal length": text.length !== textHant.length,
        [`not simplified: ${findTraditional(text)}`]: findTraditional(text) !== "",
        [`not traditional: ${findSimplified(textHant)}`]: findSimplified(textHant) !== "",
        "a syllable for each character": readings.some((one) => one.split(" ").length !== text.length),
      }).map((fault) => `${title}, ${text}: ${fault}`),
    ),
  );
  // Line lengths are reduced to the different ones and sorted as numbers. Without the comparison
  // function they would be sorted as text, and level 5 would give 10, 5, 7 instead of 5, 7, 10.
  const levels = Object.values(CLASSICAL_POEMS).map((tier) => ({
    poems: tier.poems.map(({ lines }) => lines.length),
    lines: [...new Set(tier.poems.flatMap(({ lines }) => lines.map(([text]) => text.length)))].sort(
      (a, b) => a - b,
    ),
  }));
  const lines = poems.flatMap((poem) => poem.lines);
  // Pinyin is worked out from the simplified text and Jyutping from the traditional one, so each
  // library gets the script that belongs to its reading. A character is listed again for each
  // place where it differs: 朝zhāo stands there three times, for 朝辞, 朝如 and 一朝.
  const corrected = {
    pinyin: lines.flatMap(([text, , reading]) => findCorrected(text, reading, pinyin(text))).join(" "),
    jyutping: lines
      .flatMap(([, text, , reading]) => findCorrected(text, reading, getJyutpingText(text)))
      .join(" "),
  };
  // A session gathers the lines of one title.
  const titles = new Set(poems.map(({ title }) => title)).size;
  // Everything is compared in one go, so that a single failing run shows the faults, counts and
  // readings together.
  expect({ faults, levels, corrected, titles }).toEqual({
    faults: [],
    levels: LEVELS,
    corrected: CORRECTED,
    titles: 25,
  });
});

test.each([
  { level: 1, index: 1, title: "咏鹅", line: 0, answer: "鹅鹅鹅", answerHant: "鵝鵝鵝" },
  { level: 1, index: 20, title: "梅花", line: 3, answer: "为有暗香来", answerHant: "為有暗香來" },
  { level: 5, index: 17, title: "木兰诗", line: 0, answer: "唧唧复唧唧", answerHant: "唧唧復唧唧" },
  { level: 5, index: 42, title: "月下独酌", line: 7, answer: "行乐须及春", answerHant: "行樂須及春" },
])(
  "item $index of level $level is line $line of $title",
  ({ level, index, title, line, answer, answerHant }) => {
    expect(countPoemItems(level)).toBe(level === 5 ? 42 : 20);
    // Only the fields named here are compared. The expected category lacks the 高频 of the tier's
    // name, and the accepted answers hold the simplified line alone, although the item has a
    // traditional answer too.
    expect(buildPoemReadingItem("special_poem_reading", level, index)).toMatchObject({
      poemTitle: title,
      activeSegmentIndex: line,
      prompt: `跟读古诗：${answer}`,
      answer,
      answerHant,
      acceptableAnswers: [answer],
      hints: { category: level === 5 ? "长歌" : "五言绝句", sentenceFrame: title },
    });
  },
);
