/*
 * Builds a table of furniture pictures as SVG strings, in which later pieces cover earlier ones.
 * Shared wood tones and small helpers for drawers, hung clothes, rows of books and open doors keep
 * the pieces alike, while people, trees and some small objects come from other modules. Helpers
 * such as lamp and hanger draw around 0, 0 and are moved into place, whereas drawer, books and
 * openCabinet take coordinates of the whole picture. Variation comes from index arithmetic, so a
 * given index leads to the same result each time.
 */
import { LADY } from "../cast";
import { person } from "../figure";
import { SKIN } from "../head";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { ring } from "../marker";
import { inside, large } from "../parts";
import { ground, sofa, tree } from "../places";
import { band, box, disc, line, shade, shape } from "../shapes";

/**
 * The tone from which DARK and PALE are derived, and the default wood of fourLegs and drawer;
 * changing it recolours most wooden parts together and keeps their contrast. A positive amount
 * passed to shade gives the darker tone, a negative one the paler.
 */
const WOOD = "#c98d55";
const DARK = shade(WOOD, 0.22);
const PALE = shade(WOOD, -0.35);
const KNOB = "#f3cf62";
const COLOURS = ["#e2574c", "#4f86c6", "#f0b145", "#5d9b7c", "#a56aa8", "#e88b9c", "#3b4a6b"] as const;
/**
 * Wraps around after seven colours, so colour(8) is the same as colour(1). The index has to be a
 * whole number from zero up: a negative one would give undefined, which the exclamation mark hides
 * from the type checker.
 */
const colour = (i: number): string => COLOURS[i % COLOURS.length]!;

/** A table seen a little from above, its feet at y = 490. */
const fourLegs = (top: number, wood = WOOD): Drawing =>
  box(120, top + 40, 26, 390 - top, shade(wood, 0.34), 4) +
  box(366, top + 40, 26, 390 - top, shade(wood, 0.34), 4) +
  box(44, top + 90, 36, 400 - top, shade(wood, 0.14), 6) +
  box(432, top + 90, 36, 400 - top, shade(wood, 0.14), 6) +
  shape(`M112 ${top}L400 ${top}L488 ${top + 74}L24 ${top + 74}Z`, shade(wood, -0.2)) +
  box(22, top + 72, 468, 30, wood, 8);

/** Books that stand side by side on a board. */
const books = (x: number, y: number, width: number, height: number, first: number): Drawing => {
  let row = "";
  // The loop has no condition of its own and ends through the return below, which is certain
  // because left grows by at least 22 each time. The index i goes on from first and also picks
  // thickness, height and colour, so shelves with different starts look different.
  for (let i = first, left = x; ; i++) {
    // Gives 22, 36 and 29 in turn for i = 0, 1 and 2, so three books in a row take up 87.
    const thick = 22 + ((i * 5) % 3) * 7;
    // Checked before the book is drawn, so none sticks out past the right end. With x 98 and width
    // 318 the limit is 416: ten books reach 381, and the next, 36 thick, would end at 417. A width
    // too small for the first book gives an empty string.
    if (left + thick > x + width) return row;
    // Takes 0 to 27 off the height, so books on the shelves, with height 92, are between 65 and 92
    // tall and fit the compartments of 102.
    const tall = height - ((i * 17) % 28);
    // y is the board the books stand on, so each box starts at y - tall. Drawing them 3 narrower
    // than thick leaves a gap between neighbours. Stepping the colour by 3 goes through all seven
    // before one comes back.
    row +=
      box(left, y - tall, thick - 3, tall, colour(i * 3), 3) +
      box(left, y - tall + 12, thick - 3, 8, shade(colour(i * 3), -0.5), 0);
    left += thick;
  }
};

/**
 * Draws just the front and a knob at its centre: x 64 and width 242 put the knob at 185. The body
 * of the furniture has to be drawn first, or it would cover the front.
 */
const drawer = (x: number, y: number, width: number, height: number, wood = WOOD): Drawing =>
  box(x, y, width, height, shade(wood, -0.22), 8) + disc(x + width / 2, y + height / 2, 11, KNOB);

/**
 * 0, 0 is where the hook meets the bar, and the hook rises 14 above it. The wardrobe has its rail
 * at y = 76 and therefore hangs these at y = 90. The garment is added after the bar and covers
 * part of it.
 */
const hanger = (x: number, y: number, part: Drawing): Drawing =>
  at(line("M0 -14L0 0L-26 16M0 0L26 16", "#7f8a96", 5) + part, { x, y });
