/*
 * Walks through the whole assessment in either language and checks the stored result. Both tests
 * share answerAll and expect the same scores, since it gives the same kind of answer to each item
 * whatever the language. Around it they disturb the run: with failing services and a lost
 * connection in one, with attempts to leave in the other.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { ASSESSMENT_PROTOCOL_ITEMS } from "../src/assessment/standard/protocol.bank";
import { button, openFromMenu, press, say, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

const LANGUAGES = {
  mandarin: {
    start: "开始评估",
    record: "按此开始录音",
    stop: "录音中... 按此停止",
    next: "下一题...",
    done: "练习评估完成！",
  },
  cantonese: {
    start: "開始評估",
    record: "按此開始錄音",
    stop: "錄音中... 按此停止",
    next: "下一題...",
    done: "練習評估完成！",
  },
} as const;

/** Says something, or nothing, into the microphone. */
async function speak(page: Page, { record, stop }: Record<"record" | "stop", string>, words: string) {
  // The words must be in place before the recording starts. An empty text stands for somebody who
  // stays silent.
  say(page, words);
  await press(button(page, record));
  await press(button(page, stop));
}

/**
 * The short way through: whoever can't name the first three things, and points at three wrong pictures, is asked for no
 * more of them.
 */
async function answerAll(page: Page, lang: keyof typeof LANGUAGES, beforeEnd = async () => {}) {
  // Goes by the item bank and not by the screen, so an item shown out of turn makes the wait for
  // its number fail.
  const texts = LANGUAGES[lang];
  for (const [index, item] of ASSESSMENT_PROTOCOL_ITEMS.entries()) {
    const isSkipped = item.order > 3 && (item.subtest === "naming" || item.subtest === "comprehension");
    if (isSkipped) continue;
    // Skipped items keep their numbers, so the count on the screen jumps over them instead of
    // closing up.
    await page.getByText(`${index + 1}/26`, { exact: true }).waitFor();
    const isCantonese = lang === "cantonese";
    // Falls back to the Mandarin text where an item has no Cantonese one.
    const target = (isCantonese && item.targetResponseHant) || item.targetResponse;
    const wrong = (isCantonese ? item.optionsHant : item.options)?.[1];
    // Waits until the picture can be chosen, as an option may still be disabled when it appears.
    if (wrong) await press(button(page, wrong.text).and(page.locator("[aria-disabled=false]")));
    else if (item.subtest === "naming") await speak(page, texts, "");
    else if (item.subtest === "repetition") await speak(page, texts, target);
    else await speak(page, texts, isCantonese ? "阿媽喺廚房煮飯" : "妈妈在厨房做饭");
  }
  await page.getByText(texts.next).waitFor();
  // Runs after the last answer but before the result is shown, the moment at which a test can cut
  // the connection.
  await beforeEnd();
  await page.getByRole("heading", { name: texts.done }).waitFor();
}

/**
 * The scores add up to 0 + 50 + 0 + 3 = 53 out of 30 + 50 + 10 + 10 = 100, hence 53 percent.
 * Subtests stopped early count with their full maximum.
 */
const RESULT = {
  subtestScores: [
    { totalScore: 0, maxScore: 30, completedCount: 3, stoppedByRule: true },
    { totalScore: 50, maxScore: 50, completedCount: 5, stoppedByRule: false },
    { totalScore: 0, maxScore: 10, completedCount: 3, stoppedByRule: true },
    { totalScore: 3, maxScore: 10, completedCount: 1, stoppedByRule: false },
  ],
  percentage: 53,
};

test.concurrent("a result from a time without a connection arrives whole; what no service could judge was asked again", async ({
  expect,
}) => {
  const { page, readAssessments } = await visitAsNewcomer(application);
  await openFromMenu(page, "ASSESSMENT");
  await press(button(page, LANGUAGES.mandarin.start));
  // Three requests get an error page instead of JSON, then the route steps aside and later ones go
  // through. So the first answer can't be judged, and the same item must come again without being
  // scored.
  await page.route(
    "**/api/ai/{asr,pronunciation-score}",
    (route) => route.fulfill({ status: 503, body: "<html>" }),
    {
      times: 3,
    },
  );
  await speak(page, LANGUAGES.mandarin, "西瓜");
  await page.getByText("这一题重新来一次").waitFor();

  await answerAll(page, "mandarin", () => page.context().setOffline(true));
  // Nothing may have reached the server yet, or the result was not made without a connection.
  expect(await readAssessments()).toEqual([]);
  await page.context().setOffline(false);
  await expect.poll(readAssessments).toMatchObject([{ result: RESULT }]);
  const [{ result }] = (await readAssessments()) as [
    { result: { itemResults: { protocolItemId: string }[] } },
  ];
  // The result lists the items that were not asked as well, in the order of the bank.
  expect(result.itemResults.map(({ protocolItemId }) => protocolItemId)).toEqual(
    ASSESSMENT_PROTOCOL_ITEMS.map(({ id }) => id),
  );
});

test.concurrent("an assessment left in the middle leaves nothing; one done by keyboard counts once", async ({
  expect,
}) => {
  const { page, readAssessments } = await visitAsNewcomer(application, {
    lang: "cantonese",
    byKeyboard: true,
  });
  const { start } = LANGUAGES.cantonese;
  await openFromMenu(page, "ASSESSMENT");
  await press(button(page, start));
  await speak(page, LANGUAGES.cantonese, "西瓜");
  await page.getByText("2/26", { exact: true }).waitFor();
  // Takes away the listener that would answer dialogs by itself, so that the test can refuse to
  // leave.
  page.removeAllListeners("dialog");
  for (const _twice of [1, 2]) {
    // The wait is set up before going back, or the dialog could appear unnoticed.
    const asked = page.waitForEvent("dialog");
    await page.evaluate(() => history.back());
    await (await asked).dismiss();
    // Nobody is as quick as a script: the way back is there again a moment later.
    await page.waitForFunction(() => history.state);
  }
  // After two refusals the assessment must still be on the screen.
  await page.getByText(/^\d+\/26$/).waitFor();
  page.on("dialog", (dialog) => dialog.accept());
  const question = page.waitForEvent("dialog");
  await page.reload();
  // Reloading must bring up the browser's own question. Accepting it abandons this run.
  expect((await question).type()).toBe("beforeunload");

  await openFromMenu(page, "ASSESSMENT");
  await press(button(page, start));
  await answerAll(page, "cantonese");
  // An array matches only at the same length, so this also shows that the abandoned run left no
  // result.
  await expect.poll(readAssessments).toMatchObject([{ result: { ...RESULT, language: "cantonese" } }]);
});
