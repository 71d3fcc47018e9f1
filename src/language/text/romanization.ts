import { computeTextSimilarity } from "./similarity";

export interface RomanizedSyllable {
  initial: string;
  final: string;
  /** The tone digit, or empty; a tone mark counts as no tone. */
  tone: string;
}

// Longer initials stand first, so that gw wins over g and zh over z.
const JYUTPING_INITIALS = "gw kw ng b p m f d t n l g k h z c s j w".split(" ");
const PINYIN_INITIALS = "zh ch sh b p m f d t n l g k h j q x r z c s y w".split(" ");

/** Removes tone marks and tone digits. The dots of ü go with the marks. */
export function stripToneMarks(romanization: string): string {
  return romanization
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .replace(/[1-6](?=\s|$)/g, "");
}

const toBareLetters = (romanization: string) =>
  stripToneMarks(romanization).toLowerCase().replace(/\s+/g, "");

export function computePinyinSimilarity(romA: string, romB: string): number {
  const a = toBareLetters(romA);
  const b = toBareLetters(romB);
  return a && b ? computeTextSimilarity(a, b) : 0;
}

/** Whether both say the same letters once tones and spaces are gone. */
export function isSameRomanization(romA: string, romB: string): boolean {
  const a = toBareLetters(romA);
  return a !== "" && a === toBareLetters(romB);
}

function splitInitial(base: string, initials: readonly string[], tone: string): RomanizedSyllable {
  const initial = initials.find((candidate) => base.startsWith(candidate)) ?? "";
  return { initial, final: base.slice(initial.length), tone };
}

export function parseJyutpingSyllable(syllable: string): RomanizedSyllable {
  const text = syllable.toLowerCase().trim();
  const tone = /[1-6]$/.exec(text)?.[0] ?? "";
  return splitInitial(tone ? text.slice(0, -1) : text, JYUTPING_INITIALS, tone);
}

export function parsePinyinSyllable(syllable: string): RomanizedSyllable {
  const tone = /[1-4]$/.exec(syllable)?.[0] ?? "";
  return splitInitial(stripToneMarks(syllable).toLowerCase().trim(), PINYIN_INITIALS, tone);
}
