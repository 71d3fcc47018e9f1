import { type Dice, moments } from "./dice";
import { RATE, type Signal } from "./signal";

const BITS = 18;
const SIZE = 2 ** BITS;
const cosines = Float64Array.from({ length: SIZE / 2 }, (_, i) => Math.cos((2 * Math.PI * i) / SIZE));
const sines = Float64Array.from({ length: SIZE / 2 }, (_, i) => Math.sin((2 * Math.PI * i) / SIZE));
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

function levelAt(hertz: number, points: readonly (readonly [number, number])[]): number {
  const next = points.findIndex(([at]) => at > hertz);
  const [low, high] = [points.at(next < 0 ? -1 : Math.max(0, next - 1))!, points.at(next)!];
  const share = low === high ? 0 : Math.log(hertz / low[0]) / Math.log(high[0] / low[0]);
  return 10 ** ((low[1] + (high[1] - low[1]) * share) / 20);
}

/** Noise with this spectrum; as a whole always equally loud. */
export function hiss(seconds: number, throws: Dice, spectrum: Spectrum): Signal {
  const points = Object.entries(spectrum).map(([hertz, decibels]) => [Number(hertz), decibels] as const);
  const real = new Float64Array(SIZE);
  const imaginary = new Float64Array(SIZE);
  let power = 0;
  let level = 0;
  for (let i = 1; i < SIZE / 2; i++) {
    if (i < 512 || i % 64 === 0) level = levelAt((i * RATE) / SIZE, points);
    const phase = Math.floor(throws.between(0, SIZE / 2));
    const sign = throws.chance(0.5) ? level : -level;
    const place = reversed[i]!;
    real[place] = sign * cosines[phase]!;
    imaginary[place] = sign * sines[phase]!;
    power += level * level;
  }
  transform(real, imaginary);
  const scale = 1 / Math.sqrt(power / 2);
  const signal = new Float32Array(Math.round(seconds * RATE));
  // The end of the noise fits its start, so a longer one just goes round again.
  for (let i = 0; i < signal.length; i++) signal[i] = real[i % SIZE]! * scale;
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
