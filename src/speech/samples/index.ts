import {
  backendClient,
  fetchFromApi,
  getApiAuthHeaders,
  getCurrentUser,
  getDeviceStore,
  IS_BACKEND_CONFIGURED,
  wait,
} from "@/core";
import { measureAudioQuality } from "./audioQuality";
import { createSpeechCollection } from "./collection";
import { getSpeechStorageEstimate } from "./device";
import { downloadBlob } from "./downloadBlob";
import { runInOneTab } from "./runInOneTab";
import { createSignedUpload } from "./signedUpload";
import { createSpeechDataExport } from "./speechDataExport";
import { createSpeechDataStore } from "./speechDataStore";
import { createSpeechDataSync } from "./speechDataSync";

export { getManualAudioEnvironment, measureAudioQuality, measureLoudness } from "./audioQuality";
export type { SpeechOutcome, SpeechRecordingContext, StandaloneRecordingContext } from "./collection";
export { getDeviceType, getSpeechStorageEstimate, type SpeechStorageEstimate } from "./device";
export { downloadBlob } from "./downloadBlob";
export { deidentifyRecords, hideLearnerIds } from "./pseudonyms";
export type { DatasetExportFilters, DatasetManifest, ExportedDataset } from "./speechDataExport";
export { base64ToAudioBlob } from "./speechDataStore";
export type { SyncProgress } from "./speechDataSync";
export { buildStimulusId, getSpeechTaskFormat, getSpeechTaskType, type SpeechTaskType } from "./taskTypes";
export type * from "./types";

const now = () => Date.now();

const store = createSpeechDataStore({
  client: backendClient,
  isBackendConfigured: IS_BACKEND_CONFIGURED,
  deviceStore: getDeviceStore(),
  now,
});

export const {
  countAssessmentResults,
  createSpeechRecord,
  deleteAudioBlob,
  evictSyncedAudioBlobs,
  fetchRemoteSpeechRecords,
  getAllSpeechRecords,
  getAssessmentResults,
  getAudioBlob,
  getLatestAssessmentSessionId,
  getPendingSpeechRecords,
  getSpeechRecordsByPatient,
  getSpeechRecordsByTier,
  getSpeechSessionContext,
  saveAssessmentResult,
  saveAudioBlob,
  setSpeechSyncStatus,
  syncAllRecordsToSupabase,
  updateSpeechRecord,
} = store;

export const {
  completeSpeechRecording,
  getLinkedAssessmentId,
  saveSpeechRecording,
  saveStandaloneRecording,
} = createSpeechCollection({ store, measureAudioQuality, now });

export const {
  getSyncProgress,
  setupConnectivitySync,
  startAutoSync,
  stopAutoSync,
  syncPendingRecords,
  uploadAssessmentToOSS,
} = createSpeechDataSync({
  store,
  uploads: createSignedUpload({
    fetch: fetchFromApi,
    getHeaders: (headers) => getApiAuthHeaders(headers),
    now,
    wait,
  }),
  wait,
  getLearnerId: () => getCurrentUser()?.id,
  isOnline: () => navigator.onLine,
  getSpeechStorageEstimate,
  runInOneTab,
});

export const { exportAndDownloadCSV, exportAndDownloadJSON, exportAsCSV, exportAsJSON } =
  createSpeechDataExport({ store, downloadBlob, now });
