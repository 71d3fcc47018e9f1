/*
 * Tests the speech folder in Chromium without the rest of the application, first as a plain
 * browser page and then with a fake of the phone shell. `openPage` builds the page: it answers the
 * origin itself, passes API calls on to scripted services, fills the storage, and adds the scripts
 * in a fixed order. The tests then call the global `speech` inside the page and judge it by
 * diagnostic events, by the requests the services saw, or by the calls the fake shell wrote down.
 * Browser, services and bundles are shared by all tests, while each page gets a context of its
 * own.
 */
import type { Browser, BrowserContext, Page } from "playwright-core";
import { afterAll, afterEach, beforeAll, describe, expect, test } from "vitest";
import { bundlePlainScript, NATIVE_SCRIPTS } from "../scripts/plainScript";
import type * as Speech from "../src/speech";
import { launchChromium } from "./support/browser";
import { type ScriptedServices, silentWav, startScriptedServices } from "./support/services";

declare global {
  /** What the test page offers: everything that the application imports from its speech folder. */
  var speech: typeof Speech;
}

/** The origin from which the phone shell serves the application; the tests answer it themselves. */
const ORIGIN = "https://localhost";

let browser: Browser;
let services: ScriptedServices;
let context: BrowserContext | undefined;
let application: string;
let nativePlayer: string;
let nativeRecorder: string;

beforeAll(async () => {
  // None of these needs another's result, so they start together.
  [browser, services, application, nativePlayer, nativeRecorder] = await Promise.all([
    launchChromium(),
    startScriptedServices(),
    bundlePlainScript("src/speech/index.ts", "speech"),
    bundlePlainScript(NATIVE_SCRIPTS["native-tts-player-shim.js"]),
    bundlePlainScript(NATIVE_SCRIPTS["native-recorder-shim.js"]),
  ]);
});

afterEach(async () => {
  // Closed here and not in the tests, so that a failed test leaves no page behind that still plays
  // or records.
  await context?.close();
  // The services outlive the test, and later tests compare the whole list of requests.
  services.requests.length = 0;
});

afterAll(async () => {
  await browser?.close();
  await services?.stop();
});

interface PageOptions {
  /**
   * Both the address that is opened and the one whose requests are answered here.
   */
  origin?: string;
  /**
   * Entries for `localStorage`, in place before the speech code is added.
   */
  storage?: Record<string, string>;
  /** Runs in the page before any script of it. */
  prepare?: () => void;
  /**
   * Sources added ahead of the speech code, in this order.
   */
  scripts?: string[];
  /**
   * The answer to each dialog of the page, such as the question for consent to recording.
   */
  agrees?: boolean;
}

async function openPage(options: PageOptions = {}): Promise<Page> {
  const { origin = ORIGIN, storage = {}, prepare, scripts = [], agrees = true } = options;
  // The browser itself grants the microphone, so a refusal in these tests comes from the page's
  // own dialog or from the code under test.
  context = await browser.newContext({ permissions: ["microphone"] });
  await context.route(`${origin}/**`, async (route) => {
    const { pathname } = new URL(route.request().url());
    // Any other path gets the same empty page, so the origin needs no server.
    if (!pathname.startsWith("/api/")) {
      await route.fulfill({ contentType: "text/html", body: "<!doctype html><title>Speech</title>" });
      return;
    }
    // Passes on method and body but not the query, because the address is put together from the
    // path alone: "/api/ai/tts" on the page's origin becomes the same path on the services.
    const response = await route.fetch({ url: services.origin + pathname });
    await route.fulfill({ response });
  });
  // Has to be registered before the page opens, or it would miss the first document.
  if (prepare) await context.addInitScript(prepare);
  const page = await context.newPage();
  page.on("dialog", (dialog) => (agrees ? dialog.accept() : dialog.dismiss()));
  await page.goto(origin);
  // Storage belongs to an origin, so this can't come before the visit.
  await page.evaluate((entries) => Object.assign(localStorage, entries), storage);
  // The native scripts go first, so that the speech code finds the shell's functions already in
  // place.
  for (const content of [...scripts, application]) await page.addScriptTag({ content });
  return page;
}

/**
 * Stored in the page, this makes prompts skip the browser's own voice and go to the cloud.
 */
const CLOUD_VOICE = { APHASIA_FORCE_CLOUD_TTS: "true" };

