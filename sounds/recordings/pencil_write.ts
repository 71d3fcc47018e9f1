import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, white } from "../kit/noise";
import { add, fade, silence } from "../kit/signal";

interface Pencil {
  /** Strokes a second within a character, and the strokes of a character, fewest and most. */
  pace: number;
  strokes: readonly [number, number];
  /** Pitch of the table under the paper. */
  table: number;
  seconds: number;
}

/** Stroke by stroke the lead grates over the paper, taps down, and rests between two characters. */
const writing =
  ({ pace, strokes: [few, many], table, seconds }: Pencil): Recording =>
  (throws) => {
    const sound = silence(seconds);
    let time = 0.15;
    while (time < seconds - 0.7) {
      for (let left = Math.round(throws.between(few, many)); left > 0 && time < seconds - 0.4; left--) {
        const length = throws.between(0.25, 0.75) / pace;
        const grain = drift(throws, 160, 0.8);
        const speed = (now: number) => Math.sin(Math.PI * Math.min(1, now / length)) ** 0.7 * grain(now);
        const lead = white(length, throws);
        const paper = bandpass(lead, throws.near(3200, 0.2), 0.8);
        add(paper, bandpass(lead, throws.near(table, 0.15), 1.2), 0, 5);
        add(sound, fade(paper, speed), time, throws.near(1, 0.4));
        add(sound, burst(throws, { hertz: table * 1.3, seconds: 0.025 }), time, 0.4);
        time += length + throws.between(0.12, 0.35) / pace;
      }
      time += 0.8 / pace;
    }
    // The hand slides along between the strokes.
    const sleeve = hiss(seconds, throws, { 100: -6, 400: 0, 1500: -8, 6000: -24 });
    return add(sound, fade(sleeve, drift(throws, 4, 0.9)), 0, 0.02);
  };

export default [
  writing({ pace: 5, strokes: [3, 7], table: 420, seconds: 4.2 }),
  writing({ pace: 6, strokes: [3, 7], table: 340, seconds: 4.2 }),
  writing({ pace: 4, strokes: [3, 7], table: 500, seconds: 3.6 }),
  writing({ pace: 5.5, strokes: [3, 7], table: 380, seconds: 4.2 }),
  writing({ pace: 4.6, strokes: [3, 7], table: 460, seconds: 4 }),
];
