import {
  ClipboardCheck,
  Feather,
  House,
  LibraryBig,
  type LucideIcon,
  RadioTower,
  Sparkles,
  UserRound,
} from "lucide-react";
import type { ScreenLanguage, UiStringKey, UserRole, ViewState } from "@/core";
import { AREAS } from "@/core/ui";

/** A key of the text table, or the navigation's own words in both wordings. */
type Label = UiStringKey | readonly [mandarin: string, cantonese: string];

export interface NavLink {
  view: ViewState;
  label: Label;
  icon: LucideIcon;
  /** Marks the icon for the phone app's layer. */
  iconKey?: string;
}

export interface NavGroup {
  menuId: string;
  label: Label;
  icon: LucideIcon;
  links: readonly (readonly [ViewState, Label])[];
}

interface NavSection {
  heading: UiStringKey;
  entries: readonly (NavLink | NavGroup)[];
}

export const labelText = (label: Label, { strings, isCantonese }: ScreenLanguage): string =>
  typeof label === "string" ? strings[label] : label[isCantonese ? 1 : 0];

const HOME_LINKS: Readonly<Record<UserRole, NavLink>> = {
  patient: { view: "DASHBOARD", label: "recoveryOverview", icon: House },
  therapist: { view: "THERAPIST_DASHBOARD", label: "therapistDashboard", icon: House },
  family: { view: "FAMILY_DASHBOARD", label: "familyDashboard", icon: House },
  admin: { view: "ADMIN_DASHBOARD", label: "adminDashboard", icon: House },
};

const assistant: NavLink = { view: "AI_THERAPIST", label: "aiRecoveryAssistant", icon: Sparkles };
const cloudRoom: NavLink = { view: "CLOUD_TRAINING_ROOM", label: ["云训练室", "雲訓練室"], icon: RadioTower };
const profile: NavLink = { view: "PERSONAL_INFO", label: "personalProfile", icon: UserRound };
const assessment: NavLink = { view: "ASSESSMENT", label: ["练习评估", "練習評估"], icon: ClipboardCheck };

const TRAINING_GROUPS: readonly NavGroup[] = [
  {
    menuId: "groupA",
    label: "listeningComprehension",
    icon: AREAS.listening.icon,
    links: [
      ["LISTENING_SOUND_DISCRIMINATION", ["声音辨析", "聲音辨析"]],
      ["LISTENING_SPEECH_DISCRIMINATION", ["语音辨析", "語音辨析"]],
      ["LISTENING_WORD", "wordComprehension"],
      ["LISTENING_SEMANTIC", "semanticDistinction"],
      ["LISTENING_SENTENCE", "sentenceComprehension"],
      ["LISTENING_FUNCTIONAL", "functionalListening"],
    ],
  },
  {
    menuId: "groupB",
    label: "expression",
    icon: AREAS.expression.icon,
    links: [
      ["EXPRESSION_NUMBER_PRACTICE", ["数字练习", "數字練習"]],
      ["EXPRESSION_PHRASE_PRACTICE", ["短语练习", "短語練習"]],
      ["EXPRESSION_INTENT", "needExpression"],
      ["EXPRESSION_NAMING", "imageNaming"],
      ["EXPRESSION_STRUCTURE", "expressionStructure"],
      ["EXPRESSION_FUNCTIONAL", "functionalNarration"],
    ],
  },
  {
    menuId: "groupC",
    label: "readingTrainingTitle",
    icon: AREAS.reading.icon,
    links: [
      ["READING_WORD_FORM", "visualWordForm"],
      ["READING_WORD", "wordReading"],
      ["READING_SEMANTIC_PRACTICE", ["语义练习", "語義練習"]],
      ["READING_SENTENCE_PRACTICE", ["语句练习", "語句練習"]],
      ["READING_PARAGRAPH", "paragraphReading"],
      ["READING_FUNCTIONAL_LIFE", "functionalReading"],
    ],
  },
  {
    menuId: "groupD",
    label: "writingTrainingTitle",
    icon: AREAS.writing.icon,
    links: [
      ["WRITING_COPY", "copyTraining"],
      ["WRITING_CATEGORY_COPY", ["分类抄写", "分類抄寫"]],
      ["WRITING_CLOZE", ["完形填空", "完形填空"]],
      ["WRITING_SENTENCE_IMITATION", ["句子仿写", "句子仿寫"]],
      ["WRITING_DICTATION", "dictationTraining"],
      ["WRITING_FREE", "writingExpression"],
    ],
  },
  {
    menuId: "groupE",
    label: "articulationTrainingTitle",
    icon: AREAS.articulation.icon,
    links: [
      ["SPEECH_PHONEME", "articulationPosition"],
      ["SPEECH_SYLLABLE", "syllableRepetition"],
      ["SPEECH_ORAL_MOTOR", "oralMotor"],
      ["SPEECH_TONE", "toneTraining"],
      ["SPEECH_TONGUE_TWISTER", "tongueTwister"],
    ],
  },
  {
    menuId: "groupF",
    label: "communicationTrainingTitle",
    icon: AREAS.communication.icon,
    links: [
      ["AAC_BOARD", "communicationCard"],
      ["AAC_SCENARIO", "scenarioChat"],
    ],
  },
];

const SPECIAL_PRACTICE: readonly (NavLink | NavGroup)[] = [
  {
    menuId: "music",
    label: "musicTherapyTitle",
    icon: AREAS.music.icon,
    links: [
      ["MUSIC_RAS", "rhythmStimulation"],
      ["MUSIC_MIT", "melodyIntonation"],
    ],
  },
  { view: "MUSIC_CREATION", label: "emotionPoetry", icon: Feather },
  { view: "STORY", label: "fableStory", icon: AREAS.stories.icon, iconKey: "fable-story" },
  {
    view: "SPECIAL_POEM_READING",
    label: ["古诗阅读", "古詩閱讀"],
    icon: LibraryBig,
    iconKey: "poem-reading",
  },
];

/** What a role finds in the open sidebar; a role that isn't known has no home here. */
export function getNavSections(role: UserRole): readonly NavSection[] {
  const home = HOME_LINKS[role] ? [HOME_LINKS[role]] : [];
  if (role === "family") {
    const ownProfile: NavLink = { ...profile, label: ["资料管理", "資料管理"] };
    return [{ heading: "normalNav", entries: [...home, assistant, ownProfile] }];
  }
  return [
    { heading: "normalNav", entries: [...home, assistant, cloudRoom, profile, assessment] },
    { heading: "trainingModules", entries: TRAINING_GROUPS },
    { heading: "specialTherapy", entries: SPECIAL_PRACTICE },
  ];
}

/** The few icons of the folded sidebar. */
export function getFoldedLinks(role: UserRole): readonly NavLink[] {
  const home = HOME_LINKS[role];
  return [
    ...(home ? [role === "patient" ? { ...home, label: "dashboard" as const } : home] : []),
    assistant,
    profile,
    ...(role === "family" ? [] : [assessment]),
  ];
}
