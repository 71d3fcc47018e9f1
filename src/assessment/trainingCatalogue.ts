import type { ViewState } from "@/core";

/** A training that a weekly plan may schedule. */
export interface TrainingCatalogueEntry {
  /** The view that opens it. */
  gameId: ViewState;
  name: string;
  nameHant: string;
  /** Label of its group, in simplified script only. */
  module: string;
  /** The lowest and the highest level that a task may carry. */
  difficultyRange: readonly [min: number, max: number];
}

type Row = readonly [
  gameId: ViewState,
  name: string,
  nameHant: string,
  difficultyRange: readonly [min: number, max: number],
];

const GROUPS: readonly (readonly [module: string, ...rows: Row[]])[] = [
  [
    "听理解训练",
    ["LISTENING_WORD", "词汇理解", "詞彙理解", [1, 5]],
    ["LISTENING_SEMANTIC", "语义辨析", "語義辨析", [1, 5]],
    ["LISTENING_SENTENCE", "句子理解", "句子理解", [1, 5]],
    ["LISTENING_FUNCTIONAL", "功能性听理解", "功能性聽理解", [1, 5]],
    ["LISTENING_SOUND_DISCRIMINATION", "声音辨析", "聲音辨析", [1, 5]],
    ["LISTENING_SPEECH_DISCRIMINATION", "语音辨析", "語音辨析", [1, 5]],
  ],
  [
    "表达训练",
    ["EXPRESSION_INTENT", "词语复述", "詞語複述", [1, 5]],
    ["EXPRESSION_NAMING", "图片命名", "圖片命名", [1, 5]],
    ["EXPRESSION_STRUCTURE", "句子表达", "句子表達", [1, 5]],
    ["EXPRESSION_FUNCTIONAL", "功能性叙述", "功能性敘述", [1, 5]],
    ["EXPRESSION_NUMBER_PRACTICE", "数字练习", "數字練習", [1, 5]],
    ["EXPRESSION_PHRASE_PRACTICE", "短语练习", "短語練習", [1, 5]],
  ],
  [
    "阅读理解训练",
    ["READING_WORD_FORM", "字形识别", "字形識別", [1, 5]],
    ["READING_WORD", "单词阅读", "單詞閱讀", [1, 5]],
    ["READING_PARAGRAPH", "段落阅读", "段落閱讀", [1, 5]],
    ["READING_FUNCTIONAL_LIFE", "功能性阅读", "功能性閱讀", [1, 5]],
    ["READING_SEMANTIC_PRACTICE", "语义练习", "語義練習", [1, 5]],
    ["READING_SENTENCE_PRACTICE", "语句练习", "語句練習", [1, 5]],
  ],
  [
    "书写表达训练",
    ["WRITING_COPY", "抄写训练", "抄寫訓練", [1, 3]],
    ["WRITING_DICTATION", "听写训练", "聽寫訓練", [1, 3]],
    ["WRITING_FREE", "书写表达", "書寫表達", [1, 3]],
    ["WRITING_CATEGORY_COPY", "分类抄写", "分類抄寫", [1, 5]],
    ["WRITING_CLOZE", "书写完形填空", "書寫完形填空", [1, 5]],
    ["WRITING_SENTENCE_IMITATION", "句子仿写", "句子仿寫", [1, 5]],
  ],
  [
    "构音与语音训练",
    ["SPEECH_PHONEME", "构音位训练", "構音位訓練", [1, 5]],
    ["SPEECH_SYLLABLE", "音节重复", "音節重複", [1, 5]],
    ["SPEECH_ORAL_MOTOR", "口部运动", "口部運動", [1, 3]],
    ["SPEECH_TONE", "声调训练", "聲調訓練", [1, 5]],
    ["SPEECH_TONGUE_TWISTER", "绕口令", "繞口令", [1, 5]],
  ],
  [
    "功能性交际训练",
    ["AAC_BOARD", "沟通卡", "溝通卡", [1, 1]],
    ["AAC_SCENARIO", "情景对话", "情景對話", [1, 3]],
  ],
  ["音乐练习", ["MUSIC_RAS", "节奏刺激", "節奏刺激", [1, 1]], ["MUSIC_MIT", "旋律语调", "旋律語調", [1, 1]]],
  [
    "特色练习",
    ["MUSIC_CREATION", "情绪诗创", "情緒詩創", [1, 1]],
    ["STORY", "寓言故事", "寓言故事", [1, 1]],
    ["SPECIAL_POEM_READING", "古诗阅读", "古詩閱讀", [1, 5]],
  ],
];

/** In the order in which the plan writer is told of them and a guide picks from them. */
export const AVAILABLE_TRAININGS: readonly TrainingCatalogueEntry[] = /* @__PURE__ */ GROUPS.flatMap(
  ([module, ...rows]) =>
    rows.map(([gameId, name, nameHant, difficultyRange]) => ({
      gameId,
      name,
      nameHant,
      module,
      difficultyRange,
    })),
);

/** Further names under which trainings save their records, now or in earlier versions. */
const ALIASES: readonly (readonly [gameId: ViewState, ...names: string[]])[] = [
  ["EXPRESSION_NAMING", "命名训练", "命名訓練"],
  ["EXPRESSION_INTENT", "词语表达", "詞語表達", "需求表达", "需求表達"],
  ["EXPRESSION_SENTENCE", "句子构造", "句子構造", "连词成句", "連詞成句"],
  ["EXPRESSION_FILL_BLANK", "词语填空", "詞語填空"],
  ["EXPRESSION_STRUCTURE", "表达结构", "表達結構"],
  ["EXPRESSION_FUNCTIONAL", "看图说话", "看圖説話"],
  ["LISTENING_SEMANTIC", "语义区分", "語義區分"],
  ["LISTENING_WORD", "词词匹配", "图图匹配", "图词匹配", "单词理解", "單詞理解"],
  ["SPEECH_PHONEME", "构音训练", "構音訓練"],
];

const MODULE_NAME_TO_GAME_ID: ReadonlyMap<string, string> = /* @__PURE__ */ new Map([
  ...AVAILABLE_TRAININGS.flatMap(({ gameId, name, nameHant }) => [
    [name, gameId] as const,
    [nameHant, gameId] as const,
  ]),
  ...ALIASES.flatMap(([gameId, ...names]) => names.map((name) => [name, gameId] as const)),
]);

/** The training that saves its records under this name; a view id stands for itself. */
export const findGameId = (moduleNameOrViewId: string): string =>
  MODULE_NAME_TO_GAME_ID.get(moduleNameOrViewId) ?? moduleNameOrViewId;

export const findTraining = (gameId: string): TrainingCatalogueEntry | undefined =>
  AVAILABLE_TRAININGS.find((training) => training.gameId === gameId);
