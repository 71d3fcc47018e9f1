import { wait } from "@/core";
import { createBrowserSpeech } from "./browserSpeech";
import { createPlayback } from "./playback";
import type { SpeechPlatform } from "./speechPlatform";
import { preferIflytekCloudTts } from "./speechRoute";
import { reasonOf } from "./ttsDiagnostics";
import type { TtsErrorCode } from "./ttsRequest";
import type { SpeakOptions, SpeechListener } from "./types";

const ITEM_SEPARATOR = "、";
const NORMAL_SPEED = 50;

const toSpeed = (rate: number): number => Math.round(rate * NORMAL_SPEED);
const toCloudLang = (lang: string): string => (lang === "zh-HK" ? lang : "zh-CN");
const isShort = (item: string): boolean => item.length <= 1;

/** A single character is over before the ear is ready, so it is spoken more slowly. */
const itemRate = (item: string, rate: number): number => (isShort(item) ? Math.max(0.6, rate - 0.15) : rate);

const gapMs = (item: string, next: string): number => (isShort(item) || isShort(next) ? 400 : 300);

const untilAborted = (signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    if (signal.aborted) resolve();
    signal.addEventListener("abort", () => resolve(), { once: true });
  });

/** Speaks through the first source that works: the phone's player, the browser's voice, the cloud. */
export function createSpeechOutput(platform: SpeechPlatform) {
  const { report } = platform;
  const { cancelPlayback, playSynthesizedSpeech, playRecording } = createPlayback(platform);
  const { probeBrowserSpeech, speakWithWebSpeech } = createBrowserSpeech(platform);
  const listeners = new Set<SpeechListener>();
  let endCurrentSpeech = () => {};
  /** While somebody records. */
  let silence: Promise<void> | undefined;

  async function speakWithCloudFallback(
    text: string,
    lang: string,
    rate: number,
    signal: AbortSignal,
  ): Promise<void> {
    console.log("[speakNativeFirst] Falling back to Aliyun BFF TTS");
    const provider = preferIflytekCloudTts(platform) ? "iflytek" : "dashscope";
    report("fallback.aliyun.start", { lang, rate, provider });
    const options = { provider, lang: toCloudLang(lang), speed: toSpeed(rate), volume: 80 } as const;
    await playSynthesizedSpeech(text, options, () => !signal.aborted);
  }

  /** These three tell whether anything could be heard. */
  async function speakNativeFirst(
    text: string,
    lang: string,
    rate: number,
    signal: AbortSignal,
  ): Promise<boolean> {
    if (signal.aborted || (await probeBrowserSpeech(text, lang, rate, signal)) || signal.aborted) return true;
    try {
      await speakWithCloudFallback(text, lang, rate, signal);
      return true;
    } catch (error) {
      console.warn("[speakNativeFirst] Aliyun BFF TTS also failed:", error);
      report("fallback.aliyun.error", { reason: reasonOf(error) });
      return signal.aborted || (await speakWithWebSpeech(text, toCloudLang(lang), rate));
    }
  }

  async function speakItems(
    text: string,
    items: readonly string[],
    lang: string,
    rate: number,
    signal: AbortSignal,
  ): Promise<boolean> {
    let isHeard = true;
    for (const [index, item] of items.entries()) {
      if (index > 0) await wait(gapMs(items[index - 1]!, item));
      if (signal.aborted) return true;
      if (index > 0) {
        isHeard = (await speakNativeFirst(item, lang, itemRate(item, rate), signal)) && isHeard;
      } else if (!(await probeBrowserSpeech(item, lang, itemRate(item, rate), signal))) {
        // Without a browser voice one clip of the whole text sounds better than many with pauses to load.
        if (!signal.aborted) await speakWithCloudFallback(text, lang, rate, signal);
        return true;
      }
    }
    return isHeard;
  }

  async function speakInAndroidApp(
    text: string,
    lang: string,
    rate: number,
    signal: AbortSignal,
  ): Promise<boolean> {
    try {
      await playSynthesizedSpeech(text, { lang, speed: toSpeed(rate), volume: 80 }, () => !signal.aborted);
      return true;
    } catch (error) {
      const reason = reasonOf(error);
      report("app.speech.unavailable", { lang, reason });
      // Nobody was there to listen.
      return reason === ("TTS_CANCELLED" satisfies TtsErrorCode);
    }
  }

  async function speakBySource(
    text: string,
    lang: string,
    rate: number,
    signal: AbortSignal,
  ): Promise<boolean> {
    // No voice starts on nothing, and a working one would count as silent.
    if (!text.trim()) return true;
    if (platform.isAndroidApp()) return speakInAndroidApp(text, lang, rate, signal);
    const items = text
      .split(ITEM_SEPARATOR)
      .map((item) => item.trim())
      .filter(Boolean);
    return items.length > 1
      ? speakItems(text, items, lang, rate, signal)
      : speakNativeFirst(text, lang, rate, signal);
  }

  /** Silences everything at once and tells the caller whose speech it was. */
  function stopSpeech(): AbortSignal {
    const signal = cancelPlayback();
    endCurrentSpeech();
    return signal;
  }

  /** Stops all earlier speech, then speaks. Settles when the text has been spoken, stopped or given up. */
  async function speakText(
    text: string,
    { lang = "zh-CN", rate = 0.85, recording, onStart, onEnd }: SpeakOptions = {},
  ): Promise<void> {
    const signal = stopSpeech();
    let hasEnded = false;
    const end = () => {
      if (hasEnded) return;
      hasEnded = true;
      try {
        onEnd?.();
      } catch (error) {
        // One screen's fault must not keep the next prompt from being spoken.
        console.error("[speakText] onEnd failed:", error);
      }
    };
    // The end is told before newer speech tells its start: a screen that keeps one flag for both ends up right.
    // Already aborted means that the caller just told has spoken again; that speech is the newer one.
    if (!signal.aborted) endCurrentSpeech = end;
    let isHeard = false;
    try {
      if (silence) {
        await Promise.race([silence, untilAborted(signal)]);
        if (signal.aborted) return;
      }
      onStart?.();
      isHeard = await Promise.race([
        recording
          ? playRecording(recording, () => !signal.aborted).then(() => true)
          : speakBySource(text, lang, rate, signal),
        untilAborted(signal).then(() => true),
      ]);
    } finally {
      end();
      if (!signal.aborted && text.trim()) for (const tell of listeners) tell({ text, isHeard });
    }
  }

  return {
    speakText,
    stopSpeech,
    /** Whatever is to be said from now on waits until the returned function is called. */
    holdSpeech(): () => void {
      stopSpeech();
      let release = () => {};
      const held = new Promise<void>((resolve) => {
        release = resolve;
      });
      silence = held;
      return () => {
        if (silence === held) silence = undefined;
        release();
      };
    },
    /** Tells of each text that wasn't stopped whether it could be heard. Answers with the way to stop listening. */
    watchSpeech(listener: SpeechListener): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
