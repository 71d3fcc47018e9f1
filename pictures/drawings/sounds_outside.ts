/*
 * Draws outdoor and public noises as SVG strings, worked out once at load and keyed by picture
 * name. Scenery, people and things are joined from back to front, and that order is what hides a
 * passenger behind lift doors or a chest behind the next row of heads. People come from shared
 * looks, copied and altered with a spread so that the cast itself stays unchanged. Repeated things
 * such as stripes, keys and raindrops are worked out from their index, so their spacing is changed
 * in one formula. The helpers are constants for the most part and must stand above the table that
 * calls them.
 */
import { FRIEND, LADY, MAN, OLD_MAN, OLD_WOMAN, WOMAN } from "../cast";
import { type Look, POSES, person } from "../figure";
import { SKIN } from "../head";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { sound } from "../motion";
import { around, barcode, each } from "../parts";
import { ground } from "../places";
import { fist, hands } from "../props";
import { pavement, wall } from "../scenery";
import { band, box, disc, line, type Point, shape } from "../shapes";

/* What makes a sound outside the home; see sounds_home.ts. */

const INK = "#3f4650";
/**
 * Used for the monitor's stand and the rim of the pressure gauge. The constant is local to this
 * module, so a new value here leaves the same grey in sounds_home.ts as it was.
 */
const STEEL = "#93a1af";

/** Someone old in a wheelchair that rolls to the right. */
function wheelchair(x: number, y: number): Drawing {
  // The rider is placed 6 lower than the chair, and everything else is measured from the same x
  // and y, so she moves along with it. "as const" keeps the face as the literal "happy"; without
  // it the type would widen to string, and a parameter that takes only certain faces would refuse
  // the object.
  const rider = { x, y: y + 6, height: 400, look: OLD_WOMAN, face: "happy", pose: POSES.sit } as const;
  // The frame is painted first, then the rider, then the wheels, so she sits between the back of
  // the chair and the near wheel. Both wheels stand on y: the large one reaches -84 + 78 + 6.5,
  // about 0, and the small one -24 + 18 + 5 = -1. A new radius or stroke width needs a new centre
  // height to keep them on the ground. The spokes end at 72, just inside the tyre, whose inner
  // edge is at 71.5. At (336, 484) the push handle ends at (236, 266), and the man behind has
  // fixed hand targets near it, so moving the chair means moving those too.
  return (
    line(
      `M${x - 54} ${y - 210}L${x - 100} ${y - 218}M${x - 50} ${y - 210}L${x - 44} ${y - 90}L${x + 56} ${y - 90}L${x + 84} ${y - 20}L${x + 120} ${y - 20}`,
      INK,
      12,
    ) +
    person(rider) +
    at(
      `<circle r="78" fill="none" stroke="${INK}" stroke-width="13"/>` +
        around(10, line("M0 0L0 -72", "#8a97a5", 4)) +
        disc(0, 0, 13, INK),
      { x: x - 24, y: y - 84 },
    ) +
    `<circle cx="${x + 62}" cy="${y - 24}" r="18" fill="none" stroke="${INK}" stroke-width="10"/>`
  );
}

/** A talking bubble, its tip down at the left. */
const bubble = (x: number, y: number, scale: number, mirror = false): Drawing =>
  at(
    shape("M-44 30L-60 74L-8 42Z", "#fff") +
      disc(0, 0, 74, "#fff", 46) +
      [-32, 0, 32].map((dot) => disc(dot, 0, 10, "#4f86c6")).join(""),
    { x, y, scale, mirror },
  );

/** A person of the crowd, cut off at the chest by whoever stands in front. */
const talker = (x: number, y: number, look: Look, facing: "left" | "right" | "front"): Drawing =>
  person({ x, y, from: "hips", height: 660, look, facing, face: "friendly" });

/** The walking man of a pedestrian light, 170 high, placed by his middle. */
const walkingMan = (x: number, y: number): Drawing =>
  at(
    disc(6, -56, 16, "#4fdc84") +
      line("M2 -24L-2 14", "#4fdc84", 28) +
      line("M4 -30L34 -2L50 -6M0 -30L-26 -6L-30 16", "#4fdc84", 11) +
      line("M2 18L24 44L28 74M-4 18L-16 46L-40 68", "#4fdc84", 15),
    { x, y, scale: 1.3 },
  );

