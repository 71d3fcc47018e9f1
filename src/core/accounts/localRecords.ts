import type { DeviceStore } from "../config";
import { isLocalId } from "./ids";
import type { UserProfile } from "./types";

const LOCAL_RECORDS_KEY = "aphasia_local_records";

type RecordLists = Pick<UserProfile, "medicalRecords" | "assessmentRecords">;

const onlyLocal = <T extends { id: string }>(records: T[]) => records.filter(({ id }) => isLocalId(id));

/**
 * Practice backgrounds and assessments that only this device has, for each account. The backend's own come
 * back with the profile; without this list the others would be gone after a reload.
 */
export function createLocalRecords(store: DeviceStore) {
  function readAll(): Record<string, RecordLists> {
    try {
      return JSON.parse(store.getItem(LOCAL_RECORDS_KEY) ?? "{}") ?? {};
    } catch {
      return {};
    }
  }

  function saveLocalRecords(user: UserProfile): void {
    const all = readAll();
    const lists = {
      medicalRecords: onlyLocal(user.medicalRecords),
      assessmentRecords: onlyLocal(user.assessmentRecords),
    };
    const isEmpty = lists.medicalRecords.length + lists.assessmentRecords.length === 0;
    if (isEmpty && !all[user.id]) return;
    if (isEmpty) delete all[user.id];
    else all[user.id] = lists;
    store.setItem(LOCAL_RECORDS_KEY, JSON.stringify(all));
  }

  /** The user with the lists as given plus what only this device has, newest first as ever. */
  function withLocalRecords(user: UserProfile): UserProfile {
    const local = readAll()[user.id];
    if (!local) return user;
    return {
      ...user,
      medicalRecords: [...local.medicalRecords, ...user.medicalRecords],
      assessmentRecords: [...local.assessmentRecords, ...user.assessmentRecords],
    };
  }

  return { saveLocalRecords, withLocalRecords };
}
