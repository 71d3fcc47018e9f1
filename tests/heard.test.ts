/*
 * Checks that a spoken answer is recognised by the application's own server, in both languages,
 * with a tiny model in place of a real one. The browser's microphone plays one fixed tone, and the
 * test decides which word that tone stands for by rewriting the model once the picture is known.
 * The answer must then earn praise on the page and stand in the stored session.
 */
import { rm } from "node:fs/promises";
import { Converter } from "opencc-js";
import { beforeAll, expect, test } from "vitest";
import { sayInTones, TOY_WORDS, writeToyModel } from "../server/recogniser/toyModel";
import { startTestServer } from "../server/testing";
import { getTrainingContent } from "../src/content";
import { FEEDBACK_PHRASES } from "../src/engine/rules/feedback.phrases";
import { launchChromium } from "./support/browser";
import { copyBuiltApplication } from "./support/builtApplication";
import {
  type Application,
  button,
  openTraining,
  press,
  recordAnswer,
  visitAsNewcomer,
} from "./support/journey";

/**
 * The pictures' names may be in Hong Kong characters, while the toy model's list is kept in
 * simplified ones.
 */
const simplify = Converter({ from: "hk", to: "cn" });
/**
 * Filled in by `beforeAll` through `Object.assign`, so that the tests can refer to the same object
 * before the server and browser exist.
 */
const application = {} as Application;
let modelFolder = "";

beforeAll(async () => {
  const dist = await copyBuiltApplication();
  // Remembers the folder the server hands over, because the test writes a second model into it
  // later.
  const supplyModel = async (folder: string) => {
    modelFolder = folder;
    await writeToyModel(folder);
  };
  const [server, browser] = await Promise.all([
    startTestServer({ serveDist: dist, supplyModel }),
    launchChromium(await sayInTones([TOY_WORDS.zh[0]!])),
  ]);
  Object.assign(application, { server, browser });
  // Vitest runs the returned function after the tests. The copied build goes last, once nothing
  // serves from it any more.
  return async () => {
    await browser.close();
    await server.stop();
    await rm(dist, { recursive: true, force: true });
  };
});

test.each([
  { lang: "mandarin", phrases: "zh" },
  { lang: "cantonese", phrases: "zhHant" },
] as const)(
  "whoever names a picture in $lang is heard by the server itself, and it stands in the record",
  async ({ lang, phrases }) => {
    const { page, readSessions } = await visitAsNewcomer(application, { lang });
    await openTraining(page, "EXPRESSION_NAMING");
    await button(page, /^点击录音|^點擊錄音/).waitFor();

    // The microphone knows one tone. The engine reads what it means at the first answer in this language.
    const names = new Set(
      getTrainingContent("expression_naming", 1, lang).map(({ lexical }) => lexical.word),
    );
    // Which picture comes up isn't known beforehand, so the word is taken from the page: the line
    // that equals one of this level's names.
    const lines = (await page.getByRole("main").innerText()).split("\n");
    const word = lines.find((line) => names.has(line))!;
    // The shown word takes the first place, the one whose tone the microphone plays; the other
    // words keep theirs. This has to be written before the first answer is recorded.
    const words = [simplify(word), ...TOY_WORDS.zh.slice(1)];
    await writeToyModel(modelFolder, { zh: words, yue: words });

    await recordAnswer(page, "");
    // Praise is drawn from several phrases, so any of those for an exact or a variant match will
    // do.
    const { exact_correct, variant_correct } = FEEDBACK_PHRASES;
    const praise = [...exact_correct[phrases], ...variant_correct[phrases]].join("|");
    await page.getByText(new RegExp(praise)).first().waitFor();
    await press(button(page, "返回").first());
    await expect
      .poll(readSessions)
      .toMatchObject([
        { details: [{ word, errorType: "correct", userResponse: expect.stringContaining(word) }] },
      ]);
  },
);
