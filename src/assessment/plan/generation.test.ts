/*
 * Runs generateWeeklyPlan with a fixed clock, a scripted backend and a mocked plan writer, then
 * checks the plan that it answers and saves. openGeneration builds the function, while history,
 * services and the writer's reply are shared variables: beforeEach resets them, and a test changes
 * them before it generates. The cases cover odd replies, the summary of the last week, the guide's
 * approval, and the tasks and levels that follow the rules when the writer gives no plan.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type BackendClient, setAdaptiveLevel, type TrainingHistoryRecord, type UserProfile } from "@/core";
import type { ServiceState } from "@/speech";
import { findArea } from "../home/findArea";
import { createPlanGeneration } from "./generation";
import type { WeeklyPlan } from "./types";

/**
 * Noon by local time. The last week's window opens at midnight seven days earlier, so it reaches
 * back 7 * 24 + 12 hours from here.
 */
const NOW = new Date(2026, 11, 24, 12).getTime();
const HOUR = 3_600_000;

const record = (module: string, hoursAgo: number, totalScore?: number, difficultyLevel?: number) =>
  ({
    module,
    date: new Date(NOW - hoursAgo * HOUR).toISOString(),
    totalScore,
    difficultyLevel,
  }) as TrainingHistoryRecord;

const writePlan = vi.fn();
const savePlan = vi.fn(async () => {});
let history: TrainingHistoryRecord[];
let services: ServiceState;

/** A learner in local mode; with a guide, the backend knows that and nothing else. */
function openGeneration(guide?: { rowId: string; userId?: string }) {
  // Other tables answer with no rows, so even with a guide the profile and the medical record come
  // from the fallbacks.
  const rows: Record<string, object[]> = {
    patient_therapist_relations: guide ? [{ therapist_id: guide.rowId }] : [],
    therapists: guide?.userId ? [{ user_id: guide.userId }] : [],
  };
  const from = (table: string) => {
    const answer = { data: rows[table] ?? [], error: null };
    // A promise with the query builder's methods attached: it can be awaited for all rows, as
    // findGuide does with the relations, or chained further. Filters return the same object and
    // don't narrow the answer.
    const query: object = Object.assign(Promise.resolve(answer), {
      ...{ select: () => query, eq: () => query, order: () => query, limit: () => query },
      ...{
        throwOnError: () => query,
        maybeSingle: async () => ({ ...answer, data: answer.data[0] ?? null }),
      },
    });
    return query;
  };
  return createPlanGeneration(
    { savePlan, getWeekPlan: async () => null },
    {
      client: { from } as unknown as BackendClient,
      isBackendConfigured: guide !== undefined,
      now: () => NOW,
      // Being signed in as `mei` matters twice: her profile is taken from here, and only her
      // levels may come from the device.
      getCurrentUser: () => ({ id: "mei", name: "梅", age: 60, stage: "中期" }) as UserProfile,
      getMedicalRecords: async () => [],
      // ISO times in UTC sort as texts in the order of time. The search for earlier levels gives
      // no dateFrom, and the empty text then lets every record through.
      getPatientHistory: async (_, { dateFrom = "" } = {}) => history.filter(({ date }) => date >= dateFrom),
      generatePersonalizedWeeklyPlan: writePlan,
      knowServices: async () => services,
    },
  );
}

beforeEach(() => {
  // Clearing forgets the calls but keeps what a mock answers, so the writer's reply has to be set
  // again below.
  vi.clearAllMocks();
  history = [];
  services = { speech: "ready", scores: false, texts: true };
  writePlan.mockResolvedValue({ dailyTasks: { "0": [{ gameId: "STORY" }] }, aiReport: "好" });
});

