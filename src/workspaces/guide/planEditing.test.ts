/*
 * Checks the pure plan edits: which trainings a day is offered, how a difficulty is kept within
 * its range, and how progress is counted. The two helpers build tasks and a plan, and each edit is
 * judged by the plan it returns.
 */
import { expect, test } from "vitest";
import type { PlanTask, WeeklyPlan } from "@/assessment";
import {
  addPlanTask,
  adjustPlanTaskDifficulty,
  countPlanTasks,
  getAddableTrainings,
  removePlanTask,
} from "./planEditing";

/**
 * The id equals the training's id, so tests can address a task by it. The defaults match what
 * `addPlanTask` gives the first task of a day.
 */
const task = (gameId: string, changes: Partial<PlanTask> = {}): PlanTask => ({
  id: gameId,
  gameId,
  name: gameId,
  difficulty: 1,
  duration: 10,
  priority: 1,
  status: "pending",
  ...changes,
});

/**
 * All tasks go to day 0; the other days have no entry.
 */
const planOf = (...tasks: PlanTask[]): WeeklyPlan => ({
  id: "plan",
  userId: "mei",
  weekStart: "2027-03-02",
  dailyTasks: { 0: tasks },
  aiReport: "",
  approvalStatus: "pending",
  createdAt: "",
  updatedAt: "",
});

// Day 6 has no entry, so it is offered everything. An unknown training returns the very same plan
// object, hence `toBe`.
test("a day is offered only what it doesn't have, and a new task begins at the lowest level", () => {
  const plan = planOf(task("STORY", { status: "completed" }));
  const offered = getAddableTrainings(plan, 0).map(({ gameId }) => gameId);
  const all = getAddableTrainings(plan, 6).map(({ gameId }) => gameId);
  expect(all).toContain("STORY");
  expect(offered).toEqual(all.filter((gameId) => gameId !== "STORY"));
  expect(addPlanTask(plan, 6, "WRITING_COPY", "new").dailyTasks[6]).toEqual([
    task("WRITING_COPY", { id: "new", name: "抄写训练" }),
  ]);
  expect(addPlanTask(plan, 6, "NOWHERE", "new")).toBe(plan);
});

// Level 5 of WRITING_COPY lies above its highest, 3: both 5 + 1 = 6 and 5 - 1 = 4 end at 3.
// INVENTED is no known training, so the range 1 to 5 applies.
test.each([
  ["WRITING_COPY", 3, 1, 3],
  ["WRITING_COPY", 5, 1, 3],
  ["WRITING_COPY", 5, -1, 3],
  ["AAC_BOARD", 1, 1, 1],
  ["INVENTED", 4, 1, 5],
  ["INVENTED", 1, -1, 1],
] as const)("%s at level %i, changed by %i, is at %i", (gameId, difficulty, delta, expected) => {
  const plan = adjustPlanTaskDifficulty(planOf(task(gameId, { difficulty })), 0, gameId, delta);
  expect(plan.dailyTasks[0]![0]!.difficulty).toBe(expected);
});

test("adding and removing change the plan's progress at once", () => {
  const plan = planOf(task("STORY", { status: "completed" }), task("AAC_BOARD"));
  expect(countPlanTasks(plan)).toEqual({ done: 1, all: 2 });
  expect(countPlanTasks(addPlanTask(plan, 1, "STORY", "new"))).toEqual({ done: 1, all: 3 });
  expect(countPlanTasks(removePlanTask(plan, 0, "AAC_BOARD"))).toEqual({ done: 1, all: 1 });
});
