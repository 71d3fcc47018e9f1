import { rm } from "node:fs/promises";
import type { Browser, Locator, Page } from "playwright-core";
import { startTestServer, type TestServer } from "../../server/testing";
import { getTrainingContent } from "../../src/content";
import {
  getLocaleForTrainingLanguage,
  getTrainingName,
  getUiStrings,
  isTrainingId,
  type TrainingId,
  type TrainingLanguage,
  type ViewState,
} from "../../src/core";
import { newcomer, openDevice } from "../devices/device";
import { launchChromium, openPage } from "./browser";
import { copyBuiltApplication } from "./builtApplication";
import { type ScriptedServices, startScriptedServices } from "./services";

/** The whole application: its server with a fresh database, the services behind it, and a browser. */
export interface Application {
  server: TestServer;
  services: ScriptedServices;
  browser: Browser;
  stop(): Promise<void>;
}

export async function startApplication(): Promise<Application> {
  const dist = await copyBuiltApplication();
  const services = await startScriptedServices();
  services.set("/api/ai/asr", { body: (request: { said?: string }) => ({ text: request.said }) });
  const [server, browser] = await Promise.all([
    startTestServer({ serveDist: dist, env: { SERVICES_ORIGIN: services.origin } }),
    launchChromium(),
  ]);
  const stop = async () => {
    await browser.close();
    await server.stop();
    await services.stop();
    await rm(dist, { recursive: true, force: true });
  };
  return { server, services, browser, stop };
}

interface Visit {
  lang?: TrainingLanguage;
  /** An account of the server; without one the visitor is a guest. */
  as?: { username: string; password: string };
  viewport?: { width: number; height: number };
  storage?: Record<string, string>;
  /** Never touches the screen: finds every control by Tab and presses it by Enter. */
  byKeyboard?: boolean;
  /** Presses come at once, and none too soon after another. For those who only want to get somewhere. */
  byScript?: boolean;
}

/** Where a device remembers that it has shown the notice on AI-generated content, which closes by itself. */
export const NOTICE_KEY = "aphasia-app-ai-output-notice:v2";

/** Opens the application as somebody who has used it before on this device. Questions are answered with yes. */
export async function visit({ server, browser }: Application, options: Visit = {}): Promise<Page> {
  const { lang = "mandarin", as, viewport } = options;
  const uiLanguage = getLocaleForTrainingLanguage(lang);
  const storage: Record<string, string> = {
    aphasia_lang_preference: JSON.stringify({ trainingLanguage: lang, uiLanguage }),
    [NOTICE_KEY]: "shown",
    ...(as && (await signIn(server, as))),
    ...options.storage,
  };
  const page = await openPage(browser, server.origin, { viewport, storage });
  if (options.byKeyboard) keyboardPages.add(page);
  if (options.byScript) scriptedPages.add(page);
  page.on("dialog", (dialog) => dialog.accept());
  // The fake microphone says no words, so they travel beside its recording, to a recognizer that reads them off.
  await page.route("**/api/ai/asr", (route) => {
    const postData = { ...route.request().postDataJSON(), said: said.get(page) };
    return route.continue({ postData });
  });
  return page;
}

/** Somebody new in the application. `levels`: what they have reached, by the name under which it is remembered. */
export async function visitAsNewcomer(
  application: Application,
  { levels = {}, ...options }: Omit<Visit, "as" | "storage"> & { levels?: Record<string, number> } = {},
) {
  const { server } = application;
  const learner = newcomer("learner");
  await openDevice(server).registerUser(learner);
  const toEntry = ([name, level]: [string, number]) => [
    `aphasia_adaptive_level_${learner.username}_${name}`,
    JSON.stringify({ level }),
  ];
  const storage = Object.fromEntries(Object.entries(levels).map(toEntry));
  await planToday(server, learner.username);
  const page = await visit(application, { ...options, as: learner, storage });
  /** Their history, as the database keeps it. */
  const readSessions = () =>
    server.sql(
      `select module, difficulty_level::int as level, details from aphasia_training_history
       where user_id = (select id from profiles where username = $1)`,
      [learner.username],
    );
  /** The tasks of today's plan that are done. */
  const readTicked = () =>
    server
      .sql(
        `select task->>'gameId' as view from aphasia_training_plans, jsonb_array_elements(plan_data->'0') task
         where user_id = (select id from profiles where username = $1) and task->>'status' = 'completed'`,
        [learner.username],
      )
      .then((tasks) => (tasks as { view: string }[]).map(({ view }) => view));
  /** Their assessments, likewise. */
  const readAssessments = () =>
    server.sql(
      `select assessment_data as result from aphasia_assessment_records
       where user_id = (select id from profiles where username = $1)`,
      [learner.username],
    );
  return { page, readSessions, readTicked, readAssessments };
}

