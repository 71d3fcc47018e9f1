import type { DeviceStore } from "../config";

/**
 * Finished work that the backend hasn't confirmed yet, under its own key on the device. A row goes in before it is sent
 * and out when it is stored, so neither a lost connection nor a closed page loses it.
 */
export function createOutbox<Row extends { id: string; user_id: string }>(store: DeviceStore, key: string) {
  /** Rows that the device had no room for: they wait as long as the page is open. */
  let unkept: Row[] = [];

  function readKept(): Row[] {
    try {
      const rows = JSON.parse(store.getItem(key) ?? "[]");
      return Array.isArray(rows) ? rows : [];
    } catch {
      return [];
    }
  }

  function writeKept(rows: Row[]) {
    if (rows.length > 0) store.setItem(key, JSON.stringify(rows));
    else store.removeItem(key);
  }

  return {
    /** The device has no room for it, and it isn't sent yet. */
    isUnkept: (rowId: string): boolean => unkept.some(({ id }) => id === rowId),
    rowsOf: (userId: string): Row[] => [...readKept(), ...unkept].filter((row) => row.user_id === userId),

    /**
     * Each takes the place of one with the same id that still waits. `makeRoom` frees space on the device and answers
     * false when there is nothing left to give up.
     */
    add(rows: Row[], makeRoom: () => boolean): void {
      const added = new Set(rows.map(({ id }) => id));
      const isOther = ({ id }: Row) => !added.has(id);
      unkept = unkept.filter(isOther);
      do {
        try {
          writeKept([...readKept().filter(isOther), ...rows]);
          return;
        } catch {
          // Full: try again with more room.
        }
      } while (makeRoom());
      writeKept(readKept().filter(isOther));
      unkept = [...unkept, ...rows];
    },

    remove(isDone: (row: Row) => boolean): void {
      unkept = unkept.filter((row) => !isDone(row));
      writeKept(readKept().filter((row) => !isDone(row)));
    },
  };
}
