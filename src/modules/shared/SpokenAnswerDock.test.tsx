import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { type GEFItem, GEFSessionRunner } from "@/engine";
import { type AudioRecorder, createAudioRecorder, type RecorderCallbacks } from "@/speech";
import { SpokenAnswerDock } from "./SpokenAnswerDock";

vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  createAudioRecorder: vi.fn(),
}));
afterEach(cleanup);

const toItem = (text: string) =>
  ({ id: text, target: { text }, stimulus: { type: "text", content: text }, difficulty: 1 }) as GEFItem;
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole("button", { name })));

test.each([
  {
    name: "from whom no sound comes",
    openRecorder: async ({ onStop }: RecorderCallbacks): Promise<AudioRecorder> => {
      const clip = new Blob([]);
      const stop = async () => {
        onStop(clip);
        return clip;
      };
      return { state: "recording", mimeType: "audio/webm", start() {}, stop };
    },
    attempt: ["点击录音", "录音中，点击停止", "提交"],
    again: ["重录"],
  },
  {
    name: "whose microphone doesn't open",
    openRecorder: () => Promise.reject(new Error("NotAllowedError")),
    attempt: ["点击录音", "知道了"],
    again: [],
  },
])("a learner $name may go on after two attempts", async ({ openRecorder, attempt, again }) => {
  vi.spyOn(console, "error").mockReturnValue();
  vi.mocked(createAudioRecorder).mockImplementation(openRecorder);
  render(
    <GEFSessionRunner
      config={{
        ...{ sessionId: "unheard", module: "articulation", lang: "mandarin", initialLevel: 1 },
        ...{ items: [toItem("兔"), toItem("茶")], itemTimeoutMs: 0 },
        ...{ soundEnabled: false, animationEnabled: false },
      }}
      services={{ speak: () => {}, stopSpeech: () => {} }}
      callbacks={{ renderAwaitingInput: (answer) => <SpokenAnswerDock answer={answer} logTag="[Test]" /> }}
    />,
  );
  for (const name of attempt) await press(name);
  expect(screen.queryByRole("button", { name: "下一题 →" })).toBeNull();
  for (const name of [...again, ...attempt]) await press(name);
  await press("下一题 →");
  expect(screen.getByText("2/2")).toBeTruthy();
  expect(screen.queryByRole("button", { name: "下一题 →" })).toBeNull();
});
