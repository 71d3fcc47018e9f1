/*
 * Builds a picture for each paper thing a reader meets, such as a receipt, a menu or a train
 * ticket, as SVG markup in a square of 512 units. The small helpers return strings, and an entry
 * joins them with plus signs, so whatever comes later in the sum is painted over what came before.
 * Whole drawings from the food, appliance and vehicle sets are shrunk and set onto the papers,
 * which is why those modules must load first. The entries are worked out once, while this module
 * loads, and handed on as one finished record.
 */
import { LADY } from "../cast";
import { bust } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { barcode, each, inside, plate } from "../parts";
import { ground } from "../places";
import { clock } from "../scenery";
import { band, box, disc, line, shape } from "../shapes";
import appliance from "./appliance";
import food from "./food";
import vehicle from "./vehicle";

/**
 * Used for the heaviest bars: the newspaper headline and the thick bar under the ruled line on the
 * receipt and the utility bill. Being much darker than TEXT, it makes those bars stand out from
 * ordinary lines of writing.
 */
const INK = "#3f4650";
const TEXT = "#c3cfda";
/**
 * Besides going to the shape helpers, this is pasted straight into a stroke attribute in the
 * community notice and the calendar, so it must stay a plain SVG colour without quotes.
 */
const RED = "#e2574c";

