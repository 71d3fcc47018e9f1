/*
 * Draws opposites side by side, so that each adjective is understood by contrast with its partner.
 * Both pictures of a couple share one and the same drawing, and pair adds a ring around the half
 * that is meant. The things to be compared are mostly drawn around their own origin by small
 * functions or constants, with the quality itself as a parameter where it can be one, and then
 * moved to their place on the canvas. Rings and places are separate numbers: whoever moves or
 * resizes a thing must adjust its ring as well.
 */
import { MAN } from "../cast";
import { person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { ring } from "../marker";
import { each, inside, steam } from "../parts";
import { ground } from "../places";
import { drops } from "../props";
import { band, box, disc, line, type Point, shade, shape } from "../shapes";

/**
 * Taken from the function itself, so the ring tuples stay in step with its parameters. As used
 * here they are the middle, the width and, unless width alone will do, the height: the large ball
 * is 292 wide around 182, 250 and gets a ring of 340, which leaves 24 on each side.
 */
type Ring = Parameters<typeof ring>;
/** Two things that differ in one quality; in one picture the first is marked, in the other the second. */
const pair = <A extends string, B extends string>(
  [first, firstRing]: [A, Ring],
  [second, secondRing]: [B, Ring],
  drawing: Drawing,
) =>
  ({ [first]: drawing + ring(...firstRing), [second]: drawing + ring(...secondRing) }) as Record<
    A | B,
    Drawing
  >;

/**
 * Covers x 12 to 248 and y 21 to 491, for things whose middle is at x 130.
 */
const LEFT: Ring = [130, 256, 236, 470];
/**
 * The mirror image of LEFT, as 130 and 382 add up to 512; it covers x 264 to 500, so 16 remain
 * between the two rings.
 */
const RIGHT: Ring = [382, 256, 236, 470];

/**
 * Each point is the middle of a star that reaches 24 to every side. The control points close to
 * the centre pull its edges inwards and leave four sharp tips.
 */
const sparkles = (points: readonly Point[]): Drawing =>
  each(points, (x, y) => at(shape("M0 -24Q4 -4 24 0Q4 4 0 24Q-4 4 -24 0Q-4 -4 0 -24Z", "#f7b92e"), { x, y }));

/**
 * Kept as path text because it serves twice, as the painted shirt and as the edge at which the
 * stains are cut off. It reaches from -100 to 100 across and from -130 to 124 down.
 */
const SHIRT =
  "M-36 -130Q0 -100 36 -130L66 -118L100 -56L66 -30L56 -50L56 124L-56 124L-56 -50L-66 -30L-100 -56L-66 -118Z";
/**
 * The two shirts share one drawing, so each needs an id of its own for its cut-out. The cutting
 * matters for the stain at 74, -70: it spreads past x 100, while the sleeve ends near 92 at that
 * height.
 */
const shirt = (id: string, stains = ""): Drawing => shape(SHIRT, "#8fcdf0") + inside(id, SHIRT, stains);
/**
 * Drawn around its middle and scaled as a whole, so a size of 1.6 turns the main blot's half width
 * of 22 into about 35. The lighter blot comes last to lie on top.
 */
const mud = (x: number, y: number, size: number): Drawing =>
  at(
    disc(0, 0, 22, "#6f4a2a", 17) +
      disc(20, 12, 14, "#6f4a2a") +
      disc(-20, 14, 10, "#6f4a2a") +
      disc(4, 22, 8, "#8a6038"),
    {
      x,
      y,
      scale: size,
    },
  );

/**
 * The drink lies between the glass and its gleam and rim, so both stay visible on a full glass. It
 * has to be drawn in the tumbler's own coordinates and within the inner wall, which narrows from
 * 68 on each side at y -120 to 54 at y 128. An empty text leaves the glass empty.
 */
const tumbler = (drink: Drawing): Drawing =>
  shape("M-78 -130L78 -130L62 140L-62 140Z", "#c3dfef") +
  shape("M-68 -120L68 -120L54 128L-54 128Z", "#eef7fc") +
  drink +
  line("M-50 -96L-42 60", "#fff", 9) +
  `<ellipse cx="0" cy="-130" rx="78" ry="13" fill="#f4fafd" stroke="#9cc4dc" stroke-width="6"/>`;

/**
 * The handle comes before the mug, which hides both its ends. The drink is an ellipse smaller than
 * the rim and 2 lower, so the rim shows 7 wide at the back and 3 at the front.
 */
const hotDrink =
  steam(0, -62, 0.9) +
  `<path d="M70 -20H84Q104 -20 104 16T80 56H66" fill="none" stroke="#c0453c" stroke-width="16"/>` +
  shape("M-80 -40L74 -40L68 110Q66 126 48 126L-54 126Q-72 126 -74 110Z", "#e2574c") +
  disc(-3, -40, 77, "#f08d84", 17) +
  disc(-3, -38, 66, "#6d3f20", 12);
/**
 * The ice is laid over the finished glass, and its upper cubes rise above the drink, which starts
 * at y -76. The drops sit just outside the wall: at y 60 the glass is about 67 wide on each side,
 * and the drop there is at -74.
 */
const icedDrink =
  tumbler(shape("M-64 -76L64 -76L54 128L-54 128Z", "#6fc3f2")) +
  fluent("ice", -52, -104, 60) +
  fluent("ice", 0, -92, 54) +
  fluent("ice", -30, -52, 58) +
  drops(
    [
      [-74, 60],
      [72, 20],
      [76, 96],
    ],
    0.8,
  );

/**
 * Stroking one path three times, each time narrower, makes it look round: 54 and 42 leave a dark
 * edge of 6 on both sides, and the gleam of 12 runs along the middle. Bends need no second outline
 * this way. The ends are painted last.
 */
const pipe = (d: string, ends: Drawing): Drawing =>
  line(d, "#6f7e8d", 54) + line(d, "#a3b1be", 42) + line(d, "#d3dce4", 12) + ends;
/**
 * Centred on the origin so that it can be turned in place; being 84 wide, it stands out 15 on each
 * side of a pipe.
 */
const flange = (x: number, y: number, turn = 0): Drawing =>
  at(box(-42, -15, 84, 30, "#59616d", 7), { x, y, turn });

/**
 * Everything down to the stripe is the same for both, so only the lower end tells wet from dry.
 * The wet one gets drops and a puddle. The dry one gets eleven threads, 14 apart from x -70 to 70,
 * which start at y 80, 4 above the hem at 84, so that no gap opens between cloth and fringe.
 */
const towel = (colour: string, wet: boolean): Drawing =>
  line("M-108 -160L108 -160", "#8a97a5", 14) +
  box(-76, -168, 152, 252, colour, 12) +
  line("M-40 -130L-40 20M0 -130L0 20M40 -130L40 20", shade(colour, 0.12), 7) +
  box(-76, 34, 152, 13, "#fff", 0) +
  (wet
    ? drops(
        [
          [-56, 106],
          [-6, 116],
          [48, 104],
          [-32, 152],
          [26, 156],
        ],
        1.2,
        "#2f9be0",
      ) + disc(0, 198, 96, "#8fd0f2", 15)
    : Array.from({ length: 11 }, (_, i) => line(`M${-70 + i * 14} 80l0 16`, colour, 7)).join(""));

/** A hare at full stretch, and its speed behind it. */
const hare =
  line("M-150 -30L-220 -30M-140 6L-236 6M-150 42L-210 42", "#9cc4dc", 10) +
  band(
    [
      [-72, 10, 30],
      [-140, 66, 9],
    ],
    "#a58a70",
  ) +
  band(
    [
      [60, 8, 20],
      [140, 50, 8],
    ],
    "#a58a70",
  ) +
  band(
    [
      [-70, -4, 42],
      [62, -14, 32],
    ],
    "#c2a588",
  ) +
  disc(-112, -26, 19, "#fff8ee") +
  band(
    [
      [-66, 16, 26],
      [-154, 40, 9],
    ],
    "#c2a588",
  ) +
  band(
    [
      [66, 4, 18],
      [156, 24, 8],
    ],
    "#c2a588",
  ) +
  at(disc(0, 0, 16, "#c2a588", 50) + disc(0, 4, 8, "#eeb7ac", 36), { x: 76, y: -88, turn: -62 }) +
  at(disc(0, 0, 16, "#c2a588", 50) + disc(0, 4, 8, "#eeb7ac", 36), { x: 88, y: -98, turn: -40 }) +
  disc(112, -48, 37, "#c2a588", 31) +
  disc(122, -56, 7, "#33302f") +
  disc(148, -46, 7, "#d9756b");

/**
 * Only the body, belly, legs and tail depend on the width; the head and all heights stay the same,
 * so the two cats differ in nothing else. The gap between the legs is the width less 34, that is
 * 66 for the fat cat and 8 for the slim one, and below 34 the legs would overlap. The tail is
 * drawn first and starts behind the body.
 */
const cat = (wide: number): Drawing =>
  line(`M${wide - 8} 150Q${wide + 30} 150 ${wide + 14} 92`, "#d98a35", 18) +
  disc(0, 70, wide, "#f0a04b", 106) +
  disc(0, 92, wide * 0.62, "#ffe3bd", 76) +
  box(-wide * 0.5 - 13, 130, 30, 46, "#f0a04b", 14) +
  box(wide * 0.5 - 17, 130, 30, 46, "#f0a04b", 14) +
  shape("M-54 -50L-52 -122L-8 -86ZM54 -50L52 -122L8 -86Z", "#f0a04b") +
  shape("M-44 -70L-43 -102L-22 -84ZM44 -70L43 -102L22 -84Z", "#f4b9a4") +
  disc(0, -46, 58, "#f0a04b", 46) +
  line("M0 -90L0 -70M-16 -86L-14 -70M16 -86L14 -70", "#c9762b", 7) +
  disc(-22, -48, 7, "#33302f", 9) +
  disc(22, -48, 7, "#33302f", 9) +
  disc(0, -32, 6, "#c9594f", 4) +
  line("M-10 -22Q-5 -16 0 -24Q5 -16 10 -22", "#7d4a2c", 4) +
  line("M-36 -30L-72 -36M-36 -22L-72 -18M36 -30L72 -36M36 -22L72 -18", "#a5672c", 3);

/**
 * Drawn straight in canvas coordinates, and tilted for good towards the rock. The beam falls from
 * y 70 on the right to 186 on the left and passes through 256, 128, where the pivot is; to change
 * the tilt, keep that point on the line. Each pan hangs 144 below its end of the beam and is
 * painted after its load, so that the load sits in it.
 */
const scales =
  line("M256 116L256 440", "#7c8794", 22) +
  shape("M176 470L336 470L300 430L212 430Z", "#59616d") +
  line("M112 186L400 70", "#7c8794", 18) +
  disc(256, 128, 22, "#f3cf62") +
  line("M112 186L40 330M112 186L184 330M400 70L328 214M400 70L472 214", "#a9b4c0", 6) +
  noto("rock", 46, 196, 132) +
  noto("feather", 338, 88, 126) +
  shape("M20 326L204 326Q190 374 112 374T20 326Z", "#e9b949") +
  shape("M308 210L492 210Q478 258 400 258T308 210Z", "#e9b949");

/**
 * A slanted strand is set every 26 from the left end, and the rounding down keeps the last one
 * from starting beyond x2. From 92 to 180 that makes four, the last at 170; from 66 to 446 it
 * makes fifteen. The frayed ends start 20 outside x1 and x2, so leave room for them in the ring.
 */
const rope = (x1: number, x2: number, y: number): Drawing =>
  line(`M${x1} ${y}L${x2} ${y}`, "#b07a3f", 44) +
  Array.from({ length: Math.floor((x2 - x1) / 26) + 1 }, (_, i) =>
    line(`M${x1 + i * 26 - 8} ${y + 15}L${x1 + i * 26 + 8} ${y - 15}`, "#e6bb80", 10),
  ).join("") +
  line(
    `M${x1 - 20} ${y}l-18 -14m18 14l-20 2m20 -2l-16 16M${x2 + 20} ${y}l18 -14m-18 14l20 2m-20 -2l16 16`,
    "#b07a3f",
    7,
  );

/**
 * Here x is the middle of the road. Between the lanes there is one dashed line fewer than lanes,
 * so a single lane gets none. With the middle at 158, a width of 232 and four lanes, the road runs
 * from 42 to 274 and the lines lie at 100, 158 and 216; the cars are placed at the lane middles
 * 71, 129, 187 and 245.
 */
const road = (x: number, width: number, lanes: number): Drawing =>
  box(x - width / 2 - 9, 30, width + 18, 452, "#d5d8dc", 0) +
  box(x - width / 2, 30, width, 452, "#6b7380", 0) +
  Array.from({ length: lanes - 1 }, (_, i) =>
    [50, 130, 210, 290, 370, 440]
      .map((y) => box(x - width / 2 + ((i + 1) * width) / lanes - 4, y, 8, 36, "#fff", 2))
      .join(""),
  ).join("");
/**
 * Drawn around its middle, 42 wide and 84 long, which leaves 8 on each side in a lane of 58 and 7
 * on the narrow road of 56.
 */
const carFromAbove = (x: number, y: number, colour: string): Drawing =>
  at(
    box(-21, -42, 42, 84, colour, 13) +
      box(-15, -20, 30, 17, "#cfeaf8", 5) +
      box(-15, 20, 30, 11, "#cfeaf8", 4) +
      box(-15, 0, 30, 18, shade(colour, -0.25), 3),
    { x, y },
  );

/**
 * New and worn share the same outline, so that age is the only difference. Of the worn details the
 * dark holes come before the toe and the patch that lie over them.
 */
const shoe = (colour: string, worn: boolean): Drawing =>
  shape("M-104 60L-100 -58Q-70 -40 -46 -62L6 -2Q30 22 84 24Q112 28 110 60Z", colour) +
  shape("M-104 60L110 60Q112 86 96 86L-92 86Q-106 86 -104 60Z", worn ? "#b3a78f" : "#d3dfea") +
  (worn ? "" : line("M-102 62L108 62M-94 86L96 86", "#b9c6d2", 5)) +
  line("M-40 -46L-10 -56M-22 -26L8 -36M-4 -8L24 -18", worn ? "#8f8672" : "#fff", 9) +
  (worn
    ? // A toe looks out, the sole comes off.
      disc(82, 42, 21, "#4a3d33", 15) +
      disc(86, 45, 14, "#f3c8a0", 10) +
      disc(-54, 22, 19, "#4a3d33", 13) +
      shape("M34 60L112 60L104 76Z", "#4a3d33") +
      box(-92, -22, 32, 30, "#a5703f", 4) +
      line("M-94 -14l-6 0M-94 0l-6 0M-60 -14l8 0M-60 0l8 0", "#5e4a38", 4) +
      line("M0 30L20 44M24 26L36 46", "#6d5f50", 5)
    : line("M-70 26Q-20 52 40 34", "#fff", 11));

/** A closed book that lies flat, seen a little from above. */
const book = (thick: number, colour: string): Drawing =>
  shape(`M-70 ${-thick - 76}L104 ${-thick - 76}L104 ${-thick}L-104 ${-thick}Z`, shade(colour, -0.1)) +
  shape(`M-34 ${-thick - 54}L70 ${-thick - 54}L66 ${-thick - 24}L-46 ${-thick - 24}Z`, "#f3cf62") +
  box(-104, -thick - 6, 210, thick + 6, colour, 8) +
  box(-88, -thick + 6, 198, thick - 14, "#fbf3df", 2) +
  Array.from({ length: Math.max(1, Math.floor((thick - 18) / 12)) }, (_, i) =>
    line(`M-84 ${-thick + 14 + i * 12}L104 ${-thick + 14 + i * 12}`, "#d2c39c", 3),
  ).join("");

/**
 * Middles of the heap's fifteen apples from the bottom up: four rows of three, then two, then one.
 * The rows are closer together than an apple is high, 64 against 70, so each row laps over the one
 * below, and the order decides which is in front.
 */
const APPLES: readonly Point[] = [
  [62, 402],
  [130, 402],
  [198, 402],
  [62, 338],
  [130, 338],
  [198, 338],
  [62, 274],
  [130, 274],
  [198, 274],
  [62, 210],
  [130, 210],
  [198, 210],
  [96, 148],
  [164, 148],
  [130, 88],
];
/**
 * Takes the middle of the apple and subtracts half of its size of 70. The two single apples use
 * the same y as the lowest row of the heap, so both groups stand on one level.
 */
const apple = (x: number, y: number): Drawing => noto("red-apple", x - 35, y - 35, 70);

/**
 * Each pair spreads two keys into the table, and a name used twice would silently replace the
 * earlier picture. The rings follow the scaled things: the thick book is 170 plus 76 for its cover
 * high, about 207 at a scale of 0.84, so it rises from y 412 to 205 inside a ring from 160 to 456.
 * The thin one ends at 328 and needs a ring of only 160. Books, shoes and people stand on the same
 * level within their pair, so that the eye compares size or state and not position.
 */
const adjective: Drawings = {
  ...pair(
    ["adj_big", [182, 250, 340]],
    ["adj_small", [432, 370, 116]],
    noto("soccer-ball", 36, 104, 292) + noto("soccer-ball", 398, 336, 68),
  ),
  ...pair(
    ["adj_clean", LEFT],
    ["adj_dirty", RIGHT],
    at(shirt("clean-shirt"), { x: 130, y: 262 }) +
      sparkles([
        [58, 90],
        [204, 100],
        [130, 430],
      ]) +
      at(
        shirt("dirty-shirt", mud(-20, -40, 1.3) + mud(24, 40, 1.6) + mud(-34, 90, 1.1) + mud(74, -70, 0.9)),
        { x: 382, y: 262 },
      ),
  ),
  ...pair(
    ["adj_hot", LEFT],
    ["adj_cold", RIGHT],
    at(hotDrink, { x: 124, y: 290 }) + at(icedDrink, { x: 382, y: 272 }),
  ),
  ...pair(
    ["adj_straight", LEFT],
    ["adj_curved", RIGHT],
    pipe("M130 90L130 422", flange(130, 72) + flange(130, 440)) +
      pipe("M340 100L340 210Q340 256 384 262T428 320L428 412", flange(340, 84) + flange(428, 430)),
  ),
  ...pair(
    ["adj_wet", LEFT],
    ["adj_dry", RIGHT],
    at(towel("#3f8fb0", true), { x: 130, y: 256 }) + at(towel("#7cc7dd", false), { x: 382, y: 256 }),
  ),
  ...pair(
    ["adj_full", LEFT],
    ["adj_empty", RIGHT],
    at(tumbler(shape("M-67 -112L67 -112L54 128L-54 128Z", "#f7a13c")), { x: 130, y: 256 }) +
      at(tumbler(""), { x: 382, y: 256 }),
  ),
  ...pair(
    ["adj_fast", [290, 138, 420, 232]],
    ["adj_slow", [136, 384, 232, 200]],
    box(0, 246, 512, 10, "#a9d79b", 0) +
      box(0, 462, 512, 10, "#a9d79b", 0) +
      at(hare, { x: 322, y: 170, scale: 0.86 }) +
      at(noto("turtle", -78, -78, 156), { x: 136, y: 392, mirror: true }),
  ),
  ...pair(
    ["adj_fat", [146, 262, 276, 400]],
    ["adj_slim", [400, 262, 200, 400]],
    at(cat(100), { x: 136, y: 262 }) + at(cat(42), { x: 396, y: 262 }),
  ),
  ...pair(
    ["adj_many", LEFT],
    ["adj_few", [382, 402, 190, 130]],
    each(APPLES, apple) + apple(348, 402) + apple(416, 402),
  ),
  ...pair(["adj_heavy", [112, 276, 216, 232]], ["adj_light", [394, 164, 216, 220]], scales),
  ...pair(
    ["adj_long", [256, 170, 490, 130]],
    ["adj_short", [136, 360, 230, 130]],
    rope(66, 446, 170) + rope(92, 180, 360),
  ),
  ...pair(
    ["adj_wide", [158, 256, 296, 490]],
    ["adj_narrow", [424, 256, 136, 490]],
    road(158, 232, 4) +
      carFromAbove(71, 120, "#e2574c") +
      carFromAbove(129, 300, "#f0b145") +
      carFromAbove(187, 180, "#3f8fd2") +
      carFromAbove(245, 380, "#5dab62") +
      road(424, 56, 1) +
      carFromAbove(424, 240, "#e2574c"),
  ),
  ...pair(
    ["adj_new", [130, 256, 244, 300]],
    ["adj_old", [382, 256, 244, 300]],
    at(shoe("#e2352b", false), { x: 130, y: 270, scale: 0.94 }) +
      sparkles([
        [74, 158],
        [184, 176],
      ]) +
      at(shoe("#a5766a", true), { x: 382, y: 270, scale: 0.94 }),
  ),
  ...pair(
    ["adj_tall", [140, 256, 210, 492]],
    ["adj_short_height", [374, 330, 200, 344]],
    ground(140, 480, 150) +
      ground(374, 480, 130) +
      person({ x: 140, y: 480, height: 440, facing: "front", look: MAN }) +
      person({ x: 374, y: 480, height: 290, facing: "front", look: { ...MAN, top: "#e0704f" } }),
  ),
  ...pair(
    ["adj_thick", [130, 308, 248, 296]],
    ["adj_thin", [382, 372, 248, 160]],
    at(book(170, "#4f86c6"), { x: 130, y: 412, scale: 0.84 }) +
      at(book(24, "#4f86c6"), { x: 382, y: 412, scale: 0.84 }),
  ),
};

export default adjective;
