import type { Recording } from "..";
import { drift } from "../kit/dice";
import { bandpass } from "../kit/filter";
import { hiss, specks } from "../kit/noise";
import { room } from "../kit/room";
import { add, arc, type Curve, fade, line, silence } from "../kit/signal";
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
}

/** Somebody turns a tap on, water splashes into the sink, the tap is turned off and drips. */
const running =
  ({ open, close, seconds, basin, basinLevel, drops }: Tap): Recording =>
  (throws) => {
    const sound = silence(seconds);
    const flow = line([open, 0], [open + 0.12, 1], [close, 1], [close + 0.18, 0.25], [close + 0.35, 0]);
    const jet = hiss(seconds, throws, { 150: -26, 500: -12, 1500: -8, 4000: -3, 8000: 0, 15000: -6 });
    add(sound, fade(jet, flow), 0, 0.5);
    const splash = bandpass(specks(seconds, throws, 900), basin, 2.5);
    const gurgle = drift(throws, 12, 0.4);
    add(sound, fade(splash, basinLevel, flow, gurgle));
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
  }),
  // Into a full basin.
  running({ open: 0.15, close: 3.4, seconds: 5, basin: 330, basinLevel: 2.4, drops: [3.9, 4.4] }),
];
