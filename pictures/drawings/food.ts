/*
 * Pairs words for food and drink with pictures, each a piece of SVG text for a 512 by 512 canvas.
 * Plain entries show one ready-made icon, and the rest are built from filled shapes, strokes and
 * soft bands joined as strings, with later pieces painted over earlier ones. Most helpers draw
 * around the origin, and the table then moves, turns and scales the result, so one helper can
 * serve several places in a picture. The table is evaluated while the module loads, so the
 * constants it uses must be initialised above it.
 */
import { at, type Drawing, type Drawings, noto } from "../kit";
import { around, bowl, each, inside, large, plate, steam, strewn, tumbler } from "../parts";
import { band, box, disc, line, shade, shape } from "../shapes";

/** A Chinese soup spoon that lies in a bowl, its handle towards the upper right. */
const soupSpoon = (filling: string): Drawing =>
  band(
    [
      [40, -20, 19],
      [150, -120, 15],
    ],
    "#8db8dc",
  ) +
  line("M48 -28L142 -114", "#dcebf7", 8) +
  disc(0, 6, 66, "#8db8dc", 42) +
  disc(0, 6, 54, "#dcebf7", 32) +
  disc(0, 10, 46, filling, 25);

/**
 * The first two outlines share the same upper arc but have different lower edges, and the gap
 * between them forms the darker belly. At the middle the pale skin runs from y -38 to 4, while the
 * darker shape goes on down to 33. A change to the arc has to be made in both paths, or the dark
 * layer shows above the skin. The pleats are three strokes on each side, mirrored about x 0.
 */
const jiaozi = (): Drawing =>
  shape("M-98 34C-92 -62 92 -62 98 34Q84 58 56 44Q0 22 -56 44Q-84 58 -98 34Z", "#f1ddb2") +
  shape("M-98 34C-92 -62 92 -62 98 34C60 -6 -60 -6 -98 34Z", "#fffaea") +
  line("M-70 10L-62 -12M-44 -3L-38 -26M-15 -9L-13 -33M15 -9L13 -33M44 -3L38 -26M70 10L62 -12", "#d9bd85", 8);

/**
 * Two discs of equal size, 8 units apart, give a shaded rim along the bottom. One pleat is drawn
 * pointing up and repeated nine times around the centre. Its tip lies about 54 units out, less
 * than the body's half-height of 68, so the pleats stay on the dough even where they point
 * straight up or down.
 */
const baozi = (x: number, y: number, scale = 1): Drawing =>
  at(
    disc(0, 8, 92, "#e9dfcd", 68) +
      disc(0, 0, 92, "#fffaf0", 68) +
      around(9, line("M0 -10Q12 -32 4 -54", "#e3d5bb", 6)) +
      disc(0, -4, 11, "#d9c7a6", 8),
    { x, y, scale },
  );

/**
 * The scalloped edge is a ring of 24 discs of radius 18 set 122 from the centre. Neighbours are
 * about 32 units apart, less than their width of 36, so they overlap without gaps, and the large
 * disc then hides their inner halves. A darker copy of the ring, 9 lower, gives thickness. The
 * inner four holes start at 45 degrees so that they do not line up with the outer eight at the
 * same angles as an unturned ring would.
 */
const roundBiscuit = (x: number, y: number): Drawing =>
  at(
    at(around(24, disc(0, -122, 18, "#c98c3f")), { y: 9 }) +
      around(24, disc(0, -122, 18, "#e2aa5c")) +
      disc(0, 0, 122, "#efbf75") +
      around(8, disc(0, -82, 9, "#b97a35")) +
      around(4, disc(0, -38, 9, "#b97a35"), 45),
    { x, y },
  );

/**
 * One outline serves the closed shell, the limit for its surface lines, and both layers of the
 * opened shell, where a copy at scale 0.86 leaves a rim of the darker colour. Any change here
 * therefore reshapes both peanuts. The kernels sit at x -78 and 78, so the two lobes must stay
 * wide enough around those points.
 */
const PEANUT_SHELL =
  "M-150 0C-160 -74 -64 -92 -16 -50C40 -92 160 -84 156 2C160 84 40 88 -12 52C-64 90 -150 74 -150 0Z";
/**
 * The surface lines are deliberately longer than the shell and are cut to its outline by the call
 * that receives the same path. Near x -100, for example, the upper edge lies at about y -69, while
 * the cross line runs up to -80. Without that limit the ends would stick out past the shell.
 */
