/*
 * Builds scenes of places as SVG strings, put together once when the module loads. A scene starts
 * with a backdrop, goes on with buildings and furniture and usually ends with people or small
 * things in front; since later terms cover earlier ones, moving a term changes what hides what.
 * The helpers draw things that recur, mostly standing on their own origin so that one call can set
 * position and scale. Shelf rows, seats and medicines are laid out by index, which also picks
 * their colour or kind. Hand targets and props are matched by picture coordinates alone.
 */
import { BOY, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, inside, large } from "../parts";
import * as places from "../places";
import { bowl, chopsticks } from "../props";
import { box, disc, line, shade, shape } from "../shapes";

const SKY = "#cfeaf8";
/**
 * Ground of the farm, home, playground and zoo; the other scenes that call sky pass a colour of
 * their own.
 */
const GRASS = "#8fca7d";

/**
 * Fills the whole 512 square, so it has to be the first term of a scene or it would hide what came
 * before. The value from is the height of the horizon: with 430 the ground is 82 high. The clouds
 * are painted before the ground, so a horizon above about 100 would cut into them.
 */
const sky = (ground: string, from = 390): Drawing =>
  box(0, 0, 512, 512, SKY, 0) +
  disc(90, 66, 30, "#fff") +
  disc(126, 74, 24, "#fff") +
  disc(60, 76, 20, "#fff") +
  box(0, from, 512, 512 - from, ground, 0);

/** A room cut open: what stands in a shop or library on tall boards left and right of an aisle. */
const aisle = (
  mirror: boolean,
  wood: string,
  goods: (x: number, y: number, size: number, i: number) => Drawing,
): Drawing =>
  at(
    shape("M0 0L176 96L176 380L0 512Z", wood) +
      [0, 1, 2, 3]
        .map((row) => {
          // Tops of one shelf at its near edge, x 0, and its far edge, x 164. Steps of 122 near
          // and 66 far make the rows draw together with depth: row 0 has 20 and 110, row 3 has 386
          // and 308. The far values, 110 + row * 66 with a height of 54, equal the back shelves of
          // the library, so the rows meet at the corner.
          const [near, far] = [20 + row * 122, 110 + row * 66];
          // The opening is 104 high near and 54 far, less than the steps of 122 and 66, so a strip
          // of the wood behind stays visible as the board between rows.
          return (
            shape(`M0 ${near}L164 ${far}L164 ${far + 54}L0 ${near + 104}Z`, shade(wood, -0.62)) +
            [0, 1, 2, 3, 4]
              .map((i) => {
                // Share of the way from near to far. The gaps shrink from 0.25 to 0.16, as even
                // spacing seen in depth does. There must be one entry for each of the five places.
                const part = [0.08, 0.33, 0.55, 0.74, 0.9][i]!;
                // From 60 at the front down to 28 at the back.
                const size = 60 - i * 8;
                // Follows the slanted lower edge of the opening, so the goods stand on the shelf.
                // In row 0 that edge goes from 124 to 164, and halfway along, at 0.55, it lies at
                // 146.
                const floor = near + 104 + (far + 54 - near - 104) * part;
                // The callback gets the floor line, not a top corner, so it has to draw upward by
                // taking its height off y. The index runs from 0 to 19 and is the same on both
                // sides; the supermarket adds 4 on the mirrored side to vary the goods, while the
                // library repeats its books.
                return goods(part * 164, floor, size, row * 5 + i);
              })
              .join("")
          );
        })
        .join(""),
    mirror ? { x: 512, mirror: true } : {},
  );

/**
 * The aisles step through this list by 3. With ten names that reaches all of them before one
 * repeats: 0, 3, 6, 9, 2 and so on. A length divisible by 3 would leave most of the names out
 * there. On the back wall each row starts three names further on.
 */
const GOODS = [
  "red-apple",
  "canned-food",
  "bread",
  "glass-of-milk",
  "pineapple",
  "cheese-wedge",
  "banana",
  "carrot",
  "beverage-box",
  "egg",
] as const;
/**
 * On the back wall the colours shift by one for each row; in the aisles each place takes two
 * neighbours in the list, so a pair never shares a colour. The back books differ in height but
 * keep their feet level, because (i * 7) % 12 is added to the top and taken off the height: book 1
 * runs from 123 to 164.
 */
