/*
 * Signs people in and out and changes their password, with the backend or with this device alone.
 * A sign-in first obtains a profile, either from the backend account or from a local entry whose
 * verifier matches, and then passes through `enter`, which stores it as the current user and
 * announces the change. Backend sign-ins may also finish a sign-up that stopped before its profile
 * row existed. Sign-out clears the device's state even when the backend can't be reached.
 */
import type { AuthError, User } from "@supabase/supabase-js";
import { AUTH_SESSION_KEY, type BackendClient, type DeviceStore, errorMessage } from "../config";
import { getLanguagePreference } from "../locale";
import { type createAccountSetup, SignUpRefusal } from "./accountSetup";
import { announceAuthChange, type CurrentUserStore } from "./currentUser";
import { isLocalId } from "./ids";
import { matchesPassword, validatePassword } from "./passwords";
import { accountEmail, type createProfileReader } from "./profiles";
import type { AccountResult, LocalProfile, UserProfile } from "./types";

const LOCAL_SIGN_IN = {
  done: "（已登录本机账户）",
  wrongPassword: "密码错误，请重新输入",
  unknown: "本机没有该账户，请先注册",
};

/**
 * The order matters: index 0 is the default text and index 1 the one for "zh-HK", as
 * `describeRefusedPassword` picks by position.
 */
const TOO_MANY_TRIES = [
  "试的次数太多。为了安全，请一小时后再试。",
  "試得太多次。為咗安全，請一個鐘頭之後再試。",
] as const;

/** After too many tries the account service doesn't look at the password any more, so nobody knows whether it is wrong. */
export const describeRefusedPassword = ({ status }: AuthError, otherwise: string): string =>
  status === 429 ? TOO_MANY_TRIES[getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0] : otherwise;

type SignInDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  store: DeviceStore;
  users: CurrentUserStore;
  profiles: ReturnType<typeof createProfileReader>;
  setUpAccount: ReturnType<typeof createAccountSetup>["setUpAccount"];
  takeLanguage: (user: UserProfile) => void;
};

