import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";

/** Fill the blanks of a frame, put words in order, or say something around keywords. */
export type SentenceForm = "frame_completion" | "element_organization" | "intent_realization";

export interface StructureLevel {
  form: SentenceForm;
  /** Seconds for one sentence; 0: as long as it takes. */
  timeLimit: number;
  /** How many words stand ready for a frame; 0: all. */
  optionCount: number;
  instruction: string;
  instructionHant: string;
}

/** The sentences of one session. */
export const STRUCTURE_ITEM_COUNT = 5;

export const STRUCTURE_LEVELS: Readonly<Record<Level, StructureLevel>> = {
  1: {
    form: "frame_completion",
    timeLimit: 0,
    optionCount: 3,
    instruction: "看图片，选择合适的词填入空格，再读出来",
    instructionHant: "睇圖片，揀合適嘅詞填入空格，再讀出嚟",
  },
  2: {
    form: "frame_completion",
    timeLimit: 0,
    optionCount: 5,
    instruction: "选词填入空格，组成句子，再读出来",
    instructionHant: "揀詞填入空格，組成句子，再讀出嚟",
  },
  3: {
    form: "element_organization",
    timeLimit: 60,
    optionCount: 0,
    instruction: "点击词语，按正确顺序组成句子，再读出来",
    instructionHant: "點擊詞語，按正確順序組成句子，再讀出嚟",
  },
  4: {
    form: "intent_realization",
    timeLimit: 90,
    optionCount: 0,
    instruction: "根据关键词，选词构建完整句子，再读出来",
    instructionHant: "根據關鍵詞，選詞構建完整句子，再讀出嚟",
  },
  5: {
    form: "intent_realization",
    timeLimit: 120,
    optionCount: 0,
    instruction: "看图片和语境，用自己的话说出来",
    instructionHant: "睇圖片同語境，用自己嘅話講出嚟",
  },
};

export const inLanguage = <T>(lang: TrainingLanguage, mandarin: T, cantonese: T): T =>
  lang === "cantonese" ? cantonese : mandarin;
