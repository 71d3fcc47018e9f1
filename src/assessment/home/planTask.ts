/*
 * Answers whether a plan has anything to open, and supplies a task's name and starting level.
 */
import { getLevelKey, isTrainingId, setAdaptiveLevel, startsAtPlanLevel } from "@/core";
import { getOpenableTasks } from "../plan/planTasks";
import type { PlanTask, WeeklyPlan } from "../plan/types";
import { findTraining } from "../trainingCatalogue";

export const hasTasks = (plan: WeeklyPlan): boolean =>
  Object.values(plan.dailyTasks).some((tasks) => getOpenableTasks(tasks).length > 0);

/**
 * Falls back to the plan's own name when the catalogue has no Traditional one.
 */
export const getTaskName = (task: PlanTask, isCantonese: boolean): string =>
  (isCantonese && findTraining(task.gameId)?.nameHant) || task.name;

export function prepareTask({ gameId, difficulty }: PlanTask): void {
  // A difficulty of 0 or none leaves the stored level untouched.
  if (isTrainingId(gameId) && startsAtPlanLevel(gameId) && difficulty) {
    setAdaptiveLevel(getLevelKey(gameId), difficulty);
  }
}
