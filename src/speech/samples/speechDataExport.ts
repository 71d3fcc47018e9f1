/*
 * Selects stored speech samples by filter and turns them into a JSON or CSV dataset with a
 * manifest that describes it. The records go from the store through the filters, and through
 * de-identification when asked for, into a manifest and then into text whose SHA-256 completes the
 * manifest. The exportAs functions hand back the data and accept an empty selection, while the
 * exportAndDownload functions save a file and throw when nothing matches. No state is kept between
 * calls, and the store, the clock and the download come from the caller.
 */
import { sha256Anywhere } from "../output/sha256";
import type { downloadBlob } from "./downloadBlob";
import { deidentifyRecords, hideLearnerIds } from "./pseudonyms";
import type { SpeechDataStore } from "./speechDataStore";
import type { DataTier, SpeechRecord } from "./types";

/**
 * The filters narrow each other: a record must meet each one that is set, and one that is missing
 * or empty excludes nothing.
 */
export interface DatasetExportFilters {
  patientId?: string;
  dataTier?: DataTier;
  /** Times are compared as texts: a bare end date leaves out that day. */
  startDate?: string;
  endDate?: string;
  /** Replaces the learners' ids, unless the caller brings the records. */
  deidentify?: boolean;
}

export interface DatasetManifest {
  /**
   * Made of a fixed prefix with the year and month of the export, so two exports in the same month
   * share it. The checksum tells them apart.
   */
  dataset_version: string;
  exported_at: string;
  schema_version: string;
  filters: DatasetExportFilters;
  total_records: number;
  unique_patients: number;
  unique_sessions: number;
  /**
   * Both ends are empty texts when there are no records.
   */
  date_range: { earliest: string; latest: string };
  tier_counts: Partial<Record<DataTier, number>>;
  /** SHA-256 of the dataset's text, in which this field is empty. */
  checksum: string;
}

export interface ExportedDataset {
  data: Blob;
  manifest: DatasetManifest;
}

export interface SpeechDataExportDeps {
  store: Pick<
    SpeechDataStore,
    "getAllSpeechRecords" | "getSpeechRecordsByPatient" | "getSpeechRecordsByTier"
  >;
  downloadBlob: typeof downloadBlob;
  /**
   * Milliseconds since the epoch, as Date takes them.
   */
  now: () => number;
}

const SCHEMA_VERSION = "1.0";
const JSON_TYPE = "application/json";
const CSV_TYPE = "text/csv;charset=utf-8";

/** Tells spreadsheet programs that the file is UTF-8. */
const BYTE_ORDER_MARK = "\uFEFF";

/** A spreadsheet would work out what begins like this. With an apostrophe before it, it stays text. */
const FORMULA_START = /^[=+\-@\t\r]/;

/**
 * Message of the error that both download functions throw for an empty selection. It asks the user
 * to finish an assessment or a training first.
 */
const NOTHING_TO_EXPORT = "没有可导出的数据记录。请先完成评估或训练后再导出。";

/**
 * The order here is the order in the file. The compiler rejects a name that isn't a field of the
 * record, but it doesn't report a field that is left out: a new field reaches the CSV only when it
 * is added to one of these lists.
 */
const RECORD_COLUMNS = [
  "record_id",
  "session_id",
  "patient_id",
  "data_tier",
  "stimulus_id",
  "concept_id",
  "task_type",
  "task_format",
  "target_response",
  "difficulty_level",
  "attempt_index",
  "raw_audio_url",
  "asr_transcript",
  "asr_engine",
  "response_status",
  "error_type",
  "error_source",
  "response_time_ms",
  "hint_used",
  "linked_assessment_id",
  "anchor_version",
] as const satisfies readonly (keyof SpeechRecord)[];

const CONTEXT_COLUMNS = [
  "days_since_first_session",
  "sessions_completed",
  "fatigue_estimate",
] as const satisfies readonly (keyof SpeechRecord["session_context"])[];

