/*
 * Holds the wording of the sentence exercise in both training languages: the labels, and one
 * instruction for each level. The instructions are a plain list, so level 1 is at index 0, and
 * their order must follow the levels.
 */
import type { TrainingLanguage } from "@/core";

interface SentenceTexts {
  title: string;
  welcome: string;
  orderSteps: string;
  chosenOrder: string;
  isItTrue: string;
  isTrue: string;
  isFalse: string;
}

/**
 * The Record type demands an entry for every training language, and SentenceTexts demands every
 * label in each, so a forgotten translation fails to compile.
 */
export const SENTENCE_TEXTS: Readonly<Record<TrainingLanguage, SentenceTexts>> = {
  mandarin: {
    title: "句子理解训练",
    welcome: "听句子，完成对应的任务。",
    orderSteps: "按正确顺序点击下面的动作",
    chosenOrder: "你选的顺序:",
    isItTrue: "这个句子说的对不对？",
    isTrue: "对",
    isFalse: "不对",
  },
  cantonese: {
    title: "句子理解訓練",
    welcome: "聽句子，完成對應嘅任務。",
    orderSteps: "按正確順序撳下面嘅動作",
    chosenOrder: "你揀嘅順序:",
    isItTrue: "呢句說話啱唔啱？",
    isTrue: "啱",
    isFalse: "唔啱",
  },
};

/** What to do at each level, from the first to the fifth. */
export const SENTENCE_COMPREHENSION_INSTRUCTIONS: Readonly<Record<TrainingLanguage, readonly string[]>> = {
  mandarin: [
    "听句子，选择正确的词语（2选1）",
    "听句子，选择正确的词语（3选1）",
    "听句子，按正确顺序排列动作（2步）",
    "听句子，判断对错",
    "听句子，按正确顺序排列动作（3步）",
  ],
  cantonese: [
    "聽句子，揀啱嘅詞語（2揀1）",
    "聽句子，揀啱嘅詞語（3揀1）",
    "聽句子，按正確順序排列動作（2步）",
    "聽句子，判斷啱定錯",
    "聽句子，按正確順序排列動作（3步）",
  ],
};
