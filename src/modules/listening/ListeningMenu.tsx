/*
 * Shows the menu of the listening trainings. The cards are made for the current training language
 * and handed to the shared menu together with the page table, the view to open first and the way
 * back. Only the last two cards depend on the language: they take their description from the
 * module catalogue and carry a locale of their own, since the menu as a whole is marked zh-CN.
 */
import { AudioLines, BellRing, ClipboardCheck, Images, MessageSquareText, Split } from "lucide-react";
import { getLocaleForTrainingLanguage, type TrainingLanguage, useLanguage, type ViewState } from "@/core";
import { AREAS } from "@/core/ui";
import { TrainingMenu, type TrainingMenuCard } from "@/modules/shared";
import { getNewAphasiaModuleInfo } from "../drills/catalogue";
import { TRAINING_PAGES } from "../trainingPages";

/** The first four, like the heading, are written in one script for both languages. */
const getListeningMenuCards = (language: TrainingLanguage): TrainingMenuCard[] => [
  {
    view: "LISTENING_WORD",
    description: "听词选图，评估词汇理解能力",
    icon: Images,
    paper: "blue",
  },
  {
    view: "LISTENING_SEMANTIC",
    description: "听词选最合适的，考查语义网络",
    icon: Split,
    paper: "violet",
  },
  {
    view: "LISTENING_SENTENCE",
    description: "听句选词/排序/判断，L1-L5分级训练",
    icon: MessageSquareText,
    paper: "sky",
  },
  {
    view: "LISTENING_FUNCTIONAL",
    description: "真实指令，考查日常生活中的听理解能力",
    icon: ClipboardCheck,
    paper: "indigo",
  },
  {
    view: "LISTENING_SOUND_DISCRIMINATION",
    lang: getLocaleForTrainingLanguage(language),
    description: getNewAphasiaModuleInfo("listening_sound_discrimination", language).description,
    icon: BellRing,
    paper: "green",
  },
  {
    view: "LISTENING_SPEECH_DISCRIMINATION",
    lang: getLocaleForTrainingLanguage(language),
    description: getNewAphasiaModuleInfo("listening_speech_discrimination", language).description,
    icon: AudioLines,
    paper: "amber",
  },
];

/**
 * Without an initialView the shared menu gets undefined for it. The same onBack serves the menu
 * and, where a view was opened directly, the way out of that training.
 */
type ListeningComprehensionProps = { onBack: () => void; initialView?: ViewState };

export default function ListeningComprehension({ onBack, initialView }: ListeningComprehensionProps) {
  // Read through the hook, so that a change of language renders the menu again with new cards.
  const { trainingLanguage } = useLanguage();
  return (
    <TrainingMenu
      title="听理解训练"
      icon={AREAS.listening.icon}
      startLabel="开始训练 →"
      lang="zh-CN"
      pages={TRAINING_PAGES}
      cards={getListeningMenuCards(trainingLanguage)}
      initialView={initialView}
      onBack={onBack}
    />
  );
}
