/*
 * Holds the wording of the word training in Mandarin and Cantonese. The Record type makes the
 * compiler demand both languages with the same keys, so a new text has to be added to the
 * interface and to each language. Texts that need a word or a number inside the sentence are
 * functions.
 */
import type { TrainingLanguage } from "@/core";

interface WordTexts {
  title: string;
  /** What the welcome says, level by level. */
  welcome: readonly string[];
  instruction: string;
  replay: string;
  findOne: (word: string) => string;
  /**
   * Takes the words as one string, so the caller joins them first.
   */
  findAll: (words: string) => string;
  chooseOne: string;
  choose: (count: number) => string;
  /**
   * With 1 of 2 pictures selected, the Mandarin text ends in (1/2).
   */
  confirm: (selected: number, count: number) => string;
  picture: string;
}

export const WORD_TEXTS: Readonly<Record<TrainingLanguage, WordTexts>> = {
  mandarin: {
    title: "词汇理解训练",
    welcome: [
      "听词语，选择对应的图片。",
      "听词语，选择对应的图片。",
      "选择对应的图片。",
      "听词语，从图片中选出正确的两张。",
      "听词语，从图片中选出正确的三张。",
    ],
    instruction: "听词语选择对应的图片",
    replay: "再听一次",
    findOne: (word) => `请指认出「${word}」`,
    findAll: (words) => `请指出：${words}`,
    chooseOne: "选择对应的图片",
    choose: (count) => `请选出${count}张图片`,
    confirm: (selected, count) => `确认选择 (${selected}/${count})`,
    picture: "图片",
  },
  cantonese: {
    title: "詞彙理解訓練",
    welcome: [
      "聽詞語，選擇對應嘅圖片。",
      "聽詞語，選擇對應嘅圖片。",
      "選擇對應嘅圖片。",
      "聽詞語，從圖片中選出正確嘅兩張。",
      "聽詞語，從圖片中選出正確嘅三張。",
    ],
    instruction: "聽詞語選擇對應的圖片",
    replay: "再聽一次",
    findOne: (word) => `請指認出「${word}」`,
    findAll: (words) => `請指出：${words}`,
    chooseOne: "選擇對應的圖片",
    choose: (count) => `請選出${count}張圖片`,
    confirm: (selected, count) => `確認選擇 (${selected}/${count})`,
    picture: "圖片",
  },
};
