import { button, openTraining, press } from "./journey";
import type { Tour } from "./tour";

/** What opens over an exercise, appears beside it or stands in its place. The same for all trainings. */

const VOICE = "**/api/ai/tts";

/** Runs in the page: from now on nothing closes by itself. */
function holdTimers(): void {
  const { setTimeout } = window;
  const hold = (run: () => void, ms = 0) => (ms < 1000 ? setTimeout(run, ms) : 0);
  Object.assign(window, { setTimeout: hold });
}

export const showOpened: Tour = async ({ page, look }) => {
  // One with a long title and a long instruction.
  await openTraining(page, "LISTENING_SPEECH_DISCRIMINATION");
  await page.getByText(/^1\/\d+$/).waitFor();
  await page.evaluate(holdTimers);
  await press(page.locator("[data-expand]"));
  await button(page, "L5").waitFor();
  await look("levels");
  await page.reload();

  await page.route(VOICE, (route) => route.abort());
  await openTraining(page, "LISTENING_FUNCTIONAL");
  await button(page, /^再[听聽]一次$/).waitFor();
  await look("question that nobody hears");
  await openTraining(page, "READING_SENTENCE_PRACTICE");
  const closeNotice = button(page, /^(关闭|關閉)$/);
  await press(button(page, /^播放(语音|語音)$/));
  await closeNotice.waitFor();
  await look("notice that there is no voice");
  await page.unroute(VOICE);

  await openTraining(page, "WRITING_SENTENCE_IMITATION");
  await page.getByRole("textbox").fill("我不想活了");
  await press(button(page, "提交"));
  await button(page, /^下一[题題] →$/).waitFor();
  await look("answer to a cry for help");
};
