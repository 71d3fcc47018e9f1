import type { PostgrestError } from "@supabase/supabase-js";
import { type AccountService, accountService, isUuid } from "../accounts";
import {
  type BackendClient,
  backendClient,
  createId,
  type DeviceStore,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
  withDeadline,
} from "../config";
import { createDueTicks } from "./dueTicks";
import { type HistoryRow, toBasicRow, toHistoryRecord, toHistoryRow } from "./historyRows";
import { type KeptTrainings, keptTrainings } from "./keptTrainings";
import { createLocalHistory, toLocalCopy } from "./localHistory";
import { createMovedAccounts } from "./movedAccounts";
import { createOutbox } from "./outbox";
import { loadMarkModuleCompleted, type MarkModuleCompleted } from "./planTick";
import type { HistoryQueryOptions, TrainingHistoryRecord, TrainingOwner, TrainingRecordInput } from "./types";

/** For so long a training is shown from this device while the backend's list may not have it yet. */
const LOCAL_HISTORY_MERGE_WINDOW_MS = 120_000;
const DATABASE_PATIENCE_MS = 2000;
const HISTORY_PAGE = 100;
const PATIENT_HISTORY_PAGE = 50;
const TABLE = "aphasia_training_history";

type TrainingHistoryDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  store: DeviceStore;
  now: () => number;
  newId: () => string;
  accounts: Pick<AccountService, "getCurrentUser" | "hasValidSession">;
  loadMarkModuleCompleted: () => Promise<MarkModuleCompleted | undefined>;
  kept: Pick<KeptTrainings, "clear">;
};

/** Tells open pages that a training has been saved: one left by the menu is saved after the next page has opened. */
export const HISTORY_CHANGED_EVENT = "training-history-changed";

/** The same training in two places: its name and the second it was saved in. */
const keyOf = (record: TrainingHistoryRecord) => `${record.module}|${record.date.slice(0, 19)}`;

function without(records: TrainingHistoryRecord[], known: TrainingHistoryRecord[]) {
  const keys = new Set(known.flatMap((record) => [record.id, keyOf(record)]));
  return records.filter((record) => !keys.has(record.id) && !keys.has(keyOf(record)));
}

/** A page that slept may have gone on with a training that another one had brought to its end. */
const withoutReplaced = (records: TrainingHistoryRecord[], others: TrainingHistoryRecord[]) =>
  records.filter(({ id, date }) => !others.some((other) => other.id === id && other.date > date));

