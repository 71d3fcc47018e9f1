/*
 * Holds the sidebar's entries as data and picks them by role, for the open and the folded form.
 * Entries are single links or groups of trainings, and shared links such as the assistant are
 * defined once and used in both forms. Texts are stored as keys or pairs and become words in
 * labelText and linkText, once the language is known.
 */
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
import {
  getTrainingLabel,
  isTrainingId,
  type ScreenLanguage,
  type TrainingId,
  type UiStringKey,
  type UserRole,
  type ViewState,
} from "@/core";
import { AREAS } from "@/core/ui";

/** A key of the text table, or the navigation's own words in both wordings. */
type Label = UiStringKey | readonly [mandarin: string, cantonese: string];

/**
 * One entry that leads straight to a view. Without a label its text comes from the view, through
 * linkText.
 */
export interface NavLink {
  view: ViewState;
  /** Missing for a training, which has a name of its own. */
  label?: Label;
  icon: LucideIcon;
  /** Marks the icon for the phone app's layer. */
  iconKey?: string;
}

/**
 * A heading with trainings below it. The links are bare training ids, so they carry no label or
 * icon of their own.
 */
export interface NavGroup {
  menuId: string;
  label: Label;
  icon: LucideIcon;
  links: readonly TrainingId[];
}

interface NavSection {
  heading: UiStringKey;
  entries: readonly (NavLink | NavGroup)[];
}

/**
 * A string is looked up in the text table; a pair is read by position, so its order matters:
 * ["云训练室", "雲訓練室"] gives the second for Cantonese and the first otherwise.
 */
export const labelText = (label: Label, { strings, isCantonese }: ScreenLanguage): string =>
  typeof label === "string" ? strings[label] : label[isCantonese ? 1 : 0];

/**
 * An own label wins, then the training's name in the current language. A view that is neither
 * labelled nor a training shows its bare id.
 */
export function linkText({ view, label }: Pick<NavLink, "view" | "label">, language: ScreenLanguage): string {
  if (label) return labelText(label, language);
  return isTrainingId(view) ? getTrainingLabel(view, language.isCantonese ? "cantonese" : "mandarin") : view;
}

/**
 * The type demands a home for each known role, so a new role doesn't compile without one.
 */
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

/**
 * A training that has a page must stand here or in SPECIAL_PRACTICE, or the navigation test fails.
 * The order is that of the lists handed out.
 */
const TRAINING_GROUPS: readonly NavGroup[] = [
  {
    menuId: "groupA",
    label: "listeningComprehension",
    icon: AREAS.listening.icon,
    links: [
      "LISTENING_SOUND_DISCRIMINATION",
      "LISTENING_SPEECH_DISCRIMINATION",
      "LISTENING_WORD",
      "LISTENING_SEMANTIC",
      "LISTENING_SENTENCE",
      "LISTENING_FUNCTIONAL",
    ],
  },
  {
    menuId: "groupB",
    label: "expression",
    icon: AREAS.expression.icon,
    links: [
      "EXPRESSION_NUMBER_PRACTICE",
      "EXPRESSION_PHRASE_PRACTICE",
      "EXPRESSION_INTENT",
      "EXPRESSION_NAMING",
      "EXPRESSION_STRUCTURE",
      "EXPRESSION_FUNCTIONAL",
    ],
  },
  {
    menuId: "groupC",
    label: "readingTrainingTitle",
    icon: AREAS.reading.icon,
    links: [
      "READING_WORD_FORM",
      "READING_WORD",
      "READING_SEMANTIC_PRACTICE",
      "READING_SENTENCE_PRACTICE",
      "READING_PARAGRAPH",
      "READING_FUNCTIONAL_LIFE",
    ],
  },
  {
    menuId: "groupD",
    label: "writingTrainingTitle",
    icon: AREAS.writing.icon,
    links: [
      "WRITING_COPY",
      "WRITING_CATEGORY_COPY",
      "WRITING_CLOZE",
      "WRITING_SENTENCE_IMITATION",
      "WRITING_DICTATION",
      "WRITING_FREE",
    ],
  },
  {
    menuId: "groupE",
    label: "articulationTrainingTitle",
    icon: AREAS.articulation.icon,
    links: ["SPEECH_PHONEME", "SPEECH_SYLLABLE", "SPEECH_ORAL_MOTOR", "SPEECH_TONE", "SPEECH_TONGUE_TWISTER"],
  },
  {
    menuId: "groupF",
    label: "communicationTrainingTitle",
    icon: AREAS.communication.icon,
    links: ["AAC_BOARD", "AAC_SCENARIO"],
  },
];

/**
 * Mixes a group with single links, so whoever goes through the entries has to tell the two apart.
 */
const SPECIAL_PRACTICE: readonly (NavLink | NavGroup)[] = [
  {
    menuId: "music",
    label: "musicTherapyTitle",
    icon: AREAS.music.icon,
    links: ["MUSIC_RAS", "MUSIC_MIT"],
  },
  { view: "MUSIC_CREATION", icon: Feather },
  { view: "STORY", icon: AREAS.stories.icon, iconKey: "fable-story" },
  { view: "SPECIAL_POEM_READING", icon: LibraryBig, iconKey: "poem-reading" },
];

/** What a role finds in the open sidebar; a role that isn't known has no home here. */
export function getNavSections(role: UserRole): readonly NavSection[] {
  // Checked although the type promises an entry: a role outside the table gives an empty list here
  // instead of an undefined entry, and still gets the sections below.
  const home = HOME_LINKS[role] ? [HOME_LINKS[role]] : [];
  if (role === "family") {
    // A copy with another label; the shared profile link keeps its own for the other roles.
    const ownProfile: NavLink = { ...profile, label: ["资料管理", "資料管理"] };
    return [{ heading: "normalNav", entries: [...home, assistant, ownProfile] }];
  }
  // Reached by each role but "family", whose single section has no trainings, cloud room or
  // assessment.
  return [
    { heading: "normalNav", entries: [...home, assistant, cloudRoom, profile, assessment] },
    { heading: "trainingModules", entries: TRAINING_GROUPS },
    { heading: "specialTherapy", entries: SPECIAL_PRACTICE },
  ];
}

/** The few icons of the folded sidebar. */
export function getFoldedLinks(role: UserRole): readonly NavLink[] {
  // Up to four links and no groups. A patient's home gets the label "dashboard" in place of
  // "recoveryOverview", on a copy; family gets no assessment, and a role without a home starts
  // with the assistant.
  const home = HOME_LINKS[role];
  return [
    ...(home ? [role === "patient" ? { ...home, label: "dashboard" as const } : home] : []),
    assistant,
    profile,
    ...(role === "family" ? [] : [assessment]),
  ];
}
