/*
 * Tests the learner's home page in a real browser: having a plan made, going back through what was
 * opened, and loading while a stylesheet is held up. Replies of the text service are set
 * beforehand, so a plan's content is known and its failure can be staged. The back button is
 * tested at several depths, since closing a menu or dialog must not also leave the page beneath
 * it.
 */
import type { Page } from "playwright-core";
import { beforeEach, expect, test, vi } from "vitest";
import { newcomer, openDevice } from "./devices/device";
import { button, openMenu, openTraining, press, stringsOf, visit, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";
import { resize, SIZES } from "./support/sizes";

const application = provideApplication();
beforeEach(() => {
  for (const level of ["info", "warn", "error"] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});

/**
 * Gives the same tasks to the seven days, so the result doesn't depend on the day the test runs:
 * three ids make 21 tasks, of which a day shows 3. The JSON is wrapped in a Markdown fence, so the
 * page has to unwrap it before parsing.
 */
const planReply = (gameIds: string[]) => {
  const tasks = gameIds.map((gameId) => ({ gameId, difficulty: 2, duration: 10 }));
  const dailyTasks = Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, tasks]));
  const content = `\`\`\`json\n${JSON.stringify({ dailyTasks, aiReport: "先听后说。" })}\n\`\`\``;
  return { body: { choices: [{ message: { content } }] } };
};

test("a learner has a plan made, opens its next task, and comes back by the browser's own button", async () => {
  const { services } = application;
  const page = await visit(application, { lang: "cantonese", as: application.server.accounts.learner });
  services.set("/api/ai/text", planReply(["EXPRESSION_NAMING", "LISTENING_WORD", "AAC_SCENARIO"]));
  await press(button(page, "AI 訓練建議"));
  await page.getByText("待審核").waitFor();
  await page.getByText("進度： 0/3 完成").waitFor();
  // The whole list is compared, which fixes the number of tasks and their order as well as their
  // level.
  expect(await button(page, /L2/).allInnerTexts()).toEqual([
    expect.stringContaining("圖片命名"),
    expect.stringContaining("詞彙理解"),
    expect.stringContaining("情景對話"),
  ]);
  // The task is opened after a reload, so the plan must have outlived the page that asked for it.
  await page.reload();
  await press(button(page, /圖片命名.*L2/s));
  await page
    .getByRole("heading", { name: /圖片命名/ })
    .first()
    .waitFor();
  await page.getByText("L2", { exact: true }).first().waitFor();
  await page.goBack();
  await page.getByText("進度： 0/3 完成").waitFor();
  // Whatever was opened and closed on the way.
  await page.goBack();
  // A single step back from home leaves the application, which shows that the closed pages left no
  // extra entries in the history.
  await page.waitForURL("about:blank");
});

test("a learner gets a plan though its writer fails", async () => {
  const { server, services } = application;
  const learner = newcomer("mei");
  await openDevice(server).registerUser(learner);
  const page = await visit(application, { as: learner });
  // The service refuses, yet a plan with five tasks must appear, so it has to come from somewhere
  // other than this reply.
  services.set("/api/ai/text", { status: 400, body: { error: "not today" } });
  await press(button(page, "AI 训练建议"));
  await page.getByText("进度： 0/5 完成").waitFor();
});

test("a browser's back button closes what is open first, at home and over a practice", async () => {
  // A narrow window, as on a phone, where the menu opens over the page and can be closed by going
  // back.
  const page = await visit(application, { viewport: { width: 390, height: 844 } });
  const menu = page.getByTestId("nav-DASHBOARD");
  await openMenu(page);
  await page.goBack();
  await menu.waitFor({ state: "hidden" });

  const locked = page.getByRole("dialog", { name: "体验更完整的训练" });
  await press(button(page, new RegExp(stringsOf("mandarin").scenarioChat)));
  await locked.waitFor();
  await page.goBack();
  await locked.waitFor({ state: "detached" });

  const { welcomeBack, createAccount, noAccountQ } = stringsOf("mandarin");
  await openMenu(page);
  // Two steps deep: going back from the registration form must show the login form again and not
  // close both.
  await press(button(page, "登录 / 注册"));
  await press(button(page, noAccountQ));
  await page.getByRole("heading", { name: createAccount }).waitFor();
  await page.goBack();
  await page.getByRole("heading", { name: welcomeBack }).waitFor();

  await openTraining(page, "EXPRESSION_NAMING");
  await page.getByText("1/5").first().waitFor();
  await openMenu(page);
  await page.goBack();
  await menu.waitFor({ state: "hidden" });
  // Still at the first of five items: the step back closed the menu and left the practice running.
  await page.getByText("1/5").first().waitFor();
});

/** Every element with all that its styles come to, but for the names that the styles only use among themselves. */
const readStyles = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll("body, body *")].map((element) => {
      const styles = getComputedStyle(element);
      // Custom properties are left out, since a sheet may define more of them without changing how
      // anything looks. Their effect still shows in the properties that use them.
      const names = [...styles].filter((name) => !name.startsWith("--"));
      return `${element.outerHTML}: ${names.map((name) => `${name}: ${styles.getPropertyValue(name)}`).join("; ")}`;
    }),
  );

test("the home page doesn't wait for the styles of other pages, and looks no different without them", async () => {
  const { page } = await visitAsNewcomer(application, { byScript: true });
  // Styles can depend on the width, so the page is read at three sizes in a fixed order, which
  // lets two results be compared entry by entry.
  const look = async () => {
    const looks = [];
    for (const size of [SIZES.phone, SIZES["phone held sideways"], SIZES.desktop]) {
      await resize(page, size);
      looks.push(await readStyles(page));
    }
    return looks;
  };
  // An empty function until the promise is made; the promise runs its callback at once, so the
  // real `resolve` is in place before the route can need it.
  let letThrough = () => {};
  const held = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route("**/assets/pages-*.css", async (route) => {
    await held;
    await route.continue();
  });
  // Begun before the reload, and awaited later, so that the request can't slip by unnoticed.
  const isWaiting = page.waitForRequest("**/assets/pages-*.css");
  await page.reload();
  await page.getByRole("progressbar").waitFor();
  await isWaiting;
  // The page's own text appears while the sheet is still held, which proves that the home page
  // doesn't wait for it.
  await page.getByText(/今日已累计 \d+分钟/).waitFor();
  const before = await look();
  const sheets = () => page.evaluate(() => document.styleSheets.length);
  const count = await sheets();
  letThrough();
  // A higher count shows that the late sheet has joined the document. Without this wait, the
  // second look could be taken too early and would match without proving anything.
  await expect.poll(sheets).toBeGreaterThan(count);
  expect(await look()).toEqual(before);
});
