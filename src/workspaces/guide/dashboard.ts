import { createDashboardPage, NO_DETAIL, NOT_OWN_LEARNER } from "./dashboardState";
import { GUIDE_SERVICES, type GuideServices } from "./guideServices";
import { getLearnerName, type TherapistLearnerEntry } from "./learners";
import { createPlanActions, REPLACED } from "./planActions";
import { createPlanDrafts, hasUnsavedPlan } from "./planDraft";

const HISTORY_LIMIT = 30;
const LOADING_FAILED = "加载练习者数据失败，请稍后重试";
const NOT_MADE = "的训练方案没有做出来，请稍后重试。";
const UNSAVED = "练习计划或建议的修改还没有保存。\n现在离开，这些修改会丢失。确定要离开吗？";
const RESUMED = "您上次没有保存的修改还在。看过以后，请保存或批准。";

/** The guide's workspace without its screen: the list of learners, and one learner's page. */
export function createTherapistDashboard(given: Partial<GuideServices> = {}) {
  const services: GuideServices = { ...GUIDE_SERVICES, ...given };
  const page = createDashboardPage();
  const { getState, set } = page;
  const drafts = createPlanDrafts(page, services.drafts, () => services.getCurrentUser()?.id);
  const { untilDecided, ...planActions } = createPlanActions(page, services, drafts);

  /** What is shown stays until the answer is there. */
  async function refreshLearners(): Promise<void> {
    try {
      if (!services.getCurrentUser()) return set({ listError: "未检测到登录用户" });
      set({ learners: await services.loadTherapistLearners(services.now()), listError: "" });
    } catch (error) {
      console.error("[TherapistDashboard] loadData error:", error);
      // A list of a minute ago is better than none.
      if (getState().learners.length === 0) set({ listError: LOADING_FAILED });
    }
  }

  async function loadTherapistDashboardData(): Promise<void> {
    set({ listLoading: true, listError: "" });
    await refreshLearners();
    set({ listLoading: false });
  }

  async function loadPatientDetail(learnerId: string): Promise<void> {
    const opened = getState().selectedLearner;
    /** An answer that comes late must never stand under another learner's name. */
    const isStillOpen = () => getState().selectedLearner === opened;
    set({ detailLoading: true, detailError: "" });
    try {
      const [records, plan, isOwnLearner] = await Promise.all([
        services.readLearnerRecords(learnerId, HISTORY_LIMIT),
        // Left and opened again while a decision was being stored: what is read before it would be out of date.
        untilDecided(learnerId).then(() => services.readLearnerPlan(learnerId)),
        services.isOwnLearner(learnerId),
      ]);
      if (isStillOpen() && !isOwnLearner) set({ detailError: NOT_OWN_LEARNER });
      else if (isStillOpen()) {
        const { found, ...work } = drafts.resume(learnerId, plan);
        set({ ...records, ...work });
        if (found === "edits") set({ success: RESUMED });
        if (found === "newPlan" && opened) page.refuse(getLearnerName(opened) + REPLACED);
      }
    } catch (error) {
      console.error("[TherapistDashboard] loadPatientDetail error:", error);
      if (isStillOpen()) set({ detailError: LOADING_FAILED });
    }
    if (isStillOpen()) set({ detailLoading: false });
  }

  /** A learner often makes the plan while the guide sits beside them and waits for it. */
  async function lookForPlan(): Promise<void> {
    const { selectedLearner: opened, plan, detailLoading } = getState();
    if (!opened || plan || detailLoading) return;
    // What can't be read now is looked for again.
    const stored = await services.readLearnerPlan(opened.id).catch(() => null);
    if (!stored) return;
    if (getState().selectedLearner !== opened || getState().plan) return;
    const { found, ...work } = drafts.resume(opened.id, stored);
    set(work);
  }

  async function makePlan(): Promise<void> {
    const { selectedLearner: opened, isMakingPlan } = getState();
    if (!opened || isMakingPlan) return;
    await page.startOver();
    set({ isMakingPlan: true });
    try {
      const plan = await services.makeLearnerPlan(opened.id);
      if (getState().selectedLearner === opened && !getState().plan) {
        const { found, ...work } = drafts.resume(opened.id, plan);
        set(work);
      }
    } catch (error) {
      console.error("[TherapistDashboard] makePlan error:", error);
      page.refuse(getLearnerName(opened) + NOT_MADE);
    }
    if (getState().selectedLearner === opened) set({ isMakingPlan: false });
  }

  async function openLearnerDetail(learner: TherapistLearnerEntry): Promise<void> {
    await page.startOver();
    // A copy, so that each opening is one of its own.
    set({ ...NO_DETAIL, selectedLearner: { ...learner } });
    await loadPatientDetail(learner.id);
  }

  /** A decision that is being stored needs no question: should it fail, the draft is still there. */
  function mayLeaveLearner(): boolean {
    const { selectedLearner, runningAction } = getState();
    if (runningAction || !hasUnsavedPlan(getState())) return true;
    const mayLeave = services.confirm(UNSAVED);
    if (mayLeave && selectedLearner) drafts.drop(selectedLearner.id);
    return mayLeave;
  }

  /** Back to the list, which may have news of this learner; false when the guide would rather stay. */
  function closeLearnerDetail(): boolean {
    if (!mayLeaveLearner()) return false;
    set({ ...NO_DETAIL, success: "" });
    void refreshLearners();
    return true;
  }

  return {
    getState,
    subscribe: page.subscribe,
    set,
    refreshLearners,
    loadTherapistDashboardData,
    loadPatientDetail,
    lookForPlan,
    makePlan,
    openLearnerDetail,
    mayLeaveLearner,
    closeLearnerDetail,
    ...planActions,
  };
}

export type TherapistDashboard = ReturnType<typeof createTherapistDashboard>;
