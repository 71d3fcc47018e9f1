import {
  type AccountService,
  accountService,
  type BackendClient,
  backendClient,
  type DeviceStore,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
  isUuid,
} from "@/core";
import { addDays, getDayIndex, getWeekStart, isPlanDay, PLAN_DAYS, toLocalDate } from "./dates";
import { createLocalPlans, isSamePlanAs } from "./localPlans";
import { isMissing, isPlanRow, type PlanRow, toPlan, toPlanRow } from "./planRows";
import { takeOverCompleted } from "./planTasks";
import type { PlanApprovalStatus, WeeklyPlan } from "./types";

interface PlanDeps {
  client: BackendClient;
  isBackendConfigured: boolean;
  store: DeviceStore;
  now: () => number;
  accounts: Pick<AccountService, "hasValidSession">;
}

export const warn = (message: string, ...details: unknown[]): void =>
  console.warn(`[trainingPlanService] ${message}`, ...details);

const isTableMissing = (error: { code?: string; message?: string }, status: number) =>
  error.code === "42P01" || status === 404 || /relation|does not exist/.test(error.message ?? "");

/** Weekly plans: on the device first, then in the backend, whose trouble never fails an operation. */
export function createPlanStore(given: Partial<PlanDeps> = {}) {
  const deps: PlanDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    store: getDeviceStore(),
    now: Date.now,
    accounts: accountService,
    ...given,
  };
  const local = createLocalPlans(deps.store);
  const getNow = () => new Date(deps.now());
  const table = () => deps.client.from("aphasia_training_plans");
  let hasTable = true;

  const isKeptInBackend = (userId: string | undefined): boolean =>
    deps.isBackendConfigured && hasTable && (userId === undefined || isUuid(userId));

  /** Without a session the backend shows no rows at all, which would look like a learner without a plan. */
  const canAskBackend = async (userId: string | undefined): Promise<boolean> =>
    isKeptInBackend(userId) && (await deps.accounts.hasValidSession());

  function noteMissingTable(error: { code?: string; message?: string } | null, status: number): void {
    if (!error || !isTableMissing(error, status)) return;
    hasTable = false;
    warn(
      'The table "aphasia_training_plans" does not exist. Plans stay on this device until the next start; run the backend\'s migrations to create it.',
    );
  }

  async function updateRow(id: string, changes: Partial<PlanRow>): Promise<boolean> {
    const { data, error } = await table().update(changes).eq("id", id).select("id");
    // A row that is gone, or no longer this account's to change, is no error to the backend.
    const isChanged = Boolean(data?.length);
    if (!isChanged) warn("The plan was changed on this device only:", error);
    return isChanged;
  }

  /**
   * The backend's plan replaces the copy on this device. What was finished here while the backend was out of reach stays
   * finished, and the backend is told.
   */
  async function keepRow(row: PlanRow): Promise<WeeklyPlan> {
    const plan = toPlan(row);
    const hasNews = takeOverCompleted(plan, local.find(isSamePlanAs(plan)));
    local.put(plan);
    if (hasNews) await updateRow(row.id, { plan_data: plan.dailyTasks, updated_at: getNow().toISOString() });
    return plan;
  }

  async function savePlan(plan: WeeklyPlan): Promise<void> {
    local.put(plan);
    if (!(await canAskBackend(plan.userId))) return;
    try {
      const { data, error } = await table()
        .upsert(toPlanRow(plan, getNow().toISOString()), { onConflict: "user_id,week_start" })
        .select()
        .single<PlanRow>();
      if (error) return warn("The plan was saved on this device only:", error);
      if (local.find(isSamePlanAs(plan))) await keepRow(data);
      Object.assign(plan, { id: data.id, createdAt: data.created_at, updatedAt: data.updated_at });
    } catch (error) {
      warn("The plan was saved on this device only:", error);
    }
  }

  async function getWeekPlan(
    userId: string,
    weekStart: string = getWeekStart(getNow()),
  ): Promise<WeeklyPlan | null> {
    try {
      if (await canAskBackend(userId)) {
        const { data, error, status } = await table()
          .select()
          .eq("user_id", userId)
          .eq("week_start", weekStart)
          .maybeSingle<PlanRow>();
        if (data) return await keepRow(data);
        noteMissingTable(error, status);
      }
    } catch (error) {
      warn("The week's plan could not be read:", error);
    }
    return local.find(isSamePlanAs({ userId, weekStart })) ?? null;
  }

  /** The newest plan in the backend that covers a day; null when there is none, undefined when nobody can tell. */
  async function readCurrentRow(userId: string, today = getNow()): Promise<PlanRow | null | undefined> {
    if (!(await canAskBackend(userId))) return undefined;
    const { data, error, status } = await table()
      .select()
      .eq("user_id", userId)
      .gte("week_start", toLocalDate(addDays(today, 1 - PLAN_DAYS)))
      .lte("week_start", toLocalDate(today))
      .order("created_at", { ascending: false })
      .limit(1)
      // Trying again takes seconds: worth it only when there is nothing to show meanwhile.
      .retry(!findCurrentCopy(userId, today))
      .maybeSingle<PlanRow>();
    noteMissingTable(error, status);
    return error || (data && !isPlanRow(data)) ? undefined : data;
  }

  function findCurrentCopy(userId: string, today = getNow()): WeeklyPlan | undefined {
    return local
      .read()
      .filter((plan) => plan.userId === userId && isPlanDay(getDayIndex(plan.weekStart, today)))
      .reduce<WeeklyPlan | undefined>(
        (newest, plan) => (newest && (newest.createdAt ?? "") >= (plan.createdAt ?? "") ? newest : plan),
        undefined,
      );
  }

  const isSignedIn = async (userId: string): Promise<boolean> =>
    (await deps.client.auth.getSession()).data.session?.user.id === userId;

  /** For a plan that the backend doesn't have, though it could be asked. */
  async function restoreMissingRow(plan: WeeklyPlan): Promise<void> {
    // It had the plan once. An earlier version removes a plan that a guide returns: sending it again would undo that.
    const wasReturned = plan.therapistId && plan.cognitiveProfile !== undefined;
    if (!wasReturned) return savePlan(plan);
    plan.approvalStatus = "rejected";
    local.put(plan);
  }

  /**
   * A learner's own plan. `isUnread`: the backend gave no answer and may have another plan than this device knows.
   */
  async function findCurrentPlan(
    userId: string,
    today = getNow(),
  ): Promise<{ plan: WeeklyPlan | null; isUnread: boolean }> {
    let row: PlanRow | null | undefined;
    try {
      row = await readCurrentRow(userId, today);
      // Who signed out meanwhile was answered like a stranger, to whom there are no plans.
      if (!row && !(await isSignedIn(userId))) row = undefined;
      const copy = findCurrentCopy(userId, today);
      // After a failed read the row may well exist, with the guide's changes in it.
      if (copy && row !== undefined && isMissing(copy, row)) {
        await restoreMissingRow(copy);
        return { plan: copy, isUnread: false };
      }
      if (row) return { plan: await keepRow(row), isUnread: false };
    } catch (error) {
      warn("The current plan could not be read:", error);
    }
    return {
      plan: findCurrentCopy(userId, today) ?? null,
      isUnread: row === undefined && isKeptInBackend(userId),
    };
  }

  const getCurrentPlan = async (userId: string, today?: Date): Promise<WeeklyPlan | null> =>
    (await findCurrentPlan(userId, today)).plan;

  /** Answers whether the decision reached the backend, and with it the learner. */
  async function updatePlanApproval(
    planId: string,
    status: PlanApprovalStatus,
    notes?: string,
  ): Promise<boolean> {
    const time = getNow().toISOString();
    const copy = local.change(
      (plan) => plan.id === planId,
      (plan) => {
        Object.assign(plan, { approvalStatus: status, approvedAt: time, updatedAt: time });
        if (notes !== undefined) plan.therapistNotes = notes;
      },
    );
    try {
      if (!(await canAskBackend(copy?.userId))) return false;
      return await updateRow(planId, {
        approval_status: status,
        approved_at: time,
        updated_at: time,
        ...(notes !== undefined && { therapist_notes: notes }),
      });
    } catch (error) {
      warn("The decision on the plan was saved on this device only:", error);
      return false;
    }
  }

  /** Answers whether the plan is gone from the backend, too. */
  async function clearPlan(planId: string, userId: string): Promise<boolean> {
    local.remove((plan) => plan.id === planId);
    try {
      if (!(await canAskBackend(userId))) return false;
      const { error } = await table().delete().eq("id", planId).eq("user_id", userId);
      if (error) warn("The plan was removed from this device only:", error);
      return !error;
    } catch (error) {
      warn("The plan was removed from this device only:", error);
      return false;
    }
  }

  return {
    savePlan,
    getWeekPlan,
    getCurrentPlan,
    updatePlanApproval,
    clearPlan,
    /** What the ticking of tasks and the guide's review share with the plans. */
    shared: {
      local,
      table,
      getNow,
      canAskBackend,
      updateRow,
      readCurrentRow,
      keepRow,
      restoreMissingRow,
      findCurrentCopy,
      findCurrentPlan,
    },
  };
}

export type PlanStore = ReturnType<typeof createPlanStore>;
