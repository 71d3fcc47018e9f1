/*
 * Drives two trainings through real browser pages against one provided application: a board that
 * must open and speak even when the network or the server fails, and a story that is scored one
 * sentence at a time. Each test begins with a newcomer of its own, because the sessions and ticks
 * are compared as exact lists. Those are polled rather than read once, since a result reaches the
 * server some time after the press that caused it.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { standInFront } from "./support/front";
import { button, listenTo, openFromMenu, openTraining, press, say, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test.concurrent("the board opens with its pictures and takes new cards without a network, and tells when it can't speak", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang: "cantonese",
    byKeyboard: true,
  });
  // Only an active service worker can answer the reload below once the network is cut, so this
  // wait must come first. The empty callback keeps the registration object from being returned out
  // of the page.
  await page.evaluate(() => navigator.serviceWorker.ready.then(() => {}));
  await page.context().setOffline(true);
  await page.reload();
  await openTraining(page, "AAC_BOARD");
  // An image that failed to load has a naturalWidth of 0, so this counts pictures that can be
  // seen, not mere img elements.
  const countPictures = () =>
    page
      .locator("li img")
      .evaluateAll((images) => images.filter((image) => (image as HTMLImageElement).naturalWidth > 0).length);
  await expect.poll(countPictures).toBe(6);
  await press(button(page, "添加新卡片"));
  await page.getByRole("textbox").first().fill("搵阿女");
  await press(button(page, "添加卡片"));
  await press(button(page, /^搵阿女/));
  await page.getByText("而家出唔到聲，請將呢句畀對方睇：「搵阿女」").waitFor();

  await page.context().setOffline(false);
  await page.reload();
  await openTraining(page, "AAC_BOARD");
  const spoken = listenTo(page);
  await press(button(page, /^搵阿女/));
  await press(button(page, "飲水"));
  await expect.poll(() => spoken).toEqual(["搵阿女", "飲水"]);
  // Nothing here is scored, but a plan may ask for it.
  await expect.poll(readTicked).toEqual(["AAC_BOARD"]);
  expect(await readSessions()).toEqual([]);
});

test.concurrent.for(["silent", "refusing"] as const)(
  "the board opens while the clinic's server is %s",
  async (state) => {
    const front = await standInFront(application.server.origin);
    const { page } = await visitAsNewcomer({
      ...application,
      server: { ...application.server, origin: front.origin },
    });
    await page.evaluate(() => navigator.serviceWorker.ready.then(() => {}));
    // The front changes only now, because the first visit and the service worker's installation
    // still need a server that answers.
    front.state = state;
    // A browser itself would wait for minutes, or show the proxy's own page.
    await page.reload({ waitUntil: "commit" });
    await openTraining(page, "AAC_BOARD");
    await button(page, "喝水").waitFor();
    await front.stop();
  },
);

const FABLE = [
  ...["乌鸦飞了很久，口很渴。", "瓶口太小，它喝不到水！"],
  ...["它把小石子一颗一颗放进瓶子，水慢慢升上来。", "乌鸦喝到了水，高兴地飞走了。"],
];

/**
 * The words must be set before recording starts. Nothing is awaited after the last press, since
 * one caller expects praise and another a failed scoring. Replacing the first comma is enough, as
 * no sentence in FABLE has more than one.
 */
async function readAloud(page: Page, sentence: string) {
  say(page, sentence);
  // Its parts stand beside each other, as their names do.
  await press(button(page, new RegExp(sentence.replace("，", "，\\s?"))));
  await press(button(page, "录音跟读"));
  await press(button(page, "停止录音"));
  await press(button(page, "评分"));
}

test.concurrent("a story counts sentence by sentence, even if the page is closed in the middle", async ({
  expect,
}) => {
  const { services } = application;
  const { page, readSessions, readTicked } = await visitAsNewcomer(application);
  // Answers are used in order: the 400 brings the error text, and the press on 换一个故事 gets the
  // story. The sentences arrive joined without separators, so the page has to split them itself.
  services.set("/api/ai/text", [
    { status: 400, body: { error: "not today" } },
    { body: { choices: [{ message: { content: `好的：\n<answer>${FABLE.join("")}</answer>` } }] } },
  ]);
  await openFromMenu(page, "STORY");
  await page.getByText("无法生成故事，请稍后再试。").waitFor();
  await press(button(page, "换一个故事"));

  const judges = /\/api\/ai\/(asr|pronunciation-score)$/;
  await page.route(judges, (route) => route.abort());
  await readAloud(page, FABLE[0]!);
  await page.getByText("这次没法评分，不影响成绩。").waitFor();
  await page.unroute(judges);
  // Though the recognizer would otherwise be left alone for a while after a failure.
  await press(button(page, "评分"));
  const praise = page.getByText("说得清楚，继续保持。");
  await praise.waitFor();
  await page.reload();
  const scored = (word: string) => expect.objectContaining({ word, score: expect.any(Number) });
  // One detail is expected although the sentence was submitted twice: the aborted scoring leaves
  // no entry.
  const first = { module: "寓言故事", level: null, details: [scored(FABLE[0]!)] };
  await expect.poll(readSessions).toEqual([first]);
  await expect.poll(readTicked).toEqual(["STORY"]);

  await openFromMenu(page, "STORY");
  for (const sentence of FABLE) {
    await readAloud(page, sentence);
    await praise.waitFor();
  }
  await press(button(page, "完成故事"));
  await page.getByRole("heading", { name: "恭喜完成故事跟读！" }).waitFor();
  await press(button(page, "完成训练"));
  // The second run makes a session of its own with four details and doesn't extend the first one.
  // Their order in the answer doesn't matter here.
  const whole = { ...first, details: FABLE.map(scored) };
  await expect.poll(readSessions).toEqual(expect.arrayContaining([first, whole]));
});
