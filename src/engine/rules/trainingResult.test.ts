/*
 * Checks the conversion of a session into a training result with four items that cover a first
 * error, a missing response and both sides of the word length limit.
 */
import { expect, test } from "vitest";
import type { GEFItemResult, GEFSessionRecord } from "../types";
import { emptySessionRollup } from "./rollup";
import { gefSessionToTrainingResult } from "./trainingResult";

/**
 * The cast lets a test name only the fields it cares about; given is spread last, so it overrides
 * the defaults.
 */
const result = (given: Partial<GEFItemResult>) =>
  ({ target: "苹果", finalInput: "", adaptiveScore: 40, responseTimeMs: 900, ...given }) as GEFItemResult;

test("a training is saved with each item's first error", () => {
  const record = {
    rollup: { ...emptySessionRollup("expression_naming"), adaptiveScore: 71 },
    totalDurationMs: 1500,
    difficultyLevel: 2,
    itemResults: [
      result({ errorType: "correct" }),
      result({ errorType: "correct", firstErrorType: "phonemic" }),
      result({ errorType: "no_response", target: "一".repeat(21) }),
      result({ errorType: "correct", target: "二".repeat(20) }),
    ],
  } as unknown as GEFSessionRecord;
  // 1500 ms is 1.5 s and rounds to 2. The second item ended correct but counts as phonemic.
  expect(gefSessionToTrainingResult(record)).toMatchObject({
    totalScore: 71,
    durationSeconds: 2,
    difficultyLevel: 2,
    errorDimensions: { pronunciationErrors: 1, lexicalErrors: 0, attentionErrors: 1 },
    items: [
      { errorType: "correct" },
      { errorType: "phonemic", word: "苹果", pinyin: "" },
      { word: `${"一".repeat(20)}...` },
      { word: "二".repeat(20) },
    ],
  });
});
