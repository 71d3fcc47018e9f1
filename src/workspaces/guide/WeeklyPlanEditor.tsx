/*
 * Lets the guide change a week's plan day by day: add a training, remove a task, or raise and
 * lower its difficulty. The editor draws one section per day, each with its tasks and a picker
 * that opens on demand. No part changes the plan itself; clicks go to the dashboard, and the
 * changed plan comes back as a prop. Buttons that vanish by being pressed first pass the focus on
 * to their day's add button.
 */
import { Check, type LucideIcon, Minus, Plus, X } from "lucide-react";
import type { MouseEvent } from "react";
import { getPlanDayLabel, PLAN_DAYS, type PlanTask, type WeeklyPlan } from "@/assessment";
import { classes } from "@/core/ui";
import type { TherapistDashboard } from "./dashboard";
import { getAddableTrainings, getDayTasks } from "./planEditing";

type WeeklyPlanEditorProps = { dashboard: TherapistDashboard; plan: WeeklyPlan };

export function WeeklyPlanEditor({ dashboard, plan }: WeeklyPlanEditorProps) {
  // Days are counted from 0: a length of 3 would give 0, 1 and 2. The same index goes to the
  // label, the task lookup and the dashboard calls.
  const days = Array.from({ length: PLAN_DAYS }, (_, day) => day);
  return (
    <div className="divide-y divide-line border-t border-line">
      {days.map((day) => (
        <PlanDay key={day} dashboard={dashboard} plan={plan} day={day} />
      ))}
    </div>
  );
}

/** A pressed button that goes away leaves the keyboard at its day. */
const goOnFromDay = ({ currentTarget }: MouseEvent) =>
  currentTarget.closest("section")?.querySelector<HTMLElement>("[aria-expanded]")?.focus();

function PlanDay({ dashboard, plan, day }: WeeklyPlanEditorProps & { day: number }) {
  // The state holds a single day, so opening the picker of one day closes that of another.
  const isPicking = dashboard.getState().addTaskDay === day;
  const label = getPlanDayLabel(plan.weekStart, day);
  // A day without tasks is shown as a rest day rather than left blank.
  const tasks = getDayTasks(plan, day);
  return (
    <section
      aria-label={label}
      className="grid grid-cols-1 gap-x-6 gap-y-2.5 py-3.5 lg:grid-cols-[8.5rem_minmax(0,1fr)]"
    >
      <div className="flex flex-wrap items-center justify-between gap-x-4 lg:grid lg:content-start">
        <h3>{label}</h3>
        <button
          type="button"
          aria-expanded={isPicking}
          onClick={() => dashboard.toggleTaskPicker(day)}
          className="-ml-2 inline-flex min-h-11 items-center gap-1.5 rounded-chip px-2 text-note font-bold text-brand hover:bg-brand-soft"
        >
          <Plus aria-hidden className="size-5" />
          添加任务
        </button>
      </div>
      {isPicking && <TaskPicker dashboard={dashboard} plan={plan} day={day} />}
      {tasks.length > 0 ? (
        <ul className="@container grid grid-cols-[repeat(auto-fill,minmax(min(100%,20rem),1fr))] content-start gap-2.5 lg:col-start-2">
          {tasks.map((task) => (
            <TaskCard key={task.id} dashboard={dashboard} day={day} task={task} />
          ))}
        </ul>
      ) : (
        <p className="self-center text-muted lg:col-start-2">休息日（无任务）</p>
      )}
    </section>
  );
}

/**
 * Offers what getAddableTrainings returns for this plan and day, so the choice can differ from day
 * to day.
 */
function TaskPicker({ dashboard, plan, day }: WeeklyPlanEditorProps & { day: number }) {
  return (
    <div className="rounded-control bg-paper p-4">
      <p className="mb-2.5 font-bold">选择训练模块：</p>
      <div className="flex flex-wrap gap-2">
        {getAddableTrainings(plan, day).map(({ gameId, name }) => (
          <button
            key={gameId}
            type="button"
            onClick={(event) => {
              // The focus has to move while this button is still inside its section, since
              // closest() finds the day from there. If the button went away with the focus on it,
              // a keyboard user would lose their place on the page.
              goOnFromDay(event);
              dashboard.addPlanTask(day, gameId);
            }}
            className="min-h-11 rounded-chip bg-white px-3.5 text-note font-bold text-brand ring-2 ring-line ring-inset hover:bg-brand-soft"
          >
            {name}
          </button>
        ))}
      </div>
    </div>
  );
}

