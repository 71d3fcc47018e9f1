/*
 * Builds a table of fruit pictures as finished SVG strings, so each plus sign adds a layer and
 * what comes later is painted over what came before. Some entries take a ready icon through large,
 * the others are put together by hand from shapes, discs, lines and bands on a square of about 512
 * units. Helpers for repeated parts draw around their own 0, 0, and either pass the result to at
 * themselves or leave the placing to the caller. The table is filled once, when the module loads,
 * and the order of the layers within an entry is what decides which parts stay visible.
 */
import { at, type Drawings } from "../kit";
import { around, each, inside, large, strewn } from "../parts";
import { band, disc, line, shade, shape } from "../shapes";

/**
 * The outline starts and ends at 0, 0, the stem end of the leaf, so x and y say where the leaf is
 * attached and turn swings the blade around that point. The vein is joined to the blade before at
 * is applied, so both move and scale together. For its second leaf the peach draws one at 0, 0 and
 * gives the position to an outer at that also carries mirror; this keeps the real position out of
 * the inner drawing that gets mirrored.
 */
const leaf = (x: number, y: number, turn: number, scale = 1) =>
  at(
    shape("M0 0C30 -62 110 -66 156 -20C110 34 40 40 0 0Z", "#5aa83f") +
      line("M14 -4Q70 -22 130 -18", "#3f8530", 6),
    { x, y, turn, scale },
  );

/**
 * The second shape ends with the same curve as the first, from 138 296 back to 24 -6, so the
 * darker side follows the outer edge exactly; change that curve in both or a strip of the base
 * colour appears. The brown tip comes last to cover the ends of both. The stalk lies near 0, 0,
 * which lets the banana entry fan three of them from one spot with turns of 40, 17 and -5. The two
 * bands drawn after them then hide the place where the stalks overlap.
 */
const oneBanana = (colour: string) =>
  shape("M-22 -6C-74 120 -30 264 120 322C140 330 152 310 138 296C62 226 44 110 24 -6Z", colour) +
  shape("M-6 0C-34 120 0 240 128 312C140 316 146 304 138 296C62 226 44 110 24 -6Z", shade(colour, 0.1)) +
  shape("M112 318Q134 332 142 316Q148 302 136 294Z", "#5d4632");

/** One of the leaf-like scales of a dragon fruit. */
const scale = (x: number, y: number, turn: number, size: number) =>
  at(
    shape("M-38 30C-40 -30 -14 -50 4 -92C22 -50 42 -30 38 30Z", "#e83e83") +
      shape("M-17 -32Q-2 -60 4 -92Q14 -62 24 -34Q4 -22 -17 -32Z", "#7cb84a"),
    { x, y, turn, scale: size },
  );

/**
 * Given in the coordinates of the whole picture, so durian uses it without at. The yellow bands of
 * flesh are laid over it and are not clipped to it, so a change of this outline means checking
 * that their points, such as 272 360 and 262 398, still fall within it.
 */
const durianOpening = "M250 170C196 220 176 330 214 440C290 460 350 420 352 330C350 250 310 190 250 170Z";

/**
 * Repeated parts get their variety from arithmetic. The five top scales of the dragon fruit turn
 * by i * 17 - 34, which gives -34, -17, 0, 17 and 34, and its right-hand row repeats the left one
 * with x and turn negated. The outer spikes of the durian have base corners 32 to the side and 180
 * up, about 183 from the centre, so the disc of radius 190 drawn afterwards hides their bases and
 * leaves the tips. Recolouring the coconut needs that exact colour string in the icon; without a
 * match replaceAll changes nothing and raises no error.
 */
