/*
 * Renders five doorbells from lists of timed notes, by two routes that share the layout of the
 * list. Struck bars are built from decaying partials plus a short knock and vary with the dice;
 * the loudspeaker version ignores the dice and sounds the same each time. Both mix into silence
 * and finish with the same room.
 */
import type { Recording } from "..";
import { beep, burst } from "../kit/bits";
import { ring } from "../kit/ring";
import { room } from "../kit/room";
import { add, fade, pluck, silence } from "../kit/signal";

/** Strikes of [seconds, hertz], high before low. */
type Chimes = readonly (readonly [number, number])[];

/** A plunger hits two metal bars on the wall. */
const struckBars =
  (seconds: number, chimes: Chimes): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (const [start, hertz] of chimes) {
      // The second partial lies 0.4 % above the first, so at 784 the two beat about three times a
      // second.
      const bar = [
        [hertz, 2.6, 1],
        [hertz * 1.004, 2, 0.3],
        [hertz * 2.76, 1.1, 0.22],
        [hertz * 5.4, 0.6, 0.16],
        [hertz * 8.93, 0.25, 0.1],
      ] as const;
      // Each bar rings on to the end of the recording, under the strikes that follow.
      add(sound, ring(bar, seconds - start), start, throws.near(1, 0.08));
      add(sound, burst(throws, { hertz: 2600, seconds: 0.03 }), start, 0.35);
    }
    return room(sound, 0.5, 0.2);
  };

/** The same two notes from a loudspeaker by the door. */
const playedChime =
  (seconds: number, chimes: Chimes): Recording =>
  () => {
    const sound = silence(seconds);
    for (const [start, hertz] of chimes) {
      const note = beep(hertz, Math.min(1.4, seconds - start), [1, 0.45, 0.2, 0.12, 0.05]);
      add(sound, fade(note, pluck(0.005, 1.6)), start);
    }
    return room(sound, 0.5, 0.2);
  };

export default [
  struckBars(3.4, [
    [0.1, 784],
    [0.75, 622],
  ]),
  struckBars(4.2, [
    [0.1, 659],
    [0.65, 523],
    [1.9, 659],
    [2.45, 523],
  ]),
  playedChime(3.8, [
    [0.1, 831],
    [0.6, 659],
    [1.7, 831],
    [2.2, 659],
  ]),
  struckBars(3.6, [
    [0.1, 880],
    [1, 698],
  ]),
  playedChime(3.2, [
    [0.1, 740],
    [0.8, 587],
  ]),
];
