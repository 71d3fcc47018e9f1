/*
 * Runs TodayPlan against a mocked plan service and checks what the learner sees as plans appear,
 * change, fail to load or run out. Each test sets what getTodayTasks answers, renders, and lets
 * pending promises settle inside act. A later change is played by giving the mock a new answer and
 * then moving the fake clock, firing an event or clicking. The last test calls readMinutesOfDay
 * directly.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getAdaptiveLevel, type readHistory, setTrainingLanguage } from "@/core";
import type { ServiceState } from "@/speech";
import { getServices } from "@/speech/services";
import { toLocalDate } from "../plan/dates";
import type { DailyTasks, PlanTask, WeeklyPlan } from "../plan/types";
import { generateWeeklyPlan, getTodayTasks } from "../trainingPlanService";
import TodayPlan from "./TodayPlan";
import { readMinutesOfDay } from "./useTodayMinutes";

// Just the two calls that read and write plans are replaced; the rest of the module, such as the
// day label, stays real.
vi.mock("../trainingPlanService", async (load) => ({
  ...(await load<object>()),
  getTodayTasks: vi.fn(),
  generateWeeklyPlan: vi.fn(),
}));

const READY: ServiceState = { speech: "ready", scores: true, texts: true };
const NOTHING: ServiceState = { speech: "none", scores: false, texts: false };
// vi.mock is hoisted above the constants, so the factory can't use READY; the answer is set in
// beforeEach instead.
vi.mock("@/speech/services", () => ({ getServices: vi.fn(), watchServices: () => () => {} }));

const task = (gameId: string, name: string, status: PlanTask["status"] = "pending"): PlanTask => ({
  ...{ id: name, gameId, name, status },
  ...{ difficulty: 3, duration: 10, priority: 1 },
});

/**
 * The week starts on 28 December 2026, so day "0" is that Monday and day "6" is 3 January 2027.
 * The cast allows for fields that these tests leave out.
 */
const makePlan = (dailyTasks: DailyTasks, approvalStatus: WeeklyPlan["approvalStatus"] = "approved") =>
  ({ id: "plan", userId: "mei", weekStart: "2026-12-28", dailyTasks, approvalStatus }) as WeeklyPlan;

/**
 * Sets the answer for reads from now on. Called again after the render, it plays a change made
 * elsewhere, which the page notices at its next read.
 */
const today = (plan: WeeklyPlan | null) =>
  vi.mocked(getTodayTasks).mockResolvedValue({ tasks: plan?.dailyTasks[0] ?? [], plan, dayIndex: 0 });

const onOpen = vi.fn();
/**
 * The empty act lets the mocked read resolve and the page render its result before the test looks
 * at it.
 */
async function openPlan(plan: WeeklyPlan | null) {
  today(plan);
  render(<TodayPlan userId="mei" onOpen={onOpen} />);
  await act(async () => {});
}

beforeEach(() => {
  // With fake timers the page's repeated checks run when a test advances the clock, not while it
  // waits.
  vi.useFakeTimers();
  vi.clearAllMocks();
  setTrainingLanguage("mandarin");
  // Clearing the mocks forgets their calls, not their answers, so READY is set again here after a
  // test that used NOTHING.
  vi.mocked(getServices).mockReturnValue(READY);
});
afterEach(() => {
  // Unmounting comes first, while the fake clock is still in place, so that the page's timers are
  // cleared by the same clock that started them.
  cleanup();
  vi.useRealTimers();
});

const STORY = task("STORY", "寓言故事");

// An empty today counts as free when another day has a task that can be opened. YOGA is no known
// training, so a plan with that alone is treated like one without tasks.
test.each([
  { name: "no plan", plan: null, isFree: false },
  { name: "a returned plan", plan: makePlan({ "0": [STORY] }, "rejected"), isFree: false },
  { name: "a plan without a task on any day", plan: makePlan({ "0": [] }), isFree: false },
  { name: "a plan of invented trainings", plan: makePlan({ "0": [task("YOGA", "瑜伽")] }), isFree: false },
  {
    name: "a free day in a plan with tasks on others",
    plan: makePlan({ "0": [], "3": [STORY] }),
    isFree: true,
  },
])("$name: a new plan can be made unless today is only free", async ({ plan, isFree }) => {
  await openPlan(plan);
  expect(screen.queryByText("今天没有安排训练，好好休息。") !== null).toBe(isFree);
  expect(screen.queryByRole("button", { name: "AI 训练建议" }) !== null).toBe(!isFree);
});

