/*
 * Draws a cartoon head as strings of SVG around 0,0, from the front, half turned to the right or
 * from behind. A face name picks a record of eyes, mouth, brows and extras, which features turns
 * into marks around a middle that head moves sideways for the turned view. Hair comes in two
 * layers, so head returns two strings, and the caller has to paint the one for behind the neck
 * first. Later pieces of a string cover earlier ones, so their order decides what shows.
 */
import type { Drawing } from "./kit";
import { band, disc, line, shade, shape } from "./shapes";

export const SKIN = "#f3c8a0";
const INK = "#33302f";
const LIPS = "#a8473f";
const HAIR = { adult: "#2e2a2d", child: "#2e2a2d", old: "#b9bcc4" };

/**
 * A new kind gets nothing from backHair, the common cap from topHair and no ear in the turned view
 * until those places name it.
 */
export type Hair = "short" | "bob" | "long" | "bun" | "ponytail" | "thin" | "none";
export type Age = keyof typeof HAIR;

export interface HeadLook {
  hair?: Hair;
  hairColour?: string;
  age?: Age;
  glasses?: boolean;
  /** Drawn on the head, whose middle is 0,0 and which is 70 wide and 84 high. */
  hat?: Drawing;
}

/**
 * The functions eye and mouth have no default case, so a new kind of either needs its own case
 * there.
 */
type Eyes = "open" | "wide" | "closed" | "smiling" | "drooping" | "squeezed" | "up" | "down" | "aside";
type Mouth =
  "smile" | "grin" | "laugh" | "flat" | "sad" | "o" | "shout" | "wavy" | "teeth" | "small" | "yawn";

interface Face {
  eyes: Eyes;
  mouth: Mouth;
  /** How much higher the brows stand than at rest, at the nose and at the temple. */
  brows?: readonly [inner: number, outer: number];
  blush?: string;
  tears?: boolean;
  /**
   * The drops have fixed places beside the forehead and, unlike the tears, do not shift when the
   * head turns.
   */
  sweat?: boolean;
}

const ROSY = "#f0a08a";
/**
 * Checking with satisfies keeps the literal keys, from which FaceName is taken; a plain Record
 * annotation would widen that to string.
 */
const FACES = {
  calm: { eyes: "open", mouth: "smile" },
  happy: { eyes: "smiling", mouth: "grin", brows: [2, 2], blush: ROSY },
  laughing: { eyes: "smiling", mouth: "laugh", brows: [4, 3], blush: ROSY },
  friendly: { eyes: "open", mouth: "grin", brows: [2, 2], blush: ROSY },
  serious: { eyes: "open", mouth: "flat" },
  sad: { eyes: "down", mouth: "sad", brows: [6, -2] },
  crying: { eyes: "squeezed", mouth: "sad", brows: [6, -2], tears: true },
  touched: { eyes: "smiling", mouth: "smile", brows: [6, 0], tears: true, blush: ROSY },
  angry: { eyes: "open", mouth: "teeth", brows: [-6, 5], blush: "#ec8f78" },
  shouting: { eyes: "open", mouth: "shout", brows: [-6, 5], blush: "#ec8f78" },
  scared: { eyes: "wide", mouth: "wavy", brows: [8, 2], sweat: true },
  surprised: { eyes: "wide", mouth: "o", brows: [8, 8] },
  worried: { eyes: "open", mouth: "wavy", brows: [6, -2], sweat: true },
  tired: { eyes: "drooping", mouth: "small", brows: [3, -3], sweat: true },
  sleepy: { eyes: "drooping", mouth: "yawn", brows: [5, 3] },
  asleep: { eyes: "closed", mouth: "small" },
  relaxed: { eyes: "closed", mouth: "smile", blush: ROSY },
  pain: { eyes: "squeezed", mouth: "teeth", brows: [-3, -3], sweat: true },
  sick: { eyes: "drooping", mouth: "flat", brows: [5, -2], blush: "#ee8a72" },
  disgusted: { eyes: "squeezed", mouth: "wavy", brows: [-3, 1], blush: "#a9c37a" },
  bored: { eyes: "drooping", mouth: "flat", brows: [0, 0] },
  confused: { eyes: "up", mouth: "wavy", brows: [5, 3] },
  thinking: { eyes: "up", mouth: "flat", brows: [2, 5] },
  shy: { eyes: "down", mouth: "smile", brows: [4, 0], blush: "#ec7f70" },
  embarrassed: { eyes: "aside", mouth: "teeth", brows: [6, -1], blush: "#e8695b", sweat: true },
  jealous: { eyes: "aside", mouth: "sad", brows: [-6, 4] },
  singing: { eyes: "smiling", mouth: "shout", brows: [5, 3], blush: ROSY },
  eating: { eyes: "open", mouth: "o", brows: [2, 2] },
  drinking: { eyes: "closed", mouth: "o" },
  straining: { eyes: "squeezed", mouth: "teeth", brows: [-4, 2], sweat: true },
  sneezing: { eyes: "squeezed", mouth: "o", brows: [4, 4], blush: ROSY },
  brushing: { eyes: "open", mouth: "teeth", brows: [2, 2] },
  reading: { eyes: "down", mouth: "smile" },
} satisfies Record<string, Face>;

