import { at, type Drawing } from "./kit";
import { line, type Point, shape, smooth } from "./shapes";

/*
 * What makes a movement of a pose: arrows, breath, and a knock where two things meet.
 */

const MOVE = "#1f5fd0";
const BREATH = "#3fa3e0";
const ORDER = "#3b4454";

interface ArrowLook {
  /** Heads at both ends: there and back again. */
  both?: boolean;
  width?: number;
  colour?: string;
}

/** An arrow along the points, with a white edge, so that it shows on skin, tongue and hair alike. */
function along(
  points: readonly Point[],
  { both = false, width = 16, colour = MOVE }: ArrowLook = {},
): Drawing {
  const size = width * 2.3;
  const shaft = [...points];
  const head = (tip: number, before: number): Drawing => {
    const [[x, y], [fromX, fromY]] = [points[tip]!, points[before]!];
    const angle = Math.atan2(y - fromY, x - fromX);
    shaft[tip] = [x - Math.cos(angle) * size * 0.7, y - Math.sin(angle) * size * 0.7];
    const triangle = shape(`M0 0L${-size} ${-size * 0.72}L${-size} ${size * 0.72}Z`, colour);
    return at(triangle, { x, y, turn: (angle * 180) / Math.PI });
  };
  const last = points.length - 1;
  const heads = head(last, last - 1) + (both ? head(0, 1) : "");
  const way = smooth(shaft);
  return (
    `<g stroke="#fff" stroke-width="${width * 0.7}" stroke-linejoin="round">${heads}</g>` +
    line(way, "#fff", width * 1.7) +
    line(way, colour, width) +
    heads
  );
}

const ray = (x: number, y: number, degrees: number, wide: number, high = wide): Point => [
  x + wide * Math.sin((degrees * Math.PI) / 180),
  y - high * Math.cos((degrees * Math.PI) / 180),
];

/** The way that a part of the face goes. */
export const arrow = (fromX: number, fromY: number, toX: number, toY: number): Drawing =>
  along([
    [fromX, fromY],
    [toX, toY],
  ]);

/** A way around a point, in degrees clockwise from the top. */
export const roundArrow = (
  x: number,
  y: number,
  [wide, high]: Point,
  [from, to]: readonly [number, number] = [20, 339],
): Drawing => {
  const parts = Math.ceil((to - from) / 22);
  return along(
    Array.from({ length: parts + 1 }, (_, i) => ray(x, y, from + ((to - from) * i) / parts, wide, high)),
  );
};

/** Says that the next picture follows, or that two pictures take turns. */
export const order = (x: number, y: number, turn: number, both = false): Drawing =>
  at(
    along(
      [
        [both ? -40 : -24, 0],
        [both ? 40 : 24, 0],
      ],
      { width: 13, colour: ORDER, both },
    ),
    { x, y, turn },
  );

/** Air that streams from the first point to the second, so far apart at its start and at its end. */
export function breath([fromX, fromY]: Point, [toX, toY]: Point, [start, end]: Point = [19, 42]): Drawing {
  const [width, height] = [toX - fromX, toY - fromY];
  const streams = [-1, 0, 1].map((side) =>
    along(
      [
        [0, side * start],
        [Math.hypot(width, height), side * end],
      ],
      { width: 12, colour: BREATH },
    ),
  );
  return at(streams.join(""), { x: fromX, y: fromY, turn: (Math.atan2(height, width) * 180) / Math.PI });
}

/** Short lines that leave a point, in degrees clockwise from the top. */
export const rays = (
  x: number,
  y: number,
  [from, to]: Point,
  degrees: readonly number[],
  colour: string,
  width = 16,
): Drawing =>
  line(degrees.map((one) => `M${ray(x, y, one, from)}L${ray(x, y, one, to)}`).join(""), colour, width);

/** Something knocks, clicks or pops there. */
export const knock = (x: number, y: number, radius: number, degrees: readonly number[]): Drawing =>
  rays(x, y, [radius, radius + 30], degrees, MOVE, 10);

/** Sound that spreads to the right, 240 high. */
export const sound = (x: number, y: number, placing: { scale?: number; turn?: number } = {}): Drawing =>
  at(line("M0 -40Q24 0 0 40M34 -76Q76 0 34 76M68 -112Q128 0 68 112", "#f0a04b", 15), { x, y, ...placing });
