/*
 * Synthesises sirens that come near, stay or drive past. A pitch curve feeds a harmonic tone,
 * which is overdriven, band-passed and faded by nearness; a faint engine and street are mixed in
 * before the room is applied. The default list holds functions that build their signal only when
 * they are handed `throws`.
 */
import type { Recording } from "..";
import { bandpass } from "../kit/filter";
import { engine, street } from "../kit/places";
import { room } from "../kit/room";
import { add, type Curve, drive, fade, line, valueAt } from "../kit/signal";
import { harmonics, tone } from "../kit/tone";

interface Siren {
  pitch: Curve;
  /** How near it is, from second to second. */
  near: Curve;
  /** Its pitch falls as it passes; where this is in the recording. */
  passes?: number;
  seconds: number;
}

/** High, low, high, low. */
const turns = (high: number, low: number, length: number) => (now: number) =>
  Math.floor(now / length) % 2 ? low : high;

/** Up and down without a rest, climbing faster than it falls. */
const wail = (low: number, high: number, length: number) => (now: number) => {
  // The place in the cycle, from 0 up to 1. Both branches reach `high` at 0.4: with 560, 1250 and
  // 2.4, second 0.48 gives share 0.2 and 905 Hz.
  const share = (now / length) % 1;
  return low + (high - low) * (share < 0.4 ? share / 0.4 : (1 - share) / 0.6);
};

const driving =
  ({ pitch, near, passes, seconds }: Siren): Recording =>
  (throws) => {
    // Slides from 1.04 to 0.94 over 1.4 seconds, 0.99 in the middle, and stays level outside. A
    // `passes` of 0 counts as none.
    const shift = passes ? line([passes - 0.7, 1.04], [passes + 0.7, 0.94]) : () => 1;
    const horn = drive(
      tone(seconds, (now) => valueAt(pitch, now) * shift(now), harmonics(14, 5)),
      1.2,
    );
    const sound = fade(bandpass(horn, 1300, 0.6), near);
    const motor = engine(seconds, throws, (now) => 62 * shift(now));
    add(sound, fade(motor, near), 0, 0.03);
    add(sound, street(seconds, throws), 0, 0.03);
    return room(sound, 0.9, 0.3, 3);
  };

export default [
  driving({ pitch: turns(960, 720, 0.55), near: line([0, 0.4], [3, 1], [5, 0.9]), seconds: 5 }),
  driving({ pitch: wail(560, 1250, 2.4), near: line([0, 0.35], [4, 1], [5.5, 0.8]), seconds: 5.5 }),
  driving({
    pitch: turns(880, 660, 0.7),
    near: line([0, 0.4], [2.8, 1], [5.4, 0.25]),
    passes: 2.8,
    seconds: 5.4,
  }),
  driving({
    // Both wails count from second 0. The first completes two cycles at 2.9 and is back at 600 Hz;
    // the second joins there at about 740 Hz.
    pitch: (now) => (now < 2.9 ? wail(600, 1350, 1.45)(now) : wail(650, 1300, 0.36)(now)),
    near: line([0, 0.6], [5, 1]),
    seconds: 5.2,
  }),
  driving({ pitch: turns(1020, 800, 0.42), near: line([0, 0.9], [5, 0.3]), seconds: 5 }),
];
