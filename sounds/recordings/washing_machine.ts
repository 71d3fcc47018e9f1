import type { Recording } from "..";
import { burst } from "../kit/bits";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, type Curve, fade, line, silence, valueAt } from "../kit/signal";
import { harmonics, tone } from "../kit/tone";
import { bubbles } from "../kit/water";

interface Washing {
  /** Turns of the drum a second. */
  turns: Curve;
  motor: Curve;
  /** How much water there is in it. */
  water: number;
  /** How hard the wet load bumps. */
  bump: number;
  seconds: number;
}

/** The drum heaves the wet load up, drops it into the water, and again. */
const washing =
  ({ turns, motor, water, bump, seconds }: Washing): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const lifts: number[] = [];
    let turned = 0;
    const angle = Array.from({ length: Math.ceil(seconds * 100) + 2 }, (_, i) => {
      const before = turned;
      turned += valueAt(turns, i / 100) / 100;
      if (Math.floor(before) < Math.floor(turned)) lifts.push(i / 100);
      return before;
    });
    const heave = (now: number) => 0.5 - 0.5 * Math.cos(2 * Math.PI * angle[Math.round(now * 100)]!);
    const fall = (now: number) => 0.25 + 0.2 * heave(now) ** 2;
    const splash = (now: number) => 0.25 * water * heave(now) ** 4;
    const drum = hiss(seconds, throws, { 60: -5, 250: 0, 700: -3, 1500: -16, 5000: -28 });
    add(sound, fade(drum, fall));
    add(sound, tone(seconds, motor, harmonics(20, 5)), 0, 0.3);
    // The belt whines far above the motor.
    const belt = tone(seconds, (now) => valueAt(motor, now) * 13.5, [1, 0, 0.3]);
    add(sound, belt, 0, 0.04);
    const slosh = hiss(seconds, throws, { 200: -6, 600: 0, 1500: -7, 4000: -20, 9000: -34 });
    add(sound, fade(slosh, splash));
    add(sound, fade(bubbles(seconds, throws, { pace: 110, size: [2.5, 9] }), heave), 0, 0.3 * water);
    for (const lift of lifts) {
      add(sound, burst(throws, { hertz: 130, seconds: 0.25, sharpness: 1.2 }), lift + 0.05, 2 * bump);
    }
    return room(sound, 0.4, 0.2);
  };

export default [
  washing({ turns: 0.95, motor: 118, water: 1, bump: 0.6, seconds: 5.4 }),
  // It turns one way, rests, and turns the other way.
  washing({
    turns: line([0, 1], [2.2, 1], [2.5, 0.2], [3, 0.2], [3.3, 1]),
    motor: line([0, 135], [2.2, 135], [2.6, 40], [2.9, 40], [3.4, 140]),
    water: 1.2,
    bump: 0.7,
    seconds: 5.8,
  }),
  // It begins to spin.
  washing({
    turns: line([0, 1.2], [5, 6]),
    motor: line([0, 80], [5, 300]),
    water: 0.5,
    bump: 0.9,
    seconds: 5.2,
  }),
  washing({ turns: 0.8, motor: 98, water: 1.5, bump: 0.5, seconds: 5.6 }),
  washing({ turns: 1.15, motor: 150, water: 0.8, bump: 0.8, seconds: 5.2 }),
];
