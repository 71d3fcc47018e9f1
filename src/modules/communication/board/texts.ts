/*
 * Holds the wording of the board in simplified Mandarin and traditional Cantonese, and exports it
 * by training language. The Mandarin object sets the shape: the type is taken from it and the
 * Cantonese one is checked against it, so a text added to only one of them fails the type check.
 */
import type { TrainingLanguage } from "@/core";

/**
 * The keys under icons are the icon names of vocabulary.tsx, so a new icon there needs a label
 * here in both languages.
 */
const MANDARIN = {
  title: "沟通卡",
  instruction: "点击图标朗读语音，辅助日常交流",
  welcome: "点击图片卡片表达需求，系统会朗读对应内容。",
  count: (level: number, count: number) => `L${level} — 共 ${count} 张卡片`,
  tabs: "分类",
  add: "添加新卡片",
  edit: "编辑卡片",
  custom: "自定义",
  // The phrase is quoted in full, so that the screen can be shown to the other person in place of
  // the voice.
  silent: (phrase: string) => `现在放不出声音，请把这句话给对方看：“${phrase}”`,
  notStored: "这台设备存不下了。新改的卡片现在能用，关掉应用后就没有了。",
  // For a card stored above the chosen level: offerCards leaves out a card of level 4 while the
  // board stands at 2.
  higherLevel: (level: number) => `卡片存好了。难度选到 L${level}，就能看到它。`,
  editor: {
    text: "卡片文字",
    textPlaceholder: "输入简体或繁体均可",
    textNote: "输入简体或繁体中文，系统会自动在两种模式下显示",
    traditional: "繁体文字（可选）",
    traditionalPlaceholder: "留空则与上方相同",
    category: "分类",
    icon: "图标",
    icons: { heart: "爱心", user: "人", home: "房子", "shopping-cart": "购物车" },
    level: "难度级别",
    preview: "预览",
    delete: "删除卡片",
    confirm: "确认删除",
    cancel: "取消",
    add: "添加卡片",
    save: "保存修改",
  },
};

/**
 * The annotation also gives the functions below their parameter types.
 */
const CANTONESE: typeof MANDARIN = {
  title: "溝通卡",
  instruction: "點擊圖標朗讀語音，輔助日常交流",
  welcome: "撳圖片卡片表達需求，系統會朗讀對應內容。",
  count: (level, count) => `L${level} — 共 ${count} 張卡片`,
  tabs: "分類",
  add: "添加新卡片",
  edit: "編輯卡片",
  custom: "自訂",
  silent: (phrase) => `而家出唔到聲，請將呢句畀對方睇：「${phrase}」`,
  notStored: "部機存唔落喇。啱啱改嘅卡片而家用得，閂咗應用程式就冇咗。",
  higherLevel: (level) => `卡片存好喇。難度揀到 L${level} 就見到佢。`,
  editor: {
    text: "卡片文字",
    textPlaceholder: "輸入簡體或繁體均可",
    textNote: "輸入簡體或繁體中文，系統會自動喺兩種模式下顯示",
    traditional: "繁體文字（可選）",
    traditionalPlaceholder: "留空則與上方相同",
    category: "分類",
    icon: "圖標",
    icons: { heart: "心", user: "人", home: "屋", "shopping-cart": "購物車" },
    level: "難度級別",
    preview: "預覽",
    delete: "刪除卡片",
    confirm: "確認刪除",
    cancel: "取消",
    add: "添加卡片",
    save: "儲存修改",
  },
};

export type BoardTexts = typeof MANDARIN;

export const BOARD_TEXTS: Readonly<Record<TrainingLanguage, BoardTexts>> = {
  mandarin: MANDARIN,
  cantonese: CANTONESE,
};