test.each([
  {
    name: "what is missing gets a value, and the catalogue's name",
    reply: [{ gameId: "SPEECH_TONE" }],
    tasks: [{ name: "声调训练", difficulty: 1, duration: 10, priority: 1, status: "pending" }],
  },
  {
    name: "numbers written as texts count, impossible ones don't",
    reply: [{ gameId: "STORY", difficulty: "3", duration: "十分钟", priority: -2 }],
    tasks: [{ difficulty: 3, duration: 10, priority: 1 }],
  },
  {
    name: "numbers with their unit count",
    reply: [{ gameId: "STORY", difficulty: "L2", duration: "15 分钟" }],
    tasks: [{ difficulty: 2, duration: 15 }],
  },
  {
    name: "a level above the catalogue's range stays for the guide to see",
    reply: [{ gameId: "STORY", difficulty: 9 }],
    tasks: [{ difficulty: 9 }],
  },
  {
    name: "an invented training is left out, and an invented name",
    reply: [{ gameId: "EXPRESSION_REPETITION" }, { gameId: "STORY", name: "抱歉，无法安排。" }],
    tasks: [{ name: "寓言故事", priority: 1 }],
  },
  {
    name: "what is no task is left out",
    reply: [null, "STORY", { gameId: "STORY" }],
    tasks: [{ gameId: "STORY", priority: 1 }],
  },
  { name: "a day that is no list has no tasks", reply: { gameId: "STORY" }, tasks: undefined },
])("odd replies: $name", async ({ reply, tasks }) => {
  // Day 1 holds a proper task so that the plan isn't refused as empty when day 0 yields nothing;
  // otherwise the rules would fill day 0 and hide the result.
  writePlan.mockResolvedValue({ dailyTasks: { "0": reply, "1": [{ gameId: "STORY" }], note: [] } });
  const { dailyTasks } = await openGeneration()("mei");
  // Undefined means that the day has no entry at all, which differs from an empty list. The
  // generated id is left unchecked.
  expect(dailyTasks[0]).toEqual(tasks?.map((task) => expect.objectContaining(task)));
});

// A 7 without a 0 marks a count from one, so 1, 2, 7 become 0, 1, 6. With a 0 present nothing
// shifts, and 7 falls off the end.
test.each([
  { name: "from one", days: [1, 2, 7], planned: ["0", "1", "6"] },
  { name: "past the last", days: [0, 6, 7], planned: ["0", "6"] },
  { name: "in words", days: ["第1天", "第2天", "第7天"], planned: ["0", "1", "6"] },
])("every planned day comes when the writer counts $name", async ({ days, planned }) => {
  writePlan.mockResolvedValue({
    dailyTasks: Object.fromEntries(days.map((day) => [day, [{ gameId: "STORY" }]])),
  });
  expect(Object.keys((await openGeneration()("mei")).dailyTasks)).toEqual(planned);
});

test("the plan starts today, and its writer learns how the last week went, from its first morning on", async () => {
  // Both spellings of the naming training are counted together: (80 + 71) / 2 = 75.5, rounded to
  // 76, with level 2 from the newer record. The unscored tone training still appears, with 0
  // sessions and level 1. Of the two oldest records, 11 hours past the seven days is 1 a.m. on the
  // first day and counts; 13 hours is the evening before and doesn't, or the average would be 54.
  history = [
    record("图片命名", 1, 80, 2),
    record("声调训练", 2),
    record("圖片命名", 30, 71, 1),
    // The plan before began with this one, early on its first day.
    record("寓言故事", 7 * 24 + 11, 60, 1),
    record("图片命名", 7 * 24 + 13, 10, 5),
  ];
  const plan = await openGeneration()("mei", { therapistNotes: "多听" });
  expect(plan).toMatchObject({ weekStart: "2026-12-24", approvalStatus: "auto_approved", aiReport: "好" });
  // toMatchObject overlooks surplus fields, so the absence of the learner's name has to be asked
  // for explicitly.
  expect(writePlan.mock.calls[0]![0]).toMatchObject({
    profile: expect.not.objectContaining({ name: expect.anything() }),
    medicalRecord: null,
    therapistNotes: "多听",
    currentWeekStart: "2026-12-24",
    lastWeekSummary: [
      { module: "EXPRESSION_NAMING", sessionsCount: 2, avgScore: 76, lastDifficulty: 2 },
      { module: "SPEECH_TONE", sessionsCount: 0, avgScore: 0, lastDifficulty: 1 },
      { module: "STORY", sessionsCount: 1, avgScore: 60, lastDifficulty: 1 },
    ],
  });
  expect(savePlan).toHaveBeenCalledWith(plan);
});

test.each([
  { name: "by user id", guide: { rowId: "row-1", userId: "guide-1" }, therapistId: "guide-1" },
  { name: "by the relation when the guide has no row", guide: { rowId: "guide-2" }, therapistId: "guide-2" },
])("a learner's plan waits for the guide, named $name", async ({ guide, therapistId }) => {
  // Having a guide is what makes the plan pending; whether the guide's row is found only changes
  // which id is stored.
  expect(await openGeneration(guide)("mei")).toMatchObject({ approvalStatus: "pending", therapistId });
});

