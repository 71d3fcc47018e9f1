/*
 * Maps a view to the React element that shows it, with the page's code behind a dynamic import.
 * `renderPage` looks in `ROUTES` first, then among the training pages, and answers null when
 * neither has the view. Both ways end in `show`, whose key decides whether React keeps a page's
 * state or mounts it afresh. The same `LazyPage` objects also fill the preload batches, so a page
 * loaded ahead is the one rendered later.
 */
import { type ComponentType, createElement, type ReactElement } from "react";
import type { TrainingId, ViewState } from "@/core";
import { LazyPage } from "@/core/ui";
import { TRAINING_PAGES } from "@/modules/trainingPages";

export interface PageActions {
  /** Leaves the page for the home view of the user's role. */
  onBack(): void;
  onNavigate(view: ViewState): void;
}

/** The page that every visit begins with. It comes with the application itself, styles and all. */
export const home = new LazyPage(
  () => import("../assessment/HomePage"),
  async () => {},
);
export const personalInfo = new LazyPage(() => import("../workspaces/personal/PersonalInfo"));
const guideWorkspace = new LazyPage(() => import("../workspaces/guide/TherapistDashboard"));
const family = new LazyPage(() => import("../workspaces/family/FamilyDashboard"));
const practiceReport = new LazyPage(() => import("../assessment/PracticeReport"));
/**
 * `ROUTES` leads neither here nor to registration: these two are shown only by code that imports
 * these objects.
 */
export const legal = new LazyPage(() => import("../platform/legal/LegalPage"));
export const registration = new LazyPage(() => import("../workspaces/registration/UserRegistrationCenter"));
export const accessCenter = new LazyPage<{ onOpenLogin?: () => void }>(
  () => import("../workspaces/access/AccessCenterDashboard"),
);
const assessment = new LazyPage(() => import("../assessment/StandardAssessment"));
const adminDashboard = new LazyPage(() => import("../workspaces/admin/AdminDashboard"));
const listening = new LazyPage(() => import("../modules/listening/ListeningMenu"));
const expression = new LazyPage(() => import("../modules/expression/ExpressionMenu"));
const reading = new LazyPage(() => import("../modules/reading/ReadingMenu"));
const cloudRoom = new LazyPage(() => import("../cloudroom/screens/CloudTrainingRoomEntry"));

type Render = (actions: PageActions, view: ViewState) => ReactElement;

/** Each view has a page of its own, even where several share a component: no exercise stays under another's title. */
const show = <Props extends object>(page: LazyPage<Props>, props: Props, key: string): ReactElement =>
  createElement<Props>(page.getComponent() as ComponentType<Props>, { key, ...props });

const navigates =
  (page: LazyPage<Pick<PageActions, "onNavigate">>): Render =>
  ({ onNavigate }, view) =>
    show(page, { onNavigate }, view);

/** An area's menu, which opens the view's training at once if it has it. */
const inMenu =
  (menu: LazyPage<{ onBack: () => void; initialView?: ViewState }>): Render =>
  ({ onBack }, view) =>
    show(menu, { onBack, initialView: view }, view);

/**
 * Partial, because a view without an entry is looked up among the training pages. An entry here
 * wins over a training page of the same name.
 */
const ROUTES: Partial<Record<ViewState, Render>> = {
  DASHBOARD: navigates(home),
  AI_THERAPIST: (_actions, view) => show(practiceReport, {}, view),
  FAMILY_DASHBOARD: (_actions, view) => show(family, {}, view),
  CLOUD_TRAINING_ROOM: ({ onBack }, view) => show(cloudRoom, { onBack }, view),
  PERSONAL_INFO: (_actions, view) => show(personalInfo, {}, view),
  // Three views share this component but pass their own names as keys. Going from
  // THERAPIST_DASHBOARD to THERAPIST_PATIENTS therefore unmounts the page and loses its local
  // state.
  THERAPIST_DASHBOARD: (_actions, view) => show(guideWorkspace, {}, view),
  THERAPIST_PATIENTS: (_actions, view) => show(guideWorkspace, {}, view),
  THERAPIST_PATIENT_DETAIL: (_actions, view) => show(guideWorkspace, {}, view),
  ACCESS_CENTER: (_actions, view) => show(accessCenter, {}, view),
  ADMIN_DASHBOARD: (_actions, view) => show(adminDashboard, {}, view),
  ADMIN_USERS: (_actions, view) => show(adminDashboard, {}, view),
  ADMIN_CODES: (_actions, view) => show(adminDashboard, {}, view),
  ASSESSMENT: ({ onBack }, view) => show(assessment, { onBack }, view),
  LISTENING_WORD: inMenu(listening),
  LISTENING_SEMANTIC: inMenu(listening),
  LISTENING_SENTENCE: inMenu(listening),
  LISTENING_FUNCTIONAL: inMenu(listening),
  EXPRESSION_INTENT: inMenu(expression),
  EXPRESSION_NAMING: inMenu(expression),
  EXPRESSION_FILL_BLANK: inMenu(expression),
  EXPRESSION_SENTENCE: inMenu(expression),
  EXPRESSION_STRUCTURE: inMenu(expression),
  EXPRESSION_FUNCTIONAL: inMenu(expression),
  READING_WORD: inMenu(reading),
  READING_WORD_FORM: inMenu(reading),
  READING_SENTENCE: inMenu(reading),
  READING_PARAGRAPH: inMenu(reading),
  READING_FUNCTIONAL: inMenu(reading),
  READING_FUNCTIONAL_LIFE: inMenu(reading),
};

/** The page of a view, or null for a view without one. */
export function renderPage(view: ViewState, actions: PageActions): ReactElement | null {
  const render = ROUTES[view];
  if (render) return render(actions, view);
  // The cast only satisfies the type: a view that is no training finds undefined here, which
  // becomes null.
  const training = TRAINING_PAGES[view as TrainingId];
  if (!training) return null;
  const { page, props, keepsState } = training;
  // `onBack` comes after the spread, so it replaces one in `props`. Views with `keepsState` share
  // one key: React then keeps the state when going between two of them that use the same
  // component, while other trainings start afresh under their view's name.
  return show(page, { ...props, onBack: actions.onBack }, keepsState ? "shared" : view);
}

/**
 * Goes by the view's name alone: READING_PARAGRAPH matches, while AAC_BOARD doesn't and falls into
 * the second batch.
 */
const opensEarly = (view: string) => /^(EXPRESSION|LISTENING|READING)_/.test(view);
const trainings = Object.entries(TRAINING_PAGES).map(([view, { page }]) => ({
  page,
  isEarly: opensEarly(view),
}));

/** On a phone the trainings load while nothing else happens, so that the first one opens at once. */
export const PRELOAD_BATCHES: readonly (readonly Pick<LazyPage, "preload">[])[] = [
  [expression, listening, reading, ...trainings.filter(({ isEarly }) => isEarly).map(({ page }) => page)],
  trainings.filter(({ isEarly }) => !isEarly).map(({ page }) => page),
];
