/*
 * Sets how hard each naming level is: fewer hints, more pictures and less time as the level rises.
 * The session takes its item count and time limit from here, and the answer view its hints,
 * written word and first speech.
 */
import type { Level } from "@/core/ui";
import type { NamingHintKey } from "./hints";

export interface NamingLevel {
  itemCount: number;
  /**
   * The buttons on each side follow this order; a key without a text for the picture is left out.
   */
  availableHints: readonly NamingHintKey[];
  /** Every hint is open from the start. */
  hintsAutoReveal: boolean;
  /** The learner may have the word written out. */
  showTextButton: boolean;
  /** The word is spoken first, so that the learner only repeats it. */
  autoPlayWord: boolean;
  /** Seconds for one picture; 0: as long as it takes. */
  timeLimit: number;
  /**
   * Names the time limit and the hints in words, so it must change by hand with the fields above,
   * as must the Cantonese text.
   */
  instruction: string;
  instructionHant: string;
}

/**
 * The session turns seconds into milliseconds: 30 at level 3 becomes 30000, and 0 stays 0.
 */
export const NAMING_LEVELS: Readonly<Record<Level, NamingLevel>> = {
  1: {
    itemCount: 5,
    availableHints: ["category", "color", "shape", "feature", "firstSound"],
    hintsAutoReveal: true,
    showTextButton: true,
    autoPlayWord: true,
    timeLimit: 0,
    instruction: "系统朗读词语，请听后跟着说出来。所有提示已自动展示，可点击朗读",
    instructionHant: "系統朗讀詞語，請聽完跟住講。所有提示已自動展示，可點擊朗讀",
  },
  2: {
    itemCount: 5,
    availableHints: ["category", "color", "shape", "feature", "firstSound"],
    hintsAutoReveal: false,
    showTextButton: true,
    autoPlayWord: false,
    timeLimit: 0,
    instruction: "看图说出名字，可点击两侧提示按钮获取分类、颜色、形状等线索",
    instructionHant: "睇圖講出名，可撳兩邊提示按鈕獲取分類、顏色、形狀等線索",
  },
  3: {
    itemCount: 6,
    availableHints: ["category", "feature", "firstSound"],
    hintsAutoReveal: false,
    showTextButton: false,
    autoPlayWord: false,
    timeLimit: 30,
    instruction: "看图直接说出名字，可点击分类、特点、首音提示辅助回忆，限时30秒",
    instructionHant: "睇圖直接講出名，可撳分類、特點、首音提示輔助回憶，限時30秒",
  },
  4: {
    itemCount: 8,
    availableHints: ["firstSound"],
    hintsAutoReveal: false,
    showTextButton: false,
    autoPlayWord: false,
    timeLimit: 20,
    instruction: "看图说出名字，仅有首音提示可用，限时20秒",
    instructionHant: "睇圖講出名，只有首音提示可用，限時20秒",
  },
  5: {
    itemCount: 8,
    availableHints: [],
    hintsAutoReveal: false,
    showTextButton: false,
    autoPlayWord: false,
    timeLimit: 15,
    instruction: "直接看图命名，无任何提示，限时15秒",
    instructionHant: "直接睇圖命名，冇任何提示，限時15秒",
  },
};
