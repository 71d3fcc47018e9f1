import type { TrainingLanguage } from "@/core";
import { getTargetForms } from "../nameForms";
import { cutAnswer } from "./answerWords";
import { isOneOf, pattern, spell } from "./roles";

const isEnd = isOneOf("end");

/** Hesitation or laughter; or knowing, remembering or saying it denied, and nothing but small words. */
const UNKNOWN = pattern(
  "^{hesitation}+$ | ^(?=.*({denying}{fillers closing}*{mind}|{forgot})){!name unknown}*$",
);

const saysUnknown = (text: string, lang: TrainingLanguage): boolean =>
  UNKNOWN.test(spell(cutAnswer(text, getTargetForms("", lang), lang).filter(({ role }) => !isEnd(role))));

/** With a pause after every character or two. */
const HALTING = /^[\p{L}\p{N}]{1,2}(?:[\s\p{P}]+[\p{L}\p{N}]{1,2})+[\s\p{P}]*$/u;

/** The text in one piece, where somebody said "I don't know" with pauses within the words. */
export function joinNotKnown(text: string, lang: TrainingLanguage): string {
  const joined = text.replace(/[\s\p{P}]+/gu, "");
  return HALTING.test(text) && saysUnknown(joined, lang) ? joined : text;
}

/** Who greets somebody says something. */
const GREETING = /^[喂嗨]/;

/**
 * Whether a text says only that its writer doesn't know, in whatever words or sounds. Unlike `findMeant` it leaves every other
 * text alone: "me" or "no" may well answer a question.
 */
export function saysNotKnown(text: string, lang: TrainingLanguage): boolean {
  // Not being able to write it is not being able to say it. Who doesn't want to go on has said something.
  const said = text.replace(/[写寫]/g, "说");
  if (GREETING.test(said) || /[不唔]想(?!起|到|出|说)/.test(said)) return false;
  return saysUnknown(joinNotKnown(said, lang), lang);
}
