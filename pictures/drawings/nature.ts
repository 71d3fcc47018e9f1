/*
 * Builds the nature pictures as plain strings of SVG markup, joined with + while the module loads.
 * What stands later in a sum is painted over what stands earlier, so the terms run from background
 * to foreground. The helpers above the map draw around their own origin or from a given point, and
 * at, each and around then place, turn or repeat them. Because the map is evaluated at once, the
 * constants it reads have to be declared before it.
 */
import { MAN } from "../cast";
import { type Person, person } from "../figure";
import { at, type Drawing, type Drawings, noto } from "../kit";
import { around, each, inside, large, strewn } from "../parts";
import { band, box, disc, line, shade, shape } from "../shapes";

/**
 * Shared backdrop of moon and star. It covers the middle of the square, so it has to come first in
 * a sum.
 */
const night = disc(256, 256, 250, "#27356b") + disc(256, 256, 250, "#2f4080", 210);
/**
 * The ray reaches 100 up from the centre and 20 past it, so the five copies overlap in the middle
 * and leave no hole. Size 1.25 puts the tips 125 from the centre.
 */
const star = (size: number): Drawing =>
  at(around(5, shape("M-24 -26L0 -100L24 -26L0 20Z", "#ffd83d")), { scale: size });

/**
 * The leaf grows to the right from its stem end at the origin, so a turn swings it about the point
 * where it joins the stalk. The vein takes its tone from the leaf's colour.
 */
const leaf = (colour: string): Drawing =>
  shape("M0 0C30 -62 110 -66 156 -20C110 34 40 40 0 0Z", colour) +
  line("M6 -2Q70 -22 130 -18", shade(colour, 0.25), 6);

const longShadow = (): Drawing => {
  // Placed at the origin so that the same figure can be drawn twice, upright and as its shadow,
  // each moved by its own transform.
  const standing: Person = { x: 0, y: 0, height: 290, look: MAN, facing: "front" };
  // Flattens the figure to one dark colour by swapping hex and url paints. A value such as none
  // does not match, so unfilled outlines stay unfilled.
  const dark = person(standing).replace(/(fill|stroke)="(#|url)[^"]+"/g, '$1="#3f4552"');
  // The matrix sends (x, y) to (1.1x + 0.82y, -0.68y), which flips the figure below its feet and
  // slants it. A point 290 above the feet lands near (72, 503), down and left, away from the sun
  // at the upper right. The shadow comes before the upright figure so that it lies behind the
  // feet.
  return (
    disc(440, 74, 42, "#ffc62e") +
    at(around(10, line("M0 -62L0 -82", "#ffc62e", 10)), { x: 440, y: 74, scale: 0.92 }) +
    shape("M0 250L512 250L512 512L0 512Z", "#ecdfc6") +
    `<g transform="translate(310 306) matrix(1.1 0 0.82 -0.68 0 0)">${dark}</g>` +
    at(person(standing), { x: 310, y: 310 })
  );
};

const bambooStalk = (x: number, width: number, colour: string, from: number): Drawing =>
  Array.from({ length: 6 }, (_, i) => {
    // Pieces are 100 high at steps of 104, and the wider ring drawn from 95 to 106 bridges the
    // gap. Six steps span 624, so a start between -70 and -30 still runs past the lower edge at
    // 512.
    const y = from + i * 104;
    return (
      box(x - width / 2, y, width, 100, colour, 8) +
      box(x - width / 2 + width * 0.16, y + 8, width * 0.18, 84, shade(colour, -0.35), 4) +
      box(x - width / 2 - 5, y + 95, width + 10, 11, shade(colour, 0.25), 5)
    );
  }).join("");
/**
 * Three leaves fan out from one shared base, and mirror flips the whole fan. Colours are picked by
 * index, so another turn needs another colour.
 */
