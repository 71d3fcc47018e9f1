export type DataTier = "anchor" | "free" | "assessment";

/** A sample closed in the middle of its upload stays "uploading" until the next run takes it again. */
export type SpeechSyncStatus = "pending" | "uploading" | "synced";

export type ResponseStatus = "no_response" | "correct" | "incorrect";
export type TaskFormat = "open" | "closed";
export type AudioEnvironment = "quiet" | "normal" | "noisy";

/** Where the learner stood when the sample was taken, the sample itself not counted. */
export interface SpeechSessionContext {
  days_since_first_session: number;
  sessions_completed: number;
  fatigue_estimate?: number;
}

export interface AudioQualityMetrics {
  /** Hz */
  sample_rate: number;
  /** dB */
  snr_estimate: number;
  audio_codec: string;
  /** Bit/s; 0 when unknown. */
  bitrate: number;
  device_type: string;
  environment: AudioEnvironment;
  environment_source: "manual" | "auto";
}

/** What is known of an answer once it has been judged. */
export interface SpeechOutcomeFields {
  asr_transcript: string;
  asr_engine: string;
  response_status: ResponseStatus;
  error_type: string;
  error_source: string;
  response_time_ms: number;
  hint_used: boolean;
}

/** One spoken answer with its context. The names are those of the backend's columns and of the datasets. */
export interface SpeechRecord extends SpeechOutcomeFields {
  record_id: string;
  session_id: string;
  /** The learner's user id; "anonymous" for a guest. */
  patient_id: string;
  data_tier: DataTier;
  stimulus_id: string;
  concept_id: string;
  task_type: string;
  task_format: TaskFormat;
  target_response: string;
  difficulty_level: number;
  /** 1 for the first. */
  attempt_index: number;
  /** "idb://" and the record's id while the audio is only on this device. */
  raw_audio_url: string;
  linked_assessment_id: string | null;
  anchor_version: string | null;
  session_context: SpeechSessionContext;
  audio_quality: AudioQualityMetrics;
  /** ISO time in UTC. */
  collected_at: string;
  schema_version: string;
  sync_status: SpeechSyncStatus;
}

export interface AudioBlobRecord {
  record_id: string;
  blob: Blob;
  mime_type: string;
  size_bytes: number;
  session_id: string;
  patient_id: string;
  /** ISO time in UTC. */
  created_at: string;
}

/** The result of a standard assessment, kept whole; only these fields are read here. */
export interface StoredAssessmentResult {
  assessmentId?: string;
  completedAt?: string;
  language?: string;
  patientId?: unknown;
  userId?: unknown;
}
