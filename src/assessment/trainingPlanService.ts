import type { PlanOptions } from "./plan/generation";
import { announcePlanChange, createPlanProgress } from "./plan/planProgress";
import { createPlanReview } from "./plan/planReview";
import { createPlanStore } from "./plan/planStore";
import type { WeeklyPlan } from "./plan/types";

export { getPlanDayLabel, getWeekStart, PLAN_DAYS, toLocalDate } from "./plan/dates";
export type { PlanOptions } from "./plan/generation";
export { PLAN_CHANGED_EVENT } from "./plan/planProgress";
export type * from "./plan/types";
export { AVAILABLE_TRAININGS, type TrainingCatalogueEntry } from "./trainingCatalogue";

const store = /* @__PURE__ */ createPlanStore();

export const { savePlan, getWeekPlan, getCurrentPlan, updatePlanApproval, clearPlan } = store;
export const { getTodayTasks, getTodayCopy, updateTaskStatus, markModuleCompleted } =
  /* @__PURE__ */ createPlanProgress(store);
export const { readLearnerPlan, readAdvice, storeNewPlan, storePlanReview, returnPlan } =
  /* @__PURE__ */ createPlanReview(store);

const running = new Map<string, Promise<WeeklyPlan>>();

/**
 * Writing a plan takes up to a minute: who asks again meanwhile gets the same one. The plan writer's code is loaded only
 * here, since most visits need none of it.
 */
export function generateWeeklyPlan(userId: string, options: PlanOptions = {}): Promise<WeeklyPlan> {
  const generate = async () => {
    const { createPlanGeneration } = await import("./plan/generation");
    const plan = await createPlanGeneration({ savePlan, getWeekPlan })(userId, options);
    announcePlanChange();
    return plan;
  };
  const plan = running.get(userId) ?? generate().finally(() => running.delete(userId));
  running.set(userId, plan);
  return plan;
}

/** Made by the guide for a learner who has none. Like all that a guide does, it fails when the backend doesn't take it. */
export async function makeLearnerPlan(learnerId: string): Promise<WeeklyPlan | null> {
  const { createPlanGeneration } = await import("./plan/generation");
  const generate = createPlanGeneration({ savePlan: storeNewPlan, getWeekPlan: async () => null });
  await generate(learnerId, await readAdvice(learnerId));
  return readLearnerPlan(learnerId);
}
