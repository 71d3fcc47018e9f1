import type { AccountService } from "../accounts";
import type { BackendClient, DeviceStore } from "../config";
import { createOutbox } from "./outbox";

export const ASSESSMENT_TABLE = "aphasia_assessment_records";

/** `id` is the row's own, so that one whose answer got lost isn't stored twice. */
export type AssessmentRow = {
  id: string;
  user_id: string;
  date: string;
  content: string;
  images: string[];
  assessment_id?: string;
  assessment_data?: unknown;
};

/** A row under way, with the id that its record has on this device until the backend gives it another. */
type SentRow = { id: string; user_id: string; localId: string; row: AssessmentRow };

type AssessmentRowDeps = {
  client: BackendClient;
  store: DeviceStore;
  accounts: Pick<AccountService, "getCurrentUser" | "changeCurrentUser" | "hasValidSession">;
  /** Gets the backend's ids of records that were sent, by their ids on this device. */
  storedIds: Map<string, string>;
};

/** Takes a learner's assessments to the backend. */
export function createAssessmentRows({ client, store, accounts, storedIds }: AssessmentRowDeps) {
  const { getCurrentUser, changeCurrentUser, hasValidSession } = accounts;
  const outbox = createOutbox<SentRow>(store, "aphasia_unsent_assessments");
  let sending = Promise.resolve();

  const insert = (row: Partial<AssessmentRow>) => client.from(ASSESSMENT_TABLE).insert(row).select().single();

  /** Resolves with the stored row's id, or null when the backend hasn't got it. */
  async function insertRow(row: AssessmentRow): Promise<string | null> {
    const { error, data } = await insert(row);
    if (!error) return String(data.id);
    if (error.code === "23505") return row.id;
    // Without a code it never arrived, and the next try may bring all of it.
    if (!error.code && !error.message.includes("column")) return null;
    console.error("[Assessment] Supabase insert failed, retrying basic fields:", error.message);
    const { id, assessment_id, assessment_data, ...basicRow } = row;
    const retry = await insert(basicRow);
    if (!retry.error) return String(retry.data.id);
    console.error("Supabase assessment insert failed:", retry.error.message);
    return null;
  }

  /** Tells the learner's list under which id the backend has the record. */
  async function sendRow(userId: string, localId: string, row: AssessmentRow): Promise<string | null> {
    const storedId = await insertRow(row);
    if (storedId) {
      storedIds.set(localId, storedId);
      changeCurrentUser(userId, ({ assessmentRecords }) => ({
        assessmentRecords: assessmentRecords.map((kept) =>
          kept.id === localId ? { ...kept, id: storedId } : kept,
        ),
      }));
    }
    return storedId;
  }

  async function sendWaiting(): Promise<void> {
    const userId = getCurrentUser()?.id;
    const waiting = userId ? outbox.rowsOf(userId) : [];
    if (!userId || waiting.length === 0 || !(await hasValidSession())) return;
    for (const { id, localId, row } of waiting) {
      if (await sendRow(userId, localId, row)) outbox.remove((sent) => sent.id === id);
    }
  }

  /** Sends the current user's results that the backend hasn't got. One after the other, so none goes twice. */
  function sendUnsentAssessments(): Promise<void> {
    sending = sending
      .then(sendWaiting)
      .catch((error) => console.error("[Assessment] Sending results failed:", error));
    return sending;
  }

  return {
    sendRow,
    sendUnsentAssessments,

    /** For a result, which can't be written down a second time: it waits on the device for as long as it takes. */
    async keepAndSend(localId: string, row: AssessmentRow): Promise<string | null> {
      outbox.add([{ id: row.id, user_id: row.user_id, localId, row }], () => false);
      await sendUnsentAssessments();
      return storedIds.get(localId) ?? null;
    },

    forgetUnsent: (localId: string) => outbox.remove((waiting) => waiting.localId === localId),
  };
}
