/*
 * Tests how a guide reviews a learner's training plan, partly through two browsers at once and
 * partly through the plan modules directly. `addLearner` writes a learner, the guide's access and
 * a plan straight into the database, and hands back helpers that read or change the stored row
 * behind the page's back. The tests then check both what is shown and what is stored. Much of it
 * concerns two parties acting on one plan: a stale copy, a withdrawn permission, or a task
 * finished while the guide is editing.
 */
import { expect, test, vi } from "vitest";
import { createPlanProgress } from "../src/assessment/plan/planProgress";
import { createPlanReview } from "../src/assessment/plan/planReview";
import { createPlanStore } from "../src/assessment/plan/planStore";
import type { PlanTask } from "../src/assessment/plan/types";
import { newcomer, openDevice } from "./devices/device";
import { DESKTOP } from "./support/browser";
import { button, lookAgain, openFromMenu, press, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

const task = (gameId: string, name: string): PlanTask => ({
  id: crypto.randomUUID(),
  gameId,
  name,
  difficulty: 1,
  duration: 10,
  priority: 1,
  status: "pending",
});

/** A learner whom the guide follows, with a plan whose first day is today. */
async function addLearner(name: string) {
  // Another name for each caller lets a test find its own learner in the guide's list, since the
  // tests of this file share one server.
  const { server } = application;
  const { guide } = server.accounts;
  const learner = { ...newcomer("learner"), name };
  const { user } = await openDevice(server).registerUser(learner);
  const tasks = [task("EXPRESSION_NAMING", "图片命名"), task("LISTENING_WORD", "词汇理解")];
  await server.sql(
    "insert into therapist_patient_access (patient_user_id, therapist_user_id) values ($1, $2)",
    [user!.id, guide.id],
  );
  // The tasks stand under key 0, the first day counted from `week_start`, and that is today. The
  // approval status isn't given here; the tests below find it as "pending".
  await server.sql(
    `insert into aphasia_training_plans (user_id, week_start, plan_data, therapist_id)
     values ($1, current_date, $2, $3)`,
    [user!.id, JSON.stringify({ 0: tasks }), guide.id],
  );
  // Reads past the application, so a test can compare what is stored with what a page claims. It
  // gives undefined when the learner has no row.
  const readPlan = async () => {
    const rows = await server.sql(
      "select plan_data->'0' as tasks, approval_status as status, therapist_notes as notes from aphasia_training_plans where user_id = $1",
      [user!.id],
    );
    return rows[0] as { tasks: PlanTask[]; status: string; notes: string | null } | undefined;
  };
  /** As the learner's own device does after a training. */
  const finish = ({ id }: PlanTask) =>
    server.sql(
      `update aphasia_training_plans set plan_data = jsonb_set(plan_data, '{0}', (
         select jsonb_agg(case when task->>'id' = $2 then task || '{"status": "completed"}' else task end)
         from jsonb_array_elements(plan_data->'0') task))
       where user_id = $1`,
      [user!.id, id],
    );
  // The ids in `tasks` are the stored ones, which is how `finish` finds its task in the JSON.
  return { learner, userId: user!.id, tasks, readPlan, finish };
}

test("a guide edits and approves a learner's plan, and the learner sees it", async () => {
  const { learner, tasks, readPlan, finish } = await addLearner("郭志强");
  // The learner's page is opened before the guide does anything and stays open, so what it shows
  // at the end has reached a page that was already there.
  const learnerPage = await visit(application, { as: learner });
  await learnerPage.getByText("待审核").waitFor();

  const page = await visit(application, { as: application.server.accounts.guide, viewport: DESKTOP });
  await page.getByRole("searchbox").fill("郭");
  await page.getByText(/^显示 1 \/ \d+ 位练习者$/).waitFor();
  await press(button(page, /郭志强.*新方案/));
  await page.getByText("暂无练习背景资料").waitFor();
  await press(page.getByText("练习计划", { exact: true }));

  // None of these edits is stored yet: the plan goes from two tasks to a harder first one and a
  // new story task, with the second one removed.
  await press(button(page, "提高难度：图片命名"));
  await press(button(page, "删除任务：词汇理解"));
  await press(button(page, "添加任务").first());
  await press(page.getByRole("main").getByRole("button", { name: "寓言故事" }));
  await page.getByLabel("指导者建议").fill("慢慢说，累了就休息。");
  // The learner finishes the very task that the guide has just removed.
  await finish(tasks[1]!);

  // Approval takes two presses, the button and then the dialog's own confirmation. It is a
  // function because the test decides twice, once refused and once accepted.
  const decide = async () => {
    await press(button(page, "批准"));
    await press(page.getByRole("dialog", { name: "确认通过计划" }).getByRole("button", { name: "确认" }));
  };
  // Refuses just the writes. Reads still go through, so the page can show the plan while its
  // approval fails.
  await page.route("**/rest/v1/aphasia_training_plans*", (route) =>
    route.request().method() === "PATCH" ? route.fulfill({ status: 403, json: {} }) : route.continue(),
  );
  await decide();
  await page.getByRole("alert").getByText("郭志强的练习计划没有批准，请稍后重试。").waitFor();
  await page.getByText("待审核").waitFor();
  // A refused approval must not cost the guide the advice already typed, and the stored plan must
  // still be pending.
  expect(await page.getByLabel("指导者建议").inputValue()).toBe("慢慢说，累了就休息。");
  expect((await readPlan())?.status).toBe("pending");

  // With the refusal lifted, the same decision is made again without retyping anything, so it
  // works from the edits the page has kept.
  await page.unroute("**/rest/v1/aphasia_training_plans*");
  await decide();
  await page.getByText("已批准", { exact: true }).waitFor();
  // Three tasks, not two: the guide removed the second, but the learner had finished it meanwhile,
  // so it comes back as completed. The merged plan holds the raised first task, the finished
  // second and the added third, hence 1 of 3.
  await page.getByText("1/3 已完成").waitFor();
  expect(await readPlan()).toMatchObject({
    status: "approved",
    notes: "慢慢说，累了就休息。",
    tasks: [
      { name: "图片命名", difficulty: 2, status: "pending" },
      { name: "词汇理解", status: "completed" },
      { name: "寓言故事", status: "pending" },
    ],
  });

  await learnerPage.getByText("慢慢说，累了就休息。").waitFor();
  // The `s` flag lets the dot cross line breaks, as the name and the level may stand on separate
  // lines of the button.
  await button(learnerPage, /寓言故事.*L1/s).waitFor();
  await page.context().close();
  await learnerPage.context().close();
});

// Tries the ways out of a learner's plan with unsaved advice, first with the question answered no,
// then with yes.
test("the browser's back button leads from a learner to the list, and asks before advice is lost", async () => {
  await addLearner("梁玉珍");
  const page = await visit(application, { as: application.server.accounts.guide, viewport: DESKTOP });
  const openPlan = async () => {
    await press(button(page, /梁玉珍/));
    await press(page.getByText("练习计划", { exact: true }));
    await page.getByLabel("指导者建议").waitFor();
  };
  // Replaces the page's own `confirm`, so no real dialog opens. The answer holds until it is set
  // again or the document is reloaded.
  const answerQuestions = (answer: boolean) =>
    page.evaluate((mayLeave) => {
      window.confirm = () => mayLeave;
    }, answer);
  const list = page.getByText("管理您的练习者并跟踪语言练习进展");

  await openPlan();
  await page.getByLabel("指导者建议").fill("多休息。");
  // With no as the answer, the back button and both menu entries must leave the guide where they
  // were, with the advice still in its field.
  await answerQuestions(false);
  await page.goBack();
  await openFromMenu(page, "THERAPIST_DASHBOARD");
  await openFromMenu(page, "PERSONAL_INFO");
  expect(await page.getByLabel("指导者建议").inputValue()).toBe("多休息。");
  await answerQuestions(true);
  await page.goBack();
  await list.waitFor();

  // Leaves a second time, now by the menu and with no new advice typed, to show that this way
  // reaches the list too.
  await openPlan();
  await openFromMenu(page, "THERAPIST_DASHBOARD");
  await list.waitFor();
  await page.context().close();
});

/** The plans as one account's device sees them. */
async function openPlans({ username, password }: { username: string; password: string }) {
  const device = openDevice(application.server);
  // Logging in comes first, so that the store works with this account's rights. The connection is
  // handed out as well, which lets a test declare it down.
  await device.loginUser(username, password);
  const { client, store, connection } = device;
  return { connection, ...createPlanStore({ client, store, isBackendConfigured: true, accounts: device }) };
}

// Both decisions start from the same `plan`, read before the first was stored. By the second one
// that copy is out of date, so it must be rejected, and the first decision and its advice stay as
// they were.
test("a guide's decision never goes over what came in between", async () => {
  const { userId, readPlan } = await addLearner("何秀英");
  const review = createPlanReview(await openPlans(application.server.accounts.guide));
  const plan = (await review.readLearnerPlan(userId))!;
  await review.storePlanReview(plan, "therapist_modified", "先听，再说。", plan);
  await expect(review.storePlanReview(plan, "approved", "", plan)).rejects.toThrow();
  expect(await readPlan()).toMatchObject({ status: "therapist_modified", notes: "先听，再说。" });
});

test("a guide who is no longer the learner's is told that nothing was stored", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const { server } = application;
  const { userId, readPlan } = await addLearner("林美华");
  const plans = await openPlans(server.accounts.guide);
  const review = createPlanReview(plans);
  const plan = (await review.readLearnerPlan(userId))!;
  // The access is withdrawn after the plan was read, so the guide still holds a copy that looks
  // valid. Approving and returning must both reject, as a silent success would let the guide
  // believe the learner had received the decision.
  await server.sql("delete from therapist_patient_access where patient_user_id = $1", [userId]);
  await expect(review.storePlanReview(plan, "approved", "", plan)).rejects.toThrow();
  await expect(review.returnPlan(plan, "")).rejects.toThrow();
  expect((await readPlan())?.status).toBe("pending");

  // Without a connection, reading must fail and not answer null, because null is what it gives for
  // a returned plan.
  plans.connection.state = "down";
  await expect(review.readLearnerPlan(userId)).rejects.toThrow();
});

