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
    { 60: -14, 300: -8, 1000: -2, 3000: 0, 8000: -5, 15000: -12 },
    [14, 360, 2.5, 12],
    [14, 540, 2.5, 10],
    [18, 820, 2.5, 7],
    [60, 2400, 1, 2],
  ),
  // Heard from inside: it drums dully on the roof and ticks on the window.
  falling(
    { 60: -4, 250: 0, 800: -3, 2500: -10, 8000: -20, 15000: -30 },
    [9, 1250, 8, 10],
    [9, 2100, 8, 9],
    [8, 3300, 8, 7],
    [120, 4200, 1, 1.8],
  ),
  // A downpour.
  falling({ 60: -2, 500: 0, 2000: -1, 6000: -4, 15000: -9 }, [350, 2500, 0.8, 1.5], [60, 700, 1.5, 5]),
  // Into a garden, on leaves.
  falling(
    { 60: -12, 300: -7, 1500: 0, 4000: -7, 8000: -14, 15000: -24 },
    [70, 1900, 1.5, 5],
    [25, 950, 2, 6],
    [5, 500, 3, 12],
  ),
] satisfies Recording[];
