/*
 * Builds one SVG picture per animal as a string, assembled once when the module loads. Pieces are
 * joined with + and SVG paints them in that order, so a later piece covers an earlier one wherever
 * they overlap; the order of the terms is the depth of the picture. Animals that need a pose of
 * their own are composed first from bands, discs, lines and paths, some with an emoji for the
 * head. The exported table then maps each word to such a composition or to emoji art, recoloured
 * or added to in places. Coordinates fit a square of about 512 units with x = 256 as its middle.
 */
import { at, type Drawings, fluent, noto } from "../kit";
import { each, large } from "../parts";
import { band, disc, line, shade, shape } from "../shapes";

/**
 * Base coat colours. The hippo's legs, jaw and nostril are derived from HIPPO through shade, so
 * they follow a change to it. The paler and darker tones of the cat and the frog are separate
 * literals and must be changed by hand, and their emoji heads take no colour from here at all.
 */
const CAT = "#fcb92c";
const FROG = "#b3d426";
const HIPPO = "#8f8291";

/**
 * The tail comes first so that the body hides its root near (350, 440). Chest, front legs and paws
 * follow, and the face goes on last to cover the top of the body. The face starts at x = 106 and
 * is 300 wide, so its middle is 106 + 150 = 256, the axis of the body; change its size and x
 * together to keep it centred.
 */
const sittingCat =
  line("M350 440C450 470 480 400 440 350Q420 320 446 300", CAT, 38) +
  line("M446 302L447 300", "#f79329", 38) +
  band(
    [
      [256, 270, 80],
      [196, 410, 76],
      [316, 410, 76],
    ],
    CAT,
  ) +
  band(
    [
      [256, 300, 48],
      [256, 380, 44],
    ],
    "#ffe3a6",
  ) +
  band(
    [
      [214, 330, 26],
      [214, 466, 24],
    ],
    "#fdc74f",
  ) +
  band(
    [
      [298, 330, 26],
      [298, 466, 24],
    ],
    "#fdc74f",
  ) +
  disc(206, 472, 36, "#fdd77e", 20) +
  disc(306, 472, 36, "#fdd77e", 20) +
  noto("cat-face", 106, 6, 300);

/**
 * Hind legs lie behind the body, front legs and hind toes in front of it, and the head covers the
 * top. The two halves mirror each other about x = 256, so matching x values add up to 512, as 110
 * and 402 do. Shift one side and the other needs the opposite shift.
 */
const sittingFrog =
  band(
    [
      [110, 400, 62],
      [80, 440, 40],
      [180, 380, 60],
    ],
    "#94b31c",
  ) +
  band(
    [
      [402, 400, 62],
      [432, 440, 40],
      [332, 380, 60],
    ],
    "#94b31c",
  ) +
  band(
    [
      [256, 270, 120],
      [216, 410, 70],
      [296, 410, 70],
    ],
    FROG,
  ) +
  band(
    [
      [256, 330, 84],
      [256, 410, 66],
    ],
    "#e6efa0",
  ) +
  each(
    [
      [180, 340],
      [332, 340],
    ],
    (x, y, i) => {
      // The index tells the two front legs apart: 0 is the left one and gives -12, 1 is the right
      // one and gives 12. Both feet therefore turn outwards, to x = 168 and x = 344.
      const out = i ? 12 : -12;
      // The foot sits at a fixed height of 462, and its three toes fan out from that same point so
      // that they stay joined to the leg. For the left leg they end at (138, 478), (168, 484) and
      // (198, 478), the middle one reaching lowest.
      return (
        band(
          [
            [x, y, 28],
            [x + out, 462, 20],
          ],
          "#a6c620",
        ) +
        each(
          [
            [-30, 0],
            [0, 6],
            [30, 0],
          ],
          (dx, dy) => line(`M${x + out} 462L${x + out + dx} ${478 + dy}`, "#a6c620", 20),
        )
      );
    },
  ) +
  each(
    [
      [70, 478],
      [442, 478],
    ],
    (x, y) =>
      each(
        [
          [-34, 0],
          [0, 6],
          [34, 0],
        ],
        (dx, dy) => line(`M${x} ${y - 14}L${x + dx} ${y + dy}`, "#94b31c", 20),
      ),
  ) +
  noto("frog", 100, 24, 312);

/**
 * Draws a head that looks to the left around its own origin, so that at can place it at two sizes
 * for mother and young. The ears come before the skull, which covers their roots, and the face
 * goes on top. Only the far ear, near ear and skull follow the coat; the inner ear, nose, mouth
 * and eye keep fixed colours.
 */
const kangarooHead = (coat: string) =>
  band(
    [
      [28, -44, 10],
      [44, -112, 15],
    ],
    shade(coat, 0.18),
  ) +
  band(
    [
      [6, -44, 11],
      [4, -118, 17],
    ],
    coat,
  ) +
  band(
    [
      [6, -60, 5],
      [4, -112, 9],
    ],
    "#f3c4a2",
  ) +
  band(
    [
      [10, -10, 46],
      [-54, 16, 24],
    ],
    coat,
  ) +
  disc(-72, 8, 11, "#3b2d2b") +
  line("M-66 30Q-50 38 -36 30", "#7a4029", 5) +
  disc(-12, -14, 9, "#2f2a2a") +
  disc(-15, -18, 3, "#fff");
