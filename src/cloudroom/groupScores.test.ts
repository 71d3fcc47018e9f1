/*
 * Checks scores on their way from the guide's typing or the network to the learner's history.
 * Typed scores outside 0 to 100 are refused with a message, whereas received ones are moved to the
 * nearest bound. Merging keeps one score for each group, and the record takes the mean of what is
 * left.
 */
import { describe, expect, test } from "vitest";
import type { CloudRoomEvent } from "@/engine";
import { collectGroupScores, mergeGroupScores, parseGroupScores, validateGroupScore } from "./groupScores";
import {
  buildCloudTrainingHistoryRecord,
  type CloudHistoryRecordInput,
  computeCloudDurationSeconds,
} from "./learnerRecord";

const NOT_A_SCORE = "请输入 0-100 的本组评分。";
const OUT_OF_RANGE = "评分必须在 0-100 之间。";

// Rounding comes before the check of the range: 100.4 becomes 100 and passes, 100.5 becomes 101
// and fails. Likewise -0.5 rounds to -0, which must come out as a plain 0, since strict equality
// tells the two apart.
test.each([
  ["", NOT_A_SCORE],
  ["   ", NOT_A_SCORE],
  ["很好", NOT_A_SCORE],
  ["Infinity", NOT_A_SCORE],
  ["0x1F", NOT_A_SCORE],
  ["100.5", OUT_OF_RANGE],
  ["-0.6", OUT_OF_RANGE],
  ["99.5", 100],
  ["100.4", 100],
  ["-0.5", 0],
  [" 1e2 ", 100],
])("the guide types the score %j", (text, result) => {
  const expected =
    typeof result === "string" ? { ok: false, error: result } : { ok: true, score: result, comment: "慢" };
  expect(validateGroupScore(text, " 慢 ")).toStrictEqual(expected);
});

describe("scores of the groups", () => {
  const group = (groupIndex: number, score: number) => ({ groupIndex, score, comment: "" });

  test("from the events: the newest of each group counts", () => {
    // Newest first, so 70 stands for group 2 and the later 90 is ignored. A score without a group
    // is dropped, "85" is read as a number, and 150 becomes 100. The time in the payload wins over
    // that of the event, and the unknown action "stop" is left out.
    const payloads = [
      { groupIndex: 2, score: 70, comment: "有进步", action: "complete" },
      { groupIndex: 2, score: 90 },
      { score: 50 },
      { groupIndex: 3, score: "85" },
      { groupIndex: 1, score: 150, submittedAt: "09:10", action: "stop" },
    ];
    const events = payloads.map((payload) => ({ payload, createdAt: "09:30" }) as unknown as CloudRoomEvent);
    expect(collectGroupScores(events)).toStrictEqual([
      { ...group(1, 100), submittedAt: "09:10" },
      { groupIndex: 2, score: 70, comment: "有进步", action: "complete", submittedAt: "09:30" },
      { ...group(3, 85), submittedAt: "09:30" },
    ]);
  });

  test("from an end", () => {
    // Entries without a readable group and score are dropped. Both scores of group 2 stay, in the
    // order sent, since this reading only sorts and doesn't merge.
    const sent = [null, "80", group(2, 50), group(1, 101.6), { groupIndex: 3 }, group(2, -5)];
    expect(parseGroupScores(sent)).toStrictEqual([group(1, 100), group(2, 50), group(2, 0)]);
  });

  test("with one more", () => {
    const scores = [group(1, 80), group(2, 60)];
    expect(mergeGroupScores(scores, group(2, 90))).toEqual([group(1, 80), group(2, 90)]);
    expect(mergeGroupScores(scores, group(3, 90))).toEqual([...scores, group(3, 90)]);
  });
});

// 0.4 s would round to 0 and is raised to 1; 90.5 s rounds up to 91. An end at or before the
// start, or one that is no date, gives no length.
test.each([
  ["2027-03-01T09:00:00.400Z", 1],
  ["2027-03-01T09:01:30.500Z", 91],
  ["2027-03-01T09:00:00.000Z", undefined],
  ["2027-03-01T08:00:00.000Z", undefined],
  ["soon", undefined],
  [undefined, undefined],
])("a training that ended at %s took %s s", (endedAt, seconds) => {
  expect(computeCloudDurationSeconds("2027-03-01T09:00:00.000Z", endedAt)).toBe(seconds);
});

test("the record has one item for each group, and their mean", () => {
  const training: CloudHistoryRecordInput = {
    ...{ roomId: "room", moduleId: "NamingTraining", moduleName: "图片命名", level: 2, lang: "mandarin" },
    ...{ therapistId: "guide", sessionComment: "", itemIds: ["fruit_apple"] },
    groupScores: [
      { groupIndex: 1, score: 80, comment: "提示后能完成" },
      { groupIndex: 2, score: 55, comment: "" },
      { groupIndex: 3, score: 60, comment: "" },
    ],
  };
  // The mean is (80 + 55 + 60) / 3 = 65, and all four totals carry it. A score of exactly 60 still
  // counts as correct, 55 doesn't.
  const record = buildCloudTrainingHistoryRecord(training);
  expect(record).toMatchObject({ totalScore: 65, accuracy: 65, fluency: 65, completeness: 65 });
  // Without both times there is no length, and the key itself is absent.
  expect(record).not.toHaveProperty("durationSeconds");
  expect(record.items.map(({ word, errorType }) => `${word} ${errorType}`)).toEqual([
    "第 1 组 correct",
    "第 2 组 needs_attention",
    "第 3 组 correct",
  ]);
  expect(record.metadata).toMatchObject({ roomId: "room", groupCount: 3, groupScores: training.groupScores });
});
