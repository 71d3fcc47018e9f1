/*
 * Walks browser pages through the application's views and hands each screen, with a name, to the
 * look function of the caller. TOURS ties a view to the tour that comes past it, and tourScreens
 * lets several learners take these tours from one shared queue, while workspaces, the guest and
 * the home without a plan have pages of their own. Tours follow one another on the same page, so
 * each has to find its way from wherever the one before it ended. The names given to look matter,
 * as testScreens chooses sizes and checks by them.
 */
import type { Page } from "playwright-core";
import type { TrainingLanguage, ViewState } from "../../src/core";
import { choose, order, showTraining, speak, write } from "./guidedScreens";
import {
  type Application,
  button,
  NOTICE_KEY,
  openFromMenu,
  openMenu,
  press,
  stringsOf,
  visit,
  visitAsNewcomer,
} from "./journey";
import { showOpened } from "./openedScreens";
import {
  showBoard,
  showDescription,
  showDialogue,
  showMouthExercises,
  showMusic,
  showStory,
  showWriting,
} from "./otherScreens";
import { silentWav } from "./services";
import type { Tour } from "./tour";
import { WORKSPACES } from "./workspaceScreens";

const showGuest: Tour = async ({ application, lang, page, look }) => {
  const strings = stringsOf(lang);
  await page.getByRole("heading", { name: strings.welcomeGuest }).waitFor();
  await look("guest home");
  await openMenu(page);
  await look("guest menu");
  await openFromMenu(page, "AI_THERAPIST");
  await page.getByRole("dialog").waitFor();
  await look("account prompt");
  // The button is found by its place: the last one in the dialog has to lead to the sign-in form
  // awaited next.
  await press(page.getByRole("dialog").getByRole("button").last());
  await page.getByRole("heading", { name: strings.welcomeBack }).waitFor();
  await look("sign-in");
  await press(button(page, strings.forgotPwdQ));
  await look("password reset");
  await press(button(page, strings.backToLogin));
  await press(button(page, strings.noAccountQ));
  await look("sign-up");
  await page.goto(`${application.server.origin}/legal/privacy`);
  await page.getByRole("heading", { level: 1 }).waitFor();
  await look("legal page");
};

const showHomeWithoutPlan: Tour = async ({ lang, page, look }) => {
  await button(page, stringsOf(lang).aiAdvice).waitFor();
  await look("home without a plan");
};

const showHome: Tour = async ({ lang, page, look }) => {
  await openFromMenu(page, "DASHBOARD");
  await page.getByRole("progressbar").waitFor();
  await look("home with a plan");
  await openMenu(page);
  // The name also matches buttons that merely contain it, and Playwright refuses to press when
  // several match, hence the first.
  await press(
    page
      .getByRole("navigation")
      .getByRole("button", { name: stringsOf(lang).expression })
      .first(),
  );
  await look("menu");
};

/** A task of an old plan, whose training has become a part of others, opens the menu of their area. */
const showMenuOf =
  (task: RegExp): Tour =>
  async ({ page, look }) => {
    await openFromMenu(page, "DASHBOARD");
    await press(button(page, task));
    await page.getByRole("heading", { level: 1 }).waitFor();
    // The pattern is part of the name, so that the menus can be told apart in a report: /功能阅读/
    // gives “trainings beside 功能阅读”.
    await look(`trainings beside ${task.source}`);
  };

const showProfile: Tour = async ({ lang, page, look }) => {
  const strings = stringsOf(lang);
  await openFromMenu(page, "PERSONAL_INFO");
  await page.getByRole("heading", { name: strings.personalProfile }).waitFor();
  await look("profile");
  await press(button(page, strings.editProfile));
  await look("profile form");
  await press(button(page, strings.changePassword));
  await look("password form");
  await press(page.getByText(strings.medicalArchives, { exact: true }));
  await look("practice background");
  // The services say nothing of use here, so the file stays to be sent again.
  await page.locator("input[type=file]").setInputFiles({
    name: "評估.pdf",
    mimeType: "application/pdf",
    buffer: Buffer.from("%PDF-1.7"),
  });
  // The button to try again appears once the reading has failed, so the look doesn't come while
  // the file is still on its way.
  await button(page, strings.retry).waitFor();
  await look("unread document");
  await press(page.getByText(strings.assessmentRecords, { exact: true }));
  await press(button(page, strings.pasteText));
  await look("assessments");
};

