/*
 * Stores a spoken answer in two steps, the audio first and the outcome once it is judged, joined
 * by the record id. Neither step is awaited: the session goes on, and a failure ends as a warning.
 * The condition for keeping an answer stands apart, and the two steps don't check it again.
 */
import { createId } from "@/core";
import { completeSpeechRecording, type SpeechOutcome, saveSpeechRecording } from "@/speech";
import type { GEFEvaluationResult, GEFInput, GEFItemContext, GEFSessionConfig } from "../types";
import { isResearchMode } from "./researchMode";

/**
 * A source that isn't listed, or none, is stored as "unknown".
 */
const JUDGE_NAMES: Readonly<Record<string, string>> = {
  local: "local_phonetic",
  hybrid: "iflytek_v1",
  ai_review: "gemini_v1",
};

/** A spoken answer kept as speech data; its outcome follows when it has been judged. */
export interface ResearchRecording {
  recordId: string;
  audio: string;
}

export function isKeptForResearch(input: GEFInput, { currentItem }: GEFItemContext): boolean {
  // An anchor's recording is kept even with research mode off; an empty one is not kept at all.
  return input.type === "speech" && !!input.value && (!!currentItem.isAnchor || isResearchMode());
}

export function saveResearchRecording(
  input: GEFInput,
  { currentItem, attemptNumber }: GEFItemContext,
  { sessionId, userId, module }: GEFSessionConfig,
): ResearchRecording {
  const recordId = createId();
  // `||` and not `??`, so an empty source or user id gets its fallback too.
  void saveSpeechRecording(recordId, input.value, input.source || "audio/webm", {
    sessionId,
    patientId: userId || "anonymous",
    item: currentItem,
    module,
    attemptIndex: attemptNumber,
    difficulty: currentItem.difficulty,
  }).catch((error) => console.warn("[GEF] Saving the audio to the local speech database failed:", error));
  return { recordId, audio: input.value };
}

export function completeResearchRecording(
  { recordId }: ResearchRecording,
  { actual, errorType, evaluationSource }: GEFEvaluationResult,
  attempt: Pick<SpeechOutcome, "isCorrect" | "responseTimeMs" | "hintUsed">,
): void {
  // No response is read from the error type and not from an empty transcript. A missing or empty
  // type becomes "unclassified".
  void completeSpeechRecording(recordId, {
    ...attempt,
    asrTranscript: actual,
    asrEngine: JUDGE_NAMES[evaluationSource ?? ""] ?? "unknown",
    isNoResponse: errorType === "no_response",
    errorType: errorType || "unclassified",
  }).catch((error) => console.warn("[GEF] Speech record completion failed:", error));
}
