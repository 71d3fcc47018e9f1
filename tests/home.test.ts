import type { Page } from "playwright-core";
import { beforeEach, expect, test, vi } from "vitest";
import { createPlanProgress } from "../src/assessment/plan/planProgress";
import { createPlanStore } from "../src/assessment/plan/planStore";
import type { PlanTask, WeeklyPlan } from "../src/assessment/plan/types";
import { createBackendClient } from "../src/core";
import { type Device, newcomer, openDevice } from "./devices/device";
import { button, press, visit, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";
import { resize, SIZES } from "./support/sizes";

const DAY = 86_400_000;
/** Noon in UTC is the same calendar day wherever tests run. */
const FRIDAY = Date.parse("2027-03-05T12:00:00Z");

const application = provideApplication();
beforeEach(() => {
  for (const level of ["info", "warn", "error"] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});

/** The plans as one signed-in person's device sees them. */
function openPlans(device: Device) {
  const { server } = application;
  const state = { now: FRIDAY, isOnline: true, canReadPlans: true };
  const send: typeof fetch = async (input, init) => {
    const readsPlans = (init?.method ?? "GET") === "GET" && String(input).includes("aphasia_training_plans");
    if (!state.isOnline || (readsPlans && !state.canReadPlans)) throw new TypeError("Failed to fetch");
    return fetch(input, init);
  };
  const store = createPlanStore({
    client: createBackendClient(server.origin, server.publicKey, device.store, send),
    isBackendConfigured: true,
    store: device.store,
    now: () => state.now,
    accounts: { hasValidSession: async () => state.isOnline },
  });
  return { state, ...store, ...createPlanProgress(store) };
}

async function openGuide() {
  const device = openDevice(application.server);
  const { username, password } = application.server.accounts.guide;
  await device.loginUser(username, password);
  return openPlans(device);
}

/** A new learner, followed by the guide unless said otherwise. */
async function openLearner({ hasGuide = true } = {}) {
  const device = openDevice(application.server);
  const { user } = await device.registerUser(newcomer("mei"));
  const { guide } = application.server.accounts;
  if (hasGuide) {
    await application.server.sql(
      `insert into public.patient_therapist_relations (patient_id, therapist_id)
       select $1, id from public.therapists where user_id = $2`,
      [user!.id, guide.id],
    );
  }
  const userId = user!.id;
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

const statuses = (plan: WeeklyPlan | null, day = 0) => plan?.dailyTasks[day]?.map((one) => one.status);

test("a plan is current on its first day and the six days after it", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("STORY"));
  for (const [day, dayIndex] of [
    [-1, null],
    [0, 0],
    [6, 6],
    [7, null],
  ] as const) {
    plans.state.now = FRIDAY + day * DAY;
    const { plan, dayIndex: found } = await plans.getTodayTasks(userId);
    expect(plan ? found : null, `day ${day}`).toBe(dayIndex);
  }
});

test("when the plan can't be read, the copy on the learner's device overwrites nothing", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("STORY"));
  const guide = await openGuide();
  const edited = (await guide.getCurrentPlan(userId))!;
  edited.dailyTasks["0"]!.push(task("SPEECH_TONE"));
  await guide.savePlan({ ...edited, approvalStatus: "therapist_modified", therapistNotes: "慢慢说" });

  plans.state.canReadPlans = false;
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
  await plans.markModuleCompleted(userId, "寓言故事");
  expect(await guide.getCurrentPlan(userId)).toBeNull();
  await plans.savePlan(makePlan("SPEECH_TONE"));
  expect(await guide.getCurrentPlan(userId)).toMatchObject({ approvalStatus: "pending" });
});

