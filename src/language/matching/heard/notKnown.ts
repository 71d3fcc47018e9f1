import type { TrainingLanguage } from "@/core";
import { getTargetForms } from "../nameForms";
import { cutAnswer } from "./answerWords";
import { isOneOf, pattern, spell } from "./roles";

const isEnd = isOneOf("end");

/** Hesitation or laughter; or knowing, remembering or saying it denied, and nothing but small words. */
const UNKNOWN = pattern(
  "^{hesitation}+$ | ^(?=.*({denying}{fillers closing}*{mind}|{forgot})){!name unknown}*$",
);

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
  const words = cutAnswer(said, getTargetForms("", lang), lang).filter(({ role }) => !isEnd(role));
  return UNKNOWN.test(spell(words));
}
