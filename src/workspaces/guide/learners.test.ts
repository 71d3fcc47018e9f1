/*
 * Checks the figures and texts of the learners' list against a fixed moment, so that results don't
 * depend on the day of the run. Most cases sit at an edge: a missing date, a blank search, the end
 * of the seven days.
 */
import { expect, test } from "vitest";
import {
  countLearners,
  filterLearners,
  formatLastTrainingDate,
  getLearnerPicture,
  type TherapistLearnerEntry,
} from "./learners";

/**
 * 15 March, 8:00 local time, as months count from 0. Being local, ten days earlier is "3月5日" in
 * every time zone.
 */
const NOW = new Date(2027, 2, 15, 8).getTime();
const ago = (hours: number) => new Date(NOW - hours * 3_600_000).toISOString();

const learner = (changes: Partial<TherapistLearnerEntry>): TherapistLearnerEntry => ({
  id: changes.username ?? "mei",
  username: "mei",
  name: "林美华",
  age: 68,
  gender: "female",
  stage: "中期",
  avatarSeed: "",
  totalSessions: 0,
  ...changes,
});

test.each([
  [undefined, "暂无记录"],
  ["soon", "暂无记录"],
  // Last evening is another day on the calendar, but not a day ago.
  [ago(9), "今天"],
  [ago(30), "昨天"],
  [ago(6 * 24 + 23), "6天前"],
  [ago(10 * 24), "3月5日"],
])("trained at %s: %s", (date, text) => {
  expect(formatLastTrainingDate(date, NOW)).toBe(text);
});

test("a learner is active for exactly seven days after a training", () => {
  // One hour inside the limit, then 0.02 hours (72 seconds) beyond it, then never trained.
  // Sessions count regardless of activity: 3 + 2 + 0 = 5.
  const learners = [
    learner({ lastTrainingDate: ago(7 * 24 - 1), totalSessions: 3 }),
    learner({ lastTrainingDate: ago(7 * 24 + 0.02), totalSessions: 2 }),
    learner({}),
  ];
  expect(countLearners(learners, NOW)).toEqual({ totalPatients: 3, activeThisWeek: 1, totalSessions: 5 });
});

test.each([
  ["  ", "all", ["mei", "Li01"]],
  ["LI0", "all", ["Li01"]],
  [" 林", "all", []],
  ["林", "后期", []],
  ["", "后期", ["Li01"]],
] as const)("searching for %j among %s", (text, stage, found) => {
  // The second learner has no name and can be found by username alone, whatever the case of the
  // letters.
  const learners = [learner({}), learner({ username: "Li01", name: "", stage: "后期" })];
  expect(filterLearners(learners, text, stage).map(({ username }) => username)).toEqual(found);
});

test("a learner without a photo has the drawing that the own account shows, a woman a woman's", () => {
  const { picture, sparePicture } = getLearnerPicture(learner({ avatarSeed: "x1" }));
  expect([picture, sparePicture]).toEqual(Array(2).fill(expect.stringContaining("gender=female")));
  expect(getLearnerPicture(learner({ avatarSeed: "x1" })).picture).toMatch(/seed=x1$/);
  // Without a name, the spare drawing falls back to a default seed.
  expect(getLearnerPicture(learner({ name: "" })).sparePicture).toMatch(/seed=default$/);
});
