/*
 * Drives a browser through trainings that get interrupted, then checks what was filed as a session
 * and ticked in the plan. The helpers look up the word on screen in the item bank, so they can
 * follow whichever words come up. A training is cut short by a crash, by half an hour out of
 * sight, by deafness to other tabs or by a plan that can't be fetched. The tests run side by side
 * on one application, so their exact lists need readers that tell of one visitor alone.
 */
import type { Page } from "playwright-core";
import { beforeAll, test } from "vitest";
import { getSemanticItems } from "../src/modules/listening/semantic/items";
import { OTHER_DEVICE_HOST } from "./support/browser";
import { button, openFromMenu, openTraining, press, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

// Set before the tests, which share it while they run at the same time. The content is JSON text
// inside a JSON reply, so it is stringified by itself.
beforeAll(() => {
  const content = JSON.stringify({ accuracy: 90, fluency: 80, completeness: 70, feedback: "说得很清楚" });
  application.services.set("/api/ai/text", { body: { choices: [{ message: { content } }] } });
});

async function answerWords(page: Page, places: readonly number[]) {
  for (const place of places) {
    await page.getByText(`${place}/5`).waitFor();
    await press(button(page, "点击显示文字"));
    const question = await page.getByRole("heading", { name: /^请选择与「.+」/ }).innerText();
    // The brackets are part of the match, so a short word isn't found inside a longer one.
    const item = getSemanticItems().find(
      ({ level, word }) => level === 1 && question.includes(`「${word}」`),
    );
    await press(button(page, item!.options.find(({ isCorrect }) => isCorrect)!.text));
  }
}

async function answerTwoWords(page: Page) {
  await openTraining(page, "LISTENING_SEMANTIC");
  await answerWords(page, [1, 2]);
  await page.getByText("3/5").waitFor();
}

async function lookAtTwoMovements(page: Page) {
  await openTraining(page, "SPEECH_ORAL_MOTOR");
  for (const name of [/张大嘴/, /嘟嘴/]) {
    await press(button(page, name));
    await press(button(page, "做好了"));
  }
}

/** A call: the page is out of sight, and its clocks go on. */
const talkForHalfAnHour = (page: Page) =>
  page.evaluate(async () => {
    const turn = (hidden: boolean) => {
      // Being configurable, the property can be defined again by the second turn, which would
      // otherwise throw.
      Object.defineProperty(document, "hidden", { configurable: true, value: hidden });
      document.dispatchEvent(new Event("visibilitychange"));
    };
    turn(true);
    // Both clocks jump 31 * 60,000 = 1,860,000 ms ahead, while timers keep real time. The bind is
    // needed because performance.now throws without its object.
    for (const clock of [Date, performance]) {
      const now = clock.now.bind(clock);
      clock.now = () => now() + 31 * 60_000;
    }
    await new Promise((done) => setTimeout(done, 2000));
    turn(false);
  });

async function talk(page: Page) {
  await openTraining(page, "AAC_SCENARIO");
  await press(button(page, "开始对话"));
  await page.getByRole("textbox").fill("要一个");
  await press(button(page, "发送消息"));
  await page.getByRole("log").getByRole("listitem").nth(2).waitFor();
}

test.concurrent.for([
  // Without encryption a browser has no locks.
  {
    view: "LISTENING_SEMANTIC",
    module: "语义辨析",
    host: OTHER_DEVICE_HOST,
    practise: answerTwoWords,
    items: 2,
  },
  { view: "AAC_SCENARIO", module: "情景对话", practise: talk, items: 1 },
])(
  "$view: what was finished on a page that is killed is filed once, but not while it goes on",
  async ({ view, module, host = "127.0.0.1", practise, items }, { expect }) => {
    const { page, readSessions, readTicked } = await visitAsNewcomer(application);
    const address = application.server.origin.replace("127.0.0.1", host);
    if (page.url() !== `${address}/`) await page.goto(address);
    await practise(page);
    const other = await page.context().newPage();
    const startAgain = async () => {
      await other.goto(address);
      await other.getByRole("main").waitFor();
      // Gives the other tab time to file something. An absence can't be polled for: a poll for an
      // empty list would pass at once.
      await other.waitForTimeout(4000);
    };
    await startAgain();
    expect(await readSessions()).toEqual([]);

    // This navigation ends in a crash, so it isn't awaited and its rejection is swallowed. The
    // wait for the crash starts in the same turn, before the event can arrive.
    page.goto("chrome://crash").catch(() => {});
    await page.waitForEvent("crash");
    await startAgain();
    await expect.poll(readSessions).toMatchObject([{ module, details: { length: items } }]);
    await expect.poll(readTicked).toEqual([view]);
    await startAgain();
    expect(await readSessions()).toHaveLength(1);
  },
);

test.concurrent.for([
  { view: "LISTENING_SEMANTIC", practise: answerTwoWords },
  { view: "SPEECH_ORAL_MOTOR", practise: lookAtTwoMovements },
])("$view: a call in the middle of it isn't practice", async ({ practise }, { expect }) => {
  const { page, readSessions } = await visitAsNewcomer(application);
  await practise(page);
  await talkForHalfAnHour(page);
  await openFromMenu(page, "DASHBOARD");
  await expect.poll(readSessions).toMatchObject([{ details: { length: 2 } }]);
  await page.reload();
  // A single digit has to stand right before 分钟: "已累计 2分钟" fits, but "已累计 31分钟" doesn't, because a
  // 1 follows the 3.
  await page.getByText(/已累计 [0-3]分钟/).waitFor();
});

test.concurrent("without encryption, a page that slept brings its training to an end in the same record", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application);
  const address = application.server.origin.replace("127.0.0.1", OTHER_DEVICE_HOST);
  // Nobody can put a page to sleep that is seen. What matters is that it hears nothing of the other tabs, nor answers them.
  await page.addInitScript(() => {
    // Registered before the page's own scripts run, so it can keep the event from listeners added
    // to the window later. It asks whether the property exists, not what it holds, so waking the
    // page means deleting it.
    window.addEventListener("storage", (event) => "isAsleep" in window && event.stopImmediatePropagation());
  });
  await page.goto(address);
  await answerTwoWords(page);
  await page.evaluate(() => Object.assign(window, { isAsleep: true }));
  const other = await page.context().newPage();
  await other.goto(address);
  await expect.poll(readSessions).toMatchObject([{ details: { length: 2 } }]);

  await page.evaluate(() => Reflect.deleteProperty(window, "isAsleep"));
  await answerWords(page, [3, 4, 5]);
  // Still a list of one: the three later answers join the two already filed, 2 + 3 = 5.
  await expect.poll(readSessions).toMatchObject([{ module: "语义辨析", details: { length: 5 } }]);
  await expect.poll(readTicked).toEqual(["LISTENING_SEMANTIC"]);
});

test.concurrent("a plan that can't be read when a training ends hears of it later, on the same page", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application);
  const plans = "**/rest/v1/aphasia_training_plans*";
  await page.route(plans, (route) => route.abort());
  // The stored copy goes too, or the reload could still find a plan there.
  await page.evaluate(() => localStorage.removeItem("aphasia_weekly_plans"));
  await page.reload();
  await lookAtTwoMovements(page);
  await openFromMenu(page, "DASHBOARD");
  await expect.poll(readSessions).toHaveLength(1);
  expect(await readTicked()).toEqual([]);
  await page.unroute(plans);
  await expect.poll(readTicked).toEqual(["SPEECH_ORAL_MOTOR"]);
});