test.each([
  { name: "that the guide returned", plan: makePlan({ "0": [STORY] }, "rejected") },
  { name: "that the guide left without tasks", plan: makePlan({}, "therapist_modified") },
])("the advice in a plan $name is read, and heeded by the next one", async ({ plan }) => {
  // The same two fields are expected back as the second argument of generateWeeklyPlan: that is
  // how the advice reaches the next plan.
  const advice = { therapistNotes: "少一点阅读", therapistId: "guide" };
  await openPlan({ ...plan, ...advice });
  screen.getByText("少一点阅读");
  vi.mocked(generateWeeklyPlan).mockResolvedValue(makePlan({ "0": [STORY] }, "pending"));
  fireEvent.click(screen.getByRole("button", { name: "AI 训练建议" }));
  await act(async () => {});
  expect(generateWeeklyPlan).toHaveBeenCalledWith("mei", advice);
});

test("where nobody writes plans, nothing promises an AI", async () => {
  // Set before the render, because the wording of the card depends on it from the start.
  vi.mocked(getServices).mockReturnValue(NOTHING);
  await openPlan(null);
  vi.mocked(generateWeeklyPlan).mockResolvedValue(makePlan({ "0": [STORY] }, "auto_approved"));
  expect(screen.queryByText(/AI/)).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "制定训练方案" }));
  await act(async () => {});
  screen.getByRole("button", { name: /寓言故事/ });
});

test("a plan that the learner made on another device shows by itself", async () => {
  await openPlan(null);
  today(makePlan({ "0": [STORY] }));
  // No click and no event: half a minute on the clock is enough for the page to read again.
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  screen.getByRole("button", { name: /寓言故事/ });
  // A plan seen for the first time is no decision, even though it is already approved, so no
  // banner appears.
  expect(screen.queryByText(/^指导者意见/)).toBeNull();
});

test("while the backend is silent, the plan is the one that this device knows", () => {
  // A promise that never settles keeps the backend's answer out, so whatever shows must come from
  // the device.
  vi.mocked(getTodayTasks).mockReturnValue(new Promise(() => {}));
  // The week starts today, which makes day "0" the current day whenever the test runs.
  const plan = { ...makePlan({ "0": [STORY] }), weekStart: toLocalDate(new Date()) };
  // The entry before the real plan has a date that is none and no tasks; it must not keep the
  // right one from being found.
  localStorage.setItem("aphasia_weekly_plans", JSON.stringify([{ userId: "mei", weekStart: "x" }, plan]));
  render(<TodayPlan userId="mei" onOpen={onOpen} />);
  // The first render has already read the store. Clearing it ahead of the checks keeps the plan
  // out of later tests even if one of them throws.
  localStorage.clear();
  screen.getByRole("button", { name: /寓言故事/ });
  // Nobody who has practised today reads that it was no minute, just because nothing is read yet.
  expect(screen.queryByText(/已累计\s*0/)).toBeNull();
});

test("a plan that can't be read is not missing: nothing offers a new one, and it shows once the backend is back", async () => {
  // The plan is null just as when there is none; isUnread alone tells the two apart.
  vi.mocked(getTodayTasks).mockResolvedValue({ tasks: [], plan: null, dayIndex: 0, isUnread: true });
  render(<TodayPlan userId="mei" onOpen={onOpen} />);
  await act(async () => {});
  screen.getByText("打不开训练方案。请检查网络，再试一次。");
  expect(screen.queryByText(/尚未制定/)).toBeNull();
  today(makePlan({ "0": [STORY] }));
  // The online event triggers the new read at once, without the clock being moved.
  await act(async () => void window.dispatchEvent(new Event("online")));
  screen.getByRole("button", { name: /寓言故事/ });
});

