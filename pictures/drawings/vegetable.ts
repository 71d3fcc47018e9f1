/*
 * Builds a table from vegetable names to picture markup, held as plain strings. Some entries are a
 * single `large` call; the others join shapes with `+`, where whatever is joined later is painted
 * over what came before, so the order of the terms is the stacking order. The helper pieces are
 * drawn around their own origin, and `at` then shifts, turns and scales them into the picture. All
 * of it is computed once when the module loads, and the helpers share no changing state.
 */
import { at, type Drawings, noto } from "../kit";
import { around, each, large } from "../parts";
import { band, box, disc, line, shade, shape } from "../shapes";

/** A cabbage leaf that stands upright: broad white stalk, pale frilly blade. */
const cabbageLeaf = (blade: string) =>
  shape(
    "M-66 200C-104 120 -116 20 -108 -60Q-124 -90 -102 -116Q-108 -150 -76 -160Q-64 -194 -34 -182Q0 -208 34 -182Q64 -194 76 -160Q108 -150 102 -116Q124 -90 108 -60C116 20 104 120 66 200Z",
    blade,
  ) + shape("M-66 200C-98 100 -64 0 -14 -112Q0 -126 14 -112C64 0 98 100 66 200Z", "#fbfcf4");
/**
 * Uses the leaf's own coordinates, so it must go through the same `at` as the leaf it lies on.
 * Only the front cabbage leaf carries it. The pale strokes branch over the blade; the thinner ones
 * run up inside the stalk.
 */
const cabbageVeins =
  line("M-56 0L-86 -56M56 0L86 -56M-38 -46L-62 -112M38 -46L62 -112M0 -120L0 -160", "#f3f8dd", 8) +
  line("M-30 184C-40 100 -26 20 -6 -70M30 184C40 100 26 20 6 -70", "#dfe6cf", 6);

/**
 * The second shape repeats the right-hand curve of the first point for point, so the shaded side
 * ends exactly on the outline. Change both paths together.
 */
const clove = (colour = "#f1e6ec") =>
  shape("M-46 46C-66 0 -20 -46 30 -84C50 -40 62 20 34 50Q-6 70 -46 46Z", colour) +
  shape("M30 -84C50 -40 62 20 34 50Q18 58 4 58C30 20 30 -30 30 -84Z", shade(colour, 0.12)) +
  line("M-28 34C-34 6 -8 -28 18 -54", "#fff", 6);

/**
 * The tip is painted over the rounded top of the stem, and its buds are listed so that lower ones
 * overlap higher ones. The triangles on the stem must stay inside its width: the lowest reaches 3
 * + 14 = 17 from the middle, where the stem's radius is about 18.
 */
const spear = (colour: string) =>
  band(
    [
      [0, -150, 21],
      [0, 220, 17],
    ],
    colour,
  ) +
  shape("M-24 -120C-40 -180 -18 -240 0 -262C18 -240 40 -180 24 -120Q0 -96 -24 -120Z", shade(colour, 0.16)) +
  each(
    [
      [0, -226],
      [-12, -196],
      [12, -190],
      [-6, -160],
      [12, -146],
    ],
    (x, y) =>
      shape(
        `M${x - 10} ${y + 20}Q${x - 12} ${y - 4} ${x} ${y - 22}Q${x + 12} ${y - 4} ${x + 10} ${y + 20}Z`,
        shade(colour, 0.34),
      ),
  ) +
  each(
    [
      [0, -60],
      [-3, 30],
      [3, 120],
    ],
    (x, y) => shape(`M${x - 14} ${y + 16}L${x} ${y - 20}L${x + 14} ${y + 16}Z`, shade(colour, 0.2)),
  );

/** Knobs in rows that follow the skin of a long fruit, so that its outline is knobbly too. */
const knobs = [-0.94, 0.94, -0.5, 0.5, 0].flatMap((row, r) =>
  Array.from({ length: 11 }, (_, i) => {
    // Eleven knobs stand 38 apart. Rows shift by 0, 9, 18, 0 and 9, so neighbouring rows do not
    // line up; x runs from -196 to 202.
    const x = -196 + i * 38 + (r % 3) * 9;
    // Half the height of the fruit at x, falling from 70 in the middle towards 0 at 240 either
    // way. `Math.max` matters if the range of x is widened: a negative base raised to 0.6 gives
    // NaN.
    const half = 70 * Math.max(0, 1 - (x / 240) ** 2) ** 0.6;
    // Mixes sizes by a fixed rule, so the picture is the same on each run. The lengths that occur
    // are 26, 18 and 15: i = 0, r = 0 gives 26, and i = 1, r = 1 gives 18.
    const long = (i + r) % 3 === 0 ? 26 : 15 + ((i * r) % 3) * 3;
    // At x = -6 the outer rows sit at 66 with a vertical radius of 14, so they reach 80 and break
    // the body's edge at about 74. `high` is at least 9 here, which leaves the highlight, 6 less,
    // a positive radius.
    return { x, y: Math.round(row * half), long, high: Math.round(5 + half / 8) };
  }),
);

