/*
 * Practises matching spoken words to pictures, as a guest and as a learner, with taps and with
 * keys. The tiles carry only numbers as names, so a test goes from the word to its concept and
 * from there to the file name of the picture. Further tests cover level 5, where three pictures
 * are confirmed together, and the behaviour of the tiles themselves: they keep their places when
 * the header moves, and a late press on a finished card doesn't count for the next.
 */
import { test } from "vitest";
import { CONCEPT_BANK, getTrainingContent } from "../src/content";
import { getLexiconEntry } from "../src/language";
import { button, findWord, listenTo, openTraining, press, visit, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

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
    const options = { lang, byKeyboard: by === "keys" };
    // A guest has no records to read. The undefined reader ends the test early for guests, after
    // the check of the next level.
    const { page, readSessions, readTicked } =
      who === "a learner"
        ? await visitAsNewcomer(application, options)
        : { page: await visit(application, options), readSessions: undefined, readTicked: undefined };
    const spoken = listenTo(page);
    const entries = getTrainingContent("listening_word", 1, lang);

    await openTraining(page, "LISTENING_WORD");
    const words: string[] = [];
    for (let place = 1; place <= 5; place++) {
      await page.getByText(`${place}/5`).waitFor();
      const question = await page.getByRole("heading", { name: texts.word }).innerText();
      const word = question.match(texts.word)![1]!;
      const { concept } = entries.find(({ lexical }) => lexical.word === word)!;
      // Only the end of the address is compared: /images/a.webp would be looked for as /a.webp,
      // whatever folder or host comes before it.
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
    // The words must be among what was spoken. Order, repeats and other speech don't matter here.
    expect(spoken).toEqual(expect.arrayContaining(words));

    await press(button(page, texts.again));
    await page.getByText("L2", { exact: true }).filter({ visible: true }).waitFor();
    if (!readSessions) return;
    // Not the scores: they tell how quickly the tiles were pressed.
    const details = words.map((word, index) =>
      expect.objectContaining({ word, errorType: index === 1 ? "semantic" : "correct" }),
    );
    await expect.poll(readSessions).toEqual([{ module: texts.module, level: 1, details }]);
    await expect.poll(readTicked).toEqual(["LISTENING_WORD"]);
  },
);

test.concurrent("at level 5 three words are heard and their pictures confirmed together", async ({
  expect,
}) => {
  const storage = { aphasia_adaptive_level_anonymous_词汇理解: JSON.stringify({ level: 5 }) };
  const page = await visit(application, { storage });
  // The wait has to begin before the training opens, or the request could be missed. The address
  // is checked first, since a request without a body has no text to look at.
  const speech = page.waitForRequest(
    (request) => request.url().endsWith("/api/ai/tts") && request.postDataJSON().text.includes("、"),
  );
  await openTraining(page, "LISTENING_WORD");
  // Three words come as one text, joined by 、, so "甲、乙、丙" splits into three.
  const words: string[] = (await speech).postDataJSON().text.split("、");
  expect(words).toHaveLength(3);
  await page.getByRole("heading", { name: "请选出3张图片" }).waitFor();
  for (const word of words) {
    const { imageUrl } = CONCEPT_BANK.find(({ id }) => getLexiconEntry(id, "mandarin")?.word === word)!;
    const picture = page.locator(`img[src$="${imageUrl.replace("/images", "")}"]`);
    await press(button(page, /^图片 \d$/).filter({ has: picture }));
  }
  // The label counts the choices, so the button bears this name only once three pictures are
  // chosen.
  await press(button(page, "确认选择 (3/3)"));
  await page.getByText("2/5").waitFor();
});

test.concurrent("no picture moves under a finger while the header opens and closes", async ({ expect }) => {
  const page = await visit(application);
  await openTraining(page, "LISTENING_WORD");
  const tiles = button(page, /^图片 \d$/);
  await tiles.first().waitFor();
  const getPlaces = () =>
    tiles.evaluateAll((elements) => elements.map((element) => element.getBoundingClientRect().top));
  const places = await getPlaces();
  const close = button(page, "收起");
  // The header closes by itself. Measuring again after that, and once more after it is opened by
  // hand, covers both directions.
  await close.waitFor({ state: "hidden" });
  expect(await getPlaces()).toEqual(places);
  await press(page.getByRole("heading", { level: 1 }).getByRole("button"));
  await close.waitFor();
  expect(await getPlaces()).toEqual(places);
});

test.concurrent("a press meant for a card that has just left by itself answers nothing", async ({
  expect,
}) => {
  const page = await visit(application);
  await openTraining(page, "LISTENING_WORD");
  // Pressed by the page itself as soon as they are there: from here a busy machine would press much later.
  const pressing = page.evaluate(
    () =>
      new Promise<number>((done) => {
        // Looks once per frame until the second card's count is there along with visible tiles.
        const look = () => {
          const tiles = [...document.querySelectorAll("[data-answers] button")].filter((tile) =>
            tile.checkVisibility(),
          );
          if (!document.body.textContent.includes("2/5") || !tiles.length) return requestAnimationFrame(look);
          // The places are measured before the first click, so a click that changes the page can't
          // shift the later ones. Clicking what lies at a point hits whatever covers the tile, as
          // a finger would.
          for (const { x, y } of tiles.map((tile) => tile.getBoundingClientRect()))
            (document.elementFromPoint(x + 40, y + 40) as HTMLElement).click();
          done(tiles.length);
        };
        look();
      }),
  );
  await findWord(page, "mandarin", 1);
  const count = await pressing;
  // Had a click been taken as an answer, the card would have had this second to change. The number
  // of visible tiles should be the same, and the second word still open to a normal answer.
  await page.waitForTimeout(1000);
  expect(
    await button(page, /^图片 \d$/)
      .filter({ visible: true })
      .count(),
  ).toBe(count);
  await findWord(page, "mandarin", 2);
  await page.getByText("3/5").waitFor();
});
