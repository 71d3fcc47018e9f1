/*
 * Merges the copy and dictation banks with generated word groups once, when the module loads, into
 * a table by training type and level; the free prompts go in as they stand. Each new session
 * shuffles the texts of one level, cuts them to the session size and picks wording and hint by
 * language. The table is shared by all sessions, so only the drawing differs from call to call.
 */
import {
  generateCopyWordLevels,
  generateDictationWordLevels,
  randomShuffle,
  type WordLevelGroup,
} from "@/content";
import type { TrainingLanguage } from "@/core";
import { WRITING_COPY_BANK } from "./copy.bank";
import { WRITING_DICTATION_BANK } from "./dictation.bank";
import { WRITING_FREE_PROMPTS } from "./freePrompts.bank";
import type { WritingPrompt, WritingSessionItem, WritingText, WritingTrainingType } from "./types";

/**
 * Upper limits: a level with fewer texts gives a shorter session.
 */
const WRITING_SESSION_SIZES: Readonly<Record<WritingTrainingType, number>> = {
  COPY: 5,
  DICTATION: 5,
  FREE: 4,
};

type SourceText = WritingPrompt & { pinyin?: string };
type TextsOfLevels = Readonly<Record<string, readonly SourceText[]>>;

/** Each Latin letter fills a square of its own: "VR yǎn jìng" has four. */
const separateLetters = (pinyin: string) => pinyin.replace(/[A-Z](?=[A-Z])/g, "$& ");

/** Each level's own texts, then the concept bank's words that take as much writing. */
function addConceptWords(
  bank: Readonly<Record<string, readonly WritingText[]>>,
  groups: readonly WordLevelGroup[],
  hints: Pick<WritingPrompt, "hint" | "hintHant">,
): TextsOfLevels {
  // Object.entries yields the bank's levels as strings, so a numeric group level has to become one
  // before the comparison. A level without a group adds no words.
  const getWords = (level: string) =>
    (groups.find((group) => String(group.level) === level)?.items ?? []).map((word) => ({
      ...word,
      pinyin: separateLetters(word.pinyin),
    }));
  return Object.fromEntries(
    Object.entries(bank).map(([level, texts]) => [
      level,
      [...texts, ...getWords(level)].map((text) => ({ ...text, ...hints })),
    ]),
  );
}

/** Everything that a session may draw from. */
export const WRITING_TEXTS: Readonly<Record<WritingTrainingType, TextsOfLevels>> = {
  COPY: addConceptWords(WRITING_COPY_BANK, generateCopyWordLevels(), {
    hint: "请抄写下面的文字",
    hintHant: "請抄寫下面的文字",
  }),
  DICTATION: addConceptWords(WRITING_DICTATION_BANK, generateDictationWordLevels(), {
    hint: "听音并写出对应的文字",
    hintHant: "聽音並寫出對應的文字",
  }),
  FREE: WRITING_FREE_PROMPTS,
};

/** The items of a new session, drawn afresh at each call. */
export function buildWritingSessionItems(
  type: WritingTrainingType,
  level: number,
  language: TrainingLanguage,
): WritingSessionItem[] {
  const isCantonese = language === "cantonese";
  const idPrefix = { COPY: `copy_${level}`, DICTATION: `dict_${level}`, FREE: "free" }[type];
  // An unknown level gives an empty session instead of an error. Pinyin spells the Mandarin
  // wording, so a Cantonese item has no such key at all.
  return randomShuffle(WRITING_TEXTS[type][level] ?? [])
    .slice(0, WRITING_SESSION_SIZES[type])
    .map(({ zh, zhHant, hint, hintHant, pinyin }, place) => ({
      id: `${idPrefix}_${place}`,
      type,
      stimulus: isCantonese ? zhHant : zh,
      hint: isCantonese ? hintHant : hint,
      ...(type === "COPY" && !isCantonese && { pinyin }),
    }));
}
