/*
 * Checks what a page that is already open does when the application behind it is updated. Every
 * visit goes through `front`, which passes for the server until a test sets its `state` to
 * "updated". A test first lets the page settle, then switches the state and opens something, and
 * looks for the mark of the new version. As all tests share the variable `front`, they have to run
 * one after another.
 */
import type { Page } from "playwright-core";
import { afterEach, beforeEach, expect, test } from "vitest";
import { DESKTOP } from "./support/browser";
import { type Front, NEW_VERSION, standInFront } from "./support/front";
import { button, chooseTraining, openFromMenu, press, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();
let front: Front;
// A new one for each test, so that `state` and `lacks` set in one don't reach the next.
beforeEach(async () => {
  front = await standInFront(application.server.origin);
});
afterEach(() => front.stop());

/**
 * Only the origin is exchanged, in a copy; the accounts and all else remain those of the real
 * server.
 */
const visitFront = (as?: { username: string; password: string }) =>
  visit(
    { ...application, server: { ...application.server, origin: front.origin } },
    { as, viewport: DESKTOP, byScript: true },
  );

const isNew = (page: Page) => page.locator(NEW_VERSION).first().waitFor({ state: "attached" });
/**
 * `count()` doesn't wait, so this tells how things stand at this moment, unlike `isNew`.
 */
const isOld = async (page: Page) => (await page.locator(NEW_VERSION).count()) === 0;

/** What the page loads by itself would otherwise be missing already. */
const hasSettled = (page: Page) => page.waitForLoadState("networkidle");

test("after an update an open page fetches the new version for the part that it misses", async () => {
  const { learner } = application.server.accounts;
  const page = await visitFront(learner);
  const account = button(page, "练习者");
  await account.waitFor();
  await hasSettled(page);
  front.state = "updated";
  await press(account);
  await isNew(page);
  // The first press was spent on fetching the new version, so the panel has to be asked for again.
  await press(account);
  await button(page, "退出登录").waitFor();
  await page.context().close();
});

test("whoever practises gets it afterwards", async () => {
  const { learner } = application.server.accounts;
  const page = await visitFront(learner);
  await chooseTraining(page, "LISTENING_WORD");
  const start = button(page, "开始训练");
  await press(start);
  const item = page.getByText("1/5");
  await item.waitFor();
  await hasSettled(page);
  front.state = "updated";
  // The wait begins before the press, or the dialog could be gone by the time anyone listens.
  const told = page.waitForEvent("dialog");
  await press(button(page, "练习者"));
  expect((await told).message()).toMatch(/^应用有新版本/);
  expect(await item.isVisible()).toBe(true);
  expect(await isOld(page)).toBe(true);
  // With the exercise left, nothing can be lost, and the new version may come.
  await openFromMenu(page, "DASHBOARD");
  await isNew(page);
  await page.context().close();
});

test("a new version that lacks the part, too, is fetched once", async () => {
  const page = await visitFront(application.server.accounts.learner);
  const account = button(page, "练习者");
  await account.waitFor();
  await hasSettled(page);
  front.state = "updated";
  front.lacks = "AccountPanel";
  let visits = 0;
  // Added after the first load, so it counts only those that follow the update.
  page.on("load", () => (visits += 1));
  await press(account);
  await isNew(page);
  const told = page.waitForEvent("dialog");
  await press(account);
  expect((await told).message()).toMatch(/请检查网络/);
  // Leaves time for a second load, which would make `visits` 2.
  await page.waitForTimeout(2000);
  expect(visits).toBe(1);
  await page.context().close();
});

test("a guide goes on in her room, whatever training she opens after the update", async () => {
  const { guide, learner } = application.server.accounts;
  const page = await visitFront(guide);
  await openFromMenu(page, "CLOUD_TRAINING_ROOM");
  await page.getByLabel("选择练习者").selectOption(learner.id);
  await hasSettled(page);
  await press(button(page, "创建云训练室"));
  await button(page, "打开训练").waitFor();
  // Creating the room may load more, which must also be there before the update.
  await hasSettled(page);
  front.state = "updated";
  for (const training of ["WordComprehension", "PictureDescription", "ToneTraining", "AncientPoemReading"]) {
    await page.getByLabel("训练项目").selectOption(training);
    // A request without a body gives `undefined` here, which counts as no match.
    const opened = page.waitForRequest((request) => request.postData()?.includes("training.start") ?? false);
    await press(button(page, "打开训练"));
    // Otherwise the count of the training before, still on the screen, could pass for that of this
    // one.
    await opened;
    await page
      .getByLabel("共享训练")
      .getByText(/1 ?\/ ?\d/)
      .first()
      .waitFor({ timeout: 10_000 });
  }
  expect(await isOld(page)).toBe(true);
  await page.context().close();
});