const SPINES = ["#e2574c", "#4f86c6", "#f0b145", "#5d9b7c", "#a56aa8", "#3b4a6b"] as const;

/**
 * The origin is the ground under the stone, so y sets where it stands. The scale grows from 0.76
 * in the back row to 1.16 in front, and the rows are painted in that order. The choice between
 * cross and stone needs its brackets: without them the joined string would become the condition.
 * The base comes last to cover the foot of either form.
 */
const grave = (x: number, y: number, scale: number, cross = false): Drawing =>
  at(
    disc(0, 2, 62, "#6fae60", 12) +
      (cross
        ? box(-11, -120, 22, 120, "#a9b4c0", 4) + box(-42, -92, 84, 22, "#a9b4c0", 4)
        : shape("M-44 0L-44 -74Q-44 -116 0 -116T44 -74L44 0Z", "#8a97a5") +
          shape("M-34 0L-34 -72Q-34 -106 0 -106T34 -72L34 0Z", "#b9c3cc") +
          line("M0 -84L0 -42M-14 -70L14 -70", "#7c8794", 7)) +
      box(-54, -8, 108, 14, "#8a97a5", 4),
    { x, y, scale },
  );

/**
 * Centres the row on 256 whatever the count: seven seats at scale 0.62 stand about 64 apart, the
 * first near 63 and the last near 449. People holds seat indexes, counted from 0 at the left; one
 * at or above count draws nobody. The head is painted before the seat, so the backrest hides its
 * lower part.
 */
const seats = (y: number, scale: number, count: number, colour: string, people: readonly number[]): Drawing =>
  Array.from({ length: count }, (_, i) =>
    at(
      (people.includes(i) ? disc(0, -84, 30, i % 2 ? "#4a3328" : "#2e2a2d", 34) : "") +
        box(-46, -70, 92, 130, colour, 22),
      { x: 256 + (i - (count - 1) / 2) * 104 * scale, y, scale },
    ),
  ).join("");

/**
 * Drawn 100 wide around its centre, so dividing by 100 makes size the real width. The pharmacy's
 * 136 reaches from 16 to 152 in height and stands out above the green band that starts at 70.
 */
const greenCross = (x: number, y: number, size: number): Drawing =>
  at(
    box(-50, -50, 100, 100, "#fff", 16) +
      box(-15, -40, 30, 80, "#1f9d4d", 3) +
      box(-40, -15, 80, 30, "#1f9d4d", 3),
    { x, y, scale: size / 100 },
  );

/**
 * The index picks one of three packages by its remainder. All of them rise from y 0, so the caller
 * passes the top of the shelf board. The pharmacy adds the row to the index, which makes each
 * shelf start with another kind. The widest package is 34, and the closest places are 34 apart, so
 * neighbours do not overlap.
 */
const medicine = (x: number, y: number, i: number): Drawing =>
  at(
    i % 3 === 0
      ? box(-13, -40, 26, 40, "#f0a04b", 5) +
          box(-9, -50, 18, 12, "#fff", 3) +
          box(-13, -28, 26, 14, "#fff", 0)
      : i % 3 === 1
        ? box(-17, -34, 34, 34, "#8fc9ea", 3) + line("M0 -26L0 -10M-8 -18L8 -18", "#e2352b", 5)
        : box(-12, -44, 24, 44, "#5dab62", 6) +
          box(-8, -52, 16, 10, "#3c8a45", 3) +
          box(-12, -30, 24, 12, "#fff", 0),
    { x, y },
  );

/**
 * Symmetric about x 256. Here y is the line of the eaves, half the half width, high the height and
 * ridge half the length of the ridge. With 288, 222, 106 and 122 the ridge lies at 182 from 134 to
 * 378, and the upturned corners reach 10 and 502 at height 262. A half above 232 would push the
 * corners out of the picture. The ribs spread from the ridge to the eaves, and the dark ridge line
 * is painted last.
 */
