import { SKIN } from "./head";
import { at, type Drawing, fluent } from "./kit";
import { band, box, disc, line, shade, shape } from "./shapes";

/*
 * Things to hold or wear, drawn around 0,0 = the palm and sized for a person 440 high.
 * Turn or enlarge one with `at(glass(), { turn: -40, scale: 1.2 })`.
 */

/** A hand icon of the base set in the skin of our people. */
export function hands(name: string, x?: number, y?: number, size?: number): Drawing {
  const tones: [RegExp, string][] = [
    [/#(eebfaa|ffc83d|edb997)/gi, SKIN],
    [/#(e4b29a|ffb02e|f59f00)/gi, shade(SKIN, 0.08)],
    [/#(d6a089|ff822d|d67d00)/gi, shade(SKIN, 0.22)],
  ];
  return tones.reduce((body, [tone, own]) => body.replace(tone, own), fluent(name, x, y, size));
}

/** Fingers around a thing, to lay over it where a hand would be hidden. */
export const grip = (x: number, y: number, size = 1): Drawing =>
  at(
    band(
      [
        [0, -9, 11],
        [0, 9, 11],
      ],
      shade(SKIN, 0.03),
    ) + line("M-7 -7L6 -7M-7 0L6 0M-7 7L6 7", shade(SKIN, 0.16), 1.8),
    { x, y, scale: size },
  );

/** A finger that comes from below and touches the given point. */
export const finger = (x: number, y: number): Drawing =>
  at(
    band(
      [
        [0, 22, 22],
        [46, 128, 27],
      ],
      SKIN,
    ) +
      disc(-3, 14, 11, shade(SKIN, -0.45), 13) +
      band(
        [
          [62, 150, 50],
          [130, 170, 44],
          [120, 280, 60],
        ],
        shade(SKIN, 0.05),
      ) +
      line("M84 128L100 170M116 130L130 168", shade(SKIN, 0.2), 6),
    { x, y },
  );

/** A hand that comes from the right and holds a handle, its middle at the given point. */
export const fist = (x: number, y: number, sleeve = "#3f8fd2"): Drawing =>
  at(
    band(
      [
        [46, 24, 38],
        [240, 70, 56],
      ],
      sleeve,
    ) +
      band(
        [
          [-20, 4, 37],
          [24, 14, 38],
        ],
        SKIN,
      ) +
      line("M-46 -14L-8 -18M-50 4L-10 1M-46 22L-8 20", shade(SKIN, 0.18), 6),
    { x, y },
  );

/** An icon held by its middle. */
export const held = (name: string, size: number, turn = 0): Drawing =>
  at(fluent(name, -size / 2, -size / 2, size), { turn });

const emptyGlass = shape("M-16 -26L16 -26L12 24L-12 24Z", "#d9eef9");

export const glass = (drink = "#5fb9ee"): Drawing =>
  emptyGlass + shape("M-14.5 -10L14.5 -10L11.5 22L-11.5 22Z", drink);

/** Tilted at the lips of somebody who looks to the right: the drink has run to the rim. */
export const sippedGlass = (drink = "#5fb9ee"): Drawing =>
  at(emptyGlass + shape("M-15 -25L11 17L10.5 22L-11.5 22Z", drink), { turn: -60 });

export const bowl = (colour = "#4f86c6"): Drawing =>
  disc(0, -12, 25, "#fff", 12) +
  disc(-8, -15, 12, "#f4f1ea", 8) +
  disc(9, -15, 11, "#f4f1ea", 7) +
  shape("M-31 -12L31 -12C31 10 16 20 12 20L-12 20C-16 20 -31 10 -31 -12Z", colour) +
  box(-12, 17, 24, 5, shade(colour, 0.2), 2);

/** Two sticks that point along the given turn. */
export const chopsticks = (turn = 0): Drawing =>
  at(line("M-2 12L-4 -52M6 12L2 -52", "#9a5b34", 3.6), { turn });

/** An open book seen from its cover. */
export const book = (colour = "#d0584c"): Drawing =>
  shape("M-50 -34L0 -26L50 -34L50 28L0 36L-50 28Z", "#fbf7ec") +
  shape("M-54 -28L-3 -20L-3 40L-54 32Z", colour) +
  shape("M54 -28L3 -20L3 40L54 32Z", shade(colour, 0.1)) +
  box(-4, -21, 8, 62, shade(colour, 0.25), 3);

export const phone = (): Drawing => box(-9, -32, 18, 50, "#333a46", 5) + box(-6, -27, 12, 38, "#79c4ee", 2);

export const binoculars = (): Drawing => {
  const tube = (x: number) =>
    box(x - 13, -18, 26, 34, "#3d4653", 7) +
    disc(x, 2, 15, "#2a313c") +
    disc(x, 2, 11, "#8fd0f2") +
    disc(x - 4, -2, 3.5, "#e4f5fd");
  return box(-8, -10, 16, 14, "#58626f", 4) + tube(-17) + tube(17);
};

/** Brush to the left of the palm. */
export const toothbrush = (): Drawing =>
  line("M14 0L-44 0", "#35a3c9", 6) +
  box(-48, -9, 20, 8, "#fff", 2) +
  line("M-45 -8L-45 -2M-39 -8L-39 -2M-33 -8L-33 -2", "#a7d8ea", 3);

export const microphone = (): Drawing =>
  band(
    [
      [0, 0, 6],
      [0, 26, 4.5],
    ],
    "#3c4350",
  ) +
  disc(0, -14, 12, "#8a95a3") +
  line("M-10 -18L10 -18M-12 -12L12 -12", "#6d7784", 2) +
  box(-7, -6, 14, 6, "#e2574c", 2);

/** A watering can pouring to the right, held by its handle. */
export const wateringCan = (colour = "#3fa58c"): Drawing =>
  line("M-22 14Q-26 -6 0 -5Q26 -6 24 14", shade(colour, 0.2), 7) +
  line("M26 44L62 14", colour, 10) +
  shape("M54 4L74 18L66 28L48 12Z", shade(colour, 0.15)) +
  band(
    [
      [-22, 22, 8],
      [22, 22, 8],
      [26, 58, 8],
      [-26, 58, 8],
    ],
    colour,
  ) +
  line("M74 26l6 14M70 32l5 22M82 30l8 26", "#5fb9ee", 4);

/** A broom with its brush down at the right; the palm holds its upper part. */
export const broom = (): Drawing =>
  at(
    line("M0 -50L0 170", "#b47a45", 8) +
      shape("M-14 166L14 166L32 232L-32 232Z", "#e9b949") +
      box(-16, 160, 32, 12, "#c94f4f", 4) +
      line("M-14 190L-20 228M0 190L0 228M14 190L20 228", "#c99427", 3),
    { turn: -18 },
  );

export const magnifier = (size = 1): Drawing =>
  at(
    line("M0 10L0 -18", "#8a5a3a", 10) +
      `<circle cx="0" cy="-44" r="25" fill="#cfeaf8" fill-opacity=".75" stroke="#4b5563" stroke-width="6"/>` +
      line("M-12 -50Q-8 -60 2 -60", "#fff", 4),
    { scale: size },
  );

export const bag = (colour = "#e08a3c"): Drawing =>
  line("M-18 22Q-16 -4 0 -2Q16 -4 18 22", shade(colour, 0.25), 5) +
  band(
    [
      [-26, 24, 4],
      [26, 24, 4],
      [30, 78, 6],
      [-30, 78, 6],
    ],
    colour,
  ) +
  box(-30, 40, 60, 7, shade(colour, -0.4), 0);

/** A bag of food with leeks looking out. */
export const shopping = (): Drawing =>
  at(fluent("leafy-green", -14, -16, 42), {}) +
  at(fluent("baguette-bread", -30, -20, 44), {}) +
  bag("#d9a566");

export const tissue = (): Drawing =>
  shape("M-18 -16Q-6 -24 4 -16Q16 -20 20 -6Q14 6 18 16Q2 12 -6 20Q-10 10 -20 8Q-14 -4 -18 -16Z", "#e8f1f8") +
  line("M-8 -10Q0 0 -4 12M6 -10Q6 0 10 8", "#c3d5e4", 2);

export const cane = (): Drawing => line("M0 0L0 106M0 0Q-2 -14 -14 -12", "#8a5a3a", 8);

/** Drops, dust or notes around a thing. */
export const drops = (
  points: readonly (readonly [number, number])[],
  size = 1,
  colour = "#5db4ee",
): Drawing =>
  points
    .map(([x, y]) => at(shape("M0 -12q-13 18 0 22q13 -4 0 -22Z", colour), { x, y, scale: size }))
    .join("");

/** Bubbles of soap. */
export const foam = (points: readonly (readonly [number, number, number])[]): Drawing =>
  points.map(([x, y, r]) => disc(x, y, r, "#cfe6f3") + disc(x - 1, y - 2, r - 2.5, "#fff")).join("");

// On the head, for `look.hat`

/** For whoever is ill: a thermometer in the mouth and something cold on the forehead. */
export const fever: Drawing =
  line("M4 24L48 34", "#c5d3de", 9) +
  line("M26 29L48 34", "#e2574c", 5) +
  band(
    [
      [-20, -30, 11],
      [20, -30, 11],
    ],
    "#6fb5e6",
  );

export const headphones = (colour = "#4f86c6"): Drawing =>
  `<path d="M-38 4C-44 -64 44 -64 38 4" fill="none" stroke="#3f4650" stroke-width="8"/>` +
  box(-47, -10, 17, 34, colour, 8) +
  box(30, -10, 17, 34, colour, 8);

/** Cap with its peak to the right, for heads from the side. */
export const cap = (colour: string): Drawing =>
  shape("M-38 -18C-44 -54 -16 -56 2 -54C28 -54 38 -36 34 -22L60 -16Q58 -8 34 -12L-36 -12Z", colour);

/** Uniform cap with a badge, for heads from the front. */
export const peakedCap = (colour: string, badge = "#f3cf62"): Drawing =>
  shape("M-40 -20C-56 -46 -36 -62 0 -62C36 -62 56 -46 40 -20Z", colour) +
  shape("M-38 -26Q0 -36 38 -26L40 -16Q0 -4 -40 -16Z", shade(colour, 0.4)) +
  disc(0, -42, 8, badge);
