/*
 * Stores recordings together with what was asked, how they sound and, later, how they were judged.
 * Guided recordings come in two calls: saveSpeechRecording stores the sample under the caller's
 * id, and completeSpeechRecording adds the outcome once that save has settled. Standalone
 * recordings do both in one call and get their id here. Both ways meet in storeSample, which
 * writes the audio, measures it and then creates the record. Three maps hold promises rather than
 * results, so that calls which overlap can share or await the same work.
 */
import { createId } from "@/core";
import { getManualAudioEnvironment, type measureAudioQuality } from "./audioQuality";
import { base64ToAudioBlob, type SpeechDataStore } from "./speechDataStore";
import { buildStimulusId, getSpeechTaskFormat, getSpeechTaskType } from "./taskTypes";
import type { DataTier, SpeechOutcomeFields, SpeechRecord } from "./types";

/** What a sample keeps of the item that was asked. */
export interface RecordedItem {
  id: string;
  conceptId?: string;
  /**
   * When this is missing, an id is built from the item and the module.
   */
  stimulusId?: string;
  isAnchor?: boolean;
  target: { text: string };
  /**
   * The record's difficulty_level is taken from the recording context, not from here.
   */
  difficulty: number;
}

export interface SpeechRecordingContext {
  sessionId: string;
  patientId: string;
  item: RecordedItem;
  module: string;
  attemptIndex: number;
  difficulty: number;
  /** "anchor" for anchor items and "free" for others by default. */
  dataTier?: DataTier;
  /**
   * Used for anchor items only; other items get null even when a version is given.
   */
  anchorVersion?: string;
}

export interface SpeechOutcome {
  asrTranscript: string;
  asrEngine: string;
  isCorrect: boolean;
  /**
   * Takes precedence over isCorrect when the response status is chosen.
   */
  isNoResponse: boolean;
  errorType: string;
  /**
   * Stored as "rule" when left out.
   */
  errorSource?: string;
  responseTimeMs: number;
  hintUsed: boolean;
}

export interface StandaloneRecordingContext {
  sessionId: string;
  patientId: string;
  module: string;
  targetResponse: string;
  asrTranscript: string;
  asrEngine: string;
  difficulty: number;
  /**
   * Without one, module and difficulty make the id: a module "naming" at difficulty 2 gives
   * "naming_standalone_L2_v1".
   */
  stimulusId?: string;
  conceptId?: string;
}

/**
 * The clock and the measurement are passed in, so a caller can replace them with fixed ones.
 */
export interface SpeechCollectionDeps {
  store: SpeechDataStore;
  measureAudioQuality: typeof measureAudioQuality;
  now: () => number;
}

/** The part of a record that its caller knows; the rest is measured or looked up. */
type AskedFields = Pick<
  SpeechRecord,
  | "record_id"
  | "session_id"
  | "patient_id"
  | "data_tier"
  | "stimulus_id"
  | "concept_id"
  | "task_type"
  | "task_format"
  | "target_response"
  | "difficulty_level"
  | "attempt_index"
  | "anchor_version"
>;

const SCHEMA_VERSION = "1.0";
const ANCHOR_VERSION = "v1";