/**
 * Starts at y = 8 to sit on the hanger and is 190 long, so at y = 90 the hem is at 280, clear of
 * the wardrobe shelf at 318. A longer dress would run into that shelf.
 */
const dress = (c: string) =>
  shape("M-15 8L15 8L19 60L36 190L-36 190L-19 60Z", c) + box(-19, 60, 38, 9, shade(c, 0.3), 2);
const jacket = (c: string) =>
  shape("M-12 8L12 8L36 22L36 140L-36 140L-36 22Z", c) + line("M0 14L0 138", shade(c, 0.25), 4);

/**
 * The blossoms are drawn after the twigs, and three of them cover twig ends, such as the disc at
 * 10 -112 over the end at 10 -110. Moving a twig means moving its blossom as well.
 */
const branch = (x: number, y: number): Drawing =>
  at(
    line("M-30 120Q-10 40 20 -10T10 -110M2 20Q-20 0 -28 -30M14 -30Q30 -50 32 -76", "#8a5a3a", 8) +
      [
        [-28, -34],
        [34, -80],
        [10, -112],
        [22, -10],
        [-14, 60],
      ]
        .map(([px, py]) => disc(px!, py!, 17, "#ef8fa5") + disc(px!, py!, 6, "#fff2c4"))
        .join(""),
    { x, y },
  );

/** A cabinet whose two doors stand open to the sides. */
const openCabinet = (x: number, y: number, width: number, height: number, content: Drawing): Drawing => {
  // How far each open door reaches to the side. The caller has to leave this much room: the shoe
  // cabinet spans 92 to 420 and, with its doors, 18 to 494.
  const door = 74;
  // from is the hinge edge and to the free edge. The sign of to - from does the mirroring: the
  // pale panel starts 18 percent of the way out, near 79 for a left door from 92 to 18 and near
  // 433 for a right one from 420 to 494. The free edge is set 22 lower at the top and 16 lower at
  // the bottom, which makes the door seem to swing towards the viewer.
  const side = (from: number, to: number): Drawing =>
    shape(`M${from} ${y}L${to} ${y + 22}L${to} ${y + height + 16}L${from} ${y + height}Z`, WOOD) +
    shape(
      `M${from + (to - from) * 0.18} ${y + 24}L${from + (to - from) * 0.82} ${y + 40}L${from + (to - from) * 0.82} ${y + height - 4}L${from + (to - from) * 0.18} ${y + height - 20}Z`,
      PALE,
    );
  // The order matters: frame, light interior, content, then doors over the edges. The content is
  // neither moved nor clipped, so callers give it in coordinates of the whole picture and have to
  // shift it themselves if x or y changes.
  return (
    box(x - 4, y - 12, width + 8, height + 24, DARK, 8) +
    box(x + 10, y + 8, width - 20, height - 14, "#f6ead6", 4) +
    content +
    side(x, x - door) +
    side(x + width, x + width + door)
  );
};

/**
 * 0, 0 is the centre of the foot, so y is given close to the surface it stands on: the desk passes
 * 202 for a top that begins at 204.
 */
const lamp = (x: number, y: number): Drawing =>
  at(
    disc(0, 0, 36, "#3b4a6b", 11) +
      line("M0 -2L-22 -76L28 -140", "#3b4a6b", 10) +
      shape("M16 -166L66 -126L40 -92Q4 -110 0 -136Z", "#e2574c") +
      disc(48, -104, 15, "#ffe58a"),
    { x, y },
  );

const panel = (i: number): Drawing => {
  // Four panels of 114 start at 28, 142, 256 and 370 and end at 484, which leaves the same margin
  // of 28 on both sides.
  const [x, wide] = [28 + i * 114, 114];
  // Heights of the left and right top corners. Swapping them for odd panels makes the edges meet
  // in a zigzag: panel 0 ends at 40 on the right, where panel 1 begins at 40 on the left.
  const [a, b] = i % 2 ? [40, 74] : [74, 40];
  const tall = 372;
  // Called with 0 for the wooden border and with 13 for the paper inside it, so both keep the same
  // slant. The colour parameter hides the colour function of the module within this helper.
  const frame = (inset: number, colour: string) =>
    shape(
      `M${x + inset} ${a + inset}L${x + wide - inset} ${b + inset}L${x + wide - inset} ${b + tall - inset}L${x + inset} ${a + tall - inset}Z`,
      colour,
    );
  return (
    line(`M${x + 10} ${a + tall}l0 22M${x + wide - 10} ${b + tall}l0 22`, "#7d3b2c", 13) +
    frame(0, i % 2 ? "#8f4433" : "#a9523d") +
    frame(13, i % 2 ? "#f6e7c2" : "#fdf2d6") +
    branch(x + wide / 2, 250 + (i % 2 ? 12 : -6))
  );
};

