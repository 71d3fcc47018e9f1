import { type Dice, drift } from "./dice";
import { bandpass } from "./filter";
import { white } from "./noise";
import { add, type Curve, type Signal, silence, valueAt } from "./signal";
import { harmonics, tone } from "./tone";

/** A resonance of throat and mouth, which moves as the mouth opens. */
type Formant = readonly [hertz: Curve, sharpness: number, level: number];

interface Voice {
  seconds: number;
  pitch: Curve;
  formants: readonly Formant[];
  /** Air beside the tone, from 0 to 1. */
  breath?: number;
  /** How much the pitch trembles, from 0 to 1. */
  rough?: number;
  /** Fall of the harmonics in decibels an octave. */
  fall?: number;
}

/** A person or an animal: vocal cords or a syrinx, and the tract that shapes them. */
export function voice(
  throws: Dice,
  { seconds, pitch, formants, breath = 0.05, rough = 0.02, fall = 6 }: Voice,
): Signal {
  const tremble = drift(throws, 90, rough);
  const highest = Math.max(...[0.1, 0.3, 0.5, 0.7, 0.9].map((share) => valueAt(pitch, share * seconds)));
  const source = tone(
    seconds,
    (now) => valueAt(pitch, now) * tremble(now),
    harmonics(Math.min(60, Math.floor(14_000 / highest)), fall),
  );
  add(source, white(seconds, throws), 0, breath);
  const sound = silence(seconds);
  for (const [hertz, sharpness, level] of formants) add(sound, bandpass(source, hertz, sharpness), 0, level);
  return sound;
}
