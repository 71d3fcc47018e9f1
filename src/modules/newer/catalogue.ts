import { getTrainingLabel, type TrainingId, type TrainingLanguage, type UiLanguage } from "@/core";

/** The modules that share one screen. An id is also the engine's module id and begins the ids of its items. */
export type NewAphasiaModuleId =
  | "listening_sound_discrimination"
  | "listening_speech_discrimination"
  | "expression_number_practice"
  | "expression_phrase_practice"
  | "reading_semantic_practice"
  | "reading_sentence_practice"
  | "writing_category_copy"
  | "writing_cloze"
  | "writing_sentence_imitation"
  | "special_poem_reading";

export interface NewAphasiaModuleDescriptor {
  module: NewAphasiaModuleId;
  /** Knows the names of its records and of its remembered level. */
  training: TrainingId;
  responseType: "selection" | "speech" | "writing";
  /** How many items each level holds. */
  itemsPerLevel: number;
  description: string;
  descriptionHant: string;
}

/** How many items a session has; a poem is read as a whole. */
export const NEW_APHASIA_SESSION_SIZE = 5;

export const NEW_APHASIA_MODULES: readonly NewAphasiaModuleDescriptor[] = [
  {
    module: "listening_sound_discrimination",
    training: "LISTENING_SOUND_DISCRIMINATION",
    responseType: "selection",
    itemsPerLevel: 36,
    description: "场景声音和自然声音听辨，补足非语言声音理解训练",
    descriptionHant: "場景聲音同自然聲音聽辨，補足非語言聲音理解訓練",
  },
  {
    module: "listening_speech_discrimination",
    training: "LISTENING_SPEECH_DISCRIMINATION",
    responseType: "selection",
    itemsPerLevel: 50,
    description: "语音辨识、近音听辨和声调差异选择",
    descriptionHant: "語音辨識、近音聽辨同聲調差異選擇",
  },
  {
    module: "expression_number_practice",
    training: "EXPRESSION_NUMBER_PRACTICE",
    responseType: "speech",
    itemsPerLevel: 40,
    description: "数数、倒数、跳数和生活号码朗读，训练序列口语",
    descriptionHant: "數數、倒數、跳數同生活號碼朗讀，訓練序列口語",
  },
  {
    module: "expression_phrase_practice",
    training: "EXPRESSION_PHRASE_PRACTICE",
    responseType: "speech",
    itemsPerLevel: 50,
    description: "短语完形口语补全，训练生活表达和语法完整度",
    descriptionHant: "短語完形口語補全，訓練生活表達同語法完整度",
  },
  {
    module: "reading_semantic_practice",
    training: "READING_SEMANTIC_PRACTICE",
    responseType: "selection",
    itemsPerLevel: 50,
    description: "语义分类、语义关联和排除判断",
    descriptionHant: "語義分類、語義關聯同排除判斷",
  },
  {
    module: "reading_sentence_practice",
    training: "READING_SENTENCE_PRACTICE",
    responseType: "selection",
    itemsPerLevel: 45,
    description: "句图匹配、真假判断、等义句和句式理解",
    descriptionHant: "句圖配對、真假判斷、等義句同句式理解",
  },
  {
    module: "writing_category_copy",
    training: "WRITING_CATEGORY_COPY",
    responseType: "writing",
    itemsPerLevel: 40,
    description: "抄写同类词语，边写边巩固分类概念",
    descriptionHant: "抄寫同類詞語，邊寫邊鞏固分類概念",
  },
  {
    module: "writing_cloze",
    training: "WRITING_CLOZE",
    responseType: "writing",
    itemsPerLevel: 45,
    description: "看图和句子空格，写出缺少的固定词",
    descriptionHant: "睇圖同句子空格，寫出缺少嘅固定詞",
  },
  {
    module: "writing_sentence_imitation",
    training: "WRITING_SENTENCE_IMITATION",
    responseType: "writing",
    itemsPerLevel: 30,
    description: "照着句子结构，换成合理的新内容写句子",
    descriptionHant: "照住句子結構，換成合理新內容寫句子",
  },
  {
    module: "special_poem_reading",
    training: "SPECIAL_POEM_READING",
    responseType: "speech",
    // One line each of five poems of four lines; the long poems of level 5 are counted from their bank.
    itemsPerLevel: 20,
    description: "听示范朗读，按分句跟读并录音",
    descriptionHant: "聽示範朗讀，按分句跟讀並錄音",
  },
];

export function getNewAphasiaModuleDescriptor(module: string): NewAphasiaModuleDescriptor {
  const descriptor = NEW_APHASIA_MODULES.find((row) => row.module === module);
  if (!descriptor) throw new Error(`Unknown new aphasia module: ${module}`);
  return descriptor;
}

/** What the menus and the cloud room say of a module. */
export function getNewAphasiaModuleInfo(
  module: NewAphasiaModuleId,
  lang: TrainingLanguage | UiLanguage = "mandarin",
): { title: string; description: string } {
  const { training, description, descriptionHant } = getNewAphasiaModuleDescriptor(module);
  const isCantonese = lang === "cantonese" || lang === "zh-HK";
  return {
    title: getTrainingLabel(training, isCantonese ? "cantonese" : "mandarin"),
    description: isCantonese ? descriptionHant : description,
  };
}
