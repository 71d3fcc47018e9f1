import { type DBSchema, type IDBPDatabase, openDB } from "idb";
import { createMovedAccounts } from "./movedAccounts";
import type { TrainingOwner, TrainingRecordInput } from "./types";

/** What is finished of a training that is still going on. */
export interface KeptTraining {
  /** Its record will have the same. */
  id: string;
  owner: TrainingOwner;
  /** ISO time: it counts for that day. */
  endedAt: string;
  work: TrainingWork;
}

/** A record as it would go into the history now, or a talk that a service has yet to judge. */
export type TrainingWork = { record: TrainingRecordInput } | { talk: unknown };

interface Schema extends DBSchema {
  trainings: { key: string; value: KeptTraining };
}

export type KeptTrainings = ReturnType<typeof createKeptTrainings>;

/**
 * The device's database has an answer at once. What is written to `localStorage` reaches the disk up to a minute later:
 * a browser that is killed with its page would lose just the latest.
 */
export function createKeptTrainings(moved = createMovedAccounts()) {
  let connection: Promise<IDBPDatabase<Schema>> | undefined;
  const forget = () => {
    connection = undefined;
  };

  function open(): Promise<IDBPDatabase<Schema>> {
    connection ??= openDB<Schema>("aphasia-kept-trainings", 1, {
      upgrade: (database) => void database.createObjectStore("trainings", { keyPath: "id" }),
      // Safari drops connections of pages that rested in the background.
      terminated: forget,
    }).catch((error) => {
      forget();
      throw error;
    });
    return connection;
  }

  const find = async (id: string): Promise<KeptTraining | undefined> => (await open()).get("trainings", id);
  const read = async (userId: string): Promise<KeptTraining[]> =>
    (await (await open()).getAll("trainings")).filter(({ owner }) => moved.findPresent(owner).id === userId);
  const put = async (training: KeptTraining): Promise<void> =>
    void (await (await open()).put("trainings", training));
  const remove = async (id: string): Promise<void> => (await open()).delete("trainings", id);

  return {
    find,
    read,
    put,
    remove,
    async clear(userId: string): Promise<void> {
      for (const { id } of await read(userId)) await remove(id);
    },
  };
}

export const keptTrainings = /* @__PURE__ */ createKeptTrainings();
