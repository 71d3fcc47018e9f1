/*
 * Maps weather names to whole scenes, each a string of markup stacked from back to front: usually
 * a sky first, then ground and buildings or clouds, then whatever falls or flies. Small builders
 * make a cloud, a house, a tree or a leaf around a local origin and place it with `at`. `each`
 * hands the scattered pieces their position and index, and the index varies their colour, turn or
 * size without chance. The typhoon scene also calls `person` for a figure. Everything is built
 * once, when the module loads.
 */
import { WOMAN } from "../cast";
import { person } from "../figure";
import { at, type Drawing, type Drawings, noto } from "../kit";
import { each, strewn } from "../parts";
import { box, disc, line, shade, shape } from "../shapes";

/**
 * Covers the full 512 by 512 picture, so it has to be the first term of a scene; anything joined
 * before it would be hidden. The scenes for rain, wind and hail do without it and paint no
 * background of their own.
 */
const sky = (colour: string): Drawing => box(0, 0, 512, 512, colour, 0);

/** A cloud about 440 wide around the given middle. */
const cloud = (x: number, y: number, colour: string, scale = 1): Drawing =>
  at(
    box(-220, -20, 440, 120, shade(colour, 0.1), 60) +
      disc(-110, -20, 92, colour) +
      disc(10, -70, 118, colour) +
      disc(124, -12, 86, colour) +
      box(-214, -22, 428, 96, colour, 48),
    { x, y, scale },
  );

/** A house 160 wide and 200 high, placed by its foot; its roof may be covered. */
const house = (x: number, y: number, wall: string, roof: string, { scale = 1, snow = "" } = {}): Drawing =>
  at(
    box(42, -214, 26, 70, shade(wall, 0.25), 3) +
      box(-70, -120, 140, 120, wall, 3) +
      shape("M-96 -112L0 -206L96 -112Z", roof) +
      snow +
      box(-20, -66, 40, 66, shade(wall, 0.45), 4) +
      each(
        [
          [-60, -96],
          [28, -96],
        ],
        (wx, wy) => box(wx, wy, 32, 32, "#ffe48f", 3),
      ),
    { x, y, scale },
  );
/**
 * Drawn in the house's own coordinates, because `house` inserts it inside its `at`, after the roof
 * and before the door and windows. It therefore follows the house's place and scale. The extra box
 * caps the chimney, reaching 5 beyond it on both sides (37 to 73 over 42 to 68), so it must move
 * if the chimney does.
 */
const snowOnRoof =
  shape(
    "M-102 -108Q-108 -122 -94 -134L-8 -220Q0 -228 8 -220L94 -134Q108 -122 102 -108Q84 -96 74 -116Q58 -104 46 -130Q30 -116 16 -150Q0 -134 -16 -150Q-30 -116 -46 -130Q-58 -104 -74 -116Q-84 -96 -102 -108Z",
    "#fff",
  ) + box(37, -222, 36, 17, "#fff", 8);

/** The crown of a tree that the wind pushes to the right. */
const bentTree = (x: number, y: number): Drawing =>
  at(
    shape("M-24 0Q-10 -140 70 -214L92 -196Q30 -120 24 0Z", "#8a6040") +
      shape(
        "M20 -150C-20 -230 20 -310 100 -314C170 -330 220 -290 300 -276Q262 -262 280 -246Q236 -240 262 -216Q214 -216 226 -186Q180 -200 176 -164C130 -140 60 -110 20 -150Z",
        "#5cae5a",
      ) +
      shape(
        "M40 -170C10 -230 50 -290 110 -294C150 -300 180 -286 220 -276C150 -270 90 -240 40 -170Z",
        "#7cc465",
      ),
    { x, y },
  );
/**
 * The parameters match what `each` passes, so the function can be handed over directly. The index
 * picks one of three colours and turns the leaf by 37 degrees a step: i = 4 gives the second
 * colour and 148 degrees. `i % 3` stays within the list for any index from 0 up, which is what the
 * `!` relies on.
 */
const flyingLeaf = (x: number, y: number, i: number): Drawing =>
  at(shape("M-22 0Q0 -20 24 -2Q2 18 -22 0Z", ["#5cae5a", "#e8a33c", "#d9743a"][i % 3]!), {
    x,
    y,
    turn: i * 37,
    scale: 1.1,
  });
/**
 * `length` stretches only the straight part. The curl uses relative commands and keeps its size,
 * reaching about 40 further right, so a gust at x = 190 with length 210 turns at 400 and ends near
 * 440. The `t` command mirrors the previous control point, which keeps the bend smooth if the
 * first curve is altered.
 */
