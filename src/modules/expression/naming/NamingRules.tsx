/*
 * Explains the scoring in a dialog, in the learner's language and with a hint text that fits the
 * level.
 */
import { Dialog } from "@/core/ui";

/**
 * Nothing here calculates a score, so the percentages must be kept in step with the scoring by
 * hand, in both languages. By this formula, 80, 90 and 100 give 40 + 27 + 20 = 87.
 */
const TEXTS = {
  mandarin: {
    title: "训练规则与评分标准",
    hints: "当您在训练过程中不能迅速说出目标词时，可点击两侧按钮，进行语音及文字提示。",
    noHints: "本级别无提示支援，请直接看图命名。",
    scoring: "电脑语音评分公式:",
    formula: "= 准确度 x 50% + 流畅度 x 30% + 完整度 x 20%",
    unmeasured: "没有测流畅度的时候，只按另外两项计算。",
  },
  cantonese: {
    title: "訓練規則與評分標準",
    hints: "當您在訓練過程中不能迅速說出目標詞時，可點擊兩側按鈕，進行語音及文字提示。",
    noHints: "本級別無提示支援，請直接看圖命名。",
    scoring: "電腦語音評分公式:",
    formula: "= 準確度 x 50% + 流暢度 x 30% + 完整度 x 20%",
    unmeasured: "冇測流暢度嘅時候，淨係計另外兩項。",
  },
};

type NamingRulesProps = { isCantonese: boolean; hasHints: boolean; onClose: () => void };

export function NamingRules({ isCantonese, hasHints, onClose }: NamingRulesProps) {
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  return (
    <Dialog title={texts.title} onClose={onClose}>
      <p>{hasHints ? texts.hints : texts.noHints}</p>
      <p className="mt-4 font-bold">{texts.scoring}</p>
      <p>{texts.formula}</p>
      <p>{texts.unmeasured}</p>
    </Dialog>
  );
}
