import type { BackendClient, DeviceStore } from "../config";
import type { UserProfile } from "./types";

const UNSENT_KEY = "aphasia_unsent_profiles";

/** What an owner may change in the backend, and its columns. The security code goes a way of its own. */
const PROFILE_COLUMNS = {
  name: "name",
  age: "age",
  gender: "gender",
  educationYears: "education_years",
  avatarSeed: "avatar_seed",
  avatarUrl: "avatar_url",
  stage: "stage",
  dialect: "dialect",
  trainingLanguage: "training_language",
} as const satisfies Partial<Record<keyof UserProfile, string>>;

/** No session at this moment, too slow, too many requests: the same change may pass later. */
const PASSING_STATUSES = [401, 408, 429];

type ProfileRow = Record<string, unknown>;

export function toProfileRow(changes: Partial<UserProfile>): ProfileRow {
  const columns = Object.entries(PROFILE_COLUMNS)
    .map(([field, column]) => [column, changes[field as keyof typeof PROFILE_COLUMNS]] as const)
    .filter(([, value]) => value !== undefined);
  return Object.fromEntries(columns);
}

/** "waiting": the backend couldn't be reached. "refused": it could, and will never take this. */
type Sending = "stored" | "refused" | "waiting";

type ChangeDeps = { client: BackendClient; store: DeviceStore; hasValidSession: () => Promise<boolean> };

/** Profile changes that the backend hasn't confirmed wait on the device, or the next look at it would undo them. */
export function createProfileChanges({ client, store, hasValidSession }: ChangeDeps) {
  function readAll(): Record<string, ProfileRow> {
    try {
      return JSON.parse(store.getItem(UNSENT_KEY) ?? "{}") ?? {};
    } catch {
      return {};
    }
  }

  function keep(userId: string, row: ProfileRow | undefined): void {
    try {
      store.setItem(UNSENT_KEY, JSON.stringify({ ...readAll(), [userId]: row }));
    } catch (error) {
      console.warn("[storageService] The device store refused a profile change:", error);
    }
  }

  async function sendRow(userId: string, row: ProfileRow): Promise<Sending> {
    if (!(await hasValidSession())) return "waiting";
    const { error, status } = await client.from("profiles").update(row).eq("id", userId);
    if (!error) return "stored";
    console.error("Supabase profile update failed:", error.message);
    const isRefusal = status >= 400 && status < 500 && !PASSING_STATUSES.includes(status);
    return isRefusal ? "refused" : "waiting";
  }

  /** Sends these changes and those that still wait. */
  async function sendChanges(userId: string, changes: ProfileRow = {}): Promise<Sending> {
    const row = { ...readAll()[userId], ...changes };
    if (Object.keys(row).length === 0) return "stored";
    keep(userId, row);
    const sending = await sendRow(userId, row);
    // What was changed meanwhile goes with its own sending.
    const isNewest = JSON.stringify(readAll()[userId]) === JSON.stringify(row);
    if (sending !== "waiting" && isNewest) keep(userId, undefined);
    return sending;
  }

  return {
    sendChanges,
    hasUnsentChanges: (userId: string): boolean => readAll()[userId] !== undefined,
    /** The code proves the owner of an account, so it never waits on the device. */
    sendSecurityCode: async (userId: string, code: string): Promise<boolean> =>
      (await sendRow(userId, { id_number: code })) === "stored",
  };
}
