/*
 * Synthesizes five barking dogs, each from a record of pitch, timing and hoarseness. Each start
 * time gets a newly made bark, a voiced sound through three moving resonances, which is mixed into
 * one silent signal. The echo is added once, over the finished mix, so the tails of the barks
 * share the same room.
 */
import type { Recording } from "..";
import type { Dice } from "../kit/dice";
import { room } from "../kit/room";
import { add, arc, fade, line, type Signal, silence } from "../kit/signal";
import { voice } from "../kit/voice";

interface Dog {
  /** Highest pitch of a bark. */
  pitch: number;
  /** Length of one bark. */
  length: number;
  /** When it barks. */
  barks: readonly number[];
  seconds: number;
  /**
   * Used directly as breath; roughness follows at 0.35 of it, so 0.4 gives 0.14.
   */
  hoarse: number;
}

function bark(throws: Dice, { pitch, length, hoarse }: Dog): Signal {
  const top = throws.near(pitch, 0.07);
  // Resonances grow with the square root of pitch: 860 against 480 raises them by about 1.34, not
  // 1.79.
  const size = (pitch / 480) ** 0.5;
  // The jaw opens and shuts: one curve moves all three resonances together.
  const open = line([0, 0.7], [length * 0.3, 1.1], [length, 0.65]);
  const sound = voice(throws, {
    seconds: length,
    pitch: arc([0, top * 0.6], [length * 0.25, top], [length * 0.55, top * 0.9], [length, top * 0.5]),
    formants: [
      [(now) => 750 * size * open(now), 3, 1],
      [(now) => 1350 * size * open(now), 4, 0.8],
      [(now) => 2900 * size * open(now), 4, 0.35],
    ],
    breath: hoarse,
    rough: hoarse * 0.35,
    fall: 4,
  });
  return fade(sound, line([0, 0], [0.012, 0.8], [length * 0.35, 1], [length * 0.65, 0.5], [length, 0]));
}

const barking =
  (dog: Dog): Recording =>
  (throws) => {
    const sound = silence(dog.seconds);
    for (const start of dog.barks) add(sound, bark(throws, dog), start, throws.near(1, 0.2));
    return room(sound, 0.4, 0.25, 1.5);
  };

export default [
  barking({ pitch: 520, length: 0.19, barks: [0.1, 0.5, 1.3, 1.7], seconds: 2.5, hoarse: 0.3 }),
  barking({ pitch: 340, length: 0.26, barks: [0.1, 0.75, 1.4, 2.3], seconds: 3.2, hoarse: 0.4 }),
  barking({
    pitch: 860,
    length: 0.12,
    barks: [0.1, 0.38, 0.66, 1.3, 1.58, 1.86, 2.5],
    seconds: 3,
    hoarse: 0.2,
  }),
  barking({ pitch: 430, length: 0.22, barks: [0.1, 0.45, 0.8, 1.9, 2.25], seconds: 3, hoarse: 0.45 }),
  barking({ pitch: 620, length: 0.16, barks: [0.1, 0.95, 1.25, 2.3, 2.6, 2.9], seconds: 3.6, hoarse: 0.3 }),
];
