/*
 * Builds the card pictures of the communication board as SVG fragments and turns them into
 * finished SVG texts on request. Each drawing is a string, so pieces are joined with a plus sign
 * and whatever comes later in the sum is painted over what came before. The small helpers at the
 * top place the learner's face, hands and sleeves, and the larger scenery is kept as constants
 * that single cards pick up. The whole table is built once when the module loads; drawBoard only
 * runs each finished fragment through toSvg.
 */
import { LEARNER as ME } from "./cast";
import appliance from "./drawings/appliance";
import food from "./drawings/food";
import social from "./drawings/social";
import { bust, type Look, type Person, person } from "./figure";
import { SKIN } from "./head";
import { at, type Drawing, type Drawings, fluent, toSvg } from "./kit";
import { rays } from "./motion";
import { each, inside, thought } from "./parts";
import * as props from "./props";
import { band, box, disc, line, shade, shape } from "./shapes";

/*
 * What the cards of the communication board say, drawn for a disc as small as a fingertip: one thing or one person,
 * large, and nothing in the corners. The learner is always the same person, in green.
 */

const OTHER: Look = { woman: true, hair: "bob", top: "#e0704f", bottom: "#4b5878" };

/** The learner's face, filling the disc. */
const myFace = (given: Partial<Person>): Drawing =>
  bust({ x: 256, y: 800, height: 1440, look: ME, ...given });
/** With room for hands and things beside the head. */
const me = (given: Partial<Person>): Drawing => bust({ x: 256, y: 690, height: 1160, look: ME, ...given });

/**
 * Shifting the image by half its size puts its middle on the origin, so x and y mean the middle of
 * the hand and the turn spins it in place. With size 200 at 412, 270 the image covers 312 to 512
 * across and 170 to 370 down before it is turned. The skin tone is added here, so callers pass
 * only the bare name of the sign.
 */
const hand = (name: string, x: number, y: number, size: number, turn = 0): Drawing =>
  at(props.hands(`${name}-medium-light`, -size / 2, -size / 2, size), { x, y, turn });
/**
 * The third number of each entry is half the thickness, so the arm narrows from 92 at the first
 * point to 68 at the second; pass the shoulder or elbow end first. Arms that lie on the learner's
 * own body get a shaded colour, since the plain default would merge with the top.
 */
const sleeve = (from: readonly [number, number], to: readonly [number, number], colour = ME.top) =>
  band(
    [
      [...from, 46],
      [...to, 34],
    ],
    colour,
  );

/** The learner beside a raised hand. */
function greeting(face: Person["face"], sign: string): Drawing {
  // The near hand is sent to 412, 350, a spot inside the square that the sign will cover. If the
  // pose target or the sign is moved, move the other one too, or the arm ends beside the hand.
  const who: Person = {
    x: 190,
    y: 700,
    from: "hips",
    height: 1180,
    facing: "front",
    look: ME,
    face,
    pose: { near: { to: [412, 350] } },
  };
  // The sign has to follow the person, because it is painted over the figure's own hand at the end
  // of the arm.
  return person(who) + hand(sign, 412, 270, 200, 6);
}

/** Arms that hold the own shoulders, on the body of `me`. */
const hugging =
  sleeve([366, 500], [230, 420], shade(ME.top, 0.12)) +
  at(props.hands("raised-hand-medium-light", -50, -50, 100), { x: 186, y: 396, turn: -60 }) +
  sleeve([146, 500], [282, 420], shade(ME.top, 0.2)) +
  at(props.hands("raised-hand-medium-light", -50, -50, 100), { x: 326, y: 396, turn: 60 });

/**
 * The pieces run from back to front: tank and lid, foot, bowl, then the seat and the water as flat
 * ellipses. The seat reaches from x 116 to 448 and so laps a little over the bowl, which spans 120
 * to 446. The paper roll stands outside the call of at, so the shift by -16 and 8 doesn't move it.
 */
const toilet =
  at(
    box(104, 60, 150, 190, "#d3e2ed", 22) +
      box(92, 46, 174, 34, "#a9c3d6", 14) +
      shape("M160 250L330 250L310 420L190 420Z", "#bcd1df") +
      box(160, 408, 180, 40, "#a9c3d6", 14) +
      shape("M120 246L440 246C436 330 380 366 300 366L210 366C150 350 122 310 120 246Z", "#d3e2ed") +
      disc(282, 240, 166, "#a9c3d6", 38) +
      disc(282, 236, 130, "#4fa9e0", 24),
    { x: -16, y: 8 },
  ) + fluent("roll-of-paper", 300, 56, 130);

/**
 * The chimney comes first so that the roof hides its foot: it ends at y 160, while the roof
 * already starts between y 73 and 115 there. The coordinates are those of an upright house on the
 * full canvas; the home card mirrors it, which is why that card places it at x 590, beyond the
 * right edge, to bring it back into view.
 */
