import { toSimplifiedChinese } from "./script";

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

/** A right answer stays right when a recognizer adds a full stop or writes the other script. */
export function isSameAnswer(a: string, b: string): boolean {
  if (a === b) return true;
  const spoken = withoutPunctuation(toSimplifiedChinese(a));
  return spoken !== "" && spoken === withoutPunctuation(toSimplifiedChinese(b));
}
