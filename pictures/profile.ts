import { LEARNER } from "./cast";
import { SKIN } from "./head";
import type { Drawing } from "./kit";
import { CAVITY, FOLD, INK, LIP, NECK, TONGUE } from "./mouth";
import { band, disc, line, type Point, shade, shape, smooth } from "./shapes";
import { HINGE, inMouth, type Low, type TongueName } from "./tongue";

/*
 * The learner's head from the right, as large as from the front. Where the tongue is meant, the cheek is cut away.
 * The hair begins at y = -36, the chin ends at 440, and the lips meet at 424,300.
 */

export interface Side {
  /** Cuts the cheek away and shows the tongue so. */
  tongue?: TongueName;
  /** Puts the tongue out, flat. */
  out?: boolean;
  /** How far the lower jaw turns down, in degrees. */
  open?: number;
  /** How far the lower jaw goes forwards. */
  jaw?: number;
  /** How far the lips are pushed forwards. */
  lips?: number;
}

const turnPoint = ([x, y]: Point, [hx, hy]: Point, degrees: number): Point => {
  const [sin, cos] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)];
  return [hx + (x - hx) * cos - (y - hy) * sin, hy + (x - hx) * sin + (y - hy) * cos];
};

export function side({ tongue, out, open = 0, jaw = 0, lips = 0 }: Side = {}): Drawing {
  const low: Low = (x, y, share = 1) => {
    const [turnedX, turnedY] = turnPoint([x, y], HINGE, open * share);
    return [turnedX + jaw * share, turnedY];
  };
  // Where the cheek is cut, the face ends at the teeth.
  const between = tongue ? 391 : 400 + lips * 0.4;
  const head = smooth(
    [
      [120, 60],
      [240, -16],
      [340, 10],
      [380, 76],
      [384, 124],
      [394, 152],
      [424, 194],
      [446, 220],
      [434, 238],
      [418, 245],
      [419 + lips * 0.4, 257],
      [436 + lips, 277],
      [434 + lips, 296],
      [between, 301],
      low(between, 304),
      low(432 + lips, 306),
      low(433 + lips, 328),
      low(413 + lips * 0.3, 351),
      low(407, 368),
      low(412, 396),
      low(396, 430),
      low(356, 442),
      low(290, 430, 0.95),
      low(232, 400, 0.85),
      low(206, 340, 0.6),
      [186, 270],
      [66, 260],
    ],
    true,
  );
  const corner = low(368 + lips * 0.5, 307, 0.45);
  // Seen from inside, the lips are as thick as the skin in front of the teeth; from outside they reach to the corner.
  const upperLip: Point[] = [
    ...(tongue
      ? ([
          [400, 303],
          [390, 282],
          [402, 256],
        ] as const)
      : [corner]),
    [420 + lips * 0.4, 255],
    [439 + lips, 277],
    [435 + lips, 298],
    [414 + lips * 0.6, 303],
  ];
  const lowerLip: Point[] = [
    ...(tongue ? [low(402, 354), low(390, 330), low(400, 304)] : [corner]),
    low(412 + lips * 0.6, 302),
    low(434 + lips, 305),
    low(437 + lips, 329),
    low(414 + lips * 0.3, 353),
  ];
  const gap = shape(`M${corner}L${[406, 300]}L${low(406, 304)}Z`, CAVITY);
  return [
    shape("M84 240L290 300Q278 420 290 640L86 640Q104 480 84 240Z", NECK),
    shape(head, SKIN),
    shape("M-110 800C-100 620 40 600 100 504Q190 570 286 510C350 560 372 660 374 800Z", LEARNER.top),
    shape(
      "M384 84Q392 20 340 -12Q270 -50 184 -30Q70 0 46 110Q34 210 78 322Q100 340 124 330Q150 290 166 236L208 220L222 142Q296 112 314 74Q340 92 372 96Q384 96 384 84Z",
      LEARNER.hairColour,
    ),
    disc(190, 208, 33, shade(SKIN, 0.07), 46) + line("M180 186Q212 192 194 232", FOLD, 9),
    disc(350, 154, 13, INK, 19) + line("M318 110Q350 92 378 110", LEARNER.hairColour, 14),
    line("M420 232Q408 222 416 210", FOLD, 8),
    tongue ? inMouth(tongue, low, open) : open ? gap : "",
    out
      ? band(
          [
            [388, 324, 18],
            [430, 326, 25],
            [508, 326, 20],
          ],
          TONGUE,
        )
      : "",
    shape(smooth(upperLip, true), LIP) + shape(smooth(lowerLip, true), LIP),
    tongue || open ? "" : line(`M${corner}L${[414 + lips * 0.8, 302]}`, shade(LIP, 0.45), 5),
  ].join("");
}