/**
 * The young one's head must come after the belly and before the pouch, so that it looks out from
 * behind the rim. The rim line repeats the upper edge of the pouch almost point for point, so move
 * both together. The arm is two bands that share the point (182, 254) with the same size, which
 * keeps the elbow closed.
 */
const kangarooWithBaby =
  band(
    [
      [330, 380, 70],
      [410, 456, 34],
      [496, 470, 11],
    ],
    shade("#d17a50", 0.12),
  ) +
  band(
    [
      [216, 150, 34],
      [246, 250, 60],
      [290, 360, 108],
    ],
    "#d17a50",
  ) +
  band(
    [
      [196, 220, 24],
      [190, 330, 50],
      [224, 390, 60],
    ],
    "#f0b890",
  ) +
  at(kangarooHead("#dd9468"), { x: 176, y: 312, scale: 0.66 }) +
  shape("M130 338Q190 372 262 334C272 400 250 446 204 444C156 440 130 390 130 338Z", "#e09a6e") +
  line("M132 338Q190 372 260 334", "#a95a36", 8) +
  band(
    [
      [320, 380, 70],
      [280, 440, 34],
    ],
    shade("#d17a50", 0.08),
  ) +
  band(
    [
      [290, 470, 24],
      [170, 482, 15],
    ],
    shade("#d17a50", 0.16),
  ) +
  band(
    [
      [238, 220, 26],
      [182, 254, 15],
    ],
    shade("#d17a50", 0.1),
  ) +
  band(
    [
      [182, 254, 15],
      [140, 230, 12],
    ],
    shade("#d17a50", 0.1),
  ) +
  at(kangarooHead("#d17a50"), { x: 206, y: 138, scale: 1.05 });

/**
 * The far legs are shaded, end 8 units higher than the near ones and lie under the body, which
 * sets them back. The jaws are layered: lower jaw, mouth, tongue, teeth, and only then the upper
 * jaw, which hides the flat roots of the upper teeth. Lower teeth grow upwards from their y and
 * upper ones downwards: the one at (66, 344) has its sides rise to 290, the one at (76, 130) has
 * them fall to 170.
 */
const hippoMouthOpen =
  each(
    [
      [250, 440],
      [404, 440],
    ],
    (x, y) =>
      band(
        [
          [x, 380, 34],
          [x, y, 31],
        ],
        shade(HIPPO, 0.2),
      ),
  ) +
  line("M470 270Q496 290 490 326", shade(HIPPO, 0.2), 13) +
  band(
    [
      [300, 300, 104],
      [392, 306, 96],
      [250, 270, 80],
    ],
    HIPPO,
  ) +
  band(
    [
      [320, 400, 44],
      [392, 396, 30],
    ],
    shade(HIPPO, -0.2),
  ) +
  each(
    [
      [300, 448],
      [446, 448],
    ],
    (x, y) =>
      band(
        [
          [x, 380, 38],
          [x, y, 33],
        ],
        HIPPO,
      ) +
      each(
        [
          [x - 18, 474],
          [x, 478],
          [x + 18, 474],
        ],
        (tx, ty) => disc(tx, ty, 8, "#e9dfe6"),
      ),
  ) +
  band(
    [
      [220, 310, 56],
      [140, 376, 42],
      [84, 370, 40],
    ],
    shade(HIPPO, 0.08),
  ) +
  shape("M236 180L70 96Q104 230 50 350Q120 372 216 320Z", "#8d3346") +
  shape("M50 338Q120 300 210 300L224 330Q120 380 50 356Z", "#ef8794") +
  each(
    [
      [66, 344],
      [112, 352],
    ],
    (x, y) =>
      shape(
        `M${x - 16} ${y}L${x + 16} ${y}L${x + 10} ${y - 54}Q${x} ${y - 66} ${x - 10} ${y - 54}Z`,
        "#fffbea",
      ),
  ) +
  each(
    [
      [76, 130],
      [124, 150],
    ],
    (x, y) =>
      shape(
        `M${x - 14} ${y}L${x + 14} ${y}L${x + 9} ${y + 40}Q${x} ${y + 50} ${x - 9} ${y + 40}Z`,
        "#fffbea",
      ),
  ) +
  band(
    [
      [240, 190, 62],
      [196, 130, 40],
      [100, 92, 44],
      [74, 92, 40],
    ],
    HIPPO,
  ) +
  disc(72, 66, 11, shade(HIPPO, 0.4), 8) +
  disc(204, 78, 27, HIPPO) +
  disc(200, 78, 15, "#fff") +
  disc(197, 79, 9, "#2f2b33") +
  disc(274, 118, 26, HIPPO) +
  disc(274, 118, 14, "#e8a2a6");

