/*
 * Holds one table row for each module of the shared drill screen and the lookups into it. A row
 * ties the module id to its training id, its way of answering, the size of its levels and its
 * texts in both scripts. getNewAphasiaModuleDescriptor finds a row by id, and
 * getNewAphasiaModuleInfo builds on it to give a title and description in one language. The title
 * isn't in the table: it comes from getTrainingLabel by way of the training id.
 */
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

/**
 * Fields that end in Hant hold the text for Cantonese, the others the text for Mandarin.
 */
export interface NewAphasiaModuleDescriptor {
  /**
   * The lookup stops at the first match, so an id may stand in one row only.
   */
  module: NewAphasiaModuleId;
  /** Knows the names of its records and of its remembered level. */
  training: TrainingId;
  /**
   * NewAphasiaInputArea chooses its view by the item's field of the same name: speech and writing
   * have entries there, and selection gets the default view.
   */
  responseType: "selection" | "speech" | "writing";
  /** How many items each level holds. */
  itemsPerLevel: number;
  /** In the menus. */
  description: string;
  /**
   * getNewAphasiaModuleInfo returns one of the two descriptions, so a change of meaning has to be
   * made in both.
   */
  descriptionHant: string;
  /** What to do; shown and read aloud. */
  welcome: string;
  /**
   * Worded in Cantonese, not just converted to the other script: "选择" in `welcome` becomes "揀"
   * here. It can't be derived from `welcome` and has to be written by hand.
   */
  welcomeHant: string;
}

/** How many items a session has; a poem is read as a whole. */
export const NEW_APHASIA_SESSION_SIZE = 5;

/**
 * The compiler checks that each row is complete, but not that each id has a row. An id added to
 * NewAphasiaModuleId alone still compiles, and then throws when it is looked up.
 */
