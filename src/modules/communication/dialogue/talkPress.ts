import type { Recording } from "@/modules/shared";

/** Who holds the button for so long speaks while holding it; after a tap the recording goes on until the next one. */
const HOLD_MS = 300;
/** A shaking hand taps twice where one tap is meant. */
const SECOND_TAP_MS = 600;

export function createTalkButton(
  recording: Pick<Recording, "getState" | "start" | "pause">,
  { now, onStart }: { now: () => number; onStart: () => void },
) {
  /** 0: nobody presses. */
  let pressedAt = 0;
  let startedAt = 0;
  let wasRecording = false;

  function startDialogueRecording(): void {
    startedAt = now();
    onStart();
    void recording.start();
  }

  /** A microphone that isn't open yet records nothing any more. */
  const stopDialogueRecording = () => recording.pause();

  return {
    handleTalkPress(): void {
      pressedAt = now();
      wasRecording = recording.getState().phase === "recording" && now() - startedAt >= SECOND_TAP_MS;
      if (recording.getState().phase === "idle") startDialogueRecording();
    },

    handleTalkRelease(): void {
      if (!pressedAt) return;
      if (now() - pressedAt >= HOLD_MS || wasRecording) stopDialogueRecording();
      pressedAt = 0;
    },

    /** Without a finger or a mouse a press has no length. */
    handleTalkKey(): void {
      if (recording.getState().phase === "idle") startDialogueRecording();
      else stopDialogueRecording();
    },
  };
}
