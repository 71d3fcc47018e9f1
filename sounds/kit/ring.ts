import type { Dice } from "./dice";
import { add, RATE, type Signal, silence } from "./signal";

/** One of the pitches at which a struck body sounds. */
export type Mode = readonly [hertz: number, seconds: number, level: number];

/** A struck bell, dish or board: every mode starts at once and falls by 60 dB in its own time. */
export function ring(modes: readonly Mode[], seconds: number): Signal {
  const signal = silence(seconds);
  for (const [hertz, decay, level] of modes) {
    if (hertz > RATE * 0.45) continue;
    const shrink = 10 ** (-3 / (decay * RATE));
    const turn = (2 * Math.PI * hertz) / RATE;
    const keep = 2 * shrink * Math.cos(turn);
    const lose = shrink * shrink;
    let [before, now] = [0, level * Math.sin(turn)];
    const end = Math.min(signal.length, Math.ceil(decay * RATE * 1.2));
    for (let i = 1; i < end; i++) {
      signal[i]! += now;
      [before, now] = [now, keep * now - lose * before];
    }
  }
  return signal;
}

/** The same body struck again: no two strikes bring out its modes alike. */
export const struck = (modes: readonly Mode[], throws: Dice, variety = 0.4): Mode[] =>
  modes.map(([hertz, decay, level]) => [hertz, decay, throws.near(level, variety)]);

/** The sound of one strike, laid at each moment; `levels` go round. */
export function repeat(
  into: Signal,
  strike: Signal,
  times: readonly number[],
  levels: readonly number[],
): Signal {
  times.forEach((time, i) => {
    add(into, strike, time, levels[i % levels.length]);
  });
  return into;
}
