// @vitest-environment node
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import {
  type ArticulationItem,
  generateArticulationInitialItems,
  generateArticulationWordItems,
} from "@/content";
import { parseJyutpingSyllable, parsePinyinSyllable, stripToneMarks } from "@/language";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { CANTONESE_ARTICULATION_BANK } from "./cantonese.bank";
import { MANDARIN_ARTICULATION_BANK } from "./mandarin.bank";

/** How a final is written when no initial stands before it. */
const ALONE: Readonly<Record<string, string>> = { i: "yi", u: "wu", ü: "yu", ie: "ye" };

/** How many texts of each form a level holds: characters, or the pattern of four. */
const FORMS = {
  mandarin: { vowel: 12, "3: 2": 50, "4: 3": 26, "4: 4": 4, "5: AABB": 22, "5: ABAB": 20 },
  cantonese: {
    vowel: 15,
    "1: 1": 15,
    "2: 2": 15,
    "3: 2": 15,
    "4: 4": 1,
    "4: 3": 14,
    "5: AABB": 20,
    "5: ABAB": 20,
  },
};

/**
 * What differs between the languages. `isReading` asks whether a character can be read as the
 * syllable written for it, `isCarrier` whether the character played for a vowel really has that
 * final.
 */
const LANGUAGES = {
  mandarin: {
    bank: MANDARIN_ARTICULATION_BANK,
    parse: parsePinyinSyllable,
    /** A syllable may lose its tone, and 一 and 不 change theirs with the next one. */
    isReading: (character: string, syllable: string) =>
      pinyin(character, { multiple: true, type: "array" }).some(
        (reading) =>
          reading === syllable ||
          stripToneMarks(reading) === syllable ||
          ("一不".includes(character) && stripToneMarks(reading) === stripToneMarks(syllable)),
      ),
    // Both sides lose their tones. For the final i, ALONE gives yi, so the carrier must be read yi
    // in some tone; a final not listed there is compared as it is written.
    isCarrier: ({ pinyin: final, audioText = "" }: ArticulationItem) =>
      stripToneMarks(pinyin(audioText)) === stripToneMarks(ALONE[final] ?? final),
  },
  cantonese: {
    bank: CANTONESE_ARTICULATION_BANK,
    parse: parseJyutpingSyllable,
    // The whole syllable must be among the candidates, tone included, so a lost tone is a fault
    // here, unlike in Mandarin. A character without candidates gives false.
    isReading: (character: string, syllable: string) =>
      !!getJyutpingCandidates(character)[0]?.[1].includes(syllable),
    // Only the first reading of the carrier counts. The second condition compares the Mandarin
    // readings of the traditional and the simplified carrier, which catches a pair that isn't the
    // same character in two scripts.
    isCarrier: ({ pinyin: final, audioText = "", audioTextHant = "" }: ArticulationItem) =>
      parseJyutpingSyllable(getJyutpingCandidates(audioTextHant)[0]?.[1][0] ?? "").final === final &&
      pinyin(audioTextHant) === pinyin(audioText),
  },
} as const;

/**
 * 高高兴兴 has a = b and c = d, so it is AABB; 研究研究 has a = c and b = d, so it is ABAB. Four equal
 * characters would count as AABB, which is asked first.
 */
const findPattern = ([a, b, c, d]: string) =>
  a === b && c === d ? "AABB" : a === c && b === d ? "ABAB" : "no pattern";

/**
 * Makes the keys of FORMS: a text of two characters at level 3 becomes "3: 2", and 高高兴兴 at level 5
 * becomes "5: AABB".
 */
function formOf({ text, level }: ArticulationItem): string {
  if (!level) return "vowel";
  return `${level}: ${level === 5 ? findPattern(text) : text.length}`;
}