const peanut =
  shape(PEANUT_SHELL, "#dba75f") +
  inside(
    "peanut-shell",
    PEANUT_SHELL,
    line(
      "M-150 -34Q-70 -60 0 -26T160 -40M-160 4Q-70 -16 0 4T160 0M-150 42Q-70 28 0 34T160 44M-100 -80L-100 80M-54 -80L-54 80M40 -80L40 80M90 -80L90 80M130 -80L130 80",
      "#bd8743",
      6,
    ),
  );
/**
 * The highlight sits 12 units up and to the left of the centre, and both discs follow the given
 * position. With its centre at x -78 and a half-width of 46, the left kernel reaches x -124, just
 * inside the pale lining, whose edge at that height is 150 × 0.86 = 129 units from the middle.
 */
const kernel = (x: number, y: number) =>
  disc(x, y, 46, "#b5523a", 38) + disc(x - 12, y - 12, 16, "#d98468", 9);

/**
 * The wrapper ends come first so that the body, 80 units to each side, hides their inner points at
 * x -66 and 66. The stripes run from y -70 to 70 and are cut to an ellipse that matches the 80 by
 * 66 body, so a change of size must be made in both. The name given to that cut-out is taken from
 * the colour without its first character: "#e2404f" gives "sweete2404f". Sweets of different
 * colours thus get different names within one picture.
 */
const sweet = (colour: string): Drawing =>
  shape("M-66 0L-136 -52Q-118 -26 -140 -14Q-122 0 -140 14Q-118 26 -136 52Z", shade(colour, -0.35)) +
  shape("M66 0L136 -52Q118 -26 140 -14Q122 0 140 14Q118 26 136 52Z", shade(colour, -0.35)) +
  disc(0, 0, 80, colour, 66) +
  inside(
    `sweet${colour.slice(1)}`,
    "M-80 0A80 66 0 0 0 80 0A80 66 0 0 0 -80 0Z",
    line("M-60 -70Q-30 0 -60 70M0 -70Q30 0 0 70M60 -70Q90 0 60 70", "#fff", 17),
  ) +
  disc(-30, -34, 16, "#fff", 8);

/**
 * The parameters follow the x, y, index order of the list callback, because the soy milk entry
 * hands this function over directly. The index only sets the turn, which keeps neighbouring beans
 * from looking like copies: indexes 0, 1 and 2 give 0, 47 and 4 degrees, the last from 94 % 90.
 */
const soybean = (x: number, y: number, i = 0): Drawing =>
  at(disc(0, 0, 29, "#e6c069", 25) + disc(-7, -8, 13, "#f6dfa0", 8) + disc(12, 9, 8, "#a9803a", 4), {
    x,
    y,
    turn: (i * 47) % 90,
  });

/**
 * The third number of each band point acts as a radius, so the skin ends at about x -162 on the
 * left and 172 on the right. The small knots are centred 4 units beyond those ends and are tied to
 * them: a longer body needs its knots moved too. In the table the sausages come after the fork, so
 * they cover the tines except above, between and below them.
 */
const sausage = (x: number, y: number): Drawing =>
  at(
    band(
      [
        [-120, 10, 42],
        [-40, -4, 44],
        [60, -4, 44],
        [130, 12, 42],
      ],
      "#c4573a",
    ) +
      band(
        [
          [-110, -10, 12],
          [60, -20, 11],
        ],
        "#e38a68",
      ) +
      line("M-90 -26L-60 34M-20 -36L10 28M50 -36L80 30", "#7d2f22", 12) +
      disc(-166, 12, 9, "#9c4230") +
      disc(176, 14, 9, "#9c4230"),
    { x, y },
  );

/**
 * The cut end is a narrow upright disc over the right end of the roll, which makes the tube look
 * turned slightly towards the viewer. Its inner ring is written as raw SVG because it needs a
 * stroke without a fill, and it can be joined here since a drawing is a string. All parts lie
 * around the origin, so the turn pivots near the middle of the roll.
 */
const springRoll = (x: number, y: number, turn = 0): Drawing =>
  at(
    band(
      [
        [-112, 0, 42],
        [112, 0, 42],
      ],
      "#d98b2b",
    ) +
      band(
        [
          [-110, -10, 26],
          [108, -12, 24],
        ],
        "#efae4a",
      ) +
      line("M-70 -40L-34 40M62 -40L96 40", "#b86d1c", 6) +
      disc(124, 0, 26, "#f3c877", 38) +
      `<ellipse cx="126" cy="0" rx="14" ry="22" fill="none" stroke="#b86d1c" stroke-width="6"/>`,
    { x, y, turn },
  );

