/*
 * Creates the dashboard store and switches between the list and one learner's page, depending on
 * whether a learner is selected. This component alone subscribes to the store; the parts below
 * read getState() while rendering and rely on being rendered again from here. Wrapping one of them
 * in memo would leave it stale, as the dashboard prop never changes.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { askBeforeLeaving, useLanguage } from "@/core";
import { Banner, SiteFooter, useRetries, useStep } from "@/core/ui";
import { createTherapistDashboard } from "./dashboard";
import { LearnerDetail } from "./LearnerDetail";
import { LearnerList } from "./LearnerList";
import { hasUnsavedPlan } from "./planDraft";

/** The guide's workspace: the list of learners, or one learner's page. */
export default function TherapistDashboard() {
  // Passing the function itself lets React create the store on the first render and keep it for
  // later ones.
  const [dashboard] = useState(createTherapistDashboard);
  const state = useSyncExternalStore(dashboard.subscribe, dashboard.getState);
  const { selectedLearner, error, success } = state;
  const isLearnerOpen = selectedLearner !== null;
  const isUnsaved = hasUnsavedPlan(state);
  const { isCantonese, uiLanguage } = useLanguage();
  const [lastOpened, setLastOpened] = useState<string>();

  useEffect(() => void dashboard.loadTherapistDashboardData(), [dashboard]);
  // An open learner counts as a step, with closing the page as its way back.
  useStep(isLearnerOpen, dashboard.closeLearnerDetail);
  // What askBeforeLeaving returns serves as the effect's clean-up, so it runs once the plan no
  // longer has unsaved changes or the workspace is unmounted.
  useEffect(
    () => (isUnsaved ? askBeforeLeaving(dashboard.mayLeaveLearner) : undefined),
    [isUnsaved, dashboard],
  );
  // Learners practise and make plans while their guide looks at the list.
  useRetries(!isLearnerOpen, dashboard.refreshLearners);

  return (
    <div lang="zh-CN" className="space-y-6 px-4 pt-6 pb-6 text-guide md:px-11 md:pt-10 md:pb-10 print:p-0">
      {error && (
        <Banner meaning="wrong" onClose={() => dashboard.set({ error: "" })}>
          {error}
        </Banner>
      )}
      {success && (
        <Banner meaning="correct" onClose={() => dashboard.set({ success: "" })}>
          {success}
        </Banner>
      )}
      {selectedLearner ? (
        <LearnerDetail key={selectedLearner.id} dashboard={dashboard} learner={selectedLearner} />
      ) : (
        <LearnerList
          dashboard={dashboard}
          lastOpened={lastOpened}
          onOpen={(learner) => {
            // Kept here because the list is unmounted while a learner's page is open and would
            // forget it.
            setLastOpened(learner.id);
            void dashboard.openLearnerDetail(learner);
          }}
        />
      )}
      <div lang={uiLanguage}>
        <SiteFooter isCantonese={isCantonese} />
      </div>
    </div>
  );
}
