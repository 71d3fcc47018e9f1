/*
 * Turns a compact table of built-in phrases into full board cards, once, when the module loads. A
 * row gives the two wordings, a category, an icon, a paper colour and the name of a drawing, and
 * stands under the level from which it is offered. The exported list adds what follows from these:
 * the traditional category name, the style classes and the picture as a data address. offerCards
 * puts these cards before the learner's own and filters both by level.
 */
import pictures from "virtual:board-pictures";
import type { Level, Paper } from "@/core/ui";
import type { AACCard } from "./customCards";
import { AAC_CATEGORY_NAMES_HANT, type AACCategory, type AACIconName, getPaperStyle } from "./vocabulary";

/**
 * The order of the fields counts: both wordings are plain strings, so swapping them would still
 * compile. The picture has to be a key of the drawings' record, so a misspelt name fails the type
 * check.
 */
type Row = readonly [
  id: number,
  mandarin: string,
  cantonese: string,
  category: AACCategory,
  icon: AACIconName,
  paper: Paper,
  picture: keyof typeof pictures,
];

export interface BuiltinAACCard extends AACCard {
  /** The address of what the phrase says, for those who can't read it. */
  picture: string;
}

/** What people need to say first comes first. Each phrase can stand alone, and is said as people really say it. */
const ROWS: Readonly<Record<Level, readonly Row[]>> = {
  1: [
    [1, "喝水", "飲水", "需求", "heart", "sky", "water"],
    [2, "吃饭", "食飯", "需求", "heart", "orange", "eat"],
    [3, "帮帮我", "幫幫我", "需求", "user", "violet", "help"],
    [4, "去厕所", "去廁所", "需求", "home", "teal", "toilet"],
    [5, "我累了", "我好攰", "需求", "heart", "green", "tired"],
    [6, "不舒服", "唔舒服", "需求", "heart", "red", "unwell"],
  ],
  2: [
    [11, "你好", "你好", "社交", "user", "amber", "hello"],
    [12, "谢谢", "唔該晒", "社交", "user", "lime", "thanks"],
    [7, "回家", "返屋企", "需求", "home", "teal", "home"],
    [13, "再见", "拜拜", "社交", "user", "sky", "goodbye"],
    [18, "开灯", "開燈", "生活", "home", "orange", "light"],
    [19, "看电视", "睇電視", "生活", "home", "violet", "television"],
  ],
  3: [
    [23, "我很高兴", "我好開心", "情感", "heart", "amber", "happy"],
    [24, "我很难过", "我好唔開心", "情感", "heart", "indigo", "sad"],
    [25, "我生气了", "我好嬲", "情感", "heart", "red", "angry"],
    [26, "我害怕", "我好驚", "情感", "heart", "violet", "scared"],
    [29, "这里疼", "呢度痛", "医疗", "heart", "orange", "pain"],
    [30, "看医生", "睇醫生", "医疗", "heart", "teal", "doctor"],
  ],
  4: [
    [20, "去买菜", "去買餸", "生活", "shopping-cart", "green", "groceries"],
    [14, "打电话", "打電話", "社交", "user", "sky", "call"],
    [8, "想洗澡", "想沖涼", "需求", "home", "teal", "shower"],
    [9, "有点冷", "有啲凍", "需求", "heart", "indigo", "cold"],
    [21, "开窗户", "開窗", "生活", "home", "lime", "window"],
    [22, "听音乐", "聽歌", "生活", "home", "violet", "music"],
  ],
  5: [
    [10, "请说慢点", "唔該講慢啲", "需求", "heart", "orange", "slowly"],
    [15, "没听明白", "我聽唔明", "社交", "user", "indigo", "unclear"],
    [16, "让我想想", "等我諗下", "社交", "user", "amber", "thinking"],
    [17, "有空来玩", "得閒嚟坐", "社交", "user", "lime", "visit"],
    [27, "我想你了", "我好掛住你", "情感", "heart", "red", "missing"],
    [28, "别担心我", "唔使擔心我", "情感", "heart", "green", "fine"],
  ],
};

/**
 * The ids become plain numbers as text, such as "7", and so stay apart from the default "custom-…"
 * ids of the learner's cards. Object.entries gives the level as a string, which Number turns back
 * for the comparison in offerCards. The SVG has to be encoded, because a bare # in it would end
 * the data address early.
 */
export const BUILTIN_AAC_CARDS: readonly BuiltinAACCard[] = Object.entries(ROWS).flatMap(([level, rows]) =>
  rows.map(([id, zh, zhHant, category, iconName, paper, picture]) => ({
    id: String(id),
    zh,
    zhHant,
    category,
    categoryHant: AAC_CATEGORY_NAMES_HANT[category],
    iconName,
    ...getPaperStyle(paper),
    level: Number(level),
    picture: `data:image/svg+xml,${encodeURIComponent(pictures[picture])}`,
  })),
);
