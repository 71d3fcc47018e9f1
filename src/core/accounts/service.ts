import {
  AUTH_SESSION_KEY,
  type BackendClient,
  backendClient,
  type DeviceStore,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
} from "../config";
import { detectUserRole, getFamilyPatientId } from "../roles";
import { createAvatarUpload } from "./avatars";
import { announceAuthChange, createCurrentUser } from "./currentUser";
import { isUuid } from "./ids";
import { createProfileReader, type ProfileDeps } from "./profiles";
import { createSessionCheck } from "./session";
import { createSignIn } from "./signIn";
import type { UserProfile } from "./types";

export type AccountDeps = ProfileDeps & {
  client: BackendClient;
  isBackendConfigured: boolean;
  store: DeviceStore;
  now: () => number;
};

/** The fields of a profile that its owner may change in the backend, and their columns. */
const PROFILE_COLUMNS = {
  name: "name",
  age: "age",
  gender: "gender",
  idNumber: "id_number",
  educationYears: "education_years",
  avatarSeed: "avatar_seed",
  avatarUrl: "avatar_url",
  stage: "stage",
  dialect: "dialect",
  trainingLanguage: "training_language",
} as const satisfies Partial<Record<keyof UserProfile, string>>;

function toProfileChanges(changes: Partial<UserProfile>): Record<string, unknown> {
  const columns = Object.entries(PROFILE_COLUMNS)
    .map(([field, column]) => [column, changes[field as keyof typeof PROFILE_COLUMNS]] as const)
    .filter(([, value]) => value !== undefined);
  const row = Object.fromEntries(columns);
  // After a reload the code is unknown here, and an empty text would delete it in the backend.
  if (row.id_number === "") delete row.id_number;
  return row;
}

export function createAccountService(given: Partial<AccountDeps> = {}) {
  const deps: AccountDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    store: getDeviceStore(),
    now: Date.now,
    detectUserRole,
    getFamilyPatientId,
    ...given,
  };
  const { client, isBackendConfigured, store } = deps;
  const users = createCurrentUser(deps);
  const profiles = createProfileReader(deps);
  const hasValidSession = createSessionCheck(deps);

  /** The current user, read again from the backend when it can be reached. */
  async function refreshUserProfile(): Promise<UserProfile | null> {
    const user = users.getCurrentUser();
    if (!user || !isUuid(user.id)) return user;
    if (isBackendConfigured && !(await hasValidSession())) {
      console.warn(
        "[refreshUserProfile] Session temporarily unavailable; keeping cached user profile.",
        user.id,
      );
      return users.getCurrentUser();
    }
    const profile = await profiles.fetchUserProfile(user.id);
    // Somebody may have signed out while the backend was answering.
    if (!profile || users.getCurrentUser()?.id !== user.id) return users.getCurrentUser();
    const refreshed = users.withLocalRecords(profile);
    users.keepCurrentUser(refreshed);
    announceAuthChange();
    return refreshed;
  }

  /** The current user, or null after a session that is gone for good has been cleared away. */
  async function validateCurrentUser(): Promise<UserProfile | null> {
    const user = users.getCurrentUser();
    if (!user || !isUuid(user.id) || !isBackendConfigured) return user;
    if (await hasValidSession()) {
      users.markValidated();
      return users.getCurrentUser();
    }
    // Without a connection the session only can't be renewed: the library keeps it, and so the user.
    if (store.getItem(AUTH_SESSION_KEY)) return users.getCurrentUser();
    users.expireSession("validated-current-user-invalid-session");
    return null;
  }

  /** Changes the current user on the device first, then in the backend. */
  async function updateUserProfile(changes: Partial<UserProfile>): Promise<UserProfile | null> {
    const user = users.getCurrentUser();
    if (!user) return null;
    const { password, ...kept } = changes;
    const merged = { ...user, ...kept };
    users.keepCurrentUser(merged);

    const row = toProfileChanges(kept);
    if (Object.keys(row).length > 0 && isUuid(user.id) && (await hasValidSession())) {
      const { error } = await client.from("profiles").update(row).eq("id", user.id);
      if (error) console.error("Supabase profile update failed:", error.message);
    }
    return merged;
  }

  return {
    ...users,
    ...profiles,
    ...createSignIn({ client, isBackendConfigured, store, users, profiles }),
    hasValidSession,
    refreshUserProfile,
    validateCurrentUser,
    updateUserProfile,
    uploadAvatar: createAvatarUpload({ client, hasValidSession, now: deps.now }),
  };
}

export type AccountService = ReturnType<typeof createAccountService>;

export const accountService: AccountService = /* @__PURE__ */ createAccountService();

export const {
  buildUserFromAuthMetadata,
  changePassword,
  clearSessionCaches,
  expireSession,
  fetchUserProfile,
  getCurrentUser,
  hasValidSession,
  loginUser,
  logoutUser,
  readLocalProfiles,
  refreshUserProfile,
  setCurrentUser,
  updateUserProfile,
  uploadAvatar,
  validateCurrentUser,
  writeLocalProfiles,
} = accountService;
