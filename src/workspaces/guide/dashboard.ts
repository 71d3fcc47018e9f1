import { createDashboardPage, NO_DETAIL } from "./dashboardState";
import { GUIDE_SERVICES, type GuideServices } from "./guideServices";
import type { TherapistLearnerEntry } from "./learners";
import { createPlanActions } from "./planActions";

const HISTORY_LIMIT = 30;
const LOADING_FAILED = "加载练习者数据失败，请稍后重试";
const NOT_OWN_LEARNER = "这位练习者现在不由您指导，资料无法查看";

/** The guide's workspace without its screen: the list of learners, and one learner's page. */
export function createTherapistDashboard(given: Partial<GuideServices> = {}) {
  const services: GuideServices = { ...GUIDE_SERVICES, ...given };
  const page = createDashboardPage();
  const { getState, set } = page;
  const { untilDecided, ...planActions } = createPlanActions(page, services);

  /** What is shown stays until the answer is there. */
  async function refreshLearners(): Promise<void> {
    try {
      if (!services.getCurrentUser()) return set({ listError: "未检测到登录用户" });
      set({ learners: await services.loadTherapistLearners(services.now()), listError: "" });
    } catch (error) {
      console.error("[TherapistDashboard] loadData error:", error);
      set({ listError: LOADING_FAILED });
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
      if (isStillOpen()) {
        if (isOwnLearner) set({ ...records, plan, storedPlan: plan, notesText: plan?.therapistNotes ?? "" });
        else set({ detailError: NOT_OWN_LEARNER });
      }
    } catch (error) {
      console.error("[TherapistDashboard] loadPatientDetail error:", error);
      if (isStillOpen()) set({ detailError: LOADING_FAILED });
    }
    if (isStillOpen()) set({ detailLoading: false });
  }

  async function openLearnerDetail(learner: TherapistLearnerEntry): Promise<void> {
    await page.startOver();
    // A copy, so that each opening is one of its own.
    set({ ...NO_DETAIL, selectedLearner: { ...learner } });
    await loadPatientDetail(learner.id);
  }

  const closeLearnerDetail = () => set({ ...NO_DETAIL, success: "" });

  return {
    getState,
    subscribe: page.subscribe,
    set,
    refreshLearners,
    loadTherapistDashboardData,
    loadPatientDetail,
    openLearnerDetail,
    closeLearnerDetail,
    ...planActions,
  };
}

export type TherapistDashboard = ReturnType<typeof createTherapistDashboard>;
