import type { Locator, Page } from "playwright-core";
import type { ViewState } from "../../src/core";
import { button, openFromMenu, openTraining, press, recordAnswer, say, visitAsNewcomer } from "./journey";
import type { Look, Tour } from "./tour";

/** Gives an answer, most likely a wrong one. `lookAt` sees the states on the way to it. */
type Answer = (page: Page, lookAt: (state: string) => Promise<void>) => Promise<void>;

/** The last of what can be pressed is an option. */
export const choose: Answer = (page) => press(page.locator(".breathing-frame button").last());

export const speak: Answer = (page, lookAt) => recordAnswer(page, "不知道", lookAt);

/** Puts a word into its sentence. If that was right, the sentence is to be said. */
export const order: Answer = async (page, lookAt) => {
  await press(page.getByRole("main").locator("button.text-prompt:enabled").first());
  const record = button(page, /^点击录音|^點擊錄音/);
  await record.or(next(page)).first().waitFor();
  if (await record.isVisible()) await speak(page, lookAt);
};

const next = (page: Page) => button(page, /^下一[题題] →$/);

/** After a right answer the feedback makes way by itself, perhaps under the finger. */
async function leaveFeedback(page: Page, following: Locator) {
  while (!(await following.isVisible())) await press(next(page), 2000).catch(() => {});
}

const ignore = async () => {};

/** The header opens with the page and closes again by itself. It is closed here, however long the way took. */
const lookAtTraining = (page: Page, view: ViewState, look: Look) => async (state: string) => {
  await page.evaluate(() => document.querySelector<HTMLElement>("header [aria-label=收起]")?.click());
  await look(`${view} ${state}`, page);
};

/** A training from its welcome to its summary, with all states of its first item. */
export const showTraining =
  (view: ViewState, answer: Answer): Tour =>
  async (application, lang, look) => {
    const { page } = await visitAsNewcomer(application, { lang });
    const lookAt = lookAtTraining(page, view, look);
    await openTraining(page, view, () => lookAt("welcome"));
    const end = button(page, /^再[练練]一[组組]$/);
    for (let place = 1; !(await end.isVisible()); place++) {
      await page.getByText(new RegExp(`^${place}/\\d+$`)).waitFor();
      if (place === 1) {
        await lookAt("asking");
        await press(button(page, /^[暂暫]停$/));
        await lookAt("paused");
        await press(button(page, /^[继繼][续續][训訓][练練]$/));
      }
      await answer(page, place === 1 ? lookAt : ignore);
      const following = end.or(page.getByText(new RegExp(`^${place + 1}/\\d+$`))).first();
      await next(page).or(following).first().waitFor();
      if (place === 1) await lookAt("judged");
      await leaveFeedback(page, following);
    }
    await lookAt("finished");
    await showLevels(page, page.getByText(/^1\/\d+$/), lookAt);
  };

/** The first item of every further level: it may look quite different. */
async function showLevels(page: Page, item: Locator, lookAt: (state: string) => Promise<void>) {
  for (const level of ["L2", "L3", "L4", "L5"]) {
    await page.evaluate(chooseLevel, level);
    const start = button(page, /^开始训练$|^開始訓練$/);
    await start.or(item).first().waitFor();
    if (await start.isVisible()) await press(start);
    await item.waitFor();
    await lookAt(`asking at ${level}`);
  }
}

/** Runs in the page, in one go: the header that holds the levels closes again by itself. */
async function chooseLevel(level: string): Promise<void> {
  const find = () =>
    [...document.querySelectorAll("button")].find(({ textContent }) => textContent === level);
  while (!find()) {
    document.querySelector<HTMLElement>("[data-expand]")?.click();
    await new Promise(requestAnimationFrame);
  }
  find()!.click();
}

export const showDescription: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  const lookAt = lookAtTraining(page, "EXPRESSION_FUNCTIONAL", look);
  say(page, "这里很热闹");
  await openTraining(page, "EXPRESSION_FUNCTIONAL", () => lookAt("welcome"));
  for (let place = 1; place <= 5; place++) {
    const isFirst = place === 1;
    await page
      .getByRole("heading", { level: 1 })
      .filter({ hasText: `(${place}/5)` })
      .waitFor();
    if (isFirst) await lookAt("asking");
    await press(button(page, /^点击麦克风|^點擊麥克風/));
    const stop = button(page, /^点击停止|^撳一下停止/);
    await stop.waitFor();
    if (isFirst) await lookAt("recording");
    await press(stop);
    const submit = button(page, /^提交/);
    await submit.waitFor();
    if (isFirst) await lookAt("recorded");
    await press(submit);
    const onward = button(page, /^(下一[题題]|查看成[绩績])$/);
    await onward.waitFor();
    if (isFirst) await lookAt("judged");
    await press(onward);
  }
  const again = button(page, /^再[练練]一[组組]$/);
  await again.waitFor();
  await lookAt("finished");
  await press(again);
  const firstScene = page.getByRole("heading", { level: 1 }).filter({ hasText: "(1/5)" });
  await firstScene.waitFor();
  await showLevels(page, firstScene, lookAt);
  await openFromMenu(page, "PERSONAL_INFO");
  await page.getByRole("heading", { level: 3 }).first().waitFor();
  await look("records", page);
};

/** One page for all kinds of writing; it keeps the place of whoever goes from one to another. */
export const showWriting: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  const lookAt = lookAtTraining(page, "WRITING_COPY", look);
  await openTraining(page, "WRITING_COPY", () => lookAt("welcome"));
  await press(page.getByText(/^手[写寫][输輸]入$/));
  await lookAt("asking for handwriting");
  await press(page.getByText(/^[键鍵][盘盤][输輸]入$/));
  await lookAt("asking");
  const target = await page.getByRole("main").getByRole("img").first().getAttribute("aria-label");
  await page.getByRole("textbox").fill(target!);
  await press(button(page, /^提交/));
  const onward = button(page, /^下一[题題]$/);
  await onward.waitFor();
  await lookAt("judged");
  await press(onward);
  for (let place = 2; place <= 5; place++) await press(button(page, /^跳[过過]$/));
  const again = button(page, /^再[练練]一次/);
  await again.waitFor();
  await lookAt("finished");
  await press(again);
  const firstItem = page.getByText(/^1\/\d+$/);
  await firstItem.waitFor();
  await showLevels(page, firstItem, lookAt);
  for (const view of ["WRITING_DICTATION", "WRITING_FREE"] as const) {
    await openFromMenu(page, view);
    await firstItem.waitFor();
    await look(`${view} asking`, page);
  }
};