export const NEW_APHASIA_MODULES: readonly NewAphasiaModuleDescriptor[] = [
  {
    module: "listening_sound_discrimination",
    training: "LISTENING_SOUND_DISCRIMINATION",
    responseType: "selection",
    itemsPerLevel: 36,
    description: "场景声音和自然声音听辨，补足非语言声音理解训练",
    descriptionHant: "場景聲音同自然聲音聽辨，補足非語言聲音理解訓練",
    welcome: "听一段声音，选择它最可能是什么声音或来自什么场景。",
    welcomeHant: "聽一段聲音，揀最可能係咩聲或者來自咩場景。",
  },
  {
    module: "listening_speech_discrimination",
    training: "LISTENING_SPEECH_DISCRIMINATION",
    responseType: "selection",
    itemsPerLevel: 50,
    description: "语音辨识、近音听辨和声调差异选择",
    descriptionHant: "語音辨識、近音聽辨同聲調差異選擇",
    welcome: "听清楚发音，在两个近似声音中选择听到的那一个。",
    welcomeHant: "聽清楚發音，喺兩個相近聲音入面揀聽到嗰個。",
  },
  {
    module: "expression_number_practice",
    training: "EXPRESSION_NUMBER_PRACTICE",
    responseType: "speech",
    itemsPerLevel: 40,
    description: "数数、倒数、跳数和生活号码朗读，训练序列口语",
    descriptionHant: "數數、倒數、跳數同生活號碼朗讀，訓練序列口語",
    welcome: "看题目要求，把数字或数字序列慢慢说出来。",
    welcomeHant: "睇清題目要求，將數字或者數字序列慢慢講出嚟。",
  },
  {
    module: "expression_phrase_practice",
    training: "EXPRESSION_PHRASE_PRACTICE",
    responseType: "speech",
    itemsPerLevel: 50,
    description: "短语完形口语补全，训练生活表达和语法完整度",
    descriptionHant: "短語完形口語補全，訓練生活表達同語法完整度",
    welcome: "看图片和短语空格，说出空格里缺少的词。",
    welcomeHant: "睇圖片同短語空格，講出空格入面缺少嘅詞。",
  },
  {
    module: "reading_semantic_practice",
    training: "READING_SEMANTIC_PRACTICE",
    responseType: "selection",
    itemsPerLevel: 50,
    description: "语义分类、语义关联和排除判断",
    descriptionHant: "語義分類、語義關聯同排除判斷",
    welcome: "读题目，选择意思最合适的答案。",
    welcomeHant: "讀題目，揀意思最合適嘅答案。",
  },
  {
    module: "reading_sentence_practice",
    training: "READING_SENTENCE_PRACTICE",
    responseType: "selection",
    itemsPerLevel: 45,
    description: "句图匹配、真假判断、等义句和句式理解",
    descriptionHant: "句圖配對、真假判斷、等義句同句式理解",
    welcome: "读句子，按题目要求选择正确答案。",
    welcomeHant: "讀句子，按題目要求揀正確答案。",
  },
  {
    module: "writing_category_copy",
    training: "WRITING_CATEGORY_COPY",
    responseType: "writing",
    itemsPerLevel: 40,
    description: "抄写同类词语，边写边巩固分类概念",
    descriptionHant: "抄寫同類詞語，邊寫邊鞏固分類概念",
    welcome: "看清同一类词语，按顺序慢慢抄写整组词。",
    welcomeHant: "睇清同一類詞語，按次序慢慢抄寫成組詞。",
  },
  {
    module: "writing_cloze",
    training: "WRITING_CLOZE",
    responseType: "writing",
    itemsPerLevel: 45,
    description: "看图和句子空格，写出缺少的固定词",
    descriptionHant: "睇圖同句子空格，寫出缺少嘅固定詞",
    welcome: "看图片和句子空格，写出空格里缺少的词。",
    welcomeHant: "睇圖片同句子空格，寫出空格入面缺少嘅詞。",
  },
  {
    module: "writing_sentence_imitation",
    training: "WRITING_SENTENCE_IMITATION",
    responseType: "writing",
    itemsPerLevel: 30,
    description: "照着句子结构，换成合理的新内容写句子",
    descriptionHant: "照住句子結構，換成合理新內容寫句子",
    welcome: "看范句的结构，换成合理的新内容写一句话。",
    welcomeHant: "睇例句嘅結構，換成合理新內容寫一句說話。",
  },
  {
    module: "special_poem_reading",
    training: "SPECIAL_POEM_READING",
    responseType: "speech",
    // One line each of five poems of four lines; the long poems of level 5 are counted from their bank.
    itemsPerLevel: 20,
    description: "听示范朗读，按分句跟读并录音",
    descriptionHant: "聽示範朗讀，按分句跟讀並錄音",
    welcome: "听示范朗读，按当前高亮的诗句分句跟读录音。",
    welcomeHant: "聽示範朗讀，按目前高亮詩句逐句跟讀錄音。",
  },
];

/**
 * Takes any string, so ids that arrive untyped can be looked up too.
 */
export function getNewAphasiaModuleDescriptor(module: string): NewAphasiaModuleDescriptor {
  const descriptor = NEW_APHASIA_MODULES.find((row) => row.module === module);
  // Throwing here spares the callers a check for undefined: getNewAphasiaModuleInfo takes the
  // result apart at once.
  if (!descriptor) throw new Error(`Unknown new aphasia module: ${module}`);
  return descriptor;
}

/** What the menus and the cloud room say of a module. */
export function getNewAphasiaModuleInfo(
  module: NewAphasiaModuleId,
  lang: TrainingLanguage | UiLanguage = "mandarin",
): { title: string; description: string } {
  // Both descriptions are read and one is chosen below; the training id serves only to find the
  // title.
  const { training, description, descriptionHant } = getNewAphasiaModuleDescriptor(module);
  // The two language types name Cantonese differently, so both names are accepted. Every other
  // value falls to Mandarin, as does a call without a language.
  const isCantonese = lang === "cantonese" || lang === "zh-HK";
  return {
    title: getTrainingLabel(training, isCantonese ? "cantonese" : "mandarin"),
    description: isCantonese ? descriptionHant : description,
  };
}
