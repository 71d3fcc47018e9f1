import type { Recording } from "..";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, specks } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, type Curve, fade, line, silence, swell } from "../kit/signal";
import { tone } from "../kit/tone";
import { drop } from "../kit/water";

interface Tap {
  open: number;
  close: number;
  seconds: number;
  /** Where the basin or the cup below resounds; it rises while something fills. */
  basin: Curve;
  basinLevel: number;
  /** When the last drops fall. */
  drops: readonly number[];
  squeak?: number;
}

/** Somebody turns a tap on, water splashes into the sink, the tap is turned off and drips. */
const running =
  ({ open, close, seconds, basin, basinLevel, drops, squeak }: Tap): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const flow = line([open, 0], [open + 0.12, 1], [close, 1], [close + 0.18, 0.25], [close + 0.35, 0]);
    const jet = hiss(seconds, throws, { 150: -26, 500: -12, 1500: -8, 4000: -3, 8000: 0, 15000: -6 });
    add(sound, fade(jet, flow), 0, 0.5);
    const splash = bandpass(specks(seconds, throws, 900), basin, 2.5);
    const gurgle = drift(throws, 12, 0.4);
    add(
      sound,
      fade(splash, (now) => flow(now) * gurgle(now)),
      0,
      basinLevel,
    );
    if (squeak) {
      for (const time of [open - 0.12, close - 0.05]) {
        const handle = tone(0.2, arc([0, squeak], [0.1, squeak * 1.25], [0.2, squeak * 1.1]), [1, 0.5, 0.3]);
        add(sound, fade(handle, swell(0.2, 0.05, 0.08)), time, 0.14);
      }
    }
    for (const time of drops) drop(sound, time, throws.between(2.2, 3), 1.2, 0.12);
    return room(sound, 0.5, 0.25);
  };

export default [
  running({
    open: 0.2,
    close: 2.9,
    seconds: 4.6,
    basin: 620,
    basinLevel: 1.3,
    drops: [3.5, 4],
    squeak: 1500,
  }),
  running({ open: 0.15, close: 3.2, seconds: 5, basin: 450, basinLevel: 1.6, drops: [3.75, 4.15, 4.55] }),
  // Into a cup that fills.
  running({
    open: 0.2,
    close: 3.3,
    seconds: 4.8,
    basin: arc([0, 480], [2, 800], [3.3, 1500]),
    basinLevel: 2.2,
    drops: [3.8, 4.25],
  }),
  running({
    open: 0.25,
    close: 2.7,
    seconds: 4.4,
    basin: 800,
    basinLevel: 1,
    drops: [3.2, 3.6, 3.95],
    squeak: 1150,
  }),
  // Into a full basin.
  running({ open: 0.15, close: 3.4, seconds: 5, basin: 330, basinLevel: 2.4, drops: [3.9, 4.4] }),
];
