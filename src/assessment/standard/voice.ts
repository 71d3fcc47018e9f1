/*
 * Speaks a text in the assessment's language and reports what became of it, by watching speech
 * events while the text is spoken.
 */
import type { TrainingLanguage } from "@/core";
import { speakText, stopSpeech, watchSpeech } from "@/speech";

/** "mute": no voice could say it. */
export type Said = "heard" | "cut off" | "mute";

export interface AssessmentVoice {
  /** Resolves when it is quiet again. */
  say: (text: string, rate: number) => Promise<Said>;
  hush: () => void;
}

export const createAssessmentVoice = (language: TrainingLanguage): AssessmentVoice => ({
  async say(text, rate) {
    // Stays so if no event for this text arrives.
    let said: Said = "cut off";
    const unwatch = watchSpeech((speech) => {
      if (speech.text === text) said = speech.isHeard ? "heard" : "mute";
    });
    // A failure is swallowed so that unwatch still runs.
    await speakText(text, { lang: language === "cantonese" ? "zh-HK" : "zh-CN", rate }).catch(() => {});
    unwatch();
    return said;
  },
  hush: stopSpeech,
});
