import { type Dice, moments } from "./dice";
import { line, RATE, type Signal } from "./signal";

const BITS = 14;
const SIZE = 2 ** BITS;
const cosines = Float64Array.from({ length: SIZE }, (_, i) => Math.cos((2 * Math.PI * i) / SIZE));
const sines = Float64Array.from({ length: SIZE }, (_, i) => Math.sin((2 * Math.PI * i) / SIZE));
const reversed = new Uint32Array(SIZE);
for (let i = 1; i < SIZE; i++) reversed[i] = (reversed[i >> 1]! >> 1) | ((i & 1) << (BITS - 1));

/** Fourier transform in place, of values that stand in bit-reversed order. */
function transform(real: Float64Array, imaginary: Float64Array): void {
  for (let half = 1; half < SIZE; half *= 2) {
    const stride = SIZE / 2 / half;
    for (let start = 0; start < SIZE; start += 2 * half) {
      for (let i = start, turn = 0; i < start + half; i++, turn += stride) {
        const c = cosines[turn]!;
        const s = sines[turn]!;
        const j = i + half;
        const re = real[j]! * c - imaginary[j]! * s;
        const im = real[j]! * s + imaginary[j]! * c;
        real[j] = real[i]! - re;
        imaginary[j] = imaginary[i]! - im;
        real[i] = real[i]! + re;
        imaginary[i] = imaginary[i]! + im;
      }
    }
  }
}

/** Decibels at some pitches (hertz), with straight lines between them, as an equalizer shows it. */
export type Spectrum = Readonly<Record<number, number>>;

/** The level of every step of the transform, up to half of its size; their powers add up to 1. */
function levelsOf(spectrum: Spectrum): Float64Array {
  const points = Object.entries(spectrum).map(
    ([hertz, decibels]) => [Math.log(Number(hertz)), decibels] as const,
  );
  const decibels = line(...points);
  const levels = Float64Array.from({ length: SIZE / 2 + 1 }, (_, i) =>
    i ? 10 ** (decibels(Math.log((i * RATE) / SIZE)) / 20) : 0,
  );
  const power = levels.reduce((sum, level) => sum + level * level, 0);
  return levels.map((level) => level / Math.sqrt(power));
}

/** Noise with this spectrum; as a whole always equally loud. */
export function hiss(seconds: number, throws: Dice, spectrum: Spectrum): Signal {
  const signal = new Float32Array(Math.round(seconds * RATE));
  const levels = levelsOf(spectrum);
  const hop = SIZE / 2;
  // Pieces that fade into each other. One transform makes two: its real and its imaginary part.
  for (let start = -hop; start < signal.length; start += 2 * hop) {
    const parts = [new Float64Array(SIZE), new Float64Array(SIZE)] as const;
    for (let i = 1; i < SIZE; i++) {
      const level = levels[i < hop ? i : SIZE - i]!;
      const phase = Math.floor(throws.between(0, SIZE));
      parts[0][reversed[i]!] = level * cosines[phase]!;
      parts[1][reversed[i]!] = level * sines[phase]!;
    }
    transform(...parts);
    parts.forEach((part, later) => {
      const from = start + later * hop;
      const end = Math.min(SIZE, signal.length - from);
      // The rising half of a sine and the falling half of the one before keep the power even.
      for (let i = Math.max(0, -from); i < end; i++) signal[from + i]! += part[i]! * sines[i >> 1]!;
    });
  }
  return signal;
}

/** Equally loud at every pitch; for short bursts and for filters. */
export function white(seconds: number, throws: Dice): Signal {
  const signal = new Float32Array(Math.round(seconds * RATE));
  for (let i = 0; i < signal.length; i++) signal[i] = throws.between(-1, 1);
  return signal;
}

/** Bare clicks at random moments, most of them faint: what falls, bursts or crumples, before a filter gives it a body. */
export function specks(seconds: number, throws: Dice, pace: number | ((seconds: number) => number)): Signal {
  const signal = new Float32Array(Math.round(seconds * RATE));
  for (const time of moments(throws, seconds, pace)) {
    const place = Math.floor(time * RATE);
    signal[place] = signal[place]! + throws.between(0.2, 1) ** 3 * (throws.chance(0.5) ? 40 : -40);
  }
  return signal;
}
