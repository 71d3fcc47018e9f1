/*
 * Checks how weekly plans travel between a learner's device, the backend and the guide, and how
 * finished trainings are ticked off in them. `openPlans` puts the plan store, its progress and its
 * review on top of a device, with a `state` that sets the clock, the connection and whether plans
 * can be read. A typical test cuts the learner off, changes something, restores the connection and
 * then looks from both sides. Each test signs up a new learner, so plans don't mix although the
 * guide is the same person throughout.
 */
import { expect, test } from "vitest";
import { createPlanProgress } from "../../src/assessment/plan/planProgress";
import { createPlanReview } from "../../src/assessment/plan/planReview";
import { createPlanStore } from "../../src/assessment/plan/planStore";
import type { PlanTask, WeeklyPlan } from "../../src/assessment/plan/types";
import { AUTH_SESSION_KEY, createBackendClient } from "../../src/core";
import { type Device, newcomer, openDevice } from "./device";
import { provideServer } from "./provideServer";

const DAY = 86_400_000;
/** Noon in UTC is the same calendar day wherever tests run. */
const FRIDAY = Date.parse("2027-03-05T12:00:00Z");

const server = provideServer();

/** The plans as one signed-in person's device sees them. */
function openPlans(device: Device) {
  // The functions below read this object at each call, so a change by a test takes effect at once.
  const state = { now: FRIDAY, isOnline: true, canReadPlans: true };
  const send: typeof fetch = async (input, init) => {
    // Without `canReadPlans` only reading the plans fails. Writing still works, which is what
    // makes an outdated copy on the device dangerous to newer plans.
    const readsPlans = (init?.method ?? "GET") === "GET" && String(input).includes("aphasia_training_plans");
    if (!state.isOnline || (readsPlans && !state.canReadPlans)) throw new TypeError("Failed to fetch");
    return fetch(input, init);
  };
  // Has a client of its own over the device's store: it shares the session, but obeys `state` here
  // and not the device's `connection`.
  const store = createPlanStore({
    client: createBackendClient(server.origin, server.publicKey, device.store, send),
    isBackendConfigured: true,
    store: device.store,
    now: () => state.now,
    accounts: { hasValidSession: async () => state.isOnline },
  });
  return { state, ...store, ...createPlanProgress(store), ...createPlanReview(store) };
}

/**
 * Opens a new device with empty storage each time, so what the guide sees must have come from the
 * backend.
 */
async function openGuide() {
  const device = openDevice(server);
  const { username, password } = server.accounts.guide;
  await device.loginUser(username, password);
  return openPlans(device);
}

/** A new learner, followed by the guide unless said otherwise. */
async function openLearner({ hasGuide = true, device = openDevice(server) } = {}) {
  const { user } = await device.registerUser(newcomer("mei"));
  const { guide } = server.accounts;
  if (hasGuide) {
    // The relation holds the id of the guide's row in `therapists`, looked up by user id, whereas
    // the plans carry the user id itself.
    await server.sql(
      `insert into public.patient_therapist_relations (patient_id, therapist_id)
       select $1, id from public.therapists where user_id = $2`,
      [user!.id, guide.id],
    );
  }
  const userId = user!.id;
  // Without a guide the plan has no `therapistId` and counts as approved from the start.
  return { userId, makePlan: planMaker(userId, hasGuide ? guide.id : undefined), plans: openPlans(device) };
}

const task = (gameId: string): PlanTask => ({
  id: crypto.randomUUID(),
  gameId,
  name: gameId,
  difficulty: 1,
  duration: 10,
  priority: 1,
  status: "pending",
});

/**
 * Today and tomorrow get the same games, but `task` runs separately for each day, so every task
 * has its own id.
 */
const planMaker =
  (userId: string, therapistId: string | undefined) =>
  (...gameIds: string[]): WeeklyPlan => ({
    id: crypto.randomUUID(),
    userId,
    weekStart: "2027-03-05",
    dailyTasks: { "0": gameIds.map(task), "1": gameIds.map(task) },
    aiReport: "",
    approvalStatus: therapistId ? "pending" : "auto_approved",
    therapistId,
    createdAt: new Date(FRIDAY).toISOString(),
    updatedAt: new Date(FRIDAY).toISOString(),
  });

/**
 * Gives undefined when there is no plan or no such day, so a missing plan fails the comparison and
 * doesn't pass as an empty one.
 */
const statuses = (plan: WeeklyPlan | null, day = 0) => plan?.dailyTasks[day]?.map((one) => one.status);

test("a plan is current on its first day and the six days after it", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("STORY"));
  // Pairs of days after the start and the expected index. The plan covers days 0 to 6; on the day
  // before and on day 7 there is none.
  for (const [day, dayIndex] of [
    [-1, null],
    [0, 0],
    [6, 6],
    [7, null],
  ] as const) {
    plans.state.now = FRIDAY + day * DAY;
    const { plan, dayIndex: found } = await plans.getTodayTasks(userId);
    // Without a plan the index says nothing, so it is replaced by null.
    expect(plan ? found : null, `day ${day}`).toBe(dayIndex);
  }
});

