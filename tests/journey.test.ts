/*
 * Follows people through the whole application, from trying a word to finding the practice in
 * their records. The first journey changes language halfway, so it looks up its labels in one set
 * of strings before the switch and in the other after it. The second takes the sign-in away in the
 * middle of a practice and reads the database to see that the practice was kept.
 */
import { test } from "vitest";
import { newcomer, openDevice } from "./devices/device";
import { DESKTOP, PHONE } from "./support/browser";
import { button, findWord, openFromMenu, openTraining, press, stringsOf, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test.concurrent.for([
  { device: "phone", viewport: PHONE, first: "mandarin", later: "cantonese", username: "meihua" },
  { device: "desktop", viewport: DESKTOP, first: "cantonese", later: "mandarin", username: "jianguo" },
] as const)(
  "on a $device: from a guest's first try in $first to a learner's records in $later",
  async ({ viewport, first, later, username }, { expect }) => {
    const page = await visit(application, { viewport, lang: first });
    // Uncaught errors from the steps below gather here, and the last line of the test wants none.
    const faults: string[] = [];
    page.on("pageerror", (error) => faults.push(String(error)));
    const before = stringsOf(first);
    const after = stringsOf(later);
    const name = "林美华";
    const password = "tea-at-four";

    await page.getByRole("heading", { name: before.welcomeGuest }).waitFor();
    await press(button(page, new RegExp(`^${before.listeningComprehension}`)).last());
    await press(button(page, /^开始训练$|^開始訓練$/));
    await findWord(page, first, 1);
    await page.getByText("2/5").waitFor();
    await press(button(page, "返回").first());

    // Whoever has tried a practice with a voice is shown the way to an account.
    await press(button(page, before.noAccountQ));
    // Labels are matched from their beginning, so more text may follow them. That also keeps the
    // password's label from matching the confirmation, which begins with 确认 or 確認.
    const fields = [
      [before.usernameLabel, username],
      [before.realNameLabel, name],
      [before.ageLabel, "68"],
      [before.idNumberLabel, `code0${username}`],
      [before.educationYearsLabel, "9"],
      [before.passwordLabel, password],
      [first === "cantonese" ? "確認密碼" : "确认密码", password],
    ] as const;
    for (const [label, text] of fields) await page.getByLabel(new RegExp(`^${label}`)).fill(text);
    await press(page.getByText(before.female, { exact: true }));
    for (const box of await page.getByRole("checkbox").all()) await press(box);
    await press(button(page, before.registerBtn));
    await page.getByText(before.roleFinish).waitFor();

    await openFromMenu(page, "DASHBOARD");
    await page.getByRole("heading", { name: before.welcomeUser.replace("{name}", name) }).waitFor();
    // The switch is named in the language it leads to, so it is chosen by the later language. From
    // here on the labels come from the other set of strings.
    await press(button(page, later === "cantonese" ? "切換為繁體中文" : "切换为简体中文"));
    await page.getByRole("heading", { name: after.coreTraining }).waitFor();

    await openTraining(page, "LISTENING_WORD");
    for (let place = 1; place <= 5; place++) await findWord(page, later, place);
    await page.getByText("完成 5/5").waitFor();
    // Used twice: right after the practice, and again after signing out, signing in and reloading,
    // when the record can no longer be just something the open page remembers.
    const findRecord = async () => {
      await openFromMenu(page, "PERSONAL_INFO");
      await page.getByRole("heading", { name: after.listeningWord, level: 3 }).waitFor();
    };
    await findRecord();

    await press(button(page, after.logout));
    await page.getByLabel(new RegExp(`^${after.usernameLabel}`)).fill(username);
    await page.getByLabel(new RegExp(`^${after.passwordLabel}`)).fill(password);
    await press(button(page, after.loginBtn));
    const greeting = page.getByRole("heading", { name: after.welcomeUser.replace("{name}", name) });
    await greeting.waitFor();
    await page.reload();
    await greeting.waitFor();
    await findRecord();
    expect(faults).toEqual([]);
  },
);

test.concurrent("a session lost during a practice costs a sign-in, not the practice", async ({ expect }) => {
  const learner = newcomer("mei");
  await openDevice(application.server).registerUser(learner);
  const page = await visit(application, { as: learner });
  await openTraining(page, "LISTENING_WORD");
  await findWord(page, "mandarin", 1);
  // The token vanishes between the first and the second word, without the page being told. The
  // four words left have to work all the same.
  await page.evaluate(() => localStorage.removeItem("aphasia-auth-token"));
  for (let place = 2; place <= 5; place++) await findWord(page, "mandarin", place);
  await page.getByText("完成 5/5").waitFor();
  await press(button(page, "完成"));

  await page.getByLabel(/^用户名/).fill(learner.username);
  await page.getByLabel(/^密码/).fill(learner.password);
  await press(button(page, "登录"));
  await page.getByText(`你好，${learner.name}`).waitFor();
  // The join on the username leaves out rows that other tests write to the same database.
  // Expecting exactly one row also shows that signing in again didn't save the practice twice.
  const readModules = () =>
    application.server.sql(
      `select h.module from aphasia_training_history h join profiles p on p.id = h.user_id where p.username = $1`,
      [learner.username],
    );
  await expect.poll(readModules).toEqual([{ module: "词汇理解" }]);
});
