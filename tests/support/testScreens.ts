import { join } from "node:path";
import axe from "axe-core";
import type { Page } from "playwright-core";
import { test } from "vitest";
import { renderPage } from "../../src/app/pages";
import { type TrainingLanguage, VIEW_IDS } from "../../src/core";
import { findUnseen } from "./firstSight";
import { findLayoutFaults } from "./layoutFaults";
import { provideApplication } from "./provideApplication";
import { SEEN_VIEWS, tourScreens } from "./screens";
import { resize, SIZES, takePicture } from "./sizes";

const OPTIONS: axe.RunOptions = {
  runOnly: ["wcag2a", "wcag2aa", "wcag21a", "wcag21aa", "wcag22aa", "best-practice"],
  resultTypes: ["violations"],
  // Whoever steers by voice calls a button by the words on it.
  rules: { "label-content-name-mismatch": { enabled: true } },
};

/**
 * A folder that keeps a picture of every screen as it appears, by language and size: those of before and after a change
 * can then be laid side by side. Without one no pictures are taken.
 */
const { SCREENS_FOLDER } = process.env;

async function findBarriers(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => "axe" in window))) await page.evaluate(axe.source);
  const violations = await page.evaluate(
    (options) =>
      (window as unknown as { axe: typeof axe }).axe.run(options).then((found) => found.violations),
    OPTIONS,
  );
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

/**
 * Tours all screens in one language, at the given sizes. Each language has a file of its own, so that they run side by
 * side.
 */
export function testScreens(lang: TrainingLanguage, sizes: readonly (keyof typeof SIZES)[]): void {
  const application = provideApplication();

  test("every view that has a page stands on the tour", ({ expect }) => {
    const actions = { onBack() {}, onNavigate() {} };
    const pages = VIEW_IDS.filter((view) => renderPage(view, actions));
    expect(pages.filter((view) => !SEEN_VIEWS.includes(view))).toEqual([]);
  });

  // Half a minute by itself; a busy machine takes many times as long.
  test("no screen has a barrier, or a part that is cut off, covered or out of reach", {
    timeout: 1_200_000,
  }, async ({ expect }) => {
    const faults: string[] = [];
    const look = async (screen: string, page: Page) => {
      const isAnswered = / (recording|recorded|judged)$/.test(screen);
      const isExercise = isAnswered || screen.includes(" asking");
      for (const name of sizes) {
        const size = SIZES[name];
        if ("forExercises" in size && !isExercise) continue;
        await resize(page, size);
        if (SCREENS_FOLDER) {
          await takePicture(page, join(SCREENS_FOLDER, lang, name, `${screen.replaceAll("/", "-")}.png`));
        }
        const found = isExercise ? await page.evaluate(findUnseen, isAnswered) : [];
        found.push(...(await page.evaluate(findLayoutFaults)));
        // Another level changes the words, not what they are made of.
        if (name === "phone" && !screen.includes(" at L")) found.push(...(await findBarriers(page)));
        faults.push(...found.map((fault) => `${screen}, ${name}: ${fault}`));
      }
    };
    await tourScreens(application, lang, look);
    expect(faults).toEqual([]);
  });
}
