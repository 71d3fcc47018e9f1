/*
 * Runs a real session of two spoken items with a fake recorder and a fake state of the speech
 * services, pressing buttons by their labels as a learner would. One test follows attempts that
 * bring no usable answer, for two kinds of failure; the other changes the services' state in the
 * middle of a session and follows what the dock offers, up to the result handed to `done`.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { type GEFItem, GEFSessionRunner } from "@/engine";
import { type AudioRecorder, createAudioRecorder, type RecorderCallbacks } from "@/speech";
import { getServices, watchServices } from "@/speech/services";
import { SpokenAnswerDock } from "./SpokenAnswerDock";

/**
 * Vitest lifts `vi.mock` above the imports, so a plain constant would not be set yet when the
 * mocked `getServices` needs it; `vi.hoisted` lifts this one along.
 */
const { READY } = vi.hoisted(() => ({ READY: { speech: "ready", scores: false, texts: false } as const }));
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  createAudioRecorder: vi.fn(),
}));
vi.mock("@/speech/services", async (original) => ({
  ...(await original<object>()),
  getServices: vi.fn(() => READY),
  watchServices: vi.fn(() => () => {}),
}));
afterEach(cleanup);

const toItem = (text: string): GEFItem => ({
  id: text,
  module: "expression_repetition",
  target: { text, acceptableVariants: [] },
  stimulus: { type: "text", content: text },
  responseType: "speech",
  hints: {},
  difficulty: 1,
  instruction: "",
});
/**
 * Stopping gives the same clip to `onStop` and to whoever awaits `stop`. An empty Blob thus plays
 * a recording without sound.
 */
const recorder =
  (clip: Blob) =>
  async ({ onStop }: RecorderCallbacks): Promise<AudioRecorder> => {
    const stop = async () => {
      onStop(clip);
      return clip;
    };
    return { state: "recording", mimeType: "audio/webm", start() {}, stop };
  };
/**
 * The async `act` lets promises started by the click, such as opening the recorder, settle before
 * the next button is looked for.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole("button", { name })));

/** Two items whose answers are spoken. `done`: what the session leaves in the end. */
function show({ itemTimeoutMs = 0, done = () => {} }: { itemTimeoutMs?: number; done?: () => void } = {}) {
  render(
    <GEFSessionRunner
      config={{
        ...{ sessionId: "unheard", module: "articulation", lang: "mandarin", initialLevel: 1 },
        ...{ items: [toItem("兔"), toItem("茶")], itemTimeoutMs },
        ...{ soundEnabled: false, animationEnabled: false },
      }}
      services={{ speak: () => {}, stopSpeech: () => {} }}
      callbacks={{
        renderAwaitingInput: (answer) => <SpokenAnswerDock answer={answer} logTag="[Test]" />,
        onSessionEnd: done,
      }}
    />,
  );
}

// `again` holds what must be pressed before a second attempt: a finished recording has to be
// discarded first, while a closed error dialog leaves the record button ready.
test.each([
  {
    name: "from whom no sound comes",
    openRecorder: recorder(new Blob([])),
    attempt: ["点击录音", "录音中，点击停止", "提交"],
    again: ["重录"],
  },
  {
    name: "whose microphone doesn't open",
    // Rejects only when called; a promise rejected while the table is built would have no handler
    // yet.
    openRecorder: () => Promise.reject(new Error("NotAllowedError")),
    attempt: ["点击录音", "知道了"],
    again: [],
  },
])("a learner $name may go on after two attempts", async ({ openRecorder, attempt, again }) => {
  vi.spyOn(console, "error").mockReturnValue();
  vi.mocked(createAudioRecorder).mockImplementation(openRecorder);
  show();
  for (const name of attempt) await press(name);
  expect(screen.queryByRole("button", { name: "下一题 →" })).toBeNull();
  for (const name of [...again, ...attempt]) await press(name);
  await press("下一题 →");
  expect(screen.getByText("2/2")).toBeTruthy();
  expect(screen.queryByRole("button", { name: "下一题 →" })).toBeNull();
});

test("until speech is understood one goes on at will, and nothing is scored; then judging starts", async () => {
  vi.useFakeTimers();
  vi.mocked(createAudioRecorder).mockImplementation(recorder(new Blob(["a"])));
  vi.mocked(getServices).mockReturnValue({ speech: "coming", scores: false, texts: false });
  let tell = () => {};
  // Keeps the dock's listener so that the test can announce a change. It is called without a
  // value, so the new state has to be set on `getServices` before `tell()`.
  vi.mocked(watchServices).mockImplementation((listener) => {
    tell = listener;
    return () => {};
  });
  const done = vi.fn();
  show({ itemTimeoutMs: 10_000, done });
  // Its time would have been over long ago.
  await act(() => vi.advanceTimersByTimeAsync(120_000));
  // Twelve times the limit of 10 s has passed, yet the first item is still there.
  expect(screen.getByText("再过几分钟就能听懂您说的话。")).toBeTruthy();
  await press("下一题");
  await act(() => vi.advanceTimersByTimeAsync(400));
  expect(screen.getByText("2/2")).toBeTruthy();

  for (const name of ["点击录音", "录音中，点击停止"]) await press(name);
  expect(screen.queryByRole("button", { name: "提交" })).toBeNull();
  vi.mocked(getServices).mockReturnValue(READY);
  act(() => tell());
  expect(screen.getByRole("button", { name: "提交" })).toBeTruthy();
  expect(screen.queryByRole("button", { name: "下一题" })).toBeNull();

  // The services fail with a recording already made: the learner can still go on, and the answer
  // ends up in `unscored` with nothing recognised, not in `itemResults`.
  vi.mocked(getServices).mockReturnValue({ speech: "none", scores: false, texts: false });
  act(() => tell());
  await press("下一题");
  expect(screen.getByText("这次的回答暂时没法判断，不影响你的成绩。")).toBeTruthy();
  // The first item was only left; what was recorded for the second is practice.
  await vi.waitFor(() =>
    expect(done.mock.calls).toMatchObject([[{ itemResults: [], unscored: [{ target: "茶", said: "" }] }]]),
  );
  vi.useRealTimers();
});
