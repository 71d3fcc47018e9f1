/*
 * Puts a guide and a learner into one shared training room, each in a separate browser context,
 * and checks that what one of them does shows on the other's page and in the training history. The
 * helper meet builds the pair and hands back both pages with functions to read the history and to
 * close them. Comparisons rest on readItem for listening exercises and on readTraining for any
 * kind. The pages follow each other with a delay, so a test first waits for a counter or polls,
 * and pauses before it claims that nothing more has happened.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import type { TrainingLanguage } from "../src/core";
import { newcomer, openDevice } from "./devices/device";
import { DESKTOP, PHONE } from "./support/browser";
import { button, openFromMenu, press, visit } from "./support/journey";
import { findLayoutFaults } from "./support/layoutFaults";
import { provideApplication } from "./support/provideApplication";
import { resize, SIZES } from "./support/sizes";

const application = provideApplication();

/** What a listening exercise shows: the word to find, and the pictures in their order. */
async function readItem(page: Page, place: number) {
  // The counter is awaited first, so that the question and the pictures aren't taken from the item
  // before. It must match exactly, or a longer text that contains "1/5" would do as well.
  await page.getByText(`${place}/5`, { exact: true }).waitFor();
  const question = await page.getByRole("heading", { name: /「.+」/ }).innerText();
  // Both spellings are accepted, because the learner's page may be in Cantonese while the guide's
  // is in Mandarin.
  const pictures = await page
    .getByRole("button", { name: /^(图片|圖片) \d$/ })
    .locator("img")
    .all();
  // The question comes first and the pictures keep their order on the page, so comparing two
  // results also compares where each picture stands.
  return [question, ...(await Promise.all(pictures.map((picture) => picture.getAttribute("src"))))];
}

/** Opens a room for a new learner, with both in it. */
async function meet(lang: TrainingLanguage) {
  const { server } = application;
  const { guide: account } = server.accounts;
  // The account is made through a device without a browser, which is quicker than filling in a
  // form, and is already tied to the guide. The guide's page can then pick the learner by this id.
  const as = newcomer("learner");
  const choice = { therapistUserId: account.id };
  const { id } = (await openDevice(server).registerUser(as, undefined, choice)).user!;
  const learner = await visit(application, { as, lang });
  const guide = await visit(application, { as: account, viewport: DESKTOP });
  // The learner comes first, and the room appears in the open lobby.
  await openFromMenu(learner, "CLOUD_TRAINING_ROOM");
  await learner.getByText("暂无可加入云训练室").waitFor({ state: "attached" });
  await openFromMenu(guide, "CLOUD_TRAINING_ROOM");
  await guide.getByLabel("选择练习者").selectOption(id);
  await press(button(guide, "创建云训练室"));
  await press(button(learner, "加入云训练室"));
  // From here on both are known to be in the room, so a test may let the guide open a training at
  // once.
  await guide.getByText("练习者在线").waitFor();
  // Some tests have closed one of the two contexts before they call this, so it has to bear a
  // context that is already closed.
  const leave = () => Promise.all([learner.context().close(), guide.context().close()]);
  // Reads the table itself, not what a page shows, so a row written twice can't be hidden by the
  // display. The score is cast to a plain integer for comparison with numbers such as 80.
  const readHistory = () =>
    server.sql(
      `select module, total_score::int as score, details->>'trainingMode' as mode,
         details->'metadata'->>'sessionComment' as comment
       from aphasia_training_history where user_id = $1`,
      [id],
    );
  return { learner, guide, as, id, readHistory, leave };
}

test("a learner whom the guide has left reads so, and gets back to the lobby", async () => {
  const { learner, guide } = await meet("mandarin");
  const waiting = learner.getByText("等待指导者打开训练");
  await waiting.waitFor();
  await resize(learner, SIZES["small phone, text 200 %"]);
  // Being in the page isn't enough: the text must not be covered or scrolled away. With left 20,
  // width 300 and bottom 500 the point tested is (170, 492), just inside the last line. Outside
  // the viewport elementFromPoint gives null, which contains answers with false.
  const isInView = () =>
    waiting.evaluate((text) => {
      const line = text.closest("p")!;
      const { left, width, bottom } = line.getBoundingClientRect();
      return line.contains(document.elementFromPoint(left + width / 2, bottom - 8));
    });
  await expect.poll(isInView).toBe(true);
  // The guide's whole browser context goes, without any press on a button for leaving, so the
  // learner's page has to notice it by other means.
  await guide.context().close();
  await learner.getByText("指导者已离开房间").waitFor();
  await learner.goBack();
  await learner.getByRole("heading", { name: "云训练室" }).waitFor();
  await learner.context().close();
});

