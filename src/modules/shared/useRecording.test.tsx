/*
 * Drives the recording dock inside a real session runner, with a fake recorder in place of the
 * microphone. It records, pauses, continues and discards, and reads from the buttons on screen
 * which state the recording is in.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { type GEFItem, type GEFSessionConfig, GEFSessionRunner } from "@/engine";
import { createAudioRecorder } from "@/speech";
import { SpokenAnswerDock } from "./SpokenAnswerDock";

vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  createAudioRecorder: vi.fn(),
}));
afterEach(cleanup);

const ITEM: GEFItem = {
  id: "apple",
  target: { text: "苹果" },
  stimulus: { type: "text", content: "苹果" },
  difficulty: 1,
} as GEFItem;

test("a pause in the middle of a recording keeps it and lets the microphone go", async () => {
  const stop = vi.fn();
  const stopSpeech = vi.fn();
  // The implementation is set when the recorder is created, because only then is its `onStop`
  // known; the shared `stop` still counts the calls. Stopping hands over a clip, as the end of a
  // recording would.
  vi.mocked(createAudioRecorder).mockImplementation(async ({ onStop }) => ({
    state: "recording",
    mimeType: "audio/webm",
    start() {},
    stop: stop.mockImplementation(async () => onStop(new Blob(["苹果"]))),
  }));
  const config: GEFSessionConfig = {
    ...{ sessionId: "pause", module: "expression_naming", lang: "mandarin", initialLevel: 1 },
    ...{ items: [ITEM], itemTimeoutMs: 0, soundEnabled: false, animationEnabled: false },
  };
  render(
    <GEFSessionRunner
      config={config}
      services={{ speak: () => {}, stopSpeech }}
      callbacks={{ renderAwaitingInput: (answer) => <SpokenAnswerDock answer={answer} logTag="[Test]" /> }}
    />,
  );
  const press = (name: string) => act(async () => fireEvent.click(screen.getByRole("button", { name })));
  await press("点击录音");
  // Speech may have been stopped on the way here; only calls caused by the pause should count.
  stopSpeech.mockClear();
  await press("暂停");
  expect(stop).toHaveBeenCalledTimes(1);
  expect(stopSpeech).toHaveBeenCalled();
  // During the pause the answer can't be handed in, even though the clip exists.
  expect(screen.queryByRole("button", { name: "提交" })).toBeNull();
  await press("继续训练");
  // The button to submit shows that the clip outlived the pause: without one, the dock would ask
  // for a recording again.
  expect(screen.getByRole("button", { name: "提交" })).toBeTruthy();
  await press("重录");
  expect(screen.getByRole("button", { name: "点击录音" })).toBeTruthy();
});
