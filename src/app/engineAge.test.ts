/*
 * Checks that an error counts as a sign of age just when the engine lacks Object.groupBy and the
 * error is one of syntax or of an unknown name.
 */
import { expect, test, vi } from "vitest";
import { isEngineTooOld } from "./engineAge";

test.each([
  { engine: "old", error: new SyntaxError("Invalid regular expression: invalid group"), isTooOld: true },
  { engine: "old", error: new TypeError("list.toSorted is not a function"), isTooOld: true },
  { engine: "old", error: new ReferenceError("Can't find variable: structuredClone"), isTooOld: true },
  { engine: "old", error: new TypeError("Failed to fetch dynamically imported module"), isTooOld: false },
  { engine: "current", error: new SyntaxError("Unexpected end of JSON input"), isTooOld: false },
])("in an $engine engine “$error” tells of its age: $isTooOld", ({ engine, error, isTooOld }) => {
  // Sets the mark for each row, whatever engine runs the tests; a row would otherwise inherit the
  // state of the one before.
  if (engine === "current") Object.assign(Object, { groupBy: vi.fn() });
  else Reflect.deleteProperty(Object, "groupBy");
  expect(isEngineTooOld(error)).toBe(isTooOld);
});
