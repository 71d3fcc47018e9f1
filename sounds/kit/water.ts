import { type Dice, moments } from "./dice";
import { RATE, type Signal, silence } from "./signal";

/**
 * A drop that falls into water: the bubble below it sings higher as it nears the surface, a big one low and long.
 * `radius` in millimetres; `rise` 0 keeps its pitch.
 */
export function drop(into: Signal, start: number, radius: number, level: number, rise: number): void {
  const fall = 130 / radius + 72 / radius ** 1.5;
  const shrink = Math.exp(-fall / RATE);
  const first = Math.round(start * RATE);
  const end = Math.min(into.length, first + Math.round((5.5 / fall) * RATE));
  let turn = (2 * Math.PI * 3000) / radius / RATE;
  const climb = (turn * rise * fall) / RATE;
  let phase = 0;
  let loudness = level;
  for (let i = first; i < end; i++) {
    phase += turn;
    turn += climb;
    loudness *= shrink;
    into[i] = into[i]! + loudness * Math.sin(phase);
  }
}

interface Bubbles {
  /** How many a second. */
  pace: number | ((seconds: number) => number);
  /** Smallest and biggest radius in millimetres. */
  size: readonly [number, number];
}

/** Water that babbles, boils or gurgles. */
export function bubbles(seconds: number, throws: Dice, { pace, size: [small, big] }: Bubbles): Signal {
  const signal = silence(seconds);
  for (const start of moments(throws, seconds, pace)) {
    const radius = small * (big / small) ** (throws.between(0, 1) ** 1.5);
    drop(signal, start, radius, throws.between(0.3, 1) ** 2 * radius ** 0.7, throws.between(0, 0.12));
  }
  return signal;
}
