import { RATE, type Signal } from "./signal";

// Lengths without a common measure, so that no echo stands out.
const ECHOES = [0.0297, 0.0371, 0.0411, 0.0437, 0.0253, 0.0337, 0.0269, 0.0353];
const BLURS = [0.0051, 0.0126, 0.0077];

/** What a room adds: echoes that fall by 60 dB in `seconds`; `size` 1 is a living room, 3 a hall. */
export function room(signal: Signal, seconds: number, share: number, size = 1, dullness = 0.4): Signal {
  const wet = new Float32Array(signal.length);
  for (const time of ECHOES) {
    const length = Math.round(time * size * RATE);
    const keep = 10 ** ((-3 * length) / RATE / seconds);
    // What will be heard `length` samples later.
    const coming = new Float32Array(signal.length + length);
    let dulled = 0;
    for (let i = 0; i < signal.length; i++) {
      const echo = coming[i]!;
      dulled = echo + (dulled - echo) * dullness;
      coming[i + length] = signal[i]! + dulled * keep;
      wet[i] = wet[i]! + echo;
    }
  }
  for (const time of BLURS) {
    const length = Math.round(time * RATE);
    const coming = new Float32Array(signal.length + length);
    for (let i = 0; i < signal.length; i++) {
      const blurred = coming[i]! - wet[i]! * 0.5;
      coming[i + length] = wet[i]! + blurred * 0.5;
      wet[i] = blurred;
    }
  }
  const level = share / Math.sqrt(ECHOES.length);
  for (let i = 0; i < signal.length; i++) wet[i] = signal[i]! * (1 - share * 0.5) + wet[i]! * level;
  return wet;
}
