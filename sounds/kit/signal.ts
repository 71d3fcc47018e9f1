export const RATE = 44_100;

/** Samples from -1 to 1, one channel. */
export type Signal = Float32Array;

/** A fixed value, or one that changes with the seconds from the start. */
export type Curve = number | ((seconds: number) => number);

/** Curves are read once for so many samples: no ear follows faster. */
export const STEP = 16;

export const valueAt = (curve: Curve, seconds: number): number =>
  typeof curve === "number" ? curve : curve(seconds);

export const silence = (seconds: number): Signal => new Float32Array(Math.round(seconds * RATE));

/** Lays a part into a longer signal; what stands out at its end is dropped. */
export function add(into: Signal, part: Signal, from = 0, level = 1): Signal {
  const start = Math.round(from * RATE);
  const end = Math.min(part.length, into.length - start);
  for (let i = Math.max(0, -start); i < end; i++) into[start + i]! += part[i]! * level;
  return into;
}

/** Changes the level of a signal in place; several levels multiply. */
export function fade(signal: Signal, ...levels: Curve[]): Signal {
  const levelAt = (seconds: number) =>
    levels.reduce<number>((all, level) => all * valueAt(level, seconds), 1);
  let now = levelAt(0);
  for (let start = 0; start < signal.length; start += STEP) {
    const next = levelAt((start + STEP) / RATE);
    const end = Math.min(start + STEP, signal.length);
    for (let i = start; i < end; i++) signal[i]! *= now + ((next - now) * (i - start)) / STEP;
    now = next;
  }
  return signal;
}

type Point = readonly [seconds: number, value: number];

/** A curve through points, drawn by `between` from one to the next; outside of them it stays level. */
function through(points: readonly Point[], between: (next: number, share: number) => number) {
  let next = 1;
  return (seconds: number): number => {
    // Curves are read from the start to the end, so the place is near the last one.
    while (next > 1 && points[next - 1]![0] > seconds) next--;
    while (next < points.length - 1 && points[next]![0] <= seconds) next++;
    const from = points[next - 1]![0];
    const share = (seconds - from) / (points[next]![0] - from);
    return share <= 0 ? points[next - 1]![1] : share >= 1 ? points[next]![1] : between(next, share);
  };
}

/** Straight lines from point to point. */
export const line = (...points: Point[]) =>
  through(points, (next, share) => points[next - 1]![1] * (1 - share) + points[next]![1] * share);

/** A smooth curve through the points, as pitches glide. */
export function arc(...points: Point[]) {
  const slopes = points.map((_, i) => {
    const [before, after] = [points[Math.max(0, i - 1)]!, points[Math.min(points.length - 1, i + 1)]!];
    return (after[1] - before[1]) / (after[0] - before[0]);
  });
  return through(points, (next, share) => {
    const [[from, a], [to, b]] = [points[next - 1]!, points[next]!];
    const rest = 1 - share;
    const bend = (to - from) * share * rest * (slopes[next - 1]! * rest - slopes[next]! * share);
    return a * (1 + 2 * share) * rest ** 2 + b * share ** 2 * (3 - 2 * share) + bend;
  });
}

/** Up within `attack` seconds, then down by 60 dB within `decay` seconds. */
export const pluck =
  (attack: number, decay: number) =>
  (seconds: number): number =>
    seconds < attack ? seconds / attack : 10 ** ((-3 * (seconds - attack)) / decay);

/** Up at the start and down at the end of something that lasts `seconds`. */
export const swell = (seconds: number, rise: number, fall: number) =>
  line([0, 0], [rise, 1], [seconds - fall, 1], [seconds, 0]);

/** Rounds off what is too loud, as an overdriven horn or microphone does. */
export function drive(signal: Signal, amount: number): Signal {
  for (let i = 0; i < signal.length; i++) signal[i] = Math.tanh(signal[i]! * amount);
  return signal;
}
