import type { TrainingLanguage } from "@/core";
import { cutAnswer } from "./meantTokens";
import { getTargetForms } from "./nameForms";

/**
 * Hesitation or laughter; or knowing, remembering or saying it denied, and nothing but small words. In the letters of
 * `meantWords.table.ts`.
 */
const UNKNOWN = /^h+$|^(?=.*([no][ae]*[mt]|f))[^TLRx]*$/;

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
  const letters = cutAnswer(said, getTargetForms("", lang), lang).map(({ letter }) => letter);
  return UNKNOWN.test(letters.join("").replace(/[.?]/g, ""));
}
