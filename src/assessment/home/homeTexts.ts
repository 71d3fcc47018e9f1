/*
 * Keeps the home page's texts as pairs and picks one by the current language. The position carries
 * the meaning: Mandarin first, Cantonese second, and the satisfies clause makes a missing wording
 * a type error.
 */
import type { ScreenLanguage } from "@/core";

/** The home page's own words, in both wordings. */
const TEXTS = {
  lockedCard: ["登录后开启", "登入後開啟"],
  emptyCard: ["暂时没有", "暫時冇"],
  guestMode: ["体验模式 — 登录后解锁全部功能", "體驗模式 — 登入後解鎖全部功能"],
  guestPromptTitle: ["体验更完整的训练", "體驗更完整的訓練"],
  guestPrompt: [
    "登录后即可使用全部训练模块和难度级别，还能保存你的训练记录",
    "登入後即可使用全部訓練模組和難度級別，還能保存你的訓練記錄",
  ],
  guestPromptStay: ["继续体验", "繼續體驗"],
  guestPromptSignIn: ["去登录", "去登入"],
  freeDay: ["今天没有安排训练，好好休息。", "今日冇安排訓練，好好休息。"],
  freeDayHint: ["想练的话，在下面选一项。", "想練嘅話，喺下面揀一樣。"],
  planFailed: ["训练方案暂时做不出来。", "暫時整唔到訓練方案。"],
  planFailedHint: ["下面的练习都可以照常使用，方案请稍后再试。", "下面嘅練習照樣可以用，方案請遲啲再試。"],
  makePlan: ["制定训练方案", "制定訓練方案"],
  planRules: ["每天安排五项训练，难度跟着你上周的成绩走。", "每日安排五項訓練，難度跟住你上星期嘅成績。"],
  planOffline: ["打不开训练方案。请检查网络，再试一次。", "開唔到訓練方案。請檢查網絡，再試一次。"],
  refreshTip: ["换一条小贴士", "換一條小貼士"],
} as const satisfies Record<string, readonly [mandarin: string, cantonese: string]>;

/**
 * Takes the whole language object or just its isCantonese flag; the key type rejects names that
 * aren't in TEXTS.
 */
export const homeText = (key: keyof typeof TEXTS, { isCantonese }: Pick<ScreenLanguage, "isCantonese">) =>
  TEXTS[key][isCantonese ? 1 : 0];
