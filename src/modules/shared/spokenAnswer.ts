import { checkAudioQuality, type GEFInput } from "@/engine";
import { handInRecording, UNPLAYABLE } from "@/speech";

export type SpokenAnswerProblem = "too_short" | "too_quiet" | "unplayable" | "not_sent";

/**
 * Hands a recording to the engine for judging. Resolves with what kept it from being judged: the recording then
 * still stands, unless it is of no use, and nothing has been counted.
 */
export async function submitSpokenAnswer(
  clip: Blob,
  submitInput: (input: GEFInput) => Promise<void>,
  { logTag = "[Training]", checksQuality = true, checkQuality = checkAudioQuality, now = Date.now } = {},
): Promise<SpokenAnswerProblem | null> {
  // Without a single sound there is nothing to decode, which would read as a fault of the machine.
  if (clip.size === 0) return "too_short";
  try {
    if (checksQuality) {
      const { pass, reason = "too_quiet" } = await checkQuality(clip);
      if (!pass) return reason;
    }
    await submitInput({
      type: "speech",
      value: await handInRecording(clip),
      source: clip.type || "audio/webm",
      confidence: 1,
      timestamp: now(),
    });
    return null;
  } catch (error) {
    console.error(`${logTag} Submit error:`, error);
    return error instanceof Error && error.cause === UNPLAYABLE ? "unplayable" : "not_sent";
  }
}
