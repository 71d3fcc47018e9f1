/*
 * Turns one recording into a scored attempt, a cry for help or null. Cheap answers come first:
 * silence and humming are settled on the device, and only the other steps go to the speech
 * service, whose result rateSinging turns into a score.
 */
import { getCurrentUser, getUiStrings, type TrainingLanguage } from "@/core";
import { isResearchMode } from "@/engine";
import {
  decodeRecording,
  evaluateSpeechWithProsody,
  handInRecording,
  measureLoudness,
  saveStandaloneRecording,
} from "@/speech";
import type { MITStepAction } from "./protocol";
import { type MITAttempt, rateSinging } from "./scores";

const SILENT_BELOW = 0.02;

/** A recording that can't be decoded may still be understood by the judges. */
export async function isSilentRecording(recording: Blob): Promise<boolean> {
  try {
    const audio = await decodeRecording(recording);
    return measureLoudness(audio.getChannelData(0), audio.sampleRate) < SILENT_BELOW;
  } catch {
    return false;
  }
}

/**
 * For results settled without the service: one number stands for accuracy and completeness, and
 * fluency stays 0 because it wasn't measured.
 */
const attempt = (score: number, feedback: string, attentionErrors: number): MITAttempt => ({
  score,
  feedback,
  dimensions: {
    accuracy: score,
    fluency: 0,
    completeness: score,
    pronunciationErrors: 0,
    lexicalErrors: 0,
    attentionErrors,
  },
});

const SERVICES = {
  isSilentRecording,
  evaluateSpeechWithProsody,
  saveStandaloneRecording,
  isResearchMode,
  getCurrentUser,
};

interface Sung {
  recording: Blob;
  text: string;
  action: MITStepAction;
  language: TrainingLanguage;
  sessionId: string;
}

/** Null when no service could tell how good it is; a text when it was a cry for help. */
export async function judgeMITStep(
  { recording, text, action, language, sessionId }: Sung,
  services = SERVICES,
): Promise<MITAttempt | string | null> {
  // Must come before the humming step, which would otherwise give 100 to a recording without any
  // sound.
  if (await services.isSilentRecording(recording)) return attempt(0, getUiStrings().noSoundDetected, 1);
  if (action === "LISTEN_HUM") return attempt(100, "哼唱得很好！感受到了您的节奏。", 0);
  const mimeType = recording.type || "audio/webm";
  // Not awaited, so a slow or failed save neither delays nor changes the score.
  if (services.isResearchMode()) {
    services
      .saveStandaloneRecording(recording, mimeType, {
        sessionId,
        patientId: services.getCurrentUser()?.id ?? "anonymous",
        module: "music_mit",
        targetResponse: text,
        asrTranscript: "",
        asrEngine: "gemini_v1",
        difficulty: 1,
      })
      .catch((error) => console.warn("[MusicTherapy] Audio save failed:", error));
  }
  const audio = await handInRecording(recording);
  const judged = await services.evaluateSpeechWithProsody(text, audio, mimeType, language);
  // Comes before isUnjudged, so a cry is passed on even if the singing couldn't be judged.
  if (judged.cry) return judged.cry;
  return judged.isUnjudged ? null : rateSinging(judged);
}
