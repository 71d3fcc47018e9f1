import type { OwnReading } from "./table";

/** Where the table's pinyin differs on purpose from the dictionary library that the tests compare with. */
export const MANDARIN_OWN_READINGS: readonly OwnReading[] = [
  {
    words: "橙子 桃子 椰子 蚊子 凳子 勺子 梳子 袋子 梯子 饺子 包子 栗子 粽子 裤子 鞋子 裙子 靴子",
    reason: "the suffix 子 has the neutral tone",
  },
  {
    words: "葡萄 石榴 眼睛 骆驼 月亮 星星 玫瑰 朋友 学生 护士 恶心",
    reason: "the second syllable is neutral in everyday speech",
  },
  { words: "熨斗", reason: "斗 is a vessel here, dǒu, not a fight" },
  { words: "3D打印机", reason: "the digit is said, so it is written as its syllable" },
];
