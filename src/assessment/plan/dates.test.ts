/*
 * Pins the plans' calendar arithmetic at its edges: weeks that begin on Monday, days that change
 * at local midnight, and labels that cross into a new year.
 */
import { expect, test } from "vitest";
import { getDayIndex, getPlanDayLabel, getWeekStart } from "./dates";

// Months count from 0, so 11 is December. Sunday goes back six days, from the 20th to the 14th.
test.each([
  ["a Sunday", new Date(2026, 11, 20, 23, 59), "2026-12-14"],
  ["a Monday", new Date(2026, 11, 21), "2026-12-21"],
  ["a Thursday", new Date(2026, 11, 24, 12), "2026-12-21"],
  ["the new year's first day", new Date(2027, 0, 1), "2026-12-28"],
])("the week of %s begins on its Monday", (_name, moment, monday) => {
  expect(getWeekStart(moment)).toBe(monday);
});

test.each([
  ["one minute before midnight", new Date(2026, 11, 31, 23, 59), 3],
  ["at midnight", new Date(2027, 0, 1, 0, 0), 4],
])("a plan's day changes with the device's own date: %s", (_name, moment, dayIndex) => {
  expect(getDayIndex("2026-12-28", moment)).toBe(dayIndex);
});

test("a day's label runs on into the next year", () => {
  // Index 5 is the sixth day: 28 December plus five is 2 January.
  expect(getPlanDayLabel("2026-12-28", 5)).toBe("第6天 (1/2)");
});
