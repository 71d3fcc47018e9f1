/*
 * Checks pronunciation scoring against a fake service, and the PCM conversion that prepares its
 * input. The scoring cases show that a valid score is passed on and that failures become a zero
 * score, with the fake recording each request body it receives. The rest pins the choice of
 * category, the characters that get a score, and the resampling with its byte order.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { pcmToBase64, toPcm16k } from "./pcm";
import { createPronunciationScoring, zeroPronunciationScore } from "./pronunciation";

beforeEach(() => void vi.spyOn(console, "warn").mockReturnValue());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Fluency differs from the other parts, so a result equals this only if the service's own score
 * came through.
 */
const REAL = { ...zeroPronunciationScore("苹果", 82), fluencyScore: 70 };

function setUp(answer: () => Promise<Response>) {
  const bodies: Record<string, unknown>[] = [];
  const scorePronunciation = createPronunciationScoring({
    async fetch(_url, init) {
      bodies.push(JSON.parse(String(init?.body)));
      return answer();
    },
    getHeaders: async (headers) => headers,
  });
  return { bodies, scorePronunciation };
}

describe("the score is", () => {
  test.each([
    { name: "the service's own", answer: async () => Response.json({ score: REAL }), score: REAL },
    {
      name: "zero for a score with a part that is no number",
      // One numeric string is enough to void the whole score; it is not converted.
      answer: async () => Response.json({ score: { ...REAL, toneScore: "82" } }),
    },
    { name: "zero for a refusal", answer: async () => Response.json({ error: "no" }, { status: 502 }) },
    { name: "zero for an unreadable reply", answer: async () => new Response("<html>") },
    { name: "zero without a network", answer: () => Promise.reject(new TypeError("Failed to fetch")) },
    { name: "zero when the service never answers", answer: () => new Promise<never>(() => {}) },
  ])("$name", async ({ answer, score = zeroPronunciationScore("苹果") }) => {
    // The clock must be faked before the call, because the call starts its deadline. Moving on 20
    // s reaches the scoring limit, without which the service that never answers would leave the
    // test hanging.
    vi.useFakeTimers();
    const scoring = setUp(answer).scorePronunciation("苹果", "AAAA");
    await vi.advanceTimersByTimeAsync(20_000);
    expect(await scoring).toEqual(score);
  });

  test("zero without a request when nothing was recorded", async () => {
    const { bodies, scorePronunciation } = setUp(async () => Response.json({ score: REAL }));
    expect(await scorePronunciation("苹果", "")).toEqual(zeroPronunciationScore("苹果"));
    expect(bodies).toEqual([]);
  });
});

// The limit is four characters, marks included: "大苹果。" has exactly four and "我要喝水。" has five.
test.each([
  { text: "大苹果。", category: "read_word" },
  { text: "我要喝水。", category: "read_sentence" },
])("$text is scored as $category", async ({ text, category }) => {
  const { bodies, scorePronunciation } = setUp(async () => Response.json({}));
  await scorePronunciation(text, "AAAA");
  expect(bodies).toEqual([{ targetText: text, audioBase64: "AAAA", language: "zh_cn", category }]);
});

test("marks and blanks get no score of their own", () => {
  // 59 lies just below the pass mark of 60, so isCorrect is false throughout.
  expect(zeroPronunciationScore("你好， 再见！", 59).perCharScores).toEqual(
    Array.from("你好再见", (char) => ({ char, score: 59, isCorrect: false, toneType: 0 })),
  );
});

test("a second of sound is 16000 samples, whatever the browser recorded", () => {
  // 48000 samples at 48 kHz become 16000, at two bytes each.
  expect(toPcm16k(new Float32Array(48_000), 48_000).byteLength).toBe(32_000);
  // Nine samples shrink to three, taken at indexes 0, 3 and 6: -1, 1 and 2. The 2 is out of range
  // and is clipped to 32767.
  const pcm = toPcm16k(Float32Array.from([-1, 0.3, 0.3, 1, 0.3, 0.3, 2, 0, 0]), 48_000);
  expect([...new Int16Array(pcm)]).toEqual([-32768, 32767, 32767]);
  expect(pcmToBase64(pcm)).toBe("AID/f/9/");
});