const showAssessment: Tour = async ({ page, look }) => {
  await openFromMenu(page, "ASSESSMENT");
  // Matches the whole name in either script, so the tour needs no strings of the language here.
  const start = button(page, /^(开始评估|開始評估)$/);
  await start.waitFor();
  await look("assessment");
  await press(start);
  // The word “asking” after a space makes findFaults treat this screen as an exercise, which adds
  // the sizes kept for exercises and the search for unseen parts.
  await look("assessment asking");
};

const showReport: Tour = async ({ lang, page, look }) => {
  await openFromMenu(page, "AI_THERAPIST");
  await button(page, stringsOf(lang).retry).waitFor();
  await look("practice report that could not be written");
};

/** The walk that comes past each view. One with a page, but without a row here, fails the test of the screens. */
export const TOURS: Readonly<Partial<Record<ViewState, Tour>>> = {
  // The longest first.
  WRITING_COPY: showWriting,
  WRITING_DICTATION: showWriting,
  WRITING_FREE: showWriting,
  EXPRESSION_FUNCTIONAL: showDescription,
  MUSIC_RAS: showMusic,
  MUSIC_MIT: showMusic,
  MUSIC_CREATION: showMusic,
  EXPRESSION_NAMING: showTraining("EXPRESSION_NAMING", speak),
  EXPRESSION_INTENT: showTraining("EXPRESSION_INTENT", speak),
  EXPRESSION_STRUCTURE: showTraining("EXPRESSION_STRUCTURE", order),
  EXPRESSION_NUMBER_PRACTICE: showTraining("EXPRESSION_NUMBER_PRACTICE", speak),
  EXPRESSION_PHRASE_PRACTICE: showTraining("EXPRESSION_PHRASE_PRACTICE", speak),
  SPEECH_PHONEME: showTraining("SPEECH_PHONEME", speak),
  SPEECH_SYLLABLE: showTraining("SPEECH_SYLLABLE", speak),
  SPEECH_TONE: showTraining("SPEECH_TONE", speak),
  SPEECH_TONGUE_TWISTER: showTraining("SPEECH_TONGUE_TWISTER", speak),
  SPECIAL_POEM_READING: showTraining("SPECIAL_POEM_READING", speak),
  WRITING_CATEGORY_COPY: showTraining("WRITING_CATEGORY_COPY", write),
  WRITING_CLOZE: showTraining("WRITING_CLOZE", write),
  WRITING_SENTENCE_IMITATION: showTraining("WRITING_SENTENCE_IMITATION", write),
  LISTENING_SOUND_DISCRIMINATION: showTraining("LISTENING_SOUND_DISCRIMINATION", choose),
  LISTENING_SPEECH_DISCRIMINATION: showTraining("LISTENING_SPEECH_DISCRIMINATION", choose),
  LISTENING_WORD: showTraining("LISTENING_WORD", choose),
  LISTENING_SEMANTIC: showTraining("LISTENING_SEMANTIC", choose),
  LISTENING_SENTENCE: showTraining("LISTENING_SENTENCE", choose),
  LISTENING_FUNCTIONAL: showTraining("LISTENING_FUNCTIONAL", choose),
  READING_WORD_FORM: showTraining("READING_WORD_FORM", choose),
  READING_WORD: showTraining("READING_WORD", choose),
  READING_PARAGRAPH: showTraining("READING_PARAGRAPH", choose),
  READING_FUNCTIONAL_LIFE: showTraining("READING_FUNCTIONAL_LIFE", choose),
  READING_SEMANTIC_PRACTICE: showTraining("READING_SEMANTIC_PRACTICE", choose),
  READING_SENTENCE_PRACTICE: showTraining("READING_SENTENCE_PRACTICE", choose),
  STORY: showStory,
  AAC_BOARD: showBoard,
  AAC_SCENARIO: showDialogue,
  SPEECH_ORAL_MOTOR: showMouthExercises,
  ASSESSMENT: showAssessment,
  PERSONAL_INFO: showProfile,
  AI_THERAPIST: showReport,
  DASHBOARD: showHome,
  EXPRESSION_SENTENCE: showMenuOf(/句子[构構]造/),
  EXPRESSION_FILL_BLANK: showMenuOf(/[词詞][语語]填空/),
  READING_SENTENCE: showMenuOf(/句子阅读/),
  READING_FUNCTIONAL: showMenuOf(/功能阅读/),
};

