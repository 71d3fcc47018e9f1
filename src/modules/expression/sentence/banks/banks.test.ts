// @vitest-environment node
import { describe, expect, test } from "vitest";
import { drawingGroups } from "../../../../../pictures/index";
import { STRUCTURE_ITEMS, type StructureItem } from "../structureItems";
import { CONTEXT_SENTENCES_A, CONTEXT_SENTENCES_B } from "./context.bank";
import { FRAME_IMAGES, SENTENCE_FRAMES } from "./frames.bank";
import { KEYWORD_SENTENCES_A, KEYWORD_SENTENCES_B } from "./keyword.bank";
import { fillTemplate, withoutSpaces } from "./rows";
import { CANTONESE_SPACED_SENTENCES, SPACED_SENTENCES } from "./spaced.bank";
import { SUBJECT_FRAMES, TWO_BLANK_FRAMES } from "./spacedFrames.bank";

/**
 * Both ends are included: range(6, 9) gives 6, 7, 8 and 9.
 */
const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);
/**
 * Counts the pieces between single spaces, so a doubled space would count as one more word.
 */
const countWords = (text: string) => text.split(" ").length;
const isWithout = <T>(words: readonly T[], others: readonly T[]) =>
  words.every((word) => !others.includes(word));
/**
 * A set drops duplicates, so it is smaller than the list as soon as one word comes twice.
 */
const hasNoRepeats = (words: readonly string[]) => new Set(words).size === words.length;

/** Each fault in words for the author. */
const tell = (name: string, checks: readonly (readonly [isWrong: boolean, fault: string])[]) =>
  checks.filter(([isWrong]) => isWrong).map(([, fault]) => `${name}: ${fault}`);

// Each shape is a pair: the number of blanks, then the number of distractors. Where a grade has
// two shapes, the first is for its first ten frames and the second for the other ten.
describe("sentence frames", () => {
  test.each([
    { grade: 1, shapes: [[1, 2]] },
    { grade: 2, shapes: [[1, 3]] },
    {
      grade: 3,
      shapes: [
        [2, 3],
        [1, 4],
      ],
    },
    { grade: 4, shapes: [[2, 4]] },
    {
      grade: 5,
      shapes: [
        [2, 4],
        [2, 5],
      ],
    },
  ])("of grade $grade have their ids, blanks and distractors", ({ grade, shapes }) => {
    const frames = SENTENCE_FRAMES.filter(({ level }) => level === grade);
    // Each grade owns two blocks of ten ids, in this order: for grade 3 they are 21 to 30 and 71
    // to 80.
    expect(frames.map(({ id }) => id)).toEqual([
      ...range(10 * grade - 9, 10 * grade),
      ...range(10 * grade + 41, 10 * grade + 50),
    ]);
    // Checks the Mandarin and the Cantonese side of each frame alike. A template with two blanks
    // splits into three pieces at "___", hence the minus one in the count.
    const wrong = frames.flatMap((frame, index) => {
      // Relies on the order checked above: index 9 is the last frame of the first block, index 10
      // the first of the second. A grade with a single shape uses it for both.
      const [blanks, distractors] = shapes[index < 10 ? 0 : shapes.length - 1]!;
      return [
        [frame.template, frame.answers, frame.distractors] as const,
        [frame.templateHant, frame.answersHant, frame.distractorsHant] as const,
      ].flatMap(([template, answers, others]) =>
        tell(template, [
          [template.split("___").length - 1 !== blanks, `has ${blanks} blanks`],
          [answers.length !== blanks, `has ${blanks} answers`],
          [others.length !== distractors, `has ${distractors} distractors`],
          [!isWithout(answers, others) || !hasNoRepeats([...answers, ...others]), "repeats a word"],
        ]),
      );
    });
    // Comparing the whole list with an empty one makes a failure name every fault at once.
    expect(wrong).toEqual([]);
  });

  test("of the first grade have their pictures", () => {
    // Whole-number keys of an object come in ascending order, so the order in which the pictures
    // are written down does not matter.
    expect(Object.keys(FRAME_IMAGES).map(Number)).toEqual([...range(1, 10), ...range(51, 60)]);
    // Twenty frames share 17 different pictures, so adding or merging a picture means changing
    // this number.
    expect(new Set(Object.values(FRAME_IMAGES)).size).toBe(17);
  });
});

