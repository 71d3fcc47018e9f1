import { useCallback, useEffect, useState } from "react";
import { startViewTimer } from "@/core";
import {
  generateWeeklyPlan,
  getTodayTasks,
  PLAN_CHANGED_EVENT,
  type PlanApprovalStatus,
  type TodayTasks,
} from "../trainingPlanService";
import { hasTasks } from "./planTask";

const POLL_MS = 30_000;
const NOTICE_MS = 5000;
const NO_PLAN: TodayTasks = { tasks: [], plan: null, dayIndex: 0 };

/** A plan that the guide returned, or that has no task on any day, makes room for a new one. */
export const isUsable = ({ plan }: TodayTasks): boolean =>
  plan !== null && plan.approvalStatus !== "rejected" && hasTasks(plan);

/** Today's part of the learner's plan, kept up to date while the page is open. */
export function useTodayPlan(userId: string | undefined) {
  const [today, setToday] = useState(NO_PLAN);
  const [isLoading, setLoading] = useState(true);
  const [isGenerating, setGenerating] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** The guide's decision, while its notice is shown. */
  const [decision, setDecision] = useState<PlanApprovalStatus | null>(null);

  useEffect(() => {
    let isCurrent = true;
    let status: PlanApprovalStatus | undefined;
    setToday(NO_PLAN);
    setFailed(false);
    setLoading(userId !== undefined);
    if (userId === undefined) return;

    async function load(isPoll: boolean) {
      const next = await getTodayTasks(userId!);
      if (!isCurrent || (isPoll && !next.plan)) return;
      if (isPoll && status && next.plan?.approvalStatus !== status) {
        setDecision(next.plan!.approvalStatus);
      }
      status = next.plan?.approvalStatus;
      setToday(next);
    }

    const reload = () =>
      load(false)
        .catch((error) => console.error("[Dashboard] loadTodayPlan error:", error))
        .finally(() => isCurrent && setLoading(false));
    void reload();
    const poll = setInterval(() => status && load(true).catch(() => {}), POLL_MS);
    window.addEventListener(PLAN_CHANGED_EVENT, reload);
    return () => {
      isCurrent = false;
      clearInterval(poll);
      window.removeEventListener(PLAN_CHANGED_EVENT, reload);
    };
  }, [userId]);

  useEffect(() => (decision ? startViewTimer(() => setDecision(null), NOTICE_MS) : undefined), [decision]);

  const generate = useCallback(async () => {
    if (userId === undefined) return;
    setGenerating(true);
    setFailed(false);
    try {
      // The guide may have filled or approved a plan since this page last looked.
      const present = await getTodayTasks(userId);
      if (isUsable(present)) {
        console.info("[Dashboard] 本周方案已存在，跳过重复生成");
        setToday(present);
      } else {
        const plan = await generateWeeklyPlan(userId);
        setToday({ tasks: plan.dailyTasks[0] ?? [], plan, dayIndex: 0 });
        setFailed(!hasTasks(plan));
      }
    } catch (error) {
      console.error("[Dashboard] generateWeeklyPlan error:", error);
      setFailed(true);
    }
    setGenerating(false);
  }, [userId]);

  // A plan that arrives after its learner has signed out is nobody's here.
  const shown = today.plan?.userId === userId ? today : NO_PLAN;
  return {
    ...shown,
    isUsable: isUsable(shown),
    isLoading,
    isGenerating,
    hasFailed,
    generate,
    decision,
    closeDecision: () => setDecision(null),
  };
}

export type TodayPlan = ReturnType<typeof useTodayPlan>;
