import type { TrainingLanguage } from "@/core";

/** One short text for the learner in both wordings. */
export interface FeedbackText {
  cantonese: string;
  mandarin: string;
}

/** The same text for both languages. */
export const both = (text: string): FeedbackText => ({ cantonese: text, mandarin: text });

export function inLanguage(text: FeedbackText, lang: TrainingLanguage): string {
  return lang === "cantonese" ? text.cantonese : text.mandarin;
}

export const NO_RESPONSE: FeedbackText = {
  cantonese: "試下慢慢講，唔使急",
  mandarin: "试着慢慢说，不着急",
};
