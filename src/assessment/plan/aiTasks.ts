import { findTraining } from "../trainingCatalogue";
import type { DailyTasks, PlanTask } from "./types";

const toText = (value: unknown) => (typeof value === "string" ? value.trim() : "");

/** Models write numbers as texts now and then. */
const toCount = (value: unknown, fallback: number) => {
  const count = Math.round(Number(value));
  return count > 0 && Number.isFinite(count) ? count : fallback;
};

function toTask(reply: Record<string, unknown>, position: number, newId: () => string): PlanTask {
  const gameId = toText(reply.gameId);
  return {
    id: newId(),
    gameId,
    name: toText(reply.name) || findTraining(gameId)?.name || gameId,
    difficulty: toCount(reply.difficulty, 1),
    duration: toCount(reply.duration, 10),
    priority: toCount(reply.priority, position),
    status: "pending",
  };
}

/** The days of the plan writer's reply, which may hold anything: what is no list of tasks is left out. */
export function toDailyTasks(reply: unknown, newId: () => string): DailyTasks {
  const days = Object.entries(reply ?? {}).filter(
    (day): day is [string, unknown[]] => /^\d+$/.test(day[0]) && Array.isArray(day[1]),
  );
  return Object.fromEntries(
    days.map(([day, tasks]) => [
      Number(day),
      tasks
        .filter((task): task is Record<string, unknown> => typeof task === "object" && task !== null)
        .map((task, index) => toTask(task, index + 1, newId)),
    ]),
  );
}
