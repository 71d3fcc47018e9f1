import type { TrainingLanguage } from "@/core";
import type { GEFItemHints, GEFTaskType } from "../types";
import { COMPANION_PHRASES, type GEFCompanionStage, TASK_COMPANION_PHRASES } from "./companion.phrases";
import { FEEDBACK_PHRASES, type GEFFeedbackKey } from "./feedback.phrases";
import { getTrueKey, isTruePhrase, type TrueClaims } from "./feedbackClaims";

/** A target as people write it: for the judgement, bars, arrows and spaces stand between its parts. */
export const getShownTarget = (target: string): string =>
  target
    .replaceAll("|", "、")
    .replaceAll("->", "→")
    .replace(/(\p{Script=Han}) (?=\p{Script=Han})/gu, "$1");

/** A key without phrases comes back as the text. `claims`: what may be said of a wrong answer. */
export function pickFeedbackPhrase(
  key: GEFFeedbackKey | (string & {}),
  lang: TrainingLanguage,
  values: Readonly<Record<string, string>> = {},
  claims?: TrueClaims,
): string {
  const entry = FEEDBACK_PHRASES[(claims ? getTrueKey(key, claims) : key) as GEFFeedbackKey];
  if (!entry) return key;
  const phrases: readonly string[] = lang === "cantonese" ? entry.zhHant : entry.zh;
  const truePhrases = claims ? phrases.filter((phrase) => isTruePhrase(phrase, claims)) : phrases;
  let phrase = pickOne(truePhrases.length > 0 ? truePhrases : phrases);
  for (const [name, value] of Object.entries(values)) phrase = phrase.replaceAll(`{${name}}`, () => value);
  return phrase;
}

export function pickCompanionPhrase(
  lang: TrainingLanguage,
  stage: GEFCompanionStage,
  taskType?: GEFTaskType,
  hints?: GEFItemHints,
): string {
  const language = lang === "cantonese" ? "cantonese" : "mandarin";
  const phrase = pickOne(
    (taskType ? TASK_COMPANION_PHRASES[language][taskType] : COMPANION_PHRASES[language])[stage],
  );
  const firstSound = hints?.firstSound;
  return firstSound
    ? phrase.replace("{firstSound}", () => firstSound)
    : phrase.replace(/：?\{firstSound\}\.\.\.?/g, "");
}

function pickOne(phrases: readonly string[]): string {
  return phrases[Math.floor(Math.random() * phrases.length)] ?? "";
}