const fruit: Drawings = {
  apple: large("red-apple"),
  banana: at(
    at(oneBanana("#f3c231"), { turn: 40 }) +
      at(oneBanana("#f8cd3c"), { turn: 17 }) +
      at(oneBanana("#fcd84c"), { turn: -5 }) +
      band(
        [
          [-4, -58, 17],
          [4, 4, 34],
        ],
        "#c99b2c",
      ) +
      band(
        [
          [-4, -66, 17],
          [-4, -56, 17],
        ],
        "#6b4f2f",
      ),
    { x: 262, y: 116, scale: 1.08 },
  ),
  // Cut with a knife: mandarins are peeled.
  orange:
    disc(206, 206, 170, "#f7931e") +
    disc(190, 188, 142, "#ffa733") +
    disc(136, 132, 36, "#ffc46b", 24) +
    each(strewn(34, 206, 206, 270), (x, y) => disc(x, y, 4, "#ee8a14")) +
    at(
      disc(0, 0, 136, "#f7931e") +
        disc(0, 0, 124, "#fff1d0") +
        around(10, shape("M0 -14L-28 -92Q-26 -112 0 -112Q26 -112 28 -92Z", "#ffa22b")) +
        disc(0, 0, 9, "#fff1d0"),
      { x: 354, y: 356 },
    ),
  watermelon: large("watermelon"),
  pear: large("pear"),
  grape: large("grapes"),
  strawberry: large("strawberry"),
  peach:
    line("M262 140Q262 100 244 66", "#7a5a38", 15) +
    shape(
      "M262 132C330 84 470 130 464 282C458 396 360 452 290 476Q262 486 246 492Q240 474 214 464C120 430 52 366 54 270C58 130 196 76 262 132Z",
      "#f58f96",
    ) +
    shape(
      "M262 132C196 76 58 130 54 270C52 366 120 430 214 464Q240 474 246 492C330 400 330 220 262 132Z",
      "#fbb9a8",
    ) +
    shape("M90 250C96 170 160 130 216 146C150 176 124 230 120 300Q90 300 90 250Z", "#fdd9c4") +
    line("M264 134C326 226 322 394 248 486", "#dd5f74", 9) +
    leaf(256, 110, 12, 1.2) +
    at(leaf(0, 0, 20, 0.9), { x: 250, y: 110, mirror: true }),
  pineapple: large("pineapple"),
  mango: large("mango"),
  cherry: large("cherries"),
  kiwi: large("kiwi-fruit"),
  lychee:
    line("M356 150C370 90 330 60 300 40", "#7a5a38", 12) +
    leaf(318, 52, 8, 0.9) +
    disc(362, 240, 112, "#c8313f") +
    each(strewn(58, 362, 240, 204), (x, y) => disc(x, y, 11, "#a92334") + disc(x - 2, y - 3, 8, "#dd5560")) +
    disc(196, 316, 158, "#f3f0ea") +
    disc(180, 290, 118, "#fdfcf8") +
    disc(138, 246, 30, "#fff", 20) +
    inside(
      "lychee-peel",
      "M30 330L70 356L104 326L150 362L190 326L236 360L280 324L320 352L372 318L372 500L20 500Z",
      disc(196, 316, 164, "#c8313f") +
        each(
          strewn(110, 196, 316, 312),
          (x, y) => disc(x, y, 12, "#a92334") + disc(x - 2, y - 3, 9, "#dd5560"),
        ),
    ),
  dragon_fruit: at(
    each(
      [
        [-96, -128],
        [-50, -168],
        [4, -176],
        [58, -160],
        [100, -122],
      ],
      (x, y, i) => scale(x, y, i * 17 - 34, 1.15),
    ) +
      each(
        [
          [-150, -10],
          [-132, 90],
          [-140, -70],
          [-92, 140],
        ],
        (x, y, i) => scale(x, y, [-46, -58, -40, -66][i]!, 0.9),
      ) +
      each(
        [
          [150, -10],
          [132, 90],
          [140, -70],
          [92, 140],
        ],
        (x, y, i) => scale(x, y, [46, 58, 40, 66][i]!, 0.9),
      ) +
      disc(0, 0, 164, "#e83e83", 198) +
      disc(0, 0, 143, "#f59bbd", 177) +
      disc(0, 0, 134, "#fdfbfa", 168) +
      each(strewn(110, 0, 0, 250, 316), (x, y) => disc(x, y, 4.6, "#2f2b33")),
    { x: 256, y: 282 },
  ),
  pomegranate:
    shape("M206 110L184 34L228 66L256 26L284 66L328 34L306 110Z", "#b52a35") +
    shape(
      "M256 84C400 84 470 190 462 300C452 420 360 486 256 486S60 420 50 300C42 190 112 84 256 84Z",
      "#cf3b42",
    ) +
    shape("M96 214Q120 130 200 112Q130 150 110 230Z", "#e97a76") +
    shape(
      "M256 168C350 160 420 230 404 320C390 410 320 446 256 446S122 410 108 320C92 230 162 160 256 168Z",
      "#fbe7c0",
    ) +
    each(strewn(46, 256, 308, 262, 232), (x, y) =>
      at(shape("M0 -20C18 -12 20 14 0 20C-20 14 -18 -12 0 -20Z", "#b3122f") + disc(-4, -5, 5, "#f2728a", 7), {
        x,
        y,
        turn: x * 7,
      }),
    ) +
    line("M256 172L252 300L140 400M252 300L372 400", "#fbe7c0", 14),
  lemon: large("lemon"),
  // The icon's hollow is a dull grey; the flesh of a fresh nut is nearly white.
  coconut: large("coconut").replaceAll("#b1b1b1", "#dbeaf1"),
  papaya: at(
    shape(
      "M0 -232C70 -232 84 -150 116 -60C160 60 130 224 0 224S-160 60 -116 -60C-84 -150 -70 -232 0 -232Z",
      "#e9a52f",
    ) +
      shape(
        "M0 -216C58 -216 72 -140 102 -54C142 58 116 208 0 208S-142 58 -102 -54C-72 -140 -58 -216 0 -216Z",
        "#ff8a3d",
      ) +
      shape(
        "M0 -130C34 -130 44 -70 60 0C80 80 60 150 0 150S-80 80 -60 0C-44 -70 -34 -130 0 -130Z",
        "#e5652a",
      ) +
      each(
        strewn(44, 0, 30, 108, 226),
        (x, y) => disc(x, y, 11, "#2c2a2e") + disc(x - 3, y - 3, 3, "#8d8790"),
      ) +
      band(
        [
          [0, -236, 12],
          [0, -226, 16],
        ],
        "#7a5a38",
      ),
    { x: 256, y: 262, turn: 28 },
  ),
  durian:
    line("M256 70L250 22", "#7a5a38", 30) +
    at(around(26, shape("M-32 -180L0 -226L32 -180Z", "#8a9a3b")), { x: 256, y: 274 }) +
    disc(256, 274, 190, "#9aab45") +
    each(
      strewn(74, 256, 274, 356),
      (x, y) =>
        shape(`M${x - 20} ${y + 14}L${x} ${y - 24}L${x + 20} ${y + 14}Z`, "#7d8d33") +
        shape(`M${x - 20} ${y + 14}L${x} ${y - 24}L${x + 3} ${y + 14}Z`, "#b7c763"),
    ) +
    shape(durianOpening, "#f4ecd0") +
    band(
      [
        [262, 246, 40],
        [256, 300, 46],
      ],
      "#f8cf4d",
    ) +
    band(
      [
        [272, 360, 44],
        [262, 398, 36],
      ],
      "#f8cf4d",
    ) +
    band(
      [
        [248, 244, 14],
        [242, 290, 14],
      ],
      "#fde492",
    ) +
    band(
      [
        [254, 356, 12],
        [250, 390, 12],
      ],
      "#fde492",
    ),
  blueberry: large("blueberries"),
  melon:
    at(
      disc(0, 0, 214, "#d9b55c", 164) +
        disc(-16, -16, 176, "#e6c878", 126) +
        inside(
          "melon-net",
          "M-214 0A214 164 0 0 0 214 0A214 164 0 0 0 -214 0Z",
          Array.from({ length: 9 }, (_, i) =>
            line(
              `M${-230 + i * 56} -170q40 40 10 84t22 84t-22 84t14 90M-230 ${-150 + i * 40}q40 -28 78 0t78 -4t78 6t78 -2t78 0t78 0`,
              "#f8edc9",
              6,
            ),
          ).join(""),
        ) +
        line("M208 -6Q232 -14 236 -52", "#7f8a45", 17),
      { x: 244, y: 190, turn: -14, scale: 0.96 },
    ) +
    shape("M92 372C170 420 380 420 484 330C470 440 390 496 290 496S120 450 92 372Z", "#c9a44e") +
    shape("M96 366C176 410 376 410 480 326C464 424 386 476 290 476S126 436 96 366Z", "#ff9c4a") +
    shape("M130 380C210 410 360 404 450 348C420 404 360 430 288 430S160 416 130 380Z", "#ffc07d"),
  star_fruit:
    at(
      shape("M-210 0C-190 -110 110 -130 216 -10C120 130 -180 120 -210 0Z", "#d6c62f") +
        shape("M-210 0C-150 -66 120 -74 216 -10C120 34 -150 44 -210 0Z", "#f0e04f") +
        line("M-206 0C-130 -40 130 -44 212 -10", "#fbf3a0", 10) +
        line("M-204 8C-130 66 130 62 208 -4", "#b9a822", 9) +
        shape("M210 -16L244 -20L240 4L212 0Z", "#8a7a3a"),
      { x: 270, y: 158, turn: -18 },
    ) +
    at(
      around(5, shape("M-70 -40C-44 -120 -30 -160 0 -176C30 -160 44 -120 70 -40L0 40Z", "#d6c62f")) +
        around(5, shape("M-58 -40C-36 -110 -24 -146 0 -160C24 -146 36 -110 58 -40L0 40Z", "#f7ec7c")) +
        around(5, line("M0 -20L0 -126", "#fffbd0", 8) + disc(0, -62, 9, "#8a6a2c", 18)),
      { x: 226, y: 340, turn: 8 },
    ),
  avocado: large("avocado"),
};

export default fruit;
