/*
 * Builds a kettle coming to the boil out of noise, bubbles and one or two whistle tones. Simmering
 * runs through the whole recording while the steam gains pressure; between the two given times the
 * whistle grows and climbs to its pitch. The steam signal serves twice, as plain hiss and as the
 * airy part around each whistle tone.
 */
import type { Recording } from "..";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, line, silence } from "../kit/signal";
import { tone } from "../kit/tone";
import { bubbles } from "../kit/water";

interface Kettle {
  /** Pitches of the whistle. */
  hertz: readonly number[];
  /** When the steam begins to whistle, and when it does so fully. */
  starts: number;
  full: number;
  seconds: number;
}

/** Water rumbles and bubbles until the steam finds the whistle, which climbs to its pitch. */
const boiling =
  ({ hertz, starts, full, seconds }: Kettle): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const simmer = hiss(seconds, throws, { 60: 0, 250: -2, 700: -6, 2000: -16, 6000: -26 });
    add(sound, fade(simmer, drift(throws, 9, 0.4)), 0, 0.35);
    add(sound, bubbles(seconds, throws, { pace: 55, size: [4, 13] }), 0, 0.2);
    const steam = hiss(seconds, throws, { 500: -24, 2000: -6, 5000: 0, 12000: -10 });
    const pressure = line([0, 0.1], [starts, 0.3], [full, 1]);
    add(sound, fade(steam, pressure), 0, 0.16);
    // Drawn once outside the loop, so two whistle tones waver in pitch together, while each gets
    // its own flutter in loudness.
    const shiver = drift(throws, 14, 0.006);
    for (const pitch of hertz) {
      // A whistle of 2250 starts at 1395, passes about 1913 halfway, and ends slightly sharp at
      // 2295.
      const climb = arc(
        [starts, pitch * 0.62],
        [(starts + full) / 2, pitch * 0.85],
        [full, pitch],
        [seconds, pitch * 1.02],
      );
      const whistle = tone(seconds, (now) => climb(now) * shiver(now), [1, 0.25, 0.1]);
      const flutter = drift(throws, 20, 0.2);
      const level = line([starts, 0], [full, 1]);
      // Sharing the level among the pitches keeps a double whistle from growing louder: two tones
      // get 0.375 each.
      add(sound, fade(whistle, level, flutter), 0, 0.75 / hertz.length);
      add(sound, fade(bandpass(steam, climb, 12), level), 0, 0.5);
    }
    return room(sound, 0.4, 0.2);
  };

export default [
  boiling({ hertz: [2250], starts: 0.9, full: 2.6, seconds: 5 }),
  boiling({ hertz: [1750, 2210], starts: 0.7, full: 2.2, seconds: 5 }),
  boiling({ hertz: [2600], starts: 1.2, full: 3.2, seconds: 5.5 }),
  boiling({ hertz: [1950], starts: 0.5, full: 1.8, seconds: 4.8 }),
  boiling({ hertz: [1480, 1980], starts: 1, full: 2.8, seconds: 5.4 }),
];
