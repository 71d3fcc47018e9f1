/*
 * Fixed labels of the paragraph training in both languages; the Record type turns a language or
 * label left out into a compile error.
 */
import type { TrainingLanguage } from "@/core";

interface ParagraphTexts {
  title: string;
  welcome: string;
  read: string;
  showHint: string;
}

export const PARAGRAPH_TEXTS: Readonly<Record<TrainingLanguage, ParagraphTexts>> = {
  mandarin: {
    title: "段落阅读训练",
    welcome: "阅读短文，回答相关问题。",
    read: "朗读段落",
    showHint: "显示提示",
  },
  cantonese: {
    title: "段落閱讀訓練",
    welcome: "閱讀短文，回答相關問題。",
    read: "朗讀段落",
    showHint: "顯示提示",
  },
};
