/*
 * Runs hand-built item summaries through buildSessionRollup and compares scores, total and note
 * with literals, then checks the phrase keys at their thresholds. The sessions cover taps alone,
 * scored speech alone and a mix, because missing scores are filled in differently in each case.
 * The summary and encouragement phrases stay unchecked.
 */
import { expect, test } from "vitest";
import type { GEFItemSummary } from "../types";
import { buildSessionRollup, pickSessionSummaryKeys } from "./rollup";

/**
 * "later" is a pass that needed more than one attempt: it counts as passed but not as a first
 * pass. `more` is spread last, so it can override the derived errorType, as the dialect accent row
 * does.
 */
const item = (
  outcome: "first" | "later" | "failed",
  responseTimeMs: number,
  more: Partial<GEFItemSummary> = {},
): GEFItemSummary => ({
  passed: outcome !== "failed",
  firstAttemptPass: outcome === "first",
  responseTimeMs,
  errorType: outcome === "failed" ? "semantic" : "correct",
  ...more,
});
const scored = (accuracy: number, fluency: number, completeness: number) => ({
  aiScores: { accuracy, fluency, completeness },
});

// In the first row 4 of 5 pass, 3 of them at once, in 4.2 s on average. Passes alone give 64 + 6 +
// 10 = 80, so the expected 89 has to come from the weighed scores. In the hard session fluency 90,
// 0, 0, 0 is expected as 90: zeros stay out of that mean.
test.each<{ name: string; items: GEFItemSummary[]; scores: number[]; total: number; note: string }>([
  {
    name: "taps, one of five missed",
    items: [
      item("first", 3000),
      item("first", 4000),
      item("first", 5000),
      item("later", 4000, { errorType: "dialect_accent" }),
      item("failed", 5000),
    ],
    scores: [80, 0, 98],
    total: 89,
    note: "通过率: 80% (3/5首次通过) | 平均响应: 4.2s | 主要错误: semantic×1",
  },
  {
    name: "a hard session",
    items: [
      item("first", 21000, scored(100, 90, 100)),
      item("failed", 21000, { ...scored(0, 0, 0), errorType: "no_response" }),
      item("failed", 21000, { ...scored(0, 0, 0), errorType: "no_response" }),
      item("failed", 21000, scored(0, 0, 0)),
    ],
    scores: [25, 90, 25],
    total: 26,
    note: "通过率: 25% (1/4首次通过) | 平均响应: 21.0s | 主要错误: no_response×2, semantic×1 | [注意] 通过率低于50%，建议降低难度或调整模块 | [注意] 平均响应时间>20s，可能存在疲劳或注意力问题",
  },
  {
    name: "taps and one silence",
    items: [
      ...Array.from({ length: 4 }, () => item("first", 3000)),
      item("failed", 30000, { ...scored(0, 0, 0), errorType: "no_response" }),
    ],
    scores: [80, 0, 80],
    total: 84,
    note: "通过率: 80% (4/5首次通过) | 平均响应: 8.4s | 主要错误: no_response×1",
  },
  {
    name: "speech that nothing has scored",
    items: [
      item("first", 12000, scored(90, 0, 90)),
      item("later", 12000, scored(70, 0, 90)),
      item("failed", 12000, scored(20, 0, 40)),
    ],
    scores: [60, 0, 73],
    total: 65,
    note: "通过率: 67% (1/3首次通过) | 平均响应: 12.0s | 主要错误: semantic×1",
  },
  { name: "nothing practised", items: [], scores: [0, 0, 0], total: 0, note: "无练习内容" },
])("$name", ({ items, scores, total, note }) => {
  const rollup = buildSessionRollup("listening_word", items);
  // Compares by position, so the scores must keep the key order accuracy, fluency, completeness.
  expect(Object.values(rollup.aiScores)).toEqual(scores);
  expect(rollup).toMatchObject({ adaptiveScore: total, clinicalNote: note, totalItems: items.length });
});

// 2 missed of 4 is exactly half and doesn't yet suggest a rest; 6 of 10 does.
test.each([
  [0.9, 1, 10, "session_excellent", "session_excellent"],
  [0.7, 3, 10, "session_good", "session_keep_going"],
  [0.5, 2, 4, "session_keep_going", "session_encourage"],
  [0.4, 6, 10, "session_rest", "session_encourage"],
])("a pass rate of %f", (passRate, notPassed, total, feedbackKey, encouragementKey) => {
  expect(pickSessionSummaryKeys(passRate, notPassed, total)).toEqual({ feedbackKey, encouragementKey });
});
