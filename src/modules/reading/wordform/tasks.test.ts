// @vitest-environment node
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import { stripToneMarks } from "@/language";
import { allDrawings } from "../../../../pictures";
import { pickVisualWordFormItemIds } from "./session";
import { getVisualWordFormTasksOfLevel, VISUAL_WORD_FORM_TASKS } from "./tasks";
import type { VisualWordFormTask } from "./types";

// biome-ignore format: a type a line
const TYPES = [
  { type: "char_existence", level: 1, from: 1, to: 8, options: 3 },
  { type: "char_vs_image", level: 1, from: 9, to: 16, options: 2 },
  { type: "char_discrimination", level: 2, from: 17, to: 40, options: 3 },
  { type: "correct_form", level: 3, from: 41, to: 62, options: 3 },
  { type: "lexical_form", level: 4, from: 63, to: 84, options: 3 },
  { type: "word_to_image", level: 5, from: 85, to: 97, options: 3 },
  { type: "word_to_action", level: 5, from: 98, to: 106, options: 2 },
] as const;

/**
 * Both ends belong to the range, as in TYPES.
 */
const isBetween = (id: number, from: number, to: number) => from <= id && id <= to;
const isDistinct = (texts: readonly string[]) => new Set(texts).size === texts.length;
/**
 * Counts the places where two words differ: 手机 and 手表 give 1. Words of unequal length give
 * Infinity, which can't pass for the single change that findFaults asks for.
 */
const countChanges = (text: string, other: string) =>
  text.length === other.length ? [...text].filter((char, place) => char !== other[place]).length : Infinity;

/** Every sound that a character has in the language, tones apart. */
const SOUNDS = {
  // With multiple, one character yields all its readings and not just the commonest.
  mandarin: (char: string) =>
    pinyin(char, { multiple: true, type: "array", nonZh: "removed" }).map(stripToneMarks),
  // The candidates are pairs of a character and its readings, so [0][1] holds those of the one
  // passed in. Jyutping ends a syllable with its tone as a digit: faa1 becomes faa. A character
  // without readings gives an empty list, which findFaults reports.
  cantonese: (char: string) => (getJyutpingCandidates(char)[0]?.[1] ?? []).map((s) => s.replace(/\d/g, "")),
};

/** The texts of a task in one language: a field's Cantonese twin stands beside it. */
function readTexts(fields: object, isCantonese: boolean): Record<string, string> {
  const texts = Object.entries(fields).filter(([, value]) => typeof value === "string");
  // The twins are spread last and so replace the plain fields: char 问 with charHant 問 becomes char
  // 問. A text without a twin, such as the display of a glyph, stays as it is in both languages.
  const twins = isCantonese ? texts.filter(([name]) => name.endsWith("Hant")) : [];
  return Object.fromEntries([
    ...texts.filter(([name]) => !name.endsWith("Hant")),
    ...twins.map(([name, text]) => [name.replace("Hant", ""), text]),
  ]);
}

