import type { Recording } from "..";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss } from "../kit/noise";
import { add, fade } from "../kit/signal";

interface Wind {
  /** Pitch at which it howls around the house. */
  howl: number;
  /** How far the pitch follows the gusts. */
  sway: number;
  /** Gusts a second. */
  gusts: number;
  rumble: number;
  seconds: number;
}

/** Gusts howl around a corner: louder and higher go together. */
const blowing =
  ({ howl, sway, gusts, rumble, seconds }: Wind): Recording =>
  (throws) => {
    const unsteady = drift(throws, 2.5, 0.3);
    const first = throws.between(0, 2 * Math.PI);
    const gust = (now: number) => unsteady(now) * (1 - 0.35 * Math.cos(first + 2 * Math.PI * gusts * now));
    const air = hiss(seconds, throws, { 50: 0, 200: -4, 500: -10, 1000: -19, 3000: -32, 9000: -48 });
    const sound = fade(air, rumble, gust, drift(throws, 12, 0.3));
    const source = hiss(seconds, throws, { 100: -12, 300: 0, 1500: 0, 3000: -12, 9000: -40 });
    for (const [higher, level] of [
      [1, 1],
      [1.62, 0.45],
    ] as const) {
      // Each gap in the wall has a mind of its own.
      const flutter = drift(throws, 2.2, 0.13);
      const pitch = (now: number) => howl * higher * (1 - sway + sway * gust(now)) * flutter(now);
      add(sound, fade(bandpass(source, pitch, 15), 3.5 * level, gust, gust));
    }
    return sound;
  };

export default [
  blowing({ howl: 520, sway: 0.35, gusts: 0.42, rumble: 1, seconds: 5.5 }),
  blowing({ howl: 400, sway: 0.3, gusts: 0.3, rumble: 1.1, seconds: 6 }),
  blowing({ howl: 720, sway: 0.4, gusts: 0.3, rumble: 0.9, seconds: 5.5 }),
  blowing({ howl: 460, sway: 0.45, gusts: 0.5, rumble: 1.1, seconds: 5 }),
  blowing({ howl: 610, sway: 0.3, gusts: 0.36, rumble: 1.1, seconds: 6 }),
];