export function createSignIn(deps: SignInDeps) {
  const { client, isBackendConfigured, store, users, profiles } = deps;

  // The common end of each successful sign-in. The user is stored before the announcement, so that
  // listeners who read the current user find the new one.
  function enter(user: UserProfile, message?: string): AccountResult {
    users.keepCurrentUser(user, "append");
    deps.takeLanguage(user);
    announceAuthChange();
    return { success: true, user: users.getCurrentUser() ?? user, ...(message ? { message } : {}) };
  }

  // Several entries may share a username, so the password decides: the first entry whose verifier
  // matches wins. The verifier is split off here and never reaches the returned profile. Local
  // entries hold no records, hence the empty lists, which callers fill through `withLocalRecords`.
  async function findLocalAccount(entries: LocalProfile[], password: string): Promise<UserProfile | null> {
    for (const { passwordVerifier, ...entry } of entries) {
      if (await matchesPassword(password, passwordVerifier)) {
        return { ...entry, idNumber: entry.idNumber ?? "", medicalRecords: [], assessmentRecords: [] };
      }
    }
    return null;
  }

  async function signInOnDevice(username: string, password: string): Promise<AccountResult> {
    const entries = users.findLocalProfiles(username);
    const user = await findLocalAccount(entries, password);
    if (user) return enter(users.withLocalRecords(user), LOCAL_SIGN_IN.done);
    // Entries without a match mean a wrong password; no entries at all mean that the username is
    // unknown here.
    return { success: false, message: entries.length ? LOCAL_SIGN_IN.wrongPassword : LOCAL_SIGN_IN.unknown };
  }

  /** One that was made without the backend, with all that only this device has of it. */
  async function findDeviceAccount(username: string, password: string): Promise<UserProfile | null> {
    // Only accounts made on this device count here. An entry of a backend account must not open
    // after the backend has refused its password.
    const entries = users.findLocalProfiles(username).filter(({ id }) => isLocalId(id));
    const user = await findLocalAccount(entries, password);
    return user && users.withLocalRecords(user);
  }

  /** The account's profile. One that its sign-up didn't get to is made now; one that can't be read is made up for. */
  async function openProfile(account: User): Promise<UserProfile> {
    try {
      const profile = await profiles.findUserProfile(account.id);
      if (profile) return profile;
      // No row was found, though the account exists: its sign-up stopped early. The profile is
      // rebuilt from the account's own data and set up with the wishes stored at sign-up, or as a
      // patient when there are none.
      const owner = await profiles.buildUserFromAuthMetadata(account);
      const wishes = account.user_metadata.sign_up ?? { role: "patient" };
      const { error } = await deps.setUpAccount(owner, wishes);
      if (error) throw error;
      // Read again after the setup, so that the caller gets the row as the backend holds it; the
      // rebuilt profile serves when the row still isn't found.
      return (await profiles.findUserProfile(account.id)) ?? owner;
    } catch (error) {
      // A refusal must reach `loginUser`, which ends the session and asks for a new sign-up. Other
      // errors, such as a failed read, only lead to the makeshift profile below, so the sign-in
      // still succeeds.
      if (error instanceof SignUpRefusal) throw error;
      console.warn(
        "[loginUser] Profile row unavailable after auth success, using auth metadata fallback:",
        account.id,
        errorMessage(error),
      );
      const user = await profiles.buildUserFromAuthMetadata(account);
      // It may well have a language by now, which this device must not overwrite.
      return { ...user, trainingLanguage: user.trainingLanguage ?? getLanguagePreference().trainingLanguage };
    }
  }

  async function loginUser(username: string, password: string): Promise<AccountResult> {
    try {
      if (!isBackendConfigured) return await signInOnDevice(username, password);
      // Checked before the request, so a password that breaks the rules is never sent. Device
      // sign-ins returned above and skip this check.
      const rule = validatePassword(password);
      if (!rule.valid) return { success: false, message: rule.message };

      const { data, error } = await client.auth.signInWithPassword({
        email: accountEmail(username),
        password,
      });
      if (error) {
        console.error("Supabase Login Failed:", error.message);
        // An account that was made without the backend must stay usable when there is one.
        const local = await findDeviceAccount(username, password);
        if (local) return enter(local, LOCAL_SIGN_IN.done);
        return { success: false, message: describeRefusedPassword(error, error.message) };
      }
      if (!data.user) return await signInOnDevice(username, password);

      return enter(users.withLocalRecords(await openProfile(data.user)));
    } catch (error) {
      // The password was right, so a session already exists by now. It is ended before answering,
      // or the device would stay signed in to an account that isn't complete.
      if (error instanceof SignUpRefusal) {
        await logoutUser();
        return {
          success: false,
          message: `注册还没有完成：${error.message}。请用同一用户名和密码再注册一次。`,
        };
      }
      console.error("Supabase Login Exception:", error);
      return { success: false, message: errorMessage(error, "未知错误") };
    }
  }

  async function logoutUser(): Promise<void> {
    if (isBackendConfigured) {
      // Both handlers turn the outcome into a value: an error in the answer and a rejected promise
      // each end up in `failure`. Nothing is thrown, so the clearing below runs either way.
      const failure = await client.auth.signOut({ scope: "local" }).then(
        ({ error }) => error,
        (error: unknown) => error,
      );
      if (failure) {
        console.warn("[logoutUser] Supabase signOut failed; local session will still be cleared:", failure);
      }
      // Offline the library keeps the session, and whoever uses this device next would act as this user.
      store.removeItem(AUTH_SESSION_KEY);
    }
    users.clearSessionCaches();
    announceAuthChange();
  }

  async function changePassword(currentPassword: string, newPassword: string): Promise<AccountResult> {
    if (!isBackendConfigured) return { success: false, message: "离线模式不支持修改密码" };
    try {
      // The address comes from the session and not from the form, so the proof below can only
      // concern the account that is signed in.
      const email = (await client.auth.getSession()).data.session?.user.email;
      if (!email) return { success: false, message: "用户未登录" };

      // Signing in once more is how the current password is proved. A 400 is shown as a wrong
      // password and a 429 as too many tries.
      const proof = await client.auth.signInWithPassword({ email, password: currentPassword });
      // Any other failure, such as a lost connection: nobody has looked at the password yet.
      if (proof.error && ![400, 429].includes(proof.error.status ?? 0)) throw proof.error;
      if (proof.error) {
        return { success: false, message: describeRefusedPassword(proof.error, "当前密码错误") };
      }

      // The new password is judged only after the proof, so a wrong current password is reported
      // first.
      const rule = validatePassword(newPassword);
      if (!rule.valid) return { success: false, message: rule.message };
      const { error } = await client.auth.updateUser({ password: newPassword });
      return error
        ? { success: false, message: `密码更新失败: ${error.message}` }
        : { success: true, message: "密码修改成功" };
    } catch (error) {
      return { success: false, message: `系统错误: ${errorMessage(error, "未知错误")}` };
    }
  }

  return { findDeviceAccount, loginUser, logoutUser, changePassword };
}
