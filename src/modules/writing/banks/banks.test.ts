/*
 * Checks the writing texts in two ways. First each bank is held against a table of expected counts
 * and lengths, and each text against a list of rules on wording, syllables, script and repetition.
 * Then sessions are built for three combinations of type and level in both languages, to see that
 * they draw distinct texts in the right script. Broken rules are gathered as readable lines and
 * compared with an empty list, so one run names all the faults.
 */
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import { EXCLUDED_CONCEPT_IDS } from "@/content";
import { getLexicon, stripToneMarks } from "@/language";
import { rewriteMedicalTerms } from "@/speech";
import { buildWritingSessionItems, type WritingTrainingType } from ".";
import { WRITING_COPY_BANK } from "./copy.bank";
import { WRITING_DICTATION_BANK } from "./dictation.bank";
import { WRITING_FREE_PROMPTS } from "./freePrompts.bank";
import { WRITING_TEXTS } from "./sessionItems";

/** For each level, how many texts there are, and the shortest and the longest in either language. */
// biome-ignore format: a bank a paragraph
const BANKS = [
  { type: "COPY", bank: WRITING_COPY_BANK,
    counts: [10, 9, 8, 5, 5], lengths: [[1, 1], [2, 2], [3, 3], [6, 8], [11, 14]] },
  { type: "DICTATION", bank: WRITING_DICTATION_BANK,
    counts: [9, 9, 8, 5, 5], lengths: [[1, 1], [2, 2], [3, 3], [7, 7], [13, 16]] },
  { type: "FREE", bank: WRITING_FREE_PROMPTS,
    counts: [8, 8, 8, 8, 8], lengths: [[5, 16], [5, 16], [5, 16], [5, 16], [5, 16]] },
] as const;

/**
 * The words of the excluded concepts from both lexicons together, so a text in one language is
 * also searched for the other's words.
 */
const excludedWords = (["mandarin", "cantonese"] as const).flatMap((language) =>
  getLexicon(language).flatMap(({ conceptId, word }) => (EXCLUDED_CONCEPT_IDS.has(conceptId) ? word : [])),
);

/**
 * Accepts a syllable that is one of the character's readings, or such a reading without its tone.
 * For the second 谢 in 谢谢, "xie" passes because "xiè" loses its mark; "xié" would fail, as a wrong
 * tone is neither.
 */
const isSyllableOf = (character: string, syllable: string) => {
  const readings = pinyin(character, { multiple: true, type: "array" });
  // Many syllables lose their tone in a word.
  return readings.includes(syllable) || readings.map(stripToneMarks).includes(syllable);
};

test.each(BANKS)("the texts of $type can be written", ({ type, bank, counts, lengths }) => {
  // Number-like keys come in ascending order, so the first count belongs to level 1.
  expect(Object.values(bank).map((texts) => texts.length)).toEqual(counts);

  const faults = Object.entries(WRITING_TEXTS[type]).flatMap(([level, texts]) => {
    // Levels count from 1 and the table from 0: level 4 of COPY takes the entry at 3, which allows
    // 6 to 8 characters.
    const [shortest, longest] = lengths[Number(level) - 1]!;
    // A level in WRITING_TEXTS may hold more than the bank's own texts. This takes the own ones to
    // stand first, as many as the table counts; put others before them, and the stricter rules
    // would fall on the wrong texts.
    const ownTexts: readonly object[] = texts.slice(0, counts[Number(level) - 1]);
    return texts.flatMap((text) => {
      const { zh, zhHant, hint, hintHant, pinyin: syllables = "" } = text;
      const isOwn = ownTexts.includes(text);
      // Each key is the message for a broken rule. Two rules hold for every text, the avoided
      // words and the number of syllables; the rest apply to the bank's own texts alone.
      const broken = {
        "a word that the application avoids": [zh, zhHant, hint, hintHant].some(
          (words) =>
            rewriteMedicalTerms(words) !== words ||
            excludedWords.some((excluded) => words.includes(excluded)),
        ),
        "a syllable for each character": type === "COPY" && syllables.split(" ").length !== zh.length,
        "a reading that isn't the character's":
          isOwn && type === "COPY" && !syllables.split(" ").every((s, place) => isSyllableOf(zh[place]!, s)),
        "too short or too long":
          isOwn && [zh, zhHant].some(({ length }) => length < shortest || length > longest),
        "something else than characters": isOwn && type !== "FREE" && !/^\p{Script=Han}+$/u.test(zh + zhHant),
        "a character that Cantonese doesn't have":
          isOwn &&
          [...zhHant].some((c) => /\p{Script=Han}/u.test(c) && !getJyutpingCandidates(c)[0]?.[1].length),
        "twice at its level":
          isOwn && texts.some((other) => other !== text && (other.zh === zh || other.zhHant === zhHant)),
      };
      return Object.entries(broken).flatMap(([rule, isBroken]) =>
        isBroken ? `level ${level}, ${zh} / ${zhHant}: ${rule}` : [],
      );
    });
  });
  expect(faults).toEqual([]);
});

// The ids are expected in exactly this order. A free session has four items, though its bank has
// eight prompts at each level.
test.each<{ type: WritingTrainingType; level: number; ids: string[] }>([
  { type: "COPY", level: 4, ids: ["copy_4_0", "copy_4_1", "copy_4_2", "copy_4_3", "copy_4_4"] },
  { type: "DICTATION", level: 5, ids: ["dict_5_0", "dict_5_1", "dict_5_2", "dict_5_3", "dict_5_4"] },
  { type: "FREE", level: 1, ids: ["free_0", "free_1", "free_2", "free_3"] },
])("a session of $type draws its texts in the learner's language", ({ type, level, ids }) => {
  for (const language of ["mandarin", "cantonese"] as const) {
    const items = buildWritingSessionItems(type, level, language);
    const script = language === "cantonese" ? "zhHant" : "zh";
    const texts = WRITING_TEXTS[type][level]!.map((text) => text[script]);
    expect(items.map(({ id }) => id)).toEqual(ids);
    // Ids could differ while the texts repeat, so the texts themselves are counted too.
    expect(new Set(items.map(({ stimulus }) => stimulus)).size).toBe(ids.length);
    expect(items.filter(({ stimulus }) => !texts.includes(stimulus))).toEqual([]);
    // Asks whether the key is there, not what it holds: an item with pinyin set to undefined would
    // fail. Just copying in Mandarin may have it.
    expect(items.every((item) => "pinyin" in item === (type === "COPY" && language === "mandarin"))).toBe(
      true,
    );
  }
});
