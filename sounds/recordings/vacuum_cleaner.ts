import type { Recording } from "..";
import { burst } from "../kit/bits";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, silence } from "../kit/signal";
import { tone } from "../kit/tone";

interface Vacuum {
  /** Pitch of the motor at full speed. */
  hertz: number;
  /** Seconds for one push or pull over the floor. */
  stroke: number;
  /** When it is switched off, if it is. */
  off?: number;
  seconds: number;
}

/** The motor whines up at the click of the switch; its suction swells with every stroke over the carpet. */
const cleaning =
  ({ hertz, stroke, off = 99, seconds }: Vacuum): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const speed = arc([0.1, 0.15], [0.5, 0.8], [0.9, 1], [off, 1], [off + 0.5, 0.6], [off + 1.3, 0.1]);
    const power = (now: number) => (now < 0.1 ? 0 : speed(now) ** 1.5);
    const push = (now: number) => Math.sin((Math.PI * now) / stroke);
    const draw = (now: number) => 0.4 + 0.12 * push(now);
    const brush = (now: number) => 0.3 * push(now) ** 2;
    const load = (now: number) => hertz * speed(now) * (1 + 0.015 * push(now));
    add(sound, fade(tone(seconds, load, [1, 0.5, 0.25, 0.35, 0.15, 0.15, 0.1, 0.1]), power), 0, 0.5);
    const belt = tone(seconds, (now) => load(now) / 2, [0.6, 0, 0.3, 0, 0.2]);
    add(sound, fade(belt, power), 0, 0.15);
    const suction = hiss(seconds, throws, { 100: -8, 400: 0, 1000: -3, 4000: -5, 12000: -8 });
    add(sound, fade(suction, power, draw));
    const carpet = hiss(seconds, throws, { 1000: -20, 3000: 0, 8000: -4 });
    add(sound, fade(carpet, power, brush));
    for (const time of [0.08, off]) add(sound, burst(throws, { hertz: 1500, seconds: 0.04 }), time, 1.5);
    return room(sound, 0.4, 0.15);
  };

export default [
  cleaning({ hertz: 440, stroke: 0.75, seconds: 5 }),
  cleaning({ hertz: 380, stroke: 0.9, off: 3.6, seconds: 5.2 }),
  cleaning({ hertz: 560, stroke: 0.65, seconds: 4.8 }),
  cleaning({ hertz: 330, stroke: 0.85, off: 3.9, seconds: 5.4 }),
  cleaning({ hertz: 490, stroke: 1, seconds: 5.2 }),
];
