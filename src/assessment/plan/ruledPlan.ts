import { canJudge, type TrainingId } from "@/core";
import type { Area } from "@/core/ui";
import type { ServiceState } from "@/speech";
import { findArea } from "../home/findArea";
import { AVAILABLE_TRAININGS, type TrainingCatalogueEntry } from "../trainingCatalogue";
import { PLAN_DAYS } from "./dates";
import type { LastWeekModuleSummary } from "./lastWeek";
import type { PlanTask, WeeklyPlan } from "./types";

export type PlannedWeek = Pick<WeeklyPlan, "dailyTasks" | "aiReport">;

interface Knowledge {
  lastWeekSummary: readonly LastWeekModuleSummary[];
  /** At which the learner did a training before last week, if ever. */
  getKnownLevel: (gameId: TrainingId) => number | undefined;
  services: ServiceState;
  newId: () => string;
}

const DAILY_TASKS = 5;
const TASK_MINUTES = 10;
const PLANNED_AREAS: readonly Area[] = ["listening", "expression", "reading", "writing", "articulation"];

/** By how many levels a week's average moves a training. */
const getStep = (average: number): number => (average >= 80 ? 1 : average >= 50 ? 0 : -1);

function explain(areas: readonly (readonly TrainingCatalogueEntry[])[], { services }: Knowledge): string {
  const names = areas.map(([training]) => training!.module).join("、");
  return [
    `这份方案按固定规则制定，没有用 AI：每天${DAILY_TASKS}项，轮流安排${names}。`,
    services.speech === "none" ? "这里没法给说的话评分，要开口回答的训练没有安排。" : "",
    "上周平均80分及以上的训练升一级，不到50分的降一级，其余不变；上周没练的，从以前的级别开始。",
    "\n练习背景和指导者的想法没有自动写进去，请直接在任务里调整。",
  ].join("");
}

/** A week as a plan writer is asked to make it, where there is none. Each area's trainings take turns. */
export function planByRules(knowledge: Knowledge): PlannedWeek {
  const { lastWeekSummary, getKnownLevel, services, newId } = knowledge;
  const areas = PLANNED_AREAS.map((area) =>
    AVAILABLE_TRAININGS.filter(({ gameId }) => findArea(gameId) === area && canJudge(gameId, services)),
  ).filter((trainings) => trainings.length > 0);

  function getLevel({ gameId, difficultyRange: [lowest, highest] }: TrainingCatalogueEntry): number {
    const lastWeek = lastWeekSummary.find(
      ({ module, sessionsCount }) => module === gameId && sessionsCount > 0,
    );
    const level = lastWeek ? lastWeek.lastDifficulty + getStep(lastWeek.avgScore) : getKnownLevel(gameId);
    return Math.min(highest, Math.max(lowest, level ?? lowest));
  }

  /** `turn` counts on from day to day, so that fewer than five areas take turns, too. */
  function makeTask(turn: number): PlanTask {
    const trainings = areas[turn % areas.length]!;
    const training = trainings[Math.floor(turn / areas.length) % trainings.length]!;
    return {
      id: newId(),
      gameId: training.gameId,
      name: training.name,
      difficulty: getLevel(training),
      duration: TASK_MINUTES,
      priority: (turn % DAILY_TASKS) + 1,
      status: "pending",
    };
  }

  const makeDay = (day: number) =>
    Array.from({ length: DAILY_TASKS }, (_, index) => makeTask(day * DAILY_TASKS + index));
  return {
    dailyTasks: Object.fromEntries(Array.from({ length: PLAN_DAYS }, (_, day) => [day, makeDay(day)])),
    aiReport: explain(areas, knowledge),
  };
}
