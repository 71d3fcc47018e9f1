/*
 * Checks how practice reports are requested, kept, withheld and explained, without network or real
 * storage. A helper builds the service around an in-memory store, a clock that can be moved and a
 * user that can be swapped, and each test changes these between calls. What would be sent is read
 * from the calls of the mocked generator; what was kept is read back through findPracticeReport.
 * Failures are compared as text keys, by passing the rejected promise through explainFailure.
 */
import { expect, it, test, vi } from "vitest";
import { createMemoryStore, type TrainingHistoryRecord, type UserProfile } from "@/core";
import type { PracticeReportRequest } from "@/speech";
import { chooseTrainingLog, createPracticeReports, explainFailure } from "./practiceReports";
import { readReport } from "./readReport";

const HOUR = 3_600_000;
const NOW = Date.parse("2026-03-02T10:00:00Z");

/**
 * Makes one training for each age in hours and writes that age into module, so that a test can
 * tell which ones were chosen. Ages are given in rising order because chooseTrainingLog doesn't
 * sort: its last five are the first five of the list.
 */
const trainedHoursAgo = (...hours: number[]) =>
  hours.map(
    (ago) =>
      ({
        date: new Date(NOW - ago * HOUR).toISOString(),
        module: `${ago}`,
        totalScore: 80,
      }) as TrainingHistoryRecord,
  );

// The limit of a day is inclusive: 24 hours ago is still in, 25 is out, and seven entries pass
// although the fallback takes five. In the second case even the newest is 30 hours old, so the
// first five count and 110 falls away.
test.each([
  {
    name: "all of the last day, however many",
    ago: [1, 2, 3, 4, 5, 6, 24, 25],
    chosen: [1, 2, 3, 4, 5, 6, 24],
  },
  { name: "or else the last five", ago: [30, 72, 80, 90, 100, 110], chosen: [30, 72, 80, 90, 100] },
  { name: "nothing", ago: [], chosen: [] },
])("the report looks at $name", ({ ago, chosen }) => {
  const log = chooseTrainingLog(trainedHoursAgo(...ago), NOW);
  expect(log.map(({ module }) => Number(module))).toEqual(chosen);
});

test("the report hears of no fluency that nobody measured", () => {
  const [training] = trainedHoursAgo(1) as [TrainingHistoryRecord];
  const log = chooseTrainingLog(
    [
      { ...training, fluency: 0 },
      { ...training, fluency: 70 },
    ],
    NOW,
  );
  // Looks for the key itself, since toEqual would treat a fluency of undefined like a missing one.
  // A fluency of 0 adds no key, 70 does.
  expect(log.map((entry) => "fluency" in entry)).toEqual([false, true]);
});

/**
 * Everything the tests change sits in objects that the service reads through functions at each
 * call, so moving the clock or signing out takes effect on a service that already exists. Each
 * call has its own store, and nothing carries over between tests.
 */
function open(history = trainedHoursAgo(1)) {
  const clock = { now: NOW };
  const mei = { id: "local-1", username: "mei", name: "林美华" } as UserProfile;
  const state = { user: mei as UserProfile | null, isOffline: false };
  const generateTherapistReport = vi.fn(async (_: PracticeReportRequest) => ({
    evaluation: "说话更连贯了。",
  }));
  const store = createMemoryStore();
  const reports = createPracticeReports({
    store,
    now: () => clock.now,
    accounts: { getCurrentUser: () => state.user },
    readHistory: async () => ({ records: history, isUnread: state.isOffline }),
    // Throws for any other id, so a lookup for the local account would surface as "recordsUnread"
    // and fail the test.
    readLearnerRecords: async (learnerId) => {
      if (learnerId !== "mother") throw new Error("only accounts of the backend have rows there");
      return { history: trainedHoursAgo(2), backgroundRecords: [], assessmentRecords: [] };
    },
    generateTherapistReport,
  });
  return { store, clock, state, mei, generateTherapistReport, ...reports };
}

it("keeps a report for a week, for its owner alone", async () => {
  const { clock, state, mei, makePracticeReport, findPracticeReport } = open();
  await makePracticeReport("zh-CN");
  // Counts from the moment of making. Minus 0.1 stands for a clock that was set back, which hides
  // the report; 6.9 days is within the week, and exactly 7 is past it.
  const isFoundAfter = (days: number) => {
    clock.now = NOW + days * 24 * HOUR;
    return findPracticeReport() !== undefined;
  };
  expect([-0.1, 0, 6.9, 7].map(isFoundAfter)).toEqual([false, true, true, false]);
  // Back to an age at which the report is found, so that the other id alone can be the reason for
  // its absence.
  clock.now = NOW;
  state.user = { ...mei, id: "local-2" };
  expect(findPracticeReport()).toBeUndefined();
});

