import type { ViewState } from "../../src/core";
import { button, openFromMenu, openMenu, press, stringsOf, visit, visitAsNewcomer } from "./journey";
import type { Tour } from "./tour";
import { choose, order, showDescription, showTraining, showWriting, speak } from "./trainingScreens";

const showGuest: Tour = async (application, lang, look) => {
  const page = await visit(application, { lang });
  const strings = stringsOf(lang);
  await page.getByRole("heading", { name: strings.welcomeGuest }).waitFor();
  await look("guest home", page);
  await openMenu(page);
  await look("guest menu", page);
  await openFromMenu(page, "AI_THERAPIST");
  await page.getByRole("dialog").waitFor();
  await look("account prompt", page);
  await press(page.getByRole("dialog").getByRole("button").last());
  await page.getByRole("heading", { name: strings.welcomeBack }).waitFor();
  await look("sign-in", page);
  await press(button(page, strings.forgotPwdQ));
  await look("password reset", page);
  await press(button(page, strings.backToLogin));
  await press(button(page, strings.noAccountQ));
  await look("sign-up", page);
  await page.goto(`${application.server.origin}/legal/privacy`);
  await page.getByRole("heading", { level: 1 }).waitFor();
  await look("legal page", page);
};

const showLearner: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  const strings = stringsOf(lang);
  await page.getByRole("progressbar").waitFor();
  await look("home with a plan", page);
  await press(button(page, /句子[构構]造/));
  await page.getByRole("heading", { level: 1 }).waitFor();
  await look("trainings of an area", page);
  await openMenu(page);
  await press(page.getByRole("navigation").getByRole("button", { name: strings.expression }).first());
  await look("menu", page);
  await openFromMenu(page, "PERSONAL_INFO");
  await page.getByRole("heading", { name: strings.personalProfile }).waitFor();
  await look("profile", page);
  await press(button(page, strings.editProfile));
  await look("profile form", page);
  await press(button(page, strings.changePassword));
  await look("password form", page);
};

const showHomeWithoutPlan: Tour = async (application, lang, look) => {
  const page = await visit(application, { lang, as: application.server.accounts.learner });
  await button(page, stringsOf(lang).aiAdvice).waitFor();
  await look("home without a plan", page);
};

/** Tasks of old plans, whose trainings have become parts of others, open the menu of their area. */
const showReadingMenu: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  await press(button(page, /句子阅读/));
  await page.getByRole("heading", { level: 1 }).waitFor();
  await look("reading trainings", page);
};

/** The walk that comes past each view. One with a page, but without a row here, fails the test of the screens. */
export const TOURS: Readonly<Partial<Record<ViewState, Tour>>> = {
  DASHBOARD: showHomeWithoutPlan,
  PERSONAL_INFO: showLearner,
  EXPRESSION_SENTENCE: showLearner,
  EXPRESSION_FILL_BLANK: showLearner,
  READING_SENTENCE: showReadingMenu,
  READING_FUNCTIONAL: showReadingMenu,
  LISTENING_WORD: showTraining("LISTENING_WORD", choose),
  LISTENING_SEMANTIC: showTraining("LISTENING_SEMANTIC", choose),
  LISTENING_SENTENCE: showTraining("LISTENING_SENTENCE", choose),
  LISTENING_FUNCTIONAL: showTraining("LISTENING_FUNCTIONAL", choose),
  READING_WORD_FORM: showTraining("READING_WORD_FORM", choose),
  READING_WORD: showTraining("READING_WORD", choose),
  READING_PARAGRAPH: showTraining("READING_PARAGRAPH", choose),
  READING_FUNCTIONAL_LIFE: showTraining("READING_FUNCTIONAL_LIFE", choose),
  EXPRESSION_NAMING: showTraining("EXPRESSION_NAMING", speak),
  EXPRESSION_INTENT: showTraining("EXPRESSION_INTENT", speak),
  EXPRESSION_STRUCTURE: showTraining("EXPRESSION_STRUCTURE", order),
  EXPRESSION_FUNCTIONAL: showDescription,
  WRITING_COPY: showWriting,
  WRITING_DICTATION: showWriting,
  WRITING_FREE: showWriting,
};

/** Walks that together come past every kind of screen. */
export const ALL_TOURS: readonly Tour[] = [showGuest, ...new Set(Object.values(TOURS))];
