import { useCallback, useEffect, useState } from "react";
import { startViewTimer } from "@/core";
import { useRetries } from "@/core/ui";
import { isReturned } from "../plan/planRows";
import {
  generateWeeklyPlan,
  getTodayCopy,
  getTodayTasks,
  PLAN_CHANGED_EVENT,
  type PlanApprovalStatus,
  type TodayTasks,
} from "../trainingPlanService";
import { hasTasks } from "./planTask";
import { useDay } from "./useDay";

const POLL_MS = 30_000;
const NOTICE_MS = 5000;

/** A plan that the guide returned, or that has no task on any day, makes room for a new one. */
const isUsable = ({ plan }: TodayTasks): boolean => plan !== null && !isReturned(plan) && hasTasks(plan);

/** Today's part of the learner's plan, kept up to date while the page is open. */
export function useTodayPlan(userId: string) {
  const day = useDay();
  const [today, setToday] = useState<TodayTasks>(() => getTodayCopy(userId));
  const [isLoading, setLoading] = useState(today.plan === null);
  const [isGenerating, setGenerating] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** The guide's decision, while its notice is shown. */
  const [decision, setDecision] = useState<PlanApprovalStatus | null>(null);

  const load = useCallback(
    () =>
      getTodayTasks(userId)
        .then(setToday)
        .catch((error) => console.error("[Dashboard] loadTodayPlan error:", error))
        .finally(() => setLoading(false)),
    [userId],
  );
  useRetries(Boolean(today.isUnread), load);

  // Another day has other tasks, and a plan's eighth day none.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    void load();
    window.addEventListener(PLAN_CHANGED_EVENT, load);
    return () => window.removeEventListener(PLAN_CHANGED_EVENT, load);
  }, [load, day]);

  const status = today.plan?.approvalStatus;
  useEffect(() => {
    async function pollPlanApproval() {
      const read = await getTodayTasks(userId);
      if (!read.plan) return;
      // The first plan is nobody's decision: the learner has made it on another device.
      if (status && read.plan.approvalStatus !== status) setDecision(read.plan.approvalStatus);
      setToday(read);
    }
    // The next poll makes up for a failed one.
    const poll = setInterval(() => void pollPlanApproval().catch(() => {}), POLL_MS);
    return () => clearInterval(poll);
  }, [userId, status]);

  useEffect(() => (decision ? startViewTimer(() => setDecision(null), NOTICE_MS) : undefined), [decision]);

  async function requestPlanGeneration() {
    setGenerating(true);
    setFailed(false);
    try {
      // The guide may have filled or approved a plan since this page last looked.
      const present = await getTodayTasks(userId);
      if (isUsable(present) || present.isUnread) {
        console.info("[Dashboard] 本周方案已存在，跳过重复生成");
        setToday(present);
      } else {
        const { therapistNotes, therapistId } = present.plan ?? {};
        const plan = await generateWeeklyPlan(userId, { therapistNotes, therapistId });
        setToday({ tasks: plan.dailyTasks[0] ?? [], plan, dayIndex: 0 });
        setFailed(!hasTasks(plan));
      }
    } catch (error) {
      console.error("[Dashboard] generateWeeklyPlan error:", error);
      setFailed(true);
    }
    setGenerating(false);
  }

  return {
    ...today,
    isUsable: isUsable(today),
    isLoading,
    isGenerating,
    hasFailed,
    requestPlanGeneration,
    load,
    decision,
    closeDecision: () => setDecision(null),
  };
}

export type TodayPlanState = ReturnType<typeof useTodayPlan>;