/** One fried stick: two strips of dough that hang together, crisp and full of blisters. */
const youtiao = (x: number): Drawing => {
  // Each strip is a column of 23 overlapping discs, 19 units apart, from y -212 down to 206. The
  // first sine bends the column by up to 7 units and does not use the side, so both strips bend
  // together and stay parallel. The second varies the width by up to 5 and takes the side as its
  // phase, which makes the two edges differ. For a given side, the wide and narrow passes share
  // both waves, so radii 42 and 33 leave an even rim of 9.
  const strip = (side: number, radius: number, colour: string) =>
    Array.from({ length: 23 }, (_, i) =>
      disc(
        side * 33 + 7 * Math.sin(i / 3.4),
        -212 + i * 19,
        radius + 5 * Math.sin(i * 1.1 + side),
        colour,
        radius - 4,
      ),
    ).join("");
  // Both dark strips are painted before both light ones. The centre lines are only 66 units apart,
  // so the right dark strip reaches about x -9 and would cover the edge of the left light strip,
  // which ends near 0. The seam and the blisters follow, because they lie on the finished surface.
  // Only x is a parameter: the height and the tilt of 13 degrees are fixed, so the two sticks in
  // the picture stay parallel.
  return at(
    strip(-1, 42, "#c67c22") +
      strip(1, 42, "#c67c22") +
      strip(-1, 33, "#e9a63c") +
      strip(1, 33, "#e2993a") +
      line("M0 -214q12 50 6 106t2 106t-6 106t0 90", "#9c5c16", 9) +
      each(
        [
          [-44, -160],
          [30, -110],
          [-36, -40],
          [42, 10],
          [-42, 90],
          [30, 130],
          [-28, 176],
        ],
        (bx, by) => disc(bx, by, 11, "#f7cc7a", 17) + disc(bx + 3, by + 5, 7, "#efb75a", 10),
      ),
    { x, y: 256, turn: 13 },
  );
};

/**
 * Three discs shrink by 0, 5 and 13 units and drift up and to the left, which leaves the shade at
 * the lower right. The height is 0.9 of the width before the same amounts are taken off. For a
 * radius of 44 the half-heights are 39.6, 34.6 and 26.6. The radius has to stay above about 14.5,
 * or the innermost height would drop to zero or below.
 */
const ball = (x: number, y: number, r = 48): Drawing =>
  disc(x, y, r, "#cdbf9c", r * 0.9) +
  disc(x - 2, y - 3, r - 5, "#f1ebdc", r * 0.9 - 5) +
  disc(x - 5, y - 7, r - 13, "#fffefb", r * 0.9 - 13);

/** A red hawthorn in clear sugar. */
const hawthorn = (y: number): Drawing =>
  at(
    disc(0, 0, 64, "#f3b06a") +
      disc(0, 0, 58, "#c31f2a") +
      disc(-5, -5, 49, "#e2353a") +
      band(
        [
          [-34, -14, 7],
          [-16, -36, 8],
        ],
        "#ffe0d4",
      ) +
      each(
        [
          [22, -20],
          [30, 10],
          [-2, 26],
          [-28, 14],
          [4, -4],
        ],
        (x, dy) => disc(x, dy, 3.5, "#f7a08f"),
      ),
    { y },
  );

/** A wedge of mooncake, its tip towards us: crust, dark paste and a salted yolk in the middle. */
const mooncakeWedge =
  shape("M-128 -56L0 20L0 132L-128 56Z", "#d98a35") +
  shape("M128 -56L0 20L0 132L128 56Z", "#b9692a") +
  shape("M-112 -28L0 38L0 116L-112 48Z", "#6b3a22") +
  shape("M112 -28L0 38L0 116L112 48Z", "#552c1a") +
  inside(
    "wedge-yolk",
    "M-112 -28L0 38L112 -28L112 48L0 116L-112 48Z",
    disc(0, 76, 50, "#ff9d1e", 34) + disc(-18, 66, 20, "#ffc862", 11),
  ) +
  shape(
    "M0 20L-128 -56Q-128 -84 -92 -84Q-78 -106 -44 -98Q-22 -116 0 -102Q22 -116 44 -98Q78 -106 92 -84Q128 -84 128 -56Z",
    "#eda24a",
  ) +
  line("M0 -8L-76 -54M0 -8L76 -54M0 -8L0 -76", "#b9692a", 8);
