/*
 * Turns a plan writer's untyped reply into lists of tasks by day. Days are read from the entries'
 * names and, where needed, shifted to count from 0 and cut to the plan's range; each task that
 * names a known training is then rebuilt with the catalogue's id and name.
 */
import { readNumber } from "@/speech";
import { findTraining } from "../trainingCatalogue";
import { isPlanDay, PLAN_DAYS } from "./dates";
import type { DailyTasks, PlanTask } from "./types";

/**
 * `||` lets 0 fall back just as an unreadable value does.
 */
const toCount = (value: unknown, fallback: number) => Math.round(readNumber(value) ?? 0) || fallback;

/**
 * Object() gives null or a bare text no gameId, so the lookup fails instead of throwing.
 */
const findPlanned = (task: unknown) => findTraining(String(Object(task).gameId).trim());

function toTask(reply: Record<string, unknown>, position: number, newId: () => string): PlanTask {
  // The assertion holds because toDailyTasks filters with findPlanned first.
  const { gameId, name } = findPlanned(reply)!;
  return {
    id: newId(),
    gameId,
    name,
    difficulty: toCount(reply.difficulty, 1),
    duration: toCount(reply.duration, 10),
    priority: toCount(reply.priority, position),
    status: "pending",
  };
}

/** The days of the plan writer's reply, which may hold anything: what names no training is left out. */
export function toDailyTasks(reply: unknown, newId: () => string): DailyTasks {
  const days = Object.entries(reply ?? {}).flatMap(([name, tasks]) => {
    const day = readNumber(name);
    return day !== undefined && Array.isArray(tasks) ? [[day, tasks] as const] : [];
  });
  // Without the shift, a week counted from one would start a day late and lose its last day.
  const numbers = days.map(([day]) => day);
  // Some models count the days from one.
  const first = numbers.includes(PLAN_DAYS) && !numbers.includes(0) ? 1 : 0;
  return Object.fromEntries(
    days
      .map(([day, tasks]) => [day - first, tasks] as const)
      .filter(([day]) => isPlanDay(day))
      .map(([day, tasks]) => [
        day,
        (tasks.filter(findPlanned) as Record<string, unknown>[]).map((task, index) =>
          toTask(task, index + 1, newId),
        ),
      ]),
  );
}