/** What no training of today is called any more. */
const OLD_TASKS = { READING_SENTENCE: "句子阅读", READING_FUNCTIONAL: "功能阅读" };

const PLANNED: readonly (TrainingId | keyof typeof OLD_TASKS)[] = [
  "EXPRESSION_NAMING",
  "EXPRESSION_INTENT",
  "EXPRESSION_STRUCTURE",
  "EXPRESSION_FUNCTIONAL",
  "LISTENING_WORD",
  "LISTENING_SEMANTIC",
  "LISTENING_SENTENCE",
  "LISTENING_FUNCTIONAL",
  "EXPRESSION_SENTENCE",
  "EXPRESSION_FILL_BLANK",
  "READING_SENTENCE",
  "READING_FUNCTIONAL",
  "LISTENING_SOUND_DISCRIMINATION",
  "EXPRESSION_NUMBER_PRACTICE",
  "WRITING_CLOZE",
  "READING_WORD_FORM",
  "READING_WORD",
  "READING_PARAGRAPH",
  "READING_FUNCTIONAL_LIFE",
  "WRITING_COPY",
  "WRITING_DICTATION",
  "SPEECH_SYLLABLE",
  "SPEECH_ORAL_MOTOR",
  "SPEECH_TONE",
  "SPEECH_TONGUE_TWISTER",
  "AAC_BOARD",
  "AAC_SCENARIO",
  "MUSIC_RAS",
  "MUSIC_MIT",
  "MUSIC_CREATION",
  "STORY",
];

/** A plan whose first day is today, with a task for most trainings and some that open menus of them. */
async function planToday({ sql }: TestServer, username: string): Promise<void> {
  const tasks = PLANNED.map((gameId) => ({
    id: crypto.randomUUID(),
    gameId,
    name: isTrainingId(gameId) ? getTrainingName(gameId, "mandarin") : OLD_TASKS[gameId],
    difficulty: 1,
    duration: 10,
    priority: 1,
    status: "pending",
  }));
  await sql(
    `insert into aphasia_training_plans (user_id, week_start, plan_data, approval_status)
     select id, current_date, $2::jsonb, 'auto_approved' from profiles where username = $1`,
    [username, JSON.stringify({ 0: tasks })],
  );
}

/** What a device keeps after a sign-in. */
async function signIn(server: TestServer, as: NonNullable<Visit["as"]>): Promise<Record<string, string>> {
  const { loginUser, store } = openDevice(server);
  const { success, message } = await loginUser(as.username, as.password);
  if (!success) throw new Error(`${as.username} can't sign in: ${message}`);
  const keys = Array.from({ length: store.length }, (_, index) => store.key(index)!);
  return Object.fromEntries(keys.map((key) => [key, store.getItem(key)!]));
}

/** Of two quick presses the application takes only the first: a shaking hand means one. */
const PRESS_PAUSE_MS = 620;
const lastPresses = new WeakMap<Page, number>();
const keyboardPages = new WeakSet<Page>();
const scriptedPages = new WeakSet<Page>();

/** Presses a control as a calm hand does. `timeout`: for one that may go away by itself. */
export async function press(control: Locator, timeout?: number): Promise<void> {
  const page = control.page();
  await control.waitFor({ timeout });
  if (scriptedPages.has(page)) {
    const ready = page.locator(":not(:disabled, [aria-disabled=true])");
    return control.and(ready).dispatchEvent("click", {}, { timeout });
  }
  const pause = (lastPresses.get(page) ?? 0) + PRESS_PAUSE_MS - Date.now();
  if (pause > 0) await page.waitForTimeout(pause);
  try {
    if (keyboardPages.has(page)) await pressByKeyboard(control);
    else await control.click({ timeout });
  } finally {
    // One that came too late may still have been heard.
    lastPresses.set(page, Date.now());
  }
}

async function pressByKeyboard(control: Locator): Promise<void> {
  const { keyboard } = control.page();
  const hasFocus = () => control.evaluate((element) => element === document.activeElement);
  for (let steps = 0; !(await hasFocus()); steps++) {
    if (steps > 80) throw new Error(`The Tab key never reaches ${control}`);
    await keyboard.press("Tab");
  }
  await keyboard.press("Enter");
}

export const button = (page: Page, name: string | RegExp): Locator =>
  page.getByRole("button", typeof name === "string" ? { name, exact: true } : { name });

