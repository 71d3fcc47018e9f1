/*
 * Draws parts of the body, either enlarged on their own or within a larger figure where a ring
 * points out the part that is meant. The ring is added last so that nothing covers it, and it has
 * its own canvas coordinates: move the figure under it and the ring has to be moved by hand. Limbs
 * are chains of tapering bands, and the organs inside the trunk are laid over one shared pale
 * outline. Emoji hands, feet and other features go through inSkin so that they match the drawn
 * limbs.
 */
import { LADY, MAN } from "../cast";
import { bust, person } from "../figure";
import { SKIN } from "../head";
import { at, type Drawing, type Drawings, noto } from "../kit";
import { ring } from "../marker";
import { inSkin, large } from "../parts";
import { band, box, disc, line, shade, shape } from "../shapes";

/** Head, chest and belly as a pale outline, to show what lies inside. */
const outline =
  shape(
    "M206 -20L206 66Q200 92 130 108Q50 126 34 210L10 512L502 512L478 210Q462 126 382 108Q312 92 306 66L306 -20Z",
    "#f8dfc8",
  ) +
  line("M104 250Q120 380 106 512M408 250Q392 380 406 512", shade("#f8dfc8", 0.14), 9) +
  line(
    "M206 0L206 66Q200 92 130 108Q50 126 34 210L10 512M306 0L306 66Q312 92 382 108Q462 126 478 210L502 512",
    "#dfa880",
    9,
  );

/**
 * One bone of the spine, centred on x = 256 at height y. The cross bar comes first, so the bone
 * covers its middle and only the two ends stick out.
 */
const vertebra = (y: number, i: number): Drawing => {
  // Half the width, growing down the spine: 27 for the first bone and 27 + 14 × 1.5 = 48 for the
  // fifteenth, which makes that one 96 wide.
  const wide = 27 + i * 1.5;
  // The rect adds an outline to the filled box and repeats its position, size and corner radius,
  // so the two must be changed together. Bones are 25 high and placed 33 apart, which leaves gaps
  // of 8; the last, at y = 486, ends at 499.
  return (
    line(`M${256 - wide - 22} ${y + 4}L${256 + wide + 22} ${y + 4}`, "#cbbd9c", 13) +
    box(256 - wide, y - 12, wide * 2, 25, "#fffaf0", 10) +
    `<rect x="${256 - wide}" y="${y - 12}" width="${wide * 2}" height="25" rx="10" fill="none" stroke="#b3a27c" stroke-width="4"/>`
  );
};

/**
 * Upper arm and forearm share the point (160, 380) at the same size, so the elbow has no gap; the
 * ring in the table is centred close to it. The hand's box has the middle of its lower edge on the
 * origin, so the turn of 60 pivots at the wrist. The sleeve comes last to cover the bare shoulder.
 */
const bareArm =
  band(
    [
      [110, 60, 62],
      [160, 380, 50],
    ],
    SKIN,
  ) +
  band(
    [
      [160, 380, 50],
      [372, 256, 36],
    ],
    SKIN,
  ) +
  at(inSkin(noto("raised-hand", -96, -192, 192)), { x: 352, y: 268, turn: 60 }) +
  band(
    [
      [106, 20, 78],
      [124, 140, 72],
    ],
    "#3f8fd2",
  );

/**
 * Thigh and shin meet at (330, 150), the knee, and the foot starts 10 below the end of the shin so
 * that they overlap. The trouser leg is painted last, over the thigh, and stops well short of the
 * knee. Moving the joint means moving the ring in the table too.
 */
const bentLeg =
  band(
    [
      [20, 150, 82],
      [330, 150, 62],
    ],
    SKIN,
  ) +
  band(
    [
      [330, 150, 62],
      [310, 280, 52],
      [290, 440, 32],
    ],
    SKIN,
  ) +
  band(
    [
      [290, 450, 32],
      [292, 478, 26],
      [400, 488, 17],
    ],
    SKIN,
  ) +
  band(
    [
      [0, 150, 96],
      [150, 150, 86],
    ],
    "#3b4a6b",
  );

/**
 * The neck lies under the face, the hair over it, and the ear over the hair. Two pictures use this
 * head: one at full size, the other at 0.8 and shifted by 60. There the neck's x of 214 lands at
 * 60 + 214 × 0.8, about 231, which is where that picture's ring is centred.
 */
