import type { Recording } from "..";
import { burst } from "../kit/bits";
import { moments } from "../kit/dice";
import { hiss } from "../kit/noise";
import { repeat, ring, struck } from "../kit/ring";
import { add, silence } from "../kit/signal";

interface BicycleBell {
  hertz: number;
  /** When the thumb pushes the lever. */
  pushes: readonly number[];
  seconds: number;
}

/** A push of the thumb spins two clappers in a small dome; the free wheel ticks below it. */
const thumbing =
  ({ hertz, pushes, seconds }: BicycleBell): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const dome = [
      [hertz, 1.3, 0.7],
      [hertz * 1.009, 1.1, 0.6],
      [hertz * 1.62, 1, 0.8],
      [hertz * 2.43, 0.7, 0.5],
      [hertz * 3.4, 0.4, 0.3],
    ] as const;
    const strikes = [1, 2, 3].map(() => ring(struck(dome, throws, 0.6), 1.4));
    for (const push of pushes) {
      // The clappers spin fast at first and slow down.
      let time = push;
      for (let i = 0; i < 9; i++) {
        add(sound, throws.pick(strikes), time, throws.near(0.9 - 0.05 * i, 0.2));
        time += 0.03 + 0.003 * i;
      }
    }
    const tick = burst(throws, { hertz: 3400, seconds: 0.012, sharpness: 3 });
    repeat(sound, tick, moments(throws, seconds, 11, 0.97), [0.16, 0.12, 0.14]);
    add(sound, hiss(seconds, throws, { 60: 0, 500: -12, 6000: -30 }), 0, 0.05);
    return sound;
  };

export default [
  thumbing({ hertz: 2050, pushes: [0.15, 0.62], seconds: 2.6 }),
  thumbing({ hertz: 1820, pushes: [0.15, 0.6, 1.6, 2.05], seconds: 3.6 }),
  thumbing({ hertz: 2300, pushes: [0.15, 0.55, 0.95], seconds: 2.8 }),
  thumbing({ hertz: 1950, pushes: [0.15, 1.3], seconds: 3 }),
  thumbing({ hertz: 2180, pushes: [0.15, 0.58, 2.1, 2.5], seconds: 4 }),
];
