/*
 * Runs the guide's workspace against fake services: each test opens a dashboard of its own, calls
 * its methods and reads the outcome from getState(). Many tests are about order, so a service
 * answer is held back, something else happens meanwhile, and then the answer is let go. Most tests
 * of decisions start from one learner's page with an added task and changed notes, both unsaved,
 * because what must survive or be thrown away is easiest to see there.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { PlanTask, WeeklyPlan } from "@/assessment";
import type { LearnerRecords, UserProfile } from "@/core";
import { createTherapistDashboard } from "./dashboard";
import type { GuideServices } from "./guideServices";
import type { TherapistLearnerEntry } from "./learners";

// Failures provoked below are logged by the dashboard before they become messages. `void` matters:
// vitest takes a function returned from beforeEach for a cleanup, and the spy is a function.
beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));

const learner = (id: string, name: string) => ({ id, name, username: id }) as TherapistLearnerEntry;
const MEI = learner("mei", "林美华");
const GUO = learner("guo", "郭志强");

/**
 * The id carries the learner's name, so plans of two learners differ. The note "慢慢说" marks the
 * stored state; openPlan writes "多休息" over it, which tells edits from stored text.
 */
const planOf = (userId: string): WeeklyPlan => ({
  id: `plan of ${userId}`,
  userId,
  weekStart: "2027-03-02",
  dailyTasks: {},
  aiReport: "",
  approvalStatus: "pending",
  therapistNotes: "慢慢说",
  createdAt: "",
  updatedAt: "",
});

const recordsOf = (id: string): LearnerRecords => ({
  history: [{ id: `training of ${id}` } as LearnerRecords["history"][number]],
  backgroundRecords: [],
  assessmentRecords: [],
});

/** A workspace whose services answer like a good day, unless a test says otherwise. */
const openDashboard = (given: Partial<GuideServices> = {}) =>
  createTherapistDashboard({
    // Services that aren't listed here, such as makeLearnerPlan, come from GUIDE_SERVICES, so a
    // test that reaches them has to bring its own.
    getCurrentUser: () => ({ id: "guide" }) as UserProfile,
    loadTherapistLearners: async () => [MEI, GUO],
    isOwnLearner: async () => true,
    readLearnerRecords: async (id) => recordsOf(id),
    readLearnerPlan: async (id) => planOf(id),
    storePlanReview: async (plan, approvalStatus, therapistNotes) => ({
      ...plan,
      approvalStatus,
      therapistNotes,
    }),
    returnPlan: async () => {},
    // Every task added by addPlanTask gets this same id, which a later test uses to recognise an
    // added task.
    newId: () => "new",
    // Leaving is allowed unless a test answers otherwise. The drafts object is new for each call;
    // the one in GUIDE_SERVICES is shared by the whole module and would carry unsaved edits from
    // test to test.
    confirm: () => true,
    drafts: {},
    ...given,
  });

/** A promise that the test settles itself. */
function later<Value>() {
  // The empty function only satisfies the compiler: a Promise runs its executor at once, so the
  // real resolver is in place before the return.
  let settle: (value: Value) => void = () => {};
  const promise = new Promise<Value>((done) => {
    settle = done;
  });
  return { promise, settle };
}

// Signed out, the loading stops before the learners are asked for. Out of reach, the message
// appears only because no older list is there to keep.
test.each<{ name: string; given: Partial<GuideServices>; listError: string }>([
  { name: "signed out", given: { getCurrentUser: () => null }, listError: "未检测到登录用户" },
  {
    name: "out of reach",
    given: { loadTherapistLearners: () => Promise.reject(new Error("Failed to fetch")) },
    listError: "加载练习者数据失败，请稍后重试",
  },
])("the list says why it is empty: $name", async ({ given, listError }) => {
  const dashboard = openDashboard(given);
  await dashboard.loadTherapistDashboardData();
  expect(dashboard.getState()).toMatchObject({ listError, listLoading: false, learners: [] });
});

