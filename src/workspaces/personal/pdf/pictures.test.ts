/*
 * Checks the area that pictures cover on a page, from short lists of drawing steps in place of a
 * real PDF. Each step names a pdfjs operation, which is turned into its code before measuring.
 */
import { OPS } from "pdfjs-dist/legacy/build/pdf.mjs";
import { expect, test } from "vitest";
import { measurePictures } from "./pictures";

type Step = readonly [operation: keyof typeof OPS, value?: unknown];
/**
 * The shift by 50 must not change an area, nor must a negative height.
 */
const scale = (x: number, y: number): Step => ["transform", [x, 0, 0, y, 50, 50]];
const PICTURE: Step = ["paintImageXObject"];

// Strips add up: 4 × 600 × 200 = 480,000. In the form, 2 × 2 × 10 × 10 = 400; behind it the old
// scale is back, and 3 × 3 makes 409.
test.each<{ name: string; steps: Step[]; area: number }>([
  { name: "a picture", steps: [scale(600, -800), PICTURE], area: 480_000 },
  { name: "one lying on its side", steps: [["transform", [0, 600, -800, 0, 0, 0]], PICTURE], area: 480_000 },
  { name: "one in smaller coordinates", steps: [scale(0.5, 0.5), scale(600, 800), PICTURE], area: 120_000 },
  {
    name: "a scan in strips, its last one black and white",
    steps: [
      ...Array<Step[]>(3)
        .fill([["save"], scale(600, 200), PICTURE, ["restore"]])
        .flat(),
      ...([["save"], scale(600, 200), ["paintImageMaskXObject"], ["restore"]] as Step[]),
    ],
    area: 480_000,
  },
  {
    name: "one in a form, and one behind it",
    steps: [
      ["paintFormXObjectBegin", [[2, 0, 0, 2, 0, 0], null]],
      ...[scale(10, 10), PICTURE],
      ["paintFormXObjectEnd"],
      ["paintFormXObjectBegin", [null, null]],
      ["paintFormXObjectEnd"],
      ...[scale(3, 3), PICTURE],
    ],
    area: 409,
  },
  { name: "no picture", steps: [scale(600, 800), ["showText", []]], area: 0 },
])("the area of $name", ({ steps, area }) => {
  // Codes and values share their places, as measurePictures looks a value up by the place of its
  // code.
  const codes = steps.map(([operation]) => OPS[operation]);
  const values = steps.map(([, value]) => value);
  expect(measurePictures(codes, values)).toBe(area);
});