/** Turns recordings into samples. Callers start a save and go on; practice never waits for it. */
export function createSpeechCollection({ store, measureAudioQuality, now }: SpeechCollectionDeps) {
  // Holds saves that are still running, by record id; an entry goes as soon as its save ends, well
  // or badly.
  const saves = new Map<string, Promise<void>>();
  // Keyed by the Blob object, not by its content: an equal copy counts as a new recording. Being
  // weak, the map does not keep audio in memory.
  const standaloneRecordings = new WeakMap<Blob, Promise<string>>();
  // One promise per patient for the life of this collection. An answer of null is remembered as
  // well.
  const linkedAssessments = new Map<string, Promise<string | null>>();

  const getIsoTime = () => new Date(now()).toISOString();

  /** The session of the learner's latest assessment, as it was when the page first asked. */
  function getLinkedAssessmentId(patientId: string): Promise<string | null> {
    const known = linkedAssessments.get(patientId);
    if (known) return known;
    const asked = store.getLatestAssessmentSessionId(patientId);
    // Remembered before it settles, so saves that run at the same time share one lookup.
    linkedAssessments.set(patientId, asked);
    // A failed lookup is forgotten and the next save asks again. This catch covers its own branch
    // only; whoever awaits the returned promise still gets the error.
    asked.catch(() => linkedAssessments.delete(patientId));
    return asked;
  }

  async function storeSample(blob: Blob, mimeType: string, asked: AskedFields): Promise<void> {
    const { record_id, session_id, patient_id } = asked;
    await store.saveAudioBlob({
      ...{ record_id, blob, mime_type: mimeType, size_bytes: blob.size, session_id, patient_id },
      created_at: getIsoTime(),
    });
    const audioQuality = await measureAudioQuality(blob, mimeType, getManualAudioEnvironment());
    // The two fields are picked out by name, so anything else the store returns stays out of the
    // record.
    const { days_since_first_session, sessions_completed } = await store.getSpeechSessionContext(patient_id);
    await store.createSpeechRecord({
      ...asked,
      raw_audio_url: `idb://${record_id}`,
      linked_assessment_id: await getLinkedAssessmentId(patient_id),
      session_context: { days_since_first_session, sessions_completed },
      audio_quality: audioQuality,
      collected_at: getIsoTime(),
      schema_version: SCHEMA_VERSION,
      sync_status: "pending",
    });
  }

  async function storeStandalone(
    recording: Blob,
    mimeType: string,
    { module, difficulty, ...context }: StandaloneRecordingContext,
  ): Promise<string> {
    // A new id for every call; that a repeated recording stays one sample is the work of the map
    // in saveStandaloneRecording.
    const recordId = createId();
    await storeSample(recording, mimeType, {
      record_id: recordId,
      session_id: context.sessionId,
      patient_id: context.patientId,
      data_tier: "free",
      stimulus_id: context.stimulusId || `${module}_standalone_L${difficulty}_v1`,
      concept_id: context.conceptId || module,
      task_type: getSpeechTaskType(module),
      task_format: "open",
      target_response: context.targetResponse,
      difficulty_level: difficulty,
      attempt_index: 1,
      anchor_version: null,
    });
    return recordId;
  }

  return {
    getLinkedAssessmentId,

    /** The caller makes the id, a new UUID, and keeps it for the outcome. */
    async saveSpeechRecording(
      recordId: string,
      audioBase64: string,
      mimeType: string,
      context: SpeechRecordingContext,
    ): Promise<void> {
      const { item, module } = context;
      // Decides the anchor version and the default tier. A dataTier given by the caller changes
      // the tier alone: "anchor" for an ordinary item still leaves anchor_version null.
      const isAnchor = !!item.isAnchor;
      const saving = base64ToAudioBlob(audioBase64, mimeType).then((blob) =>
        storeSample(blob, mimeType, {
          record_id: recordId,
          session_id: context.sessionId,
          patient_id: context.patientId,
          data_tier: context.dataTier ?? (isAnchor ? "anchor" : "free"),
          stimulus_id: item.stimulusId || buildStimulusId(item, module),
          concept_id: item.conceptId || item.id,
          task_type: getSpeechTaskType(module),
          task_format: getSpeechTaskFormat(module),
          target_response: item.target.text,
          difficulty_level: context.difficulty,
          attempt_index: context.attemptIndex,
          anchor_version: isAnchor ? (context.anchorVersion ?? ANCHOR_VERSION) : null,
        }),
      );
      // No await comes before this line, so the save is registered by the time the call returns
      // its promise, and an outcome sent right after it finds something to wait for.
      saves.set(recordId, saving);
      try {
        await saving;
      } finally {
        // Runs after a failure too, while the error still goes on to the caller of the save.
        saves.delete(recordId);
      }
    },

    /** Judging may be quicker than storing: an early outcome waits for its recording. */
    async completeSpeechRecording(recordId: string, outcome: SpeechOutcome): Promise<void> {
      // With no save running this goes straight on. A failed save is not reported here, since its
      // own caller gets that error; the update is tried all the same.
      await saves.get(recordId)?.catch(() => {});
      await store.updateSpeechRecord(recordId, toOutcomeFields(outcome));
    },

    /**
     * For screens outside the guided engine, which judge by themselves. Answers with the sample's id. A recording that is
     * handed in again, because nobody could judge it at first, stays one sample.
     */
    async saveStandaloneRecording(
      recording: Blob,
      mimeType: string,
      context: StandaloneRecordingContext,
    ): Promise<string> {
      // No await lies between this lookup and the set below, so two calls with the same Blob can't
      // both store it.
      let storing = standaloneRecordings.get(recording);
      if (!storing) {
        storing = storeStandalone(recording, mimeType, context);
        standaloneRecordings.set(recording, storing);
        // After a failure the Blob is forgotten, and handing it in again stores it under a new id.
        storing.catch(() => standaloneRecordings.delete(recording));
      }
      const recordId = await storing;
      // Runs on every call, so a repeated recording gets the newer transcript and engine, while
      // the other context fields stay as first stored.
      await store.updateSpeechRecord(recordId, {
        asr_transcript: context.asrTranscript,
        asr_engine: context.asrEngine,
        response_status: "correct",
        error_type: "correct",
        error_source: "rule",
        response_time_ms: 0,
        hint_used: false,
      });
      return recordId;
    },
  };
}

function toOutcomeFields(outcome: SpeechOutcome): SpeechOutcomeFields {
  // Used only if there was a response: an outcome with both isNoResponse and isCorrect set is
  // stored as "no_response".
  const answered = outcome.isCorrect ? "correct" : "incorrect";
  return {
    asr_transcript: outcome.asrTranscript,
    asr_engine: outcome.asrEngine,
    response_status: outcome.isNoResponse ? "no_response" : answered,
    error_type: outcome.errorType,
    error_source: outcome.errorSource ?? "rule",
    response_time_ms: Math.round(outcome.responseTimeMs),
    hint_used: outcome.hintUsed,
  };
}
