/*
 * Plays a supermarket till: beeps with rustling goods, then a receipt, a cash drawer or both. The
 * helpers build separate signals that start at their own zero, and `scanning` lays them into the
 * recording at the given times before it applies the room.
 */
import type { Recording } from "..";
import { beep, burst } from "../kit/bits";
import { type Dice, moments } from "../kit/dice";
import { repeat, ring } from "../kit/ring";
import { room } from "../kit/room";
import { add, type Signal, silence } from "../kit/signal";

/** Goods in plastic slide over the counter and land in a bag. */
function rustle(throws: Dice, seconds: number): Signal {
  const sound = silence(seconds);
  for (const time of moments(throws, seconds * 0.8, 90)) {
    const crumple = burst(throws, {
      hertz: throws.between(2500, 7000),
      seconds: throws.between(0.008, 0.03),
      sharpness: 2,
    });
    // Half a sine over the length makes the rustling grow and fade: at 0.48 of 0.6 seconds the
    // level is scaled by about 0.59.
    add(sound, crumple, time, throws.between(0.05, 0.3) * Math.sin((Math.PI * time) / seconds));
  }
  // `add` returns the signal it wrote into, so this is the whole rustle with its thud.
  return add(sound, burst(throws, { hertz: 230, seconds: 0.12, sharpness: 1.5 }), seconds * 0.75, 0.6);
}

/** The receipt comes out line by line. */
function receipt(throws: Dice, seconds: number): Signal {
  const sound = silence(seconds);
  const needle = burst(throws, { hertz: 2600, seconds: 0.012, sharpness: 2 });
  // Twelve hits 9.5 ms apart fill about 0.105 seconds of each 0.16, which leaves a gap between
  // lines. One second gives six lines, the last at 0.8.
  for (let line = 0; line < seconds - 0.1; line += 0.16) {
    repeat(
      sound,
      needle,
      Array.from({ length: 12 }, (_, i) => line + i * 0.0095),
      [0.5, 0.35, 0.45],
    );
  }
  return sound;
}

/** A bell rings and the drawer with the coins springs out. */
function drawer(throws: Dice): Signal {
  // The bell's own signal is the one that the thud and the coins are added to, so whatever
  // outlasts it is dropped.
  const sound = ring(
    [
      [2350, 0.8, 0.6],
      [3710, 0.6, 0.4],
      [5900, 0.3, 0.2],
    ],
    1,
  );
  add(sound, burst(throws, { hertz: 400, seconds: 0.15 }), 0.06, 1);
  for (const time of moments(throws, 0.35, 40)) {
    add(sound, ring([[throws.between(4000, 7500), 0.1, 0.2]], 0.12), 0.1 + time, throws.between(0.2, 0.8));
  }
  return sound;
}

interface Till {
  hertz: number;
  scans: readonly number[];
  receiptAt?: number;
  drawerAt?: number;
  seconds: number;
}

const scanning =
  ({ hertz, scans, receiptAt, drawerAt, seconds }: Till): Recording =>
  (throws) => {
    const sound = silence(seconds);
    for (const scan of scans) {
      add(sound, beep(hertz, 0.1), scan);
      // The rustle ends 0.72 seconds after the scan. Scans may be closer than that, as 0.2 and 0.8
      // are; the sounds then overlap and add up.
      add(sound, rustle(throws, 0.6), scan + 0.12);
    }
    // Compared with undefined, so that a time of 0 still counts.
    if (receiptAt !== undefined) add(sound, receipt(throws, 1), receiptAt);
    if (drawerAt !== undefined) add(sound, drawer(throws), drawerAt);
    return room(sound, 0.5, 0.2, 2);
  };

export default [
  scanning({ hertz: 2350, scans: [0.2, 1.05, 1.75], drawerAt: 2.9, seconds: 4.2 }),
  scanning({ hertz: 2050, scans: [0.2, 0.95, 2], receiptAt: 2.9, seconds: 4.2 }),
  scanning({ hertz: 2600, scans: [0.2, 0.85, 1.75], receiptAt: 2.6, drawerAt: 3.6, seconds: 4.9 }),
  scanning({ hertz: 1900, scans: [0.2, 1.2], drawerAt: 2.3, seconds: 3.6 }),
  scanning({ hertz: 2200, scans: [0.2, 0.8, 1.6, 2.2], receiptAt: 3.1, drawerAt: 4.2, seconds: 5.5 }),
];
