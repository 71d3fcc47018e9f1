// @vitest-environment node
import { expect, test } from "vitest";
import { generateArticulationInitialItems, generateArticulationWordItems } from "@/content";
import { CANTONESE_LEXICON, MANDARIN_LEXICON } from "@/language";
import { toReadings } from "../../server/voice/readings";
import { CANTONESE_ARTICULATION_BANK } from "./articulation/articulation/cantonese.bank";
import { MANDARIN_ARTICULATION_BANK } from "./articulation/articulation/mandarin.bank";
import { CANTONESE_TONE_BANK, MANDARIN_TONE_BANK } from "./articulation/tones/tones.bank";
import { CLASSICAL_POEMS } from "./drills/poems/poems.bank";
import { REPETITION_BANK } from "./expression/repetition/repetition.bank";

const MARKS = ["\u0304", "\u0301", "\u030c", "\u0300"];

/** qǐng → qing3, as the voice takes it; a syllable without a mark is a light one. */
function numberTone(syllable: string): string {
  const letters = syllable.normalize("NFD");
  const tone = MARKS.findIndex((mark) => letters.includes(mark)) + 1 || 5;
  return (
    letters
      .replace(/[\u0300\u0301\u0304\u030c]/g, "")
      .normalize("NFC")
      .replace("ü", "v") + tone
  );
}

const poemLines = Object.values(CLASSICAL_POEMS).flatMap(({ poems }) => poems.flatMap(({ lines }) => lines));

test.each([
  {
    language: "zh",
    texts: [
      ...MANDARIN_TONE_BANK.map(({ char, pinyin }) => [char, pinyin]),
      ...[...generateArticulationInitialItems(), ...generateArticulationWordItems()]
        .concat(MANDARIN_ARTICULATION_BANK.COMPREHENSIVE)
        .map(({ text, pinyin }) => [text, pinyin]),
      ...MANDARIN_LEXICON.map(({ word, romanization }) => [word, romanization]),
      ...REPETITION_BANK.map(({ zh, pinyin }) => [zh, pinyin]),
      ...poemLines.map(([text, , pinyin]) => [text, pinyin]),
    ],
    spell: (pinyin: string) => pinyin.split(" ").map(numberTone).join(" "),
  },
  {
    language: "yue",
    texts: [
      ...CANTONESE_TONE_BANK.map(({ char, pinyin }) => [char, pinyin]),
      ...CANTONESE_ARTICULATION_BANK.COMPREHENSIVE.map(({ text, pinyin }) => [text, pinyin]),
      ...CANTONESE_LEXICON.map(({ word, romanization }) => [word, romanization]),
      ...REPETITION_BANK.map(({ zhHant, pinyinHant }) => [zhHant, pinyinHant]),
      ...poemLines.map(([, text, , jyutping]) => [text, jyutping]),
    ],
    spell: (jyutping: string) => jyutping,
  },
] as const)("the local voice ($language) says each text as it is spelled beside it", (bank) => {
  const faults = bank.texts.flatMap(([text, reading]) => {
    // 唔 and 五 are given to the synthesizer as sounds.
    const said = toReadings(text!, bank.language).replace(/\[\['(m|ng)-?(\d)\]\]/g, "$1$2");
    // So is xiong, and letters are spelled out; the voice's own tests know them.
    const isOtherwise = said.includes("[[") || /[0-9A-Z]/.test(text!);
    const spelled = bank.spell(reading!);
    // In a doubled verb the first third tone rises: 等等 is déngdeng, though 奶奶 isn't.
    const risen = spelled.replace(/(?<verb>[a-z]+)3(?= \k<verb>5)/g, "$<verb>2");
    return isOtherwise || [spelled, risen].includes(said) ? [] : `${text}: ${said}, not ${reading}`;
  });
  expect(faults).toEqual([]);
});
