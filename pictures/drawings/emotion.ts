/*
 * Pairs words for feelings with pictures, each a piece of SVG text laid out on a 512 by 512
 * canvas. Simple entries take one ready-made icon, while the others join a posed figure to
 * furniture, props and small marks. Joining is plain string concatenation, so the order of the
 * terms is the order of painting, and a later term covers an earlier one where they meet. Figures
 * start from shared looks and poses that are spread into new objects, where keys written after the
 * spread replace the shared ones without changing them for other pictures.
 */
import { FRIEND, LADY, MAN, OLD_MAN, WOMAN } from "../cast";
import { bust, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { thought } from "../parts";
import { armchair, chair, ground, longBench, stool } from "../places";
import * as props from "../props";
import { band, box, disc, line, shape } from "../shapes";

/** Short curved lines beside a body that shakes. */
const trembling = (left: number, right: number, y: number): Drawing =>
  line(
    `M${left} ${y}q-12 16 0 32t0 32M${left - 24} ${y + 8}q-10 12 0 24t0 24M${right} ${y}q12 16 0 32t0 32M${right + 24} ${y + 8}q10 12 0 24t0 24`,
    "#8a9bb0",
    6,
  );

/**
 * Some entries depend on a split painting order. In "disappointed" the open back of the box comes
 * before the figure and its front after, so the body seems to rise out of it. In "jealous" the
 * gift is painted over both people, and two skin-coloured discs then bring back the holder's
 * fingers. Hand targets use picture coordinates, so they must move with the object held: the hands
 * go to [430, 450] and [314, 450], and the discs sit at 432, 446 and 312, 446. "Nervous" ties its
 * hands, microphone and grips together the same way.
 */
const emotion: Drawings = {
  happy: fluent("grinning-face-with-smiling-eyes"),
  sad: fluent("crying-face"),
  angry: fluent("pouting-face"),
  scared: fluent("face-screaming-in-fear"),
  tired:
    ground(270, 494, 360) +
    chair(210, 492, { scale: 1.3 }) +
    person({
      x: 210,
      y: 492,
      height: 572,
      pose: {
        ...POSES.sit,
        lean: 26,
        head: 42,
        near: [10, 6],
        far: [20, 14],
        nearLeg: [84, -4],
        farLeg: [80, 16],
      },
      look: MAN,
      face: "tired",
    }) +
    props.drops(
      [
        [424, 100],
        [450, 160],
        [410, 186],
      ],
      1.2,
    ),
  pain:
    bust({
      x: 240,
      look: { ...MAN, hat: disc(27, 19, 14, "#ea7d66") },
      face: "pain",
      pose: { head: 10, near: { to: "cheek" } },
      hands: { near: "open" },
    }) + line("M410 250L450 230M420 290L470 290M394 210L420 178", "#e2574c", 10),
  sick:
    box(20, 90, 340, 360, "#a9764a", 34) +
    band(
      [
        [94, 210, 50],
        [286, 210, 50],
        [94, 320, 50],
        [286, 320, 50],
      ],
      "#eef3f8",
    ) +
    bust({
      x: 190,
      y: 610,
      height: 860,
      look: {
        ...WOMAN,
        top: "#c5d9ee",
        hat: props.fever,
      },
      face: "sick",
      pose: { head: 8 },
    }) +
    band(
      [
        [24, 446, 26],
        [350, 446, 26],
        [350, 540, 26],
        [24, 540, 26],
      ],
      "#7fa8d9",
    ) +
    line("M14 440L360 440", "#dce9f7", 30) +
    box(394, 400, 118, 112, "#c98d55", 0) +
    box(384, 388, 128, 22, "#a9764a", 6) +
    box(404, 306, 52, 82, "#e8913c", 8) +
    box(400, 290, 60, 24, "#f4f7fa", 6) +
    box(404, 330, 52, 36, "#fff", 0) +
    box(425, 335, 10, 26, "#e2574c", 1) +
    box(417, 343, 26, 10, "#e2574c", 1) +
    fluent("pill", 458, 340, 50),
  surprised: fluent("astonished-face"),
  shy: bust({
    look: { ...LADY, hat: disc(-14, 14, 8, "#ec8b79", 6) + disc(14, 14, 8, "#ec8b79", 6) },
    face: "shy",
    pose: { head: 10, near: { to: "cheek" }, far: { to: "cheek" } },
    hands: { near: "open", far: "open" },
  }),
  worried:
    bust({
      x: 170,
      y: 600,
      height: 840,
      look: { ...LADY, top: "#e88b9c" },
      face: "worried",
      pose: { head: 6, near: { to: "chin" } },
    }) + thought(400, 120, fluent("face-with-thermometer", -58, -62, 116)),
  love: fluent("smiling-face-with-heart-eyes"),
  sleepy:
    bust({
      x: 220,
      look: FRIEND,
      face: "sleepy",
      pose: { head: -8, near: { to: [318, 300] } },
      hands: { near: "open" },
    }) + fluent("crescent-moon", 390, 40, 100),
  hungry:
    person({
      x: 180,
      y: 500,
      from: "hips",
      facing: "front",
      height: 700,
      look: { ...MAN, bottom: "#4b5878" },
      face: "sad",
      pose: { head: 6, near: { to: "belly" }, far: { to: "belly" } },
    }) + thought(400, 110, fluent("steaming-bowl", -56, -62, 112)),
  thirsty:
    bust({
      x: 190,
      look: {
        ...OLD_MAN,
        hat: disc(0, 24, 11, "#7d2b2b", 9) + disc(0, 29, 6.5, "#e98a86", 3.6),
      },
      face: "sad",
      pose: { head: 4, near: { to: [206, 330] } },
      hands: { near: "open" },
    }) + thought(404, 112, at(props.glass(), { scale: 2 })),
  nervous:
    box(0, 0, 512, 512, "#f3e3d3", 0) +
    shape("M0 0H100Q96 260 20 512H0ZM512 0H412Q416 260 492 512H512Z", "#b9403d") +
    bust({
      look: { ...MAN, top: "#4b6a9b" },
      face: "scared",
      y: 580,
      height: 900,
      pose: { near: { to: [300, 430] }, far: { to: [216, 430] } },
    }) +
    trembling(120, 392, 180) +
    line("M256 512L256 420", "#4b5563", 14) +
    at(props.microphone(), { x: 256, y: 400, scale: 2 }) +
    at(props.grip(0, 0, 1.8), { x: 238, y: 446 }) +
    at(props.grip(0, 0, 1.8), { x: 276, y: 446 }),
  bored:
    bust({ y: 640, look: MAN, face: "bored", pose: { head: 12, near: { to: "cheek" } } }) +
    box(0, 470, 512, 42, "#c98d55", 0),
  excited:
    ground(256, 496, 150) +
    person({
      x: 256,
      y: 450,
      height: 410,
      facing: "front",
      look: WOMAN,
      face: "laughing",
      pose: { ...POSES.frontCheer, nearLeg: [34, -34], farLeg: [12, 0] },
    }) +
    fluent("confetti-ball", 10, 60, 130) +
    fluent("party-popper", 372, 60, 130),
  confused:
    bust({ x: 220, look: FRIEND, face: "confused", pose: { head: 8, far: { to: "crown" } } }) +
    at(fluent("red-question-mark", -60, -60, 120), { x: 410, y: 110, turn: 12 }),
  disgusted: fluent("nauseated-face"),
  lonely:
    ground(256, 480, 420) +
    longBench(256, 478, { scale: 1.2 }) +
    person({
      x: 170,
      y: 484,
      height: 400,
      facing: "front",
      look: OLD_MAN,
      face: "sad",
      pose: { ...POSES.frontSit, head: 8 },
    }) +
    fluent("fallen-leaf", 380, 420, 50),
  relaxed:
    ground(256, 490, 440) +
    armchair(190, 488, { scale: 1.3 }) +
    stool(410, 488) +
    person({
      x: 190,
      y: 372,
      from: "hips",
      height: 580,
      look: MAN,
      face: "relaxed",
      pose: {
        lean: -22,
        head: -8,
        near: [10, 70],
        far: { to: "crown", elbow: "up" },
        nearLeg: [92, 84],
        farLeg: [98, 76],
      },
    }),
  touched:
    bust({ look: LADY, face: "touched", pose: { head: 8, near: { to: "chest" }, far: { to: "chest" } } }) +
    fluent("red-heart", 390, 70, 90) +
    fluent("red-heart", 60, 130, 60),
  disappointed:
    shape("M120 352L392 352L376 300L136 300Z", "#a8382f") +
    bust({ y: 540, height: 860, look: WOMAN, face: "sad", pose: { head: 6 } }) +
    shape("M104 372L408 372L376 322L136 322Z", "#7d2b26") +
    shape("M120 372L392 372L370 334L142 334Z", "#5e201d") +
    box(100, 368, 312, 144, "#e2574c", 8) +
    box(232, 368, 48, 144, "#f3cf62", 0),
  proud:
    bust({
      x: 230,
      y: 600,
      height: 900,
      look: MAN,
      face: "happy",
      pose: { near: [112, 172], far: { to: "hip" } },
      holds: {
        near:
          line("M-3 2L-12 34M3 2L14 34", "#e2574c", 7) +
          disc(0, 48, 22, "#f0b429") +
          disc(0, 48, 16, "#ffd75e") +
          at(fluent("star", -11, -11, 22), { y: 48 }),
      },
    }) + line("M430 60L450 36M460 110L490 104M340 60L326 34", "#f0b429", 8),
  embarrassed:
    bust({
      look: {
        ...MAN,
        top: "#e4ebf1",
        chest: shape(
          "M-26 26C-22 14 -12 22 -4 12C4 22 16 10 22 24C32 30 22 40 24 52L20 78L14 56L6 62L2 96L-4 64L-12 58L-16 74L-20 50C-32 46 -30 34 -26 26Z",
          "#8e5a35",
        ),
      },
      face: "embarrassed",
      pose: { far: { to: "crown" }, near: { to: [380, 420] } },
      holds: {
        near: at(shape("M-18 -32L18 -32L13 22L-13 22Z", "#e2574c") + disc(0, -32, 18, "#f7e8dc", 6), {
          turn: -112,
          x: -12,
          y: 0,
        }),
      },
    }) +
    props.drops(
      [
        [300, 420],
        [290, 470],
        [318, 500],
      ],
      1,
      "#8e5a35",
    ),
  grateful:
    person({
      x: 60,
      y: 540,
      from: "hips",
      height: 720,
      look: FRIEND,
      face: "friendly",
      pose: { lean: 2, near: { to: [220, 330] } },
      holds: { near: at(fluent("bouquet", -50, -84, 100), { turn: 12 }) },
    }) +
    person({
      x: 440,
      y: 540,
      from: "hips",
      height: 700,
      facing: "left",
      look: WOMAN,
      face: "touched",
      pose: { lean: 10, head: 16, near: { to: [330, 340] }, far: { to: [326, 336] } },
      hands: { near: "relaxed" },
    }) +
    fluent("red-heart", 290, 50, 70),
  jealous:
    person({
      x: 140,
      y: 530,
      from: "hips",
      facing: "front",
      height: 720,
      look: FRIEND,
      face: "jealous",
      pose: { head: 4, near: { to: [92, 436] }, far: { to: [190, 420] } },
    }) +
    person({
      x: 372,
      y: 530,
      from: "hips",
      facing: "front",
      height: 660,
      look: LADY,
      face: "happy",
      pose: { head: 6, near: { to: [430, 450] }, far: { to: [314, 450] } },
    }) +
    fluent("wrapped-gift", 305, 345, 134) +
    disc(312, 446, 13, "#eabf97") +
    disc(432, 446, 13, "#eabf97"),
};

/**
 * The entries are finished values and not functions, so the first import runs all the drawing
 * calls once, and an exception in one of them would keep the whole set from loading. Icons that go
 * inside a thought bubble or get a turn are placed around the origin first, because the outer call
 * then moves or rotates them about that point. The question mark in "confused" starts at -60 with
 * size 120, so it reaches from -60 to 60 and tilts by 12 degrees about its own middle before it
 * lands at 410, 110.
 */
export default emotion;
