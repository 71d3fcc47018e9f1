/*
 * Layers an elevator's arrival on a timeline hung on two moments: the bell, and the doors starting
 * 0.75 seconds later. A falling hum leads up to the bell; rolling noise, a motor tone and two
 * thumps belong to the doors. All layers go into one signal before the room is added.
 */
import type { Recording } from "..";
import { burst } from "../kit/bits";
import { hiss } from "../kit/noise";
import { ring } from "../kit/ring";
import { room } from "../kit/room";
import { add, arc, fade, line, silence } from "../kit/signal";
import { harmonics, tone } from "../kit/tone";

interface Lift {
  hertz: number;
  ding: number;
  /** How long the doors take to open. */
  doors: number;
  seconds: number;
}

/** The cabin slows down, one clear "ding", and the doors roll open. */
const arriving =
  ({ hertz, ding, doors, seconds }: Lift): Recording =>
  (throws) => {
    const sound = silence(seconds);
    // The hum outlasts the bell's start by 0.2 seconds, so it fades out under the ding and doesn't
    // stop dead.
    const slowing = tone(ding + 0.2, arc([0, 190], [ding, 60]), harmonics(12, 7));
    add(sound, fade(slowing, line([0, 0], [0.1, 1], [ding - 0.1, 0.6], [ding + 0.2, 0])), 0, 0.07);
    const bell = [
      [hertz, 2, 1],
      [hertz * 1.003, 1.6, 0.4],
      [hertz * 2.01, 0.9, 0.25],
      [hertz * 2.76, 0.5, 0.2],
      [hertz * 5.4, 0.2, 0.1],
    ] as const;
    add(sound, ring(bell, 2.2), ding);
    const open = ding + 0.75;
    const roll = hiss(doors, throws, { 80: -4, 250: 0, 700: -6, 2500: -14, 9000: -32 });
    add(sound, fade(roll, line([0, 0], [0.15, 1], [doors * 0.7, 0.8], [doors, 0])), open, 0.16);
    const motor = tone(doors, arc([0, 90], [0.3, 260], [doors * 0.7, 250], [doors, 80]), harmonics(14, 6));
    add(sound, fade(motor, line([0, 0], [0.1, 1], [doors, 0])), open, 0.07);
    add(sound, burst(throws, { hertz: 220, seconds: 0.16, sharpness: 1.5 }), open, 0.7);
    // The closing thump starts just before the roll ends, leaving no gap. It finishes at ding +
    // doors + 0.95, for instance 3.35 of 4 seconds, so longer doors need more seconds.
    add(sound, burst(throws, { hertz: 160, seconds: 0.25, sharpness: 1.5 }), open + doors - 0.05, 1);
    return room(sound, 1, 0.3, 2);
  };

export default [
  arriving({ hertz: 1175, ding: 0.7, doors: 1.7, seconds: 4 }),
  arriving({ hertz: 988, ding: 0.8, doors: 2, seconds: 4.4 }),
  arriving({ hertz: 1319, ding: 0.6, doors: 1.5, seconds: 3.8 }),
  arriving({ hertz: 880, ding: 0.9, doors: 1.9, seconds: 4.4 }),
  arriving({ hertz: 1480, ding: 0.7, doors: 2.1, seconds: 4.4 }),
];