test("records that arrive late never stand under another learner's name", async () => {
  const slow = later<LearnerRecords>();
  const dashboard = openDashboard({
    readLearnerRecords: (id) => (id === "mei" ? slow.promise : Promise.resolve(recordsOf(id))),
  });
  // Not awaited, because Mei's records are still held back while Guo's page opens and finishes.
  const openingMei = dashboard.openLearnerDetail(MEI);
  await dashboard.openLearnerDetail(GUO);
  // Mei's answer arrives last. The page now holds another selectedLearner object, so
  // loadPatientDetail writes neither her records nor her loading state.
  slow.settle(recordsOf("mei"));
  await openingMei;
  expect(dashboard.getState()).toMatchObject({
    selectedLearner: GUO,
    detailLoading: false,
    history: [{ id: "training of guo" }],
    plan: { userId: "guo" },
  });
});

test("a plan that the learner makes while the guide waits for it comes in, but never under another name", async () => {
  const readLearnerPlan = vi.fn<GuideServices["readLearnerPlan"]>(async () => null);
  const dashboard = openDashboard({ readLearnerPlan });
  await dashboard.openLearnerDetail(MEI);
  const slow = later<WeeklyPlan>();
  // Only the next read is slow. lookForPlan reads before it first gives way, so it takes this
  // answer, and the opening of Guo falls back to null.
  readLearnerPlan.mockReturnValueOnce(slow.promise);
  const looking = dashboard.lookForPlan();
  await dashboard.openLearnerDetail(GUO);
  slow.settle(planOf("mei"));
  await looking;
  expect(dashboard.getState().plan).toBeNull();

  // The search runs only while no plan is shown, which the line above has just established for
  // Guo. His notes come along with the plan.
  readLearnerPlan.mockResolvedValueOnce(planOf("guo"));
  await dashboard.lookForPlan();
  expect(dashboard.getState()).toMatchObject({ plan: { userId: "guo" }, notesText: "慢慢说" });
});

test("a guide makes the plan of a learner who has none, and its failure is said", async () => {
  const makeLearnerPlan = vi.fn<GuideServices["makeLearnerPlan"]>(async (id) => planOf(id));
  // The first attempt fails; the second falls through to the working implementation.
  makeLearnerPlan.mockRejectedValueOnce(new Error("row-level security"));
  const dashboard = openDashboard({ readLearnerPlan: async () => null, makeLearnerPlan });
  await dashboard.openLearnerDetail(MEI);
  await dashboard.makePlan();
  expect(dashboard.getState()).toMatchObject({
    ...{ plan: null, isMakingPlan: false, error: expect.stringMatching(/^林美华的训练方案没有做出来/) },
  });
  // Deliberately not awaited: the old message has to be gone as soon as the new attempt starts,
  // not when its answer comes.
  const making = dashboard.makePlan();
  expect(dashboard.getState().error).toBe("");
  await making;
  expect(dashboard.getState()).toMatchObject({ plan: { userId: "mei" }, isMakingPlan: false, error: "" });
});

test("records that can't be read don't pass for none, and can be asked for again", async () => {
  // One failed read fails the whole page: the records did arrive, but Promise.all rejects, so the
  // history stays empty beside the error.
  const readLearnerPlan = vi.fn().mockRejectedValueOnce(new Error("no answer")).mockResolvedValue(null);
  const dashboard = openDashboard({ readLearnerPlan });
  await dashboard.openLearnerDetail(MEI);
  expect(dashboard.getState()).toMatchObject({ detailError: "加载练习者数据失败，请稍后重试", history: [] });
  await dashboard.loadPatientDetail("mei");
  // `[{}]` matches a list of exactly one entry with whatever content, so this proves that the
  // records came in.
  expect(dashboard.getState()).toMatchObject({ detailError: "", history: [{}], plan: null });
});

test("a learner who has got another guide doesn't pass for one without records", async () => {
  // All reads succeed and are empty, just as for a new learner. Only isOwnLearner tells the two
  // apart.
  const dashboard = openDashboard({
    isOwnLearner: async () => false,
    readLearnerRecords: async () => ({ history: [], backgroundRecords: [], assessmentRecords: [] }),
    readLearnerPlan: async () => null,
  });
  await dashboard.openLearnerDetail(MEI);
  expect(dashboard.getState().detailError).toMatch(/不由您指导/);
});

