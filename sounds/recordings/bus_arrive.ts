/*
 * Lets a bus roll in, stop and open its doors. The times `stops` and `doors` place the layers:
 * engine and tyres change towards the stop, an optional squeal leads up to it, and puffs of air
 * and thuds follow. Street noise lies under the whole before the room is applied.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { lowpass } from "../kit/filter";
import { hiss } from "../kit/noise";
import { engine, street } from "../kit/places";
import { room } from "../kit/room";
import { add, arc, fade, line, silence, swell } from "../kit/signal";
import { tone } from "../kit/tone";

interface Bus {
  /** When it stands. */
  stops: number;
  /** When the doors open. */
  doors: number;
  /** Strokes of the engine a second, driving and standing. */
  strokes: readonly [number, number];
  /** Pitch at which the brakes squeal. */
  squeal?: number;
  seconds: number;
}

/** A heavy engine slows down, the brakes let off their air, and the doors hiss and clack open. */
const arriving =
  ({ stops, doors, strokes: [driving, standing], squeal, seconds }: Bus): Recording =>
  (throws) => {
    const sound = silence(seconds);
    // The arc rounds the corner at `stops` instead of halting there: with 31 strokes standing, a
    // stop at 2 and 5 seconds in all, it dips to about 29 at second 3 and returns to 31.
    const motor = engine(
      seconds,
      throws,
      arc([0, driving], [stops * 0.6, standing * 1.5], [stops, standing], [seconds, standing]),
    );
    add(sound, fade(lowpass(motor, 1400), line([0, 0.5], [stops * 0.8, 1], [stops, 0.7])), 0, 0.3);
    const tyres = hiss(seconds, throws, { 100: -4, 500: 0, 1500: -6, 5000: -22 });
    add(sound, fade(tyres, line([0, 0.6], [stops * 0.6, 0.8], [stops, 0])), 0, 0.3);
    // The squeal lasts 0.8 seconds and fades out just as the bus stands; an earlier stop than 0.8
    // would cut off its beginning. Apart from the waver, 2300 Hz sinks to about 2190.
    if (squeal) {
      const waver = drift(throws, 15, 0.01);
      const brakes = tone(0.8, (now) => squeal * (1 - 0.06 * now) * waver(now), [1, 0.5, 0.25]);
      add(sound, fade(brakes, swell(0.8, 0.3, 0.15)), stops - 0.8, 0.16);
    }
    const air = hiss(seconds, throws, { 300: -20, 1500: -5, 4000: 0, 12000: -6 });
    const letOff = (length: number) => line([0, 0], [0.015, 1], [length * 0.4, 0.6], [length, 0]);
    // Two different seconds of one hiss serve the brakes and the doors, so the puffs are not the
    // same noise. `slice` copies, so fading one leaves the other alone; past its length `letOff`
    // stays at 0.
    add(sound, fade(air.slice(0, 44_100), letOff(0.6)), stops + 0.1, 1);
    add(sound, fade(air.slice(44_100, 88_200), letOff(0.75)), doors, 0.65);
    add(sound, burst(throws, { hertz: 500, seconds: 0.1 }), doors + 0.1, 1.5);
    add(sound, burst(throws, { hertz: 260, seconds: 0.2 }), doors + 0.8, 2);
    add(sound, street(seconds, throws), 0, 0.06);
    return room(sound, 0.4, 0.15, 2);
  };

export default [
  arriving({ stops: 2, doors: 3, strokes: [78, 31], squeal: 2300, seconds: 5 }),
  arriving({ stops: 1.8, doors: 2.7, strokes: [66, 27], seconds: 4.8 }),
  arriving({ stops: 2.4, doors: 3.3, strokes: [90, 35], squeal: 2900, seconds: 5.4 }),
  arriving({ stops: 1.5, doors: 2.8, strokes: [70, 29], squeal: 1900, seconds: 5 }),
  arriving({ stops: 2.2, doors: 3.5, strokes: [82, 33], seconds: 5.6 }),
];
