import type { CloudRoomEvent } from "@/engine";
import { parseCloudSelection } from "../catalogue";
import { collectGroupScores, parseGroupScores } from "../groupScores";
import type { CloudHistoryRecordInput } from "../learnerRecord";
import type { RoomLog } from "./roomLog";

const asText = (value: unknown): string | undefined => (typeof value === "string" ? value : undefined);

export const findNewestOpen = (log: RoomLog): CloudRoomEvent | undefined =>
  log.find(({ type }) => type === "training.open");

/**
 * Each group of a training is opened anew and names the same start. So does a score: it may have waited for a line while
 * another training was opened, or come before its own was.
 */
const getStart = ({ payload }: CloudRoomEvent): string | undefined => asText(payload.startedAt);

/** Opens the training to which an event belongs. */
function findOpenOf(log: RoomLog, event: CloudRoomEvent): CloudRoomEvent | undefined {
  const start = getStart(event);
  return findNewestOpen(
    start ? log.filter((other) => getStart(other) === start) : log.slice(log.indexOf(event) + 1),
  );
}

/** The scores of the room training that `open` has opened, or gone on with, the newest first. */
export function findScoresOf(log: RoomLog, open: CloudRoomEvent | undefined): RoomLog {
  const identify = (opened?: CloudRoomEvent) => opened && (getStart(opened) ?? opened.clientEventId);
  const isOfTraining = (event: CloudRoomEvent) => identify(findOpenOf(log, event)) === identify(open);
  return open ? log.filter((event) => event.type === "therapist.score" && isOfTraining(event)) : [];
}

/** A training can also end by itself, before the guide has scored its last group: that end brings no scores. */
export const isScored = ({ type, payload }: CloudRoomEvent): boolean =>
  type === "therapist.score" || (type === "training.end" && Array.isArray(payload.groupScores));

/** Once the guide has scored a scene, a picture description goes on by itself, and in the end it ends so. */
const SCENE_IS_SCORED = "picture-description-cloud";

/** Whether scenes were judged that count only once their group is scored. */
export function isResultWaiting(log: RoomLog): boolean {
  const since = log.findIndex((event) => event.type === "training.open" || isScored(event));
  return log.slice(0, Math.max(0, since)).some(({ payload }) => payload.source === SCENE_IS_SCORED);
}

type ScoredTraining = CloudHistoryRecordInput & { endedAt: string };

/**
 * What the learner's history keeps of a training, as it stood when `scored` was sent: a group's score, or the training's
 * end. undefined when none had been opened.
 */
export function readScoredTraining(log: RoomLog, scored: CloudRoomEvent): ScoredTraining | undefined {
  const open = findOpenOf(log, scored);
  if (!open) return undefined;
  const { payload } = scored;
  const scores = findScoresOf(log, open).filter((score) => log.indexOf(score) >= log.indexOf(scored));
  const sent = Array.isArray(payload.groupScores) ? parseGroupScores(payload.groupScores) : [];
  const collected = collectGroupScores(scores);
  const closing = scores.find((score) => score.payload.action === "complete")?.payload;
  return {
    roomId: scored.roomId,
    ...parseCloudSelection(open.payload),
    therapistId: asText((closing ?? scores[0]?.payload)?.therapistId) ?? "",
    groupScores: collected.length > 0 ? collected : sent,
    sessionComment: asText(closing?.sessionComment) ?? asText(payload.sessionComment) ?? "",
    startedAt: getStart(open),
    endedAt: asText(payload.endedAt) ?? asText(payload.submittedAt) ?? scored.createdAt,
  };
}
