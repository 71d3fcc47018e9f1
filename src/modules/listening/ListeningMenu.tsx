import { AudioLines, BellRing, ClipboardCheck, Images, MessageSquareText, Split } from "lucide-react";
import { getLocaleForTrainingLanguage, type TrainingLanguage, useLanguage, type ViewState } from "@/core";
import { AREAS } from "@/core/ui";
import { TrainingMenu, type TrainingMenuCard } from "@/modules/shared";

const PAGES = import.meta.glob([
  "./{WordComprehension,SemanticDistinction,SentenceComprehension,FunctionalListening}.tsx",
  "../newer/NewAphasiaModuleTraining.tsx",
]);

const SOUND_DISCRIMINATION = {
  mandarin: { title: "声音辨析", description: "场景声音和自然声音听辨，补足非语言声音理解训练" },
  cantonese: { title: "聲音辨析", description: "場景聲音同自然聲音聽辨，補足非語言聲音理解訓練" },
};
const SPEECH_DISCRIMINATION = {
  mandarin: { title: "语音辨析", description: "语音辨识、近音听辨和声调差异选择" },
  cantonese: { title: "語音辨析", description: "語音辨識、近音聽辨同聲調差異選擇" },
};

/** The first four, like the heading, are written in one script for both languages. */
const getListeningMenuCards = (language: TrainingLanguage): TrainingMenuCard[] => [
  {
    view: "LISTENING_WORD",
    title: "词汇理解",
    description: "听词选图，评估词汇理解能力",
    icon: Images,
    paper: "blue",
    load: PAGES["./WordComprehension.tsx"],
  },
  {
    view: "LISTENING_SEMANTIC",
    title: "语义辨析",
    description: "听词选最合适的，考查语义网络",
    icon: Split,
    paper: "violet",
    load: PAGES["./SemanticDistinction.tsx"],
  },
  {
    view: "LISTENING_SENTENCE",
    title: "句子理解",
    description: "听句选词/排序/判断，L1-L5分级训练",
    icon: MessageSquareText,
    paper: "sky",
    load: PAGES["./SentenceComprehension.tsx"],
  },
  {
    view: "LISTENING_FUNCTIONAL",
    title: "功能性听理解",
    description: "真实指令，考查日常生活中的听理解能力",
    icon: ClipboardCheck,
    paper: "indigo",
    load: PAGES["./FunctionalListening.tsx"],
  },
  {
    view: "LISTENING_SOUND_DISCRIMINATION",
    lang: getLocaleForTrainingLanguage(language),
    ...SOUND_DISCRIMINATION[language],
    icon: BellRing,
    paper: "green",
    load: PAGES["../newer/NewAphasiaModuleTraining.tsx"],
    props: { module: "listening_sound_discrimination" },
  },
  {
    view: "LISTENING_SPEECH_DISCRIMINATION",
    lang: getLocaleForTrainingLanguage(language),
    ...SPEECH_DISCRIMINATION[language],
    icon: AudioLines,
    paper: "amber",
    load: PAGES["../newer/NewAphasiaModuleTraining.tsx"],
    props: { module: "listening_speech_discrimination" },
  },
];

type ListeningComprehensionProps = { onBack: () => void; initialView?: ViewState };

export default function ListeningComprehension({ onBack, initialView }: ListeningComprehensionProps) {
  const { trainingLanguage } = useLanguage();
  return (
    <TrainingMenu
      title="听理解训练"
      icon={AREAS.listening.icon}
      startLabel="开始训练 →"
      lang="zh-CN"
      cards={getListeningMenuCards(trainingLanguage)}
      initialView={initialView}
      onBack={onBack}
    />
  );
}
