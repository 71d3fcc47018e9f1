import { expect, test } from "vitest";
import { drawAvatar } from "./avatars";

const UNFRIENDLY =
  /vomit|scream|sad|cry|dizzy|angry|frown|grimace|disbelief|concerned|eyeRoll|surprised|skull|eyepatch/i;

test("every generated face is friendly, and they differ", async () => {
  const faces = new Set<string>();
  for (let index = 0; index < 300; index++) {
    const { svg, extra } = (await drawAvatar(`mei${index}`)).toJson();
    expect(JSON.stringify(extra)).not.toMatch(UNFRIENDLY);
    faces.add(svg);
  }
  expect(faces.size).toBeGreaterThan(290);
});
