/*
 * Converts between scripts by one list of pairs, read in both directions, and compares texts once
 * both are Simplified. Characters outside the list pass unchanged.
 */
import { replaceCharacters } from "./replaceCharacters";
import { TRAD_SIMP_PAIRS } from "./script.table";
import { computeTextSimilarity } from "./similarity";

/**
 * Destructuring a pair yields its two characters: "蘋苹" maps 蘋 to 苹.
 */
const TO_SIMPLIFIED = new Map(TRAD_SIMP_PAIRS.map(([trad, simp]) => [trad!, simp!]));
/**
 * Were a Simplified form listed twice, the later pair would win here.
 */
const TO_TRADITIONAL = new Map(TRAD_SIMP_PAIRS.map(([trad, simp]) => [simp!, trad!]));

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
