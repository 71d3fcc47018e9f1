import {
  getLevelKey,
  isTrainingId,
  setAdaptiveLevel,
  startsAtPlanLevel,
  VIEW_IDS,
  type ViewState,
} from "@/core";
import type { PlanTask, WeeklyPlan } from "../plan/types";
import { findTraining } from "../trainingCatalogue";

type OpenableTask = PlanTask & { gameId: ViewState };

/** The plan writer may invent trainings; a learner sees only tasks that lead somewhere. */
export const getOpenableTasks = (tasks: readonly PlanTask[] | undefined): OpenableTask[] =>
  Array.isArray(tasks)
    ? tasks.filter((task): task is OpenableTask => VIEW_IDS.includes(task.gameId as ViewState))
    : [];

export const hasTasks = (plan: WeeklyPlan): boolean =>
  Object.values(plan.dailyTasks).some((tasks) => getOpenableTasks(tasks).length > 0);

export const getTaskName = (task: PlanTask, isCantonese: boolean): string =>
  (isCantonese && findTraining(task.gameId)?.nameHant) || task.name;

export function prepareTask({ gameId, difficulty }: PlanTask): void {
  if (isTrainingId(gameId) && startsAtPlanLevel(gameId) && difficulty) {
    setAdaptiveLevel(getLevelKey(gameId), difficulty);
  }
}
