/*
 * Draws the shop and stall scenes, one SVG string for each dialogue key. Each entry hands across a
 * backdrop, a partner, a colour and the goods in front, in that order, and where there are shelves
 * they are part of the backdrop and get six names. Washer and steamer are drawn around their own
 * origin and moved into place by the caller's x and y, while the hotpot and the broken phone are
 * constants with their place built in. The table is evaluated as the module loads, so all of these
 * must be defined before it or the import throws.
 */
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { across, partner, shelves } from "../partners";
import { each, steam } from "../parts";
import { wall } from "../scenery";
import { box, disc, line, type Point, shape } from "../shapes";

/** Striped cloth over a stall, as wide as the picture. */
const awning = (colour: string): Drawing =>
  Array.from({ length: 8 }, (_, i) =>
    shape(`M${i * 64} 0h64V62a32 26 0 0 1 -64 0Z`, i % 2 ? "#fff" : colour),
  ).join("");

/** 156 wide, with clothes behind its round door. */
const washer = (x: number, y: number, clothes: string): Drawing =>
  at(
    box(-78, -96, 156, 190, "#f4f8fb", 10) +
      box(-66, -84, 132, 22, "#c9d3dc", 6) +
      disc(0, 20, 58, "#8f9ba8") +
      disc(0, 20, 46, "#a7d8ee") +
      shape("M-44 28Q-20 4 4 26T46 22Q40 66 0 66Q-38 66 -44 28Z", clothes),
    { x, y },
  );

/** A bamboo basket with three buns. */
const steamer = (x: number, y: number): Drawing =>
  at(
    box(-62, -8, 124, 40, "#e0aa70", 8) +
      line("M-62 18H62", "#b98250", 4) +
      each(
        [
          [-34, -14],
          [0, -18],
          [34, -14],
        ],
        (dx, dy) => disc(dx, dy, 21, "#fffaf0", 18) + line(`M${dx - 6} ${dy - 8}l6 -6l6 6`, "#dcc79a", 3),
      ) +
      box(-66, -2, 132, 12, "#c98d55", 5),
    { x, y },
  );

/** A pot with two soups, one of them red. */
const hotpot = at(
  box(-120, -20, 240, 62, "#b9c3cc", 22) +
    disc(0, -22, 120, "#8f9ba8", 32) +
    disc(0, -22, 108, "#d8482f", 26) +
    shape("M0 -48A108 26 0 0 0 0 4Q-22 -22 0 -48Z", "#f3dfb0") +
    each(
      [
        [-60, -24],
        [44, -14],
        [72, -30],
        [20, -34],
      ],
      (x, y, i) => disc(x, y, 12, i % 2 ? "#f7efe0" : "#5dab62", 7),
    ),
  { x: 256, y: 410 },
);

/**
 * Drawn around its own origin, then moved and tilted as one piece, so the case, the glass and the
 * crack keep together. The crack runs from y -60 to 58, which are exactly the top and bottom of
 * the glass, and stays within its sides at -34 and 34; resizing the glass means redrawing the
 * crack. It comes last because the glass would cover it.
 */
const brokenPhone = at(
  box(-42, -74, 84, 150, "#333a46", 14) +
    box(-34, -60, 68, 118, "#9fd3ee", 5) +
    line("M-20 -60L4 -22L-14 2L14 30L2 58", "#fff", 5),
  { x: 104, y: 330, turn: -8 },
);

/**
 * Some pieces of a scene sit in different arguments but share coordinates. In dialogue_breakfast
 * the steam belongs to the partner layer and the steamer to the front, both at x 96, so they must
 * move together. In dialogue_milktea the hand reaches 356, 320, inside the cup that spans 326 to
 * 476 and 236 to 386. The folded cloths in dialogue_laundryshop are 26 high and climb by 26, with
 * tops at 356, 330 and 304, so they touch without a gap. Held tools use small offsets, often
 * negative, because they are drawn relative to the hand and not to the picture.
 */
