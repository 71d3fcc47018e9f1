import {
  getLevelKey,
  isTrainingId,
  setAdaptiveLevel,
  type TrainingId,
  VIEW_IDS,
  type ViewState,
} from "@/core";
import type { PlanTask, WeeklyPlan } from "../plan/types";
import { findTraining } from "../trainingCatalogue";

/** A task of these starts at the plan's level; any other training goes on where the learner was. */
const STARTS_AT_PLAN_LEVEL: readonly string[] = [
  "LISTENING_WORD",
  "LISTENING_SEMANTIC",
  "LISTENING_SENTENCE",
  "LISTENING_FUNCTIONAL",
  "EXPRESSION_INTENT",
  "EXPRESSION_NAMING",
  "EXPRESSION_FILL_BLANK",
  "EXPRESSION_SENTENCE",
  "EXPRESSION_STRUCTURE",
  "READING_WORD",
  "READING_WORD_FORM",
  "READING_PARAGRAPH",
  "READING_FUNCTIONAL_LIFE",
  "SPEECH_TONE",
  "SPEECH_TONGUE_TWISTER",
] satisfies TrainingId[];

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
  if (isTrainingId(gameId) && STARTS_AT_PLAN_LEVEL.includes(gameId) && difficulty) {
    setAdaptiveLevel(getLevelKey(gameId), difficulty);
  }
}