/**
 * In fourLegs the top cancels out: the front legs end at top + 90 + 400 - top = 490, so table and
 * coffee_table stand on the same line at different heights. The third bookshelf row is 216 wide,
 * not 318, so its books end before the plant at x = 326. The bars of the crib come after the child
 * and blanket in order to stand in front of them, nine of them from x = 82 to 410. In the mirror
 * the person reaches down to y = 530 and is cut off by the glass, which ends at 440.
 */
const furniture: Drawings = {
  bed: large("bed"),
  bedside_cabinet:
    // The bed stays pale: the cabinet is meant.
    box(352, 190, 30, 290, "#dcd3c8", 10) +
    box(372, 330, 150, 90, "#e9e3da", 0) +
    box(372, 282, 150, 66, "#f1ede6", 18) +
    box(384, 246, 150, 54, "#e3ebf3", 24) +
    ground(186, 488, 320) +
    box(60, 456, 30, 32, DARK, 4) +
    box(280, 456, 30, 32, DARK, 4) +
    box(44, 216, 282, 246, WOOD, 10) +
    box(32, 200, 306, 26, DARK, 10) +
    drawer(64, 242, 242, 94) +
    drawer(64, 350, 242, 94) +
    box(120, 176, 110, 24, "#4f86c6", 4) +
    box(110, 154, 110, 22, "#e2574c", 4),
  bookshelf:
    box(76, 14, 360, 484, DARK, 10) +
    [0, 1, 2, 3]
      .map(
        (i) =>
          box(94, 30 + i * 114, 324, 102, "#f6ead6", 3) +
          books(98, 132 + i * 114, i === 2 ? 216 : 318, 92, i * 5),
      )
      .join("") +
    fluent("potted-plant", 326, 272, 86),
  bunk_bed:
    [130, 350]
      .map(
        (y) =>
          box(40, y, 424, 42, "#fffdf6", 14) +
          box(50, y - 22, 108, 34, "#dfe8f3", 16) +
          box(168, y - 8, 296, 56, y === 130 ? "#5b9bd5" : "#ef8f6b", 16) +
          box(30, y + 38, 446, 36, WOOD, 8),
      )
      .join("") +
    box(22, 60, 30, 436, DARK, 10) +
    box(460, 60, 30, 436, DARK, 10) +
    box(160, 84, 300, 18, WOOD, 8) +
    line(
      "M340 62L340 494M426 62L426 494M340 120L426 120M340 190L426 190M340 260L426 260M340 330L426 330M340 400L426 400M340 462L426 462",
      "#8a5a3a",
      16,
    ),
  chair: large("chair"),
  coat_rack:
    ground(256, 492, 250) +
    line("M256 40L256 440M256 436L170 488M256 436L342 488M256 440L256 490", DARK, 20) +
    line(
      "M256 110Q190 110 172 62M256 110Q322 110 340 62M256 170Q200 170 186 134M256 170Q312 170 326 134",
      DARK,
      14,
    ) +
    disc(256, 34, 17, WOOD) +
    at(
      shape("M-16 -14L16 -14L64 18L78 200L48 206L46 250L-46 250L-48 206L-78 200L-64 18Z", "#4f86c6") +
        shape("M-16 -14L0 40L16 -14L26 -6L0 74L-26 -6Z", "#2f5f99") +
        line("M0 74L0 246M-52 60L-46 200M52 60L46 200", "#2f5f99", 5) +
        disc(12, 110, 6, "#fff") +
        disc(12, 160, 6, "#fff") +
        disc(12, 210, 6, "#fff"),
      { x: 344, y: 150 },
    ) +
    at(
      disc(0, 16, 88, "#8a5a3a", 20) +
        shape("M-50 14L-44 -42Q0 -66 44 -42L50 14Q0 30 -50 14Z", "#a06c45") +
        shape("M-49 -2Q0 16 49 -2L50 14Q0 30 -50 14Z", "#e2574c"),
      {
        x: 160,
        y: 66,
        turn: -8,
      },
    ),
  coffee_table:
    fourLegs(250) +
    disc(256, 286, 158, "#a9643c", 34) +
    disc(256, 280, 146, "#c47f52", 28) +
    noto("teapot", 176, 126, 164) +
    [130, 374]
      .map(
        (x) =>
          disc(x, 250, 32, "#fff", 9) +
          shape(`M${x - 32} 250Q${x - 28} 296 ${x} 296T${x + 32} 250Z`, "#8fc1e3") +
          disc(x, 250, 32, "#d6eaf6", 9) +
          disc(x, 251, 25, "#b5803c", 6),
      )
      .join(""),
  crib:
    box(44, 366, 424, 30, DARK, 8) +
    box(62, 318, 388, 52, "#fffdf6", 18) +
    disc(146, 284, 46, SKIN, 44) +
    shape("M104 266C106 226 186 226 188 266Q146 244 104 266Z", "#4a3f3d") +
    line("M120 286q8 7 16 0M156 286q8 7 16 0", "#33302f", 5) +
    line("M138 308q8 7 16 0", "#a8473f", 5) +
    band(
      [
        [214, 310, 36],
        [400, 322, 30],
        [214, 340, 24],
        [410, 342, 22],
      ],
      "#8fc9ea",
    ) +
    Array.from({ length: 9 }, (_, i) => box(82 + i * 41, 190, 15, 190, PALE, 6)).join("") +
    box(40, 170, 432, 28, WOOD, 12) +
    box(40, 368, 432, 32, WOOD, 10) +
    box(24, 110, 36, 366, DARK, 14) +
    box(452, 110, 36, 366, DARK, 14) +
    disc(42, 480, 16, "#5c6470") +
    disc(470, 480, 16, "#5c6470"),
  desk:
    ground(256, 492, 460) +
    box(40, 230, 26, 262, DARK, 6) +
    box(300, 230, 176, 252, WOOD, 8) +
    drawer(316, 250, 144, 62) +
    drawer(316, 324, 144, 62) +
    drawer(316, 398, 144, 70) +
    box(20, 204, 472, 34, shade(WOOD, 0.1), 10) +
    lamp(96, 202) +
    at(
      shape("M0 0Q-50 -26 -104 -6L-104 -28Q-50 -50 0 -22Q50 -50 104 -28L104 -6Q50 -26 0 0Z", "#4f86c6") +
        shape("M0 -8Q-48 -34 -96 -16L-96 -38Q-48 -58 0 -30Q48 -58 96 -38L96 -16Q48 -34 0 -8Z", "#fff8e6") +
        line("M0 -28L0 -10", "#d8c9a6", 4),
      { x: 300, y: 204 },
    ),
  dressing_table:
    ground(256, 492, 420) +
    line("M80 330L70 486M432 330L442 486", DARK, 22) +
    disc(256, 142, 124, KNOB, 134) +
    disc(256, 142, 104, "#bfe3f7", 114) +
    shape("M190 170L262 52L296 62L214 204Z", "#e4f5fd") +
    box(44, 268, 424, 30, DARK, 10) +
    box(60, 296, 392, 88, WOOD, 8) +
    drawer(76, 308, 172, 62) +
    drawer(264, 308, 172, 62) +
    fluent("lipstick", 62, 178, 92) +
    at(box(-24, -62, 48, 62, "#e88b9c", 10) + box(-11, -84, 22, 24, KNOB, 4), { x: 386, y: 268 }) +
    at(disc(0, -10, 30, "#a56aa8", 10) + box(-30, -12, 60, 12, "#8a4f8e", 5), { x: 326, y: 268 }) +
    at(line("M0 0L0 -60", "#8a5a3a", 9) + disc(0, -66, 14, "#ef8f6b", 20), { x: 436, y: 268, turn: 8 }),
  folding_screen: [0, 1, 2, 3].map(panel).join(""),
  hammock:
    box(0, 446, 512, 66, "#a9d79b", 0) +
    tree(58, 462, { scale: 1.32 }) +
    tree(454, 462, { scale: 1.32 }) +
    line("M62 270L124 330M62 270L136 310M450 270L388 330M450 270L376 310", "#9a6b41", 7) +
    shape("M112 306Q256 356 400 306Q380 424 256 424T112 306Z", "#e2574c") +
    inside(
      "hammock-cloth",
      "M112 306Q256 356 400 306Q380 424 256 424T112 306Z",
      [164, 224, 284, 344]
        .map((x) => line(`M${x} 290Q${x + (256 - x) * 0.1} 370 ${x + (256 - x) * 0.3} 430`, "#fff1d6", 22))
        .join(""),
    ) +
    shape("M112 306Q256 392 400 306Q256 356 112 306Z", "#b53c34"),
  mirror:
    ground(256, 494, 280) +
    line("M196 440L160 490M316 440L352 490", DARK, 22) +
    box(116, 14, 280, 446, WOOD, 60) +
    box(136, 34, 240, 406, "#cfeaf8", 44) +
    inside(
      "mirror-glass",
      "M180 34H332A44 44 0 0 1 376 78V396A44 44 0 0 1 332 440H180A44 44 0 0 1 136 396V78A44 44 0 0 1 180 34Z",
      person({ x: 256, y: 530, height: 470, facing: "front", look: LADY, face: "happy" }) +
        `<g opacity=".45">${shape("M136 250L300 34L346 34L136 320Z", "#fff")}${shape("M136 356L376 60L376 84L136 386Z", "#fff")}</g>`,
    ),
  rocking_chair:
    line("M52 420Q250 520 470 410", DARK, 22) +
    line("M172 312L150 456M352 312L372 448", DARK, 18) +
    band(
      [
        [112, 70, 16],
        [162, 280, 16],
      ],
      "#e2574c",
    ) +
    line("M146 312L94 34", WOOD, 24) +
    disc(92, 32, 18, DARK) +
    box(134, 292, 246, 32, WOOD, 14) +
    box(150, 264, 214, 32, "#e2574c", 14) +
    line("M122 190L334 190M328 194L344 296", WOOD, 20),
  shoe_cabinet: openCabinet(
    92,
    84,
    328,
    360,
    [196, 312, 430].map((y) => box(102, y, 308, 12, WOOD, 2)).join("") +
      noto("mans-shoe", 108, 84, 132) +
      noto("mans-shoe", 262, 84, 132) +
      noto("running-shoe", 108, 200, 132) +
      noto("running-shoe", 262, 200, 132) +
      noto("high-heeled-shoe", 126, 324, 108) +
      noto("high-heeled-shoe", 276, 324, 108),
  ),
  sofa:
    ground(256, 404, 460) +
    sofa(256, 400, { scale: 1.42 }) +
    at(box(-42, -42, 84, 84, "#f0b145", 20), { x: 122, y: 232, turn: -12 }) +
    at(box(-42, -42, 84, 84, "#e2574c", 20), { x: 390, y: 232, turn: 12 }),
  stool:
    ground(256, 488, 320) +
    line("M186 190L150 480M326 190L362 480", DARK, 30) +
    line("M256 200L256 440", shade(WOOD, 0.4), 26) +
    line("M168 366L344 366", shade(WOOD, 0.1), 18) +
    disc(256, 196, 164, shade(WOOD, 0.1), 46) +
    box(92, 168, 328, 28, shade(WOOD, 0.1), 0) +
    disc(256, 168, 164, shade(WOOD, -0.2), 46),
  table: fourLegs(110),
  tv_cabinet:
    box(126, 18, 260, 164, "#59616d", 10) +
    box(138, 30, 236, 140, "#8b95a2", 4) +
    line("M256 180L256 256M206 254L306 254", "#59616d", 14) +
    box(80, 424, 26, 30, DARK, 4) +
    box(406, 424, 26, 30, DARK, 4) +
    box(54, 272, 404, 158, WOOD, 10) +
    box(44, 260, 424, 22, DARK, 8) +
    drawer(70, 298, 112, 112) +
    box(196, 298, 120, 112, "#6b4a33", 6) +
    drawer(330, 298, 112, 112) +
    box(210, 366, 92, 30, "#39404b", 6) +
    ring(256, 357, 488, 264),
  wardrobe: openCabinet(
    96,
    28,
    320,
    440,
    line("M108 76L404 76", "#8a939e", 9) +
      hanger(150, 90, jacket("#4f86c6")) +
      hanger(220, 90, dress("#e2574c")) +
      hanger(290, 90, jacket("#5d9b7c")) +
      hanger(360, 90, dress("#f0b145")) +
      box(106, 318, 300, 12, WOOD, 2) +
      box(120, 396, 120, 24, "#a56aa8", 8) +
      box(124, 422, 112, 24, "#8fc9ea", 8) +
      box(128, 372, 100, 22, "#f0b145", 8) +
      box(268, 386, 124, 60, "#b9803f", 6) +
      box(262, 376, 136, 18, "#8a5a2c", 4),
  ),
};

export default furniture;
