import type { Drawing } from "./kit";
import { CAVITY, TONGUE } from "./mouth";
import { within } from "./parts";
import { band, type Disc, type Point, shape, smooth } from "./shapes";

/*
 * The inside of the mouth from the right, for a head of profile.ts whose cheek is cut away.
 */

/** The tongue from its root to its tip: the middle of its back, and half its thickness there. */
// biome-ignore format: a tongue a line
const TONGUES = {
  ridge: [[252, 410, 26], [254, 356, 28], [290, 334, 27], [334, 308, 20], [364, 274, 13]],
  roof: [[252, 406, 26], [244, 326, 28], [266, 272, 27], [316, 260, 24], [358, 272, 14]],
  low: [[252, 410, 26], [254, 356, 28], [290, 342, 27], [332, 348, 20], [366, 352, 13]],
  back: [[252, 406, 26], [242, 326, 28], [246, 268, 28], [296, 322, 26], [356, 356, 14]],
  curled: [[252, 410, 26], [254, 356, 28], [292, 338, 26], [340, 316, 19], [342, 270, 13], [298, 256, 11]],
} satisfies Record<string, readonly Disc[]>;

export type TongueName = keyof typeof TONGUES;

/** Where the lower jaw hangs. */
export const HINGE: Point = [216, 236];

/** Where a point is once the lower jaw has moved; what is further back follows by a part only. */
export type Low = (x: number, y: number, share?: number) => Point;

/** Discs along the soft line through the given ones. */
function along(discs: readonly Disc[]): Disc[] {
  const [steps, last] = [6, discs.length - 1];
  return Array.from({ length: last * steps + 1 }, (_, n): Disc => {
    const i = Math.min(Math.floor(n / steps), last - 1);
    const t = n / steps - i;
    const [a, b, c, d] = [
      discs[Math.max(i - 1, 0)]!,
      discs[i]!,
      discs[i + 1]!,
      discs[Math.min(i + 2, last)]!,
    ];
    const mix = (k: 0 | 1 | 2) =>
      b[k] +
      0.5 *
        t *
        (c[k] - a[k] + t * (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k] + t * (3 * (b[k] - c[k]) + d[k] - a[k])));
    return [mix(0), mix(1), mix(2)];
  });
}

export function inMouth(name: TongueName, low: Low, open: number): Drawing {
  const cavity = smooth(
    [
      [392, 300],
      [384, 276],
      [366, 250],
      [336, 232],
      [290, 224],
      [246, 234],
      [214, 266],
      [204, 340],
      [206, 420],
      [214, 486],
      [240, 498],
      [258, 480],
      low(280, 416, 0.5),
      low(330, 394, 0.8),
      low(370, 370),
      low(388, 336),
      low(392, 306),
    ],
    true,
  );
  const discs = along(TONGUES[name]);
  const body = discs.slice(0, 15).map((one, i): Drawing => {
    const [x, y] = low(256 + i * 7, 416 - i * 3, i * 0.065);
    return band([one, [x, y, 20]], TONGUE);
  });
  return [
    within(
      `M-200 -200H391V303L${low(391, 305)}V700H-200Z`,
      `<g stroke="#e8a08f" stroke-width="12" stroke-linejoin="round">${shape(cavity, CAVITY)}</g>`,
    ),
    within(cavity, [...body, ...discs.slice(1).map((one, i) => band([discs[i]!, one], TONGUE))].join("")),
    shape("M360 252L390 260Q396 304 386 309Q368 303 360 252Z", "#fff"),
    `<g transform="rotate(${open} ${HINGE})">${shape("M356 360L387 354Q394 316 383 310Q366 315 356 360Z", "#fff")}</g>`,
  ].join("");
}