const house =
  box(330, 60, 46, 100, "#a9523d", 4) +
  box(150, 200, 290, 240, "#f6dfae", 0) +
  shape("M295 40L486 218L104 218Z", "#c9503f") +
  box(306, 290, 88, 150, "#8a4b32", 6) +
  disc(378, 368, 8, "#f3cf62") +
  box(180, 262, 86, 80, "#8fd0f2", 6) +
  line("M223 262L223 342M180 302L266 302", "#fff", 8);

/**
 * These coordinates belong to the head and not to the canvas: the shower card hands the bubbles
 * over as a hat, and their negative y lifts them above the hat's origin.
 */
const foam = disc(-20, -44, 16, "#dff1fb") + disc(20, -44, 17, "#dff1fb") + disc(0, -52, 20, "#eef8fd");

/**
 * Frame, pane, sun and hills come first, then the two open wings, then the sill. The hills are
 * wider than the pane and rely on that order: the right one reaches x 430 although the pane ends
 * at 382, and the wing from 382 to 486 covers the rest. The sill likewise covers the lowest part
 * of that hill.
 */
const window =
  box(76, 66, 330, 340, "#b97a4b", 10) +
  box(100, 90, 282, 292, "#a9dcf7", 0) +
  disc(318, 150, 34, "#ffd75e") +
  disc(170, 330, 90, "#8fca7d", 60) +
  disc(320, 350, 110, "#7fbf6d", 60) +
  shape("M382 90L486 130L486 442L382 382Z", "#b97a4b") +
  shape("M398 118L470 146L470 410L398 370Z", "#cfeefb") +
  shape("M100 90L20 130L20 442L100 382Z", "#b97a4b") +
  shape("M86 118L34 146L34 410L86 370Z", "#cfeefb") +
  box(60, 396, 362, 30, "#9a6440", 6);

/**
 * Checking with satisfies, not with a type annotation, keeps the exact card names for
 * BoardPicture. Drawings taken from other tables need the exclamation mark because their keys are
 * plain strings to the compiler; a renamed key there would only show up in the picture. The thanks
 * card swaps one colour inside the sign for the learner's shaded green, and leaves the sign as it
 * is if that colour isn't in it. The cold card uses me without moving it, because the arms in
 * hugging are set for that position.
 */
