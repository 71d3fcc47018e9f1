import { speakText, stopSpeech } from "@/speech";

const RATE = 0.85;

/** Silences whatever is being said and reads a material aloud; an empty one not at all. */
export function speakFunctionalReadingText(text: string, isCantonese: boolean): void {
  if (!text) return;
  stopSpeech();
  void speakText(text, { lang: isCantonese ? "zh-HK" : "zh-CN", rate: RATE });
}
