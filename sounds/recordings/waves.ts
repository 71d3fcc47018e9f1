/*
 * Mixes surf from three noises that last the whole recording. Each noise gets its own loudness
 * curve, timed from the moment a wave breaks, and the waves are summed into it.
 */
import type { Recording } from "..";
import { hiss } from "../kit/noise";
import { add, fade, line, silence } from "../kit/signal";

/** A wave: when it breaks, and how high it is. */
type Wave = readonly [breaks: number, height: number];

/** Each wave rolls in low, breaks, and runs back over the sand as foam. */
const breaking =
  (seconds: number, ...waves: Wave[]): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const roll = hiss(seconds, throws, { 50: -6, 200: 0, 600: -3, 1500: -14, 5000: -30 });
    const crash = hiss(seconds, throws, { 100: -8, 500: 0, 1500: -3, 4000: -9, 12000: -22 });
    const foam = hiss(seconds, throws, { 400: -20, 1500: -6, 4000: 0, 9000: -5, 15000: -14 });
    // Starts from 0.03, so the sea is not silent between waves. With a wave of height 0.9 breaking
    // at 1.3, the crash at that moment is 0.03 + 0.9 * 1 = 0.93.
    const sum = (shape: (since: number) => number) => (now: number) =>
      waves.reduce((level, [breaks, height]) => level + height * shape(now - breaks), 0.03);
    add(sound, fade(roll, sum(line([-1.5, 0], [-0.2, 1], [0.4, 0.5], [1.3, 0]))), 0, 0.8);
    add(sound, fade(crash, sum(line([-0.5, 0], [0, 1], [0.4, 0.5], [1.4, 0]))), 0, 1);
    add(sound, fade(foam, sum(line([-0.2, 0], [0.3, 0.8], [0.9, 1], [2.4, 0]))), 0, 0.28);
    return sound;
  };

export default [
  breaking(6, [1.3, 0.9], [4.4, 1]),
  breaking(6, [2.1, 1]),
  breaking(5.8, [0.8, 0.7], [2.9, 1], [5.2, 0.6]),
  breaking(6, [1.7, 1], [5.1, 0.8]),
  breaking(5.6, [1, 1], [3.5, 0.75]),
];
