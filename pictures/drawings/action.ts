/*
 * Draws the everyday actions, each as one SVG fragment under its key, from posed people, props,
 * furniture and ready-made images. The scenes are sums of strings, so their order is their depth:
 * what stands behind is written first, and a hand or an edge that must cover something is written
 * after it. People are posed by sending a hand to a point on the canvas or to a part of the body,
 * and the objects they touch are placed by separate numbers that have to agree with those points.
 * The table is filled once, when the module loads; only the scene of getting dressed needs a
 * function of its own.
 */
import { LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { bust, type Person, POSES, person } from "../figure";
import { SKIN } from "../head";
import { at, type Drawings, fluent } from "../kit";
import { thought } from "../parts";
import { bed, chair, counter, ground, stove, table } from "../places";
import * as props from "../props";
import { view } from "../scenery";
import { band, box, disc, line, shade, shape } from "../shapes";

/** From the hips up, from the side. */
const close = (given: Omit<Person, "x" | "y"> & { x?: number; y?: number }) =>
  person({ x: 190, y: 570, height: 880, ...given, from: "hips" });

/**
 * Three arcs that bulge to the right and grow with their distance, drawn around the origin so that
 * the turn swings them about the point the sound comes from. That point is x, y itself: placed at
 * 400, 190 without a turn, the nearest arc starts at x 400 and the farthest bulges to about 455,
 * since a quadratic curve from 42 to 42 with its control point at 68 gets no further than 55.
 */
const noise = (x: number, y: number, turn: number) =>
  at(line("M0 -26Q12 0 0 26M20 -42Q40 0 20 42M42 -58Q68 0 42 58", "#f0a63c", 9), { x, y, turn });

/**
 * Each bubble takes x, y and a radius, and the radius must be larger than 4 because the white disc
 * is that much smaller than the blue one. The white disc also sits 2 to the left and 3 up, so the
 * blue rim is thin at the top left and thick at the bottom right: for a radius of 20 it measures 1
 * at the top and 7 at the bottom. The loose number lists let the bath scene pass a computed row,
 * where i = 4 gives 230, 434, 24; the price is that a triple which is too short isn't noticed by
 * the compiler.
 */
const foam = (bubbles: readonly (readonly number[])[]) =>
  bubbles.map(([x, y, r]) => disc(x!, y!, r!, "#cfe9f7") + disc(x! - 2, y! - 3, r! - 4, "#fff")).join("");

/**
 * One arm is still on its way into the sleeve of a jacket that already hangs on the other shoulder. The day has begun:
 * nobody undresses then.
 */
function dressing(): string {
  // The same person is drawn twice below, once in a shirt and once in a jacket, and both must have
  // exactly this place, size and pose for the two bodies to coincide. The jacket, the loose sleeve
  // and the edge of the clip are set by hand in canvas coordinates and don't follow these numbers,
  // so a change here means redrawing them. Declaring it as const keeps "chest" a literal and the
  // arm angles a pair, where they would otherwise widen to a string and a list of numbers.
  const wearer = { x: 350, y: 540, height: 820, pose: { far: [62, 92], near: { to: "chest" } } } as const;
  // From back to front: the window, the darker inside of the jacket, the person in the shirt, then
  // the same person in the jacket, cut off left of a line from 376, 306 to 390, 512. Above y 306
  // the clip lets nothing through, so the head is that of the first drawing. The empty sleeve then
  // covers the outstretched arm, and its dark opening comes before the fingertips, which reach
  // from x 64 to 40 and would vanish under it otherwise. The clip is found by its id, so no other
  // element on the same page may be called dressed.
  return (
    view(112, 214, "day", 1.1) +
    shape("M356 326L280 332L166 410L214 520L388 520Z", "#b9503a") +
    bust({ ...wearer, look: { ...MAN, top: "#dfe6ee", sleeves: "short" } }) +
    `<clipPath id="dressed"><path d="M376 306H512V512H390Z"/></clipPath><g clip-path="url(#dressed)">${bust({ ...wearer, look: { ...MAN, top: "#e0704f" } })}</g>` +
    shape("M200 358Q224 392 196 438L64 434L64 358Z", "#e0704f") +
    disc(64, 396, 13, "#8f3a28", 38) +
    band(
      [
        [64, 396, 18],
        [40, 398, 15],
      ],
      SKIN,
    ) +
    line("M30 392L44 392M30 402L44 402", shade(SKIN, 0.16), 3)
  );
}

/**
 * Hands that meet are aimed on either side of the image that joins them: the handshake sends them
 * to x 226 and 290 at y 416, and the image covers 190 to 326 across and 340 to 476 down. The
 * sleeper is built around the bed's origin and then moved and enlarged as a whole, so his numbers
 * aren't canvas positions. In the bath the foam and the rim follow the body, because they have to
 * hide its lower part. The queue picks each look by index and gives only the fourth person
 * something to carry, so places and looks must stay equally long.
 */
const action: Drawings = {
  action_eat: close({
    x: 160,
    look: MAN,
    face: "eating",
    pose: { near: { to: [330, 430] }, far: { to: [318, 300] } },
    holds: {
      near: at(props.bowl(), { x: 14, y: -12, scale: 1.3 }),
      far: at(props.chopsticks(-88), { scale: 1.25 }),
    },
  }),
  action_drink: close({
    look: WOMAN,
    face: "drinking",
    pose: { head: -10, near: { to: [282, 298] } },
    holds: { near: at(props.sippedGlass(), { x: -8, y: -4 }) },
  }),
  action_sleep:
    at(
      bed(0, 0, { colour: "#b47a4c" }) +
        person({
          x: 6,
          y: -122,
          from: "hips",
          turn: -90,
          pose: "lie",
          face: "asleep",
          look: MAN,
          height: 390,
        }) +
        band(
          [
            [-70, -116, 26],
            [20, -130, 26],
            [178, -122, 26],
            [184, -70, 12],
            [-84, -70, 12],
          ],
          "#7fa8d9",
        ) +
        band(
          [
            [-78, -128, 14],
            [-92, -72, 12],
          ],
          "#dce9f7",
        ),
      { x: 256, y: 430, scale: 1.12 },
    ) + fluent("crescent-moon", 360, 70, 100),
  action_walk: ground(256, 486, 260) + person({ x: 250, y: 484, height: 450, pose: "walk", look: MAN }),
  action_sit:
    ground(270, 486, 280) +
    chair(230, 484, { scale: 1.1 }) +
    person({ x: 230, y: 484, height: 484, pose: "sit", look: WOMAN }),
  action_stand:
    ground(256, 486, 380) +
    chair(140, 484) +
    person({ x: 320, y: 484, height: 450, facing: "front", look: MAN }),
  action_wash:
    line("M110 30L110 96L256 96L256 150", "#93a1af", 44) +
    box(222, 140, 68, 26, "#7c8a99", 8) +
    box(60, 74, 34, 44, "#d9534f", 10) +
    box(244, 166, 24, 150, "#8fd0f5", 10) +
    props.hands("palms-up-together-medium-light", 96, 190, 320) +
    shape("M226 280Q256 262 286 280L300 330Q256 350 212 330Z", "#8fd0f5") +
    [
      [180, 300, 18],
      [206, 274, 13],
      [326, 298, 20],
      [300, 268, 12],
      [346, 330, 12],
      [164, 336, 12],
    ]
      .map(([x, y, r]) => disc(x!, y!, r!, "#dff2fc") + disc(x! - r! / 3, y! - r! / 3, r! / 4, "#fff"))
      .join("") +
    props.drops(
      [
        [200, 470],
        [256, 486],
        [316, 470],
      ],
      1.3,
    ),
  action_read: bust({
    look: { ...OLD_MAN, glasses: true },
    face: "reading",
    pose: { near: { to: [352, 430] }, far: { to: [160, 430] } },
    holds: { far: at(props.book(), { x: 43, y: 0, scale: 1 }) },
  }),
  action_write:
    at(
      box(-170, -150, 340, 330, "#4f86c6", 18) +
        box(-150, -160, 316, 326, "#fffdf6", 10) +
        line(
          "M-120 -100L130 -100M-120 -50L130 -50M-120 0L130 0M-120 50L130 50M-120 100L130 100",
          "#c9d8ea",
          5,
        ) +
        line(
          "M-112 -112q12 -22 22 0t22 0t22 0t22 0t22 0t22 0t22 0t22 0M-112 -62q12 -22 22 0t22 0t22 0",
          "#3b4a6b",
          6,
        ),
      { x: 230, y: 260, turn: -6 },
    ) + props.hands("writing-hand-medium-light", 170, 180, 330),
  action_listen:
    bust({
      look: WOMAN,
      face: "friendly",
      x: 220,
      pose: { head: 6, near: { to: "ear" } },
      hands: { near: "open" },
    }) + noise(400, 190, 0),
  action_look: bust({
    look: MAN,
    face: "friendly",
    pose: { near: { to: [334, 190] }, far: { to: [178, 190] } },
    holds: { far: at(props.binoculars(), { x: 35, y: -2, scale: 1.3 }) },
  }),
  action_brush_teeth:
    bust({
      look: MAN,
      face: "brushing",
      pose: { near: { to: [374, 246] } },
      holds: { near: at(props.toothbrush(), { scale: 1.3 }) },
    }) +
    [
      [232, 256, 13],
      [214, 250, 9],
      [248, 264, 11],
      [268, 262, 9],
      [224, 270, 9],
      [240, 282, 7],
    ]
      .map(([x, y, r]) => disc(x!, y!, r!, "#d4ebf7") + disc(x! - 1, y! - 2, r! - 2.5, "#fff"))
      .join(""),
  action_call: bust({
    look: LADY,
    face: "friendly",
    pose: { near: { to: "ear" } },
    holds: { near: at(props.phone(), { scale: 1.3, turn: 8 }) },
  }),
  action_cook:
    ground(256, 486, 420) +
    stove(366, 484, { scale: 1.1 }) +
    at(
      box(-62, -26, 124, 30, "#4a5563", 12) +
        line("M-60 -14L-112 -22", "#2f3743", 11) +
        disc(-30, -28, 14, "#6cb65c", 9) +
        disc(4, -30, 16, "#e9843f", 10) +
        disc(36, -28, 13, "#f3cf62", 9),
      { x: 376, y: 262 },
    ) +
    line("M350 210q-14 -18 0 -36t0 -36M392 206q-14 -18 0 -36t0 -36", "#ccd5de", 8) +
    person({
      x: 170,
      y: 484,
      height: 450,
      look: WOMAN,
      pose: { near: { to: [268, 240] }, far: { to: [330, 200] } },
      holds: { far: line("M0 -20L16 36", "#9a5b34", 7) },
    }),
  action_bathe:
    line("M60 512L60 60Q60 24 100 24L200 24", "#93a1af", 18) +
    shape("M206 16L306 16L326 48L186 48Z", "#93a1af") +
    bust({
      y: 520,
      height: 760,
      look: { sleeves: "none", top: SKIN },
      face: "relaxed",
      pose: { near: [40, 20], far: { to: [316, 350] } },
      holds: { far: at(fluent("sponge", -34, -34, 68), { turn: -20 }) },
    }) +
    foam([
      [168, 318, 20],
      [190, 304, 24],
      [214, 318, 18],
      [338, 306, 20],
      [356, 324, 18],
      [226, 388, 18],
      [250, 398, 22],
      [276, 390, 16],
      [370, 380, 16],
      [146, 392, 18],
    ]) +
    props.drops(
      [
        [196, 80],
        [232, 74],
        [280, 74],
        [318, 82],
        [160, 130],
        [352, 130],
        [130, 210],
        [382, 210],
        [110, 290],
        [412, 290],
      ],
      1.4,
    ) +
    foam([0, 1, 2, 3, 4, 5, 6, 7, 8, 9].map((i) => [30 + i * 50, 440 - (i % 3) * 6, 24 + (i % 2) * 8])) +
    box(0, 450, 512, 62, "#eaf1f6", 0) +
    box(0, 440, 512, 24, "#c9d8e3", 12),
  action_dress: dressing(),
  action_jump:
    ground(256, 490, 150) +
    person({ x: 250, y: 426, height: 384, pose: "jump", face: "happy", look: MAN }) +
    line("M186 440L178 466M250 446L250 474M314 440L322 466", "#f0a63c", 7),
  action_sing:
    bust({
      look: LADY,
      face: "singing",
      x: 230,
      pose: { near: { to: [290, 330] }, far: [16, 4] },
      holds: { near: at(props.microphone(), { turn: -20, scale: 1.3 }) },
    }) +
    fluent("musical-notes", 380, 60, 110) +
    fluent("musical-note", 30, 90, 80),
  action_dance:
    ground(256, 486, 240) +
    person({
      x: 250,
      y: 484,
      height: 450,
      facing: "front",
      face: "happy",
      look: { ...LADY, top: "#d9415e", bottom: "#d9415e", wears: "skirt", sleeves: "none" },
      pose: { lean: 4, head: 8, near: [130, 170], far: [100, 80], nearLeg: [42, 10], farLeg: [6, 0] },
    }) +
    fluent("musical-notes", 390, 200, 90),
  action_clap: props.hands("clapping-hands-medium-light"),
  action_sweep:
    ground(256, 486, 400) +
    person({
      x: 150,
      y: 484,
      height: 460,
      look: OLD_MAN,
      pose: { lean: 8, near: { to: [222, 262] }, far: { to: [208, 196] } },
      holds: { near: props.broom() },
    }) +
    [
      [364, 470, 7],
      [384, 478, 9],
      [404, 468, 6],
      [424, 479, 7],
      [388, 462, 5],
    ]
      .map(([x, y, r]) => disc(x!, y!, r!, "#a58d74"))
      .join("") +
    fluent("fallen-leaf", 410, 426, 50),
  // Nobody would close it on a guest.
  action_open_door:
    box(256, 72, 220, 416, "#8a5a38") +
    box(272, 88, 188, 332, "#cfeaf7", 0) +
    box(272, 420, 188, 68, "#a9d58a", 0) +
    person({ x: 372, y: 478, height: 350, look: LADY, face: "happy", facing: "front", pose: "frontWave" }) +
    shape("M268 84L268 486L150 512L150 52Z", "#b97a4b") +
    shape("M252 118L252 270L170 268L170 102ZM252 306L252 456L170 474L170 306Z", "#a4683d") +
    disc(170, 290, 12, "#f3cf62") +
    person({
      x: 76,
      y: 504,
      height: 440,
      look: MAN,
      face: "friendly",
      pose: { lean: 2, near: { to: [164, 288] } },
    }),
  action_hug:
    person({
      x: 306,
      y: 500,
      height: 450,
      facing: "left",
      look: WOMAN,
      face: "relaxed",
      pose: { lean: 6, near: { to: [216, 240] }, far: { to: [216, 260] } },
    }) +
    person({
      x: 204,
      y: 500,
      height: 480,
      look: MAN,
      face: "relaxed",
      pose: { lean: 6, near: { to: [330, 240] }, far: { to: [330, 270] } },
    }) +
    props.grip(185, 246, 1.05),
  action_help:
    ground(256, 492, 400) +
    person({
      x: 340,
      y: 490,
      height: 400,
      look: OLD_WOMAN,
      pose: { ...POSES.walk, lean: 12, near: [18, 44] },
      face: "happy",
      holds: { near: at(props.cane(), { scale: 1.5 }) },
    }) +
    person({
      x: 180,
      y: 490,
      height: 450,
      look: MAN,
      face: "friendly",
      pose: { ...POSES.walk, near: [-6, 4], far: { to: [318, 262] } },
      holds: { near: props.shopping() },
    }),
  action_take_photo: bust({
    look: MAN,
    face: "friendly",
    pose: { near: { to: [352, 214] }, far: { to: [160, 214] } },
    holds: { far: at(props.held("camera", 96), { x: 44, y: -2 }) },
  }),
  action_shake_hands:
    person({
      x: 92,
      y: 560,
      from: "hips",
      height: 720,
      look: { ...MAN, top: "#4b6a9b" },
      face: "friendly",
      pose: { lean: 3, near: { to: [226, 416] }, far: [4, 10] },
    }) +
    person({
      x: 424,
      y: 560,
      from: "hips",
      height: 700,
      facing: "left",
      look: WOMAN,
      face: "friendly",
      pose: { lean: 3, near: { to: [290, 416] }, far: [4, 10] },
    }) +
    props.hands("handshake", 190, 340, 136),
  action_queue:
    person({
      x: 452,
      y: 470,
      height: 330,
      facing: "left",
      look: { ...LADY, top: "#5a7fb5", hair: "ponytail" },
      pose: "carry",
    }) +
    counter(430, 484, { scale: 0.72 }) +
    [44, 124, 204, 284]
      .map((x, i) =>
        person({
          x,
          y: 484,
          height: 330,
          look: [LADY, OLD_MAN, WOMAN, MAN][i],
          pose: i === 3 ? "carry" : "stand",
        }),
      )
      .join(""),
  action_water_flowers:
    line("M352 262q12 36 10 74M336 268q10 34 8 72M366 256q18 40 18 84", "#5fb9ee", 5) +
    person({
      x: 120,
      y: 484,
      height: 450,
      look: OLD_WOMAN,
      face: "happy",
      pose: { lean: 6, near: { to: [236, 226] } },
      holds: { near: at(props.wateringCan(), { scale: 1.25, turn: 12 }) },
    }) +
    [270, 340, 410]
      .map((x, i) => fluent(["tulip", "hibiscus", "sunflower"][i]!, x - 30, 350 + (i % 2) * 10, 92))
      .join("") +
    shape("M242 440L480 440L464 500L258 500Z", "#c9744a") +
    box(234, 430, 254, 24, "#d98a5e", 8),
  action_hang_clothes:
    line("M0 96L512 96", "#8a95a3", 6) +
    fluent("jeans", 392, 84, 130) +
    fluent("t-shirt", 232, 80, 160) +
    person({
      x: 150,
      y: 490,
      height: 440,
      look: WOMAN,
      pose: { lean: 3, near: { to: [262, 104] }, far: { to: [360, 100] } },
    }) +
    box(414, 80, 9, 28, "#e8a13c", 3) +
    box(490, 80, 9, 28, "#e8a13c", 3) +
    box(250, 78, 9, 28, "#e8a13c", 3) +
    props.drops(
      [
        [280, 256],
        [312, 282],
        [344, 256],
        [430, 232],
        [478, 232],
        [454, 262],
      ],
      1.2,
    ) +
    fluent("basket", 300, 384, 120),
  action_choose:
    table(350, 490, { scale: 1.25 }) +
    disc(350, 246, 56, "#ffe08a") +
    fluent("banana", 222, 206, 84) +
    fluent("red-apple", 310, 206, 80) +
    fluent("grapes", 402, 210, 80) +
    person({
      x: 100,
      y: 490,
      height: 450,
      look: WOMAN,
      face: "thinking",
      pose: { near: { to: "chin" }, far: { to: [256, 172], elbow: "up" } },
      hands: { far: "point" },
    }),
  action_explain:
    close({
      x: 436,
      y: 590,
      height: 740,
      facing: "left",
      look: MAN,
      face: "confused",
      pose: { near: [6, 12], far: { to: "chin" } },
    }) +
    at(
      box(-90, -62, 180, 124, "#dfe6ee", 8) +
        box(-83, -55, 166, 110, "#fff", 5) +
        disc(-48, 12, 20, "#e2574c") +
        line("M-20 12L10 12M0 2L10 12L0 22", "#4b5563", 6) +
        box(26, -8, 40, 40, "#4f86c6", 4),
      { x: 272, y: 430, turn: -4 },
    ) +
    close({
      x: 90,
      y: 590,
      height: 740,
      look: WOMAN,
      face: "friendly",
      pose: { near: { to: [190, 468] }, far: { to: [254, 386], elbow: "up" } },
      hands: { far: "point" },
    }) +
    fluent("red-question-mark", 370, 20, 120),
  action_think:
    bust({ look: { ...MAN, glasses: true }, x: 220, face: "thinking", pose: { near: { to: "chin" } } }) +
    fluent("thought-balloon", 340, 10, 170),
  action_argue:
    person({
      x: 120,
      y: 500,
      height: 470,
      look: MAN,
      face: "shouting",
      pose: { lean: 8, near: [80, 92] },
      hands: { near: "point" },
    }) +
    person({
      x: 390,
      y: 500,
      height: 450,
      facing: "left",
      look: WOMAN,
      face: "shouting",
      pose: { lean: 8, near: [70, 100], far: { to: "hip" } },
      hands: { near: "point" },
    }) +
    fluent("anger-symbol", 216, 20, 90),
  action_search:
    ground(256, 490, 420) +
    table(360, 490, { scale: 1.1 }) +
    fluent("key", 330, 424, 64) +
    person({
      x: 110,
      y: 490,
      height: 470,
      look: MAN,
      face: "serious",
      pose: { ...POSES.bend, lean: 44, near: { to: "forehead" }, far: { to: "knee" } },
    }) +
    thought(396, 84, fluent("key", -45, -45, 90)),
  // Behind the tissue she might as well blow her nose.
  action_sneeze:
    close({
      x: 140,
      look: WOMAN,
      face: "sneezing",
      pose: { lean: 12, head: 14, near: { to: [330, 440] } },
      holds: { near: at(props.tissue(), { x: -8, y: -10, scale: 1.7 }) },
    }) +
    line("M312 254L400 226M316 278L420 278M312 302L400 332", "#8fc7e8", 11) +
    props.drops(
      [
        [430, 212],
        [456, 278],
        [430, 346],
        [478, 230],
        [486, 328],
      ],
      1.3,
    ),
};

/**
 * The annotation as Drawings leaves the keys as plain strings, so a mistyped name isn't caught
 * where a picture is looked up.
 */
export default action;
