import type { Recording } from "..";
import { burst } from "../kit/bits";
import { street } from "../kit/places";
import { repeat, ring } from "../kit/ring";
import { room } from "../kit/room";
import { add, silence } from "../kit/signal";

interface Signal {
  hertz: number;
  /** When the light turns green. */
  green: number;
  /** Ticks a second while people wait, and while they walk. */
  wait: number;
  walk: number;
  seconds: number;
}

/** Slow ticks at red, quick ones at green, and cars that roll by. */
const ticking =
  ({ hertz, green, wait, walk, seconds }: Signal): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const tick = ring(
      [
        [hertz, 0.06, 1],
        [hertz * 2.3, 0.03, 0.5],
      ],
      0.08,
    );
    add(tick, burst(throws, { hertz: hertz * 2, seconds: 0.01 }), 0, 0.5);
    const times: number[] = [];
    for (let time = 0.15; time < seconds - 0.1; time += 1 / (time < green ? wait : walk)) times.push(time);
    repeat(sound, tick, times, [1]);

    add(sound, street(seconds, throws), 0, 0.05);
    return room(sound, 0.3, 0.15, 2);
  };

export default [
  ticking({ hertz: 1300, green: 2.2, wait: 1.6, walk: 9, seconds: 5 }),
  ticking({ hertz: 1050, green: 1.8, wait: 2, walk: 8, seconds: 4.8 }),
  ticking({ hertz: 1550, green: 2.5, wait: 1.4, walk: 10, seconds: 5.4 }),
  ticking({ hertz: 900, green: 1.5, wait: 1.8, walk: 7, seconds: 4.6 }),
  ticking({ hertz: 1200, green: 3, wait: 1.3, walk: 9, seconds: 5.6 }),
];