describe("spaced sentences", () => {
  test.each([
    { level: 1, ids: [...range(1, 5), ...range(26, 33), ...range(66, 77)], words: [2] },
    { level: 2, ids: [...range(6, 10), ...range(34, 41), ...range(78, 89)], words: [3] },
    { level: 3, ids: [...range(11, 15), ...range(42, 49), ...range(90, 101)], words: [4] },
    { level: 4, ids: [...range(16, 20), ...range(50, 57), ...range(102, 113)], words: [5] },
    { level: 5, ids: [...range(21, 25), ...range(58, 65), ...range(114, 125)], words: range(6, 9) },
  ])("of level $level have their ids and as many words as they should", ({ level, ids, words }) => {
    const sentences = SPACED_SENTENCES.filter((sentence) => sentence.level === level);
    // Each level has blocks of 5, 8 and 12 ids, 25 in all, and the bank must list them in this
    // order.
    expect(sentences.map(({ id }) => id)).toEqual(ids);
    // Leaves the sentences of a wrong length, so a failure shows them in full. Level 5 alone
    // allows a span, from 6 to 9 words.
    expect(sentences.filter(({ text }) => !words.includes(countWords(text)))).toEqual([]);
  });

  test("of levels 2 and 3 have as many words in Cantonese, none twice", () => {
    const ordered = SPACED_SENTENCES.filter(({ level }) => level === 2 || level === 3);
    // The 25 sentences of level 2 and the 25 of level 3.
    expect(Object.keys(CANTONESE_SPACED_SENTENCES)).toHaveLength(50);
    const wrong = ordered.filter(({ id, text }) => {
      // An id without a Cantonese sentence makes countWords throw here instead of adding to the
      // list of faults.
      const cantonese = CANTONESE_SPACED_SENTENCES[id]!;
      return (
        countWords(cantonese) !== countWords(text) ||
        ![text, cantonese].every((one) => hasNoRepeats(one.split(" ")))
      );
    });
    expect(wrong).toEqual([]);
  });

  test("come back whole when their frames are filled", () => {
    // The frames are filled without spaces, so the sentences lose theirs before the two are
    // compared.
    const texts = new Map(SPACED_SENTENCES.map(({ id, text }) => [id, withoutSpaces(text)]));
    const frames = [...SUBJECT_FRAMES, ...TWO_BLANK_FRAMES];
    // A frame that names an unknown sentence finds undefined in the map and fails as well.
    expect(frames.map(({ template, answers }) => fillTemplate(template, answers))).toEqual(
      frames.map(({ sentenceId }) => texts.get(sentenceId)),
    );
    // Every sentence of level 1 has exactly one subject frame, in the order of the bank.
    expect(SUBJECT_FRAMES.map(({ sentenceId }) => sentenceId)).toEqual(
      SPACED_SENTENCES.filter(({ level }) => level === 1).map(({ id }) => id),
    );
    expect(TWO_BLANK_FRAMES.map(({ sentenceId }) => sentenceId)).toEqual([6, 7, 8, 34, 35]);
  });
});