const SPEECH = { accuracy: 76, fluency: 31, completeness: 100 };

it("takes what nobody could judge for no result", async () => {
  const { state, mei, makePracticeReport, generateTherapistReport } = open();
  // A maximum of 0 means that nothing was judged, so its figures become dashes. The 0 of 30 below
  // is a real result and must stay as it is.
  const unjudged = { subtest: "repetition", totalScore: 0, maxScore: 0, percentage: 0 };
  const naming = { subtest: "naming", totalScore: 0, maxScore: 30, percentage: 0 };
  const assessment = {
    ...{ id: "a", date: "2026-03-01" },
    content: "命名: 0/30 (0%)\n复述: 0/0 (0%)\n\n语音评分：准确度 76/100、流畅度 31/100、完整度 100/100",
    assessmentData: {
      subtestScores: [naming, unjudged],
      itemResults: [{ maxScore: 3, aiScores: SPEECH }],
      avgAiScores: SPEECH,
    },
  };
  state.user = { ...mei, assessmentRecords: [assessment] } as unknown as UserProfile;
  await makePracticeReport("zh-CN");
  // The speech scores go from all three places: the line in the content, each item and the
  // average. The item's own maxScore of 3 remains.
  expect(generateTherapistReport.mock.calls[0]![0].latestAssessments).toEqual([
    {
      ...{ id: "a", date: "2026-03-01" },
      content: "命名: 0/30 (0%)\n复述: —",
      assessmentData: {
        subtestScores: [naming, { subtest: "repetition", totalScore: "—", maxScore: "—", percentage: "—" }],
        itemResults: [{ maxScore: 3 }],
      },
    },
  ]);
});

it("keeps nothing that only stands in for a report, and makes anew what an earlier version kept", async () => {
  const { store, mei, makePracticeReport, findPracticeReport, generateTherapistReport } = open();
  const report = { evaluation: "暂时无法生成完整报告，请稍后重试。" };
  generateTherapistReport.mockResolvedValueOnce(report);
  expect(await makePracticeReport("zh-CN").catch(explainFailure)).toBe("failedToGenerateReport");
  // Owner and age both fit, so only the missing isProven keeps this entry from being found.
  const kept = { userId: mei.id, report: { evaluation: "表现不错" }, createdAt: new Date(NOW).toISOString() };
  store.setItem("aphasia_therapist_report", JSON.stringify(kept));
  expect(findPracticeReport()).toBeUndefined();
});

it("leaves nothing behind when its owner has signed out meanwhile", async () => {
  const { state, mei, makePracticeReport, findPracticeReport } = open();
  // Not awaited yet: the call takes down its user before its first pause, so the sign-out on the
  // next line falls between the start and the saving.
  const making = makePracticeReport("zh-CN");
  state.user = null;
  await making;
  // Signed in again because findPracticeReport throws without a user, which would hide whether
  // anything was kept.
  state.user = mei;
  expect(findPracticeReport()).toBeUndefined();
});

it("tells a relative of the learner's practice, not of their own", async () => {
  // The relative's own history is empty, so the training with module "2" can only come from the
  // learner's records. The age of 41 is the relative's and must not be sent, hence the null
  // profile.
  const { state, mei, makePracticeReport, generateTherapistReport } = open([]);
  state.user = { ...mei, role: "family", age: 41, relatedPatientId: "mother" };
  await makePracticeReport("zh-CN");
  const [request] = generateTherapistReport.mock.calls[0]!;
  expect(request).toMatchObject({ profile: null, trainingLog: [{ module: "2" }] });
});

// The steps build on each other. The history stays empty throughout, yet an unread one is reported
// as such and not as missing data, and a missing user comes before both. The last line shows that
// 403 wins over 500 when a message holds both.
it("says why there is no report", async () => {
  const { state, findPracticeReport, makePracticeReport } = open([]);
  expect(await makePracticeReport("zh-CN").catch(explainFailure)).toBe("noDataForReport");
  state.isOffline = true;
  expect(await makePracticeReport("zh-CN").catch(explainFailure)).toBe("recordsUnread");
  state.user = null;
  expect(await makePracticeReport("zh-CN").catch(explainFailure)).toBe("loginFirstPrompt");
  expect(findPracticeReport).toThrow();
  expect(explainFailure(new Error("500 after 403"))).toBe("invalidApiKeyError");
});

it("says what somebody can't do yet", () => {
  // The empty text is dropped, while the two sentences with a negation must come through
  // unchanged.
  const weaknesses = ["无法完成长句复述", "不能识别部分汉字", ""];
  expect(readReport({ weaknesses }).weaknesses).toEqual(weaknesses.slice(0, 2));
});
