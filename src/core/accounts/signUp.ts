/*
 * Creates an account from a sign-up form. The checks that need no account run first; then, where a
 * backend is configured, the account, its profile row and its links are made in that order, since
 * each step needs the id from the one before. If the backend can't create the account and neither
 * a code nor `requireCloud` demands it, the account lives on this device alone. Steps share one
 * request object and write their results into it, and a step stops the whole sign-up by throwing
 * `SignUpRefusal`, whose text `registerUser` hands to the user.
 */
import { type BackendClient, backendClient, errorMessage, IS_BACKEND_CONFIGURED } from "../config";
import {
  bindPatientToTherapist,
  consumeFamilyRegistrationCode,
  type FamilyCodeCheck,
  initializeRoleRecord,
  type UserRole,
  validateRegistrationCode,
} from "../roles";
import { isLocalId } from "./ids";
import { createPasswordVerifier, validatePassword } from "./passwords";
import { toMedicalRow } from "./profileRows";
import { accountEmail } from "./profiles";
import { type AccountService, accountService } from "./service";
import { describeSignUpError, USERNAME_TAKEN, validateAccountSecurityCode } from "./signUpRules";
import type { AccountResult, SignUpOptions, SignUpProfile, UserProfile } from "./types";

type SignUpDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  now: () => number;
  accounts: Pick<
    AccountService,
    "readLocalProfiles" | "writeLocalProfiles" | "setCurrentUser" | "keepCurrentUser"
  >;
  roles: {
    validateRegistrationCode: typeof validateRegistrationCode;
    initializeRoleRecord: typeof initializeRoleRecord;
    bindPatientToTherapist: typeof bindPatientToTherapist;
    consumeFamilyRegistrationCode: typeof consumeFamilyRegistrationCode;
  };
};

/** Ends a sign-up with the text to show. */
class SignUpRefusal extends Error {}

/**
 * One sign-up on its way through the steps. It is changed in place: `account` gets its backend id,
 * role and linked patient, and `refusal` is set when the backend step falls back to the device.
 */
type SignUpRequest = {
  account: UserProfile;
  password: string;
  options: SignUpOptions;
  /** The code as typed, for the wording of refusals. */
  registrationCode?: string;
  familyCode: FamilyCodeCheck | null;
  /** Why the account exists on this device only, for its owner. */
  refusal?: string;
};

/**
 * Turns the answer of a rule check into a refusal, so that the steps can run one after another
 * without testing results.
 */
function refuseUnless(rule: { valid: boolean; message?: string }) {
  if (!rule.valid) throw new SignUpRefusal(rule.message);
}

/** The columns that the profile row and the account's own data share. */
const toAccountColumns = (account: UserProfile) => ({
  username: account.username,
  name: account.name,
  age: account.age,
  gender: account.gender,
  id_number: account.idNumber,
  education_years: account.educationYears,
  stage: account.stage,
  avatar_seed: account.avatarSeed,
});

/** Only the backend gives the other roles; a profile that asked for one would be refused whole. */
const toSignUpRole = (role: UserRole): UserRole => (role === "family" ? "family" : "patient");

/**
 * Finds the column behind a duplicate from the database's error text. For instance, a message that
 * names a constraint containing "username" gives the text for a taken username; when neither
 * column is named, the text mentions both.
 */
function describeTakenValue(message: string): string {
  if (message.includes("username")) return USERNAME_TAKEN;
  if (message.includes("id_number")) {
    return "账号资料未保存：安全码校验失败，请联系管理员处理，请勿重复注册";
  }
  return "注册信息重复，请检查用户名和账号安全码";
}

