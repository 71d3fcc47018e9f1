import { type DeviceStore, signalSessionExpired } from "../config";
import { createLocalProfiles } from "./localProfiles";
import { createLocalRecords } from "./localRecords";
import type { UserProfile } from "./types";

const USER_KEY = "aphasia_current_user_cache";
const META_KEY = "aphasia_current_user_cache_meta";
const REPORT_KEY = "aphasia_therapist_report";
const SNAPSHOT_PREFIX = "gef_snapshot_";

export function announceAuthChange(): void {
  globalThis.window?.dispatchEvent(new Event("auth-state-changed"));
}

/** Who is signed in: whole in memory, a small copy on the device for the next start. */
export function createCurrentUser({ store, now }: { store: DeviceStore; now: () => number }) {
  const { saveLocalProfile, ...localProfiles } = createLocalProfiles(store);
  const { saveLocalRecords, withLocalRecords } = createLocalRecords(store);
  let user: UserProfile | null = null;
  /** The copy as this page last saw it. Another tab that signs in or out leaves a different one. */
  let seenCopy: string | null = null;

  function parseCopy(copy: string | null): UserProfile | null {
    if (!copy) return null;
    try {
      const parsed = JSON.parse(copy) as UserProfile | null;
      if (!parsed?.id) return null;
      if (parsed.id === user?.id) return { ...user, ...parsed };
      return withLocalRecords({ ...parsed, idNumber: "", medicalRecords: [], assessmentRecords: [] });
    } catch {
      return null;
    }
  }

  function getCurrentUser(): UserProfile | null {
    const copy = store.getItem(USER_KEY);
    if (copy !== seenCopy) {
      user = parseCopy(copy);
      seenCopy = copy;
    }
    return user;
  }

  function forgetCopy() {
    store.removeItem(USER_KEY);
    store.removeItem(META_KEY);
    seenCopy = null;
  }

  /** Throws when the device can't store the copy; the user is current all the same, until the page closes. */
  function setCurrentUser(next: UserProfile | null): void {
    user = next;
    if (!next) {
      forgetCopy();
      return;
    }
    const { password, idNumber, medicalRecords, assessmentRecords, ...copy } = next;
    const text = JSON.stringify(copy);
    const meta = {
      userId: next.id,
      role: next.role || "patient",
      cachedAt: now(),
      lastValidatedAt: now(),
      schemaVersion: 1,
    };
    try {
      store.setItem(USER_KEY, text);
      seenCopy = text;
      store.setItem(META_KEY, JSON.stringify(meta));
    } catch (error) {
      // The copy that is left there belongs to whoever was signed in before.
      forgetCopy();
      throw error;
    }
  }

  /** Writes the user to every place on the device. A full store costs the copies, never the operation. */
  function keepCurrentUser(next: UserProfile, whenAbsent: "append" | "skip" = "skip"): void {
    const writes = [
      () => setCurrentUser(next),
      () => saveLocalProfile(next, whenAbsent),
      () => saveLocalRecords(next),
    ];
    for (const write of writes) {
      try {
        write();
      } catch (error) {
        console.warn("[storageService] The device store refused the current user:", error);
      }
    }
  }

  /** Applies a change unless somebody else has signed in, or the user out, since the change began. */
  function changeCurrentUser(userId: string, change: (user: UserProfile) => Partial<UserProfile>): void {
    const current = getCurrentUser();
    if (current?.id === userId) keepCurrentUser({ ...current, ...change(current) });
  }

  /** The account goes on under another id. */
  function forgetDeviceAccount(account: UserProfile): void {
    localProfiles.writeLocalProfiles(localProfiles.readLocalProfiles().filter(({ id }) => id !== account.id));
    saveLocalRecords({ ...account, medicalRecords: [], assessmentRecords: [] });
  }

  function markValidated(): void {
    try {
      const meta = JSON.parse(store.getItem(META_KEY) ?? "{}");
      store.setItem(META_KEY, JSON.stringify({ ...meta, lastValidatedAt: now(), schemaVersion: 1 }));
    } catch {
      // The time of the last check is a convenience.
    }
  }

  function clearSessionCaches(): void {
    setCurrentUser(null);
    store.removeItem(REPORT_KEY);
    // Removing shifts the positions, so collect first.
    const keys = Array.from({ length: store.length }, (_, index) => store.key(index) ?? "");
    for (const key of keys) if (key.startsWith(SNAPSHOT_PREFIX)) store.removeItem(key);
  }

  function expireSession(reason: string): void {
    clearSessionCaches();
    signalSessionExpired(reason);
    announceAuthChange();
  }

  return {
    ...localProfiles,
    withLocalRecords,
    getCurrentUser,
    setCurrentUser,
    keepCurrentUser,
    changeCurrentUser,
    forgetDeviceAccount,
    markValidated,
    clearSessionCaches,
    expireSession,
  };
}

export type CurrentUserStore = ReturnType<typeof createCurrentUser>;
