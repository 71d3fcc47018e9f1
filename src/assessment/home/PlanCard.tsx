/*
 * Turns the state in `today` into what the learner sees of the plan: loading, unread, no usable
 * plan, or the day's tasks. PlanCard checks these in that order, and each later branch relies on
 * the earlier ones having returned. The openable tasks are picked once, and the tiles, the count
 * and the progress bar all work from that one list. A click on a task sets its level and then
 * opens its view; the button in NoPlan asks `today` for a new plan.
 */
import { CalendarHeart, Clock, MessageCircle, Sparkles } from "lucide-react";
import { type UiStringKey, useLanguage, type ViewState } from "@/core";
import {
  AREAS,
  Badge,
  Button,
  Card,
  classes,
  getAdviceTitle,
  Notice,
  ProgressBar,
  StateCard,
  TaskTile,
} from "@/core/ui";
import { useServices } from "@/engine/screens/useServices";
import { getOpenableTasks } from "../plan/planTasks";
import { getPlanDayLabel, type PlanApprovalStatus, type WeeklyPlan } from "../trainingPlanService";
import { findArea } from "./findArea";
import { homeText } from "./homeTexts";
import PlanOffline from "./PlanOffline";
import { getTaskName, prepareTask } from "./planTask";
import { useGuideName } from "./useGuideName";
import type { TodayPlanState } from "./useTodayPlan";

/**
 * Partial, because a status may go without a badge: auto_approved has no entry here, so
 * PlanHeading shows none for it.
 */
const PLAN_STATUS_BADGES: Partial<
  Record<
    PlanApprovalStatus,
    { text: UiStringKey; meaning: "almost" | "correct" | "info"; icon?: typeof Clock }
  >
> = {
  pending: { text: "statusPending", meaning: "almost", icon: Clock },
  approved: { text: "statusApproved", meaning: "correct" },
  therapist_modified: { text: "statusAdjusted", meaning: "info" },
};

type PlanCardProps = { today: TodayPlanState; todayMinutes?: number; onOpen: (view: ViewState) => void };

/** Today's tasks; without a plan, the way to one. */
export function PlanCard({ today, todayMinutes, onOpen }: PlanCardProps) {
  const { strings } = useLanguage();
  const { plan, isLoading, isUsable } = today;
  if (isLoading) return <StateCard state="loading" title={strings.loadingPlan} />;
  // This must come before the check for a missing plan. A failed read also leaves the plan null,
  // and NoPlan would then offer to make a new one although one may exist.
  if (today.isUnread) return <PlanOffline onRetry={today.load} />;
  // A plan can be there and still not be usable, for instance after a guide returned it; NoPlan
  // gets the whole state so that it can still show the advice.
  if (!plan || !isUsable) return <NoPlan today={today} />;
  // Tasks that can't be opened are dropped before anything is counted. If none remain, the day is
  // shown as free, which also keeps TaskList from getting an empty list.
  const tasks = getOpenableTasks(today.tasks);
  return (
    <Card aria-labelledby="plan-heading" className="grid gap-3.5 p-6 max-md:p-4 md:gap-5">
      <PlanHeading plan={plan} dayIndex={today.dayIndex} />
      {plan.therapistNotes && <GuideNotes plan={plan} notes={plan.therapistNotes} />}
      {tasks.length > 0 ? (
        <TaskList tasks={tasks} todayMinutes={todayMinutes} onOpen={onOpen} />
      ) : (
        <FreeDay />
      )}
      <p className="text-balance text-muted">{strings.planValidityInfo}</p>
    </Card>
  );
}

function PlanHeading({ plan, dayIndex }: { plan: WeeklyPlan; dayIndex: number }) {
  const { strings } = useLanguage();
  const badge = PLAN_STATUS_BADGES[plan.approvalStatus];
  return (
    <div className="flex flex-wrap items-center gap-2">
      <h2 id="plan-heading" className="text-lead">
        {strings.todayPlan}
      </h2>
      {badge && (
        <Badge meaning={badge.meaning} icon={badge.icon}>
          {strings[badge.text]}
        </Badge>
      )}
      <span className="ml-auto font-bold text-muted text-note md:text-guide">
        {getPlanDayLabel(plan.weekStart, dayIndex)}
      </span>
    </div>
  );
}

