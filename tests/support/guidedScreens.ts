import type { Locator, Page } from "playwright-core";
import type { ViewState } from "../../src/core";
import { button, openTraining, press, recordAnswer } from "./journey";
import type { Tour, Visitor } from "./tour";

type LookAt = (state: string) => Promise<void>;

/** Gives an answer, most likely a wrong one. `lookAt` sees the states on the way to it. */
type Answer = (page: Page, lookAt: LookAt) => Promise<void>;

const NO_OPTIONS =
  "[aria-label=返回], [aria-label=暂停], [aria-label=暫停], [data-expand], [aria-label=全屏显示], [aria-label=全螢幕顯示]";

/** The last of what can be pressed is an option. */
export const choose: Answer = (page) => press(page.locator(`main button:not(${NO_OPTIONS})`).last());

export const speak: Answer = (page, lookAt) => recordAnswer(page, "不知道", lookAt);

export const write: Answer = async (page) => {
  await page.getByRole("textbox").fill("大象");
  await press(button(page, "提交"));
};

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
export const lookAtTraining =
  ({ page, look }: Visitor, view: ViewState): LookAt =>
  async (state) => {
    await page.evaluate(() => document.querySelector<HTMLElement>("h1 ~ [aria-label=收起]")?.click());
    await look(`${view} ${state}`);
  };

/** A training from its welcome to its summary, with all states of its first item. */
export const showTraining =
  (view: ViewState, answer: Answer): Tour =>
  async (visitor) => {
    const { page } = visitor;
    const lookAt = lookAtTraining(visitor, view);
    await openTraining(page, view, () => lookAt("welcome"));
    const end = button(page, /^再[练練]一[组組]$/);
    for (let place = 1; !(await end.isVisible()); place++) {
      await page.getByText(new RegExp(`^${place}/\\d+$`)).waitFor();
      if (place === 1) {
        await lookAt("asking");
        await press(button(page, /^[暂暫]停$/));
        await lookAt("paused");
        await press(button(page, /^[继繼][续續][训訓][练練]$/));
      } else if (view === "SPECIAL_POEM_READING") {
        // The line to read lies lower with every item.
        await page.locator("[data-asked]").waitFor();
        await lookAt(`asking for line ${place}`);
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

/** The first item of every further level, if there are any: it may look quite different. */
export async function showLevels(page: Page, item: Locator, lookAt: LookAt): Promise<void> {
  for (const level of ["L2", "L3", "L4", "L5"]) {
    if (!(await page.evaluate(chooseLevel, level))) return;
    const start = button(page, /^开始训练$|^開始訓練$/);
    await start.or(item).first().waitFor();
    if (await start.isVisible()) await press(start);
    await item.waitFor();
    await lookAt(`asking at ${level}`);
  }
}

/** Runs in the page, in one go: the header that holds the levels closes again by itself. */
async function chooseLevel(level: string): Promise<boolean> {
  const find = () =>
    [...document.querySelectorAll("button")].find(({ textContent }) => textContent === level);
  while (!find()) {
    if (document.querySelector("h1 ~ [aria-label=收起]")) return false;
    document.querySelector<HTMLElement>("[data-expand]")?.click();
    await new Promise(requestAnimationFrame);
  }
  find()!.click();
  return true;
}
