/*
 * Checks the device's list of plans in two awkward states: when a write fails, and when the stored
 * text holds trainings or days that a plan can't have.
 */
import { expect, test, vi } from "vitest";
import { createMemoryStore } from "@/core";
import { createLocalPlans } from "./localPlans";
import { toPlan } from "./planRows";
import type { WeeklyPlan } from "./types";

test("a plan that the device has no room for lasts as long as the page is open", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const store = createMemoryStore();
  const { setItem } = store;
  const plans = createLocalPlans(store);
  const plan = (weekStart: string) => ({ userId: "mei", weekStart, dailyTasks: {} }) as WeeklyPlan;
  plans.put(plan("2027-01-01"));
  // From here on writing fails, so the second plan exists only in the memory of `plans`, and read
  // has to prefer that to the shorter stored list.
  store.setItem = () => {
    throw new Error("quota");
  };
  plans.put(plan("2027-01-08"));
  expect(plans.read()).toHaveLength(2);
  store.setItem = setItem;
  plans.put(plan("2027-01-15"));
  // A new instance remembers nothing, so three plans prove that the last put also stored the one
  // that had found no room.
  expect(createLocalPlans(store).read()).toHaveLength(3);
});

test("a plan of an earlier version is read without the trainings that never were", () => {
  const store = createMemoryStore();
  const kept = { gameId: "EXPRESSION_SENTENCE" };
  const tasks = [{ gameId: "EXPRESSION_REPETITION" }, kept, { gameId: "DASHBOARD" }, null];
  // Day 7 lies past the last index, 6, and goes; a day that is null stays null.
  const plan = { userId: "mei", weekStart: "2027-01-01", dailyTasks: { 0: tasks, 1: null, 7: [kept] } };
  store.setItem("aphasia_weekly_plans", JSON.stringify([plan]));
  expect(createLocalPlans(store).read()).toEqual([{ ...plan, dailyTasks: { 0: [kept], 1: null } }]);
  // Plans read from backend rows get the same treatment.
  expect(toPlan({ plan_data: plan.dailyTasks } as never).dailyTasks).toEqual({ 0: [kept], 1: null });
});
