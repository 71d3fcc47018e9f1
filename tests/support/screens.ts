import type { Locator, Page } from "playwright-core";
import { newcomer, openDevice } from "../../server/tests-core/device";
import type { TrainingLanguage, ViewState } from "../../src/core";
import {
  type Application,
  button,
  chooseTraining,
  openFromMenu,
  openMenu,
  openTraining,
  press,
  recordAnswer,
  say,
  stringsOf,
  visit,
  visitAsNewcomer,
} from "./journey";

/** Looks at what is on the screen. */
export type Look = (screen: string, page: Page) => Promise<void>;

type Tour = (application: Application, lang: TrainingLanguage, look: Look) => Promise<void>;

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

const showAccounts: Tour = async (application, lang, look) => {
  const { server } = application;
  const person = newcomer("forgetful");
  const device = openDevice(server);
  await device.registerUser(person);
  await device.submitPasswordResetRequest(person.username, person.idNumber);
  const page = await visit(application, { lang, as: server.accounts.admin });
  await page.goto(`${server.origin}/access`);
  const tabs = page.getByRole("tab");
  await tabs.first().waitFor();
  for (const tab of await tabs.all()) {
    await press(tab);
    await look(`access center, ${await tab.innerText()}`, page);
  }
  await press(button(page, "重置密码").first());
  await look("new password", page);

  await page.goto(`${server.origin}/register`);
  await button(page, "注册").waitFor();
  await look("registration", page);
  await press(button(page, "隐私政策"));
  await look("registration notice", page);
};

const showLearner: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  const strings = stringsOf(lang);
  await page.getByRole("progressbar").waitFor();
  await look("home with a plan", page);
  await press(button(page, /EXPRESSION_SENTENCE|句子構造/));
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
  await press(page.getByText(strings.medicalArchives, { exact: true }));
  await look("practice background", page);
  // The services say nothing of use here, so the file stays to be sent again.
  await page.locator("input[type=file]").setInputFiles({
    name: "評估.pdf",
    mimeType: "application/pdf",
    buffer: Buffer.from("%PDF-1.7"),
  });
  await button(page, strings.retry).waitFor();
  await look("unread document", page);
  await press(page.getByText(strings.assessmentRecords, { exact: true }));
  await press(button(page, strings.pasteText));
  await look("assessments", page);
};

const showFamily: Tour = async (application, lang, look) => {
  const { server } = application;
  const learner = openDevice(server);
  await learner.registerUser(newcomer("mother"));
  const { id } = learner.getCurrentUser()!;
  const { code } = await learner.createFamilyRegistrationCode(id);
  const daughter = newcomer("daughter");
  await openDevice(server).registerUser(daughter, code);
  const page = await visit(application, { lang, as: daughter });
  await page.getByText("暂无训练记录").waitFor();
  await look("family without records", page);
  const errors = ["phonemic", "semantic", "no_response"];
  await learner.saveRecord({
    module: "图片命名",
    totalScore: 72,
    accuracy: 70,
    fluency: 68,
    completeness: 80,
    items: errors.map((errorType) => ({ word: "苹果", pinyin: "píng guǒ", score: 0, errorType })),
    durationSeconds: 780,
    difficultyLevel: 2,
  });
  await page.reload();
  await page.getByText("72分").waitFor();
  await look("family", page);
};

