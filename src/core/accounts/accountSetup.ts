import type { PostgrestError } from "@supabase/supabase-js";
import type { BackendClient } from "../config";
import type {
  bindPatientToTherapist,
  consumeFamilyRegistrationCode,
  getFamilyPatientId,
  initializeRoleRecord,
  UserRole,
} from "../roles";
import { toMedicalRow } from "./profileRows";
import type { SignUpOptions, UserProfile } from "./types";

/** What a sign-up asks for beside the profile. None of it decides a right: the backend checks each when it is used. */
export type SignUpWishes = Omit<SignUpOptions, "requireCloud"> & { role: UserRole; familyCode?: string };

export type SetupDeps = {
  client: BackendClient;
  getFamilyPatientId: typeof getFamilyPatientId;
  consumeFamilyRegistrationCode: typeof consumeFamilyRegistrationCode;
  initializeRoleRecord: typeof initializeRoleRecord;
  bindPatientToTherapist: typeof bindPatientToTherapist;
};

/** Ends a sign-up with the text to show. */
export class SignUpRefusal extends Error {}

/** The columns that the profile and the account's own data share. */
const toColumns = (user: UserProfile) => ({
  username: user.username,
  name: user.name,
  age: user.age,
  gender: user.gender || null,
  id_number: user.idNumber,
  education_years: user.educationYears,
  stage: user.stage,
  avatar_seed: user.avatarSeed,
  avatar_url: user.avatarUrl ?? null,
  training_language: user.trainingLanguage ?? null,
});

/** What the account itself keeps of its sign-up, so that one that breaks off can be finished later. */
export const toAccountData = (user: UserProfile, wishes: SignUpWishes) => ({
  ...toColumns(user),
  sign_up: wishes,
});

/** Only the backend gives the other roles; a profile that asked for one would be refused whole. */
export const toSignUpRole = (role: UserRole): UserRole => (role === "family" ? "family" : "patient");

export function createAccountSetup(deps: SetupDeps) {
  const { client } = deps;

  async function joinFamily(userId: string, { familyCode, relationship }: SignUpWishes): Promise<void> {
    if (!familyCode || (await deps.getFamilyPatientId(userId))) return;
    const use = { code: familyCode, familyUserId: userId, relationship: relationship || "家属" };
    await deps.consumeFamilyRegistrationCode(use).catch((error: Error) => {
      throw new SignUpRefusal(error.message);
    });
  }

  /** False when the learner's guide could not be bound. */
  async function linkAccount(userId: string, wishes: SignUpWishes): Promise<boolean> {
    const { role, familyCode, therapistUserId } = wishes;
    await client
      .from("medical_records")
      .upsert({ user_id: userId, ...toMedicalRow({}) }, { onConflict: "user_id" });
    if (!familyCode) {
      await deps.initializeRoleRecord(userId, role, {
        employeeId: wishes.employeeId,
        patientId: wishes.patientId,
        relationship: wishes.relationship,
        therapistId: therapistUserId,
        therapistSource: therapistUserId ? "self" : undefined,
      });
    }
    if (role !== "patient" || !therapistUserId) return true;
    return deps.bindPatientToTherapist(userId, therapistUserId, "self");
  }

  /**
   * Makes the profile of an account that has none, and all that hangs on it. The family's code is used first: while the
   * profile is missing, the next sign-in goes on from there.
   */
  async function setUpAccount(
    user: UserProfile,
    wishes: SignUpWishes,
  ): Promise<{ error: PostgrestError | null; isGuideMissing?: boolean }> {
    await joinFamily(user.id, wishes);
    const row = { ...toColumns(user), id: user.id, streak: 1, user_role: toSignUpRole(wishes.role) };
    const { error } = await client.from("profiles").insert(row);
    return error ? { error } : { error, isGuideMissing: !(await linkAccount(user.id, wishes)) };
  }

  return { setUpAccount };
}
