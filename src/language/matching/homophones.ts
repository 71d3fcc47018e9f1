/*
 * Looks up the syllable of a character, without tone marks, and tells whether two different
 * characters share one. Both languages feed a single map, which is built on the first lookup and
 * reused from then on.
 */
import { getLexicon } from "../lexicon";
import { stripToneMarks } from "../text";
import { CHAR_PINYIN_GROUPS } from "./characters.table";

let readings: Map<string, string> | undefined;

/** A character keeps the first reading found: the table's, else the Mandarin lexicon's, else Jyutping. */
function buildReadings(): Map<string, string> {
  const table = new Map<string, string>();
  for (const [syllable, characters] of Object.entries(CHAR_PINYIN_GROUPS)) {
    for (const character of characters) table.set(character, syllable);
  }
  for (const entry of [...getLexicon("mandarin"), ...getLexicon("cantonese")]) {
    const characters = [...entry.word];
    const syllables = stripToneMarks(entry.romanization).toLowerCase().split(/\s+/);
    // Syllables are matched to characters by position, so with unequal counts a character could
    // get its neighbour's reading.
    if (characters.length !== syllables.length) continue;
    characters.forEach((character, i) => {
      if (!table.has(character)) table.set(character, syllables[i]!);
    });
  }
  return table;
}

export function lookupCharPinyin(character: string): string | undefined {
  readings ??= buildReadings();
  return readings.get(character);
}

export function isHomophoneChar(target: string, answer: string, targetRomanization?: string | null): boolean {
  if (target.length !== 1 || answer.length !== 1 || target === answer) return false;
  const targetSyllable = targetRomanization
    ? stripToneMarks(targetRomanization).toLowerCase().trim()
    : lookupCharPinyin(target);
  // Two characters without a reading would both give undefined and compare as equal, so the
  // target's syllable must exist first.
  return Boolean(targetSyllable) && targetSyllable === lookupCharPinyin(answer);
}
