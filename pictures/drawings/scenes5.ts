/*
 * Builds a set of festive and family pictures as strings of SVG markup, keyed by picture name.
 * Small helpers at the top return reusable pieces such as diners, lanterns, dishes and fireworks,
 * and each scene joins these with figures and props from the imported modules, then hands the
 * result to closer for framing. Since the pieces are concatenated, source order is paint order:
 * whatever comes later covers what came before, so backgrounds come first and tables, hulls or
 * rails follow the people they hide. Positions are worked out on a 512 by 512 canvas before
 * framing. No state changes between calls.
 */
import { BOY, FRIEND, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { type Look, type Person, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { around, each, strewn } from "../parts";
import { chair, room, sofa } from "../places";
import * as props from "../props";
import { closer, view, wall } from "../scenery";
import { band, box, disc, line, type Point, shade, shape } from "../shapes";

/** People behind a table: seen from the front, from the hips up. */
const diner = (x: number, y: number, height: number, given: Omit<Person, "x" | "y">): Drawing =>
  person({ x, y, height, from: "hips", facing: "front", ...given });

/** A round table seen a little from above, with a cloth that hangs down to the picture's edge. */
const roundTable = (y: number, colour: string, reach = 300): Drawing =>
  shape(`M${256 - reach} ${y}V512H${256 + reach}V${y}Z`, shade(colour, 0.14)) +
  disc(256, y, reach, colour, reach * 0.27);

/**
 * The grey disc sits 5 units lower than the white one and is painted first, so just its lower rim
 * shows and gives the plate some thickness. Width is the full span, hence the halving, while width
 * / 7 flattens the circle into an ellipse: a width of 150 gives a half-width of 75 and a
 * half-height of about 21. The food is appended as it is, without being moved to x and y, so
 * callers must place it in canvas coordinates themselves and shift it along with the plate.
 */
const dish = (x: number, y: number, width: number, food: Drawing): Drawing =>
  disc(x, y + 5, width / 2, "#b8c6d3", width / 7) + disc(x, y, width / 2, "#fff", width / 7) + food;

/**
 * Meant to be spread after a cast member, as in { ...GIRL, ...RED }: the later spread wins, so the
 * top turns red while the rest of that person's look is kept. Spreading it first would let the
 * cast member's own top override it.
 */
const RED: Look = { top: "#d9413f" };

/**
 * Spread last over a cast member, so its four fields replace whatever that person had while
 * features it does not name, such as hair, stay recognisable. The chest piece is drawn in
 * coordinates centred on x = 0, not on the canvas. Its outline runs down an outer V to y = 34 and
 * back along an inner V to y = 8, which leaves a hood-like yellow band open in the middle.
 */
const GOWN: Look = {
  top: "#34457a",
  bottom: "#8a8f9a",
  wears: "coat",
  chest: shape("M-30 -28L0 34L30 -28L18 -30L0 8L-18 -30Z", "#f0b145"),
};

/** A hanging lantern on its cord. */
const lantern = (x: number, y: number, size: number): Drawing =>
  line(`M${x + size / 2} 0V${y + 8}`, "#8a4a33", 3) + fluent("red-paper-lantern", x, y, size);

/** Somebody in a dragon boat; the paddle lies over the boat's near side. */
const rower = (x: number): Drawing =>
  person({
    x,
    y: 358,
    from: "hips",
    height: 250,
    look: { ...MAN, top: "#e2574c", sleeves: "short", hat: line("M-33 -22Q0 -32 33 -20", "#ffd75e", 8) },
    face: "friendly",
    pose: { lean: 20, near: { to: [x + 44, 340] }, far: { to: [x + 26, 288] } },
  });
/**
 * Kept apart from rower because the water and the hull are painted between the two; joined
 * together, the paddle would vanish behind the boat. The shaft is laid through both of the rower's
 * hands: at y = 288 it passes x + 26, the far hand, and at y = 340 about x + 43, next to the near
 * hand at x + 44. The grip comes after the shaft so that it lies over it. Both helpers must get
 * the same x values, and moving a hand in rower means moving the shaft and the grip here too.
 */
const paddle = (x: number): Drawing =>
  line(`M${x + 24} 282L${x + 62} 396`, "#a9703f", 7) +
  band(
    [
      [x + 62, 396, 8],
      [x + 72, 426, 10],
    ],
    "#c98d55",
  ) +
  props.grip(x + 43, 340, 0.6) +
  disc(x + 74, 436, 22, "#9ad6ee", 5);

/** A burst of fireworks. */
const burst = (x: number, y: number, size: number, colour: string): Drawing =>
  at(
    around(12, line("M0 -22L0 -40", colour, 5) + disc(0, -50, 4, "#fff3c4")) +
      around(8, line("M0 -8L0 -14", "#fff3c4", 4), 15),
    { x, y, scale: size / 100 },
  );

/**
 * Two round caps, 19 units either side of the hips and 22 below them, stand in for thighs pointing
 * at the viewer on a front-facing seated figure. Call it after that person, with the same x and y,
 * or the body covers them. With a radius of 17 they leave a gap of 4 between them. The sizes are
 * fixed, so for smaller sitters the family photo draws them at 0, 0 and lets at do the scaling: at
 * 0.78 the radius becomes about 13. The colour is passed in, not read from the person's look.
 */
const knees = (x: number, y: number, colour: string): Drawing =>
  disc(x - 19, y + 22, 17, colour) + disc(x + 19, y + 22, 17, colour);

/**
 * Drawn around its own origin at a nominal size of 100, then scaled, so x and y mark the middle of
 * the body and not a top-left corner as with the fluent and noto pictures. The tail goes first
 * because it starts at x = 34, inside the body's half-width of 44, and the body hides the join.
 * Size is not the exact width: the fish spans -44 to 62, so a size of 110 gives about 117 units,
 * which still fits the plate of 150 it is served on.
 */
const cookedFish = (x: number, y: number, size: number): Drawing =>
  at(
    shape("M34 0L62 -18L56 0L62 18Z", "#b5652f") +
      disc(0, 0, 44, "#d9813c", 20) +
      line("M-8 -12L0 12M8 -12L16 12M22 -9L28 9", "#a9552a", 4) +
      disc(-30, -4, 5, "#fff") +
      disc(-30, -4, 2.5, "#33302f") +
      line("M-14 -22L-2 -30M4 -22L18 -30M10 20L24 26", "#5dab62", 5),
    { x, y, scale: size / 100 },
  );

/**
 * Fills the whole background, so it has to be the first piece of a scene; anything placed before
 * it would be covered. The star radius comes from the index and not from chance: i % 3 cycles
 * through 0, 1 and 2, giving radii of 1.5, 2.5 and 3.5, so neighbours in the list differ in size.
 */
const nightSky = (): Drawing =>
  wall("#26345f") + each(strewn(26, 256, 150, 560, 320), (x, y, i) => disc(x, y, 1.5 + (i % 3), "#fff3c4"));

/** Bamboo steamers, one on another, with buns in the top one. */
const steamer = (x: number, y: number, high: number): Drawing =>
  at(
    Array.from({ length: high }, (_, i) =>
      box(-38, -i * 26 - 22, 76, 24, i % 2 ? "#e0b06f" : "#d6a05a", 5),
    ).join("") +
      disc(0, -high * 26 + 4, 38, "#e9c288", 12) +
      disc(0, -high * 26 + 3, 32, "#c9914e", 9) +
      [-16, 2, 18].map((dx) => disc(dx, -high * 26 - 2, 10, "#fff", 8)).join(""),
    { x, y },
  );

/**
 * Fakes a soft light with two flat discs, each a step lighter than the colour used by nightSky,
 * instead of a gradient. The tones therefore suit that background and need adjusting if it
 * changes. Draw it before the lantern, which it would otherwise cover. Size is a radius: 72 gives
 * an inner disc of 57.6, and the two halos at x = 176 and x = 330 end at 248 and 258, so they stay
 * just clear of each other.
 */
const glow = (x: number, y: number, size: number): Drawing =>
  disc(x, y, size, "#33447c") + disc(x, y, size * 0.8, "#455792");

/**
 * The ears are painted before the head, and their lower ends at y = -22 fall inside the head's
 * disc, so they seem to grow out of it. The body then overlaps the head, and the eye comes after
 * both to stay visible. There is no size parameter: the figure spans about -36 to 59 across,
 * within the glow of radius 72 behind it. The cord reaches 78 units up, so at y = 126 it starts at
 * 48, close to the string across the top of the fair; moving the lantern can detach it.
 */
const rabbitLantern = (x: number, y: number): Drawing =>
  at(
    line("M0 -78V-50", "#8a4a33", 3) +
      band(
        [
          [-26, -52, 7],
          [-18, -22, 8],
        ],
        "#fff6e0",
      ) +
      band(
        [
          [-6, -56, 7],
          [-6, -22, 8],
        ],
        "#fff6e0",
      ) +
      disc(-12, -12, 24, "#fff6e0") +
      disc(16, 12, 34, "#ffeec2", 26) +
      disc(50, 6, 9, "#fff6e0") +
      disc(-20, -14, 4, "#d9413f") +
      line("M0 44V58M28 42V56", "#e2574c", 4),
    { x, y },
  );

/**
 * The flower is one tall petal repeated at five angles. Each petal is centred 30 units above its
 * own origin, so turning it swings it around a point near its base and the set opens like a fan,
 * which is then lowered by 26. The threshold of 40 separates the outer pair from the rest: 56 in
 * either direction gets the deeper pink, while 28 and 0 get the lighter one. The green disc is
 * painted after the petals to hide where their bases meet.
 */
const lotusLantern = (x: number, y: number): Drawing =>
  at(
    line("M0 -84V-30", "#8a4a33", 3) +
      [-56, -28, 0, 28, 56]
        .map((turn) => at(disc(0, -30, 15, Math.abs(turn) > 40 ? "#ee86a6" : "#f7a6c0", 32), { turn, y: 26 }))
        .join("") +
      disc(0, 24, 42, "#5dab62", 12) +
      disc(0, -2, 9, "#ffe27a"),
    { x, y },
  );

/**
 * Each entry goes through closer with a focus point and a factor from 1.04 to 1.1, so details near
 * the canvas edge are the first at risk when that factor grows. Within a figure, a hand given as {
 * to: [x, y] } reaches for a canvas position and must be updated when the thing it touches moves,
 * whereas a held object is drawn relative to the hand and follows it. Overlaps depend on order: in
 * the fireworks scene the boy comes after the man whose shoulders he sits on, with his hips at y =
 * 262, and in the dinner the table hides the diners' lower halves.
 */
const scenes5: Drawings = {
  familydinner: closer(
    wall("#fbe3cd") +
      view(256, 190, "night", 0.9) +
      burst(218, 88, 50, "#ff8a5c") +
      lantern(40, 20, 86) +
      lantern(386, 20, 86) +
      diner(70, 380, 390, {
        look: { ...GIRL, ...RED },
        face: "happy",
        pose: { near: [10, 30], far: [10, 30] },
      }) +
      diner(166, 366, 430, {
        look: OLD_MAN,
        face: "happy",
        pose: { near: [14, 20], far: { to: [146, 308] } },
        holds: { far: props.chopsticks(-10) },
      }) +
      diner(346, 366, 430, {
        look: OLD_WOMAN,
        face: "laughing",
        pose: { near: { to: [372, 306] }, far: [14, 20] },
        holds: { near: props.chopsticks(10) },
      }) +
      diner(446, 380, 420, { look: MAN, face: "happy", pose: { near: [14, 20], far: [10, 20] } }) +
      diner(256, 372, 420, { look: { ...LADY, ...RED }, face: "friendly" }) +
      roundTable(420, "#e2574c") +
      dish(256, 424, 150, cookedFish(256, 414, 110)) +
      dish(
        120,
        428,
        100,
        each(
          [
            [86, 396],
            [112, 400],
            [100, 412],
          ],
          (x, y) => fluent("dumpling", x, y - 6, 36),
        ),
      ) +
      dish(392, 428, 100, noto("poultry-leg", 358, 384, 66)) +
      fluent("cooked-rice", 176, 442, 60) +
      fluent("pot-of-food", 278, 436, 74),
    [256, 280],
    1.06,
  ),
  birthdayparty: closer(
    wall("#f6e9f4") +
      each(
        [
          [20, 40],
          [86, 90],
          [388, 86],
          [440, 30],
        ],
        (x, y, i) =>
          line(`M${x + 36} ${y + 66}Q${x + 30} ${y + 130} ${x + 40} ${y + 190}`, "#b9a5b8", 2.5) +
          at(
            band(
              [
                [36, 34, 28],
                [36, 58, 5],
              ],
              ["#e2574c", "#4f86c6", "#5dab62", "#f0b145"][i]!,
            ),
            { x, y },
          ),
      ) +
      diner(90, 400, 430, {
        look: MAN,
        face: "singing",
        pose: { near: { to: [122, 330] }, far: { to: [110, 332] } },
        hands: { near: "open", far: "open" },
      }) +
      diner(424, 400, 420, {
        look: WOMAN,
        face: "singing",
        pose: { near: { to: [404, 332] }, far: { to: [392, 330] } },
        hands: { near: "open", far: "open" },
      }) +
      diner(256, 390, 470, {
        look: {
          ...OLD_WOMAN,
          hat: shape("M-24 -40L2 -92L26 -40Q0 -52 -24 -40Z", "#f0b145") + disc(2, -92, 8, "#e2574c"),
        },
        face: "happy",
      }) +
      diner(174, 424, 300, { look: GIRL, face: "singing" }) +
      diner(340, 424, 300, { look: BOY, face: "singing" }) +
      box(0, 424, 512, 88, "#c98d55", 0) +
      box(0, 416, 512, 18, "#e0aa70", 0) +
      noto("birthday-cake", 186, 318, 140) +
      noto("wrapped-gift", 40, 360, 76) +
      noto("wrapped-gift", 410, 366, 70),
    [256, 280],
    1.06,
  ),
  scene_wedding: closer(
    box(0, 0, 512, 512, "#dff0f7", 0) +
      box(0, 380, 512, 132, "#a9d79b", 0) +
      shape("M186 512L226 380H286L326 512Z", "#e2574c") +
      line("M130 420V170Q130 60 256 60T382 170V420", "#e9dcc6", 16) +
      each(
        Array.from({ length: 15 }, (_, i): Point => {
          // Fifteen flowers have fourteen gaps between them, so the index is divided by 14 to make
          // the last one land exactly on half a turn. Index 0 gives 0, index 7 a quarter turn and
          // index 14 gives pi. Changing the number of flowers means changing this divisor to one
          // less than the new length.
          const turn = (i / 14) * Math.PI;
          // Subtracting the cosine runs the flowers from left to right, and subtracting the sine
          // lifts them, since y grows downwards. The first lands at (130, 176), the middle one at
          // (256, 64) and the last at (382, 176), which follows the arch with its posts at x = 130
          // and x = 382 and its top at y = 60. These are centres, so the drawing step takes off
          // 19, half of the flower's size of 38.
          return [256 - Math.cos(turn) * 126, 176 - Math.sin(turn) * 112];
        }),
        (x, y, i) => fluent(i % 2 ? "rosette" : "cherry-blossom", x - 19, y - 19, 38),
      ) +
      person({
        x: 60,
        y: 490,
        height: 380,
        look: FRIEND,
        face: "happy",
        pose: { near: { to: [122, 280] }, far: { to: [118, 268] } },
        hands: { near: "open", far: "open" },
      }) +
      person({
        x: 452,
        y: 490,
        height: 370,
        facing: "left",
        look: { ...WOMAN, top: "#f0b145" },
        face: "happy",
        pose: { near: { to: [390, 280] }, far: { to: [394, 268] } },
        hands: { near: "open", far: "open" },
      }) +
      band(
        [
          [308, 170, 34],
          [276, 400, 20],
          [352, 400, 20],
        ],
        "#f7fafc",
      ) +
      person({
        x: 210,
        y: 486,
        height: 390,
        facing: "front",
        look: {
          top: "#333a46",
          bottom: "#333a46",
          chest: shape("M-14 -22L14 -22L0 30Z", "#fff") + shape("M-6 -18L6 -18L0 20Z", "#d9413f"),
        },
        face: "happy",
        pose: { near: [14, 10], far: [12, 6] },
      }) +
      person({
        x: 306,
        y: 486,
        height: 370,
        facing: "front",
        look: {
          ...LADY,
          hair: "bun",
          top: "#fbfdff",
          bottom: "#fbfdff",
          wears: "skirt",
          hat: line("M-30 -34Q0 -52 30 -34", "#f3cf62", 7),
        },
        face: "happy",
        pose: { near: [14, -20], far: { to: [262, 330] } },
        holds: { near: noto("bouquet", -34, -50, 76) },
      }) +
      shape("M276 330H336L366 474H246Z", "#fbfdff") +
      each(strewn(24, 256, 210, 440, 260), (x, y, i) =>
        disc(x, y, 4, ["#f3a6b8", "#ffd75e", "#e2574c"][i % 3]!, 3),
      ),
    [256, 280],
    1.06,
  ),
  scene_newyearvisit: closer(
    room("#fbe3cd", "#c98d55") +
      lantern(50, 10, 84) +
      lantern(378, 10, 84) +
      view(256, 240, "snow", 0.9) +
      sofa(256, 470, { colour: "#b5584a", scale: 0.95 }) +
      person({
        x: 204,
        y: 380,
        from: "hips",
        height: 390,
        facing: "front",
        look: { ...OLD_MAN, ...RED },
        face: "happy",
        pose: { ...POSES.frontSit, far: { to: [136, 326] } },
        holds: { far: fluent("red-envelope", -24, -34, 50) },
      }) +
      person({
        x: 308,
        y: 380,
        from: "hips",
        height: 385,
        facing: "front",
        look: { ...OLD_WOMAN, top: "#a83a5c" },
        face: "happy",
        pose: { ...POSES.frontSit, near: { to: [378, 326] } },
        holds: { near: fluent("red-envelope", -24, -34, 50) },
      }) +
      knees(204, 380, "#7c7268") +
      knees(308, 380, "#6d6585") +
      person({
        x: 66,
        y: 496,
        height: 300,
        look: { ...BOY, ...RED, wears: "trousers", sleeves: "long" },
        face: "happy",
        pose: { near: { to: [118, 340] }, far: { to: [112, 330] } },
      }) +
      person({
        x: 448,
        y: 496,
        height: 290,
        facing: "left",
        look: { ...GIRL, top: "#f0b145", sleeves: "long" },
        face: "happy",
        pose: { near: { to: [398, 342] }, far: { to: [402, 332] } },
      }),
    [256, 290],
    1.08,
  ),
  scene_dragonboat: closer(
    box(0, 0, 512, 512, "#cfeaf8", 0) +
      disc(256, 250, 420, "#a9d79b", 60) +
      each(
        [40, 100, 160, 220, 282, 342, 402, 466].map((x): Point => [x, 250]),
        (x, y, i) =>
          person({
            x,
            y,
            height: 130,
            facing: "front",
            look: [WOMAN, OLD_MAN, BOY, LADY, FRIEND, OLD_WOMAN, GIRL, MAN][i]!,
            face: "happy",
            pose: i % 2 ? "frontCheer" : "frontWave",
          }),
      ) +
      box(0, 240, 512, 272, "#4fb0dc", 0) +
      line("M30 290q20 -10 40 0t40 0M380 276q20 -10 40 0t40 0M210 268q20 -10 40 0t40 0", "#9ad6ee", 5) +
      [70, 150, 230].map(rower).join("") +
      noto("drum", 322, 300, 66) +
      person({
        x: 318,
        y: 350,
        from: "hips",
        height: 250,
        look: { ...FRIEND, top: "#f0b145" },
        face: "laughing",
        pose: { near: { to: [352, 296] }, far: { to: [358, 236] } },
        holds: { near: line("M-8 -6L12 10", "#8a5a3a", 6), far: line("M-8 -6L12 -16", "#8a5a3a", 6) },
      }) +
      box(0, 380, 512, 132, "#4fb0dc", 0) +
      shape(
        "M10 338Q30 366 60 366H380Q424 366 430 310L462 316Q462 406 380 406H80Q30 406 10 338Z",
        "#2f8a57",
      ) +
      line("M48 386H392", "#ffd75e", 7) +
      [70, 150, 230].map(paddle).join("") +
      noto("dragon-face", 392, 232, 112) +
      line("M20 472q20 -10 40 0t40 0M250 480q20 -10 40 0t40 0M400 450q20 -10 40 0t40 0", "#9ad6ee", 5),
    [256, 300],
    1.1,
  ),
  scene_midautumn: closer(
    nightSky() +
      disc(380, 120, 72, "#fff0b8") +
      disc(358, 104, 12, "#f3dc94") +
      disc(404, 142, 16, "#f3dc94") +
      box(0, 400, 512, 112, "#54698c", 0) +
      person({
        x: 250,
        y: 470,
        height: 290,
        facing: "front",
        look: { ...GIRL, sleeves: "long" },
        face: "happy",
        pose: { near: [12, 6], far: { to: [204, 226] } },
        holds: { far: line("M0 0L-26 -26L-26 0", "#c98d55", 4) + fluent("red-paper-lantern", -66, -4, 80) },
      }) +
      chair(80, 490, { scale: 0.9 }) +
      person({
        x: 80,
        y: 490,
        height: 390,
        look: OLD_MAN,
        face: "happy",
        pose: { ...POSES.sit, far: { to: [160, 200] } },
        hands: { far: "point" },
      }) +
      chair(428, 490, { scale: 0.9, mirror: true }) +
      person({
        x: 428,
        y: 490,
        height: 385,
        facing: "left",
        look: OLD_WOMAN,
        face: "happy",
        pose: { ...POSES.sit, near: { to: [360, 300] } },
        holds: { near: fluent("moon-cake", -24, -34, 46) },
      }) +
      line("M180 370L172 486M330 370L338 486", "#98673f", 10) +
      box(158, 356, 194, 14, "#c98d55", 6) +
      dish(228, 350, 90, fluent("moon-cake", 188, 310, 44) + fluent("moon-cake", 224, 310, 44)) +
      noto("teapot", 284, 302, 56),
    [256, 280],
    1.06,
  ),
  scene_dimsum: closer(
    room("#f2e6cf", "#a9703f") +
      lantern(60, 4, 70) +
      lantern(382, 4, 70) +
      person({
        x: 256,
        y: 440,
        height: 360,
        facing: "front",
        look: { ...WOMAN, ...RED, hair: "bun", chest: box(-34, -10, 68, 100, "#f3cf62", 8) },
        face: "friendly",
        pose: { near: { to: [300, 268] }, far: { to: [212, 268] } },
      }) +
      steamer(256, 270, 2) +
      diner(70, 410, 400, {
        look: OLD_MAN,
        face: "happy",
        pose: { near: { to: [118, 330] }, far: [10, 20] },
        holds: { near: fluent("teacup-without-handle", -18, -30, 38) },
      }) +
      diner(166, 404, 300, { look: BOY, face: "eating", pose: { near: [10, 20], far: [10, 20] } }) +
      diner(442, 410, 400, {
        look: OLD_WOMAN,
        face: "laughing",
        pose: { near: [10, 20], far: { to: [392, 330] } },
        holds: { far: props.chopsticks(-16) },
      }) +
      diner(350, 404, 395, { look: LADY, face: "happy" }) +
      roundTable(432, "#f4f1ea") +
      steamer(180, 424, 1) +
      steamer(256, 446, 1) +
      noto("teapot", 300, 376, 76) +
      fluent("teacup-without-handle", 120, 420, 40) +
      fluent("teacup-without-handle", 372, 424, 40),
    [256, 290],
    1.08,
  ),
  scene_familyphoto: closer(
    box(0, 0, 512, 512, "#cfeaf8", 0) +
      disc(330, 420, 330, "#b9e0a8", 110) +
      box(0, 390, 512, 122, "#8fca7d", 0) +
      person({ x: 310, y: 450, height: 340, facing: "front", look: MAN, face: "happy" }) +
      person({ x: 404, y: 450, height: 325, facing: "front", look: LADY, face: "happy" }) +
      chair(268, 486, { scale: 0.75 }) +
      chair(446, 486, { scale: 0.75, mirror: true }) +
      person({
        x: 268,
        y: 400,
        from: "hips",
        height: 300,
        facing: "front",
        look: OLD_MAN,
        face: "happy",
        pose: "frontSit",
      }) +
      at(knees(0, 0, "#7c7268"), { x: 268, y: 400, scale: 0.78 }) +
      person({
        x: 446,
        y: 400,
        from: "hips",
        height: 295,
        facing: "front",
        look: OLD_WOMAN,
        face: "happy",
        pose: "frontSit",
      }) +
      at(knees(0, 0, "#6d6585"), { x: 446, y: 400, scale: 0.78 }) +
      person({
        x: 357,
        y: 488,
        height: 220,
        facing: "front",
        look: BOY,
        face: "laughing",
        pose: "frontCheer",
      }) +
      line("M152 250L114 490M152 250L194 490M152 250V480", "#59616d", 7) +
      person({
        x: 66,
        y: 494,
        height: 390,
        look: { ...FRIEND, top: "#3f4650" },
        face: "friendly",
        pose: { lean: 8, near: { to: [138, 218] }, far: { to: [160, 206] } },
      }) +
      box(126, 190, 56, 44, "#333a46", 8) +
      box(178, 198, 22, 28, "#59616d", 4) +
      box(140, 180, 26, 12, "#333a46", 4),
    [256, 300],
    1.04,
  ),
  scene_lanternfair: closer(
    nightSky() +
      box(0, 410, 512, 102, "#4a5578", 0) +
      line("M0 24Q128 64 256 34T512 24", "#8a4a33", 4) +
      fluent("red-paper-lantern", 26, 42, 80) +
      fluent("red-paper-lantern", 408, 30, 80) +
      glow(176, 126, 72) +
      rabbitLantern(176, 126) +
      glow(330, 126, 72) +
      lotusLantern(330, 124) +
      person({
        x: 130,
        y: 490,
        height: 290,
        look: MAN,
        face: "happy",
        pose: { near: [6, 12], far: { to: [184, 246] } },
        hands: { far: "point" },
      }) +
      person({ x: 52, y: 492, height: 280, look: LADY, face: "friendly" }) +
      person({
        x: 212,
        y: 498,
        height: 210,
        look: { ...BOY, sleeves: "long", wears: "trousers" },
        face: "surprised",
        pose: { near: { to: [248, 372] } },
        holds: { near: line("M0 0L30 -30L30 0", "#c98d55", 5) + fluent("red-paper-lantern", -12, -4, 84) },
      }) +
      person({
        x: 446,
        y: 492,
        height: 285,
        facing: "left",
        look: OLD_WOMAN,
        face: "happy",
        pose: { near: { to: [398, 350] }, far: [6, 12] },
      }) +
      person({
        x: 362,
        y: 498,
        height: 205,
        facing: "left",
        look: { ...GIRL, sleeves: "long" },
        face: "happy",
        pose: { far: { to: [324, 296] }, near: [-10, 0] },
        hands: { far: "open" },
      }),
    [256, 280],
    1.06,
  ),
  scene_graduation: closer(
    box(0, 0, 512, 512, "#cfeaf8", 0) +
      fluent("school", 116, 110, 280) +
      box(0, 376, 512, 136, "#a9d79b", 0) +
      each(
        [
          [56, 52],
          [222, 24],
          [384, 58],
        ],
        (x, y, i) =>
          at(fluent("graduation-cap", -36, -36, 72), { x: x + 36, y: y + 36, turn: [-16, 8, 20][i] }),
      ) +
      person({
        x: 94,
        y: 486,
        height: 340,
        facing: "front",
        look: { ...MAN, ...GOWN },
        face: "laughing",
        pose: "frontCheer",
      }) +
      person({
        x: 256,
        y: 492,
        height: 330,
        facing: "front",
        look: { ...LADY, ...GOWN },
        face: "happy",
        pose: "frontCheer",
      }) +
      person({
        x: 418,
        y: 486,
        height: 335,
        facing: "front",
        look: { ...WOMAN, ...GOWN },
        face: "laughing",
        pose: "frontCheer",
      }),
    [256, 270],
    1.04,
  ),
  scene_newbaby: closer(
    room("#f6ecdf", "#d9a871") +
      view(256, 200, "day", 0.9) +
      person({
        x: 150,
        y: 470,
        height: 400,
        look: MAN,
        face: "happy",
        pose: { lean: 10, near: { to: [214, 300] } },
      }) +
      person({
        x: 70,
        y: 488,
        height: 390,
        look: OLD_MAN,
        face: "happy",
        pose: { lean: 8, near: [20, 50] },
      }) +
      person({
        x: 372,
        y: 470,
        height: 390,
        facing: "left",
        look: { ...LADY, top: "#e88b9c" },
        face: "happy",
        pose: { lean: 12, near: { to: [306, 320] } },
      }) +
      person({
        x: 454,
        y: 488,
        height: 385,
        facing: "left",
        look: OLD_WOMAN,
        face: "laughing",
        pose: { lean: 8, near: { to: [390, 260] } },
        holds: { near: fluent("teddy-bear", -34, -30, 64) },
      }) +
      box(162, 356, 188, 24, "#fff", 12) +
      band(
        [
          [190, 352, 16],
          [320, 356, 16],
        ],
        "#9fd0de",
      ) +
      disc(206, 330, 26, "#f3c8a0", 24) +
      line("M194 330Q199 334 203 330M211 330Q216 334 220 330", "#33302f", 3) +
      line("M201 340Q207 345 213 340", "#a8473f", 3) +
      line("M200 310Q208 300 212 308", "#2e2a2d", 4) +
      band(
        [
          [232, 352, 18],
          [322, 356, 18],
        ],
        "#8fc9ea",
      ) +
      line("M152 340V484M360 340V484", "#c98d55", 12) +
      box(150, 372, 212, 12, "#e0aa70", 6) +
      box(150, 448, 212, 12, "#e0aa70", 6) +
      [184, 216, 248, 280, 312, 336].map((x) => line(`M${x} 380V450`, "#e0aa70", 7)).join(""),
    [256, 290],
    1.08,
  ),
  scene_fireworks: closer(
    nightSky() +
      burst(120, 110, 190, "#ff8a5c") +
      burst(300, 80, 150, "#7fd6a4") +
      burst(410, 170, 170, "#f7a6c8") +
      box(0, 300, 512, 212, "#2f4f86", 0) +
      line("M90 330q20 -8 40 0t40 0M280 320q20 -8 40 0t40 0M400 350q20 -8 40 0t40 0", "#6f8fc4", 4) +
      box(0, 420, 512, 92, "#7c848f", 0) +
      line("M0 380H512", "#b9c3cc", 9) +
      [30, 130, 230, 330, 430].map((x) => line(`M${x} 380V440`, "#b9c3cc", 7)).join("") +
      person({ x: 70, y: 500, height: 330, facing: "back", look: OLD_MAN }) +
      person({
        x: 156,
        y: 500,
        height: 320,
        facing: "back",
        look: OLD_WOMAN,
        pose: { near: [12, 6], far: [12, 6] },
      }) +
      person({
        x: 280,
        y: 500,
        height: 360,
        facing: "back",
        look: MAN,
        pose: { near: { to: [302, 336] }, far: { to: [258, 336] } },
      }) +
      person({
        x: 280,
        y: 262,
        from: "hips",
        height: 210,
        facing: "back",
        look: BOY,
        pose: { near: [140, 160], far: [140, 160], nearLeg: [20, 4], farLeg: [20, 4] },
      }) +
      person({
        x: 376,
        y: 500,
        height: 340,
        facing: "back",
        look: LADY,
        pose: { near: { to: [424, 252] }, far: [12, 6] },
        hands: { near: "point" },
      }) +
      person({ x: 450, y: 502, height: 230, facing: "back", look: GIRL }),
    [256, 270],
    1.04,
  ),
};

/**
 * The map is the sole export, so the helpers above can be reshaped freely as long as the scenes
 * here still fit them, while renaming a key changes what importers can look up.
 */
export default scenes5;
