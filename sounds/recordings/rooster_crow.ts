/*
 * Synthesizes crowing roosters from a table of four notes whose times and pitches are relative.
 * Each crow scales that table by the rooster's length and pitch, voices the notes one after
 * another and mixes them at their places. A trace of background noise and a roomy echo are added
 * after all the crows.
 */
import type { Recording } from "..";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, silence, swell } from "../kit/signal";
import { voice } from "../kit/voice";

interface Rooster {
  /** Pitch of the long last note. */
  pitch: number;
  /** Length of the whole crow. */
  length: number;
  crows: readonly number[];
  seconds: number;
  hoarse: number;
}

/** The four notes of a crow, "wo-wo-woo-wooo": start and end in shares of its length, and their pitches. */
const NOTES = [
  [0, 0.11, [0.62, 0.85, 0.68], 0.5],
  [0.17, 0.29, [0.7, 1.02, 0.9], 0.9],
  [0.3, 0.46, [0.85, 1.08, 0.88], 1],
  [0.48, 1, [0.9, 1.04, 0.72], 0.95],
] as const;

const crowing =
  ({ pitch, length, crows, seconds, hoarse }: Rooster): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (const crow of crows) {
      for (const [from, to, [low, high, last], level] of NOTES) {
        // Shares become seconds here: in a crow of 2 seconds the first note lasts 0.22 and the
        // last 1.04.
        const note = (to - from) * length;
        // Each note scoops up, holds and drops: the first, at pitch 780, goes from about 484 to
        // 663 and ends near 530. The resonances follow the rooster's pitch and not the note's, so
        // all four notes seem to come from one throat.
        const call = voice(throws, {
          seconds: note,
          pitch: arc(
            [0, pitch * low],
            [note * 0.2, pitch * high],
            [note * 0.75, pitch * high * 0.97],
            [note, pitch * last],
          ),
          formants: [
            [pitch * 1.1, 2, 0.7],
            [pitch * 2.1, 4, 1],
            [3300, 4, 0.45],
          ],
          breath: hoarse,
          rough: hoarse * 0.12,
          fall: 4,
        });
        // The fade-out takes a quarter of the note, so the long last one trails off slowly while
        // the short ones stay clipped.
        add(sound, fade(call, swell(note, 0.03, note * 0.25)), crow + from * length, level);
      }
    }
    // Morning air in the yard.
    add(sound, hiss(seconds, throws, { 100: 0, 1000: -15, 8000: -30 }), 0, 0.003);
    return room(sound, 0.7, 0.25, 2);
  };

export default [
  crowing({ pitch: 780, length: 2, crows: [0.1], seconds: 2.7, hoarse: 0.15 }),
  crowing({ pitch: 660, length: 2.4, crows: [0.1], seconds: 3.2, hoarse: 0.25 }),
  crowing({ pitch: 900, length: 1.7, crows: [0.1, 2.3], seconds: 4.5, hoarse: 0.15 }),
  crowing({ pitch: 720, length: 1.9, crows: [0.1, 2.6], seconds: 5, hoarse: 0.35 }),
  crowing({ pitch: 840, length: 2.2, crows: [0.1], seconds: 3, hoarse: 0.1 }),
];
