import type { WordTable } from "./table";

/**
 * The Cantonese words, in Traditional characters. A row:
 * ["fruit_apple", "蘋果", "ping4 gwo2", "high", "feature", "苹果 other", "error1 error2 error3", { color, shape }].
 * The first variant is the word in Simplified characters where that differs.
 */
// biome-ignore format: a word a line reads like a dictionary
export const CANTONESE_WORDS: WordTable = {};
