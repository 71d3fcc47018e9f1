/*
 * Checks that LazyPage keeps handing out the component it made first, even after a later preload
 * has finished.
 */
import { expect, test } from "vitest";
import { LazyPage } from "./LazyPage";

test("a page that opened before it was preloaded stays the same component, with all that was done on it", async () => {
  const page = new LazyPage(async () => ({ default: () => null }));
  const opened = page.getComponent();
  await page.preload();
  expect(page.getComponent()).toBe(opened);
});
