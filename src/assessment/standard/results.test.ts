/*
 * Checks how the results of single items become one assessment result, and what is then shown and
 * stored of it. Most tests start from the same list, `ITEMS`, which mixes right, wrong, silent,
 * skipped and unjudged answers so that each rule of counting leaves a trace in the sums. The built
 * result is compared directly, then as summary text, and that text is passed on to `renewSummary`
 * as if it had been stored. The last test sends the list through `finishAssessment` with stores
 * that fail.
 */
import { expect, test, vi } from "vitest";
import type { GEFScores } from "@/engine";
import { renewSummary } from "../reports/unjudged";
import { finishAssessment } from "./finishAssessment";
import { buildAssessmentResult } from "./results";
import { formatAssessmentSummaryText } from "./summaryText";
import type { AssessmentItemResult } from "./types";

/**
 * Without changes this is a naming answer with full points. What is given is spread last, so even
 * a key passed as undefined replaces the default; the unjudged items rely on that for `errorType`.
 */
const item = (given: Partial<AssessmentItemResult>): AssessmentItemResult => ({
  protocolItemId: "protocol_naming_01_v1",
  subtest: "naming",
  level: 1,
  responseStatus: "correct",
  errorType: "correct",
  asrTranscript: "",
  responseTimeMs: 2000,
  score: 3,
  maxScore: 3,
  skippedByRule: false,
  ...given,
});
const errorDimensions = { pronunciationErrors: 1, lexicalErrors: 0, attentionErrors: 0 };
/**
 * `as const` keeps the literal types; as plain strings they wouldn't fit the unions of an item
 * result.
 */
const silent = { responseStatus: "no_response", errorType: "no_response", score: 0 } as const;
const scores = (accuracy: number): GEFScores => ({ accuracy, fluency: 50, completeness: 100 });

/**
 * Naming gives 3 + 0 + 1 + 0 of 12 points, comprehension 0 + 0 + 1 of 3, and the description has
 * no points to give: 5 of 15 in all, or 33%.
 */
const ITEMS: AssessmentItemResult[] = [
  item({ aiScores: scores(90), errorDimensions }),
  item({ ...silent }),
  item({
    responseStatus: "incorrect",
    errorType: "phonemic",
    score: 1,
    aiScores: scores(61),
    errorDimensions,
  }),
  item({ ...silent, skippedByRule: true, aiScores: scores(0), errorDimensions }),
  item({
    subtest: "comprehension",
    responseStatus: "incorrect",
    errorType: "semantic",
    score: 0,
    maxScore: 1,
  }),
  item({
    subtest: "comprehension",
    responseStatus: "incorrect",
    errorType: "semantic",
    score: 0,
    maxScore: 1,
  }),
  item({ subtest: "comprehension", score: 1, maxScore: 1 }),
  // Nobody could judge it.
  item({ subtest: "description", ...silent, errorType: undefined, maxScore: 0 }),
];

/**
 * The set names the subtests that were broken off, which is where `stoppedByRule` for naming comes
 * from.
 */
const build = () => buildAssessmentResult("gef_1", ITEMS, new Set(["naming"]), "mandarin");

test("a result adds up what was asked, and leaves out what was not", () => {
  // What a subtest looks like when nothing in it counts. Such a subtest is still listed, because
  // `toMatchObject` wants arrays of equal length.
  const part = {
    itemCount: 0,
    completedCount: 0,
    totalScore: 0,
    maxScore: 0,
    percentage: 0,
    stoppedByRule: false,
  };
  // The skipped naming item keeps its 3 possible points but isn't completed, adds no second
  // "no_response" and stays out of the speech scores: accuracy is (90 + 61) / 2 = 75.5, rounded to
  // 76, where its 0 would have pulled it down to 50. Three items carry a pronunciation error, yet
  // the total is one.
  expect(build()).toMatchObject({
    totalScore: 5,
    maxScore: 15,
    percentage: 33,
    subtestScores: [
      {
        subtest: "naming",
        totalScore: 4,
        maxScore: 12,
        itemCount: 4,
        completedCount: 3,
        stoppedByRule: true,
      },
      { ...part, subtest: "repetition" },
      {
        ...part,
        subtest: "comprehension",
        totalScore: 1,
        maxScore: 3,
        percentage: 33,
        itemCount: 3,
        completedCount: 3,
      },
      { ...part, subtest: "description", itemCount: 1, completedCount: 0 },
    ],
    errorPatterns: [
      { type: "semantic", count: 2 },
      { type: "no_response", count: 1 },
      { type: "phonemic", count: 1 },
    ],
    avgAiScores: { accuracy: 76, fluency: 50, completeness: 100 },
    totalErrorDimensions: errorDimensions,
  });
});

