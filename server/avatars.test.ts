/*
 * Draws 300 avatars for each kind of person and checks the options that were picked, not the
 * picture itself. The two patterns list words that no chosen option may contain. Hair is tested by
 * length and by colour.
 */
import { expect, test } from "vitest";
import { drawAvatar } from "./avatars";

const UNFRIENDLY =
  /vomit|scream|sad|cry|dizzy|angry|frown|grimace|disbelief|concerned|eyeRoll|surprised|skull|eyepatch/i;

const DRESSED_UP = /hat|hijab|turban|band|frida|beard|moustache|graphic|hoodie|overall|sunglasses/i;

/** Black, brown and grey are dull; pink and ginger are not. */
const isPlainColour = (colour: string) => {
  // Skips the leading "#". For "#4a3a34" the channels are 74, 58 and 52, a spread of 22, which
  // passes as plain.
  const channels = [1, 3, 5].map((start) => Number.parseInt(colour.slice(start, start + 2), 16));
  return Math.max(...channels) - Math.min(...channels) < 40;
};

const SHORT_HAIR = /^(short|theCaesar)/;

test.each([
  { whose: "nobody in particular", gender: undefined, isShort: true },
  { whose: "a man", gender: "male", isShort: true },
  { whose: "a woman", gender: "female", isShort: false },
])("each face for $whose is friendly and suits any adult's age, and they differ", async (given) => {
  const faces = new Set<string>();
  for (let index = 0; index < 300; index++) {
    const { svg, extra } = (await drawAvatar(`mei${index}`, given.gender)).toJson();
    const { mouth, eyes, eyebrows, top, facialHair, accessories, clothing } = extra!;
    const worn = [mouth, eyes, eyebrows, top, facialHair, accessories, clothing].join(" ");
    expect(SHORT_HAIR.test(String(top))).toBe(given.isShort);
    expect(worn).not.toMatch(UNFRIENDLY);
    expect(worn).not.toMatch(DRESSED_UP);
    expect(String(extra!.hairColor)).toSatisfy(isPlainColour);
    faces.add(svg);
  }
  // Seeds may meet in the same face by chance, so up to nine repeats in 300 are let through.
  expect(faces.size).toBeGreaterThan(290);
});
