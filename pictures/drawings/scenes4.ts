/*
 * Paints encounters in public places, such as a clinic, a shop, a bus or a library, as strings of
 * SVG markup on a 512 by 512 canvas. Pieces are added from back to front. In the scenes that use
 * longCounter, the person serving is painted before it and the customer after it, so the counter
 * hides one and stands behind the other. Hand targets given as "to" are picture coordinates,
 * whereas things under "holds" use small coordinates of their own around the hand. Shelf contents
 * are laid out by arithmetic on an index, so they come out the same on every load.
 */
import { BOY, FRIEND, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { type Look, type Person, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, inside } from "../parts";
import { chair, door, room, shelf, stool, street, table, tiledRoom } from "../places";
import * as props from "../props";
import { clock, closer, pavement, view, wall } from "../scenery";
import { band, box, disc, line, type Point, shade, shape } from "../shapes";

/** A counter that reaches to the right edge of the picture or to the given point. */
const longCounter = (x: number, y: number, colour: string, right = 520): Drawing =>
  box(x + 8, y + 8, right - x - 16, 512 - y, colour, 4) +
  box(x + 30, y + 38, right - x - 60, 100, shade(colour, -0.16), 8) +
  box(x, y, right - x, 18, shade(colour, 0.25), 7);

/**
 * Worn in two ways. The doctor and the dentist use it without a cast member, so their remaining
 * features are left to the defaults of person. Elsewhere it is spread after one, as in { ...MAN,
 * ...WHITE_COAT }, which keeps the face and hair of the cast member but replaces top, bottom and
 * wears; the reverse order would let the cast member's clothes win. A later key can still change
 * one part: scene_bloodpressure sets top to "#9fd0de" after the spread and keeps the coat cut and
 * the bottom colour.
 */
const WHITE_COAT: Look = { top: "#f7fafc", bottom: "#5b6b86", wears: "coat" };
/**
 * Sets two colours and no cut, so a cast member it is spread over keeps their own kind of clothes.
 * In scene_hotelcheckin a later top replaces the blue one, which leaves just the bottom colour
 * from here. The caps in scene_reportlost and scene_checkticket repeat the bottom colour "#27406b"
 * as a literal, so changing it here means changing it there as well.
 */
const UNIFORM: Look = { top: "#34548a", bottom: "#27406b" };

/** For heads from the side. */
const faceMask =
  shape("M0 12Q14 6 31 10L28 26Q18 40 4 38Q-6 26 0 12Z", "#8fc9ea") + line("M0 14L-16 6", "#8fc9ea", 2.5);

/** The sign of eye charts: three arms that point to the right, turned by the given degrees. */
const chartSign = (x: number, y: number, size: number, turn: number): Drawing =>
  at(
    box(-12, -12, 5, 24, "#333a46", 0) +
      [-12, -2.5, 7].map((dy) => box(-12, dy, 24, 5, "#333a46", 0)).join(""),
    {
      x,
      y,
      scale: size / 24,
      turn,
    },
  );

/**
 * The balloon fills a square whose top left corner is (x, y). The things are moved to the middle
 * of its width but to 45 percent of its height, because the tail takes up room at the bottom. They
 * must be drawn around (0, 0) and at their final size, since no scale is passed on. In bubble(160,
 * 20, 190, ...) the origin lands at (255, 105.5), so the key drawn at -40, -40 with size 80 covers
 * x 215 to 295 and y 65.5 to 145.5. A bigger balloon therefore does not enlarge what is in it.
 */
const bubble = (x: number, y: number, size: number, things: Drawing): Drawing =>
  fluent("speech-balloon", x, y, size) + at(things, { x: x + size / 2, y: y + size * 0.45 });

/** Boxes, bottles and jars on the boards of a shelf at the given place. */
const medicines = (x: number, y: number): Drawing =>
  each(
    [-108, -210, -308].flatMap((board) =>
      [-70, -36, -2, 32, 66].map((dx): Point => [x + dx, y + board + 88]),
    ),
    (px, py, i) => {
      // The index i runs on over three boards of five places, 0 to 14, and picks both colour and
      // shape. The step of 3 visits the four colours in the order 0, 3, 2, 1, so neighbours
      // differ. An even i gives colour 0 or 2 and a box; an odd i gives 3 or 1 and a bottle, so
      // boxes are blue or green and bottles pink or orange. As five is odd, the pattern flips from
      // one board to the next: the second starts at i = 5 with a bottle. py is the foot of the
      // item, so the parts are measured upwards from it.
      const colour = ["#8fc9ea", "#f0a04b", "#5dab62", "#e88b9c"][(i * 3) % 4]!;
      return i % 2
        ? box(px - 12, py - 42, 24, 42, colour, 5) +
            box(px - 8, py - 50, 16, 10, "#fff", 3) +
            box(px - 12, py - 28, 24, 12, "#fff", 0)
        : box(px - 15, py - 34, 30, 34, colour, 3) + box(px - 15, py - 24, 30, 8, "#fff", 0);
    },
  );

/**
 * Uses the same board offsets as medicines: adding 88 to -108, -210 and -308 puts the feet 20, 122
 * and 220 above y. Both lists must be changed together if the boards of the shelf move. Nine books
 * per board stand 18.5 apart and are 16 wide, which leaves gaps of 2.5 and fills x - 82 to x + 82
 * evenly about the middle. For books(96, 420) the first book starts at x 14 with its foot at y
 * 400, and the last one ends at x 178. Pass the same x and y as for the shelf, and paint the books
 * after it.
 */
const books = (x: number, y: number): Drawing =>
  each(
    [-108, -210, -308].flatMap((board) =>
      Array.from({ length: 9 }, (_, i): Point => [x - 82 + i * 18.5, y + board + 88]),
    ),
    (px, py, i) => {
      // Gives heights from 58 to 75 without randomness. Since 7 and 18 share no factor, 18 books
      // in a row all differ: i = 0 to 5 gives 58, 65, 72, 61, 68, 75. The third board starts at i
      // = 18 and repeats the heights of the first, but its colours differ, because they repeat
      // after five books. The tallest book stays below the next board's books, whose feet are at
      // least 98 higher. The height is also subtracted from py in the box, so that books of
      // different heights stand on one line.
      const high = 58 + ((i * 7) % 18);
      return box(
        px,
        py - high,
        16,
        high,
        ["#e2574c", "#4f86c6", "#f0b145", "#5d9b7c", "#a56aa8"][(i * 3) % 5]!,
        2,
      );
    },
  );

/** Faces right like a chair; its seat is as high. */
const busSeat = (x: number, y: number): Drawing =>
  at(
    box(-8, -80, 16, 80, "#7c8794", 3) +
      band(
        [
          [-48, -196, 12],
          [-38, -92, 14],
        ],
        "#2f6fa8",
      ) +
      band(
        [
          [-38, -88, 13],
          [38, -88, 13],
        ],
        "#3f8fd2",
      ),
    { x, y },
  );

/**
 * Placed to fit between the two adults of scene_parentchild, so its numbers depend on theirs. Her
 * near hand goes to (366, 320), and the man at x 420 has his far hand at (366, 316), which makes
 * them hold hands; move one and the other must follow. Her other arm is raised with an open hand
 * towards the woman on the left, who raises hers in return. At 270 high she is well below the
 * man's 410, yet both have y 490, so they stand on the same ground.
 */
const schoolgirl: Person = {
  x: 298,
  y: 490,
  height: 270,
  facing: "left",
  look: GIRL,
  face: "happy",
  pose: { near: { to: [366, 320] }, far: [130, 170] },
  hands: { far: "open" },
};

/**
 * Several scenes rely on matching numbers. A mirror is a disc for the glass plus a path of the
 * same ellipse for inside: 420 - 74 and 420 + 74 give the 346 and 494 at the barber's. The stairs
 * in scene_neighborhelp rise 38 per step, and y plus height is 512 for each, so they all reach the
 * bottom edge. Their tops are at 452, 414 and 376 for the first three, and the leg targets at 442,
 * 404 and 366 lie 10 above them. In scene_eyetest the signs shrink from 46 to 17 while their
 * number per row grows from one to four.
 */
const scenes4: Drawings = {
  seeingdoctor: closer(
    room("#cfe3ea", "#b9c8cf") +
      view(230, 200, "day", 0.8) +
      person({
        x: 424,
        y: 480,
        height: 400,
        facing: "left",
        look: LADY,
        pose: { near: { to: [352, 300] }, far: [4, 10] },
      }) +
      chair(130, 480, { colour: "#7c8794" }) +
      stool(306, 480, { colour: "#e0aa70" }) +
      person({
        x: 306,
        y: 372,
        from: "hips",
        height: 300,
        facing: "left",
        look: { ...BOY, top: "#5fb8c4" },
        pose: { near: [10, 50], far: [14, 56], nearLeg: [84, 4], farLeg: [80, 10] },
      }) +
      line("M160 232Q180 330 230 324T280 312", "#3b4a5b", 5) +
      person({
        x: 130,
        y: 480,
        look: { ...WHITE_COAT, glasses: true },
        face: "friendly",
        pose: { ...POSES.sit, lean: 6, near: { to: [280, 308] } },
        holds: { near: disc(8, 2, 9, "#8a95a3") },
      }),
    [270, 300],
    1.16,
  ),
  gettinghaircut: closer(
    room("#e9dff0", "#a9b3bd") +
      disc(420, 190, 84, "#8a5a3a", 116) +
      disc(420, 190, 74, "#d6ecf8", 106) +
      inside(
        "barber-mirror",
        "M346 190A74 106 0 0 1 494 190A74 106 0 0 1 346 190Z",
        person({
          x: 420,
          y: 400,
          from: "hips",
          height: 500,
          facing: "front",
          look: { ...MAN, top: "#8fc9ea" },
        }),
      ) +
      box(340, 326, 172, 18, "#8a5a3a", 6) +
      box(356, 344, 156, 40, "#a9703f", 4) +
      box(204, 384, 70, 20, "#7c8794", 5) +
      box(228, 400, 20, 70, "#8a95a3", 4) +
      disc(238, 478, 50, "#7c8794", 9) +
      band(
        [
          [172, 260, 10],
          [186, 384, 14],
          [280, 390, 12],
        ],
        "#b5443c",
      ) +
      person({ x: 226, y: 378, from: "hips", look: MAN, pose: { ...POSES.sit, nearLeg: [84, 10] } }) +
      band(
        [
          [230, 262, 16],
          [196, 330, 16],
          [200, 388, 14],
          [326, 396, 16],
          [312, 350, 14],
        ],
        "#8fc9ea",
      ) +
      person({
        x: 92,
        y: 484,
        height: 410,
        look: { ...WOMAN, top: "#3f4650", hair: "ponytail" },
        pose: { lean: 4, near: { to: [168, 196] }, far: { to: [206, 138] } },
        holds: {
          near: at(fluent("scissors", -28, -10, 56), { turn: -90 }),
          far: box(-10, 4, 44, 9, "#8a4f8e", 3),
        },
      }),
    [240, 270],
    1.15,
  ),
  scene_supermarketcheckout: closer(
    room("#f3ead9", "#cfd6de") +
      [96, 168].map((y) => box(176, y, 200, 10, "#c98d55", 3)).join("") +
      each(
        [0, 1, 2, 3, 4].flatMap((i) => [96, 168].map((y): Point => [180 + i * 39, y - 42])),
        (x, y, i) =>
          fluent(
            ["canned-food", "cookie", "beverage-box", "honey-pot", "cheese-wedge"][(i * 2) % 5]!,
            x,
            y,
            40,
          ),
      ) +
      person({
        x: 416,
        y: 484,
        facing: "left",
        look: { ...FRIEND, top: "#e2574c" },
        face: "friendly",
        pose: { near: { to: [324, 256] }, far: [20, 60] },
        holds: { near: box(-4, -20, 34, 16, "#333a46", 5) + box(-6, -8, 13, 30, "#59616d", 5) },
      }) +
      longCounter(196, 318, "#6aa7a0") +
      box(220, 310, 292, 10, "#3f4650", 4) +
      fluent("glass-of-milk", 344, 256, 58) +
      fluent("bread", 388, 258, 58) +
      fluent("red-apple", 440, 262, 50) +
      line("M260 240L292 246", "#ff5a4f", 4) +
      person({
        x: 130,
        y: 490,
        look: LADY,
        face: "happy",
        pose: { near: { to: [246, 252] }, far: [4, 10] },
        holds: { near: props.phone(), far: props.bag("#5d9b7c") },
      }),
    [270, 240],
    1.2,
  ),
  scene_dental: closer(
    tiledRoom("#d9eee8") +
      line("M250 0L250 60L300 110", "#8f9ba8", 10) +
      shape("M266 94L326 124L312 150L252 120Z", "#5c7fa3") +
      `<g opacity=".5">${shape("M254 126L312 154L262 350L170 330Z", "#fff6c4")}</g>` +
      box(290, 440, 40, 40, "#8a95a3", 4) +
      disc(310, 484, 80, "#7c8794", 10) +
      band(
        [
          [150, 378, 14],
          [296, 446, 16],
        ],
        "#4f9fb5",
      ) +
      band(
        [
          [296, 446, 16],
          [460, 440, 14],
        ],
        "#4f9fb5",
      ) +
      person({
        x: 306,
        y: 414,
        from: "hips",
        look: WOMAN,
        face: "eating",
        pose: { lean: -60, head: -50, near: [10, 70], far: [10, 70], nearLeg: [88, 80], farLeg: [86, 82] },
      }) +
      stool(64, 484, { colour: "#7c8794" }) +
      person({
        x: 64,
        y: 484,
        look: { ...WHITE_COAT, hat: faceMask },
        pose: {
          ...POSES.sit,
          lean: 8,
          near: { to: [196, 284], elbow: "up" },
          far: { to: [222, 292], elbow: "up" },
        },
        holds: {
          near: line("M0 0L4 40", "#8a95a3", 5) + disc(5, 44, 7, "#dfe9f2"),
          far: line("M0 0L-12 32", "#8a95a3", 4),
        },
      }),
    [230, 290],
    1.2,
  ),
  scene_eyetest: closer(
    room("#dfe6f3", "#c9b08a") +
      box(222, 56, 130, 232, "#fff", 8) +
      chartSign(287, 96, 46, 0) +
      [-1, 1].map((s) => chartSign(287 + s * 24, 150, 32, s * 90)).join("") +
      [-1, 0, 1].map((s) => chartSign(287 + s * 34, 196, 24, s * 90 + 180)).join("") +
      [-1.5, -0.5, 0.5, 1.5].map((s) => chartSign(287 + s * 27, 236, 17, s * 180)).join("") +
      person({
        x: 440,
        y: 484,
        facing: "left",
        look: { ...WOMAN, ...WHITE_COAT },
        face: "friendly",
        pose: { near: { to: [360, 190] }, far: [4, 10] },
        holds: { near: line("M12 4L44 -92", "#8a5a3a", 5) },
      }) +
      person({
        x: 76,
        y: 484,
        look: OLD_MAN,
        pose: { far: [50, 90], near: { to: [132, 130] } },
        hands: { far: "point" },
        holds: { near: line("M0 0L-18 -22", "#333a46", 7) + disc(-24, -30, 15, "#333a46") },
      }),
    [256, 240],
    1.08,
  ),
  scene_neighborhelp: closer(
    wall("#efe4d0") +
      view(100, 210, "day", 0.8) +
      door(456, 260, { scale: 0.5 }) +
      [0, 1, 2, 3, 4]
        .map((i) => box(140 + i * 76, 452 - i * 38, 400, 60 + i * 38, i % 2 ? "#b9ae9b" : "#cabfac", 0))
        .join("") +
      box(0, 492, 160, 20, "#a89d8a", 0) +
      line("M160 330L470 170", "#8a5a3a", 10) +
      line("M170 326V452M246 286V414M322 248V376M398 208V338", "#b98250", 5) +
      person({
        x: 286,
        y: 270,
        from: "hips",
        height: 320,
        look: OLD_WOMAN,
        face: "happy",
        pose: {
          lean: 8,
          near: [30, 60],
          far: { to: [340, 240] },
          nearLeg: { to: [326, 366] },
          farLeg: { to: [262, 404] },
        },
        holds: { near: at(props.cane(), { scale: 1.15 }) },
      }) +
      person({
        x: 124,
        y: 334,
        from: "hips",
        height: 350,
        look: MAN,
        face: "friendly",
        pose: {
          lean: 8,
          near: [20, 30],
          far: [60, 70],
          nearLeg: { to: [176, 442] },
          farLeg: { to: [88, 482] },
        },
        holds: { near: props.shopping(), far: props.bag("#5fa8d3") },
      }),
    [220, 300],
    1.25,
  ),
  scene_reportlost:
    wall("#d5e0ec") +
    clock(70, 76, 5) +
    person({
      x: 110,
      y: 560,
      from: "hips",
      height: 740,
      look: WOMAN,
      face: "worried",
      pose: { near: [50, 110], far: [10, 60] },
      hands: { near: "open" },
    }) +
    person({
      x: 410,
      y: 560,
      from: "hips",
      height: 740,
      facing: "left",
      look: { ...UNIFORM, hat: props.cap("#27406b") },
      face: "serious",
      pose: { lean: 4, near: { to: [318, 430] }, far: { to: [270, 440] } },
      holds: { near: line("M-6 14L6 -34", "#e2574c", 7) },
    }) +
    bubble(160, 20, 190, fluent("key", -40, -40, 80)) +
    box(0, 450, 512, 62, "#a9703f", 0) +
    box(0, 442, 512, 18, "#c98d55", 0) +
    shape("M250 436L360 436L376 452L236 452Z", "#fff"),
  scene_tryclothes: closer(
    room("#f7e8dc") +
      disc(424, 240, 80, "#c98d55", 170) +
      disc(424, 240, 68, "#d6ecf8", 158) +
      inside(
        "shop-mirror",
        "M356 240A68 158 0 0 1 492 240A68 158 0 0 1 356 240Z",
        person({
          x: 424,
          y: 400,
          height: 330,
          facing: "front",
          look: { ...LADY, top: "#d9415e", wears: "coat" },
          face: "happy",
        }),
      ) +
      person({
        x: 276,
        y: 486,
        look: { ...LADY, top: "#d9415e", wears: "coat" },
        face: "happy",
        pose: { near: { to: "hip" }, far: [20, 60] },
      }) +
      line("M0 96L120 96", "#8a939e", 8) +
      person({
        x: 90,
        y: 486,
        look: { ...WOMAN, top: "#3f4650" },
        face: "friendly",
        pose: { near: { to: [168, 230] }, far: [10, 20] },
        holds: { near: line("M0 0L0 12M-26 26L0 12L26 26", "#8a939e", 5) + noto("coat", -52, 14, 130) },
      }),
    [256, 270],
    1.1,
  ),
  scene_parentchild: closer(
    pavement() +
      fluent("school", 40, 20, 400) +
      clock(239, 204, 4, 0, 1) +
      person({
        x: 420,
        y: 490,
        height: 410,
        facing: "left",
        look: MAN,
        face: "happy",
        pose: { near: [-12, -6], far: { to: [366, 316] } },
        holds: { near: at(fluent("backpack", -36, -6, 84), {}) },
      }) +
      person(schoolgirl) +
      person({
        x: 110,
        y: 488,
        height: 400,
        look: { ...WOMAN, glasses: true, wears: "skirt" },
        face: "happy",
        pose: { near: [4, 10], far: [110, 170] },
        hands: { far: "open" },
      }),
    [256, 280],
    1.1,
  ),
  scene_askway: closer(
    pavement() +
      noto("hospital", 370, 226, 134) +
      bubble(128, 52, 130, noto("hospital", -30, -32, 60)) +
      person({
        x: 276,
        y: 492,
        height: 410,
        facing: "left",
        look: OLD_MAN,
        face: "friendly",
        pose: { near: { to: [372, 214] }, far: [6, 12] },
        hands: { near: "point" },
      }) +
      person({
        x: 96,
        y: 492,
        height: 410,
        look: LADY,
        pose: { near: { to: [162, 262] }, far: { to: [170, 250] } },
        holds: { near: noto("world-map", -24, -46, 80) },
      }),
    [256, 280],
    1.1,
  ),
  scene_walkelderly: closer(
    street() +
      box(0, 380, 512, 132, "#7c848f", 0) +
      [0, 1, 2, 3, 4].map((i) => shape(`M${20 + i * 104} 392h56l-14 120h-72Z`, "#fff")).join("") +
      box(452, 130, 12, 250, "#59616d", 4) +
      box(424, 60, 68, 124, "#333a46", 12) +
      disc(458, 92, 22, "#6b4a4a") +
      disc(458, 150, 24, "#37c871") +
      fluent("automobile", -60, 270, 170) +
      person({
        x: 310,
        y: 484,
        height: 400,
        look: OLD_MAN,
        face: "happy",
        pose: { ...POSES.walk, lean: 10, near: [18, 44] },
        holds: { near: at(props.cane(), { scale: 1.5 }) },
      }) +
      person({
        x: 190,
        y: 488,
        height: 420,
        look: LADY,
        face: "friendly",
        pose: { ...POSES.walk, near: [-6, 4], far: { to: [312, 270] } },
      }),
    [256, 280],
    1.1,
  ),
  scene_sendparcel: closer(
    room("#e6efe4", "#cfd6de") +
      shelf(256, 400, { colour: "#a9b3a6" }) +
      each(
        [
          [176, 112],
          [256, 112],
        ],
        (x, y) => fluent("package", x - 8, y - 10, 70),
      ) +
      person({
        x: 404,
        y: 484,
        facing: "left",
        look: { ...FRIEND, top: "#2f8a57", hat: props.cap("#226b42") },
        face: "friendly",
        pose: { near: { to: [322, 272] }, far: { to: [340, 262] } },
      }) +
      longCounter(200, 330, "#c98d55") +
      box(232, 316, 118, 16, "#59616d", 4) +
      disc(291, 316, 56, "#7c8794", 9) +
      fluent("package", 236, 216, 110) +
      person({
        x: 120,
        y: 490,
        look: WOMAN,
        face: "happy",
        pose: { near: { to: [244, 272] }, far: [10, 20] },
      }),
    [260, 240],
    1.2,
  ),
  scene_delivery: closer(
    wall("#f0d9c0") +
      box(0, 460, 512, 52, "#b4bac2", 0) +
      noto("motor-scooter", -30, 290, 200) +
      box(300, 70, 180, 394, "#8a5a38", 6) +
      box(316, 86, 148, 378, "#fff0b8", 0) +
      person({
        x: 400,
        y: 476,
        height: 370,
        facing: "left",
        look: WOMAN,
        face: "happy",
        pose: { near: { to: [318, 282] }, far: { to: [322, 270] } },
      }) +
      person({
        x: 190,
        y: 488,
        height: 400,
        look: { ...MAN, top: "#f0a03c", hat: props.cap("#d9822b") },
        face: "friendly",
        pose: { near: { to: [270, 300] }, far: { to: [276, 290] } },
      }) +
      fluent("package", 248, 230, 92),
    [256, 280],
    1.12,
  ),
  scene_bankcounter:
    wall("#e9e2d2") +
    clock(70, 80, 10) +
    box(180, 30, 340, 340, "#cfe6f0", 8) +
    person({
      x: 360,
      y: 440,
      from: "hips",
      height: 640,
      facing: "front",
      look: { ...WOMAN, ...UNIFORM, chest: shape("M-20 -24L0 10L20 -24Z", "#fff") },
      face: "friendly",
      pose: { near: [14, -50], far: [24, 62] },
    }) +
    line("M180 30V360", "#8f9ba8", 12) +
    `<g opacity=".7">${line("M440 60L400 190M474 60L412 260", "#fff", 8)}</g>` +
    longCounter(-10, 372, "#8a6f52", 530) +
    [0, 1, 2]
      .map((i) =>
        at(box(-42, -22, 84, 44, ["#e88b9c", "#e58093", "#ee9aa9"][i]!, 4) + disc(0, 0, 13, "#f9dbe0"), {
          x: 240 + i * 7,
          y: 364 - i * 5,
          turn: i * 9 - 8,
        }),
      )
      .join("") +
    person({
      x: 70,
      y: 600,
      from: "hips",
      height: 700,
      look: OLD_MAN,
      face: "happy",
      pose: { near: { to: [200, 372] }, far: [10, 30] },
    }),
  scene_ordermeal: closer(
    room("#fbe6d2", "#b97a4b") +
      person({
        x: 256,
        y: 470,
        height: 400,
        facing: "front",
        look: { ...WOMAN, hair: "ponytail", top: "#b5443c" },
        face: "friendly",
        pose: { near: [14, -60], far: [14, -70] },
        holds: { far: box(-14, -24, 44, 52, "#fff", 4), near: line("M0 8L-12 -20", "#3f8fd2", 5) },
      }) +
      chair(86, 484) +
      chair(426, 484, { mirror: true }) +
      person({
        x: 86,
        y: 484,
        look: MAN,
        face: "friendly",
        pose: { ...POSES.sit, near: { to: [166, 280] } },
        holds: { near: props.book("#d0584c") },
      }) +
      person({ x: 426, y: 484, facing: "left", look: LADY, pose: "sit" }) +
      table(256, 484, { scale: 0.95 }) +
      noto("teapot", 250, 274, 60),
    [256, 270],
    1.1,
  ),
  scene_giveseat: closer(
    wall("#dfe7ec") +
      inside("bus-windows", "M-10 90H150V290H-10ZM170 90H340V290H170ZM360 90H520V290H360Z", street()) +
      box(0, 440, 512, 72, "#9aa5b0", 0) +
      line("M0 60H512", "#f0b145", 10) +
      line("M160 0V440", "#f0b145", 10) +
      [60, 288, 440]
        .map(
          (x) =>
            line(`M${x} 62V92`, "#7c8794", 5) +
            `<circle cx="${x}" cy="106" r="14" fill="none" stroke="#7c8794" stroke-width="6"/>`,
        )
        .join("") +
      person({
        x: 236,
        y: 460,
        height: 380,
        look: { ...WOMAN, top: "#4f9fb5" },
        pose: { near: { to: [288, 118] }, far: [4, 10] },
      }) +
      busSeat(226, 484) +
      busSeat(452, 484) +
      person({ x: 452, y: 484, look: { ...FRIEND, glasses: true }, pose: "sit" }) +
      person({
        x: 352,
        y: 490,
        height: 410,
        facing: "left",
        look: MAN,
        face: "friendly",
        pose: { near: { to: [262, 330] }, far: [4, 10] },
        hands: { near: "open" },
      }) +
      person({
        x: 96,
        y: 490,
        height: 390,
        look: OLD_WOMAN,
        face: "happy",
        pose: { lean: 4, near: [14, 30], far: { to: [160, 250] } },
        holds: { near: at(props.cane(), { scale: 1.4 }) },
      }),
    [256, 280],
    1.1,
  ),
  scene_buymedicine:
    wall("#e3f0e8") +
    at(shelf(0, 0, { colour: "#7fb8a0" }) + medicines(0, 0), { x: 256, y: 470, scale: 1.3 }) +
    person({
      x: 90,
      y: 560,
      from: "hips",
      height: 700,
      look: OLD_WOMAN,
      face: "friendly",
      pose: { lean: 4, near: { to: [214, 410] }, far: [10, 30] },
      hands: { near: "open" },
    }) +
    person({
      x: 430,
      y: 560,
      from: "hips",
      height: 740,
      facing: "left",
      look: { ...MAN, ...WHITE_COAT },
      face: "friendly",
      pose: { near: { to: [282, 390] }, far: [10, 60] },
      holds: { near: box(-44, -26, 56, 40, "#4f9fd9", 4) + box(-44, -14, 56, 12, "#fff", 0) },
    }) +
    bubble(
      150,
      0,
      200,
      noto("sun", -62, -34, 58) + noto("crescent-moon", 6, -30, 46) + noto("pill", -18, 12, 40),
    ) +
    box(0, 458, 512, 54, "#cfe6d6", 0) +
    box(0, 448, 512, 18, "#8fbfa5", 0),
  scene_taxi: closer(
    pavement() +
      noto("taxi", 214, 164, 290) +
      person({
        x: 120,
        y: 490,
        height: 410,
        look: { ...MAN, top: "#5d9b7c" },
        face: "friendly",
        pose: { near: [-10, 0], far: [110, 160] },
        hands: { far: "open" },
      }) +
      fluent("luggage", 20, 376, 120),
    [256, 290],
    1.1,
  ),
  scene_borrowbook: closer(
    room("#f6ead6") +
      [96, 300, 504].map((x) => shelf(x, 420, { colour: "#a9703f" }) + books(x, 420)).join("") +
      person({
        x: 390,
        y: 484,
        height: 380,
        facing: "left",
        look: { ...LADY, glasses: true, top: "#4f9fb5" },
        face: "friendly",
        pose: { lean: 6, near: { to: [286, 318] }, far: [20, 60] },
      }) +
      longCounter(250, 372, "#c98d55") +
      fluent("books", 420, 300, 80) +
      person({
        x: 150,
        y: 490,
        height: 300,
        look: GIRL,
        face: "happy",
        pose: { near: { to: [232, 322] }, far: { to: [226, 330] } },
      }) +
      at(box(-26, -34, 52, 68, "#e2574c", 4) + box(-20, 26, 46, 6, "#fff", 1) + disc(0, -6, 12, "#ffd75e"), {
        x: 258,
        y: 316,
        turn: 8,
      }),
    [270, 290],
    1.2,
  ),
  scene_hotelcheckin: closer(
    room("#f2e3cf", "#b58a63") +
      box(196, 70, 300, 170, "#a9703f", 8) +
      each(
        [0, 1, 2, 3, 4].flatMap((i) => [0, 1].map((j): Point => [208 + i * 57, 82 + j * 78])),
        (x, y) => box(x, y, 48, 68, "#6f4526", 3) + fluent("key", x + 10, y + 18, 28),
      ) +
      person({
        x: 346,
        y: 484,
        height: 410,
        facing: "front",
        look: { ...WOMAN, ...UNIFORM, top: "#8a3a4f", hair: "bun" },
        face: "friendly",
        pose: { near: [12, -10], far: [26, 76] },
        hands: { far: "fist" },
      }) +
      longCounter(200, 326, "#8a5a3a") +
      noto("bellhop-bell", 410, 274, 56) +
      fluent("luggage", 120, 376, 116) +
      person({
        x: 96,
        y: 490,
        height: 420,
        look: MAN,
        face: "happy",
        pose: { near: { to: [196, 268] }, far: [4, 10] },
        hands: { near: "open" },
      }) +
      fluent("key", 188, 214, 52),
    [262, 260],
    1.15,
  ),
  scene_checkticket: closer(
    wall("#cfeaf8") +
      box(0, 0, 512, 66, "#8a97a5", 0) +
      box(-10, 90, 540, 320, "#f4f8fb", 20) +
      box(0, 300, 512, 26, "#2f7fc4", 0) +
      [20, 372]
        .map((x) => box(x, 140, 120, 90, "#5b87a8", 14) + box(x + 6, 146, 108, 78, "#a7d8ee", 10))
        .join("") +
      box(176, 116, 160, 300, "#7c8794", 10) +
      box(186, 126, 140, 290, "#fff0c2", 6) +
      box(0, 408, 512, 104, "#c3c8ce", 0) +
      box(0, 418, 512, 12, "#f0c53c", 0) +
      fluent("luggage", 4, 366, 120) +
      person({
        x: 130,
        y: 490,
        height: 410,
        look: LADY,
        pose: { near: { to: [232, 282] }, far: [4, 10] },
        holds: { near: noto("ticket", -10, -30, 62) },
      }) +
      person({
        x: 380,
        y: 490,
        height: 410,
        facing: "left",
        look: { ...MAN, ...UNIFORM, hat: props.cap("#27406b") },
        face: "friendly",
        pose: { near: { to: [292, 276] }, far: [6, 12] },
      }),
    [256, 280],
    1.1,
  ),
  scene_fixpipe: closer(
    tiledRoom("#e6eef0") +
      line("M300 270V330Q300 352 322 352T344 330V310H512", "#8f9ba8", 18) +
      shape("M220 200H400Q396 276 310 276T220 200Z", "#fff") +
      box(210, 190, 200, 18, "#dbe5ee", 8) +
      line("M360 190V150Q360 132 342 132H326Q312 132 312 148", "#8f9ba8", 13) +
      props.drops(
        [
          [322, 380],
          [318, 410],
        ],
        1.2,
      ) +
      noto("bucket", 276, 412, 84) +
      noto("toolbox", 30, 410, 84) +
      person({
        x: 170,
        y: 488,
        look: { ...MAN, top: "#f0a03c", bottom: "#34548a" },
        face: "serious",
        pose: { ...POSES.kneel, lean: 16, near: { to: [288, 346] }, far: { to: [280, 330] } },
        holds: { near: noto("wrench", -10, -30, 60) },
      }) +
      person({
        x: 440,
        y: 488,
        height: 400,
        facing: "left",
        look: OLD_WOMAN,
        face: "friendly",
        pose: { near: { to: [386, 290] } },
        holds: { near: props.glass() },
      }),
    [256, 290],
    1.12,
  ),
  scene_vet: closer(
    room("#e0eee6", "#b9c8bf") +
      view(256, 200, "day", 0.8) +
      table(262, 484, { colour: "#a9b6c2" }) +
      noto("cat", 196, 196, 134) +
      person({
        x: 100,
        y: 488,
        height: 410,
        look: { ...LADY, ...WHITE_COAT, chest: line("M-10 -26Q14 10 22 40", "#3b4a5b", 5) },
        face: "friendly",
        pose: { lean: 6, near: { to: [212, 268] }, far: { to: [232, 216] } },
      }) +
      person({
        x: 418,
        y: 488,
        height: 300,
        facing: "left",
        look: GIRL,
        face: "worried",
        pose: { near: { to: [344, 306] }, far: [10, 20] },
      }),
    [256, 280],
    1.12,
  ),
  scene_idphoto: closer(
    room("#e9e2d6", "#8f8577") +
      box(270, 60, 220, 380, "#3f7fc4", 4) +
      stool(380, 484) +
      person({
        x: 380,
        y: 484,
        facing: "left",
        look: { ...MAN, top: "#f4f7fa" },
        face: "friendly",
        pose: { ...POSES.sit, near: [20, 50] },
      }) +
      line("M196 230L150 484M196 230L246 484M196 230V470", "#59616d", 7) +
      person({
        x: 90,
        y: 488,
        height: 415,
        look: { ...WOMAN, top: "#5d9b7c" },
        pose: { lean: 8, near: { to: [176, 196] }, far: { to: [200, 186] } },
      }) +
      box(176, 168, 66, 50, "#333a46", 8) +
      box(238, 178, 26, 30, "#59616d", 4) +
      box(194, 156, 30, 14, "#333a46", 4) +
      box(184, 214, 22, 20, "#59616d", 3),
    [256, 280],
    1.12,
  ),
  scene_bloodpressure: closer(
    room("#e1edf3", "#c3cdd3") +
      clock(256, 120, 9, 0, 0.9) +
      chair(90, 484) +
      person({
        x: 90,
        y: 484,
        look: OLD_MAN,
        pose: { ...POSES.sit, near: { to: [212, 308] } },
      }) +
      at(box(-22, -20, 44, 40, "#34548a", 8) + line("M-14 -12H14", "#8fb0dc", 4), {
        x: 104,
        y: 286,
        turn: -22,
      }) +
      line("M122 290Q170 250 206 290T256 296", "#59616d", 4) +
      person({
        x: 400,
        y: 484,
        height: 410,
        facing: "left",
        look: { ...WOMAN, ...WHITE_COAT, top: "#9fd0de" },
        face: "friendly",
        pose: { lean: 8, near: { to: [318, 280] }, far: { to: [300, 290] } },
      }) +
      table(256, 484) +
      box(250, 250, 80, 62, "#f4f8fb", 8) +
      fluent("beating-heart", 264, 256, 50),
    [256, 290],
    1.14,
  ),
};

/**
 * The map is handed over as it stands, neither copied nor frozen, so modules that import it share
 * one object and should treat it as read-only. The first two keys have no scene_ prefix while the
 * rest do; lookups need the exact key, so the difference has to be kept.
 */
export default scenes4;
