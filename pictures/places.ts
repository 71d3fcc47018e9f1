import { at, type Drawing, fluent } from "./kit";
import { band, box, disc, line, shade, shape } from "./shapes";

/*
 * Backdrops fill the picture. Their floor begins at y = 390, so people stand at y = 430 to 500.
 *
 * Large props are placed by the middle of their foot on the ground and sized for a person 440 high;
 * with a smaller person give the same scale (height / 440). Chairs, benches and armchairs face right:
 * a person in the pose "sit" with the same x and y sits on them.
 */

interface Placing {
  scale?: number;
  mirror?: boolean;
  colour?: string;
}
type Prop = (x: number, y: number, placing?: Placing) => Drawing;

const prop =
  (draw: (colour: string) => Drawing, ownColour = "#c98d55"): Prop =>
  (x, y, { colour = ownColour, ...placing } = {}) =>
    at(draw(colour), { x, y, ...placing });

const WOOD = "#c98d55";
const METAL = "#b9c3cc";

/** Soft shadow under whatever stands on white. */
export const ground = (x: number, y: number, width = 200): Drawing =>
  disc(x, y, width / 2, "#e6e9ee", width / 22 + 3);

// Seats

/** 96 wide, seat 92 high, back 205 high. */
export const chair = prop(
  (c) =>
    band(
      [
        [-44, -200, 7],
        [-38, -90, 7],
      ],
      shade(c, 0.1),
    ) +
    line("M-36 -84L-42 -5M38 -84L44 -5", shade(c, 0.2), 11) +
    box(-46, -94, 92, 15, c, 7),
  WOOD,
);
/** 96 wide, 92 high. */
export const stool = prop(
  (c) => line("M-28 -84L-38 -5M28 -84L38 -5M-33 -40L33 -40", shade(c, 0.2), 10) + box(-42, -94, 84, 16, c, 8),
  WOOD,
);
/** Side view, 170 wide, seat 92 high, back 225 high. */
export const armchair = prop(
  (c) =>
    line("M-50 -12L-54 -3M60 -12L64 -3", "#6b4a33", 11) +
    band(
      [
        [-66, -205, 20],
        [-50, -40, 24],
        [-40, -100, 10],
      ],
      shade(c, 0.12),
    ) +
    band(
      [
        [-50, -34, 22],
        [62, -34, 22],
        [62, -78, 14],
        [-50, -78, 14],
      ],
      c,
    ),
  "#5a9aa8",
);
/** Front view, 340 wide, seat 95 high, back 185 high; people sit facing us. */
export const sofa = prop(
  (c) =>
    box(-140, -18, 16, 18, "#6b4a33", 3) +
    box(124, -18, 16, 18, "#6b4a33", 3) +
    box(-150, -185, 300, 140, shade(c, 0.1), 26) +
    box(-140, -100, 138, 50, shade(c, -0.14), 14) +
    box(2, -100, 138, 50, shade(c, -0.14), 14) +
    box(-150, -62, 300, 48, c, 10) +
    box(-172, -128, 44, 114, shade(c, 0.05), 20) +
    box(128, -128, 44, 114, shade(c, 0.05), 20),
  "#5a9aa8",
);
/** Side view, seat 92 high, 96 wide. */
export const bench = prop(
  (c) =>
    line("M-34 -84L-38 -5M36 -84L36 -5M-38 -88L-52 -190", "#5c6470", 9) +
    box(-46, -96, 92, 14, c, 6) +
    band(
      [
        [-53, -190, 8],
        [-46, -130, 8],
      ],
      c,
    ),
  WOOD,
);
/** Front view, 300 wide, seat 92 high, back 180 high. */
export const longBench = prop(
  (c) =>
    line("M-120 -180L-120 -4M120 -180L120 -4", "#5c6470", 11) +
    box(-150, -182, 300, 22, c, 8) +
    box(-150, -150, 300, 22, c, 8) +
    box(-155, -100, 310, 24, shade(c, 0.08), 8),
  WOOD,
);

// Tables, beds, cupboards

