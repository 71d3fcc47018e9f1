import { mkdir, writeFile } from "node:fs/promises";
import { dirname } from "node:path";
import type { CDPSession, Page } from "playwright-core";
import { DESKTOP, PHONE } from "./browser";

export interface Size {
  width: number;
  height: number;
  /** The text size in the browser's own settings, in pixels. */
  letters?: number;
  /** Looked at are only exercises, or only pages with a place to write in. */
  only?: "exercises" | "writing";
}

/**
 * How people hold and set up their devices. No two neighbours have the same width: a page isn't told of new letters, as
 * they don't change while it is open, but looks again when its window changes. The last is the one in which tests go on.
 */
export const SIZES = {
  "small phone": { width: 360, height: 640 },
  "phone held sideways": { width: 844, height: 390 },
  "small phone held sideways": { width: 667, height: 360, only: "exercises" },
  "small phone, text 130 %": { width: 360, height: 640, letters: 21, only: "exercises" },
  "small phone held sideways, full screen": { width: 667, height: 375, only: "exercises" },
  "small phone, text 200 %": { width: 375, height: 667, letters: 32, only: "exercises" },
  "small phone, keyboard open": { width: 360, height: 345, only: "writing" },
  tablet: { width: 820, height: 1180 },
  desktop: DESKTOP,
  "phone, text 200 %": { ...PHONE, letters: 32 },
  "desktop, text 200 %": { ...DESKTOP, letters: 32 },
  phone: PHONE,
} satisfies Record<string, Size>;

const settings = new WeakMap<Page, { session: CDPSession; letters: number }>();

async function setLetters(page: Page, session: CDPSession, letters: number): Promise<void> {
  await session.send("Page.setFontSizes", { fontSizes: { standard: letters } });
  // The setting reaches the page a little later than the answer reaches us.
  await page.evaluate(async (fontSize) => {
    while (getComputedStyle(document.documentElement).fontSize !== fontSize)
      await new Promise(requestAnimationFrame);
  }, `${letters}px`);
}

/** Resolves once the page has drawn itself anew. */
export async function resize(page: Page, { letters = 16, width, height }: Size): Promise<void> {
  const { session, letters: before } = settings.get(page) ?? {
    session: await page.context().newCDPSession(page),
    letters: 16,
  };
  settings.set(page, { session, letters });
  if (letters !== before) await setLetters(page, session, letters);
  // Twice as quick as asking for a new window, and the tours ask thousands of times.
  await session.send("Emulation.setDeviceMetricsOverride", {
    width,
    height,
    deviceScaleFactor: 1,
    mobile: false,
  });
  await page.evaluate(
    () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(() => drawn(null)))),
  );
}

/** Keeps what the screen shows at its present size; the page's own way to take pictures would change that back. */
export async function takePicture(page: Page, path: string): Promise<void> {
  const { session } = settings.get(page)!;
  const { data } = await session.send("Page.captureScreenshot");
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, data, "base64");
}
