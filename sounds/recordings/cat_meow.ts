/*
 * Makes a cat call by moving pitch, mouth and loudness along shared moments. For each meow, curves
 * scaled to its length steer the synthetic voice; the result is faded, added at its start time
 * and, with the others, put in a room.
 */
import type { Recording } from "..";
import { room } from "../kit/room";
import { add, arc, fade, line, silence } from "../kit/signal";
import { voice } from "../kit/voice";

interface Meow {
  start: number;
  length: number;
  /** Pitch at the start, at the top and at the end. */
  pitch: readonly [number, number, number];
  /** Where in the call the mouth is widest. */
  open: number;
}

const meowing =
  (seconds: number, ...meows: Meow[]): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (const { start, length, pitch, open } of meows) {
      // The mouth opens from a closed "m" over "ia" and rounds to "u".
      const mouth = line([0, 0], [length * open * 0.5, 0.6], [length * open, 1], [length, 0.15]);
      // The formants follow the one `mouth` curve, which finds its way back when it is read again
      // from the start. Wide open, they stand at 1400, 2100 and 3900 Hz.
      const call = voice(throws, {
        seconds: length,
        pitch: arc(
          [0, pitch[0]],
          [length * open, pitch[1]],
          [length * 0.8, pitch[2] * 1.08],
          [length, pitch[2]],
        ),
        formants: [
          [(now) => 650 + 750 * mouth(now), 3, 1],
          [(now) => 2300 - 200 * mouth(now), 5, 0.9],
          [(now) => 3600 + 300 * mouth(now), 5, 0.6],
        ],
        breath: 0.04,
        rough: 0.015,
        fall: 4,
      });
      // The peak falls together with the top pitch and the widest mouth: 0.34 seconds into a call
      // of 0.85 with `open` 0.4. `open` must lie between 0.12 and 0.8 to keep these points in
      // order.
      const loudness = line(
        [0, 0],
        [length * 0.12, 0.35],
        [length * open, 1],
        [length * 0.8, 0.5],
        [length, 0],
      );
      add(sound, fade(call, loudness), start);
    }
    return room(sound, 0.4, 0.2);
  };

/**
 * A last pitch above the middle one makes the call end like a question: 560, 640, 700 climbs to
 * 756 Hz at 0.8 of the length, then settles at 700.
 */
export default [
  meowing(
    2.6,
    { start: 0.1, length: 0.85, pitch: [520, 690, 480], open: 0.4 },
    { start: 1.4, length: 0.95, pitch: [500, 720, 450], open: 0.35 },
  ),
  meowing(
    2.4,
    { start: 0.1, length: 0.45, pitch: [600, 760, 640], open: 0.5 },
    {
      start: 0.85,
      length: 1.3,
      pitch: [560, 800, 470],
      open: 0.3,
    },
  ),
  meowing(
    3,
    { start: 0.1, length: 0.6, pitch: [850, 1050, 820], open: 0.4 },
    { start: 1, length: 0.55, pitch: [880, 1100, 860], open: 0.4 },
    { start: 2, length: 0.75, pitch: [840, 1120, 760], open: 0.4 },
  ),
  meowing(
    3.2,
    { start: 0.1, length: 1.25, pitch: [420, 560, 360], open: 0.45 },
    {
      start: 1.8,
      length: 1.1,
      pitch: [430, 590, 380],
      open: 0.35,
    },
  ),
  meowing(
    3,
    { start: 0.1, length: 0.7, pitch: [560, 640, 700], open: 0.6 },
    { start: 1.3, length: 1.3, pitch: [540, 730, 430], open: 0.35 },
  ),
];
