/*
 * Checks the figures of the family page: the week and its bars, names and areas of trainings, and
 * the average score. The moment that counts as now is passed in, so no result depends on the day
 * of the run, and dates are built from local parts so that the expected weekdays hold in any time
 * zone.
 */
import { expect, test } from "vitest";
import {
  averageScore,
  countWeeklyActivity,
  familyModuleLabel,
  findModuleArea,
  getBarHeight,
} from "./familyFigures";

/**
 * Months count from 0, as in Date: at(2026, 2, 8, 23) is 8 March, 23:00 local time.
 */
const at = (...parts: [year: number, month: number, day: number, hours?: number]) => new Date(...parts);

// The index of today counts from Monday, so a Sunday is 6. In the last case 1 April is a
// Wednesday, index 2, in a week that began on 30 March.
test.each([
  { name: "a Sunday ends its week", now: at(2026, 2, 8, 23), first: "3/2", today: 6 },
  { name: "a Monday begins it", now: at(2026, 2, 2, 0), first: "3/2", today: 0 },
  { name: "a week may begin in the month before", now: at(2026, 3, 1), first: "3/30", today: 2 },
])("$name", ({ now, first, today }) => {
  const week = countWeeklyActivity([], now);
  expect(week.map(({ label }) => label).join("")).toBe("一二三四五六日");
  expect(week[0]!.date).toBe(first);
  expect(week.findIndex(({ isToday }) => isToday)).toBe(today);
});

test("trainings count on the day on which they ended here, and those of other weeks don't", () => {
  const times = [
    at(2026, 2, 2, 0),
    at(2026, 2, 2, 23),
    at(2026, 2, 8, 23),
    at(2026, 2, 1, 23),
    at(2026, 2, 9),
  ];
  // The times are stored in UTC and have to be turned back into local days. The last two lie an
  // hour before and right after the week of 2 to 8 March.
  const records = times.map((time) => ({ date: time.toISOString() }));
  const week = countWeeklyActivity(records, at(2026, 2, 4));
  expect(week.map(({ count }) => count)).toEqual([2, 0, 0, 0, 0, 0, 1]);
});

test("a single training beside a busy day can still be seen", () => {
  const week = countWeeklyActivity([], at(2026, 2, 4)).map((day, index) => ({
    ...day,
    count: [10, 1, 0, 0, 5, 0, 0][index]!,
  }));
  // With 10 as the busiest day, 5 gives 50 percent, 1 would give 10 and is raised to 20, and an
  // empty day gets 4.
  expect(week.map(({ count }) => getBarHeight(count, week))).toEqual([100, 20, 4, 4, 50, 4, 4]);
});

test("a training is found by its present, its former and its other script's name", () => {
  expect(["图片命名", "圖片命名", "命名訓練"].map((name) => familyModuleLabel(name, "zh-HK"))).toEqual(
    Array(3).fill("圖片命名"),
  );
  expect(familyModuleLabel("手指操", "zh-HK")).toBe("手指操");
  expect(["命名训练", "声调训练", "词汇理解"].map(findModuleArea)).toEqual([
    "expression",
    "articulation",
    "listening",
  ]);
});

test("the average of no trainings is 0", () => {
  expect(averageScore([])).toBe(0);
  // The mean is 77.5, which rounds up.
  expect(averageScore([{ totalScore: 80 }, { totalScore: 75 }])).toBe(78);
  // What was never scored, such as a cry for help, is no 0.
  const unscored = { totalScore: 0, items: [{ word: "", pinyin: "", userResponse: "我想自杀" }] };
  // The unscored training is left out of the divisor as well; otherwise this would be 40.
  expect(averageScore([{ totalScore: 80 }, unscored])).toBe(80);
  expect(averageScore([unscored])).toBe("–");
});
