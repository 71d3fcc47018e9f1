import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { findChromium } from "../../scripts/chromium.mjs";
import { encodeWav } from "../../src/speech/recorder/wav";

/** A tone with pauses, loud enough to pass the application's loudness test. */
function voice(): Blob {
  const rate = 48000;
  const samples = Float32Array.from({ length: 4 * rate }, (_, i) => {
    const syllable = 0.6 + 0.4 * Math.sin((2 * Math.PI * 3 * i) / rate);
    return 0.366 * syllable * Math.sin((2 * Math.PI * 220 * i) / rate);
  });
  return encodeWav(samples, rate);
}

/** A name for this machine by which another device would reach it: over plain http, browsers keep much from such pages. */
export const OTHER_DEVICE_HOST = "practice.test";

/** Chromium with a fake microphone, which hears this sound again and again; the permission question is answered. */
export async function launchChromium(sound: Blob | Uint8Array = voice()): Promise<Browser> {
  const folder = mkdtempSync(join(tmpdir(), "microphone-"));
  const wav = join(folder, "voice.wav");
  writeFileSync(wav, new Uint8Array(await new Blob([sound as BlobPart]).arrayBuffer()));
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: [
      "--use-fake-ui-for-media-stream",
      "--use-fake-device-for-media-stream",
      `--use-file-for-fake-audio-capture=${wav}`,
      "--autoplay-policy=no-user-gesture-required",
      "--disable-background-networking",
      "--disable-component-update",
      "--disable-quic",
      `--host-resolver-rules=MAP ${OTHER_DEVICE_HOST} 127.0.0.1`,
    ],
  });
  browser.once("disconnected", () => rmSync(folder, { recursive: true }));
  return browser;
}

export const PHONE = { width: 390, height: 844 };
export const DESKTOP = { width: 1280, height: 800 };

/**
 * Headless Chromium has no voices of its own, so every prompt goes straight to the cloud voice. The page's day is the
 * database's unless a test asks for another zone, whatever the clock of the machine says.
 */
export async function openPage(
  browser: Browser,
  url: string,
  options: {
    viewport?: { width: number; height: number };
    storage?: Record<string, string>;
    timezoneId?: string;
  } = {},
): Promise<Page> {
  const context = await browser.newContext({
    viewport: options.viewport ?? PHONE,
    timezoneId: options.timezoneId ?? "UTC",
    permissions: ["microphone"],
    reducedMotion: "reduce",
    deviceScaleFactor: 1,
  });
  const entries = { APHASIA_FORCE_CLOUD_TTS: "true", ...options.storage };
  await context.addInitScript((stored: Record<string, string>) => {
    for (const [key, value] of Object.entries(stored)) {
      if (localStorage.getItem(key) === null) localStorage.setItem(key, value);
    }
  }, entries);
  const page = await context.newPage();
  page.setDefaultTimeout(60_000);
  await page.goto(url);
  return page;
}
