/**
 * Writes the tables of how characters sound, from which the matcher knows a word by any character of its sound:
 *   tsx scripts/sounds.ts
 */
import { writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { convert, pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { CANTONESE_FUNCTION_WORDS, getLexicon } from "../src/language";
import { charactersOf } from "../src/language/lexicon/characterSets";
import { CLASSICAL_POEMS } from "../src/modules/drills/poems/poems.bank";

// The first level of either standard: the characters in frequent use, and so what a recognizer writes.
const SIMPLIFIED = charactersOf("gbk", 0xb0, 0xd7);
const TRADITIONAL = charactersOf("big5", 0xa4, 0xc6);

/** Of spoken Cantonese. */
const SPOKEN = "佢哋咁乜啱唞攞揸揾餸孭嚿嬲瞓嘥冚喐噚煲偈燶撳嗌冧焗踎踭閂罉篤軚轆糭矇氹掟揼拎掂";

/** Poems have rare characters, and readings of their own for some others. */
const POEM_LINES = Object.values(CLASSICAL_POEMS).flatMap(({ poems }) => poems.flatMap(({ lines }) => lines));

const LANGUAGES = {
  mandarin: {
    characters: [...SIMPLIFIED],
    read: (character: string) => pinyin(character, { toneType: "num" }),
    toDigits: (romanization: string) => convert(romanization, { format: "symbolToNum" }),
    lines: POEM_LINES.map(([text, , reading]) => [text, reading] as const),
  },
  cantonese: {
    // Recognizers write Cantonese in both scripts, and with characters of its own that no standard lists.
    characters: [...TRADITIONAL, ...SIMPLIFIED, ...[...CANTONESE_FUNCTION_WORDS].join(""), ...SPOKEN],
    read: (character: string) => getJyutpingCandidates(character)[0]?.[1][0],
    toDigits: (romanization: string) => romanization,
    lines: POEM_LINES.map(([, text, , reading]) => [text, reading] as const),
  },
} as const;

export type SoundLanguage = keyof typeof LANGUAGES;

export const soundTablePath = (lang: SoundLanguage) =>
  fileURLToPath(new URL(`../src/language/matching/sounds.${lang}.table.ts`, import.meta.url));

/** One line a syllable, under its letters: each tone with the characters that are read so. */
export function buildSoundTable(lang: SoundLanguage): string {
  const { characters, read, toDigits, lines } = LANGUAGES[lang];
  const sounds = new Map<string, Map<string, Set<string>>>();
  const add = (character: string, syllable = "") => {
    const [, letters, tone] = /^([a-zü]+)(\d)$/.exec(syllable) ?? [];
    if (!letters || !tone || !/^\p{Script=Han}$/u.test(character)) return;
    const tones = sounds.get(letters) ?? new Map<string, Set<string>>();
    sounds.set(letters, tones.set(tone, (tones.get(tone) ?? new Set()).add(character)));
  };
  const words = getLexicon(lang);
  for (const character of [...characters, ...words.flatMap(({ word }) => [...word])]) {
    add(character, read(character));
  }
  // Some words have a tone of their own in everyday speech: they sound like either.
  for (const { word, romanization } of words) add(word, toDigits(romanization));
  for (const [text, reading] of lines) {
    const syllables = toDigits(reading).split(" ");
    for (const [place, character] of [...text.replace(/\P{Script=Han}/gu, "")].entries()) {
      add(character, syllables[place]);
    }
  }

  const rows = [...sounds].sort().map(([letters, tones]) => {
    const groups = [...tones].sort().map(([tone, alike]) => tone + [...alike].sort().join(""));
    return [letters, ...groups].join(" ");
  });
  return [
    "// Written by scripts/sounds.ts.",
    "/** A syllable a line: its letters, then each tone with the characters in frequent use that are read so. */",
    `export const ${lang.toUpperCase()}_SOUNDS = \`${rows.join("\n")}\`;`,
    "",
  ].join("\n");
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  for (const lang of Object.keys(LANGUAGES) as SoundLanguage[]) {
    writeFileSync(soundTablePath(lang), buildSoundTable(lang));
  }
}