const showHomeWithoutPlan: Tour = async (application, lang, look) => {
  const page = await visit(application, { lang, as: application.server.accounts.learner });
  await button(page, stringsOf(lang).aiAdvice).waitFor();
  await look("home without a plan", page);
  await openFromMenu(page, "ASSESSMENT");
  const start = button(page, /^(开始评估|開始評估)$/);
  await start.waitFor();
  await look("assessment", page);
  await press(start);
  await look("assessment item", page);
  // On the same page: another visitor at the same time would slow down all the others.
  await openTraining(page, "SPEECH_TONE");
  await look("tone", page);
  await openTraining(page, "AAC_SCENARIO");
  await press(button(page, /^[开開]始[对對][话話]$/));
  await page.getByRole("textbox").fill("要");
  await press(button(page, /^[发發]送/));
  await page.getByText(/^抱歉/).waitFor();
  await look("dialogue without a partner", page);
  await press(button(page, /^[挂掛][断斷]/));
  await button(page, /^再[评評]一次$/).waitFor();
  await look("dialogue without a judge", page);
  await openTraining(page, "SPEECH_ORAL_MOTOR");
  await look("mouth exercises", page);
  await press(button(page, /嘟嘴/));
  await look("one mouth exercise", page);
};

const choose = async (page: Page) => {
  const main = page.getByRole("main");
  // It comes with the answers: before them, the last button is the one that pauses.
  await main.getByText(/^(播放语音|播放語音|再听一次|再聽一次)$/).waitFor();
  await press(main.getByRole("button").last());
};
const speak = (page: Page) => recordAnswer(page, "不知道");

/** Gives an answer, most likely a wrong one. */
const ANSWERS: Partial<Record<ViewState, (page: Page) => Promise<void>>> = {
  LISTENING_WORD: choose,
  LISTENING_SEMANTIC: choose,
  LISTENING_SENTENCE: choose,
  LISTENING_FUNCTIONAL: choose,
  READING_FUNCTIONAL_LIFE: (page) => press(button(page, /^B/)),
  EXPRESSION_NAMING: speak,
  EXPRESSION_INTENT: speak,
  EXPRESSION_STRUCTURE: async (page) => {
    await press(page.getByRole("main").locator("button.text-prompt:enabled").first());
    const record = button(page, /^点击录音|^點擊錄音/);
    // Should the press have been lost, the next round begins anew.
    const isChosen = record.or(next(page)).first().waitFor({ timeout: 15_000 });
    await isChosen.catch(() => {});
    if (await record.isVisible()) await speak(page);
  },
};
const next = (page: Page) => button(page, /^下一[题題] →$/);

/** After a right answer the feedback makes way by itself, perhaps under the finger. */
async function leaveFeedback(page: Page, following: Locator) {
  while (!(await following.isVisible())) await press(next(page), 500).catch(() => {});
}

const showTraining =
  (view: ViewState): Tour =>
  async (application, lang, look) => {
    const { page } = await visitAsNewcomer(application, { lang });
    await openTraining(page, view, () => look(`${view} welcome`, page));
    const end = button(page, /^再[练練]一[组組]$/);
    for (let place = 1; !(await end.isVisible()); place++) {
      await page.getByText(new RegExp(`^${place}/\\d$`)).waitFor();
      if (place === 1) await look(`${view} answer`, page);
      const following = end.or(page.getByText(new RegExp(`^${place + 1}/\\d$`))).first();
      const judged = next(page).or(following).first();
      const isJudged = () =>
        judged.waitFor({ timeout: 15_000 }).then(
          () => true,
          () => false,
        );
      // On a busy machine a press may meet a page that is just being drawn anew.
      do await ANSWERS[view]!(page);
      while (!(await isJudged()));
      if (place === 1) await look(`${view} feedback`, page);
      await leaveFeedback(page, following);
    }
    await look(`${view} summary`, page);
  };

const showDescription: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  say(page, "这里很热闹");
  await openTraining(page, "EXPRESSION_FUNCTIONAL", () => look("description welcome", page));
  for (let place = 1; place <= 5; place++) {
    await page
      .getByRole("heading", { level: 1 })
      .filter({ hasText: `(${place}/5)` })
      .waitFor();
    if (place === 1) await look("description answer", page);
    await press(button(page, /^点击麦克风|^點擊麥克風/));
    await press(button(page, /^点击停止|^撳一下停止/));
    await press(button(page, /^提交/));
    const onward = button(page, /^(下一[题題]|查看成[绩績])$/);
    await onward.waitFor();
    if (place === 1) await look("description feedback", page);
    await press(onward);
  }
  await button(page, /^再[练練]一[组組]$/).waitFor();
  await look("description summary", page);
  await openFromMenu(page, "PERSONAL_INFO");
  await page.getByRole("heading", { level: 3 }).first().waitFor();
  await look("records", page);
};

