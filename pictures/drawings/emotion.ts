import { FRIEND, LADY, MAN, OLD_MAN, WOMAN } from "../cast";
import { bust, POSES, person } from "../figure";
import { at, type Drawing, type Drawings, fluent } from "../kit";
import { chair, ground, longBench, table } from "../places";
import * as props from "../props";
import { band, box, disc, line, shape } from "../shapes";

/** A thought of something, from the head at the lower left. */
const thought = (x: number, y: number, what: Drawing): Drawing =>
  disc(x - 84, y + 84, 9, "#dbe6f2") +
  disc(x - 66, y + 62, 15, "#dbe6f2") +
  band(
    [
      [x - 36, y, 52],
      [x + 36, y - 8, 56],
      [x, y + 18, 48],
      [x, y - 26, 50],
    ],
    "#dbe6f2",
  ) +
  at(what, { x, y });

/** Short curved lines beside a body that shakes. */
const trembling = (left: number, right: number, y: number): Drawing =>
  line(
    `M${left} ${y}q-12 16 0 32t0 32M${left - 24} ${y + 8}q-10 12 0 24t0 24M${right} ${y}q12 16 0 32t0 32M${right + 24} ${y + 8}q10 12 0 24t0 24`,
    "#8a9bb0",
    6,
  );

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
  sick: `${bust({
    look: {
      ...WOMAN,
      hat:
        line("M4 24L48 34", "#dfe7ee", 8) +
        line("M26 29L48 34", "#e2574c", 4) +
        band(
          [
            [-20, -34, 11],
            [20, -34, 11],
          ],
          "#8fc7e8",
        ),
    },
    face: "sick",
  })}`,
  surprised: fluent("astonished-face"),
  shy: bust({
    look: { ...LADY, hat: disc(-14, 14, 8, "#ec8b79", 6) + disc(14, 14, 8, "#ec8b79", 6) },
    face: "shy",
    pose: { head: 10, near: { to: "cheek" }, far: { to: "cheek" } },
    hands: { near: "open", far: "open" },
  }),
  worried:
    bust({ x: 190, look: { ...OLD_MAN, glasses: true }, face: "worried", pose: { near: { to: "chin" } } }) +
    fluent("mantelpiece-clock", 350, 80, 150),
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
    person({
      x: 150,
      y: 560,
      from: "hips",
      height: 820,
      look: OLD_MAN,
      face: "tired",
      pose: { lean: 8, near: { to: [330, 350] } },
      hands: { near: "open" },
    }) +
    table(430, 700, { scale: 1.6 }) +
    at(props.glass(), { x: 420, y: 390, scale: 2.1 }) +
    fluent("sun", 380, 20, 120),
  nervous:
    bust({ look: LADY, face: "scared", pose: { near: { to: "mouth" }, far: { to: "mouth" } } }) +
    trembling(70, 442, 330),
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
    line("M60 236L250 430L440 430", "#b47a45", 14) +
    line("M180 486L290 392M130 486L196 376M400 486L400 430", "#9a6236", 13) +
    band(
      [
        [64, 240, 9],
        [246, 424, 9],
      ],
      "#f0b145",
    ) +
    band(
      [
        [246, 424, 9],
        [436, 424, 9],
      ],
      "#f0b145",
    ) +
    person({
      x: 232,
      y: 380,
      from: "hips",
      height: 500,
      look: {
        ...MAN,
        wears: "shorts",
        sleeves: "short",
        bottom: "#e2574c",
        hat:
          line("M-10 -2L30 -2", "#2e3440", 5) + disc(0, 2, 10, "#2e3440", 9) + disc(24, 2, 9, "#2e3440", 9),
      },
      face: "relaxed",
      pose: {
        lean: -46,
        head: -20,
        near: [14, 76],
        far: { to: "crown", elbow: "up" },
        nearLeg: [96, 84],
        farLeg: [118, 50],
      },
    }) +
    fluent("sun", 380, 20, 110),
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

export default emotion;
