import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, line, silence } from "../kit/signal";
import { bubbles } from "../kit/water";

interface Toilet {
  /** Where the bowl resounds as the water whirls down. */
  bowl: number;
  /** When the bowl has emptied. */
  empty: number;
  seconds: number;
  refill: number;
}

/** The button clacks, a rush fills the bowl, it gurgles away, and the cistern hisses as it fills again. */
const flushing =
  ({ bowl, empty, seconds, refill }: Toilet): Recording =>
  (throws) => {
    const sound = silence(seconds);
    add(sound, burst(throws, { hertz: 1100, seconds: 0.05 }), 0.1, 1.5);
    add(sound, burst(throws, { hertz: 700, seconds: 0.08 }), 0.24, 1.2);
    const water = hiss(seconds, throws, { 80: -8, 250: 0, 700: -6, 2000: -14, 8000: -26 });
    const rush = line([0.25, 0], [0.5, 1], [empty * 0.6, 0.85], [empty, 0.3], [empty + 0.5, 0]);
    const whirl = drift(throws, 9, 0.35);
    add(sound, fade(water, rush, whirl));
    const throat = bandpass(water, arc([0.3, bowl * 2.4], [empty * 0.7, bowl * 1.3], [empty, bowl * 0.8]), 8);
    add(sound, fade(throat, rush), 0, 1.3);
    // The last of it is swallowed in gulps.
    const gulp = line([empty - 0.9, 0], [empty - 0.3, 1], [empty + 0.2, 0.8], [empty + 0.5, 0]);
    const swallow = (now: number) => 0.6 + 0.5 * Math.sin(now * 38);
    const gulps = bubbles(seconds, throws, { pace: 45, size: [4, 12] });
    add(sound, fade(gulps, gulp, swallow));
    const filling = hiss(seconds, throws, { 300: -24, 1500: -10, 4000: 0, 10000: -8 });
    add(sound, fade(filling, line([0.6, 0], [empty, 1], [seconds, 0.9])), 0, refill);
    return room(sound, 0.8, 0.35);
  };

export default [
  flushing({ bowl: 320, empty: 3, seconds: 4.8, refill: 0.12 }),
  flushing({ bowl: 260, empty: 3.6, seconds: 5.4, refill: 0.08 }),
  flushing({ bowl: 400, empty: 2.5, seconds: 4.4, refill: 0.16 }),
  flushing({ bowl: 290, empty: 3.2, seconds: 5.6, refill: 0.2 }),
  flushing({ bowl: 350, empty: 2.8, seconds: 4.6, refill: 0.1 }),
];
