/*
 * Draws household noises as strings of SVG markup, one string per picture name. The table is
 * worked out once, when the module loads, so the colours and small helpers it uses must be
 * declared above it. Helpers return fragments, which the table moves, turns and scales into place
 * and joins with +. What comes later in a string paints over what came before, so the order of the
 * terms sets the depth.
 */
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { sound } from "../motion";
import { each, steam, strewn } from "../parts";
import { door } from "../places";
import { drops, finger, fist } from "../props";
import { tiles, wall } from "../scenery";
import { band, box, disc, line, shade, shape } from "../shapes";

/*
 * What makes a sound, while it makes it. Each stands beside the others as an answer,
 * so the loudest thing fills the picture and nothing in it could be one of the others.
 */

const STEEL = "#93a1af";
const WATER = "#5fb9ee";
const NOISE = "#f0a04b";
const WOOD = "#c98d55";

/** Short strokes that fly off the place where two things meet. */
const clash = (x: number, y: number, radius: number, degrees: readonly number[]): Drawing =>
  degrees.map((turn) => at(line(`M0 ${-radius}L0 ${-radius * 1.9}`, NOISE, 13), { x, y, turn })).join("");

/**
 * The origin is the middle of the rim, so a turn tips the bowl about its opening. The foot goes
 * first, and the body, which reaches down to 100, hides its top edge at 92. The rim's radius of
 * 130 must match the half width of the body's path, or the sides would step at the top.
 */
const ricebowl = (colour: string): Drawing =>
  box(-46, 92, 92, 24, shade(colour, 0.2), 8) +
  shape("M-130 0C-128 70 -76 100 0 100S128 70 130 0Z", colour) +
  shape("M-126 22Q0 92 126 22L120 42Q0 114 -120 42Z", "#fff") +
  disc(0, 0, 130, "#eef4f9", 34) +
  disc(0, 5, 112, "#c3d5e4", 25);

/**
 * The darker disc, 7 to the right and painted first, is the cut edge. A slice reaches 32 right and
 * 25 left of x, so those at 158 and 206 overlap by 9, and the later one in the list lies on top.
 */
const slice = (x: number, y: number): Drawing =>
  disc(x + 7, y, 25, "#d9701f", 38) + disc(x, y, 25, "#f59a3c", 38) + disc(x, y, 12, "#f9b96b", 20);

/** A pair of chopsticks that leans out of a bowl. */
const chopsticks = (side: 1 | -1): Drawing =>
  [0, 1]
    .map((i) =>
      at(
        shape("M-9 -170L9 -170L5 60L-5 60Z", "#b5713c") + shape("M-9 -170L9 -170L8 -120L-8 -120Z", "#8c2f2a"),
        { x: i * 34, turn: side * i * 7 },
      ),
    )
    .join("");

/**
 * The kind and the tilt both come from i, so the same index gives the same piece on every load.
 * For i = 5 it is the orange oval, turned 235 degrees. The index must be a whole number from 0 up,
 * as the "!" hides a miss from the type checker.
 */
const vegetable = (x: number, y: number, i: number): Drawing =>
  at(
    [
      box(-24, -9, 48, 18, "#5dab4c", 9),
      disc(0, 0, 17, "#f08a2c", 14),
      box(-17, -13, 34, 26, "#b5573a", 7),
      disc(0, 0, 15, "#f3cf62", 12),
    ][i % 4]!,
    { x, y, turn: i * 47 },
  );

/**
 * Placed by its base, with the tip 96 higher. In the frying picture the tips end at 412 to 416 and
 * are painted first, so the wok, whose lowest point is 440, covers them.
 */
const flame = (x: number, y: number): Drawing =>
  at(
    shape("M0 0C-44 -10 -36 -56 0 -96C36 -56 44 -10 0 0Z", "#f58a2c") +
      shape("M0 0C-22 -6 -18 -34 0 -56C18 -34 22 -6 0 0Z", "#ffd75e"),
    { x, y },
  );

/**
 * Depth matters most in "frying": the inside of the wok comes first, then the food, then the front
 * wall, whose upper edge is the near half of the rim's oval, 206 by 50. Change one and the other
 * must follow. The last four pieces come after the wall, so they fly above it. In "dishes_clink"
 * the rims meet at the middle: 134 + 130 * 0.96 * cos 12 is about 256, and the other bowl mirrors
 * it from 378.
 */
