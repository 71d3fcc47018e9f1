/*
 * Sets the size of a session, words the instruction of each level and draws the ids of a random
 * group from one level's tasks. The whole level is shuffled before the cut, so a task can't come
 * twice in a group. A level without tasks gives an empty list.
 */
import { randomShuffle } from "@/content";
import type { Level } from "@/core/ui";
import { getVisualWordFormTasksOfLevel } from "./tasks";

/**
 * Also the most ids that pickVisualWordFormItemIds hands out at once.
 */
export const VISUAL_WORD_FORM_SESSION_SIZE = 6;

export const VISUAL_WORD_FORM_LEVEL_INSTRUCTIONS: Readonly<
  Record<Level, { instruction: string; instructionHant: string }>
> = {
  1: {
    instruction: '选出汉字，建立"这是字"的视觉意识',
    instructionHant: "揀出漢字，建立「呢個係字」嘅視覺意識",
  },
  2: {
    instruction: "在形近字中选出目标字，训练精细视觉区分",
    instructionHant: "喺形近字中揀出目標字，訓練精細視覺區分",
  },
  3: {
    instruction: "选出正确写法，训练正字法规则识别",
    instructionHant: "揀出正確寫法，訓練正字法規則識別",
  },
  4: {
    instruction: "选出正确词语，训练词汇识别能力",
    instructionHant: "揀出正確詞語，訓練詞匯識別能力",
  },
  5: {
    instruction: "看到字词激活语义，做出相关决策",
    instructionHant: "睇到字詞激活語義，做出相關決策",
  },
};

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export const pickVisualWordFormItemIds = (level: number, _lang?: string): string[] =>
  randomShuffle(getVisualWordFormTasksOfLevel(level))
    .slice(0, VISUAL_WORD_FORM_SESSION_SIZE)
    .map(({ id }) => String(id));
