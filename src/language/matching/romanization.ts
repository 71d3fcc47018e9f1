import { normalizePinyinForDialect } from "../dialect";
import { computeTextSimilarity, parseJyutpingSyllable, parsePinyinSyllable } from "../text";

/** Initials that learners and recognizers mix up, in either order; the last of "ng" is no initial at all. */
const NEAR_INITIAL_PAIRS: readonly (readonly [string, string])[] = [
  ["b", "p"],
  ["d", "t"],
  ["g", "k"],
  ["z", "zh"],
  ["c", "ch"],
  ["s", "sh"],
  ["n", "l"],
  ["f", "h"],
  ["r", "l"],
  ["j", "z"],
  ["ng", ""],
  ["k", "kw"],
  ["w", "v"],
];

/** A dialect has tones of its own, so they say nothing about the word. */
const WEIGHTS_IN_DIALECT = { initial: 0.4, final: 0.6, tone: 0 };
const WEIGHTS = { initial: 0.3, final: 0.5, tone: 0.2 };

const areNearInitials = (a: string, b: string) =>
  NEAR_INITIAL_PAIRS.some(([x, y]) => (a === x && b === y) || (a === y && b === x));

export function compareSyllables(
  sylA: string,
  sylB: string,
  isCantonese: boolean,
  dialect?: string | null,
): number {
  const parse = isCantonese ? parseJyutpingSyllable : parsePinyinSyllable;
  const a = parse(sylA);
  const b = parse(sylB);
  const weights = dialect ? WEIGHTS_IN_DIALECT : WEIGHTS;
  let score = 0;
  if (a.initial === b.initial) score += weights.initial;
  else if (areNearInitials(a.initial, b.initial)) score += 0.7 * weights.initial;
  if (a.final === b.final) score += weights.final;
  else score += computeTextSimilarity(a.final, b.final) * 0.8 * weights.final;
  if (a.tone === b.tone) score += weights.tone;
  else if (!a.tone || !b.tone) score += weights.tone / 2;
  return Math.min(1, score);
}

/** Compares syllable by syllable; a syllable too many or too few lowers the result. */
export function computeRomanizationSimilarity(
  romA: string,
  romB: string,
  isCantonese = false,
  dialect?: string | null,
): number {
  const split = (romanization: string) =>
    (dialect ? normalizePinyinForDialect(romanization, dialect) : romanization)
      .toLowerCase()
      .trim()
      .split(/\s+/)
      .filter(Boolean);
  const a = split(romA);
  const b = split(romB);
  const count = Math.max(a.length, b.length);
  if (count === 0) return 0;
  let sum = 0;
  for (let i = 0; i < Math.min(a.length, b.length); i++) {
    sum += compareSyllables(a[i]!, b[i]!, isCantonese, dialect);
  }
  return sum / count;
}