const bambooLeaves = (x: number, y: number, mirror = false): Drawing =>
  at(
    [-34, 2, 38]
      .map((turn, i) =>
        at(shape("M0 0C30 -24 90 -26 136 0C90 22 30 20 0 0Z", ["#3f8f35", "#5aa83f", "#4b9a3a"][i]!), {
          turn,
        }),
      )
      .join(""),
    { x, y, mirror },
  );

/** A seed of a dandelion with its parachute. */
const seed = (size = 1, turn = 0): Drawing =>
  at(
    line("M0 0L0 -60", "#a9a08c", 4) +
      line("M0 -60L-30 -92M0 -60L-16 -102M0 -60L0 -106M0 -60L16 -102M0 -60L30 -92", "#b9c3cf", 4) +
      each(
        [
          [-30, -92],
          [-16, -102],
          [0, -106],
          [16, -102],
          [30, -92],
        ],
        (x, y) => disc(x, y, 5, "#d3dbe4"),
      ) +
      disc(0, 4, 5, "#7a5a38", 11),
    { scale: size, turn },
  );

const willowBranch = (x: number, y: number, length: number, sway: number): Drawing => {
  // One leaf step for about 24 units of length. A length under 12 would give 0 and make spot
  // divide by zero; the shortest branch willow asks for is about 189, which gives 8.
  const count = Math.round(length / 24);
  // The sideways swing peaks about 71% of the way down and eases back to 0.81 of sway at the tip,
  // since sin(2.2) is about 0.81.
  const spot = (i: number): [number, number] => [
    x + sway * Math.sin((i / count) * 2.2),
    y + (i / count) * length,
  ];
  // The stroke ends exactly at the last spot, so the lowest leaf sits on its tip.
  return (
    line(`M${x} ${y}Q${x + sway} ${y + length * 0.5} ${spot(count)[0]} ${y + length}`, "#6d9a36", 5) +
    Array.from({ length: count + 1 }, (_, i) => {
      const [lx, ly] = spot(i);
      // The ellipse is centred 13 below the origin, so the leaf hangs from its attachment point
      // and turns about it, to alternating sides.
      return at(disc(0, 13, 6, i % 2 ? "#8cc152" : "#77ad42", 17), { x: lx, y: ly, turn: i % 2 ? 28 : -28 });
    }).join("")
  );
};

/**
 * Centre x, centre y and size. The picture is placed by its corner, so half the size is taken off:
 * [120, 250, 150] is drawn at 45, 175.
 */
const blossoms: [number, number, number][] = [
  [120, 250, 150],
  [232, 150, 160],
  [330, 236, 150],
  [420, 110, 150],
  [210, 330, 120],
  [60, 372, 120],
  [330, 60, 110],
  [440, 250, 110],
];

/**
 * Some entries match two lists by index: star has six points and six scales, so a new point needs
 * a new scale too. Small offsets such as i * 13 turn the copies so that they do not look stamped.
 */
