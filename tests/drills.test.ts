/*
 * Works through one group of five items in three drills, one for each way of answering: tapping,
 * speaking and writing. The answers come from the application's own item table, looked up by the
 * prompt on the page or by the sound file last fetched. The first item is answered wrongly once,
 * to pass through the retry, and then a finished group must leave a session and a ticked task.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import type { TrainingLanguage } from "../src/core";
import type { NewAphasiaModuleId } from "../src/modules/drills/catalogue";
import { listNewAphasiaItems } from "../src/modules/drills/items/table";
import { button, openTraining, press, recordAnswer, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

const LEVEL = 3;

interface Exercise {
  page: Page;
  lang: TrainingLanguage;
  /** Every answer of the level, by what the learner sees or hears. */
  answers: ReadonlyMap<string, string>;
  /** The last recording that was fetched. */
  getSound: () => string;
}

/**
 * Takes the last heading of level 2, as the page may show others above the prompt.
 */
const getPrompt = (page: Page) =>
  page.getByRole("main").getByRole("heading", { level: 2 }).last().innerText();

const withoutBreaks = (text: string) => text.replace(/\s/g, "");

const HOW_TO_ANSWER = {
  /** Taps what the sound is. */
  async tap({ page, answers, getSound }: Exercise, isRight: boolean) {
    const right = answers.get(getSound())!;
    const options = page.getByRole("main").locator("button:has(img)");
    await press(isRight ? options.filter({ hasText: right }) : options.filter({ hasNotText: right }).first());
  },
  async say({ page, answers }: Exercise, isRight: boolean) {
    const right = answers.get(withoutBreaks(await getPrompt(page)))!;
    // A wrong answer gets an extra number after the first separator: "3、5、8" becomes "3、99、5、8".
    // An answer without "、" would stay right, so the level needs answers of several numbers.
    await recordAnswer(page, isRight ? right : right.replace("、", "、99、"));
  },
  async write({ page, answers, lang }: Exercise, isRight: boolean) {
    const right = answers.get(withoutBreaks(await getPrompt(page)))!;
    // The wrong word depends on the language and must not be an answer at this level.
    await page.getByRole("textbox").fill(isRight ? right : lang === "cantonese" ? "月亮" : "大象");
    await press(button(page, "提交"));
  },
};

// levelKey is the Simplified name under which the level is set; record is the name that the saved
// session carries, Traditional for the Cantonese drills.
test.concurrent.for([
  {
    view: "LISTENING_SOUND_DISCRIMINATION",
    levelKey: "声音辨析",
    record: "聲音辨析",
    lang: "cantonese",
    how: "tap",
  },
  {
    view: "EXPRESSION_NUMBER_PRACTICE",
    levelKey: "数字练习",
    record: "数字练习",
    lang: "mandarin",
    how: "say",
  },
  {
    view: "WRITING_CLOZE",
    levelKey: "书写完形填空",
    record: "書寫完形填空",
    lang: "cantonese",
    how: "write",
  },
] as const)("$view in $lang", async ({ view, levelKey, record, lang, how }, { expect }) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang,
    levels: { [levelKey]: LEVEL },
  });
  let sound = "";
  page.on("request", (request) => {
    if (request.url().includes("/sounds/")) sound = request.url().split("/").at(-1)!;
  });
  const isCantonese = lang === "cantonese";
  // Keys are bare file names for items with a sound and prompts without white space for the
  // others, the same forms in which the page's side is looked up.
  const answers = new Map(
    listNewAphasiaItems(view.toLowerCase() as NewAphasiaModuleId, LEVEL).map((item) => [
      item.stimulusAudio?.split("/").at(-1) ?? withoutBreaks(isCantonese ? item.promptHant : item.prompt),
      isCantonese ? item.answerHant : item.answer,
    ]),
  );
  const exercise: Exercise = { page, lang, answers, getSound: () => sound };

  await openTraining(page, view);
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/5`).waitFor();
    // The answer depends on the sound, so tapping has to wait until its file has been requested.
    if (how === "tap") await expect.poll(() => sound).toBeTruthy();
    if (place === 1) {
      await HOW_TO_ANSWER[how](exercise, false);
      await press(button(page, /^再试一次$|^再試一次$/));
    }
    await HOW_TO_ANSWER[how](exercise, true);
    // Forgets the sound, so that the next item waits for its own instead of being answered with
    // this one's.
    sound = "";
  }
  await button(page, /^再练一组$|^再練一組$/).waitFor();
  await expect.poll(readSessions).toMatchObject([{ module: record, level: LEVEL }]);
  await expect.poll(readTicked).toEqual([view]);
});
