/*
 * Holds the fixed wording of the functional reading exercise in both training languages; the
 * shared interface keeps either from lacking a text.
 */
import type { TrainingLanguage } from "@/core";

interface FunctionalReadingTexts {
  welcomeTitle: string;
  welcome: string;
  read: string;
}

export const FUNCTIONAL_READING_TEXTS: Readonly<Record<TrainingLanguage, FunctionalReadingTexts>> = {
  mandarin: {
    welcomeTitle: "功能性阅读训练",
    welcome: "阅读实用材料，回答相关问题。",
    read: "朗读内容",
  },
  cantonese: {
    welcomeTitle: "功能性閱讀訓練",
    welcome: "閱讀實用材料，回答相關問題。",
    read: "朗讀內容",
  },
};
