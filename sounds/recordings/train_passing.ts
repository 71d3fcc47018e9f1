/*
 * Builds five recordings of a train going by. One curve, lowest at the start and 1 when the train
 * is nearest, governs both the steady roar and the knocks at the rail joints, so they grow and
 * fade together. A whistle is laid over some of them, and the room is applied last, to the whole
 * mix.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { hiss } from "../kit/noise";
import { ring } from "../kit/ring";
import { room } from "../kit/room";
import { add, arc, fade, line, silence, swell } from "../kit/signal";
import { harmonics, tone } from "../kit/tone";

interface Train {
  /** Seconds that one carriage takes over a joint of the rails. */
  carriage: number;
  /** When the train is nearest. */
  nearest: number;
  whistle?: { at: number; chord: readonly number[] };
  seconds: number;
}

/** The four axles where two carriages meet: "da-dum da-dum". */
const AXLES = [0, 0.11, 0.28, 0.39];

const passing =
  ({ carriage, nearest, whistle, seconds }: Train): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const near = line([0, 0.35], [nearest, 1], [seconds, 0.4]);
    const roar = hiss(seconds, throws, { 50: -3, 150: 0, 500: -4, 1500: -14, 4000: -26, 10000: -42 });
    const shake = drift(throws, 12, 0.35);
    add(sound, fade(roar, 0.2, near, shake));
    for (let start = 0.1; start < seconds; start += carriage) {
      for (const axle of AXLES) {
        // The gaps between axles stretch with the carriage: at 1 second the first knocks come at
        // 0.1, 0.21, 0.38 and 0.49, and the next carriage begins at 1.1.
        const time = start + axle * carriage;
        // Drawn once for each axle, so that thud, click and ringing rail vary in loudness as one
        // blow.
        const level = near(time) * throws.near(1, 0.2);
        add(sound, burst(throws, { hertz: 240, seconds: 0.14, sharpness: 1.2 }), time, 3.2 * level);
        add(sound, burst(throws, { hertz: 1400, seconds: 0.05 }), time, 1.4 * level);
        const rail = ring(
          [
            [throws.near(1900, 0.03), 0.15, 0.3],
            [throws.near(3100, 0.03), 0.1, 0.2],
          ],
          0.2,
        );
        add(sound, rail, time, 0.5 * level);
      }
    }
    if (whistle) {
      for (const hertz of whistle.chord) {
        // Each note slides up to its pitch in a tenth of a second: 311 starts near 302.
        const horn = tone(1.2, arc([0, hertz * 0.97], [0.1, hertz], [1.2, hertz]), harmonics(16, 5));
        add(sound, fade(horn, swell(1.2, 0.08, 0.25)), whistle.at, 0.12);
      }
    }
    return room(sound, 0.7, 0.2, 3);
  };

export default [
  passing({ carriage: 1.15, nearest: 2.8, seconds: 5.8 }),
  passing({ carriage: 1, nearest: 3.4, whistle: { at: 0.2, chord: [311, 370, 466] }, seconds: 6 }),
  passing({ carriage: 0.8, nearest: 2, seconds: 5.2 }),
  passing({ carriage: 1.35, nearest: 3, seconds: 6 }),
  passing({ carriage: 0.9, nearest: 3.6, whistle: { at: 0.3, chord: [277, 349, 415] }, seconds: 5.8 }),
];