function GuideNotes({ plan, notes }: { plan: WeeklyPlan; notes: string }) {
  const { isCantonese } = useLanguage();
  // The name is undefined until it is read, and stays so if there is no guide, so the title has to
  // work without one.
  const guideName = useGuideName(plan.therapistId);
  return (
    <div className="flex items-start gap-3 rounded-control bg-paper px-4 py-3.5 text-left">
      <MessageCircle aria-hidden className="mt-0.5 size-6.5 shrink-0 text-accent" />
      <div className="min-w-0">
        <h3>{getAdviceTitle(guideName, isCantonese)}</h3>
        <p className="whitespace-pre-line wrap-anywhere">{notes}</p>
      </div>
    </div>
  );
}

type TaskListProps = { tasks: ReturnType<typeof getOpenableTasks> } & Pick<
  PlanCardProps,
  "todayMinutes" | "onOpen"
>;

/**
 * Needs at least one task, since the share divides by their number. While todayMinutes is
 * undefined its line is invisible but keeps its space, so nothing jumps when the number arrives; a
 * real 0 is shown.
 */
function TaskList({ tasks, todayMinutes, onOpen }: TaskListProps) {
  const { strings, isCantonese } = useLanguage();
  const done = tasks.filter((task) => task.status === "completed").length;
  // The first open task in the plan's order, wherever completed ones lie. With all completed it is
  // undefined, and no tile is marked as next.
  const next = tasks.find((task) => task.status !== "completed");
  // A whole percentage: 1 of 3 gives 33, 2 of 3 gives 67, and 3 of 3 gives 100.
  const share = Math.round((done / tasks.length) * 100);
  return (
    <>
      <ul className="grid gap-2.5 md:grid-cols-[repeat(auto-fit,minmax(9.5rem,1fr))] md:gap-4">
        {tasks.map((task) => {
          const { icon, paper } = AREAS[findArea(task.gameId)];
          return (
            <li key={task.id} className="grid">
              <TaskTile
                state={task.status === "completed" ? "done" : task === next ? "next" : "later"}
                icon={icon}
                paper={paper}
                title={getTaskName(task, isCantonese)}
                note={`L${task.difficulty} · ${task.duration}${strings.minutesLabel}`}
                onClick={() => {
                  // The level is set before the view opens, so that the training finds the plan's
                  // level when it starts.
                  prepareTask(task);
                  onOpen(task.gameId);
                }}
              />
            </li>
          );
        })}
      </ul>
      <div className="flex flex-wrap items-center gap-x-4 gap-y-1.5">
        <ProgressBar
          className="grow"
          value={share}
          label={`${strings.trainingProgressLabel} ${done}/${tasks.length} ${strings.finish}`}
          figure={`${share}%`}
        />
        <p className={classes("text-muted max-md:w-full", todayMinutes === undefined && "invisible")}>
          {strings.todayLabel}
          {strings.accumulated}
          {todayMinutes}
          {strings.minutesLabel}
        </p>
      </div>
    </>
  );
}

/**
 * Stands in for the task list inside a usable plan, so it offers no new plan; its hint points to
 * the cards further down.
 */
function FreeDay() {
  const language = useLanguage();
  return (
    <Notice meaning="correct" icon={CalendarHeart} title={homeText("freeDay", language)}>
      {homeText("freeDayHint", language)}
    </Notice>
  );
}

/** A plan that a guide returned leaves the advice that came with it. */
function NoPlan({ today }: { today: TodayPlanState }) {
  // The plan may be null here or one that can't be used. A failure adds a notice but leaves the
  // button in place for another try.
  const { plan, isGenerating, hasFailed, requestPlanGeneration } = today;
  const language = useLanguage();
  const { strings } = language;
  // Decides the wording alone: without a text service the card describes fixed rules and its
  // button doesn't mention AI. The click calls the same function either way.
  const hasWriter = useServices().texts;
  return (
    <Card
      aria-labelledby="plan-heading"
      className="grid justify-items-center gap-3 p-6 text-center max-md:p-4"
    >
      <Sparkles aria-hidden className="size-11 text-brand" />
      <h2 id="plan-heading" className="text-lead">
        {strings.noPlanYet}
      </h2>
      <p className="text-balance text-muted">
        {hasWriter ? strings.customizedTasksDesc : homeText("planRules", language)}
      </p>
      {plan?.therapistNotes && <GuideNotes plan={plan} notes={plan.therapistNotes} />}
      {hasFailed && (
        <Notice meaning="almost" title={homeText("planFailed", language)} className="text-left">
          {homeText("planFailedHint", language)}
        </Notice>
      )}
      <Button
        busy={isGenerating}
        onClick={requestPlanGeneration}
        icon={Sparkles}
        className="mt-2 max-md:w-full"
      >
        {isGenerating ? strings.generating : hasWriter ? strings.aiAdvice : homeText("makePlan", language)}
      </Button>
    </Card>
  );
}
