import { type ComponentType, createElement, lazy, type ReactElement } from "react";
import type { ViewState } from "@/core";

export interface PageActions {
  /** Leaves the page for the home view of the user's role. */
  onBack(): void;
  onNavigate(view: ViewState): void;
}

type PageModule = { default: ComponentType<PageProps> };
type PageProps = Record<string, unknown>;

/** A page is loaded when it is first shown; one whose file doesn't exist yet has no component. */
export class Page {
  private readonly file?: () => Promise<PageModule>;
  private component?: ComponentType<PageProps>;

  constructor(files: Record<string, () => Promise<unknown>>) {
    this.file = Object.values(files)[0] as typeof this.file;
  }

  /** Loads the page ahead of use: then it opens without a loading screen. */
  async preload(): Promise<void> {
    const module = await this.file?.();
    this.component ??= module?.default;
  }

  getComponent(): ComponentType<PageProps> | undefined {
    const { file } = this;
    if (!file) return undefined;
    this.component ??= lazy(() =>
      file().catch((error) => {
        // A lazy component remembers its failure: the next visit needs a new one.
        this.component = undefined;
        throw error;
      }),
    );
    return this.component;
  }
}

/** The page that every visit begins with. */
export const home = new Page(import.meta.glob("../assessment/HomePage.tsx"));
const practiceReport = new Page(import.meta.glob("../assessment/PracticeReport.tsx"));
const assessment = new Page(import.meta.glob("../assessment/StandardAssessment.tsx"));
const cloudRoom = new Page(import.meta.glob("../cloudroom/CloudTrainingRoomEntry.tsx"));
export const personalInfo = new Page(import.meta.glob("../workspaces/personal/PersonalInfo.tsx"));
export const registration = new Page(import.meta.glob("../workspaces/registration/RegistrationPage.tsx"));
export const accessCenter = new Page(import.meta.glob("../workspaces/access/AccessCenterDashboard.tsx"));
const guideDashboard = new Page(import.meta.glob("../workspaces/guide/TherapistDashboard.tsx"));
const familyDashboard = new Page(import.meta.glob("../workspaces/family/FamilyDashboard.tsx"));
const adminDashboard = new Page(import.meta.glob("../workspaces/admin/AdminDashboard.tsx"));
export const legal = new Page(import.meta.glob("../platform/legal/LegalPage.tsx"));
const listening = new Page(import.meta.glob("../modules/listening/ListeningMenu.tsx"));
const expression = new Page(import.meta.glob("../modules/expression/ExpressionMenu.tsx"));
const reading = new Page(import.meta.glob("../modules/reading/ReadingMenu.tsx"));
const writing = new Page(import.meta.glob("../modules/writing/WritingTraining.tsx"));
const articulation = new Page(import.meta.glob("../modules/articulation/ArticulationMenu.tsx"));
const newerModules = new Page(import.meta.glob("../modules/newer/NewAphasiaModuleTraining.tsx"));
const communicationBoard = new Page(import.meta.glob("../modules/communication/CommunicationBoard.tsx"));
const dialogue = new Page(import.meta.glob("../modules/communication/ScenarioDialogue.tsx"));
const music = new Page(import.meta.glob("../modules/music/MusicTherapy.tsx"));
const story = new Page(import.meta.glob("../modules/story/StoryView.tsx"));

type PropsOf = (view: ViewState, actions: PageActions) => PageProps;

const noProps: PropsOf = () => ({});
const navigates: PropsOf = (_view, { onNavigate }) => ({ onNavigate });
const goesBack: PropsOf = (_view, { onBack }) => ({ onBack });
/** The page holds several trainings and opens the one of this view. */
const opensView: PropsOf = (view, { onBack }) => ({ initialView: view, onBack });
const opensModule: PropsOf = (view, { onBack }) => ({ module: view.toLowerCase(), onBack });
const opensPart =
  (prop: string): PropsOf =>
  (view, { onBack }) => ({ [prop]: view.slice(view.indexOf("_") + 1), onBack });

const ROUTES: readonly (readonly [Page, PropsOf, ...ViewState[]])[] = [
  [home, navigates, "DASHBOARD"],
  [personalInfo, noProps, "PERSONAL_INFO"],
  [practiceReport, noProps, "AI_THERAPIST"],
  [assessment, goesBack, "ASSESSMENT"],
  [cloudRoom, goesBack, "CLOUD_TRAINING_ROOM"],
  [accessCenter, noProps, "ACCESS_CENTER"],
  [guideDashboard, navigates, "THERAPIST_DASHBOARD", "THERAPIST_PATIENTS", "THERAPIST_PATIENT_DETAIL"],
  [familyDashboard, navigates, "FAMILY_DASHBOARD"],
  [adminDashboard, navigates, "ADMIN_DASHBOARD", "ADMIN_USERS", "ADMIN_CODES"],
  [
    listening,
    opensView,
    "LISTENING_WORD",
    "LISTENING_SEMANTIC",
    "LISTENING_SENTENCE",
    "LISTENING_FUNCTIONAL",
  ],
  [
    expression,
    opensView,
    "EXPRESSION_INTENT",
    "EXPRESSION_NAMING",
    "EXPRESSION_FILL_BLANK",
    "EXPRESSION_SENTENCE",
    "EXPRESSION_STRUCTURE",
    "EXPRESSION_FUNCTIONAL",
  ],
  [
    reading,
    opensView,
    "READING_WORD",
    "READING_WORD_FORM",
    "READING_SENTENCE",
    "READING_PARAGRAPH",
    "READING_FUNCTIONAL",
    "READING_FUNCTIONAL_LIFE",
  ],
  [writing, opensPart("initialType"), "WRITING_COPY", "WRITING_DICTATION", "WRITING_FREE"],
  [
    articulation,
    opensView,
    "SPEECH_PHONEME",
    "SPEECH_SYLLABLE",
    "SPEECH_ORAL_MOTOR",
    "SPEECH_TONE",
    "SPEECH_TONGUE_TWISTER",
  ],
  [
    newerModules,
    opensModule,
    "LISTENING_SOUND_DISCRIMINATION",
    "LISTENING_SPEECH_DISCRIMINATION",
    "EXPRESSION_NUMBER_PRACTICE",
    "EXPRESSION_PHRASE_PRACTICE",
    "READING_SEMANTIC_PRACTICE",
    "READING_SENTENCE_PRACTICE",
    "WRITING_CATEGORY_COPY",
    "WRITING_CLOZE",
    "WRITING_SENTENCE_IMITATION",
    "SPECIAL_POEM_READING",
  ],
  [communicationBoard, goesBack, "AAC_BOARD"],
  [dialogue, goesBack, "AAC_SCENARIO"],
  [music, opensPart("mode"), "MUSIC_RAS", "MUSIC_MIT", "MUSIC_CREATION"],
  [story, goesBack, "STORY"],
];

/** The page of a view, or null for a view without one. */
export function renderPage(view: ViewState, actions: PageActions): ReactElement | null {
  const [page, propsOf] = ROUTES.find(([, , ...views]) => views.includes(view)) ?? [];
  const component = page?.getComponent();
  return component && propsOf ? createElement(component, propsOf(view, actions)) : null;
}

/** On a phone the trainings load while nothing else happens, so that the first one opens at once. */
export const PRELOAD_BATCHES: readonly (readonly Page[])[] = [
  [expression, listening, reading, newerModules],
  [writing, articulation, communicationBoard, dialogue, music, story],
];