/**
 * Drawn upright around the origin, then turned, shrunk and moved as one piece, so its points are
 * not canvas positions. The leaves come first and the stem covers their inner ends at x = 6 and x
 * = -6. The joint lines span -14 to 14, the same 14 that the stem's points carry; widen them
 * together.
 */
const bamboo = at(
  shape("M6 150C50 130 96 150 110 190C70 200 26 190 6 150Z", "#5da53a") +
    shape("M-6 150C-50 120 -90 140 -104 170C-70 194 -30 190 -6 150Z", "#6fb84a") +
    band(
      [
        [0, -106, 14],
        [0, 160, 14],
      ],
      "#7fb441",
    ) +
    line("M-14 -10L14 -10M-14 76L14 76", "#5b8b2b", 7),
  { x: 328, y: 298, turn: -40, scale: 0.92 },
);
/**
 * The stalk is laid over the face, and both arms come after it, so the paws appear to hold it. Put
 * the arms before the bamboo and it would float in front of them.
 */
const pandaEating =
  band(
    [
      [256, 330, 120],
      [256, 374, 126],
    ],
    "#eef0f2",
  ) +
  shape("M140 300Q256 250 372 300L384 360Q256 320 128 360Z", "#3d3f45") +
  band(
    [
      [120, 440, 54],
      [180, 430, 50],
    ],
    "#3d3f45",
  ) +
  band(
    [
      [392, 440, 54],
      [332, 430, 50],
    ],
    "#3d3f45",
  ) +
  disc(116, 446, 30, "#8d9097") +
  disc(396, 446, 30, "#8d9097") +
  noto("panda", 116, 6, 280) +
  bamboo +
  band(
    [
      [134, 320, 36],
      [236, 372, 32],
    ],
    "#33353b",
  ) +
  band(
    [
      [404, 350, 36],
      [336, 316, 34],
    ],
    "#33353b",
  );

/**
 * Some words borrow another picture: the sheep is a ewe, and the squirrel is a chipmunk with a big
 * tail painted behind it. The pig's recolouring matches exact lower-case colour text; if the art
 * lacks it, nothing changes and no error is raised. Only the web is faded, since the spider stands
 * outside that group. The kangaroo is shrunk to 0.94 and shifted, which takes its tail tip from x
 * = 496 to 14 + 496 × 0.94, about 480.
 */
const animal: Drawings = {
  dog: fluent("dog", 16, 16, 480),
  cat: sittingCat,
  bird: large("bird"),
  fish: large("fish"),
  chicken: large("rooster"),
  duck: large("duck"),
  horse: large("horse"),
  monkey: large("monkey"),
  elephant: large("elephant"),
  lion: large("lion"),
  bear: large("bear"),
  frog: sittingFrog,
  snake: large("snake"),
  bee: large("honeybee"),
  camel: large("two-hump-camel"),
  kangaroo: at(kangarooWithBaby, { x: 14, y: 28, scale: 0.94 }),
  rhinoceros: large("rhinoceros"),
  hippopotamus: hippoMouthOpen,
  pig: large("pig").replaceAll("#ffd2b1", "#ffb9c0").replaceAll("#ffa8a7", "#f591a0"),
  cow: large("cow"),
  sheep: large("ewe"),
  tiger: large("tiger"),
  panda: pandaEating,
  ant: large("ant"),
  deer: large("deer"),
  giraffe: large("giraffe"),
  zebra: large("zebra"),
  crab: large("crab"),
  dolphin:
    noto("dolphin", 76, 10, 370) +
    shape("M20 440q40 -40 80 0t80 0q30 -50 70 -20t60 20t80 0t80 0Q500 500 256 500T20 440Z", "#4fb0dc") +
    line("M90 466q22 -12 44 0t44 0M290 470q22 -12 44 0t44 0", "#a9dcf0", 8) +
    each(
      [
        [150, 390],
        [186, 360],
        [330, 392],
        [366, 366],
        [120, 350],
      ],
      (x, y) => disc(x, y, 9, "#7cc8ea"),
    ),
  squirrel:
    line("M350 452C440 450 404 350 404 280Q402 190 446 176", "#8a5d50", 96) +
    line("M376 424C430 410 392 340 396 276Q396 210 432 190", "#a9796a", 26) +
    large("chipmunk"),
  hedgehog: large("hedgehog"),
  octopus: large("octopus"),
  rabbit: large("rabbit"),
  mouse: large("mouse"),
  turtle: large("turtle"),
  butterfly: large("butterfly"),
  penguin: large("penguin"),
  spider: `<g opacity=".35">${noto("spider-web", 6, 6, 500)}</g>${noto("spider", 116, 116, 280)}`,
  mosquito: large("mosquito"),
  owl: large("owl"),
  crocodile: large("crocodile"),
  peacock: large("peacock"),
  flamingo: large("flamingo"),
};

export default animal;
