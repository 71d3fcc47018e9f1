/*
 * Builds two sets of pronunciation items from the Mandarin lexicon: single characters at level 1
 * and two-character words at level 2. Both start from the same filtered word list, reduce it to
 * text and pinyin, and let one helper remove repeats, cut the list and add a guide text derived
 * from the pinyin. Because the cut comes last, the order of the incoming words decides which of
 * them survive.
 */
import { getLexicon, type LexiconEntry, parsePinyinSyllable } from "@/language";
import { CONCEPT_BANK, EXCLUDED_CONCEPT_IDS } from "../concepts";
import { once } from "./once";
import type { ArticulationItem } from "./types";

const PINYIN_INITIAL_DESCRIPTIONS: Readonly<Record<string, string>> = {
  b: "双唇音(b)",
  p: "双唇送气音(p)",
  m: "双唇鼻音(m)",
  f: "唇齿音(f)",
  d: "舌尖音(d)",
  t: "舌尖送气音(t)",
  n: "舌尖鼻音(n)",
  l: "舌尖边音(l)",
  g: "舌根音(g)",
  k: "舌根送气音(k)",
  h: "舌根擦音(h)",
  x: "舌面擦音(x)",
  zh: "翘舌音(zh)",
  ch: "翘舌送气音(ch)",
  sh: "翘舌擦音(sh)",
  r: "翘舌浊擦音(r)",
  z: "平舌音(z)",
  c: "平舌送气音(c)",
  s: "平舌擦音(s)",
  y: "半元音(y)",
  w: "半元音(w)",
  j: "舌面音(j)",
  q: "舌面送气音(q)",
};
/**
 * The position here is the sort rank, so a frequency that is not listed would get -1 and come
 * before "high".
 */
const FREQUENCY_ORDER = ["high", "mid", "low"];
const MAX_ITEMS = 50;

const splitSyllables = (romanization: string) => romanization.trim().split(/\s+/);

/** Says which initials a word practises; a syllable that begins with its vowel has none. */
export function articulationGuideText(syllables: readonly string[]): string {
  // The set merges equal initials and keeps their first order: "bà ba" names b once and so goes
  // without the ending for combinations.
  const initials = new Set(syllables.map((syllable) => parsePinyinSyllable(syllable).initial));
  initials.delete("");
  const descriptions = [...initials].map((initial) => PINYIN_INITIAL_DESCRIPTIONS[initial]);
  if (descriptions.length === 0) return "元音发音练习。";
  return `练习${descriptions.join("和")}声母${descriptions.length > 1 ? "组合" : ""}。`;
}

/** The Mandarin words of the easier concepts with their difficulty, the most frequent first. */
function listWords(maxDifficulty: number): (LexiconEntry & { difficulty: number })[] {
  const difficulties = new Map(CONCEPT_BANK.map((concept) => [concept.id, concept.difficulty]));
  return getLexicon("mandarin")
    .flatMap((entry) => {
      const difficulty = difficulties.get(entry.conceptId);
      const isWanted =
        difficulty &&
        difficulty <= maxDifficulty &&
        entry.romanization.trim() &&
        !EXCLUDED_CONCEPT_IDS.has(entry.conceptId);
      return isWanted ? [{ ...entry, difficulty }] : [];
    })
    .sort((a, b) => FREQUENCY_ORDER.indexOf(a.frequency) - FREQUENCY_ORDER.indexOf(b.frequency));
}

/** The first fifty items, each text once. */
function toItems(level: number, texts: { text: string; pinyin: string }[]): readonly ArticulationItem[] {
  const pinyinOf = new Map<string, string>();
  // The first reading wins, so a character shared by several words keeps the pinyin of the one
  // listed earliest.
  for (const { text, pinyin } of texts) if (!pinyinOf.has(text)) pinyinOf.set(text, pinyin);
  return [...pinyinOf].slice(0, MAX_ITEMS).map(([text, pinyin]) => ({
    text,
    pinyin,
    guide: articulationGuideText(splitSyllables(pinyin)),
    audioText: text,
    level,
  }));
}

export const generateArticulationInitialItems = once(() =>
  toItems(
    1,
    listWords(2).map(({ word, romanization }) => ({
      text: [...word][0]!,
      pinyin: splitSyllables(romanization)[0]!,
    })),
  ),
);

/**
 * The second sort is stable: difficulty decides first, and words of equal difficulty stay in order
 * of frequency.
 */
export const generateArticulationWordItems = once(() =>
  toItems(
    2,
    listWords(3)
      .filter(({ word }) => word.length === 2)
      .sort((a, b) => a.difficulty - b.difficulty)
      .map(({ word, romanization }) => ({ text: word, pinyin: romanization })),
  ),
);