const profile =
  band(
    [
      [214, 360, 66],
      [214, 512, 76],
    ],
    shade(SKIN, 0.12),
  ) +
  shape(
    "M110 200C110 70 200 30 290 40C380 50 410 110 404 176L444 256Q450 272 424 276L412 280L420 304L408 318L414 336Q410 350 400 352C404 396 380 418 340 414C280 410 230 380 200 340C140 310 110 260 110 200Z",
    SKIN,
  ) +
  shape(
    "M400 130C400 60 330 10 240 16C130 24 70 100 78 210C84 290 130 350 196 356C210 330 196 300 190 276L212 270L226 180C250 170 262 130 270 112Q340 112 400 130Z",
    "#2e2a2d",
  ) +
  disc(212, 254, 30, shade(SKIN, 0.06), 42) +
  line("M206 232Q226 240 212 262", shade(SKIN, 0.26), 8) +
  disc(366, 198, 11, "#33302f", 14) +
  line("M336 162Q362 146 388 158", "#2e2a2d", 11) +
  line("M412 320L380 322", "#a8473f", 8);

/**
 * The finger's ring is built at the origin and turned by 11 afterwards, so that the tall oval
 * leans along the finger. Mouth and tooth are recoloured by patterns that ignore case and replace
 * every match; a colour that is not found leaves the art unchanged without an error. Changing the
 * outline affects both the liver and the spine, since both are laid on it.
 */
const body: Drawings = {
  back:
    person({ x: 256, y: 440, from: "hips", height: 860, facing: "back", look: { ...MAN, hair: "short" } }) +
    ring(256, 340, 250, 230),
  ear: inSkin(large("ear")),
  elbow: bareArm + ring(152, 392, 150),
  eye: line("M50 110Q230 -10 460 96", "#3a2c28", 32) + noto("eye", 16, 40, 480),
  finger:
    inSkin(noto("hand-with-fingers-splayed", 46, 80, 420)) +
    at(ring(0, 0, 82, 214), { x: 340, y: 184, turn: 11 }),
  foot: inSkin(large("foot")),
  hair:
    bust({ y: 620, height: 1150, facing: "back", look: LADY }) +
    line(
      "M206 60Q176 150 190 330M238 50Q222 180 226 350M276 50Q292 180 286 350M308 62Q336 150 322 330",
      "#5d5559",
      6,
    ) +
    ring(256, 214, 290, 396),
  hand: inSkin(large("hand-with-fingers-splayed")),
  head: bust({ y: 620, height: 1100, look: MAN }) + ring(256, 178, 320, 300),
  knee: bentLeg + ring(346, 146, 168),
  liver:
    outline +
    shape(
      "M120 250C130 200 200 196 270 210C330 216 390 210 400 232C404 262 340 286 290 310C240 340 210 400 160 402C116 400 108 300 120 250Z",
      "#8e3b26",
    ) +
    shape("M140 252C152 222 210 220 270 230C240 262 180 262 150 330Q132 290 140 252Z", "#b45a3e") +
    band(
      [
        [226, 350, 12],
        [210, 388, 17],
      ],
      "#6fae4e",
    ),
  lung: large("lungs"),
  mouth: large("mouth")
    .replace(/#ef4d8f/gi, "#e2352b")
    .replace(/#ff80ab/gi, "#f58a80"),
  neck:
    at(profile, { x: 60, y: 0, scale: 0.8 }) +
    shape("M162 452Q232 486 302 452Q420 462 440 512L20 512Q40 462 162 452Z", "#3f8fd2") +
    ring(232, 374, 190, 120),
  nose: inSkin(large("nose")),
  shoulder: bust({ y: 600, height: 1150, look: MAN }) + ring(358, 330, 160),
  spine: outline + Array.from({ length: 15 }, (_, i) => vertebra(24 + i * 33, i)).join(""),
  temple: profile + ring(312, 190, 76),
  tongue:
    shape("M40 150Q150 40 256 96Q362 40 472 150Q420 300 256 300T40 150Z", "#d8322a") +
    shape("M84 156Q256 110 428 156Q380 250 256 250T84 156Z", "#5a1a1a") +
    shape("M120 150Q256 118 392 150L384 182Q256 160 128 182Z", "#fff") +
    shape("M150 216Q256 176 362 216L362 370Q350 484 256 484T150 370Z", "#f27a86") +
    line("M256 226L256 400", "#d85767", 12),
  tooth: large("tooth").replace(/#e1e7ea/gi, "#cddbe6"),
};

export default body;
