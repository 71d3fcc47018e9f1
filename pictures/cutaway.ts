/*
 * Draws a head in profile, looking right, as one SVG fragment whose jaw, lips and tongue can be
 * set. The function side works out the outline and both lips from its options and, when a tongue
 * position is asked for, has inMouth paint the opened mouth between the skin and the lips. Both
 * share the helper low, which moves a point along with the lower jaw, so skin, cavity, lower tooth
 * and lower lip stay together. The tongue itself is a short row of discs that along fills in to a
 * smooth one.
 */
import { SKIN } from "./head";
import { at, type Drawing } from "./kit";
import { CAVITY, FOLD, INK, LIP, SHIRT, TONGUE } from "./mouth";
import { band, type Disc, disc, line, type Point, shade, shape, smooth } from "./shapes";

/*
 * A face from the right, its cheek cut away where needed, so that the tongue shows behind the teeth.
 */

/** The tongue from its root to its tip: the middle of its back, and half its thickness there. */
// biome-ignore format: a tongue a line
const TONGUES = {
  rest: [[196, 330, 30], [214, 280, 34], [262, 254, 30], [314, 264, 24], [352, 288, 15]],
  ridge: [[196, 340, 30], [210, 300, 34], [262, 286, 30], [318, 270, 22], [358, 236, 14]],
  roof: [[196, 330, 30], [204, 270, 34], [246, 226, 30], [306, 218, 24], [358, 236, 14]],
  low: [[196, 340, 30], [210, 300, 34], [262, 294, 30], [318, 308, 22], [360, 334, 14]],
  back: [[198, 340, 30], [200, 276, 34], [218, 226, 34], [272, 278, 28], [344, 326, 14]],
  curled: [[196, 340, 30], [212, 306, 34], [264, 302, 28], [322, 286, 21], [326, 238, 16], [280, 212, 13]],
  out: [[196, 330, 30], [214, 290, 34], [280, 274, 28], [380, 274, 22], [480, 266, 18]],
} satisfies Record<string, readonly Disc[]>;

/**
 * Distances are in drawing units, with forwards to the right and down towards larger y. Everything
 * may be left out, which gives a closed mouth at rest.
 */
export interface Side {
  /** Cuts the cheek away and shows the tongue so. */
  tongue?: keyof typeof TONGUES;
  /** How far the lower jaw goes forwards and down. */
  jaw?: readonly [forwards: number, down: number];
  /** How far the lips are pushed forwards. */
  lips?: number;
}

/** Discs along the soft line through the given ones. */
function along(discs: readonly Disc[]): Disc[] {
  // Each gap between two given discs is cut into six steps, so five discs become 25 and six become
  // 31. At least two discs are needed, since one alone leaves no gap to walk along.
  const [steps, last] = [6, discs.length - 1];
  // The extra one makes the row end on the last given disc instead of a step before it.
  return Array.from({ length: last * steps + 1 }, (_, n): Disc => {
    // Without the limit the final step would start a gap that doesn't exist. For five discs n = 24
    // gives 4, which is held at 3, so t becomes 1 and the result is the last disc.
    const i = Math.min(Math.floor(n / steps), last - 1);
    // How far the step lies within its gap, from 0 to 1.
    const t = n / steps - i;
    // The curve needs a neighbour on either side of the gap; at the ends of the row the end disc
    // stands in for the one that isn't there.
    const [a, b, c, d] = [
      discs[Math.max(i - 1, 0)]!,
      discs[i]!,
      discs[i + 1]!,
      discs[Math.min(i + 2, last)]!,
    ];
    // This is a Catmull-Rom spline: it gives b at t = 0 and c at t = 1, so the line passes through
    // the given discs. Halfway it equals (9b + 9c - a - d) / 16; in the second gap of rest, x runs
    // 196, 214, 262, 314 and comes to 235.875.
    const mix = (k: 0 | 1 | 2) =>
      b[k] +
      0.5 *
        t *
        (c[k] - a[k] + t * (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k] + t * (3 * (b[k] - c[k]) + d[k] - a[k])));
    // The half thickness is blended like x and y, so the tongue swells and narrows without steps.
    return [mix(0), mix(1), mix(2)];
  });
}

/**
 * Paints the cavity, the tongue and the front teeth; low comes from side, so the opening follows
 * the same jaw as the outline of the face.
 */
