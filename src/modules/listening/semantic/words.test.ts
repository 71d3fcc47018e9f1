/*
 * Checks the words themselves rather than the code that draws from them. findFaults gives one line
 * for each broken rule, and the first test gathers these lines for the whole bank and expects
 * none, so a failure names every faulty word at once. The second test pins ids, levels and the
 * number of answers.
 */
import { expect, test } from "vitest";
import { getSemanticItems, SEMANTIC_ITEM_BANK } from "./items";

const isDistinct = (texts: readonly string[]) => new Set(texts).size === texts.length;

/** An author's faults, in one script at a time. */
function findFaults(word: string, options: readonly string[], othersOfLevel: readonly string[]): string[] {
  const [right = "", ...wrong] = options;
  const faults = {
    "heard twice at its level": othersOfLevel.includes(word),
    "answers alike": !isDistinct(options),
    "an answer too long for a phone": options.some((option) => option.length > 8),
    "the right answer can be found by a character of the word": [...word].some((char) =>
      right.includes(char),
    ),
    "the last hint fits a wrong answer too": wrong.some((option) => option[0] === right[0]),
  };
  return Object.entries(faults).flatMap(([rule, isBroken]) => (isBroken ? `${word}: ${rule}` : []));
}

test("every word can be answered by its meaning, in both languages", () => {
  const faults = SEMANTIC_ITEM_BANK.flatMap((item) => {
    // The word itself is left out by identity, which works because getSemanticItems spreads the
    // very objects of the bank. If it copied them, every word would count as heard twice.
    const others = getSemanticItems().filter((other) => other !== item && other.level === item.level);
    return [
      ...findFaults(
        item.word,
        item.options.map(({ text }) => text),
        others.map(({ word }) => word),
      ),
      ...findFaults(
        item.wordHant,
        item.options.map(({ textHant }) => textHant),
        others.map(({ wordHant }) => wordHant),
      ),
    ];
  });
  expect(faults).toEqual([]);
});

test("ten words a level, in blocks of five; more answers to choose from at the higher levels", () => {
  expect(SEMANTIC_ITEM_BANK.map(({ id }) => id)).toEqual(Array.from({ length: 50 }, (_, i) => `${i + 1}`));
  // Index 4 still gives level 1, index 5 gives level 2, and index 25 starts again at level 1. Ids
  // are positions, so a word inserted in the middle shifts the ids after it.
  SEMANTIC_ITEM_BANK.forEach(({ level }, index) => {
    expect(level).toBe((Math.floor(index / 5) % 5) + 1);
  });
  for (const { level, options, id } of getSemanticItems()) {
    expect(options.length, id).toBe([2, 3, 4, 4, 4][level - 1]);
    expect(options.filter(({ isCorrect }) => isCorrect).length, id).toBe(1);
  }
});
