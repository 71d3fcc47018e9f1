/*
 * Holds the settings of the five levels of repetition practice. A session reads the number of
 * texts and the time limit of its level from here.
 */
import type { Level } from "@/core/ui";

export interface RepetitionLevel {
  /**
   * How many texts are drawn when no guide has chosen any; a guide's own list may be longer.
   */
  itemCount: number;
  /** The model is said as soon as its text comes up. */
  autoPlayWord: boolean;
  /** Seconds for one text; 0: as long as it takes. */
  timeLimit: number;
  instruction: string;
  instructionHant: string;
}

/**
 * From level 3 on the instructions name the time limit in words, so `timeLimit` and both texts
 * must be changed together.
 */
export const REPETITION_LEVELS: Readonly<Record<Level, RepetitionLevel>> = {
  1: {
    itemCount: 5,
    autoPlayWord: true,
    timeLimit: 0,
    instruction: "听示范后跟读，练习复述日常词语",
    instructionHant: "聽示範後跟讀，練習複述日常詞語",
  },
  2: {
    itemCount: 5,
    autoPlayWord: true,
    timeLimit: 0,
    instruction: "听示范后跟读短语",
    instructionHant: "聽示範後跟讀短語",
  },
  3: {
    itemCount: 5,
    autoPlayWord: true,
    timeLimit: 30,
    instruction: "听示范后复述完整句子，限时30秒",
    instructionHant: "聽示範後複述完整句子，限時30秒",
  },
  4: {
    itemCount: 5,
    autoPlayWord: true,
    timeLimit: 25,
    instruction: "听示范后复述复杂短句，限时25秒",
    instructionHant: "聽示範後複述複雜短句，限時25秒",
  },
  5: {
    itemCount: 4,
    autoPlayWord: true,
    timeLimit: 20,
    instruction: "听示范后复述情景句子，限时20秒",
    instructionHant: "聽示範後複述情景句子，限時20秒",
  },
};
