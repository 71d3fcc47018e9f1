import type { TrainingLanguage } from "@/core";
import { bytesToBase64 } from "./audioBytes";
import { createSpeechOutput } from "./speechOutput";
import { browserSpeechPlatform } from "./speechPlatform";
import { synthesizeSpeechAudio } from "./synthesize";
import type { SpeakOptions } from "./types";

export { base64ToBytes, bytesToBase64 } from "./audioBytes";
export { getNativePlatform, getNativeShell, isAndroidApp, type NativeShell } from "./nativeShell";
export { playBlobAudio, stopBlobAudio } from "./ownRecording";
export { sha256 } from "./sha256";
export type { SpeakOptions, SpeechListener } from "./types";

const speechOutput = createSpeechOutput(browserSpeechPlatform);

export const speakText: (text: string, options?: SpeakOptions) => Promise<void> = speechOutput.speakText;

export const { watchSpeech, holdSpeech } = speechOutput;

/** Silences all speech output at once. */
export function stopSpeech(): void {
  speechOutput.stopSpeech();
}

/** As `speakText`, with a speed on which 50 is the normal rate. */
export function speakWithSpeed(
  text: string,
  { lang = "zh-CN", speed }: { lang?: string; speed?: number } = {},
): Promise<void> {
  return speakText(text, { lang, rate: (speed || 50) / 50 });
}

/** Synthesizes a clip for callers that mix it into their own sound; null when there is none. */
export async function generateSpeech(text: string, language: TrainingLanguage): Promise<string | null> {
  const isCantonese = language === "cantonese";
  try {
    const clip = await synthesizeSpeechAudio(text, {
      speed: 45,
      volume: 80,
      lang: isCantonese ? "zh-HK" : "zh-CN",
      voice: isCantonese ? "xiaomei" : "xiaoyan",
    });
    return clip.length > 0 ? bytesToBase64(clip) : null;
  } catch (error) {
    console.warn("generateSpeech DashScope TTS failed", error);
    return null;
  }
}
