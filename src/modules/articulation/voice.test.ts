// @vitest-environment node
import { expect, test } from "vitest";
import { generateArticulationInitialItems, generateArticulationWordItems } from "@/content";
import { toReadings } from "../../../server/voice/readings";
import { CANTONESE_ARTICULATION_BANK } from "./articulation/cantonese.bank";
import { MANDARIN_ARTICULATION_BANK } from "./articulation/mandarin.bank";
import { CANTONESE_TONE_BANK, MANDARIN_TONE_BANK } from "./tones/tones.bank";

/**
 * The order is the rule here: a mark's place plus one is its tone, from the macron for 1 to the
 * grave for 4.
 */
const MARKS = ["\u0304", "\u0301", "\u030c", "\u0300"];

/** qǐng → qing3, as the voice takes it; a syllable without a mark is a light one. */
function numberTone(syllable: string): string {
  // NFD splits a letter from its marks, so that ǐ becomes i and a caron that can be searched for.
  const letters = syllable.normalize("NFD");
  // For qǐng the caron is found at place 2, which gives 3. Without a mark the search gives -1, the
  // sum is 0, and `||` turns that into 5. The two dots of ü aren't among the marks removed below,
  // so NFC joins them to the u again before it becomes v: lǜ ends as lv4.
  const tone = MARKS.findIndex((mark) => letters.includes(mark)) + 1 || 5;
  return (
    letters
      .replace(/[\u0300\u0301\u0304\u030c]/g, "")
      .normalize("NFC")
      .replace("ü", "v") + tone
  );
}

test.each([
  {
    language: "zh",
    texts: [
      ...MANDARIN_TONE_BANK.map(({ char, pinyin }) => [char, pinyin]),
      ...[...generateArticulationInitialItems(), ...generateArticulationWordItems()]
        .concat(MANDARIN_ARTICULATION_BANK.COMPREHENSIVE)
        .map(({ text, pinyin }) => [text, pinyin]),
    ],
    // Syllables are numbered one by one, so the pinyin in the banks needs a space between them.
    spell: (pinyin: string) => pinyin.split(" ").map(numberTone).join(" "),
  },
  {
    language: "yue",
    texts: [
      ...CANTONESE_TONE_BANK.map(({ char, pinyin }) => [char, pinyin]),
      ...CANTONESE_ARTICULATION_BANK.COMPREHENSIVE.map(({ text, pinyin }) => [text, pinyin]),
    ],
    // Jyutping writes its tones as digits already and is compared as it stands.
    spell: (jyutping: string) => jyutping,
  },
] as const)("the local voice ($language) says each text as it is spelled beside it", (bank) => {
  // Faults are gathered as strings and compared once at the end, so that a failure lists all wrong
  // readings and not just the first.
  const faults = bank.texts.flatMap(([text, reading]) => {
    const said = toReadings(text!, bank.language);
    // A few syllables are given to the synthesizer as sounds; its own tests know them.
    return said.includes("[[") || said === bank.spell(reading!) ? [] : `${text}: ${said}, not ${reading}`;
  });
  expect(faults).toEqual([]);
});
