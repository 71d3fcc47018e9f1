import { join } from "node:path";
import axe from "axe-core";
import type { Page } from "playwright-core";
import { test } from "vitest";
import { renderPage } from "../../src/app/pages";
import { type TrainingLanguage, VIEW_IDS } from "../../src/core";
import { findUnseen } from "./firstSight";
import { showLevels } from "./guidedScreens";
import { openTraining, visitAsNewcomer } from "./journey";
import { findLayoutFaults } from "./layoutFaults";
import { provideApplication } from "./provideApplication";
import { SEEN_VIEWS, tourScreens } from "./screens";
import { resize, SIZES, type Size, takePicture } from "./sizes";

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
 * Runs in the page: whether one can write there, and if so, what lies over the place for it. A browser brings the field in
 * which one begins to write into view.
 */
function findOverField(): { over: string[] } | undefined {
  const scope = [...document.querySelectorAll("dialog:modal")].at(-1) ?? document;
  const field = [...scope.querySelectorAll("textarea, input:not([type])")].find((one) =>
    one.checkVisibility(),
  );
  if (!field) return undefined;
  field.scrollIntoView({ block: "nearest" });
  const { left, top, width, height } = field.getBoundingClientRect();
  // Of a high one the first line will do.
  const hit = document.elementFromPoint(left + width / 2, top + Math.min(height / 2, 30));
  for (const element of document.querySelectorAll("*")) if (element.scrollTop > 0) element.scrollTop = 0;
  return {
    over: hit === field ? [] : [`“${hit?.textContent.slice(0, 24)}” lies over the place to write in`],
  };
}

/** What opens, floats or appears: whoever meets it holds a device of any size, and reads either script. */
const APPEARING = /^(levels|notice|question that|answer to|melody|poem)/;

const SIZE_NAMES = Object.keys(SIZES) as (keyof typeof SIZES)[];

/** Looks at a screen in the given sizes, and in all where something appears. */
export async function findFaults(
  screen: string,
  page: Page,
  lang: TrainingLanguage,
  sizes: readonly (keyof typeof SIZES)[] = SIZE_NAMES,
): Promise<string[]> {
  const isAnswered = / (recording|recorded|judged)$/.test(screen);
  const isExercise = isAnswered || screen.includes(" asking");
  const appears = APPEARING.test(screen);
  // Above a message to a learner, a guide's keyboard leaves no room for the exercise as well.
  const isRoom = screen.startsWith("room");
  const takesWriting = !isAnswered && !isRoom && (await page.evaluate(findOverField)) !== undefined;
  const isSeenAt = { exercises: isExercise || appears, writing: takesWriting };
  const faults: string[] = [];
  for (const name of appears ? SIZE_NAMES : sizes) {
    const size: Size = SIZES[name];
    if (size.only && !isSeenAt[size.only]) continue;
    await resize(page, size);
    if (SCREENS_FOLDER) {
      await takePicture(page, join(SCREENS_FOLDER, lang, name, `${screen.replaceAll("/", "-")}.png`));
    }
    const found = isExercise ? await page.evaluate(findUnseen, isAnswered) : [];
    found.push(...(await page.evaluate(findLayoutFaults)));
    if (size.only === "writing") found.push(...((await page.evaluate(findOverField))?.over ?? []));
    // Another level changes the words, not what they are made of.
    if (name === "phone" && !screen.includes(" at L")) found.push(...(await findBarriers(page)));
    faults.push(...found.map((fault) => `${screen}, ${name}: ${fault}`));
  }
  return faults;
}

const LONG_TEXTS = ["READING_PARAGRAPH", "READING_FUNCTIONAL_LIFE"] as const;
/** Of each level. */
const DRAWS = 12;
const CRAMPED = [
  "small phone held sideways",
  "small phone held sideways, full screen",
  "small phone, text 200 %",
] as const;

/**
 * Tours all screens in one language, at the given sizes. Each language has a file of its own, so that they run side by
 * side.
 */
export function testScreens(lang: TrainingLanguage, sizes?: readonly (keyof typeof SIZES)[]): void {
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
    await tourScreens(application, lang, async (screen, page) => {
      faults.push(...(await findFaults(screen, page, lang, sizes)));
    });
    expect(faults).toEqual([]);
  });

  // The tour meets the same few texts every time, and it takes one of a certain length to hide its rest.
  test("whichever text is drawn, one sees that it goes on", { timeout: 600_000 }, async ({ expect }) => {
    const faults: string[] = [];
    await Promise.all(
      LONG_TEXTS.map(async (view) => {
        const { page } = await visitAsNewcomer(application, { lang, byScript: true });
        await openTraining(page, view);
        for (let draw = 0; draw < DRAWS; draw++) {
          await showLevels(page, page.getByText(/^1\/\d+$/), async (state) => {
            faults.push(...(await findFaults(`${view} ${state}`, page, lang, CRAMPED)));
          });
        }
      }),
    );
    expect(faults).toEqual([]);
  });
}
