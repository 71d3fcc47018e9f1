/*
 * Saves, sends, deletes and reads a learner's backgrounds and assessments. A save puts a local
 * record into the user's lists first and then tries the backend; once the row is stored, its id
 * replaces the local one. Before a write the code works out whose row it is, which for a family
 * member is usually the linked learner's. What couldn't be sent keeps its local id, by which
 * `sendUnsentBackgrounds` finds backgrounds again, while assessments with data are handed to the
 * helper in `rows`.
 */
import {
  type AccountService,
  type AssessmentRecord,
  accountService,
  isLocalId,
  isUuid,
  type MedicalRecord,
  type UserProfile,
} from "../accounts";
import { blankToEmpty, toAssessmentRecord, toMedicalRecord, toMedicalRow } from "../accounts/profileRows";
import { type BackendClient, backendClient, createId, type DeviceStore, getDeviceStore } from "../config";
import { getFamilyPatientId } from "../roles";
import { ASSESSMENT_TABLE, createAssessmentRows } from "./assessmentRows";
import { createMovedAccounts } from "./movedAccounts";
import type { SaveMedicalRecordResult } from "./types";

type PersonalRecordDeps = {
  client: BackendClient;
  store: DeviceStore;
  now: () => number;
  accounts: Pick<AccountService, "getCurrentUser" | "changeCurrentUser" | "hasValidSession">;
  getFamilyPatientId: typeof getFamilyPatientId;
};

type RecordLists = Pick<UserProfile, "medicalRecords" | "assessmentRecords">;

/**
 * The keys are the names of the lists in the user's profile, so one key leads to both the list on
 * the device and its table.
 */
const TABLES = {
  medicalRecords: { name: "medical_records", newestBy: "created_at" },
  assessmentRecords: { name: ASSESSMENT_TABLE, newestBy: "date" },
} as const satisfies Record<keyof RecordLists, unknown>;