const tiledRoof = (y: number, half: number, high: number, ridge: number): Drawing =>
  shape(
    `M${256 - ridge} ${y - high}L${256 + ridge} ${y - high}Q${256 + half * 0.72} ${y - high * 0.24} ${256 + half + 24} ${y - 26}Q${256 + half + 8} ${y + 12} ${256 + half - 22} ${y}L${256 - half + 22} ${y}Q${256 - half - 8} ${y + 12} ${256 - half - 24} ${y - 26}Q${256 - half * 0.72} ${y - high * 0.24} ${256 - ridge} ${y - high}Z`,
    "#d98f2b",
  ) +
  [-3, -2, -1, 0, 1, 2, 3]
    .map((i) =>
      line(
        `M${256 + (i * ridge) / 3.4} ${y - high + 10}Q${256 + i * half * 0.17} ${y - high * 0.4} ${256 + (i * half) / 3.8} ${y - 6}`,
        "#b06f1b",
        6,
      ),
    )
    .join("") +
  line(`M${256 - ridge} ${y - high}L${256 + ridge} ${y - high}`, "#8f5313", 14);

/**
 * The wheels touch y 0, so y is the floor. In the supermarket, scaled by 1.28 at 318, 506, the end
 * of the handle falls near 195, 281, where the woman's hands are sent; moving the trolley means
 * moving those targets too. It is painted after the goods, so the basket front covers what reaches
 * below its rim.
 */
const trolley =
  line("M-96 -176L-66 -176L-30 -40L86 -40", "#59616d", 12) +
  shape("M-58 -150L112 -150L88 -62L-34 -62Z", "#c3ccd6") +
  line(
    "M-52 -128L106 -128M-46 -106L100 -106M-40 -84L94 -84M-20 -150L-4 -62M22 -150L26 -62M64 -150L56 -62",
    "#7c8794",
    5,
  ) +
  disc(-18, -16, 16, "#3f4650") +
  disc(74, -16, 16, "#3f4650");

/**
 * Stands on y 0 and is painted from back to front: tank and lid, foot, bowl, then the rim with
 * smaller ellipses inside it. At scale 0.58 around x 392 it spans about 319 to 465, just within
 * the open doorway from 300 to 466.
 */
const toiletBowl =
  box(-78, -340, 156, 140, "#f6f9fb", 16) +
  box(-88, -352, 176, 26, "#dbe5ee", 10) +
  shape("M-58 -90L54 -90L70 0L-74 0Z", "#dbe5ee") +
  shape("M-122 -174C-118 -90 -64 -60 0 -60S118 -90 122 -174Z", "#f6f9fb") +
  disc(0, -178, 126, "#dbe5ee", 42) +
  disc(0, -184, 126, "#fff", 42) +
  disc(0, -182, 88, "#b9d2e3", 25) +
  disc(0, -176, 66, "#7cc4ec", 15);

/**
 * People who sit behind something come before it: the library desk is painted over the readers,
 * then the books on top. A pose that is spread and then given near or far keeps the rest and only
 * sends that hand elsewhere. Coins in the bank are stacked from the bottom, with a dark ellipse 4
 * below each light one as its edge; the four of the high pile go from 494 up to 455. In the bus
 * stop a string pattern is replaced, which changes just the first match, so the glass pane has to
 * stay a single element.
 */
