/*
 * Pairs, for several kinds of account, the data that has to be on the server with a walk past the
 * screens that show it. `prepare` comes first: it fills the server and returns the name and
 * password of the account whose page is wanted. The tour then gets a page and calls `look` at each
 * state worth keeping. None of the tours signs its own visitor in, so that has to happen between
 * the two. What a tour waits for is often what its `prepare` has left, so both have to be changed
 * together.
 */
import type { ViewState } from "../../src/core";
import { newcomer, openDevice } from "../devices/device";
import { type Application, button, openFromMenu, press, visit, visitAsNewcomer } from "./journey";
import type { Tour } from "./tour";

/** What those see who don't practise themselves. Each kind of them has a page of its own. */
interface Workspace {
  views: readonly ViewState[];
  /** Whose page it is, with all that can be seen there. */
  prepare(application: Application): Promise<{ username: string; password: string }>;
  /**
   * Relies on what `prepare` left: the family tour waits for "72分" because its learner has saved a
   * record with a `totalScore` of 72.
   */
  tour: Tour;
}

const guide: Workspace = {
  views: ["THERAPIST_DASHBOARD", "THERAPIST_PATIENTS", "THERAPIST_PATIENT_DETAIL"],
  // The guide's account exists already; what is made here is a learner with one training whom the
  // guide may see.
  async prepare(application) {
    const { accounts, sql } = application.server;
    // This visit serves only to leave a learner with a plan on the server, so its page is closed
    // at once.
    const { page } = await visitAsNewcomer(application);
    await page.context().close();
    // The learner is found as the user of the newest plan, so no other plan may be made between
    // the visit above and this statement. The insert named `training` runs although nothing reads
    // from it. If the guide has access to this learner already, that row stays as it is.
    await sql(
      `with learner as (select user_id from aphasia_training_plans order by created_at desc limit 1),
         training as (insert into aphasia_training_history (user_id, module) select user_id, '图片命名' from learner)
       insert into therapist_patient_access (patient_user_id, therapist_user_id, updated_at)
       select user_id, $1, '2100-01-01' from learner on conflict do nothing`,
      [accounts.guide.id],
    );
    return accounts.guide;
  },
  async tour({ page, look }) {
    const main = page.getByRole("main");
    const learners = main.getByRole("list", { name: "练习者" });
    await learners.waitFor();
    await look("guide's learners");
    await press(learners.getByRole("button").first());
    // The learner is new and has told nothing about themselves, so the text for missing details is
    // the sign that the page has loaded.
    await main.getByText("暂无练习背景资料").waitFor();
    await look("learner's background");
    // Without `exact` a longer text that merely contains these words would match, too.
    await press(main.getByText("训练记录", { exact: true }));
    await look("learner's trainings");
    await press(main.getByText("练习计划", { exact: true }));
    await press(button(page, "添加任务").last());
    await look("learner's plan");
    // This only brings up the question, which the tour leaves unanswered.
    await press(button(page, "拒绝"));
    await look("question about a plan");
  },
};

const accounts: Workspace = {
  views: ["ACCESS_CENTER"],
  async prepare({ server }) {
    const person = newcomer("forgetful");
    const device = openDevice(server);
    await device.registerUser(person);
    // Without an open request the tour would find no "重置密码" to press in the access center.
    await device.submitPasswordResetRequest(person.username, person.idNumber);
    return server.accounts.admin;
  },
  async tour({ application, page, look }) {
    const { origin } = application.server;
    await page.goto(`${origin}/access`);
    const tabs = page.getByRole("tab");
    // `all()` below doesn't wait: it takes the tabs that are there at that moment, which could be
    // none without this line.
    await tabs.first().waitFor();
    for (const tab of await tabs.all()) {
      await press(tab);
      await look(`access center, ${await tab.innerText()}`);
    }
    // The loop has left the last tab open, so this button is looked for there.
    await press(button(page, "重置密码").first());
    await look("new password");

    await page.goto(`${origin}/register`);
    await button(page, "注册").waitFor();
    await look("registration");
    await press(button(page, /^隐私政策/));
    await look("registration notice");
  },
};

const family: Workspace = {
  views: ["FAMILY_DASHBOARD"],
  // The order matters: the learner must be registered before a record or a code can be theirs, and
  // the daughter needs the code to register.
  async prepare({ server }) {
    const learner = openDevice(server);
    await learner.registerUser(newcomer("mother"));
    // Becomes three items with the same word, one for each kind of error.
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
    const { code } = await learner.createFamilyRegistrationCode(learner.getCurrentUser()!.id);
    const daughter = newcomer("daughter");
    // A device of her own, so that the learner's stays with the learner.
    await openDevice(server).registerUser(daughter, code);
    return daughter;
  },
  async tour({ page, look }) {
    await page.getByText("72分").waitFor();
    await look("family");
  },
};