test("a guide and a learner meet in a room and go through a training together", async () => {
  const { sql } = application.server;
  const { learner, guide, id, readHistory, leave } = await meet("cantonese");
  await guide.getByLabel("训练项目").selectOption({ label: "词汇理解" });
  await press(button(guide, "打开训练"));
  const first = await readItem(guide, 1);
  // The question and at least two pictures, since two nearly empty lists would be equal without
  // showing anything.
  expect(first.length).toBeGreaterThan(2);
  expect(await readItem(learner, 1)).toEqual(first);
  await press(button(guide, "下一题"));
  const second = await readItem(guide, 2);
  // If the second item were the same as the first, the next comparison couldn't show that the
  // learner has moved on.
  expect(second).not.toEqual(first);
  expect(await readItem(learner, 2)).toEqual(second);

  // A learner who reloads finds the room again, and in it the same exercise.
  await learner.reload();
  await openFromMenu(learner, "CLOUD_TRAINING_ROOM");
  await press(button(learner, "加入云训练室"));
  expect(await readItem(learner, 2)).toEqual(second);

  await press(button(guide, "请求录音"));
  await learner.getByText("指导者请求你在本机录音。").waitFor();
  await press(button(learner, "开始录音"));
  const stop = button(learner, "停止录音");
  await stop.waitFor();
  // It goes on when the guide does, and stands under the item that it was begun for.
  await press(button(guide, "下一题"));
  await readItem(learner, 3);
  // Leaves at least a second of sound in the recording, so that more than half a second can be
  // demanded of the playback.
  await learner.waitForTimeout(1000);
  await press(stop);
  await press(button(learner, "上传给指导者"));
  const player = guide.locator("audio");
  await player.waitFor();
  // The clip is played to its end and the position reached there is taken as its length, which
  // proves that the guide's browser can decode what the learner's browser recorded.
  const heard = await player.evaluate(async (audio: HTMLAudioElement) => {
    await audio.play();
    await new Promise((ended) => audio.addEventListener("ended", ended));
    return audio.currentTime;
  });
  expect(heard).toBeGreaterThan(0.5);
  // Positions in the JSON array count from 0, so 1 is the item shown as 2/5. The upload happened
  // while 3/5 was open, and a recording filed under the item then in view would give false here.
  const recorded = await sql(
    `select item_id = current_session->'itemIds'->>1 as "isSecond"
     from cloud_audio_index join cloud_rooms on cloud_rooms.id = room_id where cloud_rooms.patient_id = $1`,
    [id],
  );
  expect(recorded).toEqual([{ isSecond: true }]);

  await press(button(guide, "完成训练"));
  // 101 is the first whole number beyond the range. The dialog has to stay open with its message,
  // because the next presses correct the score in it.
  await guide.getByLabel("本组评分").fill("101");
  await press(button(guide, "保存并完成训练"));
  await guide.getByRole("dialog").getByText("评分必须在 0-100 之间。").waitFor();
  await press(button(guide, "80"));
  await guide.getByLabel("本次云训练评价").fill("今天听得很仔细");
  await press(button(guide, "保存并完成训练"));
  await learner.getByText("本组练习已完成，请等待指导者下一步操作。").waitFor();

  const record = { module: "词汇理解", score: 80, mode: "cloud_room", comment: "今天听得很仔细" };
  await expect.poll(readHistory).toEqual([record]);

  // Its guide is still there, so the room is offered; it can also be entered by its id. That adds nothing to the history.
  const [room] = (await sql("select id from cloud_rooms where patient_id = $1", [id])) as { id: string }[];
  await press(button(learner, "返回").first());
  // An option in a closed list doesn't count as visible, so the wait is for its presence in the
  // document.
  await learner.locator("option", { hasText: "待加入" }).waitFor({ state: "attached" });
  await press(learner.getByText("手动加入备用入口"));
  await learner.getByLabel("调试加入 roomId").fill(room!.id);
  await press(button(learner, "加入云训练室"));
  await learner.getByText("本次评价：今天听得很仔细").waitFor();
  // A poll would be content with the first matching answer and miss a second row that comes late.
  // Hence a fixed pause and a single reading.
  await learner.waitForTimeout(2000);
  expect(await readHistory()).toEqual([record]);

  // The guide opens another room, and the learner, who is still in this one, is led there.
  await press(button(guide, "返回").first());
  await press(button(guide, "创建云训练室"));
  await press(button(learner, "去新嘅訓練室"));
  await guide.getByText("练习者在线").waitFor();
  await leave();
});