export function createTrainingHistory(given: Partial<TrainingHistoryDeps> = {}) {
  const deps: TrainingHistoryDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    store: getDeviceStore(),
    now: Date.now,
    newId: createId,
    accounts: accountService,
    loadMarkModuleCompleted,
    kept: keptTrainings,
    ...given,
  };
  const { client, isBackendConfigured, store, now, newId } = deps;
  const { getCurrentUser, hasValidSession } = deps.accounts;
  const { readLocalHistory, writeLocalHistory } = createLocalHistory(store);
  const outbox = createOutbox<HistoryRow>(store, "aphasia_unsent_trainings");

  const dueTicks = createDueTicks(store, now);
  const moved = createMovedAccounts(store);

  /** An unsent training is worth more than the copies of old ones. */
  function giveUpOldCopies(): boolean {
    const copies = readLocalHistory();
    if (copies.length <= 10) return false;
    writeLocalHistory(copies.slice(0, Math.floor(copies.length * 0.7)));
    return true;
  }

  async function insertRow(row: HistoryRow, isBasic = false): Promise<PostgrestError | null> {
    const { error } = await client.from(TABLE).insert(isBasic ? toBasicRow(row) : row);
    if (!error) return null;
    if (error.code === "23505") {
      // An earlier answer got lost on its way, another device has brought the same, or this is a later end of it. Rows can't
      // be changed: the earlier end goes, and until this one is in its place, it waits on the device.
      const earlier = client.from(TABLE).delete().eq("id", row.id).lt("date", row.date).select("id");
      const { data, error: refusal } = await earlier;
      return data?.length ? insertRow(row, isBasic) : refusal;
    }
    const failure = isBasic ? "retry failed" : "failed (saved locally)";
    console.error(`Supabase history save ${failure}:`, error.message);
    return !isBasic && error.message.includes("column") ? insertRow(row, true) : error;
  }

  async function sendRows(userId: string): Promise<void> {
    for (const row of outbox.rowsOf(userId)) {
      const error = await insertRow(row);
      // Meanwhile a later end of it may have come to wait.
      if (!error) outbox.remove((waiting) => JSON.stringify(waiting) === JSON.stringify(row));
      // An error without a code never reached the backend; the others wouldn't either.
      else if (!error.code) return;
    }
  }

  let sending = Promise.resolve();

  /**
   * Tells the backend and the weekly plan of the current user's trainings that they haven't heard of. One after the other,
   * so none goes twice. `starter`: whose plan hears of it though nobody is signed in any more.
   */
  function sendUnsentTrainings(starter?: TrainingOwner): Promise<void> {
    sending = sending.then(async () => {
      const user = getCurrentUser();
      if (user && isUuid(user.id) && outbox.rowsOf(user.id).length > 0 && (await hasValidSession())) {
        await sendRows(user.id);
      }
      const learner = user ?? starter;
      if (learner) await tickOffPlan(learner.id);
    });
    sending = sending.catch((error) => console.error("[saveRecord] Sending trainings failed:", error));
    return sending;
  }

  /** What can't be done now waits for the next sending. */
  async function tickOffPlan(userId: string): Promise<void> {
    for (const { id, module, day } of dueTicks.find(userId)) {
      // With somebody else's session this plan can't be read, and would pass for one that a guide took back.
      if ((getCurrentUser()?.id ?? userId) !== userId) return;
      try {
        const markModuleCompleted = await deps.loadMarkModuleCompleted();
        const isDone = await markModuleCompleted?.(userId, module, new Date(day), id);
        if (isDone !== false) dueTicks.remove(id);
      } catch (error) {
        console.error("[saveRecord] markModuleCompleted failed:", error);
      }
    }
  }

  /**
   * `starter` is null for a guest, whose trainings are stored nowhere. False: the device is full and the backend out of
   * reach, so the record goes with the page.
   */
  async function saveRecord(
    input: TrainingRecordInput,
    starter: TrainingOwner | null = getCurrentUser(),
  ): Promise<boolean> {
    if (!starter) return true;
    const owner = moved.findPresent(starter);
    const id = input.id ?? newId();
    const endedAt = new Date(input.endedAt ?? now());
    try {
      const copy = toLocalCopy(input, owner.username, endedAt);
      // Another tab may have saved the same training from a cloud room.
      writeLocalHistory([copy, ...without(readLocalHistory(), [copy])]);
    } catch (error) {
      console.error("[saveRecord] Local history save failed:", error);
    }
    if (isBackendConfigured) {
      const identity = { id, userId: owner.id, date: endedAt.toISOString() };
      outbox.add([toHistoryRow(input, identity)], giveUpOldCopies);
    }
    dueTicks.add(id, owner.id, input.module, endedAt);
    globalThis.window?.dispatchEvent(new Event(HISTORY_CHANGED_EVENT));
    await sendUnsentTrainings(owner);
    if (!outbox.isUnkept(id)) return true;
    // By this copy the next start would take it for saved.
    writeLocalHistory(readLocalHistory().filter((copy) => copy.id !== id));
    return false;
  }

  /** For what isn't scored: the history gets no record, but the weekly plan may have a task for it. */
  async function tickOffUnscored(module: string): Promise<void> {
    const owner = getCurrentUser();
    if (!owner) return;
    dueTicks.add(newId(), owner.id, module, new Date(now()));
    await sendUnsentTrainings();
  }

  /**
   * Whether this device has saved a training already, with all that was finished by then: the page was perhaps killed right
   * after.
   */
  const isSaved = (id: string, endedAt: string, owner: TrainingOwner): boolean =>
    [...outbox.rowsOf(owner.id), ...readLocalHistory()].some(
      (saved) => saved.id === id && saved.date >= endedAt,
    );

  /** Makes room for a room training's new scores. Another tab may have brought them a moment ago: those stay. */
  async function deleteOlderScores(id: string, endedAt: string): Promise<void> {
    const older = client.from(TABLE).delete().eq("id", id).neq("details->metadata->>endedAt", endedAt);
    await older.throwOnError();
  }

  /** An account of this device has got one in the backend: its trainings wait there for the next sending. */
  function handOverTrainings(former: TrainingOwner, owner: TrainingOwner): void {
    moved.add(former, owner);
    const waiting = outbox.rowsOf(former.id).map((row) => ({ ...row, user_id: owner.id }));
    const copies = readLocalHistory().filter(({ userId }) => userId === former.username);
    const known = waiting.map((row) => toHistoryRecord(row, former.username));
    const others = without(copies, known).map(({ enhancedErrorDimensions, ...copy }) =>
      toHistoryRow(
        { ...copy, errorDimensions: enhancedErrorDimensions },
        { id: newId(), userId: owner.id, date: copy.date },
      ),
    );
    outbox.add([...waiting, ...others], giveUpOldCopies);
  }

  /** null: the backend gave no answer, so the device's copies are all there is. */
  async function readOwnRows(userId: string, options: HistoryQueryOptions): Promise<HistoryRow[] | null> {
    if (!isUuid(userId)) return null;
    if (!(await hasValidSession())) {
      console.warn("[getHistory] 跳过云端查询: session无效, user.id=", userId);
      return null;
    }
    let query = client.from(TABLE).select("*").eq("user_id", userId);
    if (options.moduleFilter) query = query.eq("module", options.moduleFilter);
    if (options.dateFrom) query = query.gte("date", options.dateFrom);
    if (options.dateTo) query = query.lte("date", options.dateTo);
    const count = (options.offset ?? 0) + (options.limit ?? HISTORY_PAGE);
    const { data, error } = await query.order("date", { ascending: false }).range(0, count - 1);
    if (!error) return data as HistoryRow[];
    console.error("[getHistory] 云端查询失败:", error.message, error.code, error.details);
    return null;
  }

  /** `isUnread`: the backend has more, perhaps, but gave no answer; these are the device's own. */
  async function readHistory(
    options: HistoryQueryOptions = {},
  ): Promise<{ records: TrainingHistoryRecord[]; isUnread: boolean }> {
    const user = getCurrentUser();
    if (!user) return { records: [], isUnread: false };
    const answer = await readOwnRows(user.id, options);
    // Read after the answer came: a training may have ended meanwhile.
    const copies = readLocalHistory().filter((record) => record.userId === user.username);
    const unsent = outbox.rowsOf(user.id).map((row) => toHistoryRecord(row, user.username));
    if (answer) void sendUnsentTrainings();

    const recent = new Date(now() - LOCAL_HISTORY_MERGE_WINDOW_MS).toISOString();
    const waiting = new Set(unsent.map(keyOf));
    const shownCopies = answer
      ? copies.filter((copy) => copy.date > recent || waiting.has(keyOf(copy)))
      : copies;
    const onDevice = [...shownCopies, ...without(unsent, shownCopies)];
    const rows = withoutReplaced(
      (answer ?? []).map((row) => toHistoryRecord(row, user.username)),
      onDevice,
    );

    const { moduleFilter, dateFrom, dateTo, offset = 0, limit } = options;
    const records = [...rows, ...without(onDevice, rows)]
      .filter((record) => !moduleFilter || record.module === moduleFilter)
      .filter((record) => (!dateFrom || record.date >= dateFrom) && (!dateTo || record.date <= dateTo))
      .sort((left, right) => right.date.localeCompare(left.date))
      .slice(offset, limit === undefined ? undefined : offset + limit);
    return { records, isUnread: !answer && isBackendConfigured && isUuid(user.id) };
  }

  const getHistory = async (options?: HistoryQueryOptions): Promise<TrainingHistoryRecord[]> =>
    (await readHistory(options)).records;

  /** A learner's history as a guide or a plan sees it: the backend's rows alone. */
  async function getPatientHistory(
    patientUserId: string,
    options: Omit<HistoryQueryOptions, "dateTo"> = {},
  ): Promise<TrainingHistoryRecord[]> {
    if (!isUuid(patientUserId) || !(await hasValidSession())) return [];
    const { moduleFilter, dateFrom, offset = 0, limit = PATIENT_HISTORY_PAGE } = options;
    let query = client.from(TABLE).select("*").eq("user_id", patientUserId);
    if (moduleFilter) query = query.eq("module", moduleFilter);
    if (dateFrom) query = query.gte("date", dateFrom);
    const { data } = await query.order("date", { ascending: false }).range(offset, offset + limit - 1);
    return ((data ?? []) as HistoryRow[]).map((row) => toHistoryRecord(row, patientUserId));
  }

  /** False when the backend kept the records: the device's copies stay then, too. */
  async function clearHistory(): Promise<boolean> {
    const user = getCurrentUser();
    if (!user) return false;
    if (isUuid(user.id)) {
      if (!(await hasValidSession())) return false;
      // This also notes when, so that no training comes back out of the cloud rooms.
      const { error } = await client.rpc("clear_training_history");
      if (error) {
        console.error("[clearHistory] 云端删除失败:", error.message);
        return false;
      }
    }
    writeLocalHistory(readLocalHistory().filter((record) => record.userId !== user.username));
    outbox.remove((row) => row.user_id === user.id);
    // Some browsers refuse their database in private windows, and Safari's at times never answers.
    await withDeadline(DATABASE_PATIENCE_MS, () => deps.kept.clear(user.id)).catch(() => {});
    return true;
  }

  return {
    readLocalHistory,
    writeLocalHistory,
    sendUnsentTrainings,
    saveRecord,
    tickOffUnscored,
    isSaved,
    deleteOlderScores,
    handOverTrainings,
    readHistory,
    getHistory,
    getPatientHistory,
    clearHistory,
  };
}

export const {
  readLocalHistory,
  writeLocalHistory,
  sendUnsentTrainings,
  saveRecord,
  tickOffUnscored,
  isSaved,
  deleteOlderScores,
  handOverTrainings,
  readHistory,
  getHistory,
  getPatientHistory,
  clearHistory,
} = /* @__PURE__ */ createTrainingHistory();
