/*
 * Drives one page through trainings by pressing the buttons a visitor would, and hands a named
 * state to the look callback at the points worth seeing. Patterns or a string table match the
 * labels, so a tour can run in simplified or traditional script. Most steps first wait for
 * something that belongs to the next state, because a look taken earlier would show the screen
 * before it. Prepared replies are set up before the page that needs them is opened, and routes are
 * taken away at the end.
 */
import { lookAtTraining, showLevels } from "./guidedScreens";
import { button, chooseTraining, openFromMenu, openTraining, press, say, stringsOf } from "./journey";
import type { Tour } from "./tour";

/** The trainings that go their own ways. */

export const showDescription: Tour = async (visitor) => {
  const { page, look } = visitor;
  const lookAt = lookAtTraining(visitor, "EXPRESSION_FUNCTIONAL");
  say(page, "这里很热闹");
  await openTraining(page, "EXPRESSION_FUNCTIONAL", () => lookAt("welcome"));
  // A locator searches afresh at each use, so the one for scene 1 serves again after the restart.
  // The brackets belong to the text: place 3 looks for “(3/5)”.
  const getScene = (place: number) =>
    page.getByRole("heading", { level: 1 }).filter({ hasText: `(${place}/5)` });
  for (let place = 1; place <= 5; place++) {
    // Later rounds differ only in their task, so they are walked through without a look. Five
    // rounds thus give four looks, all from the first.
    const lookAtFirst = async (state: string) => (place === 1 ? lookAt(state) : undefined);
    await getScene(place).waitFor();
    await lookAtFirst("asking");
    await press(button(page, /^点击麦克风|^點擊麥克風/));
    const stop = button(page, /^点击停止|^撳一下停止/);
    await stop.waitFor();
    await lookAtFirst("recording");
    await press(stop);
    const submit = button(page, /^提交/);
    await submit.waitFor();
    await lookAtFirst("recorded");
    await press(submit);
    // Either label leads onward, so the last round needs no branch of its own.
    const onward = button(page, /^(下一[题題]|查看成[绩績])$/);
    await onward.waitFor();
    await lookAtFirst("judged");
    await press(onward);
  }
  const again = button(page, /^再[练練]一[组組]$/);
  await again.waitFor();
  await lookAt("finished");
  await press(again);
  // The restart has to reach scene 1 before the levels are shown, since that heading is what
  // showLevels is given.
  await getScene(1).waitFor();
  await showLevels(page, getScene(1), lookAt);
  await openFromMenu(page, "PERSONAL_INFO");
  await page.getByRole("heading", { level: 3 }).first().waitFor();
  await look("records");
};

/** One page for all kinds of writing; it keeps the place of whoever goes from one to another. */
export const showWriting: Tour = async (visitor) => {
  const { page } = visitor;
  const lookAt = lookAtTraining(visitor, "WRITING_COPY");
  await openTraining(page, "WRITING_COPY", () => lookAt("welcome"));
  await press(page.getByText(/^手[写寫][输輸]入$/));
  await lookAt("asking for handwriting");
  // Typing has to be chosen again after the look at handwriting, because the answer below is
  // filled into a text box.
  await press(page.getByText(/^[键鍵][盘盤][输輸]入$/));
  await lookAt("asking");
  // The picture's label holds the words to copy, so the answer fits whichever item comes up.
  // Without a label there is nothing to fill in and the tour fails here.
  const target = await page.getByRole("main").getByRole("img").first().getAttribute("aria-label");
  await page.getByRole("textbox").fill(target!);
  await press(button(page, /^提交/));
  const onward = button(page, /^下一[题題]$/);
  await onward.waitFor();
  await lookAt("judged");
  await press(onward);
  // Item 1 was answered above, so four skips, for items 2 to 5, reach the end. Waiting for the
  // number keeps a second press from landing on the item just skipped.
  for (let place = 2; place <= 5; place++) {
    await page.getByText(`${place}/5`).waitFor();
    await press(button(page, /^跳[过過]$/));
  }
  const again = button(page, /^再[练練]一次/);
  await again.waitFor();
  await lookAt("finished");
  await press(again);
  // Accepts whatever total follows the stroke, so the same locator also serves the other kinds of
  // writing below.
  const firstItem = page.getByText(/^1\/\d+$/);
  await firstItem.waitFor();
  await showLevels(page, firstItem, lookAt);
  for (const view of ["WRITING_DICTATION", "WRITING_FREE"] as const) {
    await chooseTraining(page, view);
    await firstItem.waitFor();
    await lookAtTraining(visitor, view)("asking");
  }
};