/**
 * The wedge is painted over the lower right of the whole cake. Its scale and position are matched
 * to the canvas: the right edge falls at 366 + 128 × 1.06, about 502, and the bottom at 362 + 132
 * × 1.06, also about 502. A larger scale would need a new position to keep the tip inside 512.
 */
const mooncake = noto("moon-cake", 10, -10, 390) + at(mooncakeWedge, { x: 366, y: 362, scale: 1.06 });

/**
 * These paths use canvas coordinates directly, so the table can take the drawing without moving
 * it. The first shape is the full silhouette, and the darker right leaf and lighter left leaf
 * repeat its side curves exactly, so an edit to an outer edge belongs in two paths. The base
 * colour stays visible between the leaves. Veins come before the string, which has to pass over
 * them, and the bow is added last, just below the middle of the upper string.
 */
const wrapped =
  shape(
    "M256 40C300 60 470 380 474 410C470 450 330 482 256 482S42 450 38 410C42 380 212 60 256 40Z",
    "#5f8f3a",
  ) +
  shape("M256 40C300 60 470 380 474 410C430 440 380 400 330 330C290 250 262 130 256 40Z", "#4b7a2e") +
  shape("M256 40C240 200 190 360 60 436Q40 424 38 410C42 380 212 60 256 40Z", "#78a84a") +
  line(
    "M240 110C216 230 160 340 84 410M256 150C250 270 210 380 130 446M276 170C300 270 350 350 430 418M262 260C270 340 300 420 350 462",
    "#3f6a26",
    5,
  ) +
  line("M128 262Q256 330 384 262M76 366Q256 440 436 366", "#f3e3b4", 13) +
  line("M256 312L250 414", "#f3e3b4", 13) +
  line("M256 312q-60 -50 -66 -10t66 10q60 -50 66 -10t-66 10l-30 44M256 312l34 40", "#f3e3b4", 10);

/**
 * The bird is built from back to front: plate and greens first, then tail, body, neck, head, wing
 * and leg, so each joint is hidden by the part that follows. Body and leg are painted twice, with
 * the lighter layer smaller and higher. At x 170 the dark circle has its centre at y 290 and
 * radius 76, the light one 272 and 50, which leaves about 44 units of shade below but only 8
 * above. The head has to follow the neck, since it covers the blunt end of that thick stroke.
 */
const roastDuck =
  plate(256, 400, 480) +
  each(
    [
      [90, 392],
      [130, 408],
      [392, 408],
      [430, 390],
    ],
    (x, y) => at(shape("M-40 10C-30 -30 30 -30 44 6Q0 26 -40 10Z", "#7cb84a"), { x, y }),
  ) +
  band(
    [
      [400, 300, 20],
      [462, 262, 13],
    ],
    "#9c4416",
  ) +
  band(
    [
      [170, 290, 76],
      [290, 280, 100],
      [370, 320, 62],
    ],
    "#b4531c",
  ) +
  band(
    [
      [170, 272, 50],
      [280, 250, 70],
      [340, 280, 40],
    ],
    "#cf6a26",
  ) +
  band(
    [
      [200, 240, 12],
      [280, 212, 14],
    ],
    "#f0a25c",
  ) +
  line("M130 290C60 280 40 210 84 150", "#b4531c", 42) +
  line("M122 276C72 264 62 210 92 160", "#cf6a26", 15) +
  band(
    [
      [96, 130, 36],
      [112, 124, 34],
    ],
    "#b4531c",
  ) +
  shape("M70 116C30 112 10 124 2 138Q30 156 74 146Z", "#e8a33c") +
  line("M12 138L66 134", "#b4761f", 5) +
  shape("M216 300C240 240 330 250 340 300C330 350 260 366 216 300Z", "#9c4416") +
  shape("M224 300C246 254 318 260 328 298C310 330 262 340 224 300Z", "#bd5c20") +
  band(
    [
      [360, 350, 42],
      [430, 374, 17],
    ],
    "#9c4416",
  ) +
  band(
    [
      [362, 342, 30],
      [424, 368, 10],
    ],
    "#bd5c20",
  ) +
  band(
    [
      [440, 378, 10],
      [470, 386, 10],
    ],
    "#f3e6d0",
  ) +
  disc(476, 378, 10, "#f3e6d0") +
  disc(474, 394, 10, "#f3e6d0");

