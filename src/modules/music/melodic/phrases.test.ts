/*
 * Checks the whole phrase bank against rules that the types can't express: counts per level,
 * lengths, script, pronunciation and words to avoid. Every breach becomes a readable line in one
 * list, which must be empty, so a single run names all the faults at once.
 */
import { pinyin } from "pinyin-pro";
import { getJyutpingList } from "to-jyutping";
import { expect, test } from "vitest";
import { EXCLUDED_CONCEPT_IDS } from "@/content";
import { getLexicon, stripToneMarks } from "@/language";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { MIT_PHRASES } from "./phrases.bank";

/** For each level: how many phrases of each kind, and the shortest and the longest in either language. */
const LEVELS = {
  L1: { needs: 3, daily: 4, social: 3, text: [2, 2], textHK: [2, 2] },
  L2: { needs: 4, daily: 5, social: 1, text: [4, 4], textHK: [4, 5] },
  L3: { needs: 3, daily: 5, social: 2, text: [6, 8], textHK: [6, 9] },
  L4: { needs: 4, daily: 1, social: 5, text: [8, 12], textHK: [9, 11] },
  L5: { needs: 1, daily: 5, social: 4, text: [12, 15], textHK: [12, 13] },
} as const;

/**
 * Both languages go into one list, and each wording is checked against all of it.
 */
const excludedWords = (["mandarin", "cantonese"] as const).flatMap((language) =>
  getLexicon(language).flatMap(({ conceptId, word }) => (EXCLUDED_CONCEPT_IDS.has(conceptId) ? word : [])),
);

/** The melody takes the place of the tones. */
const readMandarin = (text: string) => pinyin(text, { type: "array" }).map(stripToneMarks);
/**
 * The last character of a Jyutping syllable is its tone: "jam2" becomes "jam". A character without
 * a reading stays undefined, which findMisread counts as a fault.
 */
const readCantonese = (text: string) => getJyutpingList(text).map(([, syllable]) => syllable?.slice(0, -1));

/** Characters that sound otherwise alone than in the phrase, or not at all. */
const findMisread = (text: string, read: (text: string) => (string | undefined)[]) =>
  [...text].filter((character, place) => !read(character)[0] || read(character)[0] !== read(text)[place]);

test("fifty phrases can be sung character by character in both languages", () => {
  // Compares the order too: the ids must run from l1-1 to l5-10, ten to a level.
  expect(MIT_PHRASES.map(({ id }) => id)).toEqual(
    [1, 2, 3, 4, 5].flatMap((level) => Array.from({ length: 10 }, (_, i) => `l${level}-${i + 1}`)),
  );
  const faults = Object.entries(LEVELS).flatMap(([level, rules]) => {
    const phrases = MIT_PHRASES.filter((phrase) => phrase.level === level);
    // Two phrases of needs in level 1, where three are due, give "L1: 2 phrases of needs".
    const counts = (["needs", "daily", "social"] as const).flatMap((category) => {
      const count = phrases.filter((phrase) => phrase.category === category).length;
      return count === rules[category] ? [] : `${level}: ${count} phrases of ${category}`;
    });
    const perPhrase = phrases.flatMap((phrase, place) => {
      const { text, textHK, syllables, animationId } = phrase;
      // Both ends are included, so [4, 5] admits four and five characters.
      const fits = ({ length }: string, [shortest, longest]: readonly [number, number]) =>
        length >= shortest && length <= longest;
      // Each entry is truthy when its rule is broken. Most are booleans; the misread entry is a
      // string of the characters concerned, and an empty string means none.
      const broken = {
        "too short or too long": !fits(text, rules.text) || !fits(textHK, rules.textHK),
        "another number of syllables than it says": text.length !== syllables || textHK.length !== syllables,
        "something else than characters": !/^\p{Script=Han}+$/u.test(text + textHK),
        "the wrong script": findTraditional(text) + findSimplified(textHK) !== "",
        "misread when sung": [...findMisread(text, readMandarin), ...findMisread(textHK, readCantonese)].join(
          "",
        ),
        "a figure that isn't its own": animationId !== place,
        "twice in the bank": MIT_PHRASES.some(
          (other) => other !== phrase && (other.text === text || other.textHK === textHK),
        ),
        "a word that the application avoids": [text, textHK].some(
          (words) =>
            rewriteMedicalTerms(words) !== words || excludedWords.some((word) => words.includes(word)),
        ),
      };
      // A boolean prints the rule alone, while a string is added in brackets, so that one sees
      // which characters to replace.
      return Object.entries(broken).flatMap(([rule, found]) =>
        found ? `${phrase.id}, ${text} / ${textHK}: ${rule}${found === true ? "" : ` (${found})`}` : [],
      );
    });
    return [...counts, ...perPhrase];
  });
  expect(faults).toEqual([]);
});
