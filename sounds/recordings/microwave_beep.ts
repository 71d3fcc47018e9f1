/*
 * Plays the end of a microwave's run: hum and fan, a click, then a row of equal beeps. The moment
 * of switching off anchors everything, since the noises fade from it and the click and beeps are
 * placed after it.
 */
import type { Recording } from "..";
import { beep, burst } from "../kit/bits";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, fade, line, silence } from "../kit/signal";
import { tone } from "../kit/tone";

interface Microwave {
  /** When the oven switches off. */
  done: number;
  hertz: number;
  beeps: number;
  length: number;
  rest: number;
  seconds: number;
}

/** The oven hums, clicks off, and calls with long beeps. */
const finishing =
  ({ done, hertz, beeps, length, rest, seconds }: Microwave): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const running = line([0, 0], [0.05, 1], [done, 1], [done + 0.12, 0]);
    const hum = tone(seconds, 100, [0.8, 1, 0.5, 0.6, 0.2, 0.3, 0.1, 0.15]);
    add(sound, fade(hum, running), 0, 0.22);
    const fan = hiss(seconds, throws, { 80: -12, 300: 0, 900: -4, 3000: -16, 10000: -34 });
    // The fan runs down over 0.6 seconds where the hum is gone in 0.12, so it still trails under
    // the first beep.
    add(sound, fade(fan, line([0, 0], [0.05, 1], [done, 1], [done + 0.6, 0])), 0, 0.3);
    add(sound, burst(throws, { hertz: 900, seconds: 0.06 }), done, 1.4);
    // The step includes the beep itself, so rest is true silence between two. The first setting
    // beeps at 1.85, 2.8 and 3.75 and ends at 4.3, inside its 4.8 seconds.
    for (let i = 0; i < beeps; i++) add(sound, beep(hertz, length), done + 0.35 + i * (length + rest), 0.8);
    return room(sound, 0.35, 0.15);
  };

export default [
  finishing({ done: 1.5, hertz: 2050, beeps: 3, length: 0.55, rest: 0.4, seconds: 4.8 }),
  finishing({ done: 1.6, hertz: 1850, beeps: 4, length: 0.35, rest: 0.35, seconds: 4.8 }),
  finishing({ done: 1.4, hertz: 2200, beeps: 2, length: 0.9, rest: 0.5, seconds: 4.4 }),
  finishing({ done: 1.8, hertz: 1650, beeps: 3, length: 0.65, rest: 0.45, seconds: 5.5 }),
  finishing({ done: 1.3, hertz: 1950, beeps: 5, length: 0.3, rest: 0.3, seconds: 4.8 }),
];