/** Looks at a page again that was in the background: it asks for news then. */
export const lookAgain = (page: Page): Promise<unknown> =>
  page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));

export const stringsOf = (lang: TrainingLanguage) => getUiStrings(getLocaleForTrainingLanguage(lang));

const menuButton = (page: Page) => button(page, /^打开导航菜单$|^打開導航選單$/);

export async function openMenu(page: Page): Promise<void> {
  await press(menuButton(page));
  // It takes the focus as soon as it is open; an entry pressed before that would be too early for any hand.
  await page.locator("[data-aphasia-sidebar-expanded=true] :focus").waitFor();
}

/** Opens a page from the menu, which looking around may have closed. */
export async function openFromMenu(page: Page, view: ViewState): Promise<void> {
  const entry = page.getByTestId(`nav-${view}`);
  if (!(await entry.isVisible())) await openMenu(page);
  await press(entry);
}

/** Opens a training from the sidebar. */
export async function chooseTraining(page: Page, view: ViewState): Promise<void> {
  const sidebar = page.getByRole("navigation");
  const entry = page.getByTestId(`nav-${view}`);
  const menu = menuButton(page);
  await menu.or(sidebar).filter({ visible: true }).first().waitFor();
  if (await menu.isVisible()) await openMenu(page);
  const area = view.slice(0, view.indexOf("_"));
  if (!(await entry.isVisible())) await press(sidebar.getByRole("button", { name: AREAS[area] }));
  await press(entry);
}

/** Opens a training from the sidebar and starts it. `atWelcome`: what to do before. */
export async function openTraining(
  page: Page,
  view: ViewState,
  atWelcome?: () => Promise<void>,
): Promise<void> {
  await chooseTraining(page, view);
  const start = button(page, /^开始训练$|^開始訓練$/);
  if (atWelcome) await start.waitFor().then(atWelcome);
  await press(start);
}

const AREAS: Record<string, RegExp> = {
  LISTENING: /^听理解训练|^聽理解訓練/,
  EXPRESSION: /^表达训练|^表達訓練/,
  READING: /^阅读理解训练|^閱讀理解訓練/,
  WRITING: /^书写表达训练|^書寫表達訓練/,
  SPEECH: /^构音与语音训练|^構音與語音訓練/,
  AAC: /^功能性交际训练|^功能性交際訓練/,
  MUSIC: /^音乐节律练习|^音樂節律練習/,
};

/** What the page has the cloud voice say from now on, oldest first. */
export function listenTo(page: Page): string[] {
  const spoken: string[] = [];
  page.on("request", (request) => {
    if (request.url().endsWith("/api/ai/tts")) spoken.push(request.postDataJSON().text);
  });
  return spoken;
}

const said = new WeakMap<Page, string>();

/** The words that the recognizer will hear in what this page records from now on. */
export const say = (page: Page, words: string) => said.set(page, words);

/** Says something into the microphone and hands it in. `lookAt` sees what comes between. */
export async function recordAnswer(
  page: Page,
  words: string,
  lookAt?: (state: "recording" | "recorded") => Promise<void>,
): Promise<void> {
  say(page, words);
  await press(button(page, /^点击(录音|麦克风)|^點擊(錄音|麥克風)/));
  const stop = button(page, /[点點][击擊]停止$/);
  await stop.waitFor();
  await lookAt?.("recording");
  // What is shorter than half a second counts as no answer, and a busy machine begins late.
  await page.waitForTimeout(1000);
  await press(stop);
  const submit = button(page, "提交");
  await submit.waitFor();
  await lookAt?.("recorded");
  await press(submit);
  await page.locator("[aria-busy=true]").filter({ hasText: "提交" }).waitFor({ state: "hidden" });
  // It may begin very late. Then one speaks again, as everybody would.
  if (!(await page.getByText(/^(录音时间太短|錄音時間太短)/).isVisible())) return;
  await press(button(page, /^重[录錄]$/));
  await recordAnswer(page, words);
}

/** Listens to the word that stands above the pictures, and taps its picture. */
export async function findWord(page: Page, lang: TrainingLanguage, place: number): Promise<void> {
  await page.getByText(`${place}/5`).waitFor();
  const question = await page.getByRole("heading", { name: /「.+」/ }).innerText();
  const word = /「(.+)」/.exec(question)![1]!;
  const entries = getTrainingContent("listening_word", 1, lang);
  const { concept } = entries.find(({ lexical }) => lexical.word === word)!;
  const picture = page.locator(`img[src$="${concept.imageUrl.replace("/images", "")}"]`);
  await press(button(page, /^(图片|圖片) \d$/).filter({ has: picture }));
}
