import type { HistoryQueryOptions, TrainingHistoryRecord, TrainingRecordInput } from "@/core";
import type { CloudRoomEvent } from "@/engine";
import { buildCloudTrainingHistoryRecord, type CloudHistoryRecordInput } from "../learnerRecord";
import type { RoomLog } from "./roomLog";
import { readFinishedTraining } from "./roomTrainings";

export interface HistoryServices {
  getHistory: (options: HistoryQueryOptions) => Promise<TrainingHistoryRecord[]>;
  saveRecord: (record: TrainingRecordInput) => Promise<void>;
}

/** The clocks of the two devices may differ by so much. */
const CLOCK_DIFFERENCE_MS = 24 * 60 * 60 * 1000;

/** The row's id comes from the event: when two devices of the learner save the same training, the backend keeps one. */
const getRecordId = ({ clientEventId }: CloudRoomEvent): string | undefined =>
  /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.exec(clientEventId)?.[0];

/** Puts each finished training of a room into the learner's history, once, however often the room is read again. */
export function createRecordKeeper({ getHistory, saveRecord }: HistoryServices) {
  const handled = new Set<string>();
  let keeping = Promise.resolve();

  async function isKept({ roomId, moduleName, endedAt = "" }: CloudHistoryRecordInput): Promise<boolean> {
    const end = Date.parse(endedAt);
    const since = Number.isNaN(end) ? {} : { dateFrom: new Date(end - CLOCK_DIFFERENCE_MS).toISOString() };
    const history = await getHistory({ moduleFilter: moduleName, ...since });
    return history.some(({ metadata }) => metadata?.roomId === roomId && metadata.endedAt === endedAt);
  }

  async function keep(end: CloudRoomEvent, training: CloudHistoryRecordInput): Promise<void> {
    if (await isKept(training)) return;
    await saveRecord({ ...buildCloudTrainingHistoryRecord(training), id: getRecordId(end) });
  }

  return function keepFinishedTrainings(log: RoomLog, onFailure: (error: unknown) => void): void {
    // Numbered events stand in the log without gaps: all scores before such an end are known.
    const ends = log.filter(
      ({ type, seq, clientEventId }) =>
        type === "training.end" && seq !== undefined && !handled.has(clientEventId),
    );
    for (const end of ends.reverse()) {
      handled.add(end.clientEventId);
      const training = readFinishedTraining(log, end);
      if (training) keeping = keeping.then(() => keep(end, training)).catch(onFailure);
    }
  };
}
