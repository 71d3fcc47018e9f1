/*
 * Plays the sentence exercise at three levels: filling a gap, speaking freely, and putting words
 * in order. The page doesn't tell which item it shows, so the tests recognise it by its picture or
 * its words among the items of the module, and take the right answer from there. Where a round is
 * finished, the stored session and the ticked task are compared with what was answered.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import type { TrainingLanguage } from "../src/core";
import { getStructureItemsForLevel } from "../src/modules/expression/sentence";
import { button, openTraining, press, recordAnswer, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** Somebody new, with sentence expression on the screen. */
async function openSentences(lang: TrainingLanguage, level = 1) {
  const visit = await visitAsNewcomer(application, { lang, levels: { 句子表达: level } });
  await openTraining(visit.page, "EXPRESSION_STRUCTURE");
  return visit;
}

/** The words on offer, in the order of the alphabet. */
async function readWords(page: Page, reset: string): Promise<string> {
  // The reset button shows that the item is ready; reading earlier could find no words.
  await button(page, reset).waitFor();
  const names = await page.getByRole("main").locator("button.text-prompt:enabled:visible").allInnerTexts();
  // Sorted and joined into one text, so that two sets of words can be compared whatever their
  // order on the screen.
  return names.sort().join();
}

test.concurrent("five sentences completed and read aloud stand in the history and lead to level 2", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await openSentences("mandarin");
  const frames = getStructureItemsForLevel(1).filter((item) => item.form === "frame_completion");
  const answers: string[] = [];
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/5`, { exact: true }).waitFor();
    const words = await readWords(page, "重置");
    const picture = await page.getByAltText("Task image").getAttribute("src");
    // Picture and words together identify the item. The picture is compared by the end of its
    // path, without "/images", so a different prefix in the page doesn't matter. The words on
    // offer are the answers followed by distractors, three at most: one answer and three
    // distractors leave the last distractor out.
    const frame = frames.find(
      ({ image, answers, distractors }) =>
        picture?.endsWith(image!.replace("/images", "")) &&
        [...answers, ...distractors].slice(0, 3).sort().join() === words,
    )!;
    await press(button(page, frame.answers[0]!));
    // The completed sentence has to appear before it is read aloud.
    await page.getByText(frame.targetSentence, { exact: true }).waitFor();
    await recordAnswer(page, frame.targetSentence);
    answers.push(frame.answers[0]!);
  }
  await button(page, "再练一组").waitFor();
  const passed = answers.map((word) => expect.objectContaining({ word, errorType: "correct" }));
  await expect.poll(readSessions).toEqual([{ module: "句子表达", level: 1, details: passed }]);
  await expect.poll(readTicked).toEqual(["EXPRESSION_STRUCTURE"]);

  await press(button(page, "再练一组"));
  await button(page, "句子表达 L2").waitFor();
});

test.concurrent("what nobody can judge is kept without a score, and ticks off the task", async ({
  expect,
}) => {
  const { page, readSessions, readTicked } = await openSentences("mandarin", 5);
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/5`, { exact: true }).waitFor();
    await recordAnswer(page, "嘿嘿，有意思");
    await page.getByText("参考句子", { exact: true }).waitFor();
    // Without a judgement the learner moves on by a press, after seeing the sentence for
    // reference.
    await press(button(page, "下一题 →"));
  }
  await page.getByText(/这次没有评分，不影响成绩/).waitFor();
  // There is no `errorType` here, and `toEqual` would reject a stored detail that has one.
  const kept = { word: expect.any(String), pinyin: "", userResponse: "嘿嘿，有意思" };
  await expect.poll(readSessions).toEqual([{ module: "句子表达", level: 5, details: Array(5).fill(kept) }]);
  await expect.poll(readTicked).toEqual(["EXPRESSION_STRUCTURE"]);
});

test.concurrent("words in a wrong order may be put right, then the sentence is read aloud", async () => {
  const { page } = await openSentences("cantonese", 3);
  const words = await readWords(page, "重置");
  // Spaces part the words in the stored sentence. They are dropped again when it is spoken below.
  const sentences = getStructureItemsForLevel(3).map((item) => item.targetSentenceHant.split(" "));
  const sentence = sentences.find((one) => [...one].sort().join() === words)!;
  // Reversing gives a wrong order made of the right words: A B C is pressed as C B A. The copy
  // matters because `reverse` changes its array, and the proper order is needed afterwards.
  for (const word of [...sentence].reverse()) await press(button(page, word));
  await press(button(page, /^再試/));
  for (const word of sentence) await press(button(page, word));
  await recordAnswer(page, sentence.join(""));
  // Reaching the second item shows that the earlier wrong order didn't block the sentence.
  await page.getByText("2/5", { exact: true }).waitFor();
});
