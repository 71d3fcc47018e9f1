import { deleteOlderScores, findMissingRoomResults, getCurrentUser, saveRecord } from "@/core";
import { buildCloudTrainingHistoryRecord } from "../learnerRecord";
import { ensureCloudTrainingRoomPort, getCloudTrainingRoomPort } from "../port";
import type { CloudTrainingRoomPort } from "../types";
import { addToLog } from "./roomLog";
import { readScoredTraining } from "./roomTrainings";

const SERVICES = {
  deleteOlderScores,
  getCurrentUser,
  findMissingRoomResults,
  saveRecord,
  getPort(): Pick<CloudTrainingRoomPort, "fetchEventsAfter"> {
    ensureCloudTrainingRoomPort();
    return getCloudTrainingRoomPort();
  },
};

export type RoomResultServices = typeof SERVICES;

/**
 * Brings what guides have scored in the learner's rooms into the history. The guide may score after the learner has
 * left, and another device may have been in the room: so the backend says what is missing, not what was seen here.
 */
export function createRoomResults(given: Partial<RoomResultServices> = {}) {
  const services = { ...SERVICES, ...given };
  /** Scores for nothing, given before any training was open: without this their rooms would be read again and again. */
  const idle = new Set<string>();

  async function keepMissing(): Promise<void> {
    const owner = services.getCurrentUser();
    if (!owner) return;
    const results = await services.findMissingRoomResults(owner);
    const missing = results.filter(({ clientEventId }) => !idle.has(clientEventId));
    for (const roomId of new Set(missing.map((result) => result.roomId))) {
      const events = await services.getPort().fetchEventsAfter(roomId, 0);
      const log = events.reduce(addToLog, []);
      for (const { clientEventId, recordId, endedAt, isFiled } of missing) {
        const scored = log.find((event) => event.clientEventId === clientEventId);
        const training = scored && readScoredTraining(log, scored);
        if (training) {
          if (isFiled) await services.deleteOlderScores(recordId, training.endedAt);
          const record = buildCloudTrainingHistoryRecord(training);
          await services.saveRecord({ ...record, id: recordId, endedAt }, owner);
        } else if (scored) idle.add(clientEventId);
      }
    }
  }

  let running: Promise<unknown> = Promise.resolve();
  let next: Promise<void> | undefined;

  /** One look at a time, since two would find the same. Whoever asks during one gets the next. */
  return function keepRoomResults(): Promise<void> {
    next ??= running.then(() => {
      next = undefined;
      const look = keepMissing();
      running = look.catch(() => {});
      return look;
    });
    return next;
  };
}

export const keepRoomResults = /* @__PURE__ */ createRoomResults();
