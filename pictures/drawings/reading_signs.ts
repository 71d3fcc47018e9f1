/*
 * Draws public signs as SVG markup in a square of 512 units, by joining strings from back to
 * front. The exit and entrance signs share a hanging board, a stick figure and an arrow, and
 * differ in colour, pose and the side on which the door stands. The caution and elevator signs are
 * built as whole objects on the ground, while the no-smoking and restroom signs each rest on a
 * single ready-made picture.
 */
import { type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, large } from "../parts";
import { ground } from "../places";
import { box, disc, line, type Point, shape } from "../shapes";

/**
 * For the figures and arrows on the coloured boards; the caution figure passes a dark colour
 * instead, since its board is yellow.
 */
const WHITE = "#fff";
/**
 * Fills the door frames. The inner box is painted over it with a 16 unit border at the left, top
 * and right, but runs to y = 368, past the frame's end at 366, so the doorway is open at the
 * bottom. On the exit sign that inner box must match the board's green to look like a hole.
 */
const CARD = "#f7faf8";

/** A figure of a sign: a head, a strong body and limbs from joint to joint. */
const figure = ([x, y]: Point, body: string, limbs: string, colour: string): Drawing =>
  disc(x, y, 25, colour) + line(body, colour, 42) + line(limbs, colour, 26);

/** A board that hangs from the ceiling. */
const hangingBoard = (colour: string): Drawing =>
  line("M96 20L96 110M416 20L416 110", "#8a97a5", 12) +
  box(10, 100, 492, 312, "#dfe6ec", 34) +
  box(22, 112, 468, 288, colour, 26);

/**
 * Points right, with x and y at the tail. The shaft is 92 long and the tip reaches x + 96, so the
 * entrance arrow from 196 ends near 292, short of the door at 340. The head spreads 46 above and
 * below y.
 */
const arrow = (x: number, y: number): Drawing => line(`M${x} ${y}h92m-42 -46l46 46l-46 46`, WHITE, 26);

/**
 * The points given to figure are places in the whole picture, not offsets from the head, so moving
 * a figure means changing the head, body and limbs together. On the elevator sign, each stripe
 * leans 34 to the left on its way down: the first runs from 92 at the top to 58 at the bottom,
 * just inside the barrier that starts at 56.
 */
const signs: Drawings = {
  // Away from the door here, towards it there.
  sign_exit:
    hangingBoard("#1f8f52") +
    box(50, 146, 116, 220, CARD, 6) +
    box(66, 162, 84, 206, "#1f8f52", 0) +
    figure(
      [272, 160],
      "M254 216L240 272",
      "M262 210L296 246L328 226M246 212L204 222L188 258M236 282L284 302L280 360M234 284L218 332L184 336",
      WHITE,
    ) +
    arrow(362, 256),
  sign_entrance:
    hangingBoard("#2f6fb8") +
    figure(
      [106, 160],
      "M104 216L104 272",
      "M112 212L138 244L156 260M96 212L74 246L62 270M106 282L134 318L142 360M102 284L88 326L64 358",
      WHITE,
    ) +
    arrow(196, 256) +
    box(340, 140, 118, 226, CARD, 6) +
    box(356, 156, 86, 212, "#24568f", 0) +
    shape("M442 156L398 178L398 366L442 366Z", "#a9cbee") +
    disc(410, 274, 7, "#24568f"),
  sign_nosmoking: fluent("no-smoking", 16, 16, 480),
  sign_restroom: large("restroom"),
  sign_caution:
    ground(256, 480, 470) +
    disc(380, 474, 116, "#9ed4f2", 20) +
    disc(120, 484, 70, "#9ed4f2", 13) +
    shape("M206 60L320 60L420 470L372 470Z", "#c99a12") +
    shape(
      "M166 40L330 40Q346 40 350 56L424 458Q426 474 410 474L86 474Q70 474 72 458L146 56Q150 40 166 40Z",
      "#f7c928",
    ) +
    box(212, 58, 72, 22, "#c99a12", 11) +
    figure(
      [186, 152],
      "M208 206L240 266",
      "M202 204L162 246L138 226M214 206L274 208L304 170M246 278L312 290L350 254M244 280L282 338L330 358",
      "#2f3540",
    ) +
    line("M120 420L236 420M276 420L366 420", "#2f3540", 15),
  sign_elevator:
    box(40, 20, 432, 440, "#cfd8e1", 16) +
    box(96, 96, 320, 364, "#7c8794", 8) +
    box(108, 108, 144, 352, "#aebac6", 2) +
    box(260, 108, 144, 352, "#aebac6", 2) +
    shape("M126 440L200 126L226 126L152 440ZM290 440L364 126L378 126L304 440Z", "#c3ccd6") +
    box(206, 36, 100, 46, "#2f3742", 10) +
    shape("M234 46L250 70L218 70Z", "#59616d") +
    shape("M278 70L294 46L262 46Z", "#59616d") +
    box(430, 250, 30, 66, "#f4f7f9", 8) +
    disc(445, 268, 8, "#e2574c") +
    disc(445, 298, 8, "#8a97a5") +
    ground(256, 486, 470) +
    line("M110 330L86 484M110 330L134 484M402 330L378 484M402 330L426 484", "#59616d", 13) +
    box(56, 316, 400, 72, "#fff4e3", 10) +
    each(
      [
        [92, 0],
        [172, 0],
        [252, 0],
        [332, 0],
        [412, 0],
      ],
      (x) => shape(`M${x} 316h34l-34 72h-34Z`, "#e2574c"),
    ) +
    disc(256, 232, 84, "#f7c928") +
    noto("wrench", 200, 176, 112),
};

export default signs;
