/*
 * Holds the words of the story page in both training languages, to be looked up by language in
 * STORY_TEXTS. The Mandarin object sets the keys, and the Cantonese one is typed after it.
 */
import type { TrainingLanguage } from "@/core";

const MANDARIN = {
  title: "寓言故事跟读",
  instruction: "聆听故事句子，逐句跟读并录音评分",
  change: "换一个故事",
  loading: "AI 正在创作故事...",
  noStory: "这次没有写出故事，请再试一次。",
  hint: "请点击下方的句子，先听 AI 朗读，然后录音跟读。",
  willScore: "电脑会为您的发音打分。",
  listen: "听示范",
  record: "录音跟读",
  stop: "停止录音",
  noMicrophone: "录音没有开始",
  play: "试听",
  remove: "删除录音",
  score: "评分",
  unjudged: "这次没法评分，不影响成绩。可以再评一次，也可以先读别的句子。",
  finish: "完成故事",
  praise: "恭喜完成故事跟读！",
  goOn: "您完成得非常好，继续保持！",
  counts: "每一次练习都算数，慢慢来。",
  average: "平均得分",
  duration: "训练时长",
  leave: "完成训练",
  another: "再练一个故事",
};

/**
 * The type asks for the same keys but any string as a value, so a forgotten or misspelt key fails
 * the type check.
 */
const CANTONESE: typeof MANDARIN = {
  title: "寓言故事跟讀",
  instruction: "聆聽故事句子，逐句跟讀並錄音評分",
  change: "換一個故事",
  loading: "AI 正在創作故事...",
  noStory: "今次寫唔到故事，請再試一次。",
  hint: "請點擊下方嘅句子，先聽 AI 朗讀，然後錄音跟讀。",
  willScore: "電腦會為您嘅發音打分。",
  listen: "聽示範",
  record: "錄音跟讀",
  stop: "停止錄音",
  noMicrophone: "開始唔到錄音",
  play: "試聽",
  remove: "刪除錄音",
  score: "評分",
  unjudged: "今次評唔到分，唔影響成績。可以再評一次，亦可以讀其他句子先。",
  finish: "完成故事",
  praise: "恭喜完成故事跟讀！",
  goOn: "您完成得非常好，繼續保持！",
  counts: "每一次練習都有用，慢慢嚟。",
  average: "平均得分",
  duration: "訓練時長",
  leave: "完成訓練",
  another: "再練一個故事",
};

export type StoryTexts = typeof MANDARIN;

/**
 * A further TrainingLanguage wouldn't compile here until it has its texts.
 */
export const STORY_TEXTS: Readonly<Record<TrainingLanguage, StoryTexts>> = {
  mandarin: MANDARIN,
  cantonese: CANTONESE,
};
