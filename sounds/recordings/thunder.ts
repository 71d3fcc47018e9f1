/*
 * Builds five thunder recordings, each a function that takes a source of chance and mixes one
 * signal. A low noise sounds throughout, shaped by the sum of the claps, and a brighter noise is
 * cut short and laid in again where each clap starts. Both layers read the same list of claps, so
 * roll and crack stay together.
 */
import type { Recording } from "..";
import { drift } from "../kit/dice";
import { hiss } from "../kit/noise";
import { add, fade, pluck, silence } from "../kit/signal";

interface Thunder {
  /** How near the lightning was, from 0 to 1: near ones crack. */
  near: number;
  /** Claps of [seconds, level, seconds that it rolls]. */
  claps: readonly (readonly [number, number, number])[];
  seconds: number;
}

/** A crack tears the air, and its echoes roll away over the land. */
const rolling =
  ({ near, claps, seconds }: Thunder): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const rumble = hiss(seconds, throws, { 40: -4, 120: 0, 300: -1, 700: -8, 1500: -20, 5000: -46 });
    const crack = hiss(seconds, throws, { 80: -4, 400: 0, 1500: -4, 4000: -12, 12000: -26 });
    const tumble = drift(throws, 6, 0.5);
    // Overlapping claps add up: in the first recording at 0.5 seconds, those from 0.15 and 0.4
    // both count, while the one at 1.5 still gives 0.
    const rolls = (now: number) =>
      claps.reduce(
        (sum, [start, level, length]) => sum + (now < start ? 0 : level * pluck(0.06, length)(now - start)),
        0,
      );
    add(sound, fade(rumble, rolls, tumble));
    for (const [start, level] of claps) {
      const tear = drift(throws, 40, 1);
      const snap = pluck(0.004, 0.9);
      // Nearness scales the cracks alone, not the rumble: 1.3 * 0.8 gives 1.04 for the second clap
      // of the first recording.
      add(sound, fade(crack.slice(0, 44_100), snap, tear, tear), start, near * level);
    }
    return sound;
  };

export default [
  rolling({
    near: 1.3,
    claps: [
      [0.15, 1, 10],
      [0.4, 0.8, 9],
      [1.5, 0.5, 7],
    ],
    seconds: 5,
  }),
  rolling({
    near: 0.25,
    claps: [
      [0.3, 0.6, 9],
      [1.1, 1, 10],
      [2.4, 0.7, 9],
    ],
    seconds: 5.8,
  }),
  rolling({
    near: 1.8,
    claps: [
      [0.1, 1, 9],
      [0.22, 0.7, 9],
      [0.6, 0.6, 10],
    ],
    seconds: 4.8,
  }),
  rolling({
    near: 0.6,
    claps: [
      [0.2, 0.7, 7],
      [0.8, 1, 11],
      [3, 0.5, 9],
    ],
    seconds: 5.8,
  }),
  rolling({
    near: 1,
    claps: [
      [0.2, 0.9, 9],
      [1.8, 1, 11],
    ],
    seconds: 5.6,
  }),
];
