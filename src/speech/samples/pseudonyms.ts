import type { SpeechRecord } from "./types";

/** Equal ids give equal pseudonyms, so that a learner's sessions stay together. */
function pseudonymizePatientId(patientId: string): string {
  let hash = 0;
  for (let i = 0; i < patientId.length; i++) hash = (Math.imul(hash, 31) + patientId.charCodeAt(i)) | 0;
  return `patient_${Math.abs(hash).toString(36)}`;
}

/** A copy in which pseudonyms stand for the given ids, also where one is a part of an address. */
export function hideLearnerIds<T>(value: T, ids: ReadonlySet<unknown>): T {
  const hide = (part: unknown): unknown => {
    if (typeof part === "string")
      return part
        .split("/")
        .map((segment) => (segment && ids.has(segment) ? pseudonymizePatientId(segment) : segment))
        .join("/");
    if (Array.isArray(part)) return part.map(hide);
    if (typeof part !== "object" || part === null) return part;
    return Object.fromEntries(Object.entries(part).map(([name, inner]) => [name, hide(inner)]));
  };
  return hide(value) as T;
}

export function deidentifyRecords(records: readonly SpeechRecord[]): SpeechRecord[] {
  const ids = new Set(records.map(({ patient_id }) => patient_id));
  return records.map((record) => ({
    ...hideLearnerIds(record, ids),
    patient_id: pseudonymizePatientId(record.patient_id),
  }));
}
