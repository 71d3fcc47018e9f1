/*
 * Shows the learner's weekly plan for the guide to edit, comment on and decide about, or an offer
 * to make one when there is none. Plan, notes and the pending decision all live in the dashboard
 * state. An action button doesn't act at once: it asks the dashboard for a confirmation, the
 * dialog appears while the state holds one, and only its confirming button starts the action.
 * While an action runs, the dock marks it as busy and blocks the others.
 */
import { CalendarPlus, CalendarX, Check, CircleX, Clock, Save } from "lucide-react";
import type { ComponentProps } from "react";
import type { PlanApprovalStatus } from "@/assessment";
import {
  AnswerDock,
  Badge,
  Button,
  Card,
  classes,
  Dialog,
  Notice,
  ProgressBar,
  StateCard,
  useFocusOnward,
  useRetries,
} from "@/core/ui";
import type { TherapistDashboard } from "./dashboard";
import { countPlanTasks } from "./planEditing";
import { PLAN_ACTIONS, type PlanReviewAction } from "./planReview";
import { WeeklyPlanEditor } from "./WeeklyPlanEditor";

/**
 * Taken from Badge itself, so the entries below can be spread onto it and stay in step with its
 * props.
 */
type BadgeProps = ComponentProps<typeof Badge>;

/**
 * The Record type asks for an entry for each status known to the type. At run time a status from
 * the server may still be missing here, which the function below allows for.
 */
const STATUS_BADGES: Record<PlanApprovalStatus, BadgeProps> = {
  auto_approved: { children: "自动生效", meaning: "correct" },
  pending: { children: "待审核", meaning: "almost", icon: Clock },
  approved: { children: "已批准", meaning: "correct" },
  therapist_modified: { children: "指导者修改", meaning: "info" },
  rejected: { children: "已拒绝", meaning: "wrong" },
};

/** A status that only a later version knows is shown as it is. */
const getPlanStatusBadge = (status: PlanApprovalStatus): BadgeProps =>
  STATUS_BADGES[status] ?? { children: status, plain: true };

/**
 * "satisfies" checks that each action has a look without widening the values, so look and icon
 * keep their exact types when they are spread onto Button.
 */
const ACTION_LOOKS = {
  save: { look: "quiet", icon: Save },
  approve: { look: "primary", icon: Check },
  reject: { look: "quiet", icon: CircleX },
} as const satisfies Record<PlanReviewAction, unknown>;

/**
 * The key order of PLAN_ACTIONS is the order of the buttons in the dock. The cast is needed
 * because Object.keys returns plain strings.
 */
const ACTIONS = Object.keys(PLAN_ACTIONS) as PlanReviewAction[];

export function PlanTab({ dashboard }: { dashboard: TherapistDashboard }) {
  const { plan, isMakingPlan, notesText, confirmation } = dashboard.getState();
  // A returned plan takes its buttons with it.
  const tab = useFocusOnward(plan === null, "top");
  // Looking again is tied to the absence of a plan. The learner can make one too, and it then
  // turns up here; once a plan is on screen the condition is false.
  useRetries(plan === null, dashboard.lookForPlan);
  return (
    <div ref={tab} tabIndex={-1} className="grid grid-cols-1 outline-none">
      {plan ? (
        <>
          <Card aria-labelledby="plan-heading" className="grid grid-cols-1 gap-4">
            <PlanSummary dashboard={dashboard} />
            <WeeklyPlanEditor dashboard={dashboard} plan={plan} />
            <label className="grid gap-1.5">
              <span className="font-bold">指导者建议</span>
              <textarea
                rows={3}
                value={notesText}
                onChange={(event) => dashboard.set({ notesText: event.target.value })}
                placeholder="填写指导建议，保存修改或通过后将显示在练习者端。如：注意休息、多练听理解..."
                className="w-full rounded-control border-2 border-edge bg-white px-4 py-2.5 placeholder:text-muted"
              />
            </label>
          </Card>
          <ActionDock dashboard={dashboard} />
        </>
      ) : (
        <StateCard
          state="empty"
          icon={CalendarX}
          title="无当前方案"
          action={
            <Button size="guide" icon={CalendarPlus} busy={isMakingPlan} onClick={dashboard.makePlan}>
              制定训练方案
            </Button>
          }
        >
          该练习者尚未制定练习计划。您可以现在制定，练习者也可以自己制定。
        </StateCard>
      )}
      {confirmation && <Confirmation dashboard={dashboard} action={confirmation} />}
    </div>
  );
}

function PlanSummary({ dashboard }: { dashboard: TherapistDashboard }) {
  // The assertion relies on PlanTab, which renders this part only in the branch where a plan
  // exists.
  const plan = dashboard.getState().plan!;
  const { approvalStatus, aiReport } = plan;
  // For a plan without tasks "all" is 0, and the && below then yields 0 instead of dividing 0 by
  // 0, which would be NaN. With 3 of 4 tasks done the bar stands at 75 and reads 3/4.
  const { done, all } = countPlanTasks(plan);
  return (
    <>
      <div className="flex flex-wrap items-center gap-3">
        <h2 id="plan-heading" className="text-lead">
          本周训练方案
        </h2>
        <Badge {...getPlanStatusBadge(approvalStatus)} />
      </div>
      <ProgressBar value={all && (done / all) * 100} label="执行进度" figure={`${done}/${all} 已完成`} />
      {aiReport && (
        <Notice meaning="info">
          <p className="whitespace-pre-line wrap-anywhere">
            <b>方案说明：</b>
            {aiReport}
          </p>
        </Notice>
      )}
    </>
  );
}

function ActionDock({ dashboard }: { dashboard: TherapistDashboard }) {
  // Null means that nothing is running and all buttons can be pressed. While "approve" runs, that
  // button is busy and "save" and "reject" are disabled, so a second action can't be asked for
  // from here.
  const { runningAction } = dashboard.getState();
  return (
    <AnswerDock className="pt-6">
      <div className="-mx-4 flex flex-wrap justify-center gap-2 lg:gap-2.5">
        {ACTIONS.map((action) => (
          <Button
            key={action}
            size="guide"
            {...ACTION_LOOKS[action]}
            busy={runningAction === action}
            disabled={runningAction !== null && runningAction !== action}
            onClick={() => dashboard.requestPlanConfirmation(action)}
            className={classes("max-lg:px-3.5 lg:min-w-34", action === "reject" && "text-wrong")}
          >
            {PLAN_ACTIONS[action].button}
          </Button>
        ))}
      </div>
    </AnswerDock>
  );
}

function Confirmation({ dashboard, action }: { dashboard: TherapistDashboard; action: PlanReviewAction }) {
  // Title and message come from the same table as the button's text, so an action's wording is
  // kept in one place.
  const { title, message } = PLAN_ACTIONS[action];
  // Closing the dialog and pressing the cancel button both end here. Clearing the state is what
  // removes the dialog, since PlanTab renders it only while confirmation is set.
  const cancel = () => dashboard.set({ confirmation: null });
  // The confirming button hands over confirmPlanAction without naming the action, so the choice
  // must still be in the dashboard state when it is pressed.
  return (
    <Dialog
      lang="zh-CN"
      title={title}
      onClose={cancel}
      closeButton={false}
      footer={
        <>
          <Button look="quiet" size="guide" onClick={cancel}>
            取消
          </Button>
          <Button
            look={action === "reject" ? "danger" : "primary"}
            size="guide"
            icon={ACTION_LOOKS[action].icon}
            onClick={dashboard.confirmPlanAction}
          >
            确认
          </Button>
        </>
      }
    >
      {message}
    </Dialog>
  );
}
