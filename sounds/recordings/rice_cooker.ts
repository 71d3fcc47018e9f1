/*
 * Plays the last moments of a rice cooker in two parts joined at a fixed time. Before it, steam,
 * bubbles and a rattling lid; around it the steam dies down and the switch clicks; after it a tune
 * given in semitones and beats. All of it goes into one signal, and the room comes last.
 */
import type { Recording } from "..";
import { beep, burst } from "../kit/bits";
import { drift, moments } from "../kit/dice";
import { hiss } from "../kit/noise";
import { repeat } from "../kit/ring";
import { room } from "../kit/room";
import { add, fade, line, pluck, silence } from "../kit/signal";
import { bubbles } from "../kit/water";

/** Notes of [semitones above the key, beats]. */
type Tune = readonly (readonly [number, number])[];

interface RiceCooker {
  key: number;
  beat: number;
  tune: Tune;
  seconds: number;
}

/**
 * Cooling, lid, click and tune are all timed from here, so moving it shifts them together. The
 * recording's seconds must still leave space for the tune.
 */
const TUNE_AT = 1.5;

/** Steam lifts the lid and the rice bubbles; then the switch clicks and a little tune says that it is done. */
const cooked =
  ({ key, beat, tune, seconds }: RiceCooker): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const steam = hiss(seconds, throws, { 200: -30, 1500: -10, 5000: 0, 12000: -8 });
    const puffs = drift(throws, 7, 0.7);
    // Steam and bubbles share this curve and fall from 1.35 on, just before the click at 1.38. A
    // little stays until the end, as a hot pot doesn't go quiet at once.
    const cooling = line([0, 1], [TUNE_AT - 0.15, 1], [TUNE_AT + 0.5, 0.15], [seconds, 0.1]);
    add(sound, fade(steam, 0.16, puffs, cooling));
    add(sound, fade(bubbles(seconds, throws, { pace: 70, size: [3, 9] }), cooling), 0, 0.25);
    const lid = burst(throws, { hertz: 2300, seconds: 0.05, sharpness: 6 });
    // One lid sound is repeated at random moments, about 13 a second, and its levels vary so that
    // it rattles unevenly.
    repeat(sound, lid, moments(throws, TUNE_AT - 0.1, 13, 0.5), [0.3, 0.15, 0.25, 0.1]);
    add(sound, burst(throws, { hertz: 1300, seconds: 0.05, sharpness: 2 }), TUNE_AT - 0.12, 1.3);
    let time = TUNE_AT;
    for (const [step, beats] of tune) {
      const length = beats * beat;
      // Twelve semitones double the pitch: with key 1047, step 7 gives about 1569 and step 12
      // gives 2094. The extra 0.15 seconds let a note ring into the next.
      const note = beep(key * 2 ** (step / 12), length + 0.15, [1, 0.05, 0.3, 0, 0.1]);
      add(sound, fade(note, pluck(0.004, 0.9)), time, 0.8);
      // Advances by the bare length, without the overlap, so the beat stays exact.
      time += length;
    }
    return room(sound, 0.35, 0.15);
  };

export default [
  cooked({
    key: 1047,
    beat: 0.17,
    tune: [
      [0, 1],
      [4, 1],
      [7, 1],
      [12, 2],
      [7, 1],
      [12, 3],
    ],
    seconds: 3.7,
  }),
  cooked({
    key: 880,
    beat: 0.16,
    tune: [
      [7, 1],
      [9, 1],
      [7, 1],
      [4, 1],
      [0, 2],
      [2, 1],
      [4, 1],
      [2, 1],
      [0, 3],
    ],
    seconds: 4.2,
  }),
  cooked({
    key: 1175,
    beat: 0.2,
    tune: [
      [12, 1],
      [7, 1],
      [9, 1],
      [4, 1],
      [5, 1],
      [7, 1],
      [12, 3],
    ],
    seconds: 4,
  }),
  cooked({
    key: 988,
    beat: 0.15,
    tune: [
      [0, 1],
      [2, 1],
      [4, 2],
      [7, 1],
      [4, 1],
      [7, 2],
      [12, 1],
      [11, 1],
      [12, 3],
    ],
    seconds: 4.3,
  }),
  cooked({
    key: 932,
    beat: 0.22,
    tune: [
      [4, 1],
      [7, 1],
      [12, 2],
      [4, 1],
      [7, 1],
      [12, 3],
    ],
    seconds: 4.2,
  }),
];
