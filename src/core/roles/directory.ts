/*
 * Reads patients, accounts and guides from the backend and turns database rows into summaries
 * without nulls. The functions share one client and keep no state, so they can be called in any
 * order. They differ in how they fail: some reject, while the list of guides falls back to an
 * empty one. The exports at the end are bound to the default dependencies; createDirectory takes
 * others.
 */
import { defaultRoleDeps, type RoleDeps } from "./deps";
import { findGuideKey, isUserRole } from "./roleRecords";
import type { PatientSummary, TherapistSummary, UserSummary } from "./types";

type ProfileRow = Record<string, string | number | null>;
type GuideRow = { id: string; user_id: string | null; employee_id: string | null };
type NameRow = { id: string; username: string | null; name: string | null };

/**
 * Null, undefined and an empty string all become "", but so does the number 0.
 */
const textOf = (value: unknown) => (value ? String(value) : "");

/**
 * A missing age becomes 0, so 0 here means unknown as well. An empty avatar address becomes
 * undefined.
 */
function toPatientSummary(row: ProfileRow): PatientSummary {
  return {
    id: textOf(row.id),
    username: textOf(row.username),
    name: textOf(row.name),
    age: Number(row.age ?? 0),
    gender: textOf(row.gender),
    stage: textOf(row.stage) || "中期",
    avatarSeed: textOf(row.avatar_seed),
    avatarUrl: textOf(row.avatar_url) || undefined,
  };
}

/**
 * A role that isUserRole turns down is listed as "patient".
 */
function toUserSummary(row: ProfileRow): UserSummary {
  return {
    ...toPatientSummary(row),
    idNumber: textOf(row.id_number),
    educationYears: Number(row.education_years ?? 0),
    streak: Number(row.streak ?? 0),
    role: isUserRole(row.user_role) ? row.user_role : "patient",
  };
}

/** The lists of people that guides and administrators see. */
export function createDirectory({ client, isBackendConfigured }: RoleDeps) {
  /** Rejects when they can't be read: a guide must not be told that nobody is linked to them. */
  async function getTherapistPatients(guideUserId: string): Promise<PatientSummary[]> {
    if (!isBackendConfigured) return [];
    // Relations are looked up by this key, which may differ from the guide's user id.
    const therapistId = await findGuideKey(
      client,
      guideUserId,
      "[roleService] therapists lookup failed, using profiles.id fallback:",
    );
    const { data, error } = await client
      .from("patient_therapist_relations")
      .select(
        "patient_id, profiles!patient_therapist_relations_patient_id_fkey(id, username, name, age, gender, stage, avatar_seed, avatar_url)",
      )
      .eq("therapist_id", therapistId);
    if (error) throw error;
    // Each relation points to one profile by its foreign key, so the join gives a single object,
    // not an array.
    const relations = data as unknown as { profiles: ProfileRow | null }[];
    // A relation whose profile comes back null is dropped, so the list can be shorter than the
    // relations.
    return relations.flatMap(({ profiles }) => (profiles ? [toPatientSummary(profiles)] : []));
  }

  /** Every account, newest first. Rejects when they can't be read: no accounts would be a wrong answer. */
  async function getAllUsers(): Promise<UserSummary[]> {
    if (!isBackendConfigured) return [];
    const { data, error } = await client
      .from("profiles")
      .select("*")
      .order("created_at", { ascending: false });
    if (error) throw error;
    return data.map(toUserSummary);
  }

  /** Without a backend, or when it fails, the list is empty and the log says why. */
  async function getAllTherapists(): Promise<TherapistSummary[]> {
    if (!isBackendConfigured) return [];
    try {
      const guides = await client
        .from("therapists")
        .select("id, user_id, employee_id")
        .order("employee_id")
        .returns<GuideRow[]>();
      if (guides.error) {
        console.error("[roleService] getAllTherapists error:", guides.error.message);
        return [];
      }
      // Guides without an account are left out of the query only: user ids "a", null, "b" ask for
      // "a" and "b", yet three guides are returned.
      const userIds = guides.data.flatMap((guide) => guide.user_id ?? []);
      const names = await client
        .from("profiles")
        .select("id, username, name")
        .in("id", userIds)
        .returns<NameRow[]>();
      // No return here: the guides are still listed, with empty names and user names.
      if (names.error) {
        console.error("[roleService] getAllTherapists profile lookup error:", names.error.message);
      }
      // After a failed lookup data is null, and the Map starts out empty.
      const nameById = new Map(names.data?.map((row) => [row.id, row]));
      return guides.data.map((guide) => {
        const profile = nameById.get(guide.user_id ?? "");
        return {
          id: guide.id,
          userId: guide.user_id ?? undefined,
          name: profile?.name ?? "",
          username: profile?.username ?? "",
          employeeId: guide.employee_id || undefined,
        };
      });
    } catch (error) {
      console.error("[roleService] getAllTherapists exception:", error);
      return [];
    }
  }

  /** null: nobody has this number. Rejects when that can't be told. */
  async function findTherapistByEmployeeId(
    employeeId: string,
  ): Promise<{ id: string; userId: string; name: string } | null> {
    // Throws, because null would claim that the number is free.
    if (!isBackendConfigured) throw new Error("There is no backend that knows the guides.");
    const { data, error } = await client.rpc("find_guide_by_employee_id", { p_employee_id: employeeId });
    if (error) throw error;
    // The function's answer may be a list of rows or a single one; an empty list gives undefined
    // and so null below.
    const guide = Array.isArray(data) ? data[0] : data;
    return guide ? { id: guide.id, userId: guide.user_id, name: guide.name ?? "" } : null;
  }

  return {
    getTherapistPatients,
    getAllUsers,
    getAllTherapists,
    findTherapistByEmployeeId,
  };
}

export const { getTherapistPatients, getAllUsers, getAllTherapists, findTherapistByEmployeeId } =
  /* @__PURE__ */ createDirectory(defaultRoleDeps());
