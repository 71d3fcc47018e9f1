import { isTrainingView, type ViewState } from "@/core";
import { isPlanDay } from "./dates";
import type { DailyTasks, PlanTask, WeeklyPlan } from "./types";

/** All tasks, the first day's first: number-like keys come in ascending order by themselves. */
const listTasks = (dailyTasks: DailyTasks): PlanTask[] =>
  Object.values(dailyTasks).filter(Array.isArray).flat();

export type OpenableTask = PlanTask & { gameId: ViewState };

const isOpenable = (task: PlanTask | null): task is OpenableTask => isTrainingView(task?.gameId as ViewState);

/** A learner sees only tasks that lead somewhere. */
export const getOpenableTasks = (tasks: readonly PlanTask[] | undefined): OpenableTask[] =>
  Array.isArray(tasks) ? tasks.filter(isOpenable) : [];

/**
 * Earlier versions stored trainings that the plan writer had invented, and days after the last. Nobody could ever finish
 * such a plan. A training that has become a part of others still opens their menu.
 */
export const withoutInvented = (dailyTasks: DailyTasks): DailyTasks =>
  Object.fromEntries(
    Object.entries(dailyTasks)
      .filter(([day]) => isPlanDay(Number(day)))
      .map(([day, tasks]) => [day, Array.isArray(tasks) ? tasks.filter(isOpenable) : tasks]),
  );

export const findTask = (dailyTasks: DailyTasks, test: (task: PlanTask) => boolean): PlanTask | undefined =>
  listTasks(dailyTasks).find(test);

/** Marks as completed what the other copy of the plan has completed. Answers whether that changed anything. */
export function takeOverCompleted(plan: WeeklyPlan, other: WeeklyPlan | undefined): boolean {
  const completed = new Map(
    listTasks(other?.dailyTasks ?? {})
      .filter((task) => task.status === "completed")
      .map((task) => [task.id, task.recordId]),
  );
  const missed = listTasks(plan.dailyTasks).filter(
    (task) => task.status === "pending" && completed.has(task.id),
  );
  for (const task of missed) {
    task.status = "completed";
    task.recordId = completed.get(task.id);
  }
  return missed.length > 0;
}

/**
 * The edited tasks, with those that the learner finished meanwhile just as they were finished: also one that the edit
 * had removed.
 */
export function keepCompleted(edited: DailyTasks, stored: DailyTasks): DailyTasks {
  const merged = { ...edited };
  for (const [day, storedTasks] of Object.entries(stored)) {
    if (!Array.isArray(storedTasks)) continue;
    const tasks = [...(edited[day] ?? [])];
    for (const [place, task] of storedTasks.entries()) {
      if (task.status !== "completed") continue;
      const index = tasks.findIndex(({ id }) => id === task.id);
      if (index < 0) tasks.splice(place, 0, task);
      else tasks[index] = task;
    }
    merged[day] = tasks;
  }
  return merged;
}
