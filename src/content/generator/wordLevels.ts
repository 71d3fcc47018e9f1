import { once } from "./once";
import { buildBilingualPairs } from "./pairs";
import type { WordLevelGroup } from "./types";

const EFFORT_OF_CHARACTERS: readonly (readonly [characters: string, effort: number])[] = [
  ["一乙二十丁厂七卜八人入儿九几了力乃刀又三", 0],
  ["口日上木土手分月水火中", 2],
  ["繁锻炼医藏警鼻罐", 8],
];
/** Level 5 takes what costs more than the last of them. */
const MAX_COST_OF_LEVELS = [8, 18, 30, 45];

function estimateCharacterEffort(character: string): number {
  const listed = EFFORT_OF_CHARACTERS.find(([characters]) => characters.includes(character));
  // The far end of the character table holds mostly radicals of many strokes.
  return listed?.[1] ?? (character.codePointAt(0)! > 0x8000 ? 8 : 4);
}

/** A rough measure of the strokes that it takes to write a word. */
export const estimateStrokeCost = (word: string): number =>
  [...word].reduce((cost, character) => cost + estimateCharacterEffort(character), 5 * word.length);

export function strokeCostLevel(cost: number): number {
  const level = MAX_COST_OF_LEVELS.findIndex((max) => cost <= max) + 1;
  return level || MAX_COST_OF_LEVELS.length + 1;
}

function buildWordLevels(): readonly WordLevelGroup[] {
  const words = buildBilingualPairs().map(({ mandarin, cantonese }) => ({
    level: strokeCostLevel(estimateStrokeCost(mandarin.word)),
    item: { zh: mandarin.word, zhHant: cantonese.word, pinyin: mandarin.romanization },
  }));
  return [1, 2, 3, 4, 5].flatMap((level) => {
    const items = words.filter((word) => word.level === level).map((word) => word.item);
    return items.length > 0 ? [{ level, items: items.sort((a, b) => a.zh.length - b.zh.length) }] : [];
  });
}

export const generateCopyWordLevels = once(buildWordLevels);
export const generateDictationWordLevels = once(buildWordLevels);
