import { type Dice, moments } from "./dice";
import { RATE, type Signal, silence } from "./signal";

/**
 * A drop that falls into water: the bubble below it sings higher as it nears the surface, a big one low and long.
 * `radius` in millimetres; `rise` 0 keeps its pitch.
 */
export function drop(into: Signal, start: number, radius: number, level: number, rise: number): void {
  const fall = 130 / radius + 72 / radius ** 1.5;
  const turn = (2 * Math.PI * 3000) / radius / RATE;
  const climb = (turn * rise * fall) / RATE;
  // A hand of a clock that shrinks as it turns, and turns ever faster: much quicker than a sine for every sample.
  const shrink = Math.exp(-fall / RATE);
  let [x, y, stepX, stepY] = [level, 0, shrink * Math.cos(turn), shrink * Math.sin(turn)];
  const [fasterX, fasterY] = [Math.cos(climb), Math.sin(climb)];
  const first = Math.round(start * RATE);
  const end = Math.min(into.length, first + Math.round((5.5 / fall) * RATE));
  for (let i = first; i < end; i++) {
    into[i] = into[i]! + y;
    const nextX = x * stepX - y * stepY;
    y = x * stepY + y * stepX;
    x = nextX;
    const nextStepX = stepX * fasterX - stepY * fasterY;
    stepY = stepX * fasterY + stepY * fasterX;
    stepX = nextStepX;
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
