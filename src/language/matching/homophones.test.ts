/*
 * Runs the answer matcher with its real mapping data to see which sounds and names it accepts for
 * a word. The first test derives its cases: it groups characters by their reading and pairs each
 * one-character word of the lexicon with the others in its group. The second lists single pairs by
 * hand, with one that must be refused.
 */
import { pinyin } from "pinyin-pro";
import { getJyutpingCandidates } from "to-jyutping";
import { expect, test } from "vitest";
import { getLexicon } from "../lexicon";
import { charactersOf } from "../lexicon/characterSets";
import { matchAnswer } from "./answer";
import { getAnswerMappingData } from "./mappingData";

/**
 * No dialect and no `hasModel` is passed, so other names for the thing count: 調羹 passes for 匙羹.
 */
const isAccepted = (word: string, heard: string, lang: "mandarin" | "cantonese") => {
  const { asrVariants, commonErrors, threshold } = getAnswerMappingData(word, lang);
  return matchAnswer(word, heard, asrVariants, commonErrors, threshold, null, lang).isMatch;
};

const SIMPLIFIED = charactersOf("gbk", 0xb0, 0xd7);
const TRADITIONAL = charactersOf("big5", 0xa4, 0xc6);
const readCantonese = (character: string) => getJyutpingCandidates(character)[0]?.[1][0];

test.each([
  { lang: "mandarin", characters: SIMPLIFIED, read: (character: string) => pinyin(character), least: 300 },
  { lang: "cantonese", characters: TRADITIONAL, read: readCantonese, least: 300 },
  { lang: "cantonese", characters: SIMPLIFIED, read: readCantonese, least: 250 },
] as const)("a $lang word of one syllable is known by every character of its sound", (language) => {
  const { lang, characters, read, least } = language;
  const alike = new Map<string, string[]>();
  for (const character of characters) {
    const syllable = read(character);
    // The reading keeps its tone, so 詩 (si1) and 時 (si4) land in different groups. A character
    // without a reading is left out.
    if (syllable) alike.set(syllable, [...(alike.get(syllable) ?? []), character]);
  }
  const homophones = getLexicon(lang)
    .filter(({ word }) => word.length === 1)
    .flatMap(({ word, romanization }) =>
      (alike.get(romanization) ?? []).filter((heard) => heard !== word).map((heard) => ({ word, heard })),
    );
  // If the lexicon spelled its romanization unlike `read`, few or no pairs would be found and the
  // next check would pass on an empty list.
  expect(homophones.length).toBeGreaterThan(least);
  // Comparing with an empty list makes a failure show the refused pairs themselves.
  expect(homophones.filter(({ word, heard }) => !isAccepted(word, heard, lang))).toEqual([]);
});

test.each([
  { why: "the word's tone in everyday speech", word: "糖", heard: "倘", lang: "cantonese", accepted: true },
  { why: "its tone when read aloud", word: "糖", heard: "唐", lang: "cantonese", accepted: true },
  { why: "a word of no picture", word: "詩", heard: "師", lang: "cantonese", accepted: true },
  { why: "another tone", word: "詩", heard: "時", lang: "cantonese", accepted: false },
  { why: "a poem's own character", word: "樾", heard: "月", lang: "mandarin", accepted: true },
  { why: "its reading in a poem", word: "嶺", heard: "領", lang: "cantonese", accepted: true },
  { why: "another name", word: "匙羹", heard: "調羹", lang: "cantonese", accepted: true },
  { why: "another name", word: "凳子", heard: "板凳", lang: "mandarin", accepted: true },
  { why: "another name", word: "衣服", heard: "T恤", lang: "mandarin", accepted: true },
] as const)("$heard for $word ($why): $accepted", ({ word, heard, lang, accepted }) => {
  expect(isAccepted(word, heard, lang)).toBe(accepted);
});
