/*
 * Wording of the word reading exercise in both training languages; the Record type makes a
 * language without its full set of texts a compile error.
 */
import type { TrainingLanguage } from "@/core";

interface WordReadingTexts {
  welcomeTitle: string;
  welcome: string;
  instruction: string;
  speak: string;
}

export const WORD_READING_TEXTS: Readonly<Record<TrainingLanguage, WordReadingTexts>> = {
  mandarin: {
    welcomeTitle: "单词阅读训练",
    welcome: "看字词，选择对应的图片。",
    instruction: "看词语选择对应的图片",
    speak: "播放语音",
  },
  cantonese: {
    welcomeTitle: "單詞閱讀訓練",
    welcome: "睇字詞，選擇對應嘅圖片。",
    instruction: "看詞語選擇對應的圖片",
    speak: "播放語音",
  },
};
