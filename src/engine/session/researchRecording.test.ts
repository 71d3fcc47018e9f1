/*
 * Runs a session with a scripted judge and checks the outcome that each attempt's speech record is
 * completed with. Research mode is on because the recording of an ordinary item is kept only then.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { completeSpeechRecording } from "@/speech";
import type { GEFErrorType } from "../types";
import { setResearchMode } from "./researchMode";
import { pass, say, speechItem, startTestSession } from "./testSession";

// The rest of the module stays real. The replacements are async because the code under test calls
// `catch` on what they return.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  saveSpeechRecording: vi.fn(async () => {}),
  completeSpeechRecording: vi.fn(async () => {}),
}));

beforeEach(() => {
  vi.useFakeTimers();
  setResearchMode(true);
});
afterEach(() => {
  // The flag lies in the device's store and would otherwise outlast the test.
  setResearchMode(false);
  vi.useRealTimers();
});

test("each attempt's sample learns what was heard in it, also when the item goes on or is given up", async () => {
  const heard: [said: string, errorType: GEFErrorType][] = [
    ["香蕉", "semantic"],
    ["", "no_response"],
    ["平果", "phonemic"],
  ];
  const run = startTestSession({
    module: "expression_naming",
    items: [speechItem("苹果")],
    adapter: {
      taskType: "speech",
      evaluation: {
        async evaluate(item, input) {
          // The answer's value is its place in `heard`: "1" picks the empty transcript with
          // "no_response".
          const [actual, errorType] = heard[Number(input.value)]!;
          const target = item.target.text;
          return { target, actual, errorType, isCorrect: false, confidence: 0.3, matchType: "no_match" };
        },
      },
    },
  });
  for (const attempt of ["0", "1", "2"]) {
    await run.session.submitInput(say(attempt));
    run.session.onFeedbackDone();
  }
  await pass(0);
  // The first argument is a generated record id, so only the outcomes are compared.
  const outcomes = vi.mocked(completeSpeechRecording).mock.calls.map(([, outcome]) => outcome);
  expect(outcomes.map((one) => [one.asrTranscript, one.errorType, one.isNoResponse, one.isCorrect])).toEqual([
    ["香蕉", "semantic", false, false],
    ["", "no_response", true, false],
    ["平果", "phonemic", false, false],
  ]);
});
