import { findTask, withoutInvented } from "./planTasks";
import type { DailyTasks, PlanApprovalStatus, WeeklyPlan } from "./types";

/** A row of "aphasia_training_plans". */
export interface PlanRow {
  id: string;
  user_id: string;
  week_start: string;
  plan_data: DailyTasks | null;
  ai_report: string | null;
  cognitive_profile: unknown;
  approval_status: PlanApprovalStatus;
  therapist_id: string | null;
  therapist_notes: string | null;
  approved_at: string | null;
  created_at: string;
  updated_at: string;
}

/** A proxy on the way may answer an object of its own. */
export const isPlanRow = ({ id, user_id, week_start }: Partial<PlanRow>): boolean =>
  Boolean(id && user_id && week_start);

/** A guide has returned it: it is no plan any more, only the advice that came with it counts. */
export const isReturned = ({ approvalStatus }: Pick<WeeklyPlan, "approvalStatus">): boolean =>
  approvalStatus === "rejected";

export const toPlan = (row: PlanRow): WeeklyPlan => ({
  id: row.id,
  userId: row.user_id,
  weekStart: row.week_start,
  dailyTasks: withoutInvented(row.plan_data ?? {}),
  aiReport: row.ai_report ?? "",
  cognitiveProfile: row.cognitive_profile ?? null,
  approvalStatus: row.approval_status,
  therapistId: row.therapist_id ?? undefined,
  therapistNotes: row.therapist_notes ?? undefined,
  approvedAt: row.approved_at ?? undefined,
  createdAt: row.created_at,
  updatedAt: row.updated_at,
});

/**
 * Whether the backend lacks this device's plan: it has no row for it, or only that of a plan which a guide had returned
 * before this one was made.
 */
export function isMissing(plan: WeeklyPlan, row: PlanRow | null): boolean {
  if (!row) return true;
  if (!isReturned(toPlan(row)) || plan.cognitiveProfile !== undefined) return false;
  // With the same tasks it is the returned plan, whose answer once got lost on the way.
  return !findTask(plan.dailyTasks, ({ id }) => !!findTask(row.plan_data ?? {}, (task) => task.id === id));
}

/** Without id and creation time, which the backend gives and keeps. */
export const toPlanRow = (plan: WeeklyPlan, updatedAt: string): Omit<PlanRow, "id" | "created_at"> => ({
  user_id: plan.userId,
  week_start: plan.weekStart,
  plan_data: plan.dailyTasks,
  ai_report: plan.aiReport || null,
  cognitive_profile: null,
  approval_status: plan.approvalStatus,
  therapist_id: plan.therapistId || null,
  therapist_notes: plan.therapistNotes || null,
  approved_at: plan.approvedAt || null,
  updated_at: updatedAt,
});
