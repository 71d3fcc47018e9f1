/*
 * Shows the guide's list of learners with three figures on top, a search box and a filter by
 * stage. Search text and filter live in the dashboard state; LearnerList derives the visible
 * learners from them on each render and passes them to ListArea, which chooses between loading,
 * failure, empty and the rows. The figures are counted over the full list, not over the filtered
 * one. On the way back from a learner's page the focus returns to that learner's row.
 */
import { Activity, CalendarDays, NotebookPen, RotateCw, Search, Users } from "lucide-react";
import { useEffect, useRef } from "react";
import { Badge, Button, Choice, FigureCard, PersonList, PersonRow, SearchBox, StateCard } from "@/core/ui";
import type { TherapistDashboard } from "./dashboard";
import {
  countLearners,
  filterLearners,
  formatLastTrainingDate,
  getLearnerName,
  getLearnerPicture,
  type LearnerStageFilter,
  STAGES,
  type TherapistLearnerEntry,
} from "./learners";
import { StageBadge } from "./StageBadge";

/**
 * The stages come from STAGES, so a stage added there gets its filter button without a change
 * here. "all" is the one value that is not a stage.
 */
const STAGE_FILTERS: readonly { value: LearnerStageFilter; label: string }[] = [
  { value: "all", label: "全部" },
  ...STAGES.map((stage) => ({ value: stage, label: stage })),
];

type LearnerListProps = {
  dashboard: TherapistDashboard;
  /** Whose page the guide comes back from; the way goes on from that row. */
  lastOpened?: string;
  /**
   * Opening is left to the parent, which has to remember the learner's id before this list goes
   * away.
   */
  onOpen: (learner: TherapistLearnerEntry) => void;
};

export function LearnerList({ dashboard, lastOpened, onOpen }: LearnerListProps) {
  const { learners, searchText, stageFilter, listLoading, listError } = dashboard.getState();
  // One moment serves both the weekly figure and the dates in the rows, so the two can't disagree
  // within a render.
  const now = Date.now();
  const shown = filterLearners(learners, searchText, stageFilter);
  // While the list is loading the figures are counted over an empty array, so learners still held
  // from before don't show up in them.
  const stats = countLearners(listLoading ? [] : learners, now);
  /** Nobody knows the figures of a list that couldn't be read. */
  const known = (figure: number) => (listError ? "–" : figure);
  // The line with the number shown appears only when the list was read and has learners. With 12
  // learners of whom 3 match, it says 3 / 12; with no match it says 0 / 12 below the empty state.
  return (
    <>
      <header>
        <h1 className="text-prompt leading-tight md:text-title">指导者工作台</h1>
        <p className="text-muted">管理您的练习者并跟踪语言练习进展</p>
      </header>
      <div className="grid grid-cols-1 gap-3 md:grid-cols-[repeat(auto-fit,minmax(17.5rem,1fr))] md:gap-4">
        <FigureCard paper="teal" icon={Users} figure={known(stats.totalPatients)} label="总练习者数" />
        <FigureCard paper="amber" icon={Activity} figure={known(stats.activeThisWeek)} label="本周活跃" />
        <FigureCard paper="sky" icon={CalendarDays} figure={known(stats.totalSessions)} label="总训练次数" />
      </div>
      <div className="flex flex-wrap gap-4">
        <SearchBox
          label="搜索练习者姓名或用户名..."
          value={searchText}
          onChange={(event) => dashboard.set({ searchText: event.target.value })}
        />
        <Choice
          label="阶段"
          size="guide"
          options={STAGE_FILTERS}
          value={stageFilter}
          onChange={(stage) => dashboard.set({ stageFilter: stage })}
        />
      </div>
      <ListArea dashboard={dashboard} shown={shown} now={now} lastOpened={lastOpened} onOpen={onOpen} />
      {!listLoading && !listError && learners.length > 0 && (
        <p role="status" className="text-note text-muted">
          显示 {shown.length} / {learners.length} 位练习者
        </p>
      )}
    </>
  );
}

/**
 * Carries the filtered list and the moment down, so that ListArea doesn't work them out a second
 * time.
 */
type ListAreaProps = LearnerListProps & { shown: readonly TherapistLearnerEntry[]; now: number };

function ListArea({ dashboard, shown, now, lastOpened, onOpen }: ListAreaProps) {
  const { learners, listLoading, listError } = dashboard.getState();
  const list = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only once, on the way back
  useEffect(() => {
    // Without a lastOpened, or when the filter hides that learner, the index is -1, no button is
    // found there and the focus stays where it is.
    const row = shown.findIndex(({ id }) => id === lastOpened);
    // The row's index doubles as the button's index, so this works only while each PersonRow
    // renders exactly one button. A second button per row would send the focus for row 2 to row 1.
    // While a loading or failure card is shown the ref is null and nothing happens.
    list.current?.querySelectorAll("button")[row]?.focus();
  }, []);

  // The early returns must stay below the hooks, since React needs the same hooks on each render.
  if (listLoading) return <StateCard state="loading" title="正在加载练习者数据..." />;
  if (listError)
    return (
      <StateCard
        state="failed"
        title={listError}
        action={
          <Button size="guide" icon={RotateCw} onClick={dashboard.loadTherapistDashboardData}>
            重新加载
          </Button>
        }
      />
    );
  // An empty result has two causes: no learners at all, or none that match the search and filter.
  // The unfiltered list tells them apart.
  if (shown.length === 0)
    return (
      <StateCard
        state="empty"
        icon={learners.length === 0 ? Users : Search}
        title={learners.length === 0 ? "暂无关联练习者" : "没有匹配的搜索结果"}
      />
    );
  return (
    <div ref={list}>
      <PersonList label="练习者">
        {shown.map((learner) => {
          // A pending plan marks the row twice, by the badge with its text and by the waiting
          // prop. An age of 0 or less puts false among the facts instead of a text.
          const isWaiting = learner.planStatus === "pending";
          return (
            <PersonRow
              key={learner.id}
              name={getLearnerName(learner)}
              {...getLearnerPicture(learner)}
              badges={
                <>
                  <StageBadge stage={learner.stage} />
                  {isWaiting && (
                    <Badge meaning="almost" icon={NotebookPen} className="ring-2 ring-almost-mark ring-inset">
                      新方案
                    </Badge>
                  )}
                </>
              }
              facts={[
                learner.age > 0 && `${learner.age}岁`,
                `最近训练: ${formatLastTrainingDate(learner.lastTrainingDate, now)}`,
                `${learner.totalSessions}次训练`,
              ]}
              columns="xl:grid-cols-[1.35fr_0.4fr_1fr_0.55fr]"
              waiting={isWaiting}
              onClick={() => onOpen(learner)}
            />
          );
        })}
      </PersonList>
    </div>
  );
}
