/** The djb2 hash of the text's UTF-16 code units, below 2^31. */
export function djb2Seed(text: string): number {
  let hash = 5381;
  for (let i = 0; i < text.length; i++) hash = (hash * 33 + text.charCodeAt(i)) % 2 ** 31;
  return hash;
}

/**
 * A new list in the order that the seed gives. Guide and learner build their items apart and address them by
 * id, so every device must come to the same order: it may never change.
 */
export function seededLcgShuffle<T>(list: readonly T[], seed: number): T[] {
  const shuffled = [...list];
  let state = seed;
  for (let i = shuffled.length - 1; i > 0; i--) {
    // The plain product outgrows the exact integers; only its low bits count, and imul keeps those.
    state = (Math.imul(1103515245, state) + 12345) & 0x7fffffff;
    const j = state % (i + 1);
    [shuffled[i], shuffled[j]] = [shuffled[j]!, shuffled[i]!];
  }
  return shuffled;
}
