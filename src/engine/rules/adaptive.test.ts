/*
 * Feeds scored answers one by one into the adaptive rules, each time handing on the state that
 * came back, and checks where the learner ends up. The first table covers the kinds of decision
 * with their wording, the second the exact limits for score and latency, the third start levels
 * outside the range.
 */
import { expect, test } from "vitest";
import { createAdaptiveState, processAdaptiveResult } from "./adaptive";

type Answers = [score: number, latencyMs: number][];

// In the unsteady case the scores move by 70 points twice, which is capped at 100% volatility;
// their average of about 67 is not low enough for more hints. The cases with two answers have no
// volatility yet, as that takes three scores.
test.each<{ name: string; level: number; answers: Answers; action: string; reason: string; after: object }>([
  {
    name: "three quick right answers",
    level: 1,
    answers: [
      [85, 3000],
      [90, 3000],
      [95, 3000],
    ],
    action: "upgrade",
    reason: "连续3次正确，升至L2",
    after: { currentLevel: 2, hintLevel: 1, consecutiveCorrect: 0, currentProfile: { perceptualLoad: 2 } },
  },
  {
    name: "three slow right answers",
    level: 1,
    answers: [
      [85, 16000],
      [90, 16000],
      [95, 16000],
    ],
    action: "maintain",
    reason: "表现稳定，保持当前设置",
    after: { currentLevel: 1, consecutiveCorrect: 3 },
  },
  {
    name: "unsteady answers",
    level: 3,
    answers: [
      [90, 3000],
      [20, 3000],
      [90, 3000],
    ],
    action: "maintain",
    reason: "波动性高(100%)，保持当前等级观察",
    after: { currentLevel: 3 },
  },
  {
    name: "two wrong and slow",
    level: 3,
    answers: [
      [30, 16000],
      [20, 17000],
    ],
    action: "downgrade",
    reason: "连续2次错误且反应慢，降至L2",
    after: { currentLevel: 2, hintLevel: 1 },
  },
  {
    name: "two wrong and slow at the lowest level",
    level: 1,
    answers: [
      [30, 16000],
      [20, 17000],
    ],
    action: "adjust_hints",
    reason: "已在L1，增加到最大提示强度",
    after: { currentLevel: 1, hintLevel: 3 },
  },
  {
    name: "two wrong but quick",
    level: 3,
    answers: [
      [30, 3000],
      [20, 3000],
    ],
    action: "adjust_hints",
    reason: "连续2次错误，增加提示强度（可能是状态波动，暂不降级）",
    after: { currentLevel: 3, hintLevel: 1 },
  },
])("$name", ({ level, answers, action, reason, after }) => {
  let state = createAdaptiveState(level);
  let decision: unknown;
  for (const [score, latency] of answers) {
    const before = structuredClone(state);
    const outcome = processAdaptiveResult(state, score, latency);
    // Compared with a deep copy, so a change inside a nested list or profile would be noticed too.
    expect(state).toEqual(before);
    ({ decision, newState: state } = outcome);
  }
  expect(decision).toMatchObject({ action, reason });
  expect(state).toMatchObject(after);
});

test.each([
  { name: "right from 80 points on", score: 80, latencyMs: 3000, level: 4 },
  { name: "not yet right below", score: 79, latencyMs: 3000, level: 3 },
  { name: "slow only above 15 s", score: 80, latencyMs: 15_000, level: 4 },
  { name: "wrong below 40 points", score: 39, latencyMs: 15_001, level: 2 },
  { name: "no longer wrong from there on", score: 40, latencyMs: 15_001, level: 3 },
])("an answer is $name: three of them lead from level 3 to $level", ({ score, latencyMs, level }) => {
  let state = createAdaptiveState(3);
  // For a score of 39 the second answer already lowers the level to 2 and clears the count, so the
  // third is only the first wrong one there and lowers nothing.
  for (const _ of [1, 2, 3]) {
    state = processAdaptiveResult(state, score, latencyMs).newState;
  }
  expect(state.currentLevel).toBe(level);
});

test.each([
  [0, 1],
  [9, 5],
  [Number.NaN, 1],
])("a remembered level of %s starts at %i", (level, start) => {
  expect(createAdaptiveState(level).currentLevel).toBe(start);
});
