import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, specks } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, type Signal, silence, swell } from "../kit/signal";
import { harmonics, tone } from "../kit/tone";

interface Wheelchair {
  /** Turns of the big wheels a second. */
  turns: number;
  /** Pitch at which an axle creaks once a turn. */
  creak: number;
  /** Seconds from one joint of the floor to the next. */
  tiles: number;
  /** Steps a second of whoever pushes. */
  steps: number;
  seconds: number;
}

/** Of a dry axle: so low, rough and falling that nobody takes it for a bird. */
function creaking(hertz: number): Signal {
  const seconds = 0.34;
  const metal = tone(
    seconds,
    arc([0, hertz * 1.08], [0.12, hertz], [seconds, hertz * 0.86]),
    harmonics(9, 5),
  );
  // It sticks and slips.
  return fade(metal, swell(seconds, 0.05, 0.16), (now) => 0.55 + 0.45 * Math.sin(2 * Math.PI * 43 * now));
}

/** Wheels roll over the joints of a corridor, an axle creaks faintly at every turn, and steps follow. */
const pushing =
  ({ turns, creak, tiles, steps, seconds }: Wheelchair): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const floor = hiss(seconds, throws, { 80: -4, 250: 0, 700: -5, 1800: -14, 6000: -30 });
    const unround = drift(throws, 6, 0.3);
    const turning = (now: number) => 0.06 + 0.025 * Math.sin(2 * Math.PI * turns * now);
    add(sound, fade(floor, unround, turning));
    add(sound, bandpass(specks(seconds, throws, 90), 1300, 2), 0, 0.35);
    for (let time = 0.2; time < seconds; time += 1 / turns) {
      add(sound, creaking(throws.near(creak, 0.03)), throws.near(time, 0.01), throws.near(0.08, 0.25));
    }
    for (let time = 0.3; time < seconds; time += tiles) {
      // The small wheels in front, then the big ones.
      for (const [later, hertz, level] of [
        [0, 700, 1.3],
        [0.2, 330, 1.6],
      ] as const) {
        add(sound, burst(throws, { hertz, seconds: 0.06, sharpness: 1.5 }), time + later, level);
      }
    }
    for (let time = 0.1; time < seconds; time += 1 / steps) {
      add(sound, burst(throws, { hertz: 190, seconds: 0.11, sharpness: 1.5 }), time, 1.1);
      add(sound, burst(throws, { hertz: 1500, seconds: 0.04 }), time + 0.02, 0.3);
    }
    return room(sound, 0.7, 0.25, 2);
  };

export default [
  pushing({ turns: 0.9, creak: 620, tiles: 0.85, steps: 1.8, seconds: 5.2 }),
  pushing({ turns: 0.75, creak: 500, tiles: 1.1, steps: 1.5, seconds: 5.4 }),
  pushing({ turns: 1.1, creak: 720, tiles: 0.7, steps: 2, seconds: 5 }),
  pushing({ turns: 0.8, creak: 430, tiles: 0.95, steps: 1.6, seconds: 5.4 }),
  pushing({ turns: 1, creak: 560, tiles: 0.8, steps: 1.9, seconds: 4.8 }),
];