export type FaceName = keyof typeof FACES;

/**
 * Here x is the middle of the eye, while the heights are fixed. Where there is white, it comes
 * first, since the pupil must lie on it.
 */
function eye(kind: Eyes, x: number): Drawing {
  switch (kind) {
    case "open":
      return disc(x, 2, 4, INK, 5);
    case "wide":
      return disc(x, 1, 8, "#fff", 9) + disc(x, 1, 3.6, INK, 4);
    case "up":
      return disc(x, 1, 7, "#fff", 7.5) + disc(x + 1.5, -2.5, 4, INK);
    case "down":
      return `${disc(x, 4, 4, INK, 3.6)}${line(`M${x - 6} 2Q${x} -2 ${x + 6} 2`, INK, 2.6)}`;
    case "aside":
      return disc(x, 1, 7, "#fff", 6.5) + disc(x + 3.2, 1, 3.8, INK);
    case "closed":
      return line(`M${x - 6} 2Q${x} 7 ${x + 6} 2`, INK, 3);
    case "smiling":
      return line(`M${x - 6} 4Q${x} -5 ${x + 6} 4`, INK, 3.2);
    case "drooping":
      return disc(x, 4, 4.6, INK, 3) + line(`M${x - 7} 1.5L${x + 7} 1.5`, INK, 3);
    case "squeezed":
      return line(`M${x - 6} 0Q${x} 5 ${x + 6} 3`, INK, 3.2);
  }
}

function mouth(kind: Mouth, x: number): Drawing {
  // The lower edge is a cubic curve with its control points at top + deep, so it sinks only three
  // quarters of that way. The laugh, with top 15 and deep 24, reaches 15 + 18 = 33, and its tongue
  // is centred at 15 + 0.62 × 24 = 29.88, just inside.
  const open = (w: number, top: number, deep: number, tongue = true) =>
    shape(
      `M${x - w} ${top}Q${x} ${top + 3} ${x + w} ${top}C${x + w} ${top + deep} ${x - w} ${top + deep} ${x - w} ${top}Z`,
      "#7d2b2b",
    ) + (tongue ? disc(x, top + deep * 0.62, w * 0.5, "#e0716b", deep * 0.13) : "");
  switch (kind) {
    case "smile":
      return line(`M${x - 9} 19Q${x} 27 ${x + 9} 19`, LIPS, 3.2);
    case "grin":
      return (
        shape(`M${x - 12} 17Q${x} 20 ${x + 12} 17C${x + 11} 32 ${x - 11} 32 ${x - 12} 17Z`, "#8c3030") +
        shape(`M${x - 10} 17.8Q${x} 20 ${x + 10} 17.8L${x + 8.5} 21.5Q${x} 23.5 ${x - 8.5} 21.5Z`, "#fff")
      );
    case "laugh":
      return open(14, 15, 24);
    case "flat":
      return line(`M${x - 8} 22L${x + 8} 22`, LIPS, 3.2);
    case "small":
      return line(`M${x - 5} 22Q${x} 20 ${x + 5} 22`, LIPS, 3.2);
    case "sad":
      return line(`M${x - 9} 26Q${x} 16 ${x + 9} 26`, LIPS, 3.4);
    case "o":
      return disc(x, 23, 6, "#7d2b2b", 7.5);
    case "yawn":
      return disc(x, 23, 9, "#7d2b2b", 12) + disc(x, 30, 5.5, "#e0716b", 3.6);
    case "shout":
      return disc(x, 22, 11, "#7d2b2b", 10) + disc(x, 28, 6, "#e0716b", 3.2);
    case "wavy":
      // Each T mirrors the control point before it, which makes the wave: x - 7,18 gives x,26
      // below the line, and that gives x + 8,18 above it again.
      return line(`M${x - 11} 24Q${x - 7} 18 ${x - 3.5} 22T${x + 4} 22T${x + 11} 21`, LIPS, 3.2);
    case "teeth":
      return `<rect x="${x - 11}" y="17" width="22" height="10" rx="4.5" fill="#fff" stroke="${LIPS}" stroke-width="2.6"/>${line(`M${x - 9} 22L${x + 9} 22M${x} 18.5L${x} 25.5`, "#c9b9b4", 1.2)}`;
  }
}

