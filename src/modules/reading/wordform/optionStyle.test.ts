/*
 * Checks the look of an option's button for all four pairs of chosen and right after the answer,
 * and that before it the right option looks like a wrong one.
 */
import { expect, test } from "vitest";
import { getVisualWordFormOptionStyle } from "./optionStyle";

test.each([
  { option: "the right one, chosen", selected: true, correct: true, look: "border-correct-mark" },
  { option: "a wrong one, chosen", selected: true, correct: false, look: "border-wrong-mark" },
  { option: "the right one, missed", selected: false, correct: true, look: "border-correct-mark/50" },
  { option: "another wrong one", selected: false, correct: false, look: "opacity-40" },
])("$option: $look", ({ selected, correct, look }) => {
  // Split into whole class names: as plain text, border-correct-mark would also be found within
  // border-correct-mark/50.
  expect(getVisualWordFormOptionStyle(selected, correct, true).split(" ")).toContain(look);
});

test("before the answer nothing tells the right option from the others", () => {
  expect(getVisualWordFormOptionStyle(false, true, false)).toBe(
    getVisualWordFormOptionStyle(false, false, false),
  );
});