export function createSignUp(given: Partial<SignUpDeps> = {}) {
  const { client, isBackendConfigured, now, accounts, roles }: SignUpDeps = {
    client: backendClient,
    isBackendConfigured: IS_BACKEND_CONFIGURED,
    now: Date.now,
    accounts: accountService,
    roles: {
      validateRegistrationCode,
      initializeRoleRecord,
      bindPatientToTherapist,
      consumeFamilyRegistrationCode,
    },
    ...given,
  };

  async function checkFamilyCode(code: string | undefined): Promise<FamilyCodeCheck | null> {
    // Null means an ordinary sign-up. Without a backend a code can't be checked, so it is passed
    // over here.
    if (!code || !isBackendConfigured) return null;
    try {
      return await roles.validateRegistrationCode(code);
    } catch (error) {
      throw new SignUpRefusal(errorMessage(error, "注册码验证失败"));
    }
  }

  async function refuseTakenUsername(username: string) {
    const { data, error } = await client.rpc("username_exists", { p_username: username });
    // A failed lookup doesn't stop the sign-up: a username that is taken after all can still be
    // refused by the account service or as a duplicate when the profile row is saved.
    if (error) console.error("Username check error:", error.message);
    if (data === true) throw new SignUpRefusal(USERNAME_TAKEN);
  }

  /** The new account's backend id, or null when the sign-up goes on with this device alone. */
  async function createBackendAccount(request: SignUpRequest): Promise<string | null> {
    const { account, password, options, registrationCode } = request;
    const { data, error } = await client.auth.signUp({
      email: accountEmail(account.username),
      password,
      options: { data: toAccountColumns(account) },
    });
    if (!error) return data.user?.id ?? null;

    console.error("Supabase Auth Register Error:", error.message);
    const text = describeSignUpError(error, "账号创建失败，请稍后重试");
    // A sign-up with a code never falls back to the device, because the link to another person
    // exists only in the backend. The same goes for `requireCloud`. Only after both checks is the
    // reason kept in `request.refusal` and the account left local.
    if (registrationCode) throw new SignUpRefusal(`共享注册失败：${text}`);
    if (options.requireCloud) throw new SignUpRefusal(`云端注册失败：${text}`);
    console.warn("Auth signup failed, proceeding with local-only mode:", error.message);
    request.refusal = text;
    return null;
  }

  /** False when the row was refused but the account can do without it for now. */
  async function saveProfileRow(account: UserProfile, requireCloud = false): Promise<boolean> {
    const { error } = await client.from("profiles").upsert(
      {
        ...toAccountColumns(account),
        id: account.id,
        avatar_url: account.avatarUrl ?? null,
        streak: 1,
        user_role: toSignUpRole(account.role),
      },
      { onConflict: "id" },
    );
    if (!error) return true;

    console.error("Profile Upsert Error:", error.message);
    // 23505 is PostgreSQL's code for a unique violation. It is refused even when the cloud isn't
    // required, because going on would leave two accounts claiming one value. Other errors only
    // return false, and the caller then skips the links.
    const isTaken = error.code === "23505";
    if (!isTaken && !requireCloud) {
      console.warn("Profile upsert failed, continuing with local mode");
      return false;
    }
    // The account was created a moment ago and may have left a session here. It is dropped first,
    // so that a refused sign-up doesn't leave the device signed in.
    await client.auth.signOut({ scope: "local" });
    throw new SignUpRefusal(
      isTaken
        ? describeTakenValue(error.message)
        : "账号已创建，但个人资料保存失败，请勿重复注册并联系管理员处理",
    );
  }

  /** Everything that hangs on the profile row: the role's own rows and the links to other people. */
  async function linkAccount({ account, options, registrationCode, familyCode }: SignUpRequest) {
    const { id, role } = account;
    await client
      .from("medical_records")
      .upsert({ user_id: id, ...toMedicalRow({}) }, { onConflict: "user_id" });

    // A family account with a code gets its link from `consumeFamilyRegistrationCode` below, so
    // the role record is made here only for sign-ups without one. Values given in the options win
    // over those in the profile.
    if (!familyCode) {
      await roles.initializeRoleRecord(id, role, {
        employeeId: options.employeeId ?? account.employeeId,
        patientId: options.patientId ?? account.relatedPatientId,
        relationship: options.relationship,
        therapistId: options.therapistUserId,
        therapistSource: options.therapistUserId ? "self" : undefined,
      });
    }
    if (role === "patient" && options.therapistUserId) {
      const isBound = await roles.bindPatientToTherapist(id, options.therapistUserId, "self");
      if (!isBound) throw new SignUpRefusal("账号已创建，但自动绑定指导者失败，请联系管理员处理");
    }
    if (familyCode) {
      const link = await roles.consumeFamilyRegistrationCode({
        code: familyCode.code || registrationCode || "",
        familyUserId: id,
        relationship: options.relationship || "家属",
      });
      // Written into the shared account object, so that the profile kept on the device and
      // returned to the form already names the linked patient.
      account.relatedPatientId = link.patientUserId || familyCode.patientId;
    }
  }

  async function signUpAtBackend(request: SignUpRequest): Promise<void> {
    const { account, password, options } = request;
    await refuseTakenUsername(account.username);
    refuseUnless(validatePassword(password));
    const userId = await createBackendAccount(request);
    if (!userId) return;
    // From here on the account carries its backend id instead of the "local-" one, which is what
    // `keepOnDevice` goes by.
    account.id = userId;
    if (await saveProfileRow(account, options.requireCloud)) await linkAccount(request);
    // Set after the linking, which still works with the role that was asked for. The device then
    // keeps the same role that was written to the profile row: a "patient" stays one, "family"
    // stays "family", and others become "patient".
    account.role = toSignUpRole(account.role);
  }

  async function keepOnDevice(account: UserProfile, password: string): Promise<void> {
    // A backend account is kept as the current user without a password verifier, since the backend
    // checks its password. Only local accounts need the verifier to sign in here again.
    if (!isLocalId(account.id)) return accounts.keepCurrentUser(account, "append");
    // Nobody else knows this account: when the device can't store it, the sign-up has failed.
    const passwordVerifier = await createPasswordVerifier(password);
    accounts.writeLocalProfiles([...accounts.readLocalProfiles(), { ...account, passwordVerifier }]);
    accounts.setCurrentUser(account);
  }

  async function registerUser(
    profile: SignUpProfile,
    registrationCode?: string,
    options: SignUpOptions = {},
  ): Promise<AccountResult> {
    try {
      // Taken out of the profile here, so that `account` never contains the password; it travels
      // separately in the request.
      const { password = "", ...fields } = profile;
      refuseUnless(validateAccountSecurityCode(profile.idNumber, { username: profile.username, password }));
      if (options.requireCloud && !isBackendConfigured) {
        throw new SignUpRefusal("注册需要云端账号服务，当前未连接，请稍后再试");
      }
      const familyCode = await checkFamilyCode(registrationCode);
      // Names on this device are compared exactly, with or without a backend. This runs before any
      // account is made, so a refusal leaves nothing behind.
      if (accounts.readLocalProfiles().some(({ username }) => username === profile.username)) {
        throw new SignUpRefusal(USERNAME_TAKEN);
      }

      // Starts out as a local account: with `now()` at 1700000000000 the id is
      // "local-1700000000000", and it stays so unless the backend gives another. The id and the
      // empty record lists come after the spread fields and so override what the form sent. A
      // checked family code decides the role, whatever the profile says.
      const account: UserProfile = {
        ...fields,
        idNumber: profile.idNumber.trim(),
        id: `local-${now()}`,
        stage: profile.stage || "中期",
        avatarSeed: profile.avatarSeed || profile.username,
        streak: profile.streak ?? 1,
        medicalRecords: [],
        assessmentRecords: [],
        role: familyCode ? "family" : (profile.role ?? "patient"),
      };
      const request: SignUpRequest = { account, password, options, registrationCode, familyCode };
      if (isBackendConfigured) await signUpAtBackend(request);
      // Runs last, when the id is settled. An error thrown while storing the account ends in the
      // catch below, so success is reported only once the device has it.
      await keepOnDevice(account, password);
      const message = request.refusal && `账号只保存在这台设备上：${request.refusal}`;
      return { success: true, user: account, ...(message ? { message } : {}) };
    } catch (error) {
      if (error instanceof SignUpRefusal) return { success: false, message: error.message };
      console.error("Registration exception:", error);
      return { success: false, message: `注册失败: ${errorMessage(error, "未知错误")}` };
    }
  }

  return registerUser;
}

export const registerUser = /* @__PURE__ */ createSignUp();
