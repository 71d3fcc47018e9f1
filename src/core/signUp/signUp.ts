/*
 * Registers an account, at the backend where one is configured and otherwise on this device. A
 * request passes the security-code check, the search for an account of the same name begun on this
 * device, the opening of a login and the completion of its profile. Refusals travel as a thrown
 * SignUpRefusal and become a failed result only in the outermost function, so the steps between
 * return no error results. A connection lost while the login is being created yields null instead,
 * and the account then starts locally, unless a family code or `requireCloud` forbids that.
 */
import type { User } from "@supabase/supabase-js";
import {
  type AccountResult,
  type AccountService,
  accountEmail,
  accountService,
  createPasswordVerifier,
  describeRefusedPassword,
  isLocalId,
  type SignUpOptions,
  type SignUpProfile,
  SignUpRefusal,
  type SignUpWishes,
  toAccountData,
  toSignUpRole,
  type UserProfile,
  validatePassword,
} from "../accounts";
import {
  type BackendClient,
  backendClient,
  errorMessage,
  IS_BACKEND_CONFIGURED,
  isConnectionLost,
} from "../config";
import { followServer } from "../failureReason";
import { getLanguagePreference } from "../locale";
import { handOverTrainings } from "../records";
import { bindPatientToTherapist, validateRegistrationCode } from "../roles";
import {
  describeProfileError,
  describeSignUpError,
  GUIDE_NOT_BOUND,
  NO_CONNECTION,
  USERNAME_TAKEN,
  validateAccountSecurityCode,
} from "./signUpRules";

/**
 * Each pair is a lead-in and the reason to give by default. `signUp` takes the second pair for a
 * zh-HK interface and the first for any other.
 */
const KEPT_HERE = [
  ["账号只保存在这台设备上：", NO_CONNECTION],
  ["賬號只儲存喺呢部機：", "而家註冊唔到，請檢查網絡之後再試"],
] as const;

type SignUpDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  now: () => number;
  accounts: AccountService;
  roles: {
    validateRegistrationCode: typeof validateRegistrationCode;
    bindPatientToTherapist: typeof bindPatientToTherapist;
  };
  handOverTrainings: typeof handOverTrainings;
};

/**
 * What the backend steps share. `account.id` is still the local one here; `completeAccount` puts
 * the id of the login in its place.
 */
type SignUpRequest = {
  account: UserProfile;
  password: string;
  wishes: SignUpWishes;
  requireCloud: boolean;
};

/**
 * Turns the result of a rule into a throw, so that the sign-up stops at the first broken one.
 */
function refuseUnless(rule: { valid: boolean; message?: string }) {
  if (!rule.valid) throw new SignUpRefusal(rule.message);
}

/**
 * Clinics often give everybody the same password. Whoever goes by another name than the account's owner is somebody else,
 * and must not end up among that person's records.
 */
const isOwner = ({ name }: Pick<UserProfile, "name">, newcomer: Pick<UserProfile, "name">): boolean =>
  !name?.trim() || name.trim() === newcomer.name.trim();