/** Half of a preserved egg: amber jelly around a grey-green yolk. */
const halfPreserved =
  shape(
    "M0 -170C84 -170 128 -40 128 30C128 112 70 158 0 158S-128 112 -128 30C-128 -40 -84 -170 0 -170Z",
    "#4f2c12",
  ) +
  shape(
    "M0 -158C76 -158 116 -36 116 30C116 104 62 146 0 146S-116 104 -116 30C-116 -36 -76 -158 0 -158Z",
    "#7d4719",
  ) +
  shape("M0 -132C52 -132 96 -30 96 30C96 90 54 124 0 124S-96 90 -96 30C-96 -30 -52 -132 0 -132Z", "#9c5f26") +
  disc(0, 34, 80, "#303b33", 76) +
  disc(0, 34, 66, "#6d7f66", 62) +
  disc(4, 38, 44, "#8b9a72", 40) +
  disc(6, 40, 25, "#4a4a34", 22) +
  band(
    [
      [-82, -20, 7],
      [-54, -84, 7],
    ],
    "#e0a867",
  );

/**
 * Lists of turns are read by index, so they need one value for each place, as with the five
 * dumplings and the four coffee beans. The doughnut drops sprinkles whose centres are less than 94
 * units from the middle: the hole has radius 72 and a sprinkle reaches about 15 from its centre,
 * so 87 is the least that keeps it clear. The water glass is recoloured by a text replacement,
 * which changes only the first match and does nothing if the tumbler no longer contains that exact
 * colour. The steamer front is painted after the buns to hide their lower halves.
 */
