/*
 * Turns the name of a dialogue partner into a drawing of that person. Clothes and headgear are
 * strings drawn around the middle of the chest or head, put together once on loading and kept in
 * one table with hair and background. `lookOf` reads an entry and settles the sex, and both
 * `portrait` and `partner` hand its result to `person`, so the same clothes appear at either size.
 * The remaining functions draw the counter and the shelves around a partner. Strings are joined
 * from back to front: whatever is added later covers what came before.
 */
import { LADY, OLD_WOMAN, WOMAN } from "./cast";
import { type Look, type Person, person } from "./figure";
import type { Hair } from "./head";
import { at, type Drawing, fluent } from "./kit";
import { each } from "./parts";
import { band, box, disc, line, type Point, shade, shape } from "./shapes";

/*
 * Whom learners talk to in the dialogues. Each is a woman and a man in the same clothes, so that the portrait beside a
 * line and the picture of the scene show the same person.
 */

interface Partner {
  /**
   * Leave `woman` and `hair` out of it: `lookOf` sets both after spreading this, so values given
   * here would be lost.
   */
  look: Look;
  /** The woman's; the man's is short. */
  hair: Hair;
  /** Behind the portrait. */
  ground: string;
}

// On the chest, whose middle is 0,0.

const apron = (colour: string): Drawing =>
  line("M-17 -30L-15 6M17 -30L15 6", shade(colour, 0.15), 6) + box(-26, 2, 52, 150, colour, 8);
/**
 * The outer edge comes down to y = 14 and the inner one only to -14, which leaves the V open at
 * the neck.
 */
const collar = (colour = "#fff"): Drawing => shape("M-19 -28L0 14L19 -28L8 -30L0 -14L-8 -30Z", colour);
/**
 * The cloth curves from shoulder to shoulder, about from y = -19 to -6 at its middle. The hanging
 * end is added second so that it lies over the cloth.
 */
const neckerchief = (colour: string): Drawing =>
  shape("M-20 -28Q0 -10 20 -28L22 -17Q0 4 -22 -17Z", colour) +
  shape("M-4 -10L10 -8L16 18L2 12Z", shade(colour, 0.14));
/**
 * The stroke runs at half the height of the card: 10 + 13 / 2 = 16.5. Add the badge after the
 * garment, or the garment hides it.
 */
const badge = box(12, 10, 20, 13, "#fff", 3) + line("M16 16.5L28 16.5", "#8a95a3", 2.5);
/**
 * The neckline and the front seam meet at 0,12, so move both together.
 */
const vest = (colour: string): Drawing =>
  shape("M-36 -22L-15 -30L0 12L15 -30L36 -22L34 150L-34 150Z", colour) +
  line("M0 12L0 150", shade(colour, 0.25), 3);
/**
 * Made to lie on `vest` and added after it. The vest is about 35 wide to each side at these
 * heights, so end points at 34 stay just inside its edge.
 */
const brightStripes = line("M-34 40L34 40M-34 62L34 62", "#fff8d0", 7);
/**
 * Hangs around the neck with uneven ends, one down to y = 66 and the other to 48.
 */
const tape = line("M-17 -30Q-25 10 -20 66M17 -30Q25 10 20 48", "#f3cf3f", 7);
/**
 * Draws only the shirt front and the seam below its tip. The jacket is the `top` of the look
 * showing around them.
 */
const suit = (shirt = "#fff"): Drawing =>
  shape("M-15 -30L0 34L15 -30Z", shirt) + line("M0 34L0 150", "#22304d", 2.5);

// On the head, whose middle is 0,0.

const cookHat =
  disc(-19, -58, 18, "#fff") +
  disc(19, -58, 18, "#fff") +
  disc(0, -66, 22, "#fff") +
  box(-29, -56, 58, 26, "#fff", 4) +
  line("M-28 -34L28 -34", "#cfd8e0", 4);
/**
 * The band has to come second: at the middle the crown ends at y = -28, and the band covers that
 * edge from -33 to -20.
 */
const softCap = (colour: string): Drawing =>
  shape("M-38 -22C-42 -58 42 -58 38 -22Q0 -34 -38 -22Z", colour) +
  shape("M-36 -26Q0 -40 36 -26Q44 -16 34 -14Q0 -26 -34 -14Q-44 -16 -36 -26Z", shade(colour, 0.2));
