import type { Recording } from "..";
import { burst } from "../kit/bits";
import { moments } from "../kit/dice";
import { type Mode, ring, struck } from "../kit/ring";
import { room } from "../kit/room";
import { add, silence } from "../kit/signal";

/** A bowl or a plate: porcelain rings bright and short. */
const porcelain = (hertz: number): Mode[] =>
  [1, 1.47, 2.09, 2.56, 3.39, 4.08, 5.37, 6.25].map((higher, i) => [
    hertz * higher,
    0.42 / (1 + 0.6 * i),
    0.9 ** i,
  ]);

/** Bamboo barely rings at all. */
const chopstick = (hertz: number): Mode[] => [
  [hertz, 0.04, 1],
  [hertz * 2.7, 0.025, 0.6],
];

interface Table {
  bowls: readonly number[];
  /** Touches a second. */
  pace: number;
  seconds: number;
}

/** Bowls are stacked and chopsticks laid down, never twice alike and never in time. */
const clearing =
  ({ bowls, pace, seconds }: Table): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (const time of moments(throws, seconds - 0.6, pace, 0.4)) {
      const bowl = struck(porcelain(throws.pick(bowls)), throws, 0.7);
      const level = throws.between(0.25, 1);
      add(sound, ring(bowl, 0.9), time, level);
      // What is set down rattles until it stands.
      let rattle = time;
      for (let left = level; throws.chance(0.6) && left > 0.1; left *= 0.6) {
        rattle += throws.between(0.03, 0.08);
        add(sound, ring(struck(bowl, throws), 0.6), rattle, left);
      }
      if (throws.chance(0.3)) add(sound, ring(chopstick(throws.between(1300, 2000)), 0.08), time + 0.12, 1.2);
      add(sound, burst(throws, { hertz: 350, seconds: 0.04 }), time, level * 0.5);
    }
    return room(sound, 0.45, 0.2);
  };

export default [
  clearing({ bowls: [1150, 1480, 1840], pace: 4, seconds: 3.6 }),
  clearing({ bowls: [720, 980, 1350], pace: 3.2, seconds: 4 }),
  clearing({ bowls: [1650, 2050, 2500], pace: 5, seconds: 3.4 }),
  clearing({ bowls: [1150, 1900, 2500], pace: 4.5, seconds: 4.2 }),
  clearing({ bowls: [890, 1250, 1700], pace: 3.6, seconds: 3.8 }),
];
