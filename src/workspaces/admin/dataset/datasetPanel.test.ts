/*
 * Runs the dataset panel against services in memory and checks its statistics, exported files,
 * failures and syncing. `openPanel` replaces what would reach the backend or the device, while the
 * export functions stay the real ones, so the tests read genuine file contents. A test overrides
 * only the service that it is about.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { UserSummary } from "@/core";
import type { SpeechRecord } from "@/speech";
import { createDatasetPanel } from "./datasetPanel";

// The failure tests make the panel log errors, which would otherwise clutter the output.
beforeEach(() => {
  vi.spyOn(console, "error").mockReturnValue();
});

const MEI = "0f8fad5b-d9cb-469f-a165-70867728950e";
const JIAN = "7c9e6679-7425-40de-944b-e07fc1f90ae7";

/**
 * The address contains the learner's id as well, so hiding `patient_id` alone wouldn't be enough
 * to pass the export test.
 */
const sample = (record_id: string, given: Partial<SpeechRecord> = {}) =>
  ({
    ...{ record_id, session_id: "s1", patient_id: MEI, data_tier: "free", sync_status: "synced" },
    ...{ collected_at: "2027-02-28T09:00:00.000Z", session_context: {}, audio_quality: {} },
    raw_audio_url: `https://files.example/aphasia/speech/user/${given.patient_id ?? MEI}/${record_id}.webm`,
    ...given,
  }) as SpeechRecord;

const REMOTE = [sample("r1"), sample("r2", { data_tier: "anchor" }), sample("r3", { patient_id: JIAN })];
/**
 * `r1` is also in `REMOTE` and must not count twice; `r4` exists only here and has no learner,
 * which puts it under `unknown`.
 */
const LOCAL = [
  sample("r1", { sync_status: "pending", asr_transcript: "older copy" }),
  sample("r4", { sync_status: "pending", patient_id: "" }),
];

type Services = NonNullable<Parameters<typeof createDatasetPanel>[0]>;

const openPanel = (given: Services = {}) =>
  createDatasetPanel({
    fetchRemoteSpeechRecords: async () => REMOTE,
    getAllSpeechRecords: async () => LOCAL,
    countAssessmentResults: async () => 1,
    getAssessmentResults: async () => [{ assessmentId: "gef_1", patientId: MEI }],
    getAllUsers: async () => [{ id: MEI, name: "林美华" } as UserSummary],
    // Late in the evening in UTC, when it is already 2 March further east: the expected file name
    // proves that the date is taken in UTC.
    now: () => Date.parse("2027-03-01T22:00:00Z"),
    ...given,
  });

test("a sample kept here and in the backend counts once, as synced; learners come by number of samples", async () => {
  const panel = openPanel();
  await panel.loadSpeechDatasetStats();
  // Four distinct samples remain from five. `r1` counts as synced because the backend has it, so
  // only `r4` is pending. A learner without a user entry goes by the first eight characters of the
  // id.
  expect(panel.getState().stats).toEqual({
    ...{ total: 4, assessment: 0, anchor: 1, free: 3, synced: 3, pending: 1, assessmentCount: 1 },
    patients: [
      { id: MEI, name: "林美华", count: 2, tiers: { free: 1, anchor: 1 } },
      { id: JIAN, name: "7c9e6679...", count: 1, tiers: { free: 1 } },
      { id: "unknown", name: "unknown...", count: 1, tiers: { free: 1 } },
    ],
  });
});

test.each(["json", "csv"] as const)(
  "no learner's id leaves in a %s file, not even in an address",
  async (kind) => {
    const panel = openPanel();
    await (kind === "json" ? panel.exportSpeechDatasetJson() : panel.exportSpeechDatasetCsv());
    const { file, fileName, info } = panel.getState().offer!;
    expect(fileName).toBe(`aphasia_speech_dataset_2027-03-01.${kind}`);
    expect(info).toBe(kind === "json" ? "4 条语音记录 + 1 份评估报告" : "4 条语音记录");
    const text = await file.text();
    for (const id of [MEI, JIAN]) expect(text).not.toContain(id);
    // The address keeps its form, with a code in the place of the id.
    expect(text).toMatch(/speech\/user\/patient_\w+\/r1\.webm/);
  },
);

test("a file holds the chosen tier, and reports only when they are wanted", async () => {
  const panel = openPanel();
  panel.set({ tier: "anchor", withReports: false });
  await panel.exportSpeechDatasetJson();
  const dataset = JSON.parse(await panel.getState().offer!.file.text());
  expect(Object.keys(dataset)).toEqual(["manifest", "records"]);
  expect(dataset.records).toMatchObject([{ record_id: "r2" }]);

  // No sample is of this tier. The export is refused, and the offer from the JSON export above is
  // gone as well.
  panel.set({ tier: "assessment" });
  await panel.exportSpeechDatasetCsv();
  expect(panel.getState()).toMatchObject({ offer: null, error: "没有可导出的数据记录", isBusy: false });
});

// The local samples could be read here, but showing only them would pass for the whole.
test("without the backend's samples there is no dataset that looks complete", async () => {
  const panel = openPanel({ fetchRemoteSpeechRecords: () => Promise.reject(new Error("timeout")) });
  await panel.loadSpeechDatasetStats();
  expect(panel.getState()).toMatchObject({ stats: null, statsFault: expect.stringContaining("加载失败") });
  await panel.exportSpeechDatasetJson();
  expect(panel.getState()).toMatchObject({ offer: null, error: "导出失败: timeout" });
});

test("reports that the backend didn't give are not left out in silence", async () => {
  // The backend counts 12 reports while only one was read, so the export has to fail.
  const panel = openPanel({ countAssessmentResults: async () => 12 });
  await panel.exportSpeechDatasetJson();
  expect(panel.getState()).toMatchObject({ offer: null, error: expect.stringContaining("导出失败") });
});

test("files can be made while recordings are still on their way up", async () => {
  // Replaced as soon as the sync calls the service, because a promise runs its executor at once.
  // The sync then hangs until `finish()` is called, which leaves time for an export in between.
  let finish = () => {};
  const panel = openPanel({
    syncAllRecordsToSupabase: () =>
      new Promise((answer) => (finish = () => answer({ synced: 2, failed: 0 }))),
    syncPendingRecords: async () => ({ total: 0, completed: 0, failed: 0, inProgress: false }),
  });
  const syncing = panel.syncSpeechDatasetToCloud();
  await panel.exportSpeechDatasetCsv();
  expect(panel.getState()).toMatchObject({ isSyncing: true, offer: { info: "4 条语音记录" } });
  finish();
  await syncing;
  expect(panel.getState()).toMatchObject({ isSyncing: false, status: expect.stringContaining("2 条已同步") });
});

// The part about failures appears only when there are some; the test above has none and sees just
// the synced number.
test("a sync tells what arrived and what didn't", async () => {
  const panel = openPanel({
    syncAllRecordsToSupabase: async () => ({ synced: 3, failed: 1 }),
    syncPendingRecords: async () => ({ total: 2, completed: 1, failed: 1, inProgress: false }),
  });
  await panel.syncSpeechDatasetToCloud();
  expect(panel.getState().status).toBe("Supabase: 3 条已同步, 1 条失败 | OSS: 1/2 成功, 1 失败");
});
