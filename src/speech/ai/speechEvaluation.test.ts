/*
 * Runs recordings through the evaluation with a stubbed recognizer, scorer and audio converter,
 * and pins the resulting numbers, error type and flags. The helper builds a fresh evaluation per
 * call and records the options that reach the scorer, so a test can also tell whether and how
 * scoring was asked for. The table covers how recognition and score combine; the tests after it
 * cover Cantonese, the shapes of the short and prosodic results, and speech that nobody judged.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { PronunciationOptions, PronunciationScore, SpeechRecognitionResult } from "../recognition";
import { createSpeechEvaluation } from "./speechEvaluation";

// An unreadable recording makes the evaluation warn, which would clutter the output. The void
// matters: Vitest takes a function returned from beforeEach for a cleanup, and a spy is a
// function.
beforeEach(() => void vi.spyOn(console, "warn").mockReturnValue());

const RECORDING = ["data:audio/webm;base64,eA==", "audio/webm"] as const;

/**
 * Success follows from whether there is text, unless `heard` sets it itself. With "unreadable" the
 * converter throws before the scorer is reached, so that string is never returned as a score.
 */
function setUp(heard: Partial<SpeechRecognitionResult>, score: Partial<PronunciationScore> | "unreadable") {
  const scored: PronunciationOptions[] = [];
  const evaluation = createSpeechEvaluation({
    recognizeSpeech: async () => ({
      ...{ text: "", tier: "local", latencyMs: 1, success: !!heard.text, tierErrors: {} },
      ...heard,
    }),
    async scorePronunciation(_target, _pcm, options = {}) {
      scored.push(options);
      return score as PronunciationScore;
    },
    async convertAudioToPcm16k() {
      if (score === "unreadable") throw new Error("Unable to decode audio data");
      return new ArrayBuffer(2);
    },
  });
  return { ...evaluation, scored };
}

const matched = (confidence: number) => ({ text: "苹果", matchesTarget: true, confidence });
const other = { text: "香蕉", matchesTarget: false, confidence: 0.1 };
const scores = (totalScore: number, fluencyScore = 80, completenessScore = 95) => ({
  ...{ totalScore, fluencyScore, completenessScore },
});

// `is` holds accuracy, fluency, completeness and score, in this order. Several rows sit at a
// limit: for another word 100 * 0.65 = 65 is cut to 60 and 20 * 0.65 = 13 is lifted to 45; with
// nothing heard, a total of 80 gives 55 and 74 gives 5.
test.each([
  {
    name: "matched, with a score",
    heard: matched(1),
    score: scores(90),
    is: [100, 80, 95, 93],
    type: "correct",
  },
  {
    name: "matched, recording unreadable",
    heard: matched(0.6),
    score: "unreadable" as const,
    is: [75, 0, 85, 78],
    type: "correct",
  },
  {
    name: "matched, scoring service away",
    heard: matched(1),
    score: scores(0, 0, 0),
    is: [100, 0, 85, 96],
    type: "correct",
  },
  {
    name: "another word, said perfectly",
    heard: other,
    score: scores(100),
    is: [60, 80, 40, 62],
    type: "phonemic",
  },
  {
    name: "another word, said badly",
    heard: other,
    score: scores(20),
    is: [45, 80, 40, 55],
    type: "phonemic",
  },
  {
    name: "nothing heard, but well scored",
    heard: {},
    score: scores(80),
    is: [55, 80, 5, 53],
    type: "no_response",
  },
  { name: "nothing heard", heard: {}, score: scores(74, 5), is: [5, 5, 5, 5], type: "no_response" },
  {
    name: "“I don't know”, said clearly",
    heard: { text: "嗯，这个我不知道", matchesTarget: false },
    score: scores(90),
    is: [5, 0, 5, 5],
    type: "no_response",
  },
])("$name", async ({ heard, score, is, type }) => {
  const result = await setUp(heard, score).evaluateSpeechDetailed("苹果", ...RECORDING);
  expect([result.accuracy, result.fluency, result.completeness, result.score]).toEqual(is);
  expect(result.errorAnalysis).toMatchObject({ primaryType: type, targetWord: "苹果" });
});

test("Cantonese is judged without a pronunciation score, in its own words", async () => {
  // A score of 90 would lift the accuracy to 90, so 75 shows that it had no part: the confidence
  // gives 60, and a match gets at least 75.
  const { evaluateSpeechDetailed, scored } = setUp(matched(0.6), scores(90));
  const result = await evaluateSpeechDetailed("蘋果", ...RECORDING, { lang: "cantonese" });
  expect(result).toMatchObject({ accuracy: 75, feedback: "講得好清楚，繼續保持。" });
  expect(scored).toEqual([]);
});

test("the short form leaves out the analysis; the melodic one adds rhythm and intonation", async () => {
  const { evaluateSpeech, evaluateSpeechWithProsody, scored } = setUp(matched(1), scores(90));
  const brief = await evaluateSpeech("我想喝水", ...RECORDING, "mandarin");
  expect(Object.keys(brief)).not.toContain("errorAnalysis");
  expect(await evaluateSpeechWithProsody("我想喝热水", ...RECORDING, "mandarin")).toMatchObject({
    ...{ rhythm: 80, intonation: 100, articulation: 100, evaluationSource: "hybrid" },
  });
  // Four characters still count as a word, five as a sentence: the two targets lie on either side
  // of that limit.
  expect(scored.map(({ category }) => category)).toEqual(["read_word", "read_sentence"]);
});

test("silence and a service that doesn't answer are told apart", async () => {
  const evaluateAfter = async (reason: string) => {
    const { evaluateSpeechDetailed } = createSpeechEvaluation({
      recognizeSpeech: async () => ({
        text: "",
        tier: "local",
        latencyMs: 1,
        success: false,
        tierErrors: { iflytek: reason },
      }),
      convertAudioToPcm16k: vi.fn(),
      scorePronunciation: vi.fn(),
    });
    // Cantonese skips the scoring, so bare mocks will do for the converter and the scorer.
    return evaluateSpeechDetailed("蘋果", "AAAA", "audio/webm", { lang: "cantonese" });
  };
  expect(await evaluateAfter("empty transcription result")).not.toHaveProperty("isUnjudged");
  expect(await evaluateAfter("HTTP 503")).toHaveProperty("isUnjudged", true);
  // A good score alone would be marked down for words that nobody has listened to.
  const scoredUnheard = await setUp({}, scores(90)).evaluateSpeech("苹果", ...RECORDING, "mandarin");
  expect(scoredUnheard).toHaveProperty("isUnjudged", true);
});
