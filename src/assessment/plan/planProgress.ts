import { findGameId } from "../trainingCatalogue";
import { getDayIndex, isPlanDay } from "./dates";
import { isMissing, isReturned, type PlanRow } from "./planRows";
import { type PlanStore, warn } from "./planStore";
import { findTask } from "./planTasks";
import type { DailyTasks, PlanTask, PlanTaskStatus, TodayTasks, WeeklyPlan } from "./types";

/** Tells open pages that a plan is new or a task is done, so that none shows yesterday's news. */
export const PLAN_CHANGED_EVENT = "weekly-plan-changed";
export const announcePlanChange = () => globalThis.window?.dispatchEvent(new Event(PLAN_CHANGED_EVENT));

type TaskChange = Pick<PlanTask, "status" | "recordId">;

const hasTickedOff = (dailyTasks: DailyTasks, recordId: string | undefined): boolean =>
  recordId !== undefined && findTask(dailyTasks, (task) => task.recordId === recordId) !== undefined;

/** Today's tasks, and how they are ticked off. */
export function createPlanProgress({ shared }: Pick<PlanStore, "shared">) {
  const { local, table, getNow, canAskBackend, updateRow, keepRow, restoreMissingRow } = shared;

  function findDay(plan: WeeklyPlan | null, moment: Date): TodayTasks {
    const dayIndex = plan ? getDayIndex(plan.weekStart, moment) : 0;
    if (!plan || !isPlanDay(dayIndex)) return { tasks: [], plan: null, dayIndex: 0 };
    const tasks = plan.dailyTasks[dayIndex];
    return { tasks: Array.isArray(tasks) ? tasks : [], plan, dayIndex };
  }

  async function getTodayTasks(userId: string): Promise<TodayTasks> {
    const { plan, isUnread } = await shared.findCurrentPlan(userId);
    return { ...findDay(plan, getNow()), isUnread: isUnread && !plan };
  }

  /** What this device knows, at once: on a poor line the backend's answer takes long. */
  const getTodayCopy = (userId: string): TodayTasks =>
    findDay(shared.findCurrentCopy(userId) ?? null, getNow());

  /** A plan made on this device gets its id from the backend, so its row may bear another one. */
  async function findRow(planId: string, copy: WeeklyPlan | undefined): Promise<PlanRow | null> {
    const read = async (columns: Record<string, string>) =>
      (await table().select().match(columns).throwOnError().maybeSingle<PlanRow>()).data;
    const row = await read({ id: planId });
    if (row || !copy) return row;
    const key = { user_id: copy.userId, week_start: copy.weekStart };
    const sameWeek = await read(key);
    if (!isMissing(copy, sameWeek)) return sameWeek;
    await restoreMissingRow(copy);
    return read(key);
  }

  async function updateRowTask(planId: string, taskId: string, change: TaskChange): Promise<void> {
    const copy = local.find((plan) => plan.id === planId);
    const ownTask = copy && findTask(copy.dailyTasks, (task) => task.id === taskId);
    const row = await findRow(planId, copy);
    if (!row) {
      const details = { planId, userId: copy?.userId, weekStart: copy?.weekStart };
      return warn("The task was updated on this device only: the backend has no such plan.", details);
    }
    const dailyTasks = row.plan_data ?? {};
    const task =
      findTask(dailyTasks, ({ id }) => id === taskId) ??
      // A plan made anew or edited elsewhere holds the same training under another id.
      findTask(
        dailyTasks,
        (other) => Boolean(ownTask?.gameId) && other.gameId === ownTask?.gameId && other.status === "pending",
      );
    if (!task || hasTickedOff(dailyTasks, change.recordId)) return;
    Object.assign(task, change);
    const changes = { plan_data: dailyTasks, updated_at: getNow().toISOString() };
    if ((await updateRow(row.id, changes)) && copy) await keepRow({ ...row, ...changes });
  }

  async function updateTaskStatus(
    planId: string,
    taskId: string,
    status: PlanTaskStatus,
    recordId?: string,
  ): Promise<void> {
    const change = { status, recordId };
    const isHere = (plan: WeeklyPlan) =>
      plan.id === planId && Boolean(findTask(plan.dailyTasks, (task) => task.id === taskId));
    const copy = local.change(isHere, (plan) => {
      Object.assign(findTask(plan.dailyTasks, (task) => task.id === taskId)!, change);
      plan.updatedAt = getNow().toISOString();
    });
    announcePlanChange();
    try {
      if (await canAskBackend(copy?.userId)) await updateRowTask(planId, taskId, change);
    } catch (error) {
      warn("The task was updated on this device only:", error);
    }
  }

  async function tickOff(
    userId: string,
    moduleNameOrViewId: string,
    endedAt: Date,
    recordId?: string,
  ): Promise<boolean> {
    const { plan: current, isUnread } = await shared.findCurrentPlan(userId, endedAt);
    const { tasks, plan } = findDay(current, endedAt);
    if (plan?.id && !isReturned(plan) && !hasTickedOff(plan.dailyTasks, recordId)) {
      const gameId = findGameId(moduleNameOrViewId);
      const task = tasks.find((candidate) => candidate.gameId === gameId && candidate.status === "pending");
      if (task) await updateTaskStatus(plan.id, task.id, "completed", recordId);
    }
    return !isUnread;
  }

  let lastTick: Promise<unknown> = Promise.resolve();

  /**
   * One saved training ticks off one task of the day on which it ended. One after the other, so that two never tick the
   * same one. Several tabs and devices may say so of one training: its record names it. Answers whether the plan could be
   * read; otherwise it must be told again.
   */
  function markModuleCompleted(
    userId: string,
    moduleNameOrViewId: string,
    endedAt: Date = getNow(),
    recordId?: string,
  ): Promise<boolean> {
    const tick = () => tickOff(userId, moduleNameOrViewId, endedAt, recordId);
    const ticked = lastTick.then(tick, tick);
    lastTick = ticked;
    return ticked;
  }

  return { getTodayTasks, getTodayCopy, updateTaskStatus, markModuleCompleted };
}
