import type { DeviceStore } from "../config";
import { isLocalId } from "./ids";
import type { LocalProfile, UserProfile } from "./types";

const LOCAL_PROFILES_KEY = "aphasia_local_profiles";

/** What an entry may hold: a backend account's security code proves its owner, so the device forgets it. */
function toStoredProfile(profile: LocalProfile & Partial<UserProfile>): LocalProfile {
  const { password, medicalRecords, assessmentRecords, ...stored } = profile;
  if (!isLocalId(stored.id)) delete stored.idNumber;
  return stored;
}

/** Every account that was ever used on this device. */
export function createLocalProfiles(store: DeviceStore) {
  function readLocalProfiles(): LocalProfile[] {
    try {
      const profiles = JSON.parse(store.getItem(LOCAL_PROFILES_KEY) ?? "[]");
      return Array.isArray(profiles) ? profiles : [];
    } catch {
      return [];
    }
  }

  /** A name is the same in any case. The exact spelling comes first: older accounts may differ by nothing else. */
  function findLocalProfiles(username: string): LocalProfile[] {
    const isExact = (profile: LocalProfile) => profile.username === username;
    return readLocalProfiles()
      .filter((profile) => profile.username.toLowerCase() === username.toLowerCase())
      .sort((left, right) => Number(isExact(right)) - Number(isExact(left)));
  }

  function writeLocalProfiles(profiles: (LocalProfile | UserProfile)[]): void {
    store.setItem(LOCAL_PROFILES_KEY, JSON.stringify(profiles.map(toStoredProfile)));
  }

  /** Renews the account's entry. What only the entry knows stays: the password check and the security code. */
  function saveLocalProfile(user: UserProfile, whenAbsent: "append" | "skip" = "skip"): void {
    const profiles = readLocalProfiles();
    const index = profiles.findIndex((profile) => profile.id === user.id);
    const entry = profiles[index];
    if (entry) {
      profiles[index] = { ...entry, ...user, idNumber: user.idNumber || entry.idNumber };
    } else if (whenAbsent === "append") {
      profiles.push(user);
    } else {
      return;
    }
    writeLocalProfiles(profiles);
  }

  return { readLocalProfiles, findLocalProfiles, writeLocalProfiles, saveLocalProfile };
}