test("what the guide scores after the learner has gone is in the history at the next start, on any device", async () => {
  const { learner, guide, as, readHistory, leave } = await meet("mandarin");
  await press(button(guide, "打开训练"));
  await learner.getByText("1/5", { exact: true }).waitFor();
  // No page of the learner is open while the score is given, so nothing on the learner's side can
  // take it up until the next visit.
  await learner.context().close();
  await press(button(guide, "完成训练"));
  await press(button(guide, "60"));
  await press(button(guide, "保存并完成训练"));
  // The guide has made another room before the learner comes back.
  await guide.getByText("本组练习已完成").waitFor();
  await press(button(guide, "返回").first());
  await press(button(guide, "创建云训练室"));

  // A new context shares no storage with the closed one. What the learner finds here must have
  // come from the server.
  const tablet = await visit(application, { as });
  await expect.poll(readHistory).toMatchObject([{ score: 60 }]);
  await openFromMenu(tablet, "PERSONAL_INFO");
  // The guide opened a training without choosing one, so this is the name of the one that the
  // picker had selected by itself.
  await tablet.getByRole("heading", { name: "声音辨析" }).waitFor();
  await tablet.context().close();
  await leave();
});

test("a guide whose browser is gone goes on at another device, and each group counts once", async () => {
  const { guide: account } = application.server.accounts;
  const { learner, guide, as, readHistory, leave } = await meet("mandarin");
  await guide.getByLabel("训练项目").selectOption({ label: "词汇理解" });
  await press(button(guide, "打开训练"));
  // Read before the guide starts another group, as it is what tells the two groups apart later.
  const first = await readItem(learner, 1);
  await press(button(guide, "再练一组"));
  await press(button(guide, "80"));
  await press(button(guide, "保存并再练一组"));
  await expect.poll(readHistory).toMatchObject([{ module: "词汇理解", score: 80 }]);
  // Both groups begin at 1/5, so the counter can't show that the new one has arrived. Reading is
  // repeated until the content differs.
  await expect.poll(() => readItem(learner, 1)).not.toEqual(first);
  await guide.context().close();

  const tablet = await visit(application, { as: account, viewport: DESKTOP });
  // The second tab belongs to the same context and so shares the tablet's sign-in, which is why it
  // can go straight to the address.
  const secondTab = await tablet.context().newPage();
  await secondTab.goto(application.server.origin);
  for (const tab of [tablet, secondTab]) {
    await openFromMenu(tab, "CLOUD_TRAINING_ROOM");
    const room = tab.getByLabel("可加入的云训练室").locator("option", { hasText: `${as.name} · 词汇理解` });
    await room.first().waitFor({ state: "attached" });
    await press(button(tab, "加入云训练室"));
    expect(await readItem(tab, 1)).toEqual(await readItem(learner, 1));
  }
  await tablet.getByText("检测到多开设备").waitFor();
  await press(button(tablet, "下一题"));
  const second = await readItem(learner, 2);
  // The tablet moved on, yet the second tab follows as well as the learner. Below, that tab
  // finishes the training, so either of them can lead.
  for (const tab of [tablet, secondTab]) expect(await readItem(tab, 2)).toEqual(second);
  await press(button(secondTab, "完成训练"));
  await press(button(secondTab, "60"));
  await press(button(secondTab, "保存并完成训练"));
  await learner.getByText("本组练习已完成，请等待指导者下一步操作。").waitFor();
  // Two groups in one room make one row with their mean: (80 + 60) / 2 = 70. A second row, or 60
  // in place of the mean, would fail.
  await expect.poll(readHistory).toMatchObject([{ score: 70 }]);
  await learner.waitForTimeout(2000);
  expect(await readHistory()).toHaveLength(1);

  // The learner, who drops out now, isn't told that there is no room.
  await press(button(learner, "返回").first());
  // Waits until the text is gone from the document, because merely being hidden in a closed list
  // would look the same to a check of visibility.
  await learner.getByText("暂无可加入云训练室").waitFor({ state: "detached" });
  await learner.locator("option", { hasText: "待加入" }).waitFor({ state: "attached" });
  await tablet.context().close();
  await leave();
});

