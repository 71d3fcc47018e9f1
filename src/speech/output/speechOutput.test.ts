/*
 * Drives the speech output through a scripted device on faked time and checks what is heard, when
 * and from which source. `createDevice` joins a fake browser voice, a fake cloud, an optional
 * phone player and a fake audio element that runs under the real shared audio. A test speaks, lets
 * `settled` move the clock and compares the lines in `heard`. What the speech output learns about
 * a voice lasts for one device, so tests of that send several prompts through the same one. The
 * route functions and the time limit for an utterance are tested directly, without a device.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { createSharedAudio } from "@/core";
import { expectedDurationMs } from "./browserSpeech";
import { createSpeechOutput } from "./speechOutput";
import type { SpeechPlatform } from "./speechPlatform";
import { preferIflytekCloudTts, shouldSkipBrowserSpeech } from "./speechRoute";

/**
 * "silent" is a voice that takes the text and then sends no event. Only the browser's voice plays
 * that part: the fake cloud tells "fails" from the rest.
 */
type Voice = "speaks" | "silent" | "fails";

/**
 * How long an item or a clip sounds. With the loading time below, it explains most numbers
 * expected here: a clip asked for at 0 is heard at 50 and over at 150.
 */
const SPEAKING_MS = 100;
const LOADING_MS = 50;

