/*
 * Composes scenes of daily life, such as eating, washing, dressing and walking, as SVG markup in a
 * square of 512 units. A scene starts with a backdrop like a room, a wall or a park, then adds
 * furniture, a figure from the cast and loose props, and later pieces cover earlier ones. The
 * figure helpers take a look, a face, a pose and the things held, so a scene mainly supplies
 * numbers and small drawings to them. Many scenes are finally passed to closer with a point and a
 * zoom factor, so their inner coordinates are those from before the zoom. The two things held in
 * hand here, the mug and the comb, are drawn around 0, 0 so they can be placed at a hand.
 */
import { BOY, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { bust, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, inside, strewn } from "../parts";
import { armchair, bed, chair, door, park, room, sink, sofa, stool, table, tiledRoom, tree } from "../places";
import * as props from "../props";
import { ceilingLamp, clock, closer, pavement, rain, tiles, view, wall } from "../scenery";
import { band, box, disc, line, shade, shape } from "../shapes";

/**
 * The handle comes first because the body has to cover its ends: the handle starts at x = 16,
 * while the body reaches 19, so no gap shows between them. It bulges out to x = 34 and returns at
 * y = 10. The rim is a flat ellipse laid over the top edge of the body and so must come last.
 * Handle and rim take their colours from the one argument through shade, so a new colour changes
 * the whole mug. The cup scene places it at scale 1.25, which makes the 38 wide body 47.5 wide.
 */
const mug = (colour = "#e2574c"): Drawing =>
  `<path d="M16 -14h8q10 0 10 12t-10 12h-8" fill="none" stroke="${shade(colour, 0.15)}" stroke-width="6"/>` +
  box(-19, -24, 38, 44, colour, 7) +
  disc(0, -23, 18, shade(colour, 0.3), 4);

/** A kettle held by its handle, its spout to the right. */
const kettle = (colour = "#4f9fb5"): Drawing =>
  line("M-26 24Q-26 0 0 0Q26 0 26 24", "#3f4650", 7) +
  line("M28 50L56 26", shade(colour, 0.1), 11) +
  band(
    [
      [-20, 30, 10],
      [20, 30, 10],
      [30, 66, 9],
      [-30, 66, 9],
    ],
    colour,
  ) +
  disc(0, 20, 6, "#3f4650");

/**
 * The back runs from x = -30 to 30, and twelve teeth stand 5 apart starting at -29. The last
 * tooth, i = 11, starts at 26 and ends at 28.6, still under the back; a thirteenth would start at
 * 31 and hang past the end. Teeth are 2.6 wide, leaving gaps of 2.4. They begin at y = -2, while
 * the back reaches down to 1, so the overlap hides any seam. The hair scene uses the comb twice,
 * for the woman and for her reflection, and gives both the same turn of -80, so change the two
 * together.
 */
const comb = (): Drawing =>
  box(-30, -8, 60, 9, "#8a4f8e", 4) +
  Array.from({ length: 12 }, (_, i) => box(-29 + i * 5, -2, 2.6, 16, "#8a4f8e", 1)).join("");

/**
 * In a pose, an entry with to gives a place to reach, and a bare pair of numbers sets the limb
 * directly. Spread a base such as POSES.sit or a cast look first, since later keys win; the spread
 * also makes a new object, so the shared one stays unchanged. Order decides what hides what: the
 * eater comes before the table, which covers his legs, but the writer comes after hers, so her
 * hands lie on the paper. In the sleeping scene, bed, sleeper and blanket sit inside one at call
 * and move as a unit. The poured water ends at y = 304 and the glass is drawn over it.
 */
const scenes1: Drawings = {
  eating: closer(
    room() +
      view(346, 256, "day", 0.8) +
      clock(222, 176, 12, 0, 0.85) +
      chair(120, 480) +
      person({
        x: 120,
        y: 480,
        look: MAN,
        face: "eating",
        pose: { ...POSES.sit, near: { to: [206, 292] }, far: { to: [206, 240] } },
        holds: { near: at(props.bowl(), { x: 12, y: -12 }), far: props.chopsticks(-88) },
      }) +
      table(310, 480) +
      fluent("green-salad", 240, 262, 66) +
      noto("pot-of-food", 316, 246, 84),
    [235, 310],
    1.35,
  ),
  facewashing:
    tiles() +
    view(420, 190, "morning", 0.95) +
    bust({
      y: 590,
      height: 900,
      look: { ...WOMAN, hair: "bun", sleeves: "short" },
      face: "relaxed",
      pose: { near: { to: "cheek" }, far: { to: "cheek" } },
      hands: { near: "open", far: "open" },
    }) +
    props.foam([
      [196, 232, 15],
      [214, 252, 12],
      [190, 258, 11],
      [318, 232, 15],
      [298, 254, 12],
      [324, 258, 10],
      [256, 172, 13],
      [276, 166, 9],
      [238, 166, 9],
    ]) +
    props.drops(
      [
        [222, 330],
        [292, 340],
        [256, 372],
        [204, 384],
        [312, 392],
      ],
      1.1,
    ) +
    shape("M40 430L472 430Q460 512 420 512L92 512Q52 512 40 430Z", "#dbe5ee") +
    box(24, 416, 464, 26, "#fff", 13) +
    line("M410 416L410 350Q410 330 388 330L360 330Q344 330 344 350", "#8f9ba8", 20),
  sleeping:
    room("#5d6f9e", "#8a6a4f") +
    view(370, 226, "night", 1.15) +
    box(80, 90, 120, 90, "#b47a4c", 4) +
    box(90, 100, 100, 70, "#9db7dd", 2) +
    shape("M90 170L124 122L150 154L166 136L190 170Z", "#5d8f6e") +
    at(
      bed(0, 0, { colour: "#b47a4c" }) +
        person({
          x: 6,
          y: -122,
          from: "hips",
          turn: -90,
          pose: "lie",
          face: "asleep",
          look: { ...OLD_MAN, shoes: "#7fa8d9" },
          height: 372,
        }) +
        band(
          [
            [-70, -116, 26],
            [20, -130, 26],
            [182, -124, 28],
            [186, -70, 12],
            [-84, -70, 12],
          ],
          "#7fa8d9",
        ) +
        band(
          [
            [-78, -128, 14],
            [-92, -72, 12],
          ],
          "#dce9f7",
        ),
      { x: 256, y: 484, scale: 1.16 },
    ),
  drinking:
    wall("#dff0e4") +
    view(400, 220, "day", 1.1) +
    person({
      x: 180,
      y: 600,
      from: "hips",
      height: 860,
      look: GIRL,
      face: "drinking",
      pose: { head: -10, near: { to: [290, 320] } },
      holds: { near: at(props.sippedGlass(), { x: -8, y: -4, scale: 0.85 }) },
    }),
  scene_brushteeth:
    tiles() +
    view(420, 180, "night", 0.95) +
    bust({
      x: 220,
      y: 600,
      height: 860,
      look: { ...BOY, top: "#8fc1e3" },
      face: "brushing",
      pose: { near: { to: [330, 292] } },
      holds: { near: at(props.toothbrush(), { scale: 1 }) },
    }) +
    props.foam([
      [196, 300, 13],
      [212, 312, 10],
      [234, 312, 9],
      [250, 304, 7],
    ]) +
    box(0, 462, 512, 50, "#fff", 0) +
    box(0, 462, 512, 9, "#cfdbe6", 0) +
    box(404, 396, 62, 76, "#f0b145", 10),
  scene_washhand: closer(
    tiledRoom("#e6eef7") +
      clock(420, 104, 12) +
      sink(330, 480, { mirror: true }) +
      line("M330 234L330 284", "#8fd0f5", 14) +
      person({
        x: 180,
        y: 480,
        look: { ...MAN, sleeves: "short" },
        face: "calm",
        pose: { lean: 8, near: { to: [322, 262] }, far: { to: [330, 252] } },
      }) +
      props.foam([
        [314, 250, 10],
        [338, 246, 11],
        [348, 264, 9],
        [326, 274, 9],
        [304, 266, 7],
      ]),
    [270, 230],
    1.25,
  ),
  scene_combhair:
    wall("#f6e4ea") +
    clock(218, 76, 8) +
    disc(390, 236, 116, "#c98d55", 160) +
    disc(390, 236, 102, "#d6ecf8", 146) +
    inside(
      "combing-mirror",
      "M288 236A102 146 0 0 1 492 236A102 146 0 0 1 288 236Z",
      bust({
        x: 388,
        y: 560,
        height: 720,
        look: LADY,
        pose: { far: { to: "ear" } },
        holds: { far: at(comb(), { turn: -80 }) },
      }),
    ) +
    person({
      x: 120,
      y: 600,
      from: "hips",
      height: 880,
      look: LADY,
      pose: { near: { to: [54, 262] } },
      holds: { near: at(comb(), { turn: -80 }) },
    }) +
    box(250, 440, 262, 72, "#c98d55", 8) +
    box(250, 430, 262, 20, shade("#c98d55", -0.25), 8),
  scene_dressing:
    wall("#efe6f3") +
    view(420, 190, "morning", 0.95) +
    line("M0 46L170 46", "#8a939e", 9) +
    fluent("t-shirt", 4, 36, 96) +
    fluent("jeans", 92, 38, 100) +
    bust({
      y: 570,
      height: 900,
      look: {
        ...OLD_MAN,
        chest:
          shape("M-18 -24L18 -24L0 38Z", "#fff") +
          line("M0 38L0 130", shade("#5d9b7c", 0.2), 3) +
          [64, 86].map((y) => disc(0, y, 4.5, "#f3e6c4")).join(""),
      },
      face: "reading",
      pose: { near: { to: [274, 404] }, far: { to: [238, 408] } },
    }),
  scene_putshoes: closer(
    room() +
      door(400, 400) +
      noto("running-shoe", 340, 406, 66) +
      stool(160, 480) +
      person({
        x: 160,
        y: 480,
        look: { ...MAN, shoes: "#f4f1ea" },
        pose: {
          ...POSES.sit,
          lean: 30,
          near: { to: [290, 420] },
          far: { to: [300, 410] },
          nearLeg: { to: [280, 430] },
        },
        holds: { near: noto("running-shoe", -20, -20, 62) },
      }),
    [240, 330],
    1.3,
  ),
  scene_puthat:
    wall("#b9cde0") +
    disc(110, 520, 260, "#fff", 130) +
    disc(420, 530, 240, "#f2f7fb", 150) +
    each(strewn(40, 256, 220, 720, 560), (x, y) => disc(x, y, 6, "#fff")) +
    bust({
      y: 590,
      height: 780,
      look: {
        ...GIRL,
        hair: "long",
        top: "#d9415e",
        sleeves: "long",
        hat:
          disc(0, -66, 13, "#fff") +
          shape("M-38 -18C-44 -70 44 -70 38 -18Z", "#4f86c6") +
          box(-42, -30, 84, 24, "#dbe8f7", 10),
      },
      face: "happy",
      pose: { near: { to: "crown" }, far: { to: "crown" } },
    }),
  scene_sitdown: closer(
    room() +
      view(380, 230, "day", 0.8) +
      armchair(160, 480) +
      person({
        x: 186,
        y: 334,
        from: "hips",
        look: OLD_WOMAN,
        pose: {
          lean: 28,
          near: { to: [222, 384] },
          far: [30, 50],
          nearLeg: { to: [262, 466] },
          farLeg: { to: [276, 466] },
        },
      }),
    [250, 285],
    1.25,
  ),
  scene_walking: closer(
    park() + fluent("sun", 70, 50, 90) + person({ x: 250, y: 484, height: 440, look: OLD_MAN, pose: "walk" }),
    [250, 280],
    1.1,
  ),
  scene_opendoor: closer(
    box(0, 0, 512, 512, "#43538a", 0) +
      fluent("crescent-moon", 44, 60, 70) +
      box(150, 0, 362, 512, "#eadbc6", 0) +
      box(0, 470, 512, 42, "#9aa2ad", 0) +
      door(390, 476, { mirror: true, scale: 1.12 }) +
      person({
        x: 196,
        y: 490,
        look: WOMAN,
        pose: { near: { to: [286, 256] }, far: [4, 10] },
        holds: {
          near:
            line("M8 0L46 0M34 0L34 9M43 0L43 9", "#dfe6ee", 6) +
            `<circle cx="-2" cy="0" r="15" fill="none" stroke="#8f9ba8" stroke-width="6"/>`,
          far: props.bag(),
        },
      }),
    [270, 260],
    1.12,
  ),
  scene_turnofflight:
    room("#f5e3b5", "#c9975f") +
    view(82, 230, "night", 0.72) +
    bed(90, 470, { scale: 0.8, colour: "#a5713f" }) +
    ceilingLamp(230, true) +
    box(412, 176, 40, 56, "#fff", 6) +
    box(423, 188, 18, 32, "#c3ccd6", 3) +
    person({
      x: 280,
      y: 490,
      height: 380,
      look: { ...BOY, wears: "trousers", sleeves: "long", top: "#6fa8d6", bottom: "#6fa8d6" },
      pose: { near: { to: [410, 206] } },
      hands: { near: "point" },
    }),
  scene_pourwater: closer(
    room("#e9f2e4") +
      view(390, 210, "day", 0.75) +
      person({
        x: 150,
        y: 480,
        look: WOMAN,
        pose: { lean: 4, near: { to: [262, 206] } },
        holds: { near: at(kettle(), { turn: 36 }) },
      }) +
      line("M290 262Q302 276 302 304", "#7cc4ee", 7) +
      table(330, 480) +
      at(props.glass(), { x: 302, y: 294 }),
    [250, 230],
    1.3,
  ),
  scene_holdcup:
    wall() +
    sofa(256, 690, { scale: 2, colour: "#6a8fbf" }) +
    bust({
      y: 540,
      height: 880,
      look: OLD_WOMAN,
      face: "friendly",
      pose: { near: { to: [300, 420] }, far: { to: [238, 446] } },
      holds: { near: at(mug(), { x: -10, y: -6, scale: 1.25 }) },
    }) +
    line("M264 352q-8 -10 0 -20t0 -20M290 352q-8 -10 0 -20t0 -20", "#fff", 6),
  scene_drinkmilk:
    wall("#fff1d2") +
    view(410, 200, "morning") +
    person({
      x: 180,
      y: 600,
      from: "hips",
      height: 860,
      look: BOY,
      face: "drinking",
      pose: { head: -10, near: { to: [290, 320] } },
      holds: { near: at(props.sippedGlass("#fffdf6"), { x: -8, y: -4, scale: 0.85 }) },
    }) +
    box(0, 462, 512, 50, "#c98d55", 0) +
    box(0, 456, 512, 14, "#e0aa70", 0) +
    shape("M394 360L406 330L474 330L486 360Z", "#4f86c6") +
    box(394, 358, 92, 106, "#fff", 3) +
    fluent("cow-face", 408, 374, 64),
  scene_wipeface:
    tiles("#e4f0ea") +
    bust({
      look: MAN,
      face: "relaxed",
      pose: { near: { to: "cheek" } },
      holds: {
        near: at(
          box(-30, -36, 54, 96, "#f0b145", 10) +
            box(-30, 34, 54, 6, "#fff4d9", 0) +
            box(-30, 44, 54, 6, "#fff4d9", 0),
          { turn: 8 },
        ),
      },
    }) +
    props.drops(
      [
        [176, 130],
        [150, 250],
        [196, 300],
      ],
      1.1,
    ),
  scene_writing: closer(
    room("#e8eefa") +
      view(366, 254, "day", 0.7) +
      chair(130, 480) +
      table(310, 480) +
      shape("M196 320L424 320L404 292L216 292Z", "#dba76f") +
      shape("M236 314L330 314L322 296L246 296Z", "#fff") +
      person({
        x: 130,
        y: 480,
        look: { ...LADY, hair: "ponytail" },
        face: "reading",
        pose: { ...POSES.sit, lean: 8, head: 14, near: { to: [262, 296] }, far: { to: [240, 306] } },
        holds: { near: line("M12 12L-4 -34", "#f0743a", 6) },
      }),
    [240, 310],
    1.35,
  ),
  scene_wavebye: closer(
    box(0, 0, 512, 512, "#f0ddc2", 0) +
      box(0, 440, 512, 72, "#b9bfc7", 0) +
      door(340, 444, { colour: "#5a8f7c" }) +
      noto("potted-plant", 384, 350, 100) +
      person({
        x: 220,
        y: 490,
        facing: "front",
        look: WOMAN,
        face: "happy",
        pose: { ...POSES.frontWave, near: [12, 6], far: [118, 172] },
        hands: { far: "open" },
      }),
    [256, 240],
    1.15,
  ),
  scene_stretch: closer(
    room("#fbeedb") +
      view(370, 244, "morning", 0.85) +
      bed(256, 480) +
      person({
        x: 160,
        y: 366,
        from: "hips",
        look: { ...MAN, top: "#8fc1e3" },
        face: "sleepy",
        pose: { lean: -4, near: [214, 178], far: [140, 176], nearLeg: [90, 90], farLeg: [90, 90] },
      }) +
      band(
        [
          [180, 366, 26],
          [300, 356, 24],
          [400, 366, 24],
          [420, 404, 12],
          [176, 404, 12],
        ],
        "#e88b9c",
      ),
    [250, 290],
    1.15,
  ),
  scene_umbrellawalk: closer(
    pavement() +
      rain() +
      person({
        x: 230,
        y: 494,
        height: 390,
        look: WOMAN,
        pose: { ...POSES.walk, near: { to: [272, 290] } },
        holds: {
          near:
            line("M0 14L0 -248", "#59616d", 6) +
            shape(
              "M-128 -170C-120 -270 100 -270 108 -170Q80 -192 50 -170Q20 -192 -10 -170Q-40 -192 -70 -170Q-100 -192 -128 -170Z",
              "#d9415e",
            ),
        },
      }),
    [250, 290],
    1.15,
  ),
  scene_dogball: closer(
    park() +
      fluent("dog", 210, 240, 250) +
      noto("soccer-ball", 96, 404, 76) +
      line("M190 430L216 424M192 452L222 452", "#fff", 6),
    [250, 300],
    1.15,
  ),
  scene_eatapple:
    wall("#e2f0f7") +
    view(410, 210, "day") +
    person({
      x: 190,
      y: 570,
      from: "hips",
      height: 880,
      look: LADY,
      face: "eating",
      pose: { near: { to: [314, 302] } },
      holds: { near: fluent("red-apple", -34, -44, 56) },
    }),
  scene_readbook: closer(
    room("#ead9c4") +
      view(366, 244, "night", 0.7) +
      armchair(180, 480) +
      person({
        x: 180,
        y: 480,
        look: OLD_WOMAN,
        face: "reading",
        pose: { ...POSES.sit, head: 14, near: { to: [270, 300] }, far: { to: [280, 300] } },
        holds: { near: at(props.book(), { scale: 0.8, x: 10 }) },
      }),
    [245, 310],
    1.35,
  ),
  scene_sweepfloor:
    park() +
    tree(420, 440, { scale: 1.15, colour: "#eb9a3c" }) +
    person({
      x: 150,
      y: 488,
      look: OLD_MAN,
      pose: { lean: 8, near: { to: [222, 276] }, far: { to: [208, 210] } },
      holds: { near: props.broom() },
    }) +
    each(
      [
        [330, 452],
        [366, 440],
        [372, 466],
        [410, 456],
        [300, 330],
        [330, 380],
      ],
      (x, y, i) => at(fluent("fallen-leaf", -20, -20, 40), { x, y, turn: i * 50 }),
    ),
  scene_polishshoes: closer(
    room() +
      stool(180, 480) +
      person({
        x: 180,
        y: 480,
        look: MAN,
        face: "reading",
        pose: { ...POSES.sit, lean: 8, near: { to: [284, 300] }, far: { to: [300, 334] } },
        holds: {
          far: noto("mans-shoe", -36, -54, 100),
          near: box(-26, 2, 52, 12, "#c98d55", 5) + box(-22, 13, 44, 9, "#3f3a38", 2),
        },
      }) +
      noto("mans-shoe", 340, 396, 90),
    [250, 310],
    1.3,
  ),
  scene_listenmusic:
    wall("#f3e3ef") +
    sofa(256, 700, { scale: 2, colour: "#7fa58f" }) +
    view(100, 200, "evening", 0.9) +
    bust({
      x: 270,
      y: 580,
      height: 900,
      look: {
        ...LADY,
        hat: props.headphones(),
      },
      face: "relaxed",
    }) +
    fluent("musical-notes", 384, 60, 100),
  scene_takephoto: closer(
    park() +
      line("M340 240L340 450M420 270L420 450", "#4f9a3f", 9) +
      shape("M340 400Q300 396 290 366Q330 362 340 400ZM420 410Q456 404 464 376Q426 374 420 410Z", "#5cae5a") +
      fluent("sunflower", 270, 150, 140) +
      fluent("sunflower", 366, 210, 108) +
      person({
        x: 130,
        y: 484,
        look: MAN,
        face: "happy",
        pose: { lean: 8, near: { to: [216, 136] }, far: { to: [224, 126] } },
        holds: {
          near:
            box(-14, -36, 44, 36, "#3f4650", 6) +
            box(28, -29, 16, 22, "#59616d", 3) +
            box(42, -31, 7, 26, "#8fd0f2", 3) +
            box(-4, -44, 18, 10, "#3f4650", 3),
        },
      }) +
      line("M282 98L300 88M262 78L272 62", "#f0a63c", 6),
    [250, 250],
    1.12,
  ),
};

/**
 * Everything above has already run when this record can be read, including the random-looking or
 * repeated parts, so a scene is the same string each time it is used. When a hand target is
 * changed in a scene, check the loose pieces that are placed by their own numbers and do not
 * follow the hand: the stream from the kettle starts at 290, 262, the steam over the cup at 264,
 * 352, and the foam at the sink lies around the hands near 322, 262.
 */
export default scenes1;
