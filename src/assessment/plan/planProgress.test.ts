/*
 * Checks on which plan day a finished training is ticked off, and what is answered when the
 * sign-in changes during a read. The first cases use local mode and two plans with the same
 * training every day, so only the date can tell the tasks apart. The others use a backend client
 * whose fetch function changes the stored session while a request is under way.
 */
import { expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "@/core";
import { createPlanProgress } from "./planProgress";
import { createPlanStore } from "./planStore";
import type { WeeklyPlan } from "./types";

/** The same training on each of seven days. */
const planFrom = (weekStart: string): WeeklyPlan => {
  const task = { gameId: "EXPRESSION_NAMING", name: "图片命名", difficulty: 1, duration: 10, priority: 1 };
  // Each id joins the plan's first day and the day index: `2027-03-08-2` is 10 March.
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
  // Today is 10 March, index 2 of the later plan, and a missing end time counts as today. 7 March
  // is six days after the 1st, so it belongs to the former plan.
  const now = () => new Date(2027, 2, 10, 9).getTime();
  const store = createPlanStore({ store: createMemoryStore(), isBackendConfigured: false, now });
  for (const weekStart of ["2027-03-01", "2027-03-08"]) await store.savePlan(planFrom(weekStart));
  await createPlanProgress(store).markModuleCompleted("local-1", "图片命名", endedAt);
  // All plans are searched, so a second tick in the wrong week would show too.
  const tasks = store.shared.local.read().flatMap(({ dailyTasks }) => Object.values(dailyTasks).flat());
  expect(tasks.filter(({ status }) => status === "completed").map(({ id }) => id)).toEqual(
    done ? [done] : [],
  );
});

test.each([
  { name: "stays signed in", next: "mei", isTold: true },
  { name: "signs out", next: null, isTold: false },
  { name: "makes way for somebody else", next: "lan", isTold: false },
])("no plan is found for a learner who $name while it is read", async ({ next, isTold }) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const ids = { mei: "0f8fad5b-d9cb-469f-a165-70867728950e", lan: "7c9e6679-7425-40de-944b-e07fc1f90ae7" };
  const store = createMemoryStore();
  const signIn = (name: keyof typeof ids) => {
    const session = { access_token: name, refresh_token: name, expires_in: 3600, token_type: "bearer" };
    // Counted in seconds and set an hour ahead, so that the session hasn't expired when the client
    // reads it.
    const expires_at = Math.floor(Date.now() / 1000) + 3600;
    store.setItem("aphasia-auth-token", JSON.stringify({ ...session, expires_at, user: { id: ids[name] } }));
  };
  signIn("mei");
  // The session changes after the request has gone out and before its answer is used, which is the
  // moment under test.
  const client = createBackendClient("https://backend.example", "key", store, async () => {
    if (next === null) store.removeItem("aphasia-auth-token");
    else signIn(next as keyof typeof ids);
    return Response.json([]);
  });
  const accounts = { hasValidSession: async () => true };
  const plans = createPlanStore({ client, isBackendConfigured: true, store, accounts });
  // The backend has no plans in any case, so true doesn't mean that a task was ticked off. It
  // means that the empty answer still belongs to the signed-in learner; after a change of session
  // the result is false.
  expect(await createPlanProgress(plans).markModuleCompleted(ids.mei, "图片命名")).toBe(isTold);
});
