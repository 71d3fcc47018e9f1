import type { Dice } from "./dice";
import { bandpass } from "./filter";
import { white } from "./noise";
import { type Curve, fade, pluck, type Signal, swell } from "./signal";
import { tone } from "./tone";

/** A short noise around a pitch: a latch, a step, a crumb of whatever moves. */
export function burst(
  throws: Dice,
  {
    hertz,
    seconds,
    sharpness = 1,
    attack = 0.001,
  }: { hertz: Curve; seconds: number; sharpness?: number; attack?: number },
): Signal {
  const noise = bandpass(white(seconds * 1.3, throws), hertz, sharpness);
  // A sharper filter lets less through.
  return fade(noise, pluck(attack, seconds), 2 * Math.sqrt(sharpness));
}

/** The small loudspeaker of a household device. */
export const beep = (
  hertz: Curve,
  seconds: number,
  partials: readonly number[] = [1, 0, 0.3, 0, 0.12],
): Signal => fade(tone(seconds, hertz, partials), swell(seconds, 0.004, 0.01));
