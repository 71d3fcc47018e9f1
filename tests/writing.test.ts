/*
 * Goes through the writing exercises in a browser, by hand and by keyboard, and checks what is
 * shown and what is saved. The tests run at the same time against one application, each with a
 * newcomer of its own, so their histories don't mix. They share the answers of the text service,
 * and with them the variable `handwriting`, which only the first test may set. Those that need
 * other answers catch the requests in their own page instead.
 */
import type { Page } from "playwright-core";
import { beforeAll, test } from "vitest";
import { button, openMenu, openTraining, press, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** What the service reads off the next pad. */
let handwriting = "";

beforeAll(() => {
  // Runs at each request, so it reads `handwriting` as it is then. Free writing gets a plain
  // sentence where a judgement in JSON is expected, which is how the third test comes to have
  // nobody who can judge.
  const answer = ({ capability, messages }: Record<string, unknown>) => {
    if (capability === "vision") return `<answer>${handwriting}</answer>`;
    return JSON.stringify(messages).includes("FREE") ? "我不知道" : '{ "score": 90, "hint": "很清楚" }';
  };
  application.services.set("/api/ai/text", {
    body: (request: Record<string, unknown>) => ({ choices: [{ message: { content: answer(request) } }] }),
  });
});

/**
 * The points are counted from the corner of the canvas, which must be larger than 300 by 180 for
 * the stroke to end on it. The steps send moves in between, as a real hand would.
 */
async function drawStroke(page: Page) {
  const { x, y } = (await page.locator("canvas").boundingBox())!;
  await page.mouse.move(x + 40, y + 60);
  await page.mouse.down();
  await page.mouse.move(x + 300, y + 180, { steps: 5 });
  await page.mouse.up();
}

test.concurrent("five words copied by hand stand in the history and lead to level 2", async ({ expect }) => {
  const { page, readSessions, readTicked } = await visitAsNewcomer(application);
  await openTraining(page, "WRITING_COPY");
  await press(page.getByText("手写输入"));
  const targets: string[] = [];
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/5`).waitFor();
    // Has to be set before "识别文字" is pressed: the service then reads exactly the word that was to
    // be copied, which makes the score 100.
    handwriting = (await page.getByRole("main").getByRole("img").first().getAttribute("aria-label"))!;
    targets.push(handwriting);
    await drawStroke(page);
    await press(button(page, "识别文字"));
    await page.getByText(`已识别文字：${handwriting}`).waitFor();
    await press(button(page, "提交评估"));
    await press(button(page, place < 5 ? "下一题" : "完成训练"));
  }
  await page.getByText("根据训练表现，建议下次难度调整为 L2").waitFor();
  const details = targets.map((target) => expect.objectContaining({ target, score: 100, passed: true }));
  // Saving may take a moment after the summary appears, hence the polling. It is one session with
  // five details in the order of the words; further fields within a detail don't matter.
  await expect.poll(readSessions).toEqual([{ module: "抄写训练", level: 1, details }]);
  await expect.poll(readTicked).toEqual(["WRITING_COPY"]);

  await press(button(page, "再练一次 (L2)"));
  await button(page, "抄写训练 L2").waitFor();
});

test.concurrent("what was read off the pad is seen above the button, and goes with its strokes; unreadable ones keep nobody", async ({
  expect,
}) => {
  const { page } = await visitAsNewcomer(application);
  const reply = { choices: [{ message: { content: "<answer>错</answer>" } }] };
  // Holds for this page only, so the test doesn't depend on what the other one puts into
  // `handwriting`.
  await page.route("**/api/ai/text", (route) => route.fulfill({ json: reply }));
  await openTraining(page, "WRITING_FREE");
  await press(page.getByText("手写输入"));
  await drawStroke(page);
  await press(button(page, "识别文字"));
  const read = page.getByRole("strong").filter({ hasText: "错" });
  // True if the lower edge of the text is no deeper than the upper edge of the button: a text at
  // 500 with a height of 30 ends at 530 and fits above a button at 540.
  const isInView = async () => {
    const [text, submit] = [await read.boundingBox(), await button(page, "提交评估").boundingBox()];
    return text!.y + text!.height <= submit!.y;
  };
  await read.waitFor();
  await expect.poll(isInView).toBe(true);
  await press(button(page, "撤销"));
  await read.waitFor({ state: "detached" });

  // Of two routes for the same address the later one is asked first, so from here on the service
  // fails.
  await page.route("**/api/ai/text", (route) => route.fulfill({ status: 503, json: {} }));
  await drawStroke(page);
  await press(button(page, "识别文字"));
  await page.getByText(/认不/).waitFor();
  await press(button(page, "跳过"));
  await page.getByText("2/4").waitFor();
});

test.concurrent("whoever goes on to other writing keeps what was judged, and what nobody can judge counts for nothing", async ({
  expect,
}) => {
  const { page, readSessions } = await visitAsNewcomer(application, { lang: "cantonese", byKeyboard: true });
  const write = async (text: string) => {
    await page.getByRole("textbox").fill(text);
    await press(button(page, "提交評估"));
  };
  await openTraining(page, "WRITING_DICTATION");
  // Whatever the service says, another text isn't the dictated one.
  await write("你好");
  // The service gives 90 for any dictation, yet 79 is shown, and the session below has it as not
  // passed.
  await page.getByText("評分: 79分").waitFor();

  await openMenu(page);
  await press(button(page, /^書寫表達訓練/));
  // Leaves the dictation after one item; its session is still expected below, with that single
  // detail.
  await press(page.getByTestId("nav-WRITING_FREE"));
  // A service that thinks for ever keeps nobody.
  await page.route("**/api/ai/text", () => {});
  await write("蘋果");
  await press(button(page, "跳過"));
  // From here on the service answers again, though with nothing that could be taken for a
  // judgement.
  await page.unroute("**/api/ai/text");
  for (let place = 2; place <= 4; place++) {
    await page.getByText(`${place}/4`).waitFor();
    await write("蘋果");
    await page.getByText("而家冇人睇到呢段文字").waitFor();
    await press(button(page, place < 4 ? "下一題" : "完成訓練"));
  }
  await page.getByText("你寫嘅都保存喺訓練記錄度").waitFor();
  await press(button(page, "返回").last());
  // Has no score, and `toEqual` would object to one. The skipped first text is kept like the three
  // others, hence four of them.
  const kept = { word: expect.any(String), pinyin: "", userResponse: "蘋果" };
  const sessions = [
    { module: "聽寫訓練", level: 1, details: [expect.objectContaining({ score: 79, passed: false })] },
    { module: "書寫表達", level: 1, details: [kept, kept, kept, kept] },
  ];
  // The two sessions may come in either order.
  await expect.poll(readSessions).toEqual(expect.arrayContaining(sessions));
});

test.concurrent("above an open keyboard one sees what one writes", async ({ expect }) => {
  const { page } = await visitAsNewcomer(application, { viewport: { width: 360, height: 640 } });
  await openTraining(page, "WRITING_CLOZE");
  await press(page.getByRole("textbox"));
  // Stands for the keyboard, which takes 295 of the 640 pixels. The field was pressed before and
  // has the focus, so the typing goes there.
  await page.setViewportSize({ width: 360, height: 345 });
  await page.keyboard.type("大");
  // The whole field has to lie between the upper edge of the screen and the button.
  const isSeen = async () => {
    const { y, height } = (await page.getByRole("textbox").boundingBox())!;
    return y > 0 && y + height <= (await button(page, "提交").boundingBox())!.y;
  };
  await expect.poll(isSeen, { timeout: 10_000 }).toBe(true);
});
