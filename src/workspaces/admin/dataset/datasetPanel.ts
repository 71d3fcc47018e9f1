/*
 * Gathers speech samples from the backend and this device, and serves them as statistics, as JSON
 * or CSV files, and for upload. Statistics and exports both start from `collectDatasetRecords`, so
 * they rest on the same merged list. Loading, exporting and syncing each have their own busy flag
 * and fault in one shared store, and can therefore run side by side. A finished file waits as
 * `offer` until `takeOffer` downloads it.
 */
import { createPageStore, errorMessage, getAllUsers, NO_MESSAGES, startViewTimer } from "@/core";
import {
  countAssessmentResults,
  type DataTier,
  deidentifyRecords,
  downloadBlob,
  type ExportedDataset,
  exportAsCSV,
  exportAsJSON,
  fetchRemoteSpeechRecords,
  getAllSpeechRecords,
  getAssessmentResults,
  hideLearnerIds,
  type SpeechRecord,
  syncAllRecordsToSupabase,
  syncPendingRecords,
} from "@/speech";
import { mergeRecords, type SpeechDatasetStats, summarizeDataset } from "./datasetRecords";

/**
 * Everything that reaches outside the panel, gathered so that single parts can be replaced through
 * `given`.
 */
const SERVICES = {
  getAllUsers,
  fetchRemoteSpeechRecords,
  getAllSpeechRecords,
  countAssessmentResults,
  getAssessmentResults,
  syncAllRecordsToSupabase,
  syncPendingRecords,
  exportAsJSON,
  exportAsCSV,
  downloadBlob,
  startTimer: startViewTimer,
  now: () => Date.now(),
};

type DatasetServices = typeof SERVICES;

/** A finished file that waits to be taken. */
interface DownloadOffer {
  file: Blob;
  fileName: string;
  info: string;
}

const EMPTY_PANEL = {
  /** Those of the exports. Uploads take long, so they have their own: nobody has to wait for them. */
  ...NO_MESSAGES,
  isSyncing: false,
  syncFault: "",
  isStatsLoading: false,
  statsFault: "",
  /** null until they could be read. */
  stats: null as SpeechDatasetStats | null,
  tier: "all" as DataTier | "all",
  withReports: true,
  status: "",
  offer: null as DownloadOffer | null,
};

const OFFER_LEAVES_MS = 2000;

const NOTHING_TO_EXPORT = "没有可导出的数据记录";