test("the room's buttons are in sight: a guide's on a tablet, a learner's on a small phone held sideways", async () => {
  const { learner, guide, leave } = await meet("mandarin");
  await guide.setViewportSize({ width: 820, height: 1180 });
  await learner.setViewportSize({ width: 667, height: 360 });
  await press(button(guide, "打开训练"));
  await learner.getByText("1/5", { exact: true }).waitFor();
  // The right edge is x plus width. It has to lie within the 820 pixels set above, or the guide
  // would have to scroll sideways to finish.
  const end = (await button(guide, "完成训练").boundingBox())!;
  expect(end.x + end.width).toBeLessThan(820);
  const training = (await learner.getByRole("region", { name: "共享训练" }).boundingBox())!;
  const messages = (await learner.getByText("互动消息", { exact: true }).boundingBox())!;
  expect(messages.y + messages.height).toBeLessThan(training.y);

  // Held upright, what is asked and the first answer stay in sight while the guide waits for a recording.
  await learner.setViewportSize({ width: 360, height: 640 });
  await guide.getByLabel("训练项目").selectOption("ParagraphReadingTraining");
  await press(button(guide, "打开训练"));
  const answer = learner.getByRole("button", { name: /^A\s?/ });
  await answer.waitFor();
  await press(button(guide, "请求录音"));
  await button(learner, "开始录音").waitFor();
  const panel = learner.getByLabel("互动消息", { exact: true });
  // Compares the lower edge of the part with the upper edge of the messages: at y 300 and height
  // 40 a part ends at 340, so a panel that begins at 341 is clear of it and one at 340 isn't. Both
  // boxes are measured anew at each call, as the layout may still be moving.
  const isAbovePanel = async (part = answer) => {
    const { y, height } = (await part.boundingBox())!;
    return y + height < (await panel.boundingBox())!.y;
  };
  await expect.poll(() => isAbovePanel()).toBe(true);

  // Nor do a guide's scores lie over what the scene is about.
  await guide.setViewportSize({ width: 1280, height: 800 });
  await guide.getByLabel("训练项目").selectOption("PictureDescription");
  await press(button(guide, "打开训练"));
  // The scores must begin below this button, so the boxes are compared from top to bottom just as
  // above.
  const words = (await button(guide, "听描述").boundingBox())!;
  const scores = (await guide.getByText("指导者判定本题表现").boundingBox())!;
  expect(words.y + words.height).toBeLessThan(scores.y);

  // On small phones a guide who reads the messages can judge the scene, and sees the beginning of a text.
  const cramped = [SIZES["small phone held sideways"], SIZES["small phone, text 200 %"]];
  const messagesOfGuide = guide.getByLabel("互动消息", { exact: true });
  await press(messagesOfGuide.getByRole("button", { name: /^互动消息/ }));
  for (const size of cramped) {
    await resize(guide, size);
    expect(await guide.evaluate(findLayoutFaults)).toEqual([]);
  }
  await resize(guide, DESKTOP);
  await guide.getByLabel("训练项目").selectOption("FunctionalReading");
  await press(button(guide, "打开训练"));
  const text = guide.locator("[data-asked=text]");
  await text.waitFor();
  await press(messagesOfGuide.getByRole("button", { name: /^互动消息/ }));
  for (const size of cramped) {
    await resize(guide, size);
    const end = (await messagesOfGuide.boundingBox())!.y;
    // At least 60 pixels must remain between the top of the text and the messages, enough to see
    // how it begins. With the panel at 300, the text has to start above 240.
    expect((await text.boundingBox())!.y).toBeLessThan(end - 60);
  }

  // While the guide waits for a recording, the learner sees a long letter together with its question.
  await resize(guide, DESKTOP);
  await guide.evaluate(() => {
    // A constant makes the guide's page draw the same exercise in each run, one whose second item
    // is a picture. It has to be set before the training is opened, and a reload would undo it.
    Math.random = () => 0.4;
  });
  await guide.getByLabel("难度").selectOption("4");
  await press(button(guide, "打开训练"));
  await learner.getByText("L4", { exact: true }).waitFor();
  await press(button(guide, "下一题"));
  await learner.locator("[data-asked] img").waitFor();
  await press(button(guide, "请求录音"));
  await button(learner, "开始录音").waitFor();
  // The letter itself is marked as text, so leaving that mark out finds the question that goes
  // with it.
  const question = learner.locator("[data-asked]:not([data-asked=text])");
  await expect.poll(() => isAbovePanel(question)).toBe(true);
  // Whoever opens the messages, on a larger phone, too, sees them alone, not beside half of an exercise.
  await learner.setViewportSize(PHONE);
  await press(panel.getByRole("button", { name: /^互动消息/ }));
  await learner.getByRole("region", { name: "共享训练" }).waitFor({ state: "hidden" });
  await leave();
});

