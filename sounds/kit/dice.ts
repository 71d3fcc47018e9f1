import { createHash } from "node:crypto";

export interface Dice {
  /** A number from `low` up to `high`. */
  between(low: number, high: number): number;
  /** The value, up to `share` of it more or less. */
  near(value: number, share: number): number;
  /** True so often, from 0 to 1. */
  chance(share: number): boolean;
  pick<T>(list: readonly T[]): T;
}

/** The same text always throws the same numbers, so that a recording never changes by itself. */
export function dice(seed: string): Dice {
  let state = createHash("sha1").update(seed).digest().readUInt32LE();
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    between: (low, high) => low + (high - low) * next(),
    near: (value, share) => value * (1 + share * (2 * next() - 1)),
    chance: (share) => next() < share,
    pick: (list) => list[Math.floor(next() * list.length)]!,
  };
}

/** A value that drifts around 1, by up to `depth`, with `pace` turns a second: breath, gusts, an unsteady hand. */
export function drift(throws: Dice, pace: number, depth: number): (seconds: number) => number {
  const turns: number[] = [];
  const turn = (i: number) => {
    while (turns.length <= i) turns.push(throws.between(1 - depth, 1 + depth));
    return turns[i]!;
  };
  return (seconds) => {
    const place = Math.max(0, seconds * pace);
    const before = Math.floor(place);
    const share = (1 - Math.cos((place - before) * Math.PI)) / 2;
    return turn(before) * (1 - share) + turn(before + 1) * share;
  };
}

/** Moments up to `seconds`, `pace` a second; `regular` from 0, like rain, to 1, like a clock. */
export function moments(
  throws: Dice,
  seconds: number,
  pace: number | ((seconds: number) => number),
  regular = 0,
): number[] {
  const found: number[] = [];
  let now = 0;
  while (true) {
    const gap = 1 / (typeof pace === "number" ? pace : pace(now));
    now += gap * (regular + (1 - regular) * -Math.log(1 - throws.between(0, 0.9999)));
    if (now >= seconds) return found;
    found.push(now);
  }
}
