import { Hash, Image, MessageSquareQuote, Puzzle, Repeat2, ScanEye } from "lucide-react";
import { getLocaleForTrainingLanguage, type TrainingLanguage, useLanguage, type ViewState } from "@/core";
import { AREAS } from "@/core/ui";
import { TrainingMenu, type TrainingMenuCard } from "../shared";
import { TRAINING_PAGES } from "../trainingPages";

const NUMBER_PRACTICE = {
  mandarin: "数数、倒数、跳数和生活号码朗读，训练序列口语",
  cantonese: "數數、倒數、跳數同生活號碼朗讀，訓練序列口語",
};
const PHRASE_PRACTICE = {
  mandarin: "短语完形口语补全，训练生活表达和语法完整度",
  cantonese: "短語完形口語補全，訓練生活表達同語法完整度",
};

/** The first four, like the heading, are written in one script for both languages. */
const getExpressionMenuCards = (language: TrainingLanguage): TrainingMenuCard[] => [
  {
    view: "EXPRESSION_INTENT",
    description: "听示范后跟读复述，练习词语和短句",
    icon: Repeat2,
    paper: "orange",
  },
  {
    view: "EXPRESSION_NAMING",
    description: "看图说话，练习物体和动作命名",
    icon: Image,
    paper: "sky",
  },
  {
    view: "EXPRESSION_STRUCTURE",
    description: "句框填充、词块排序、语义构句，系统训练句子表达能力",
    icon: Puzzle,
    paper: "green",
  },
  {
    view: "EXPRESSION_FUNCTIONAL",
    description: "描述场景或讲故事，练习长句表达",
    icon: ScanEye,
    paper: "violet",
  },
  {
    view: "EXPRESSION_NUMBER_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    description: NUMBER_PRACTICE[language],
    icon: Hash,
    paper: "teal",
  },
  {
    view: "EXPRESSION_PHRASE_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    description: PHRASE_PRACTICE[language],
    icon: MessageSquareQuote,
    paper: "amber",
  },
];

type ExpressionTrainingProps = { onBack: () => void; initialView?: ViewState };

export default function ExpressionTraining({ onBack, initialView }: ExpressionTrainingProps) {
  const { trainingLanguage } = useLanguage();
  return (
    <TrainingMenu
      title="表达训练"
      icon={AREAS.expression.icon}
      startLabel="开始训练 →"
      lang="zh-CN"
      pages={TRAINING_PAGES}
      cards={getExpressionMenuCards(trainingLanguage)}
      initialView={initialView}
      onBack={onBack}
    />
  );
}