/** All that a training shows, save for what the guide alone may do there. */
const readTraining = (page: Page) =>
  page.getByRole("region", { name: "共享训练" }).evaluate((training: HTMLElement) => {
    // Everything from the guide's scoring part or the learner's hint to the end is cut, for the s
    // flag lets the dot pass line breaks. Runs of white space become one blank, so that
    // differences in layout don't count. The picture addresses follow, since two exercises may
    // differ in nothing else.
    const copy = training.textContent.replace(/指导者判定本题表现.*|请按照指导者提示描述图片.*/s, "");
    const pictures = [...training.querySelectorAll("img")].map((picture) => picture.getAttribute("src"));
    return [copy.replace(/\s+/g, " "), ...pictures].join("\n");
  });

test("every training runs in a room, with the same exercises on both sides", async () => {
  const { learner, guide, leave } = await meet("mandarin");
  const picker = guide.getByLabel("训练项目");
  // The values come from the picker, so a training added there is tried too. The fixed count then
  // fails until somebody confirms the new number.
  const modules = await picker
    .locator("option")
    .evaluateAll((options) => options.map((option) => (option as HTMLOptionElement).value));
  expect(modules).toHaveLength(24);
  for (const [index, module] of modules.entries()) {
    await picker.selectOption(module);
    // Levels go round from 1 to 5: index 4 gives 5, index 5 gives 1 again, and the last, 23, gives
    // 4. Across the list each level is tried without running every training five times.
    await guide.getByLabel("难度").selectOption(String((index % 5) + 1));
    await press(button(guide, "打开训练"));
    for (const place of [1, 2]) {
      // Trainings differ in length, so any total is accepted: for place 1 both "1/5" and "1/12"
      // match, but "11/12" doesn't.
      const counter = new RegExp(`^${place}/\\d+$`);
      await Promise.all([guide, learner].map((page) => page.getByText(counter).first().waitFor()));
      await expect
        .poll(async () => (await readTraining(learner)) === (await readTraining(guide)), { message: module })
        .toBe(true);
      // The level is the guide's to choose, so a learner in a room must not be offered buttons for
      // it.
      expect(await button(learner, /^L\d$/).count(), module).toBe(0);
      expect(await learner.evaluate(findLayoutFaults), module).toEqual([]);
      // Recording changes the buttons on the page, so the layout is checked once more in that
      // state.
      if (module === "NamingTraining" && place === 2) {
        await press(button(learner, "点击录音"));
        await button(learner, "录音中，点击停止").waitFor();
        expect(await learner.evaluate(findLayoutFaults), "while recording").toEqual([]);
      }
      // Only the first item is followed by a step forward. The second is left open, and the
      // training is finished from there.
      if (place === 1) await press(button(guide, "下一题"));
    }
    await press(button(guide, "完成训练"));
    await press(button(guide, "保存并完成训练"));
    // This training closes with its own page of results, whose title ends in 成绩, where the others
    // show the shared message.
    const isDescription = module === "PictureDescription";
    const end = isDescription ? / - 成绩$/ : "本组练习已完成，请等待指导者下一步操作。";
    await learner.getByText(end).first().waitFor();
  }
  await leave();
});
