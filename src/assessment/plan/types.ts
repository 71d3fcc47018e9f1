/** Nothing skips a task today; plans of earlier versions have skipped ones. */
export type PlanTaskStatus = "pending" | "completed" | "skipped";

/**
 * "auto_approved": the learner has no guide. "pending": the guide hasn't looked yet. A guide then approves the plan,
 * changes it or returns it ("rejected").
 */
export type PlanApprovalStatus = "pending" | "auto_approved" | "approved" | "therapist_modified" | "rejected";

export interface PlanTask {
  id: string;
  /** The view of the training; empty when the plan writer named none. */
  gameId: string;
  /** In simplified script. */
  name: string;
  difficulty: number;
  /** Minutes. */
  duration: number;
  /** Stored only: tasks are shown in the order of their list. */
  priority: number;
  status: PlanTaskStatus;
  /** The saved training that ticked it off. */
  recordId?: string;
}

/** By day of the plan, "0" to "6"; a day without a list is free. */
export type DailyTasks = Record<string, PlanTask[]>;

export interface WeeklyPlan {
  /** Made on this device, and replaced by the row's id once the backend has the plan. */
  id: string;
  userId: string;
  /** The plan's first day, YYYY-MM-DD: the day it was made, not a Monday. */
  weekStart: string;
  dailyTasks: DailyTasks;
  /** The plan writer's explanation, for the guide. */
  aiReport: string;
  /** Always null, and missing as long as the backend has never had the plan. */
  cognitiveProfile?: unknown;
  approvalStatus: PlanApprovalStatus;
  /** User id of the guide who wrote the notes; without notes, of the one at the time when the plan was made. */
  therapistId?: string;
  therapistNotes?: string;
  /** Time of the guide's last decision, also of a rejection. */
  approvedAt?: string;
  createdAt: string;
  updatedAt: string;
}

export interface TodayTasks {
  tasks: PlanTask[];
  plan: WeeklyPlan | null;
  /** 0 on the plan's first day. */
  dayIndex: number;
  /** The backend gave no answer, and this device has no plan for today: there may be one all the same. */
  isUnread?: boolean;
}
