import { createPageStore, NO_MESSAGES } from "@/core";
import { createRecording, type RecordingState } from "@/modules/shared";
import { type createAudioRecorder, getRecorderErrorMessage, holdSpeech } from "@/speech";

/** A shaking hand presses twice: a recording that ends as it begins would be in the way of the real one. */
const DOUBLE_PRESS_MS = 600;

export type UploadRecording = (recording: Blob, mimeType: string, durationMs: number) => Promise<void>;

interface RecordingPanelDeps {
  upload: UploadRecording;
  onChange?: (recording: RecordingState) => void;
  now?: () => number;
  openRecorder?: typeof createAudioRecorder;
}

/** What the learner records for the guide. One button leads through it: record, stop, upload. */
export function createRecordingPanel(deps: RecordingPanelDeps) {
  const { upload, onChange, now = Date.now, openRecorder } = deps;
  const page = createPageStore(
    { ...NO_MESSAGES, phase: "idle" as RecordingState["phase"], clip: null as Blob | null, durationMs: 0 },
    "[cloud-room]",
  );
  let startedAt = 0;
  let releaseSpeech = () => {};
  let lastPressAt = Number.NEGATIVE_INFINITY;

  const recording = createRecording(
    () => ({
      // Otherwise the guide would hear the exercise speak, also the next one, which may come meanwhile.
      onQuietChange(needsQuiet) {
        if (needsQuiet) releaseSpeech = holdSpeech();
        else releaseSpeech();
      },
      onFailure: (error) => page.refuse(getRecorderErrorMessage(error)),
    }),
    openRecorder,
    now,
  );
  recording.subscribe(() => {
    const state = recording.getState();
    page.set({ ...state, durationMs: state.clip ? now() - startedAt : 0 });
    onChange?.(state);
  });

  async function start(): Promise<void> {
    // While the microphone is being opened, another press must not count as the start.
    if (page.getState().phase !== "idle") return;
    startedAt = now();
    page.set({ error: "" });
    await recording.start();
  }

  async function send(clip: Blob): Promise<void> {
    const { isBusy, durationMs } = page.getState();
    if (isBusy) return;
    page.set({ error: "" });
    await page.work(
      async () => {
        await upload(clip, clip.type, durationMs);
        recording.discard();
      },
      () => "上传录音失败。",
    );
  }

  return {
    getState: page.getState,
    subscribe: page.subscribe,
    async press(): Promise<void> {
      if (now() - lastPressAt < DOUBLE_PRESS_MS) return;
      lastPressAt = now();
      const { clip, phase } = page.getState();
      if (clip) await send(clip);
      else if (phase === "recording") recording.stop();
      else await start();
    },
    /** Out of sight nothing is recorded; what was said so far stays. */
    pause: recording.pause,
    /** Lets the microphone go. */
    close: recording.close,
  };
}