const place: Drawings = {
  bank:
    sky("#d5d8dc", 430) +
    shape("M256 24L490 172L22 172Z", "#c7b48f") +
    shape("M256 52L436 160L76 160Z", "#efe3c8") +
    disc(256, 118, 42, "#d99a1c") +
    disc(256, 118, 34, "#ffcf4a") +
    box(244, 106, 24, 24, "#d99a1c", 2) +
    box(36, 172, 440, 32, "#d9c7a1", 4) +
    box(60, 204, 392, 206, "#a8946c", 0) +
    [76, 162, 304, 390]
      .map(
        (x) =>
          box(x, 204, 46, 206, "#f6ecd6", 4) +
          box(x - 7, 200, 60, 17, "#e3d3b0", 4) +
          box(x - 7, 396, 60, 17, "#e3d3b0", 4),
      )
      .join("") +
    box(222, 250, 68, 160, "#5e4a38", 4) +
    line("M256 250L256 410", "#a8946c", 5) +
    box(36, 410, 440, 26, "#d9c7a1", 4) +
    box(14, 434, 484, 28, "#c7b48f", 4) +
    [0, 1, 2, 3]
      .map((i) => disc(428, 494 - i * 13, 42, "#d99a1c", 13) + disc(428, 490 - i * 13, 42, "#ffcf4a", 13))
      .join("") +
    [0, 1]
      .map((i) => disc(340, 494 - i * 13, 42, "#d99a1c", 13) + disc(340, 490 - i * 13, 42, "#ffcf4a", 13))
      .join(""),
  beach:
    places.beach() +
    fluent("sailboat", 40, 176, 92) +
    shape("M0 380Q120 350 256 384T512 372L512 512L0 512Z", "#f3dca6") +
    line("M0 384Q120 354 256 388T512 376", "#fff", 11) +
    at(
      line("M0 190L0 -20", "#9a6b41", 13) +
        shape(
          "M-160 0C-140 -130 140 -130 160 0Q120 -26 80 0Q40 -26 0 0Q-40 -26 -80 0Q-120 -26 -160 0Z",
          "#e2352b",
        ) +
        shape("M-80 0C-70 -80 -30 -98 0 -98C30 -98 70 -80 80 0Q40 -26 0 0Q-40 -26 -80 0Z", "#fff4e3") +
        shape("M-26 -10C-20 -80 -10 -98 0 -98C10 -98 20 -80 26 -10Q14 -12 0 0Q-14 -12 -26 -10Z", "#e2352b"),
      { x: 310, y: 262, turn: 8 },
    ) +
    shape("M180 440L380 440L420 486L150 486Z", "#3f8fd2") +
    line("M176 452L390 452M164 470L404 470", "#fff", 7) +
    fluent("spiral-shell", 50, 424, 62) +
    fluent("volleyball", 436, 414, 62),
  bedroom:
    places.room("#cfdff0") +
    places.window(250, 222, { scale: 1.1 }) +
    shape("M110 20L178 20Q170 150 122 236L100 236Z", "#e88b9c") +
    shape("M390 20L322 20Q330 150 378 236L400 236Z", "#e88b9c") +
    line("M86 20L414 20", "#8a5a3a", 11) +
    noto("bed", -6, 92, 400) +
    box(404, 334, 100, 112, "#a9703f", 8) +
    box(414, 346, 80, 40, "#c98d55", 5) +
    box(414, 394, 80, 40, "#c98d55", 5) +
    disc(454, 366, 6, "#f3cf62") +
    disc(454, 414, 6, "#f3cf62") +
    disc(454, 256, 66, "#fff3c4") +
    disc(454, 332, 28, "#8a5a3a", 7) +
    line("M454 330L454 280", "#8a5a3a", 10) +
    shape("M428 214L480 214L506 286L402 286Z", "#ffcf5a"),
  busstop:
    places.street() +
    box(40, 120, 330, 26, "#2f6fa8", 8) +
    box(52, 146, 306, 250, "#e6f5fd", 0).replace("/>", ' opacity=".8"/>') +
    line("M54 140L54 430M356 140L356 430", "#4b5563", 13) +
    box(80, 340, 250, 16, "#c98d55", 6) +
    line("M106 356L106 424M304 356L304 424", "#59616d", 10) +
    person({ x: 122, y: 432, height: 270, facing: "front", look: OLD_WOMAN }) +
    person({ x: 206, y: 432, height: 286, facing: "front", look: MAN }) +
    person({ x: 290, y: 432, height: 280, facing: "front", look: WOMAN }) +
    places.busStop(440, 436, { scale: 0.98 }),
  cemetery:
    sky("#9bd08a", 190) +
    places.tree(60, 214, { scale: 0.56, colour: "#3f8a55" }) +
    places.tree(456, 214, { scale: 0.56, colour: "#3f8a55" }) +
    [92, 204, 316, 424].map((x, i) => grave(x, 264, 0.76, i === 2)).join("") +
    [74, 198, 322, 440].map((x, i) => grave(x, 368, 0.92, i === 1)).join("") +
    [92, 256, 420].map((x) => grave(x, 490, 1.16)).join("") +
    fluent("bouquet", 130, 436, 62) +
    fluent("bouquet", 300, 436, 62),
  church: large("church"),
  cinema:
    box(0, 0, 512, 512, "#3a2338", 0) +
    box(0, 0, 60, 360, "#9c2f3b", 0) +
    box(452, 0, 60, 360, "#9c2f3b", 0) +
    line("M20 0L20 350M42 0L42 350M470 0L470 350M492 0L492 350", "#7a2230", 7) +
    box(62, 22, 388, 226, "#fff", 4) +
    inside(
      "cinema-screen",
      "M72 32H440V238H72Z",
      box(0, 0, 512, 300, "#f7b26a", 0) +
        disc(330, 130, 50, "#ffe58a") +
        disc(120, 270, 170, "#8a4f6d", 80) +
        disc(400, 280, 190, "#6d3d5e", 90) +
        person({
          x: 216,
          y: 236,
          height: 176,
          look: MAN,
          pose: { ...POSES.stand, near: { to: [262, 130] } },
        }) +
        person({
          x: 304,
          y: 236,
          height: 166,
          facing: "left",
          look: { ...LADY, wears: "skirt" },
          pose: { ...POSES.stand, near: { to: [262, 130] } },
        }),
    ) +
    seats(318, 0.62, 7, "#b8323f", [1, 2, 5]) +
    seats(388, 0.82, 6, "#cf3d4a", [0, 3, 4]) +
    seats(478, 1.08, 5, "#e2505c", [1, 3]),
  farm:
    sky(GRASS, 240) +
    disc(420, 250, 200, "#a9d79b", 50) +
    Array.from({ length: 6 }, (_, i) =>
      shape(`M${300 + i * 38} 250l14 0l${30 + i * 14} 120l-40 0Z`, "#e9c04d"),
    ).join("") +
    shape("M44 146L150 56L256 146L256 320L44 320Z", "#c9382e") +
    line("M30 158L150 54L270 158", "#7a4a2c", 17) +
    box(92, 208, 116, 112, "#fff", 2) +
    box(102, 218, 96, 102, "#9c2a22", 0) +
    line("M102 218L198 320M198 218L102 320", "#fff", 8) +
    box(124, 122, 52, 46, "#fff", 3) +
    box(132, 130, 36, 30, "#5e1f1b", 0) +
    noto("tractor", 290, 152, 130) +
    line("M0 366L512 366M0 392L512 392", "#f4ead6", 9) +
    [24, 130, 236, 342, 448].map((x) => box(x, 346, 15, 64, "#f4ead6", 4)).join("") +
    noto("cow", 40, 338, 180) +
    noto("cow", 290, 330, 180) +
    noto("rooster", 218, 420, 76),
  gas_station:
    sky("#9aa3ad", 410) +
    box(20, 40, 472, 62, "#e2352b", 10) +
    box(20, 84, 472, 20, "#fff", 4) +
    box(70, 102, 26, 310, "#dfe6ec", 0) +
    box(420, 102, 26, 310, "#dfe6ec", 0) +
    box(286, 400, 214, 24, "#d5d8dc", 6) +
    noto("fuel-pump", 272, 168, 240) +
    noto("automobile", -2, 224, 296),
  home:
    sky(GRASS, 430) +
    box(50, 196, 412, 270, "#fbeed2", 0) +
    shape("M256 10L500 204L12 204Z", "#c9503f") +
    box(380, 40, 44, 100, "#a9523d", 3) +
    shape("M256 44L440 196L72 196Z", "#fff6e2") +
    fluent("red-heart", 216, 104, 82) +
    box(50, 448, 412, 22, "#c98d55", 0) +
    box(40, 190, 18, 280, "#c9503f", 0) +
    box(454, 190, 18, 280, "#c9503f", 0) +
    places.sofa(256, 450, { scale: 1.06 }) +
    person({ x: 172, y: 456, height: 286, facing: "front", look: MAN, face: "happy", pose: "frontSit" }) +
    person({ x: 340, y: 456, height: 280, facing: "front", look: LADY, face: "happy", pose: "frontSit" }) +
    person({ x: 256, y: 462, height: 190, facing: "front", look: GIRL, face: "happy" }) +
    disc(430, 262, 26, "#fff3c4") +
    shape("M414 226L440 226L452 262L404 262Z", "#ffcf5a") +
    line("M428 262L428 446", "#8a5a3a", 6),
  hospital: large("hospital"),
  kitchen:
    places.tiledRoom("#f3ead9") +
    places.window(258, 186, { scale: 0.86 }) +
    places.fridge(70, 460, { scale: 1.04, colour: "#8fc4d3" }) +
    places.kitchenUnit(260, 460, { scale: 1 }) +
    shape("M206 256L314 256L302 282L218 282Z", "#c3ccd6") +
    line("M260 258L260 222Q260 200 282 200T300 222", "#7c8794", 11) +
    places.stove(426, 460, { scale: 1.02 }) +
    shape("M352 118L500 118L478 66L374 66Z", "#8a97a5") +
    box(396, 0, 60, 70, "#aebac6", 0) +
    at(
      shape("M-46 -58L46 -58L42 0L-42 0Z", "#e2574c") +
        box(-50, -64, 100, 11, "#b5443c", 5) +
        disc(0, -70, 8, "#3f4650") +
        line("M-54 -36L-46 -36M46 -36L54 -36", "#3f4650", 8),
      { x: 426, y: 256 },
    ),
  library:
    box(0, 0, 512, 512, "#f6ead6", 0) +
    shape("M0 512L176 380L336 380L512 512Z", "#c9a06b") +
    box(176, 96, 160, 284, "#a9703f", 0) +
    [0, 1, 2, 3]
      .map(
        (row) =>
          box(184, 110 + row * 66, 144, 54, "#f3dfc0", 0) +
          Array.from({ length: 9 }, (_, i) =>
            box(
              187 + i * 15.5,
              116 + row * 66 + ((i * 7) % 12),
              13,
              48 - ((i * 7) % 12),
              SPINES[(i + row) % SPINES.length]!,
              2,
            ),
          ).join(""),
      )
      .join("") +
    [false, true]
      .map((mirror) =>
        aisle(mirror, "#a9703f", (x, y, size, i) =>
          [0, 1]
            .map((k) =>
              box(
                x + k * size * 0.34 - 4,
                y - size * 1.35 - ((i * 5 + k * 9) % 10),
                size * 0.31,
                size * 1.35 + ((i * 5 + k * 9) % 10),
                SPINES[(i * 2 + k) % SPINES.length]!,
                2,
              ),
            )
            .join(""),
        ),
      )
      .join("") +
    person({ x: 178, y: 540, height: 330, facing: "front", look: WOMAN, face: "reading", pose: "frontSit" }) +
    person({
      x: 334,
      y: 540,
      height: 330,
      facing: "front",
      look: OLD_MAN,
      face: "reading",
      pose: "frontSit",
    }) +
    box(80, 436, 352, 26, "#8a5a3a", 8) +
    box(100, 462, 312, 50, "#a9703f", 0) +
    [178, 334]
      .map((x) =>
        at(
          shape("M0 0Q-24 -14 -52 -4L-52 -40Q-24 -52 0 -38Q24 -52 52 -40L52 -4Q24 -14 0 0Z", "#e2574c") +
            line("M0 -38L0 0", "#a33a31", 5),
          { x, y: 440 },
        ),
      )
      .join(""),
  park:
    places.park() +
    places.tree(250, 400, { scale: 0.8, colour: "#4c9f58" }) +
    shape("M330 392L372 392Q350 430 420 460T460 512L230 512Q330 470 300 440T330 392Z", "#f0d9a8") +
    places.longBench(150, 470, { scale: 0.86 }) +
    fluent("tulip", 20, 440, 62) +
    fluent("tulip", 448, 420, 56) +
    noto("fountain", 350, 256, 150),
  pharmacy:
    sky("#d5d8dc", 450) +
    box(30, 70, 452, 392, "#f6fbf7", 8) +
    box(30, 70, 452, 92, "#1f9d4d", 8) +
    greenCross(256, 84, 136) +
    box(52, 186, 262, 214, "#fff3c4", 6) +
    [252, 324, 396]
      .map(
        (y, row) =>
          box(56, y, 254, 9, "#c98d55", 2) +
          each(
            [
              [86, y],
              [130, y],
              [174, y],
              [218, y],
              [262, y],
              [296, y],
            ],
            (x, py, i) => medicine(x - 6, py, i + row),
          ),
      )
      .join("") +
    box(336, 186, 124, 276, "#3c8a5a", 6) +
    box(350, 202, 96, 170, "#d6eefa", 4) +
    disc(358, 400, 8, "#f3cf62") +
    box(44, 404, 278, 58, "#cfe6d6", 4),
  playground:
    sky(GRASS, 330) +
    // Swings
    line("M16 380L54 120L92 380M186 380L224 120L262 380M54 120L224 120", "#3f8fd2", 14) +
    line("M104 124L84 300M140 124L120 300M164 124L164 300M200 124L200 300", "#7c8794", 5) +
    box(76, 298, 52, 12, "#e2574c", 4) +
    box(156, 298, 52, 12, "#e2574c", 4) +
    person({
      x: 102,
      y: 360,
      height: 190,
      look: BOY,
      face: "happy",
      pose: { ...POSES.sit, near: { to: [118, 232] }, far: { to: [136, 232] } },
    }) +
    // Slide
    line(
      "M420 130L420 380M478 130L478 380M420 180L478 180M420 230L478 230M420 280L478 280M420 330L478 330",
      "#7c8794",
      12,
    ) +
    box(404, 120, 92, 18, "#e2574c", 6) +
    shape("M404 122L440 122Q420 300 300 380L264 380L264 356Q380 290 404 122Z", "#f0b145") +
    shape("M404 122L416 122Q398 290 264 366L264 356Q380 290 404 122Z", "#d98f2b") +
    // Roundabout
    disc(220, 474, 148, "#b5443c", 25) +
    disc(220, 464, 148, "#e2574c", 25) +
    line("M220 462L220 400M120 462L120 410L320 410L320 462", "#f3cf62", 11) +
    person({ x: 256, y: 474, height: 176, facing: "front", look: GIRL, face: "happy", pose: "frontCheer" }),
  restaurant:
    places.room("#f7e3c8", "#b97a4b") +
    [130, 380]
      .map(
        (x) =>
          line(`M${x} 0L${x} 46`, "#59616d", 6) +
          shape(`M${x - 44} 86Q${x - 36} 44 ${x} 44T${x + 44} 86Z`, "#e2574c") +
          disc(x, 88, 16, "#fff0a8"),
      )
      .join("") +
    person({
      x: 440,
      y: 476,
      height: 380,
      facing: "left",
      look: {
        top: "#fff",
        bottom: "#2f3742",
        chest: shape("M12 -28L34 -18L10 -6ZM12 -28L-8 -18L10 -6Z", "#e2352b"),
      },
      face: "friendly",
      pose: { ...POSES.stand, near: { to: [372, 206] } },
      holds: { near: disc(0, -10, 54, "#8a97a5", 9) + fluent("steaming-bowl", -36, -82, 72) },
    }) +
    places.chair(76, 490, { scale: 0.86 }) +
    places.chair(306, 490, { scale: 0.86, mirror: true }) +
    person({
      x: 76,
      y: 490,
      height: 380,
      look: WOMAN,
      face: "eating",
      pose: { ...POSES.sit, near: { to: "mouth" } },
      holds: { near: chopsticks(60) },
    }) +
    person({
      x: 306,
      y: 490,
      height: 380,
      facing: "left",
      look: { ...MAN, top: "#5d9b7c" },
      face: "happy",
      pose: { ...POSES.sit, near: { to: [232, 318] } },
      holds: { near: chopsticks(20) },
    }) +
    places.table(191, 490, { scale: 0.82 }) +
    disc(191, 356, 36, "#fff", 8) +
    fluent("poultry-leg", 166, 308, 50) +
    at(bowl(), { x: 134, y: 340, scale: 0.7 }) +
    at(bowl("#e2574c"), { x: 246, y: 340, scale: 0.7 }),
  school:
    sky("#e3c99a", 376) +
    noto("school", 60, 6, 392) +
    line("M44 380L44 60", "#8a97a5", 9) +
    shape("M48 62Q76 50 104 62T152 62L152 118Q128 130 104 118T48 118Z", "#e2352b") +
    line("M20 470Q256 420 492 470", "#fff", 7) +
    person({
      x: 130,
      y: 500,
      height: 180,
      look: { ...BOY, chest: box(-32, -24, 22, 46, "#3b4a6b", 8) },
      face: "happy",
      pose: "walk",
    }) +
    person({ x: 236, y: 504, height: 180, look: GIRL, face: "happy", pose: "walk" }) +
    person({
      x: 396,
      y: 500,
      height: 180,
      facing: "left",
      look: { ...BOY, top: "#5d9b7c" },
      face: "happy",
      pose: "run",
    }) +
    fluent("basketball", 300, 462, 40),
  supermarket:
    box(0, 0, 512, 512, "#f4f7f9", 0) +
    shape("M0 512L176 380L336 380L512 512Z", "#d5dde4") +
    box(176, 96, 160, 284, "#e6edf3", 0) +
    line("M200 40L312 40M220 74L292 74", "#ffe58a", 13) +
    [0, 1, 2, 3]
      .map(
        (row) =>
          box(176, 160 + row * 66, 160, 8, "#3f8fd2", 0) +
          [0, 1, 2, 3]
            .map((i) => fluent(GOODS[(i + row * 3) % GOODS.length]!, 180 + i * 38, 122 + row * 66, 38))
            .join(""),
      )
      .join("") +
    [false, true]
      .map((mirror) =>
        aisle(mirror, "#3f8fd2", (x, y, size, i) =>
          fluent(GOODS[(i * 3 + (mirror ? 4 : 0)) % GOODS.length]!, x - size / 2 + 8, y - size * 1.05, size),
        ),
      )
      .join("") +
    person({
      x: 106,
      y: 500,
      height: 400,
      look: WOMAN,
      face: "friendly",
      pose: { ...POSES.walk, near: { to: [196, 290] }, far: { to: [206, 284] } },
    }) +
    fluent("baguette-bread", 276, 222, 90) +
    fluent("leafy-green", 328, 230, 88) +
    fluent("pineapple", 364, 222, 78) +
    at(trolley, { x: 318, y: 506, scale: 1.28 }),
  buddhist_temple:
    sky("#d9d2c2", 440) +
    box(140, 130, 232, 70, "#b5362a", 0) +
    tiledRoof(140, 168, 104, 76) +
    box(84, 290, 344, 128, "#c9432f", 0) +
    [96, 172, 308, 384].map((x) => box(x, 282, 28, 136, "#8f2a1f", 4)).join("") +
    box(218, 306, 76, 112, "#5e2018", 4) +
    line("M256 306L256 418", "#f3cf62", 5) +
    tiledRoof(288, 222, 106, 122) +
    box(60, 414, 392, 20, "#c3b79f", 4) +
    box(36, 432, 440, 20, "#aea187", 4) +
    // An incense burner before the door.
    line("M236 428L232 372M256 428L256 364M276 428L280 372", "#e2a24b", 6) +
    line(
      "M232 362q-18 -22 0 -40t0 -36M256 354q-18 -22 0 -40t0 -36M280 362q-18 -22 0 -40t0 -36",
      "#eef2f5",
      8,
    ) +
    shape("M190 426L322 426Q320 478 256 478T190 426Z", "#8a7340") +
    box(182, 418, 148, 17, "#a98f52", 6) +
    line("M216 470L206 500M296 470L306 500", "#8a7340", 14),
  toilet:
    places.tiledRoom("#b4dbe3") +
    fluent("mens-room", 66, 8, 110) +
    fluent("womens-room", 328, 8, 110) +
    places.door(121, 470, { scale: 0.9, colour: "#4f86c6" }) +
    // The other door stands open.
    box(288, 128, 190, 342, "#7c5a86", 6) +
    box(300, 140, 166, 330, "#eef6f8", 0) +
    at(toiletBowl, { x: 392, y: 462, scale: 0.58 }) +
    shape("M300 140L300 470L254 500L254 116Z", "#a56aa8") +
    disc(264, 312, 7, "#f3cf62"),
  zoo:
    sky(GRASS, 330) +
    places.tree(66, 350, { scale: 0.7 }) +
    noto("giraffe", 52, 84, 292) +
    noto("elephant", 222, 156, 240) +
    // A wide gate with a paw on its board.
    line("M0 372L120 372M0 416L120 416M392 372L512 372M392 416L512 416", "#8a5a3a", 12) +
    [20, 60, 100, 412, 452, 492].map((x) => box(x - 8, 346, 16, 104, "#a9703f", 5)).join("") +
    shape("M150 450L362 450L430 512L82 512Z", "#f0d9a8") +
    box(2, 40, 34, 420, "#7a4a2c", 8) +
    box(476, 40, 34, 420, "#7a4a2c", 8) +
    shape("M0 84Q256 -50 512 84L512 30Q256 -94 0 30Z", "#a9703f") +
    box(186, 0, 140, 88, "#f0b145", 16) +
    [
      [228, 36],
      [247, 22],
      [267, 22],
      [286, 36],
    ]
      .map(([x, y]) => disc(x!, y!, 9, "#7a4a2c", 11))
      .join("") +
    disc(257, 58, 22, "#7a4a2c", 17),
};

export default place;
