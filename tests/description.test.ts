/*
 * Goes through five described scenes in each of two languages and checks the one session that
 * results. The table holds the labels of each language, so both cases take the same path: record,
 * stop, submit, go on. The titles gathered on the way are what the history must list, in the same
 * order.
 */
import { test } from "vitest";
import { button, openTraining, press, say, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test.concurrent.for([
  {
    lang: "mandarin",
    module: "功能性叙述",
    record: "点击麦克风描述图片",
    stop: "点击停止",
    submit: "提交评分",
    next: "下一题",
    finish: "查看成绩",
    list: "详情清单",
    again: "再练一组",
    words: "这里很热闹",
  },
  {
    lang: "cantonese",
    module: "功能性敘述",
    record: "點擊麥克風描述圖片",
    stop: "撳一下停止",
    submit: "提交評分",
    next: "下一題",
    finish: "查看成績",
    list: "詳情清單",
    again: "再練一組",
    words: "呢度好熱鬧",
  },
] as const)(
  "five scenes described in $lang stand in the history, and five new ones follow",
  async (texts, { expect }) => {
    const { lang, module } = texts;
    const { page, readSessions, readTicked } = await visitAsNewcomer(application, { lang });
    say(page, texts.words);
    await openTraining(page, "EXPRESSION_FUNCTIONAL");

    const titles: string[] = [];
    for (let place = 1; place <= 5; place++) {
      const heading = page.getByRole("heading", { level: 1 }).filter({ hasText: `(${place}/5)` });
      // The counter was matched first, so this title belongs to the current place. From a heading
      // like "功能性叙述：公园 (1/5)" the group takes "公园".
      const title = /：(.+) \(/.exec(await heading.innerText())![1]!;
      titles.push(title);
      await page.getByRole("img", { name: title }).waitFor();
      await press(button(page, texts.record));
      await press(button(page, texts.stop));
      await press(button(page, texts.submit));
      // The fifth scene has no next one, so its button leads to the results.
      await press(button(page, place < 5 ? texts.next : texts.finish));
    }
    await page.getByRole("heading", { name: texts.list }).waitFor();
    const described = titles.map((word) => expect.objectContaining({ word, isFirstPass: false }));
    await expect.poll(readSessions).toEqual([{ module, level: null, details: described }]);
    await expect.poll(readTicked).toEqual(["EXPRESSION_FUNCTIONAL"]);

    // The next group has to start again at the first of five, without leaving the training.
    await press(button(page, texts.again));
    await page
      .getByRole("heading", { level: 1 })
      .filter({ hasText: `${module}：` })
      .filter({ hasText: "(1/5)" })
      .waitFor();
  },
);