test("advice that is handed on keeps its writer, and the plan waits for the present guide", async () => {
  const generate = openGeneration({ rowId: "row-1", userId: "guide-1" });
  // A given therapistId counts only together with notes. The second call has none, so the id comes
  // from the relation again.
  expect(await generate("mei", { therapistNotes: "多听", therapistId: "stand-in" })).toMatchObject({
    ...{ approvalStatus: "pending", therapistNotes: "多听", therapistId: "stand-in" },
  });
  expect(await generate("mei", { therapistId: "stand-in" })).toMatchObject({ therapistId: "guide-1" });
});

/**
 * The mocked writer's own reports don't begin this way, so a match shows that the rules made the
 * plan.
 */
const RULED = expect.stringMatching(/^这份方案按固定规则制定/);
const listTasks = (plan: WeeklyPlan) => Object.values(plan.dailyTasks).flat();

// A list without tasks ends like a rejected call: askPlanWriter answers undefined for both, and
// the apology must not survive as the plan's report.
test.each([
  { name: "apologises", reply: { dailyTasks: { "0": [] }, aiReport: "抱歉，我无法生成方案。" } },
  { name: "fails", reply: new Error("503") },
])("when the plan writer $name, the week follows the rules", async ({ reply }) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  if (reply instanceof Error) writePlan.mockRejectedValue(reply);
  else writePlan.mockResolvedValue(reply);
  const plan = await openGeneration({ rowId: "row-1", userId: "guide-1" })("mei");
  expect(plan).toMatchObject({ aiReport: RULED, approvalStatus: "pending", therapistId: "guide-1" });
  expect(savePlan).toHaveBeenCalledWith(plan);
});

test.each([
  { speech: "ready", areas: 5, without: ["WRITING_FREE", "SPEECH_ORAL_MOTOR"] },
  { speech: "coming", areas: 5, without: ["WRITING_FREE"] },
  { speech: "none", areas: 3, without: ["WRITING_FREE", "EXPRESSION_NAMING", "SPEECH_TONE"] },
] as const)(
  "without a plan writer, and speech $speech, each day has five different tasks of $areas areas that can be judged",
  async ({ speech, areas, without }) => {
    // Without texts the writer isn't asked, and the rules receive the same services, so only the
    // speech setting varies between the cases.
    services = { speech, scores: false, texts: false };
    const plan = await openGeneration()("mei");
    expect(writePlan).not.toHaveBeenCalled();
    expect(Object.keys(plan.dailyTasks)).toHaveLength(7);
    for (const day of Object.values(plan.dailyTasks)) {
      const views = day.map(({ gameId }) => gameId);
      expect(new Set(views).size).toBe(5);
      // Fewer areas don't mean fewer tasks: without speech, five different trainings still have to
      // come from three areas.
      expect(new Set(views.map(findArea)).size).toBe(areas);
      for (const view of without) expect(views).not.toContain(view);
    }
  },
);

// The bounds are inclusive: 79 and 21 average exactly 50, which keeps the level, and that level is
// the newest record's 2, not the older 4. A record 400 hours old lies outside the last week, so
// only the search through earlier trainings finds its level.
test.each([
  { name: "80 and more: one level up", week: [record("图片命名", 1, 80, 2)], level: 3 },
  {
    name: "from 50 on: the same",
    week: [record("圖片命名", 1, 79, 2), record("图片命名", 2, 21, 4)],
    level: 2,
  },
  { name: "under 50: one down", week: [record("图片命名", 1, 49, 2)], level: 1 },
  { name: "never below the lowest", week: [record("图片命名", 1, 0, 1)], level: 1 },
  { name: "never above the highest", week: [record("图片命名", 1, 100, 5)], level: 5 },
  { name: "not done last week: where it was left", week: [record("图片命名", 400, 100, 4)], level: 4 },
  { name: "never done: the lowest", week: [], level: 1 },
  {
    name: "the device remembers better than the records",
    week: [record("图片命名", 400, 100, 4)],
    kept: 5,
    level: 5,
  },
  { name: "a guide's device remembers the guide's own", week: [], kept: 5, learner: "guo", level: 1 },
])("the level by the rules, $name", async ({ week, kept, learner = "mei", level }) => {
  services.texts = false;
  history = week;
  // A level kept by one case would otherwise decide the next.
  localStorage.clear();
  // Levels are kept under a key of their own, which differs from the module name in the records.
  if (kept) setAdaptiveLevel("命名训练", kept);
  // For `guo` the signed-in user is somebody else, so the kept 5 is ignored and the level stays 1.
  const tasks = listTasks(await openGeneration()(learner));
  expect(tasks.find(({ gameId }) => gameId === "EXPRESSION_NAMING")).toMatchObject({ difficulty: level });
});
