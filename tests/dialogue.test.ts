/*
 * Plays whole dialogues in the browser against a scripted text service. The service answers both
 * the partner's turns and the final evaluation, and tells them apart by response_format. One test
 * speaks and types its way through a meal and gets a score; the other meets a silent service, then
 * leaves the page while the late evaluation is running. The tests run concurrently and share the
 * application and the isJudgeThere flag.
 */
import type { Page } from "playwright-core";
import { beforeAll, test } from "vitest";
import { button, listenTo, openMenu, openTraining, press, say, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

const EVALUATION = { accuracy: 90, fluency: 80, completeness: 70, lexicalErrors: 1, feedback: "点得很清楚" };

/** A waiter who speaks Mandarin, and a judge. At the Cantonese supermarket nobody answers, and the judge comes late. */
let isJudgeThere = false;

beforeAll(() => {
  const answer = (asked: string, isEvaluation: boolean) => {
    // The scene is recognised by its Traditional Chinese words in the request, so isJudgeThere has
    // no effect on the restaurant test that runs beside it.
    const isAway = /收銀員|超市畀錢/.test(asked) && !(isEvaluation && isJudgeThere);
    if (isAway) return "";
    if (isEvaluation) return JSON.stringify(EVALUATION);
    // The whole message list is searched, not just the last turn. "我想吃面" alone brings the question
    // about the size; once "小碗" occurs, the tea is offered.
    return `<answer>${asked.includes("小碗") ? "好的，要喝热茶吗？" : "好的。大碗还是小碗？"}</answer>`;
  };
  application.services.set("/api/ai/text", {
    body: ({ messages, response_format }: Record<string, unknown>) => ({
      choices: [{ message: { content: answer(JSON.stringify(messages), Boolean(response_format)) } }],
    }),
  });
});

/**
 * The words are set before the button goes down, and the button is released only after the page
 * shows that it records; an earlier release could end the press before any recording began.
 */
async function holdToSay(page: Page, words: string) {
  say(page, words);
  await button(page, /^按住说话/).hover();
  await page.mouse.down();
  await button(page, /^正在录音/).waitFor();
  await page.waitForTimeout(400);
  await page.mouse.up();
  // The next press, if it came at once, would pass for the same one by a shaking hand.
  await page.waitForTimeout(600);
}

test.concurrent("a meal ordered by voice and by typing is judged, and ticks off today's task", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application);
  await openTraining(page, "AAC_SCENARIO");
  await page.getByRole("combobox").selectOption("餐厅点餐");
  // Listens before the dialogue starts, or the greeting would be missing from the list.
  const spoken = listenTo(page);
  await press(button(page, "开始对话"));
  await page.getByText("您好！想吃点什么？").waitFor();

  await holdToSay(page, "我想吃面");
  await page.getByText("好的。大碗还是小碗？").waitFor();
  await page.getByRole("textbox").fill("小碗");
  await press(button(page, "发送消息"));
  await page.getByText("好的，要喝热茶吗？").waitFor();
  expect(await page.getByRole("log").getByRole("listitem").allInnerTexts()).toEqual([
    "您好！想吃点什么？",
    "我想吃面",
    "好的。大碗还是小碗？",
    "小碗",
    "好的，要喝热茶吗？",
  ]);
  // Only the partner's three lines are read aloud, not what the learner said or typed.
  await expect
    .poll(() => spoken)
    .toEqual(["您好！想吃点什么？", "好的。大碗还是小碗？", "好的，要喝热茶吗？"]);

  await press(button(page, "挂断并获取评分"));
  // The judge sends no total, so 83 is the application's own figure, and the saved session must
  // carry the same.
  await page.getByRole("img", { name: "综分 83" }).waitFor();
  await page.getByText("点得很清楚").waitFor();
  await expect
    .poll(readSessions)
    .toEqual([{ module: "情景对话", level: null, details: [expect.objectContaining({ score: 83 })] }]);
  await expect.poll(readTicked).toEqual(["AAC_SCENARIO"]);
  await press(button(page, "确认并保存"));
  await button(page, "开始对话").waitFor();
});

test.concurrent("without the service the scene says so; judged later, the dialogue counts though the page is left", async ({
  expect,
}) => {
  const { page, readSessions } = await visitAsNewcomer(application, { lang: "cantonese", byKeyboard: true });
  await openTraining(page, "AAC_SCENARIO");
  await press(button(page, "開始對話"));
  await page.getByText("你好！要唔要膠袋？").waitFor();
  await page.getByRole("textbox").fill("要一個");
  await press(button(page, "發送訊息"));
  await page.getByText("而家連唔到對話夥伴").waitFor();
  await press(button(page, "掛斷並獲取評分"));
  await page.getByText("今次對話暫時評唔到分").waitFor();
  // A dialogue without a score must not be saved as a session.
  expect(await readSessions()).toEqual([]);

  // Set before the retry, as the judge reads the flag when the request arrives.
  isJudgeThere = true;
  await press(button(page, "再評一次"));
  // Leaves without waiting for the score; the session must be saved all the same.
  await openMenu(page);
  await press(page.getByTestId("nav-DASHBOARD"));
  await expect.poll(readSessions).toEqual([expect.objectContaining({ module: "情景對話" })]);
});
