/*
 * Draws things that are told apart by colour, size or condition, or shown two at a time, largely
 * by reusing pictures from the clothing, electronics and object tables. Single things are
 * recoloured by replacing exact colour strings, scaled beside a person, or drawn anew. Pairs find
 * their parts by name through thing, and each part is shrunk to 0.58, so the second overlaps the
 * first in the middle. All this runs while the module loads, so the imported tables must be filled
 * by then.
 */
import { MAN } from "../cast";
import { person } from "../figure";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { each, large } from "../parts";
import { ground } from "../places";
import { box, disc, line, shade, shape } from "../shapes";
import clothing from "./clothing";
import electronics from "./electronics";
import object from "./object";

/**
 * Searches own and not functional, because functional is still being built when pair calls this. A
 * name found in own wins over the same name in the other tables.
 */
const thing = (name: string): Drawing => {
  const drawing = own[name] ?? object[name] ?? electronics[name];
  // A misspelt name in a pair therefore stops the module from loading instead of leaving a gap in
  // the picture.
  if (!drawing) throw new Error(`pictures: no ${name} to put beside another thing`);
  return drawing;
};

const own: Drawings = {
  medicine:
    ground(200, 470, 270) +
    box(96, 66, 208, 74, "#e9eff5", 16) +
    line("M130 82L130 124M165 82L165 124M200 82L200 124M235 82L235 124M270 82L270 124", "#c3d1de", 8) +
    box(112, 140, 176, 34, "#c8742c", 0) +
    box(76, 166, 248, 306, "#d98a3f", 34) +
    box(76, 236, 248, 170, "#fdfaf2", 0) +
    box(182, 266, 36, 110, "#d6453d", 6) +
    box(145, 303, 110, 36, "#d6453d", 6) +
    fluent("pill", 318, 330, 160),
  pen: large("pen"),
};

/** Two things at once, the first one at the top left. */
const pair = (first: string, second: string): Drawing =>
  at(thing(first), { x: 2, y: 2, scale: 0.58 }) + at(thing(second), { x: 213, y: 213, scale: 0.58 });

const CUP_COLOURS = ["#3fa0c4", "#8fd0e6", "#2f7f9e"] as const;

/**
 * Swaps the tones by position: the first for colour itself, the second for a lighter shade, the
 * third for a darker one. Both lists must keep the same order and length, and the strings must
 * match those in object.cup exactly, since an unmatched tone just stays as it was.
 */
const cup = (colour: string): Drawing =>
  [colour, shade(colour, -0.45), shade(colour, 0.28)].reduce(
    (drawing, tone, i) => drawing.replaceAll(CUP_COLOURS[i]!, tone),
    object.cup!,
  );

/** A book that lies on a table, seen from its open side. */
const lyingBook = (thickness: number, colour: string): Drawing => {
  // The bottom cover stays put and the book grows upwards: a thickness of 230 puts top at 170, one
  // of 14 at 386.
  const top = 400 - thickness;
  // One page line for each full 13 units: 17 lines for 230, one for 14, none below 13.
  const pages = Array.from({ length: Math.floor(thickness / 13) }, (_, i) => top + 8 + i * 13);
  return (
    ground(256, 430, 440) +
    shape(`M96 ${top - 70}L416 ${top - 70}L482 ${top}L30 ${top}Z`, shade(colour, -0.15)) +
    shape(`M200 ${top - 50}L312 ${top - 50}L330 ${top - 22}L182 ${top - 22}Z`, "#e9b949") +
    box(30, top - 4, 452, 18, colour, 6) +
    box(44, top + 10, 432, thickness, "#fbf3df", 4) +
    pages.map((y) => line(`M52 ${y + 8}L468 ${y + 8}`, "#dccfae", 3)).join("") +
    box(30, 406, 452, 20, colour, 6)
  );
};

/**
 * Centred on 0, 0 so that turn spins it in place; the stitches cross the edges, as from -44 to -28
 * over the edge at -36.
 */