/**
 * The middle of the face is x: 0 from the front, while any other value counts as the turned view
 * and also changes the spacing of the eyes and the shape of the nose.
 */
function features(
  { eyes, mouth: lips, brows = [0, 0], blush, tears, sweat }: Face,
  x: number,
  look: HeadLook,
): Drawing {
  // From the front the eyes stand at -14.5 and 14.5. Turned, with x = 11, they stand at 11 - 13 =
  // -2 and 11 + 13 × 0.9 = 22.7, the far eye a little closer to the middle.
  const gap = x ? 13 : 14.5;
  const [left, right] = [x - gap, x + gap * (x ? 0.9 : 1)];
  const browColour = shade(look.hairColour ?? HAIR[look.age ?? "adult"], look.age === "old" ? 0.25 : 0);
  // The stroke runs from nose to temple, so side is -1 for the left brow and 1 for the right. As y
  // grows downwards, a raised brow subtracts: the angry [-6, 5] starts at -10 + 6 = -4 and ends at
  // -10 - 5 = -15, low at the nose and high at the temple.
  const brow = (at: number, side: 1 | -1) =>
    line(
      `M${at - side * 7} ${-10 - brows[0]}Q${at} ${-13.5 - (brows[0] + brows[1]) / 2} ${at + side * 7} ${-10 - brows[1]}`,
      browColour,
      3.4,
    );
  const skinShade = shade(SKIN, 0.2);
  // Painted in this order, blush lies under the eyes and glasses over them. Missing extras give
  // undefined or false and are filtered out, since join would write false as a word.
  return [
    blush && `<g opacity=".6">${disc(left - 3, 14, 7.5, blush, 5)}${disc(right + 3, 14, 7.5, blush, 5)}</g>`,
    look.age === "old" &&
      line(
        `M${left - 5} 11Q${left} 14 ${left + 5} 11M${right - 5} 11Q${right} 14 ${right + 5} 11M${x - 14} 17Q${x - 17} 21 ${x - 15} 26M${x + 14} 17Q${x + 17} 21 ${x + 15} 26`,
        skinShade,
        1.8,
      ),
    eye(eyes, left) + eye(eyes, right),
    brow(left, -1) + brow(right, 1),
    line(x ? `M${x + 2} 5Q${x + 7} 11 ${x + 1} 12` : "M-3 11.5Q0 14 3 11.5", skinShade, 2.6),
    mouth(lips, x),
    look.glasses &&
      `${line(`M${left + 9.5} 1Q${x} -3 ${right - 9.5} 1`, "#4b4f5c", 2.4)}<g fill="#fff" fill-opacity=".25" stroke="#4b4f5c" stroke-width="2.6"><circle cx="${left}" cy="2" r="10"/><circle cx="${right}" cy="2" r="10"/></g>`,
    tears && shape(`M${left - 3} 9q-7 11 0 13q7 -2 0 -13ZM${right + 3} 9q-7 11 0 13q7 -2 0 -13Z`, "#5db4ee"),
    sweat && shape("M46 -30q-10 15 0 18q10 -3 0 -18ZM-44 -16q-8 12 0 14q8 -2 0 -14Z", "#5db4ee"),
  ]
    .filter(Boolean)
    .join("");
}

/** What hangs behind the face and the neck. */
function backHair(hair: Hair, colour: string, side: boolean): Drawing {
  // In the turned view the hair shifts 8 to the left, towards the back of the head. Long strands
  // then end around x = -25 and -4, against -17 and 17 from the front.
  const back = side ? -8 : 0;
  switch (hair) {
    case "long":
      return band(
        [
          [back, -12, 37],
          [back - 17, 56, 17],
          [back + (side ? 4 : 17), 56, 17],
        ],
        colour,
      );
    case "bob":
      return band(
        [
          [back, -10, 38],
          [back - 20, 26, 17],
          [back + (side ? 4 : 20), 26, 17],
        ],
        colour,
      );
    case "bun":
      return side ? disc(-38, -26, 16, colour) : disc(0, -50, 17, colour, 15);
    case "ponytail":
      return side
        ? shape("M-26 -26C-62 -40 -66 4 -52 34C-44 26 -40 6 -26 -4Z", colour)
        : shape("M18 -36C58 -44 58 6 44 34C36 20 38 -6 22 -16Z", colour);
    default:
      return "";
  }
}

