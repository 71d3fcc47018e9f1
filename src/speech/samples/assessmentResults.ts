/*
 * Keeps assessment results in the device's database and reads them from the backend where it can.
 * A save is finished once the device has the result; the matching backend row is updated in the
 * background. Reading and counting ask the backend first and turn to the device when it fails or
 * isn't configured. Backend trouble therefore does not reach the caller, while an error of the
 * device's database does.
 */
import type { BackendClient } from "@/core";
import type { SpeechDatabase } from "./database";
import { readPages } from "./readPages";
import type { StoredAssessmentResult } from "./types";

const TABLE = "aphasia_assessment_records";
/** A report has some 25 kB. */
const PAGE_ROWS = 100;

type ResultRow = { assessment_id: string; assessment_data: StoredAssessmentResult };

/** Results of standard assessments, on this device and as the backend's assessment records hold them. */
export function createAssessmentResults(
  openSpeechDataDb: () => Promise<SpeechDatabase>,
  client: BackendClient,
  isBackendConfigured: boolean,
) {
  async function updateRemoteResult(result: StoredAssessmentResult): Promise<void> {
    const { assessmentId } = result;
    // The patient serves as a gate here and is not part of the query: results without one, or of
    // "anonymous", stay on the device.
    const patientKey = String(result.patientId || result.userId || "");
    if (!isBackendConfigured || !assessmentId || !patientKey || patientKey === "anonymous") return;
    // An update changes a row that exists and adds none, so a result without a backend row is left
    // as it is there.
    const { error } = await client
      .from(TABLE)
      .update({ assessment_data: result, assessment_id: assessmentId })
      .eq("assessment_id", assessmentId);
    // The client reports a refused query in this field rather than by throwing; a promise that
    // does reject is caught in saveAssessmentResult.
    if (error) {
      console.warn("[SpeechStore] Assessment result Supabase update failed:", error.message);
    }
  }

  async function getRemoteResults(): Promise<StoredAssessmentResult[]> {
    if (!isBackendConfigured) return [];
    // The oldest first: one that is added meanwhile comes last, and moves no other to the next page.
    const rows = await readPages<ResultRow>(PAGE_ROWS, (from, to) =>
      client
        .from(TABLE)
        .select("assessment_id, assessment_data", { count: "exact" })
        .not("assessment_data", "is", null)
        .order("date")
        .order("id")
        .range(from, to),
    );
    // Pages were read oldest first, so the whole list is turned round. The id column is written
    // after the stored data and wins over an id inside them.
    return rows.reverse().map(({ assessment_id, assessment_data }) => ({
      ...assessment_data,
      assessmentId: assessment_id,
      _source: "supabase",
    }));
  }

  // Null means that the backend gave no number, which sends the caller to the device; 0 is an
  // answer. With head set, no rows are transferred.
  async function countRemoteResults(): Promise<number | null> {
    if (!isBackendConfigured) return null;
    const { count } = await client
      .from(TABLE)
      .select("*", { count: "exact", head: true })
      .not("assessment_data", "is", null);
    return count;
  }

  return {
    async saveAssessmentResult(result: StoredAssessmentResult): Promise<void> {
      await (await openSpeechDataDb()).put("assessment_results", result);
      // Not awaited, so a slow network does not hold up the save. It is reached only after the
      // device has stored the result.
      updateRemoteResult(result).catch((error) =>
        console.warn("[SpeechStore] Assessment result Supabase update failed:", error),
      );
    },

    /** The backend's results, newest first; this device's own when it has none to give. */
    async getAssessmentResults(): Promise<StoredAssessmentResult[]> {
      const remote = await getRemoteResults().catch(() => []);
      if (remote.length > 0) return remote;
      const local = await (await openSpeechDataDb()).getAll("assessment_results");
      const completedAt = (result: StoredAssessmentResult) => result.completedAt ?? "";
      // The arguments are swapped to put the newest first; results without a completion time count
      // as "" and come last.
      return local.sort((a, b) => compareTexts(completedAt(b), completedAt(a)));
    },

    async countAssessmentResults(): Promise<number> {
      const remote = await countRemoteResults().catch(() => null);
      return remote ?? (await openSpeechDataDb()).count("assessment_results");
    },
  };
}

/** By code units, as ISO times sort. */
export const compareTexts = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);