function inMouth(name: keyof typeof TONGUES, low: (x: number, y: number, share?: number) => Point): Drawing {
  // The upper and rear points stay put and the lower ones follow the jaw, more so towards the
  // front, like a hinge. With the jaw 20 down, the point at 226, 376 sinks by 12 and the one at
  // 376, 338 by the full 20.
  const cavity = smooth(
    [
      [400, 240],
      [382, 222],
      [350, 206],
      [300, 188],
      [240, 180],
      [192, 190],
      [160, 230],
      [148, 300],
      [150, 420],
      [180, 430],
      low(226, 376, 0.6),
      low(300, 360, 0.8),
      low(376, 338),
      low(398, 280),
    ],
    true,
  );
  // The tongue positions are fixed on the canvas and don't follow the jaw, so choose the two to
  // fit each other.
  const discs = along(TONGUES[name]);
  // The floor of the mouth keeps its rear disc in place while the front one sinks with the jaw.
  const floor: Disc[] = [
    [200, 350, 26],
    [...low(286, 318, 0.8), 32],
  ];
  // Moving the origin yields the bare shift of the jaw, needed because the lower tooth is path
  // text and has no points to pass through low.
  const [fore, down] = low(0, 0);
  // The tongue is banded two discs at a time so that a bent row such as curled keeps its bend.
  // Slicing off the first disc moves the index by one, so discs[i] is the one before disc. The
  // teeth come last and stand in front of the tongue.
  return [
    `<g stroke="${shade(SKIN, 0.3)}" stroke-width="10" stroke-linejoin="round">${shape(cavity, CAVITY)}</g>`,
    band([...floor, ...discs.slice(6, 14)], TONGUE),
    ...discs.slice(1).map((disc, i) => band([discs[i]!, disc], TONGUE)),
    shape("M366 200L402 206Q404 256 391 258Q374 256 368 226Z", "#fff"),
    at(shape("M366 330L402 320Q404 270 391 266Q374 268 368 300Z", "#fff"), { x: fore, y: down }),
  ].join("");
}

/**
 * The options only move points; the one real choice is whether the mouth is cut open, which
 * depends on tongue alone.
 */
export function side({ tongue, jaw = [0, 0], lips = 0 }: Side = {}): Drawing {
  // A share below 1 lets points near the hinge move less: with the jaw at [10, 20], a share of 0.6
  // moves a point by 6 and 12.
  const low = (x: number, y: number, share = 1): Point => [x + jaw[0] * share, y + jaw[1] * share];
  // Runs clockwise from the back of the head, with several points off the canvas so that no edge
  // shows there. The lips part between the last fixed mouth point and the first one through low:
  // they are 2 apart at rest and 22 with the jaw 20 down. Below the chin the share falls to 0.6
  // and then to nothing, so the neck stays still.
  const outline = smooth(
    [
      [-160, -60],
      [300, -100],
      [364, -50],
      [384, 30],
      [390, 78],
      [420, 130],
      [452, 172],
      [436, 192],
      [408, 198],
      [410 + lips * 0.4, 218],
      [428 + lips, 232],
      [430 + lips, 246],
      [410 + lips * 0.3, 254],
      low(410 + lips * 0.3, 256),
      low(426 + lips, 266),
      low(424 + lips, 284),
      low(400, 304),
      low(404, 336),
      low(392, 372),
      low(350, 392),
      low(270, 402, 0.6),
      [206, 430],
      [190, 490],
      [200, 620],
      [-160, 620],
    ],
    true,
  );
  // The front of the lip takes the whole push and the corner none: with lips at 20, x 430 becomes
  // 450, 404 becomes 412 and 392 stays.
  const upperLip = [
    [400, 212],
    [414 + lips * 0.5, 220],
    [430 + lips, 234],
    [428 + lips, 248],
    [404 + lips * 0.4, 254],
    [392, 240],
  ] as const;
  // The same push as above, but every point also follows the jaw.
  const lowerLip = [
    low(392, 270),
    low(404 + lips * 0.4, 256),
    low(426 + lips, 264),
    low(428 + lips, 280),
    low(406 + lips * 0.3, 298),
    low(396, 292),
  ];
  // The lips are painted last because they cover the edge where skin, cavity and teeth meet. The
  // open mouth or the closing line must come after the skin, which would otherwise hide it.
  return [
    shape(outline, SKIN),
    shape("M-200 500Q100 440 206 500Q300 540 330 640L-200 640Z", SHIRT),
    shape(
      "M-200 -160L330 -160Q380 -110 372 -44Q300 -60 214 -40Q190 20 150 40L140 150L110 170L60 180Q40 260 20 300L-200 300Z",
      "#2e2a2d",
    ),
    disc(92, 150, 34, shade(SKIN, 0.07), 52) + line("M84 124Q116 132 96 170", FOLD, 9),
    disc(340, 62, 12, INK, 16) + line("M310 18Q340 0 372 16", "#3a3134", 13),
    line("M420 186Q404 176 412 164", FOLD, 8),
    tongue
      ? inMouth(tongue, low)
      : line(
          smooth([
            [404, 255],
            [384, 257],
            [366, 262],
          ]),
          shade(LIP, 0.3),
          8,
        ),
    shape(smooth(upperLip, true), LIP) + shape(smooth(lowerLip, true), LIP),
  ].join("");
}
