import { LEARNER } from "./cast";
import { SKIN, topHair } from "./head";
import { at, type Drawing } from "./kit";
import { within } from "./parts";
import { band, box, disc, line, type Point, shade, shape, smooth } from "./shapes";

/*
 * The learner's head from the front, its mouth so large that every movement shows. The hair begins at y = -36, the chin
 * ends at 466, and the mouth's middle is at 256,316.
 */

export const LIP = "#c4524a";
export const CAVITY = "#5f1f28";
export const TONGUE = "#f08791";
export const INK = "#33302f";
export const FOLD = shade(SKIN, 0.24);
export const NECK = shade(SKIN, 0.13);

/** How much larger the mouth is drawn than it is given. */
const ENLARGED = 1.16;

export interface Mouth {
  /** Half the width of the mouth. */
  wide: number;
  /** How far the lips stand apart, above and below the middle. */
  open?: readonly [up: number, down: number];
  /** How thick the lips look; rolled in, there is little left of them. */
  thick?: number;
  /** How much higher the left and the right corner stand than the middle. */
  corners?: readonly [left: number, right: number];
  /** Rows that show; "shut" when they meet, "bite" when the upper ones lie on the lower lip. */
  teeth?: "upper" | "both" | "shut" | "bite";
  /** Where the tip of the tongue is, from the middle of the mouth. */
  tongue?: Point;
  /** Drawn within the open lips in place of the resting tongue, at its place in the whole picture. */
  inside?: Drawing;
  /** How far the whole mouth stands aside, and how much further its lower lip. */
  aside?: number;
  skew?: number;
}

export const MOUTHS = {
  rest: { wide: 72 },
  smile: { wide: 116, open: [14, 34], corners: [24, 24], teeth: "shut" },
  kiss: { wide: 34, open: [7, 9], thick: 32 },
  pressed: { wide: 84, thick: 7 },
  ajar: { wide: 76, open: [20, 36], teeth: "upper" },
  open: { wide: 76, open: [46, 98], teeth: "both" },
} satisfies Record<string, Mouth>;

const row = (y: number, wide: number, height: number, count = 6) =>
  Array.from(
    { length: count },
    (_, i) =>
      `<rect x="${(i - count / 2) * wide}" y="${y}" width="${wide}" height="${height}" rx="${wide * 0.3}" fill="#fff" stroke="#d3c6c8" stroke-width="2.5"/>`,
  ).join("");

function mouth({
  wide,
  open = [0, 0],
  thick = 24,
  corners = [0, 0],
  teeth,
  tongue,
  inside,
  aside = 0,
  skew = 0,
}: Mouth): Drawing {
  const [up, down] = open;
  const left: Point = [-wide, -corners[0]];
  const right: Point = [wide, -corners[1]];
  const lid = (a: Point, b: Point, height: number) =>
    `C${a[0] * 0.62} ${height * 1.3 + a[1] * 0.2} ${b[0] * 0.62} ${height * 1.3 + b[1] * 0.2} ${b[0]} ${b[1]}`;
  const hole = `M${left}${lid(left, right, -up)}${lid(right, left, down)}Z`;
  const top = -up - thick * 0.85;
  const low = (down + thick) * 1.28;
  const lips =
    `M${left[0] - 5} ${left[1]}C${-wide * 0.7} ${left[1] * 0.6 + top * 0.75} ${-wide * 0.4} ${top - 3} ${-wide * 0.2} ${top - 3}` +
    `Q0 ${top + thick * 0.3} ${wide * 0.2} ${top - 3}C${wide * 0.4} ${top - 3} ${wide * 0.7} ${right[1] * 0.6 + top * 0.75} ${right[0] + 5} ${right[1]}` +
    `C${wide * 0.72} ${low} ${-wide * 0.72} ${low} ${left[0] - 5} ${left[1]}Z`;
  const size = wide * 0.27;
  const inner =
    box(-200, -200, 400, 400, teeth === "shut" ? "#d9cccf" : CAVITY, 0) +
    (teeth === "shut" ? row(-up - 16, size, up + 24, 8) + row(10, size, down + 20, 8) : "") +
    (inside ? at(inside, { x: -256 / ENLARGED, y: -316 / ENLARGED, scale: 1 / ENLARGED }) : "") +
    (teeth === "upper" || teeth === "both" ? row(-up - 14, size, 34) : "") +
    (tongue || inside || teeth === "shut"
      ? ""
      : disc(0, down + 8, wide * 0.6, TONGUE, Math.min(down * 0.5, 38))) +
    (teeth === "both" ? row(down - 12, size * 0.8, 30) : "");
  const root = down * 0.45;
  const out = tongue
    ? band(
        [
          [0, root, Math.min(wide * 0.5, 38)],
          [tongue[0] * 0.6, root + (tongue[1] - root) * 0.6, 30],
          [tongue[0], tongue[1], 22],
        ],
        TONGUE,
      ) +
      line(
        `M${tongue[0] * 0.15} ${root + (tongue[1] - root) * 0.15}L${tongue[0] * 0.75} ${root + (tongue[1] - root) * 0.75}`,
        shade(TONGUE, 0.16),
        7,
      )
    : "";
  const drawn =
    shape(lips, LIP) +
    (up + down ? within(hole, inner) : line(`M${left}${lid(left, right, 0)}`, shade(LIP, 0.45), 6)) +
    (teeth === "bite" ? row(-up * 0.86, wide * 0.24, up + down + thick * 0.2) : "") +
    out;
  return at(skew ? `<g transform="skewX(${skew})">${drawn}</g>` : drawn, {
    x: 256 + aside,
    y: 316,
    scale: ENLARGED,
  });
}

