/*
 * Turns the compact rows of the banks into the tasks that the exercise works with. How the right
 * option is found depends on the bank: glyphs by their script, characters and pictures by
 * comparing them with the target, all other rows by square brackets. The list is built once, when
 * the module loads, and then filtered by level. Its order is that of the spreads below, so a bank
 * moved there would put the ids out of order.
 */
import {
  type CharacterRow,
  GLYPH_AND_PICTURE_ROWS,
  GLYPH_ROWS,
  HEARD_CHARACTER_ROWS,
  SEEN_CHARACTER_ROWS,
} from "./characters.bank";
import { ACTION_ROWS, PICTURE_ROWS } from "./meanings.bank";
import type { CharDiscriminationTask, LexicalFormTask, VisualWordFormTask } from "./types";
import { BLANK_ROWS, HEARD_WORD_ROWS, SEEN_WORD_ROWS, type WordRow, WRITTEN_FORM_ROWS } from "./words.bank";

/**
 * Being Han writing is what makes an option right: "★ 人 ◆" gives false, true, false.
 */
const readGlyphs = (glyphs: string) =>
  glyphs.split(" ").map((display) => ({ display, isChar: /^\p{Script=Han}$/u.test(display) }));

/** Options in both languages, divided by spaces, the right one in square brackets. */
function readOptions(texts: string, textsHant: string) {
  // Options are paired by place, and only the brackets in texts are looked for, so both lists need
  // the same order: "[付钱] 理发" with "[畀錢] 剪髮" gives 付钱/畀錢 as right and 理发/剪髮 as wrong.
  const others = textsHant.split(" ");
  return texts.split(" ").map((text, place) => {
    const isCorrect = text.startsWith("[");
    // The default stands in where the Cantonese list is shorter, and leaves an empty text.
    const read = (option = "") => (isCorrect ? option.slice(1, -1) : option);
    return { text: read(text), textHant: read(others[place]), isCorrect };
  });
}

const readForms = (forms: string, formsHant: string) =>
  readOptions(forms, formsHant).map(({ text, textHant, isCorrect }) => ({
    display: text,
    displayHant: textHant,
    isCorrect,
  }));

function toCharacterTask(row: CharacterRow): CharDiscriminationTask {
  // A row without traditional forms uses its one form for both languages. Only char is compared
  // with the target, so charactersHant must keep the order of characters: in row 27, 问 and 問 both
  // stand last.
  const [id, target, characters, targetHant = target, charactersHant = characters] = row;
  const options = [...characters].map((char, place) => ({
    char,
    charHant: charactersHant[place] ?? "",
    isCorrect: char === target,
  }));
  return { id, level: 2, type: "char_discrimination", target, targetHant, options };
}

function toWordTask([id, words, wordsHant]: WordRow): LexicalFormTask {
  const options = readOptions(words, wordsHant).map(({ text, textHant, isCorrect }) => ({
    word: text,
    wordHant: textHant,
    isCorrect,
  }));
  return { id, level: 4, type: "lexical_form", options };
}

function toHeardWordTask(row: WordRow): LexicalFormTask {
  const task = toWordTask(row);
  // The word to say is taken from the right option, so the two can't differ. Without a right
  // option both targets are undefined, and getHeardText gives an empty text.
  const right = task.options.find(({ isCorrect }) => isCorrect);
  return { ...task, listenMode: true, target: right?.word, targetHant: right?.wordHant };
}

/** In the order of their ids. */
export const VISUAL_WORD_FORM_TASKS: readonly VisualWordFormTask[] = [
  ...GLYPH_ROWS.map(([id, glyphs]): VisualWordFormTask => {
    return { id, level: 1, type: "char_existence", options: readGlyphs(glyphs) };
  }),
  ...GLYPH_AND_PICTURE_ROWS.map(([id, glyphs]): VisualWordFormTask => {
    return { id, level: 1, type: "char_vs_image", options: readGlyphs(glyphs) };
  }),
  ...SEEN_CHARACTER_ROWS.map(toCharacterTask),
  ...HEARD_CHARACTER_ROWS.map((row) => ({ ...toCharacterTask(row), listenMode: true }) as const),
  ...WRITTEN_FORM_ROWS.map(([id, forms, formsHant]): VisualWordFormTask => {
    return { id, level: 3, type: "correct_form", subType: "word", options: readForms(forms, formsHant) };
  }),
  ...BLANK_ROWS.map(([id, context, characters, contextHant, charactersHant]): VisualWordFormTask => {
    const options = readForms(characters, charactersHant);
    return { id, level: 3, type: "correct_form", subType: "char_context", context, contextHant, options };
  }),
  ...SEEN_WORD_ROWS.map(toWordTask),
  ...HEARD_WORD_ROWS.map(toHeardWordTask),
  ...PICTURE_ROWS.map(([id, word, ...pictures]): VisualWordFormTask => {
    const options = pictures.map(([file, label, labelHant]) => ({
      imageUrl: `/images/${file}.jpg`,
      label,
      labelHant,
      isCorrect: label === word,
    }));
    // The bank gives the word in Mandarin only; its Cantonese form is the name of the right
    // picture: 月亮 becomes 月光. The word must therefore be written exactly like one of the Mandarin
    // names.
    const wordHant = options.find(({ isCorrect }) => isCorrect)?.labelHant ?? "";
    return { id, level: 5, type: "word_to_image", word, wordHant, options };
  }),
  ...ACTION_ROWS.map(
    ([id, [word, wordHant], [question, questionHant], answers, answersHant]): VisualWordFormTask => {
      const options = readOptions(answers, answersHant);
      return { id, level: 5, type: "word_to_action", word, wordHant, question, questionHant, options };
    },
  ),
];

export const getVisualWordFormTasksOfLevel = (level: number): readonly VisualWordFormTask[] =>
  VISUAL_WORD_FORM_TASKS.filter((task) => task.level === level);