/**
 * Opens Mei's page and leaves two unsaved edits: a STORY task on day 0 and new notes. The opening
 * must be finished first, since loading writes the plan and the notes itself and would overwrite
 * them.
 */
async function openPlan(given: Partial<GuideServices> = {}) {
  const dashboard = openDashboard(given);
  await dashboard.openLearnerDetail(MEI);
  dashboard.addPlanTask(0, "STORY");
  dashboard.set({ notesText: "多休息" });
  return dashboard;
}

test.each(["save", "approve", "reject"] as const)(
  "a refused %s is said, and everything stays as edited",
  async (action) => {
    // Both services refuse, so one test body covers storing as well as returning a plan.
    const refuse = () => Promise.reject(new Error("row-level security"));
    const dashboard = await openPlan({ storePlanReview: refuse, returnPlan: refuse });
    const { plan } = dashboard.getState();
    dashboard.requestPlanConfirmation(action);
    await dashboard.confirmPlanAction();
    const state = dashboard.getState();
    expect(state.error).toMatch(/^林美华的练习计划没有/);
    expect(state).toMatchObject({ success: "", runningAction: null, notesText: "多休息" });
    // The very same object, not an equal one: a refused decision may not swap the plan, nor change
    // its status in place, which the last check covers.
    expect(state.plan).toBe(plan);
    expect(plan).toMatchObject({ approvalStatus: "pending", dailyTasks: { 0: [{ gameId: "STORY" }] } });
  },
);

test("whoever is replaced with the page open isn't asked to try again, and sees the learner no more", async () => {
  // The first answers serve the opening; from the second on, the learner belongs to somebody else
  // and the plan can no longer be read. An extra question during the opening would use up the
  // wrong answer.
  const isOwnLearner = vi.fn().mockResolvedValueOnce(true).mockResolvedValue(false);
  const readLearnerPlan = vi.fn().mockResolvedValueOnce(planOf("mei")).mockResolvedValue(null);
  const dashboard = await openPlan({ isOwnLearner, readLearnerPlan });
  dashboard.requestPlanConfirmation("approve");
  await dashboard.confirmPlanAction();
  expect(dashboard.getState()).toMatchObject({
    error: expect.stringMatching(/^林美华现在不由您指导/),
    detailError: expect.stringMatching(/不由您指导/),
    history: [],
    plan: null,
    runningAction: null,
  });
});

test("approving stores the edits, and what is edited meanwhile waits for the next time", async () => {
  // Keeps the storing unfinished for as long as the test needs to press and edit in between.
  const stored = later<void>();
  const storePlanReview = vi.fn<GuideServices["storePlanReview"]>(async (plan, approvalStatus) => {
    await stored.promise;
    return { ...plan, approvalStatus };
  });
  const dashboard = await openPlan({ storePlanReview });
  dashboard.requestPlanConfirmation("approve");
  const approving = dashboard.confirmPlanAction();
  // Confirming does other asynchronous work before it stores. Without this wait the later edit
  // could still slip into the stored plan.
  await vi.waitFor(() => expect(storePlanReview).toHaveBeenCalledOnce());
  // The edited plan, the new status and the edited notes go out, followed by the plan as it was
  // stored when editing began.
  expect(storePlanReview.mock.calls[0]).toMatchObject([
    { dailyTasks: { 0: [{ gameId: "STORY" }] } },
    "approved",
    "多休息",
    { id: "plan of mei" },
  ]);
  // A second press, and one more task.
  dashboard.requestPlanConfirmation("approve");
  // This await has to end although the first storing still hangs; the second press returns without
  // starting or awaiting another one.
  await dashboard.confirmPlanAction();
  dashboard.addPlanTask(1, "AAC_BOARD");
  stored.settle();
  await approving;
  expect(storePlanReview).toHaveBeenCalledOnce();
  // The service answered with a plan that has only day 0. The status is taken from that answer,
  // while the task added meanwhile on day 1 is kept.
  expect(dashboard.getState().plan).toMatchObject({
    approvalStatus: "approved",
    dailyTasks: { 0: [{ gameId: "STORY" }], 1: [{ gameId: "AAC_BOARD" }] },
  });
});