/** An author's faults, in one language at a time. */
function findFaults(task: VisualWordFormTask, language: "mandarin" | "cantonese"): string[] {
  // Kinds of task name their fields differently. Those that a task lacks are undefined here, and
  // the rules below count on that.
  const { target, word, context, question } = readTexts(task, language === "cantonese");
  const options = task.options.map((option) => {
    const { display, char, word, label, text } = readTexts(option, language === "cantonese");
    return {
      text: display ?? char ?? word ?? label ?? text ?? "",
      isRight: "isChar" in option ? option.isChar : option.isCorrect,
    };
  });
  const texts = options.map(({ text }) => text);
  const right = options.find(({ isRight }) => isRight)?.text ?? "";
  const wrong = options.filter(({ isRight }) => !isRight).map(({ text }) => text);
  const soundsOf = SOUNDS[language];
  // One shared reading is enough to count as alike, so all readings of a character matter, not
  // only the usual one.
  const soundsAlike = (text: string, other: string) =>
    soundsOf(text).some((sound) => soundsOf(other).includes(sound));
  // The ids of the heard tasks: 37 to 40 are characters of level 2, 81 to 84 words of level 4.
  const isHeard = isBetween(task.id, 37, 40) || isBetween(task.id, 81, 84);
  // Tasks whose options are whole words. The other tasks of correct_form have a sentence with a
  // blank and single characters to fill it.
  const hasForms = task.type === "lexical_form" || ("subType" in task && task.subType === "word");

  // Each key states a rule, and its value is true when the rule is broken. For one right answer
  // among three options, two must be wrong. A context with one blank splits at ___ into exactly 2
  // parts; a blank task needs that, and a task of any other kind must not have it.
  const faults = {
    "exactly one right answer": wrong.length !== options.length - 1,
    "options alike": !isDistinct(texts),
    "an empty text or a stray mark": texts.some((text) => !text || /[[\]\s]/.test(text)),
    "a character that the language doesn't have": [...texts.join("")].some(
      (char) => /\p{Script=Han}/u.test(char) && soundsOf(char).length === 0,
    ),
    "a mark that is writing or a picture":
      task.type === "char_existence" &&
      wrong.some((text) => !/^[\p{S}\p{Po}]$/u.test(text) || /\p{Emoji}/u.test(text)),
    "no picture beside the character":
      task.type === "char_vs_image" && !wrong.every((text) => /^\p{Emoji}\uFE0F?$/u.test(text)),
    "the right answer is the word asked for":
      (target ?? (task.type === "word_to_image" ? word : right)) !== right,
    "heard, and only there": "listenMode" in task !== isHeard || (isHeard && !target),
    "a character that sounds like the one heard":
      isHeard && task.level === 2 && wrong.some((text) => soundsAlike(text, right)),
    "a wrong form changes one character": hasForms && wrong.some((text) => countChanges(text, right) !== 1),
    "one blank for one character":
      (task.type === "correct_form" && !hasForms) !== (context?.split("___").length === 2) ||
      (context !== undefined && texts.some((text) => text.length !== 1)),
    "a question ends in ： or ？": question !== undefined && !/[：？]$/.test(question),
  };
  // Puts the id and the options before the broken rule, so that a failure tells which row of a
  // bank to look at.
  return Object.entries(faults).flatMap(([rule, isBroken]) =>
    isBroken ? `${task.id} ${texts.join(" ")}: ${rule}` : [],
  );
}

test("every task has its place and one right answer, in both languages", () => {
  const tasks = [1, 2, 3, 4, 5].flatMap(getVisualWordFormTasksOfLevel);
  // TYPES unrolls to the ids 1 to 106 in order, so a task that is missing, doubled, misplaced or
  // short of an option shows up as a difference.
  expect(tasks.map(({ id, level, type, options }) => ({ id, level, type, options: options.length }))).toEqual(
    TYPES.flatMap(({ type, level, from, to, options }) =>
      Array.from({ length: to - from + 1 }, (_, i) => ({ id: from + i, level, type, options })),
    ),
  );
  // Compares lists instead of counting, so that a failure prints the faults themselves.
  expect(
    tasks.flatMap((task) => [...findFaults(task, "mandarin"), ...findFaults(task, "cantonese")]),
  ).toEqual([]);
});

test.each(TYPES)("the right answer of $type stands now here, now there", ({ level, type, options }) => {
  const tasks = getVisualWordFormTasksOfLevel(level).filter((task) => task.type === type);
  const places = tasks.map((task) =>
    task.options.findIndex((option) => ("isChar" in option ? option.isChar : option.isCorrect)),
  );
  // As many different places as there are options: among three, the right one has to stand first,
  // second and third at least once.
  expect(new Set(places).size).toBe(options);
});

test.each([
  { level: 1, from: 1, to: 16, count: 6 },
  { level: 5, from: 85, to: 106, count: 6 },
  { level: 6, from: 0, to: 0, count: 0 },
])("a room gets $count different tasks of level $level", ({ level, from, to, count }) => {
  const ids = pickVisualWordFormItemIds(level, "cantonese");
  // Counted over a Set, so an id drawn twice would leave fewer than 6.
  expect(new Set(ids).size).toBe(count);
  expect(ids.filter((id) => !isBetween(Number(id), from, to))).toEqual([]);
});

test("every picture to tap is drawn", async () => {
  // Drawings are keyed by bare name; this gives them the same form of path that tasks.ts builds
  // from the file names in the bank.
  const drawn = new Set(Object.keys(await allDrawings()).map((name) => `/images/${name}.jpg`));
  const pictures = VISUAL_WORD_FORM_TASKS.flatMap(({ options }) =>
    options.flatMap((option) => ("imageUrl" in option ? option.imageUrl : [])),
  );
  // 13 picture tasks with 3 options each. The number also keeps the next check from passing on an
  // empty list.
  expect(pictures).toHaveLength(39);
  expect(pictures.filter((picture) => !drawn.has(picture))).toEqual([]);
});
