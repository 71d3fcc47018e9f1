/*
 * Determines a user's role, finds a family member's learner, links learners to guides and writes
 * the rows a new account needs. Setting up an account first stores the role in the profile and
 * then writes the row for that role; for a learner this runs through the same binding function
 * that callers can use directly. That function translates the guide's user id into the key used in
 * relations before it looks for or adds a link. Failures are logged and answered with a default,
 * so "patient", null or false can also mean that the backend couldn't be read.
 */
import type { BackendClient } from "../config";
import { defaultRoleDeps, type RoleDeps } from "./deps";
import { USER_ROLES, type UserRole } from "./types";

/**
 * Which fields matter depends on the role: employeeId for therapists and admins, patientId and
 * relationship for family, therapistId and therapistSource for patients.
 */
type RoleExtra = {
  employeeId?: string;
  patientId?: string;
  relationship?: string;
  therapistId?: string;
  therapistSource?: BindingSource;
};
type BindingSource = "self" | "admin";

/**
 * The cast only satisfies the parameter type of `includes`. The test itself happens at run time,
 * so undefined or an unknown string gives false.
 */
export const isUserRole = (value: unknown): value is UserRole => USER_ROLES.includes(value as UserRole);

/** Relations name a guide by the id of the guide's own row; a guide without one, by the user id. */
export async function findGuideKey(
  client: BackendClient,
  guideUserId: string,
  failureNote: string,
): Promise<string> {
  // A failed lookup, whether reported in the result or thrown, is logged with the caller's note
  // and ends like a missing row: the user id is returned. Callers always get a usable string.
  try {
    const { data, error } = await client
      .from("therapists")
      .select("id")
      .eq("user_id", guideUserId)
      .maybeSingle();
    if (error) console.warn(failureNote, error.message);
    return data?.id ?? guideUserId;
  } catch (error) {
    console.warn(failureNote, error);
    return guideUserId;
  }
}

/** Who a user is, and to whom a user is linked. */
export function createRoleRecords({ client, isBackendConfigured }: RoleDeps) {
  /** The tables that tell a role when the profile doesn't, in order of precedence. */
  const ROLE_TABLES = [
    ["admins", "admin"],
    ["therapists", "therapist"],
    ["family_members", "family"],
  ] as const;

  async function detectUserRole(userId: string): Promise<UserRole> {
    if (!isBackendConfigured) return "patient";
    try {
      const profile = await client.from("profiles").select("user_role").eq("id", userId).maybeSingle();
      // A valid role in the profile settles the matter. An absent or unknown value isn't an error;
      // the role tables are asked instead.
      if (isUserRole(profile.data?.user_role)) return profile.data.user_role;
      // Asked one after the other, and the first hit wins: a user with rows in both admins and
      // family_members is an admin.
      for (const [table, role] of ROLE_TABLES) {
        const { data } = await client.from(table).select("user_id").eq("user_id", userId).maybeSingle();
        if (data) return role;
      }
    } catch (error) {
      console.error("[roleService] detectUserRole error:", error);
    }
    // Reached when no table knows the user and also after an exception, so the role with no
    // special tables is the default.
    return "patient";
  }

  async function getFamilyPatientId(familyUserId: string): Promise<string | null> {
    if (!isBackendConfigured) return null;
    try {
      const { data } = await client
        .from("family_members")
        .select("patient_id")
        .eq("user_id", familyUserId)
        .maybeSingle();
      return data?.patient_id ?? null;
    } catch (error) {
      console.error("[roleService] getFamilyPatientId error:", error);
      return null;
    }
  }

  async function bindPatientToTherapist(
    patientUserId: string,
    guideUserId: string,
    source: BindingSource = "self",
  ): Promise<boolean> {
    if (!isBackendConfigured) return false;
    try {
      // The lookup and the insert below must use the same key; otherwise an existing link wouldn't
      // be found.
      const therapistId = await findGuideKey(
        client,
        guideUserId,
        "[roleService] therapists lookup in bindPatientToTherapist failed:",
      );
      // Only active relations count. One with another status isn't found here, and a new row is
      // attempted.
      const existing = await client
        .from("patient_therapist_relations")
        .select("id")
        .eq("patient_id", patientUserId)
        .eq("therapist_id", therapistId)
        .eq("status", "active")
        .maybeSingle();
      // If it isn't known whether a link exists, nothing is inserted.
      if (existing.error) {
        console.error("[roleService] existing patient binding lookup failed:", existing.error.message);
        return false;
      }
      // Already linked is a success, so the call can be repeated without adding a row.
      if (existing.data) return true;

      const { error } = await client.from("patient_therapist_relations").insert({
        patient_id: patientUserId,
        therapist_id: therapistId,
        relation_type: "primary",
        status: "active",
        source,
        assigned_by: null,
      });
      // A second binding at the same moment got there first: the two are linked all the same.
      if (!error || error.code === "23505") return true;
      console.error("[roleService] patient therapist relation insert failed:", error.message);
      return false;
    } catch (error) {
      console.error("[roleService] bindPatientToTherapist exception:", error);
      return false;
    }
  }

  // Prefers the name, then the username, then "". A failed read is only logged, because a blank
  // name shouldn't stop the role's row from being written.
  async function readDisplayName(userId: string): Promise<string> {
    const { data, error } = await client
      .from("profiles")
      .select("name, username")
      .eq("id", userId)
      .maybeSingle();
    if (error) {
      console.warn("[roleService] initializeRoleRecord: failed to fetch profile name:", error.message);
    }
    return data?.name || data?.username || "";
  }

  /** Writes the rows that belong to a new account's role. The backend refuses a role that nobody granted. */
  async function initializeRoleRecord(userId: string, role: UserRole, extra: RoleExtra = {}): Promise<void> {
    if (!isBackendConfigured) return;
    // Conflicts are resolved on user_id, so running the setup again updates the user's row and
    // adds no second one. Errors are logged here and not thrown.
    const upsertRow = async (table: string, row: Record<string, unknown>) => {
      const { error } = await client.from(table).upsert(row, { onConflict: "user_id" });
      if (error) console.error(`[roleService] ${table} upsert failed:`, error.message);
    };
    try {
      const { error } = await client.from("profiles").update({ user_role: role }).eq("id", userId);
      // A role that couldn't be stored doesn't end the setup; the steps below still run.
      if (error) console.warn("[roleService] initializeRoleRecord: role not set:", error.message);
      const name = await readDisplayName(userId);

      // A family account without a patientId, or a patient without a therapistId, matches no
      // branch and gets no further row.
      if (role === "therapist" || role === "admin") {
        const table = role === "admin" ? "admins" : "therapists";
        await upsertRow(table, { user_id: userId, employee_id: extra.employeeId ?? "", name });
      } else if (role === "family" && extra.patientId) {
        const relationship = extra.relationship || "家属";
        await upsertRow("family_members", { user_id: userId, patient_id: extra.patientId, relationship });
      } else if (role === "patient" && extra.therapistId) {
        // An undefined therapistSource triggers the parameter's default, "self". The result isn't
        // needed, since the binding function logs its own failures.
        await bindPatientToTherapist(userId, extra.therapistId, extra.therapistSource);
      }
    } catch (error) {
      console.error("[roleService] initializeRoleRecord error:", error);
    }
  }

  return { detectUserRole, getFamilyPatientId, bindPatientToTherapist, initializeRoleRecord };
}

export const { detectUserRole, getFamilyPatientId, bindPatientToTherapist, initializeRoleRecord } =
  /* @__PURE__ */ createRoleRecords(defaultRoleDeps());