const BOARD = {
  water: food.water!,
  eat: person({
    x: 150,
    y: 660,
    height: 1150,
    from: "hips",
    look: ME,
    face: "eating",
    pose: { near: { to: [340, 430] }, far: { to: [330, 276] } },
    holds: {
      near: at(props.bowl(), { x: 10, y: -14, scale: 1.2 }),
      far: at(props.chopsticks(-88), { scale: 1.25 }),
    },
  }),
  help:
    person({
      x: 130,
      y: 470,
      height: 540,
      look: ME,
      face: "worried",
      pose: { lean: -10, near: { to: [290, 240] }, far: [-40, -10], nearLeg: [84, 84], farLeg: [104, 26] },
      hands: { near: "open" },
    }) +
    person({
      x: 400,
      y: 500,
      height: 540,
      facing: "left",
      look: OTHER,
      face: "friendly",
      pose: {
        lean: 30,
        head: 10,
        near: { to: [262, 244] },
        far: { to: [236, 300] },
        nearLeg: [10, -14],
        farLeg: [24, -2],
      },
    }),
  toilet,
  tired:
    myFace({ face: "sleepy", pose: { head: 14 } }) +
    sleeve([430, 560], [362, 470]) +
    hand("raised-hand", 334, 400, 150, -30),
  unwell: myFace({ look: { ...ME, hat: props.fever }, face: "sick", pose: { head: 8 } }),
  hello: greeting("friendly", "raised-hand"),
  thanks:
    me({ y: 650, face: "happy", pose: { head: 8 } }) +
    hand("folded-hands", 256, 400, 250).replace(/#803bff/gi, shade(ME.top, 0.2)),
  home:
    at(house, { x: 590, y: 30, scale: 0.96, mirror: true }) +
    person({ x: 120, y: 470, height: 360, look: ME, pose: "walk" }),
  goodbye:
    box(170, 16, 270, 450, "#8a5a3a", 6) +
    box(194, 40, 222, 426, "#c5e8f8", 0) +
    box(194, 350, 222, 116, "#8fca7d", 0) +
    person({
      x: 316,
      y: 462,
      height: 380,
      facing: "back",
      look: OTHER,
      holds: { near: props.bag("#5a6b8c") },
    }) +
    sleeve([70, 560], [118, 420]) +
    hand("waving-hand", 140, 300, 250, 10),
  light:
    fluent("light-bulb", 90, 70, 330) + rays(256, 200, [160, 214], [-100, -60, -20, 20, 60, 100], "#f5b52e"),
  television: at(appliance.television!, { x: 30, y: 40, scale: 0.88 }),
  happy: myFace({ face: "laughing" }),
  sad: myFace({ face: "crying", pose: { head: 8 } }),
  angry: myFace({ face: "angry" }),
  scared: myFace({
    face: "scared",
    pose: { near: { to: "cheek" }, far: { to: "cheek" } },
    hands: { near: "open", far: "open" },
  }),
  pain:
    me({ x: 236, y: 650, face: "pain", pose: { head: -6 } }) +
    disc(362, 400, 64, "#f7b5a8") +
    disc(362, 400, 40, "#e2392c") +
    rays(362, 400, [76, 110], [20, 60, 100, 140], "#e2392c") +
    sleeve([90, 540], [170, 440], shade(ME.top, 0.16)) +
    at(hand("backhand-index-pointing-left", 0, 0, 160), { x: 240, y: 410, mirror: true }),
  doctor: at(social.doctor!, { x: -82, y: -44, scale: 1.3 }),
  groceries: at(
    fluent("leafy-green", -160, -250, 190) +
      fluent("carrot", -20, -250, 190) +
      fluent("tomato", -80, -190, 150) +
      shape("M-150 -80L150 -80L124 170L-124 170Z", "#d9a566") +
      line("M-70 -80Q-70 10 0 10Q70 10 70 -80", "#9a6b41", 16),
    { x: 256, y: 290 },
  ),
  call: me({
    x: 236,
    face: "friendly",
    pose: { near: { to: "ear" } },
    holds: { near: at(props.phone(), { scale: 1.5, y: -4 }) },
  }),
  shower:
    me({ y: 760, face: "relaxed", look: { ...ME, top: SKIN, hat: foam } }) +
    fluent("shower", 150, -10, 150) +
    props.drops(
      [
        [110, 200],
        [390, 200],
        [90, 320],
        [420, 320],
      ],
      2,
    ),
  cold:
    me({ face: "brushing", pose: { near: [10, 0], far: [10, 0] } }) +
    hugging +
    fluent("snowflake", 24, 90, 120) +
    fluent("snowflake", 368, 90, 120) +
    line(
      "M110 270q-16 20 0 40t0 40M70 280q-14 16 0 32t0 32M402 270q16 20 0 40t0 40M442 280q14 16 0 32t0 32",
      "#4a90d0",
      13,
    ),
  window,
  music:
    myFace({ face: "singing", look: { ...ME, hat: props.headphones("#d9485f") } }) +
    fluent("musical-notes", 380, 40, 110),
  slowly:
    bust({ x: 150, y: 780, height: 1040, look: OTHER, face: "eating" }) +
    band(
      [
        [250, 100, 60],
        [400, 100, 60],
        [400, 190, 60],
        [250, 190, 60],
      ],
      "#dbe6f2",
    ) +
    shape("M220 200L206 306L300 230Z", "#dbe6f2") +
    fluent("turtle", 216, 30, 220),
  unclear:
    me({ x: 220, face: "confused", pose: { near: { to: "ear" } }, hands: { near: "open" } }) +
    fluent("red-question-mark", 350, 60, 150),
  thinking:
    me({ x: 200, y: 720, face: "thinking", pose: { near: { to: "chin" } } }) +
    thought(
      396,
      110,
      each(
        [
          [-40, 0],
          [0, 0],
          [40, 0],
        ],
        (x, y) => disc(x, y, 12, "#4b5560"),
      ),
    ),
  visit:
    box(60, 130, 26, 330, "#e9c48f", 0) +
    box(426, 130, 26, 330, "#e9c48f", 0) +
    shape("M256 0L500 150L12 150Z", "#c9503f") +
    person({
      x: 150,
      y: 530,
      from: "hips",
      height: 720,
      look: ME,
      face: "happy",
      pose: { near: { to: [230, 410] } },
    }) +
    person({
      x: 362,
      y: 530,
      from: "hips",
      height: 720,
      facing: "left",
      look: OTHER,
      face: "happy",
      pose: { near: { to: [282, 410] } },
    }) +
    box(0, 436, 512, 90, "#c98d55", 0) +
    fluent("teapot", 191, 326, 130),
  missing:
    me({ x: 170, y: 780, face: "touched" }) +
    at(
      thought(
        0,
        0,
        inside(
          "thought-of",
          "M-90 -110H90V56H-90Z",
          bust({ x: -26, y: 190, height: 460, look: OTHER, face: "friendly" }),
        ) + fluent("red-heart", 18, -50, 62),
      ),
      { x: 346, y: 140, scale: 1.35 },
    ),
  fine: greeting("happy", "thumbs-up"),
} satisfies Drawings;

/**
 * Derived from the table, so a new card joins the union by itself. The result of drawBoard is
 * keyed by plain strings, since Object.fromEntries doesn't keep the names.
 */
export type BoardPicture = keyof typeof BOARD;

/** Every picture of the board as an SVG text. */
export const drawBoard = () =>
  Object.fromEntries(Object.entries(BOARD).map(([name, drawing]) => [name, toSvg(drawing)]));