beforeEach(() => {
  vi.useFakeTimers();
  for (const method of ["log", "warn", "info"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** A device whose voices follow a script; `heard` tells what came out, when, from where and how fast. */
function createDevice({
  voice = "speaks" as Voice,
  voices = ["zh-CN", "zh-HK"],
  cloud = "speaks" as Voice,
  android = undefined as undefined | "plays" | "breaks",
  flags = {} as Record<string, string>,
  beforeFirstPress = false,
} = {}) {
  // Lines such as "400 voice 香蕉 zh-CN 0.85": milliseconds since the device was made, source, text,
  // and for the browser's voice also language and rate.
  const heard: string[] = [];
  const requests: string[] = [];
  const startedAt = Date.now();
  const hear = (what: string) => void heard.push(`${Date.now() - startedAt} ${what}`);
  // Read at each use, so a test can change a voice between two prompts.
  const script = { voice, cloud };
  let utterance: SpeechSynthesisUtterance | undefined;
  // Each fake clip is the same single byte. The text loaded last is kept here to name the clip
  // when it is heard.
  let clipText = "";

  let isPressed = !beforeFirstPress;
  // Set exactly while the element plays, so it also serves as the answer to `paused`.
  let clipEnd: ReturnType<typeof setTimeout> | undefined;
  /** The page's one element, with what the tests need of it. */
  const element = {
    src: "",
    onended: () => {},
    onpause: () => {},
    onEmptied: () => {},
    get paused() {
      return clipEnd === undefined;
    },
    // Being async, it turns the refusal into a rejected promise, which is how browsers refuse
    // sound before the first press.
    async play() {
      if (!isPressed) throw new DOMException("no press yet", "NotAllowedError");
      hear(`clip ${clipText}`);
      clipEnd = setTimeout(() => {
        clipEnd = undefined;
        this.onended();
      }, SPEAKING_MS);
    },
    // An element that isn't playing reports no pause. The report comes from a timer, so it may
    // arrive when the next clip is already playing; `playInAudioElement` has to cope with that.
    pause() {
      if (this.paused) return;
      clearTimeout(clipEnd);
      clipEnd = undefined;
      // Told late, as browsers do.
      setTimeout(() => this.onpause());
    },
    removeAttribute() {
      this.src = "";
    },
    hasAttribute: () => element.src !== "",
    load: () => setTimeout(() => element.onEmptied()),
    addEventListener: (_: "emptied", listener: () => void) => {
      element.onEmptied = listener;
    },
  };
  // The shared audio gets no synthesizer of its own; the device's browser voice reaches the speech
  // output through `platform` alone.
  const sound = createSharedAudio({
    createElement: () => element as unknown as HTMLAudioElement,
    synthesizer: () => undefined,
    createUtterance: () => ({}) as SpeechSynthesisUtterance,
  });
  const page = new EventTarget() as Window;
  sound.openAtPress(page);
  // The flag comes first: listeners run inside `dispatchEvent`, and one that plays at once would
  // otherwise still be refused.
  const press = () => {
    isPressed = true;
    page.dispatchEvent(new Event("click"));
  };

  const synthesizer = {
    getVoices: () => voices.map((lang) => ({ lang, name: lang })),
    // Remembers the utterance before anything else, so that even a silent or refused one can be
    // cancelled. Refusal and failure are told within the call itself, before `speak` returns.
    speak(next: SpeechSynthesisUtterance) {
      utterance = next;
      if (!isPressed) return next.onerror?.({ error: "not-allowed" } as SpeechSynthesisErrorEvent);
      if (script.voice === "silent") return;
      if (script.voice === "fails") {
        next.onerror?.({ error: "synthesis-failed" } as SpeechSynthesisErrorEvent);
        return;
      }
      // Rounded to two decimals, so that inexact products of rates don't reach the expected lines.
      hear(`voice ${next.text} ${next.lang} ${Math.round(next.rate * 100) / 100}`);
      next.onstart?.({} as SpeechSynthesisEvent);
      // The comparison keeps an utterance that was cancelled or replaced from reporting its end
      // later.
      setTimeout(() => utterance === next && next.onend?.({} as SpeechSynthesisEvent), SPEAKING_MS);
    },
    // Forgets the utterance before telling it, so a handler that cancels again finds nothing left.
    // The error arrives while `cancel` is still running.
    cancel() {
      const cancelled = utterance;
      utterance = undefined;
      cancelled?.onerror?.({ error: "canceled" } as SpeechSynthesisErrorEvent);
    },
  };

  const platform: SpeechPlatform = {
    synthesizer: () => synthesizer as unknown as SpeechSynthesis,
    createUtterance: (text) => ({ text }) as SpeechSynthesisUtterance,
    takeAudio: sound.takeAudio,
    playAudio: sound.playAudio,
    // A recording takes the cloud's path with its address as the text: it needs the same 50 ms,
    // fails when the cloud fails and is heard under its address.
    loadRecording: (path) => platform.synthesize(path),
    // Noted before the wait, so a request counts even if its speech is stopped meanwhile. The time
    // limit and `shouldContinue` are ignored: the clip always loads to its end, and dropping an
    // unwanted one is left to the playback.
    async synthesize(text, { lang, speed } = {}) {
      requests.push(`${text} ${lang} ${speed}`);
      await new Promise((done) => setTimeout(done, LOADING_MS));
      if (script.cloud === "fails") throw new Error("no network");
      clipText = text;
      return new Uint8Array([1]);
    },
    nativePlayer: () =>
      android && {
        installed: true,
        // Done as soon as it is called, without the 100 ms that the other voices take.
        async play() {
          if (android === "breaks") throw new Error("no audio focus");
          hear(`phone ${clipText}`);
          return { stopped: false };
        },
        stop: async () => {},
      },
    isAndroidApp: () => android !== undefined,
    readFlag: (key) => flags[key] ?? null,
    browserName: () => "",
    report: () => {},
  };
  return {
    heard,
    requests,
    script,
    pauseClip: () => element.pause(),
    press,
    sound,
    ...createSpeechOutput(platform),
  };
}

/**
 * Tells after how many milliseconds the promise settled, whether kept or broken, or -1 if it still
 * hadn't after a minute. It always lets the whole minute pass, so the next prompt on the same
 * device starts 60,000 ms later. A rejection is caught only on the derived promise; the caller can
 * still await the original and see it.
 */
async function settled(promise: Promise<unknown>): Promise<number> {
  const from = Date.now();
  let at = -1;
  promise.finally(() => (at = Date.now() - from)).catch(() => {});
  await vi.advanceTimersByTimeAsync(60_000);
  return at;
}

describe("a text", () => {
  // In the first row 苹果 sounds from 0 to 100 and 香蕉 follows 300 ms later, at 400; it ends at 500,
  // and the single character 梨 follows after 400 ms, at 900.
  test.each([
    {
      name: "of several items has pauses, and single characters are slower",
      text: "苹果、 香蕉 、梨",
      heard: ["0 voice 苹果 zh-CN 0.85", "400 voice 香蕉 zh-CN 0.85", "900 voice 梨 zh-CN 0.7"],
    },
    {
      name: "of single characters is never slower than 0.6",
      text: "大、小",
      rate: 0.7,
      heard: ["0 voice 大 zh-CN 0.6", "500 voice 小 zh-CN 0.6"],
    },
    { name: "of one item is spoken whole", text: "苹果、", heard: ["0 voice 苹果、 zh-CN 0.85"] },
    { name: "of nothing is over at once", text: " ", heard: [] },
  ])("$name", async ({ text, rate, heard }) => {
    const device = createDevice();
    // Says only that the prompt came to its end, since -1 would mean it hangs. The next line
    // checks the sound.
    expect(await settled(device.speakText(text, { rate }))).toBeGreaterThanOrEqual(0);
    expect(device.heard).toEqual(heard);
  });

  test("without a browser voice is one clip, however many items it has", async () => {
    const device = createDevice({ voice: "fails" });
    await settled(device.speakText("苹果、梨"));
    // Both items go out in one request. On the scale where 50 is normal, the rate 0.85 is 42.5,
    // sent as 43.
    expect(device.requests).toEqual(["苹果、梨 zh-CN 43"]);
    expect(device.heard).toEqual(["50 clip 苹果、梨"]);
  });

  test("in Cantonese is never read by a Mandarin voice", async () => {
    // With the cloud failing too, the Mandarin voice is the only one left, and silence is still
    // expected.
    const device = createDevice({ voices: ["zh-CN"], cloud: "fails" });
    await settled(device.speakText("食飯", { lang: "zh-HK" }));
    expect(device.requests).toEqual(["食飯 zh-HK 43"]);
    expect(device.heard).toEqual([]);
  });
});

describe("a browser voice that never starts", () => {
  test("is left to the cloud after 2 s, and after two tries at once", async () => {
    const device = createDevice({ voice: "silent" });
    for (const text of ["一", "二", "三"]) await settled(device.speakText(text));
    // The first clip comes after 2000 ms of waiting and 50 of loading. The second prompt starts at
    // 60,000 and waits as long. The third, started at 120,000, is heard after the loading alone,
    // because the browser's voice is no longer tried.
    expect(device.heard).toEqual(["2050 clip 一", "62050 clip 二", "120050 clip 三"]);
  });

  test("is not blamed for speech that was stopped before it began", async () => {
    const device = createDevice({ voice: "silent" });
    for (const text of ["一", "二", "三"]) {
      const speaking = device.speakText(text);
      // Shorter than the 2 s granted to a voice, so each stop comes before the voice could count
      // as failed. Three such stops put the fourth prompt at 1500.
      await vi.advanceTimersByTimeAsync(500);
      device.stopSpeech();
      await speaking;
    }
    device.script.voice = "speaks";
    await settled(device.speakText("四"));
    expect(device.requests).toEqual([]);
    expect(device.heard).toEqual(["1500 voice 四 zh-CN 0.85"]);
  });

  test.each([
    { text: "一二三四五六七八九十", rate: 0.8, limit: 6572 },
    { text: "一", rate: 0.2, limit: 4000 },
    { text: "一".repeat(200), rate: 0.85, limit: 45_000 },
  ])("must have ended after $limit ms", ({ text, rate, limit }) => {
    expect(expectedDurationMs(text, rate)).toBe(limit);
  });
});

describe("stopping", () => {
  // The moments follow from the times above: 20 lies within the 50 ms of loading, 50 within the
  // first item's 100 ms, and 200 between that item's end at 100 and the next one's start.
  test.each([
    {
      name: "while the clip is loading",
      flags: { APHASIA_FORCE_CLOUD_TTS: "true" },
      text: "一",
      at: 20,
      heard: [],
    },
    {
      name: "while the clip is loading on the phone",
      android: "plays" as const,
      text: "一",
      at: 20,
      heard: [],
    },
    { name: "in the pause between two items", text: "苹果、梨", at: 200, heard: ["0 voice 苹果 zh-CN 0.85"] },
    { name: "during an item", text: "苹果、梨", at: 50, heard: ["0 voice 苹果 zh-CN 0.85"] },
  ])(
    "$name lets nothing more be heard and ends the prompt at once",
    async ({ text, at, heard, ...setting }) => {
      const device = createDevice(setting);
      const onEnd = vi.fn();
      const speaking = device.speakText(text, { onEnd });
      await vi.advanceTimersByTimeAsync(at);
      device.stopSpeech();
      // Checked with no await after the stop: the end has to be told within `stopSpeech` itself.
      // The same check below, a minute later, shows that neither the late clip nor a late event
      // tells it again.
      expect(onEnd).toHaveBeenCalledTimes(1);
      expect(await settled(speaking)).toBe(0);
      expect(device.heard).toEqual(heard);
      expect(onEnd).toHaveBeenCalledTimes(1);
    },
  );

  test("a newer prompt replaces one whose clip is loading, and a screen's flag stays right", async () => {
    const device = createDevice({ flags: { APHASIA_FORCE_CLOUD_TTS: "true" } });
    const calls: string[] = [];
    const follow = (text: string) => ({
      onStart: () => void calls.push(`${text} starts`),
      onEnd: () => void calls.push(`${text} ends`),
    });
    void device.speakText("旧", follow("旧"));
    await vi.advanceTimersByTimeAsync(20);
    await settled(device.speakText("新", follow("新")));
    // The old clip finishes loading at 50 and is dropped. The new one is asked for at 20 and heard
    // at 70.
    expect(device.heard).toEqual(["70 clip 新"]);
    // The old prompt must end before the new one starts. A screen that sets a flag at the start
    // and clears it at the end would otherwise show silence while the new prompt is spoken.
    expect(calls).toEqual(["旧 starts", "旧 ends", "新 starts", "新 ends"]);
  });
});

test("while somebody records nothing is said, and the newest prompt comes afterwards", async () => {
  const device = createDevice();
  void device.speakText("苹果是红色的");
  await vi.advanceTimersByTimeAsync(10);
  // Held from 10 to 1010: the hold cuts off the first prompt, and 梨子 takes the place of 香蕉, which
  // also waits.
  const release = device.holdSpeech();
  const stopped = device.speakText("香蕉");
  void device.speakText("梨子");
  await vi.advanceTimersByTimeAsync(1000);
  // The replaced prompt has to settle as well, or this line would never be passed.
  await stopped;
  release();
  await vi.advanceTimersByTimeAsync(1000);
  expect(device.heard).toEqual(["0 voice 苹果是红色的 zh-CN 0.85", "1010 voice 梨子 zh-CN 0.85"]);
});

test("a prompt is over when a phone call pauses its clip", async () => {
  const device = createDevice({ flags: { APHASIA_FORCE_CLOUD_TTS: "true" } });
  const speaking = device.speakText("一");
  // Loading ends at 50, so the pause falls 10 ms into the clip.
  await vi.advanceTimersByTimeAsync(LOADING_MS + 10);
  device.pauseClip();
  expect(await settled(speaking)).toBe(0);
  // A second request would mean that the pause was taken for a failure and the text tried again.
  expect(device.requests).toHaveLength(1);
});

test("a screen that speaks on from the end of its prompt is the newer one", async () => {
  const device = createDevice();
  // Speaking 二 ends 一, whose `onEnd` asks for 三 while the call for 二 is still under way. 三 is thus
  // the later request, and 二 is never heard.
  void device.speakText("一", { onEnd: () => void device.speakText("三") });
  await settled(device.speakText("二"));
  expect(device.heard).toEqual(["0 voice 一 zh-CN 0.85", "0 voice 三 zh-CN 0.85"]);
});

describe("without any working voice", () => {
  test("one item is given up without a failure, even when the browser never answers", async () => {
    const device = createDevice({ voice: "silent", cloud: "fails" });
    const onEnd = vi.fn();
    const speaking = device.speakText("一", { onEnd });
    // Of these, 2000 ms go to waiting for the browser's voice and 50 to the clip that fails, which
    // leaves another 2000 before the prompt is given up.
    expect(await settled(speaking)).toBe(4050);
    await expect(speaking).resolves.toBeUndefined();
    expect(onEnd).toHaveBeenCalledTimes(1);
  });

  test("several items fail after their end was told", async () => {
    const device = createDevice({ voice: "fails", cloud: "fails" });
    const onEnd = vi.fn();
    const speaking = device.speakText("一、二", { onEnd });
    await settled(speaking);
    // The error is the cloud's own. A single item in the same state resolves instead, as the test
    // above shows.
    await expect(speaking).rejects.toThrow("no network");
    expect(onEnd).toHaveBeenCalledTimes(1);
  });
});

describe("who listens learns whether a text was heard", () => {
  test.each([
    { name: "the browser's voice", isHeard: true },
    { name: "the cloud's voice", voice: "fails" as const, isHeard: true },
    { name: "no voice", voice: "fails" as const, cloud: "fails" as const, isHeard: false },
    { name: "a voice that never starts", voice: "silent" as const, cloud: "fails" as const, isHeard: false },
    { name: "the phone's player", android: "plays" as const, isHeard: true },
    { name: "a phone without any voice", android: "plays" as const, cloud: "fails" as const, isHeard: false },
  ])("$name: $isHeard", async ({ isHeard, ...setting }) => {
    // One item and a list differ in how they fail, so each row is run with both, on a device of
    // its own.
    for (const text of ["一", "一、二"]) {
      const device = createDevice(setting);
      const listener = vi.fn();
      device.watchSpeech(listener);
      // A list without any voice rejects; here only what the listener was told matters.
      await settled(device.speakText(text).catch(() => {}));
      // Exactly one report for each prompt, with the whole text, even if it was spoken item by
      // item.
      expect(listener.mock.calls).toEqual([[{ text, isHeard }]]);
    }
  });

  test.each(["speaks", "fails"] as const)("a recording that %s", async (cloud) => {
    const device = createDevice({ cloud });
    const listener = vi.fn();
    device.watchSpeech(listener);
    await settled(device.speakText("听声音", { recording: "/sounds/rain.mp3" }).catch(() => {}));
    expect(listener.mock.calls).toEqual([[{ text: "听声音", isHeard: cloud === "speaks" }]]);
    expect(device.heard).toEqual(cloud === "speaks" ? ["50 clip /sounds/rain.mp3"] : []);
  });

  test("but nothing of a text that was stopped", async () => {
    const device = createDevice();
    const listener = vi.fn();
    device.watchSpeech(listener);
    const speaking = device.speakText("一");
    // Half of the item has sounded by now, yet a stopped text is reported neither as heard nor as
    // unheard.
    await vi.advanceTimersByTimeAsync(50);
    device.stopSpeech();
    await settled(speaking);
    expect(listener).not.toHaveBeenCalled();
  });
});

describe("in the Android app", () => {
  test.each([
    { android: "plays" as const, heard: ["50 phone 苹果、梨"] },
    { android: "breaks" as const, heard: ["50 clip 苹果、梨"] },
  ])("the phone's player $android", async ({ android, heard }) => {
    const device = createDevice({ android });
    await settled(device.speakText("苹果、梨"));
    // One request in both rows: when the phone's player breaks, the clip already loaded is played
    // by the page's element.
    expect(device.requests).toEqual(["苹果、梨 zh-CN 43"]);
    expect(device.heard).toEqual(heard);
  });
});

// The rows with two flags settle which one wins: CLOUD over NATIVE, and DASHSCOPE over IFLYTEK.
// The last row requires a maker's name to stand as a word of its own.
test.each([
  { name: "a plain browser", skips: false, iflytek: false },
  { name: "the Android app", android: true, skips: true, iflytek: true },
  {
    name: "the app with its browser voice forced",
    android: true,
    flags: ["NATIVE"],
    skips: false,
    iflytek: true,
  },
  { name: "both voices forced", flags: ["CLOUD", "NATIVE"], skips: true, iflytek: false },
  { name: "both services forced", flags: ["DASHSCOPE", "IFLYTEK"], skips: false, iflytek: false },
  { name: "a phone of another maker", browser: "mozilla huaweibrowser/14", skips: false, iflytek: true },
  { name: "a word that only contains a maker's name", browser: "honorable/1", skips: false, iflytek: false },
])("$name: skips the browser voice $skips, other service $iflytek", (device) => {
  const { android = false, flags = [], browser = "", skips, iflytek } = device;
  const platform = {
    isAndroidApp: () => android,
    browserName: () => browser,
    // Rows give only the middle of a flag's name: "CLOUD" stands for `APHASIA_FORCE_CLOUD_TTS`.
    readFlag: (key: string) => (flags.some((flag) => key === `APHASIA_FORCE_${flag}_TTS`) ? "true" : null),
  };
  expect(shouldSkipBrowserSpeech(platform)).toBe(skips);
  expect(preferIflytekCloudTts(platform)).toBe(iflytek);
});

describe("before the first press on the page", () => {
  test("a prompt waits for it, and the browser's voice isn't blamed", async () => {
    const device = createDevice({ beforeFirstPress: true });
    const speaking = device.speakText("一");
    await vi.advanceTimersByTimeAsync(5000);
    // Well past the 2 s granted to a silent voice, the prompt is still waiting and the page knows
    // that it needs a press.
    expect([device.heard, device.sound.isPressNeeded()]).toEqual([[], true]);
    device.press();
    await settled(speaking);
    await settled(device.speakText("二"));
    // The clip was loaded long before, so it sounds at the very moment of the press. The next
    // prompt, a minute later, is again given to the browser's voice.
    expect(device.heard).toEqual(["5000 clip 一", "65000 voice 二 zh-CN 0.85"]);
    expect(device.sound.isPressNeeded()).toBe(false);
  });

  test("one that is stopped meanwhile isn't heard at the press", async () => {
    const device = createDevice({ beforeFirstPress: true });
    const speaking = device.speakText("一");
    await vi.advanceTimersByTimeAsync(1000);
    device.stopSpeech();
    await settled(speaking);
    // No press was made: stopping the prompt is enough to withdraw the need for one.
    expect(device.sound.isPressNeeded()).toBe(false);
  });
});