const sounds: Drawings = {
  doorbell:
    wall() +
    door(70, 560, { scale: 1.5 }) +
    box(246, 70, 172, 300, "#aebac6", 28) +
    box(246, 62, 172, 300, "#fff", 28) +
    fluent("bell", 282, 84, 100) +
    disc(332, 268, 58, "#c3ccd6") +
    disc(332, 268, 42, "#e2574c") +
    sound(436, 130, { scale: 0.62 }) +
    finger(336, 262),
  water_tap:
    tiles() +
    box(436, 96, 40, 130, shade(STEEL, 0.25), 10) +
    line("M440 160L250 160Q190 160 190 220L190 236", STEEL, 62) +
    line("M430 146L256 146", shade(STEEL, -0.5), 11) +
    box(150, 232, 80, 28, shade(STEEL, 0.25), 8) +
    box(316, 74, 28, 66, shade(STEEL, 0.2), 6) +
    band(
      [
        [262, 62, 19],
        [398, 62, 19],
      ],
      "#e2574c",
    ) +
    shape("M30 392L482 392Q470 512 410 520L102 520Q42 512 30 392Z", "#dbe5ee") +
    disc(256, 394, 240, "#fff", 44) +
    disc(256, 400, 212, "#bfe0f3", 32) +
    shape("M166 260L214 260L220 402Q190 418 160 402Z", WATER) +
    line("M182 270L180 380", "#c9ebfc", 9) +
    line("M120 404Q190 440 262 404", "#fff", 8) +
    drops(
      [
        [130, 356],
        [250, 352],
        [104, 380],
        [280, 382],
      ],
      1.1,
      WATER,
    ),
  toilet_flush:
    tiles("#b4dbe3") +
    box(136, 156, 240, 170, "#eef3f7", 22) +
    box(120, 138, 272, 42, "#cfdbe6", 16) +
    box(218, 122, 76, 20, STEEL, 8) +
    shape("M170 440L342 440L362 520L150 520Z", "#dbe5ee") +
    shape("M70 366C74 460 160 496 256 496S438 460 442 366Z", "#f6f9fb") +
    disc(256, 362, 188, "#cfdbe6", 88) +
    disc(256, 354, 188, "#fff", 88) +
    disc(256, 358, 146, "#8fb9d6", 63) +
    disc(256, 366, 137, WATER, 54) +
    line(
      "M160 366Q168 322 256 320Q350 322 356 362Q350 398 262 400Q196 398 196 368Q202 346 256 344Q306 348 306 366Q300 380 262 378",
      "#fff",
      10,
    ) +
    at(finger(0, 0), { x: 256, y: 126, turn: 205, scale: 0.8 }),
  dishes_clink:
    at(chopsticks(-1), { x: 96, y: 250, turn: -14 }) +
    at(chopsticks(1), { x: 396, y: 250, turn: 14 }) +
    at(ricebowl("#4f86c6"), { x: 134, y: 310, turn: 12, scale: 0.96 }) +
    at(ricebowl("#e2574c"), { x: 378, y: 310, turn: -12, scale: 0.96 }) +
    clash(256, 306, 70, [-36, -12, 12, 36]),
  chopping:
    tiles("#f2ecdf") +
    shape("M50 372L462 372L506 470L6 470Z", shade(WOOD, -0.25)) +
    box(6, 466, 500, 34, shade(WOOD, 0.1), 10) +
    band(
      [
        [276, 396, 40],
        [430, 396, 26],
        [474, 398, 10],
      ],
      "#f08a2c",
    ) +
    each(
      [
        [206, 400],
        [158, 408],
        [108, 412],
        [56, 420],
      ],
      slice,
    ) +
    line("M70 116L70 60M120 110L120 34M170 116L170 60", NOISE, 13) +
    at(
      box(-270, -74, 260, 160, "#c3ccd6", 8) +
        box(-270, 54, 260, 32, "#eef3f7", 6) +
        disc(-240, -44, 12, "#7c8794") +
        box(-16, -58, 150, 44, "#8a5a3a", 14) +
        at(fist(66, -36), { turn: -12 }),
      { x: 296, y: 252, turn: 8 },
    ),
  frying:
    tiles("#f2ecdf") +
    each(
      [
        [136, 508],
        [206, 512],
        [276, 512],
        [346, 508],
      ],
      flame,
    ) +
    steam(350, 170, 0.9) +
    line("M430 300L506 268", "#8a5a3a", 30) +
    disc(240, 276, 206, "#59616d", 50) +
    disc(240, 284, 186, "#2f3742", 40) +
    each(strewn(30, 240, 276, 320, 60), (x, y, i) => vegetable(x, y, i)) +
    shape("M34 276A206 50 0 0 0 446 276Q430 440 240 440T34 276Z", "#3f4650") +
    each(
      [
        [100, 170],
        [158, 112],
        [212, 176],
        [60, 100],
      ],
      vegetable,
    ),
};

export default sounds;
