import type { TrainingLanguage } from "./locale/preference";
import type { ViewState } from "./views";

interface Training {
  /** In simplified Mandarin and in traditional Cantonese: its name in the weekly plan and in the history. */
  name: readonly [simplified: string, traditional: string];
  /** Where the sidebar and the cloud room call it otherwise. */
  label?: readonly [simplified: string, traditional: string];
  /** Under which the level is remembered, where it isn't the simplified name: levels stored long ago must stay found. */
  levelKey?: string;
  /** The lowest and the highest level of a task in a weekly plan. One without them is in no new plan. */
  planLevels?: readonly [min: number, max: number];
  /** Opened by a task of the plan, it starts at the task's level. Any other goes on where the learner was. */
  startsAtPlanLevel?: true;
  /** Who has to understand its answers, where the page can't do that alone. "nobody": there are none. */
  judgedBy?: "speech" | "texts" | "nobody";
  /** Under which earlier versions saved its records; the weekly plan still knows them. */
  formerNames?: readonly string[];
}

/** Every training by the view that opens it. All lists of trainings take their names from here. */
export const TRAININGS = {
  LISTENING_WORD: {
    name: ["词汇理解", "詞彙理解"],
    planLevels: [1, 5],
    startsAtPlanLevel: true,
    formerNames: ["词词匹配", "图图匹配", "图词匹配", "单词理解", "單詞理解"],
  },
  LISTENING_SEMANTIC: {
    name: ["语义辨析", "語義辨析"],
    planLevels: [1, 5],
    startsAtPlanLevel: true,
    formerNames: ["语义区分", "語義區分"],
  },
  LISTENING_SENTENCE: { name: ["句子理解", "句子理解"], planLevels: [1, 5], startsAtPlanLevel: true },
  LISTENING_FUNCTIONAL: {
    name: ["功能性听理解", "功能性聽理解"],
    levelKey: "功能性听力",
    planLevels: [1, 5],
    startsAtPlanLevel: true,
  },
  LISTENING_SOUND_DISCRIMINATION: { name: ["声音辨析", "聲音辨析"], planLevels: [1, 5] },
  LISTENING_SPEECH_DISCRIMINATION: { name: ["语音辨析", "語音辨析"], planLevels: [1, 5] },
  EXPRESSION_INTENT: {
    name: ["词语复述", "詞語複述"],
    planLevels: [1, 5],
    judgedBy: "speech",
    startsAtPlanLevel: true,
    formerNames: ["词语表达", "詞語表達", "需求表达", "需求表達"],
  },
  EXPRESSION_NAMING: {
    name: ["图片命名", "圖片命名"],
    levelKey: "命名训练",
    planLevels: [1, 5],
    judgedBy: "speech",
    startsAtPlanLevel: true,
    formerNames: ["命名训练", "命名訓練"],
  },
  EXPRESSION_STRUCTURE: {
    name: ["句子表达", "句子表達"],
    planLevels: [1, 5],
    judgedBy: "speech",
    startsAtPlanLevel: true,
    formerNames: ["表达结构", "表達結構"],
  },
  EXPRESSION_FUNCTIONAL: {
    name: ["功能性叙述", "功能性敘述"],
    planLevels: [1, 5],
    judgedBy: "speech",
    formerNames: ["看图说话", "看圖説話"],
  },
  EXPRESSION_NUMBER_PRACTICE: { name: ["数字练习", "數字練習"], planLevels: [1, 5], judgedBy: "speech" },
  EXPRESSION_PHRASE_PRACTICE: { name: ["短语练习", "短語練習"], planLevels: [1, 5], judgedBy: "speech" },
  // These two have become levels of others; old plans and records still name them.
  EXPRESSION_SENTENCE: {
    name: ["句子构造", "句子構造"],
    levelKey: "造句训练",
    formerNames: ["连词成句", "連詞成句"],
    startsAtPlanLevel: true,
  },
  EXPRESSION_FILL_BLANK: { name: ["词语填空", "詞語填空"], levelKey: "填空训练", startsAtPlanLevel: true },
  READING_WORD_FORM: {
    name: ["字形识别", "字形識別"],
    levelKey: "视觉词形",
    planLevels: [1, 5],
    startsAtPlanLevel: true,
  },
  READING_WORD: { name: ["单词阅读", "單詞閱讀"], planLevels: [1, 5], startsAtPlanLevel: true },
  READING_PARAGRAPH: { name: ["段落阅读", "段落閱讀"], planLevels: [1, 5], startsAtPlanLevel: true },
  READING_FUNCTIONAL_LIFE: {
    name: ["功能性阅读", "功能性閱讀"],
    planLevels: [1, 5],
    startsAtPlanLevel: true,
  },
  READING_SEMANTIC_PRACTICE: { name: ["语义练习", "語義練習"], planLevels: [1, 5] },
  READING_SENTENCE_PRACTICE: { name: ["语句练习", "語句練習"], planLevels: [1, 5] },
  WRITING_COPY: { name: ["抄写训练", "抄寫訓練"], planLevels: [1, 3] },
  WRITING_DICTATION: { name: ["听写训练", "聽寫訓練"], planLevels: [1, 3] },
  WRITING_FREE: { name: ["书写表达", "書寫表達"], planLevels: [1, 3], judgedBy: "texts" },
  WRITING_CATEGORY_COPY: { name: ["分类抄写", "分類抄寫"], planLevels: [1, 5] },
  WRITING_CLOZE: {
    name: ["书写完形填空", "書寫完形填空"],
    label: ["完形填空", "完形填空"],
    planLevels: [1, 5],
  },
  WRITING_SENTENCE_IMITATION: { name: ["句子仿写", "句子仿寫"], planLevels: [1, 5] },
  SPEECH_PHONEME: {
    name: ["构音位训练", "構音位訓練"],
    planLevels: [1, 5],
    judgedBy: "speech",
    formerNames: ["构音训练", "構音訓練"],
  },
  SPEECH_SYLLABLE: { name: ["音节重复", "音節重複"], planLevels: [1, 5], judgedBy: "speech" },
  SPEECH_ORAL_MOTOR: { name: ["口部运动", "口部運動"], planLevels: [1, 3], judgedBy: "nobody" },
  SPEECH_TONE: {
    name: ["声调训练", "聲調訓練"],
    planLevels: [1, 5],
    judgedBy: "speech",
    startsAtPlanLevel: true,
  },
  SPEECH_TONGUE_TWISTER: {
    name: ["绕口令", "繞口令"],
    levelKey: "绕口令训练",
    planLevels: [1, 5],
    judgedBy: "speech",
    startsAtPlanLevel: true,
  },
  AAC_BOARD: { name: ["沟通卡", "溝通卡"], planLevels: [1, 1], judgedBy: "nobody" },
  AAC_SCENARIO: { name: ["情景对话", "情景對話"], planLevels: [1, 3], judgedBy: "texts" },
  MUSIC_RAS: { name: ["节奏刺激", "節奏刺激"], planLevels: [1, 1], judgedBy: "nobody" },
  MUSIC_MIT: { name: ["旋律语调", "旋律語調"], planLevels: [1, 1], judgedBy: "speech" },
  MUSIC_CREATION: { name: ["情绪诗创", "情緒詩創"], planLevels: [1, 1], judgedBy: "nobody" },
  STORY: { name: ["寓言故事", "寓言故事"], planLevels: [1, 1], judgedBy: "texts" },
  SPECIAL_POEM_READING: { name: ["古诗阅读", "古詩閱讀"], planLevels: [1, 5], judgedBy: "speech" },
} as const satisfies Partial<Record<ViewState, Training>>;