const showWriting: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  await openTraining(page, "WRITING_COPY", () => look("writing welcome", page));
  await press(page.getByText(/^手[写寫][输輸]入$/));
  await look("handwriting", page);
  await press(page.getByText(/^[键鍵][盘盤][输輸]入$/));
  const target = await page.getByRole("main").getByRole("img").first().getAttribute("aria-label");
  await page.getByRole("textbox").fill(target!);
  await press(button(page, /^提交/));
  const next = button(page, /^下一[题題]$/);
  await next.waitFor();
  await look("writing feedback", page);
  await press(next);
  for (let place = 2; place <= 5; place++) await press(button(page, /^跳[过過]$/));
  await button(page, /^再[练練]一次/).waitFor();
  await look("writing results", page);
};

const showMusic: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  const strings = stringsOf(lang);
  await chooseTraining(page, "MUSIC_RAS");
  await press(button(page, strings.startBeat));
  await look("beat", page);
  await chooseTraining(page, "MUSIC_MIT");
  const phrase = button(page, /五步法/).first();
  await phrase.waitFor();
  await look("phrases", page);
  await press(phrase);
  await press(button(page, strings.clickMicStart));
  await button(page, strings.recording).waitFor();
  await look("melody", page);
  await button(page, strings.listenDemo).waitFor();
  await press(button(page, strings.recording));
  await press(button(page, strings.aiScore));
  await button(page, strings.nextStep).waitFor();
  await look("melody score", page);
  await press(button(page, strings.nextStep));
  for (let step = 2; step <= 5; step++) await press(button(page, strings.skipStep));
  await press(button(page, strings.saveAndEnd));
  await button(page, strings.backToCatalog).waitFor();
  await look("melody summary", page);
  await chooseTraining(page, "MUSIC_CREATION");
  await press(button(page, strings.getInspiration));
  await page.getByRole("heading", { name: strings.inspirationSuggestion }).waitFor();
  await look("poem", page);
};

const showBoardAndStory: Tour = async (application, lang, look) => {
  const { page } = await visitAsNewcomer(application, { lang });
  await openTraining(page, "AAC_BOARD", () => look("board welcome", page));
  await press(button(page, "添加新卡片"));
  await page.getByRole("textbox").first().fill("晒太阳");
  await look("card editor", page);
  await press(button(page, "添加卡片"));
  await look("board", page);

  const fable = "水滴石穿。";
  say(page, fable);
  await page.route("**/api/ai/text", (route) =>
    route.fulfill({ json: { choices: [{ message: { content: fable } }] } }),
  );
  await openFromMenu(page, "STORY");
  await press(button(page, fable));
  await look("story", page);
  await press(button(page, /^[录錄]音跟[读讀]$/));
  await press(button(page, /^停止[录錄]音$/));
  await press(button(page, /^[评評]分$/));
  await page.getByText("AI 评价").waitFor();
  await look("story score", page);
  await press(button(page, "完成故事"));
  await button(page, /^再[练練]一[个個]故事$/).waitFor();
  await look("story summary", page);
};

