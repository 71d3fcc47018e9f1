/*
 * Fixes how many texts make a set and how each level is played, from two options read aloud to
 * four options with a time limit.
 */
import type { Level } from "@/core/ui";
import type { TextLevel } from "../textQuestions";

export const FUNCTIONAL_READING_SESSION_SIZE = 5;

/**
 * Keyed by Level, so the type check asks for an entry for each level. The option count is passed
 * on when items are built, and texts of levels 1 to 4 list exactly that many options.
 */
export const FUNCTIONAL_READING_LEVEL_CONFIG: Readonly<Record<Level, TextLevel>> = {
  1: {
    optionCount: 2,
    autoTTS: true,
    timeLimit: 0,
    instruction: "听一听，认出关键信息",
    instructionHant: "聽一聽，認出關鍵信息",
  },
  2: {
    optionCount: 3,
    autoTTS: false,
    timeLimit: 0,
    instruction: "阅读材料，找出需要的信息",
    instructionHant: "閱讀材料，搵出需要嘅信息",
  },
  3: {
    optionCount: 3,
    autoTTS: false,
    timeLimit: 60,
    instruction: "阅读实用材料，回答问题",
    instructionHant: "閱讀實用材料，回答問題",
  },
  4: {
    optionCount: 4,
    autoTTS: false,
    timeLimit: 90,
    instruction: "仔细阅读，理解细节信息",
    instructionHant: "仔細閱讀，理解細節信息",
  },
  5: {
    optionCount: 4,
    autoTTS: false,
    timeLimit: 120,
    instruction: "独立阅读正式文件，分析关键内容",
    instructionHant: "獨立閱讀正式文件，分析關鍵內容",
  },
};