// Points are told from five judged answers of ten, and not yet at four. Unjudged ones bring no
// possible points, so five right answers make 15 of 15 rather than 15 of 30.
test.each([
  { judged: 1, score: [0, 0] },
  { judged: 4, score: [0, 0] },
  { judged: 5, score: [15, 15] },
])("of ten answers with $judged judged, $score points are told", ({ judged, score }) => {
  const items = Array.from({ length: 10 }, (_, place) =>
    item(place < judged ? {} : { ...silent, errorType: undefined, maxScore: 0 }),
  );
  const result = buildAssessmentResult("gef_1", items, new Set(), "mandarin");
  const [totalScore, maxScore] = score;
  expect(result).toMatchObject({ totalScore, maxScore });
  // The count of completed answers stays true even where the points are held back.
  expect(result.subtestScores[0]).toMatchObject({ totalScore, maxScore, completedCount: judged });
});

test("where no service scored the speech, there are no speech scores", () => {
  // Accuracy and completeness are full, and still no average may come of them; the fluency of 0 is
  // what sets this apart from the scores used above.
  const unscored = item({ aiScores: { accuracy: 100, fluency: 0, completeness: 100 } });
  expect(buildAssessmentResult("gef_1", [unscored], new Set(), "mandarin")).not.toHaveProperty("avgAiScores");
});

test("the summary tells it in twelve lines", () => {
  // A subtest without possible points gets a dash instead of "0/0 (0%)", whether it was never
  // asked, like repetition, or couldn't be judged, like the description.
  expect(formatAssessmentSummaryText(build(), true).split("\n")).toEqual([
    "標準化練習評估 (v1.1)",
    "總分：5/15 (33%)",
    "",
    "各部分：",
    "命名: 4/12 (33%) [提前終止]",
    "複述: —",
    "聽覺理解: 1/3 (33%)",
    "圖片描述: —",
    "",
    "錯誤模式：語義混淆: 2次、未作答: 1次、發音偏差: 1次",
    "",
    "語音評分：準確度 76/100、流暢度 50/100、完整度 100/100",
  ]);
  // The `s` flag lets the dot run over line breaks, and `$` then demands that the text ends at the
  // dash: neither errors nor speech scores may leave a heading behind.
  expect(
    formatAssessmentSummaryText({ ...build(), errorPatterns: [], avgAiScores: undefined }, false),
  ).toMatch(/^标准化练习评估.*图片描述: —$/s);
});

test("a summary that was stored earlier is shown in words", () => {
  expect(renewSummary("命名: 0/0 (0%)\n錯誤模式：semantic: 6次、no_response: 1次")).toBe(
    "命名: —\n錯誤模式：語義混淆: 6次、未作答: 1次",
  );
  const scored = formatAssessmentSummaryText(build(), false);
  // The blank line before the speech scores goes with them, so the expected text has no empty end.
  const unscored = scored.replace(/\n\n语音评分.*/, "");
  expect(renewSummary(scored)).toBe(scored);
  // Given a result whose items have no pronunciation detail, the same text loses its speech
  // scores; without a result, just above, it stayed as it was.
  expect(renewSummary(scored, { ...build(), itemResults: [item({ pronunciationDetail: undefined })] })).toBe(
    unscored,
  );
  // The Cantonese text loses that line even when no result is passed along.
  expect(renewSummary(formatAssessmentSummaryText(build(), true))).not.toContain("語音評分");
});

test("a store that fails keeps neither the report nor the other stores from the result", () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const show = vi.fn();
  // A function, so that each rejection arises only when a store is called and can be handled
  // there.
  const fail = () => Promise.reject(new Error("full"));
  const saveAssessmentRecord = vi.fn(async () => null);
  const finished = {
    sessionId: "gef_1",
    itemResults: ITEMS,
    stoppedSubtests: new Set<never>(),
    owner: null,
    show,
  };
  // Nothing is awaited before the expectations below, so the report has to be shown and the record
  // handed over before this call returns, not after the failing stores have settled.
  finishAssessment(
    { ...finished, language: "mandarin" },
    {
      saveAssessmentResult: fail,
      syncPendingRecords: fail,
      uploadAssessmentToOSS: fail,
      saveAssessmentRecord,
    },
  );
  // A matcher rather than a value: the report and the stored record are both held against it.
  const result = expect.objectContaining({ assessmentId: "gef_1", totalScore: 5 });
  expect(show).toHaveBeenCalledWith(result);
  expect(saveAssessmentRecord).toHaveBeenCalledWith(
    // A day alone would be midnight in one zone, and another day in half the world.
    expect.objectContaining({
      date: expect.stringMatching(/T.*Z$/),
      assessmentId: "gef_1",
      assessmentData: result,
    }),
    null,
  );
});
