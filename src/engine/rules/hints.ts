import type { TrainingLanguage } from "@/core";
import type { GEFHintLevel, GEFItem, GEFItemHints } from "../types";

const SPOKEN_AS_WRITTEN =
  "水果、蔬菜、动物、运动、交通工具、家具、家电、食物、服装、物品、地点、职业、数字、形容词、饮食场景、身体场景、情感场景、意愿场景、社交场景、求助场景、生理场景、医疗场景、日常场景、环境场景、需求场景、生果、菜、動物、運動、傢俬、家電、服裝、地方、職業、數字、形容詞、植物、自然景物、微生物、身体感觉、身體感覺";

/** Category word of the lexicons → how a hint says it. */
export const CATEGORY_SPOKEN_LABELS: Readonly<Record<string, string>> = {
  ...Object.fromEntries(SPOKEN_AS_WRITTEN.split("、").map((word) => [word, word])),
  自然: "自然现象",
  醫療: "醫療用品",
  医疗: "医疗用品",
  動作: "動作詞",
  日常: "日常用品",
  天氣: "天氣現象",
  意愿: "意愿表达",
  情緒: "情緒詞",
  人物: "人物称呼",
  電子: "電子產品",
  动作: "动作词",
  身體: "身體部位",
  天气: "天气现象",
  顏色: "顏色詞",
  情绪: "情绪词",
  电子: "电子产品",
  身体: "身体部位",
  颜色: "颜色词",
};

/** Empty for a word without a label. */
export function getCategorySpokenLabel(word: string): string {
  return CATEGORY_SPOKEN_LABELS[word] ?? "";
}

/** "这是一种水果"; several categories, joined with "|", become one sentence. Empty when none has a label. */
export function buildCategorySentence(category: string, lang: TrainingLanguage): string {
  const labels = category
    .split("|")
    .map((word) => getCategorySpokenLabel(word.trim()))
    .filter(Boolean);
  if (!labels.length) return "";
  const cantonese = lang === "cantonese";
  if (labels.length === 1) return `${cantonese ? "呢個係一種" : "这是一种"}${labels[0]}`;
  return cantonese
    ? `呢啲係${labels.map((label) => `一種${label}`).join("同")}`
    : `这些是${labels.map((label) => `一种${label}`).join("和")}`;
}

/** A voice for Chinese spells "jam2 seoi2" out letter by letter. */
const ROMANIZATION = /^\p{Script=Latin}[\p{Script=Latin}\d\s]*$/u;

type HintedItem = Pick<GEFItem, "hints"> & Partial<Pick<GEFItem, "module">>;

/** What a hint level tells of an item, each hint as it is said; the romanization is left to be read. */
export function listSpokenHints(
  { hints, module }: HintedItem,
  hintLevel: GEFHintLevel,
  lang: TrainingLanguage,
): (readonly [keyof GEFItemHints, string])[] {
  const { category = "", feature = "", firstSound = "", sentenceFrame = "" } = hints;
  const first = lang === "cantonese" ? "第一個字係：" : "第一个字是：";
  // What is written after a pattern may begin in many ways.
  const isOpen = sentenceFrame.includes("__") && !sentenceFrame.startsWith(firstSound);
  const spoken: (readonly [keyof GEFItemHints, GEFHintLevel, string])[] = [
    // A passage's is its topic, and not what the answer is.
    ["category", 1, module === "reading_sentence" ? "" : buildCategorySentence(category, lang)],
    ["feature", 2, ROMANIZATION.test(feature) ? "" : feature],
    ["firstSound", 3, firstSound && !isOpen ? `${first}${firstSound}` : ""],
  ];
  return spoken.flatMap(([hint, level, text]) => (text && hintLevel >= level ? [[hint, text] as const] : []));
}

/** What the timer says when it raises the hint level; nothing when the item has no such hints. */
export const buildSpokenHintText = (
  item: HintedItem,
  hintLevel: GEFHintLevel,
  lang: TrainingLanguage,
): string | undefined =>
  listSpokenHints(item, hintLevel, lang)
    .map(([, text]) => text)
    .join("，") || undefined;
