/*
 * Lists which guide follows which learner and lets an administrator change it. The list comes from
 * one backend function that returns finished rows; only where that function doesn't exist are the
 * relations, therapists and profiles tables read one after the other and joined here. Both ways
 * yield the same summary shape, with "" for names that aren't known. Changing a guide has no such
 * second way and goes through a backend function alone.
 */
import { defaultRoleDeps, isMissingFunction, type RoleDeps, requireAccessCenterBackend } from "./deps";
import type { PatientTherapistRelationSummary } from "./types";

type Relation = { patient_id: string; therapist_id: string };
type Person = { id: string; username: string | null; name: string | null };

/** How administrators see and set which guide follows which learner. */
export function createRelations({ client, isBackendConfigured }: RoleDeps) {
  /** Guide key in a relation → user id of the guide. A key that no row explains is taken as a user id. */
  async function resolveGuides(keys: string[]): Promise<Map<string, string>> {
    // Holds only the keys that a therapists row with a user id explains. If the query brings no
    // data it stays empty, and each key then stands for itself.
    const userIds = new Map<string, string>();
    try {
      const byRow = await client.from("therapists").select("id, user_id").in("id", keys);
      for (const row of byRow.data ?? []) if (row.user_id) userIds.set(row.id, row.user_id);
    } catch (error) {
      console.warn("[roleService] therapists table query failed, falling back:", error);
    }
    // Every key gets an entry. With keys "t1" and "u9" and a single row t1 → u1, the result is t1
    // → u1 and u9 → u9.
    return new Map(keys.map((key) => [key, userIds.get(key) ?? key]));
  }

  async function readDirectly(): Promise<PatientTherapistRelationSummary[]> {
    const { data: relations, error } = await client
      .from("patient_therapist_relations")
      .select("patient_id, therapist_id")
      .returns<Relation[]>();
    // Nothing can be listed without the relations, so this error is passed on; the lookups of
    // guides and names below only cost names when they fail.
    if (error) throw error;
    if (relations.length === 0) {
      console.warn(
        "[roleService] getAllPatientTherapistRelations: direct query returned 0 rows. This is likely caused by RLS policies on patient_therapist_relations table. Please run the role-link RLS repair migration in Supabase Dashboard to fix.",
      );
      // Leaving here also keeps the later queries from running with an empty list of ids.
      return [];
    }

    // The set asks for a guide with many learners once, and the filter drops relations without a
    // guide id.
    const guideKeys = new Set(relations.map((relation) => relation.therapist_id).filter(Boolean));
    const guides = await resolveGuides([...guideKeys]);
    // Profiles are found by user id, so the resolved values go in, not the guide keys. Learners
    // and guides share one query.
    const personIds = new Set([...relations.map((relation) => relation.patient_id), ...guides.values()]);
    const people = await client
      .from("profiles")
      .select("id, username, name")
      .in("id", [...personIds])
      .returns<Person[]>();
    // If no profiles come back, the map is empty and the relations are still listed, with empty
    // names.
    const personById = new Map(people.data?.map((person) => [person.id, person]));

    // One summary per relation, in the order read. therapistId keeps the key stored in the
    // relation, while the names come through the user id it resolves to. This path reads no active
    // flag, so it reports true, the same value the other path assumes when the flag is absent.
    return relations.map((relation) => {
      const learner = personById.get(relation.patient_id);
      const guide = personById.get(guides.get(relation.therapist_id) ?? "");
      return {
        patientId: relation.patient_id,
        patientName: learner?.name ?? "",
        patientUsername: learner?.username ?? "",
        therapistId: relation.therapist_id,
        therapistName: guide?.name ?? "",
        therapistUsername: guide?.username ?? "",
        isTherapistActive: true,
      };
    });
  }

  /** Rejects when they can't be read: without them every learner would seem to have no guide. */
  async function getAllPatientTherapistRelations(): Promise<PatientTherapistRelationSummary[]> {
    if (!isBackendConfigured) return [];
    const { data, error } = await client.rpc("aphasia_get_all_patient_therapist_relations");
    // Only a missing function leads to the direct query. A refusal such as code 42501 must be
    // thrown, or it could end up looking like an empty list.
    if (error && isMissingFunction(error)) {
      console.warn("[roleService] RPC function not found, falling back to direct query:", error.message);
      return readDirectly();
    }
    if (error) throw error;
    const rows = (data ?? []) as (Record<string, string | null> & { therapist_is_active?: boolean })[];
    return rows.map((row) => ({
      patientId: row.patient_id ?? "",
      patientName: row.patient_name ?? "",
      patientUsername: row.patient_username ?? "",
      therapistId: row.therapist_id ?? "",
      therapistName: row.therapist_name ?? "",
      therapistUsername: row.therapist_username ?? "",
      isTherapistActive: row.therapist_is_active ?? true,
    }));
  }

  /**
   * `appId` names the application whose guide is set; this one is "aphasia". Without a guide the learner has none from
   * then on. Throws the text to show.
   */
  async function adminSetPatientAppTherapist(binding: {
    patientUserId: string;
    appId: string;
    therapistUserId: string | null;
    accessRole?: string;
  }): Promise<void> {
    requireAccessCenterBackend(isBackendConfigured);
    // A null guide id is passed on as it is, since that is how a guide is removed. An absent
    // access role is sent as "primary".
    const { error } = await client.rpc("admin_set_patient_app_therapist", {
      p_patient_user_id: binding.patientUserId,
      p_app_id: binding.appId,
      p_therapist_user_id: binding.therapistUserId,
      p_access_role: binding.accessRole ?? "primary",
    });
    if (error) throw new Error(error.message || "Access Center guide assignment failed");
  }

  return { getAllPatientTherapistRelations, adminSetPatientAppTherapist };
}

export const { getAllPatientTherapistRelations, adminSetPatientAppTherapist } =
  /* @__PURE__ */ createRelations(defaultRoleDeps());