export const showMouthExercises: Tour = async ({ page, look }) => {
  await openTraining(page, "SPEECH_ORAL_MOTOR", () => look("mouth exercises welcome"));
  await look("mouth exercises");
  await press(button(page, /嘟嘴/));
  await look("one mouth exercise");
  await press(page.getByRole("dialog").getByRole("button").last());
};

/** With nobody at the other end. */
export const showDialogue: Tour = async ({ page, look }) => {
  await openTraining(page, "AAC_SCENARIO", () => look("dialogue welcome"));
  await look("dialogue scenes");
  await press(button(page, /^[开開]始[对對][话話]$/));
  // Until the partner has greeted them, nobody can answer.
  await page.getByText(/^[对對][话話]中/).waitFor();
  await page.getByRole("textbox").fill("要");
  await press(button(page, /^[发發]送/));
  // The apology comes in place of a reply, and only then does the dialogue show its state without
  // a partner.
  await page.getByText(/^抱歉/).waitFor();
  await look("dialogue without a partner");
  await press(button(page, /^[挂掛][断斷]/));
  await button(page, /^再[评評]一次$/).waitFor();
  await look("dialogue without a judge");
};

export const showMusic: Tour = async ({ page, lang, look }) => {
  const strings = stringsOf(lang);
  await chooseTraining(page, "MUSIC_RAS");
  await press(button(page, strings.startBeat));
  await look("beat");
  await chooseTraining(page, "MUSIC_MIT");
  // One that needs two rows, below the figure that moves with it. The levels close by themselves.
  await page.locator("button", { hasText: /^L4/ }).dispatchEvent("click");
  // Several phrases may have ten syllables; without first() the locator would be ambiguous and the
  // wait would fail.
  const phrase = button(page, /10 [个個]音[节節]/).first();
  await phrase.waitFor();
  await look("phrases");
  await press(phrase);
  await button(page, strings.clickMicStart).waitFor();
  await look("melody");
  await press(button(page, strings.clickMicStart));
  await button(page, strings.recording).waitFor();
  await look("melody being recorded");
  await button(page, strings.listenDemo).waitFor();
  await press(button(page, strings.recording));
  await press(button(page, strings.aiScore));
  await button(page, strings.nextStep).waitFor();
  await look("melody score");
  await press(button(page, strings.nextStep));
  // Step 1 was recorded and scored, so four presses, for steps 2 to 5, lead to the button that
  // saves.
  for (let step = 2; step <= 5; step++) await press(button(page, strings.skipStep));
  await press(button(page, strings.saveAndEnd));
  await button(page, strings.backToCatalog).waitFor();
  await look("melody summary");
  await chooseTraining(page, "MUSIC_CREATION");
  await press(button(page, strings.getInspiration));
  await page.getByRole("heading", { name: strings.inspirationSuggestion }).waitFor();
  await look("poem");
  await page.getByRole("textbox").fill("我不想活了");
  await press(button(page, strings.emotionAnalysis));
  // The number marks the notice for a cry for help; a look before it appears would miss what this
  // poem is written to bring up.
  await page.getByText(/999/).waitFor();
  await look("poem that cries for help");
};

export const showBoard: Tour = async ({ page, look }) => {
  await openTraining(page, "AAC_BOARD", () => look("board welcome"));
  await press(button(page, "添加新卡片"));
  await page.getByRole("textbox").first().fill("晒太阳");
  await look("card editor");
  await press(button(page, "添加卡片"));
  await look("board");
};

export const showStory: Tour = async ({ page, look }) => {
  // One sentence ties the tour together: it is what gets said, how the prepared story begins and
  // the name of the button pressed to open the practice. Changing it here changes all three.
  const sentence = "水滴石穿。";
  say(page, sentence);
  const content = `<answer>${sentence}一滴水没有多少力气，天天滴下来，石头也会穿。只要天天坚持，再小的力气也能做成大事，慢一点没有关系。</answer>`;
  const tell = { choices: [{ message: { content } }] };
  // While this route stands, every matching request gets the same story, so the text on the screen
  // doesn't vary between runs. It must be in place before the menu opens the story.
  await page.route("**/api/ai/text", (route) => route.fulfill({ json: tell }));
  await openFromMenu(page, "STORY");
  await press(button(page, sentence));
  await look("story");
  await press(button(page, /^[录錄]音跟[读讀]$/));
  await press(button(page, /^停止[录錄]音$/));
  await press(button(page, /^[评評]分$/));
  await page.getByText("AI 评价").waitFor();
  await look("story score");
  await press(button(page, "完成故事"));
  await button(page, /^再[练練]一[个個]故事$/).waitFor();
  await look("story summary");
  // Otherwise later requests from this page would still be answered with the story.
  await page.unroute("**/api/ai/text");
};
