/*
 * Pins down how a training record is turned into the words and figures people see: durations,
 * score bands, summaries of errors, scores and dates. Most cases are table rows run through one
 * assertion. A small builder supplies a record whose scores are all 70, so that a row states only
 * what matters to it.
 */
import { expect, test } from "vitest";
import type { TrainingHistoryRecord } from "@/core";
import {
  formatRecordDateTime,
  formatRecordDuration,
  formatRoundedDuration,
  formatScore,
  formatShortDateTime,
  getScoreBand,
  summarizeErrors,
} from "./recordFigures";

/**
 * Each error type becomes one item with a score of 0, so an item whose type is undefined is judged
 * by that low score. Without shares the record has no enhancedErrorDimensions.
 */
const record = (
  errorTypes: (string | undefined)[],
  shares?: [number, number, number],
): TrainingHistoryRecord => ({
  id: "1",
  date: "",
  module: "命名训练",
  userId: "mei",
  totalScore: 70,
  accuracy: 70,
  fluency: 70,
  completeness: 70,
  items: errorTypes.map((errorType) => ({ word: "苹果", pinyin: "", score: 0, errorType })),
  enhancedErrorDimensions: shares && {
    pronunciationErrors: shares[0],
    lexicalErrors: shares[1],
    attentionErrors: shares[2],
  },
});

// Seconds are rounded before the unit is chosen, so 59.6 becomes 60 and reads 1:00. Minutes are
// rounded too: 89 / 60 is 1.48 and gives 1分, 90 / 60 is 1.5 and gives 2分.
test.each([
  [3599, "59:59", "60分"],
  [125, "2:05", "2分"],
  [90, "1:30", "2分"],
  [89, "1:29", "1分"],
  [60, "1:00", "1分"],
  [59.6, "1:00", "1分"],
  [59, "59s", "59秒"],
  [0, "", ""],
  [undefined, "", ""],
])("%s seconds are shown as %j to the learner, as %j to others", (seconds, text, rounded) => {
  expect([formatRecordDuration(seconds), formatRoundedDuration(seconds)]).toEqual([text, rounded]);
});

// The unrounded score decides: 79.9 is still fair, although formatScore would print it as 80%.
test.each([
  [100, "good"],
  [80, "good"],
  [79.9, "fair"],
  [60, "fair"],
  [59.9, "low"],
])("a score of %s is %s", (score, band) => {
  expect(getScoreBand(score)).toBe(band);
});

test.each([
  {
    name: "errors are counted by kind",
    given: record(["phonemic", "phonemic", "circumlocution", "correct"]),
    shown: [
      { label: "pronunciationLabel", count: 2 },
      { label: "wordUsageLabel", count: 1 },
    ],
  },
  {
    name: "a share without a counted item still shows",
    given: record([], [0, 0, 3]),
    shown: [{ label: "attentionLabel", count: 0 }],
  },
  { name: "looked at and nothing found", given: record([], [0, 0, 0]), shown: "perfect" },
  { name: "all right, one with an accent", given: record(["correct", "dialect_accent"]), shown: "perfect" },
  { name: "errors of no known kind", given: record(["correct", "unclassified"]), shown: null },
  { name: "wrong pictures chosen", given: record([undefined], [0, 0, 0]), shown: null },
  { name: "never looked at", given: record([undefined]), shown: null },
  {
    name: "what nobody could judge isn't perfect",
    given: { ...record([], [0, 0, 0]), items: [{ word: "谢谢你", pinyin: "", userResponse: "太好了" }] },
    shown: null,
  },
  {
    name: "a guide's 70 points are not perfect",
    given: { ...record(["correct", "needs_attention"]), trainingMode: "cloud_room" },
    shown: null,
  },
])("$name", ({ given, shown }) => {
  expect(summarizeErrors(given)).toEqual(shown);
});

test("the AI's own score goes before the record's; a date that can't be read stays as it is", () => {
  expect(formatScore({ ...record([]), aiScores: { accuracy: 90 } }, "accuracy")).toBe("90%");
  expect(formatScore(record([]), "accuracy")).toBe("70%");
  // A fluency of 0 in the record counts as unmeasured, so the dash wins even over the AI's 31. In
  // a cloud room the same 0 is shown as a score.
  const unmeasured = { ...record([]), fluency: 0, aiScores: { fluency: 31 } };
  expect(formatScore(unmeasured, "fluency")).toBe("–");
  expect(formatScore({ ...record([]), fluency: 0, trainingMode: "cloud_room" }, "fluency")).toBe("0%");
  expect(formatRecordDateTime("昨天")).toBe("昨天");
});

test("a date names its year only when it might pass for a recent one", () => {
  // Built and read back in local time, so 09:00 holds in any time zone. Seen 15 hours later the
  // year is left out; almost 364 days later, past the limit of 182, it is named.
  const date = new Date(2026, 11, 31, 9).toISOString();
  expect(formatShortDateTime(date, new Date(2027, 0, 1))).toBe("12月31日 09:00");
  expect(formatShortDateTime(date, new Date(2027, 11, 30))).toBe("2026年12月31日 09:00");
  expect(formatShortDateTime("去年", new Date(2027, 0, 1))).toBe("去年");
});
