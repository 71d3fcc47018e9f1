/*
 * Builds pictures of household tasks and outings as strings of SVG markup on a 512 by 512 canvas.
 * A scene is a sum of setting, things and people, and later pieces are painted over earlier ones,
 * so the order of the terms decides who stands behind what. In the table scenes, people drawn from
 * the hips or as a bust come first, and worktop then covers everything from its y down to the
 * bottom edge. Hand targets given as "to" are picture coordinates, so moving an object means
 * moving the matching hand as well. The small helpers above the map draw props around a given
 * point.
 */
import { BOY, FRIEND, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { bust, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, steam } from "../parts";
import { bed, chair, kitchenUnit, park, room, stove, tiledRoom } from "../places";
import * as props from "../props";
import { ceilingLamp, clock, closer, pavement, view, wall } from "../scenery";
import { band, box, disc, line, shade, shape } from "../shapes";
import appliance from "./appliance";
import furniture from "./furniture";

/**
 * Paints two discs for each [x, y, r] triple: a blue one, then a white one that is 2.5 smaller and
 * shifted by (-1, -2). The shift is about 2.24 long, less than 2.5, so the white stays inside the
 * blue and leaves a rim that is thin at the upper left and thicker at the lower right. For [260,
 * 200, 12] the white disc has radius 9.5 and its centre at (259, 198). Radii must stay above 2.5,
 * or the inner radius drops to zero or below. Later triples overlap earlier ones, and an empty
 * list gives an empty string.
 */
const bubbles = (points: readonly (readonly [number, number, number])[]): Drawing =>
  points.map(([x, y, r]) => disc(x, y, r, "#cfe6f3") + disc(x - 1, y - 2, r - 2.5, "#fff")).join("");

/** A table that people stand behind; its things lie at y + 20 to y + 80. */
const worktop = (y: number, colour = "#dba76f"): Drawing =>
  box(0, y, 512, 512 - y, colour, 0) +
  box(0, y, 512, 8, shade(colour, -0.3), 0) +
  box(0, 480, 512, 32, shade(colour, 0.2), 0);

/**
 * The outline is drawn around (0, 0), which lies inside the body but nearer its bottom: the shape
 * runs from 24 left to 24 right, and from 18 above to 12 below. At size 1.3 it is therefore about
 * 62 wide and, placed at y 354, reaches from about 331 to 370. That keeps it above the table edge
 * at 396 in scene_makedumplings, where its x of 143 is the midpoint between the cook's hand
 * targets at 112 and 174. The girl's dumpling at 385 sits between 358 and 412 in the same way. The
 * four short strokes are the folds.
 */
const dumpling = (x: number, y: number, size = 1): Drawing =>
  at(
    shape("M-24 8Q-22 -18 0 -18Q22 -18 24 8Q0 16 -24 8Z", "#fbf3df") +
      line("M-14 -9L-10 -2M-5 -13L-3 -5M5 -13L3 -5M14 -9L10 -2", "#dcc79a", 3),
    { x, y, scale: size },
  );

/** A shirt spread on a board, seen from its side. */
const iron = (): Drawing =>
  shape("M-40 26C-34 -2 -6 -12 44 -12L50 26Z", "#e2574c") +
  box(-44, 24, 98, 8, "#7c8794", 3) +
  line("M-18 -2Q-6 -30 40 -24L42 -10", "#3f4650", 9);

/**
 * Drawn for the chest slot of a look, with x 0 on the middle line and y 0 at the top of the bib.
 * The straps start 22 above that and run 2 into the bib; they are painted first, so the box covers
 * their lower ends and no gap shows at the join. The bib is 48 wide and 120 long. Both wearers
 * stand behind worktop(396), which is painted later, so whatever part of the apron falls below
 * that edge is hidden.
 */
const apron = (colour: string): Drawing =>
  line("M-16 -22L-12 2M16 -22L12 2", colour, 6) + box(-24, 0, 48, 120, colour, 10);

/** A bin on the street for one kind of rubbish, 90 wide. */
const bin = (x: number, colour: string, rubbish: string): Drawing =>
  at(
    shape("M-40 -150H40L32 0H-32Z", colour) +
      box(-46, -164, 92, 18, shade(colour, 0.2), 7) +
      disc(0, -76, 28, "#fff") +
      fluent(rubbish, -20, -96, 40),
    { x, y: 490 },
  );

/**
 * Spread after a cast member, as in { ...GIRL, ...WARM, top: "#d9415e" }, so these three values
 * win over the ones the cast member brings; spread before, they could be overwritten again. The
 * colour of the top is left out on purpose of the merge: each child in the snowman scene sets its
 * own after the spread. The const assertion keeps "long" and "trousers" as literal types, where a
 * plain object would widen them to string and no longer fit a field that takes fixed words.
 */
const WARM = { sleeves: "long", wears: "trousers", bottom: "#4b5878" } as const;

/**
 * The rucksack is painted before the person, so the body overlaps its front edge; it spans x - 62
 * to x - 12, behind someone who faces right. The hand target is computed from x and y because it
 * is a picture coordinate, while the number pairs for the other limbs need no shift. The scene
 * calls this twice: i = 0 gives (130, 470) with first false, and i = 1 gives (310, 404) with first
 * true. So the walker flagged as first is higher up and painted second, and the 66 step in y keeps
 * both pairs of feet on the green slope.
 */
const hiker = (x: number, y: number, first: boolean): Drawing =>
  box(x - 62, y - 206, 50, 74, first ? "#e2574c" : "#e08a3c", 18) +
  person({
    x,
    y,
    height: 320,
    look: { ...(first ? WOMAN : MAN), hat: props.cap(first ? "#f4f1ea" : "#e9bf5f") },
    face: "happy",
    pose: { lean: 12, near: { to: [x + 70, y - 160] }, far: [30, 70], nearLeg: [58, 0], farLeg: [-14, -30] },
    holds: { near: line("M0 -20L16 200", "#8a5a3a", 7) },
  });

/**
 * The values are computed while this literal is evaluated, so the const helpers it calls must stay
 * above it. The ! after appliance.washmachine, electriccooker, juicer and furniture.wardrobe is
 * checked by nothing at run time: those keys have to exist in the imported maps. Order matters
 * inside a scene too. In scene_makebed the bed and blanket are painted after the two people, so
 * discs at (162, 250) and (350, 250) redraw the hands that hold the blanket, close to the hand
 * targets at 166 and 346. In cooking the pot follows its vegetables and cuts off the lowest ones
 * at its rim, y 248.
 */
const scenes3: Drawings = {
  cooking: closer(
    tiledRoom("#f2ecdf") +
      kitchenUnit(454, 484) +
      box(388, 272, 112, 11, "#e0aa70", 4) +
      fluent("carrot", 396, 228, 50) +
      fluent("bell-pepper", 444, 226, 50) +
      stove(262, 484) +
      line(
        "M226 220q-14 -18 0 -36t0 -36M262 214q-14 -18 0 -36t0 -36M298 220q-14 -18 0 -36t0 -36",
        "#fff",
        7,
      ) +
      each(
        [
          [232, 246],
          [256, 242],
          [280, 246],
          [244, 238],
          [268, 238],
        ],
        (x, y, i) => disc(x, y, 12, ["#6cb65c", "#e9843f", "#f3cf62"][i % 3]!, 8),
      ) +
      shape("M204 248H320Q312 284 262 284Q212 284 204 248Z", "#4a5563") +
      line("M206 254L160 244", "#2f3743", 10) +
      person({
        x: 100,
        y: 484,
        look: MAN,
        face: "happy",
        pose: { lean: 4, near: { to: [166, 244] }, far: { to: [236, 196] } },
        holds: { far: line("M-6 -18L14 40", "#9a5b34", 7) },
      }),
    [256, 250],
    1.08,
  ),
  laundry: closer(
    tiledRoom("#e6eef7") +
      at(appliance.washmachine!, { x: 250, y: 250, scale: 0.47 }) +
      disc(370, 390, 56, "#59616d") +
      disc(374, 400, 44, "#3f4650", 40) +
      disc(456, 390, 13, "#8a97a5", 62) +
      disc(458, 390, 7, "#d9eef9", 48) +
      fluent("lotion-bottle", 380, 190, 66) +
      disc(60, 414, 30, "#e88b9c", 24) +
      disc(88, 410, 30, "#8fc9ea", 24) +
      fluent("basket", 14, 382, 110) +
      person({
        x: 180,
        y: 486,
        look: WOMAN,
        pose: { ...POSES.kneel, lean: 22, near: { to: [326, 392] }, far: { to: [330, 380] } },
        holds: { near: fluent("t-shirt", -10, -34, 76) },
      }),
    [256, 330],
    1.2,
  ),
  gardening: closer(
    park() +
      band(
        [
          [230, 478, 16],
          [500, 478, 16],
        ],
        "#8a5a3a",
      ) +
      fluent("tulip", 366, 392, 80) +
      fluent("tulip", 420, 392, 80) +
      at(noto("shovel", -50, -50, 100), { x: 330, y: 440, turn: 10 }) +
      person({
        x: 150,
        y: 488,
        look: { ...OLD_WOMAN, hat: shape("M-56 -22Q0 -44 56 -22Q30 -10 -56 -22Z", "#e9bf5f") },
        face: "happy",
        pose: { ...POSES.kneel, lean: 24, near: { to: [276, 420] }, far: { to: [286, 426] } },
        holds: { near: fluent("tulip", -34, -52, 84) },
      }),
    [256, 330],
    1.12,
  ),
  scene_changebulb:
    room("#f5e3b5") +
    view(90, 250, "evening", 0.7) +
    ceilingLamp(320, false) +
    line("M200 500L228 400M290 500L262 400M210 466H280M218 432H272", "#a5713f", 11) +
    box(206, 388, 78, 14, "#c98d55", 5) +
    person({
      x: 244,
      y: 390,
      height: 330,
      look: MAN,
      pose: { head: -12, near: { to: [314, 112] }, far: [10, 30] },
    }) +
    person({
      x: 404,
      y: 500,
      height: 360,
      facing: "left",
      look: WOMAN,
      face: "friendly",
      pose: { head: -10, near: { to: [330, 226] }, far: [10, 60] },
      holds: { near: fluent("light-bulb", -38, -66, 76) },
    }),
  scene_organizecloset: closer(
    room("#f3e3ef") +
      at(furniture.wardrobe!, { x: 160, y: 90, scale: 0.78 }) +
      person({
        x: 130,
        y: 490,
        look: LADY,
        pose: { near: { to: [250, 190] }, far: { to: [262, 180] } },
        holds: { near: fluent("coat", -40, -4, 84) },
      }),
    [256, 290],
    1,
  ),
  scene_makedumplings:
    wall("#fdf0da") +
    clock(262, 74, 5) +
    person({
      x: 140,
      y: 450,
      from: "hips",
      height: 700,
      facing: "front",
      look: { ...OLD_WOMAN, chest: apron("#f4f1ea") },
      face: "happy",
      pose: { near: { to: [174, 360] }, far: { to: [112, 360] } },
    }) +
    person({
      x: 384,
      y: 450,
      from: "hips",
      height: 600,
      facing: "front",
      look: GIRL,
      face: "happy",
      pose: { near: { to: [412, 364] }, far: { to: [358, 364] } },
    }) +
    dumpling(143, 354, 1.3) +
    dumpling(385, 358, 1.2) +
    worktop(396) +
    disc(256, 452, 84, "#a9bccb", 26) +
    disc(256, 448, 76, "#fff", 21) +
    [206, 256, 306].map((x) => dumpling(x, 444)).join("") +
    shape("M30 420H130Q126 474 80 474Q34 474 30 420Z", "#4f86c6") +
    disc(80, 420, 50, "#7fae5e", 13) +
    each(
      [
        [400, 434],
        [456, 446],
        [412, 464],
      ],
      (x, y) => disc(x, y, 30, "#cbb27c", 10) + disc(x, y - 3, 30, "#fbf3df", 10),
    ),
  scene_cookrice: closer(
    tiledRoom("#e6f2ea") +
      kitchenUnit(350, 484, { scale: 1 }) +
      at(appliance.electriccooker!, { x: 264, y: 116, scale: 0.33 }) +
      person({
        x: 150,
        y: 484,
        look: WOMAN,
        face: "happy",
        pose: { lean: 5, near: { to: [240, 236] }, far: { to: [296, 176] } },
        holds: { near: props.bowl("#e2574c"), far: line("M-8 -14L22 14", "#9a5b34", 8) },
      }),
    [260, 232],
    1.25,
  ),
  scene_makebed: closer(
    room("#eef0fa") +
      view(256, 180, "day", 0.7) +
      person({
        x: 90,
        y: 440,
        height: 370,
        look: WOMAN,
        pose: { lean: 8, near: { to: [166, 250] }, far: { to: [176, 254] } },
      }) +
      person({
        x: 422,
        y: 440,
        height: 380,
        facing: "left",
        look: MAN,
        pose: { lean: 8, near: { to: [346, 250] }, far: { to: [336, 254] } },
      }) +
      bed(256, 490) +
      shape(
        "M160 246Q256 290 352 246Q372 330 404 398Q360 380 322 398T236 398T108 398Q142 330 160 246Z",
        "#8fc1e3",
      ) +
      line("M190 262Q176 340 152 386M256 276V386M322 262Q338 340 362 380", "#c9e2f3", 7) +
      disc(162, 250, 10, "#f3c8a0") +
      disc(350, 250, 10, "#f3c8a0"),
    [256, 290],
    1.06,
  ),
  scene_ironclothes: closer(
    room("#f7e8dc") +
      line("M396 96H500", "#8a939e", 7) +
      fluent("t-shirt", 390, 88, 110) +
      line("M250 490L400 316M400 490L250 316", "#7f8a96", 9) +
      band(
        [
          [214, 312, 10],
          [440, 312, 10],
        ],
        "#f4f1ea",
      ) +
      shape("M250 302H430V360Q390 372 350 358T250 360Z", "#8fc1e3") +
      person({
        x: 130,
        y: 484,
        look: FRIEND,
        pose: { lean: 6, near: { to: [268, 254] }, far: { to: [240, 298] } },
        holds: { near: at(iron(), { x: 10, y: 20 }) },
      }) +
      steam(350, 286, 0.4),
    [256, 280],
    1.04,
  ),
  scene_cleanwindow: closer(
    room("#fbeedb") +
      view(340, 380, "day", 1.7) +
      person({
        x: 120,
        y: 490,
        look: MAN,
        pose: { near: { to: [236, 190] }, far: [10, 50] },
        holds: { near: fluent("sponge", -14, -24, 50) },
      }) +
      bubbles([
        [260, 200, 12],
        [284, 190, 9],
        [276, 216, 8],
        [300, 206, 11],
      ]) +
      fluent("bucket", 210, 400, 90),
    [256, 290],
    1.03,
  ),
  scene_washcar: closer(
    pavement() +
      fluent("automobile", 180, 210, 310) +
      bubbles([
        [230, 330, 16],
        [254, 318, 13],
        [246, 346, 13],
        [290, 300, 12],
        [300, 344, 16],
        [326, 336, 12],
      ]) +
      fluent("bucket", 22, 420, 80) +
      person({
        x: 120,
        y: 496,
        look: { ...MAN, sleeves: "short" },
        face: "happy",
        pose: { lean: 12, near: { to: [226, 320] } },
        holds: { near: fluent("sponge", -10, -24, 46) },
      }),
    [256, 300],
    1.1,
  ),
  scene_bakecake:
    wall("#f6e4ea") +
    view(256, 150, "day", 0.6) +
    person({
      x: 384,
      y: 450,
      from: "hips",
      height: 700,
      facing: "front",
      look: { ...WOMAN, chest: apron("#f4f1ea") },
      face: "happy",
      pose: { near: [20, 10], far: { to: [330, 350] } },
      holds: { far: line("M10 -34L-14 60", "#8a939e", 7) },
    }) +
    person({
      x: 124,
      y: 450,
      from: "hips",
      height: 600,
      facing: "front",
      look: GIRL,
      face: "happy",
      pose: { near: { to: [206, 330] }, far: { to: [90, 364] } },
      holds: { near: fluent("strawberry", -6, -18, 30) },
    }) +
    worktop(396) +
    disc(212, 462, 84, "#a9bccb", 20) +
    box(148, 384, 128, 74, "#f6dcae", 16) +
    box(148, 416, 128, 14, "#e88b9c", 0) +
    disc(212, 388, 64, "#fff", 18) +
    [176, 212, 248].map((x) => fluent("strawberry", x - 15, 358, 32)).join("") +
    shape("M300 406H396Q392 462 348 462Q304 462 300 406Z", "#5fb8c4") +
    disc(348, 406, 48, "#fff6dc", 12) +
    fluent("egg", 406, 418, 44) +
    fluent("egg", 440, 426, 44) +
    fluent("butter", 20, 404, 76),
  scene_sewbutton:
    wall("#e7f3ee") +
    view(96, 190, "day", 0.85) +
    bust({
      y: 500,
      height: 760,
      look: { ...MAN, glasses: true },
      face: "reading",
      pose: { near: { to: [372, 300] }, far: { to: [176, 404] } },
      holds: { near: line("M-16 14L12 -10", "#8a939e", 4) },
    }) +
    worktop(412) +
    shape("M176 394L236 380H300L364 396L392 452L350 470L340 446V494H200V446L188 470L146 452Z", "#f6d58a") +
    shape("M236 380L268 414L300 380L286 374H250Z", "#e3b45a") +
    line("M268 414V494", "#e3b45a", 4) +
    disc(268, 432, 9, "#fff") +
    disc(268, 466, 9, "#fff") +
    line("M268 432Q330 400 348 324", "#3f6fe0", 3.5) +
    fluent("thread", 410, 404, 84) +
    [36, 66, 92].map((x, i) => disc(x, 446 + (i % 2) * 16, 10, ["#fff", "#8fc9ea", "#e88b9c"][i]!)).join(""),
  scene_fixchair: closer(
    room() +
      chair(368, 484, { mirror: true }) +
      fluent("toolbox", 424, 414, 80) +
      person({
        x: 190,
        y: 486,
        look: OLD_MAN,
        pose: { ...POSES.kneel, lean: 10, near: { to: [300, 344] }, far: { to: [322, 404] } },
        holds: { near: at(fluent("hammer", -70, -64, 76), { mirror: true }) },
      }) +
      line("M344 372V386", "#59616d", 5),
    [280, 330],
    1.12,
  ),
  scene_sorttrash: closer(
    pavement() +
      bin(250, "#5dae5a", "banana") +
      bin(350, "#3f8fd2", "newspaper") +
      bin(450, "#e0a23c", "canned-food") +
      person({
        x: 110,
        y: 496,
        look: LADY,
        pose: { lean: 4, near: { to: [228, 268] }, far: [10, 20] },
        holds: {
          near:
            shape(
              "M-5 -14H5L8 6Q24 14 24 34Q10 30 4 18Q6 34 -2 44Q-10 32 -6 18Q-14 28 -26 28Q-24 10 -8 6Z",
              "#f3cf3c",
            ) + shape("M-4 -20H4V-12H-4Z", "#8a6a3a"),
        },
      }),
    [256, 300],
    1.1,
  ),
  scene_washdog: closer(
    tiledRoom("#e4f0ea") +
      at(fluent("dog", -100, -100, 200), { x: 360, y: 316, mirror: true }) +
      shape("M220 380H484Q476 476 440 476H264Q228 476 220 380Z", "#8fc1e3") +
      box(210, 370, 284, 18, "#c9e2f3", 9) +
      bubbles([
        [322, 300, 13],
        [344, 292, 16],
        [368, 300, 13],
        [262, 366, 15],
        [290, 360, 18],
        [320, 366, 16],
        [350, 360, 18],
        [384, 366, 16],
        [414, 360, 17],
        [444, 366, 14],
      ]) +
      person({
        x: 130,
        y: 490,
        look: { ...MAN, sleeves: "short" },
        face: "happy",
        pose: { ...POSES.kneel, lean: 18, near: { to: [312, 296] } },
        holds: { near: fluent("sponge", -12, -26, 46) },
      }),
    [256, 320],
    1.15,
  ),
  scene_packsuitcase: closer(
    room("#f3e3ef") +
      view(256, 180, "morning", 0.7) +
      bed(330, 490) +
      box(286, 270, 170, 100, "#2f6fae", 12) +
      box(296, 280, 150, 80, "#bcd8ef", 8) +
      fluent("socks", 300, 316, 56) +
      fluent("jeans", 352, 314, 60) +
      fluent("camera", 400, 322, 50) +
      box(280, 352, 182, 48, "#3f8fd2", 10) +
      person({
        x: 140,
        y: 492,
        look: WOMAN,
        face: "happy",
        pose: { lean: 10, near: { to: [272, 292] }, far: { to: [282, 284] } },
        holds: { near: fluent("t-shirt", -8, -30, 74) },
      }),
    [256, 290],
    1.1,
  ),
  scene_makesoup: closer(
    tiledRoom("#f6ecd9") +
      kitchenUnit(454, 484) +
      fluent("ear-of-corn", 372, 232, 52) +
      fluent("carrot", 412, 236, 48) +
      fluent("poultry-leg", 452, 234, 50) +
      stove(262, 484) +
      steam(262, 150, 0.5) +
      box(206, 196, 112, 88, "#d9534f", 14) +
      box(190, 216, 18, 14, "#a83c39", 6) +
      box(316, 216, 18, 14, "#a83c39", 6) +
      disc(262, 198, 56, "#a83c39", 12) +
      disc(262, 199, 49, "#f3c46a", 8) +
      person({
        x: 100,
        y: 484,
        look: OLD_WOMAN,
        face: "happy",
        pose: { lean: 6, near: { to: [232, 158] }, far: { to: [194, 250] } },
        holds: { near: line("M-12 -24L16 44", "#8a939e", 7) },
      }),
    [256, 250],
    1.08,
  ),
  scene_wrapgift:
    wall("#e3f0ec") +
    clock(80, 90, 7) +
    person({
      x: 256,
      y: 326,
      from: "hips",
      height: 570,
      facing: "front",
      look: LADY,
      face: "happy",
      pose: { near: [24, -32], far: [24, -32] },
    }) +
    worktop(396) +
    fluent("wrapped-gift", 176, 316, 160) +
    fluent("scissors", 380, 400, 84) +
    at(box(-60, -15, 120, 30, "#e88b9c", 8) + disc(60, 0, 8, "#fff", 15), { x: 84, y: 446, turn: -10 }),
  scene_hangpicture: closer(
    room("#e8eefa") +
      at(fluent("framed-picture", -65, -65, 130), { x: 262, y: 186, turn: 6 }) +
      person({
        x: 140,
        y: 490,
        look: MAN,
        pose: { near: { to: [212, 232] }, far: { to: [206, 160] } },
      }) +
      person({
        x: 420,
        y: 490,
        height: 420,
        facing: "left",
        look: WOMAN,
        face: "friendly",
        pose: { near: { to: [344, 170] } },
        hands: { near: "point" },
      }),
    [256, 280],
    1.1,
  ),
  scene_makejuice: closer(
    tiledRoom("#fdf0da") +
      view(400, 150, "morning", 0.6) +
      kitchenUnit(350, 484) +
      at(appliance.juicer!, { x: 250, y: 98, scale: 0.37 }) +
      person({
        x: 140,
        y: 484,
        look: LADY,
        face: "happy",
        pose: { near: { to: [250, 240] }, far: [10, 40] },
        holds: { near: fluent("tangerine", -12, -22, 46) },
      }),
    [260, 232],
    1.25,
  ),
  scene_picnic: closer(
    park() +
      shape("M40 430H472L512 506H0Z", "#f4f1ea") +
      shape(
        "M40 430H94L62 506H0ZM148 430H202L190 506H126ZM310 430H364L386 506H322ZM418 430H472L512 506H450Z",
        "#e88b9c",
      ) +
      fluent("basket", 214, 350, 84) +
      person({
        x: 96,
        y: 456,
        from: "hips",
        height: 400,
        look: FRIEND,
        face: "happy",
        pose: { lean: -6, near: { to: [176, 350] }, far: [10, 50], nearLeg: [122, 8], farLeg: [114, 14] },
        holds: { near: fluent("sandwich", -14, -34, 46) },
      }) +
      person({
        x: 416,
        y: 456,
        from: "hips",
        height: 390,
        facing: "left",
        look: WOMAN,
        face: "happy",
        pose: { lean: -6, near: { to: [336, 350] }, far: [10, 50], nearLeg: [122, 8], farLeg: [114, 14] },
        holds: { near: props.glass("#f3a53c") },
      }) +
      disc(256, 472, 48, "#8fb0cc", 13) +
      disc(256, 469, 44, "#fff", 11) +
      fluent("watermelon", 220, 420, 46) +
      fluent("strawberry", 258, 432, 32),
    [256, 360],
    1.2,
  ),
  scene_hiking: closer(
    box(0, 0, 512, 512, "#cfeaf8", 0) +
      fluent("sun", 196, 96, 66) +
      shape("M230 440L400 110L580 440Z", "#8fa3b8") +
      shape("M400 110L360 188L388 204L408 182L440 188Z", "#f2f7fb") +
      shape("M0 512V430Q180 430 300 370T512 270V512Z", "#7fbf6a") +
      fluent("evergreen-tree", 20, 290, 130) +
      [0, 1].map((i) => hiker(130 + i * 180, 470 - i * 66, i === 1)).join(""),
    [256, 300],
    1.2,
  ),
  scene_camping: closer(
    park() +
      shape("M230 450L360 220L506 450Z", "#f0913c") +
      shape("M360 220L506 450H446Z", "#d9772a") +
      shape("M320 450L360 290L400 450Z", "#6b4a33") +
      line("M360 220L206 440", "#fff", 4) +
      line("M200 424L214 468", "#59616d", 9) +
      person({
        x: 90,
        y: 490,
        look: MAN,
        pose: { ...POSES.kneel, lean: 22, near: { to: [160, 384] }, far: { to: "knee" } },
        holds: { near: at(fluent("hammer", -66, -58, 72), { mirror: true }) },
      }),
    [256, 330],
    1.12,
  ),
  scene_snowman: closer(
    box(0, 0, 512, 512, "#b9cde0", 0) +
      fluent("snowflake", 60, 130, 34) +
      fluent("snowflake", 410, 150, 34) +
      fluent("snowflake", 340, 120, 26) +
      disc(110, 500, 300, "#fff", 130) +
      disc(420, 510, 300, "#f2f7fb", 130) +
      disc(256, 400, 86, "#dfe9f2") +
      disc(256, 396, 82, "#fff") +
      disc(256, 270, 60, "#dfe9f2") +
      disc(256, 267, 57, "#fff") +
      disc(236, 256, 6, "#33302f") +
      disc(276, 256, 6, "#33302f") +
      shape("M256 268L306 280L256 284Z", "#f0873c") +
      box(216, 312, 80, 22, "#e2574c", 10) +
      box(276, 316, 22, 62, "#e2574c", 8) +
      [360, 396, 432].map((y) => disc(256, y, 7, "#33302f")).join("") +
      person({
        x: 110,
        y: 496,
        height: 330,
        look: { ...BOY, ...WARM, top: "#3f8fd2" },
        face: "happy",
        pose: { near: { to: [200, 310] } },
      }) +
      person({
        x: 410,
        y: 496,
        height: 330,
        facing: "left",
        look: { ...GIRL, ...WARM, top: "#d9415e" },
        face: "happy",
        pose: { near: { to: [318, 240] } },
      }),
    [256, 330],
    1.2,
  ),
  scene_paintwall: closer(
    room("#f4f1ea") +
      shape("M196 0H512V386H200Q214 350 196 310T204 230H150V186H204Q190 120 200 80T196 0Z", "#9fd0c0") +
      person({
        x: 110,
        y: 490,
        look: { ...FRIEND, hat: props.cap("#f0b145") },
        pose: { near: { to: [184, 286] }, far: { to: [176, 310] } },
        holds: {
          near: line("M0 34L0 -46Q0 -56 10 -56H38V-78", "#59616d", 6) + box(4, -100, 68, 26, "#7dbba8", 10),
        },
      }) +
      at(shape("M-44 -60H44L36 0H-36Z", "#b9c3cc") + disc(0, -60, 44, "#7dbba8", 10), { x: 320, y: 480 }) +
      fluent("ladder", 390, 330, 150),
    [256, 270],
    1.04,
  ),
  scene_makesandwich:
    wall("#fff1d2") +
    view(100, 180, "morning", 0.85) +
    person({
      x: 256,
      y: 450,
      from: "hips",
      height: 720,
      facing: "front",
      look: MAN,
      face: "happy",
      pose: { near: { to: [320, 360] }, far: { to: [196, 360] } },
    }) +
    worktop(396) +
    fluent("bread", 20, 390, 84) +
    fluent("cheese-wedge", 110, 410, 70) +
    fluent("sandwich", 196, 360, 120) +
    fluent("tomato", 340, 410, 66) +
    fluent("leafy-green", 420, 400, 80),
  scene_refuel:
    pavement() +
    box(0, 30, 512, 44, "#e2574c", 0) +
    box(0, 70, 512, 14, "#fff", 0) +
    box(470, 84, 22, 400, "#e6ecf0", 0) +
    fluent("automobile", -50, 210, 300) +
    fluent("fuel-pump", 354, 300, 190) +
    person({
      x: 310,
      y: 500,
      height: 400,
      facing: "left",
      look: MAN,
      pose: { lean: 4, near: { to: [250, 338] } },
      holds: { near: line("M24 -6H-4V20", "#3f4650", 9) },
    }) +
    line("M256 356Q290 470 360 430T398 372", "#3f4650", 7),
};

/**
 * By the time this line runs, the scenes have been drawn: importing the module does the work once,
 * and later reads by key just fetch a finished result. It also means that an exception in any one
 * scene stops the whole module from loading, not just that picture. A new scene needs nothing more
 * than a key in the map above.
 */
export default scenes3;
