import type { CloudRoomEvent } from "@/engine";
import { parseCloudSelection } from "../catalogue";
import { collectGroupScores, parseGroupScores } from "../groupScores";
import type { CloudHistoryRecordInput } from "../learnerRecord";
import type { RoomLog } from "./roomLog";

const asText = (value: unknown): string | undefined => (typeof value === "string" ? value : undefined);

export const findNewestOpen = (log: RoomLog): CloudRoomEvent | undefined =>
  log.find(({ type }) => type === "training.open");

/**
 * The scores of the room training that was opened last. Each of its groups is opened anew and names the same start; the
 * groups of another training are counted from 1 again.
 */
export function findScoresSinceStart(log: RoomLog): RoomLog {
  const newest = findNewestOpen(log);
  const startedAt = asText(newest?.payload.startedAt);
  const isOfTraining = ({ type, payload }: CloudRoomEvent) =>
    type === "training.open" && payload.startedAt === startedAt;
  const first = startedAt ? log.filter(isOfTraining).at(-1) : newest;
  return first ? log.slice(0, log.indexOf(first)).filter(({ type }) => type === "therapist.score") : [];
}

/** A training can also end by itself, before the guide has scored its last group: that end brings no scores. */
const isScoredEnd = ({ type, payload }: CloudRoomEvent): boolean =>
  type === "training.end" && Array.isArray(payload.groupScores);

/** Once the guide has scored a scene, a picture description goes on by itself, and in the end it ends so. */
const SCENE_IS_SCORED = "picture-description-cloud";

/** Whether something was scored that only completing the training brings to the learner. */
export function isResultWaiting(log: RoomLog): boolean {
  const open = findNewestOpen(log);
  if (!open) return false;
  const completed = log.findIndex(isScoredEnd);
  const sinceCompleted = completed < 0 ? log : log.slice(0, completed);
  const sinceOpened = sinceCompleted.slice(0, log.indexOf(open));
  return (
    findScoresSinceStart(log).some((score) => sinceCompleted.includes(score)) ||
    sinceOpened.some(({ payload }) => payload.source === SCENE_IS_SCORED)
  );
}

type FinishedTraining = CloudHistoryRecordInput & { endedAt: string };

/** What the learner's history keeps of a training that `end` has ended; undefined when none had been opened. */
export function readFinishedTraining(log: RoomLog, end: CloudRoomEvent): FinishedTraining | undefined {
  const before = log.slice(log.indexOf(end) + 1);
  const open = findNewestOpen(before);
  if (!open) return undefined;
  const scores = findScoresSinceStart(before);
  const sent = Array.isArray(end.payload.groupScores) ? parseGroupScores(end.payload.groupScores) : [];
  const collected = collectGroupScores(scores);
  const closing = scores.find(({ payload }) => payload.action === "complete")?.payload;
  return {
    roomId: end.roomId,
    ...parseCloudSelection(open.payload),
    therapistId: asText(closing?.therapistId) ?? "",
    groupScores: collected.length > 0 ? collected : sent,
    sessionComment: asText(closing?.sessionComment) ?? asText(end.payload.sessionComment) ?? "",
    startedAt: asText(open.payload.startedAt),
    endedAt: asText(end.payload.endedAt) ?? end.createdAt,
  };
}
