// @vitest-environment node
import { expect, test } from "vitest";
import { findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { TONGUE_TWISTERS } from "./twisters.bank";

/** Ids, shortest and longest text, and how many are too long for one line of a record. */
const LEVELS = [
  { ids: [1, 2, 3, 4, 21, 22, 23, 24], length: [8, 13], long: 0 },
  { ids: [5, 6, 7, 8, 25, 26, 27, 28], length: [12, 20], long: 0 },
  { ids: [9, 10, 11, 12, 29, 30, 31, 32], length: [16, 24], long: 3 },
  { ids: [13, 14, 15, 16, 33, 34, 35, 36], length: [16, 35], long: 7 },
  { ids: [17, 18, 19, 20, 37, 38, 39, 40], length: [24, 61], long: 8 },
] as const;
/**
 * A text counts as long only above this, so one of exactly 20 characters still fits.
 */
const LINE = 20;

test("every text has its level's length and stands alone", () => {
  const faults = TONGUE_TWISTERS.flatMap(({ id, text, level }) => {
    // Levels count from 1 and the array from 0: level 2 reads `LEVELS[1]`, which is 12 to 20. The
    // check for doubles below drops the closing 。 with `slice(0, -1)`, as a text that is repeated
    // inside a longer one would be followed by another mark there.
    const [shortest, longest] = LEVELS[level - 1]!.length;
    const checks: readonly (readonly [isWrong: boolean, fault: string])[] = [
      [
        text.length < shortest || text.length > longest,
        `${text.length} characters, not ${shortest} to ${longest}`,
      ],
      [!/^(\p{Script=Han}+，)*\p{Script=Han}+。$/u.test(text), "isn't one sentence in Chinese characters"],
      [findTraditional(text) !== "", `not simplified: ${findTraditional(text)}`],
      [
        TONGUE_TWISTERS.some((one) => one.id !== id && one.text.includes(text.slice(0, -1))),
        "stands in another one",
      ],
      [rewriteMedicalTerms(text) !== text, "a medical word"],
    ];
    return checks.filter(([isWrong]) => isWrong).map(([, fault]) => `${id} ${text}: ${fault}`);
  });
  // The ids are compared in the order of the bank, so moving a twister within its level fails,
  // too. `length` is only copied from the table to make the shapes equal; the lengths themselves
  // are checked above.
  const levels = LEVELS.map(({ length }, index) => {
    const items = TONGUE_TWISTERS.filter(({ level }) => level === index + 1);
    return {
      ids: items.map(({ id }) => id),
      length,
      long: items.filter(({ text }) => text.length > LINE).length,
    };
  });
  expect({ faults, levels }).toEqual({ faults: [], levels: LEVELS });
});
