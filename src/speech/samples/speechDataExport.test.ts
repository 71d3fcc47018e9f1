// @vitest-environment node
import { createHash } from "node:crypto";
import Papa from "papaparse";
import { expect, test, vi } from "vitest";
import { createSpeechDataExport } from "./speechDataExport";
import { NOW } from "./testSamples";
import type { SpeechRecord } from "./types";

/**
 * A complete record. The given fields come last and win, but a nested object such as
 * `audio_quality` is replaced whole, not merged.
 */
const sample = (id: string, given: Partial<SpeechRecord> = {}): SpeechRecord => ({
  ...{ record_id: id, session_id: "s1", patient_id: "abc", data_tier: "free", stimulus_id: "i" },
  ...{ concept_id: "fruit_apple", task_type: "naming", task_format: "closed", target_response: "苹果" },
  ...{ difficulty_level: 2, attempt_index: 1, raw_audio_url: `idb://${id}`, asr_transcript: "苹果" },
  ...{
    asr_engine: "local_phonetic",
    response_status: "correct",
    error_type: "correct",
    error_source: "rule",
  },
  ...{ response_time_ms: 831, hint_used: true, linked_assessment_id: null, anchor_version: null },
  session_context: { days_since_first_session: 0, sessions_completed: 1 },
  audio_quality: {
    ...{ sample_rate: 48_000, snr_estimate: -3, audio_codec: "webm", bitrate: 32, device_type: "Linux" },
    ...{ environment: "noisy", environment_source: "auto" },
  },
  ...{ collected_at: "2027-02-28T09:00:00.000Z", schema_version: "1.0", sync_status: "synced" },
  ...given,
});

/**
 * Builds the export on records in memory, with a fixed clock so that names and dates are
 * predictable. Downloads end up in `files` instead of the browser.
 */
function setUp(records: SpeechRecord[]) {
  const files: { name: string; blob: Blob }[] = [];
  const dataset = createSpeechDataExport({
    store: {
      getAllSpeechRecords: async () => records,
      getSpeechRecordsByPatient: async (id) => records.filter(({ patient_id }) => patient_id === id),
      getSpeechRecordsByTier: async (tier) => records.filter(({ data_tier }) => data_tier === tier),
    },
    downloadBlob: (blob, name) => void files.push({ name, blob }),
    now: () => NOW,
  });
  return { ...dataset, files };
}

const sha256 = (text: string) => createHash("sha256").update(text).digest("hex");
/** `Blob.text()` drops the byte-order mark. */
const readBytes = async (blob: Blob) => Buffer.from(await blob.arrayBuffer()).toString("utf8");

test("a spreadsheet shows one record a row, whatever was said", async () => {
  // Quotes, a comma and a line break would each split or end a cell if the export didn't quote it.
  const transcript = '他说："好,\n再来"';
  const formula = '=HYPERLINK("https://evil.example",\n"苹果")';
  const records = [
    sample("r1", { asr_transcript: transcript, stimulus_id: 'a"b' }),
    sample("r2", { asr_transcript: formula }),
  ];
  const { exportAndDownloadCSV, files } = setUp(records);
  const { checksum } = await exportAndDownloadCSV();
  expect(files[0]!.name).toBe("aphasia_speech_dataset_2027-03-01.csv");
  const text = await readBytes(files[0]!.blob);
  // Splits just after the checksum line. The lookbehind consumes nothing, so the table keeps every
  // character that the checksum covers.
  const [comments, table] = text.split(/(?<=checksum: .*\n)/);
  expect(comments).toMatch(
    /^\uFEFF# dataset_version: v1\.0_2027_03\n# exported_at: 2027-03-01T08:00:00\.000Z\n/,
  );
  // The checksum is that of the table alone. The comment lines contain it and so can't be part of
  // it.
  expect(sha256(table!)).toBe(checksum);
  const { data } = Papa.parse<Record<string, string>>(table!, { header: true });
  // Both transcripts contain line breaks, so counting lines would give more than two; only a
  // parser sees the real rows.
  expect(data).toHaveLength(2);
  // Nested objects are spread over columns of their own, and a field that the record lacks, such
  // as `fatigue_estimate`, still has its column. A new column changes this number.
  expect(Object.keys(data[0]!)).toHaveLength(34);
  // The negative -3 stays a plain number: the apostrophe that disarms formulas must not be put
  // before it.
  expect(data[0]).toMatchObject({
    ...{ asr_transcript: transcript, stimulus_id: 'a"b', hint_used: "true", anchor_version: "" },
    ...{ fatigue_estimate: "", snr_estimate: "-3", sync_status: "synced" },
  });
  // A spreadsheet would work it out without the apostrophe.
  expect(data[1]!.asr_transcript).toBe(`'${formula}`);
});

