// @vitest-environment node
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import { generateToneCharacterItems, type ToneItem } from "@/content";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { TONE_CONTOUR_PATHS, TONE_HINTS, TONE_NAMES } from "./display";
import { CANTONESE_TONE_BANK, MANDARIN_TONE_BANK } from "./tones.bank";

/**
 * Splits the bank: smaller ids belong to the rows written by hand, 1 to 31 and 101 to 130, and the
 * others to characters from the word list.
 */
const FIRST_GENERATED_ID = 1000;

const LANGUAGES = {
  mandarin: {
    bank: MANDARIN_TONE_BANK,
    ids: Array.from({ length: 31 }, (_, i) => i + 1),
    /** The tones of each level, in order. */
    tones: ["1234", "1234", "1122344", "11223344", "11223344"],
    /** What the model voice says for the character alone. */
    readAlone: (character: string) => pinyin(character),
    // NFD splits a letter from its tone mark: in táng the acute is found at index 1, which gives
    // tone 2. A reading without a mark gives 0, which is no tone.
    toneOf: (reading: string) =>
      1 +
      ["\u0304", "\u0301", "\u030c", "\u0300"].findIndex((mark) => reading.normalize("NFD").includes(mark)),
    findForeign: findTraditional,
  },
  cantonese: {
    bank: CANTONESE_TONE_BANK,
    ids: Array.from({ length: 30 }, (_, i) => i + 101),
    tones: ["123456", "123456", "111366", "134566", "122346"],
    // The first candidate counts as the reading. If there is none, the result is undefined and
    // shows up as a fault.
    readAlone: (character: string) => getJyutpingCandidates(character)[0]?.[1][0],
    toneOf: (reading: string) => Number(reading.slice(-1)),
    findForeign: findSimplified,
  },
} as const;

test.each(["mandarin", "cantonese"] as const)("%s: the voice says the tone that is drawn", (language) => {
  const { bank, ids, tones, readAlone, toneOf, findForeign } = LANGUAGES[language];
  const fixed = bank.filter(({ id }) => id < FIRST_GENERATED_ID);
  const findFaults = ({ char, pinyin: reading, tone }: ToneItem) => {
    // Looks through the whole bank, so that a generated character with another reading than a
    // fixed one is found too. Mere repetition is a fault only among the fixed rows.
    const readings = new Set(bank.filter((one) => one.char === char).map((one) => one.pinyin));
    const checks: readonly (readonly [isWrong: boolean, fault: string])[] = [
      [readAlone(char) !== reading, `alone it is read ${readAlone(char)}`],
      [toneOf(reading) !== tone, `${reading} isn't tone ${tone}`],
      [readings.size > 1, `stands there as ${[...readings].join(" and ")}`],
      [fixed.filter((one) => one.char === char).length > 1, "comes twice"],
      [findForeign(char) !== "", "is of the other script"],
      [
        [TONE_NAMES, TONE_HINTS, TONE_CONTOUR_PATHS].some((table) => !table[language][tone]),
        `tone ${tone} has no name, hint or contour`,
      ],
    ];
    // Keeps the failed checks with their texts, so that a failing test names each character and
    // its reason.
    return checks.filter(([isWrong]) => isWrong).map(([, fault]) => `${char}: ${fault}`);
  };
  expect({
    faults: bank.flatMap(findFaults),
    ids: fixed.map(({ id }) => id),
    tones: [1, 2, 3, 4, 5].map((level) =>
      fixed
        .filter((one) => one.level === level)
        .map(({ tone }) => tone)
        .sort()
        .join(""),
    ),
  }).toEqual({ faults: [], ids, tones });
});

test("every other character of the word list follows under its own id", () => {
  const following = MANDARIN_TONE_BANK.filter(({ id }) => id >= FIRST_GENERATED_ID);
  // `includes` compares objects by identity, so this relies on the generator returning the same
  // items at every call.
  const left = generateToneCharacterItems().filter((item) => !following.includes(item));
  // The left-out entries must be just these four: a new exclusion or a lost one fails here.
  expect(left.map(({ char, pinyin: reading }) => char + reading).sort()).toEqual(
    ["划huá", "恶ě", "扫sào", "缝féng"].sort(),
  );
});
