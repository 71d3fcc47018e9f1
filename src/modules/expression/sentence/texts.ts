/*
 * Holds the wording of the sentence training, looked up by training language. The Mandarin table
 * also gives the type, so the Cantonese one must have the same keys.
 */
import type { TrainingLanguage } from "@/core";

/**
 * Without "as const" the values have the type string, which lets the other language differ. A key
 * added here must be added there too, or the type check fails.
 */
const MANDARIN = {
  welcome: "句子表达训练",
  play: "播放语音",
  reset: "重置",
  submit: "提交",
  blank: "空格",
  wrongWord: "不对哦，再试一次",
  orderHere: "点击下方词语组成句子",
  wrongOrder: "顺序好像不对，再试一次",
  buildHere: "点击下方词语构建句子",
  wrongSentence: "句子可以更好，再试一次",
  keywords: "核心意图",
  situation: "情境",
  modelAnswer: "参考表达",
  modelSentence: "参考句子",
  readAloud: "请读出这个句子",
  ownWords: "请用自己的话说出来",
  /** Where no service understands them. */
  ownWordsUnjudged: "用自己的话说，不一定有评分",
  listenFirst: "先听一听",
};

export const SENTENCE_TEXTS: Readonly<Record<TrainingLanguage, typeof MANDARIN>> = {
  mandarin: MANDARIN,
  cantonese: {
    welcome: "句子表達訓練",
    play: "播放語音",
    reset: "重置",
    submit: "提交",
    blank: "空格",
    wrongWord: "唔啱，再試吓",
    orderHere: "點擊下方詞語組成句子",
    wrongOrder: "順序唔啱，再試吓",
    buildHere: "點擊下方詞語構建句子",
    wrongSentence: "句子可以更好，再試吓",
    keywords: "核心意圖",
    situation: "情境",
    modelAnswer: "參考表達",
    modelSentence: "參考句子",
    readAloud: "請讀出呢個句子",
    ownWords: "請用自己嘅話講出嚟",
    ownWordsUnjudged: "用自己嘅話講，未必有評分",
    listenFirst: "先聽一聽",
  },
};