export function createSignUp(given: Partial<SignUpDeps> = {}) {
  // `given` is spread last, so a caller can replace a single dependency; a key given as undefined
  // would replace the default too.
  const deps: SignUpDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    now: Date.now,
    accounts: accountService,
    roles: { validateRegistrationCode, bindPatientToTherapist },
    handOverTrainings,
    ...given,
  };
  const { client, isBackendConfigured, now, accounts, roles } = deps;

  /** What stands in the way of a new account with this code and name; null when nothing does. */
  async function findObstacle({ account, wishes }: SignUpRequest): Promise<string | null> {
    // A refused code comes back as text instead of ending the sign-up: `openAccount` still tries
    // the name and password against an earlier account.
    try {
      if (wishes.familyCode) await roles.validateRegistrationCode(wishes.familyCode);
    } catch (error) {
      return errorMessage(error, "注册码验证失败");
    }
    const { data, error } = await client.rpc("username_exists", { p_username: account.username });
    // A failed check doesn't stop anybody: `data` isn't true then, and a taken name shows up later
    // in the answer to the sign-up itself.
    if (error) console.error("Username check error:", error.message);
    return data === true ? USERNAME_TAKEN : null;
  }

  /** Whoever knows its name and password goes on with an earlier sign-up, which may have broken off. */
  async function goOnWithFirst({ account, password }: SignUpRequest, obstacle: string): Promise<User> {
    const email = accountEmail(account.username);
    const { data, error } = await client.auth.signInWithPassword({ email, password });
    // Tested before the general case, or a lost connection would be described as a refused
    // password.
    if (isConnectionLost(error)) throw new SignUpRefusal(NO_CONNECTION);
    if (error) throw new SignUpRefusal(describeRefusedPassword(error, obstacle));
    return data.user;
  }

  /** null when the connection is lost and the account may begin on this device. */
  async function openAccount(request: SignUpRequest): Promise<User | null> {
    const { account, password, wishes, requireCloud } = request;
    const obstacle = await findObstacle(request);
    if (obstacle) return goOnWithFirst(request, obstacle);
    // Only a new account has to meet the password rule. Whoever goes on with an earlier one has
    // left by the line above, whatever that password looks like.
    refuseUnless(validatePassword(password));

    const { data, error } = await client.auth.signUp({
      email: accountEmail(account.username),
      password,
      options: { data: toAccountData(account, wishes) },
    });
    if (data.user) return data.user;

    console.error("Supabase Auth Register Error:", errorMessage(error));
    const text = describeSignUpError(error, "账号创建失败，请稍后重试");
    // The name can turn out to be taken although `findObstacle` saw nothing, when its check failed
    // or somebody else signed up in between.
    if (text === USERNAME_TAKEN) return goOnWithFirst(request, text);
    // A family code and `requireCloud` both rule out a start on this device, so they refuse before
    // the kind of error matters. Of the remaining errors only a lost connection gets as far as
    // null.
    if (wishes.familyCode) throw new SignUpRefusal(`共享注册失败：${text}`);
    if (requireCloud) throw new SignUpRefusal(`云端注册失败：${text}`);
    if (!isConnectionLost(error)) throw new SignUpRefusal(text);
    return null;
  }

  // Finds or makes the profile that belongs to the login `id`. An existing profile is returned as
  // it is, without the newly entered fields, once its owner and role fit.
  async function completeAccount({ account, wishes }: SignUpRequest, id: string): Promise<UserProfile> {
    const { familyCode, therapistUserId } = wishes;
    const first = await accounts.findUserProfile(id);
    if (first) {
      if (!isOwner(first, account)) throw new SignUpRefusal(USERNAME_TAKEN);
      // A learner's account doesn't turn into a family member's.
      if (familyCode && first.role !== "family") throw new SignUpRefusal(USERNAME_TAKEN);
      // Binds a patient who already has a profile as well, since an earlier sign-up may have ended
      // with the account made and its guide missing.
      const needsGuide = first.role === "patient" && therapistUserId;
      if (needsGuide && !(await roles.bindPatientToTherapist(id, therapistUserId, "self"))) {
        throw new SignUpRefusal(GUIDE_NOT_BOUND);
      }
      return first;
    }
    const user = { ...account, id, role: toSignUpRole(account.role) };
    const { error, isGuideMissing } = await accounts.setUpAccount(user, wishes);
    if (error) throw error;
    // The login exists by now. When the same patient signs up again with this name and password,
    // the branch above tries the binding once more.
    if (isGuideMissing) throw new SignUpRefusal(GUIDE_NOT_BOUND);
    return (await accounts.fetchUserProfile(id)) ?? user;
  }

  async function signUpAtBackend(request: SignUpRequest): Promise<UserProfile | null> {
    const opened = await openAccount(request);
    if (!opened) return null;
    try {
      return await completeAccount(request, opened.id);
    } catch (error) {
      console.error("Profile Upsert Error:", errorMessage(error));
      // Nobody is shown as signed in, so nobody may be: the next guest would act as this account.
      await accounts.logoutUser();
      // A refusal already carries the text for the user; other errors still need one.
      throw error instanceof SignUpRefusal ? error : new SignUpRefusal(describeProfileError(error));
    }
  }

  /** An account that began on this device. Whoever signs up with its name and password moves it to the backend. */
  async function findFormerAccount(
    { username, name }: Pick<UserProfile, "username" | "name">,
    password: string,
  ): Promise<UserProfile | null> {
    // With a backend, only a profile with a local id counts, and the backend judges the rest.
    // Without one, every profile of this name on the device does.
    const hasName = accounts
      .findLocalProfiles(username)
      .some(({ id }) => isLocalId(id) || !isBackendConfigured);
    if (!hasName) return null;
    // Without a backend this is false, so a name already kept here is refused even with the right
    // password.
    const former = isBackendConfigured && (await accounts.findDeviceAccount(username, password));
    if (!former || !isOwner(former, { name })) throw new SignUpRefusal(USERNAME_TAKEN);
    return former;
  }

  function moveToBackend(former: UserProfile, user: UserProfile): UserProfile {
    // The fields come from the backend's profile, the records from both, those of the device
    // first: two from here and one from there make three.
    const moved = {
      ...user,
      medicalRecords: [...former.medicalRecords, ...user.medicalRecords],
      assessmentRecords: [...former.assessmentRecords, ...user.assessmentRecords],
    };
    // The moved profile is kept before the old one is forgotten, so that a throw while keeping it
    // leaves the device account in place.
    accounts.keepCurrentUser(moved, "append");
    accounts.forgetDeviceAccount(former);
    deps.handOverTrainings(former, moved);
    return moved;
  }

  async function keepOnDevice(account: UserProfile, password: string): Promise<void> {
    // Nobody else knows this account: when the device can't store it, the sign-up has failed.
    const passwordVerifier = await createPasswordVerifier(password);
    // The verifier goes into the stored list only. The current user is set without it, and last,
    // so that nobody is signed in when the writing throws.
    accounts.writeLocalProfiles([...accounts.readLocalProfiles(), { ...account, passwordVerifier }]);
    accounts.setCurrentUser(account);
  }

  // The password is taken out of the fields at once, so that it doesn't become part of the account
  // that is stored and returned.
  async function signUp(
    { password = "", ...fields }: SignUpProfile,
    registrationCode: string | undefined,
    { requireCloud = false, ...options }: SignUpOptions,
  ): Promise<AccountResult> {
    refuseUnless(validateAccountSecurityCode(fields.idNumber, { username: fields.username, password }));
    if (requireCloud && !isBackendConfigured) {
      throw new SignUpRefusal("注册需要云端账号服务，当前未连接，请稍后再试");
    }
    const explain = followServer();
    const former = await findFormerAccount(fields, password);
    // Without a backend nobody can check a code, so it is dropped; an empty one counts as none.
    // The account then keeps the role it asked for, or becomes a patient.
    const familyCode = (isBackendConfigured && registrationCode) || undefined;
    // With a clock at 1000 the id is "local-1000" until a login replaces it. An empty stage or
    // avatar seed gets its default too, whereas a streak of 0 stays 0.
    const account: UserProfile = {
      ...fields,
      idNumber: fields.idNumber.trim(),
      id: `local-${now()}`,
      stage: fields.stage || "中期",
      avatarSeed: fields.avatarSeed || fields.username,
      streak: fields.streak ?? 1,
      trainingLanguage: fields.trainingLanguage ?? getLanguagePreference().trainingLanguage,
      medicalRecords: [],
      assessmentRecords: [],
      role: familyCode ? "family" : (fields.role ?? "patient"),
    };
    // The role and the family code stand after the spread, so options can't override what was
    // settled above. For the employee and patient ids it is the other way round: an option goes
    // before the profile's field.
    const wishes = {
      ...options,
      role: account.role,
      familyCode,
      employeeId: options.employeeId ?? account.employeeId,
      patientId: options.patientId ?? account.relatedPatientId,
    };

    const request = { account, password, wishes, requireCloud };
    const user = isBackendConfigured ? await signUpAtBackend(request) : null;
    // Without a user from the backend, an account found on this device is opened again, so that no
    // second one of the same name is stored beside it.
    if (user && former) return { success: true, user: moveToBackend(former, user) };
    if (user) accounts.keepCurrentUser(user, "append");
    else if (former) accounts.keepCurrentUser(former);
    else await keepOnDevice(account, password);
    const [kept, reason] = KEPT_HERE[getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0];
    // Only an account that should have reached the backend and didn't gets a message; otherwise
    // this is false and the result has no `message` key.
    const message = isBackendConfigured && !user && kept + explain(reason);
    return { success: true, user: user ?? former ?? account, ...(message ? { message } : {}) };
  }

  return async function registerUser(
    profile: SignUpProfile,
    registrationCode?: string,
    options: SignUpOptions = {},
  ): Promise<AccountResult> {
    try {
      const result = await signUp(profile, registrationCode, options);
      // Whoever goes on with an account finds it as it was.
      if (result.user) accounts.takeLanguage(result.user);
      return result;
    } catch (error) {
      // The text of a refusal is meant for the user and goes out unchanged. Anything else is
      // unexpected, so it is logged and gets a general lead-in.
      if (error instanceof SignUpRefusal) return { success: false, message: error.message };
      console.error("Registration exception:", error);
      return { success: false, message: `注册失败: ${errorMessage(error, "未知错误")}` };
    }
  };
}

export const registerUser = /* @__PURE__ */ createSignUp();
