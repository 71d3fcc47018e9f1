import type { Recording } from "..";
import { drift } from "../kit/dice";
import { hiss } from "../kit/noise";
import { add, fade } from "../kit/signal";
import { bubbles } from "../kit/water";

interface Stream {
  /** Bubbles a second, and their size in millimetres. */
  pace: number;
  size: readonly [number, number];
  /** How much of it rushes rather than babbles. */
  rush: number;
  seconds: number;
}

/** Water finds its way between stones: it babbles without a beginning, an end or a beat. */
const flowing =
  ({ pace, size: [small, big], rush, seconds }: Stream): Recording =>
  (throws) => {
    const sound = bubbles(seconds, throws, { pace, size: [small, big] });
    // Here and there it falls over a stone into a deeper pool.
    const pool = bubbles(seconds, throws, { pace: pace / 5, size: [big, big * 1.8] });
    add(sound, fade(pool, drift(throws, 3, 0.8)), 0, 0.4);
    // Spray glitters above it: bubbles too small to have a pitch.
    add(sound, bubbles(seconds, throws, { pace: pace * 5, size: [0.3, 0.9] }), 0, 1.3);
    const rushing = hiss(seconds, throws, { 100: -12, 400: -4, 1000: 0, 3000: -4, 8000: -12, 15000: -20 });
    return add(sound, fade(rushing, drift(throws, 30, 0.6)), 0, rush);
  };

export default [
  flowing({ pace: 240, size: [0.9, 4.5], rush: 0.6, seconds: 5 }),
  flowing({ pace: 140, size: [1, 5.5], rush: 0.3, seconds: 5.5 }),
  flowing({ pace: 400, size: [0.8, 4], rush: 1.1, seconds: 5 }),
  flowing({ pace: 180, size: [1.3, 6.5], rush: 0.7, seconds: 5.5 }),
  flowing({ pace: 320, size: [0.8, 3.2], rush: 0.4, seconds: 5 }),
];
