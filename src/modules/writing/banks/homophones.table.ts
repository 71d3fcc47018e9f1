import type { TrainingLanguage } from "@/core";

/** Other words that sound exactly like a dictated one. */
export const HOMOPHONE_WORDS: Readonly<Record<TrainingLanguage, Readonly<Record<string, string>>>> = {
  mandarin: {
    公园: "公元",
    狮子: "虱子",
    栗子: "例子 粒子",
    星星: "猩猩",
    袋子: "带子",
    钥匙: "要是",
    香蕉: "相交",
    橙色: "成色",
    夕阳: "西洋",
    后背: "后备",
    嫉妒: "极度",
    击剑: "基建 肌腱",
  },
  cantonese: {
    提子: "蹄子",
    星星: "猩猩",
    蜜蜂: "密封",
    解釋: "解析",
    鍾意: "中意",
    游水: "油水",
  },
};