const dialogueShops: Drawings = {
  dialogue_supermarket: across(
    wall("#eaf1f7") +
      shelves("#8fa6bb", ["canned-food", "cookie", "beverage-box", "honey-pot", "bread", "cheese-wedge"]),
    partner("cashier", {
      pose: { near: [14, -50], far: { to: [140, 330] } },
      holds: { far: box(-10, -44, 20, 40, "#59616d", 5) + box(-34, -52, 44, 20, "#333a46", 6) },
    }),
    "#6aa7a0",
    fluent("glass-of-milk", 6, 276, 108) +
      fluent("red-apple", 322, 300, 84) +
      fluent("leafy-green", 392, 270, 114),
  ),
  dialogue_bakery: across(
    wall("#fdeccb") +
      shelves("#c98d55", ["baguette-bread", "croissant", "bread", "bagel", "pretzel", "doughnut"]),
    partner("baker"),
    "#d9a566",
    fluent("birthday-cake", 10, 262, 126) +
      fluent("croissant", 318, 296, 92) +
      fluent("bread", 404, 286, 104),
  ),
  dialogue_fruitshop: across(
    wall("#e3f3d6") + shelves("#b98250", ["pineapple", "grapes", "pear", "strawberry", "lemon", "peach"]),
    partner("grocer", { pose: { near: [14, -50], far: { to: [150, 322] } }, hands: { far: "open" } }),
    "#c98d55",
    fluent("watermelon", 2, 272, 128) +
      each(
        [
          [318, 318],
          [368, 306],
          [418, 318],
          [344, 276],
          [394, 270],
        ],
        (x, y, i) => fluent(i % 2 ? "tangerine" : "red-apple", x, y, 78),
      ),
  ),
  dialogue_market: across(
    wall("#cfeaf8") + awning("#e2574c"),
    partner("grocer", { pose: { near: { to: [386, 300] }, far: [14, -50] } }),
    "#b98250",
    fluent("tomato", 380, 216, 90) +
      fluent("leafy-green", 0, 258, 126) +
      fluent("carrot", 96, 296, 92) +
      fluent("eggplant", 330, 296, 92) +
      fluent("cucumber", 414, 288, 100),
  ),
  dialogue_breakfast: across(
    wall("#dff1f5") + awning("#3f8fd2"),
    steam(96, 310, 0.8) + partner("cook"),
    "#c98d55",
    steamer(96, 344) + fluent("cooking", 306, 282, 106) + fluent("glass-of-milk", 408, 270, 110),
  ),
  dialogue_milktea: across(
    wall("#f9e6d8") +
      shelves("#c99a74", ["tangerine", "lemon", "strawberry", "kiwi-fruit", "peach", "grapes"]),
    partner("barista", { pose: { near: { to: [356, 320] }, far: [14, -50] } }),
    "#e8c7a8",
    fluent("bubble-tea", 14, 244, 140) + fluent("bubble-tea", 326, 236, 150),
  ),
  dialogue_convenience: across(
    wall("#e5f4ec") +
      shelves("#6fb28d", ["beverage-box", "chocolate-bar", "rice-ball", "bento-box", "sandwich", "cookie"]),
    partner("cashier"),
    "#4f9a7a",
    fluent("umbrella", 4, 250, 132) +
      fluent("hot-beverage", 322, 286, 96) +
      fluent("rice-ball", 410, 290, 92),
  ),
  dialogue_hotpot: across(
    wall("#f7ddd0") + [70, 442].map((x) => fluent("red-paper-lantern", x - 64, -8, 128)).join(""),
    partner("waiter", { pose: { near: [40, 20], far: [40, 20] } }),
    "#a9703f",
    hotpot + fluent("cut-of-meat", 8, 300, 96) + fluent("leafy-green", 404, 292, 100),
  ),
  dialogue_laundryshop: across(
    wall("#e3f1f5") +
      washer(84, 270, "#e88b9c") +
      washer(430, 270, "#6aa0d8") +
      line("M0 56H512", "#8a939e", 8) +
      fluent("t-shirt", 26, 46, 110) +
      fluent("dress", 376, 48, 110),
    partner("shopkeeper"),
    "#7fb8c4",
    each(
      [0, 1, 2].map((i): Point => [18, 356 - i * 26]),
      (x, y, i) => box(x, y, 122, 26, ["#5fa8d3", "#f0b145", "#e88b9c"][i]!, 11),
    ) + fluent("coat", 372, 262, 130),
  ),
  dialogue_photocopy: across(
    wall("#eef0f6") +
      shelves("#a9b3c6", [
        "blue-book",
        "notebook",
        "green-book",
        "orange-book",
        "card-file-box",
        "closed-book",
      ]),
    partner("shopkeeper", { pose: { near: [14, -50], far: { to: [136, 318] } } }),
    "#8d9bb5",
    fluent("page-facing-up", 36, 250, 124) + fluent("printer", 316, 226, 180),
  ),
  dialogue_repairphone: across(
    wall("#e8ebf1") +
      shelves("#9aa5b5", ["mobile-phone", "headphone", "laptop", "battery", "camera", "watch"]),
    partner("repairer", {
      pose: { near: { to: [372, 322] }, far: [14, -50] },
      holds: { near: fluent("screwdriver", -60, -62, 90) },
    }),
    "#6f83a0",
    brokenPhone + fluent("toolbox", 386, 286, 110),
  ),
  dialogue_tailor: across(
    wall("#f1e7f5") +
      line("M0 52H512", "#8a939e", 8) +
      fluent("dress", 18, 40, 130) +
      noto("coat", 368, 44, 130),
    partner("tailor", { pose: { near: [14, -50], far: [14, -50] } }),
    "#b98250",
    shape("M-10 398L20 336Q110 316 190 346L222 398Z", "#5fa8d3") +
      fluent("scissors", 296, 300, 88) +
      fluent("thread", 392, 288, 104),
  ),
  dialogue_shoerepair: across(
    wall("#f0e4d4") +
      shelves("#b98250", [
        "hiking-boot",
        "high-heeled-shoe",
        "running-shoe",
        "flat-shoe",
        "thong-sandal",
        "hiking-boot",
      ]),
    partner("repairer", {
      pose: { near: { to: [378, 312] }, far: [14, -50] },
      holds: { near: fluent("hammer", -66, -66, 96) },
    }),
    "#9a6b41",
    noto("mans-shoe", 10, 266, 150) + fluent("sewing-needle", 392, 292, 100),
  ),
};

export default dialogueShops;
