import axe from "axe-core";
import type { Page } from "playwright-core";
import { test } from "vitest";
import { DESKTOP, PHONE } from "./support/browser";
import { visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";
import { TOURS } from "./support/screens";

const application = provideApplication();

const OPTIONS: axe.RunOptions = {
  runOnly: ["wcag2a", "wcag2aa", "wcag21a", "wcag21aa", "wcag22aa", "best-practice"],
  resultTypes: ["violations"],
  // Some buttons are meant to have another name than their one or two words.
  rules: { "label-content-name-mismatch": { enabled: false } },
};

/** Resolves once the page has drawn itself anew. */
async function resize(page: Page, viewport: typeof PHONE) {
  await page.setViewportSize(viewport);
  await page.evaluate(
    () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(() => drawn(null)))),
  );
}

async function findBarriers(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => "axe" in window))) await page.evaluate(axe.source);
  const violations = await page.evaluate(
    (options) =>
      (window as unknown as { axe: typeof axe }).axe.run(options).then((found) => found.violations),
    OPTIONS,
  );
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

test.for(["mandarin", "cantonese"] as const)("no screen has a barrier in %s", async (lang, { expect }) => {
  const barriers: string[] = [];
  const look = async (screen: string, page: Page) => {
    for (const viewport of [PHONE, DESKTOP]) {
      await resize(page, viewport);
      const found = await findBarriers(page);
      barriers.push(...found.map((barrier) => `${screen}, ${viewport.width} px: ${barrier}`));
    }
    await resize(page, PHONE);
  };
  // A few at a time: all at once they would be in each other's way.
  const open = [...TOURS];
  const walk = async () => {
    for (let tour = open.shift(); tour; tour = open.shift()) await tour(application, lang, look);
  };
  await Promise.all([walk(), walk(), walk(), walk()]);
  expect(barriers).toEqual([]);
});

test("on a phone the menu takes the focus and gives it back", async ({ expect }) => {
  const page = await visit(application);
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute("aria-label"));
  await page.getByRole("button", { name: "打开导航菜单" }).focus();
  await page.keyboard.press("Enter");
  await expect.poll(focused).toBe("收起侧边栏");
  await page.keyboard.press("Escape");
  await expect.poll(focused).toBe("打开导航菜单");
});
