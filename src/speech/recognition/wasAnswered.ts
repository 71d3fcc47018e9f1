import type { SpeechRecognitionResult } from "./types";

/** What recognition reports when the service worked and heard no words. */
export const NOTHING_SAID = "empty transcription result";

/** What it reports of a recording that nobody can play: sending it again would help as little. */
export const UNPLAYABLE = "unplayable recording";

/** Did recognition listen? A service that doesn't answer is not a silent learner. */
export function wasAnswered({
  success,
  tierErrors,
}: Pick<SpeechRecognitionResult, "success" | "tierErrors">): boolean {
  return success || tierErrors?.iflytek === NOTHING_SAID;
}
