import { expect, test, vi } from "vitest";
import { createMemoryStore } from "@/core";
import { createLocalPlans } from "./localPlans";
import type { WeeklyPlan } from "./types";

test("a plan that the device has no room for lasts as long as the page is open", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const store = createMemoryStore();
  const { setItem } = store;
  const plans = createLocalPlans(store);
  const plan = (weekStart: string) => ({ userId: "mei", weekStart, dailyTasks: {} }) as WeeklyPlan;
  plans.put(plan("2027-01-01"));
  store.setItem = () => {
    throw new Error("quota");
  };
  plans.put(plan("2027-01-08"));
  expect(plans.read()).toHaveLength(2);
  store.setItem = setItem;
  plans.put(plan("2027-01-15"));
  expect(createLocalPlans(store).read()).toHaveLength(3);
});
