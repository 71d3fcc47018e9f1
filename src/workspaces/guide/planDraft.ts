import type { WeeklyPlan } from "@/assessment";
import type { DashboardPage, DashboardState } from "./dashboardState";
import { isAnotherPlan } from "./planEditing";

type Work = Pick<DashboardState, "plan" | "storedPlan" | "notesText">;
type PlanDraft = Work & { plan: WeeklyPlan; storedPlan: WeeklyPlan };

/** The latest page writes them, so that an older one's late answers undo nothing. By guide and learner. */
export type PlanDraftKeeper = { page?: DashboardPage; drafts?: Map<string, PlanDraft> };

const isAdviceWritten = ({ notesText, storedPlan }: Work): boolean =>
  notesText !== (storedPlan?.therapistNotes ?? "");

const areTasksEdited = ({ plan, storedPlan }: Work): boolean =>
  JSON.stringify(plan?.dailyTasks) !== JSON.stringify(storedPlan?.dailyTasks);

export const hasUnsavedPlan = (work: Work): boolean =>
  work.plan !== null && (isAdviceWritten(work) || areTasksEdited(work));

/** What guides have changed and not stored outlasts the sign-out that comes by itself after half an hour. */
export function createPlanDrafts(
  page: DashboardPage,
  keeper: PlanDraftKeeper,
  getGuideId: () => string | undefined,
) {
  keeper.page = page;
  keeper.drafts ??= new Map();
  const { drafts } = keeper;
  const keyOf = (learnerId: string) => `${getGuideId()} ${learnerId}`;

  page.subscribe(() => {
    const { selectedLearner, plan, storedPlan, notesText } = page.getState();
    if (keeper.page !== page || !getGuideId() || !selectedLearner || !plan || !storedPlan) return;
    const draft = { plan, storedPlan, notesText };
    if (hasUnsavedPlan(draft)) drafts.set(keyOf(selectedLearner.id), draft);
    else drafts.delete(keyOf(selectedLearner.id));
  });

  return {
    drop: (learnerId: string) => void drafts.delete(keyOf(learnerId)),

    /** Once it is stored. What was edited since then stays. */
    dropStored(learnerId: string, { plan, notesText }: Work): void {
      const draft = drafts.get(keyOf(learnerId));
      if (draft?.plan === plan && draft.notesText === notesText) drafts.delete(keyOf(learnerId));
    },

    /** The learner's plan as it was just read, with what the guide had changed in it. */
    resume(learnerId: string, stored: WeeklyPlan | null): Work & { found: "nothing" | "edits" | "newPlan" } {
      const fresh = { plan: stored, storedPlan: stored, notesText: stored?.therapistNotes ?? "" };
      const draft = drafts.get(keyOf(learnerId));
      if (!stored || !draft) return { ...fresh, found: "nothing" };
      // The advice is for the learner, whichever plan it comes with.
      const notesText = isAdviceWritten(draft) ? draft.notesText : fresh.notesText;
      if (isAnotherPlan(stored, draft.storedPlan, draft.plan))
        return { ...fresh, notesText, found: "newPlan" };
      const plan = areTasksEdited(draft) ? { ...stored, dailyTasks: draft.plan.dailyTasks } : stored;
      return { plan, storedPlan: stored, notesText, found: "edits" };
    },
  };
}

export type PlanDrafts = ReturnType<typeof createPlanDrafts>;
