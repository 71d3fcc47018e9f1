/*
 * Checks how a training's answers are condensed into the guide's figures: errors counted by group,
 * and average sound scores. The cases centre on the difference between nothing wrong, something
 * wrong without a group, and nothing known.
 */
import { expect, test } from "vitest";
import type { TrainingHistoryRecord } from "@/core";
import { summarizeErrors, summarizeSounds } from "./historyFigures";

const record = (changes: Partial<TrainingHistoryRecord>): TrainingHistoryRecord => ({
  id: "1",
  date: "2027-03-04T02:12:08.214Z",
  module: "图片命名",
  totalScore: 70,
  accuracy: 50,
  fluency: 60,
  completeness: 70,
  items: [],
  userId: "mei",
  ...changes,
});

/**
 * Builds one answer per error type; undefined stands for an answer without any type.
 */
const answers = (...errorTypes: (string | undefined)[]) =>
  errorTypes.map((errorType) => ({ word: "苹果", pinyin: "píng guǒ", score: 50, errorType }));

test.each([
  {
    name: "answers are counted by kind",
    changes: { items: answers("phonemic", "neologism", "paraphasia", "agrammatism", "correct") },
    groups: ["发音×2", "用词×1"],
  },
  {
    name: "a kind without a group counts nowhere, and isn't perfect either",
    changes: { items: answers("agrammatism", "correct") },
    groups: null,
  },
  {
    name: "a wrong picture was chosen, which has no kind",
    changes: { items: [...answers("correct"), { word: "梨", pinyin: "lí", score: 0 }] },
    groups: null,
  },
  { name: "all right", changes: { items: answers("correct", "correct") }, groups: "perfect" },
  { name: "nobody looked", changes: { items: answers(undefined) }, groups: null },
])("errors: $name", ({ changes, groups }) => {
  const summary = summarizeErrors(record(changes));
  // Flattens each group to its simplified label and count. In the first case phonemic and
  // neologism make "发音×2", paraphasia makes "用词×1", and the empty attention group is left out.
  expect(
    Array.isArray(summary) ? summary.map(({ label, count }) => `${label[0]}×${count}`) : summary,
  ).toEqual(groups);
});

test("sounds are averaged over the answers that were measured", () => {
  const [first, second, silent] = answers("correct", "phonemic", "no_response");
  const items = [
    { ...first!, pronunciationDetail: { toneScore: 80, initialScore: 90 } },
    { ...second!, pronunciationDetail: { toneScore: 91, initialScore: 70, finalScore: 60 } },
    silent!,
  ];
  // Tones: (80 + 91) / 2 = 85.5, rounded to 86. The missing final counts as 0, so 60 / 2 = 30. The
  // silent answer has no details and isn't in the divisor.
  expect(summarizeSounds(items).map(({ mean }) => mean)).toEqual([86, 80, 30]);
  expect(summarizeSounds([silent!])).toEqual([]);
});
