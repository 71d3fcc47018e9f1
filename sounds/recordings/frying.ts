/*
 * Mixes a continuous layer of frying with single spatula strokes. One heat curve controls both the
 * loudness of the sizzle and the density of the crackle, so the two swell together when the food
 * drops in. The strokes are placed at listed times and varied by the dice, and the room is added
 * last.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, specks } from "../kit/noise";
import { ring, struck } from "../kit/ring";
import { room } from "../kit/room";
import { add, fade, line, silence } from "../kit/signal";

interface Wok {
  /** When the food falls into the oil. */
  food: number;
  /** When the spatula scrapes and hits the wok. */
  turns: readonly number[];
  hertz: number;
  seconds: number;
}

/** Food hisses up in hot oil, and an iron spatula turns it over. */
const stirring =
  ({ food, turns, hertz, seconds }: Wok): Recording =>
  (throws) => {
    const sound = silence(seconds);
    // Low heat until the food lands, a jump within 0.08 seconds, then a slow settling. With food
    // at 0.4 the peak of 1.2 comes at 0.48, and 0.75 is reached at 1.4.
    const heat = line([0, 0.15], [food, 0.15], [food + 0.08, 1.2], [food + 1, 0.75], [seconds, 0.6]);
    const sizzle = hiss(seconds, throws, { 300: -26, 1200: -10, 3500: -1, 7000: 0, 14000: -8 });
    const spit = drift(throws, 25, 0.35);
    add(sound, fade(sizzle, 0.4, heat, spit));
    // The heat sets the number of specks, not their level: 75 a second before the food, 600 at the
    // peak.
    const crackle = bandpass(
      specks(seconds, throws, (now) => 500 * heat(now)),
      4200,
      1.2,
    );
    add(sound, crackle, 0, 0.5);
    // Sparse, lower pops at a steady rate, independent of the heat.
    add(sound, bandpass(specks(seconds, throws, 14), 2300, 2), 0, 1.3);
    const wok = [
      [hertz, 0.35, 0.8],
      [hertz * 1.83, 0.4, 1],
      [hertz * 2.94, 0.3, 0.8],
      [hertz * 4.4, 0.2, 0.6],
      [hertz * 6.3, 0.12, 0.4],
    ] as const;
    for (const turn of turns) {
      const scrape = burst(throws, {
        hertz: line([0, 2200], [0.2, 3400]),
        seconds: 0.35,
        sharpness: 2,
        attack: 0.09,
      });
      add(sound, scrape, turn, 0.5);
      // The iron is hit while the 0.35 second scrape still sounds. Striking the wok anew each time
      // keeps the hits from being copies.
      add(sound, ring(struck(wok, throws, 0.6), 0.6), turn + 0.17, throws.near(1.2, 0.3));
      if (throws.chance(0.4)) add(sound, ring(struck(wok, throws, 0.6), 0.6), turn + 0.28, 0.4);
    }
    return room(sound, 0.4, 0.2);
  };

export default [
  stirring({ food: 0.4, turns: [1.3, 1.85, 2.4, 3.3, 3.85], hertz: 720, seconds: 4.8 }),
  stirring({ food: 0.3, turns: [1, 1.4, 1.8, 2.2, 3.1, 3.5, 3.9], hertz: 860, seconds: 4.8 }),
  stirring({ food: 0.8, turns: [1.7, 2.4, 3.1, 3.8], hertz: 640, seconds: 5 }),
  stirring({ food: 0.25, turns: [1.1, 1.6, 2.7, 3.2, 4.2], hertz: 780, seconds: 5.2 }),
  stirring({ food: 0.5, turns: [1.2, 1.55, 1.9, 2.9, 3.25, 3.6], hertz: 930, seconds: 4.6 }),
];
