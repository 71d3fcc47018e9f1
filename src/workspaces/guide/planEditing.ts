import { AVAILABLE_TRAININGS, type PlanTask, type WeeklyPlan } from "@/assessment";

const NEW_TASK_MINUTES = 10;
const ANY_LEVEL = [1, 5] as const;

const findTraining = (gameId: string) => AVAILABLE_TRAININGS.find((training) => training.gameId === gameId);

export function getDayTasks({ dailyTasks }: WeeklyPlan, day: number): PlanTask[] {
  const tasks = dailyTasks[day];
  return Array.isArray(tasks) ? tasks : [];
}

const withDay = (plan: WeeklyPlan, day: number, tasks: PlanTask[]): WeeklyPlan => ({
  ...plan,
  dailyTasks: { ...plan.dailyTasks, [day]: tasks },
});

/** The trainings that a day doesn't have yet, finished ones included. */
export const getAddableTrainings = (plan: WeeklyPlan, day: number) =>
  AVAILABLE_TRAININGS.filter(({ gameId }) => getDayTasks(plan, day).every((task) => task.gameId !== gameId));

/** The new task begins at its training's lowest level. */
export function addPlanTask(plan: WeeklyPlan, day: number, gameId: string, id: string): WeeklyPlan {
  const training = findTraining(gameId);
  if (!training) return plan;
  const tasks = getDayTasks(plan, day);
  const task: PlanTask = {
    id,
    gameId,
    name: training.name,
    difficulty: training.difficultyRange[0],
    duration: NEW_TASK_MINUTES,
    priority: tasks.length + 1,
    status: "pending",
  };
  return withDay(plan, day, [...tasks, task]);
}

/** Stays within the training's levels, and brings back a level that lies outside. */
export function adjustPlanTaskDifficulty(
  plan: WeeklyPlan,
  day: number,
  taskId: string,
  delta: -1 | 1,
): WeeklyPlan {
  const adjust = (task: PlanTask): PlanTask => {
    const [lowest, highest] = findTraining(task.gameId)?.difficultyRange ?? ANY_LEVEL;
    return { ...task, difficulty: Math.min(highest, Math.max(lowest, task.difficulty + delta)) };
  };
  const tasks = getDayTasks(plan, day).map((task) => (task.id === taskId ? adjust(task) : task));
  return withDay(plan, day, tasks);
}

export const removePlanTask = (plan: WeeklyPlan, day: number, taskId: string): WeeklyPlan =>
  withDay(
    plan,
    day,
    getDayTasks(plan, day).filter(({ id }) => id !== taskId),
  );

const listTasks = ({ dailyTasks }: WeeklyPlan): PlanTask[] =>
  Object.values(dailyTasks).filter(Array.isArray).flat();

/** A plan made anew on the same day has the old one's id, but none of the tasks of its known copies. */
export function isAnotherPlan(plan: WeeklyPlan, ...copies: WeeklyPlan[]): boolean {
  const tasks = listTasks(plan);
  const known = new Set(copies.flatMap(listTasks).map(({ id }) => id));
  return (
    copies.some(({ id }) => id !== plan.id) || (tasks.length > 0 && !tasks.some(({ id }) => known.has(id)))
  );
}

export function countPlanTasks(plan: WeeklyPlan): { done: number; all: number } {
  const tasks = listTasks(plan);
  return { done: tasks.filter(({ status }) => status === "completed").length, all: tasks.length };
}