/**
 * The keys also decide how a task can be handled: only the pending look, a bare outline, goes with
 * buttons.
 */
const TASK_LOOKS: Record<PlanTask["status"], string> = {
  completed: "bg-tint-teal text-deep-teal",
  skipped: "bg-sunk text-muted",
  pending: "ring-2 ring-inset ring-line",
};

/**
 * Its parts stand below each other from task to task, also where one has no buttons. Where there is little room the name
 * has a line of its own.
 */
function TaskCard({ dashboard, day, task }: { dashboard: TherapistDashboard; day: number; task: PlanTask }) {
  const { id, name, status, difficulty, duration } = task;
  // Sends the step and not the new level: at L3 the minus button passes -1 and the plus button 1.
  // Day and id together tell the dashboard which task is meant.
  const adjust = (delta: -1 | 1) => dashboard.adjustPlanTaskDifficulty(day, id, delta);
  // Completed and skipped tasks get no buttons. Their name then spans two columns, taking the
  // place of the minus button, while level and duration have fixed column starts and so stay in
  // line with the open tasks. In a narrow container the name spans four of five columns, with the
  // remove button at the end of the first row.
  const isOpen = status === "pending";
  return (
    <li
      className={classes(
        "grid min-h-14 grid-cols-[minmax(0,1fr)_2.75rem_2rem_2.75rem_4rem_2.75rem] items-center rounded-control py-1 pr-1 pl-3.5",
        "@max-[19rem]:grid-cols-[--spacing(11)_1.75rem_--spacing(11)_minmax(0,1fr)_--spacing(11)]",
        TASK_LOOKS[status],
      )}
    >
      <span
        className={classes(
          "flex items-center gap-1.5 leading-tight font-bold wrap-anywhere @max-[19rem]:col-span-4",
          !isOpen && "col-span-2",
        )}
      >
        {status === "completed" && <Check aria-label="已完成" className="size-5 shrink-0" />}
        {name}
      </span>
      {isOpen && <TaskButton icon={Minus} label={`降低难度：${name}`} onClick={() => adjust(-1)} />}
      <span className="col-start-3 text-center font-bold tabular-nums @max-[19rem]:col-start-2">
        L{difficulty}
      </span>
      {isOpen && <TaskButton icon={Plus} label={`提高难度：${name}`} onClick={() => adjust(1)} />}
      <span className="col-start-5 whitespace-nowrap tabular-nums @max-[19rem]:col-span-2 @max-[19rem]:col-start-4 @max-[19rem]:justify-self-end @max-[19rem]:pr-2">
        {duration}分钟
      </span>
      {isOpen && (
        <TaskButton
          icon={X}
          label={`删除任务：${name}`}
          title="删除任务"
          className="@max-[19rem]:col-start-5 @max-[19rem]:row-start-1"
          onClick={(event) => {
            // As in the picker, the focus goes first, because removing the task takes this button
            // away. The difficulty buttons stay where they are and need no such step.
            goOnFromDay(event);
            dashboard.removePlanTask(day, id);
          }}
        />
      )}
    </li>
  );
}

/**
 * The button shows only an icon, so label is its accessible name and has to say which task it acts
 * on.
 */
type TaskButtonProps = {
  icon: LucideIcon;
  label: string;
  /**
   * An optional tooltip, which can be shorter than the label because the task's name is already in
   * view.
   */
  title?: string;
  className?: string;
  /**
   * Gets the event so that the remove button can find its day from the pressed element; the
   * difficulty buttons ignore it.
   */
  onClick: (event: MouseEvent) => void;
};

/**
 * The given classes come after the base ones, which lets the remove button set its own grid
 * position in narrow containers.
 */
function TaskButton({ icon: Icon, label, title, className, onClick }: TaskButtonProps) {
  return (
    <button
      type="button"
      aria-label={label}
      title={title}
      onClick={onClick}
      className={classes(
        "grid size-11 shrink-0 place-items-center rounded-chip text-brand hover:bg-brand-soft",
        className,
      )}
    >
      <Icon aria-hidden className="size-5" />
    </button>
  );
}
