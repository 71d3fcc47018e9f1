/*
 * Checks in a browser what people who use a keyboard or forced colours depend on: where the focus
 * goes when the phone menu opens and closes, and whether parts still differ once the system
 * replaces the page's colours.
 */
import { test } from "vitest";
import { button, visit, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test("on a phone the menu takes the focus and gives it back", async ({ expect }) => {
  const page = await visit(application);
  // Tells the focused element by its aria-label, which differs between the button that opens the
  // menu and the one that closes it.
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute("aria-label"));
  await page.getByRole("button", { name: "打开导航菜单" }).focus();
  await page.keyboard.press("Enter");
  await expect.poll(focused).toBe("收起侧边栏");
  await page.keyboard.press("Escape");
  await expect.poll(focused).toBe("打开导航菜单");
});

test("where the system chooses all colours, buttons, progress and the chosen language can be seen", async ({
  expect,
}) => {
  const { page } = await visitAsNewcomer(application);
  await page.emulateMedia({ forcedColors: "active" });
  const bar = page.getByRole("progressbar");
  await bar.waitFor();
  const parts = [bar.locator("div"), bar, button(page, "切换为简体中文"), button(page, "切換為繁體中文")];
  // Computed colours are compared in pairs, since the actual values are up to the system.
  const grounds = parts.map((part) => part.evaluate((element) => getComputedStyle(element).backgroundColor));
  const [progress, track, chosen, other] = await Promise.all(grounds);
  expect(progress).not.toBe(track);
  expect(chosen).not.toBe(other);
  const frames = await page
    .getByRole("button")
    .evaluateAll((buttons) => buttons.map((one) => getComputedStyle(one).borderTopWidth));
  // With backgrounds replaced, a border is what still marks a button, so none may be without one
  // on top.
  expect(frames).not.toContain("0px");
});
