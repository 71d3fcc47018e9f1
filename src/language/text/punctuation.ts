import { inOneScript } from "./oneScript";

const FINAL_PUNCTUATION = /[.!?。！？，,\s]/;

/** The trimmed text without the marks that recognizers put at its end. */
export function withoutFinalPunctuation(text: string): string {
  // Walks back by hand: a regular expression would take forever on a long run of spaces inside the text.
  const trimmed = text.trim();
  let end = trimmed.length;
  while (end > 0 && FINAL_PUNCTUATION.test(trimmed[end - 1]!)) end--;
  return trimmed.slice(0, end);
}

// A mark between two digits is part of a number: 3.5 is not 35, and 10:30 is not 1030.
const PUNCTUATION = "[\\s.,!?;:'\"，。！？；：、…—·“”‘’「」『』《》（）()]";
const SENTENCE_PUNCTUATION = new RegExp(`(\\d${PUNCTUATION}(?=\\d))|${PUNCTUATION}`, "g");

/** The text without punctuation and spacing: what a listener would hear of it. */
export function withoutPunctuation(text: string): string {
  return text.replace(SENTENCE_PUNCTUATION, "$1");
}

const MARKS = /(\d[\s\p{P}\p{S}](?=\d))|[\s\p{P}\p{S}]/gu;

/**
 * The text as two answers are compared: in one script, with letters and digits of one size and case, without marks.
 * Never to be shown.
 */
export const inOneSpelling = (text: string): string =>
  inOneScript(text.normalize("NFKC").toLowerCase()).replace(MARKS, "$1");

/** A right answer stays right with another full stop, in the other script, or with "vr" for "VR". */
export function isSameAnswer(a: string, b: string): boolean {
  if (a === b) return true;
  const spelled = inOneSpelling(a);
  return spelled !== "" && spelled === inOneSpelling(b);
}

/** One letter or digit, which a keyboard for Chinese may leave beside the word: 头发l. */
const STRAY_KEY = /(^|[^a-z\d])[a-z\d](?![a-z\d])/gi;

/** The same answer, but for a slip of the keyboard. */
export const isTypedAnswer = (target: string, typed: string): boolean =>
  isSameAnswer(target, typed) ||
  (!/[a-z\d]/i.test(target) && isSameAnswer(target, typed.replace(STRAY_KEY, "$1")));