/** Speaks a text and tells how long that took and which steps it went through. */
const speak = (page: Page, text: string) =>
  page.evaluate(async (words) => {
    const steps: string[] = [];
    // Listens before speaking, so that the first steps aren't missed.
    addEventListener("aphasia:tts-diagnostic", (event) => steps.push((event as CustomEvent).detail.event));
    const startedAt = performance.now();
    await speech.speakText(words);
    return { steps, milliseconds: performance.now() - startedAt };
  }, text);

/** Records for half a second and tells what arrived. */
const record = (page: Page) =>
  page.evaluate(async () => {
    const delivered: Blob[] = [];
    const recorder = await speech.createAudioRecorder({ onStop: (blob) => delivered.push(blob) });
    await recorder.start();
    await new Promise((done) => setTimeout(done, 500));
    const recording = await recorder.stop();
    // The conversion gives 16-bit samples at 16,000 a second, so 8,000 samples make half a second.
    const samples = new Int16Array(await speech.convertAudioToPcm16k(recording));
    return {
      type: recording.type,
      isDeliveredOnce: delivered.length === 1 && delivered[0] === recording,
      seconds: samples.length / 16000,
      loudness: Math.max(...samples),
    };
  });

describe("in a browser", () => {
  test("a prompt is played by the cloud voice", async () => {
    const page = await openPage({ storage: CLOUD_VOICE });
    const { steps } = await speak(page, "苹果");
    expect(steps.slice(-3)).toEqual(["audio.play.request", "audio.play.started", "audio.play.ended"]);
    // An array in `toMatchObject` has to match in length too, so this also proves that one request
    // was enough.
    expect(services.requests.map(({ body }) => body)).toMatchObject([{ text: "苹果", languageHint: "zh" }]);
  });

  test("a browser voice that stays silent keeps the first prompt waiting for 2 s, not longer", async () => {
    const prepare = () => {
      // The voice accepts the prompt but reports neither a start nor an end, so nothing but a
      // timeout can move things on.
      SpeechSynthesis.prototype.speak = () => {};
    };
    const page = await openPage({ prepare });
    const { steps, milliseconds } = await speak(page, "苹果");
    expect(steps).toContain("native.timeout");
    // After the timeout the prompt is still heard, as a clip.
    expect(steps.at(-1)).toBe("audio.play.ended");
    expect(milliseconds).toBeGreaterThan(2000);
    // Any voice is given up after 20 s; a busy machine needs some of its own.
    expect(milliseconds).toBeLessThan(15_000);
  });

  test("a clip that is loading is not heard after the stop", async () => {
    // The stop comes after 100 ms, while the clip needs 300 ms to arrive, so it falls into the
    // loading.
    services.set("/api/ai/tts", { delayMs: 300, body: { audioBase64: "SUQzeHg=" } });
    const page = await openPage({ storage: CLOUD_VOICE });
    const steps = await page.evaluate(async () => {
      const speaking = speech.speakText("苹果");
      await new Promise((done) => setTimeout(done, 100));
      speech.stopSpeech();
      await speaking;
      // Longer than the rest of the delay, so a clip that arrived late would have had time to
      // start.
      await new Promise((done) => setTimeout(done, 800));
      return (
        globalThis as unknown as { __APHASIA_TTS_DEBUG_EVENTS__: { event: string }[] }
      ).__APHASIA_TTS_DEBUG_EVENTS__.map(({ event }) => event);
    });
    expect(steps.at(-1)).toBe("audio.play.skipped-cancelled");
    expect(steps).not.toContain("audio.play.request");
  });

  test.each([
    { name: "the browser's recorder", type: "audio/webm", prepare: undefined },
    {
      name: "raw samples where the browser has no recorder",
      type: "audio/wav",
      // Runs before any script of the page, so the speech code sees a browser without
      // `MediaRecorder` and has to collect samples itself.
      prepare: () => void Reflect.deleteProperty(globalThis, "MediaRecorder"),
    },
  ])("a recording made by $name arrives with its sound", async ({ type, prepare }) => {
    const page = await openPage({ prepare });
    const recording = await record(page);
    expect(recording).toMatchObject({ type, isDeliveredOnce: true });
    // Well below the half second that was recorded, since starting and stopping take some of it.
    expect(recording.seconds).toBeGreaterThan(0.2);
    expect(recording.loudness).toBeGreaterThan(1000);
  });

  test("a prompt is over when a phone call pauses it, and doesn't go on after the call", async () => {
    // A minute of sound against a limit of 12 s below: the wait can end in time through the pause,
    // not through the end of the clip.
    services.set("/api/ai/tts", { body: { audioBase64: (await silentWav(60)).toString("base64") } });
    const prepare = () => {
      const play = HTMLAudioElement.prototype.play;
      HTMLAudioElement.prototype.play = function () {
        // Stands in for the call: the player is paused from outside, 100 ms after it starts to
        // sound.
        this.addEventListener("playing", () => setTimeout(() => this.pause(), 100));
        // Kept so that the test can start the same player again later.
        Object.assign(globalThis, { player: this });
        return play.call(this);
      };
    };
    const page = await openPage({ storage: CLOUD_VOICE, prepare });
    expect((await speak(page, "苹果")).milliseconds).toBeLessThan(12_000);
    const heardLater = await page.evaluate(async () => {
      const { player } = globalThis as unknown as { player: HTMLAudioElement };
      // Plays again as the phone might after a call. Not awaited, because a player without its
      // clip may refuse; what counts is that its time stays at 0.
      void player.play();
      await new Promise((done) => setTimeout(done, 300));
      return player.currentTime;
    });
    expect(heardLater).toBe(0);
  });

  test("of the learner's own recordings one is heard at a time, and none while the next is made", async () => {
    const prepare = () => {
      // A set, so a player that is started twice counts once.
      const players = new Set<HTMLAudioElement>();
      const play = HTMLAudioElement.prototype.play;
      HTMLAudioElement.prototype.play = function () {
        players.add(this);
        return play.call(this);
      };
      Object.assign(globalThis, {
        countPlaying: () => [...players].filter((player) => !player.paused).length,
      });
    };
    const page = await openPage({ prepare });
    // Arguments of `evaluate` are serialized, so the bytes travel as a plain array of numbers and
    // become a blob again in the page.
    const sound = [...(await silentWav(5))];
    const counts = await page.evaluate(async (bytes) => {
      const { countPlaying } = globalThis as unknown as { countPlaying(): number };
      const recording = new Blob([new Uint8Array(bytes)], { type: "audio/wav" });
      speech.playBlobAudio(recording);
      speech.playBlobAudio(recording);
      // Counted directly after the second call: two recordings were asked for, and one player may
      // be running.
      const whilePlaying = countPlaying();
      // Creating the recorder is enough to silence the playback; it is not started here.
      const recorder = await speech.createAudioRecorder({ onStop() {} });
      const whileRecording = countPlaying();
      await recorder.stop();
      return [whilePlaying, whileRecording];
    }, sound);
    expect(counts).toEqual([1, 0]);
  });

  test("whoever refuses is not recorded, and reads why", async () => {
    // The dialog is dismissed, so creating the recorder fails. The second argument of
    // `getRecorderErrorMessage` selects the Cantonese wording.
    const page = await openPage({ agrees: false });
    const message = await page.evaluate(() =>
      speech
        .createAudioRecorder({ onStop() {} })
        .catch((error) => speech.getRecorderErrorMessage(error, true)),
    );
    expect(message).toBe("錄音未開始。只有在您同意語音授權後，系統才會使用麥克風。");
  });
});

