/*
 * Keeps speech records and recordings in the browser's database and copies the records' rows to
 * the backend. A change is stored here first and then sent without making the caller wait, so the
 * local record is the one that counts. A list of unsent rows remembers what didn't get through,
 * and sendUnsentRows works it off later. The sendings under way are tracked by sample, so that
 * those for one sample keep their order and the repairing methods leave busy samples alone. Other
 * methods derive session figures from the records or delete uploaded sound to free space.
 */
import { type BackendClient, createOutbox, type DeviceStore } from "@/core";
import { base64ToBytes } from "../output/audioBytes";
import { compareTexts, createAssessmentResults } from "./assessmentResults";
import { createSpeechDatabase } from "./database";
import { createRemoteRecords, NO_OUTCOME } from "./remoteRecords";
import type {
  AudioBlobRecord,
  DataTier,
  SpeechOutcomeFields,
  SpeechRecord,
  SpeechSessionContext,
  SpeechSyncStatus,
} from "./types";

export interface SpeechDataStoreDeps {
  client: BackendClient;
  isBackendConfigured: boolean;
  deviceStore: DeviceStore;
  now: () => number;
}

const DAY_MS = 24 * 60 * 60 * 1000;
/**
 * Default goal of one eviction: 50 × 1024 × 1024 = 52,428,800 bytes.
 */
const EVICTION_BYTES = 50 * 1024 * 1024;

export async function base64ToAudioBlob(base64: string, mimeType: string): Promise<Blob> {
  return new Blob([base64ToBytes(base64)], { type: mimeType });
}

