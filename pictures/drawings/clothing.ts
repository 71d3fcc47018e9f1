/*
 * Draws garments as flat shapes with folds, seams and buttons laid on top, plus a few that are
 * ready-made emoji. Within each garment the order of the sum sets the layers: what lies behind or
 * inside comes first, then the cloth, then trim. Repeated details such as quilting, pleats and
 * knitting come from small index loops whose results are joined into one string, so spacing is
 * changed in the formula and not piece by piece. Garments that appear more than once in a picture
 * are built by a function around a local origin and then placed, with the nearest copy last.
 */
import { at, type Drawing, type Drawings, noto } from "../kit";
import { inside, large } from "../parts";
import { band, box, disc, line, shade, shape } from "../shapes";

/** The same shoe twice, the further one behind and a little higher. */
const pair = (part: (x: number, y: number, size: number) => Drawing, size = 350): Drawing =>
  part(150, 40, size) + part(8, 130, size);

/**
 * Serves both as the filled silhouette and as the boundary that the knitted pattern is kept
 * inside. That is why the pattern may run past the edges: the hem band spans x = 120 to 392 and
 * ends at y = 476, while the body spans 124 to 388 and ends at 470. Cuffs, collar and the lines
 * under the arms are drawn outside that boundary with coordinates of their own, so a new outline
 * means adjusting them as well.
 */
const SWEATER =
  "M176 62L336 62L404 96Q440 116 450 160L492 400L404 416L388 250L388 470L124 470L124 250L108 416L20 400L62 160Q72 116 108 96Z";

/**
 * Seen from above with the toe up, around an origin near the middle of the foot. Sole, lining,
 * upper, edge and pompom are stacked in that order; the lining is narrower than the sole, 53
 * against 66 at the heel, so a rim shows. The upper ends at y = -10 at the sides, which leaves the
 * heel half open. All tones except the lining and pompom follow the given colour.
 */
const slipper = (x: number, colour: string): Drawing =>
  at(
    band(
      [
        [0, -140, 74],
        [0, 150, 66],
      ],
      shade(colour, 0.25),
    ) +
      band(
        [
          [0, -152, 64],
          [0, 150, 53],
        ],
        "#f8e6cf",
      ) +
      shape("M-84 -10C-96 -140 -70 -238 0 -238S96 -140 84 -10Q0 -70 -84 -10Z", colour) +
      shape("M-84 -10Q0 -70 84 -10L84 -34Q0 -96 -84 -34Z", shade(colour, -0.5)) +
      disc(0, -150, 20, "#fff"),
    { x, y: 262 },
  );

/** A shirt on a hanger, by the rail that it hangs from. */
const hanging = (x: number, colour: string): Drawing =>
  at(
    line("M0 130L0 96Q0 70 18 62T8 0", "#7f8a96", 12) +
      shape(
        "M-76 130Q0 190 76 130L128 152L190 340L116 370L104 310L104 560L-104 560L-104 310L-116 370L-190 340L-128 152Z",
        colour,
      ) +
      shape("M-76 130Q0 190 76 130L56 122Q0 100 -56 122Z", shade(colour, 0.25)),
    { x, y: 50, scale: 0.74 },
  );

/**
 * The middle shirt on the rail comes last because it overlaps its neighbours: at 0.74 a shirt
 * reaches about 141 to each side, so the left one runs to 281 while the middle one starts at 115.
 * In the down jacket the sleeves come before the body, whose first row is pulled in by 12 on each
 * side, from 178 to 334 instead of 166 to 346, to slope the shoulders. The skirt's pleats end
 * higher towards the sides, by 10 for the outermost and 2 for the innermost, to follow the curved
 * hem.
 */
