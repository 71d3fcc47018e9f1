/*
 * Holds the wording of the semantic exercise; the Record type makes a missing language or text a
 * compile error, and question sets the heard word into its sentence.
 */
import type { TrainingLanguage } from "@/core";

interface SemanticTexts {
  title: string;
  welcome: string;
  instruction: string;
  question: (word: string) => string;
}

export const SEMANTIC_TEXTS: Readonly<Record<TrainingLanguage, SemanticTexts>> = {
  mandarin: {
    title: "语义辨析训练",
    welcome: "听词语，选择最合适的意思。",
    instruction: "听词语选择最合适的答案",
    question: (word) => `请选择与「${word}」最相关的选项`,
  },
  cantonese: {
    title: "語義辨析訓練",
    welcome: "聽詞語，選擇最合適嘅意思。",
    instruction: "聽詞語選擇最合適的答案",
    question: (word) => `請選擇與「${word}」最相關的選項`,
  },
};
