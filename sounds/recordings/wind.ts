import type { Recording } from "..";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, white } from "../kit/noise";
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
    const unsteady = drift(throws, gusts * 2, 0.35);
    const first = throws.between(0, 2 * Math.PI);
    const gust = (now: number) => unsteady(now) * (1 - 0.6 * Math.cos(first + 2 * Math.PI * gusts * now));
    const air = hiss(seconds, throws, { 50: 0, 200: -4, 500: -10, 1000: -18, 3000: -30, 9000: -44 });
    const sound = fade(air, rumble, gust);
    const source = white(seconds, throws);
    for (const [higher, level] of [
      [1, 1],
      [1.52, 0.5],
      [2.3, 0.2],
    ] as const) {
      const flutter = drift(throws, 5, 0.05);
      const pitch = (now: number) => howl * higher * (1 - sway + sway * gust(now)) * flutter(now);
      add(sound, fade(bandpass(source, pitch, 26), 14 * level, gust, gust));
    }
    return sound;
  };

export default [
  blowing({ howl: 520, sway: 0.35, gusts: 0.42, rumble: 0.6, seconds: 5.5 }),
  blowing({ howl: 400, sway: 0.3, gusts: 0.3, rumble: 0.7, seconds: 6 }),
  blowing({ howl: 720, sway: 0.4, gusts: 0.3, rumble: 0.5, seconds: 5.5 }),
  blowing({ howl: 460, sway: 0.45, gusts: 0.5, rumble: 0.7, seconds: 5 }),
  blowing({ howl: 610, sway: 0.3, gusts: 0.36, rumble: 0.7, seconds: 6 }),
];
