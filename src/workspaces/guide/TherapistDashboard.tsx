import { useEffect, useState, useSyncExternalStore } from "react";
import { askBeforeLeaving, openStep, useLanguage } from "@/core";
import { Banner, classes, SiteFooter, useRetries } from "@/core/ui";
import { createTherapistDashboard } from "./dashboard";
import { LearnerDetail } from "./LearnerDetail";
import { LearnerList } from "./LearnerList";
import { hasUnsavedPlan } from "./planDraft";

/** The guide's workspace: the list of learners, or one learner's page. */
export default function TherapistDashboard() {
  const [dashboard] = useState(createTherapistDashboard);
  const state = useSyncExternalStore(dashboard.subscribe, dashboard.getState);
  const { selectedLearner, error, success } = state;
  const isLearnerOpen = selectedLearner !== null;
  const isUnsaved = hasUnsavedPlan(state);
  const { isCantonese, uiLanguage } = useLanguage();
  const [lastOpened, setLastOpened] = useState<string>();

  useEffect(() => void dashboard.loadTherapistDashboardData(), [dashboard]);
  useEffect(
    () => (isLearnerOpen ? openStep(dashboard.closeLearnerDetail) : undefined),
    [isLearnerOpen, dashboard],
  );
  useEffect(
    () => (isUnsaved ? askBeforeLeaving(dashboard.mayLeaveLearner) : undefined),
    [isUnsaved, dashboard],
  );
  // Learners practise and make plans while their guide looks at the list.
  useRetries(!isLearnerOpen, dashboard.refreshLearners);

  return (
    <div
      lang="zh-CN"
      className={classes(
        "grid gap-6 px-4 pb-6 text-guide md:px-11 md:pb-10 print:p-0",
        // A message stays until it is closed: it must not lie over the way back all the while.
        error || success ? "pt-36 md:pt-28" : "pt-6 md:pt-10",
      )}
    >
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