test("a plan that a guide has made reaches the learner, but never replaces one that the learner has", async () => {
  const { plans, makePlan, userId } = await openLearner();
  const guide = await openGuide();
  await guide.storeNewPlan(makePlan("STORY"));
  const made = await plans.getCurrentPlan(userId);
  expect(made).toMatchObject({ approvalStatus: "pending", dailyTasks: { 0: [{ gameId: "STORY" }] } });
  await guide.storeNewPlan(makePlan("SPEECH_TONE"));
  // Compares the tasks with their ids, so even a new plan with the same games would be noticed.
  expect(await plans.getCurrentPlan(userId)).toMatchObject({ dailyTasks: made!.dailyTasks });

  // A returned one makes room, and leaves its advice.
  await guide.returnPlan(made!, "多听");
  expect(await guide.readAdvice(userId)).toEqual({
    therapistNotes: "多听",
    therapistId: server.accounts.guide.id,
  });
  // The same call that changed nothing before succeeds now, because the first plan was returned.
  await guide.storeNewPlan(makePlan("SPEECH_TONE"));
  expect(await plans.getCurrentPlan(userId)).toMatchObject({
    ...{ approvalStatus: "pending", dailyTasks: { 0: [{ gameId: "SPEECH_TONE" }] } },
  });
});

test("when the plan can't be read, the copy on the learner's device overwrites nothing", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("STORY"));
  const guide = await openGuide();
  const edited = (await guide.getCurrentPlan(userId))!;
  edited.dailyTasks["0"]!.push(task("SPEECH_TONE"));
  // The backend now has two tasks and the guide's notes, while the learner's device still holds
  // the plan with one task.
  await guide.savePlan({ ...edited, approvalStatus: "therapist_modified", therapistNotes: "慢慢说" });

  plans.state.canReadPlans = false;
  // The pending status shows that this is the device's copy. Writes would get through at this
  // moment, so the next read checks that the old copy didn't replace the guide's version.
  expect(await plans.getCurrentPlan(userId)).toMatchObject({ approvalStatus: "pending" });
  plans.state.canReadPlans = true;
  const read = await plans.getCurrentPlan(userId);
  expect(read).toMatchObject({ approvalStatus: "therapist_modified", therapistNotes: "慢慢说" });
  expect(statuses(read)).toHaveLength(2);
});

test("a plan made without a connection reaches the backend later", async () => {
  const { plans, makePlan, userId } = await openLearner();
  plans.state.isOnline = false;
  await plans.savePlan(makePlan("STORY"));
  plans.state.isOnline = true;
  // This read is the first contact after the connection returned, and it is what has to send the
  // plan on.
  const plan = await plans.getCurrentPlan(userId);
  expect((await (await openGuide()).getCurrentPlan(userId))?.id).toBe(plan!.id);
});

test("a plan that the guide returned stays away and makes room for a new one", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("STORY"));
  const guide = await openGuide();
  const { id } = (await guide.getCurrentPlan(userId))!;
  await guide.updatePlanApproval(id, "rejected", "太多了");
  await guide.clearPlan(id, userId);

  expect(await plans.getCurrentPlan(userId)).toMatchObject({ approvalStatus: "rejected" });
  // Work on a returned plan must not send it back to the guide, who goes on seeing none.
  await plans.markModuleCompleted(userId, "寓言故事");
  expect(await guide.getCurrentPlan(userId)).toBeNull();
  await plans.savePlan(makePlan("SPEECH_TONE"));
  expect(await guide.getCurrentPlan(userId)).toMatchObject({ approvalStatus: "pending" });
});

test.each([
  { name: "on the same day", days: 0 },
  { name: "on a later day", days: 2 },
])("a plan made without a connection $name takes the place of the returned one", async ({ days }) => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("STORY"));
  const guide = await openGuide();
  await guide.updatePlanApproval((await guide.getCurrentPlan(userId))!.id, "rejected", "太多了");
  expect(await plans.getCurrentPlan(userId)).toMatchObject({ approvalStatus: "rejected" });

  // Both clocks move together, or the guide would look for a plan of another day than the
  // learner's.
  guide.state.now = plans.state.now = FRIDAY + days * DAY;
  plans.state.isOnline = false;
  // Gives 2027-03-05 or 2027-03-07. The day is a single digit after the zero, so `days` can be 4
  // at most.
  const next = { ...makePlan("SPEECH_TONE"), weekStart: `2027-03-0${5 + days}` };
  // `makePlan` dates every plan to Friday. The moved clock gives this one its real age, which is
  // later than the returned plan's in the second case.
  await plans.savePlan({ ...next, createdAt: new Date(plans.state.now).toISOString() });
  await plans.markModuleCompleted(userId, "声调训练");
  plans.state.isOnline = true;
  // The tick made offline has to survive the sending, along with the new plan itself.
  expect(statuses(await plans.getCurrentPlan(userId))).toEqual(["completed"]);
  expect(await guide.getCurrentPlan(userId)).toMatchObject({
    approvalStatus: "pending",
    dailyTasks: { 0: [{ gameId: "SPEECH_TONE", status: "completed" }] },
  });
});

