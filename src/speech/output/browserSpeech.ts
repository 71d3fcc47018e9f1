import { wait } from "@/core";
import type { SpeechPlatform } from "./speechPlatform";
import { shouldSkipBrowserSpeech } from "./speechRoute";

type LanguageClass = "mandarin" | "cantonese";

const START_TIMEOUT_MS = 2000;
const NO_VOICE_DELAY_MS = 120;

const isCantoneseTag = (tag: string): boolean => tag === "yue-HK" || tag.startsWith("zh-HK");

/** First match wins, row by row. */
const VOICE_PREFERENCES: Record<LanguageClass, readonly ((tag: string) => boolean)[]> = {
  cantonese: [isCantoneseTag],
  mandarin: [
    (tag) => tag === "zh-CN",
    (tag) => tag.startsWith("zh-CN"),
    (tag) => tag === "zh" || tag.startsWith("zh-"),
  ],
};

const speechLanguageClass = (lang: string): LanguageClass =>
  lang === "zh-HK" || lang === "yue-HK" ? "cantonese" : "mandarin";

/** The longest that a text may take: some synthesizers fall silent without a word. */
export function expectedDurationMs(text: string, rate: number): number {
  const estimate = 3000 + Math.ceil((1000 * text.length) / Math.max(1, 3.5 * rate));
  return Math.max(4000, Math.min(45_000, estimate));
}

/**
 * The browser's own voice. Many browsers offer one that never speaks, so the first tries are watched, and a language
 * without a working voice is left to the cloud until the page is loaded again.
 */