/** The phone shell's side of the bridge: plugins that write down what they were asked. */
function installFakeShell(): void {
  const calls: unknown[] = [];
  const note =
    <T>(name: string, answer: T) =>
    async (argument?: unknown) => {
      // A call without an argument is noted as its bare name, one with an argument as a pair:
      // "start", but ["ask", {…}].
      calls.push(argument === undefined ? name : [name, argument]);
      return answer;
    };
  Object.assign(globalThis, {
    calls,
    __APHASIA_NATIVE_SHELL__: {
      getPlatform: () => "android",
      isNativePlatform: () => true,
      Plugins: {
        AphasiaTtsPlayer: {
          synthesize: note("synthesize", {
            ...{ audioBase64: btoa("ID3xx"), mimeType: "audio/mpeg", source: "phone", voice: "v" },
          }),
          play: note("play", {}),
          stop: note("silence", {}),
        },
        AphasiaRecorder: {
          requestPermissions: note("ask", { microphone: "granted" }),
          start: note("start", {}),
          stop: note("stop", { dataBase64: btoa("sound"), mimeType: "audio/mp4", durationMs: 700 }),
        },
      },
    },
  });
}

interface FakeShell {
  Plugins: { AphasiaTtsPlayer: { synthesize(): Promise<unknown> } };
}

