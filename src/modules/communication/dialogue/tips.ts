/*
 * Picks the advice shown for the kinds of error that were counted, in the learner's language.
 */
import type { TrainingLanguage } from "@/core";
import type { ErrorDimensions } from "@/speech";

/** What helps against each kind of error. */
const IMPROVEMENT_TIPS = {
  phonemic: {
    zh: "如果发现发音总是一点点对不上，可以先听一遍标准发音，然后试着把每个音节拆开慢慢说，再连起来读。",
    zhHant: "如果發現發音總係差少少，可以先聽一遍標準發音，然後試下將每個音節拆開慢慢講，再連埋一齊讀。",
  },
  lexical: {
    zh: "如果总会把物品名字弄混，就多练习同类物品的对比分类（如水果vs蔬菜），多看图片说名称，加强词义联结。",
    zhHant:
      "如果成日將物品名整亂，就多啲練習同類物品嘅對比分類（例如水果對蔬菜），多啲睇圖講名，加強詞義聯結。",
  },
  attention: {
    zh: "一时想不起来也没关系，可以试着指指图片，或者只说出一个关键词；多想一想它的样子和用途会有帮助。",
    zhHant: "一時諗唔起都冇關係，可以試下先指下幅圖，或者只係講一個關鍵字；多啲諗下佢嘅樣同用途就會有幫助。",
  },
} as const;

/**
 * The order is the precedence when more than MAX_TIPS kinds occur.
 */
const COUNTED = [
  ["pronunciationErrors", "phonemic"],
  ["lexicalErrors", "lexical"],
  ["attentionErrors", "attention"],
] as const;

const MAX_TIPS = 2;

/**
 * A missing count is 0. Counts of 2, 0 and 1 give the phonemic and attention tips; with all three
 * above 0, attention is cut off.
 */
export const getImprovementTips = (errors: Partial<ErrorDimensions>, language: TrainingLanguage): string[] =>
  COUNTED.filter(([count]) => (errors[count] ?? 0) > 0)
    .slice(0, MAX_TIPS)
    .map(([, tip]) => IMPROVEMENT_TIPS[tip][language === "cantonese" ? "zhHant" : "zh"]);
