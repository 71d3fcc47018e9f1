/*
 * Hammers a gong of seven partials at a steady, slightly uneven pace. One list of strike times is
 * dealt out among three gong sounds and also drives a short knock, and the sum then goes through
 * an echoing room.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { repeat, ring, struck } from "../kit/ring";
import { room } from "../kit/room";
import { silence } from "../kit/signal";

interface SchoolBell {
  hertz: number;
  /** Strikes a second. */
  strikes: number;
  from: number;
  to: number;
  seconds: number;
  /** Seconds that the corridor echoes. */
  echo: number;
}

/** One big gong in a corridor, hammered without a rest until the lesson begins. */
const hammering =
  ({ hertz, strikes, from, to, seconds, echo }: SchoolBell): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const gong = [
      [hertz, 2.4, 0.8],
      [hertz * 1.005, 2, 0.5],
      [hertz * 2.12, 1.8, 1],
      [hertz * 3.53, 1.3, 0.8],
      [hertz * 5.2, 0.9, 0.6],
      [hertz * 7.1, 0.5, 0.4],
      [hertz * 9.3, 0.3, 0.3],
    ] as const;
    // The jitter is at most a twentieth of the gap, so strikes stay in order. With 13 strikes a
    // second from 0.1 to 3.8 there are 48, the last near 3.72.
    const times = Array.from(
      { length: Math.round((to - from) * strikes) },
      (_, i) => from + (i + throws.between(-0.05, 0.05)) / strikes,
    );
    // Three gongs, struck with throws of their own, take turns: voice 0 gets strikes 0, 3, 6 and
    // so on, so the same sound returns only after two others.
    for (let voice = 0; voice < 3; voice++) {
      const strike = ring(struck(gong, throws), 1.6);
      repeat(
        sound,
        strike,
        times.filter((_, i) => i % 3 === voice),
        [1, 0.8, 0.9],
      );
    }
    repeat(sound, burst(throws, { hertz: 1800, seconds: 0.02 }), times, [0.6]);
    return room(sound, echo, 0.45, 3);
  };

export default [
  hammering({ hertz: 590, strikes: 13, from: 0.1, to: 3.8, seconds: 5.6, echo: 2 }),
  hammering({ hertz: 700, strikes: 16, from: 0.1, to: 4.2, seconds: 5.8, echo: 1.6 }),
  hammering({ hertz: 510, strikes: 11, from: 0.1, to: 3.6, seconds: 5.6, echo: 2.4 }),
  hammering({ hertz: 640, strikes: 18, from: 0.1, to: 3.3, seconds: 5, echo: 1.8 }),
  hammering({ hertz: 780, strikes: 14, from: 0.1, to: 4, seconds: 5.5, echo: 2.2 }),
];
