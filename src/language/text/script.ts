import { TRAD_SIMP_PAIRS } from "./script.table";
import { computeTextSimilarity } from "./similarity";

const TO_SIMPLIFIED = new Map(TRAD_SIMP_PAIRS.map(([trad, simp]) => [trad!, simp!]));
const TO_TRADITIONAL = new Map(TRAD_SIMP_PAIRS.map(([trad, simp]) => [simp!, trad!]));

function replaceCharacters(text: string, table: ReadonlyMap<string, string>): string {
  if (!text) return text;
  let result = "";
  for (const character of text) result += table.get(character) ?? character;
  return result;
}

export function toSimplifiedChinese(text: string): string {
  return replaceCharacters(text, TO_SIMPLIFIED);
}

export function toTraditionalChinese(text: string): string {
  return replaceCharacters(text, TO_TRADITIONAL);
}

export function isSameTextIgnoringScript(a: string, b: string): boolean {
  return toSimplifiedChinese(a) === toSimplifiedChinese(b);
}

export function computeScriptNeutralSimilarity(a: string, b: string): number {
  return computeTextSimilarity(toSimplifiedChinese(a), toSimplifiedChinese(b));
}

// A mark between two digits is part of a number: 3.5 is not 35, and 10:30 is not 1030.
const PUNCTUATION = "[\\s.,!?;:'\"，。！？；：、…—·“”‘’「」『』《》（）()]";
const SENTENCE_PUNCTUATION = new RegExp(`(?<!\\d)${PUNCTUATION}|${PUNCTUATION}(?!\\d)`, "g");

/** The text without punctuation and spacing: what a listener would hear of it. */
export function withoutPunctuation(text: string): string {
  return text.replace(SENTENCE_PUNCTUATION, "");
}

/** A right answer stays right when a recognizer adds a full stop or writes the other script. */
export function isSameAnswer(a: string, b: string): boolean {
  if (a === b) return true;
  const spoken = withoutPunctuation(toSimplifiedChinese(a));
  return spoken !== "" && spoken === withoutPunctuation(toSimplifiedChinese(b));
}