/** A crowing rooster that faces left, placed by its feet. */
const rooster = (x: number, y: number): Drawing =>
  at(
    // Tail
    line("M70 -150Q120 -290 200 -250M80 -140Q150 -240 220 -190M84 -126Q150 -190 214 -130", "#2f6b57", 40) +
      line("M70 -150Q110 -300 180 -290", "#3f8a6c", 34) +
      // Legs
      line("M-6 -60L-14 0M-14 0L-44 6M-14 0L14 6M40 -60L42 0M42 0L12 6M42 0L70 6", "#f2a52c", 12) +
      // Body
      shape(
        "M-90 -170C-96 -70 -30 -36 30 -40C96 -46 126 -110 112 -190C70 -150 10 -150 -20 -200Z",
        "#a8502f",
      ) +
      disc(34, -116, 54, "#8a3c24", 36) +
      // Neck
      shape(
        "M-100 -300C-60 -340 -14 -320 -14 -280C-12 -230 10 -190 20 -160Q-30 -120 -96 -140C-100 -200 -104 -240 -100 -300Z",
        "#f0a32e",
      ) +
      // Comb and head
      shape("M-90 -310Q-86 -352 -66 -336Q-58 -370 -38 -344Q-18 -362 -16 -330Q4 -330 -10 -290Z", "#d9342b") +
      disc(-56, -296, 42, "#f5b640") +
      shape("M-86 -322L-160 -350L-94 -296Z", "#f2902c") +
      shape("M-92 -300L-140 -280L-84 -272Z", "#e07a1c") +
      shape("M-84 -274Q-104 -230 -78 -222Q-56 -230 -62 -266Z", "#d9342b") +
      disc(-62, -306, 8, "#33302f"),
    { x, y },
  );

/**
 * All three ovals end at the same level, y + 70, since the taller middle one is set 20 higher and
 * is 20 deeper. The cloud reaches from x - 250 to x + 260, so at 256 it spans the whole picture.
 * At y = 70 its underside is at 140, and the first row of rain starts just below, at 152.
 */
const cloud = (x: number, y: number): Drawing =>
  disc(x - 150, y, 100, "#6f8096", 70) +
  disc(x, y - 20, 140, "#7b8ca3", 90) +
  disc(x + 150, y, 110, "#6f8096", 70);

/**
 * The crossing fans out because stripes are 62 apart at the top and 116 at the bottom: the one for
 * i = 0 runs from 186-220 down to 150-216. The till's keys spread row by row in the same way; the
 * last key has x = 58 - 24 + 3 * 47 = 175. Its colours go by the running index, where 3 ends the
 * top row and 15 the bottom row. Odd rows of rain shift 40 to the left so the drops don't line up.
 * In the crowd the row at 640 must follow the row at 520 to cover its chests.
 */