/**
 * The set drops rows that share one function: the three writing views give a single walk, and so
 * do the three of music. It keeps the order of the table, so the longest still come first, after
 * showOpened, which has no row.
 */
export const ALL_TOURS: readonly Tour[] = [showOpened, ...new Set(Object.values(TOURS))];

/** Views that the tours come past. */
export const SEEN_VIEWS: readonly string[] = [
  ...Object.keys(TOURS),
  ...WORKSPACES.flatMap(({ views }) => views),
];

/** The same exercises every time: what fits today fits tomorrow. */
const fixChance = (page: Page) =>
  page.evaluate(() => {
    // A draw from five entries by Math.floor(Math.random() * 5) now gives index 2 each time. This
    // holds for the loaded document only; a full reload brings the real function back.
    Math.random = () => 0.4;
  });

/** So many learners share the tours out among themselves; more would only be in each other's way. */
const LEARNERS = 5;

/** Comes past every kind of screen. */
export async function tourScreens(
  application: Application,
  lang: TrainingLanguage,
  look: (screen: string, page: Page) => Promise<void>,
  tours = ALL_TOURS,
): Promise<void> {
  const options = { lang, byScript: true };
  const see = async (page: Page, tour: Tour) => {
    let lastSeen = "its beginning";
    const lookAt = async (screen: string, shown = page) => {
      // Noted before the look, so an error thrown by the look itself also names this screen.
      lastSeen = screen;
      await look(screen, shown);
    };
    await tour({ application, lang, page, look: lookAt }).catch((cause) => {
      throw new Error(`The tour stopped after “${lastSeen}”: ${cause.message}`, { cause });
    });
  };
  // A copy, because the learners empty it and the default list has to stay whole for the next
  // call.
  const open = [...tours];
  const walk = async () => {
    const { page } = await visitAsNewcomer(application, options);
    await fixChance(page);
    // The everyday sounds aren't part of the build. Without them an exercise is held back.
    await page.route("**/sounds/environment/*", async (route) => route.fulfill({ body: await silentWav() }));
    // Taking a tour has no await between the check and the removal, so no two learners get the
    // same one. Whoever finishes early takes the next, and a learner stops when the queue is
    // empty.
    for (let tour = open.shift(); tour; tour = open.shift()) await see(page, tour);
  };
  const { learner } = application.server.accounts;
  // Guests are those who may never have seen the application.
  const guest = { ...options, storage: { [NOTICE_KEY]: "" } };
  const walkWorkspaces = async () => {
    for (const { prepare, tour } of WORKSPACES) {
      // Each workspace gets a visitor of its own, whom prepare sets up before the page is opened.
      // They go one after another, and closing the context keeps finished pages from piling up.
      const page = await visit(application, { ...options, as: await prepare(application) });
      await fixChance(page);
      await see(page, tour);
      await page.context().close();
    }
  };
  // Up to eight pages are at work at once: one for the workspaces, five learners, the guest and
  // the learner without a plan. The tours parameter narrows only what the five do; the others run
  // in any case. The first tour to fail rejects the whole.
  await Promise.all([
    walkWorkspaces(),
    ...Array.from({ length: LEARNERS }, walk),
    visit(application, guest).then((page) => see(page, showGuest)),
    visit(application, { ...options, as: learner }).then((page) => see(page, showHomeWithoutPlan)),
  ]);
}
