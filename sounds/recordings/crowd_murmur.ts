import type { Recording } from "..";
import { burst } from "../kit/bits";
import { type Dice, drift } from "../kit/dice";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, line, type Signal, silence } from "../kit/signal";
import { voice } from "../kit/voice";

/** First and second resonance of a, o, e, i, u, ü and a dull e. */
const VOWELS = [
  [820, 1250],
  [520, 900],
  [480, 1400],
  [300, 2300],
  [330, 780],
  [310, 1900],
  [560, 1500],
] as const;

/** Somebody talks: syllables with rises and falls, and no word in them. */
function talk(throws: Dice, seconds: number, pitch: number): Signal {
  const size = pitch > 170 ? 1.12 : 1;
  const [first, second, tune, loud]: [number, number][][] = [[], [], [], []];
  const hissing = silence(seconds);
  for (let time = throws.between(0, 0.4); time < seconds; ) {
    const length = throws.between(0.13, 0.26);
    const vowel = throws.pick(VOWELS);
    if (throws.chance(0.25)) {
      // An "s" or "sh" before the vowel.
      add(
        hissing,
        burst(throws, { hertz: throws.between(3500, 6000), seconds: 0.12, attack: 0.04 }),
        time - 0.07,
        0.05,
      );
    }
    first!.push([time, vowel[0] * size]);
    second!.push([time, vowel[1] * size]);
    tune!.push([time, pitch * throws.between(0.8, 1.3)]);
    loud!.push(
      [time, 0],
      [time + 0.04, throws.between(0.5, 1)],
      [time + length * 0.8, 0.4],
      [time + length, 0.02],
    );
    // After some words a breath.
    time += length + (throws.chance(0.16) ? throws.between(0.3, 0.9) : 0.015);
  }
  const sound = voice(throws, {
    seconds,
    pitch: arc(...tune!),
    formants: [
      [line(...first!), 5, 1],
      [line(...second!), 8, 0.55],
      [2700 * size, 8, 0.2],
    ],
    breath: 0.01,
    rough: 0.006,
    fall: 6,
  });
  return add(fade(sound, line(...loud!)), hissing);
}

interface Crowd {
  people: number;
  seconds: number;
  /** Echo of the hall, and its size. */
  echo: number;
  hall: number;
}

const talking =
  ({ people, seconds, echo, hall }: Crowd): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (let i = 0; i < people; i++) {
      const pitch = i % 2 ? throws.between(180, 250) : throws.between(95, 145);
      // A few sit near, most of them far.
      add(sound, talk(throws, seconds, pitch), 0, i < 3 ? 0.7 : throws.between(0.12, 0.3));
    }
    const far = hiss(seconds, throws, { 100: -4, 300: 0, 700: -5, 1500: -14, 4000: -28 });
    add(sound, fade(far, drift(throws, 4, 0.4)), 0, 0.03);
    return room(sound, echo, 0.3, hall);
  };

export default [
  talking({ people: 8, seconds: 5, echo: 1, hall: 2 }),
  talking({ people: 6, seconds: 5, echo: 0.7, hall: 1.5 }),
  talking({ people: 10, seconds: 5.2, echo: 1.6, hall: 3 }),
  talking({ people: 7, seconds: 4.6, echo: 1.2, hall: 2 }),
  talking({ people: 9, seconds: 5.4, echo: 0.9, hall: 2.5 }),
];