const showGuide: Tour = async (application, lang, look) => {
  const { accounts, sql } = application.server;
  const { page: learnerPage } = await visitAsNewcomer(application, { lang });
  await learnerPage.context().close();
  await sql(
    `with learner as (select user_id from aphasia_training_plans order by created_at desc limit 1),
       training as (insert into aphasia_training_history (user_id, module) select user_id, '图片命名' from learner)
     insert into therapist_patient_access (patient_user_id, therapist_user_id, updated_at)
     select user_id, $1, '2100-01-01' from learner on conflict do nothing`,
    [accounts.guide.id],
  );
  const page = await visit(application, { lang, as: accounts.guide });
  const main = page.getByRole("main");
  await main.getByRole("list", { name: "练习者" }).waitFor();
  await look("guide's learners", page);
  await press(main.getByRole("list", { name: "练习者" }).getByRole("button").first());
  await main.getByText("暂无练习背景资料").waitFor();
  await look("learner's background", page);
  await press(main.getByText("训练记录", { exact: true }));
  await look("learner's trainings", page);
  await press(main.getByText("练习计划", { exact: true }));
  await press(button(page, "添加任务").last());
  await look("learner's plan", page);
  await press(button(page, "拒绝"));
  await look("question about a plan", page);
};

const showAdministration: Tour = async (application, lang, look) => {
  const { server } = application;
  const item = {
    id: 1,
    text: "热豆浆",
    textHant: "熱豆漿",
    pinyin: "rè dòu jiāng",
    level: 1,
    category: "食物",
  };
  const page = await visit(application, { lang, as: server.accounts.admin });
  // A tab may carry the number of what waits there.
  const chooseTab = (name: string) =>
    press(page.getByRole("main").locator("label", { hasText: new RegExp(`^${name}\\d*$`) }));
  await page.getByRole("heading", { name: "管理后台" }).waitFor();
  await look("administration", page);
  await chooseTab("用户管理");
  await look("accounts", page);
  await chooseTab("练习协作");
  await look("guides of learners", page);
  await chooseTab("密码重置");
  await look("password requests", page);
  await chooseTab("内容生成");
  await page.route("**/api/ai/text", (route) =>
    route.fulfill({ json: { choices: [{ message: { content: JSON.stringify([item, item]) } }] } }),
  );
  await press(button(page, "AI 生成"));
  await press(button(page, "编辑").first());
  await look("generated items", page);
  await chooseTab("数据导出");
  await page.getByRole("heading", { name: /^按练习者分布/ }).waitFor();
  await look("speech dataset", page);
};

const showRoom: Tour = async (application, lang, look) => {
  const { guide: guideAccount, learner: learnerAccount } = application.server.accounts;
  const guide = await visit(application, { lang, as: guideAccount });
  await openFromMenu(guide, "CLOUD_TRAINING_ROOM");
  const create = button(guide, "创建云训练室");
  await create.waitFor();
  await look("room lobby of a guide", guide);
  await press(create);
  const open = button(guide, "打开训练");
  await open.waitFor();
  const learner = await visit(application, { lang, as: learnerAccount });
  await openFromMenu(learner, "CLOUD_TRAINING_ROOM");
  await learner
    .getByText(/待加入$/)
    .first()
    .waitFor({ state: "attached" });
  await look("room lobby of a learner", learner);
  await press(button(learner, "加入云训练室"));
  await learner.getByText("等待指导者打开训练").waitFor();
  await look("room before a training", learner);
  await guide.getByLabel("训练项目").selectOption("NamingTraining");
  await press(open);
  await guide.getByText(/^1\/\d$/).waitFor();
  await press(button(guide, "请求录音"));
  await learner.getByText("指导者请求你在本机录音。").waitFor();
  await look("room with a request", learner);
  await look("room of a guide", guide);
  await press(button(guide, "完成训练"));
  await look("room score", guide);
};

/** Walks that together come past every kind of screen. */
export const TOURS: readonly Tour[] = [
  showGuest,
  showAccounts,
  showLearner,
  showFamily,
  showHomeWithoutPlan,
  showGuide,
  ...(Object.keys(ANSWERS) as ViewState[]).map(showTraining),
  showDescription,
  showWriting,
  showMusic,
  showBoardAndStory,
  showAdministration,
  showRoom,
];