test("each saved training ticks off one task of today, also two at once", async () => {
  const { plans, makePlan, userId } = await openLearner({ hasGuide: false });
  await plans.savePlan(makePlan("SPEECH_TONE", "STORY", "SPEECH_TONE"));
  await plans.markModuleCompleted(userId, "看图说话");
  await plans.markModuleCompleted(userId, "聲調訓練");
  expect(statuses(await plans.getCurrentPlan(userId))).toEqual(["completed", "pending", "pending"]);
  await Promise.all([
    plans.markModuleCompleted(userId, "SPEECH_TONE"),
    plans.markModuleCompleted(userId, "声调训练"),
    plans.markModuleCompleted(userId, "寓言故事"),
  ]);
  const plan = await plans.getCurrentPlan(userId);
  expect(statuses(plan)).toEqual(["completed", "completed", "completed"]);
  expect(statuses(plan, 1)).toEqual(["pending", "pending", "pending"]);
});

test("a task finished without a connection stays finished, and the guide learns of it", async () => {
  const { plans, makePlan, userId } = await openLearner();
  await plans.savePlan(makePlan("SPEECH_TONE", "STORY"));
  plans.state.isOnline = false;
  await plans.markModuleCompleted(userId, "寓言故事");
  plans.state.isOnline = true;
  expect(statuses(await plans.getCurrentPlan(userId))).toEqual(["pending", "completed"]);
  const guide = await openGuide();
  expect(statuses(await guide.getCurrentPlan(userId))).toEqual(["pending", "completed"]);
});

const planReply = (gameIds: string[]) => {
  const tasks = gameIds.map((gameId) => ({ gameId, difficulty: 2, duration: 10 }));
  const dailyTasks = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, tasks]));
  const content = `\`\`\`json\n${JSON.stringify({ dailyTasks, aiReport: "先听后说。" })}\n\`\`\``;
  return { body: { choices: [{ message: { content } }] } };
};

test("a learner has a plan made, opens its next task, and comes back by the browser's own button", async () => {
  const { services } = application;
  const page = await visit(application, { lang: "cantonese", as: application.server.accounts.learner });
  services.set("/api/ai/text", { status: 400, body: { error: "not today" } });
  await press(button(page, "AI 訓練建議"));
  await page.getByText("暫時整唔到訓練方案。").waitFor();

  services.set("/api/ai/text", planReply(["EXPRESSION_NAMING", "LISTENING_WORD", "AAC_SCENARIO"]));
  await press(button(page, "AI 訓練建議"));
  await page.getByText("待審核").waitFor();
  await page.getByText("進度： 0/3 完成").waitFor();
  expect(await button(page, /L2/).allInnerTexts()).toEqual([
    expect.stringContaining("圖片命名"),
    expect.stringContaining("詞彙理解"),
    expect.stringContaining("情景對話"),
  ]);
  await page.reload();
  await press(button(page, /圖片命名.*L2/s));
  await page
    .getByRole("heading", { name: /圖片命名/ })
    .first()
    .waitFor();
  await page.getByText("L2", { exact: true }).first().waitFor();
  await page.goBack();
  await page.getByText("進度： 0/3 完成").waitFor();
});

/** Every element with all that its styles come to, but for the names that the styles only use among themselves. */
const readStyles = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll("body, body *")].map((element) => {
      const styles = getComputedStyle(element);
      const names = [...styles].filter((name) => !name.startsWith("--"));
      return `${element.outerHTML}: ${names.map((name) => `${name}: ${styles.getPropertyValue(name)}`).join("; ")}`;
    }),
  );

test("the home page doesn't wait for the styles of other pages, and looks no different without them", async () => {
  const { page } = await visitAsNewcomer(application, { byScript: true });
  const look = async () => {
    const looks = [];
    for (const size of [SIZES.phone, SIZES["phone held sideways"], SIZES.desktop]) {
      await resize(page, size);
      looks.push(await readStyles(page));
    }
    return looks;
  };
  let letThrough = () => {};
  const held = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route("**/assets/pages-*.css", async (route) => {
    await held;
    await route.continue();
  });
  const isWaiting = page.waitForRequest("**/assets/pages-*.css");
  await page.reload();
  await page.getByRole("progressbar").waitFor();
  await isWaiting;
  const before = await look();
  const sheets = () => page.evaluate(() => document.styleSheets.length);
  const count = await sheets();
  letThrough();
  await expect.poll(sheets).toBeGreaterThan(count);
  expect(await look()).toEqual(before);
});