const QUALITY_COLUMNS = [
  "sample_rate",
  "snr_estimate",
  "audio_codec",
  "bitrate",
  "device_type",
  "environment",
  "environment_source",
] as const satisfies readonly (keyof SpeechRecord["audio_quality"])[];

const LAST_COLUMNS = [
  "collected_at",
  "schema_version",
  "sync_status",
] as const satisfies readonly (keyof SpeechRecord)[];

/**
 * Must join the lists in the same order as the rows in toCsv, because cells and headings are
 * matched by position alone.
 */
const DATASET_CSV_COLUMNS = [...RECORD_COLUMNS, ...CONTEXT_COLUMNS, ...QUALITY_COLUMNS, ...LAST_COLUMNS];

async function toCsv(records: readonly SpeechRecord[]): Promise<string> {
  // Loaded on demand: learners never need it.
  const { default: Papa } = await import("papaparse");
  const rows = records.map((record) => [
    ...RECORD_COLUMNS.map((column) => record[column]),
    ...CONTEXT_COLUMNS.map((column) => record.session_context[column]),
    ...QUALITY_COLUMNS.map((column) => record.audio_quality[column]),
    ...LAST_COLUMNS.map((column) => record[column]),
  ]);
  // Fixed line ends keep the text, and so its checksum, the same on each system. Papa Parse writes
  // null and undefined as empty cells.
  return Papa.unparse(
    { fields: DATASET_CSV_COLUMNS, data: rows },
    { newline: "\n", escapeFormulae: FORMULA_START },
  );
}

/**
 * The checksum is taken over exactly this text, so a change to the indentation or to the order of
 * the keys changes it for the same records.
 */
const toJson = (manifest: DatasetManifest, records: readonly SpeechRecord[]): string =>
  JSON.stringify({ manifest, records }, null, 2);

function countTiers(records: readonly SpeechRecord[]): DatasetManifest["tier_counts"] {
  const counts: DatasetManifest["tier_counts"] = {};
  // A tier's first record finds no count and starts from 0, so two assessment records give {
  // assessment: 2 }. Tiers without records get no key.
  for (const { data_tier } of records) counts[data_tier] = (counts[data_tier] ?? 0) + 1;
  return counts;
}