test("the JSON dataset counts what it holds, and its checksum is that of its text", async () => {
  const tiers = ["free", "anchor", "free"] as const;
  const records = tiers.map((data_tier, i) => sample(`r${i}`, { data_tier }));
  // Records passed in are exported as they are: the empty store doesn't matter, and the filter,
  // which matches none of them, is only noted in the manifest.
  const { data, manifest } = await setUp([]).exportAsJSON({ patientId: "nobody" }, records);
  const text = await readBytes(data);
  expect(manifest.checksum).toBe(sha256(text));
  // A text can't contain its own checksum, so the manifest inside the file differs in that field
  // from the one returned.
  expect(JSON.parse(text)).toEqual({ manifest: { ...manifest, checksum: "" }, records });
  expect(manifest).toMatchObject({ total_records: 3, unique_patients: 1, filters: { patientId: "nobody" } });
  // Comparing pairs also shows that tiers without samples are left out and not listed with 0.
  expect(Object.entries(manifest.tier_counts)).toEqual([
    ["free", 2],
    ["anchor", 1],
  ]);
});

test("a page that another device opened over plain http finds the same checksum", async () => {
  // Each call builds a new export from equal records at the same fixed time, so only the way of
  // hashing can change the result.
  const exportCsv = async () => (await setUp([sample("r1")]).exportAsCSV()).manifest.checksum;
  const checksum = await exportCsv();
  // Browsers keep the digest from such pages.
  vi.stubGlobal("crypto", {});
  expect(await exportCsv()).toBe(checksum);
  vi.unstubAllGlobals();
});

/**
 * "jan" has its own date, while the other two keep the default of 28 February. "jan" and "feb"
 * belong to the same learner but differ in tier, so the first case below needs both of its filters
 * to arrive at "feb" alone.
 */
const records = [
  sample("jan", { collected_at: "2027-01-31T10:00:00.000Z" }),
  sample("feb", { data_tier: "anchor" }),
  sample("other", { patient_id: "" }),
];
test.each([
  { filters: { patientId: "abc", dataTier: "anchor" } as const, ids: ["feb"] },
  { filters: { startDate: "2027-02-01" }, ids: ["feb", "other"] },
  // A bare end date leaves out that day.
  { filters: { endDate: "2027-01-31" }, ids: [] },
])("$filters selects $ids", async ({ filters, ids }) => {
  const { data } = await setUp(records).exportAsJSON(filters);
  const selected: SpeechRecord[] = JSON.parse(await data.text()).records;
  expect(selected.map(({ record_id }) => record_id)).toEqual(ids);
});

test("pseudonyms hide the learner in the recording's address and in the filters, too", async () => {
  // The file name begins with the learner's id. Only whole parts between slashes are replaced, so
  // "abc" changes and "abcd.webm" stays.
  const raw_audio_url = "https://files.example/aphasia/speech/user/abc/abcd.webm";
  const filters = { patientId: "abc", deidentify: true };
  const { data } = await setUp([sample("r1", { raw_audio_url })]).exportAsJSON(filters);
  const { manifest, records } = JSON.parse(await data.text());
  const [record] = records;
  // Worked out from the character codes 97, 98 and 99: 97 * 31 + 98 = 3105, then 3105 * 31 + 99 =
  // 96354, which is "22ci" in base 36. The filter must change too, or the manifest would reveal
  // the id.
  expect(manifest.filters.patientId).toBe("patient_22ci");
  expect(record.raw_audio_url).toBe("https://files.example/aphasia/speech/user/patient_22ci/abcd.webm");
});

test("pseudonyms keep a learner's samples together", async () => {
  const { data } = await setUp(records).exportAsJSON({ deidentify: true });
  const selected: SpeechRecord[] = JSON.parse(await data.text()).records;
  // The first two records share an id and therefore a pseudonym; the third, with another id, gets
  // a different one.
  expect(selected.map(({ patient_id }) => patient_id)).toEqual(["patient_22ci", "patient_22ci", "patient_0"]);
});

test("with nothing to export there is no file", async () => {
  const { exportAndDownloadCSV, exportAndDownloadJSON, exportAsCSV, files } = setUp([]);
  const message = "没有可导出的数据记录。请先完成评估或训练后再导出。";
  await expect(exportAndDownloadCSV()).rejects.toThrow(message);
  await expect(exportAndDownloadJSON()).rejects.toThrow(message);
  expect(files).toEqual([]);
  // Only the two download functions reject when there are no records. `exportAsCSV` still answers,
  // with a manifest that counts 0.
  expect((await exportAsCSV()).manifest).toMatchObject({ total_records: 0, checksum: "" });
});