const phrase = {
  id: 1,
  text: "热豆浆",
  textHant: "熱豆漿",
  pinyin: "rè dòu jiāng",
  jyutping: "jit6 dau6 zoeng1",
  level: 1,
  category: "食物",
};

const administration: Workspace = {
  views: ["ADMIN_DASHBOARD", "ADMIN_USERS", "ADMIN_CODES"],
  // The administrator's account is there from the start, and the tour brings its own generated
  // items.
  prepare: async ({ server }) => server.accounts.admin,
  async tour({ page, look }) {
    // Its name may go on with how many wait there.
    const chooseTab = (name: string) => press(page.getByRole("radio", { name: new RegExp(`^${name}`) }));
    await page.getByRole("heading", { name: "管理后台" }).waitFor();
    await look("administration");
    await chooseTab("用户管理");
    await look("accounts");
    await chooseTab("练习协作");
    await look("guides of learners");
    await chooseTab("密码重置");
    await look("password requests");
    await chooseTab("内容生成");
    // Must stand before "AI 生成" is pressed: the request is then answered within the browser and
    // reaches no service. The items come as a JSON text inside the message, here a list with the
    // same phrase twice.
    await page.route("**/api/ai/text", (route) =>
      route.fulfill({ json: { choices: [{ message: { content: JSON.stringify([phrase, phrase]) } }] } }),
    );
    await page.getByLabel("模块").first().selectOption("复述训练");
    await press(button(page, "AI 生成"));
    await press(button(page, "编辑").first());
    await look("generated items");
    await chooseTab("数据导出");
    await page.getByRole("heading", { name: /^按练习者分布/ }).waitFor();
    await look("speech dataset");
  },
};

/** The guide's page is the visitor's own; a learner comes into the room, too. */
const cloudRoom: Workspace = {
  views: ["CLOUD_TRAINING_ROOM"],
  prepare: async ({ server }) => server.accounts.guide,
  // Two pages take turns: what one side does has to arrive at the other before the next look.
  // `look` without a second argument shows the guide's page, so the learner's is always named.
  async tour({ application, lang, page, look }) {
    await openFromMenu(page, "CLOUD_TRAINING_ROOM");
    const create = button(page, "创建云训练室");
    await create.waitFor();
    await look("room lobby of a guide");
    await press(create);
    const open = button(page, "打开训练");
    await open.waitFor();
    // Comes only once the guide's room is there, since the lobby is to show a room that waits for
    // the learner.
    const learner = await visit(application, {
      lang,
      byScript: true,
      as: application.server.accounts.learner,
    });
    await openFromMenu(learner, "CLOUD_TRAINING_ROOM");
    const room = learner.getByText(/待加入$/).first();
    // It is enough that the entry is in the document, whether or not it can be seen.
    await room.waitFor({ state: "attached" });
    await look("room lobby of a learner", learner);
    await press(button(learner, "加入云训练室"));
    await learner.getByText("等待指导者打开训练").waitFor();
    await look("room before a training", learner);
    await page.getByLabel("训练项目").selectOption("NamingTraining");
    await press(open);
    await page.getByText(/^1\/\d$/).waitFor();
    await look("room with an exercise", learner);
    await press(button(learner, /^互动消息/));
    await look("room with open messages", learner);
    // The same button closes the messages again, so the hint below arrives while they are shut.
    await press(button(learner, /^互动消息/));
    await press(button(page, /^互动消息/));
    await page.getByLabel("给练习者发文字提示").fill("先看看图片");
    await press(button(page, "发送"));
    await learner.getByText("先看看图片").waitFor();
    await look("room with a hint", learner);
    await press(button(page, "请求录音"));
    await learner.getByText("指导者请求你在本机录音。").waitFor();
    await look("room with a request", learner);
    await press(button(learner, "开始录音"));
    await button(learner, "停止录音").waitFor();
    await look("room while recording", learner);
    // Of two quick presses the panel takes only the first.
    await learner.waitForTimeout(1000);
    await press(button(learner, "停止录音"));
    await button(learner, "上传给指导者").waitFor();
    await look("room with a recording", learner);
    await look("room of a guide");
    await press(button(page, "完成训练"));
    await look("room score");
    // The tour has opened this page itself and so closes it; the guide's is left to the caller.
    await learner.context().close();
  },
};

export const WORKSPACES: readonly Workspace[] = [guide, accounts, family, administration, cloudRoom];