const nature: Drawings = {
  sun: large("sun"),
  moon:
    night +
    each(
      [
        [110, 130],
        [400, 110],
        [420, 330],
        [150, 420],
        [330, 440],
      ],
      (x, y, i) => disc(x, y, 5 + (i % 2) * 3, "#fff3b8"),
    ) +
    noto("crescent-moon", 96, 86, 330),
  tree: large("deciduous-tree"),
  flower:
    line("M256 250Q268 380 250 500", "#4b9a3a", 17) +
    at(leaf("#5aa83f"), { x: 258, y: 440, turn: -24, scale: 1.05 }) +
    at(leaf("#6fb84a"), { x: 256, y: 470, turn: 24, scale: 1.05, mirror: true }) +
    at(
      around(8, disc(0, -104, 44, "#e8508a", 68)) +
        around(8, disc(0, -92, 24, "#f684af", 46)) +
        disc(0, 0, 56, "#ffc62e") +
        each(strewn(20, 0, 0, 88), (x, y) => disc(x, y, 5, "#e59a1c")),
      { x: 256, y: 184 },
    ),
  mountain:
    shape("M10 450L150 240Q170 214 190 240L330 450Z", "#6fae5a") +
    shape("M200 450L362 210Q380 186 398 210L492 450Z", "#5d9e50") +
    shape("M70 462L236 66Q256 30 276 66L450 462Z", "#4f9a4b") +
    shape("M256 44Q268 48 276 66L450 462L290 462L318 340L270 260L296 170Z", "#3d8241") +
    shape("M180 200Q200 260 170 330L130 400L120 344Z", "#6cb560") +
    disc(256, 462, 246, "#7cc465", 30) +
    band(
      [
        [90, 150, 24],
        [150, 150, 20],
        [118, 134, 26],
      ],
      "#dbe7f0",
    ) +
    band(
      [
        [366, 120, 22],
        [430, 120, 24],
        [398, 104, 26],
      ],
      "#dbe7f0",
    ),
  river:
    box(0, 0, 512, 512, "#c9e9fa", 0) +
    disc(120, 190, 190, "#8fc07c", 80) +
    disc(400, 190, 200, "#7fb46d", 90) +
    box(0, 170, 512, 342, "#9fd07f", 0) +
    shape("M0 250L170 190L0 180ZM512 330L330 260L512 210Z", "#b9dd8c") +
    shape(
      "M290 170C360 196 330 216 250 236C120 270 130 316 260 340C400 366 330 430 90 512L430 512C560 420 520 336 400 310C300 290 280 270 350 246C440 214 400 180 316 170Z",
      "#3f9fe0",
    ) +
    line(
      "M300 184Q350 200 320 216M214 276Q200 300 280 316M400 350Q470 380 400 440M300 400Q290 440 230 480",
      "#a4d8f5",
      8,
    ) +
    each(
      [
        [60, 250],
        [100, 268],
        [440, 196],
        [470, 214],
        [50, 420],
        [90, 400],
      ],
      (x, y) => disc(x, y, 26, "#4f9a4b", 28) + disc(x - 6, y - 8, 13, "#6cb560", 13),
    ),
  star:
    night +
    each(
      [
        [250, 270],
        [122, 170],
        [390, 180],
        [150, 392],
        [372, 390],
        [266, 76],
      ],
      (x, y, i) => at(star([1.25, 0.56, 0.7, 0.5, 0.6, 0.44][i]!), { x, y, turn: i * 13 }),
    ),
  grass:
    disc(256, 456, 200, "#b78a5c", 30) +
    Array.from({ length: 17 }, (_, i) => {
      // Feet stand 18 apart and tips 32 apart, so the 17 blades fan out: feet from 110 to 398,
      // tips from 0 to 512.
      const [foot, tip] = [110 + i * 18, 256 + (i - 8) * 32];
      // A smaller top means a taller blade. The outer ones get shorter, and i % 3 breaks the even
      // outline: blade 8 ends at 182, blade 0 at 286.
      const top = 110 + Math.abs(i - 8) * 22 + (i % 3) * 36;
      // Each blade is 32 wide at its foot, more than the step of 18, so neighbours overlap without
      // gaps.
      return shape(
        `M${foot - 15} 458Q${foot - 10} ${top + 130} ${tip} ${top}Q${foot + 18} ${top + 150} ${foot + 17} 458Z`,
        ["#4b9a3a", "#6cb84a", "#86c95a"][i % 3]!,
      );
    }).join(""),
  ocean:
    box(0, 0, 512, 512, "#cfecfb", 0) +
    band(
      [
        [90, 96, 22],
        [160, 96, 20],
        [124, 78, 28],
      ],
      "#fff",
    ) +
    band(
      [
        [360, 60, 18],
        [420, 60, 20],
        [390, 46, 22],
      ],
      "#fff",
    ) +
    box(0, 170, 512, 342, "#1f78b8", 0) +
    line("M300 120q16 -16 30 0q14 -16 30 0M210 90q12 -12 22 0q10 -12 22 0", "#5c6470", 6) +
    [
      [220, "#2787c8"],
      [282, "#3498d8"],
      [354, "#4aaae4"],
      [436, "#66bdee"],
    ]
      .map(([y, c], i) => {
        // One repeat is a crest and a trough, 128 wide, so six cover 768. Even the last row,
        // starting at -162, reaches 606 and spans the picture. The shift of 34 keeps the crests of
        // the rows from lining up.
        const wave = `M${-60 - i * 34} ${y}${"q32 -34 64 0t64 0".repeat(6)}`;
        // The same path serves as the top of the filled water and as the foam line. Rows go from
        // far to near, so each covers the lower part of the one behind.
        return shape(`${wave}L700 512L-200 512Z`, String(c)) + line(wave, "#e4f5fd", 7);
      })
      .join(""),
  fire: large("fire"),
  stone: large("rock"),
  leaf: at(
    line("M-250 90Q-190 70 -150 40", "#5f8b35", 19) +
      shape("M-170 50C-170 -110 30 -200 236 -130C220 70 60 200 -170 50Z", "#5aa83f") +
      shape("M-170 50Q20 0 236 -130C220 70 60 200 -170 50Z", "#47913a") +
      line(
        "M-170 50Q20 0 190 -104M-70 18L-70 -64M10 -8L20 -112M90 -46L110 -128M-50 12L30 96M40 -20L120 62M116 -62L178 -8",
        "#a3d56e",
        8,
      ),
    { x: 250, y: 270, turn: -10 },
  ),
  shadow: longShadow(),
  rose:
    line("M256 250Q266 380 250 506", "#3f8530", 17) +
    shape("M262 330L294 312L266 356ZM250 390L216 376L250 416ZM260 440L290 424L260 466Z", "#3f8530") +
    at(leaf("#4b9a3a"), { x: 262, y: 396, turn: -20, scale: 0.95 }) +
    at(leaf("#5aa83f"), { x: 252, y: 448, turn: 20, scale: 0.95, mirror: true }) +
    noto("rose", 96, -4, 330),
  lotus:
    disc(256, 396, 250, "#8fd0ee", 106) +
    line("M60 430q22 -10 44 0t44 0M330 470q22 -10 44 0t44 0", "#d6effa", 7) +
    disc(130, 392, 110, "#3f8f4a", 40) +
    shape("M130 392L60 352L100 346Z", "#8fd0ee") +
    disc(390, 414, 106, "#4b9f55", 38) +
    shape("M390 414L470 380L432 372Z", "#8fd0ee") +
    line(
      "M130 392L60 410M130 392L130 426M130 392L210 404M390 414L320 424M390 414L400 446M390 414L330 392",
      "#7cc47f",
      5,
    ) +
    noto("lotus", 66, 20, 380),
  bamboo: inside(
    "bamboo-grove",
    "M0 8L512 8L512 504L0 504Z",
    bambooStalk(130, 46, "#6fae45", -70) +
      bambooStalk(386, 46, "#6fae45", -30) +
      bambooStalk(258, 62, "#86c052", -50) +
      bambooLeaves(286, 150) +
      bambooLeaves(230, 258, true) +
      bambooLeaves(404, 280) +
      bambooLeaves(116, 130, true) +
      bambooLeaves(150, 380) +
      bambooLeaves(366, 410, true),
  ),
  sunset:
    box(0, 0, 512, 512, "#f58a4b", 0) +
    box(0, 0, 512, 130, "#b9567a", 0) +
    box(0, 110, 512, 90, "#dd6a62", 0) +
    disc(256, 316, 190, "#ffb054") +
    disc(256, 316, 130, "#f23a2c") +
    line("M40 96L170 96M90 120L220 120M330 150L470 150M300 70L400 70", "#f7a98a", 13) +
    shape("M0 360Q120 270 250 340T512 310L512 512L0 512Z", "#5b3a5e") +
    shape("M0 430Q150 350 300 410T512 390L512 512L0 512Z", "#3f2a48") +
    // At sunrise no lamp would be lit, and the sun would go up.
    at(
      shape("M-70 -60L0 -118L70 -60L54 -60L54 60L-54 60L-54 -60Z", "#2a1b33") +
        box(-36, -34, 30, 40, "#ffd76a", 3) +
        box(6, -34, 30, 40, "#ffd76a", 3),
      { x: 400, y: 400, scale: 0.8 },
    ) +
    line("M256 226L256 288M226 262L256 294L286 262", "#fff", 17),
  dandelion:
    line("M206 250Q216 400 190 506", "#6fae45", 15) +
    at(shape("M0 0L-40 -30L-70 -14L-96 -50L-130 -40L-160 -80Q-70 -70 0 -24Z", "#5aa83f"), {
      x: 192,
      y: 500,
    }) +
    at(shape("M0 0L40 -30L70 -14L96 -50L130 -40L160 -80Q70 -70 0 -24Z", "#4b9a3a"), { x: 196, y: 500 }) +
    disc(206, 196, 158, "#eef2f7") +
    at(around(18, seed(1.3)) + around(11, seed(0.86), 9) + disc(0, 0, 25, "#a07c4c"), { x: 206, y: 196 }) +
    each(
      [
        [396, 150],
        [420, 260],
        [380, 350],
        [424, 70],
      ],
      (x, y, i) => at(seed(0.9, 24 + i * 10), { x, y }),
    ),
  willow:
    disc(256, 478, 240, "#a9d58a", 26) +
    band(
      [
        [250, 476, 34],
        [262, 300, 22],
        [240, 170, 18],
      ],
      "#8a6a48",
    ) +
    line("M250 220Q170 130 100 150M250 200Q330 100 420 150M246 180Q240 90 256 60", "#8a6a48", 17) +
    each(
      [
        [80, 160],
        [432, 160],
      ],
      (x, y) => disc(x, y, 48, "#6d9f3a", 40),
    ) +
    each(
      [
        [150, 112],
        [362, 112],
      ],
      (x, y) => disc(x, y, 70, "#77ad42", 56),
    ) +
    disc(256, 84, 86, "#82b94a", 66) +
    Array.from({ length: 15 }, (_, i) => {
      const x = 36 + i * 31.5;
      // 0 for the middle branch, 1 for the two outermost.
      const outward = Math.abs(i - 7) / 7;
      // Squaring keeps the crown flat near the middle and drops it at the sides: branch 7 starts
      // at 74, branch 0 at 164 with a length of 300. Neighbours sway opposite ways.
      return willowBranch(x, 74 + outward ** 2 * 90, 170 + outward * 130 + (i % 3) * 34, i % 2 ? 12 : -10);
    }).join(""),
  cherry_blossom:
    line("M-10 470Q120 400 210 270T500 40", "#7a4f38", 25) +
    line(
      "M130 380Q70 300 90 200M240 236Q230 120 330 70M300 190Q380 230 460 250M170 326Q230 350 240 350",
      "#7a4f38",
      14,
    ) +
    blossoms.map(([x, y, size]) => noto("cherry-blossom", x - size / 2, y - size / 2, size)).join("") +
    each(
      [
        [170, 60],
        [470, 350],
        [150, 160],
        [390, 320],
      ],
      (x, y) => disc(x, y, 17, "#f48fb5", 20),
    ) +
    each(
      [
        [330, 420],
        [420, 460],
        [250, 460],
      ],
      (x, y, i) => at(disc(0, 0, 20, "#fbb9d0", 11), { x, y, turn: i * 40 }),
    ),
};

export default nature;
