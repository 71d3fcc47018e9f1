/*
 * Renders two kinds of telephone from the same list of rings. The mechanical one computes a strike
 * for each gong and repeats it at slightly uneven times; the electronic one switches a single beep
 * between two pitches and uses no dice. Both mix their rings into silence and then add a room.
 */
import type { Recording } from "..";
import { beep } from "../kit/bits";
import type { Dice } from "../kit/dice";
import { repeat, ring } from "../kit/ring";
import { room } from "../kit/room";
import { add, fade, silence, swell } from "../kit/signal";

/** Rings of [start, length], with the rest between them that tells a telephone from every other bell. */
type Rings = readonly (readonly [number, number])[];

/** A hammer between two small gongs. */
const twoGongs =
  (seconds: number, hertz: number, strikes: number, rings: Rings): Recording =>
  (throws: Dice) => {
    const sound = silence(seconds);
    [1, 1.235].forEach((higher, gong) => {
      const modes = [
        [hertz * higher, 1.4, 1],
        [hertz * higher * 1.006, 1.1, 0.5],
        [hertz * higher * 2.71, 0.9, 0.6],
        [hertz * higher * 4.85, 0.6, 0.5],
        [hertz * higher * 6.7, 0.4, 0.35],
      ] as const;
      // Rendered once per gong and reused for all its strikes, so only timing and level differ
      // between them.
      const strike = ring(modes, 1.5);
      for (const [start, length] of rings) {
        // The second gong comes half a step after the first. At 12 strikes a second that is about
        // 42 ms, with a jitter of up to 3.3 ms either way. A ring of 1.4 seconds rounds to 17
        // strikes per gong.
        const times = Array.from(
          { length: Math.round(length * strikes) },
          (_, i) => start + (i + gong / 2 + throws.between(-0.04, 0.04)) / strikes,
        );
        repeat(sound, strike, times, [1, 0.85, 0.95]);
      }
    });
    return room(sound, 0.4, 0.15);
  };

/** An office telephone: two tones in quick turns. */
const warble =
  (seconds: number, tones: readonly [number, number], turns: number, rings: Rings): Recording =>
  () => {
    const sound = silence(seconds);
    for (const [start, length] of rings) {
      // Doubling turns makes one turn a full pair of tones: at 11 turns each tone holds for 1/22
      // second, about 45 ms.
      const hertz = (now: number) => tones[Math.floor(now * turns * 2) % 2]!;
      // The short swell softens both edges of the ring, which would otherwise click.
      add(
        sound,
        fade(beep(hertz, length, [1, 0.2, 0.35, 0.1, 0.15, 0, 0.08]), swell(length, 0.01, 0.05)),
        start,
      );
    }
    return room(sound, 0.4, 0.2);
  };

export default [
  twoGongs(5, 1250, 12, [
    [0.1, 1.4],
    [2.9, 1.4],
  ]),
  // Two short rings and a rest.
  twoGongs(5, 1480, 13, [
    [0.1, 0.45],
    [0.75, 0.45],
    [3, 0.45],
    [3.65, 0.45],
  ]),
  warble(4.6, [1050, 1320], 11, [
    [0.1, 1.2],
    [2.6, 1.2],
  ]),
  twoGongs(4.8, 1060, 10, [
    [0.1, 1.3],
    [2.7, 1.3],
  ]),
  warble(4.6, [830, 1040], 8, [
    [0.1, 0.5],
    [0.8, 0.5],
    [2.9, 0.5],
    [3.6, 0.5],
  ]),
];
