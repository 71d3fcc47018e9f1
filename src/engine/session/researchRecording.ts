import { createId } from "@/core";
import { completeSpeechRecording, saveSpeechRecording } from "@/speech";
import type {
  GEFEvaluationResult,
  GEFInput,
  GEFItemContext,
  GEFItemResult,
  GEFSessionConfig,
} from "../types";
import { isResearchMode } from "./researchMode";

const JUDGE_NAMES: Readonly<Record<string, string>> = {
  local: "local_phonetic",
  hybrid: "iflytek_v1",
  ai_review: "gemini_v1",
};

/** A spoken answer kept as speech data; its outcome follows when the attempt ends its item. */
export interface ResearchRecording {
  recordId: string;
  audio: string;
}

export function isKeptForResearch(input: GEFInput, { currentItem }: GEFItemContext): boolean {
  return input.type === "speech" && !!input.value && (!!currentItem.isAnchor || isResearchMode());
}

export function saveResearchRecording(
  input: GEFInput,
  { currentItem, attemptNumber }: GEFItemContext,
  { sessionId, userId, module }: GEFSessionConfig,
): ResearchRecording {
  const recordId = createId();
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
  result: GEFItemResult,
  { evaluationSource }: GEFEvaluationResult,
): void {
  void completeSpeechRecording(recordId, {
    asrTranscript: result.finalInput,
    asrEngine: JUDGE_NAMES[evaluationSource ?? ""] ?? "unknown",
    isCorrect: result.passed,
    isNoResponse: result.errorType === "no_response",
    errorType: result.errorType || "unclassified",
    responseTimeMs: result.responseTimeMs,
    hintUsed: result.hintLevelsUsed.length > 1,
  }).catch((error) => console.warn("[GEF] Speech record completion failed:", error));
}
