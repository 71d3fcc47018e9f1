import type { DeviceStore } from "../config";
import type { HistoryRow } from "./historyRows";

const OUTBOX_KEY = "aphasia_unsent_trainings";

/**
 * Finished trainings that the backend hasn't confirmed yet. A row goes in before it is sent and out when it is
 * stored, so neither a lost connection nor a closed page loses it.
 */
export function createOutbox(store: DeviceStore) {
  /** Rows that the device had no room for: they wait as long as the page is open. */
  let unkept: HistoryRow[] = [];

  function readKept(): HistoryRow[] {
    try {
      const rows = JSON.parse(store.getItem(OUTBOX_KEY) ?? "[]");
      return Array.isArray(rows) ? rows : [];
    } catch {
      return [];
    }
  }

  function writeKept(rows: HistoryRow[]) {
    if (rows.length > 0) store.setItem(OUTBOX_KEY, JSON.stringify(rows));
    else store.removeItem(OUTBOX_KEY);
  }

  return {
    rowsOf: (userId: string): HistoryRow[] =>
      [...readKept(), ...unkept].filter((row) => row.user_id === userId),

    /** `makeRoom` frees space on the device and answers false when there is nothing left to give up. */
    add(rows: HistoryRow[], makeRoom: () => boolean): void {
      do {
        try {
          writeKept([...readKept(), ...rows]);
          return;
        } catch {
          // Full: try again with more room.
        }
      } while (makeRoom());
      unkept = [...unkept, ...rows];
    },

    remove(isDone: (row: HistoryRow) => boolean): void {
      unkept = unkept.filter((row) => !isDone(row));
      writeKept(readKept().filter((row) => !isDone(row)));
    },
  };
}
