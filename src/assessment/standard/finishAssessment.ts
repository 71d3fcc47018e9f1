/*
 * Ends a session by logging its end, building the result once, and passing that result on. The
 * learner sees it before any store is called, and a store that rejects leaves only a warning
 * behind.
 */
import { saveAssessmentRecord, type TrainingLanguage, type UserProfile } from "@/core";
import { logGEFEvent } from "@/engine";
import { saveAssessmentResult, syncPendingRecords, uploadAssessmentToOSS } from "@/speech";
import { buildAssessmentResult } from "./results";
import { formatAssessmentSummaryText } from "./summaryText";
import type { AssessmentItemResult, AssessmentResult, AssessmentSubtest } from "./types";

export interface FinishedAssessment {
  sessionId: string;
  itemResults: AssessmentItemResult[];
  stoppedSubtests: ReadonlySet<AssessmentSubtest>;
  language: TrainingLanguage;
  /** Whoever began it; null for a guest. */
  owner: UserProfile | null;
  show: (result: AssessmentResult) => void;
}

/**
 * The stores used by default. A caller may pass another object of the same shape instead.
 */
const STORES = { saveAssessmentResult, syncPendingRecords, uploadAssessmentToOSS, saveAssessmentRecord };

/** Builds the result, shows it, and hands it to every store. None of them is waited for. */
export function finishAssessment(
  { sessionId, itemResults, stoppedSubtests, language, owner, show }: FinishedAssessment,
  stores: typeof STORES = STORES,
): void {
  logGEFEvent(sessionId, "session_end", { module: "assessment" });
  const result = buildAssessmentResult(sessionId, itemResults, stoppedSubtests, language);
  show(result);

  const warn = (error: unknown) => console.warn("[Assessment] A store refused the result:", error);
  // A shallow copy: a field set on it doesn't reach the result that is already shown, while nested
  // objects are still shared.
  stores.saveAssessmentResult({ ...result }).catch(warn);
  stores.syncPendingRecords().catch(warn);
  // A guest has no id, so the upload goes under "anonymous"; the record below gets the null owner
  // as it is.
  stores.uploadAssessmentToOSS(owner?.id ?? "anonymous", result.assessmentId, result).catch(warn);
  stores
    .saveAssessmentRecord(
      {
        date: result.completedAt,
        content: formatAssessmentSummaryText(result, language === "cantonese"),
        assessmentId: result.assessmentId,
        assessmentData: result,
      },
      owner,
    )
    .catch((error) => console.warn("[Assessment] Failed to sync to personal center:", error));
}
