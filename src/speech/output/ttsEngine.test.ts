import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { isValidTtsAudio, type TtsAudio } from "./ttsAudio";
import { createTtsEngine } from "./ttsEngine";
import { normalizeTtsLang, TtsError, type TtsErrorCode } from "./ttsRequest";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The head is the decoded content of the clip. The type is a plain string here so that a test can
 * also pass one that the engine doesn't know.
 */
const clip = (source: string, head = "ID3xx", mimeType = "audio/mpeg"): TtsAudio => ({
  audioBase64: btoa(head),
  mimeType: mimeType as TtsAudio["mimeType"],
  source,
  voice: "v",
});

/**
 * Gives a function, so the rejection first arises when the engine calls it; a promise rejected in
 * advance could be reported as unhandled.
 */
const failure = (code: TtsErrorCode) => () => Promise.reject(new TtsError(code));

function setUp() {
  const log: string[] = [];
  const kept = new Map<string, TtsAudio>();
  const services = {
    cache: {
      // A plain map without expiry or pruning; the added fields only complete the entry's type.
      get: async (key: string) => kept.get(key) && { ...kept.get(key)!, key, at: 0, bytes: 0 },
      put: async (key: string, audio: TtsAudio) => void kept.set(key, audio),
    },
    native: async (): Promise<unknown> => clip("phone"),
    cloud: async (): Promise<unknown> => clip("cloud"),
    report: (event: string) => void log.push(event),
  };
  // Each wrapper looks its service up at the moment of the call. With the spread alone the engine
  // would hold on to the first functions, and replacing one later in a test would have no effect.
  const engine = createTtsEngine({
    ...services,
    cache: { get: (key) => services.cache.get(key), put: (key, audio) => services.cache.put(key, audio) },
    native: () => services.native(),
    cloud: () => services.cloud(),
  });
  const ask = (text: string, lang = "zh-CN", wants?: () => boolean) =>
    engine.synthesize({ text, lang, rate: 1 }, wants).then(
      (audio) => audio.source,
      (error) => error.message as string,
    );
  return { ask, engine, log, services };
}

describe("a clip comes from", () => {
  test("the phone, and the next time from the cache", async () => {
    const { ask, log } = setUp();
    // The second request starts only after the first has settled; asked together, they would share
    // one synthesis and never reach the cache.
    expect([await ask("你好"), await ask("你好")]).toEqual(["phone", "phone"]);
    expect(log).toEqual(["native.request", "cache.hit"]);
  });

  test("the cloud, and isn't kept when it only stands in for the usual voice", async () => {
    const { ask, services } = setUp();
    services.native = failure("TTS_NATIVE_BRIDGE_MISSING");
    services.cloud = async () => ({ ...clip("stand-in"), isStandIn: true });
    expect(await ask("你好")).toBe("stand-in");
    services.cloud = async () => clip("cloud");
    expect([await ask("你好"), await ask("你好")]).toEqual(["cloud", "cloud"]);
  });

  // After some failures the engine leaves the phone alone for a while, shown by backsOff. A
  // missing voice or no answer leads to that; a damaged clip or a missing bridge doesn't, and the
  // phone is tried again at once. The damaged clip claims to be MPEG but begins like a WAV.
  test.each([
    { name: "has no voice", native: failure("TTS_NATIVE_VOICE_MISSING"), backsOff: true },
    { name: "never answers", native: () => new Promise<never>(() => {}), backsOff: true },
    { name: "sends a damaged clip", native: async () => clip("phone", "RIFF"), backsOff: false },
    { name: "has no bridge", native: failure("TTS_NATIVE_BRIDGE_MISSING"), backsOff: false },
  ])("the cloud when the phone $name", async ({ native, backsOff }) => {
    const { ask, log, services } = setUp();
    services.native = native;
    // Not awaited yet: the phone that never answers is given up only when the clock moves on, so
    // waiting here would hang.
    const first = ask("一", "zh-HK");
    await vi.advanceTimersByTimeAsync(20_000);
    expect(await first).toBe("cloud");

    services.native = async () => clip("phone");
    // The tag yue means the same language as zh-HK, so it shares the pause, while zh-CN is still
    // spoken by the phone. Each new text keeps the cache from answering instead.
    expect(await ask("二", "yue")).toBe(backsOff ? "cloud" : "phone");
    expect(await ask("二", "zh-CN")).toBe("phone");
    // Another minute is enough to end the pause.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await ask("三", "zh-HK")).toBe("phone");
    expect(log).toContain("cloud.request");
  });

  test("nowhere when both fail, and says why", async () => {
    const { ask, services } = setUp();
    services.native = failure("TTS_NATIVE_INIT");
    // These bytes begin like neither WAV nor MPEG. The caller hears of the cloud's failure, the
    // last one, and not of the phone's.
    services.cloud = async () => clip("cloud", "<html>");
    expect(await ask("一")).toBe("TTS_CLOUD_AUDIO_INVALID");
  });

  test("the phone although the cache is broken", async () => {
    const { ask, log, services } = setUp();
    // Reading and writing both fail; each leaves an event in the log, but neither costs the caller
    // the clip.
    services.cache.get = services.cache.put = failure("TTS_CACHE_BLOCKED");
    expect(await ask("一")).toBe("phone");
    expect(log).toEqual(["cache.unavailable", "native.request", "cache.write-failed"]);
  });
});

