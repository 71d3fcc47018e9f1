/*
 * Practises speech with a simulated microphone and checks what is stored of it. One test completes
 * five answers in several trainings and both languages; the other breaks off trainings in
 * different ways and expects the finished part to be kept once. Sessions and ticked trainings are
 * polled, as they may arrive after the screen has moved on.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { button, openTraining, press, recordAnswer, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** Says what the screen shows. */
async function sayShown(page: Page, place: number): Promise<string> {
  // Waits for the right place and then for the record button, so that the heading read next
  // belongs to this task and not to the one before.
  await page.getByText(`${place}/5`, { exact: true }).waitFor();
  await button(page, /^点击(录音|麦克风)|^點擊(錄音|麥克風)/).waitFor();
  const shown = await page.getByRole("main").getByRole("heading", { level: 2 }).innerText();
  // Answering with the very text on the screen is what makes each answer correct.
  await recordAnswer(page, shown);
  return shown;
}

test.concurrent.for([
  { view: "SPEECH_SYLLABLE", lang: "cantonese", module: "音節重複", title: "構音訓練", byKeyboard: false },
  { view: "SPEECH_TONE", lang: "cantonese", module: "聲調訓練", title: "聲調訓練", byKeyboard: true },
  { view: "SPEECH_TONGUE_TWISTER", lang: "mandarin", module: "绕口令", title: "绕口令", byKeyboard: false },
] as const)(
  "five answers of $module stand in the history and lead to level 2",
  async ({ view, lang, module, title, byKeyboard }, { expect }) => {
    const { page, readSessions, readTicked } = await visitAsNewcomer(application, { lang, byKeyboard });
    await openTraining(page, view);
    const shown: string[] = [];
    for (let place = 1; place <= 5; place++) shown.push(await sayShown(page, place));

    const again = button(page, /^再[练練]一[组組]$/);
    await again.waitFor();
    // Keeps the order of the words, so a lost, doubled or swapped answer fails the comparison.
    const details = shown.map((word) => expect.objectContaining({ word, errorType: "correct" }));
    await expect.poll(readSessions).toEqual([{ module, level: 1, details }]);
    await expect.poll(readTicked).toEqual([view]);
    await press(again);
    // Five correct answers must lift the next group from level 1 to level 2.
    await button(page, `${title} L2`).waitFor();
  },
);

test.concurrent("whoever changes the training or its level keeps what was done, once", async ({ expect }) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, { lang: "mandarin" });
  await openTraining(page, "SPEECH_ORAL_MOTOR");
  // The first exercise is done twice, yet the history below lists it once.
  for (const name of [/张大嘴/, /嘟嘴/, /张大嘴/]) {
    await press(button(page, name));
    await press(button(page, "做好了"));
  }
  // Leaves the exercises without finishing them, which must be enough to store them.
  await openTraining(page, "SPEECH_TONE");
  const character = await sayShown(page, 1);
  await page.getByText("2/5", { exact: true }).waitFor();
  // Changes the level after a single answer; that answer must be stored under level 1, not under
  // the chosen level 3.
  await press(button(page, "声调训练 L1"));
  await press(button(page, "L3"));
  await press(button(page, "开始训练"));
  // Reloading at once shows that what was done does not hang on the page staying open.
  await page.reload();

  // Flattens a session to its module, level and words, and sorts, because the order in which the
  // two arrive is of no matter.
  const toWords = (sessions: unknown[]) =>
    (sessions as { module: string; level: number; details: { word: string }[] }[])
      .map(({ module, level, details }) => [module, level, ...details.map(({ word }) => word)])
      .sort();
  await expect
    .poll(async () => toWords(await readSessions()))
    .toEqual([
      ["口部运动", 1, "张大嘴", "嘟嘴"],
      ["声调训练", 1, character],
    ]);
  await expect.poll(readTicked).toEqual(["SPEECH_ORAL_MOTOR", "SPEECH_TONE"]);
});
