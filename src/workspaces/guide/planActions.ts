/*
 * Lets a guide edit a learner's plan in the page state, then store it or return it. Edits replace
 * `plan` while `storedPlan` keeps the copy last read or stored, so the two can be compared. A
 * decision takes two steps: a request records the action, and confirming runs it. The plan is then
 * read again. If another has taken its place, that one is shown and nothing is stored; otherwise
 * the decision is carried out, the draft dropped and the page updated.
 */
import type { WeeklyPlan } from "@/assessment";
import { type DashboardPage, NO_DETAIL, NOT_OWN_LEARNER } from "./dashboardState";
import type { GuideServices } from "./guideServices";
import { getLearnerName, type TherapistLearnerEntry } from "./learners";
import type { PlanDrafts } from "./planDraft";
import { addPlanTask, adjustPlanTaskDifficulty, isAnotherPlan, removePlanTask } from "./planEditing";
import { PLAN_ACTIONS, type PlanReviewAction } from "./planReview";

/**
 * Appended directly to the learner's name, so it must read on from a name.
 */
export const REPLACED = "刚换了新的练习计划，您对旧计划的修改没有保存。请看过新计划再决定。";

const HANDED_OVER = "现在不由您指导，计划和建议没有保存。";

/** Editing a learner's plan and deciding on it. */
export function createPlanActions(page: DashboardPage, services: GuideServices, drafts: PlanDrafts) {
  const { getState, set } = page;
  /** The last one; `end` resolves once it is stored or refused. */
  let decision = { learnerId: "", end: Promise.resolve() };

  // Does nothing while no plan is shown. `storedPlan` is left alone, which is what makes an edit
  // count as unsaved.
  const edit = (change: (plan: WeeklyPlan) => WeeklyPlan) => {
    const { plan } = getState();
    if (plan) set({ plan: change(plan) });
  };

  /** Resolves with the plan as it is now stored; null when the learner has none any more. */
  async function store(
    action: PlanReviewAction,
    plan: WeeklyPlan,
    notes: string,
    current: WeeklyPlan,
  ): Promise<WeeklyPlan | null> {
    // Saving and approving both store the plan and differ only in the status; rejecting returns
    // it, which leaves no plan to show.
    if (action !== "reject") {
      const status = action === "save" ? "therapist_modified" : "approved";
      return services.storePlanReview(plan, status, notes, current);
    }
    await services.returnPlan(plan, notes);
    return null;
  }

  /** The guide's advice stays: it is for the learner, whichever plan it comes with. */
  function showNewPlan(plan: WeeklyPlan): void {
    // With stored notes "A", a text that is still "A" gives way to the new plan's notes, while an
    // edited "B" is kept.
    const { notesText, storedPlan } = getState();
    const isWritten = notesText !== (storedPlan?.therapistNotes ?? "");
    set({ plan, storedPlan: plan, ...(!isWritten && { notesText: plan.therapistNotes ?? "" }) });
  }

  /** What the guide has edited while the plan was being stored stays, to be stored next. */
  function showStored(stored: WeeklyPlan | null, sent: WeeklyPlan): void {
    // Compared by identity, which works because an edit puts a new object in place of the one
    // sent. After a rejection `stored` is null, so the plan is cleared even if it was edited
    // meanwhile.
    const { plan } = getState();
    const isEdited = stored && plan && plan !== sent;
    set({ plan: isEdited ? { ...stored, dailyTasks: plan.dailyTasks } : stored, storedPlan: stored });
  }

  async function decide(action: PlanReviewAction, learner: TherapistLearnerEntry): Promise<void> {
    // Taken before the first await: what is stored is the plan and advice as they were at
    // confirmation, not what is typed later.
    const { plan, storedPlan, notesText } = getState();
    if (!plan || !storedPlan) return;
    // The answers may come after the guide has opened another learner, whose page they must not
    // overwrite.
    const isStillOpen = () => getState().selectedLearner === learner;
    // Set before anything is awaited, so that a second confirmation finds it and stops.
    set({ runningAction: action });
    await page.startOver();
    const { done, failed } = PLAN_ACTIONS[action];
    try {
      // Read just before storing, since the plan may have changed since the page loaded it.
      const current = await services.readLearnerPlan(learner.id);
      if (!current) throw new Error("The learner has no plan any more.");
      if (isAnotherPlan(current, storedPlan, plan)) {
        if (isStillOpen()) showNewPlan(current);
        page.refuse(getLearnerName(learner) + REPLACED);
      } else {
        const stored = await store(action, plan, notesText, current);
        // Must come before `showStored`: that changes the state, and the drafts' subscription then
        // keeps whatever is still unsaved. It also clears the draft when another learner is open
        // by now.
        drafts.dropStored(learner.id, { plan, storedPlan, notesText });
        if (isStillOpen()) {
          showStored(stored, plan);
          set({ success: done });
        }
      }
    } catch (error) {
      console.error("[TherapistDashboard] handleConfirmAction error:", error);
      // Whoever has been replaced meanwhile could try again for ever.
      const isOwnLearner = await services.isOwnLearner(learner.id).catch(() => true);
      // If the ownership check itself fails, the learner counts as the guide's own and the
      // ordinary failure text is shown.
      if (!isOwnLearner && isStillOpen()) {
        set({ ...NO_DETAIL, selectedLearner: learner, detailError: NOT_OWN_LEARNER });
      }
      page.refuse(getLearnerName(learner) + (isOwnLearner ? failed : HANDED_OVER));
    }
    set({ runningAction: null });
  }

  async function confirmPlanAction(): Promise<void> {
    // The question is closed in any case, even when a running action keeps this one from starting.
    const { confirmation: action, selectedLearner, runningAction } = getState();
    set({ confirmation: null });
    if (!action || !selectedLearner || runningAction) return;
    decision = { learnerId: selectedLearner.id, end: decide(action, selectedLearner) };
    await decision.end;
  }

  return {
    // Choosing the open day again closes the picker; another day moves it there.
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
    /** Resolves once no decision on the learner's plan is being stored. */
    async untilDecided(learnerId: string): Promise<void> {
      if (decision.learnerId === learnerId) await decision.end;
    },
  };
}