/** A learner's practice backgrounds and assessments: on the device first, then in the backend. */
export function createPersonalRecords(given: Partial<PersonalRecordDeps> = {}) {
  const deps = {
    client: backendClient,
    store: getDeviceStore(),
    now: Date.now,
    accounts: accountService,
    getFamilyPatientId,
    ...given,
  };
  const { client, now } = deps;
  const { getCurrentUser, changeCurrentUser, hasValidSession } = deps.accounts;
  /** Of records that have been sent since they were shown: an open page still knows them by their id on this device. */
  const storedIds = new Map<string, string>();
  // Gets the same map, so that ids of both kinds of records are looked up in one place when
  // something is deleted.
  const rows = createAssessmentRows({ ...deps, storedIds });
  const moved = createMovedAccounts(deps.store);

  /** Whose rows a change touches: family members write into the linked learner's. */
  async function getCloudWriteTargetId(user: UserProfile): Promise<string | null> {
    if (user.role !== "family") return user.id;
    // The link in the profile comes first; the lookup runs only when that is missing, and may find
    // nobody.
    return user.relatedPatientId || (await deps.getFamilyPatientId(user.id));
  }

  async function findCloudOwner(user: UserProfile): Promise<string | null> {
    const ownerId = await getCloudWriteTargetId(user);
    // Accounts that exist only on this device have ids that are no UUIDs, and there are no rows to
    // write for them.
    return ownerId && isUuid(ownerId) ? ownerId : null;
  }

  async function findWritableOwner(user: UserProfile): Promise<string | null> {
    const ownerId = await findCloudOwner(user);
    // The session is asked for only once there is an owner, so local accounts never get that far.
    return ownerId && (await hasValidSession()) ? ownerId : null;
  }

  /** Resolves with the reason when the backend hasn't got the background; it then stays on this device, to be sent later. */
  async function sendBackground(
    userId: string,
    background: MedicalRecord,
    fields: { user_id: string; created_at?: string },
  ): Promise<string | null> {
    // The row's id was made on the device, so a repeated send carries the same one and can't store
    // the background twice.
    const row = { id: background.rowId, ...fields, ...toMedicalRow(background) };
    const { data, error } = await client.from(TABLES.medicalRecords.name).insert(row).select().single();
    // 23505 is PostgreSQL's code for a duplicate key: an earlier try was stored although its
    // answer never arrived. That counts as done.
    const isStored = !error || error.code === "23505";
    if (!isStored) {
      console.error("Supabase save failed:", error.message);
      return error.message;
    }
    // After a duplicate there is no data in the answer, so the id that was sent and the local time
    // stand in for it.
    const { id, createdAt } = data ? toMedicalRecord(data) : { ...background, id: background.rowId! };
    storedIds.set(background.id, id);
    // Works on the list as it is now, which may have changed during the request, and swaps only
    // the id and the time of this one entry.
    changeCurrentUser(userId, ({ medicalRecords }) => ({
      medicalRecords: medicalRecords.map((kept) =>
        kept.id === background.id ? { ...kept, id, createdAt } : kept,
      ),
    }));
    return null;
  }

  /** Sends the current user's backgrounds that only this device has. */
  async function sendUnsentBackgrounds(): Promise<void> {
    const user = getCurrentUser();
    const unsent = user?.medicalRecords.filter(({ id }) => isLocalId(id)) ?? [];
    // With nothing unsent neither the owner nor the session is looked up.
    const ownerId = user && unsent.length > 0 && (await findWritableOwner(user));
    if (!ownerId) return;
    for (const background of unsent) {
      // The time goes along here, unlike in the first try, so that a background sent days later
      // keeps the time it was written.
      await sendBackground(user.id, background, { user_id: ownerId, created_at: background.createdAt });
    }
  }

  async function saveMedicalRecord(
    record: Omit<MedicalRecord, "id"> & { id?: string },
  ): Promise<SaveMedicalRecordResult> {
    const user = getCurrentUser();
    if (!user) return { success: false, cloudSaved: false, error: "No user logged in" };
    // Two ids: `id` is the one shown, and its local form marks the background as unsent; `rowId`
    // is for the backend and must stay the same over all tries.
    const local: MedicalRecord = {
      ...record,
      id: record.id || `local-background-${now()}`,
      createdAt: new Date(now()).toISOString(),
      rowId: createId(),
    };
    changeCurrentUser(user.id, ({ medicalRecords }) => ({ medicalRecords: [local, ...medicalRecords] }));

    const ownerId = await findWritableOwner(user);
    if (!ownerId) {
      // Still a success, because the device has it; `cloudSaved` tells the difference.
      return { success: true, cloudSaved: false, error: "未配置云端数据库或使用本地账户" };
    }
    const refusal = await sendBackground(user.id, local, { user_id: ownerId });
    return refusal === null
      ? { success: true, cloudSaved: true }
      : { success: true, cloudSaved: false, error: `云端同步失败: ${refusal}` };
  }

  /** `assessed`: who was. Somebody else may be signed in by now; the result then waits for its owner. */
  async function saveAssessmentRecord(
    input: Partial<AssessmentRecord>,
    assessed: UserProfile | null = getCurrentUser(),
  ): Promise<AssessmentRecord | null> {
    if (!assessed) return null;
    // The account may have moved to the backend while the assessment was going on; from here on
    // its present id counts.
    const user = moved.findPresent(assessed);
    const base = {
      date: blankToEmpty(input.date) || new Date(now()).toISOString(),
      content: blankToEmpty(input.content),
      images: input.images ?? [],
    };
    const { assessmentId, assessmentData } = input;
    // The list entry carries the assessment's id but not its data, which goes only into the row
    // below.
    const local: AssessmentRecord = {
      id: input.id || `local-${now()}`,
      ...base,
      ...(assessmentId ? { assessmentId } : {}),
    };
    changeCurrentUser(user.id, ({ assessmentRecords }) => ({
      assessmentRecords: [local, ...assessmentRecords],
    }));

    const row = {
      id: createId(),
      ...base,
      ...(assessmentId ? { assessment_id: assessmentId } : {}),
      ...(assessmentData ? { assessment_data: assessmentData } : {}),
    };
    const send = async () => {
      // A result with data is sent in the assessed person's own name, without asking for a session
      // here, since it has to be kept for later even when nobody can send it now.
      if (assessmentData && isUuid(user.id)) return rows.keepAndSend(local.id, { ...row, user_id: user.id });
      const ownerId = await findWritableOwner(user);
      // Other assessments go to the writable owner, the linked learner for a family member.
      // Without one nothing is sent and the local record is the answer.
      return ownerId && rows.sendRow(user.id, local.id, { ...row, user_id: ownerId });
    };
    const storedId = await send();
    return storedId ? { ...local, id: storedId } : local;
  }

  async function deleteRecord(list: keyof RecordLists, shownId: string): Promise<boolean> {
    // A page that showed the record before it was sent still passes the local id. Both the list
    // and the backend know it by the stored one by now.
    const recordId = storedIds.get(shownId) ?? shownId;
    const user = getCurrentUser();
    if (!user) return false;
    // It leaves the device's list at once, even if the backend's part fails below and the answer
    // is false.
    changeCurrentUser(user.id, (current) => ({
      [list]: current[list].filter((record) => record.id !== recordId),
    }));
    rows.forgetUnsent(recordId);
    // Nothing to delete in the backend: the record was never stored there, or the account has no
    // rows in it.
    if (isLocalId(recordId) || !(await findCloudOwner(user))) return true;
    // The backend still has it, and brings it back with the next refresh.
    if (!(await hasValidSession())) return false;
    const { error } = await client.from(TABLES[list].name).delete().eq("id", recordId);
    if (error) console.error("Supabase delete failed:", error.message);
    return !error;
  }

  async function readRecords(list: keyof RecordLists, userId: string): Promise<Record<string, unknown>[]> {
    // An empty list stands for an account without a UUID, a missing session and a failed query as
    // well as for no rows.
    if (!isUuid(userId) || !(await hasValidSession())) return [];
    const { name, newestBy } = TABLES[list];
    const { data } = await client
      .from(name)
      .select("*")
      .eq("user_id", userId)
      .order(newestBy, { ascending: false });
    return data ?? [];
  }

  return {
    getCloudWriteTargetId,
    saveMedicalRecord,
    saveAssessmentRecord,
    sendUnsentBackgrounds,
    sendUnsentAssessments: rows.sendUnsentAssessments,
    deleteMedicalRecord: (recordId: string) => deleteRecord("medicalRecords", recordId),
    deleteAssessmentRecord: (recordId: string) => deleteRecord("assessmentRecords", recordId),
    getMedicalRecords: async (userId: string) =>
      (await readRecords("medicalRecords", userId)).map(toMedicalRecord),
    getAssessmentRecords: async (userId: string) =>
      (await readRecords("assessmentRecords", userId)).map(toAssessmentRecord),
  };
}

/**
 * The functions use no `this`, so they can be taken out one by one. They share one map of stored
 * ids, which lasts as long as the page.
 */
export const {
  getCloudWriteTargetId,
  saveMedicalRecord,
  saveAssessmentRecord,
  sendUnsentBackgrounds,
  sendUnsentAssessments,
  deleteMedicalRecord,
  deleteAssessmentRecord,
  getMedicalRecords,
  getAssessmentRecords,
} = /* @__PURE__ */ createPersonalRecords();
