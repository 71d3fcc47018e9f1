import { highpass } from "./filter";
import { fade, RATE, type Signal, swell } from "./signal";

const FRAME = RATE / 20;
const LOUDNESS = 0.125;
const PEAK = 0.7;

/** Brings a sound to the common loudness, so that no learner reaches for the volume between two of them. */
export function master(sound: Signal): Signal {
  const signal = highpass(sound, 40);
  // Neither a telephone's loudspeaker nor an old ear has much of the lowest notes.
  const heard = highpass(signal, 250);
  const frames: number[] = [];
  for (let start = 0; start + FRAME <= signal.length; start += FRAME) {
    let power = 0;
    for (let i = start; i < start + FRAME; i++) power += heard[i]! ** 2;
    frames.push(power / FRAME);
  }
  // The loud parts count: the rests between barks or knocks are no reason to make them louder.
  const loud = frames.sort((a, b) => b - a).slice(0, Math.ceil(frames.length / 5));
  const gain = LOUDNESS / Math.sqrt(loud.reduce((sum, power) => sum + power, 0) / loud.length);
  for (let i = 0; i < signal.length; i++) signal[i] = PEAK * Math.tanh((signal[i]! * gain) / PEAK);
  const length = signal.length / RATE;
  return fade(signal, swell(length, 0.004, 0.08));
}
