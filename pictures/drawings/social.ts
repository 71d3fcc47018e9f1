/*
 * Builds portraits of family members and occupations as SVG strings, keyed by a plain word. Some
 * entries use bust for a close view, others place one or more full figures with person, and the
 * baby is assembled from bare shapes. Clothing details such as a collar, buttons or a badge travel
 * inside look.chest or look.hat in coordinates local to the body, whereas scenery and hand targets
 * use canvas coordinates. Pieces are joined back to front, and several entries add hands, grips or
 * props after the figure so that they show on top of it.
 */
import { BOY, GIRL } from "../cast";
import { bust, type Look, POSES, person } from "../figure";
import { SKIN } from "../head";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { board, door, ground } from "../places";
import * as props from "../props";
import { band, box, disc, line, shade, shape } from "../shapes";

/**
 * Makes one column of three dots for each x, at heights 10, 38 and 66, so the spacing is a steady
 * 28; an empty list gives an empty string. The coordinates are local to the chest, so the result
 * belongs in look.chest after the garment it sits on. The chef passes -12 and 12 and gets six dots
 * in two columns. The grandfather passes only 6: with a radius of 4 his dots start at x 2, just
 * clear of the 3 wide seam drawn down x 0.
 */
const buttons = (colour: string, xs: readonly number[]): Drawing =>
  xs.flatMap((x) => [10, 38, 66].map((y) => disc(x, y, 4, colour))).join("");

/**
 * The tube hangs from both sides of the neck, meets at 0, 34 and drops to y 54. The outer disc,
 * centred at y 60 with radius 9, begins at y 51, so it must follow the tube to cover its end; the
 * paler disc of radius 5 then leaves a ring 4 wide. The doctor entry adds this piece after the
 * collar and the coat seam, because the seam runs down x 0 from 24 to 150 and would otherwise cut
 * straight across the discs.
 */
const stethoscope =
  line("M-20 -22Q-26 30 0 34Q26 30 20 -22M0 34L0 54", "#3b4a5b", 5) +
  disc(0, 60, 9, "#8a95a3") +
  disc(0, 60, 5, "#dfe6ec");

/**
 * Lies across the chest in the wearer's local coordinates, with the head on the left and the wrap
 * narrowing towards the right. The wrap comes first, since the face at -34, 44 overlaps its wide
 * end and would be partly buried if the order were reversed; hair, eyes and mouth then go on top
 * of the face. The eyes read as closed because each is a shallow curve that sags in the middle:
 * from y 46 with a control point 4 lower, the line dips to 48. The mother's hand targets are
 * canvas points set apart from this drawing, so moving the baby does not move her hands.
 */
const swaddledBaby =
  band(
    [
      [-30, 56, 27],
      [46, 74, 22],
    ],
    "#fff3c9",
  ) +
  disc(-34, 44, 23, SKIN) +
  shape("M-58 40C-56 18 -16 14 -12 34C-26 28 -40 30 -58 40Z", "#4a3f3d") +
  line("M-44 46q4 4 8 0M-30 48q4 4 8 0", "#33302f", 2.4) +
  line("M-38 56q4 4 8 1", "#a8473f", 2.4) +
  line("M-8 44Q6 62 2 92", "#ecd98f", 4);

/**
 * The parents' looks are kept as constants because MUM appears in two pictures: the mother entry
 * and the woman at the door in the courier entry, so a change of colour or hair shows in both. The
 * mother entry spreads MUM into a new object before adding the baby as chest, which leaves the
 * constant untouched; setting chest on MUM itself would put the baby in the courier picture too.
 * DAD is used by the father entry alone.
 */
const DAD: Look = { top: "#4f86c6", bottom: "#3b4a6b" };
const MUM: Look = { woman: true, hair: "long", top: "#e88b9c", bottom: "#5b5470" };

