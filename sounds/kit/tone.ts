import { type Curve, RATE, type Signal, STEP, valueAt } from "./signal";

const SIZE = 4096;

/** A steady or gliding tone; `partials` are the levels of its harmonics from the first up. */
export function tone(seconds: number, hertz: Curve, partials: readonly number[] = [1]): Signal {
  const wave = new Float64Array(SIZE + 1);
  partials.forEach((level, k) => {
    if (level)
      for (let i = 0; i <= SIZE; i++) wave[i]! += level * Math.sin((2 * Math.PI * (k + 1) * i) / SIZE);
  });
  const signal = new Float32Array(Math.round(seconds * RATE));
  let phase = 0;
  let now = valueAt(hertz, 0);
  for (let start = 0; start < signal.length; start += STEP) {
    const next = valueAt(hertz, (start + STEP) / RATE);
    const end = Math.min(start + STEP, signal.length);
    for (let i = start; i < end; i++) {
      const place = Math.floor(phase);
      signal[i] = wave[place]! + (wave[place + 1]! - wave[place]!) * (phase - place);
      phase += ((now + ((next - now) * (i - start)) / STEP) * SIZE) / RATE;
      if (phase >= SIZE) phase -= SIZE;
    }
    now = next;
  }
  return signal;
}

/** Harmonics that fall by so many decibels an octave: 12 dull, 6 buzzing, 3 glaring. */
export const harmonics = (count: number, fall: number): number[] =>
  Array.from({ length: count }, (_, k) => 10 ** ((-fall * Math.log2(k + 1)) / 20));
