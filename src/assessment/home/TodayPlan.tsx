import { type UiStrings, useLanguage, type ViewState } from "@/core";
import { Banner } from "@/core/ui";
import type { PlanApprovalStatus } from "../trainingPlanService";
import { PlanCard } from "./PlanCard";
import { useTodayMinutes } from "./useTodayMinutes";
import { useTodayPlan } from "./useTodayPlan";

/** What a learner is told when the guide has decided on the plan. */
function describeDecision(decision: PlanApprovalStatus | null, strings: UiStrings): string | null {
  if (decision === "approved") return strings.therapistNotesLabel + strings.statusApproved;
  if (decision === "therapist_modified") return strings.therapistNotesLabel + strings.statusAdjusted;
  return decision === "rejected" ? "指导者已退回当前计划，请重新生成" : null;
}

export type TodayPlanProps = { userId: string; onOpen: (view: ViewState) => void };

/** The part of the home page that only a signed-in learner needs; it loads on its own. Each learner gets a new one. */
export default function TodayPlan({ userId, onOpen }: TodayPlanProps) {
  const { strings } = useLanguage();
  const today = useTodayPlan(userId);
  const todayMinutes = useTodayMinutes();
  const decision = describeDecision(today.decision, strings);
  return (
    <>
      {decision && (
        <Banner meaning={today.decision === "rejected" ? "almost" : "correct"} onClose={today.closeDecision}>
          {decision}
        </Banner>
      )}
      <PlanCard today={today} todayMinutes={todayMinutes} onOpen={onOpen} />
    </>
  );
}
