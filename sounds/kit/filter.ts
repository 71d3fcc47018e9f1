/*
 * Low, high and band filters on one second-order loop, which sets its coefficients from the pitch
 * curve once per STEP samples and carries two state values from block to block. The result is a
 * new array; the input stays as it was.
 */
import { type Curve, RATE, type Signal, STEP, valueAt } from "./signal";

type Kind = "low" | "band" | "high";

/** A filter whose pitch may move while it sounds. */
function filter(kind: Kind, signal: Signal, hertz: Curve, sharpness: number): Signal {
  const output = new Float32Array(signal.length);
  const damping = 1 / sharpness;
  let [first, second] = [0, 0];
  for (let start = 0; start < signal.length; start += STEP) {
    // The tangent below runs away towards half the rate, hence the upper bound.
    const pitch = Math.min(Math.max(valueAt(hertz, start / RATE), 10), RATE * 0.45);
    const g = Math.tan((Math.PI * pitch) / RATE);
    const a = 1 / (1 + g * (g + damping));
    const end = Math.min(start + STEP, signal.length);
    for (let i = start; i < end; i++) {
      const rest = signal[i]! - second;
      const band = a * first + g * a * rest;
      const low = second + g * a * first + g * g * a * rest;
      first = 2 * band - first;
      second = 2 * low - second;
      // Scaled by damping, the band passes its own pitch at level 1 whatever the sharpness.
      output[i] = kind === "low" ? low : kind === "band" ? band * damping : signal[i]! - damping * band - low;
    }
  }
  return output;
}

export const lowpass = (signal: Signal, hertz: Curve, sharpness = 0.7) =>
  filter("low", signal, hertz, sharpness);
export const highpass = (signal: Signal, hertz: Curve, sharpness = 0.7) =>
  filter("high", signal, hertz, sharpness);
/** Keeps what lies around a pitch; the sharper, the more it sings. */
export const bandpass = (signal: Signal, hertz: Curve, sharpness = 1) =>
  filter("band", signal, hertz, sharpness);