/**
 * The base lies on y = 0 and the tip at -height, so `at` turns a husk about its foot. The three
 * veins scale with the same two numbers and stop at 0.7 or 0.8 of the height, short of the tip.
 */
const shootHusk = (colour: string, width: number, height: number) =>
  shape(
    `M${-width} 0C${-width} ${-height * 0.5} ${-width * 0.5} ${-height * 0.8} 0 ${-height}C${width * 0.5} ${-height * 0.8} ${width} ${-height * 0.5} ${width} 0Q0 ${width * 0.5} ${-width} 0Z`,
    colour,
  ) +
  line(
    `M${-width * 0.5} -4Q${-width * 0.46} ${-height * 0.5} ${-width * 0.1} ${-height * 0.8}M0 8L0 ${-height * 0.7}M${width * 0.5} -4Q${width * 0.46} ${-height * 0.5} ${width * 0.1} ${-height * 0.8}`,
    shade(colour, 0.16),
    5,
  );

/**
 * Nested discs make the cut faces: a 124 disc on one of 134 leaves the onion a skin 10 wide, and
 * 144 on 158 leaves the lotus root a rim of 14. Where a callback of `each` takes just one
 * parameter, the 0 in its pairs is filler. The green tips of the bamboo shoot are placed
 * separately from the husks, so they must be moved by hand if a husk's height or turn changes.
 */