// Follows the advice from the guide's refusal, through the learner's home page and the request for
// a new plan, into the stored row and back to the guide.
test("a returned plan leaves its advice, by which the learner gets the next one", async () => {
  const { server, services } = application;
  const { learner, userId, readPlan } = await addLearner("苏兰");
  await server.sql("insert into patient_therapist_relations (patient_id, therapist_id) values ($1, $2)", [
    userId,
    server.accounts.guide.id,
  ]);
  const page = await visit(application, { as: server.accounts.guide, viewport: DESKTOP });
  await press(button(page, /苏兰/));
  await press(page.getByText("练习计划", { exact: true }));
  await page.getByLabel("指导者建议").fill("太多了，少一点阅读。");
  await press(button(page, "拒绝"));
  await press(page.getByRole("dialog").getByRole("button", { name: "确认" }));
  await page.getByText("无当前方案").waitFor();
  // After a reload the page has to ask again, so the missing plan can't be just something the page
  // remembered.
  await page.reload();
  await press(button(page, /苏兰/));
  await press(page.getByText("练习计划", { exact: true }));
  await page.getByText("无当前方案").waitFor();

  const home = await visit(application, { as: learner });
  await home.getByText("尚未制定训练方案").waitFor();
  await home.getByRole("heading", { name: "指导者的建议：" }).waitFor();
  await home.getByText("太多了，少一点阅读。").waitFor();
  // A reply with a single task for day 0, set before the button is pressed so that the request
  // finds it.
  const content = JSON.stringify({ dailyTasks: { 0: [{ gameId: "STORY" }] }, aiReport: "" });
  services.set("/api/ai/text", { body: { choices: [{ message: { content } }] } });
  await press(button(home, "AI 训练建议"));
  await button(home, /寓言故事.*L1/s).waitFor();
  // The last request recorded must carry the advice, which shows that the writer of the next plan
  // was told about it.
  expect(JSON.stringify(services.requests.at(-1)!.body)).toContain("太多了，少一点阅读。");
  // The new plan starts as pending although the former one was refused, and the advice stays with
  // it.
  expect(await readPlan()).toMatchObject({
    status: "pending",
    notes: "太多了，少一点阅读。",
    tasks: [{ name: "寓言故事" }],
  });
  // The guide's page, open since before the new plan was made, must now offer it for review.
  await lookAgain(page);
  await page.getByText("待审核").waitFor();
  await page.context().close();
  await home.context().close();
});

// The plan is returned before the learner's device reports a finished training. The row still
// exists with both tasks pending, yet `readLearnerPlan` answers null, so a returned plan is told
// apart by its state and not by a deleted row.
test("nobody ticks off the tasks of a returned plan", async () => {
  const { learner, userId, readPlan } = await addLearner("冯小梅");
  const plans = await openPlans(learner);
  const review = createPlanReview(await openPlans(application.server.accounts.guide));
  await review.returnPlan((await review.readLearnerPlan(userId))!, "太多了");
  await createPlanProgress(plans).markModuleCompleted(userId, "图片命名");
  expect((await readPlan())?.tasks.map(({ status }) => status)).toEqual(["pending", "pending"]);
  expect(await review.readLearnerPlan(userId)).toBeNull();
});
