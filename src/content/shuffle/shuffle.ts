/**
 * 32-bit FNV-1a over UTF-16 code units. Guide and learner build the same item order from it on two devices,
 * so it must never change.
 */
export function fnv1aHash(text: string): number {
  let hash = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193);
  return hash >>> 0;
}

function swap<T>(list: T[], i: number, j: number): void {
  const item = list[i]!;
  list[i] = list[j]!;
  list[j] = item;
}

/** A new list whose order depends only on the list's length and the seed text. */
export function seededShuffle<T>(list: readonly T[], seed: string): T[] {
  const shuffled = [...list];
  let state = fnv1aHash(seed);
  for (let i = shuffled.length - 1; i > 0; i--) {
    state = Math.imul(state ^ (state >>> 15), 0x85ebca6b);
    state = Math.imul(state ^ (state >>> 13), 0xc2b2ae35);
    // The state is read as a signed number; the unsigned one would give other orders.
    swap(shuffled, i, Math.abs(state) % (i + 1));
  }
  return shuffled;
}

/** A new list in a fresh random order. */
export function randomShuffle<T>(list: readonly T[], random: () => number = Math.random): T[] {
  const shuffled = [...list];
  for (let i = shuffled.length - 1; i > 0; i--) swap(shuffled, i, Math.floor(random() * (i + 1)));
  return shuffled;
}
