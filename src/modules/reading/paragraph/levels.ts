/*
 * Sets how each level of paragraph reading is played: number of options, help, time limit and
 * instructions. Help falls away as levels rise: only level 1 reads itself aloud, and only levels 1
 * and 2 offer hints.
 */
import type { Level } from "@/core/ui";
import type { TextLevel } from "../textQuestions";

export interface ParagraphLevel extends TextLevel {
  /** The learner may ask where in the passage the answer stands. */
  showHint: boolean;
}

/**
 * The bank's test repeats the option counts as 2, 3, 3, 4, 4, so a change here has to be made
 * there too.
 */
export const PARAGRAPH_LEVEL_CONFIG: Readonly<Record<Level, ParagraphLevel>> = {
  1: {
    optionCount: 2,
    showHint: true,
    autoTTS: true,
    timeLimit: 0,
    instruction: "听一听短文，选出正确答案",
    instructionHant: "聽一聽短文，揀出正確答案",
  },
  2: {
    optionCount: 3,
    showHint: true,
    autoTTS: false,
    timeLimit: 0,
    instruction: "阅读短文，点击朗读按钮帮助理解",
    instructionHant: "閱讀短文，撳朗讀按鈕幫助理解",
  },
  3: {
    optionCount: 3,
    showHint: false,
    autoTTS: false,
    timeLimit: 60,
    instruction: "阅读段落，回答理解性问题",
    instructionHant: "閱讀段落，回答理解性問題",
  },
  4: {
    optionCount: 4,
    showHint: false,
    autoTTS: false,
    timeLimit: 90,
    instruction: "仔细阅读，分析段落含义",
    instructionHant: "仔細閱讀，分析段落含義",
  },
  5: {
    optionCount: 4,
    showHint: false,
    autoTTS: false,
    timeLimit: 120,
    instruction: "独立阅读，推理判断",
    instructionHant: "獨立閱讀，推理判斷",
  },
};
