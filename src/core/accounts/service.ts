import {
  AUTH_SESSION_KEY,
  backendClient,
  type DeviceStore,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
} from "../config";
import {
  bindPatientToTherapist,
  consumeFamilyRegistrationCode,
  detectUserRole,
  getFamilyPatientId,
  initializeRoleRecord,
} from "../roles";
import { createAccountLanguage } from "./accountLanguage";
import { createAccountSetup, type SetupDeps } from "./accountSetup";
import { createAvatarUpload } from "./avatars";
import { announceAuthChange, createCurrentUser } from "./currentUser";
import { isUuid } from "./ids";
import { createProfileChanges, toProfileRow } from "./profileChanges";
import { createProfileReader, type ProfileDeps } from "./profiles";
import { createSessionCheck } from "./session";
import { createSignIn } from "./signIn";
import type { UserProfile } from "./types";

type AccountDeps = ProfileDeps &
  SetupDeps & {
    store: DeviceStore;
    now: () => number;
  };

export function createAccountService(given: Partial<AccountDeps> = {}) {
  const deps: AccountDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    store: getDeviceStore(),
    now: Date.now,
    detectUserRole,
    getFamilyPatientId,
    consumeFamilyRegistrationCode,
    initializeRoleRecord,
    bindPatientToTherapist,
    ...given,
  };
  const { client, isBackendConfigured, store } = deps;
  const users = createCurrentUser(deps);
  const profiles = createProfileReader(deps);
  const hasValidSession = createSessionCheck(deps);
  const { setUpAccount } = createAccountSetup(deps);
  const changes = createProfileChanges({ client, store, hasValidSession });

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
    if ((await changes.sendChanges(user.id)) === "waiting") return users.getCurrentUser();
    const profile = await profiles.fetchUserProfile(user.id);
    // Somebody may have signed out or changed the profile while the backend was answering.
    if (!profile || changes.hasUnsentChanges(user.id) || users.getCurrentUser()?.id !== user.id)
      return users.getCurrentUser();
    const refreshed = users.withLocalRecords(profile);
    users.keepCurrentUser(refreshed);
    language.completeLanguage(refreshed);
    announceAuthChange();
    return users.getCurrentUser();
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

  /**
   * Changes the current user on the device first, then in the backend. Answers null when the backend refuses the
   * change, and the former security code when it didn't take the new one.
   */
  async function updateUserProfile(given: Partial<UserProfile>): Promise<UserProfile | null> {
    const user = users.getCurrentUser();
    if (!user) {
      if (given.trainingLanguage) language.keepGuestLanguage(given.trainingLanguage);
      return null;
    }
    const { password, ...kept } = given;
    // After a reload the code is unknown here: an empty one is no change.
    const idNumber = kept.idNumber || user.idNumber;
    const merged = { ...user, ...kept, idNumber };
    users.keepCurrentUser(merged);
    if (!isBackendConfigured || !isUuid(user.id)) return merged;

    if ((await changes.sendChanges(user.id, toProfileRow(kept))) === "refused") return null;
    if (idNumber === user.idNumber || (await changes.sendSecurityCode(user.id, idNumber))) return merged;
    users.changeCurrentUser(user.id, () => ({ idNumber: user.idNumber }));
    return { ...merged, idNumber: user.idNumber };
  }

  const language = createAccountLanguage({ store, updateUserProfile });
  const { takeLanguage } = language;

  return {
    ...users,
    ...profiles,
    ...createSignIn({ client, isBackendConfigured, store, users, profiles, setUpAccount, takeLanguage }),
    takeLanguage,
    setUpAccount,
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