const sounds: Drawings = {
  crosswalk:
    pavement() +
    box(0, 336, 512, 176, "#6f7883", 0) +
    [-4, -3, -2, -1, 0, 1, 2, 3, 4]
      .map((i) => shape(`M${186 + i * 62} 344h34L${216 + i * 116} 512h-66Z`, "#fff"))
      .join("") +
    person({ x: 130, y: 474, height: 360, look: OLD_WOMAN, pose: "walk" }) +
    box(392, 250, 20, 230, "#59616d", 6) +
    box(318, 20, 168, 240, "#2f3742", 26) +
    walkingMan(402, 140) +
    sound(292, 130, { scale: 0.62, turn: 180 }),
  elevator:
    wall("#e3dccf") +
    box(52, 84, 356, 440, "#59616d", 8) +
    box(70, 102, 320, 420, "#ffedb8", 0) +
    box(70, 440, 320, 80, "#c9b58a", 0) +
    person({ x: 230, y: 490, height: 370, facing: "front", look: MAN, face: "friendly" }) +
    box(70, 102, 62, 420, "#aebac6", 0) +
    box(328, 102, 62, 420, "#aebac6", 0) +
    box(126, 102, 6, 420, "#7c8794", 0) +
    box(328, 102, 6, 420, "#7c8794", 0) +
    box(160, 12, 140, 60, "#2f3742", 14) +
    shape("M230 20L262 62L198 62Z", "#ff8a3c") +
    sound(322, 42, { scale: 0.34 }) +
    sound(138, 42, { scale: 0.34, turn: 180 }) +
    box(430, 232, 56, 130, "#f4f7f9", 12) +
    disc(458, 268, 17, "#ff8a3c") +
    disc(458, 324, 17, "#8a97a5"),
  cash_register:
    wall("#f3ead9") +
    box(0, 420, 512, 92, "#6aa7a0", 0) +
    box(0, 412, 512, 18, "#4c857f", 4) +
    // The till with its screen, keys and drawer.
    box(108, 74, 26, 50, INK, 4) +
    box(20, 26, 190, 84, INK, 14) +
    box(34, 40, 162, 56, "#8fd0a8", 6) +
    shape("M40 122L204 122L240 290L4 290Z", "#dfe7ee") +
    each(
      [0, 1, 2, 3].flatMap((row) =>
        [0, 1, 2, 3].map((i): Point => [58 - row * 8 + i * (35 + row * 4), 138 + row * 36]),
      ),
      (x, y, i) => box(x, y, 26, 24, i === 15 ? "#5dab62" : i === 3 ? "#e2574c" : "#7c8794", 6),
    ) +
    box(4, 288, 238, 124, "#8a97a5", 10) +
    box(22, 306, 202, 88, "#b9c3cc", 8) +
    disc(123, 350, 13, INK) +
    // A carton of milk under the scanner.
    shape("M276 268L294 224L386 224L404 268Z", "#4f86c6") +
    box(276, 266, 128, 150, "#fff", 4) +
    barcode(302, 312, 78, 70) +
    `<g opacity=".55">${shape("M424 196L290 330L390 376Z", "#ff4b3e")}</g>` +
    at(
      box(-24, 20, 44, 130, INK, 16) +
        box(-84, -36, 130, 66, INK, 20) +
        box(-92, -26, 16, 46, "#ff4b3e", 6) +
        fist(6, 70),
      { x: 440, y: 150, turn: -42 },
    ),
  crowd_murmur:
    wall("#cfe6f0") +
    talker(130, 520, { ...WOMAN, top: "#f0b145" }, "right") +
    talker(256, 520, { ...FRIEND, glasses: true }, "front") +
    talker(392, 520, { ...LADY, hair: "bun" }, "left") +
    talker(60, 640, { ...LADY, top: "#6fa58f" }, "right") +
    talker(190, 640, OLD_MAN, "left") +
    talker(330, 640, { ...WOMAN, hair: "ponytail", top: "#a56aa8" }, "right") +
    talker(460, 640, MAN, "left") +
    bubble(110, 60, 0.9, true) +
    bubble(270, 44, 0.8) +
    bubble(426, 66, 0.9),
  monitor_beep:
    ground(256, 496, 260) +
    line("M256 380L256 470M170 490L256 462L342 490", STEEL, 20) +
    box(84, 70, 344, 300, "#dfe7ee", 30) +
    box(112, 98, 288, 208, "#26323f", 14) +
    line("M124 216H186L206 216L222 156L246 262L266 196L280 216H388", "#4fdc84", 11) +
    fluent("red-heart", 330, 108, 56) +
    disc(150, 338, 14, "#e2574c") +
    disc(200, 338, 14, "#5dab62") +
    disc(250, 338, 14, "#8a97a5") +
    sound(446, 200, { scale: 0.6 }) +
    sound(66, 200, { scale: 0.6, turn: 180 }),
  blood_pressure_pump:
    line("M170 200Q130 300 130 390M230 200Q230 340 300 400", INK, 13) +
    band(
      [
        [110, 130, 58],
        [270, 134, 50],
        [390, 136, 30],
      ],
      SKIN,
    ) +
    at(hands("raised-hand-medium-light", -80, -160, 160), { x: 360, y: 136, turn: 90 }) +
    shape("M0 30L88 46Q112 50 112 76V186Q112 212 88 214L0 224Z", "#3f8fd2") +
    box(136, 42, 150, 180, "#34548a", 38) +
    line("M172 72V192", "#8fb0dc", 9) +
    disc(130, 414, 88, STEEL) +
    disc(130, 414, 72, "#fff") +
    ["#5dab62", "#f3cf62", "#e2574c"]
      .map((colour, i) =>
        at(shape("M-46 -26A53 53 0 0 1 0 -53V-36A36 36 0 0 0 -31 -18Z", colour), {
          x: 130,
          y: 414,
          turn: i * 61 - 30,
        }),
      )
      .join("") +
    line("M130 414L148 376", INK, 10) +
    disc(130, 414, 11, INK) +
    disc(340, 404, 84, "#4b5563", 52) +
    at(fist(0, 0, "#6fbfb0"), { x: 380, y: 402, scale: 1.25 }),
  wheelchair_roll:
    ground(262, 486, 490) +
    person({
      x: 116,
      y: 484,
      height: 450,
      look: MAN,
      face: "friendly",
      pose: { ...POSES.walk, lean: 8, near: { to: [212, 266] }, far: { to: [216, 262] }, farLeg: [-8, -26] },
    }) +
    wheelchair(336, 484),
  rooster_crow:
    box(0, 0, 512, 512, "#ffe0ad", 0) +
    disc(400, 370, 122, "#ff9f45") +
    disc(100, 510, 300, "#a9c97a", 90) +
    disc(430, 520, 280, "#8fb968", 80) +
    sound(66, 116, { scale: 0.66, turn: 200 }) +
    rooster(262, 452),
  rain:
    box(0, 0, 512, 512, "#dbe7f0", 0) +
    box(0, 390, 512, 122, "#9aa8b5", 0) +
    each(
      [0, 1, 2, 3].flatMap((row) =>
        [0, 1, 2, 3, 4, 5].map((i): Point => [50 + i * 88 - (row % 2) * 40, 152 + row * 60]),
      ),
      (x, y) => line(`M${x} ${y}l-10 40`, "#3f8fd2", 10),
    ) +
    each(
      [
        [140, 440],
        [384, 466],
      ],
      (x, y) =>
        disc(x, y, 118, "#6fb2de", 32) +
        disc(x, y, 80, "#cfe9f7", 20) +
        disc(x, y, 62, "#6fb2de", 14) +
        [-44, -18, 18, 44].map((side) => disc(x + side, y - 46 + Math.abs(side) / 2, 8, "#3f8fd2")).join(""),
    ) +
    cloud(256, 70),
};

export default sounds;