test("nobody leaves unsaved changes without a question, and whoever stays has lost nothing", async () => {
  // No first, then yes. A third question would find the list empty, and the count at the end
  // proves that it isn't asked.
  const answers = [false, true];
  const confirm = vi.fn(() => answers.shift()!);
  const dashboard = await openPlan({ confirm });
  expect(dashboard.closeLearnerDetail()).toBe(false);
  expect(dashboard.getState()).toMatchObject({ selectedLearner: { id: "mei" }, notesText: "多休息" });
  // Agreeing also drops the draft, which is why the reopened page shows the stored notes again.
  expect(dashboard.closeLearnerDetail()).toBe(true);
  await dashboard.openLearnerDetail(MEI);
  expect(dashboard.getState().notesText).toBe("慢慢说");
  // Nothing is changed now.
  expect(dashboard.closeLearnerDetail()).toBe(true);
  expect(confirm).toHaveBeenCalledTimes(2);
});

test.each([
  {
    name: "the changes are there again",
    id: "plan of mei",
    tasks: { 0: [{ gameId: "STORY" }] },
    told: { success: /还在/ },
  },
  {
    name: "of a plan replaced since only the advice",
    id: "next plan",
    tasks: {},
    told: { error: /换了新的练习计划/ },
  },
])("after a sign-out that nobody was asked about $name", async ({ id, tasks, told }) => {
  // One draft store for three dashboards stands for a browser page that outlives the sign-out. The
  // first dashboard is simply abandoned, so nothing drops its draft.
  const drafts = {};
  await openPlan({ drafts });
  // Drafts are kept per signed-in user: another guide who opens the same learner sees the stored
  // notes.
  const other = openDashboard({ drafts, getCurrentUser: () => ({ id: "other guide" }) as UserProfile });
  await other.openLearnerDetail(MEI);
  expect(other.getState().notesText).toBe("慢慢说");

  // The plan's id decides here. With the same id the added task returns; with "next plan" only the
  // notes are carried over, and an error says so.
  const readLearnerPlan = async () => ({ ...planOf("mei"), id });
  const dashboard = openDashboard({ drafts, readLearnerPlan });
  await dashboard.openLearnerDetail(MEI);
  expect(dashboard.getState()).toMatchObject({ notesText: "多休息", plan: { id, dailyTasks: tasks } });
  for (const [kind, text] of Object.entries(told)) {
    expect(dashboard.getState()[kind as "success" | "error"]).toMatch(text);
  }
});

test("a decision that ends after the guide has gone on changes nobody else's plan", async () => {
  const returned = later<void>();
  const dashboard = await openPlan({ returnPlan: () => returned.promise });
  dashboard.requestPlanConfirmation("reject");
  // The return is under way when Guo's page opens. Its end must clear runningAction, yet neither
  // remove Guo's plan nor report success on his page.
  const returning = dashboard.confirmPlanAction();
  await dashboard.openLearnerDetail(GUO);
  returned.settle();
  await returning;
  expect(dashboard.getState()).toMatchObject({ plan: { userId: "guo" }, success: "", runningAction: null });
});

const NEW_TASK = { id: "naming", gameId: "EXPRESSION_NAMING", status: "pending" } as PlanTask;

