/*
 * Plays whole reading exercises in the browser, one case for each of four views, with taps or keys
 * and in either language. A case names its view and level and brings a function that finds the
 * right answer on the screen, mostly by looking up the options in items made by the same builders
 * that the modules export. The shared body answers the second item wrongly once, finishes the set,
 * and then compares the stored session with the answers it collected. Each case has its own
 * newcomer, so the cases can run side by side.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import type { GEFItem } from "../src/engine";
import { getWrongChoiceType } from "../src/language";
import { buildFunctionalReadingItems } from "../src/modules/reading/functional";
import { buildParagraphReadingItems } from "../src/modules/reading/paragraph";
import { buildVisualWordFormItems } from "../src/modules/reading/wordform";
import { button, openTraining, press, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/**
 * Passed to the builders as the number of items, far above the five or six of an exercise, so that
 * the lookup can find whichever item the page shows.
 */
const ALL = 999;
const TEXTS = {
  mandarin: { retry: "再试一次", again: "再练一组" },
  cantonese: { retry: "再試一次", again: "再練一組" },
};

/** What the options say, apart from their letters; pictures by their names. */
const readOptions = (page: Page) =>
  page
    .getByRole("main")
    .getByRole("button")
    .evaluateAll((buttons) =>
      buttons.map((one) => one.querySelector("img")?.alt ?? one.textContent.replace(/^[A-D]/, "")),
    );

/** The answer to the item whose options are all on the screen. */
const answerOneOf = (items: readonly GEFItem[]) => async (page: Page) => {
  const shown = await readOptions(page);
  // The list from the screen may hold other buttons too, so an item matches when all its options
  // are among them, not when the lists are equal.
  const item = items.find(({ options = [] }) => options.every(({ text }) => shown.includes(text)));
  // An empty text while no item matches keeps the caller's poll waiting.
  return item?.options?.find(({ isCorrect }) => isCorrect)?.text ?? "";
};

test.concurrent.for([
  {
    view: "READING_WORD",
    levelKey: "单词阅读",
    module: "单词阅读",
    lang: "mandarin",
    level: 1,
    by: "taps",
    count: 5,
    // Here the heading shows the word itself, and the right option carries the same text or
    // picture name.
    findAnswer: (page: Page) => page.getByRole("main").getByRole("heading", { level: 2 }).innerText(),
  },
  {
    view: "READING_WORD_FORM",
    levelKey: "视觉词形",
    module: "字形識別",
    lang: "cantonese",
    level: 4,
    by: "keys",
    count: 6,
    findAnswer: answerOneOf(buildVisualWordFormItems(4, true, ALL).items),
  },
  {
    view: "READING_PARAGRAPH",
    levelKey: "段落阅读",
    module: "段落阅读",
    lang: "mandarin",
    level: 2,
    by: "keys",
    count: 5,
    findAnswer: answerOneOf(buildParagraphReadingItems("mandarin", 2, ALL)),
  },
  {
    view: "READING_FUNCTIONAL_LIFE",
    levelKey: "功能性阅读",
    module: "功能性閱讀",
    lang: "cantonese",
    level: 3,
    by: "taps",
    count: 5,
    findAnswer: answerOneOf(buildFunctionalReadingItems("cantonese", 3, ALL)),
  },
] as const)("$view in $lang by $by", async (training, { expect }) => {
  // `levelKey` is the name under which the level is set and `module` the one in the stored
  // session. They can differ, as with 视觉词形 and 字形識別.
  const { view, levelKey, module, lang, level, by, count, findAnswer } = training;
  const texts = TEXTS[lang];
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang,
    byKeyboard: by === "keys",
    levels: { [levelKey]: level },
  });
  // Allows for a leading letter from A to D and matches the rest in full, so a short option isn't
  // mistaken for a longer one that contains it. Special characters are escaped: "$5.00" becomes
  // "\$5\.00".
  const option = (text: string) => button(page, new RegExp(`^([A-D] ?)?${text.replace(/[$.()]/g, "\\$&")}$`));

  await openTraining(page, view);
  const answers: string[] = [];
  const errors: string[] = [];
  for (let place = 1; place <= count; place++) {
    await page.getByText(`${place}/${count}`).waitFor();
    // The counter may change before the options do, so wait until an answer can be found.
    await expect.poll(() => findAnswer(page)).toBeTruthy();
    const right = await findAnswer(page);
    if (place === 2) {
      const wrong = (await readOptions(page)).findLast((text) => text && text !== right)!;
      await press(option(wrong));
      // Leaves the other places of the array empty. They count as "correct" below, while the
      // second item keeps the type of its first, wrong choice although the retry was right.
      errors[place - 1] = getWrongChoiceType(right, wrong);
      await press(button(page, texts.retry));
    }
    await press(option(right));
    answers.push(right);
  }
  await page.getByText(`完成 ${count}/${count}`).waitFor();
  // Another round after a finished one starts a level higher: from level 4 the screen has to show
  // L5.
  await press(button(page, texts.again));
  await page
    .getByText(`L${level + 1}`, { exact: true })
    .filter({ visible: true })
    .waitFor();

  const details = answers.map((word, place) =>
    expect.objectContaining({ word, errorType: errors[place] ?? "correct" }),
  );
  // Polled, since storing may end after the screen has changed. The comparison also rules out a
  // second session.
  await expect.poll(readSessions).toEqual([{ module, level, details }]);
  await expect.poll(readTicked).toEqual([view]);
});