/** Speech samples as files for researchers. */
export function createSpeechDataExport({ store, downloadBlob, now }: SpeechDataExportDeps) {
  async function selectExportRecords(filters: DatasetExportFilters): Promise<SpeechRecord[]> {
    const { patientId, dataTier, startDate, endDate, deidentify } = filters;
    let records: SpeechRecord[];
    // Only one index can narrow the reading, and the learner goes before the tier. With both set,
    // the learner's records are read and the filter below picks the tier.
    if (patientId) records = await store.getSpeechRecordsByPatient(patientId);
    else if (dataTier) records = await store.getSpeechRecordsByTier(dataTier);
    else records = await store.getAllSpeechRecords();
    // A bare start date keeps that whole day, since a longer text sorts after its own beginning.
    const selected = records.filter(
      ({ collected_at, data_tier }) =>
        (!startDate || collected_at >= startDate) &&
        (!endDate || collected_at <= endDate) &&
        (!dataTier || data_tier === dataTier),
    );
    // Comes last, because the store has to be asked with the learner's real id.
    return deidentify ? deidentifyRecords(selected) : selected;
  }

  function buildDatasetManifest(
    records: readonly SpeechRecord[],
    filters: DatasetExportFilters,
  ): DatasetManifest {
    const date = new Date(now());
    const month = String(date.getMonth() + 1).padStart(2, "0");
    // Sorts a new array of times, so the records keep their order in the export. The first and
    // last texts are the range.
    const times = records.map(({ collected_at }) => collected_at).sort();
    return {
      dataset_version: `v1.0_${date.getFullYear()}_${month}`,
      exported_at: date.toISOString(),
      schema_version: SCHEMA_VERSION,
      filters: filters.deidentify ? hideLearnerIds(filters, new Set([filters.patientId])) : filters,
      total_records: records.length,
      unique_patients: new Set(records.map(({ patient_id }) => patient_id)).size,
      unique_sessions: new Set(records.map(({ session_id }) => session_id)).size,
      date_range: { earliest: times[0] ?? "", latest: times.at(-1) ?? "" },
      tier_counts: countTiers(records),
      checksum: "",
    };
  }

  /** Given records are exported as they are; the filters then only go into the manifest. */
  async function exportAsJSON(
    filters: DatasetExportFilters = {},
    records?: readonly SpeechRecord[],
  ): Promise<ExportedDataset> {
    // An empty array counts as given records, so only a missing one leads to a selection.
    const selected = records ?? (await selectExportRecords(filters));
    const manifest = buildDatasetManifest(selected, filters);
    const text = toJson(manifest, selected);
    return {
      data: new Blob([text], { type: JSON_TYPE }),
      manifest: { ...manifest, checksum: await sha256Anywhere(text) },
    };
  }

  async function buildCsv(filters: DatasetExportFilters, records?: readonly SpeechRecord[]) {
    const selected = records ?? (await selectExportRecords(filters));
    const manifest = buildDatasetManifest(selected, filters);
    // An empty text marks an empty selection for both callers: one makes an empty file of it, the
    // other throws. Not even the headings are written, and the checksum stays empty.
    if (selected.length === 0) return { text: "", manifest };
    const text = await toCsv(selected);
    // Covers the table from its headings on. The byte order mark and the comment lines are put
    // before it later and don't count.
    return { text, manifest: { ...manifest, checksum: await sha256Anywhere(text) } };
  }

  async function exportAsCSV(
    filters: DatasetExportFilters = {},
    records?: readonly SpeechRecord[],
  ): Promise<ExportedDataset> {
    const { text, manifest } = await buildCsv(filters, records);
    const data = text
      ? new Blob([BYTE_ORDER_MARK, text], { type: CSV_TYPE })
      : new Blob([], { type: "text/csv" });
    return { data, manifest };
  }

  function download({ exported_at }: DatasetManifest, extension: "json" | "csv", data: Blob): void {
    // The first ten characters of the ISO time are the day in UTC, which near midnight can differ
    // from the local one.
    downloadBlob(data, `aphasia_speech_dataset_${exported_at.slice(0, 10)}.${extension}`);
  }

  return {
    exportAsJSON,
    exportAsCSV,

    /** Unlike the exported data, the file's own manifest carries the checksum. */
    async exportAndDownloadJSON(filters: DatasetExportFilters = {}): Promise<DatasetManifest> {
      const records = await selectExportRecords(filters);
      if (records.length === 0) throw new Error(NOTHING_TO_EXPORT);
      // Passing the records on avoids a second selection, so the checksum and the file are about
      // the same samples. The data made here is dropped, as its manifest still lacks the checksum.
      const { manifest } = await exportAsJSON(filters, records);
      // To check such a file, empty its checksum field, write it again with the same indentation
      // and hash that.
      download(manifest, "json", new Blob([toJson(manifest, records)], { type: JSON_TYPE }));
      return manifest;
    },

    async exportAndDownloadCSV(filters: DatasetExportFilters = {}): Promise<DatasetManifest> {
      const { text, manifest } = await buildCsv(filters);
      if (!text) throw new Error(NOTHING_TO_EXPORT);
      const comments = (["dataset_version", "exported_at", "total_records", "checksum"] as const).map(
        (field) => `# ${field}: ${manifest[field]}\n`,
      );
      // The byte order mark works only at the very start of a file, so it precedes the comment
      // lines. A reader has to skip those four lines to reach the headings.
      download(manifest, "csv", new Blob([BYTE_ORDER_MARK, ...comments, text], { type: CSV_TYPE }));
      return manifest;
    },
  };
}
