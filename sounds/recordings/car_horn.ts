/*
 * Honks a car horn of two pitches sounding together. Reeds are added honk by honk to one signal,
 * which is then overdriven, mixed with street noise and put in a room.
 */
import type { Recording } from "..";
import { street } from "../kit/places";
import { room } from "../kit/room";
import { add, arc, drive, fade, silence, swell } from "../kit/signal";
import { tone } from "../kit/tone";

/** Two steel membranes a third apart, each with its loudest harmonics in the middle. */
const MEMBRANE = Array.from({ length: 24 }, (_, k) => Math.min(0.55 + 0.15 * k, 1) / (1 + (k / 7) ** 2));

const honking =
  (
    hertz: readonly number[],
    seconds: number,
    ...honks: (readonly [start: number, length: number])[]
  ): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (const [start, length] of honks) {
      for (const pitch of hertz) {
        // The reed starts 3 percent flat and reaches its pitch in 0.04 seconds. A honk must last
        // longer than 0.06, so that the swell has room to rise and fall.
        const reed = tone(length, arc([0, pitch * 0.97], [0.04, pitch], [length, pitch]), MEMBRANE);
        add(sound, fade(reed, swell(length, 0.02, 0.04)), start, 0.3);
      }
    }
    // Overdriving the sum makes the two pitches distort each other; the street joins afterwards
    // and stays undistorted.
    return room(add(drive(sound, 1), street(seconds, throws), 0, 0.1), 0.5, 0.2, 3);
  };

export default [
  honking([415, 518], 2.8, [0.2, 0.25], [0.65, 0.9]),
  honking([350, 440], 3.2, [0.2, 0.4], [0.85, 0.4], [1.5, 0.9]),
  honking([466, 587], 2.6, [0.2, 0.18], [0.5, 0.18], [1.2, 0.5]),
  honking([392, 494], 3, [0.2, 1.8]),
  honking([330, 415], 3.4, [0.2, 0.3], [0.7, 0.3], [1.6, 1]),
];