/** 230 wide, 160 high. */
export const table = prop(
  (c) => line("M-92 -150L-98 -5M92 -150L98 -5", shade(c, 0.2), 13) + box(-115, -162, 230, 18, c, 8),
  WOOD,
);
/** Side view, 430 wide, mattress 92 high, pillow at the left; someone lies at y - 118 from the hips, turned -90. */
export const bed = prop(
  (c) =>
    box(-215, -190, 20, 190, c, 9) +
    box(195, -120, 18, 120, c, 9) +
    box(-200, -62, 400, 34, shade(c, 0.12), 6) +
    box(-198, -92, 396, 40, "#f4f1ea", 14) +
    band(
      [
        [-170, -102, 16],
        [-118, -100, 14],
      ],
      "#dfe8f3",
    ),
  WOOD,
);
/** Wall cupboard or bookcase with three shelves, 200 wide, 330 high: shelf boards at -100, -200 and -300. */
export const shelf = prop(
  (c) =>
    box(-100, -330, 200, 330, shade(c, 0.12), 8) +
    [-318, -210, -108].map((y) => box(-88, y, 176, y === -108 ? 96 : 90, shade(c, -0.55), 4)).join(""),
  WOOD,
);
/** Shop counter, 260 wide, 170 high. */
export const counter = prop(
  (c) =>
    box(-122, -160, 244, 160, c, 6) +
    box(-130, -172, 260, 20, shade(c, 0.25), 8) +
    box(-104, -132, 208, 112, shade(c, -0.14), 8),
  "#6aa7a0",
);

// Kitchen and bath

/** Kitchen unit, 220 wide, 200 high. */
export const kitchenUnit = prop(
  (c) =>
    box(-106, -190, 212, 182, c, 4) +
    box(-98, -12, 196, 12, shade(c, 0.35), 2) +
    box(-114, -202, 228, 16, "#8a939e", 6) +
    box(-96, -174, 92, 152, shade(c, -0.3), 6) +
    box(4, -174, 92, 152, shade(c, -0.3), 6) +
    line("M-16 -120L-16 -92M16 -120L16 -92", "#8a939e", 6),
  "#e4d3b6",
);
/** Gas stove with oven, 170 wide, 200 high to its flames. */
export const stove = prop(
  (c) =>
    box(-85, -192, 170, 192, c, 8) +
    box(-85, -192, 170, 36, shade(c, 0.3), 8) +
    [-56, -20, 20, 56].map((x) => disc(x, -174, 8, "#fff")).join("") +
    box(-66, -138, 132, 104, "#3f4650", 10) +
    box(-54, -112, 108, 66, "#f0a04b", 8) +
    line("M-50 -126L50 -126", "#dfe4ea", 6) +
    box(-70, -200, 140, 9, "#3f4650", 4),
  METAL,
);
/** Basin on a stand with a tap at the left, 150 wide; rim 190 high, water falls at x + 0. */
export const sink = prop(
  (c) =>
    shape("M-22 -130L22 -130L28 0L-28 0Z", shade(c, 0.12)) +
    shape("M-78 -190L78 -190C74 -140 50 -120 0 -120C-50 -120 -74 -140 -78 -190Z", c) +
    box(-84, -198, 168, 15, shade(c, -0.4), 7) +
    line("M-54 -198L-54 -244Q-54 -262 -34 -262L-14 -262Q0 -262 0 -246", "#8f9ba8", 13) +
    line("M-68 -236L-40 -236", "#8f9ba8", 9),
  "#dbe5ee",
);
/** Fridge, 150 wide, 340 high. */
export const fridge = prop(
  (c) =>
    box(-75, -340, 150, 336, c, 14) +
    line("M-75 -220L75 -220", shade(c, 0.25), 5) +
    line("M-56 -290L-56 -245M-56 -195L-56 -120", "#7c8794", 9),
  "#cfdbe6",
);

// Walls and streets