test("on a page left open over midnight the plan's eighth day offers a new plan", async () => {
  // Half a minute before the end of the plan's seventh day. Forty seconds later it is 00:00:10 on
  // 4 January, seven days after the week's start, so the plan has run out.
  vi.setSystemTime(new Date(2027, 0, 3, 23, 59, 30));
  vi.mocked(getTodayTasks).mockResolvedValue({
    ...{ tasks: [STORY], plan: makePlan({ "6": [STORY] }), dayIndex: 6 },
  });
  render(<TodayPlan userId="mei" onOpen={onOpen} />);
  await act(async () => {});
  screen.getByText(/^第7天/);
  today(null);
  await act(() => vi.advanceTimersByTimeAsync(40_000));
  screen.getByRole("button", { name: "AI 训练建议" });
});

test("a plan that the guide has filled meanwhile is shown, not written anew", async () => {
  await openPlan(makePlan({}));
  // The guide's version is in place before the click but not yet on the page. The click has to
  // read the plan again first and, finding tasks, must not go on to generateWeeklyPlan.
  today(makePlan({ "0": [STORY] }, "therapist_modified"));
  fireEvent.click(screen.getByRole("button", { name: "AI 训练建议" }));
  await act(async () => {});
  screen.getByRole("button", { name: /寓言故事/ });
  expect(generateWeeklyPlan).not.toHaveBeenCalled();
});

test("a task opens its training at the plan's level, under its name in the page's script", async () => {
  setTrainingLanguage("cantonese");
  await openPlan(
    makePlan({ "0": [task("SPEECH_TONE", "声调训练"), task("STORY", "寓言故事", "completed")] }),
  );
  // One of two tasks is completed, so the share is 1 / 2 * 100 = 50.
  screen.getByText("進度： 1/2 完成");
  screen.getByText("50%");
  fireEvent.click(screen.getByRole("button", { name: /聲調訓練/ }));
  expect(onOpen).toHaveBeenCalledWith("SPEECH_TONE");
  // The level is looked up under the Simplified name although the button shows the Traditional
  // one: the script on screen must not change where the level is kept.
  expect(getAdaptiveLevel("声调训练")).toBe(3);
});

test("the guide's decision shows within half a minute, with a notice for five seconds", async () => {
  await openPlan(makePlan({ "0": [STORY] }, "pending"));
  screen.getByText("待审核");
  // A change from pending to approved between two reads is what counts as a decision. The badge
  // stays afterwards; the banner goes after five seconds.
  today(makePlan({ "0": [STORY] }, "approved"));
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  screen.getByText("已批准");
  screen.getByText("指导者意见：已批准");
  await act(() => vi.advanceTimersByTimeAsync(5000));
  expect(screen.queryByText("指导者意见：已批准")).toBeNull();

  today(makePlan({ "0": [STORY] }, "rejected"));
  // A plan returned later takes the tasks away at the next read and brings back the button for a
  // new one.
  await act(() => vi.advanceTimersByTimeAsync(30_000));
  screen.getByRole("button", { name: "AI 训练建议" });
});

test("the minutes of today are those of the learner's own calendar day", async () => {
  vi.stubEnv("TZ", "Asia/Hong_Kong");
  const read = vi.fn<typeof readHistory>(async () => ({ records: [], isUnread: false }));
  // Hong Kong is eight hours ahead of UTC, so 16:30Z on the 23rd is 00:30 on the 24th there. That
  // day runs from 16:00Z on the 23rd to a millisecond before 16:00Z on the 24th.
  expect(await readMinutesOfDay(new Date("2026-12-23T16:30:00Z"), read)).toBe(0);
  vi.unstubAllEnvs();
  expect(read).toHaveBeenCalledWith({
    dateFrom: "2026-12-23T16:00:00.000Z",
    dateTo: "2026-12-24T15:59:59.999Z",
  });
  // No records and no answer from the backend must give undefined, not the 0 of a day that is
  // known to be empty.
  read.mockResolvedValue({ records: [], isUnread: true });
  expect(await readMinutesOfDay(new Date(), read)).toBeUndefined();
});
