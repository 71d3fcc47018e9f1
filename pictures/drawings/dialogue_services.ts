/*
 * Draws the scenes for talks at counters, desks and doors, one SVG string for each dialogue key,
 * on a picture 512 wide with y growing downwards. Many scenes go through across, which is given
 * the backdrop, the partner, a colour and the things in front, in that order. The others join
 * their layers by hand, and there each term covers the ones before it. The small helpers return
 * drawings that are already placed, and the whole table is built once, when the module loads, so
 * they have to be defined above it.
 */
import { OLD_MAN, OLD_WOMAN } from "../cast";
import { person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { across, partner, shelves } from "../partners";
import { each } from "../parts";
import { window } from "../places";
import { clock, pavement, view, wall } from "../scenery";
import { box, disc, line, type Point, shape } from "../shapes";

/** What a front desk is for, on a round sign above it. */
const sign = (things: Drawing, colour: string): Drawing =>
  at(disc(0, 0, 66, colour) + disc(0, 0, 54, "#fff") + things, { x: 84, y: 92 });

/**
 * The things must be drawn around 0, 0, because they are moved to the middle of the balloon's
 * width and to 0.45 of its height. For said(-8, 8, 176) that point is x 80 and y 87.2, a little
 * above the true middle at 96. A wrench of size 80 is therefore drawn from -40, -40.
 */
const said = (x: number, y: number, size: number, things: Drawing): Drawing =>
  fluent("speech-balloon", x, y, size) + at(things, { x: x + size / 2, y: y + size * 0.45 });

/**
 * The stand comes first so that the case hides its top 6 units: it starts at y + 84, while the
 * case ends at y + 90. Its 20 wide post begins at x + 48, which centres it under the 116 wide
 * case. The whole is 114 high, so screen(16, 336) ends at 450, just below the top of the desk at
 * 440, and seems to stand on it.
 */
const screen = (x: number, y: number): Drawing =>
  box(x + 48, y + 84, 20, 30, "#7c8794", 0) +
  box(x, y, 116, 90, "#3f4650", 8) +
  box(x + 8, y + 8, 100, 74, "#8fc9ea", 3);

/**
 * A sheet lying flat, seen from the front: the top edge is 96 wide and the bottom one 140,
 * reaching 22 further out on both sides. The given x is the top left corner, not the leftmost
 * point, so form(26, 358) starts at x 4 and ends at x 144. An x below 22 would push its corner out
 * of the picture.
 */
const form = (x: number, y: number): Drawing =>
  shape(`M${x} ${y}h96l22 30h-140Z`, "#fff") + line(`M${x + 8} ${y + 10}h70M${x} ${y + 20}h84`, "#b7c7d6", 4);

/**
 * The two bars of the cross share the centre x + 61, y + 72: 52 plus half of 18 and 31 plus half
 * of 60 both give 61, and 42 plus half of 60 and 63 plus half of 18 both give 72. Change one bar
 * and the other has to follow. The green band comes after the white bag, as it lies on top of it.
 */
const medicineBag = (x: number, y: number): Drawing =>
  box(x, y, 122, 122, "#fff", 8) +
  box(x, y, 122, 26, "#4f9a7a", 8) +
  box(x + 52, y + 42, 18, 60, "#37a06a", 3) +
  box(x + 31, y + 63, 60, 18, "#37a06a", 3);

/**
 * The numbers 92 and 194 are where the parcels stand, and taking off their height of 84 gives the
 * top edge. They reach 4 units into the boards that dialogue_parcelpickup draws at 88 and 190, so
 * boards and parcels must move together. Slots 2 and 3 are left out, which keeps x 166 to 346 free
 * for the courier; slot 5 starts at 434 and runs slightly past the right edge.
 */
const parcels = (): Drawing =>
  each(
    [92, 194].flatMap((y) => [0, 1, 4, 5].map((i): Point => [i * 88 - 6, y - 84])),
    (x, y) => fluent("package", x, y, 84),
  );

/**
 * Hand targets and the things they touch are set apart from each other but must agree. In
 * dialogue_pharmacy_pickup the hand goes to 360, 320, inside the bag that spans 338 to 460 and 268
 * to 390; dialogue_realestate pairs a hand and a key in the same way. Where an index picks a name,
 * as with the three cards of dialogue_practice_room, the list of places and the list of names need
 * equal lengths, since the assertion would let an undefined name through. The barrier in
 * dialogue_parking starts at its own x of 0, so that this end lands on the middle of the post,
 * 404.
 */
const dialogueServices: Drawings = {
  dialogue_parcelpickup: across(
    wall("#e6eef2") + box(0, 88, 512, 12, "#8fa6bb", 0) + box(0, 190, 512, 12, "#8fa6bb", 0) + parcels(),
    partner("courier", { pose: { near: [14, -50], far: { to: [120, 324] } } }),
    "#7d94a8",
    fluent("package", 8, 262, 134) + at(fluent("mobile-phone", -56, -56, 112), { x: 436, y: 338, turn: 14 }),
  ),
  dialogue_delivery:
    pavement() +
    noto("motor-scooter", 290, 230, 230) +
    at(partner("courier", { pose: { near: [14, -64], far: [14, -64] } }), { x: -50, y: 60 }) +
    fluent("package", 128, 330, 156),
  dialogue_postoffice: across(
    wall("#e6efe4") + sign(fluent("envelope", -38, -38, 76), "#2f8a57") + fluent("postbox", 366, 56, 150),
    partner("clerk", { pose: { near: { to: [372, 326] }, far: [14, -50] } }),
    "#5f9a78",
    fluent("love-letter", 16, 268, 120) + fluent("package", 364, 270, 126),
  ),
  dialogue_communityevent: across(
    wall("#fdeef0") +
      each(
        [0, 1, 2, 3, 4, 5, 6, 7].map((i): Point => [i * 68, 0]),
        (x, y, i) => shape(`M${x} ${y}h60l-30 66Z`, ["#e2574c", "#f0b145", "#5dab62", "#4f86c6"][i % 4]!),
      ) +
      fluent("balloon", -4, 84, 128) +
      fluent("balloon", 386, 84, 128),
    partner("organiser", { pose: { near: [14, -50], far: { to: [150, 330] } }, hands: { far: "open" } }),
    "#d9738a",
    form(30, 358) + fluent("artist-palette", 310, 282, 100) + fluent("musical-notes", 404, 280, 96),
  ),
  dialogue_emergency:
    wall("#e1ebf6") +
    view(100, 230, "day", 0.9) +
    fluent("ambulance", 340, 60, 164) +
    at(partner("operator", { pose: { near: { to: "ear" }, far: [20, 40] } }), { y: 50 }) +
    box(-10, 440, 532, 80, "#6f8fb0", 0) +
    screen(16, 336) +
    fluent("telephone", 374, 326, 124),
  dialogue_complaint:
    wall("#e3eef9") +
    said(-8, 8, 176, fluent("wrench", -40, -40, 80)) +
    said(336, 8, 176, fluent("check-mark", -34, -34, 68)) +
    at(partner("operator", { pose: { near: [20, 40], far: [20, 40] } }), { y: 50 }) +
    box(-10, 440, 532, 80, "#5f8fc0", 0) +
    screen(16, 336) +
    fluent("memo", 380, 330, 116),
  dialogue_reception: across(
    wall("#efe6da") + window(92, 230) + fluent("potted-plant", 384, 80, 130) + clock(436, 66, 9, 30),
    partner("receptionist", { pose: { near: [14, -50], far: { to: [156, 346] } }, hands: { far: "open" } }),
    "#b58a63",
    form(26, 358) + fluent("pen", 88, 300, 70) + noto("bellhop-bell", 376, 292, 108),
  ),
  dialogue_dental_inquiry: across(
    wall("#dff1ee") + sign(fluent("tooth", -38, -38, 76), "#4fae9f") + fluent("potted-plant", 386, 66, 130),
    partner("receptionist"),
    "#6fb8ac",
    fluent("calendar", 14, 264, 126) + fluent("toothbrush", 386, 282, 108),
  ),
  dialogue_hospital_inquiry: across(
    wall("#e6f0f6") +
      sign(box(-13, -36, 26, 72, "#d9415e", 4) + box(-36, -13, 72, 26, "#d9415e", 4), "#d9415e") +
      box(356, 44, 140, 96, "#3b7cc4", 12) +
      line("M388 92H462M440 68L464 92L440 116", "#fff", 12),
    partner("greeter", { pose: { near: { to: [420, 250] }, far: [14, -50] }, hands: { near: "open" } }),
    "#8fb8cf",
    noto("hospital", 6, 262, 128) + form(350, 358),
  ),
  dialogue_pharmacy_pickup: across(
    wall("#e3f0e8") +
      shelves("#7fb8a0", [
        "lotion-bottle",
        "adhesive-bandage",
        "soap",
        "lotion-bottle",
        "thermometer",
        "soap",
      ]),
    partner("pharmacist", { pose: { near: { to: [360, 320] }, far: [14, -50] } }),
    "#8fbfa5",
    fluent("receipt", 20, 268, 120) + medicineBag(338, 268),
  ),
  dialogue_medicine_notice: across(
    wall("#e3f0e8") + view(92, 220, "day", 0.9) + clock(430, 80, 10),
    partner("pharmacist", {
      pose: { near: { to: "ear" }, far: [14, -50] },
      holds: { near: box(-9, -40, 18, 56, "#333a46", 5) },
    }),
    "#8fbfa5",
    fluent("calendar", 384, 274, 114) + medicineBag(14, 268),
  ),
  dialogue_practice_room: across(
    wall("#e9f4ea") + view(92, 220, "day", 0.9),
    partner("guide", { pose: { near: [14, -50], far: { to: [150, 320] } }, hands: { far: "open" } }),
    "#d9b184",
    each(
      [
        [10, 296],
        [318, 296],
        [412, 296],
      ],
      (x, y, i) =>
        box(x, y, 88, 100, "#fff", 8) + fluent(["red-apple", "hot-beverage", "cat"][i]!, x + 12, y + 16, 64),
    ),
  ),
  dialogue_realestate: across(
    wall("#f0e8de") +
      each(
        [
          [14, 30],
          [376, 30],
        ],
        (x, y, i) =>
          box(x, y, 124, 148, "#fff", 6) +
          fluent(["house-with-garden", "office-building"][i]!, x + 10, y + 20, 104),
      ),
    partner("agent", { pose: { near: { to: [378, 312] }, far: [14, -50] } }),
    "#8f7a66",
    fluent("key", 344, 232, 100) + fluent("house", 10, 264, 126),
  ),
  dialogue_govhall: across(
    wall("#dfe7f1") +
      box(0, 0, 512, 60, "#34548a", 0) +
      each(
        [64, 256, 448].map((x): Point => [x, 30]),
        (x, y) => disc(x, y, 17, "#f3cf62"),
      ) +
      clock(430, 140, 10) +
      fluent("potted-plant", 16, 76, 128),
    partner("official", { pose: { near: [14, -50], far: { to: [160, 346] } }, hands: { far: "open" } }),
    "#7f95b5",
    form(26, 358) + fluent("pen", 400, 300, 84),
  ),
  dialogue_parking:
    wall("#cfeaf8") +
    box(0, 330, 512, 190, "#7c848f", 0) +
    fluent("automobile", -40, 200, 230) +
    box(384, 240, 40, 180, "#f0b429", 6) +
    at(
      box(0, -10, 330, 22, "#fff", 6) +
        [0, 1, 2, 3].map((i) => box(20 + i * 80, -10, 40, 22, "#d9485f", 0)).join(""),
      { x: 404, y: 250, turn: -62 },
    ) +
    at(partner("attendant", { pose: { near: [118, 172], far: [14, 10] }, hands: { near: "open" } }), {
      y: 60,
    }),
  dialogue_subway:
    wall("#dbe4ee") +
    box(0, 70, 512, 240, "#f4f8fb", 16) +
    each(
      [
        [20, 100],
        [366, 100],
      ],
      (x, y) => box(x, y, 126, 110, "#8fc9ea", 12),
    ) +
    box(0, 250, 512, 24, "#d9485f", 0) +
    box(0, 330, 512, 190, "#b9c3cc", 0) +
    box(0, 340, 512, 14, "#f0c53c", 0) +
    at(
      partner("conductor", {
        pose: { near: { to: [440, 300] }, far: [14, 10] },
        holds: { near: fluent("ticket", -56, -78, 96) },
      }),
      { y: 60 },
    ),
  dialogue_reunion: across(
    wall("#fdf0dc") + view(256, 190, "evening", 0.9),
    person({
      x: 84,
      y: 450,
      from: "hips",
      height: 560,
      look: OLD_MAN,
      face: "laughing",
      pose: { near: [20, 80] },
    }) +
      person({
        x: 430,
        y: 450,
        from: "hips",
        height: 560,
        facing: "left",
        look: OLD_WOMAN,
        face: "laughing",
      }) +
      partner("friend"),
    "#c98d55",
    noto("teapot", 36, 300, 100) + fluent("hot-beverage", 190, 320, 84) + fluent("peanuts", 380, 314, 80),
  ),
  dialogue_visitfriend:
    wall("#f7ead6") +
    view(110, 210, "day", 0.9) +
    fluent("potted-plant", 372, 60, 130) +
    box(-10, 300, 532, 230, "#5a9aa8", 40) +
    at(partner("friend", { pose: { near: [20, -40], far: [20, -40] } }), { y: 60 }) +
    box(-10, 450, 532, 80, "#c98d55", 0) +
    fluent("grapes", 10, 350, 110) +
    fluent("tangerine", 84, 384, 76) +
    fluent("hot-beverage", 380, 360, 104),
  dialogue_weddingbanquet: across(
    wall("#fde3e0") + [64, 448].map((x) => fluent("red-paper-lantern", x - 60, -6, 120)).join(""),
    partner("relative"),
    "#d9485f",
    fluent("bouquet", 6, 258, 132) + fluent("clinking-glasses", 340, 262, 126),
  ),
  dialogue_newyear: across(
    wall("#ffe7d1") + fluent("red-paper-lantern", 0, -6, 128) + fluent("red-paper-lantern", 384, -6, 128),
    partner("relative", { pose: { near: { to: "chest" }, far: { to: "chest" } } }),
    "#b5443c",
    each(
      [
        [6, 310],
        [66, 310],
        [36, 262],
      ],
      (x, y) => fluent("tangerine", x, y, 82),
    ) +
      box(384, 276, 100, 124, "#e2332f", 8) +
      shape("M384 284Q434 350 484 284V276H384Z", "#c4211f") +
      disc(434, 318, 15, "#f3cf62"),
  ),
};

/**
 * Keys are the only link between a dialogue and its scene here, so renaming one changes what
 * importers must ask for.
 */
export default dialogueServices;
