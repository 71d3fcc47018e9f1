import type { TrainingLanguage } from "@/core";
import { speakText, stopSpeech, watchSpeech } from "@/speech";

export interface AssessmentVoice {
  /** Resolves when it is quiet again: true when the whole text could be heard. */
  say: (text: string, rate: number) => Promise<boolean>;
  hush: () => void;
}

export const createAssessmentVoice = (language: TrainingLanguage): AssessmentVoice => ({
  async say(text, rate) {
    let isHeard = false;
    const unwatch = watchSpeech((speech) => {
      if (speech.text === text) isHeard = speech.isHeard;
    });
    await speakText(text, { lang: language === "cantonese" ? "zh-HK" : "zh-CN", rate }).catch(() => {});
    unwatch();
    return isHeard;
  },
  hush: stopSpeech,
});
