import type { TrainingLanguage } from "@/core";
import type { GEFFeedbackClaim, GEFItemHints, GEFTaskType } from "../types";
import { COMPANION_PHRASES, type GEFCompanionStage, TASK_COMPANION_PHRASES } from "./companion.phrases";
import { type GEFFeedbackKey, getSituation } from "./feedback.phrases";
import type { TrueClaims } from "./feedbackClaims";
import type { Wordings } from "./wordings";

/** A target as people write it: for the judgement, bars, arrows and spaces stand between its parts. */
export const getShownTarget = (target: string): string =>
  target
    .replaceAll("|", "、")
    .replaceAll("->", "→")
    .replace(/(\p{Script=Han}) (?=\p{Script=Han})/gu, "$1");

/** Without `known`, anything may be said. */
export const isTrue = (claims: readonly (GEFFeedbackClaim | "nothing")[], known?: TrueClaims): boolean =>
  !known || claims.every((claim) => claim === "nothing" || known.has(claim));

const listTrue = (wordings: Wordings, lang: TrainingLanguage, known?: TrueClaims): string[] =>
  wordings[lang === "cantonese" ? "zhHant" : "zh"].filter((_, place) =>
    isTrue(wordings.claims[place]!, known),
  );

/** A key without phrases comes back as the text. `known`: what may be said of the answer. */
export function pickFeedbackPhrase(
  key: GEFFeedbackKey | (string & {}),
  lang: TrainingLanguage,
  values: Readonly<Record<string, string>> = {},
  known?: TrueClaims,
): string {
  const situation = getSituation(key);
  if (!situation) return key;
  const phrases = listTrue(situation, lang, known);
  if (!phrases.length && situation.instead) return pickFeedbackPhrase(situation.instead, lang, values, known);
  let phrase = pickOne(phrases);
  for (const [name, value] of Object.entries(values)) phrase = phrase.replaceAll(`{${name}}`, () => value);
  return phrase;
}

/** `known`: what may be said of the task. */
export function pickCompanionPhrase(
  lang: TrainingLanguage,
  stage: GEFCompanionStage,
  taskType?: GEFTaskType,
  hints?: GEFItemHints,
  known?: TrueClaims,
): string {
  const ofTask = taskType ? listTrue(TASK_COMPANION_PHRASES[taskType][stage], lang, known) : [];
  const phrase = pickOne(ofTask.length > 0 ? ofTask : listTrue(COMPANION_PHRASES[stage], lang, known));
  const firstSound = hints?.firstSound;
  return firstSound
    ? phrase.replace("{firstSound}", () => firstSound)
    : phrase.replace(/：?\{firstSound\}\.\.\.?/g, "");
}

function pickOne(phrases: readonly string[]): string {
  return phrases[Math.floor(Math.random() * phrases.length)] ?? "";
}