/** What is wrong with the guides of a syllable entry: sounds that it has and they don't name, or the other way round. */
function findGuideFaults(item: ArticulationItem, parse: typeof parsePinyinSyllable): string[] {
  const syllables = item.pinyin.split(" ").map(parse);
  // Only at level 5 must a guide name the initials. At the other levels the list is empty and that
  // check finds nothing.
  const initials = item.level === 5 ? syllables.map(({ initial }) => initial) : [];
  // Without a Cantonese guide the Mandarin one is looked at twice, so a fault in it is listed
  // twice.
  return [item.guide, item.guideHant ?? item.guide].flatMap((guide) => {
    const sounds: string[] = guide.match(/[a-zü]+/g) ?? [];
    // Finds the endings that a guide tells the learner to close on. In the pattern ng stands
    // before the single letters: 收-ng gives ng, where the other order would stop at n.
    const endings = [...guide.matchAll(/收在?-?(ng|[nmptk])/g)].map(([, ending]) => ending!);
    return [
      ...initials
        .filter((initial) => initial && !sounds.includes(initial))
        .map((one) => `doesn't name ${one}`),
      ...endings
        .filter((one) => !syllables.some(({ final }) => final.endsWith(one)))
        .map((one) => `no -${one}`),
      ...(item.level === 5 && !guide.includes(findPattern(item.text)) ? ["doesn't name its pattern"] : []),
    ];
  });
}

test.each(["mandarin", "cantonese"] as const)(
  "%s: texts, readings and guides belong together",
  (language) => {
    const { bank, parse, isReading, isCarrier } = LANGUAGES[language];
    const isCantonese = language === "cantonese";
    const items = [...bank.VOWEL, ...bank.COMPREHENSIVE];
    // A Mandarin session mixes these texts with the bank, so a bank entry must not repeat one of
    // them. They serve only that comparison and aren't checked themselves.
    const generated = isCantonese
      ? []
      : [...generateArticulationInitialItems(), ...generateArticulationWordItems()];
    const texts = [...items, ...generated].map(({ text }) => text);

    const faults = items.flatMap((item) => {
      const { text, guide, guideHant, level, audioText = "", audioTextHant = "" } = item;
      const syllables = item.pinyin.split(" ");
      // Asks for undefined, not for empty: an empty Cantonese guide stays in the list and fails
      // the sentence check below.
      const guides = guideHant === undefined ? [guide] : [guide, guideHant];
      // Each row pairs a condition that must be false with the words for it. Vowels and levelled
      // entries pass through the same rows, so a row that concerns one kind asks for `level`
      // first. The search for doubles finds the entry itself once, hence more than 1.
      const checks: readonly (readonly [isWrong: boolean, fault: string])[] = [
        [!level && (item.pinyin !== text || !isCarrier(item)), "the carrier isn't read with this final"],
        [
          !!level &&
            (syllables.length !== text.length || ![...text].every((one, i) => isReading(one, syllables[i]!))),
          `is not read ${item.pinyin}`,
        ],
        [!!level && audioTextHant !== (isCantonese ? text : ""), "wrong Cantonese model"],
        [texts.filter((one) => one === text).length > 1, "comes twice"],
        [!guides.every((one) => /^[^。]+。([^。]+。)?$/.test(one)), "a guide isn't one or two sentences"],
        [(guideHant !== undefined) !== isCantonese, "a Cantonese guide is missing, or there is one too many"],
        [findTraditional(guide + audioText) !== "", `not simplified: ${findTraditional(guide + audioText)}`],
        [
          isCantonese && findSimplified(text + guideHant + audioTextHant) !== "",
          `not traditional: ${findSimplified(text + guideHant + audioTextHant)}`,
        ],
        [guides.some((one) => rewriteMedicalTerms(one) !== one), "a medical word"],
      ];
      // A vowel has no syllables to compare its guide with, so the guide faults are sought only
      // where there is a level.
      return [
        ...checks.filter(([isWrong]) => isWrong).map(([, fault]) => fault),
        ...(level ? findGuideFaults(item, parse) : []),
      ].map((fault) => `${text}: ${fault}`);
    });
    // Counts the entries of each form. A form that FORMS doesn't know adds a key of its own, so it
    // fails the comparison just as a wrong number does.
    const forms: Record<string, number> = {};
    for (const item of items) forms[formOf(item)] = (forms[formOf(item)] ?? 0) + 1;
    // Compared as one object, so that a failing run lists all text faults together with the
    // counts.
    expect({ faults, forms }).toEqual({ faults: [], forms: FORMS[language] });
  },
);