const earpiece = (x: number): Drawing =>
  band(
    [
      [x, -2, 8],
      [x, 12, 8],
    ],
    "#3c4350",
  );
/**
 * The bow ends at x = -38 and 38, and the earpieces around -37 and 37 are added after it to cover
 * those ends. The arm of the microphone starts at the left one.
 */
const headset =
  line("M-38 0C-40 -62 40 -62 38 0", "#3c4350", 6) +
  earpiece(-37) +
  earpiece(37) +
  line("M-36 18Q-32 36 -14 33", "#3c4350", 4) +
  disc(-12, 32, 5, "#3c4350");

/**
 * An apron with a pocket on its middle, from x = -12 to 12.
 */
const OVERALLS = apron("#4a6fa5") + box(-12, 18, 24, 16, "#3d5c8a", 3);
/**
 * Has no `chest` of its own; whoever spreads it adds one.
 */
const WHITE_COAT: Look = { top: "#f7fafc", wears: "coat" };

/**
 * `satisfies` checks every entry but keeps the exact keys, which `PartnerName` needs. With a plain
 * `Record<string, Partner>` annotation any string would pass as a name.
 */
export const PARTNERS = {
  cashier: { look: { top: "#f2d9ae", chest: apron("#d8483f") + badge }, hair: "bob", ground: "#fde3d3" },
  librarian: { look: { top: "#4f9fb5", glasses: true, chest: collar() }, hair: "long", ground: "#f6ead6" },
  neighbour: { look: { age: "old", glasses: true, top: OLD_WOMAN.top }, hair: "bun", ground: "#d9f0d3" },
  spouse: { look: { top: WOMAN.top }, hair: "bob", ground: "#fff0d6" },
  waiter: { look: { top: "#b5443c", chest: collar("#f7e3d4") }, hair: "ponytail", ground: "#fbe6d2" },
  baker: {
    look: { top: "#f1e6d2", hat: cookHat, chest: neckerchief("#e08a3c") },
    hair: "bun",
    ground: "#ffdfa8",
  },
  grocer: { look: { top: "#f0b145", chest: apron("#4f9a5b") }, hair: "ponytail", ground: "#e3f3d6" },
  driver: { look: { top: "#4f7fb8", chest: collar() }, hair: "bob", ground: "#fff0b8" },
  courier: {
    look: { top: "#f0a03c", hat: softCap("#d9822b"), chest: collar("#fff4e0") },
    hair: "ponytail",
    ground: "#e3f1f8",
  },
  barber: { look: { top: "#3f4650", chest: collar("#8a93a0") }, hair: "ponytail", ground: "#e9dff0" },
  organiser: { look: { top: "#f7f3ea", chest: vest("#d9485f") + badge }, hair: "bob", ground: "#fde4e8" },
  clerk: {
    look: { top: "#2f8a57", hat: softCap("#226b42"), chest: collar() },
    hair: "bob",
    ground: "#e6efe4",
  },
  receptionist: { look: { top: "#8a3a4f", chest: collar() }, hair: "bun", ground: "#f2e3cf" },
  banker: { look: { top: "#34548a", chest: suit() }, hair: "bob", ground: "#dfeaf3" },
  operator: { look: { top: "#3f8fd2", hat: headset, chest: collar() }, hair: "bob", ground: "#dcecfb" },
  friend: {
    look: { top: "#e58aa0", hairColour: "#5a5355", chest: neckerchief("#f6cf6a") },
    hair: "bob",
    ground: "#fdeccb",
  },
  cook: {
    look: { top: "#5fa8d3", hat: softCap("#f4f7fa"), chest: apron("#f4f7fa") },
    hair: "bun",
    ground: "#dff1f5",
  },
  barista: {
    look: { top: "#f4eadb", hat: softCap("#9a6a45"), chest: apron("#9a6a45") },
    hair: "long",
    ground: "#f5e3d3",
  },
  passenger: { look: { top: LADY.top }, hair: "long", ground: "#d7ecf8" },
  shopkeeper: { look: { top: "#4fae9f", chest: collar() + badge }, hair: "ponytail", ground: "#def3ee" },
  attendant: {
    look: { top: "#34548a", hat: softCap("#27406b"), chest: vest("#f0b429") + brightStripes },
    hair: "long",
    ground: "#e6ebf2",
  },
  conductor: {
    look: { top: "#27406b", hat: softCap("#1f3357"), chest: suit() },
    hair: "bun",
    ground: "#d9e4f2",
  },
  optician: { look: { ...WHITE_COAT, chest: collar("#bfe0f0") }, hair: "bob", ground: "#dfe6f3" },
  greeter: {
    look: { top: "#9fd0de", chest: shape("M-34 -20L-20 -28L36 96L36 130Z", "#d9485f") },
    hair: "bun",
    ground: "#e1edf3",
  },
  pharmacist: { look: { ...WHITE_COAT, chest: collar("#8fd0a8") + badge }, hair: "long", ground: "#e3f0e8" },
  repairer: { look: { top: "#e9e2d2", chest: OVERALLS }, hair: "ponytail", ground: "#e5e9ee" },
  tailor: { look: { top: "#a56aa8", chest: tape, glasses: true }, hair: "bun", ground: "#f2e6f6" },
  guide: { look: { top: "#5d9b7c", chest: collar() }, hair: "long", ground: "#e4f2e6" },
  agent: { look: { top: "#59616d", chest: suit("#f7d9a0") }, hair: "long", ground: "#eee6dc" },
  official: {
    look: { top: "#dbe7f3", chest: collar("#fff") + badge, glasses: true },
    hair: "bun",
    ground: "#dde6f2",
  },
  teacher: { look: { top: WOMAN.top, glasses: true }, hair: "bob", ground: "#fde9cf" },
  relative: {
    look: { top: "#d9415e", hairColour: "#6b6266", chest: collar("#f6cf6a") },
    hair: "bun",
    ground: "#ffe3da",
  },
} satisfies Record<string, Partner>;

