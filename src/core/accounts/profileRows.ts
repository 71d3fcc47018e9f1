import type { AssessmentRecord, MedicalRecord } from "./types";

/** Text fields of a practice background and their columns. */
const MEDICAL_COLUMNS = {
  clinicalDiagnosis: "clinical_diagnosis",
  onsetDate: "onset_date",
  education: "education",
  dialect: "dialect",
  diagnosis: "diagnosis",
  paralysisSide: "paralysis_side",
  brunnstrom: "brunnstrom",
  adlScore: "adl_score",
  sensoryImpairment: "sensory_impairment",
  swallowingDisorder: "swallowing_disorder",
  oralApraxia: "oral_apraxia",
  pastHistory: "past_history",
  otherInfo: "other_info",
} as const satisfies Partial<Record<keyof MedicalRecord, string>>;

type Row = Record<string, unknown>;

/** Absent, null or only white space becomes an empty text; anything else stays as it was typed. */
export const blankToEmpty = (value: unknown): string =>
  typeof value === "string" && value.trim() ? value : "";

/** The backend's times name their zone in several ways; dates are compared as texts, so they need one form. */
export function toUtcIso(time: unknown): string {
  const date = new Date(String(time));
  return Number.isNaN(date.getTime()) ? String(time ?? "") : date.toISOString();
}

export function toMedicalRow(record: Partial<MedicalRecord>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(MEDICAL_COLUMNS).map(([field, column]) => [
      column,
      blankToEmpty(record[field as keyof MedicalRecord]),
    ]),
  );
}

export function toMedicalRecord(row: Row): MedicalRecord {
  const fields = Object.entries(MEDICAL_COLUMNS).map(([field, column]) => [field, row[column] ?? ""]);
  return {
    ...(Object.fromEntries(fields) as Omit<MedicalRecord, "id" | "createdAt">),
    id: String(row.id),
    ...(row.created_at ? { createdAt: toUtcIso(row.created_at) } : {}),
  };
}

export function toAssessmentRecord(row: Row): AssessmentRecord {
  // Former versions stored a standard assessment under its day alone, which is midnight in one zone only.
  const { completedAt } = (row.assessment_data ?? {}) as { completedAt?: unknown };
  return {
    id: String(row.id),
    date: toUtcIso(Date.parse(String(completedAt)) ? completedAt : row.date),
    content: String(row.content ?? ""),
    images: Array.isArray(row.images) ? row.images : [],
    ...(row.assessment_id ? { assessmentId: String(row.assessment_id) } : {}),
    ...(row.assessment_data ? { assessmentData: row.assessment_data } : {}),
  };
}
