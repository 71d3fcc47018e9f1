/*
 * Drives the recording panel through sequences of button presses with a fake recorder, a fake
 * upload and a clock set by hand. Each test gets its own set from openPanel, so no state passes
 * between tests. A press moves the clock first; one that starts a recording leaves a recorder
 * request pending until openMicrophone resolves or rejects it.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { AudioRecorderCompatError, type RecorderCallbacks } from "@/speech";
import { createRecordingPanel } from "./recordingPanel";

/** A panel with a microphone that opens when the test says so, and a clock that stands still. */
function openPanel() {
  const clock = { now: 10_000 };
  const upload = vi.fn(async () => {});
  // Until a recorder is requested, `open` does nothing; each request replaces it with the function
  // that settles that request.
  const microphone = { open: (_fault?: Error) => {}, isLive: false, requests: 0 };
  const openRecorder = ({ onStop, signal }: RecorderCallbacks) => {
    microphone.requests += 1;
    return new Promise<never>((resolve, reject) => {
      microphone.open = (fault) => {
        if (fault) return reject(fault);
        const recording = new Blob(["voice"], { type: "audio/webm" });
        const stop = async () => {
          // Only a live microphone hands over a recording, so a second stop, or an abort after a
          // stop, reports nothing.
          if (microphone.isLive) onStop(recording);
          microphone.isLive = false;
          return recording;
        };
        microphone.isLive = true;
        signal?.addEventListener("abort", stop);
        resolve({ state: "inactive", mimeType: "audio/webm", start() {}, stop } as never);
      };
    });
  };
  const panel = createRecordingPanel({ upload, now: () => clock.now, openRecorder });
  const pressAfter = async (ms: number) => {
    clock.now += ms;
    // The press that starts a recording may not resolve before the microphone opens, so awaiting
    // it alone would hang the test. The timer ends the wait after the promise steps already due
    // have run.
    await Promise.race([panel.press(), new Promise((done) => setTimeout(done))]);
  };
  const openMicrophone = async (fault?: Error) => {
    microphone.open(fault);
    await new Promise((done) => setTimeout(done));
  };
  return { panel, state: panel.getState, clock, upload, microphone, pressAfter, openMicrophone };
}

beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));

it("one button records, stops and uploads; a failed upload keeps the recording", async () => {
  const { state, upload, pressAfter, openMicrophone } = openPanel();
  await pressAfter(0);
  await openMicrophone();
  expect(state().phase).toBe("recording");
  await pressAfter(4_400);
  // The clock stands at 10,000 when recording starts and at 14,400 when it stops, which gives
  // 4,400.
  expect(state()).toMatchObject({ phase: "idle", durationMs: 4_400 });

  upload.mockRejectedValueOnce(new Error("Failed to upload audio: offline"));
  await pressAfter(1_000);
  expect(state()).toMatchObject({ error: "上传录音失败。", isBusy: false });
  expect(state().clip).not.toBeNull();
  await pressAfter(1_000);
  expect(upload).toHaveBeenLastCalledWith(expect.any(Blob), "audio/webm", 4_400);
  expect(state()).toMatchObject({ error: "", clip: null, durationMs: 0 });
});

it("a second press while the recording starts does nothing", async () => {
  const { state, microphone, pressAfter, openMicrophone } = openPanel();
  await pressAfter(0);
  await pressAfter(2_000);
  expect(microphone.requests).toBe(1);
  await openMicrophone();
  // The ignored press at 12,000 still counts as the last one, so this one at 12,300 falls within
  // the 600 ms of a double press and doesn't stop the recording.
  await pressAfter(300);
  expect(state()).toMatchObject({ phase: "recording", clip: null });
});

it("folding the panel keeps what was said, leaving the room lets the microphone go", async () => {
  const { panel, state, clock, microphone, pressAfter, openMicrophone } = openPanel();
  await pressAfter(0);
  await openMicrophone();
  clock.now += 1_000;
  panel.pause();
  // "voice" is five bytes long.
  expect(state().clip?.size).toBe(5);
  expect(microphone.isLive).toBe(false);

  // The kept clip comes first: this press uploads it, and only the next one starts a new
  // recording.
  await pressAfter(1_000);
  await pressAfter(1_000);
  await openMicrophone();
  expect(microphone.isLive).toBe(true);
  panel.close();
  expect(microphone.isLive).toBe(false);
  expect(state()).toMatchObject({ phase: "idle", clip: null });
});

it("says why the microphone didn't open, and can be tried again", async () => {
  const { state, pressAfter, openMicrophone } = openPanel();
  await pressAfter(0);
  await openMicrophone(new AudioRecorderCompatError("permission_denied", "denied"));
  expect(state().error).toMatch(/^麦克风权限被拒绝/);
  await pressAfter(1_000);
  await openMicrophone();
  expect(state()).toMatchObject({ phase: "recording", error: "" });
});
