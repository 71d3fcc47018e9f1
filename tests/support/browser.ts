import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { findChromium } from "../../scripts/chromium.mjs";

/** A tone with pauses, loud enough to pass the application's loudness test. */
export function voiceWav(seconds = 4, rate = 48000): Buffer {
  const samples = Math.round(seconds * rate);
  const buffer = Buffer.alloc(44 + samples * 2);
  buffer.write("RIFF", 0);
  buffer.writeUInt32LE(36 + samples * 2, 4);
  buffer.write("WAVEfmt ", 8);
  buffer.writeUInt32LE(16, 16);
  buffer.writeUInt16LE(1, 20);
  buffer.writeUInt16LE(1, 22);
  buffer.writeUInt32LE(rate, 24);
  buffer.writeUInt32LE(rate * 2, 28);
  buffer.writeUInt16LE(2, 32);
  buffer.writeUInt16LE(16, 34);
  buffer.write("data", 36);
  buffer.writeUInt32LE(samples * 2, 40);
  for (let i = 0; i < samples; i++) {
    const syllable = 0.6 + 0.4 * Math.sin((2 * Math.PI * 3 * i) / rate);
    buffer.writeInt16LE(Math.round(12000 * syllable * Math.sin((2 * Math.PI * 220 * i) / rate)), 44 + i * 2);
  }
  return buffer;
}

export interface ChromiumOptions {
  /** A WAV file that the fake microphone plays; a speech-like tone by default. */
  microphoneWav?: string;
}

/** Chromium with a fake microphone that always says yes to the permission question. */
export async function launchChromium(options: ChromiumOptions = {}): Promise<Browser> {
  let wav = options.microphoneWav;
  if (!wav) {
    wav = join(mkdtempSync(join(tmpdir(), "microphone-")), "voice.wav");
    writeFileSync(wav, voiceWav());
  }
  return chromium.launch({
    executablePath: findChromium(),
    args: [
      "--use-fake-ui-for-media-stream",
      "--use-fake-device-for-media-stream",
      `--use-file-for-fake-audio-capture=${wav}`,
      "--autoplay-policy=no-user-gesture-required",
      "--disable-background-networking",
      "--disable-component-update",
      "--disable-quic",
    ],
  });
}

export const PHONE = { width: 390, height: 844 };
export const DESKTOP = { width: 1280, height: 800 };

/** Headless Chromium has no voices of its own, so every prompt goes straight to the cloud voice. */
export async function openPage(
  browser: Browser,
  url: string,
  options: {
    viewport?: { width: number; height: number };
    lang?: "mandarin" | "cantonese";
    storage?: Record<string, string>;
  } = {},
): Promise<Page> {
  const context = await browser.newContext({
    viewport: options.viewport ?? PHONE,
    permissions: ["microphone"],
    reducedMotion: "reduce",
  });
  const entries = { APHASIA_FORCE_CLOUD_TTS: "true", ...options.storage };
  await context.addInitScript((stored: Record<string, string>) => {
    for (const [key, value] of Object.entries(stored)) {
      if (localStorage.getItem(key) === null) localStorage.setItem(key, value);
    }
  }, entries);
  const page = await context.newPage();
  page.setDefaultTimeout(20_000);
  await page.goto(url);
  return page;
}
