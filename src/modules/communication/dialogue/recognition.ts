/*
 * Turns one recording into the learner's words: it is handed in, then recognized in the language
 * of the talk. In research mode the recording is saved as well, beside this path.
 */
import { getCurrentUser, type TrainingLanguage } from "@/core";
import { isResearchMode } from "@/engine";
import { handInRecording, recognizeSpeech, saveStandaloneRecording, wasAnswered } from "@/speech";

interface Spoken {
  language: TrainingLanguage;
  sceneName: string;
  sessionId: string;
}

/** The learner's words; empty when none were heard. Fails when nobody could listen. */
export async function recognizeLine(recording: Blob, spoken: Spoken): Promise<string> {
  const mimeType = recording.type || "audio/webm";
  if (isResearchMode()) keepSample(recording, mimeType, spoken);
  const audio = await handInRecording(recording);
  const heard = await recognizeSpeech(audio, mimeType, { lang: spoken.language });
  // An answer without words is returned as it is; no answer at all throws, so the caller can tell
  // silence from a failure.
  if (!wasAnswered(heard)) throw new Error(heard.tierErrors.iflytek ?? "no service listens");
  return heard.text;
}

/**
 * Nobody waits for the save, and a failed one is only logged. It starts before recognition, so it
 * has no transcript to give.
 */
function keepSample(recording: Blob, mimeType: string, { sceneName, sessionId }: Spoken): void {
  saveStandaloneRecording(recording, mimeType, {
    sessionId,
    patientId: getCurrentUser()?.id ?? "anonymous",
    module: "aac_scenario",
    targetResponse: sceneName,
    asrTranscript: "",
    asrEngine: "cloud_asr_v1",
    difficulty: 1,
  }).catch((error) => console.warn("[ScenarioDialogue] Audio save failed:", error));
}