const patch = (x: number, y: number, turn: number): Drawing =>
  at(
    box(-36, -30, 72, 60, "#7d8f5c", 4) +
      line(
        "M-44 -18L-28 -18M-44 4L-28 4M28 -18L44 -18M28 4L44 4M-16 -38L-16 -22M12 -38L12 -22",
        "#3c3428",
        6,
      ),
    { x, y, turn },
  );

/** How large it is can be told by the person next to it. */
const besideSuitcase = (scale: number): Drawing =>
  ground(256, 492, 480) +
  person({ x: 130, y: 490, look: MAN }) +
  at(object.suitcase!, { x: 345 - 256 * scale, y: 494 - 502 * scale, scale });

const hat = (colour: string): Drawing =>
  clothing
    .hat!.replaceAll("#c9935a", colour)
    .replaceAll("#b98149", shade(colour, 0.1))
    .replaceAll("#8a5a34", shade(colour, 0.35))
    .replaceAll("#a06c3c", shade(colour, 0.25));

/**
 * The point of the tag is its 0, 0 and sits at the end of the string, so turning it does not tear
 * it off.
 */
const priceTag =
  line("M392 330Q430 350 426 380", "#7d7466", 6) +
  at(
    shape("M0 0L30 26L30 100L-30 100L-30 26Z", "#fffaf0") +
      line("M0 0L30 26L30 100L-30 100L-30 26Z", "#7d7466", 6),
    {
      x: 426,
      y: 376,
      turn: -10,
    },
  );

const functional: Drawings = {
  ...own,
  cup_and_spoon: pair("cup", "spoon"),
  cup_and_plate: pair("cup", "plate"),
  cup_and_bowl: pair("cup", "bowl"),
  bowl_and_spoon: pair("bowl", "spoon"),
  bowl_and_plate: pair("bowl", "plate"),
  plate_and_spoon: pair("plate", "spoon"),
  book_and_pen: pair("book", "pen"),
  book_and_glasses: pair("book", "glasses"),
  pen_and_glasses: pair("pen", "glasses"),
  phone_and_key: pair("phone", "key"),
  phone_and_glasses: pair("phone", "glasses"),
  key_and_bag: pair("key", "bag"),
  bag_and_book: pair("bag", "book"),

  cup_red: cup("#d8362f"),
  cup_blue: cup("#2563c9"),
  cup_yellow: cup("#f2c21f"),
  cup_green: cup("#2f9a4c"),
  book_thick: lyingBook(230, "#c0453c"),
  book_thin: lyingBook(14, "#c0453c"),
  plate_square:
    box(22, 34, 468, 460, "#a9bccb", 34) +
    box(22, 22, 468, 460, "#dfe9f2", 34) +
    `<rect x="44" y="44" width="424" height="416" rx="22" fill="none" stroke="#4f86c6" stroke-width="10"/>` +
    box(102, 102, 308, 300, "#c6d5e2", 18) +
    box(108, 112, 296, 290, "#f4f8fb", 16),
  towel_wet:
    disc(246, 484, 210, "#a9d8f0", 24) +
    at(object.towel!.replaceAll("#5fb8c4", "#3c8793").replaceAll("#4fa6b3", "#2f6f7a"), {
      scale: 0.86,
      x: 32,
    }) +
    each(
      [
        [130, 452],
        [196, 438],
        [262, 458],
        [328, 440],
        [60, 300],
        [420, 250],
        [436, 380],
      ],
      (x, y) =>
        shape(
          `M${x} ${y - 34}Q${x + 26} ${y + 4} ${x} ${y + 14}Q${x - 26} ${y + 4} ${x} ${y - 34}Z`,
          "#3f9fe0",
        ),
    ),
  trousers_short: fluent("shorts", 16, 16, 480)
    .replaceAll("#6afcac", "#4f8fd0")
    .replaceAll("#00d26a", "#2f6aa8"),
  suitcase_large: besideSuitcase(0.72),
  suitcase_small: besideSuitcase(0.3),
  hat_new: hat("#e2574c") + priceTag + fluent("sparkles", 20, 20, 130),
  hat_old: hat("#a08a70") + patch(196, 226, -8) + patch(322, 190, 12),
};

export default functional;
