/*
 * Sets how much help the learner gets at each of five levels, and the weights and words that go
 * with it. The help shrinks from level to level: level 1 shows all questions and the key words,
 * level 3 keeps three questions and sets 120 seconds, levels 4 and 5 show no questions and allow
 * 90 and 60 seconds. Beside the table stand the questions' labels and their places in two columns.
 */
import { getTrainingName } from "@/core";
import type { Level } from "@/core/ui";
import { DESCRIPTION_PROMPT_KEYS, type DescriptionPromptKey } from "./scenes";

/** Also the training's name in the history and in the weekly plan. */
export const DESCRIPTION_TITLE = {
  mandarin: getTrainingName("EXPRESSION_FUNCTIONAL", "mandarin"),
  cantonese: getTrainingName("EXPRESSION_FUNCTIONAL", "cantonese"),
};

export interface DescriptionLevelConfig {
  visiblePrompts: readonly DescriptionPromptKey[];
  /** Each question stands written under its button. */
  promptsAutoExpand: boolean;
  /** The scene's key words stand under the picture. */
  showReferenceText: boolean;
  /** Seconds of recording; 0 for as long as the learner likes. */
  timeLimit: number;
  /**
   * All five levels point to the same object, so a change of the weights reaches each of them.
   */
  evalWeights: typeof DESCRIPTION_SCORE_WEIGHTS;
  instruction: string;
  instructionHant: string;
  goalLabel: string;
  goalLabelHant: string;
}

/**
 * They add up to 1, so a weighted sum stays within the range of its parts: 80, 60 and 100 give 40
 * + 18 + 20 = 78.
 */
export const DESCRIPTION_SCORE_WEIGHTS = { accuracy: 0.5, fluency: 0.3, completeness: 0.2 } as const;

export const DESCRIPTION_LEVELS: Readonly<Record<Level, DescriptionLevelConfig>> = {
  1: {
    visiblePrompts: DESCRIPTION_PROMPT_KEYS,
    promptsAutoExpand: true,
    showReferenceText: true,
    timeLimit: 0,
    evalWeights: DESCRIPTION_SCORE_WEIGHTS,
    instruction: "看图回答每个问题",
    instructionHant: "睇圖回答每個問題",
    goalLabel: "目标：回答每个提示",
    goalLabelHant: "目標：回答每個提示",
  },
  2: {
    visiblePrompts: DESCRIPTION_PROMPT_KEYS,
    promptsAutoExpand: false,
    showReferenceText: false,
    timeLimit: 0,
    evalWeights: DESCRIPTION_SCORE_WEIGHTS,
    instruction: "点击提示获取引导",
    instructionHant: "撳提示獲取引導",
    goalLabel: "目标：用短语描述",
    goalLabelHant: "目標：用短語描述",
  },
  3: {
    visiblePrompts: ["person", "action", "reason"],
    promptsAutoExpand: false,
    showReferenceText: false,
    timeLimit: 120,
    evalWeights: DESCRIPTION_SCORE_WEIGHTS,
    instruction: "参考提示用句子描述",
    instructionHant: "參考提示用句子描述",
    goalLabel: "目标：用句子描述",
    goalLabelHant: "目標：用句子描述",
  },
  4: {
    visiblePrompts: [],
    promptsAutoExpand: false,
    showReferenceText: false,
    timeLimit: 90,
    evalWeights: DESCRIPTION_SCORE_WEIGHTS,
    instruction: "尝试完整描述图片",
    instructionHant: "嘗試完整描述圖片",
    goalLabel: "目标：完整描述",
    goalLabelHant: "目標：完整描述",
  },
  5: {
    visiblePrompts: [],
    promptsAutoExpand: false,
    showReferenceText: false,
    timeLimit: 60,
    evalWeights: DESCRIPTION_SCORE_WEIGHTS,
    instruction: "自由流畅地描述图片",
    instructionHant: "自由流暢噉描述圖片",
    goalLabel: "目标：自由叙述",
    goalLabelHant: "目標：自由敘述",
  },
};

export const DESCRIPTION_PROMPT_LABELS: Readonly<Record<DescriptionPromptKey, { zh: string; hk: string }>> = {
  person: { zh: "问人物", hk: "問人物" },
  time: { zh: "问时间", hk: "問時間" },
  place: { zh: "问地点", hk: "問地點" },
  action: { zh: "做什么", hk: "做咩嘢" },
  process: { zh: "怎么做", hk: "點樣做" },
  reason: { zh: "为什么", hk: "點解" },
};

/** The columns before and after the picture. */
export const DESCRIPTION_PROMPT_LEFT_KEYS: readonly DescriptionPromptKey[] = ["person", "time", "place"];
/**
 * The two columns together name each of the six questions once. The compiler notices a missing
 * label, but not a question that is missing from both columns.
 */
export const DESCRIPTION_PROMPT_RIGHT_KEYS: readonly DescriptionPromptKey[] = ["action", "process", "reason"];
