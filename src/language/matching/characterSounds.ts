import type { TrainingLanguage } from "@/core";
import { inOneScript, levenshteinDistance, parseJyutpingSyllable, parsePinyinSyllable } from "../text";
import { CANTONESE_SOUNDS } from "./sounds.cantonese.table";
import { MANDARIN_SOUNDS } from "./sounds.mandarin.table";

interface Reading {
  /** The syllable without its tone. */
  letters: string;
  /** All characters read so, in this very tone. */
  alike: string;
}

const TABLES = { mandarin: MANDARIN_SOUNDS, cantonese: CANTONESE_SOUNDS };
const readings = new Map<TrainingLanguage, ReadonlyMap<string, readonly Reading[]>>();

function getReadings(lang: TrainingLanguage): ReadonlyMap<string, readonly Reading[]> {
  const known = readings.get(lang);
  if (known) return known;
  const table = new Map<string, Reading[]>();
  for (const line of TABLES[lang].split("\n")) {
    const [letters = "", ...tones] = line.split(" ");
    for (const tone of tones) {
      const alike = tone.slice(1);
      for (const character of alike) {
        table.set(character, [...(table.get(character) ?? []), { letters, alike }]);
      }
    }
  }
  readings.set(lang, table);
  return table;
}

/** The other characters that sound exactly like this one; none for a longer text. */
export function getHomophones(character: string, lang: TrainingLanguage): string[] {
  const alike = getReadings(lang).get(character) ?? [];
  return alike.flatMap((reading) => [...reading.alike]).filter((other) => other !== character);
}

/** Whether two texts sound alike but for their tones: a recognizer can't tell them apart for sure. */
export function soundAlikeButForTone(a: string, b: string, lang: TrainingLanguage): boolean {
  const [those, these] = [[...a], [...b]];
  const table = getReadings(lang);
  return (
    those.length === these.length &&
    those.every((character, i) => {
      const other = these[i]!;
      const sounds = table.get(other)?.map(({ letters }) => letters);
      return character === other || table.get(character)?.some(({ letters }) => sounds?.includes(letters));
    })
  );
}

/**
 * Whether two characters differ by one sound at most, as when a word comes out nearly right: 瓜 and 花. A rare one, whose sound isn't
 * known, may be alike.
 */
export function soundNearlyAlike(a: string, b: string, lang: TrainingLanguage): boolean {
  const parse = lang === "cantonese" ? parseJyutpingSyllable : parsePinyinSyllable;
  const listSounds = (character: string) =>
    (getReadings(lang).get(character) ?? []).map(({ letters }) => letters.replace("aa", "a"));
  // What rhymes: hua, fa and jia.
  const endOf = (letters: string) => parse(letters).final.replace(/^[iu](?=[aeo])/, "");
  const [those, these] = [listSounds(a), listSounds(b)];
  return (
    a === b ||
    those.length === 0 ||
    these.length === 0 ||
    those.some((one) =>
      these.some((other) => endOf(one) === endOf(other) || levenshteinDistance(one, other) <= 1),
    )
  );
}

/** Sounds that many speakers run together, and recognizers with them: 南 and 蓝, 四 and 是. */
const BLURRED: Readonly<Record<TrainingLanguage, readonly (readonly [RegExp, string])[]>> = {
  mandarin: [
    [/^([zcs])h/, "$1"],
    [/^n/, "l"],
    [/([ei])ng$/, "$1n"],
  ],
  cantonese: [
    [/^n(?!g)/, "l"],
    [/^ng(?=.)/, ""],
    [/^([gk])w(?=o)/, "$1"],
  ],
};

const blurred = new Map<TrainingLanguage, ReadonlyMap<string, readonly string[]>>();

/** How a character sounds in whichever script it is written, as far as everybody tells sounds apart. */
function getBlurredSounds(lang: TrainingLanguage): ReadonlyMap<string, readonly string[]> {
  const known = blurred.get(lang);
  if (known) return known;
  const table = new Map<string, string[]>();
  for (const [written, sounds] of getReadings(lang)) {
    const character = inOneScript(written);
    const letters = sounds.map((sound) =>
      BLURRED[lang].reduce((blur, [clear, one]) => blur.replace(clear, one), sound.letters),
    );
    table.set(character, [...(table.get(character) ?? []), ...letters]);
  }
  blurred.set(lang, table);
  return table;
}

/** Whether a recognizer may write one of these characters for the other within a sentence. Both in one script. */
export function mayBeMixedUp(a: string, b: string, lang: TrainingLanguage): boolean {
  const table = getBlurredSounds(lang);
  const sounds = table.get(b);
  return sounds !== undefined && (table.get(a)?.some((sound) => sounds.includes(sound)) ?? false);
}

/** Whether two characters begin or end alike, as far as everybody tells sounds apart: 孙 and 生. Both in one script. */
export function soundPartlyAlike(a: string, b: string, lang: TrainingLanguage): boolean {
  const parse = lang === "cantonese" ? parseJyutpingSyllable : parsePinyinSyllable;
  const table = getBlurredSounds(lang);
  const listParts = (character: string) => (table.get(character) ?? []).map(parse);
  return listParts(a).some((one) =>
    listParts(b).some(
      (other) => one.final === other.final || (one.initial !== "" && one.initial === other.initial),
    ),
  );
}
