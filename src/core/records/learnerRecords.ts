/*
 * Fetches a learner's trainings, backgrounds and assessments from the backend in one call and
 * turns the rows into the records the program works with. The three queries go through one helper,
 * so a failure in one of them rejects the whole read.
 */
import type { AssessmentRecord, MedicalRecord } from "../accounts";
import { toAssessmentRecord, toMedicalRecord } from "../accounts/profileRows";
import { type BackendClient, backendClient } from "../config";
import { type HistoryRow, toHistoryRecord } from "./historyRows";
import type { TrainingHistoryRecord } from "./types";

export interface LearnerRecords {
  history: TrainingHistoryRecord[];
  backgroundRecords: MedicalRecord[];
  assessmentRecords: AssessmentRecord[];
}

/** Unlike the lists of the own records this one tells "nothing there" from "couldn't be read": the latter throws. */
export function createLearnerRecords(client: BackendClient) {
  // `time` is the column to sort by: `created_at` for backgrounds, `date` for the other two. As
  // the newest come first, the limit cuts off the oldest.
  async function readNewest<Row>(
    table: string,
    time: string,
    learnerId: string,
    limit = 1000,
  ): Promise<Row[]> {
    // Without `throwOnError` a failed query would resolve with null data instead of rejecting.
    const { data } = await client
      .from(table)
      .select("*")
      .eq("user_id", learnerId)
      .order(time, { ascending: false })
      .limit(limit)
      .throwOnError();
    return data as Row[];
  }

  /** What somebody who follows a learner reads of the records, newest first. */
  return async function readLearnerRecords(learnerId: string, historyLimit: number): Promise<LearnerRecords> {
    // Side by side, since none of them needs another's answer.
    const [history, backgrounds, assessments] = await Promise.all([
      readNewest<HistoryRow>("aphasia_training_history", "date", learnerId, historyLimit),
      readNewest<Record<string, unknown>>("medical_records", "created_at", learnerId),
      readNewest<Record<string, unknown>>("aphasia_assessment_records", "date", learnerId),
    ]);
    return {
      history: history.map((row) => toHistoryRecord(row, learnerId)),
      backgroundRecords: backgrounds.map(toMedicalRecord),
      assessmentRecords: assessments.map(toAssessmentRecord),
    };
  };
}

export const readLearnerRecords = /* @__PURE__ */ createLearnerRecords(backendClient);
