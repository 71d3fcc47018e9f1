/*
 * Plays a round of five repeated words in each language: the word is read from the screen, given
 * back as the recorded answer, and later expected in the stored session. Another round then has to
 * start at level 2.
 */
import { test } from "vitest";
import { button, openTraining, press, recordAnswer, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test.concurrent.for([
  { lang: "mandarin", module: "词语复述", again: "再练一组" },
  { lang: "cantonese", module: "詞語複述", again: "再練一組" },
] as const)(
  "five words repeated in $lang stand in the history and lead to level 2",
  async (texts, { expect }) => {
    const { lang, module, again } = texts;
    const { page, readSessions, readTicked } = await visitAsNewcomer(application, { lang });
    await openTraining(page, "EXPRESSION_INTENT");

    const words: string[] = [];
    for (let place = 1; place <= 5; place++) {
      await page.getByText(`${place}/5`, { exact: true }).waitFor();
      // Wait until recording is offered, so that the heading belongs to the item about to be
      // answered.
      await button(page, /^点击录音|^點擊錄音/).waitFor();
      const word = await page.getByRole("main").getByRole("heading", { level: 2 }).innerText();
      words.push(word);
      await recordAnswer(page, word);
    }
    await button(page, again).waitFor();
    // The transcript has to equal the word, since exactly that word was given as the answer.
    const repeated = words.map((word) =>
      expect.objectContaining({ word, userResponse: word, errorType: "correct" }),
    );
    await expect.poll(readSessions).toEqual([{ module, level: 1, details: repeated }]);
    await expect.poll(readTicked).toEqual(["EXPRESSION_INTENT"]);

    await press(button(page, again));
    await button(page, `${module} L2`).waitFor();
  },
);
