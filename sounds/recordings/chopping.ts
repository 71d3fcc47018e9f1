/*
 * Chops vegetables in runs of evenly paced cuts. A cut is four layers around one moment: a crunch
 * that leads into it, then a ringing board, a low thud and a short high click that start on it.
 * The sum goes through a small room.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { bandpass } from "../kit/filter";
import { specks } from "../kit/noise";
import { ring, struck } from "../kit/ring";
import { room } from "../kit/room";
import { add, fade, silence, swell } from "../kit/signal";

interface Board {
  hertz: number;
  /** Runs of [start, number of cuts, cuts a second]. */
  runs: readonly (readonly [number, number, number])[];
  /** How crisp the vegetable is. */
  crisp: number;
  seconds: number;
}

/** A heavy knife crunches through a vegetable and knocks on the board, again and again. */
const cutting =
  ({ hertz, runs, crisp, seconds }: Board): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const wood = [
      [hertz, 0.06, 0.8],
      [hertz * 1.7, 0.05, 0.6],
      [hertz * 2.9, 0.03, 0.4],
      [hertz * 4.6, 0.02, 0.3],
    ] as const;
    for (const [start, cuts, pace] of runs) {
      for (let i = 0; i < cuts; i++) {
        // Shifts a cut by up to 6 percent of the gap, about 14 ms at 4.2 a second, so order is
        // kept.
        const time = start + (i + throws.between(-0.06, 0.06)) / pace;
        const crunch = bandpass(specks(0.07, throws, 900), 3200, 0.8);
        // The blade is in the vegetable before it hits the board: the crunch starts 0.055 seconds
        // early, is already fading at the knock and ends 0.015 after it.
        add(sound, fade(crunch, swell(0.07, 0.03, 0.02)), time - 0.055, 0.12 * crisp);
        add(sound, ring(struck(wood, throws), 0.15), time, throws.near(1, 0.25));
        add(sound, burst(throws, { hertz: hertz * 0.8, seconds: 0.07 }), time, 1.4);
        add(sound, burst(throws, { hertz: 2600, seconds: 0.03 }), time, 0.7);
      }
    }
    return room(sound, 0.35, 0.15);
  };

/**
 * Runs need a gap between them to be heard apart: six cuts at 3 a second from 0.2 end near 1.87,
 * and the next run waits until 2.7.
 */
export default [
  cutting({ hertz: 330, runs: [[0.2, 14, 4.2]], crisp: 1, seconds: 3.8 }),
  cutting({
    hertz: 260,
    runs: [
      [0.2, 6, 3],
      [2.7, 5, 3],
    ],
    crisp: 1.5,
    seconds: 4.6,
  }),
  cutting({
    hertz: 390,
    runs: [
      [0.2, 12, 6.5],
      [2.5, 10, 6.5],
    ],
    crisp: 0.7,
    seconds: 4.3,
  }),
  cutting({ hertz: 300, runs: [[0.2, 9, 3.6]], crisp: 1.8, seconds: 3 }),
  cutting({
    hertz: 360,
    runs: [
      [0.2, 4, 2.6],
      [2, 12, 5.5],
    ],
    crisp: 1,
    seconds: 4.5,
  }),
];
