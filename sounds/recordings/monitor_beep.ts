/*
 * Places identical beeps at an exact interval, lays a very faint hiss under them and adds the
 * room. The dice touch only the hiss, so the rhythm never wavers.
 */
import type { Recording } from "..";
import { beep } from "../kit/bits";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, silence } from "../kit/signal";

interface Monitor {
  hertz: number;
  /** Length of one beep. */
  length: number;
  /** Beeps a minute. */
  pulse: number;
  seconds: number;
}

/** One short soft beep for every heartbeat, always alike, in a quiet room. */
const counting =
  ({ hertz, length, pulse, seconds }: Monitor): Recording =>
  (throws) => {
    const sound = silence(seconds);
    // Stopping one beep length before the end keeps the last beep whole. At 72 a minute the step
    // is 0.833 seconds, which gives six beeps in 5 seconds.
    for (let time = 0.15; time < seconds - length; time += 60 / pulse) {
      add(sound, beep(hertz, length, [1, 0.25, 0.08]), time);
    }
    add(sound, hiss(seconds, throws, { 100: 0, 400: -6, 3000: -26 }), 0, 0.012);
    return room(sound, 0.5, 0.2);
  };

export default [
  counting({ hertz: 960, length: 0.11, pulse: 72, seconds: 5 }),
  counting({ hertz: 820, length: 0.13, pulse: 64, seconds: 5.4 }),
  counting({ hertz: 1120, length: 0.09, pulse: 84, seconds: 4.8 }),
  counting({ hertz: 700, length: 0.12, pulse: 76, seconds: 5 }),
  counting({ hertz: 1040, length: 0.1, pulse: 60, seconds: 5.6 }),
];
