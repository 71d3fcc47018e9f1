import type { SpeechRecognitionResult } from "./types";

/** What recognition reports when the service worked and heard no words. */
export const NOTHING_SAID = "empty transcription result";

/** Did recognition listen? A service that doesn't answer is not a silent learner. */
export function wasAnswered({
  success,
  tierErrors,
}: Pick<SpeechRecognitionResult, "success" | "tierErrors">): boolean {
  return success || tierErrors?.iflytek === NOTHING_SAID;
}
