import type { Recording } from "..";
import type { Dice } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, type Spectrum, specks } from "../kit/noise";
import { add } from "../kit/signal";

const SECONDS = 5;

/** Near drops tap on something: how many a second, at which pitch, how much it rings, how loud. */
type Taps = readonly [pace: number, hertz: number, sharpness: number, level: number];

/** Far drops melt into an even hiss; before it one hears the near ones, each by itself. */
const falling =
  (far: Spectrum, ...near: readonly Taps[]): Recording =>
  (throws: Dice) => {
    const sound = hiss(SECONDS, throws, far);
    for (const [pace, hertz, sharpness, level] of near) {
      add(sound, bandpass(specks(SECONDS, throws, pace), hertz, sharpness), 0, level);
    }
    return sound;
  };

export default [
  // On the pavement.
  falling(
    { 60: -8, 300: -3, 1000: 0, 4000: -5, 8000: -9, 15000: -16 },
    [120, 3000, 1, 2.5],
    [40, 1500, 1.5, 4],
  ),
  // On an umbrella: dull pops on the cloth overhead.
  falling(
    { 60: -10, 300: -4, 1000: 0, 4000: -5, 8000: -9, 15000: -16 },
    [14, 360, 2.5, 12],
    [14, 540, 2.5, 10],
    [18, 820, 2.5, 7],
    [60, 2400, 1, 2],
  ),
  // On a window and its metal sill.
  falling(
    { 60: -8, 300: -3, 1000: 0, 4000: -6, 8000: -8, 15000: -13 },
    [9, 1250, 8, 14],
    [9, 2100, 8, 12],
    [8, 3300, 8, 9],
    [120, 4200, 1, 1.8],
  ),
  // A downpour.
  falling({ 60: -2, 500: 0, 2000: -2, 6000: -7, 15000: -14 }, [350, 2500, 0.8, 1.5], [60, 700, 1.5, 5]),
  // Into a garden, on leaves.
  falling(
    { 60: -8, 300: -4, 1200: 0, 4000: -6, 8000: -11, 15000: -18 },
    [70, 1900, 1.5, 5],
    [25, 950, 2, 6],
    [5, 500, 3, 12],
  ),
];