export function createBrowserSpeech(platform: SpeechPlatform) {
  const { report } = platform;
  const browserSpeechAvailability = {
    mandarin: { state: "unknown", timeouts: 0 },
    cantonese: { state: "unknown", timeouts: 0 },
  };
  const chosenVoices: Partial<Record<LanguageClass, SpeechSynthesisVoice>> = {};
  /** Chrome forgets an utterance that nobody holds, and never reports its end. */
  let heldUtterance: SpeechSynthesisUtterance | undefined;
  // Chrome loads its voices only after somebody has asked for them.
  platform.synthesizer()?.getVoices();

  function markBrowserSpeechAvailability(lang: string, state: "available" | "unavailable"): void {
    const language = speechLanguageClass(lang);
    Object.assign(browserSpeechAvailability[language], { state, timeouts: 0 });
    console.log(`[speakNativeFirst] Marked native speech (${language}) as ${state} for this session`);
  }

  function selectBrowserVoice(lang: string): SpeechSynthesisVoice | undefined {
    const language = speechLanguageClass(lang);
    const voices = platform.synthesizer()?.getVoices() ?? [];
    for (const isPreferred of VOICE_PREFERENCES[language]) {
      chosenVoices[language] ??= voices.find((voice) => isPreferred(voice.lang));
    }
    return chosenVoices[language];
  }

  /** Why the browser's voice need not even be tried. */
  function findObstacle(lang: string): [event: string, detail?: Record<string, unknown>] | undefined {
    if (browserSpeechAvailability[speechLanguageClass(lang)].state === "unavailable") {
      return ["native.skip.cached-unavailable"];
    }
    if (shouldSkipBrowserSpeech(platform)) return ["native.skip.unreliable-platform"];
    if (!platform.synthesizer()) return ["native.unavailable", { reason: "missing-api" }];
    return undefined;
  }

  /** True when the text was spoken, or was stopped: then nobody else may speak it either. */
  async function probeBrowserSpeech(
    text: string,
    lang: string,
    rate: number,
    signal: AbortSignal,
  ): Promise<boolean> {
    const obstacle = findObstacle(lang);
    if (obstacle) {
      const [event, detail] = obstacle;
      if (event !== "native.skip.cached-unavailable") markBrowserSpeechAvailability(lang, "unavailable");
      report(event, { lang, ...detail });
      return false;
    }
    const synthesizer = platform.synthesizer()!;
    synthesizer.cancel();
    const utterance = platform.createUtterance(text);
    utterance.lang = lang;
    utterance.rate = rate;
    const voice = selectBrowserVoice(lang);
    if (voice) {
      utterance.voice = voice;
      report("native.voice.selected", { lang, voiceLang: voice.lang, voiceName: voice.name });
    } else if (speechLanguageClass(lang) === "cantonese") {
      // Any other voice would read the Cantonese text in Mandarin.
      markBrowserSpeechAvailability(lang, "unavailable");
      report("native.unavailable", { lang, reason: "missing-cantonese-voice" });
      await wait(NO_VOICE_DELAY_MS);
      return false;
    }
    report("native.probe.start", { lang, rate });
    return watch(utterance, synthesizer, signal);
  }

  function watch(
    utterance: SpeechSynthesisUtterance,
    synthesizer: SpeechSynthesis,
    signal: AbortSignal,
  ): Promise<boolean> {
    const { text, lang, rate } = utterance;
    const availability = browserSpeechAvailability[speechLanguageClass(lang)];
    const wasUnknown = availability.state === "unknown";
    return new Promise((resolve) => {
      let isOver = false;
      let hasStarted = false;
      let timer: ReturnType<typeof setTimeout>;
      const settle = (hasSpoken: boolean) => {
        isOver = true;
        clearTimeout(timer);
        signal.removeEventListener("abort", onStopped);
        resolve(hasSpoken);
      };
      // Stopped speech says nothing about the voice.
      const onStopped = () => settle(true);
      signal.addEventListener("abort", onStopped);

      timer = setTimeout(() => {
        console.warn("[speakNativeFirst] Native speechSynthesis did not start within 2s, falling back");
        availability.timeouts++;
        report("native.timeout", { lang, timeoutCount: availability.timeouts });
        if (wasUnknown && availability.timeouts >= 2) markBrowserSpeechAvailability(lang, "unavailable");
        settle(false);
        synthesizer.cancel();
      }, START_TIMEOUT_MS);

      utterance.onstart = () => {
        if (isOver) {
          // Too late: something else speaks by now.
          if (heldUtterance === utterance) synthesizer.cancel();
          return;
        }
        hasStarted = true;
        clearTimeout(timer);
        if (wasUnknown) markBrowserSpeechAvailability(lang, "available");
        report("native.onstart", { lang });
        const limit = expectedDurationMs(text, rate);
        timer = setTimeout(() => {
          report("native.completion-timeout", { lang, expectedDurationMs: limit });
          markBrowserSpeechAvailability(lang, "unavailable");
          settle(false);
          synthesizer.cancel();
        }, limit);
      };
      utterance.onend = () => {
        if (isOver) return;
        report("native.onend", { lang });
        settle(true);
      };
      utterance.onerror = ({ error }) => {
        if (hasStarted) {
          report("native.onerror-after-start", { lang, error, cancelledByNewRequest: signal.aborted });
        } else if (!isOver) {
          report("native.onerror", { lang, started: false, error });
        }
        if (isOver) return;
        // Before the first press no voice may speak, however good it is.
        const isRefused = error === "not-allowed";
        if ((hasStarted || wasUnknown) && !isRefused) markBrowserSpeechAvailability(lang, "unavailable");
        settle(false);
      };
      heldUtterance = utterance;
      synthesizer.speak(utterance);
    });
  }

  /**
   * The last resort. Nothing follows it, so it always ends, even with a synthesizer that never answers. False when it
   * stayed silent.
   */
  async function speakWithWebSpeech(text: string, lang: string, rate: number): Promise<boolean> {
    const synthesizer = platform.synthesizer();
    if (!synthesizer) {
      console.warn("[speechPlayback] Web Speech API not available");
      return false;
    }
    const utterance = platform.createUtterance(text);
    utterance.lang = lang;
    utterance.rate = rate;
    utterance.volume = 0.5;
    if (speechLanguageClass(lang) === "cantonese") {
      const voice = selectBrowserVoice(lang);
      if (!voice) {
        console.log("[speakWithWebSpeech] No Cantonese voice available, skipping");
        return false;
      }
      utterance.voice = voice;
    }
    return new Promise((resolve) => {
      let hasStarted = false;
      const finish = () => {
        clearTimeout(timer);
        resolve(hasStarted);
      };
      let timer = setTimeout(finish, START_TIMEOUT_MS);
      utterance.onstart = () => {
        hasStarted = true;
        clearTimeout(timer);
        timer = setTimeout(finish, expectedDurationMs(text, rate));
      };
      utterance.onend = finish;
      utterance.onerror = finish;
      heldUtterance = utterance;
      synthesizer.speak(utterance);
    });
  }

  return { probeBrowserSpeech, speakWithWebSpeech, selectBrowserVoice };
}