const vegetable: Drawings = {
  tomato: large("tomato"),
  potato: large("potato"),
  carrot: large("carrot"),
  corn: large("ear-of-corn"),
  cucumber: large("cucumber"),
  cabbage: at(
    at(cabbageLeaf("#93c14c"), { x: -62, y: 0, turn: -11 }) +
      at(cabbageLeaf("#93c14c"), { x: 62, y: 0, turn: 11 }) +
      at(cabbageLeaf("#aed268"), { x: -34, y: -14, turn: -5 }) +
      at(cabbageLeaf("#aed268"), { x: 34, y: -14, turn: 5 }) +
      at(cabbageLeaf("#c9e48e") + cabbageVeins, { y: 12 }) +
      disc(0, 212, 84, "#e3e8d2", 16),
    { x: 256, y: 258, scale: 1.08 },
  ),
  onion:
    noto("onion", 16, 10, 350) +
    at(
      band(
        [
          [-4, 140, 8],
          [0, 120, 20],
        ],
        "#b98a4e",
      ) +
        disc(0, 0, 134, "#d08a3e") +
        disc(0, 0, 124, "#fbf3e2") +
        each(
          [
            [106, 0],
            [84, 0],
            [62, 0],
            [40, 0],
          ],
          (r) =>
            `<ellipse cx="0" cy="2" rx="${r}" ry="${r + 4}" fill="none" stroke="#e3cfae" stroke-width="6"/>`,
        ) +
        disc(0, 0, 15, "#cfdc9a", 24),
      { x: 358, y: 346 },
    ),
  eggplant: large("eggplant"),
  mushroom:
    shape("M186 262C206 340 190 400 176 452Q256 500 336 452C322 400 306 340 326 262Z", "#f3e6d0") +
    shape("M276 262C290 350 300 420 290 474Q316 466 336 452C322 400 306 340 326 262Z", "#e2cfb2") +
    shape("M40 270C36 120 150 40 256 40S476 120 472 270C470 316 380 324 256 324S42 316 40 270Z", "#b5774a") +
    shape("M62 280Q256 220 450 280C430 312 360 318 256 318S82 312 62 280Z", "#ead6b8") +
    line("M110 284L150 270M170 296L196 268M256 302L256 264M342 296L316 268M402 284L362 270", "#c9ab84", 6) +
    disc(170, 130, 46, "#cf9468", 26),
  pumpkin:
    shape("M246 120C240 80 214 60 226 34L262 26C270 60 282 80 276 120Z", "#5f8b35") +
    each(
      [
        [112, 0],
        [400, 0],
      ],
      (x) => disc(x, 296, 96, "#e0761c", 150),
    ) +
    each(
      [
        [168, 0],
        [344, 0],
      ],
      (x) => disc(x, 296, 102, "#ee8a25", 172),
    ) +
    disc(256, 298, 88, "#f99d38", 184) +
    disc(150, 216, 16, "#fbb969", 44) +
    shape(
      "M190 130Q256 96 322 130Q300 146 284 136Q270 160 256 138Q240 160 226 136Q210 146 190 130Z",
      "#5f8b35",
    ),
  chili: large("hot-pepper"),
  garlic:
    noto("garlic", 10, 10, 370) +
    at(clove(), { x: 340, y: 420, turn: 24, scale: 1.1 }) +
    at(clove("#f7eef2"), { x: 440, y: 372, turn: -20, scale: 1.1 }),
  broccoli: large("broccoli"),
  ginger: large("ginger-root"),
  pea: large("pea-pod"),
  lotus_root:
    at(
      band(
        [
          [-120, 0, 82],
          [-30, 0, 92],
          [60, 0, 82],
        ],
        "#d9b48a",
      ) +
        band(
          [
            [120, 0, 60],
            [180, 0, 66],
            [226, 0, 44],
          ],
          "#cfa678",
        ) +
        line("M92 -66Q108 0 92 66", "#8f6a45", 12) +
        band(
          [
            [-110, -44, 8],
            [20, -50, 8],
          ],
          "#ecd3b2",
        ) +
        line("M262 0L286 -10", "#8f6a45", 16),
      { x: 226, y: 150, turn: -14 },
    ) +
    disc(250, 332, 158, "#d9b48a", 152) +
    disc(250, 332, 144, "#fbf2e3", 138) +
    at(around(7, disc(0, -84, 25, "#b58d66", 33) + disc(3, -80, 20, "#8f6a4b", 27)), { x: 250, y: 332 }) +
    disc(250, 332, 15, "#a57d59"),
  asparagus: at(
    at(spear("#6fae45"), { x: -84, y: 6, turn: -7 }) +
      at(spear("#6fae45"), { x: 84, y: 6, turn: 7 }) +
      at(spear("#7fbd52"), { x: -46, y: -8, turn: -3 }) +
      at(spear("#7fbd52"), { x: 46, y: -8, turn: 3 }) +
      at(spear("#8cc95e"), { y: 8 }) +
      box(-90, 40, 180, 46, "#e2574c", 12) +
      box(-90, 40, 180, 14, "#ee7d70", 7),
    { x: 256, y: 272, turn: 10, scale: 0.92 },
  ),
  bitter_melon: at(
    line("M-228 0Q-262 -10 -262 -56", "#5f8b35", 14) +
      shape("M-236 0C-190 -66 -90 -76 0 -74S190 -50 262 6C190 56 90 74 0 74S-190 62 -236 0Z", "#5f9e3a") +
      knobs
        .map(
          ({ x, y, long, high }) =>
            disc(x, y, long, "#79b54a", high) + disc(x - 3, y - 3, long - 7, "#9ccc68", high - 6),
        )
        .join(""),
    { x: 270, y: 262, turn: -38, scale: 0.98 },
  ),
  bamboo_shoot: at(
    shape("M-118 -20C-110 20 -90 52 -60 60L60 60C90 52 110 20 118 -20Z", "#f3e3b4") +
      each(
        [
          [-84, 30],
          [-44, 44],
          [0, 48],
          [44, 44],
          [84, 30],
        ],
        (x, y) => disc(x, y, 8, "#c98a8f"),
      ) +
      shootHusk("#8a6a42", 122, 420) +
      at(shootHusk("#a17d4e", 112, 280), { x: -30, y: 8, turn: -7 }) +
      at(shootHusk("#b58f5c", 96, 190), { x: 40, y: 10, turn: 8 }) +
      shape("M-16 -380Q-30 -430 -4 -448Q4 -420 0 -390ZM6 -386Q10 -436 40 -442Q36 -410 16 -380Z", "#7fb441") +
      shape(
        "M-76 -240Q-116 -262 -112 -300Q-80 -282 -64 -252ZM84 -150Q124 -176 118 -212Q86 -196 70 -166Z",
        "#7fb441",
      ),
    { x: 256, y: 424, scale: 0.93 },
  ),
};

export default vegetable;