/**
 * Follows the table, so a new entry can be used at once and a misspelt name does not compile.
 */
export type PartnerName = keyof typeof PARTNERS;

/**
 * Without a second argument it gives the woman, which `partner` relies on.
 */
function lookOf(name: PartnerName, woman = true): Look {
  // The annotation widens the entry to `Partner`. Without it `look.age` would not compile, as most
  // entries have no `age`.
  const { look, hair }: Partner = PARTNERS[name];
  // `woman` and `hair` come after the spread so that they win. For a man, "neighbour" is old and
  // gets "thin", while "baker" has no age and gets "short".
  return { ...look, woman, hair: woman ? hair : look.age === "old" ? "thin" : "short" };
}

/** Head and shoulders, for a circle as small as a fingertip. */
export const portrait = (name: PartnerName, woman: boolean): Drawing =>
  box(0, 0, 512, 512, PARTNERS[name].ground, 0) +
  person({
    x: 256,
    y: 772,
    from: "hips",
    height: 1320,
    facing: "front",
    look: lookOf(name, woman),
    face: "friendly",
  });

/** The woman of a pair from the front, as large as in a talk across a counter. */
export const partner = (name: PartnerName, change: Partial<Person> = {}): Drawing =>
  person({
    x: 256,
    y: 450,
    from: "hips",
    height: 640,
    facing: "front",
    look: lookOf(name),
    face: "friendly",
    pose: { near: [14, -50], far: [14, -50] },
    ...change,
  });

/** A partner behind a counter; its things stand at y = 390. */
export const across = (backdrop: Drawing, behind: Drawing, colour: string, things: Drawing): Drawing =>
  backdrop +
  at(
    behind +
      box(-10, 396, 532, 100, colour, 0) +
      box(24, 426, 464, 80, shade(colour, -0.16), 10) +
      box(-10, 384, 532, 20, shade(colour, 0.25), 0) +
      things,
    { y: 44 },
  );

/**
 * Upper left corners of icons 84 wide, first the three on the left, then the three on the right,
 * mirrored: 424 + 84 = 508, as far from the edge as 4. The lower edges, 6 + 84 = 90 and 108 + 84 =
 * 192, reach 2 into the boards at 88 and 190, so things seem to stand on them. `shelves` looks
 * things up by index and so needs six, in this order.
 */
const PLACES: readonly Point[] = [
  [4, 6],
  [84, 6],
  [4, 108],
  [424, 6],
  [344, 6],
  [424, 108],
];

/** Two boards on either side of a partner's head, with three things to the left and three to the right. */
export const shelves = (colour: string, things: readonly string[]): Drawing =>
  box(0, 88, 512, 12, colour, 0) +
  box(0, 190, 512, 12, colour, 0) +
  each(PLACES, (x, y, i) => fluent(things[i]!, x, y, 84));
