/*
 * Draws the menu of the six expression trainings and leaves opening them to TrainingMenu, which
 * gets the cards, the pages and the view to start with. The first four cards have fixed texts,
 * while the last two take their description and locale from the training language. The list is
 * therefore a function of the language and is built anew on each render, so no card can keep a
 * text from before a switch.
 */
import { Hash, Image, MessageSquareQuote, Puzzle, Repeat2, ScanEye } from "lucide-react";
import { getLocaleForTrainingLanguage, type TrainingLanguage, useLanguage, type ViewState } from "@/core";
import { AREAS } from "@/core/ui";
import { getNewAphasiaModuleInfo } from "../drills/catalogue";
import { TrainingMenu, type TrainingMenuCard } from "../shared";
import { TRAINING_PAGES } from "../trainingPages";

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
    description: getNewAphasiaModuleInfo("expression_number_practice", language).description,
    icon: Hash,
    paper: "teal",
  },
  {
    view: "EXPRESSION_PHRASE_PRACTICE",
    lang: getLocaleForTrainingLanguage(language),
    description: getNewAphasiaModuleInfo("expression_phrase_practice", language).description,
    icon: MessageSquareQuote,
    paper: "amber",
  },
];

/**
 * Without initialView the prop is handed on as undefined, and the choice of the first view is left
 * to TrainingMenu.
 */
type ExpressionTrainingProps = { onBack: () => void; initialView?: ViewState };

export default function ExpressionTraining({ onBack, initialView }: ExpressionTrainingProps) {
  // Reading the language through the hook makes an open menu render again when it changes.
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