test("keyword sentences can be built from their word banks", () => {
  // Two separate blocks, so the ids jump from 5040 to 5090's block, which starts at 5081.
  expect(KEYWORD_SENTENCES_B.map(({ sentenceId }) => sentenceId)).toEqual([
    ...range(5031, 5040),
    ...range(5081, 5090),
  ]);
  const sentences = [...KEYWORD_SENTENCES_A, ...KEYWORD_SENTENCES_B];
  // The second bank holds 20 of them, as its ids show, which leaves 25 for the first.
  expect(sentences).toHaveLength(45);
  // Keywords are looked for in the text of the sentence and not in its list of words, so one that
  // is only part of a longer word is found too.
  const wrong = sentences.flatMap((sentence) => {
    const { targetSentence, targetSentenceHant, wordBank, wordBankHant, keywords, keywordsHant } = sentence;
    return tell(targetSentence, [
      [countWords(targetSentence) < 4 || countWords(targetSentence) > 6, "4 to 6 words"],
      [countWords(targetSentence) !== countWords(targetSentenceHant), "as many words in Cantonese"],
      [wordBank.length < 7 || wordBank.length > 9, "7 to 9 words in the bank"],
      [wordBank.length !== wordBankHant.length, "as many words in the Cantonese bank"],
      [!hasNoRepeats(wordBank) || !hasNoRepeats(wordBankHant), "no word twice in a bank"],
      [keywords.length !== 2 || keywordsHant.length !== 2, "two keywords"],
      [!keywords.every((word) => targetSentence.includes(word)), "the keywords stand in the sentence"],
      [!keywordsHant.every((word) => targetSentenceHant.includes(word)), "so do the Cantonese ones"],
    ]);
  });
  expect(wrong).toEqual([]);
});

test("situations ask a question that one of their keywords answers", () => {
  const sentences = [...CONTEXT_SENTENCES_A, ...CONTEXT_SENTENCES_B];
  // The two banks must follow on from each other without a gap or a repeated id.
  expect(sentences.map(({ sentenceId }) => sentenceId)).toEqual(range(7001, 7045));
  // A single keyword in the answer is enough here, whereas a word bank sentence must contain both
  // of its keywords.
  const wrong = sentences.flatMap((sentence) => {
    const { targetSentence, targetSentenceHant, context, contextHant, keywords, keywordsHant } = sentence;
    return tell(targetSentence, [
      [!context.endsWith("？") || !contextHant.endsWith("？"), "the situation ends with a question"],
      [targetSentence.length < 3 || targetSentence.length > 15, "3 to 15 characters"],
      [/ /.test(targetSentence + targetSentenceHant), "no spaces"],
      [!keywords.some((word) => targetSentence.includes(word)), "the answer has a keyword"],
      [!keywordsHant.some((word) => targetSentenceHant.includes(word)), "so has the Cantonese one"],
    ]);
  });
  expect(wrong).toEqual([]);
});

test("Cantonese texts are written in traditional characters and Cantonese words", () => {
  // Takes the fields whose names end in "Hant". Wrapping and flattening lets a single text and a
  // list of words go the same way.
  const textsOf = (item: StructureItem) =>
    Object.entries(item).flatMap(([key, value]) => (key.endsWith("Hant") ? [value].flat() : []));
  // A field that is present but undefined becomes the text "undefined", which neither pattern
  // matches.
  const texts = STRUCTURE_ITEMS.flatMap(textsOf).map(String);
  const simplified = /[们这么吗还关对时间谁买东车门边头里从说话饭钱电脸觉让书钟后来]/;
  // The conditions around a character spare words that Cantonese does use: 的士, 利是 and 不停 pass,
  // while 的, 是 or 不 elsewhere is caught.
  const mandarin = /的(?!士)|(?<!利)是|[他她們這哪]|什麼|怎麼|沒|不(?!停)/;
  expect(texts.filter((text) => simplified.test(text) || mandarin.test(text))).toEqual([]);
});

test("every picture is drawn", async () => {
  // The drawings come in groups, each keyed by name; the names of all groups end up in one set.
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  // An item without a picture adds an empty list, which flatMap drops.
  const paths = [...SPACED_SENTENCES, ...SENTENCE_FRAMES, ...STRUCTURE_ITEMS].flatMap(
    ({ image }) => image ?? [],
  );
  // Cuts a path down to the name of its drawing, as "/images/cup.jpg" to "cup". The cut goes by
  // length alone, so a path with another folder or ending yields a wrong name and is reported
  // unless that happens to be drawn.
  expect(paths.filter((path) => !drawn.has(path.slice("/images/".length, -".jpg".length)))).toEqual([]);
});
