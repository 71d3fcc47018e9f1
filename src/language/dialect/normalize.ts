import { computePinyinSimilarity, stripToneMarks } from "../text";
import { replaceCharacters } from "../text/replaceCharacters";
import { getDialectCharPairs } from "./charPairs";
import {
  CANTONESE_LAZY_SOUND_RULES,
  type CharPair,
  type DialectRule,
  SHANGHAI_RULES,
  SOUTHWEST_MANDARIN_RULES,
  WU_DIALECTS,
} from "./rules";

type Dialect = string | null | undefined;
type CharMap = ReadonlyMap<string, string>;

export function getDialectRules(dialect: Dialect): readonly DialectRule[] {
  if (!dialect) return [];
  if (WU_DIALECTS.includes(dialect)) return SHANGHAI_RULES;
  return SOUTHWEST_MANDARIN_RULES.filter((rule) => rule.dialects?.some((id) => id === dialect));
}

/**
 * The earliest pair of a character wins. No pair produces the source of a later one (a test keeps it so),
 * hence one pass over the text equals replacing pair by pair.
 */
function toCharMap(charPairs: readonly CharPair[]): CharMap {
  return new Map([...charPairs].reverse());
}

const dialectCharMaps = new Map<string, CharMap>();

export function normalizeDialectText(text: string, dialect: Dialect): string {
  if (!text || !dialect) return text;
  let table = dialectCharMaps.get(dialect);
  if (!table) {
    table = toCharMap(getDialectCharPairs(getDialectRules(dialect)));
    dialectCharMaps.set(dialect, table);
  }
  return replaceCharacters(text, table);
}

export function collectLazySoundCharPairs(): CharPair[] {
  return CANTONESE_LAZY_SOUND_RULES.flatMap((rule) => (rule.type === "tone" ? [] : (rule.charPairs ?? [])));
}

let lazySoundCharPairs: readonly CharPair[] | undefined;
let lazySoundCharMap: CharMap | undefined;

export function getLazySoundCharPairs(): readonly CharPair[] {
  lazySoundCharPairs ??= collectLazySoundCharPairs();
  return lazySoundCharPairs;
}

export function normalizeCantoneseLazySounds(text: string): string {
  if (!text) return text;
  lazySoundCharMap ??= toCharMap(getLazySoundCharPairs());
  return replaceCharacters(text, lazySoundCharMap);
}

/**
 * Toneless, lower-case syllables with the dialect's sound rules applied. Sounds that the dialect runs
 * together end up as the same text, so the result is for comparing, not for reading.
 */
export function normalizePinyinForDialect(romanization: string, dialect: Dialect): string {
  if (!romanization) return romanization;
  const rules = getDialectRules(dialect).filter((rule) => rule.type !== "tone");
  return stripToneMarks(romanization)
    .toLowerCase()
    .split(/\s+/)
    .map((syllable) =>
      rules.reduce((sound, rule) => sound.replace(rule.pattern, rule.standardEquivalent), syllable),
    )
    .join(" ");
}

export function computeDialectPinyinSimilarity(romA: string, romB: string, dialect?: Dialect): number {
  if (!dialect) return computePinyinSimilarity(romA, romB);
  return computePinyinSimilarity(
    normalizePinyinForDialect(romA, dialect),
    normalizePinyinForDialect(romB, dialect),
  );
}