/** Closed door in its frame, 170 wide, 380 high. */
export const door = prop(
  (c) =>
    box(-85, -380, 170, 380, shade(c, 0.3), 6) +
    box(-72, -367, 144, 367, c, 3) +
    box(-54, -345, 108, 130, shade(c, 0.12), 5) +
    box(-54, -180, 108, 150, shade(c, 0.12), 5) +
    disc(52, -196, 9, "#f3cf62"),
  "#b97a4b",
);
/** Window on a wall, 180 × 170, placed by its lower edge. */
export const window = prop(
  (c) =>
    box(-90, -170, 180, 170, c, 8) +
    box(-78, -158, 74, 146, "#bfe3f7", 3) +
    box(4, -158, 74, 146, "#bfe3f7", 3) +
    shape("M-70 -60L-30 -150L-14 -150L-54 -60Z", "#dcf1fb") +
    box(-98, -8, 196, 14, shade(c, 0.15), 5),
  "#f6f1e6",
);
/** Bus stop sign with a bus on it, 90 wide, 400 high. */
export const busStop = prop(
  (c) =>
    box(-6, -390, 12, 390, "#7f8a96", 5) +
    box(-45, -400, 90, 100, c, 12) +
    disc(0, 0, 30, "#7f8a96", 7) +
    fluent("oncoming-bus", -32, -382, 64),
  "#2f7fc4",
);
/** Market stall with an awning, 360 wide, 360 high; goods lie at y - 150. */
export const stall = prop(
  (c) =>
    line("M-160 -300L-160 0M160 -300L160 0", "#9a6b41", 13) +
    box(-170, -140, 340, 110, "#c98d55", 8) +
    box(-176, -152, 352, 22, "#e0aa70", 8) +
    box(-170, -92, 340, 8, "#b07a48", 0) +
    Array.from({ length: 8 }, (_, i) =>
      shape(`M${-160 + i * 40} -360h40L${-135 + i * 45} -290a22.5 20 0 0 1 -45 0Z`, i % 2 ? "#fff4e3" : c),
    ).join(""),
  "#e2574c",
);
/** Blackboard or, in white, a whiteboard; 300 × 190, placed by its lower edge. */
export const board = prop(
  (c) =>
    box(-150, -190, 300, 190, "#b98250", 8) +
    box(-138, -178, 276, 166, c, 4) +
    box(-60, -8, 120, 12, "#9c6a3e", 4),
  "#2f6b57",
);
/** Tree, 170 wide, 330 high. */
export const tree = prop(
  (c) =>
    band(
      [
        [0, -10, 10],
        [0, -170, 8],
        [-6, -6, 12],
        [6, -6, 12],
      ],
      "#98673f",
    ) +
    disc(-42, -190, 50, shade(c, 0.1)) +
    disc(42, -190, 50, shade(c, 0.1)) +
    disc(0, -250, 66, c) +
    disc(-20, -268, 26, shade(c, -0.15)),
  "#5cae5a",
);

// Backdrops

const floor = (colour: string, edge: string) =>
  box(0, 390, 512, 122, colour, 0) + box(0, 386, 512, 10, edge, 0);

export const room = (wall = "#f3ead9", boards = "#d9a871"): Drawing =>
  box(0, 0, 512, 512, wall, 0) +
  floor(boards, shade(wall, -0.5)) +
  line("M0 430L512 430M0 472L512 472", shade(boards, 0.08), 3);
export const tiledRoom = (wall = "#e3f0f2"): Drawing =>
  box(0, 0, 512, 512, wall, 0) +
  line(
    `${[78, 156, 234, 312].map((y) => `M0 ${y}L512 ${y}`).join("")}${[64, 192, 320, 448].map((x) => `M${x} 0L${x} 386`).join("")}`,
    shade(wall, -0.45),
    4,
  ) +
  floor("#b9cdd3", "#fff");
export const street = (): Drawing =>
  box(0, 0, 512, 512, "#cfeaf8", 0) +
  [
    [0, 190, "#e8c9a8"],
    [110, 120, "#c9d3e3"],
    [230, 220, "#eab8a0"],
    [340, 150, "#d6cfe6"],
    [440, 230, "#c7ddc9"],
  ]
    .map(
      ([x, y, c]) =>
        box(Number(x), Number(y), 116, 260, String(c), 0) +
        [0, 1, 2]
          .map(
            (i) =>
              box(Number(x) + 16 + i * 32, Number(y) + 26, 18, 24, "#fff8e6", 2) +
              box(Number(x) + 16 + i * 32, Number(y) + 78, 18, 24, "#fff8e6", 2),
          )
          .join(""),
    )
    .join("") +
  box(0, 380, 512, 60, "#d5d8dc", 0) +
  box(0, 436, 512, 76, "#7c848f", 0) +
  line("M20 476L90 476M170 476L240 476M320 476L390 476M470 476L512 476", "#fff", 6);
export const park = (): Drawing =>
  box(0, 0, 512, 512, "#cfeaf8", 0) +
  disc(110, 400, 230, "#a9d79b", 90) +
  disc(420, 410, 240, "#b9e0a8", 110) +
  box(0, 390, 512, 122, "#8fca7d", 0) +
  tree(70, 410, { scale: 0.75 }) +
  tree(450, 405, { scale: 0.6 }) +
  disc(380, 70, 34, "#fff") +
  disc(420, 78, 26, "#fff") +
  disc(345, 80, 22, "#fff");
export const beach = (): Drawing =>
  box(0, 0, 512, 512, "#c9e9fa", 0) +
  disc(420, 80, 38, "#ffd75e") +
  box(0, 250, 512, 150, "#4fb0dc", 0) +
  line("M40 290q20 -10 40 0t40 0M300 320q20 -10 40 0t40 0", "#9ad6ee", 5) +
  box(0, 380, 512, 132, "#f3dca6", 0);
