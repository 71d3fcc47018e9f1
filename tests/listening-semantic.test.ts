/*
 * Answers questions about the meaning of words, in one test by ear and in the other by reading.
 * The Cantonese test never reveals the text: it takes the latest spoken word, finds it in the item
 * bank and presses the matching option. The Mandarin test reveals the question and cuts the word
 * out of it.
 */
import { test } from "vitest";
import { getSemanticItems } from "../src/modules/listening/semantic/items";
import { button, listenTo, openTraining, press, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** What the word means, and an answer that is wrong. */
function findAnswers(heard: string, level: number) {
  const word = getSemanticItems().find((item) => item.level === level && item.wordHant === heard);
  // A word that isn't in the bank at this level gives empty lists, so both answers are undefined.
  // The poll below relies on that to go on waiting.
  const texts = (isRight: boolean) =>
    word?.options.filter(({ isCorrect }) => isCorrect === isRight).map((option) => option.textHant) ?? [];
  return { right: texts(true)[0], wrong: texts(false)[0] };
}

test.concurrent("five words heard in Cantonese, answered by taps alone", async ({ expect }) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang: "cantonese",
    levels: { 语义辨析: 3 },
  });
  // Listening starts before the training opens, so that the first word isn't missed.
  const spoken = listenTo(page);
  await openTraining(page, "LISTENING_SEMANTIC");

  const meanings: string[] = [];
  const words: string[] = [];
  let heard = "";
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/5`).waitFor();
    await button(page, "點擊顯示文字").waitFor();
    // On a busy machine the last item's word is still the latest.
    await expect
      .poll(() => spoken.at(-1) !== heard && findAnswers(spoken.at(-1) ?? "", 3).right)
      .toBeTruthy();
    heard = spoken.at(-1)!;
    const { right, wrong } = findAnswers(heard, 3);
    // A wrong answer on the way, put right after a retry, doesn't keep the group from leading to
    // level 4.
    if (place === 2) {
      await press(button(page, wrong!));
      await press(button(page, "再試一次"));
    }
    await press(button(page, right!));
    meanings.push(right!);
    words.push(heard);
  }
  await page.getByText("完成 5/5").waitFor();
  for (const word of words) await page.getByRole("listitem").getByText(word, { exact: true }).waitFor();
  await press(button(page, "再練一組"));
  await page.getByText("L4", { exact: true }).filter({ visible: true }).waitFor();

  const details = meanings.map((word) => expect.objectContaining({ word }));
  // The session bears level 3, at which it was practised, though the page has moved on to level 4
  // by now.
  await expect.poll(readSessions).toEqual([{ module: "語義辨析", level: 3, details }]);
  await expect.poll(readTicked).toEqual(["LISTENING_SEMANTIC"]);
});

test.concurrent("a word heard in Mandarin, answered by keys alone", async () => {
  const { page } = await visitAsNewcomer(application, { byKeyboard: true });
  await openTraining(page, "LISTENING_SEMANTIC");
  await press(button(page, "点击显示文字"));
  const question = await page.getByRole("heading", { name: /^请选择与「.+」最相关的选项$/ }).innerText();
  // In 请选择与「苹果」最相关的选项 the brackets stand at 4 and 7, so slice(5, 7) gives 苹果.
  const word = question.slice(question.indexOf("「") + 1, question.indexOf("」"));
  const item = getSemanticItems().find((candidate) => candidate.level === 1 && candidate.word === word);
  await press(button(page, item!.options.find(({ isCorrect }) => isCorrect)!.text));
  await page.getByText("2/5").waitFor();
});
