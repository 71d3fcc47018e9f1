/*
 * Holds the fixed words of writing practice in two sets, simplified characters for Mandarin and
 * traditional ones for Cantonese, and a table that picks the set by the training language. The
 * Mandarin set also fixes the shape that the other must have.
 */
import type { TrainingLanguage } from "@/core";

const MANDARIN = {
  welcomeTitle: "书写训练",
  welcome: "按照提示完成书写练习。",
  instructions: {
    COPY: "仔细观察范例文字，在下方抄写",
    DICTATION: "聆听语音播放，写出对应的词语",
    FREE: "根据提示自由书写表达",
  },
  modes: { COPY: "抄写", DICTATION: "听写", FREE: "表达" },
  loading: "加载中...",
  progress: "进度",
  play: "点击播放语音",
  submit: "提交评估",
  submitting: "评估中...",
  skip: "跳过",
  next: "下一题",
  finish: "完成训练",
  score: (score: number) => `评分: ${score}分`,
  unjudged: "这一题暂时没法判断，不影响成绩。可以再试，也可以先做下一题。",
  average: "平均分",
  passed: "通过",
  level: "训练难度",
  mode: "模式",
  suggestion: (level: number) => `根据训练表现，建议下次难度调整为 L${level}`,
  details: "各题详情",
  nothingJudged: "这次没有得分，不影响你的成绩。",
  kept: "写好了！您写的都保存在训练记录里。",
  again: "再练一次",
  back: "返回",
};

/**
 * The annotation makes the compiler refuse a key that is missing or extra here, and gives `score`
 * and `suggestion` below the types of their parameters.
 */
const CANTONESE: typeof MANDARIN = {
  welcomeTitle: "書寫訓練",
  welcome: "按照提示完成書寫練習。",
  instructions: {
    COPY: "仔細觀察範例文字，在下方抄寫",
    DICTATION: "聆聽語音播放，寫出對應的詞語",
    FREE: "根據提示自由書寫表達",
  },
  modes: { COPY: "抄寫", DICTATION: "聽寫", FREE: "表達" },
  loading: "載入中...",
  progress: "進度",
  play: "點擊播放語音",
  submit: "提交評估",
  submitting: "評估中...",
  skip: "跳過",
  next: "下一題",
  finish: "完成訓練",
  score: (score) => `評分: ${score}分`,
  unjudged: "呢題暫時判斷唔到，唔影響成績。可以再試，亦可以做下一題先。",
  average: "平均分",
  passed: "通過",
  level: "訓練難度",
  mode: "模式",
  suggestion: (level) => `根據訓練表現，建議下次難度調整為 L${level}`,
  details: "各題詳情",
  nothingJudged: "今次冇得分，唔影響你嘅成績。",
  kept: "寫好喇！你寫嘅都保存喺訓練記錄度。",
  again: "再練一次",
  back: "返回",
};

export type WritingTexts = typeof MANDARIN;

/**
 * A language added to `TrainingLanguage` fails to compile until it has its words here.
 */
export const WRITING_SCREEN_TEXTS: Readonly<Record<TrainingLanguage, WritingTexts>> = {
  mandarin: MANDARIN,
  cantonese: CANTONESE,
};