/** The collected speech samples: how many there are, as files, and on their way to the backend. */
export function createDatasetPanel(given: Partial<DatasetServices> = {}) {
  const services: DatasetServices = { ...SERVICES, ...given };
  const page = createPageStore(EMPTY_PANEL, "[SpeechDataset]");
  const { getState, set } = page;

  async function collectDatasetRecords(tier: DataTier | "all"): Promise<SpeechRecord[]> {
    // A failure here rejects the whole collection: local samples alone are never passed on as the
    // dataset.
    const remote = await services.fetchRemoteSpeechRecords();
    const records = mergeRecords(remote, await services.getAllSpeechRecords());
    return tier === "all" ? records : records.filter(({ data_tier }) => data_tier === tier);
  }

  async function loadSpeechDatasetStats(): Promise<void> {
    if (getState().isStatsLoading) return;
    set({ isStatsLoading: true, statsFault: "" });
    try {
      // Always all tiers: the chosen `tier` narrows the files, not the figures.
      const records = await collectDatasetRecords("all");
      const assessmentCount = await services.countAssessmentResults();
      // Without names the learners go by their shortened ids.
      const users = await services.getAllUsers().catch(() => []);
      set({ stats: summarizeDataset(records, assessmentCount, users) });
    } catch (error) {
      console.error("Failed to load stats:", error);
      // `stats` keeps its last value, so earlier figures stay on view next to the fault.
      set({ statsFault: "统计数据加载失败，请检查网络后刷新。" });
    }
    set({ isStatsLoading: false });
  }

  // Common frame of both exports: it collects, hides ids, refuses an empty list and names the
  // file, while `build` only turns records into a blob.
  async function offerFile(
    extension: "json" | "csv",
    build: (records: SpeechRecord[]) => Promise<{ file: Blob; info: string }>,
  ): Promise<void> {
    if (getState().isBusy) return;
    // The old offer goes first, so that a failed export can't leave an earlier file looking like
    // its result.
    set({ offer: null });
    await page.startOver();
    await page.work(
      async () => {
        // Ids are replaced before `build` sees the records. The tier is read here, when the work
        // starts.
        const records = deidentifyRecords(await collectDatasetRecords(getState().tier));
        if (records.length === 0) return page.refuse(NOTHING_TO_EXPORT);
        const { file, info } = await build(records);
        // The date in UTC, cut to its first ten characters, as in `2027-03-01`.
        const date = new Date(services.now()).toISOString().slice(0, 10);
        set({ offer: { file, info, fileName: `aphasia_speech_dataset_${date}.${extension}` } });
      },
      (reason) => `导出失败: ${reason || "未知错误"}`,
    );
  }

  const describe = ({ manifest }: ExportedDataset) => `${manifest.total_records} 条语音记录`;

  const exportSpeechDatasetJson = () =>
    offerFile("json", async (records) => {
      const dataset = await services.exportAsJSON({ deidentify: true }, records);
      if (!getState().withReports) return { file: dataset.data, info: describe(dataset) };
      // Reads the reports first and then compares their number with the backend's count: 1 read of
      // 12 stops the export.
      const results = await services.getAssessmentResults();
      // What the backend didn't give is silently missing there.
      if (results.length < (await services.countAssessmentResults()))
        throw new Error("评估报告没有读全，请重试");
      // A report can name a learner in either field, so both feed the set of ids to hide.
      const ids = new Set(results.flatMap(({ patientId, userId }) => [patientId, userId]));
      // The finished file is parsed again, so that the reports become one more key beside
      // `manifest` and `records`.
      const whole = { ...JSON.parse(await dataset.data.text()), assessments: hideLearnerIds(results, ids) };
      return {
        file: new Blob([JSON.stringify(whole, null, 2)], { type: "application/json" }),
        info: `${describe(dataset)} + ${results.length} 份评估报告`,
      };
    });

  const exportSpeechDatasetCsv = () =>
    offerFile("csv", async (records) => {
      const dataset = await services.exportAsCSV({ deidentify: true }, records);
      return { file: dataset.data, info: describe(dataset) };
    });

  function takeOffer(): void {
    const { offer } = getState();
    if (!offer) return;
    services.downloadBlob(offer.file, offer.fileName);
    // Compares the object itself: if a new file is ready within the two seconds, the timer of the
    // old one leaves it alone.
    services.startTimer(() => {
      if (getState().offer === offer) set({ offer: null });
    }, OFFER_LEAVES_MS);
  }

  async function syncSpeechDatasetToCloud(): Promise<void> {
    if (getState().isSyncing) return;
    set({ isSyncing: true, status: "同步中...", syncFault: "" });
    try {
      const { synced, failed } = await services.syncAllRecordsToSupabase();
      const uploads = await services.syncPendingRecords();
      // Empty at zero, so a sync without failures doesn't mention any.
      const refused = failed > 0 ? `, ${failed} 条失败` : "";
      set({
        status: `Supabase: ${synced} 条已同步${refused} | OSS: ${uploads.completed}/${uploads.total} 成功, ${uploads.failed} 失败`,
      });
      // Catches its own errors, so figures that can't be reloaded don't turn a finished sync into
      // a failed one. `isSyncing` stays set until this is done.
      await loadSpeechDatasetStats();
    } catch (error) {
      console.error("[SpeechDataset]", error);
      // Clears the status too, or 同步中... would remain beside the fault.
      set({ status: "", syncFault: `同步失败: ${errorMessage(error) || "未知错误"}` });
    }
    set({ isSyncing: false });
  }

  return {
    getState,
    subscribe: page.subscribe,
    set,
    loadSpeechDatasetStats,
    exportSpeechDatasetJson,
    exportSpeechDatasetCsv,
    takeOffer,
    syncSpeechDatasetToCloud,
  };
}

export type DatasetPanel = ReturnType<typeof createDatasetPanel>;
