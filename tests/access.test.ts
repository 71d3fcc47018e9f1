/*
 * Runs two long journeys through a real browser and server. In the first, a learner's page stays
 * open on a password request while an administrator, in a page of their own, binds the learner to
 * a guide, unbinds them and resets the password, with which the learner then signs in. In the
 * second, a newcomer meets the faults of the registration page one after another before getting
 * through. Steps build on the state that earlier ones left, so their order matters.
 */
import { expect, test } from "vitest";
import { newcomer, openDevice } from "./devices/device";
import { DESKTOP, openPage } from "./support/browser";
import { button, openMenu, press, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test("an administrator finds an old account among many, gives it a guide and answers its forgotten password", async () => {
  const { server } = application;
  const mei = newcomer("mei");
  await openDevice(server).registerUser(mei);
  // More than any list shows at once have signed up since.
  await server.sql(
    `with account as (
       insert into auth.users (id, email)
       select gen_random_uuid(), 'later' || place || '@accounts.example' from generate_series(1, 250) place
       returning id, email
     )
     insert into profiles (id, username, name)
     select id, split_part(email, '@', 1), '郭志强' from account`,
  );
  // Counted here and not taken as 251, because the server comes with accounts of its own, such as
  // the administrator's and the guide's. The number must match the one on the tab below.
  const [{ accounts }] = (await server.sql("select count(*)::int as accounts from profiles")) as [
    { accounts: number },
  ];

  const learner = await visit(application);
  await openMenu(learner);
  await press(button(learner, "登录 / 注册"));
  await press(button(learner, "忘记密码？"));
  await learner.getByLabel(/^用户名/).fill(mei.username);
  await learner.getByLabel(/^账号安全码/).fill(mei.idNumber);
  await press(button(learner, "找回密码"));
  // Leaves one open request, which the administrator's tab counts further down.
  await learner.getByText("密码重置请求已提交，请联系管理员处理").waitFor();

  const page = await visit(application, { as: server.accounts.admin, viewport: DESKTOP });
  await page.goto(`${server.origin}/access`);
  // The arrow key alone must move the selection to the next tab, so the focus has to be on the tab
  // first.
  await page.getByRole("tab", { name: "概览", selected: true }).focus();
  await page.keyboard.press("ArrowRight");
  await page.getByRole("tab", { name: `用户总览 ${accounts}`, selected: true }).waitFor();
  const rows = page.getByRole("table", { name: "用户总览" }).getByRole("row");
  // Typed in capitals to show that the search ignores case, and over the whole list, since this
  // account is older than the 250 added ones.
  await page.getByRole("searchbox", { name: "搜索姓名、用户名或 ID" }).fill(mei.username.toUpperCase());
  // The heading row and the one account found.
  await expect.poll(() => rows.count()).toBe(2);
  await rows.last().getByText("全局指导关系 0 条").waitFor();

  await press(page.getByRole("tab", { name: /^指导绑定/ }));
  await page.getByRole("searchbox", { name: /^查找练习者/ }).fill(mei.username);
  await page.getByLabel("练习者", { exact: true }).selectOption({ label: `${mei.name} @${mei.username}` });
  await page.getByLabel("Aphasia 指导者").selectOption({ index: 1 });
  await press(button(page, "保存 Aphasia 绑定"));
  await page.getByText("APHASIA 指导者绑定已更新").waitFor();
  const guide = openDevice(server);
  await guide.loginUser(server.accounts.guide.username, server.accounts.guide.password);
  // Asks the server anew at each call, from the guide's own device, so it shows what the binding
  // did and not what the administrator's page believes.
  const learnersOfGuide = async () =>
    (await guide.getTherapistPatients(guide.getCurrentUser()!.id)).map(({ username }) => username);
  expect(await learnersOfGuide()).toContain(mei.username);

  // However many learners there are to tick, what is done with them is in sight.
  await page.setViewportSize({ width: 1440, height: 900 });
  // The bounding box is measured from the top of the window, so the page must stand at its top for
  // the comparison with the height of 900 to mean anything.
  await page.evaluate(() => window.scrollTo(0, 0));
  await page.getByLabel("一次选多位练习者").selectOption({ index: 1 });
  // Clearing the search brings back the full list of learners, the case in which the button could
  // be pushed out of sight.
  await page.getByRole("searchbox", { name: /^查找练习者/ }).fill("");
  await page.getByRole("checkbox", { name: /^全选/ }).waitFor();
  const { y, height } = (await button(page, "保存 Aphasia 绑定").boundingBox())!;
  expect(y + height).toBeLessThan(900);

  // The newly bound learner is one of the two, so ticking all and choosing no guide must empty the
  // guide's list.
  await page.getByLabel("一次选多位练习者").selectOption({ label: "指导者 @guide01 的练习者（2 位）" });
  await page.getByRole("checkbox", { name: /^全选/ }).check();
  await page.getByLabel("Aphasia 指导者").selectOption("不设指导者");
  await press(button(page, "保存 Aphasia 绑定"));
  await page.getByText("2 位练习者现在没有指导者").waitFor();
  expect(await learnersOfGuide()).toEqual([]);

  await press(page.getByRole("tab", { name: "密码与审计 1" }));
  await press(button(page, "重置密码"));
  const dialog = page.getByRole("dialog", { name: "重置密码" });
  // Typed without choosing a field, so the dialog must have put the focus into its own. These are
  // 7 characters, one fewer than the 8 that it asks for.
  await page.keyboard.type("short12");
  await press(dialog.getByRole("button", { name: "确认重置" }));
  await dialog.getByRole("alert").getByText("密码至少需要8位字符").waitFor();
  // Adds to what stands there: "short12" becomes "short12345", with 10 characters. That works only
  // if the refusal kept the text and the field has the focus again.
  await page.keyboard.type("345");
  await press(dialog.getByRole("button", { name: "确认重置" }));
  await page.getByText(`已重置 ${mei.username} 的密码`).waitFor();
  await page.getByText("password_reset.approved").waitFor();

  await press(button(learner, "返回登录"));
  await learner.getByLabel(/^用户名/).fill(mei.username);
  // The page that sent the request signs in with the password that the administrator typed.
  await learner.getByLabel(/^密码/).fill("short12345");
  await press(button(learner, "登录"));
  await learner.getByText(`你好，${mei.name}`).waitFor();

  // A learner gets the offer to change accounts and no tab at all.
  await learner.goto(`${server.origin}/access`);
  await button(learner, "退出当前账号并登录管理员").waitFor();
  expect(await learner.getByRole("tab").count()).toBe(0);
});

test("a newcomer signs up on the registration page and goes back into the application, nowhere else", async () => {
  const { server, browser } = application;
  // An address on another origin, which the way back must not follow; the last line checks where
  // it led instead.
  const query = new URLSearchParams({ returnUrl: "https://elsewhere.example/sign-in" });
  const page = await openPage(browser, `${server.origin}/register?${query}`);
  const xiuying = newcomer("xiuying");
  // The security code repeats the username on purpose. That fault shows up only after the missing
  // choice of sex is mended, because empty fields are looked for first.
  const fields = {
    登录用户名: xiuying.username,
    登录密码: xiuying.password,
    再输入一次密码: xiuying.password,
    姓名: "陈秀英",
    年龄: "71",
    受教育年限: "6",
    账号安全码: xiuying.username,
  };
  for (const [label, text] of Object.entries(fields)) {
    await page.getByLabel(new RegExp(`^${label}`)).fill(text);
  }
  expect(await button(page, "注册").isDisabled()).toBe(true);
  await press(button(page, /^服务协议/));
  const agreement = page.getByRole("dialog", { name: /服务协议/ });
  await agreement.waitFor();
  // Going back must close the dialog alone. Had it left the page, the filled fields would be gone
  // and the steps below would fail.
  await page.evaluate(() => history.back());
  await agreement.waitFor({ state: "detached" });
  for (const box of await page.getByRole("checkbox").all()) await box.check();
  await press(button(page, "注册"));
  // Nobody's sex is chosen beforehand.
  await page.getByRole("alert").filter({ hasText: "请完整填写注册信息" }).waitFor();
  await press(page.getByText("女", { exact: true }));
  await press(button(page, "注册"));
  await page.getByRole("alert").filter({ hasText: "账号安全码不能与用户名相同" }).waitFor();
  await page.getByLabel(/^账号安全码/).fill(xiuying.idNumber);
  // Enter in a text field must send the form just as the button does.
  await page.getByLabel(/^登录用户名/).press("Enter");
  await page.getByText("注册成功，请返回应用登录。").waitFor();
  // The focus has to move to the way back by itself once the form has done its work.
  await page.locator(":focus", { hasText: "返回应用登录" }).waitFor();
  await press(button(page, "返回应用登录"));
  await page.getByText("你好，陈秀英").waitFor();
  expect(new URL(page.url()).origin).toBe(server.origin);
});