const gust = (x: number, y: number, length: number, colour = "#8fb4d1"): Drawing =>
  line(`M${x} ${y}L${x + length} ${y}q40 0 40 -34t-34 -30q-26 2 -24 26`, colour, 13);

/** Lumps of ice that fall, or lie on the ground. */
const hail = (x: number, y: number, i: number): Drawing =>
  (y < 440 ? line(`M${x + 4} ${y - 36}L${x + 12} ${y - 66}`, "#a9bccd", 7) : "") +
  at(
    shape("M-20 -8L-6 -22L14 -19L23 -2L15 17L-5 22L-22 10Z", "#7fb0d4") +
      shape("M-20 -8L-6 -22L14 -19L8 2L-10 6L-22 10Z", "#e9f6fd") +
      shape("M14 -19L23 -2L15 17L8 2Z", "#b9dcf0"),
    { x, y, turn: i * 50, scale: 0.95 + (i % 3) * 0.2 },
  );

/** An umbrella that the wind has turned inside out; the hand holds it at 0, 0. */
const brokenUmbrella: Drawing =
  line("M0 14L0 -116", "#3b4350", 8) +
  shape(
    "M0 -84L-104 -170Q-70 -150 -60 -178Q-36 -150 -22 -184Q0 -156 24 -184Q36 -150 62 -176Q72 -148 104 -166Z",
    "#d9434f",
  ) +
  shape("M0 -84L-22 -184Q0 -156 24 -184Z", "#f07580") +
  line("M0 -84L-104 -170M0 -84L-60 -178M0 -84L62 -176M0 -84L116 -150", "#3b4350", 4);

/**
 * Rainbow bands are 23 wide but 22 apart, so they overlap by 1 and leave no gaps; they are full
 * circles whose lower halves the hills hide, so the hills must come later. In the fog, the
 * gradient's id has to match the `url(#mist)` fills. Hailstones with y below 440 get a streak,
 * while those at 440 or more lie on the ground. In the typhoon the umbrella has its own
 * coordinates instead of going through the figure's `holds`, so moving the person or the arm
 * leaves it behind.
 */
