/*
 * Composes named scenes of people at home, outdoors and on the way by joining strings of SVG
 * markup, with later parts painted over earlier ones. Things held in a hand, such as the mop or a
 * melon slice, are drawn around their own zero point and handed to the figure through holds, while
 * the fiddle goes in through look, as the chest. Targets for hands and feet are given in the
 * coordinates of the whole scene. Most scenes end in closer, which gets the drawing, a point and a
 * factor; the two large busts and the subway are used as they stand.
 */
import { BOY, FRIEND, GIRL, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { bust, joints, type Person, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent, noto } from "../kit";
import { each, inside } from "../parts";
import { armchair, chair, longBench, park, room, stool, table, tree } from "../places";
import * as props from "../props";
import { clock, closer, view, wall } from "../scenery";
import { box, disc, line, shade, shape } from "../shapes";
import appliance from "./appliance";

/** A fiddle with two strings that stands on the knee, and its bow. */
const erhu = (): Drawing =>
  at(
    line("M0 0L0 -190", "#6b3a24", 9) +
      line("M-3 -150L-14 -150M3 -168L-14 -168", "#4a2a1c", 7) +
      line("M-4 0L-4 -120M4 0L4 -120", "#f4ead6", 1.6) +
      shape("M-22 -26H22L30 0L22 26H-22L-30 0Z", "#8a4a2c") +
      disc(0, 0, 17, "#d9c9a3"),
    { x: 18, y: 58, turn: 14 },
  ) +
  line("M-62 40Q0 20 74 34", "#b47a45", 5) +
  line("M-62 44L74 37", "#f4f1ea", 3);

/** A slice of watermelon with its rind down. */
const melonSlice = (size: number): Drawing =>
  at(
    shape("M-40 -8H40Q38 34 0 36Q-38 34 -40 -8Z", "#4f9a3f") +
      shape("M-36 -8H36Q34 29 0 31Q-34 29 -36 -8Z", "#e6f2c9") +
      shape("M-32 -8H32Q30 24 0 26Q-30 24 -32 -8Z", "#f0616a") +
      [-16, 0, 16].map((x) => disc(x, x ? 3 : 12, 2.2, "#33302f", 3.4)).join(""),
    { scale: size },
  );

/** A wet mop with its cloth down at the right; the palm holds its upper part. */
const mop = (): Drawing =>
  at(
    line("M0 -60L0 190", "#4f9fb5", 8) +
      box(-20, 184, 40, 14, "#3f4650", 5) +
      line("M-14 198L-30 232M-5 198L-10 238M5 198L10 238M14 198L30 232M0 198V238", "#e8eef2", 13),
    { turn: -24 },
  );

/**
 * One object goes both to person, which draws the girl, and to joints, which gives the near hand
 * where the string of scene_flykite starts, so a change of place, height or pose here moves hand
 * and string together. The string is joined after her and runs over the hand, then bends by way of
 * 320 260 up to 392 150. That end is fixed. It falls within the kite, which is placed at 350 40
 * with a size of 130 and so reaches to 480 and 170, and which is joined last, over the string.
 * Move the kite and this end must move too.
 */
const kiteFlyer: Person = {
  x: 180,
  y: 490,
  height: 330,
  look: GIRL,
  face: "happy",
  pose: { near: { to: [236, 300] }, far: { to: [216, 330] }, head: -14 },
};

/**
 * The bicycle is 300 wide and starts at -150, so mirroring turns it round without shifting it, and
 * it fills 106 to 406 across and 200 to 500 down. The rider is placed by the hips, at 206 330,
 * since the feet do not stand on the ground. Hands and feet aim at fixed points of the scene: the
 * hands lie within 4 of each other, and the far foot is 32 higher than the near one, as on pedals.
 * These points do not follow the bicycle, so moving it means moving the hips and all four targets
 * by the same amount.
 */
const cyclist = (): Drawing =>
  at(noto("bicycle", -150, -300, 300), { x: 256, y: 500, mirror: true }) +
  person({
    x: 206,
    y: 330,
    from: "hips",
    height: 380,
    look: { ...WOMAN, hat: props.cap("#f4f1ea") },
    face: "happy",
    pose: {
      lean: 22,
      near: { to: [288, 296] },
      far: { to: [292, 298] },
      nearLeg: { to: [252, 452] },
      farLeg: { to: [240, 420] },
    },
  });

/**
 * In scene_videocall the path given to inside and the box behind the caller are one rectangle, 278
 * + 134 = 412 and 214 + 88 = 302, and must change together. The list in scene_tidydesk mixes text
 * and numbers, so String and Number settle the type of each value; the books land at 318, 338 and
 * 358, with gaps of 2. In scene_eatmelon the far hand holds the slice, but a shift of 17, nearly
 * half the 40 between the hands, brings it in front of both. In scene_subway the hand at 456 94 is
 * just under the strap ring, which ends at 76 + 13 + 3.5 = 92.5.
 */
const scenes2b: Drawings = {
  scene_videocall: closer(
    room("#e8eefa") +
      view(366, 176, "day", 0.5) +
      chair(110, 480) +
      table(320, 480) +
      box(270, 206, 150, 112, "#333a46", 8) +
      inside(
        "video-caller",
        "M278 214H412V302H278Z",
        box(278, 214, 134, 88, "#ffe2b8", 0) +
          bust({
            x: 345,
            y: 380,
            height: 340,
            look: GIRL,
            face: "happy",
            pose: { near: [118, 172] },
            hands: { near: "open" },
          }),
      ) +
      box(254, 312, 182, 10, "#59616d", 4) +
      person({
        x: 110,
        y: 480,
        look: OLD_WOMAN,
        face: "happy",
        pose: { ...POSES.sit, near: [70, 150] },
        hands: { near: "open" },
      }),
    [250, 300],
    1.2,
  ),
  scene_tidydesk: closer(
    room("#fdf0da") +
      view(100, 200, "day", 0.7) +
      table(350, 480, { scale: 1.1, colour: "#b9803f" }) +
      [
        ["#e2574c", 0],
        ["#4f86c6", 20],
        ["#5d9b7c", 40],
      ]
        .map(([colour, x]) => box(318 + Number(x), 234, 18, 70, String(colour), 3))
        .join("") +
      shape("M392 302L466 302L448 290L400 290Z", "#fff") +
      fluent("pencil", 400, 262, 36) +
      fluent("closed-book", 424, 262, 44) +
      person({
        x: 180,
        y: 490,
        height: 350,
        look: GIRL,
        pose: { lean: 6, near: { to: [280, 284] }, far: { to: [286, 290] } },
        holds: { near: box(0, -36, 20, 78, "#f0b145", 3) },
      }),
    [270, 310],
    1.2,
  ),
  scene_pickfruit: closer(
    park() +
      tree(350, 470, { scale: 1.4 }) +
      each(
        [
          [286, 190],
          [330, 130],
          [392, 160],
          [420, 220],
          [350, 220],
        ],
        (x, y) => fluent("red-apple", x - 20, y - 20, 42),
      ) +
      person({
        x: 170,
        y: 490,
        look: { ...FRIEND, hat: props.cap("#e9bf5f") },
        face: "happy",
        pose: { lean: 4, head: -8, near: { to: [262, 196] }, far: [10, 30] },
      }) +
      fluent("red-apple", 240, 396, 42) +
      fluent("red-apple", 272, 392, 42) +
      fluent("red-apple", 300, 398, 42) +
      fluent("basket", 230, 396, 120),
    [256, 256],
    1,
  ),
  scene_cycling: closer(park() + shape("M0 470H512V512H0Z", "#d9cba8") + cyclist(), [250, 330], 1.3),
  scene_feedcat: closer(
    room("#f3e3ef") +
      view(390, 250, "day", 0.7) +
      person({
        x: 130,
        y: 484,
        look: LADY,
        face: "happy",
        pose: { ...POSES.kneel, lean: 18, near: { to: [276, 404] } },
      }) +
      fluent("cat", 320, 324, 160) +
      shape("M252 446H332L320 480H264Z", "#4f86c6") +
      each(
        [
          [268, 444],
          [284, 440],
          [300, 440],
          [316, 444],
        ],
        (x, y) => disc(x, y, 10, "#b5803c"),
      ),
    [256, 330],
    1.18,
  ),
  scene_hanglaundry: closer(
    park() +
      fluent("sun", 30, 30, 80) +
      line("M0 120L512 120", "#7f8a96", 6) +
      fluent("dress", 384, 106, 130) +
      fluent("t-shirt", 244, 104, 150) +
      [262, 372, 428, 472].map((x) => box(x, 106, 9, 26, "#e8a13c", 3)).join("") +
      disc(360, 426, 34, "#8fc1e3", 22) +
      disc(384, 430, 24, "#e88b9c", 20) +
      fluent("basket", 300, 386, 120) +
      person({
        x: 170,
        y: 494,
        look: WOMAN,
        pose: { lean: 3, near: { to: [272, 130] }, far: { to: [290, 128] } },
      }),
    [256, 270],
    1.1,
  ),
  scene_watchtv: closer(
    room() +
      armchair(86, 484, { colour: "#c98a5a" }) +
      person({ x: 86, y: 484, look: OLD_MAN, face: "friendly", pose: "sit" }) +
      box(312, 396, 176, 72, "#b9803f", 6) +
      at(appliance.television!, { x: 298, y: 236, scale: 0.4 }) +
      stool(226, 490, { scale: 0.75 }) +
      person({ x: 226, y: 490, height: 330, look: BOY, face: "happy", pose: "sit" }),
    [256, 310],
    1,
  ),
  scene_painting: closer(
    room("#e7f3ee") +
      line("M320 200L286 480M410 200L444 480M365 180V470", "#9a6b41", 10) +
      box(270, 186, 190, 156, "#b9c3cc", 4) +
      box(274, 190, 182, 148, "#fff", 2) +
      box(260, 338, 210, 12, "#c98d55", 4) +
      fluent("house-with-garden", 316, 204, 120) +
      person({
        x: 140,
        y: 490,
        height: 370,
        look: BOY,
        face: "happy",
        pose: { near: { to: [250, 296] }, far: [20, 80] },
        holds: { near: line("M-22 12L34 -16", "#9a5b34", 6) + line("M38 -18L52 -26", "#e2574c", 11) },
      }) +
      fluent("artist-palette", 190, 404, 80),
    [256, 320],
    1.25,
  ),
  scene_playerhu:
    wall("#f7e8dc") +
    view(96, 180, "evening", 0.85) +
    bust({
      y: 520,
      height: 760,
      look: { ...OLD_MAN, chest: erhu() },
      face: "relaxed",
      pose: { near: { to: [330, 330] }, far: { to: [160, 410] } },
    }) +
    fluent("musical-notes", 410, 60, 84),
  scene_knitting:
    wall("#ead9c4") +
    clock(96, 96, 10) +
    view(420, 180, "snow", 0.85) +
    bust({
      y: 530,
      height: 800,
      look: {
        ...OLD_WOMAN,
        chest:
          box(-34, 48, 68, 90, "#e2574c", 3) +
          [60, 72].map((y) => line(`M-30 ${y}H30`, "#f6b0a6", 2.4)).join("") +
          line("M-52 62L26 26M52 62L-26 26", "#8a939e", 4),
      },
      face: "reading",
      pose: { near: { to: [334, 440] }, far: { to: [178, 440] } },
      hands: { near: "fist", far: "fist" },
    }) +
    disc(424, 462, 40, "#e2574c") +
    line("M392 446Q424 430 456 452M388 464Q424 448 462 470M396 486Q424 468 452 488", "#b9403a", 4) +
    line("M388 474Q350 500 312 500", "#e2574c", 4),
  scene_taichi: closer(
    park() +
      [130, 318]
        .map((x, i) =>
          person({
            x,
            y: 484 + i * 10,
            height: 360,
            look: i
              ? { ...OLD_WOMAN, top: "#f4f1ea", bottom: "#f4f1ea" }
              : { ...OLD_MAN, top: "#f4f1ea", bottom: "#f4f1ea" },
            face: "relaxed",
            pose: { near: [78, 96], far: [60, 150], nearLeg: [-38, -30], farLeg: [64, -6] },
            hands: { near: "open", far: "open" },
          }),
        )
        .join(""),
    [256, 300],
    1.08,
  ),
  scene_mopfloor: closer(
    room("#e3f0ec", "#cfa878") +
      view(390, 236, "morning", 0.8) +
      disc(330, 476, 110, "#b9dcea", 16) +
      fluent("bucket", 380, 372, 100) +
      person({
        x: 150,
        y: 490,
        look: { ...MAN, sleeves: "short" },
        pose: { lean: 10, near: { to: [226, 276] }, far: { to: [206, 212] } },
        holds: { near: mop() },
      }),
    [256, 270],
    1.08,
  ),
  scene_subway:
    box(0, 0, 512, 512, "#e6ecf0", 0) +
    box(0, 448, 512, 64, "#9aa6b2", 0) +
    box(24, 84, 316, 150, "#59616d", 18) +
    box(36, 96, 292, 126, "#2f3a52", 12) +
    line("M70 130H120M180 130H230M290 130H316", "#ffd98a", 8) +
    line("M0 40H512", "#8a97a5", 10) +
    [80, 180, 280, 456]
      .map(
        (x) =>
          line(`M${x} 42V62`, "#59616d", 6) +
          `<circle cx="${x}" cy="76" r="13" fill="none" stroke="#f0b145" stroke-width="7"/>`,
      )
      .join("") +
    box(16, 262, 332, 120, shade("#3b8f5e", 0.12), 16) +
    box(16, 372, 332, 30, "#4fae75", 10) +
    box(26, 400, 312, 48, shade("#3b8f5e", 0.3), 4) +
    person({
      x: 100,
      y: 484,
      height: 400,
      facing: "front",
      look: LADY,
      face: "reading",
      pose: { ...POSES.frontSit, near: { to: [108, 340] } },
      holds: { near: props.phone() },
    }) +
    person({
      x: 252,
      y: 484,
      height: 400,
      facing: "front",
      look: OLD_MAN,
      face: "relaxed",
      pose: "frontSit",
    }) +
    person({
      x: 420,
      y: 500,
      height: 410,
      facing: "front",
      look: { ...MAN, bottom: "#4b5560" },
      pose: { ...POSES.front, near: { to: [456, 94] } },
      holds: { far: props.bag("#5d7fa8") },
    }),
  scene_eatmelon: closer(
    park() +
      fluent("sun", 60, 130, 80) +
      longBench(256, 480) +
      person({
        x: 180,
        y: 480,
        height: 360,
        facing: "front",
        look: BOY,
        face: "happy",
        pose: { ...POSES.frontSit, near: { to: [200, 316] }, far: { to: [160, 316] } },
        holds: { far: at(melonSlice(0.95), { x: 17, y: -14 }) },
      }) +
      person({
        x: 334,
        y: 480,
        height: 360,
        facing: "front",
        look: GIRL,
        face: "laughing",
        pose: { ...POSES.frontSit, near: { to: [354, 330] }, far: { to: [314, 330] } },
        holds: { far: at(melonSlice(0.95), { x: 17, y: -14 }) },
      }),
    [256, 330],
    1.35,
  ),
  scene_flykite: closer(
    park() +
      person({ x: 90, y: 484, height: 430, look: MAN, face: "happy", pose: { head: -12 } }) +
      person(kiteFlyer) +
      line(`M${joints(kiteFlyer).near.join(" ")}Q320 260 392 150`, "#fff", 3) +
      fluent("kite", 350, 40, 130),
    [250, 270],
    1.1,
  ),
};

/**
 * By this line the calls to erhu, mop, melonSlice and cyclist have run, once, and what leaves the
 * module is text. The television is read from appliance during the same load, so that module must
 * have finished first; the ! there is a promise to the compiler and checks nothing at run time. In
 * scene_taichi the index picks the person: 0 counts as false and gives the old man at y 484, while
 * 1 gives the old woman at 494. A third x in that list would draw her again at 504, in the same
 * pose.
 */
export default scenes2b;