test.each([
  { name: "on the same day, in the old one's row", id: "plan of mei", action: "save" },
  { name: "on the same day, in the old one's row", id: "plan of mei", action: "reject" },
  { name: "on a later day", id: "next plan", action: "approve" },
] as const)("$action: a plan made anew $name isn't touched unseen", async ({ id, action }) => {
  // In the first two cases the id equals the old plan's and only the tasks differ, so comparing
  // ids alone would miss the replacement.
  const newPlan = { ...planOf("mei"), id, dailyTasks: { 0: [NEW_TASK] } };
  // The opening reads the old plan; every later read, including the one before a decision, finds
  // the new one.
  const readLearnerPlan = vi.fn().mockResolvedValueOnce(planOf("mei")).mockResolvedValue(newPlan);
  const storePlanReview = vi.fn(async (plan: WeeklyPlan) => plan);
  const returnPlan = vi.fn(async () => {});
  const dashboard = await openPlan({ readLearnerPlan, storePlanReview, returnPlan });
  dashboard.requestPlanConfirmation(action);
  await dashboard.confirmPlanAction();
  expect(storePlanReview).not.toHaveBeenCalled();
  expect(returnPlan).not.toHaveBeenCalled();
  expect(dashboard.getState()).toMatchObject({
    error: expect.stringMatching(/^林美华刚换了新的练习计划.*没有保存/),
    success: "",
    plan: newPlan,
    notesText: "多休息",
  });
  // Now the guide has seen it.
  dashboard.requestPlanConfirmation("approve");
  await dashboard.confirmPlanAction();
  // Plan and stored plan are now both the new one: the STORY task added to the old plan isn't
  // carried over, but the guide's notes are.
  expect(storePlanReview).toHaveBeenCalledWith(newPlan, "approved", "多休息", newPlan);
});

test("a guide who edits every task of a plan doesn't take it for another one", async () => {
  const oldPlan = { ...planOf("mei"), dailyTasks: { 0: [NEW_TASK] } };
  const storePlanReview = vi.fn(async (plan: WeeklyPlan) => plan);
  const dashboard = await openPlan({ readLearnerPlan: async () => oldPlan, storePlanReview });
  // Only the added task "new" is left, so the edited plan shares no task with the stored one. The
  // check for a replaced plan must therefore compare against the plan as first read, not as
  // edited.
  dashboard.removePlanTask(0, NEW_TASK.id);
  dashboard.requestPlanConfirmation("save");
  await dashboard.confirmPlanAction();
  expect(dashboard.getState()).toMatchObject({ error: "", plan: { dailyTasks: { 0: [{ id: "new" }] } } });
});

test("a learner opened again while a decision is being stored comes with it, and edits stay", async () => {
  const storing = later<void>();
  // Plays the backend's row: reads return it as it is at that moment, and it changes only once the
  // storing ends.
  let stored = planOf("mei");
  const dashboard = await openPlan({
    readLearnerPlan: async () => stored,
    storePlanReview: async (plan, approvalStatus) => {
      await storing.promise;
      stored = { ...plan, approvalStatus };
      return stored;
    },
  });
  dashboard.requestPlanConfirmation("approve");
  const approving = dashboard.confirmPlanAction();
  // While a decision is running, leaving asks nothing and keeps the draft.
  dashboard.closeLearnerDetail();
  const opening = dashboard.openLearnerDetail(MEI);
  // Everything else has been read by then.
  await new Promise((done) => setTimeout(done));
  // The plan is read only after the decision has ended, so the page is still loading. A plan read
  // now would be the unapproved one.
  expect(dashboard.getState()).toMatchObject({ detailLoading: true, plan: null });
  storing.settle();
  await Promise.all([approving, opening]);
  dashboard.addPlanTask(1, "AAC_BOARD");
  // Gives any late answer a turn of the event loop to arrive, so that one overwriting the new task
  // would be noticed.
  await new Promise((done) => setTimeout(done));
  expect(dashboard.getState().plan).toMatchObject({
    approvalStatus: "approved",
    dailyTasks: { 0: [{ gameId: "STORY" }], 1: [{ gameId: "AAC_BOARD" }] },
  });
});

test("a returned plan is gone, and cancelling changes nothing", async () => {
  const returnPlan = vi.fn(async () => {});
  const dashboard = await openPlan({ returnPlan });
  dashboard.requestPlanConfirmation("reject");
  // Cancelling means clearing the confirmation; confirming afterwards finds nothing to carry out.
  dashboard.set({ confirmation: null });
  await dashboard.confirmPlanAction();
  expect(returnPlan).not.toHaveBeenCalled();
  dashboard.requestPlanConfirmation("reject");
  await dashboard.confirmPlanAction();
  expect(returnPlan).toHaveBeenCalledWith(expect.objectContaining({ userId: "mei" }), "多休息");
  expect(dashboard.getState().plan).toBeNull();
});