export interface Face {
  eyes?: "open" | "wide" | "squeezed";
  /** How much higher the brows stand than at rest. */
  brows?: number;
  /** Above 0 the cheek is blown up, below 0 sucked in. */
  cheeks?: readonly [left: number, right: number];
  /** How far the chin goes down and to the side. */
  jaw?: readonly [down: number, aside: number];
  /** What shows through the skin. */
  under?: Drawing;
}

function eye(x: number, kind: Face["eyes"]): Drawing {
  if (kind === "squeezed") {
    const inwards = x < 256 ? 1 : -1;
    return line(`M${x - 24 * inwards} 152L${x + 20 * inwards} 168L${x - 24 * inwards} 184`, INK, 9);
  }
  return (kind === "wide" ? disc(x, 168, 34, "#fff", 36) : "") + disc(x, 168, 16, INK, 20);
}

function cheek(x: number, fullness: number): Drawing {
  if (fullness > 0) return disc(x, 318, 54, "#f2b695", 50) + disc(x - 14, 296, 15, "#f9d9c2", 11);
  const inwards = x < 256 ? 1 : -1;
  const hollow = `M${x - 8 * inwards} 246Q${x + 56 * inwards} 310 ${x + 14 * inwards} 384Q${x + 22 * inwards} 310 ${x - 8 * inwards} 246Z`;
  return fullness < 0 ? shape(hollow, shade(SKIN, 0.17)) : "";
}

export function face(
  lips: Mouth | keyof typeof MOUTHS,
  { eyes = "open", brows = 0, cheeks = [0, 0], jaw = [0, 0], under = "" }: Face = {},
): Drawing {
  const [down, aside] = jaw;
  const half = (side: -1 | 1, fullness: number): Point[] => [
    [256 + side * 90, 26],
    [256 + side * 160, 90],
    [256 + side * 177, 180],
    [256 + side * 174, 250],
    [256 + side * (164 + fullness * (fullness > 0 ? 46 : 20)), 318],
    [256 + side * (134 + fullness * (fullness > 0 ? 34 : 30)) + aside * 0.4, 390 + down * 0.5],
    [256 + side * (76 - Math.abs(aside) * 0.5) + aside, 446 + down],
  ];
  const outline = [
    ...half(-1, cheeks[0]),
    [256 + aside, 464 + down] as const,
    ...half(1, cheeks[1]).reverse(),
  ];
  const brow = (x: number) =>
    line(`M${x - 36} ${126 - brows}Q${x} ${106 - brows} ${x + 36} ${126 - brows}`, LEARNER.hairColour, 14);
  const ear = (x: number) => disc(x, 196, 29, shade(SKIN, 0.06), 42) + disc(x, 196, 14, shade(SKIN, 0.2), 24);
  return [
    shape("M180 400L180 560L332 560L332 400Z", NECK),
    shape("M172 512Q256 570 340 512L470 552Q580 590 600 800L-88 800Q-68 590 42 552Z", LEARNER.top),
    ear(84) + ear(428),
    shape(smooth(outline, true), SKIN),
    `<g transform="translate(256 -36) scale(5.35 3.75) translate(0 49)">${topHair("short", LEARNER.hairColour, false)}</g>`,
    eye(180, eyes) + eye(332, eyes) + brow(180) + brow(332),
    line("M230 226Q256 248 282 226", FOLD, 9),
    cheek(134, cheeks[0]) + cheek(378, cheeks[1]),
    under,
    mouth(typeof lips === "string" ? MOUTHS[lips] : lips),
  ].join("");
}
