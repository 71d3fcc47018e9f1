/*
 * Draws a practice tip at random and returns it in the wording of the given UI language.
 */
import type { UiLanguage } from "./preference";

const TRAINING_TIPS: readonly (readonly [mandarin: string, cantonese: string])[] = [
  ["找个安静的地方，心情好的时候练，效果会更好。", "搵個靜啲嘅地方，心情好嘅時候練，效果會好啲。"],
  ["每天练15到30分钟，比一次练很久更有用。", "每日練15到30分鐘，好過一次過練好耐。"],
  ["多和家人聊聊家常，这也是很好的练习。", "多啲同屋企人傾吓偈，都係好好嘅練習。"],
  ["别灰心，每试一次都是进步。", "唔好灰心，每試一次都係進步。"],
  ["先用简单的词说出你的需要，再慢慢把句子说长。", "先用簡單嘅詞講出你需要乜嘢，再慢慢將句子講長啲。"],
];

/** One of the practice tips, each with the same chance. */
export function getRandomTrainingTip(uiLanguage: UiLanguage, random: () => number = Math.random): string {
  // With five tips, 0.5 gives 2.5 and so index 2. A `random` that returns 1 gives index 5, past
  // the end, and falls back to the first tip.
  const tip = TRAINING_TIPS[Math.floor(random() * TRAINING_TIPS.length)] ?? TRAINING_TIPS[0]!;
  return tip[uiLanguage === "zh-HK" ? 1 : 0];
}
