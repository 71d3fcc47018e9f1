import { SKIN } from "./head";
import { at, type Drawing } from "./kit";
import { within } from "./parts";
import { band, box, disc, line, type Point, shade, shape, smooth } from "./shapes";

/*
 * A face from the front, so close that every movement of the mouth shows. The mouth's middle is at 256,316.
 */

export const LIP = "#c4524a";
export const CAVITY = "#5f1f28";
export const TONGUE = "#f08791";
export const INK = "#33302f";
export const FOLD = shade(SKIN, 0.24);
export const SHIRT = "#3f8fd2";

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
    (inside ? at(inside, { x: -256, y: -316 }) : "") +
    (teeth === "upper" || teeth === "both" || teeth === "bite" ? row(-up - 14, size, 34) : "") +
    (tongue || inside || teeth === "shut"
      ? ""
      : disc(0, down + 8, wide * 0.6, TONGUE, Math.min(down * 0.5, 38))) +
    (teeth === "both" ? row(down - 12, size * 0.8, 30) : "");
  const root = down * 0.45;
  const out = tongue
    ? band(
        [
          [0, root, Math.min(wide * 0.5, 34)],
          [tongue[0], tongue[1], 30],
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
    (teeth === "bite" ? row(-up * 0.7, wide * 0.27, up + down + thick * 0.3, 4) : "") +
    out;
  return at(skew ? `<g transform="skewX(${skew})">${drawn}</g>` : drawn, { x: 256 + aside, y: 316 });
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
    return line(`M${x - 24 * inwards} 108L${x + 20 * inwards} 126L${x - 24 * inwards} 144`, INK, 9);
  }
  return (
    (kind === "wide" ? disc(x, 126, 34, "#fff", 36) : "") +
    disc(x, 126, 15, INK, 18) +
    disc(x + 5, 119, 4.5, "#fff")
  );
}

function cheek(x: number, fullness: number): Drawing {
  if (fullness > 0) return disc(x, 318, 62, shade(SKIN, -0.3), 58) + disc(x, 318, 46, "#f3b394", 42);
  const inwards = x < 256 ? 1 : -1;
  return fullness < 0
    ? shape(
        `M${x - 10 * inwards} 232Q${x + 62 * inwards} 300 ${x + 12 * inwards} 380Q${x + 14 * inwards} 300 ${x - 10 * inwards} 232Z`,
        FOLD,
      )
    : "";
}

export function face(
  lips: Mouth | keyof typeof MOUTHS,
  { eyes = "open", brows = 0, cheeks = [0, 0], jaw = [0, 0], under = "" }: Face = {},
): Drawing {
  const [down, aside] = jaw;
  const half = (side: -1 | 1, fullness: number): Point[] => [
    [256 + side * 70, -118],
    [256 + side * 150, -56],
    [256 + side * 180, 70],
    [256 + side * 176, 200],
    [256 + side * (164 + fullness * (fullness > 0 ? 46 : 20)), 300],
    [256 + side * (136 + fullness * (fullness > 0 ? 34 : 30)) + aside * 0.4, 380 + down * 0.5],
    [256 + side * 78 + aside, 444 + down],
  ];
  const outline = [
    ...half(-1, cheeks[0]),
    [256 + aside, 462 + down] as const,
    ...half(1, cheeks[1]).reverse(),
  ];
  const brow = (x: number) =>
    line(`M${x - 34} ${80 - brows}Q${x} ${58 - brows} ${x + 34} ${80 - brows}`, "#3a3134", 13);
  return [
    shape("M176 400L176 520L336 520L336 400Z", shade(SKIN, 0.12)),
    shape("M176 492Q256 560 336 492L500 552Q570 590 590 780L-78 780Q-58 590 12 552Z", SHIRT),
    disc(72, 168, 26, shade(SKIN, 0.08), 44) + disc(440, 168, 26, shade(SKIN, 0.08), 44),
    shape(smooth(outline, true), SKIN),
    shape(
      "M66 150C0 -236 512 -236 446 150L426 132C430 60 410 -10 372 -32Q256 -64 140 -32C102 -10 82 60 86 132Z",
      "#2e2a2d",
    ),
    eye(178, eyes) + eye(334, eyes) + brow(178) + brow(334),
    line("M226 226Q256 252 286 226", FOLD, 9),
    cheek(134, cheeks[0]) + cheek(378, cheeks[1]),
    under,
    mouth(typeof lips === "string" ? MOUTHS[lips] : lips),
  ].join("");
}
