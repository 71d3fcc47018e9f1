/*
 * Shows one learner's page: a header with the way back, a choice of tabs, and the content of the
 * chosen tab. The active tab, the loading flag and the error all live in the dashboard state;
 * choosing a tab writes activeTab there, and DetailContent reads it again to pick the component.
 * Loading and failure come before the tabs, so a tab is mounted only once neither applies.
 */
import { ChevronLeft, RotateCw } from "lucide-react";
import { type ReactNode, useEffect, useRef } from "react";
import { Avatar, Button, Choice, IconButton, StateCard } from "@/core/ui";
import { AssessmentTab } from "./AssessmentTab";
import { BackgroundTab } from "./BackgroundTab";
import type { TherapistDashboard } from "./dashboard";
import { DETAIL_TABS, type TherapistDetailTab } from "./dashboardState";
import { HistoryTab } from "./HistoryTab";
import { getLearnerName, getLearnerPicture, type TherapistLearnerEntry } from "./learners";
import { PlanTab } from "./PlanTab";
import { StageBadge } from "./StageBadge";

/**
 * The Record type makes the compiler ask for a component here as soon as a new tab is added to
 * TherapistDetailTab.
 */
const TABS: Record<TherapistDetailTab, (props: { dashboard: TherapistDashboard }) => ReactNode> = {
  background: BackgroundTab,
  assessment: AssessmentTab,
  history: HistoryTab,
  plan: PlanTab,
};

type LearnerDetailProps = { dashboard: TherapistDashboard; learner: TherapistLearnerEntry };

export function LearnerDetail({ dashboard, learner }: LearnerDetailProps) {
  const { activeTab } = dashboard.getState();
  const page = useRef<HTMLDivElement>(null);
  // The spare picture goes to Avatar along with the first choice.
  const { picture, sparePicture } = getLearnerPicture(learner);

  // Runs once per mount. That is enough because the parent keys this component by learner id, so
  // another learner mounts a fresh page.
  useEffect(() => {
    // The list may have been scrolled far down.
    page.current?.scrollIntoView({ block: "start" });
    // The div can take focus only because of its tabIndex of -1. preventScroll keeps the focus
    // call from undoing the position set just before.
    page.current?.focus({ preventScroll: true });
  }, []);

  return (
    <div ref={page} tabIndex={-1} className="grid grid-cols-1 gap-6 outline-none">
      <header className="-ml-4 sideways:ml-0 flex items-center gap-3 md:gap-4">
        <IconButton
          icon={ChevronLeft}
          label="返回练习者列表"
          onClick={dashboard.closeLearnerDetail}
          className="-mr-2.5"
        />
        <Avatar src={picture} spare={sparePicture} className="size-16" />
        <div className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-1 md:gap-x-4">
          <h1 className="text-prompt leading-tight md:text-title">{getLearnerName(learner)}</h1>
          <StageBadge stage={learner.stage} />
          {learner.age > 0 && <span className="text-muted">{learner.age}岁</span>}
          <span className="text-muted">{learner.totalSessions}次训练</span>
        </div>
      </header>
      <Choice
        label="练习者资料"
        size="guide"
        options={DETAIL_TABS}
        value={activeTab}
        onChange={(tab) => dashboard.set({ activeTab: tab })}
        className="w-full"
      />
      <DetailContent dashboard={dashboard} learnerId={learner.id} />
    </div>
  );
}

function DetailContent({ dashboard, learnerId }: { dashboard: TherapistDashboard; learnerId: string }) {
  const { activeTab, detailLoading, detailError } = dashboard.getState();
  if (detailLoading) return <StateCard state="loading" title="正在加载..." />;
  // The error text itself is the title. Trying again needs the learner's id, which is the only
  // reason why it is passed down to here.
  if (detailError)
    return (
      <StateCard
        state="failed"
        title={detailError}
        action={
          <Button size="guide" icon={RotateCw} onClick={() => dashboard.loadPatientDetail(learnerId)}>
            重新加载
          </Button>
        }
      />
    );
  // The capital letter is needed: JSX would take a lowercase name for an HTML element. Switching
  // tabs changes the component type, so React unmounts the old tab and its local state is lost.
  const Tab = TABS[activeTab];
  return <Tab dashboard={dashboard} />;
}
