/*
 * Sings birdsong from short gliding whistles. A phrase becomes a row of syllables: its pitches are
 * spread over the syllable's length, joined by a smooth curve, turned into a nearly pure tone and
 * faded in and out. The syllables are summed into one signal, over which a faint hiss and a room
 * are laid.
 */
import type { Recording } from "..";
import type { Dice } from "../kit/dice";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, silence, swell } from "../kit/signal";
import { tone } from "../kit/tone";

/** A whistled syllable that glides over some pitches; sung several times in a row. */
interface Phrase {
  start: number;
  /**
   * More than one needs `every`, or the syllables pile up at `start`.
   */
  times?: number;
  /** From one syllable to the next. */
  every?: number;
  length: number;
  /**
   * Pitches in hertz, evenly spaced in time. It takes at least two, since a single one would
   * divide 0 by 0.
   */
  glide: readonly number[];
  level?: number;
}

const singing =
  (seconds: number, ...phrases: Phrase[]): Recording =>
  (throws: Dice) => {
    const sound = silence(seconds);
    for (const { start, times = 1, every = 0, length, glide, level = 1 } of phrases) {
      // For a length of 0.11 and pitches 3100, 4600, 3300 the points lie at 0, 0.055 and 0.11
      // seconds.
      const points = glide.map((hertz, i): [number, number] => [(i * length) / (glide.length - 1), hertz]);
      for (let i = 0; i < times; i++) {
        // Drawn once for a whole syllable, so the glide keeps its intervals while repeats differ
        // slightly in pitch.
        const sharp = throws.near(1, 0.015);
        const path = arc(...points);
        const syllable = tone(length, (now) => path(now) * sharp, [1, 0.12, 0.03]);
        // The swell begins and ends at zero, which keeps the edges of a syllable from clicking.
        add(
          sound,
          fade(syllable, swell(length, length * 0.25, length * 0.4)),
          start + i * every,
          throws.near(level, 0.2),
        );
      }
    }
    add(sound, hiss(seconds, throws, { 100: 0, 800: -12, 6000: -22 }), 0, 0.012);
    return room(sound, 0.6, 0.3, 2);
  };

/**
 * Phrases are added independently, so they may interleave. The tit's high notes start at 0.1 and
 * its low ones at 0.28, both every 0.42 seconds, and so they alternate.
 */
export default [
  // A sparrow.
  singing(
    3,
    { start: 0.15, times: 3, every: 0.34, length: 0.11, glide: [3100, 4600, 3300] },
    { start: 1.5, times: 4, every: 0.27, length: 0.1, glide: [3300, 4900, 3000] },
  ),
  // A canary: a rolling trill between whistles.
  singing(
    3.6,
    { start: 0.1, times: 3, every: 0.22, length: 0.17, glide: [2500, 3100, 2900] },
    { start: 0.85, times: 17, every: 0.062, length: 0.05, glide: [4300, 3000], level: 0.8 },
    { start: 2, times: 5, every: 0.19, length: 0.14, glide: [3800, 2700, 3200] },
  ),
  // A blackbird's slow flute and its squeaking end.
  singing(
    3.5,
    { start: 0.1, length: 0.3, glide: [2100, 2500, 2300] },
    { start: 0.48, length: 0.24, glide: [2700, 2200, 2400] },
    { start: 0.8, length: 0.38, glide: [1900, 2600, 2100] },
    { start: 1.25, times: 4, every: 0.08, length: 0.06, glide: [4600, 3900], level: 0.5 },
    { start: 2.2, length: 0.32, glide: [2300, 2000, 2700] },
    { start: 2.6, length: 0.3, glide: [2800, 2400, 2500] },
  ),
  // Two white-eyes answer each other.
  singing(
    3.4,
    { start: 0.1, times: 6, every: 0.13, length: 0.09, glide: [3600, 4400, 3500, 3900] },
    { start: 1.1, times: 5, every: 0.15, length: 0.1, glide: [2900, 3500, 2700], level: 0.5 },
    { start: 2, times: 7, every: 0.13, length: 0.09, glide: [3700, 4500, 3400, 4000] },
  ),
  // A tit: two notes, over and over.
  singing(
    3.6,
    { start: 0.1, times: 5, every: 0.42, length: 0.12, glide: [4300, 4200, 4100] },
    { start: 0.28, times: 5, every: 0.42, length: 0.15, glide: [3100, 3200, 3000] },
    { start: 2.6, times: 8, every: 0.07, length: 0.05, glide: [4800, 3400], level: 0.7 },
  ),
];