/** Speech samples on this device. Their metadata also go to the backend, in the background. */
export function createSpeechDataStore({
  client,
  isBackendConfigured,
  deviceStore,
  now,
}: SpeechDataStoreDeps) {
  const openSpeechDataDb = createSpeechDatabase();
  const remote = createRemoteRecords(client, isBackendConfigured);
  // The last sending queued for each sample, by record id. An entry means that one is under way or
  // waiting, and it goes away when the last one ends.
  const mirrors = new Map<string, Promise<unknown>>();
  /** Samples whose row the backend doesn't have as it is here. */
  const unsentRows = createOutbox<{ id: string; user_id: string }>(deviceStore, "aphasia_unsent_sample_rows");

  /** Once a visit is enough: from now on each row learns its address at once. */
  const learnersWithAddresses = new Set<string>();

  /** One after the other for each sample: its empty row must not arrive after its outcome. */
  function mirror(record: SpeechRecord, stage: "partial" | "complete"): void {
    const id = record.record_id;
    // Without an earlier sending the chain starts from a settled promise, so the row goes out at
    // once.
    const previous = mirrors.get(id) ?? Promise.resolve();
    // Noted before sending, so the row counts as unsent until a success takes it off.
    unsentRows.add([{ id, user_id: record.patient_id }], () => false);
    const sent = previous
      .then(() => remote.upsertRemoteSpeechRecord(record))
      .catch((error) => {
        // A rejection becomes a failure result here. The chain therefore never rejects, and a
        // later sending for the sample still gets its turn.
        console.warn(`[SpeechStore] Supabase sync failed (${stage}):`, error);
        return true;
      })
      .then((hasFailed) => {
        // When a newer sending has been queued meanwhile, only that one may clear the entry and
        // the note. After a quick create and update, the first sending finds the second one in the
        // map and leaves both alone.
        if (mirrors.get(id) !== sent) return;
        mirrors.delete(id);
        if (!hasFailed) unsentRows.remove((row) => row.id === id);
      });
    mirrors.set(id, sent);
  }

  /** Changes a stored record in one transaction; nothing when there is none. */
  async function changeRecord(
    recordId: string,
    changes: Partial<SpeechRecord>,
  ): Promise<SpeechRecord | undefined> {
    // Reading and writing share one transaction, so two changes at the same time can't undo each
    // other. Nothing but this transaction's requests may be awaited before its end, or IndexedDB
    // closes it early.
    const transaction = (await openSpeechDataDb()).transaction("speech_records", "readwrite");
    const stored = await transaction.store.get(recordId);
    // Merges the top level only: a given session_context replaces the stored one whole, and a key
    // that is present but undefined overwrites its value.
    const changed = stored && { ...stored, ...changes };
    if (changed) await transaction.store.put(changed);
    // Waits until the change is really written, so callers send only what is stored.
    await transaction.done;
    return changed;
  }

  async function getSpeechRecordsByPatient(patientId: string): Promise<SpeechRecord[]> {
    return (await openSpeechDataDb()).getAllFromIndex("speech_records", "patient_id", patientId);
  }

  async function getAllSpeechRecords(): Promise<SpeechRecord[]> {
    return (await openSpeechDataDb()).getAll("speech_records");
  }

  return {
    ...createAssessmentResults(openSpeechDataDb, client, isBackendConfigured),
    fetchRemoteSpeechRecords: remote.fetchRemoteSpeechRecords,
    getAllSpeechRecords,
    getSpeechRecordsByPatient,

    async saveAudioBlob(audio: AudioBlobRecord): Promise<void> {
      await (await openSpeechDataDb()).put("audio_blobs", audio);
    },

    async getAudioBlob(recordId: string): Promise<AudioBlobRecord | undefined> {
      return (await openSpeechDataDb()).get("audio_blobs", recordId);
    },

    async deleteAudioBlob(recordId: string): Promise<void> {
      await (await openSpeechDataDb()).delete("audio_blobs", recordId);
    },

    /** Stores a sample without an outcome, whatever the given record says. */
    async createSpeechRecord(record: Omit<SpeechRecord, keyof SpeechOutcomeFields>): Promise<void> {
      const stored = { ...record, ...NO_OUTCOME };
      // If storing fails, the error reaches the caller and no row is sent.
      await (await openSpeechDataDb()).put("speech_records", stored);
      mirror(stored, "partial");
    },

    async updateSpeechRecord(recordId: string, changes: Partial<SpeechRecord>): Promise<void> {
      const changed = await changeRecord(recordId, changes);
      // An unknown id changes nothing and sends nothing.
      if (changed) mirror(changed, "complete");
    },

    /** The status is this device's own affair; the backend's row learns where the recording is. */
    async setSpeechSyncStatus(recordId: string, status: SpeechSyncStatus, url?: string): Promise<void> {
      // Without a url the key is left out altogether, so an address stored earlier survives a mere
      // change of status.
      const changes = { sync_status: status, ...(url && { raw_audio_url: url }) };
      const changed = await changeRecord(recordId, changes);
      if (changed && url) mirror(changed, "complete");
    },

    async getSpeechRecord(recordId: string): Promise<SpeechRecord | undefined> {
      return (await openSpeechDataDb()).get("speech_records", recordId);
    },

    async getSpeechRecordsByTier(tier: DataTier): Promise<SpeechRecord[]> {
      return (await openSpeechDataDb()).getAllFromIndex("speech_records", "data_tier", tier);
    },

    /** Also those whose upload was cut off, last. */
    async getPendingSpeechRecords(): Promise<SpeechRecord[]> {
      const database = await openSpeechDataDb();
      const [pending, cutOff] = await Promise.all([
        database.getAllFromIndex("speech_records", "sync_status", "pending"),
        database.getAllFromIndex("speech_records", "sync_status", "uploading"),
      ]);
      return [...pending, ...cutOff];
    },

    /** Sends the rows of this learner's samples that didn't get through when they changed. */
    async sendUnsentRows(patientId: string): Promise<void> {
      const database = await openSpeechDataDb();
      for (const { id } of unsentRows.rowsOf(patientId)) {
        // A sending under way takes the row off the list itself when it succeeds.
        if (mirrors.has(id)) continue;
        const record = await database.get("speech_records", id);
        // Sends the record as it is now, not as it was when the sending failed. If the record is
        // gone there is nothing to send, the result is undefined, and the id leaves the list.
        const hasFailed = record && (await remote.upsertRemoteSpeechRecord(record).catch(() => true));
        if (!hasFailed) unsentRows.remove((row) => row.id === id);
      }
    },

    /** Former versions uploaded recordings without telling the backend's rows where they are. */
    async sendMissingAddresses(patientId: string): Promise<void> {
      if (learnersWithAddresses.has(patientId)) return;
      const database = await openSpeechDataDb();
      let hasFailed = false;
      for (const id of await remote.findRowsOnDevice(patientId)) {
        const record = await database.get("speech_records", id);
        // Only an uploaded recording has an address worth sending. Records that are missing here
        // are skipped as well.
        if (record?.sync_status !== "synced" || mirrors.has(id)) continue;
        // One failure doesn't stop the rest, but it keeps the learner off the list of finished
        // ones, so the next call looks again.
        if (await remote.upsertRemoteSpeechRecord(record).catch(() => true)) hasFailed = true;
      }
      if (!hasFailed) learnersWithAddresses.add(patientId);
    },

    async getLatestAssessmentSessionId(patientId: string): Promise<string | null> {
      const assessed = (await getSpeechRecordsByPatient(patientId)).filter(
        ({ data_tier }) => data_tier === "assessment",
      );
      // The last one by collection time is the newest; without any assessment the result is null.
      return assessed.sort(byCollectionTime).at(-1)?.session_id ?? null;
    },

    async getSpeechSessionContext(patientId: string): Promise<SpeechSessionContext> {
      const records = await getSpeechRecordsByPatient(patientId);
      const oldest = records.sort(byCollectionTime)[0];
      if (!oldest) return { days_since_first_session: 0, sessions_completed: 0 };
      return {
        days_since_first_session: Math.floor((now() - Date.parse(oldest.collected_at)) / DAY_MS),
        sessions_completed: new Set(records.map(({ session_id }) => session_id)).size,
      };
    },

    /** Frees space by deleting uploaded recordings, oldest first. Their records stay. */
    async evictSyncedAudioBlobs(targetBytes = EVICTION_BYTES): Promise<number> {
      const database = await openSpeechDataDb();
      // Recordings that aren't uploaded yet exist only here, so they are no candidates.
      const synced = await database.getAllFromIndex("speech_records", "sync_status", "synced");
      let freedBytes = 0;
      let deleted = 0;
      for (const { record_id } of synced.sort(byCollectionTime)) {
        // Checked before each deletion, so the last one may overshoot: with a goal of 50 MB and
        // recordings of 30 MB, two go and 60 MB are freed.
        if (freedBytes >= targetBytes) break;
        const audio = await database.get("audio_blobs", record_id);
        // A record outlives its sound, so those evicted earlier turn up again and count for
        // nothing.
        if (!audio) continue;
        await database.delete("audio_blobs", record_id);
        freedBytes += audio.size_bytes;
        deleted += 1;
      }
      if (deleted > 0) {
        const freedKilobytes = Math.round(freedBytes / 1024);
        console.log(`[SpeechDataStore] Evicted ${deleted} synced audio blobs, freed ~${freedKilobytes}KB`);
      }
      return deleted;
    },

    /** Sends every record of this device to the backend once more. */
    async syncAllRecordsToSupabase(): Promise<{ synced: number; failed: number }> {
      // Goes one by one and counts a rejection like a reported failure: with 10 records and 2
      // failures, 8 are synced. The list of unsent rows is not touched, so sendUnsentRows may send
      // some of them again.
      let failed = 0;
      const records = await getAllSpeechRecords();
      for (const record of records) {
        if (await remote.upsertRemoteSpeechRecord(record).catch(() => true)) failed += 1;
      }
      const synced = records.length - failed;
      console.log(`[SpeechStore] Local→Supabase batch sync: ${synced} synced, ${failed} failed`);
      return { synced, failed };
    },
  };
}

/**
 * Orders by time only as long as the times are written in one sortable format, since they are
 * compared as texts.
 */
const byCollectionTime = (a: SpeechRecord, b: SpeechRecord): number =>
  compareTexts(a.collected_at, b.collected_at);

/**
 * Follows the returned object, so a method added there is part of the type at once.
 */
export type SpeechDataStore = ReturnType<typeof createSpeechDataStore>;