/** A sheet of paper with its shadow. */
const sheet = (x: number, y: number, width: number, height: number, fill = "#fff"): Drawing =>
  box(x + 10, y + 12, width, height, "#dde4eb", 12) +
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="10" fill="${fill}" stroke="#a9b8c6" stroke-width="6"/>`;

/** Bars stand for written lines: both languages share these pictures. */
const bars = (x: number, y: number, widths: readonly number[], step = 34, colour = TEXT): Drawing =>
  widths.map((width, i) => box(x, y + i * step, width, 14, colour, 7)).join("");

/**
 * Three discs share one centre and shrink from rim to middle, so the order from largest to
 * smallest matters: the other way round, the rim would cover the rest. The inner radii follow r,
 * so the default 24 gives 24, 19.68 and 10.56, and a coin of 40 keeps the same proportions. The x
 * and y are the centre, unlike the top left corner used by box and sheet.
 */
const coin = (x: number, y: number, r = 24): Drawing =>
  disc(x, y, r, "#cf8f17") + disc(x, y, r * 0.82, "#f7c843") + disc(x, y, r * 0.44, "#e3a728");

/** Another drawing, made small. */
const small = (drawing: Drawing | undefined, x: number, y: number, size: number): Drawing => {
  // A lookup such as food.congee may give undefined when the key is missing or renamed. Stopping
  // here keeps an absent drawing from turning into broken markup inside a paper. Because the
  // papers are built while the module loads, the error appears on import and not when one picture
  // is shown. An empty drawing is refused too, as an empty string is falsy.
  if (!drawing) throw new Error("pictures: a thing on a paper isn't drawn yet");
  return at(drawing, { x, y, scale: size / 512 });
};

/**
 * The x and y are the top left corner of a box 34 units wide. The tick starts inside and runs out
 * past the top right corner: for a box at 46, 196 it goes from 52, 212 to 62, 224 and ends at 86,
 * 188, while the box ends at x = 80. Keep that space free when placing text beside it. An unticked
 * box adds an empty string, so the sum still works.
 */
const tickBox = (x: number, y: number, ticked: boolean): Drawing =>
  `<rect x="${x}" y="${y}" width="34" height="34" rx="6" fill="#fff" stroke="#7c8794" stroke-width="6"/>` +
  (ticked ? line(`M${x + 6} ${y + 16}l10 12l24 -36`, "#1f8f52", 9) : "");

/**
 * The grey disc is the shadow, moved 3 right and 5 down, and must come first so that the red head
 * covers most of it. Call this after the sheet it holds, or the paper will hide the pin.
 */
const pin = (x: number, y: number): Drawing => disc(x + 3, y + 5, 15, "#b9c3cc") + disc(x, y, 15, RED);

/**
 * Drawn at full size in the 512 square, because small divides the wanted size by 512: the menu
 * asks for 188, a scale of about 0.37. The two back rolls come first and the front one at y = 296
 * last, so it overlaps them. Each roll is a darker band with a paler, slightly thinner one 6 units
 * higher, which leaves a dark edge showing below. The sauce line and green dots are added last to
 * lie on top.
 */
const riceRolls =
  plate(256, 330, 440) +
  each(
    [
      [180, 238],
      [332, 238],
      [256, 296],
    ],
    (x, y) =>
      band(
        [
          [x - 66, y, 36],
          [x + 66, y, 36],
        ],
        "#d8d0bd",
      ) +
      band(
        [
          [x - 66, y - 6, 34],
          [x + 66, y - 6, 34],
        ],
        "#fdfaf2",
      ) +
      line(`M${x - 60} ${y - 12}q60 22 120 0`, "#a8683a", 11) +
      disc(x - 20, y - 22, 9, "#4f9f55") +
      disc(x + 34, y - 18, 9, "#4f9f55"),
  );

/**
 * Also drawn for the full 512 square and then shrunk by small; the receipt asks for 112, a scale
 * of 0.21875. The order is bun, yellow crust, then the criss-cross lines on the crust. The first
 * two strokes of each direction mirror each other about x = 256: one starts at x = 120, its
 * partner at 392, and the two add up to 512. Move both when changing one.
 */
const pineappleBun =
  shape("M50 330C50 170 150 110 256 110S462 170 462 330Q462 400 400 400L112 400Q50 400 50 330Z", "#c9803a") +
  shape("M70 300C80 180 160 126 256 126S432 180 442 300Q256 350 70 300Z", "#f5c04e") +
  line(
    "M120 220L330 316M180 158L420 262M260 128L420 198M392 220L182 316M332 158L92 262M252 128L100 190",
    "#d9962f",
    11,
  );

/**
 * The x and y are the top left corner of a door 138 by 126, with a panel set in by 10 on all
 * sides. The locker notice places doors 153 apart across and 146 apart down, leaving gaps of 15
 * and 20. Its open compartment is a separate box of the same 138 by 126, so a new door size must
 * be carried over to that box and to the spacing.
 */
const lockerDoor = (x: number, y: number): Drawing =>
  box(x, y, 138, 126, "#3f8fb8", 8) +
  box(x + 10, y + 10, 118, 106, "#59a9cf", 6) +
  disc(x + 112, y + 64, 9, "#e6f3fa");

/**
 * Only the plate follows x and y, sitting 22 lower than y. The food arrives already placed in the
 * coordinates of the whole picture, so moving a dish means changing its food as well. For the dish
 * at 150, 120 the plate goes to 150, 142, while the egg has its own 80, 66.
 */
const dish = (x: number, y: number, things: Drawing): Drawing => plate(x, y + 22, 190) + things;

/**
 * Several entries hold numbers that must move together. On the receipt, bars use a step of 108 to
 * match the goods at y = 22, 130 and 238 and the coins at 84, 192 and 300. In the calendar, cell i
 * sits at column i % 5 and the row of i / 5 rounded down, so cell 7 lands at 188, 228; the yellow
 * box repeats that place and the red ring centres on it at 217, 255. The train ticket is drawn
 * around 0, 0 so that one call can tilt it and move it into place.
 */
const papers: Drawings = {
  notice_textmsg:
    box(20, 6, 270, 500, "#2f3742", 42) +
    box(36, 30, 238, 452, "#dff0fa", 24) +
    box(112, 38, 86, 15, "#2f3742", 8) +
    box(60, 80, 150, 56, "#fff", 24) +
    bars(82, 101, [106]) +
    shape("M116 330L70 410L190 352Z", "#5dab62") +
    box(84, 164, 412, 200, "#5dab62", 44) +
    disc(190, 264, 84, "#fff4e3") +
    inside(
      "sender",
      "M106 264a84 84 0 0 0 168 0a84 84 0 0 0 -168 0Z",
      at(bust({ look: LADY, face: "happy" }), { x: 66, y: 166, scale: 0.48 }),
    ) +
    noto("house", 304, 178, 172),

  label_price:
    ground(256, 476, 480) +
    plate(216, 350, 400) +
    noto("shortcake", 36, 4, 370) +
    shape("M258 318L470 306L492 478L276 490Z", "#cfa45a") +
    shape("M250 308L462 296L484 468L268 480Z", "#fffaf0") +
    coin(320, 392, 40) +
    coin(402, 386, 40),

  label_menu:
    sheet(40, 12, 426, 482, "#fff8e8") +
    box(40, 12, 426, 26, RED, 8) +
    small(food.congee, 56, 34, 160) +
    small(riceRolls, 42, 158, 188) +
    small(food.soy_milk, 62, 342, 148) +
    each(
      [
        [0, 116],
        [0, 266],
        [0, 416],
      ],
      (_, y) => bars(232, y - 16, [110, 70], 30, "#d9c9a2") + coin(406, y, 30),
    ) +
    line("M66 188L440 188M66 340L440 340", "#ead9ae", 5),

  label_foodpackage:
    ground(256, 492, 440) +
    shape("M70 150L130 40L330 40L300 150Z", "#3f87cf") +
    box(126, 10, 208, 40, "#5fa1de", 6) +
    box(70, 146, 230, 340, "#f3f8fc", 8) +
    box(70, 396, 230, 90, "#3f87cf", 8) +
    noto("cow-face", 100, 190, 170) +
    shape("M300 148L330 44L438 146L438 470Q438 486 420 486L300 486Z", "#a9c6df") +
    box(312, 168, 114, 300, "#fff", 8) +
    noto("snowflake", 328, 178, 82) +
    bars(326, 278, [86, 62, 86, 50], 30) +
    box(326, 410, 86, 42, "#fff", 0) +
    barcode(328, 408, 84, 44),

  notice_express:
    ground(256, 496, 490) +
    box(14, 14, 484, 470, "#2c6d8f", 16) +
    each(
      [
        [34, 40],
        [187, 40],
        [340, 40],
        [34, 186],
        [34, 332],
        [187, 332],
        [340, 332],
      ],
      lockerDoor,
    ) +
    box(187, 186, 138, 126, "#1d4459", 8) +
    shape("M325 186L442 160L442 344L325 312Z", "#7fc4e4") +
    disc(424, 252, 9, "#e6f3fa", 12) +
    noto("package", 192, 186, 128),

  label_receipt:
    shape(
      "M76 20L456 20L456 492L424 468L392 492L360 468L328 492L296 468L264 492L232 468L200 492L168 468L136 492L104 468L76 492Z",
      "#dde4eb",
    ) +
    shape(
      "M66 8L446 8L446 480L414 456L382 480L350 456L318 480L286 456L254 480L222 456L190 480L158 456L126 480L94 456L66 480Z",
      "#a9b8c6",
    ) +
    shape(
      "M72 14L440 14L440 466L414 447L382 471L350 447L318 471L286 447L254 471L222 447L190 471L158 447L126 471L94 447L72 464Z",
      "#fff",
    ) +
    small(pineappleBun, 92, 22, 112) +
    small(food.egg_tart, 92, 130, 112) +
    small(food.milk, 96, 238, 104) +
    bars(226, 76, [90, 90, 90], 108) +
    coin(390, 84) +
    coin(390, 192) +
    coin(390, 300) +
    line("M96 360L416 360", "#7c8794", 6) +
    box(96, 388, 150, 24, INK, 10) +
    each(
      [
        [310, 400],
        [350, 400],
        [390, 400],
      ],
      (x, y) => coin(x, y, 28),
    ),

  doc_manual:
    sheet(8, 36, 248, 430) +
    sheet(256, 36, 248, 430) +
    small(appliance.electriccooker, 20, 110, 226) +
    bars(60, 400, [144]) +
    each(
      [
        [300, 120],
        [300, 250],
        [300, 380],
      ],
      (x, y, i) => disc(x, y, 22, [RED, "#f0a04b", "#1f8f52"][i]!) + bars(340, y - 24, [136, 90], 34),
    ),

  doc_expressslip:
    ground(256, 488, 490) +
    box(20, 70, 472, 410, "#c98d55", 12) +
    box(20, 70, 472, 60, "#b07a48", 12) +
    box(206, 70, 100, 70, "#e9c48e", 0) +
    sheet(96, 160, 320, 280) +
    noto("house", 112, 176, 104) +
    bars(236, 192, [150, 150, 96], 30) +
    line("M112 296L400 296", "#a9b8c6", 5) +
    barcode(122, 320, 268, 96),

  notice_community:
    noto("office-building", -10, 10, 270) +
    noto("office-building", 252, 10, 270) +
    box(0, 270, 512, 242, "#a9d79b", 0) +
    line("M90 300L90 500M422 300L422 500", "#7a5233", 20) +
    box(56, 170, 400, 270, "#a06c3c", 12) +
    box(74, 188, 364, 234, "#e9cfa4", 4) +
    sheet(140, 196, 226, 210) +
    pin(253, 206) +
    noto("mosquito", 192, 250, 122) +
    `<circle cx="253" cy="312" r="76" fill="none" stroke="${RED}" stroke-width="16"/>` +
    line("M200 258L306 366", RED, 16),

  label_busschedule:
    box(236, 440, 40, 72, "#7f8a96", 0) +
    box(56, 8, 400, 440, "#2f6fb8", 24) +
    small(vehicle.bus, 74, 8, 200) +
    clock(370, 108, 8, 0, 1.6) +
    box(76, 204, 360, 224, "#fff", 10) +
    [0, 1, 2, 3]
      .map(
        (row) =>
          bars(96, 226 + row * 50, [92]) + bars(210, 226 + row * 50, [92]) + bars(324, 226 + row * 50, [92]),
      )
      .join("") +
    line("M198 216L198 416M312 216L312 416", "#dde4eb", 5),

  doc_letter:
    shape("M26 220L256 60L486 220L486 490L26 490Z", "#c99f62") +
    sheet(84, 20, 344, 400) +
    fluent("open-book", 206, 34, 100) +
    bars(116, 156, [120, 280, 280, 200], 36) +
    shape("M26 220L256 390L486 220L486 478Q486 492 472 492L40 492Q26 492 26 478Z", "#e9c48e") +
    line("M34 486L206 354M478 486L306 354", "#c99f62", 7),

  notice_weather: noto("cloud", 86, -50, 340) + noto("umbrella-with-rain-drops", 98, 190, 316),

  doc_bankstatement:
    sheet(50, 10, 380, 470) +
    fluent("bank", 76, 24, 110) +
    coin(131, 54, 17) +
    bars(206, 60, [180, 120], 32) +
    line("M76 150L404 150", "#a9b8c6", 5) +
    each(
      [
        [76, 180],
        [76, 232],
        [76, 284],
      ],
      (x, y) => bars(x, y, [190]) + coin(376, y + 8, 20),
    ) +
    at(fluent("credit-card", -130, -130, 260), { x: 360, y: 378, turn: -8 }),

  doc_utilitybill:
    sheet(56, 10, 400, 486) +
    noto("droplet", 70, 30, 140) +
    noto("light-bulb", 70, 190, 140) +
    bars(222, 82, [110, 70], 32) +
    bars(222, 244, [110, 70], 32) +
    coin(404, 104, 30) +
    coin(404, 266, 30) +
    line("M84 352L428 352", "#7c8794", 6) +
    box(84, 396, 150, 28, INK, 10) +
    coin(336, 412, 36) +
    coin(396, 412, 36),

  doc_govnotice:
    sheet(40, 20, 432, 472) +
    box(40, 20, 432, 70, "#1f8f52", 10) +
    box(120, 46, 272, 20, "#fff", 10) +
    noto("television", 66, 106, 170) +
    noto("couch-and-lamp", 262, 106, 190) +
    noto("recycling-symbol", 176, 290, 160) +
    bars(70, 340, [84, 84, 60], 36) +
    bars(358, 340, [84, 84, 60], 36) +
    pin(256, 24),

  doc_newsarticle:
    sheet(14, 34, 484, 430, "#f4f3ee") +
    box(40, 58, 432, 36, INK, 8) +
    inside(
      "press-photo",
      "M40 116H330V330H40Z",
      box(40, 116, 290, 214, "#cfeaf8", 0) +
        box(40, 284, 290, 50, "#7c848f", 0) +
        small(vehicle.bus, 56, 116, 220) +
        noto("construction", 216, 222, 110),
    ) +
    bars(350, 122, [122, 122, 90, 122, 122, 70], 36) +
    bars(40, 354, [200, 200, 150], 34) +
    bars(270, 354, [202, 202, 120], 34),

  notice_appointment:
    sheet(20, 50, 400, 400) +
    box(17, 47, 406, 90, RED, 12) +
    [90, 180, 270, 350].map((x) => box(x - 8, 20, 18, 62, "#7c8794", 9)).join("") +
    Array.from({ length: 20 }, (_, i) =>
      box(44 + (i % 5) * 72, 160 + Math.floor(i / 5) * 68, 58, 54, "#dfe8f0", 8),
    ).join("") +
    box(188, 228, 58, 54, "#f7c843", 8) +
    `<circle cx="217" cy="255" r="50" fill="none" stroke="${RED}" stroke-width="11"/>` +
    clock(392, 384, 10, 0, 2.5),

  doc_recipe:
    sheet(14, 14, 484, 470, "#fff8e8") +
    dish(150, 120, noto("egg", 80, 66, 70) + noto("tomato", 130, 50, 90)) +
    dish(370, 120, noto("fish", 292, 60, 150)) +
    dish(150, 340, noto("leafy-green", 88, 270, 124)) +
    noto("cooked-rice", 296, 268, 148) +
    tickBox(46, 196, true) +
    tickBox(278, 196, true) +
    tickBox(46, 424, false) +
    tickBox(278, 424, true) +
    bars(98, 206, [110]) +
    bars(330, 206, [110]) +
    bars(98, 434, [110]) +
    bars(330, 434, [110]),

  doc_insuranceform:
    sheet(56, 10, 380, 486) +
    inside("over-the-house", "M80 0H420V180H80Z", noto("umbrella", 106, 14, 280)) +
    noto("house", 180, 130, 140) +
    tickBox(90, 300, true) +
    tickBox(90, 358, true) +
    tickBox(90, 416, false) +
    bars(146, 310, [240, 200, 120], 58) +
    noto("pen", 316, 330, 180),

  doc_rentalcontract:
    sheet(40, 10, 380, 486) +
    noto("house", 160, 20, 140) +
    bars(76, 180, [308, 308, 260, 308], 36) +
    line("M84 440q20 -60 34 -10t26 -20t24 16t40 -18", "#24568f", 8) +
    line("M76 462L240 462", "#7c8794", 5) +
    noto("key", 262, 266, 236),

  doc_trainticket: at(
    box(-226, -162, 460, 340, "#8fb3cd", 20) +
      box(-236, -174, 460, 340, "#dff0fa", 20) +
      box(-236, -174, 460, 50, "#2f6fb8", 20) +
      box(-236, -146, 460, 22, "#2f6fb8", 0) +
      noto("high-speed-train", -226, -112, 230) +
      line("M-214 116L-2 116", "#9dbbd0", 6) +
      bars(22, -86, [180, 130, 180], 40, "#9dbbd0") +
      barcode(24, 40, 178, 94),
    { x: 260, y: 258, turn: -6 },
  ),
};

/**
 * The values are finished strings and not functions, so a user of this record can place or scale a
 * picture but cannot ask for another colour or another state of a tick box.
 */
export default papers;
