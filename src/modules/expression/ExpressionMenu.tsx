import { Hash, Image, MessageSquareQuote, Puzzle, Repeat2, ScanEye } from "lucide-react";
import { getLocaleForTrainingLanguage, type TrainingLanguage, useLanguage, type ViewState } from "@/core";
import { AREAS } from "@/core/ui";
import { TrainingMenu, type TrainingMenuCard } from "../shared";

const PAGES = import.meta.glob([
  "./{Naming,Repetition,Sentence,Description}Training.tsx",
  "../newer/NewAphasiaModuleTraining.tsx",
]);

const NUMBER_PRACTICE = {
  mandarin: { title: "数字练习", description: "数数、倒数、跳数和生活号码朗读，训练序列口语" },
  cantonese: { title: "數字練習", description: "數數、倒數、跳數同生活號碼朗讀，訓練序列口語" },
};
const PHRASE_PRACTICE = {
  mandarin: { title: "短语练习", description: "短语完形口语补全，训练生活表达和语法完整度" },
  cantonese: { title: "短語練習", description: "短語完形口語補全，訓練生活表達同語法完整度" },
};

/** The first four, like the heading, are written in one script for both languages. */
const getExpressionMenuCards = (language: TrainingLanguage): TrainingMenuCard[] => [
  {
    view: "EXPRESSION_INTENT",
    title: "词语复述",
    description: "听示范后跟读复述，练习词语和短句",
    icon: Repeat2,
    paper: "orange",
    load: PAGES["./RepetitionTraining.tsx"],
  },
  {
    view: "EXPRESSION_NAMING",
    title: "图片命名",
    description: "看图说话，练习物体和动作命名",
    icon: Image,
    paper: "sky",
    load: PAGES["./NamingTraining.tsx"],
  },
  {
    view: "EXPRESSION_STRUCTURE",
    title: "句子表达",
    description: "句框填充、词块排序、语义构句，系统训练句子表达能力",
    icon: Puzzle,
    paper: "green",
    load: PAGES["./SentenceTraining.tsx"],
  },
  {
    view: "EXPRESSION_FUNCTIONAL",
    title: "功能性叙述",
    description: "描述场景或讲故事，练习长句表达",
    icon: ScanEye,
    paper: "violet",
    load: PAGES["./DescriptionTraining.tsx"],
  },
  {
    view: "EXPRESSION_NUMBER_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    ...NUMBER_PRACTICE[language],
    icon: Hash,
    paper: "teal",
    load: PAGES["../newer/NewAphasiaModuleTraining.tsx"],
    props: { module: "expression_number_practice" },
  },
  {
    view: "EXPRESSION_PHRASE_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    ...PHRASE_PRACTICE[language],
    icon: MessageSquareQuote,
    paper: "amber",
    load: PAGES["../newer/NewAphasiaModuleTraining.tsx"],
    props: { module: "expression_phrase_practice" },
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
      cards={getExpressionMenuCards(trainingLanguage)}
      initialView={initialView}
      onBack={onBack}
    />
  );
}
