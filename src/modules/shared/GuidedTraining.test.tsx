/*
 * Mounts a guided training with a single spoken naming item, starts it and hands in an answer by
 * buttons, then looks at what was passed on for storing. `Training` takes its run from the real
 * `useTrainingRun`, so the user set before rendering reaches the session by the same path as in
 * the app. The order matters: research mode and the user must be set before `render`.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { setCurrentUser, type UserProfile } from "@/core";
import { buildGEFSpeechItem, setResearchMode } from "@/engine";
import { saveSpeechRecording } from "@/speech";
import { GuidedTraining } from "./GuidedTraining";
import { useTrainingRun } from "./useTrainingRun";

// Only speaking and saving are replaced; the rest of the module stays real, as `GuidedTraining`
// itself imports `knowServices` from it.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
  saveSpeechRecording: vi.fn(async () => {}),
}));

afterEach(() => {
  cleanup();
  setResearchMode(false);
  setCurrentUser(null);
});

function Training() {
  const run = useTrainingRun("EXPRESSION_NAMING");
  const item = buildGEFSpeechItem({
    ...{ id: "fruit_apple", module: "expression_naming", difficulty: 1, instruction: "" },
    ...{ stimulusType: "image", stimulusContent: "苹果", targetText: "苹果" },
    hints: { category: "水果", feature: "又脆又甜", firstSound: "苹" },
  });
  const welcomeConfig = { title: "图片命名", instruction: "" };
  return (
    <GuidedTraining
      page={{ onBack: () => {} }}
      run={run}
      session={{ module: "expression_naming", items: [item], itemTimeoutMs: 0, welcomeConfig }}
      instruction="说出图片的名称"
      renderAnswer={({ submitInput }) => (
        <button
          type="button"
          onClick={() => submitInput({ type: "speech", value: "UklGRg==", confidence: 1, timestamp: 0 })}
        >
          提交
        </button>
      )}
    />
  );
}

test("a recording kept for research belongs to whoever started the training", async () => {
  setResearchMode(true);
  setCurrentUser({ id: "mei", username: "mei" } as UserProfile);
  render(<Training />);
  await act(async () => void fireEvent.click(screen.getByRole("button", { name: "开始训练" })));
  // Signed out in another tab.
  setCurrentUser(null);
  // By now the current user is null, so "mei" can only come from what the session kept at its
  // start.
  await act(async () => void fireEvent.click(screen.getByRole("button", { name: "提交" })));
  expect(vi.mocked(saveSpeechRecording).mock.calls[0]![3]).toMatchObject({ patientId: "mei" });
});
