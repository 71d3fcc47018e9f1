import { isUnscored, type TrainingHistoryRecord } from "@/core";
import { findGameId } from "../trainingCatalogue";
import { addDays, PLAN_DAYS } from "./dates";

/** How one training went in the last week, for the plan writer. */
export interface LastWeekModuleSummary {
  /** Its `gameId`, by which the plan writer knows it. */
  module: string;
  sessionsCount: number;
  avgScore: number;
  lastDifficulty: number;
}

const isNumber = (value: unknown): value is number => typeof value === "number";

/** ISO time. A plan is renewed on its eighth day, at any hour: all of its first day still counts. */
export function getLastWeekStart(now: Date): string {
  const start = addDays(now, -PLAN_DAYS);
  start.setHours(0, 0, 0, 0);
  return start.toISOString();
}

/** Wants the last week's records, newest first, and answers the training practised last first. */
export function summarizeLastWeek(history: readonly TrainingHistoryRecord[]): LastWeekModuleSummary[] {
  const recordsByModule = new Map<string, TrainingHistoryRecord[]>();
  for (const record of history.filter((one) => !isUnscored(one))) {
    const gameId = findGameId(record.module);
    const records = recordsByModule.get(gameId);
    if (records) records.push(record);
    else recordsByModule.set(gameId, [record]);
  }
  return [...recordsByModule].map(([module, records]) => {
    const scores = records.map((record) => record.totalScore).filter(isNumber);
    const sum = scores.reduce((total, score) => total + score, 0);
    return {
      module,
      sessionsCount: scores.length,
      avgScore: scores.length > 0 ? Math.round(sum / scores.length) : 0,
      lastDifficulty: records.map((record) => record.difficultyLevel).find(isNumber) ?? 1,
    };
  });
}