const clothing: Drawings = {
  boots: pair((x, y, size) => noto("womans-boot", x, y, size), 370),
  clothes:
    line("M12 50L500 50", "#7f8a96", 14) +
    hanging(140, "#2f80d8") +
    hanging(372, "#f0a53c") +
    hanging(256, "#e2574c"),
  coat:
    line("M256 66Q256 40 276 34T268 4", "#7f8a96", 11) +
    shape(
      "M210 70L302 70L390 108Q412 120 418 150L452 360L396 370L380 260L400 500L112 500L132 260L116 370L60 360L94 150Q100 120 122 108Z",
      "#b98149",
    ) +
    line("M132 260L138 170M380 260L374 170", "#8f5f30", 7) +
    line("M256 190L256 500", "#8f5f30", 7) +
    shape("M210 70L256 190L302 70L352 92L310 190L256 240L202 190L160 92Z", "#8f5f30") +
    shape("M220 70L256 170L292 70Z", "#f3e3cc") +
    [270, 336, 402, 466].map((y) => disc(232, y, 12, "#4b3320") + disc(282, y, 12, "#4b3320")).join("") +
    box(140, 350, 70, 17, "#8f5f30", 6) +
    box(302, 350, 70, 17, "#8f5f30", 6),
  down_jacket:
    band(
      [
        [180, 90, 64],
        [332, 90, 64],
        [256, 70, 66],
      ],
      "#b23a32",
    ) +
    disc(256, 104, 74, "#5e1f1b", 62) +
    [0, 1, 2, 3]
      .map((i) =>
        [-1, 1]
          .map((side) =>
            band(
              [
                [256 + side * (112 + i * 16), 190 + i * 66, 36],
                [256 + side * (164 + i * 14), 196 + i * 66, 36],
              ],
              i % 2 ? "#d6493f" : "#e2574c",
            ),
          )
          .join(""),
      )
      .join("") +
    [0, 1, 2, 3, 4]
      .map((i) =>
        band(
          [
            [166 - (i === 0 ? -12 : 0), 178 + i * 68, 38],
            [346 - (i === 0 ? 12 : 0), 178 + i * 68, 38],
          ],
          i % 2 ? "#e2574c" : "#ec6a5f",
        ),
      )
      .join("") +
    [0, 1, 2, 3].map((i) => line(`M132 ${212 + i * 68}L380 ${212 + i * 68}`, "#b23a32", 6)).join("") +
    line("M256 146L256 486", "#5e1f1b", 10) +
    shape("M190 128Q256 190 322 128L336 150Q256 222 176 150Z", "#f5e8d5"),
  hat:
    disc(256, 372, 246, "#8a5a34", 66) +
    disc(256, 358, 246, "#b98149", 62) +
    shape(
      "M112 356L138 150Q150 92 206 100Q256 128 306 100Q362 92 374 150L400 356Q256 420 112 356Z",
      "#c9935a",
    ) +
    shape("M120 292Q256 350 392 292L400 356Q256 420 112 356Z", "#3b4a6b") +
    line("M206 104Q256 150 306 104", "#a06c3c", 9),
  scarf: large("scarf"),
  shoes: pair((x, y, size) => noto("mans-shoe", x, y, size)),
  skirt:
    shape("M166 60L346 60L476 440Q256 500 36 440Z", "#e2352b") +
    [0, 1, 2, 3, 4, 5]
      .map((i) =>
        shape(
          `M${176 + i * 28} 92L${190 + i * 28} 92L${106 + i * 66} ${462 - Math.abs(i - 2.5) * 4}L${74 + i * 66} ${458 - Math.abs(i - 2.5) * 4}Z`,
          "#b8241c",
        ),
      )
      .join("") +
    box(158, 46, 196, 46, "#8f1a14", 10),
  slippers: slipper(150, "#3fa0c4") + slipper(362, "#3fa0c4"),
  socks: large("socks"),
  sweater:
    shape(SWEATER, "#3f7f6b") +
    inside(
      "sweater-pattern",
      SWEATER,
      box(0, 196, 512, 96, "#fff4e3", 0) +
        line(
          "M0 270l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50l26 -50l26 50",
          "#e2574c",
          13,
        ) +
        [322, 350, 378, 406]
          .map((y) =>
            Array.from({ length: 26 }, (_, i) => line(`M${i * 20} ${y}l8 11l8 -11`, "#5f9f8b", 5)).join(""),
          )
          .join("") +
        [126, 154]
          .map((y) =>
            Array.from({ length: 26 }, (_, i) => line(`M${i * 20} ${y}l8 11l8 -11`, "#5f9f8b", 5)).join(""),
          )
          .join("") +
        box(120, 436, 272, 40, "#2f6252", 0) +
        line(
          "M140 440L140 470M164 440L164 470M188 440L188 470M212 440L212 470M236 440L236 470M260 440L260 470M284 440L284 470M308 440L308 470M332 440L332 470M356 440L356 470M376 440L376 470",
          "#4c8a76",
          6,
        ),
    ) +
    line("M124 250L124 180M388 250L388 180", "#2f6252", 7) +
    line("M34 390L98 402M478 390L414 402", "#2f6252", 30) +
    shape("M170 40L342 40L336 72Q256 130 176 72Z", "#2f6252") +
    disc(256, 46, 64, "#24493d", 14),
  trousers:
    shape("M142 30L370 30L420 486L290 486L256 190L222 486L92 486Z", "#8a6d4f") +
    box(138, 24, 236, 44, "#6f5539", 8) +
    line("M256 68L256 180", "#5f472e", 6) +
    line("M150 92Q196 100 204 70M362 92Q316 100 308 70", "#5f472e", 6) +
    line("M172 130L152 470M340 130L360 470", "#75593d", 6) +
    [170, 214, 298, 342].map((x) => box(x - 6, 18, 12, 56, "#8a6d4f", 3)).join("") +
    disc(256, 46, 10, "#e8d6b8"),
};

export default clothing;
