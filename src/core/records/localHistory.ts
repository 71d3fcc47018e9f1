/*
 * Keeps finished trainings as one JSON list under a single key of the device's store.
 * `toLocalCopy` shapes a new record for that list, and both reading and writing shorten the items.
 * Writing relies on the list being newest first, because it makes room by cutting from the end. A
 * list that can't be read or parsed counts as empty.
 */
import type { DeviceStore } from "../config";
import { countErrors, getMeasuredFluency, toStoredHistoryItems } from "./historyRows";
import type { TrainingHistoryRecord, TrainingRecordInput } from "./types";

const HISTORY_KEY = "aphasia_local_history";
const LOCAL_HISTORY_LIMIT = 200;
const LAST_RESORT_COUNT = 10;

export function toLocalCopy(
  input: TrainingRecordInput,
  username: string,
  endedAt: Date,
): TrainingHistoryRecord {
  // Named here to keep them out of `copied`: `errorDimensions` comes back under another name, and
  // `endedAt` becomes `date`.
  const { language, adaptiveDecision, sessionId, errorDimensions, endedAt: _, ...copied } = input;
  const errorCounts = countErrors(input.items);
  return {
    ...copied,
    id: input.id ?? `local-rec-${endedAt.getTime()}`,
    date: endedAt.toISOString(),
    userId: username,
    ...(errorDimensions ? { enhancedErrorDimensions: errorDimensions } : {}),
    ...(errorCounts ? { errorCounts } : {}),
  };
}

/** The device's copies of finished trainings, newest first, of everybody who uses this device. */
export function createLocalHistory(store: DeviceStore) {
  function readLocalHistory(): TrainingHistoryRecord[] {
    try {
      const records = JSON.parse(store.getItem(HISTORY_KEY) ?? "[]");
      if (!Array.isArray(records)) return [];
      return records.map((record) => ({
        ...record,
        fluency: getMeasuredFluency(record),
        items: toStoredHistoryItems(record.items),
      }));
    } catch {
      return [];
    }
  }

  function tryToWrite(records: TrainingHistoryRecord[]): boolean {
    try {
      store.setItem(HISTORY_KEY, JSON.stringify(records));
      return true;
    } catch {
      return false;
    }
  }

  /** Gives up the oldest records until the rest fits. */
  function writePruned(capped: TrainingHistoryRecord[]): void {
    let kept = capped;
    // With 200 records the first cut is 60 and leaves 140. If that doesn't fit, the cut grows by
    // 28 to 88 and leaves 52, then by 10 to 98, which is more than is left and ends the loop.
    let cut = Math.max(1, Math.floor(kept.length * 0.3));
    while (cut < kept.length) {
      kept = kept.slice(0, kept.length - cut);
      if (tryToWrite(kept)) {
        console.info(`[storageService] Pruned to ${kept.length} records, saved OK`);
        return;
      }
      cut += Math.max(1, Math.floor(kept.length * 0.2));
    }
    // Starts from the full list again for its ten newest. If even these don't fit, the key goes
    // with all its records.
    if (!tryToWrite(capped.slice(0, LAST_RESORT_COUNT))) store.removeItem(HISTORY_KEY);
  }

  function writeLocalHistory(records: TrainingHistoryRecord[]): void {
    const capped = records
      .slice(0, LOCAL_HISTORY_LIMIT)
      .map((record) => ({ ...record, items: toStoredHistoryItems(record.items) }));
    if (tryToWrite(capped)) return;
    console.warn("[storageService] localStorage quota exceeded, pruning old records...");
    writePruned(capped);
  }

  return { readLocalHistory, writeLocalHistory };
}
