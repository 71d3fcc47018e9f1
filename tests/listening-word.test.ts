import { afterAll, beforeAll, test } from "vitest";
import { newcomer, openDevice } from "../server/tests-core/device";
import { getTrainingContent } from "../src/content";
import { type Application, button, openTraining, press, startApplication, visit } from "./support/journey";

let application: Application;

beforeAll(async () => {
  application = await startApplication();
});
afterAll(() => application?.stop());

const TEXTS = {
  mandarin: {
    word: /请指认出「(.+)」/,
    tile: /^图片 \d$/,
    retry: "再试一次",
    again: "再练一组",
    module: "词汇理解",
  },
  cantonese: {
    word: /請指認出「(.+)」/,
    tile: /^圖片 \d$/,
    retry: "再試一次",
    again: "再練一組",
    module: "詞彙理解",
  },
};

test.concurrent.for([
  { lang: "mandarin", who: "a guest", by: "taps" },
  { lang: "cantonese", who: "a guest", by: "keys" },
  { lang: "cantonese", who: "a learner", by: "taps" },
  { lang: "mandarin", who: "a learner", by: "keys" },
] as const)(
  "$who hears words in $lang and finds their pictures by $by",
  async ({ lang, who, by }, { expect }) => {
    const texts = TEXTS[lang];
    const learner = who === "a learner" ? newcomer("listener") : undefined;
    if (learner) await openDevice(application.server).registerUser(learner);
    const page = await visit(application, { lang, as: learner, byKeyboard: by === "keys" });
    const spoken: string[] = [];
    page.on("request", (request) => {
      if (request.url().endsWith("/api/ai/tts")) spoken.push(request.postDataJSON().text);
    });
    const entries = getTrainingContent("listening_word", 1, lang);

    await openTraining(page, "LISTENING_WORD");
    const words: string[] = [];
    for (let place = 1; place <= 5; place++) {
      await page.getByText(`${place}/5`).waitFor();
      const question = await page.getByRole("heading", { name: texts.word }).innerText();
      const word = question.match(texts.word)![1]!;
      const { concept } = entries.find(({ lexical }) => lexical.word === word)!;
      const picture = page.locator(`img[src$="${concept.imageUrl.replace("/images", "")}"]`);
      const tiles = button(page, texts.tile);
      if (place === 2) {
        await press(tiles.filter({ hasNot: picture }));
        await press(button(page, texts.retry));
      }
      await press(tiles.filter({ has: picture }));
      words.push(word);
    }
    await page.getByText("完成 5/5").waitFor();
    expect(spoken).toEqual(expect.arrayContaining(words));

    await press(button(page, texts.again));
    await page.getByText("L2", { exact: true }).filter({ visible: true }).waitFor();
    const readSessions = () =>
      application.server.sql(
        `select module, difficulty_level::int as level, details from aphasia_training_history
       where user_id = (select id from profiles where username = $1)`,
        [learner?.username],
      );
    const details = words.map((word, index) =>
      expect.objectContaining({ word, score: index === 1 ? 85 : 100 }),
    );
    const expected = learner ? [{ module: texts.module, level: 1, details }] : [];
    await expect.poll(readSessions, { timeout: 10_000 }).toEqual(expected);
  },
);
