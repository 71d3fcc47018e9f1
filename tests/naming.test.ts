/*
 * Drives picture naming in a browser page, once per language with answers that all succeed and
 * once with a refused microphone and aborted AI requests. Both ways begin with a newcomer's own
 * visit, so the tests can run side by side on one application. The word to say is read from the
 * screen, because the order of the pictures isn't known beforehand. What was stored is polled at
 * the end, since it may arrive later than the screen changes.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { getTrainingContent } from "../src/content";
import type { TrainingLanguage } from "../src/core";
import { button, openTraining, press, recordAnswer, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** Somebody new, with picture naming on the screen. */
async function openNaming(lang: TrainingLanguage) {
  const visit = await visitAsNewcomer(application, { lang });
  await openTraining(visit.page, "EXPRESSION_NAMING");
  return visit;
}

/** Says the word that level 1 shows under its picture. */
async function nameWord(page: Page, lang: TrainingLanguage): Promise<string> {
  // Has to be the language of the visit: words of the other one would find no line on the screen.
  const words = new Set(getTrainingContent("expression_naming", 1, lang).map(({ lexical }) => lexical.word));
  await button(page, /^点击录音|^點擊錄音/).waitFor();
  const lines = (await page.getByRole("main").innerText()).split("\n");
  // A line must equal a word as a whole, so a title or hint that merely contains one is passed
  // over. The first such line counts.
  const word = lines.find((line) => words.has(line))!;
  await recordAnswer(page, word);
  return word;
}

// Unlike `each`, `for` hands over the test context, and with it an `expect` that belongs to this
// test alone while others run beside it.
test.concurrent.for([
  { lang: "mandarin", module: "图片命名", again: "再练一组" },
  { lang: "cantonese", module: "圖片命名", again: "再練一組" },
] as const)(
  "five pictures named in $lang stand in the history and lead to level 2",
  async (texts, { expect }) => {
    const { lang, module, again } = texts;
    const { page, readSessions, readTicked } = await openNaming(lang);
    const words: string[] = [];
    for (let place = 1; place <= 5; place++) {
      // Without waiting for the counter, the word of the previous picture could be read again.
      await page.getByText(`${place}/5`, { exact: true }).waitFor();
      words.push(await nameWord(page, lang));
    }
    await button(page, again).waitFor();
    const passed = words.map((word) =>
      expect.objectContaining({ word, userResponse: word, errorType: "correct" }),
    );
    // The array is compared whole: one session, five details, in the order in which the words were
    // said. Each detail may hold further fields.
    await expect.poll(readSessions).toEqual([{ module, level: 1, details: passed }]);
    await expect.poll(readTicked).toEqual(["EXPRESSION_NAMING"]);

    await press(button(page, again));
    await button(page, `${module} L2`).waitFor();
  },
);

test.concurrent("a refused microphone and silent services cost the learner nothing", async ({ expect }) => {
  const { page, readSessions } = await openNaming("mandarin");
  await page.evaluate(() => {
    const { mediaDevices } = navigator;
    // This lies as an own property over the method of the prototype. The first call deletes it
    // again, so only one request is refused and later recordings reach the real microphone.
    mediaDevices.getUserMedia = async () => {
      Reflect.deleteProperty(mediaDevices, "getUserMedia");
      throw new DOMException("", "NotAllowedError");
    };
  });
  await press(button(page, "点击录音"));
  await page.getByText("麦克风权限被拒绝。").waitFor();
  await press(button(page, "知道了"));

  await page.route("**/api/ai/**", (route) => route.abort());
  await recordAnswer(page, "苹果");
  // The second answer lost to this item: what is told now is that there is a way on.
  await page.getByText(/^这一题暂时没法判断/).waitFor();
  // `isVisible` answers at once and waits for nothing, so it has to come after the other message
  // has appeared.
  expect(await page.getByText("提交失败，请重试").isVisible()).toBe(false);
  await press(button(page, "提交"));
  await press(button(page, "下一题 →"));
  await page.getByText("2/5", { exact: true }).waitFor();

  await page.unroute("**/api/ai/**");
  await page.evaluate(() => {
    // A recognizer that failed is left alone for a while.
    const { now } = Date;
    // The original `now` is taken out first; calling `Date.now()` here would call this function
    // itself without end. The page's clock then runs a minute ahead.
    Date.now = () => now() + 60_000;
  });
  const word = await nameWord(page, "mandarin");
  await page.getByText("3/5", { exact: true }).waitFor();
  await press(button(page, "返回").first());
  // What nobody understood is kept, without a score.
  const unjudged = { word: expect.any(String), pinyin: "" };
  // The first picture was skipped, the second named and the third left open. The named word still
  // stands first, and the third leaves no entry. The unjudged one may have no defined field but
  // its two, so a score there would fail.
  await expect.poll(readSessions).toEqual([
    expect.objectContaining({
      details: [expect.objectContaining({ word, errorType: "correct" }), unjudged],
    }),
  ]);
});