const getCalls = (page: Page) => page.evaluate(() => (globalThis as unknown as { calls: unknown[] }).calls);

describe("in the phone shell", () => {
  // The caller's options come last and replace these defaults, as the test with another origin
  // does.
  const openInShell = (options: PageOptions = {}) =>
    openPage({ prepare: installFakeShell, scripts: [nativePlayer, nativeRecorder], ...options });

  test("a prompt is synthesized and played by the phone, the second time from its cache", async () => {
    const page = await openInShell();
    await speak(page, "苹果、梨");
    await speak(page, "苹果、梨");
    // What the player has to receive both times: the sound and type from the synthesis, without
    // its source and voice.
    const clip = ["play", { audioBase64: btoa("ID3xx"), mimeType: "audio/mpeg" }];
    const request = { text: "苹果、梨", lang: "zh-CN", rate: 0.86, volume: 0.8, pitch: 1 };
    const calls = (await getCalls(page)) as unknown[];
    // Stops are left out, since how many there are doesn't matter here. One synthesis followed by
    // two plays shows that the second prompt came from the cache.
    expect(calls.filter((call) => call !== "silence")).toEqual([["synthesize", request], clip, clip]);
    expect(services.requests).toEqual([]);
  });

  test("a phone without a voice gets the cloud's, under the type that it has", async () => {
    const audioBase64 = (await silentWav(0.01)).toString("base64");
    // The answer doesn't name a type, so "audio/wav" below has to come from the sound itself and
    // not from an assumed MP3.
    services.set("/api/ai/tts", { body: { audioBase64 } });
    const page = await openInShell();
    await page.evaluate(() => {
      const { Plugins } = (globalThis as unknown as { __APHASIA_NATIVE_SHELL__: FakeShell })
        .__APHASIA_NATIVE_SHELL__;
      // Replaced once the page is ready, so that just this test has a phone whose synthesis fails.
      Plugins.AphasiaTtsPlayer.synthesize = () => Promise.reject(new Error("no voice"));
    });
    await speak(page, "苹果");
    const calls = await getCalls(page);
    expect(calls.filter((call) => call !== "silence")).toEqual([
      ["play", { audioBase64, mimeType: "audio/wav" }],
    ]);
  });

  test("a recording is made by the phone and keeps its type", async () => {
    const page = await openInShell();
    const recording = await page.evaluate(async () => {
      const recorder = await speech.createAudioRecorder({ onStop() {} });
      await recorder.start();
      // Before the phone has confirmed the start.
      const [first, again] = await Promise.all([recorder.stop(), recorder.stop()]);
      // Wrapping the phone's recording under a browser's type must not change what it is: the blob
      // has to stay "audio/mp4" while still being a real `Blob`.
      const relabelled = new Blob([first], { type: "audio/webm;codecs=opus" });
      return {
        ...{ type: first.type, text: await first.text(), isSame: first === again },
        ...{ relabelled: relabelled.type, isBlob: relabelled instanceof Blob, state: recorder.state },
      };
    });
    expect(recording).toEqual({
      ...{ type: "audio/mp4", text: "sound", isSame: true },
      ...{ relabelled: "audio/mp4", isBlob: true, state: "inactive" },
    });
    // Two stops in the page lead to one on the phone, placed after the start although they were
    // asked for before it was confirmed.
    expect(await getCalls(page)).toEqual([["ask", { permissions: ["microphone"] }], "start", "stop"]);
  });

  test("the phone's microphone stays closed without a stored consent", async () => {
    const page = await openInShell();
    // The browser would allow the microphone, so the refusal comes from the phone's script. The
    // plugin isn't even asked for permission.
    const name = await page.evaluate(() =>
      navigator.mediaDevices.getUserMedia({ audio: true }).catch((error) => error.name),
    );
    expect(name).toBe("NotAllowedError");
    expect(await getCalls(page)).toEqual([]);
  });

  test("nothing is added to a page from elsewhere", async () => {
    const page = await openInShell({ origin: "https://elsewhere.example" });
    const names = await page.evaluate(() => Object.getOwnPropertyNames(globalThis));
    // The one name left was put there by the fake shell, so the native scripts added no global of
    // that prefix on a foreign origin.
    expect(names.filter((name) => name.startsWith("__APHASIA_NATIVE"))).toEqual(["__APHASIA_NATIVE_SHELL__"]);
  });
});
