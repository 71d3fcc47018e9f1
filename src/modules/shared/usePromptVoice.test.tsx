/*
 * Plays a whole guided training with fake timers and a mocked voice, to check the order in which
 * hint and model are spoken. Two unanswered tries bring up a hint; `useAutoSpeech` then has to
 * hold the model back until the speech watcher reports that hint as said. The test plays the
 * watcher's part itself, by calling the listeners that the mock has collected.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { buildGEFSpeechItem, type GEFEvaluationResult } from "@/engine";
import { type SpeechListener, speakText, watchSpeech } from "@/speech";
import { GuidedTraining } from "./GuidedTraining";
import { useAutoSpeech, usePromptVoice } from "./usePromptVoice";
import { useTrainingRun } from "./useTrainingRun";

// `watchSpeech` has to return a function, since the effect calls it as its clean-up. Its recorded
// calls are the test's only way to the listeners.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
  watchSpeech: vi.fn(() => () => {}),
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  // Unmounting comes first, so that pending timeouts are cleared on the same fake clock that set
  // them.
  cleanup();
  vi.useRealTimers();
});

function Answer({ onAnswer }: { onAnswer: () => void }) {
  const { say } = usePromptVoice(false);
  useAutoSpeech(say, "苹果");
  return (
    <button type="button" onClick={onAnswer}>
      提交
    </button>
  );
}

const silence = {
  isCorrect: false,
  actual: "",
  target: "苹果",
  matchType: "no_match",
  errorType: "no_response",
};

function Training() {
  const run = useTrainingRun("EXPRESSION_NAMING");
  const item = buildGEFSpeechItem({
    ...{ id: "fruit_apple", module: "expression_naming", difficulty: 1, instruction: "" },
    ...{ stimulusType: "image", stimulusContent: "苹果", targetText: "苹果" },
    hints: { category: "水果", feature: "又脆又甜", firstSound: "苹" },
  });
  const evaluate = async () => silence as GEFEvaluationResult;
  return (
    <GuidedTraining
      page={{ onBack: () => {} }}
      run={run}
      session={{
        ...{ module: "expression_naming", items: [item], itemTimeoutMs: 0 },
        welcomeConfig: { title: "图片命名", instruction: "" },
        adapter: { taskType: "speech", evaluation: { evaluate } },
      }}
      instruction="说出图片的名称"
      renderAnswer={({ submitInput }) => (
        <Answer
          onAnswer={() =>
            void submitInput({ type: "speech", value: "UklGRg==", confidence: 1, timestamp: 0 })
          }
        />
      )}
    />
  );
}

test("the model waits until the hint that was offered has been said", async () => {
  render(<Training />);
  const press = (name: string) =>
    act(async () => {
      fireEvent.click(screen.getByRole("button", { name }));
      // Two seconds are well past the 500 ms delay of `useAutoSpeech`: a model that isn't held
      // back would have been said by then.
      await vi.advanceTimersByTimeAsync(2000);
    });
  await press("开始训练");
  await press("提交");
  await press("再试一次");
  await press("提交");
  // Forgets the models said for the earlier tries, so that only speech after the second retry
  // counts.
  vi.mocked(speakText).mockClear();
  await press("再试一次");
  const said = () => vi.mocked(speakText).mock.calls.map(([text]) => text);
  const [hint = ""] = said();
  // The hint stands alone here although the delay has long run out: the timer hasn't even been
  // started.
  expect(said()).toEqual([expect.stringContaining("水果")]);

  const listeners = vi.mocked(watchSpeech).mock.calls.map(([listener]) => listener as SpeechListener);
  await act(async () => {
    // The mock never unsubscribes anyone, so listeners of earlier renders are told as well; they
    // compare the text with the hint they were set up with.
    for (const tell of listeners) tell({ text: hint, isHeard: true });
    // The 500 ms only begin once the hint has been said; 600 carries the clock just past them.
    await vi.advanceTimersByTimeAsync(600);
  });
  expect(said()).toEqual([hint, "苹果"]);
});