const food: Drawings = {
  rice: large("cooked-rice"),
  noodles: large("steaming-bowl"),
  egg: large("egg"),
  bread: large("bread"),
  congee:
    steam(256, 100, 0.8) +
    bowl(256, 220, "#faf6ea", "#4f86c6") +
    each(strewn(46, 256, 228, 330, 92), (x, y, i) =>
      at(disc(0, 0, 12, "#fff", 6) + disc(0, 3, 12, "#e9e0c8", 4), { x, y, turn: i * 40 }),
    ) +
    each(strewn(9, 220, 226, 230, 66), (x, y, i) => disc(x, y, 8, i % 2 ? "#5aa83f" : "#8ccb5e", 6)) +
    at(soupSpoon("#faf6ea"), { x: 330, y: 226 }),
  dumpling:
    disc(256, 276, 246, "#3f7fb8", 214) +
    disc(256, 264, 246, "#5b9bd0", 214) +
    disc(256, 264, 208, "#7fb4de", 178) +
    each(
      [
        [152, 176],
        [352, 168],
        [252, 262],
        [140, 348],
        [362, 350],
      ],
      (x, y, i) =>
        at(disc(0, 34, 92, "#5b9bd0", 18) + jiaozi(), { x, y, turn: [-14, 12, -4, 14, -12][i], scale: 1.12 }),
    ),
  steamed_bun:
    steam(256, 100, 0.8) +
    disc(256, 270, 230, "#b98245", 112) +
    disc(256, 262, 208, "#e9cd97", 94) +
    baozi(256, 196, 0.98) +
    baozi(148, 254, 1.02) +
    baozi(364, 254, 1.02) +
    baozi(256, 296, 1.08) +
    shape(
      "M26 262C30 336 130 376 256 376S482 336 486 262L486 380C480 450 380 490 256 490S32 450 26 380Z",
      "#d6a25c",
    ) +
    line("M28 322C50 390 150 428 256 428S462 390 484 322", "#a9723a", 11) +
    line(
      "M70 352L70 420M130 392L130 464M194 410L194 482M318 410L318 482M382 392L382 464M442 352L442 420",
      "#c18d4b",
      6,
    ),
  tofu:
    plate(256, 400, 496, "#8fb9da") +
    shape("M64 212L150 128L400 128L330 212Z", "#fbf5e4") +
    box(64, 210, 266, 184, "#f0e5ca", 5) +
    shape("M330 212L400 128L400 312L330 394Z", "#d8caa6") +
    line("M196 212L274 130M196 212L196 392", "#c2b28b", 6) +
    shape("M346 250L424 170L472 170L400 250Z", "#fbf5e4") +
    box(346, 248, 56, 160, "#f0e5ca", 4) +
    shape("M400 250L472 170L472 332L400 408Z", "#d8caa6") +
    each(strewn(17, 232, 170, 190, 56), (x, y, i) =>
      at(box(-11, -6, 22, 12, i % 2 ? "#4f9a3a" : "#86c95a", 5), { x, y, turn: i * 40 }),
    ),
  cake: large("birthday-cake"),
  biscuit: roundBiscuit(180, 176) + roundBiscuit(332, 332),
  ice_cream: large("soft-ice-cream"),
  hamburger: large("hamburger"),
  pizza: large("pizza"),
  sandwich:
    shape("M20 270L256 70L492 270Z", "#c98d4b") +
    shape("M52 270L256 98L460 270Z", "#fbe6bd") +
    each(
      [
        [200, 230],
        [256, 180],
        [310, 236],
        [256, 236],
      ],
      (x, y) => disc(x, y, 9, "#f0d29c", 5),
    ) +
    box(20, 266, 472, 50, "#fff3d6", 10) +
    shape("M10 312q30 40 60 12t60 12t60 -6t64 10t60 -8t60 10t60 -12t60 -8l0 -10L10 304Z", "#6cb84a") +
    box(22, 330, 468, 26, "#f08f92", 12) +
    box(30, 352, 452, 18, "#ffd23f", 4) +
    box(26, 368, 460, 22, "#e2404f", 11) +
    box(20, 388, 472, 52, "#fff3d6", 10) +
    box(20, 428, 472, 14, "#c98d4b", 7),
  peanut:
    at(peanut, { x: 196, y: 140, turn: -24, scale: 1.1 }) +
    at(
      shape(PEANUT_SHELL, "#c9924c") +
        at(shape(PEANUT_SHELL, "#f3dcae"), { scale: 0.86 }) +
        kernel(-78, 0) +
        kernel(78, 0),
      { x: 288, y: 346, turn: 14, scale: 1.24 },
    ),
  french_fries: large("french-fries"),
  honey: large("honey-pot"),
  cheese: large("cheese-wedge"),
  sushi: large("sushi"),
  popcorn: large("popcorn"),
  doughnut:
    disc(256, 276, 210, "#d99a4e", 200) +
    at(around(11, disc(0, -166, 46, "#f48fb5")), { x: 256, y: 248 }) +
    disc(256, 248, 172, "#f48fb5") +
    band(
      [
        [130, 190, 12],
        [180, 130, 12],
      ],
      "#fbc4d8",
    ) +
    disc(256, 252, 72, "#d99a4e", 66) +
    disc(256, 262, 62, "#fff", 52) +
    each(strewn(30, 256, 248, 350), (x, y, i) =>
      Math.hypot(x - 256, y - 248) < 94
        ? ""
        : at(box(-15, -5, 30, 10, ["#fff", "#ffd54a", "#6cc0e8", "#8bd06a"][i % 4]!, 5), {
            x,
            y,
            turn: i * 53,
          }),
    ),
  chestnut: noto("chestnut", 128, 6, 256) + noto("chestnut", 2, 236, 256) + noto("chestnut", 254, 236, 256),
  youtiao: youtiao(164) + youtiao(350),
  tangyuan:
    steam(256, 86, 0.7) +
    at(bowl(0, 0, "#efd9a0", "#d9534f"), { x: 256, y: 206 }) +
    ball(134, 200, 54) +
    ball(238, 176, 54) +
    ball(346, 184, 52) +
    ball(186, 232, 58) +
    ball(396, 214, 44) +
    disc(300, 232, 62, "#cdbf9c", 54) +
    shape(
      "M296 178C340 172 372 196 368 222Q340 206 330 224Q316 236 322 256Q330 270 312 280C270 286 242 258 244 226Q252 186 296 178Z",
      "#fffefa",
    ) +
    shape(
      "M368 222Q340 206 330 224Q316 236 322 256Q330 270 312 280Q350 292 384 278Q402 260 382 244Q374 236 368 222Z",
      "#2f272b",
    ) +
    disc(346, 232, 8, "#6b5d63", 5) +
    disc(272, 204, 13, "#fff", 8),
  water:
    at(tumbler(0, 0, "#8fd0f3", 250).replace("#cfe6f4", "#e3f1f9"), { x: 256, y: 496, scale: 1.16 }) +
    disc(256, 206, 70, "#d3eefb", 12) +
    shape("M236 -10L276 -10L272 204Q256 216 240 204Z", "#7cc4ee") +
    line("M248 -10L250 190", "#d3eefb", 8),
  milk:
    shape("M60 170L110 70L250 70L290 170Z", "#3f87cf") +
    box(104, 40, 150, 42, "#5fa1de", 6) +
    box(60, 168, 230, 316, "#f3f8fc", 8) +
    shape("M290 170L250 76L262 76L322 160L322 470Q320 484 290 484Z", "#cfdeea") +
    box(60, 400, 230, 84, "#3f87cf", 8) +
    noto("cow-face", 96, 200, 160) +
    at(tumbler(0, 0, "#fdfdfb", 240), { x: 396, y: 490, scale: 0.92 }),
  tea: noto("teapot", -6, 10, 360) + noto("teacup-without-handle", 268, 236, 250),
  juice:
    line("M286 440L350 60L414 40", "#e2574c", 17) +
    tumbler(250, 484, "#ffa22e", 260) +
    at(
      disc(0, 0, 84, "#f7931e") +
        disc(0, 0, 72, "#fff1d6") +
        around(8, shape("M0 -10L-22 -58Q0 -72 22 -58Z", "#ffb347")),
      { x: 148, y: 148 },
    ),
  coffee:
    noto("hot-beverage", 36, 0, 400) +
    each(
      [
        [80, 444],
        [164, 470],
        [350, 468],
        [436, 440],
      ],
      (x, y, i) =>
        at(
          disc(0, 0, 42, "#6b3f27", 29) +
            disc(-8, -10, 22, "#8c5a3c", 9) +
            line("M-36 4Q-12 -10 0 0T36 -2", "#3b2115", 6),
          { x, y, turn: [-24, 12, -14, 30][i] },
        ),
    ),
  soup:
    line("M330 250L452 36", "#93a1af", 17) +
    line("M452 36Q468 22 476 40", "#93a1af", 13) +
    steam(190, 110, 0.85) +
    each(
      [
        [46, 300],
        [466, 300],
      ],
      (x, y) =>
        `<ellipse cx="${x}" cy="${y}" rx="36" ry="24" fill="none" stroke="#a33a36" stroke-width="17"/>`,
    ) +
    shape("M50 240L462 240L446 430Q440 482 390 482L122 482Q72 482 66 430Z", "#d9534f") +
    shape("M50 240L120 240L140 482L122 482Q72 482 66 430Z", "#e8766f") +
    disc(256, 240, 208, "#b9403d", 66) +
    disc(256, 246, 186, "#f0b65a", 52) +
    each(
      [
        [150, 240],
        [206, 268],
        [130, 262],
        [252, 224],
        [196, 222],
        [400, 250],
        [370, 272],
      ],
      (x, y, i) => disc(x, y, 19, ["#e8743b", "#6cb84a", "#fbe6bd"][i % 3]!, 10),
    ) +
    disc(314, 252, 58, "#aab6c2", 26) +
    disc(314, 250, 44, "#f6c877", 17),
  candy:
    at(sweet("#e2404f"), { x: 190, y: 130, turn: -16, scale: 1.15 }) +
    at(sweet("#3f9fe0"), { x: 330, y: 262, turn: 12, scale: 1.15 }) +
    at(sweet("#f0a020"), { x: 184, y: 396, turn: -10, scale: 1.15 }),
  chocolate: large("chocolate-bar"),
  soy_milk:
    steam(200, 76, 0.66) +
    at(bowl(0, 0, "#f3e3bd", "#dfe6ec"), { x: 216, y: 160, scale: 0.96 }) +
    line("M40 206Q216 330 392 206", "#4f86c6", 9) +
    at(
      each(
        [
          [-116, 30],
          [-60, 34],
          [0, 36],
          [60, 34],
          [116, 28],
          [-88, -12],
          [-30, -8],
          [30, -10],
          [88, -14],
          [-56, -52],
          [2, -50],
          [58, -54],
          [-22, -90],
          [32, -92],
        ],
        soybean,
      ),
      { x: 356, y: 440, scale: 1.04 },
    ),
  zongzi: wrapped,
  mooncake,
  sausage:
    band(
      [
        [256, 350, 13],
        [256, 500, 17],
      ],
      "#9a6b41",
    ) +
    line("M256 360L256 300M186 300L326 300M186 300L186 40M256 300L256 30M326 300L326 40", "#93a1af", 13) +
    sausage(256, 110) +
    sausage(256, 222),
  chicken_leg: large("poultry-leg"),
  soda:
    shape("M146 76L366 76L388 116L388 440L364 484L148 484L124 440L124 116Z", "#e2404f") +
    box(124, 116, 50, 324, "#f07580", 0) +
    box(346, 116, 42, 324, "#b92f3d", 0) +
    shape("M146 76L366 76L388 116L124 116ZM124 440L388 440L364 484L148 484Z", "#c3ced8") +
    disc(256, 76, 112, "#dfe6ec", 22) +
    disc(256, 76, 90, "#b3c0cb", 14) +
    disc(270, 74, 34, "#8a98a6", 8) +
    each(
      [
        [210, 390, 0],
        [290, 350, 0],
        [230, 300, 0],
        [310, 270, 0],
        [216, 220, 0],
        [280, 190, 0],
        [300, 410, 0],
        [250, 160, 0],
      ].map(([x, y]) => [x!, y!] as const),
      (x, y, i) => disc(x, y, 12 + (i % 3) * 8, "#fff") + disc(x, y, 7 + (i % 3) * 8, "#f4a0a8"),
    ) +
    each(
      [
        [150, 40],
        [200, 22],
        [256, 44],
        [312, 20],
        [364, 42],
      ],
      (x, y, i) => disc(x, y, 10 + (i % 2) * 4, "#9fd3ee"),
    ),
  egg_tart:
    shape("M46 236L104 392Q256 452 408 392L466 236Z", "#d98f3b") +
    line(
      "M84 292L124 396M142 322L172 412M206 338L220 424M306 338L292 424M370 322L340 412M428 292L388 396",
      "#b86f24",
      8,
    ) +
    each(
      Array.from(
        { length: 26 },
        (_, i) => [256 + 216 * Math.cos((i / 26) * 6.283), 226 + 108 * Math.sin((i / 26) * 6.283)] as const,
      ),
      (x, y) => disc(x, y, 27, "#e8ab57", 19),
    ) +
    disc(256, 226, 214, "#f0bd6c", 108) +
    disc(256, 230, 186, "#ffd23f", 88) +
    disc(236, 216, 134, "#ffe169", 56) +
    disc(190, 198, 36, "#fff2ad", 13) +
    disc(330, 256, 30, "#d98f2b", 11) +
    disc(250, 274, 18, "#d98f2b", 7),
  spring_roll:
    plate(256, 376, 500) +
    at(springRoll(-66, -6, -6) + springRoll(70, 22, -6) + springRoll(0, -84, -6), {
      x: 250,
      y: 330,
      scale: 1.06,
    }),
  roast_duck: roastDuck,
  preserved_egg:
    at(
      shape(
        "M0 -176C86 -176 132 -40 132 34C132 116 72 164 0 164S-132 116 -132 34C-132 -40 -86 -176 0 -176Z",
        "#5e3515",
      ) +
        band(
          [
            [-70, -40, 9],
            [-40, -104, 9],
          ],
          "#b9773a",
        ) +
        shape(
          "M-132 34C-132 10 -128 -12 -122 -34L-84 4L-46 -36L-4 8L40 -30L80 6L122 -34C128 -12 132 10 132 34C132 116 72 164 0 164S-132 116 -132 34Z",
          "#cfe0d6",
        ) +
        shape(
          "M132 34C132 116 72 164 0 164Q-40 164 -72 148C40 140 100 90 104 -16L122 -34C128 -12 132 10 132 34Z",
          "#a9c4b6",
        ),
      { x: 152, y: 196, turn: -12 },
    ) + at(halfPreserved, { x: 330, y: 312, turn: 16, scale: 1.14 }),
  tanghulu: at(
    band(
      [
        [0, -300, 4],
        [0, 306, 8],
      ],
      "#e0b878",
    ) +
      each(
        [
          [0, -236],
          [0, -122],
          [0, -8],
          [0, 106],
        ],
        (_, y) => hawthorn(y),
      ),
    { x: 250, y: 262, turn: 36 },
  ),
};

/**
 * Importers get strings that were built once at load time, so the scattered grains, sprinkles and
 * beans are not laid out again on each use. The egg tart shows how computed places fit in: its 26
 * rim discs follow an ellipse of 216 by 108 around 256, 226, starting at 472, 226, and with a
 * radius of 27 they reach x 499, still within the canvas.
 */
export default food;
