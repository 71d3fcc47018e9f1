/*
 * Turns what the backend holds about an account into a UserProfile. A stored profile is read
 * together with its security code, practice backgrounds and assessments in one query; an account
 * without a profile row is built from its sign-up data instead. Both ways settle the role first
 * and then share toUser, which puts defaults in place of values of the wrong type. Nothing is kept
 * between calls.
 */
import type { User } from "@supabase/supabase-js";
import { AUTH_EMAIL_DOMAIN, type BackendClient } from "../config";
import type { TrainingLanguage } from "../locale";
import { isUserRole, type UserRole } from "../roles";
import { toAssessmentRecord, toMedicalRecord } from "./profileRows";
import type { UserProfile } from "./types";

export type ProfileDeps = {
  client: BackendClient;
  isBackendConfigured: boolean;
  detectUserRole: (userId: string) => Promise<UserRole>;
  getFamilyPatientId: (familyUserId: string) => Promise<string | null>;
};

type Row = Record<string, unknown>;

const PROFILE_QUERY =
  "*, account_codes(id_number), medical_records(*), aphasia_assessment_records(id, date, content, images)";

const textOf = (value: unknown) => (typeof value === "string" ? value : "");
const textOrNothing = (value: unknown) => textOf(value) || undefined;
/**
 * Number.isFinite converts nothing, so the text "7" becomes 0, just as null does.
 */
const numberOf = (value: unknown) => (Number.isFinite(value) ? (value as number) : 0);
const rowsOf = (value: unknown) => (Array.isArray(value) ? (value as Row[]) : []);
/**
 * The swapped sides put later times first, and a missing time counts as "" and comes last.
 * Comparing texts works because the record mappers pass times through toUtcIso.
 */
const newestFirst = (left: string | undefined, right: string | undefined) =>
  (right ?? "").localeCompare(left ?? "");

export const accountEmail = (username: string) => `${username}@${AUTH_EMAIL_DOMAIN}`;

/** Reads users' profiles from the backend. */
export function createProfileReader(deps: ProfileDeps) {
  const { client, isBackendConfigured, detectUserRole, getFamilyPatientId } = deps;

  /** The fields that a profile row and the account's own data have in common, under the same column names. */
  async function toUser(id: string, row: Row, username: string, role: UserRole): Promise<UserProfile> {
    // Runs for family accounts only; if the lookup rejects, the whole profile fails with it.
    const relatedPatientId = role === "family" ? await getFamilyPatientId(id) : null;
    return {
      username,
      name: textOf(row.name),
      age: numberOf(row.age),
      gender: row.gender === "female" || row.gender === "male" ? row.gender : "",
      idNumber: textOf(row.id_number),
      educationYears: numberOf(row.education_years),
      id,
      stage: textOf(row.stage) || "中期",
      avatarSeed: textOf(row.avatar_seed) || username,
      avatarUrl: textOrNothing(row.avatar_url),
      streak: numberOf(row.streak),
      dialect: textOrNothing(row.dialect),
      trainingLanguage: textOrNothing(row.training_language) as TrainingLanguage | undefined,
      medicalRecords: [],
      assessmentRecords: [],
      role,
      employeeId: textOrNothing(row.employee_id),
      ...(relatedPatientId ? { relatedPatientId } : {}),
    };
  }

  /** null: there is no such profile. Throws when the backend can't tell. */
  async function findUserProfile(userId: string): Promise<UserProfile | null> {
    const { data, error } = await client
      .from("profiles")
      .select(PROFILE_QUERY)
      .eq("id", userId)
      .maybeSingle();
    // Thrown rather than returned as null, which would claim that the profile doesn't exist.
    if (error) throw error;
    if (!data) return null;

    const row = data as unknown as Row & { account_codes: { id_number: string } | null };
    // A valid role in the row wins; detectUserRole is asked only when there is none.
    const role = isUserRole(row.user_role) ? row.user_role : await detectUserRole(userId);
    const user = await toUser(userId, row, textOf(row.username), role);
    return {
      ...user,
      idNumber: row.account_codes?.id_number ?? "",
      medicalRecords: rowsOf(row.medical_records)
        .map(toMedicalRecord)
        .sort((left, right) => newestFirst(left.createdAt, right.createdAt)),
      assessmentRecords: rowsOf(row.aphasia_assessment_records)
        .map(toAssessmentRecord)
        .sort((left, right) => newestFirst(left.date, right.date)),
    };
  }

  // Here null can also mean no backend, an empty id or a failed read. Use findUserProfile where
  // the difference matters.
  async function fetchUserProfile(userId: string): Promise<UserProfile | null> {
    if (!isBackendConfigured || !userId) return null;
    try {
      // Without this await a rejection would pass the catch by and reach the caller.
      return await findUserProfile(userId);
    } catch (error) {
      console.error("fetchUserProfile failed:", error);
      return null;
    }
  }

  /** For an account whose profile row is missing: what its owner typed at sign-up came with the account. */
  async function buildUserFromAuthMetadata(account: User): Promise<UserProfile> {
    const metadata = (account.user_metadata ?? {}) as Row;
    const emailEnd = `@${AUTH_EMAIL_DOMAIN}`;
    const email = account.email ?? "";
    // Undoes accountEmail: "mei@" plus the domain gives "mei". Any other address gives "", so the
    // username falls back to the account id.
    const emailName = email.endsWith(emailEnd) ? email.slice(0, -emailEnd.length) : "";
    const username = textOf(metadata.username) || emailName || account.id;
    const user = await toUser(account.id, metadata, username, await detectUserRole(account.id));
    return { ...user, name: user.name || username };
  }

  return { findUserProfile, fetchUserProfile, buildUserFromAuthMetadata };
}
