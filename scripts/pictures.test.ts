// @vitest-environment node
import { expect, test } from "vitest";
import { drawingGroups } from "../pictures/index";
import { CONCEPT_BANK } from "../src/content";

test("every concept has its picture, and no picture is drawn twice", async () => {
  // Group names are dropped here, so a file name used in two groups counts as drawn twice.
  const drawn = Object.values(await drawingGroups()).flatMap(Object.keys);
  const twice = drawn.filter((name, i) => drawn.indexOf(name) !== i);
  // "/images/cup.jpg" becomes "cup", the form in which the drawings are keyed.
  const missing = CONCEPT_BANK.map((concept) =>
    concept.imageUrl.slice("/images/".length, -".jpg".length),
  ).filter((name) => !drawn.includes(name));
  expect({ twice, missing }).toEqual({ twice: [], missing: [] });
});
