import type { SpeechStorageEstimate } from "./device";
import type { SignedUpload } from "./signedUpload";
import type { SpeechDataStore } from "./speechDataStore";
import type { SpeechRecord, StoredAssessmentResult } from "./types";

export interface SyncProgress {
  total: number;
  completed: number;
  failed: number;
  inProgress: boolean;
}

export interface SpeechDataSyncDeps {
  store: SpeechDataStore;
  uploads: SignedUpload;
  /** Whoever is signed in: the backend takes nobody else's rows. */
  getLearnerId: () => string | undefined;
  isOnline: () => boolean;
  wait: (milliseconds: number) => Promise<void>;
  getSpeechStorageEstimate: () => Promise<SpeechStorageEstimate>;
  /** Does the work unless another tab of this device is at it: all tabs share the samples. */
  runInOneTab: (work: () => Promise<void>) => Promise<void>;
}

/** Keeps a phone's connections and memory free for the practice itself. */
const BATCH_SIZE = 2;
const ATTEMPTS = 3;
const RETRY_MS = 2000;
const EVICTION_PERCENT = 80;
const FIRST_RUN_MS = 3000;
const MINUTE_MS = 60_000;

/** Uploads the samples that wait on this device, then marks them and frees their space when it gets scarce. */
export function createSpeechDataSync(deps: SpeechDataSyncDeps) {
  const { store, uploads, getLearnerId, isOnline, wait, getSpeechStorageEstimate, runInOneTab } = deps;
  let progress: SyncProgress = { total: 0, completed: 0, failed: 0, inProgress: false };
  let period: ReturnType<typeof setInterval> | undefined;

  const getSyncProgress = (): SyncProgress => ({ ...progress });

  const returnToPending = (recordId: string) =>
    store.setSpeechSyncStatus(recordId, "pending").catch(() => {});

  async function uploadSample(sample: SpeechRecord, blob: Blob, mimeType: string): Promise<void> {
    const { record_id, patient_id } = sample;
    const audioUrl = await uploads.upload("speech", patient_id, blob, mimeType);
    // The outcome may have come in since the run began.
    const stored = (await store.getSpeechRecord(record_id)) ?? sample;
    const document = { ...stored, raw_audio_url: audioUrl, sync_status: "synced" };
    await uploads.uploadJsonDocument("metadata", patient_id, document);
    await store.setSpeechSyncStatus(record_id, "synced", audioUrl);
  }

  async function syncSpeechRecord(sample: SpeechRecord): Promise<boolean> {
    const { record_id, sync_status } = sample;
    const audio = await store.getAudioBlob(record_id);
    if (!audio) {
      console.warn(`[Sync] No audio blob for record ${record_id}, skipping`);
      if (sync_status === "uploading") await returnToPending(record_id);
      return false;
    }
    try {
      await store.setSpeechSyncStatus(record_id, "uploading");
    } catch {
      await returnToPending(record_id);
      return false;
    }
    for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
      try {
        await uploadSample(sample, audio.blob, audio.mime_type);
        return true;
      } catch (error) {
        console.warn(`[Sync] Attempt ${attempt}/${ATTEMPTS} failed for ${record_id}:`, error);
        if (attempt < ATTEMPTS) await wait(RETRY_MS * 2 ** (attempt - 1));
      }
    }
    await returnToPending(record_id);
    return false;
  }

  async function uploadPendingRecords(): Promise<void> {
    const pending = await store.getPendingSpeechRecords();
    const learnerId = getLearnerId();
    if (learnerId) {
      await store.sendUnsentRows(learnerId);
      // Whatever keeps it from that must not keep the recordings here.
      await store.sendMissingAddresses(learnerId).catch((error) => {
        console.warn("[Sync] Uploaded addresses not sent:", error);
      });
    }
    progress.total = pending.length;
    if (pending.length === 0) {
      console.log("[Sync] No pending records to sync");
      return;
    }
    console.log(`[Sync] Starting sync of ${pending.length} records`);
    for (let i = 0; i < pending.length; i += BATCH_SIZE) {
      const batch = pending.slice(i, i + BATCH_SIZE);
      const results = await Promise.all(batch.map((sample) => syncSpeechRecord(sample).catch(() => false)));
      const synced = results.filter(Boolean).length;
      progress.completed += synced;
      progress.failed += results.length - synced;
      const { completed, failed, total } = progress;
      console.log(`[Sync] Progress: ${completed}/${total} completed, ${failed} failed`);
    }
    const { usagePercent } = await getSpeechStorageEstimate();
    if (usagePercent > EVICTION_PERCENT) {
      console.warn(`[Sync] Storage usage at ${usagePercent}%, evicting synced blobs`);
      await store.evictSyncedAudioBlobs();
    }
  }

  /** One run; a run asked for meanwhile answers with the progress of the one under way. Never fails. */
  async function syncPendingRecords(): Promise<SyncProgress> {
    if (progress.inProgress) {
      console.log("[Sync] Already syncing, skipping");
      return getSyncProgress();
    }
    if (!isOnline()) {
      console.log("[Sync] Offline, skipping sync");
      return getSyncProgress();
    }
    progress = { total: 0, completed: 0, failed: 0, inProgress: true };
    try {
      await runInOneTab(uploadPendingRecords);
    } catch (error) {
      console.error("[Sync] Sync failed:", error);
    } finally {
      progress.inProgress = false;
    }
    return getSyncProgress();
  }

  function stopAutoSync(): void {
    if (period === undefined) return;
    clearInterval(period);
    period = undefined;
    console.log("[Sync] Auto sync stopped");
  }

  return {
    getSyncProgress,
    syncPendingRecords,
    stopAutoSync,

    /** The first run comes soon, even when the periodic ones are stopped before it. */
    startAutoSync(minutes = 5): void {
      stopAutoSync();
      console.log(`[Sync] Starting auto sync every ${minutes} minutes`);
      setTimeout(syncPendingRecords, FIRST_RUN_MS);
      period = setInterval(syncPendingRecords, minutes * MINUTE_MS);
    },

    /** Returns the function that stops listening. */
    setupConnectivitySync(): () => void {
      const syncWhenOnline = () => {
        if (!isOnline()) return;
        console.log("[Sync] Network restored, triggering sync");
        syncPendingRecords();
      };
      window.addEventListener("online", syncWhenOnline);
      return () => window.removeEventListener("online", syncWhenOnline);
    },

    /** Null when it could not be uploaded; the result itself is kept in the learner's records. */
    async uploadAssessmentToOSS(
      userId: string,
      assessmentId: string,
      result: StoredAssessmentResult,
    ): Promise<string | null> {
      if (!isOnline()) {
        console.log("[Sync] Offline, assessment upload deferred");
        return null;
      }
      try {
        const url = await uploads.uploadJsonDocument("assessment", userId, result);
        console.log(`[Sync] Assessment report uploaded: ${assessmentId}`);
        return url;
      } catch (error) {
        console.warn("[Sync] Assessment upload failed:", error);
        return null;
      }
    },
  };
}
