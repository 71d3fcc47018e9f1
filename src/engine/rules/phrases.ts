import type { TrainingLanguage } from "@/core";
import type { GEFItemHints, GEFTaskType } from "../types";
import { COMPANION_PHRASES, type GEFCompanionStage, TASK_COMPANION_PHRASES } from "./companion.phrases";
import { FEEDBACK_PHRASES, type GEFFeedbackKey } from "./feedback.phrases";
import { getTruePhrases, type TrueClaims } from "./feedbackClaims";

/** A target as people write it: for the judgement, bars, arrows and spaces stand between its parts. */
export const getShownTarget = (target: string): string =>
  target
    .replaceAll("|", "、")
    .replaceAll("->", "→")
    .replace(/(\p{Script=Han}) (?=\p{Script=Han})/gu, "$1");

/** A key without phrases comes back as the text. `claims`: what may be said of the answer. */
export function pickFeedbackPhrase(
  key: GEFFeedbackKey | (string & {}),
  lang: TrainingLanguage,
  values: Readonly<Record<string, string>> = {},
  claims?: TrueClaims,
): string {
  const getPhrases = (of: string): readonly string[] =>
    FEEDBACK_PHRASES[of as GEFFeedbackKey]?.[lang === "cantonese" ? "zhHant" : "zh"] ?? [of];
  let phrase = pickOne(claims ? getTruePhrases(key, getPhrases, claims) : getPhrases(key));
  for (const [name, value] of Object.entries(values)) phrase = phrase.replaceAll(`{${name}}`, () => value);
  return phrase;
}

/** Lines that speak of one kind of hint. */
const HINT_LINES: readonly (readonly [keyof GEFItemHints, RegExp])[] = [
  ["category", /[类類種]/],
  ["firstSound", /第一个字|第一個字/],
];

/** `told`: the hints that are given with it; without them a line may speak of any. */
export function pickCompanionPhrase(
  lang: TrainingLanguage,
  stage: GEFCompanionStage,
  taskType?: GEFTaskType,
  hints?: GEFItemHints,
  told?: readonly (keyof GEFItemHints)[],
): string {
  const language = lang === "cantonese" ? "cantonese" : "mandarin";
  const isTrue = (line: string) =>
    !told || HINT_LINES.every(([hint, words]) => told.includes(hint) || !words.test(line));
  const lines = (taskType ? TASK_COMPANION_PHRASES[language][taskType][stage] : []).filter(isTrue);
  const phrase = pickOne(lines.length > 0 ? lines : COMPANION_PHRASES[language][stage]);
  const firstSound = hints?.firstSound;
  return firstSound
    ? phrase.replace("{firstSound}", () => firstSound)
    : phrase.replace(/：?\{firstSound\}\.\.\.?/g, "");
}

function pickOne(phrases: readonly string[]): string {
  return phrases[Math.floor(Math.random() * phrases.length)] ?? "";
}
