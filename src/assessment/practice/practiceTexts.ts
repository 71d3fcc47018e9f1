/**
 * Holds the practice report's texts as pairs, Mandarin first and Cantonese second, and picks one
 * wording of each for the view. A second table replaces those texts that would address the learner
 * when a relative is reading. Both tables are checked against this type but keep their exact keys,
 * from which the type of the finished copy is derived.
 */
type Texts = Readonly<Record<string, readonly [mandarin: string, cantonese: string]>>;

/** The AI report's own words, in both wordings. */
const TEXTS = {
  loadingTitle: ["AI练习助手整理中", "AI練習助手整理中"],
  loadingDesc: [
    "正在综合整理你的练习背景、测评结果和训练数据，生成语言认知练习建议。",
    "正在綜合整理你嘅練習背景、測評結果同訓練數據，生成語言認知練習建議。",
  ],
  reportTitle: ["AI 练习助手建议", "AI 練習助手建議"],
  performanceReviewTitle: ["综合练习表现", "綜合練習表現"],
  suggestionTitle: ["练习建议", "練習建議"],
  weeklyLockedButton: ["本周建议已生成", "本週建議已生成"],
  weeklyLockedNotice: [
    "本周练习建议已整理好，7 天内不会重复生成。您可以先按这份建议练习。",
    "本週練習建議已整理好，7 天內不會重複生成。你可以先按這份建議練習。",
  ],
  recordsUnread: [
    "您的练习记录暂时读不到，但没有丢失。一读到，就会为您整理建议。",
    "你嘅練習記錄暫時讀唔到，但係冇唔見。一讀到，就會幫你整理建議。",
  ],
  goalTitle: ["练习目标设定", "練習目標設定"],
} as const satisfies Texts;

/** A relative reads of somebody else. */
const FOR_RELATIVES = {
  loadingDesc: [
    "正在综合整理练习者的练习背景、测评结果和训练数据，生成语言认知练习建议。",
    "正在綜合整理練習者嘅練習背景、測評結果同訓練數據，生成語言認知練習建議。",
  ],
  weeklyLockedNotice: [
    "本周练习建议已整理好，7 天内不会重复生成。练习者可以先按这份建议练习。",
    "本週練習建議已整理好，7 天內不會重複生成。練習者可以先按這份建議練習。",
  ],
  recordsUnread: [
    "练习者的记录暂时读不到，但没有丢失。一读到，就会整理建议。",
    "練習者嘅記錄暫時讀唔到，但係冇唔見。一讀到，就會整理建議。",
  ],
  noDataForReport: [
    "练习者还没有训练记录，也没有填写练习背景。完成一些训练，或在“资料管理”里填写练习背景后，AI 才能整理建议。",
    "練習者仲未有訓練記錄，亦未填練習背景。完成一啲訓練，或者喺「資料管理」填咗練習背景之後，AI 先可以整理建議。",
  ],
} as const satisfies Texts;

/**
 * The relatives' keys are optional because noDataForReport exists only in their table; for a
 * learner it is undefined and the caller needs another text.
 */
type PracticeAssistantCopy = Record<keyof typeof TEXTS, string> &
  Partial<Record<keyof typeof FOR_RELATIVES, string>>;

export function getPracticeAssistantCopy(isTraditional: boolean, isRelative = false): PracticeAssistantCopy {
  // The order of the spreads matters: the later table wins, so a relative gets its loadingDesc and
  // still the common reportTitle.
  const texts: Texts = isRelative ? { ...TEXTS, ...FOR_RELATIVES } : TEXTS;
  const entries = Object.entries(texts).map(([key, pair]) => [key, pair[isTraditional ? 1 : 0]]);
  return Object.fromEntries(entries) as PracticeAssistantCopy;
}