describe("equal requests share one synthesis", () => {
  test.each([
    { name: "one caller still wants it", second: true, results: ["phone", "phone"] },
    { name: "nobody wants it", second: false, results: ["TTS_CANCELLED", "TTS_CANCELLED"] },
  ])("$name", async ({ second, results }) => {
    const { ask, log } = setUp();
    let isFirstWanted = true;
    let isSecondWanted = true;
    // Both tags mean zh-CN, which makes the requests equal. The callbacks read the variables when
    // called, so the changes below still count, as nothing has been awaited yet.
    const asked = [ask("一", "zh", () => isFirstWanted), ask("一", "zh-CN", () => isSecondWanted)];
    isFirstWanted = false;
    isSecondWanted = second;
    // One interested caller is enough for both to get the clip, even the one that lost interest.
    // With none left, the phone isn't even asked.
    expect(await Promise.all(asked)).toEqual(results);
    expect(log.filter((event) => event === "native.request").length).toBe(second ? 1 : 0);
  });

  test("different ones wait for each other on the phone", async () => {
    const { ask, services } = setUp();
    let busy = 0;
    let mostBusy = 0;
    services.native = async () => {
      // Counts the calls under way and remembers the peak; overlapping calls would raise it above
      // 1.
      mostBusy = Math.max(mostBusy, ++busy);
      await new Promise((done) => setTimeout(done, 10));
      busy--;
      return clip("phone");
    };
    const asked = Promise.all(["一", "二", "三"].map((text) => ask(text)));
    // Three calls of 10 ms, one after another, need 30 ms.
    await vi.advanceTimersByTimeAsync(100);
    expect(await asked).toEqual(["phone", "phone", "phone"]);
    expect(mostBusy).toBe(1);
  });
});

// The first request has a bad rate as well, yet the language is what gets reported, so that check
// comes first.
test.each([
  { request: { text: "a", lang: "ja", rate: 0 }, code: "TTS_LANGUAGE_UNSUPPORTED" },
  { request: { text: " ", lang: "zh", rate: 1 }, code: "TTS_REQUEST_INVALID" },
  { request: { text: "a", lang: "zh", rate: 0 }, code: "TTS_REQUEST_INVALID" },
  { request: { text: "a", lang: "zh", rate: 1, pitch: Number.NaN }, code: "TTS_REQUEST_INVALID" },
])("$request is refused with $code", async ({ request, code }) => {
  await expect(setUp().engine.synthesize(request)).rejects.toMatchObject({ code });
});

// Upper and lower case don't matter, and a Chinese tag such as zh-TW falls back to zh-CN.
test.each([
  ["YUE", "zh-HK"],
  ["Cantonese", "zh-HK"],
  ["zh-TW", "zh-CN"],
  ["en", "en-US"],
])("%s is spoken as %s", (tag, lang) => expect(normalizeTtsLang(tag)).toBe(lang));

describe("a clip is sound", () => {
  const wav = (size: number) => "RIFF----WAVE".padEnd(size, " ");
  // A WAV header takes 44 bytes, so sound begins with the 45th. An MPEG frame starts with eleven
  // set bits: 0xff, then 0xe3, whose top three bits are set. The content must also match the
  // stated type, hence the refused WAV that says MPEG.
  test.each([
    { name: "WAV header alone", audio: clip("s", wav(44), "audio/wav"), valid: false },
    { name: "WAV with sound", audio: clip("s", wav(45), "audio/wav"), valid: true },
    { name: "MPEG frame", audio: clip("s", "\xff\xe3abc"), valid: true },
    { name: "MPEG tag alone", audio: clip("s", "ID3x"), valid: false },
    { name: "WAV that says MPEG", audio: clip("s", wav(99)), valid: false },
    { name: "unknown type", audio: clip("s", "ID3xx", "audio/ogg"), valid: false },
    { name: "nobody's", audio: clip(""), valid: false },
    { name: "no base64", audio: { ...clip("s"), audioBase64: "%%%" }, valid: false },
    { name: "nothing", audio: undefined, valid: false },
  ])("$name: $valid", ({ audio, valid }) => expect(isValidTtsAudio(audio)).toBe(valid));

  test("up to 8 MiB", () => {
    // The tag gives 3 bytes and the repeated groups 8,388,603. The ending AAA= adds 2 and reaches
    // 8 MiB exactly, while AAAA adds 3 and is one byte too many.
    const sized = (end: string) => ({
      ...clip("s"),
      audioBase64: btoa("ID3") + "AAAA".repeat((8 * 1024 * 1024 - 5) / 3) + end,
    });
    expect([isValidTtsAudio(sized("AAA=")), isValidTtsAudio(sized("AAAA"))]).toEqual([true, false]);
  });
});
