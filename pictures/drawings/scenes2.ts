/*
 * Builds pictures of everyday life as strings of markup and files them by name. A scene is a sum
 * of smaller drawings, and what is joined later is painted over what came before, so the order of
 * the terms is the depth: a table joined after a seated person lies in front of the knees. The
 * terms share one set of coordinates, and the sum then goes to closer with a point and a factor;
 * scene_wechat alone does without. Where a lead or a rod must meet a hand, the person is kept as a
 * constant and joints tells where that hand is.
 */
import { FRIEND, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { bust, joints, type Person, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each } from "../parts";
import {
  armchair,
  bench,
  busStop,
  chair,
  kitchenUnit,
  park,
  room,
  shelf,
  sofa,
  stall,
  stool,
  street,
  table,
  tiledRoom,
  tree,
} from "../places";
import * as props from "../props";
import { clock, closer, pavement, view, wall } from "../scenery";
import { box, disc, line, shade, shape } from "../shapes";

/** Four things side by side on a board of a shelf. */
const goods = (x: number, y: number, names: readonly string[]): Drawing =>
  names.map((name, i) => fluent(name, x - 84 + i * 42, y, 40)).join("");

/** A message as it stands on a phone, with a picture in place of words. */
const message = (x: number, y: number, colour: string, icon: string): Drawing =>
  box(x, y, 120, 76, colour, 22) + fluent(icon, x + 32, y + 10, 56);

/**
 * The cup is drawn around the middle of its foot, at 0 0, and that point is then moved to x, y, so
 * a caller passes the height at which the cup stands. The rim is at -20 and 30 wide, and the disc
 * of tea has the same half-width of 15; change one and the other must follow. With teacup(308,
 * 318) the rim comes out at y 298, from x 293 to 323. The stream in scene_maketea counts on this:
 * it ends at 306 304, below that rim, and the cup, joined later, covers the end.
 */
const teacup = (x: number, y: number): Drawing =>
  at(shape("M-15 -20L15 -20Q14 0 6 0L-6 0Q-14 0 -15 -20Z", "#8fc1e3") + disc(0, -20, 15, "#b5803c", 4), {
    x,
    y,
  });

/** A pile of folded clothes, placed by the middle of its foot. */
const pile = (x: number, y: number, colours: readonly string[]): Drawing =>
  colours
    .map(
      (colour, i) =>
        box(x - 40, y - 17 - i * 17, 80, 16, colour, 6) +
        line(`M${x - 34} ${y - 7 - i * 17}H${x + 26}`, shade(colour, 0.15), 2),
    )
    .join("");

/**
 * Kept apart because scene_walkdog needs this person twice: for joints, which gives the near hand
 * where the lead starts, and for person, which draws him. Two separate copies could drift apart
 * and leave the lead hanging in the air. The lead is joined before the walker, so he is painted
 * over its start. Its other end, 402 394, is fixed and lies at the collar, which runs from x 398
 * to 420; moving the dog means moving the collar and that end as well. The arms come after the
 * spread of POSES.walk so that they win over the preset.
 */
const dogWalker: Person = {
  x: 150,
  y: 484,
  look: { ...MAN, top: "#e0704f" },
  face: "happy",
  pose: { ...POSES.walk, near: { to: [232, 270] }, far: [-24, -6] },
};

/**
 * Shared by joints and person in scene_fishing, so the rod begins at the hand that is drawn; here
 * it is joined after the figure and passes over the hand. The arm targets, 214 270 and 200 280,
 * lie close together so that both hands are at the rod. The x and y equal those of the stool, 120
 * and 450, and must move with it. The rod tip, 390 150, is written twice, as the end of the rod
 * and the start of the line, whose lower end at 400 430 is covered by the float around 400 432.
 */
const angler: Person = {
  x: 120,
  y: 450,
  height: 400,
  look: { ...OLD_MAN, hat: props.cap("#e9bf5f") },
  face: "friendly",
  pose: { ...POSES.sit, near: { to: [214, 270] }, far: { to: [200, 280] } },
};

/**
 * No entry uses another, but the numbers within one lean on each other. In scene_buyvegetables the
 * seller is joined before the stall and the boxes, which hide his lower part, and the six
 * vegetables step by 50 from 180 to 430 at a size of 52, so neighbours overlap by 2. In
 * scene_waterflowers the eleven fence posts run from 12 to 12 + 10 * 49 = 502, just inside the
 * width of 512. The flowers there are picked by the index of the pot, so a fourth pot needs a
 * fourth name, and the ! keeps the compiler from saying so.
 */
const scenes2: Drawings = {
  calling: closer(
    room("#f7e8dc") +
      view(370, 250, "day", 0.8) +
      armchair(190, 480, { colour: "#c98a5a" }) +
      person({
        x: 190,
        y: 480,
        look: OLD_WOMAN,
        face: "happy",
        pose: { ...POSES.sit, near: { to: "ear" }, far: [40, 80] },
        holds: { near: props.phone() },
      }) +
      table(390, 480, { scale: 0.7 }) +
      noto("potted-plant", 350, 292, 80),
    [250, 300],
    1.3,
  ),
  groceryshopping: closer(
    room("#eaf1f6", "#cfd6de") +
      [110, 318]
        .map(
          (x) =>
            shelf(x, 420, { colour: "#8fa3b5" }) +
            goods(x, 168, ["bread", "red-apple", "tangerine", "pineapple"]) +
            goods(x, 278, ["canned-food", "honey-pot", "canned-food", "beverage-box"]) +
            goods(x, 374, ["glass-of-milk", "cookie", "beverage-box", "cheese-wedge"]),
        )
        .join("") +
      person({
        x: 150,
        y: 490,
        look: WOMAN,
        pose: { ...POSES.walk, near: { to: [252, 290] }, far: { to: [258, 284] } },
      }) +
      fluent("leafy-green", 280, 270, 74) +
      fluent("bread", 336, 276, 66) +
      at(fluent("shopping-cart", -110, -110, 220), { x: 340, y: 384, mirror: true }),
    [256, 270],
    1.1,
  ),
  talking: closer(
    park() +
      bench(120, 480) +
      bench(392, 480, { mirror: true }) +
      person({
        x: 120,
        y: 480,
        look: OLD_MAN,
        face: "happy",
        pose: { ...POSES.sit, near: [50, 110] },
        hands: { near: "open" },
      }) +
      person({
        x: 392,
        y: 480,
        facing: "left",
        look: { ...OLD_WOMAN, glasses: false },
        face: "friendly",
        pose: "sit",
      }) +
      fluent("speech-balloon", 206, 120, 90) +
      [234, 251, 268].map((x) => disc(x, 160, 5, "#8a95a3")).join(""),
    [256, 310],
    1.25,
  ),
  scene_washdishes: closer(
    tiledRoom("#f2ecdf") +
      view(392, 196, "evening", 0.7) +
      person({
        x: 150,
        y: 484,
        look: { ...MAN, sleeves: "short" },
        pose: { lean: 6, near: { to: [250, 252] }, far: { to: [300, 232] } },
        holds: {
          far: disc(0, 0, 34, "#b5c7d6") + disc(0, 0, 24, "#fff"),
          near: fluent("sponge", -18, -18, 40),
        },
      }) +
      kitchenUnit(340, 484) +
      line("M404 282L404 226Q404 206 384 206L362 206Q346 206 346 222", "#8f9ba8", 12) +
      line("M346 228L346 280", "#8fd0f5", 9) +
      each(
        [
          [262, 276],
          [284, 270],
          [306, 278],
          [330, 272],
        ],
        (x, y) => disc(x, y, 13, "#cfe6f3") + disc(x - 1, y - 2, 10, "#fff"),
      ),
    [260, 232],
    1.25,
  ),
  scene_buyvegetables: closer(
    pavement() +
      box(160, 320, 352, 160, "#a8703f", 0) +
      person({
        x: 372,
        y: 396,
        from: "hips",
        height: 370,
        facing: "left",
        look: { ...MAN, top: "#5d9b7c" },
        face: "friendly",
        pose: { near: { to: [300, 276] } },
      }) +
      stall(340, 490, { scale: 1.1 }) +
      box(164, 440, 352, 46, "#c98d55", 0) +
      box(164, 484, 352, 28, "#d5d8dc", 0) +
      ["tomato", "carrot", "leafy-green", "ear-of-corn", "eggplant", "broccoli"]
        .map((name, i) => fluent(name, 180 + i * 50, 280, 52))
        .join("") +
      person({
        x: 124,
        y: 496,
        height: 420,
        look: OLD_WOMAN,
        pose: { lean: 4, near: [4, 10], far: { to: [228, 266] } },
        holds: { near: props.shopping(), far: fluent("leafy-green", -16, -30, 50) },
      }),
    [256, 290],
    1.1,
  ),
  scene_foldclothes: closer(
    room("#eef0fa") +
      view(390, 210, "day", 0.75) +
      shape("M226 306L330 306L312 268L262 262Z", shade("#5fb8c4", 0.15)) +
      person({
        x: 150,
        y: 484,
        look: LADY,
        pose: { lean: 8, near: { to: [246, 296] }, far: { to: [308, 266] } },
      }) +
      table(330, 484) +
      box(222, 302, 112, 20, "#5fb8c4", 8) +
      line("M230 312L322 312", "#4a9aa6", 2) +
      pile(392, 322, ["#e2574c", "#f0b145", "#5d9b7c", "#8fc9ea"]),
    [260, 232],
    1.25,
  ),
  scene_maketea: closer(
    room() +
      view(366, 236, "day", 0.65) +
      chair(130, 480) +
      line("M300 270L306 304", "#b5803c", 5) +
      person({
        x: 130,
        y: 480,
        look: OLD_MAN,
        pose: { ...POSES.sit, near: { to: [226, 254] } },
      }) +
      table(310, 480) +
      at(noto("teapot", -40, -44, 84), { x: 260, y: 262, mirror: true, turn: 30 }) +
      teacup(308, 318) +
      teacup(364, 318),
    [240, 310],
    1.35,
  ),
  scene_cutfruit: closer(
    tiledRoom("#e6f2ea") +
      view(392, 190, "day", 0.7) +
      kitchenUnit(340, 484) +
      box(252, 272, 110, 12, "#e0aa70", 4) +
      disc(410, 276, 40, "#b5c7d6", 8) +
      [384, 402, 420].map((x) => fluent("tangerine", x - 16, 240, 34)).join("") +
      fluent("red-apple", 278, 216, 62) +
      person({
        x: 150,
        y: 484,
        look: WOMAN,
        pose: { lean: 8, near: { to: [262, 238] }, far: { to: [290, 262] } },
        holds: {
          near: at(shape("M8 -5L82 -2Q74 18 8 12Z", "#8f9ba8") + box(-22, -5, 34, 13, "#59616d", 5), {
            turn: 8,
          }),
        },
      }),
    [260, 232],
    1.25,
  ),
  scene_waitbus: closer(
    pavement() +
      at(fluent("bus", -130, -130, 260), { x: 420, y: 316 }) +
      busStop(66, 470, { scale: 0.95 }) +
      person({ x: 150, y: 488, height: 400, look: MAN, holds: { near: props.bag("#5d7fa8") } }) +
      person({ x: 236, y: 494, height: 390, look: LADY, face: "happy" }),
    [240, 290],
    1.1,
  ),
  scene_wechat:
    wall("#e3f0ec") +
    sofa(220, 700, { scale: 2, colour: "#d98a6a" }) +
    clock(80, 90, 3) +
    bust({
      x: 210,
      y: 570,
      height: 880,
      look: LADY,
      face: "reading",
      pose: { near: { to: [240, 420] }, far: { to: [180, 440] } },
      holds: { near: at(props.phone(), { scale: 1.3 }) },
    }) +
    message(338, 60, "#9be27d", "smiling-face-with-smiling-eyes") +
    message(366, 160, "#fff", "red-heart"),
  scene_waterflowers: closer(
    street() +
      box(0, 444, 512, 68, "#d9b48a", 0) +
      line("M0 300L512 300", "#6b7683", 12) +
      line(Array.from({ length: 11 }, (_, i) => `M${12 + i * 49} 304V444`).join(""), "#6b7683", 6) +
      line("M286 262q12 36 10 70M270 268q10 34 8 66M300 256q18 40 18 78", "#5fb9ee", 5) +
      person({
        x: 110,
        y: 488,
        look: FRIEND,
        face: "happy",
        pose: { lean: 6, near: { to: [190, 236] } },
        holds: { near: at(props.wateringCan("#e2574c"), { scale: 1.1, turn: 12 }) },
      }) +
      [290, 372, 446]
        .map(
          (x, i) =>
            fluent(["tulip", "sunflower", "hibiscus"][i]!, x - 46, 322, 92) +
            shape(`M${x - 34} 404L${x + 34} 404L${x + 24} 472L${x - 24} 472Z`, "#c9744a") +
            box(x - 38, 398, 76, 16, "#d98a5e", 5),
        )
        .join(""),
    [256, 270],
    1.1,
  ),
  scene_walkdog: closer(
    park() +
      at(fluent("dog", -90, -90, 180), { x: 380, y: 410, mirror: true }) +
      line("M398 392Q408 400 420 392", "#e2574c", 7) +
      line(`M${joints(dogWalker).near.join(" ")}Q330 372 402 394`, "#e2574c", 5) +
      person(dogWalker),
    [256, 280],
    1.1,
  ),
  scene_playchess: closer(
    park() +
      tree(256, 440, { scale: 1.3 }) +
      stool(104, 480, { colour: "#a9b2bc" }) +
      stool(408, 480, { colour: "#a9b2bc" }) +
      person({
        x: 104,
        y: 480,
        look: OLD_MAN,
        face: "thinking",
        pose: { ...POSES.sit, near: { to: [214, 286] } },
        holds: { near: box(-4, 6, 24, 11, "#d9415e", 4) },
      }) +
      person({
        x: 408,
        y: 480,
        facing: "left",
        look: { ...OLD_MAN, top: "#4f86c6", glasses: true },
        pose: { ...POSES.sit, near: { to: "chin" } },
      }) +
      table(256, 480, { scale: 0.95, colour: "#a9b2bc" }) +
      box(176, 318, 160, 9, "#e0aa70", 2) +
      [192, 244, 270, 296, 320]
        .map((x, i) => box(x - 11, 307, 22, 11, i % 2 ? "#333a46" : "#d9415e", 4))
        .join(""),
    [256, 310],
    1.2,
  ),
  scene_fishing: closer(
    park() +
      shape("M230 420Q300 396 512 400V512H210Q200 440 230 420Z", "#58b1dc") +
      stool(120, 450, { scale: 0.91 }) +
      person(angler) +
      line(`M${joints(angler).near.join(" ")}L390 150`, "#8a5a3a", 6) +
      line("M390 150L400 430", "#fff", 2.5) +
      disc(400, 432, 8, "#e2574c") +
      fluent("bucket", 30, 420, 60),
    [256, 290],
    1.1,
  ),
  scene_breakfast: closer(
    room("#fdf0da") +
      view(210, 226, "morning", 0.62) +
      clock(316, 160, 8, 0, 0.8) +
      chair(90, 480) +
      chair(422, 480, { mirror: true }) +
      person({
        x: 90,
        y: 480,
        look: FRIEND,
        face: "eating",
        pose: { ...POSES.sit, near: { to: [146, 236] } },
        holds: { near: noto("bread", -16, -30, 42) },
      }) +
      person({
        x: 422,
        y: 480,
        facing: "left",
        look: WOMAN,
        pose: { ...POSES.sit, near: { to: [336, 280] } },
        holds: { near: props.glass("#fffdf6") },
      }) +
      table(256, 480) +
      disc(256, 314, 52, "#8fb0cc", 8) +
      [222, 250, 278].map((x) => fluent("egg", x - 12, 274, 38)).join("") +
      at(props.glass("#fffdf6"), { x: 178, y: 294 }),
    [256, 310],
    1.14,
  ),
};

/**
 * The record holds finished strings, not functions: the scenes are put together once, while the
 * module loads, and importers share the result. The helpers and the two constant people therefore
 * have to stand above the record, since reading a const before its line has run throws. Changing
 * dogWalker or angler after loading would leave the pictures as they are. The keys leave the
 * module with the record, so renaming one changes the name under which its scene is found.
 */
export default scenes2;
