/** What a passage is about, in Mandarin and in Cantonese. */
export const CATEGORIES = {
  天气: "天氣",
  食物: "食物",
  家庭: "家庭",
  购物: "購物",
  公园: "公園",
  日常出行: "日常出行",
  活动: "活動",
  书信: "書信",
  新闻摘要: "新聞摘要",
  旅行计划: "旅行計劃",
  操作说明: "操作說明",
  观点文章: "觀點文章",
  含转折故事: "含轉折故事",
  正式文件: "正式文件",
  综合阅读: "綜合閱讀",
} as const;

interface PassageText {
  paragraph: string;
  question: string;
  options: readonly string[];
  hint?: string;
}

/**
 * A passage as its author writes it. The Cantonese text tells the same story in its own words and with things of
 * Hong Kong. Rooms and stored sessions know a passage by its id: a free id may be taken, a used one never changes.
 */
export interface PassageRow {
  id: number;
  category: keyof typeof CATEGORIES;
  /** Place of the right answer, from 0, in both option lists. */
  answer: number;
  mandarin: PassageText;
  cantonese: PassageText;
}