test("a returned plan whose answer got lost isn't sent again", async () => {
  const { plans, makePlan, userId } = await openLearner();
  const plan = makePlan("STORY");
  // Saves a copy, so that `plan` keeps its first fields for the second save below.
  await plans.savePlan({ ...plan });
  const guide = await openGuide();
  await guide.updatePlanApproval((await guide.getCurrentPlan(userId))!.id, "rejected", "太多了");
  plans.state.isOnline = false;
  // Saving the same id offline leaves the device as if the answer to the first save had been lost.
  // The guide's rejection must then win over this unsent copy.
  await plans.savePlan(plan);
  plans.state.isOnline = true;
  expect(await plans.getCurrentPlan(userId)).toMatchObject({ approvalStatus: "rejected" });
});

test("each saved training ticks off one task of today, also two at once", async () => {
  const { plans, makePlan, userId } = await openLearner({ hasGuide: false });
  await plans.savePlan(makePlan("SPEECH_TONE", "STORY", "SPEECH_TONE"));
  // No task in the plan belongs to this training, so it ticks off nothing. The next one, in
  // traditional characters, takes the first of the two SPEECH_TONE tasks.
  await plans.markModuleCompleted(userId, "看图说话");
  await plans.markModuleCompleted(userId, "聲調訓練");
  expect(statuses(await plans.getCurrentPlan(userId))).toEqual(["completed", "pending", "pending"]);
  // One SPEECH_TONE and one STORY are left for three trainings. Ticking at the same time must not
  // lose either, and the surplus training must not reach into tomorrow's tasks, which the last
  // check covers.
  await Promise.all([
    plans.markModuleCompleted(userId, "SPEECH_TONE"),
    plans.markModuleCompleted(userId, "声调训练"),
    plans.markModuleCompleted(userId, "寓言故事"),
  ]);
  const plan = await plans.getCurrentPlan(userId);
  expect(statuses(plan)).toEqual(["completed", "completed", "completed"]);
  expect(statuses(plan, 1)).toEqual(["pending", "pending", "pending"]);
});

test("a training ticks off one task, however many tabs and devices say so, at once or later", async () => {
  const device = openDevice(server);
  const { plans, makePlan, userId } = await openLearner({ device });
  await plans.savePlan(makePlan("STORY", "STORY", "STORY"));
  const phone = openDevice(server);
  // Hands over only the session: the phone belongs to the same person but has no copy of the plan.
  phone.store.setItem(AUTH_SESSION_KEY, device.store.getItem(AUTH_SESSION_KEY)!);
  // The learner's first tab, a second tab on the same storage, and another device.
  const all = [plans, openPlans(device), openPlans(phone)];
  const tick = (tab: typeof plans, recordId: string) =>
    tab.markModuleCompleted(userId, "寓言故事", undefined, recordId);
  await Promise.all(all.map((tab) => tick(tab, "first")));
  // Told once more by each, after the simultaneous calls are over. The record id stays the same,
  // so the count stays at one; only "second" below ticks off another task.
  for (const tab of all) await tick(tab, "first");
  for (const tab of all)
    expect(statuses(await tab.getCurrentPlan(userId))).toEqual(["completed", "pending", "pending"]);
  await tick(all[2]!, "second");
  expect(statuses(await plans.getCurrentPlan(userId))).toEqual(["completed", "completed", "pending"]);
});

test.each([
  { name: "doesn't know", knowsPlan: false },
  { name: "knows", knowsPlan: true },
])(
  "a training ended while the plan, which the device $name, can't be read: told again, it ticks off one task",
  async ({ knowsPlan }) => {
    const device = openDevice(server);
    const { plans, makePlan, userId } = await openLearner({ device });
    await plans.savePlan(makePlan("STORY", "STORY"));
    // Takes away the device's own copy, so that with reading blocked there is no plan at all to
    // tick.
    if (!knowsPlan) device.store.removeItem("aphasia_weekly_plans");
    const tell = () => plans.markModuleCompleted(userId, "寓言故事", undefined, "record");
    plans.state.canReadPlans = false;
    // False says that the training isn't ticked off yet and must be told again. That holds even
    // where the device could have used its own copy.
    expect(await tell()).toBe(false);
    plans.state.canReadPlans = true;
    expect(await tell()).toBe(true);
    // The second telling has the same record id, so the other STORY task must stay open.
    expect(statuses(await (await openGuide()).getCurrentPlan(userId))).toEqual(["completed", "pending"]);
  },
);

test("a task finished without a connection stays finished, and the guide learns of it", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("SPEECH_TONE", "STORY"));
  plans.state.isOnline = false;
  await plans.markModuleCompleted(userId, "寓言故事");
  plans.state.isOnline = true;
  // The learner's device reads first, with the connection back. The guide's new device can only
  // show what has reached the backend by then.
  expect(statuses(await plans.getCurrentPlan(userId))).toEqual(["pending", "completed"]);
  const guide = await openGuide();
  expect(statuses(await guide.getCurrentPlan(userId))).toEqual(["pending", "completed"]);
});
