/*
 * Plays a cuff being pumped up and let down, either by a motor or by hand. Both ways lay tones,
 * noise and short bursts into a silent signal along one timeline, where the moment the cuff is
 * tight decides when the air starts to leave, and finish in the same small room.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { drift } from "../kit/dice";
import { hiss } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, fade, line, silence } from "../kit/signal";
import { harmonics, tone } from "../kit/tone";

interface Cuff {
  /** Pitch of the little pump, which toils as the cuff grows tight. */
  hertz: number;
  full: number;
  seconds: number;
}

/** A small electric pump buzzes ever harder, stops, and the air leaves the cuff in puffs. */
const electric =
  ({ hertz, full, seconds }: Cuff): Recording =>
  (throws) => {
    const sound = silence(seconds);
    // The pitch spins up from half, then sinks under the load: 118 Hz ends at about 85 when the
    // cuff is full, and stays there.
    const toil = arc([0.15, hertz * 0.5], [0.3, hertz], [full, hertz * 0.72]);
    const on = line([0.15, 0], [0.2, 0.7], [full, 1], [full + 0.05, 0]);
    // Shared by pump and valves, so that both tremble together as one machine.
    const beat = drift(throws, 26, 0.3);
    const pump = tone(seconds, toil, harmonics(28, 3.5));
    add(sound, fade(pump, 0.3, on, beat));
    const valves = hiss(seconds, throws, { 200: -4, 900: 0, 2500: -6, 8000: -22 });
    add(sound, fade(valves, 0.35, on, beat));
    add(sound, burst(throws, { hertz: 1200, seconds: 0.04 }), full + 0.05, 1);
    const air = hiss(seconds, throws, { 500: -18, 2500: -3, 5000: 0, 12000: -8 });
    // Puffs come every 0.32 seconds, counted from `full`, and sink within 0.2 to a steady 0.08.
    // The first full one, 0.22, is at `full` + 0.32; a tenth of a second later it is 0.15.
    const puff = (now: number) =>
      now < full + 0.25 ? 0 : 0.08 + 0.14 * Math.max(0, 1 - ((now - full) % 0.32) / 0.2);
    add(sound, fade(air, puff));
    return room(sound, 0.3, 0.12);
  };

/** A hand squeezes the rubber ball until the cuff is tight, and opens the screw. */
const byHand =
  (squeezes: number, pace: number, seconds: number): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (let i = 0; i < squeezes; i++) {
      const time = 0.15 + i / pace;
      // Squeezes grow longer as the cuff tightens, from 0.2 seconds by 0.012 each time.
      const press = 0.2 + 0.012 * i;
      add(
        sound,
        burst(throws, { hertz: line([0, 900], [press, 1700]), seconds: press, attack: 0.05 }),
        time,
        1,
      );
      add(sound, burst(throws, { hertz: 260, seconds: 0.07 }), time + press, 0.9);
      add(sound, burst(throws, { hertz: 3800, seconds: 0.16, attack: 0.05 }), time + press + 0.05, 0.35);
    }
    // Seven squeezes at 2.1 a second open the screw at about 3.58, after the last squeeze has died
    // away. More than a second must remain, or the points of the fade below fall out of order.
    const open = 0.25 + squeezes / pace;
    const air = hiss(seconds - open, throws, { 500: -16, 2500: -2, 5000: 0, 12000: -8 });
    add(sound, fade(air, line([0, 0], [0.08, 1], [1, 0.5], [seconds - open, 0])), open, 0.4);
    return room(sound, 0.3, 0.12);
  };

export default [
  electric({ hertz: 118, full: 3.6, seconds: 5.4 }),
  electric({ hertz: 96, full: 3.2, seconds: 5 }),
  byHand(7, 2.1, 5.2),
  electric({ hertz: 138, full: 3.9, seconds: 5.6 }),
  byHand(6, 1.8, 5),
];
