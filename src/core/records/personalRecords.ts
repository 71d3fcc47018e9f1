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
import { type BackendClient, backendClient } from "../config";
import { getFamilyPatientId } from "../roles";
import type { SaveMedicalRecordResult } from "./types";

type PersonalRecordDeps = {
  client: BackendClient;
  now: () => number;
  accounts: Pick<AccountService, "getCurrentUser" | "changeCurrentUser" | "hasValidSession">;
  getFamilyPatientId: typeof getFamilyPatientId;
};

type RecordLists = Pick<UserProfile, "medicalRecords" | "assessmentRecords">;

const TABLES = {
  medicalRecords: { name: "medical_records", newestBy: "created_at" },
  assessmentRecords: { name: "aphasia_assessment_records", newestBy: "date" },
} as const satisfies Record<keyof RecordLists, unknown>;

/** A learner's practice backgrounds and assessments: on the device first, then in the backend. */
export function createPersonalRecords(given: Partial<PersonalRecordDeps> = {}) {
  const deps = {
    client: backendClient,
    now: Date.now,
    accounts: accountService,
    getFamilyPatientId,
    ...given,
  };
  const { client, now } = deps;
  const { getCurrentUser, changeCurrentUser, hasValidSession } = deps.accounts;

  /** Whose rows a change touches: family members write into the linked learner's. */
  async function getCloudWriteTargetId(user: UserProfile): Promise<string | null> {
    if (user.role !== "family") return user.id;
    return user.relatedPatientId || (await deps.getFamilyPatientId(user.id));
  }

  async function findWritableOwner(user: UserProfile): Promise<string | null> {
    const ownerId = await getCloudWriteTargetId(user);
    return ownerId && isUuid(ownerId) && (await hasValidSession()) ? ownerId : null;
  }

  async function insertRow(table: string, row: Record<string, unknown>) {
    return client.from(table).insert(row).select().single();
  }

  async function saveMedicalRecord(
    record: Omit<MedicalRecord, "id"> & { id?: string },
  ): Promise<SaveMedicalRecordResult> {
    const user = getCurrentUser();
    if (!user) return { success: false, cloudSaved: false, error: "No user logged in" };
    const local: MedicalRecord = { ...record, id: record.id || `local-background-${now()}` };
    changeCurrentUser(user.id, ({ medicalRecords }) => ({ medicalRecords: [local, ...medicalRecords] }));

    const ownerId = await findWritableOwner(user);
    if (!ownerId) {
      return { success: true, cloudSaved: false, error: "未配置云端数据库或使用本地账户" };
    }
    const { data, error } = await insertRow(TABLES.medicalRecords.name, {
      user_id: ownerId,
      ...toMedicalRow(record),
    });
    if (error) {
      console.error("Supabase save failed:", error.message);
      return { success: true, cloudSaved: false, error: `云端同步失败: ${error.message}` };
    }
    const { id, createdAt } = toMedicalRecord(data);
    changeCurrentUser(user.id, ({ medicalRecords }) => ({
      medicalRecords: medicalRecords.map((kept) =>
        kept.id === local.id ? { ...kept, id, createdAt } : kept,
      ),
    }));
    return { success: true, cloudSaved: true };
  }

  async function saveAssessmentRecord(input: Partial<AssessmentRecord>): Promise<AssessmentRecord | null> {
    const user = getCurrentUser();
    if (!user) return null;
    const base = {
      date: blankToEmpty(input.date) || new Date(now()).toISOString(),
      content: blankToEmpty(input.content),
      images: input.images ?? [],
    };
    const { assessmentId } = input;
    const local: AssessmentRecord = {
      id: input.id || `local-${now()}`,
      ...base,
      ...(assessmentId ? { assessmentId } : {}),
    };
    changeCurrentUser(user.id, ({ assessmentRecords }) => ({
      assessmentRecords: [local, ...assessmentRecords],
    }));

    const ownerId = await findWritableOwner(user);
    if (!ownerId) return local;
    const basicRow = { user_id: ownerId, ...base };
    const { name } = TABLES.assessmentRecords;
    let answer = await insertRow(name, {
      ...basicRow,
      ...(assessmentId ? { assessment_id: assessmentId } : {}),
      ...(input.assessmentData ? { assessment_data: input.assessmentData } : {}),
    });
    if (answer.error) {
      console.error("[Assessment] Supabase insert failed, retrying basic fields:", answer.error.message);
      answer = await insertRow(name, basicRow);
    }
    if (answer.error) {
      console.error("Supabase assessment insert failed:", answer.error.message);
      return local;
    }
    const stored: AssessmentRecord = { ...local, id: String(answer.data.id) };
    changeCurrentUser(user.id, ({ assessmentRecords }) => ({
      assessmentRecords: assessmentRecords.map((kept) => (kept.id === local.id ? stored : kept)),
    }));
    return stored;
  }

  async function deleteRecord(list: keyof RecordLists, recordId: string): Promise<boolean> {
    const user = getCurrentUser();
    if (!user) return false;
    changeCurrentUser(user.id, (current) => ({
      [list]: current[list].filter((record) => record.id !== recordId),
    }));
    if (isLocalId(recordId) || !(await findWritableOwner(user))) return true;
    const { error } = await client.from(TABLES[list].name).delete().eq("id", recordId);
    if (error) console.error("Supabase delete failed:", error.message);
    return !error;
  }

  async function readRecords(list: keyof RecordLists, userId: string): Promise<Record<string, unknown>[]> {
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
    deleteMedicalRecord: (recordId: string) => deleteRecord("medicalRecords", recordId),
    deleteAssessmentRecord: (recordId: string) => deleteRecord("assessmentRecords", recordId),
    getMedicalRecords: async (userId: string) =>
      (await readRecords("medicalRecords", userId)).map(toMedicalRecord),
    getAssessmentRecords: async (userId: string) =>
      (await readRecords("assessmentRecords", userId)).map(toAssessmentRecord),
  };
}

export const {
  getCloudWriteTargetId,
  saveMedicalRecord,
  saveAssessmentRecord,
  deleteMedicalRecord,
  deleteAssessmentRecord,
  getMedicalRecords,
  getAssessmentRecords,
} = /* @__PURE__ */ createPersonalRecords();
