import { type BackendClient, errorMessage } from "@/core";
import { readPages } from "./readPages";
import type { SpeechOutcomeFields, SpeechRecord } from "./types";

type Row = Record<string, unknown>;

const TABLE = "aphasia_speech_records";
/** Begins the address of a recording that is only on the device that made it. */
const ON_DEVICE = "idb:";
const PAGE_ROWS = 5000;

/** Until an answer has been judged. */
export const NO_OUTCOME: SpeechOutcomeFields = {
  asr_transcript: "",
  asr_engine: "",
  response_status: "no_response",
  error_type: "unclassified",
  error_source: "rule",
  response_time_ms: 0,
  hint_used: false,
};

/** For columns that are empty or missing: older rows have fewer of them. */
const ROW_DEFAULTS = {
  stimulus_id: "",
  concept_id: "",
  task_type: "",
  task_format: "closed",
  target_response: "",
  difficulty_level: 1,
  attempt_index: 1,
  raw_audio_url: "",
  ...NO_OUTCOME,
  linked_assessment_id: null,
  anchor_version: null,
  session_context: { days_since_first_session: 0, sessions_completed: 0 },
  audio_quality: {
    sample_rate: 0,
    snr_estimate: 0,
    audio_codec: "webm",
    bitrate: 0,
    device_type: "",
    environment: "normal",
    environment_source: "auto",
  },
  collected_at: "",
  schema_version: "1.0",
} as const satisfies Partial<SpeechRecord>;

function toRow({ record_id, sync_status, ...columns }: SpeechRecord): Row {
  return { id: record_id, ...columns };
}

function toRecord(row: Row): SpeechRecord {
  const columns = Object.entries(ROW_DEFAULTS).map(([name, fallback]) => [name, row[name] || fallback]);
  const { id, patient_id, session_id, data_tier } = row;
  return {
    ...{ record_id: id, patient_id, session_id, data_tier },
    ...Object.fromEntries(columns),
    sync_status: String(row.raw_audio_url).startsWith(ON_DEVICE) ? "pending" : "synced",
  };
}

/** The samples' rows in the backend; without a backend there are none, and nothing is written. */
export function createRemoteRecords(client: BackendClient, isBackendConfigured: boolean) {
  return {
    /** True when the backend refused the row. A guest's sample is never sent. */
    async upsertRemoteSpeechRecord(record: SpeechRecord): Promise<boolean> {
      if (!isBackendConfigured || !record.patient_id || record.patient_id === "anonymous") return false;
      const { error } = await client.from(TABLE).upsert(toRow(record), { onConflict: "id" });
      if (error) console.warn("[SpeechStore] Supabase upsert failed:", error.message);
      return !!error;
    },

    /** The learner's samples whose rows still name a device in place of the uploaded recording. */
    async findRowsOnDevice(patientId: string): Promise<string[]> {
      if (!isBackendConfigured) return [];
      const rows = await readPages<{ id: string }>(PAGE_ROWS, (from, to) =>
        client
          .from(TABLE)
          .select("id", { count: "exact" })
          .eq("patient_id", patientId)
          .like("raw_audio_url", `${ON_DEVICE}%`)
          .order("id")
          .range(from, to),
      );
      return rows.map(({ id }) => id);
    },

    /**
     * Every row that the account may read, newest first. Rejects when they can't be read: a dataset without them would
     * look complete.
     */
    async fetchRemoteSpeechRecords(): Promise<SpeechRecord[]> {
      if (!isBackendConfigured) return [];
      try {
        const rows = await readPages<Row>(PAGE_ROWS, (from, to) =>
          client
            .from(TABLE)
            .select("*", { count: "exact" })
            .order("collected_at", { ascending: false })
            .order("id")
            .range(from, to),
        );
        return rows.map(toRecord);
      } catch (error) {
        console.warn("[SpeechStore] Supabase read failed:", errorMessage(error));
        throw error;
      }
    },
  };
}
