import { at, type Drawing, fluent } from "./kit";
import { each, strewn } from "./parts";
import { street, window } from "./places";
import { box, disc, line, shade, shape } from "./shapes";

/*
 * For whole scenes: what tells the time and the place, and a closer look.
 */

/** Goes closer to one point of a scene. The backdrop still fills the picture while the point is near its middle. */
export function closer(scene: Drawing, [x, y]: readonly [number, number], scale: number): Drawing {
  const reach = 256 / scale;
  const keep = (n: number) => Math.min(Math.max(n, reach), 512 - reach);
  return at(scene, { x: 256 - keep(x) * scale, y: 256 - keep(y) * scale, scale });
}

export type Sky = "morning" | "day" | "evening" | "night" | "snow";

const cloud = (x: number, y: number): Drawing =>
  disc(x, y, 17, "#fff", 10) + disc(x - 10, y + 3, 12, "#fff", 8) + disc(x + 12, y + 3, 13, "#fff", 8);

const SKIES: Record<Sky, readonly [colour: string, things: Drawing]> = {
  morning: ["#ffe2b8", disc(41, -58, 26, "#ff9f45") + box(-78, -46, 156, 34, "#a9d79b", 3)],
  day: ["#bfe3f7", disc(41, -118, 24, "#ffc93d") + cloud(-42, -70)],
  evening: ["#f7b48a", disc(-41, -60, 26, "#f0653f") + box(-78, -46, 156, 34, "#7d6f9b", 3)],
  night: [
    "#2f3f6e",
    fluent("crescent-moon", 14, -146, 54) +
      disc(-56, -126, 3, "#fff3c4") +
      disc(-24, -96, 3, "#fff3c4") +
      disc(-58, -56, 3, "#fff3c4"),
  ],
  snow: ["#cfdbe8", each(strewn(14, 0, -86, 138, 120), (x, y) => disc(x, y, 5, "#fff"))],
};

/** A window 180 × 170 that shows the time of day, placed by its lower edge. */
export const view = (x: number, y: number, sky: Sky, scale = 1): Drawing =>
  at(
    window(0, 0) +
      box(-78, -158, 156, 146, SKIES[sky][0], 3) +
      SKIES[sky][1] +
      box(-4, -160, 8, 150, "#f6f1e6", 0),
    { x, y, scale },
  );

/** A clock on the wall, 90 wide. */
export function clock(x: number, y: number, hour: number, minute = 0, scale = 1): Drawing {
  const hand = (turn: number, length: number, width: number) =>
    at(line(`M0 0L0 ${-length}`, "#333a46", width), { turn });
  return at(
    disc(0, 0, 45, "#4f86c6") +
      disc(0, 0, 37, "#fff") +
      Array.from({ length: 12 }, (_, i) =>
        at(line(`M0 -33L0 ${i % 3 ? -30 : -26}`, "#7c8794", i % 3 ? 2.5 : 4), { turn: i * 30 }),
      ).join("") +
      hand(hour * 30 + minute / 2, 17, 6) +
      hand(minute * 6, 26, 4) +
      disc(0, 0, 4, "#333a46"),
    { x, y, scale },
  );
}

/** A street seen from the pavement on our side; people stand at y = 470 to 500. */
export const pavement = (): Drawing =>
  at(street(), { y: -44 }) + box(0, 444, 512, 68, "#d5d8dc", 0) + box(0, 440, 512, 9, "#b4bac2", 0);

/** A wall without floor, for people seen from the hips up. */
export const wall = (colour = "#f3ead9"): Drawing => box(0, 0, 512, 512, colour, 0);

export const tiles = (colour = "#e3f0f2"): Drawing =>
  wall(colour) +
  line([64, 192, 320, 448].map((n) => `M0 ${n}L512 ${n}M${n} 0L${n} 512`).join(""), shade(colour, -0.45), 5);

/** A lamp that hangs from the ceiling, 90 wide; its cord is 60 long. */
export const ceilingLamp = (x: number, lit: boolean, colour = "#e2574c"): Drawing =>
  at(
    (lit ? `<g opacity=".6">${disc(0, 112, 84, "#fff6c4")}</g>` : "") +
      line("M0 0L0 62", "#59616d", 4) +
      disc(0, 104, 15, lit ? "#ffe27a" : "#c9d2db") +
      shape("M-16 60L16 60L46 104L-46 104Z", colour),
    { x, y: 0 },
  );

export const rain = (): Drawing =>
  line(
    strewn(46, 256, 256, 700)
      .map(([x, y]) => `M${x} ${y}l-6 20`)
      .join(""),
    "#7fb7dc",
    4,
  );
