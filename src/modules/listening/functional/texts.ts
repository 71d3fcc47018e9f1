/*
 * Holds the wording of the instruction exercise in both languages, picked by the training
 * language.
 */
import type { TrainingLanguage } from "@/core";

interface FunctionalTexts {
  title: string;
  welcome: string;
  instruction: string;
  note: string;
  act: string;
  /**
   * Labels the button after the tap and is also the text of the single answer.
   */
  done: string;
}

export const FUNCTIONAL_TEXTS: Readonly<Record<TrainingLanguage, FunctionalTexts>> = {
  mandarin: {
    title: "功能性听理解训练",
    welcome: "听指令，按要求完成动作。",
    instruction: "听真实指令，完成对应操作",
    note: "完成动作后点击下方按钮",
    act: "完成动作",
    done: "已完成",
  },
  cantonese: {
    title: "功能性聽理解訓練",
    welcome: "聽指令，按要求完成動作。",
    instruction: "聽真實指令，完成對應操作",
    note: "完成動作後撳下面按鈕",
    act: "完成動作",
    done: "已完成",
  },
};
