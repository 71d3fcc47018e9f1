/*
 * Plays one course of care through the screens of four people, each with a page of their own,
 * against one server and database. What one page does is what another waits for: the training
 * reaches the guide's list, the guide's advice reaches the learner, the family code opens the
 * daughter's view, and the reset lets the learner in again. The steps therefore build on each
 * other and can't be reordered or run alone.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { DESKTOP } from "./support/browser";
import {
  button,
  findWord,
  lookAgain,
  openFromMenu,
  openMenu,
  openTraining,
  press,
  stringsOf,
  visit,
} from "./support/journey";
import { provideApplication } from "./support/provideApplication";
import { openSignUp, PASSWORD, sendSignUp } from "./support/signUp";

const application = provideApplication();

const tab = (page: Page, name: string | RegExp) => press(page.getByRole("tab", { name }));

/** What the model answers when a plan is asked for: the same training each day. */
const PLAN = {
  dailyTasks: Object.fromEntries(
    [0, 1, 2, 3, 4, 5, 6].map((day) => [day, [{ gameId: "EXPRESSION_NAMING", difficulty: 1, duration: 10 }]]),
  ),
  aiReport: "先听后说，每天一点点。",
};

test("a learner, her guide, her daughter and an administrator, each at a screen of their own", async ({
  expect,
}) => {
  const { server, services } = application;
  // The plan travels as a JSON string within the message, and the reply must be set before the
  // learner asks for advice.
  services.set("/api/ai/text", { body: { choices: [{ message: { content: JSON.stringify(PLAN) } }] } });

  const mother = await openSignUp(application, "guiying", "林桂英");
  await sendSignUp(mother);
  await mother.getByText(/^注册成功/).waitFor();
  await openTraining(mother, "LISTENING_WORD");
  // Each of the five words gets its right picture, which is why the guide and the daughter later
  // find 100分.
  for (let place = 1; place <= 5; place++) await findWord(mother, "mandarin", place);
  await mother.getByText("完成 5/5").waitFor();

  const admin = await visit(application, { as: server.accounts.admin, viewport: DESKTOP });
  await press(button(admin, /^权限中心/));
  await tab(admin, /^指导绑定/);
  await admin.getByLabel("练习者", { exact: true }).selectOption({ label: "林桂英 @guiying" });
  await admin.getByLabel("Aphasia 指导者").selectOption({ index: 1 });
  await press(button(admin, "保存 Aphasia 绑定"));
  await admin.getByText("APHASIA 指导者绑定已更新").waitFor();

  const guide = await visit(application, { as: server.accounts.guide, viewport: DESKTOP });
  // The s flag lets the dot cross line breaks between the name and the count.
  await button(guide, /林桂英.*1次训练/s).waitFor();
  await openFromMenu(mother, "DASHBOARD");
  await press(button(mother, stringsOf("mandarin").aiAdvice));
  await mother.getByText("待审核").waitFor();

  // This page was loaded before the plan was asked for, and shows 新方案 only once it has fetched
  // again.
  await lookAgain(guide);
  await press(button(guide, /林桂英.*新方案.*1次训练/s));
  await press(guide.getByText("训练记录", { exact: true }));
  await guide.getByRole("heading", { name: "词汇理解" }).waitFor();
  await guide.getByText("100分").waitFor();
  await press(guide.getByText("练习计划", { exact: true }));
  await guide.getByLabel("指导者建议").fill("说慢一点，不着急。");
  await press(button(guide, "批准"));
  await press(guide.getByRole("dialog").getByRole("button", { name: "确认" }));
  await guide.getByText("已批准", { exact: true }).waitFor();
  // Nobody touches her page: it finds out by itself.
  await mother.getByText("说慢一点，不着急。").waitFor();
  // count() doesn't wait, so it may only be asked once the advice above has shown that the page is
  // up to date.
  expect(await mother.getByText("待审核").count()).toBe(0);

  await openMenu(mother);
  await press(button(mother, "林桂英"));
  await press(button(mother, "生成家属码"));
  const code = await mother.locator("code").innerText();
  const daughter = await openSignUp(application, "jiaming", "黄家明");
  await daughter.getByLabel("家属码").fill(code);
  await sendSignUp(daughter);
  await daughter.getByText(/^注册成功/).waitFor();
  await openFromMenu(daughter, "FAMILY_DASHBOARD");
  await daughter.getByRole("heading", { name: "林桂英", level: 2 }).waitFor();
  await daughter.getByText("100分").waitFor();

  await press(button(mother, "退出登录"));
  await openMenu(mother);
  await press(button(mother, "登录 / 注册"));
  await press(button(mother, "忘记密码？"));
  await mother.getByLabel(/^用户名/).fill("guiying");
  await mother.getByLabel(/^账号安全码/).fill("code0guiying");
  await press(button(mother, "找回密码"));
  await mother.getByText("密码重置请求已提交，请联系管理员处理").waitFor();

  // The administrator's page has been open since before the request, so it must load again before
  // the tab can count 1.
  await press(button(admin, "刷新"));
  await tab(admin, "密码与审计 1");
  await press(button(admin, "重置密码"));
  await admin.getByLabel("新密码").fill("jasmine-tea-8");
  await press(button(admin, "确认重置"));
  await admin.getByText("已重置 guiying 的密码").waitFor();

  await press(button(mother, "返回登录"));
  const signIn = async (password: string) => {
    await mother.getByLabel(/^用户名/).fill("guiying");
    await mother.getByLabel(/^密码/).fill(password);
    await press(button(mother, "登录"));
  };
  // The old password has to fail first. Waiting for the alert keeps the second attempt from
  // overtaking this one.
  await signIn(PASSWORD);
  await mother.getByRole("alert").waitFor();
  await signIn("jasmine-tea-8");
  await mother.getByText("你好，林桂英").waitFor();
  // The approved advice must outlast both the sign-out and the change of password.
  await mother.getByText("说慢一点，不着急。").waitFor();
});