export type TrainingId = keyof typeof TRAININGS;

/** Those that a new weekly plan may schedule. */
export type PlannedTrainingId = {
  [Id in TrainingId]: (typeof TRAININGS)[Id] extends { planLevels: unknown } ? Id : never;
}[TrainingId];

export const isTrainingId = (id: string): id is TrainingId => Object.hasOwn(TRAININGS, id);

const inLanguage = ([simplified, traditional]: Training["name"], language: TrainingLanguage): string =>
  language === "cantonese" ? traditional : simplified;

/** In the weekly plan and in the history. */
export const getTrainingName = (id: TrainingId, language: TrainingLanguage): string =>
  inLanguage(TRAININGS[id].name, language);

/** In the sidebar and in the cloud room. */
export function getTrainingLabel(id: TrainingId, language: TrainingLanguage): string {
  const { name, label = name }: Training = TRAININGS[id];
  return inLanguage(label, language);
}

/** The same in both languages. */
export function getLevelKey(id: TrainingId): string {
  const { name, levelKey = name[0] }: Training = TRAININGS[id];
  return levelKey;
}

/** Whether this machine understands its answers, once all that is still being fetched is there. */
export function canJudge(id: TrainingId, services: { speech: string; texts: boolean }): boolean {
  const { judgedBy }: Training = TRAININGS[id];
  if (judgedBy === "speech") return services.speech !== "none";
  return judgedBy === "texts" ? services.texts : judgedBy !== "nobody";
}

export function startsAtPlanLevel(id: TrainingId): boolean {
  const training: Training = TRAININGS[id];
  return training.startsAtPlanLevel === true;
}