/**
 * The father entry is composed around his feet at 0, 0, then scaled by 1.4 and moved to y 640, so
 * he is cut off by the canvas edge at 512, or about -91 in his own units. The child is drawn first
 * to sit behind his head, which is why lower legs, shoes and the father's hands are added again
 * afterwards, mirrored by a side of -1 or 1. The driver's hands are likewise painted over the
 * wheel: 360, 404 lies about 114 from its centre, within the 24 wide rim at radius 112. Moving the
 * wheel means moving those hands and the pose targets.
 */
const social: Drawings = {
  mother: bust({
    look: { ...MUM, chest: swaddledBaby },
    face: "happy",
    pose: { head: -8, near: { to: [346, 508] }, far: { to: [206, 500] } },
  }),
  father: at(
    person({
      x: 0,
      y: -298,
      from: "hips",
      height: 236,
      facing: "front",
      look: BOY,
      face: "happy",
      pose: { near: [120, 160], far: [120, 160] },
    }) +
      person({
        x: 0,
        y: 0,
        height: 366,
        facing: "front",
        look: DAD,
        face: "happy",
        pose: { near: { to: [42, -226] }, far: { to: [-42, -226] } },
      }) +
      [-1, 1]
        .map(
          (side) =>
            line(`M${side * 25} -276L${side * 28} -244`, SKIN, 15) +
            disc(side * 29, -226, 11, "#e2574c", 14) +
            disc(side * 40, -236, 9, shade(SKIN, 0.1)),
        )
        .join(""),
    { x: 256, y: 640, scale: 1.4 },
  ),
  grandfather:
    ground(262, 490, 220) +
    person({
      x: 250,
      y: 488,
      height: 456,
      facing: "front",
      face: "friendly",
      look: {
        age: "old",
        hair: "thin",
        hairColour: "#d5d8df",
        top: "#6f8f6a",
        bottom: "#7a6a5a",
        chest:
          shape("M-14 -20L0 16L14 -20Z", "#fff") +
          line("M0 16L0 120", "#557052", 3) +
          buttons("#f3e6c4", [6]),
      },
      pose: { near: [24, 12] },
      holds: { near: at(props.cane(), { scale: 1.62 }) },
    }),
  grandmother:
    ground(256, 490, 220) +
    person({
      x: 256,
      y: 488,
      height: 446,
      facing: "front",
      face: "friendly",
      look: {
        age: "old",
        woman: true,
        hair: "bun",
        hairColour: "#c3c6ce",
        glasses: true,
        top: "#a56aa8",
        bottom: "#6d5a7d",
        wears: "skirt",
        chest: line("M-20 -18Q0 12 20 -18", "#fff", 6),
      },
      pose: { near: { to: "belly" }, far: { to: "belly" } },
    }),
  baby:
    ground(256, 470, 300) +
    band(
      [
        [200, 440, 30],
        [312, 440, 30],
        [256, 400, 70],
        [256, 320, 58],
      ],
      SKIN,
    ) +
    band(
      [
        [206, 428, 40],
        [306, 428, 40],
        [256, 440, 40],
      ],
      "#fff",
    ) +
    line("M172 404Q256 430 340 404", "#d7e4ee", 7) +
    band(
      [
        [150, 452, 22],
        [110, 442, 20],
      ],
      SKIN,
    ) +
    band(
      [
        [362, 452, 22],
        [402, 442, 20],
      ],
      SKIN,
    ) +
    band(
      [
        [196, 330, 22],
        [136, 372, 17],
      ],
      shade(SKIN, 0.05),
    ) +
    band(
      [
        [316, 330, 22],
        [376, 372, 17],
      ],
      shade(SKIN, 0.05),
    ) +
    disc(152, 190, 18, shade(SKIN, 0.1), 24) +
    disc(360, 190, 18, shade(SKIN, 0.1), 24) +
    disc(256, 184, 108, SKIN, 104) +
    shape("M236 84Q250 50 276 62Q262 66 268 84Q282 72 292 80Q280 84 276 96Q250 104 236 84Z", "#4a3f3d") +
    disc(212, 190, 10, "#33302f", 13) +
    disc(300, 190, 10, "#33302f", 13) +
    disc(208, 185, 3.5, "#fff") +
    disc(296, 185, 3.5, "#fff") +
    disc(186, 222, 18, "#f0a08a", 12) +
    disc(326, 222, 18, "#f0a08a", 12) +
    disc(256, 242, 34, "#6cc0e8", 24) +
    disc(256, 242, 13, "#fff") +
    `<circle cx="256" cy="262" r="15" fill="none" stroke="#3f97c4" stroke-width="7"/>`,
  doctor: bust({
    look: {
      top: "#f1f5f9",
      hair: "short",
      glasses: true,
      chest: shape("M-20 -24L0 24L20 -24Z", "#7db7de") + line("M0 24L0 150", "#cbd6df", 3) + stethoscope,
    },
    face: "friendly",
    pose: { near: { to: [330, 480] } },
    holds: {
      near:
        box(-26, -30, 52, 64, "#b97a4b", 5) +
        box(-21, -22, 42, 51, "#fff", 2) +
        box(-10, -34, 20, 9, "#8a95a3", 3) +
        line("M-14 -8L14 -8M-14 4L14 4M-14 16L4 16", "#b7c7d6", 3),
    },
  }),
  teacher:
    board(340, 330, { scale: 1.08 }) +
    line("M300 250L340 170L380 250Z", "#fff", 6) +
    `<circle cx="436" cy="214" r="32" fill="none" stroke="#ffe08a" stroke-width="6"/>` +
    person({
      x: 120,
      y: 510,
      height: 480,
      look: { woman: true, hair: "bob", glasses: true, top: "#c95a7b", bottom: "#4b5878", wears: "skirt" },
      face: "friendly",
      pose: { near: [10, 40], far: { to: [256, 190] } },
      holds: { far: line("M-4 4L44 -8", "#b97a4b", 6), near: at(props.book("#4f86c6"), { scale: 0.5 }) },
    }) +
    [250, 350, 450]
      .map(
        (x, i) =>
          band(
            [
              [x, 500, 40],
              [x, 540, 50],
            ],
            ["#f0b145", "#6cb65c", "#e2574c"][i]!,
          ) +
          disc(x, 440, 35, "#2e2a2d", 38) +
          disc(x, 476, 14, SKIN),
      )
      .join(""),
  student:
    ground(250, 492, 220) +
    box(116, 236, 96, 124, "#d9534f", 28) +
    box(106, 300, 60, 56, "#b9403d", 16) +
    person({
      x: 240,
      y: 490,
      height: 450,
      look: {
        age: "child",
        top: "#f4f7fa",
        bottom: "#34507f",
        chest: line("M-6 -24Q26 -2 4 60", "#b9403d", 9),
      },
      face: "friendly",
      pose: { ...POSES.walk, lean: 0, near: [0, 84] },
      holds: {
        near: at(box(-18, -34, 62, 16, "#4f86c6", 3) + box(-22, -16, 66, 17, "#6cb65c", 3), {
          x: 0,
          y: 6,
          scale: 0.9,
        }),
      },
    }),
  police: bust({
    look: {
      top: "#2f5fa8",
      hat: props.peakedCap("#26508f"),
      chest:
        shape("M-16 -24L0 6L16 -24Z", "#dbe8f7") +
        shape("M-6 -8L6 -8L8 50L0 62L-8 50Z", "#1f3355") +
        disc(17, 22, 6, "#f3cf62", 7) +
        box(-38, -24, 16, 7, "#f3cf62", 2) +
        box(22, -24, 16, 7, "#f3cf62", 2),
    },
    face: "serious",
    pose: { near: [24, 10] },
  }),
  chef: bust({
    y: 590,
    height: 840,
    look: {
      top: "#e3eaf1",
      hat:
        band(
          [
            [-26, -64, 19],
            [0, -76, 23],
            [26, -64, 19],
            [-24, -36, 8],
            [24, -36, 8],
          ],
          "#e9eef3",
        ) +
        box(-34, -44, 68, 22, "#fff", 5) +
        line("M-14 -50L-14 -70M2 -50L2 -76M17 -50L17 -70", "#ccd6df", 3),
      chest: shape("M-22 -24L0 -4L22 -24L14 -2L0 4L-14 -2Z", "#e2574c") + buttons("#8a95a3", [-12, 12]),
    },
    face: "happy",
    pose: { near: [30, 160] },
    holds: {
      near: line("M0 16L0 -46", "#8a95a3", 6) + shape("M-18 -58H18C18 -36 -18 -36 -18 -58Z", "#aeb8c2"),
    },
  }),
  nurse:
    bust({
      look: {
        woman: true,
        hair: "bun",
        top: "#a9d8ee",
        hat:
          shape("M-32 -30L-26 -58Q0 -68 26 -58L32 -30Q0 -44 -32 -30Z", "#d9e6f0") +
          line("M-30 -38Q0 -51 30 -38", "#3f8fc4", 5),
        chest: shape("M-22 -24L0 10L22 -24L12 -24L0 -6L-12 -24Z", "#fff"),
      },
      face: "friendly",
      pose: { near: { to: [376, 470] }, far: { to: [136, 470] } },
      holds: {},
    }) +
    fluent("pill", 176, 400, 70) +
    fluent("syringe", 250, 372, 96) +
    box(100, 462, 312, 20, "#8f9ba8", 10),
  child:
    ground(256, 492, 380) +
    person({
      x: 164,
      y: 490,
      height: 400,
      facing: "front",
      look: BOY,
      face: "happy",
      pose: { ...POSES.frontWave, near: [24, 10], far: [118, 172] },
    }) +
    person({
      x: 350,
      y: 490,
      height: 380,
      facing: "front",
      look: GIRL,
      face: "happy",
      pose: { ...POSES.frontWave, far: [24, 10] },
    }),
  friend:
    ground(256, 494, 340) +
    person({
      x: 182,
      y: 492,
      height: 450,
      facing: "front",
      face: "happy",
      look: { top: "#5d9b7c", bottom: "#3b4a6b" },
      pose: { head: 6, near: { to: [356, 196] }, far: [112, 170] },
    }) +
    person({
      x: 316,
      y: 492,
      height: 450,
      facing: "front",
      face: "happy",
      look: { top: "#f0b145", bottom: "#6b5b4b", glasses: true },
      pose: { head: -6, far: { to: [146, 200] }, near: [112, 170] },
    }),
  firefighter:
    bust({
      x: 210,
      look: {
        top: "#39424f",
        hat:
          shape("M-48 -18C-46 -62 -22 -68 0 -68C22 -68 46 -62 48 -18Q0 -34 -48 -18Z", "#d93a34") +
          shape("M-9 -70L9 -70L12 -30Q0 -34 -12 -30Z", "#f3cf62") +
          line("M-50 -17Q0 -34 50 -17", "#a92a27", 7),
        chest: box(-50, 30, 100, 14, "#f3e34f", 0) + box(-50, 34, 100, 6, "#e8edf2", 0),
      },
      face: "serious",
      pose: { near: { to: [300, 420] }, far: { to: [170, 468] } },
    }) +
    line("M0 500Q120 500 200 462L300 420", "#e0a53c", 26) +
    line("M296 422L352 398", "#8a95a3", 30) +
    at(props.grip(0, 0, 2), { x: 166, y: 476, turn: 70 }) +
    at(props.grip(0, 0, 2), { x: 282, y: 428, turn: 66 }) +
    shape("M358 380L512 270L512 400L368 408Z", "#8fd0f5") +
    props.drops(
      [
        [430, 270],
        [480, 230],
        [470, 430],
        [420, 440],
      ],
      1.1,
    ),
  farmer:
    box(0, 400, 512, 112, "#a8cf6a", 0) +
    bust({
      y: 600,
      height: 900,
      look: {
        top: "#5a86b8",
        hat:
          shape("M-74 -14Q-30 -30 -24 -58Q0 -72 24 -58Q30 -30 74 -14Q0 -34 -74 -14Z", "#e9bf5f") +
          line("M-27 -42Q0 -52 27 -42", "#b9813a", 6),
      },
      face: "happy",
      pose: { near: [24, 168] },
      holds: {
        near: line("M0 140L0 -96", "#9a6b41", 7) + shape("M-4 -100L46 -92L44 -76L-4 -86Z", "#8a95a3"),
      },
    }) +
    [0, 66, 132, 198, 264, 330, 396, 452]
      .map((x, i) => fluent("sheaf-of-rice", x - 24, 418 + (i % 2) * 14, 96))
      .join(""),
  driver:
    bust({
      y: 600,
      look: {
        top: "#7fb0d9",
        hat: props.peakedCap("#37475f"),
        chest: shape("M-6 -14L6 -14L8 44L0 56L-8 44Z", "#37475f"),
      },
      face: "friendly",
      pose: { near: { to: [360, 400] }, far: { to: [152, 400] } },
    }) +
    `<circle cx="256" cy="450" r="112" fill="none" stroke="#333a46" stroke-width="24"/>` +
    line("M150 450L362 450M256 450L256 556", "#333a46", 20) +
    disc(256, 450, 30, "#4b5565") +
    [
      [152, -1],
      [360, 1],
    ]
      .map(([x, side]) =>
        at(
          band(
            [
              [0, 0, 24],
              [side! * -6, 14, 20],
            ],
            shade(SKIN, 0.03),
          ) + line("M-14 -8L12 -8M-14 4L12 4", shade(SKIN, 0.15), 3),
          { x: x!, y: 404 },
        ),
      )
      .join(""),
  barber:
    bust({
      x: 230,
      y: 600,
      height: 900,
      look: {
        top: "#dfe6ee",
        chest:
          shape("M-22 -24L0 4L22 -24Z", "#3b4350") +
          box(-34, 20, 68, 150, "#3b4350", 8) +
          line("M-30 22L-20 -22M30 22L20 -22", "#3b4350", 6),
      },
      face: "friendly",
      pose: { near: [34, 168], far: [34, 168] },
      holds: {
        near: at(fluent("scissors", -32, -32, 64), { y: -26, turn: 180 }),
        far:
          box(-6, -60, 12, 76, "#e0a53c", 3) +
          line("M8 -54L18 -54M8 -46L18 -46M8 -38L18 -38M8 -30L18 -30M8 -22L18 -22", "#e0a53c", 4),
      },
    }) + fluent("barber-pole", 380, 20, 150),
  courier:
    door(420, 490, { scale: 1.05 }) +
    person({
      x: 400,
      y: 494,
      height: 420,
      facing: "left",
      look: MUM,
      face: "happy",
      pose: { near: [50, 84], far: [56, 88] },
    }) +
    person({
      x: 150,
      y: 494,
      height: 450,
      look: {
        top: "#f08c2e",
        bottom: "#3b4a6b",
        hat: shape(
          "M-38 -18C-44 -54 -16 -56 2 -54C28 -54 38 -36 34 -22L60 -16Q58 -8 34 -12L-36 -12Z",
          "#e0701f",
        ),
      },
      face: "friendly",
      pose: { near: { to: [262, 300] }, far: { to: [262, 300] } },
      holds: {},
    }) +
    fluent("package", 220, 200, 120),
};

/**
 * No key here begins with "scene_", while every key in scenes5b does, so the two maps can be
 * spread into one object without either replacing an entry of the other. A new entry should keep
 * to that split, because a repeated key in a spread silently keeps the later drawing and drops the
 * earlier one.
 */
export default social;
