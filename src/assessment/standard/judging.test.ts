/*
 * Checks how the judge turns a service's verdict into an answer. `open` builds a judge on stubs
 * and collects every outcome that it hands to the sample store. The cases cover strict arguments,
 * answers that say nothing, passes that are overruled, picture descriptions, and the difference
 * between a silent learner and a failed service.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { GEFEvaluationResult } from "@/engine";
import { type AssessmentJudgeServices, createAssessmentJudge, type RecordedAnswer } from "./judging";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const errorDimensions = { pronunciationErrors: 1, lexicalErrors: 0, attentionErrors: 0 };
/**
 * The dimensions stand both at the top and inside errorAnalysis, so that the first test can see
 * the inner copy being dropped.
 */
const judged = {
  isCorrect: false,
  actual: "背囊",
  errorType: "semantic",
  aiScores: { accuracy: 40, fluency: 70, completeness: 90 },
  errorDimensions,
  errorAnalysis: {
    primaryType: "semantic",
    confidence: 0.8,
    similarity: 0.1,
    feedback: "再想想",
    errorDimensions,
  },
} as unknown as GEFEvaluationResult;
const heard = (text: string) =>
  ({ text, tier: "iflytek", latencyMs: 1, success: true, tierErrors: {} }) as const;
/**
 * A failed service and a silent learner both come with success false and an empty text. Only the
 * message in tierErrors tells them apart.
 */
const deaf = {
  text: "",
  tier: "failed",
  latencyMs: 1,
  success: false,
  tierErrors: { iflytek: "503" },
} as const;
const nothingSaid = { ...deaf, tierErrors: { iflytek: "empty transcription result" } };

/**
 * What is given replaces the stubs. recognizeSpeech has no stub here, so a test of the description
 * has to bring its own.
 */
function open(given: Partial<AssessmentJudgeServices>) {
  const completed: unknown[] = [];
  const judge = createAssessmentJudge({
    saveSpeechRecording: async () => {},
    completeSpeechRecording: async (_id, outcome) => void completed.push(outcome),
    evaluateSpeechResponse: async () => judged,
    ...given,
  });
  // Takes the first item whose id contains the given part, so the part must be long enough to be
  // unique.
  const answer = (id: string, language: RecordedAnswer["language"] = "mandarin") =>
    judge({
      item: ASSESSMENT_PROTOCOL_ITEMS.find((item) => item.id.includes(id))!,
      clip: new Blob(["sound"]),
      language,
      previousTranscripts: [],
      responseTimeMs: 3000,
      sessionId: "gef_1",
      patientId: "anonymous",
      attempt: 1,
    });
  return { answer, completed };
}

test("a spoken word is judged strictly by its own language's target, and keeps only what the record holds", async () => {
  const evaluateSpeechResponse = vi.fn(async () => judged);
  const { answer, completed } = open({ evaluateSpeechResponse });
  const { extras, ...rest } = await answer("naming_08", "cantonese");
  expect(rest).toEqual({ responseStatus: "incorrect", errorType: "semantic", transcript: "背囊" });
  expect(extras?.errorAnalysis).toEqual({
    primaryType: "semantic",
    confidence: 0.8,
    similarity: 0.1,
    feedback: "再想想",
  });
  // Arguments are checked by position: 0 is the target, 3 the language, 6 the concept and 7
  // strictness. A new parameter in between would shift them.
  const [target, , , language, , , conceptId, strict] = evaluateSpeechResponse.mock.calls[0] as unknown[];
  expect([target, language, conceptId, strict]).toEqual(["行李喼", "cantonese", "object_suitcase", true]);
  expect(completed).toMatchObject([{ asrTranscript: "背囊", isCorrect: false, isNoResponse: false }]);
});

test("whoever says that they don't know has given no answer", async () => {
  const unknown = { ...judged, actual: "我唔知", errorType: "no_response" } as GEFEvaluationResult;
  const { answer, completed } = open({ evaluateSpeechResponse: async () => unknown });
  expect(await answer("repetition_01", "cantonese")).toMatchObject({ responseStatus: "no_response" });
  expect(completed).toMatchObject([{ asrTranscript: "我唔知", isNoResponse: true }]);
});

// The evaluator passes all five, and the judge looks again. A repeated phrase fails when its share
// is 0.94 or less; a name is decided by findNameError. Both failures here end as partial_response.
test.each([
  { id: "repetition_02", actual: "牛奶", matchType: "fuzzy", status: "incorrect" },
  { id: "repetition_02", actual: "热牛奶啊", matchType: "fuzzy", status: "correct" },
  { id: "repetition_04", actual: "我每天去公园散步", matchType: "fuzzy", status: "incorrect" },
  { id: "naming_05", actual: "动物", matchType: "ise_confirmed", status: "incorrect" },
  { id: "naming_06", actual: "汉堡", matchType: "variant", status: "correct" },
])("$actual for $id, a $matchType match, is $status", async ({ id, actual, matchType, status }) => {
  const lenient = {
    ...judged,
    actual,
    matchType,
    isCorrect: true,
    errorType: "correct",
  } as GEFEvaluationResult;
  const { answer } = open({ evaluateSpeechResponse: async () => lenient });
  const { responseStatus, errorType } = await answer(id);
  expect([responseStatus, errorType]).toEqual([
    status,
    status === "correct" ? "correct" : "partial_response",
  ]);
});

// Mother, kitchen and cooking are three ideas, which makes 30 percent for accuracy and
// completeness, while the fluency of 70 comes from the evaluator. One character skips the
// evaluator, so there are no aiScores, but its idea still counts.
test.each([
  {
    name: "a whole account",
    text: "妈妈在厨房做饭",
    score: 3,
    aiScores: { accuracy: 30, fluency: 70, completeness: 30 },
  },
  { name: "a single character, too short to be scored", text: "锅", score: 1, aiScores: undefined },
])("the picture is described: $name", async ({ text, score, aiScores }) => {
  const { answer } = open({ recognizeSpeech: async () => heard(text) });
  const { responseStatus, extras } = await answer("description");
  expect([responseStatus, extras?.descriptionKIU?.score, extras?.aiScores]).toEqual([
    "correct",
    score,
    aiScores,
  ]);
});

// Silence resolves with 0 ideas. A failed service must reject instead, or the learner would get 0
// for an answer that nobody heard.
test("a silent learner is no deaf service", async () => {
  const { answer } = open({ recognizeSpeech: async () => nothingSaid });
  expect((await answer("description")).extras?.descriptionKIU?.score).toBe(0);
  await expect(open({ recognizeSpeech: async () => deaf }).answer("description")).rejects.toThrow("503");
});
