import type { WeeklyPlan } from "@/assessment";
import type { DashboardPage } from "./dashboardState";
import type { GuideServices } from "./guideServices";
import { getLearnerName } from "./learners";
import { addPlanTask, adjustPlanTaskDifficulty, removePlanTask } from "./planEditing";

/** What the guide may do with a plan, and what is asked before. */
export const PLAN_ACTIONS = {
  save: {
    button: "保存修改",
    title: "确认保存修改",
    message: "保存修改后将推送给练习者，确认继续？",
    done: "修改已保存，练习者半分钟内就能看到。",
    failed: "的练习计划没有保存，请稍后重试。",
  },
  approve: {
    button: "批准",
    title: "确认通过计划",
    message: "通过后练习者将按此计划进行练习，确认继续？",
    done: "计划已批准，练习者半分钟内就能看到。",
    failed: "的练习计划没有批准，请稍后重试。",
  },
  reject: {
    button: "拒绝",
    title: "确认退回计划",
    message: "退回后练习者的当前计划将被清空，练习者可重新制定计划。确认继续？",
    done: "计划已退回，练习者可以重新制定。",
    failed: "的练习计划没有退回，请稍后重试。",
  },
} as const;

export type PlanReviewAction = keyof typeof PLAN_ACTIONS;

/** Editing a learner's plan and deciding on it. */
export function createPlanActions(
  page: DashboardPage,
  services: GuideServices,
  reload: (learnerId: string) => Promise<void>,
) {
  const { getState, set } = page;

  const edit = (change: (plan: WeeklyPlan) => WeeklyPlan) => {
    const { plan } = getState();
    if (plan) set({ plan: change(plan) });
  };

  /** Resolves with the plan as it is now stored; null when the learner has none any more. */
  async function store(
    action: PlanReviewAction,
    plan: WeeklyPlan,
    notes: string,
  ): Promise<WeeklyPlan | null> {
    if (action !== "reject")
      return services.storePlanReview(plan, action === "save" ? "therapist_modified" : "approved", notes);
    await services.returnPlan(plan, notes);
    return null;
  }

  async function confirmPlanAction(): Promise<void> {
    const { confirmation: action, plan, notesText, selectedLearner, runningAction } = getState();
    set({ confirmation: null });
    if (!action || !plan?.id || !selectedLearner || runningAction) return;
    set({ runningAction: action });
    await page.startOver();
    const texts = PLAN_ACTIONS[action];
    try {
      const stored = await store(action, plan, notesText);
      const shown = getState();
      if (shown.selectedLearner === selectedLearner) {
        // What the guide has edited meanwhile stays, to be stored next.
        const isEdited = stored && shown.plan && shown.plan !== plan;
        set({
          plan: isEdited ? { ...stored, dailyTasks: shown.plan!.dailyTasks } : stored,
          success: texts.done,
        });
      } else if (shown.selectedLearner?.id === selectedLearner.id) {
        // Left and opened again: what was read then may be the plan from before.
        void reload(selectedLearner.id);
      }
    } catch (error) {
      console.error("[TherapistDashboard] handleConfirmAction error:", error);
      page.refuse(getLearnerName(selectedLearner) + texts.failed);
    }
    set({ runningAction: null });
  }

  return {
    toggleTaskPicker: (day: number) => set({ addTaskDay: getState().addTaskDay === day ? null : day }),
    addPlanTask(day: number, gameId: string) {
      edit((plan) => addPlanTask(plan, day, gameId, services.newId()));
      set({ addTaskDay: null });
    },
    adjustPlanTaskDifficulty: (day: number, taskId: string, delta: -1 | 1) =>
      edit((plan) => adjustPlanTaskDifficulty(plan, day, taskId, delta)),
    removePlanTask: (day: number, taskId: string) => edit((plan) => removePlanTask(plan, day, taskId)),
    requestPlanConfirmation: (action: PlanReviewAction) => set({ confirmation: action }),
    confirmPlanAction,
  };
}
