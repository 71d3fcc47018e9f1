/*
 * Plays a group of four instructions in each language, once by taps and once by keys, and compares
 * the saved session with what was done. The instruction is revealed and read from the heading,
 * then looked up in the bank to learn what to press. Names are collected on the way and become the
 * expected details.
 */
import { test } from "vitest";
import { FUNCTIONAL_LISTENING_BANK } from "../src/modules/listening/functional/bank";
import { button, openTraining, press, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

const TEXTS = {
  mandarin: { reveal: "点击显示文字", act: "完成动作", retry: "再试一次", module: "功能性听理解" },
  cantonese: { reveal: "點擊顯示文字", act: "完成動作", retry: "再試一次", module: "功能性聽理解" },
};

test.concurrent.for([
  { lang: "mandarin", by: "taps", level: 1 },
  { lang: "cantonese", by: "keys", level: 4 },
] as const)("a learner follows instructions in $lang by $by", async ({ lang, by, level }, { expect }) => {
  const texts = TEXTS[lang];
  const { page, readSessions, readTicked } = await visitAsNewcomer(application, {
    lang,
    byKeyboard: by === "keys",
    levels: { 功能性听力: level },
  });
  const pick = (text: string, textHant: string) => (lang === "cantonese" ? textHant : text);

  await openTraining(page, "LISTENING_FUNCTIONAL");
  const targets: string[] = [];
  for (let place = 1; place <= 4; place++) {
    await page.getByText(`${place}/4`).waitFor();
    await press(button(page, texts.reveal));
    const instruction = await page.getByRole("heading", { level: 2 }).innerText();
    const item = FUNCTIONAL_LISTENING_BANK.find(
      (one) => one.level === level && pick(one.instruction, one.instructionHant) === instruction,
    )!;
    // The bank puts the right option first. An item without options is a single action: its
    // description stands in for the name, and the button for doing it is pressed instead.
    const [right] = item.options ?? [];
    const name = right ? pick(right.text, right.textHant) : pick(item.description!, item.descriptionHant!);
    // One wrong answer, given only if the second item has options. Its name is still pushed once,
    // so four details are expected either way.
    if (right && place === 2) {
      await press(
        page
          .getByRole("button")
          .filter({ has: page.locator("img[alt='']"), hasNotText: name })
          .first(),
      );
      await press(button(page, texts.retry));
    }
    await press(button(page, right ? name : texts.act));
    targets.push(name);
  }
  await page.getByText("完成 4/4").waitFor();

  const details = targets.map((word) => expect.objectContaining({ word }));
  await expect.poll(readSessions).toEqual([{ module: texts.module, level, details }]);
  await expect.poll(readTicked).toEqual(["LISTENING_FUNCTIONAL"]);
});