const weather: Drawings = {
  weather_sunny:
    sky("#8fd3f7") +
    noto("sun", 106, 10, 300) +
    disc(120, 440, 280, "#7cc465", 110) +
    disc(420, 460, 280, "#92d477", 120) +
    box(0, 430, 512, 82, "#6cb84a", 0) +
    each(
      [
        [60, 460],
        [150, 486],
        [250, 452],
        [350, 484],
        [450, 456],
      ],
      (x, y, i) =>
        disc(x - 8, y, 8, "#fff") +
        disc(x + 8, y, 8, "#fff") +
        disc(x, y - 8, 8, "#fff") +
        disc(x, y + 8, 8, "#fff") +
        disc(x, y, 6, i % 2 ? "#ffc62e" : "#f0843c"),
    ),
  weather_rainy:
    cloud(256, 176, "#9fb0c1", 0.9) +
    each(
      [
        [90, 310],
        [176, 310],
        [262, 310],
        [348, 310],
        [434, 310],
        [60, 396],
        [146, 396],
        [232, 396],
        [318, 396],
        [404, 396],
        [100, 480],
        [186, 480],
        [272, 480],
        [358, 480],
      ],
      (x, y) =>
        at(
          shape("M0 -34Q24 0 22 12A22 22 0 0 1 -22 12Q-24 0 0 -34Z", "#3f9fe0") +
            disc(-7, 12, 5, "#a9dbf7", 9),
          { x, y, turn: 14, scale: 0.92 },
        ),
    ),
  weather_snowy:
    sky("#5f7fa8") +
    disc(256, 500, 380, "#fff", 110) +
    house(130, 440, "#d98a5c", "#b9503a", { scale: 1.2, snow: snowOnRoof }) +
    house(370, 460, "#e6c07a", "#8a5a3c", { scale: 1.36, snow: snowOnRoof }) +
    each(strewn(46, 256, 210, 620, 600), (x, y, i) => disc(x, y, 6 + (i % 3) * 3, "#fff")) +
    each(
      [
        [70, 70],
        [230, 110],
        [430, 60],
        [250, 240],
      ],
      (x, y) =>
        line(
          `M${x - 24} ${y}L${x + 24} ${y}M${x - 12} ${y - 21}L${x + 12} ${y + 21}M${x + 12} ${y - 21}L${x - 12} ${y + 21}`,
          "#fff",
          8,
        ),
    ),
  weather_cloud: sky("#6fc0ee") + cloud(256, 270, "#fff", 1.06),
  wind:
    disc(180, 480, 170, "#a9d58a", 22) +
    bentTree(150, 480) +
    gust(10, 140, 170) +
    gust(190, 84, 210) +
    gust(330, 400, 90) +
    gust(10, 236, 60) +
    each(
      [
        [430, 160],
        [470, 250],
        [400, 300],
        [450, 360],
        [360, 130],
        [490, 90],
        [330, 340],
        [300, 440],
      ],
      flyingLeaf,
    ),
  weather_thunder:
    sky("#3b4766") +
    cloud(256, 186, "#6b7894", 0.96) +
    shape("M286 214L150 376L238 376L196 504L372 318L278 318L338 214Z", "#ffd83d") +
    shape("M286 214L150 376L186 376L318 214Z", "#ffeb8a") +
    line("M96 270L66 330L96 330L74 384M430 270L408 320L436 320L416 366", "#ffe98a", 8),
  weather_fog:
    sky("#c3ced8") +
    house(116, 400, "#b98f7a", "#8f5a4c", { scale: 1.25 }) +
    house(400, 390, "#a9a184", "#5f7a63", { scale: 1.15 }) +
    house(262, 450, "#c9a27a", "#7a5a66", { scale: 1.3 }) +
    `<radialGradient id="mist"><stop offset=".35" stop-color="#f6f9fb"/><stop offset="1" stop-color="#f6f9fb" stop-opacity="0"/></radialGradient>` +
    [
      [0, 340, 300, 60],
      [480, 310, 240, 56],
      [250, 390, 330, 56],
      [60, 440, 400, 70],
      [460, 440, 360, 70],
      [256, 510, 700, 110],
      [110, 214, 220, 36],
      [430, 180, 220, 36],
      [256, 262, 210, 34],
    ]
      .map(([x, y, rx, ry]) => disc(x!, y!, rx!, "url(#mist)", ry))
      .join(""),
  weather_typhoon:
    sky("#8494a8") +
    cloud(120, 60, "#5f6f86", 0.62) +
    cloud(390, 50, "#54637a", 0.66) +
    box(0, 440, 512, 72, "#6f8a5c", 0) +
    each(strewn(40, 256, 250, 700, 560), (x, y) => line(`M${x} ${y}L${x + 40} ${y + 17}`, "#c6dcee", 5)) +
    at(
      line("M-10 0L-50 16M0 6L-24 36M10 4L14 34M-16 -10L-56 -14", "#6b4a30", 12) +
        at(bentTree(0, 0), { turn: 24 }),
      { x: 250, y: 442, scale: 0.86 },
    ) +
    person({
      x: 110,
      y: 480,
      height: 270,
      look: { ...WOMAN, wears: "trousers", top: "#f0b145" },
      face: "scared",
      pose: { lean: -16, near: [70, 110], far: [84, 120], nearLeg: [28, 6], farLeg: [-16, -28] },
    }) +
    at(brokenUmbrella, { x: 186, y: 284, turn: 42 }) +
    each(
      [
        [300, 120],
        [420, 160],
        [470, 250],
        [60, 200],
        [360, 410],
      ],
      flyingLeaf,
    ),
  weather_hail:
    cloud(256, 118, "#6f7f95", 0.6) +
    disc(256, 478, 246, "#cfd8e0", 24) +
    noto("automobile", 96, 160, 320) +
    each(
      [
        [52, 190],
        [118, 268],
        [196, 232],
        [300, 244],
        [376, 262],
        [458, 210],
        [44, 330],
        [474, 324],
        [60, 440],
        [450, 446],
        [130, 484],
        [236, 492],
        [340, 486],
        [412, 482],
      ],
      hail,
    ) +
    line("M206 268L196 284M180 262L164 272M312 280L320 292M322 262L340 270", "#5c6470", 7),
  weather_rainbow:
    sky("#bfe6fa") +
    ["#ee4b3f", "#f9943a", "#ffd93b", "#57b856", "#3f9fe0", "#5560c0", "#9457b8"]
      .map(
        (c, i) =>
          `<circle cx="256" cy="400" r="${236 - i * 22}" fill="none" stroke="${c}" stroke-width="23"/>`,
      )
      .join("") +
    disc(90, 480, 260, "#6cb84a", 110) +
    disc(430, 490, 260, "#83c962", 120) +
    cloud(60, 330, "#fff", 0.34) +
    cloud(452, 330, "#fff", 0.34),
};

export default weather;
