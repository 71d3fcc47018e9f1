import { expect, test } from "vitest";
import { createMemoryStore } from "@/core";
import { createPlanProgress } from "./planProgress";
import { createPlanStore } from "./planStore";
import type { WeeklyPlan } from "./types";

/** The same training on each of seven days. */
const planFrom = (weekStart: string): WeeklyPlan => {
  const task = { gameId: "EXPRESSION_NAMING", name: "图片命名", difficulty: 1, duration: 10, priority: 1 };
  const days = Array.from({ length: 7 }, (_, day) => [
    day,
    [{ ...task, id: `${weekStart}-${day}`, status: "pending" }],
  ]);
  const times = { createdAt: `${weekStart}T08:00:00.000Z`, updatedAt: `${weekStart}T08:00:00.000Z` };
  const dailyTasks = Object.fromEntries(days);
  return {
    ...{ id: weekStart, userId: "local-1", weekStart, dailyTasks, aiReport: "" },
    approvalStatus: "approved",
    ...times,
  };
};

test.each([
  { name: "today", endedAt: undefined, done: "2027-03-08-2" },
  { name: "yesterday", endedAt: new Date(2027, 2, 9, 23, 59), done: "2027-03-08-1" },
  { name: "the last day of the former plan", endedAt: new Date(2027, 2, 7, 9), done: "2027-03-01-6" },
  { name: "before all plans", endedAt: new Date(2027, 1, 1), done: undefined },
])("a training is ticked off the day on which it ended: $name", async ({ endedAt, done }) => {
  const now = () => new Date(2027, 2, 10, 9).getTime();
  const store = createPlanStore({ store: createMemoryStore(), isBackendConfigured: false, now });
  for (const weekStart of ["2027-03-01", "2027-03-08"]) await store.savePlan(planFrom(weekStart));
  await createPlanProgress(store).markModuleCompleted("local-1", "图片命名", endedAt);
  const tasks = store.shared.local.read().flatMap(({ dailyTasks }) => Object.values(dailyTasks).flat());
  expect(tasks.filter(({ status }) => status === "completed").map(({ id }) => id)).toEqual(
    done ? [done] : [],
  );
});
