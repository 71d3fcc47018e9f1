import type { DeviceStore } from "@/core";
import { withoutInvented } from "./planTasks";
import type { WeeklyPlan } from "./types";

const KEY = "aphasia_weekly_plans";

type PlanTest = (plan: WeeklyPlan) => boolean;

/** One learner has one plan for each first day. */
export const isSamePlanAs =
  ({ userId, weekStart }: Pick<WeeklyPlan, "userId" | "weekStart">): PlanTest =>
  (plan) =>
    plan.userId === userId && plan.weekStart === weekStart;

/**
 * The plans of everybody who uses this device. Every change reads and writes the whole list at once, so that no two
 * operations undo each other's.
 */
export function createLocalPlans(store: DeviceStore) {
  /** Plans that the device has no room for last as long as the page is open. */
  let unkept: string | undefined;

  function read(): WeeklyPlan[] {
    try {
      const plans: unknown = JSON.parse(unkept ?? store.getItem(KEY) ?? "[]");
      if (!Array.isArray(plans)) return [];
      return plans
        .filter((plan) => plan?.userId && plan.weekStart && plan.dailyTasks)
        .map((plan) => ({ ...plan, dailyTasks: withoutInvented(plan.dailyTasks) }));
    } catch {
      return [];
    }
  }

  function write(plans: WeeklyPlan[]): void {
    const text = JSON.stringify(plans);
    try {
      store.setItem(KEY, text);
      unkept = undefined;
    } catch (error) {
      unkept = text;
      console.warn("[trainingPlanService] The device has no room for the plan:", error);
    }
  }

  return {
    read,
    find: (test: PlanTest): WeeklyPlan | undefined => read().find(test),

    /** Takes the place of the learner's plan with the same first day. */
    put(plan: WeeklyPlan): void {
      const plans = read();
      const index = plans.findIndex(isSamePlanAs(plan));
      if (index < 0) plans.push(plan);
      else plans[index] = plan;
      write(plans);
    },

    /** Writes only when there is such a plan; answers the changed plan. */
    change(test: PlanTest, change: (plan: WeeklyPlan) => void): WeeklyPlan | undefined {
      const plans = read();
      const plan = plans.find(test);
      if (plan) {
        change(plan);
        write(plans);
      }
      return plan;
    },

    remove: (test: PlanTest): void => write(read().filter((plan) => !test(plan))),
  };
}
