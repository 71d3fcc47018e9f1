/*
 * Wording of the visual word form exercise in both training languages, from which typeViews.tsx
 * takes the set for the learner's language. Several of these prompts are read aloud as well as
 * shown, so changing one changes what is said.
 */
import type { TrainingLanguage } from "@/core";

interface VisualWordFormTexts {
  welcomeTitle: string;
  welcome: string;
  chooseCharacter: string;
  whichIsCharacter: string;
  choose: string;
  /**
   * The two prompts that begin with hear are shown but not spoken: the button beside them says the
   * answer instead.
   */
  hearCharacter: string;
  whichFits: string;
  whichForm: string;
  chooseWord: string;
  hearWord: string;
  choosePicture: string;
  replay: string;
}

export const VISUAL_WORD_FORM_TEXTS: Readonly<Record<TrainingLanguage, VisualWordFormTexts>> = {
  mandarin: {
    welcomeTitle: "字形识别训练",
    welcome: "观察字形，选择合适的答案。",
    chooseCharacter: "请选择汉字",
    whichIsCharacter: "哪个是字？",
    choose: "请选择",
    hearCharacter: "听发音，选出对应的字",
    whichFits: "哪个是正确的字？",
    whichForm: "哪个是正确写法？",
    chooseWord: "请选择正确词",
    hearWord: "听发音，选出正确的词",
    choosePicture: "请选择对应图片",
    replay: "再听一次",
  },
  cantonese: {
    welcomeTitle: "字形識別訓練",
    welcome: "觀察字形，選擇合適嘅答案。",
    chooseCharacter: "請選擇漢字",
    whichIsCharacter: "哪個是字？",
    choose: "請選擇",
    hearCharacter: "聽發音，選出對應的字",
    whichFits: "哪個是正確的字？",
    whichForm: "哪個是正確寫法？",
    chooseWord: "請選擇正確詞",
    hearWord: "聽發音，選出正確的詞",
    choosePicture: "請選擇對應圖片",
    replay: "再聽一次",
  },
};