/**
 * Also used by pictures/mouth.ts, which stretches the short front shape over its large face, so a
 * change to that path shows there too.
 */
export function topHair(hair: Hair, colour: string, side: boolean): Drawing {
  if (hair === "none") return "";
  if (hair === "thin")
    return side
      ? shape("M-10 -24C-14 -12 -16 0 -20 14C-36 14 -40 -14 -31 -26C-26 -33 -16 -32 -10 -24Z", colour)
      : shape(
          "M-33 4C-41 -12 -36 -28 -27 -31C-26 -20 -29 -8 -33 4ZM33 4C41 -12 36 -28 27 -31C26 -20 29 -8 33 4Z",
          colour,
        );
  // Bob, long, bun and ponytail share one cap here; backHair tells them apart.
  const short = hair === "short";
  if (side)
    return shape(
      short
        ? "M31 -14C32 -22 26 -26 18 -25C8 -22 -2 -22 -8 -20C-8 -12 -10 -8 -13 -3L-19 2L-20 16C-32 16 -38 2 -38 -14C-38 -38 -20 -49 2 -48C24 -48 38 -34 31 -14Z"
        : "M32 -10C30 -22 20 -27 10 -27C0 -22 -8 -14 -11 4L-18 20C-34 22 -39 2 -39 -12C-38 -38 -20 -49 2 -48C26 -47 38 -30 32 -10Z",
      colour,
    );
  return shape(
    short
      ? "M-34 2C-42 -30 -24 -49 4 -49C30 -49 41 -28 34 2C31 -4 31 -12 28 -19C16 -17 0 -19 -10 -27C-14 -21 -22 -18 -28 -17C-31 -12 -31 -4 -34 2Z"
      : "M-34 10C-44 -30 -24 -49 0 -49C24 -49 44 -30 34 10C32 -4 28 -16 12 -29C2 -20 -24 -16 -28 -10C-32 -4 -32 2 -34 10Z",
    colour,
  );
}

/** The same head from behind; long hair then falls over the back. */
export function headFromBehind(look: HeadLook): Drawing {
  const hair = look.hair ?? "short";
  const colour = look.hairColour ?? HAIR[look.age ?? "adult"];
  // Thin hair leaves the crown bare and covers only the lower part; the other kinds, except none,
  // cover nearly the whole skull.
  const nape =
    hair === "none"
      ? ""
      : hair === "thin"
        ? shape("M-34 -6Q0 4 34 -6C36 16 24 30 0 30C-24 30 -36 16 -34 -6Z", colour)
        : disc(0, -8, 37, colour, 41);
  // Here backHair is painted over the skull, whereas head hands it out as a layer behind. Long
  // hair and a bob keep the nape's colour and run into it; a bun or ponytail is shaded to stand
  // out.
  return `${disc(-34, 5, 7, shade(SKIN, 0.06), 9)}${disc(34, 5, 7, shade(SKIN, 0.06), 9)}${disc(0, 0, 33, SKIN, 40)}${nape}${backHair(hair, shade(colour, hair === "long" || hair === "bob" ? 0 : 0.12), false)}${look.hat ?? ""}`;
}

/** A head around 0,0 (70 wide, 84 high), from the front or half turned to the right. */
export function head(look: HeadLook, face: FaceName, side: boolean): { behind: Drawing; front: Drawing } {
  const hair = look.hair ?? "short";
  const colour = look.hairColour ?? HAIR[look.age ?? "adult"];
  const ear = (x: number) => disc(x, 5, 7, shade(SKIN, 0.06), 9) + disc(x, 5, 3.5, shade(SKIN, 0.2), 5);
  const skull = side
    ? "M-33 -10C-33 -46 33 -46 33 -8C33 22 22 41 6 41C-14 41 -33 24 -33 -10Z"
    : "M-33 -8C-33 -46 33 -46 33 -8C33 24 17 41 0 41C-17 41 -33 24 -33 -8Z";
  // From the front the ears come before the skull, which covers their inner parts. Turned, a
  // single ear goes on after the hair, and only for kinds that leave it bare; bob and long hide
  // it. The hat comes last, over everything else.
  return {
    behind: backHair(hair, shade(colour, hair === "bun" ? 0 : 0.12), side),
    front: [
      side ? "" : ear(-34) + ear(34),
      shape(skull, SKIN),
      features(FACES[face], side ? 11 : 0, look),
      topHair(hair, colour, side),
      side &&
      (hair === "short" || hair === "thin" || hair === "none" || hair === "bun" || hair === "ponytail")
        ? ear(-16)
        : "",
      look.hat ?? "",
    ].join(""),
  };
}
