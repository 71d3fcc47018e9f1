/*
 * Answers spoken sentences by pressing the tiles that they name, in the order of naming. What was
 * spoken is compared with the texts on the tiles, so no item bank is needed. The joined answers
 * are then expected in the saved session, and the next group has to be one level higher.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { button, listenTo, openTraining, press, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** The answer tiles in the order in which the sentence names what they say. */
async function findNamed(page: Page, sentence: string): Promise<string[]> {
  const texts = await page.getByRole("main").getByRole("button").allInnerTexts();
  const place = (text: string) => sentence.indexOf(text);
  // Empty texts are dropped first, because indexOf finds an empty string at 0 in any sentence.
  // Tiles that the sentence doesn't name give -1 and fall out.
  return texts.filter((text) => text && place(text) >= 0).sort((a, b) => place(a) - place(b));
}

test.concurrent.for([
  { lang: "mandarin", level: 3, by: "keys", retry: "再试一次", again: "再练一组" },
  { lang: "cantonese", level: 1, by: "taps", retry: "再試一次", again: "再練一組" },
] as const)("five sentences heard in $lang at level $level, answered by $by", async (texts, { expect }) => {
  const { lang, level, by, retry, again } = texts;
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang,
    byKeyboard: by === "keys",
    levels: { 句子理解: level },
  });
  const spoken = listenTo(page);
  await openTraining(page, "LISTENING_SENTENCE");

  const heard: string[] = [];
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/5`).waitFor();
    await button(page, /^(点击显示文字|點擊顯示文字)$/).waitFor();
    // The latest speech may still belong to the item before. Waiting until it names a tile on
    // screen ties it to this one.
    await expect.poll(() => findNamed(page, spoken.at(-1) ?? "")).not.toEqual([]);
    const answer = await findNamed(page, spoken.at(-1)!);
    if (level === 3 && place === 2) {
      // The same tiles in the wrong order make the mistake. toReversed returns a copy, so the
      // answer keeps its order for the second try.
      for (const step of answer.toReversed()) await press(button(page, step));
      await press(button(page, retry));
    }
    for (const word of answer) await press(button(page, word));
    heard.push(answer.join(" -> "));
  }
  await page.getByText("完成 5/5").waitFor();
  await press(button(page, again));
  await page
    .getByText(`L${level + 1}`, { exact: true })
    .filter({ visible: true })
    .waitFor();

  const details = heard.map((word) => expect.objectContaining({ word }));
  await expect.poll(readSessions).toEqual([{ module: "句子理解", level, details }]);
  await expect.poll(readTicked).toEqual(["LISTENING_SENTENCE"]);
});
