/*
 * Follows practices whose account changes underneath them: signed out or replaced in another tab,
 * cut off from the network, or first made without a backend. The tests read both the page and the
 * database, because a practice must appear in its owner's history and reach the server once, under
 * the right user. They run concurrently on one application, so each works with newcomers of its
 * own.
 */
import type { Page } from "playwright-core";
import { test } from "vitest";
import { newcomer, openDevice } from "./devices/device";
import { OTHER_DEVICE_HOST, openPage } from "./support/browser";
import { button, findWord, openFromMenu, openMenu, openTraining, press, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

type Person = ReturnType<typeof newcomer>;

/**
 * Registers from a separate device, so the browser page under test starts without any trace of the
 * sign-up.
 */
async function meet(name: string): Promise<Person> {
  const person = newcomer(name);
  await openDevice(application.server).registerUser(person);
  return person;
}

/** In the personal center. */
async function signIn(page: Page, { username, password }: Person) {
  await page.getByLabel(/^用户名/).fill(username);
  await page.getByLabel(/^密码/).fill(password);
  await press(button(page, "登录"));
}

async function signOut(page: Page) {
  await openFromMenu(page, "PERSONAL_INFO");
  await press(button(page, "退出登录"));
  await button(page, "登录").waitFor();
}

const records = (page: Page) => page.getByRole("heading", { name: "词汇理解", level: 3 });

/**
 * Finds the user by the part of the account's email before the @, which is the username. The count
 * of details is the number of answers in a session, and two rows would mean that a practice was
 * stored twice.
 */
const readStored = ({ username }: Person) =>
  application.server.sql(
    `select h.module, jsonb_array_length(h.details)::int as items
     from aphasia_training_history h join auth.users u on u.id = h.user_id where u.email like $1`,
    [`${username}@%`],
  );

test.concurrent.for([
  { meanwhile: "its owner signs out", isTaken: false },
  { meanwhile: "somebody else signs in", isTaken: true },
])(
  "a practice goes on while $meanwhile in another tab, and belongs to its owner",
  async (there, { expect }) => {
    const [mei, lan] = await Promise.all([meet("mei"), meet("lan")]);
    const page = await visit(application, { as: mei });
    await openTraining(page, "LISTENING_WORD");
    await findWord(page, "mandarin", 1);

    // A tab of the same context shares cookies and storage with the page, so signing out here also
    // touches the practice that is still running there.
    const tab = await page.context().newPage();
    await tab.goto(application.server.origin);
    await signOut(tab);
    if (there.isTaken) await signIn(tab, lan);
    if (there.isTaken) await tab.getByText(`你好，${lan.name}`).waitFor();

    // The first word was found before the account changed, the other four after it. All five must
    // end up in one session.
    for (let place = 2; place <= 5; place++) await findWord(page, "mandarin", place);
    await page.getByText("完成 5/5").waitFor();
    await press(button(page, "完成"));
    // Once the practice is over, the page shows whoever is signed in now. That person has to sign
    // out before the owner can sign in; in the other case the form is already there.
    if (there.isTaken) {
      await page.getByText(`你好，${lan.name}`).waitFor();
      await tab.reload();
      await tab.getByText(`你好，${lan.name}`).waitFor();
      await signOut(page);
    }
    await signIn(page, mei);
    await page.getByText(`你好，${mei.name}`).waitFor();
    await openFromMenu(page, "PERSONAL_INFO");
    await records(page).first().waitFor();
    await expect.poll(() => readStored(mei)).toEqual([{ module: "词汇理解", items: 5 }]);
    expect(await records(page).count()).toBe(1);
    // The person who was signed in at the end of the practice must get nothing of it.
    expect(await readStored(lan)).toEqual([]);
  },
);

test.concurrent("a practice left by the menu without a connection stands in the history, and is sent later", async ({
  expect,
}) => {
  const mei = await meet("mei");
  const page = await visit(application, { as: mei });
  // Without a connection only pages open that the browser has got.
  await openFromMenu(page, "PERSONAL_INFO");
  await button(page, "退出登录").waitFor();
  await openTraining(page, "LISTENING_WORD");
  await findWord(page, "mandarin", 1);
  await page.getByText("2/5").waitFor();
  // Cut off after one answer, so leaving by the menu has one finished item to keep: it stands in
  // the history at once, while the server has none until the connection is back.
  await page.context().setOffline(true);
  await openFromMenu(page, "PERSONAL_INFO");
  await records(page).waitFor();
  expect(await readStored(mei)).toEqual([]);
  await page.context().setOffline(false);
  await expect.poll(() => readStored(mei)).toEqual([{ module: "词汇理解", items: 1 }]);
});

test.concurrent("another device reaches the application over plain http, with or without its backend", async ({
  expect,
}) => {
  // Same server and port under another host name. Browsers treat localhost as secure even over
  // http, but not this host.
  const url = new URL(application.server.origin);
  url.hostname = OTHER_DEVICE_HOST;
  const page = await openPage(application.browser, url.href);
  const faults: string[] = [];
  page.on("pageerror", (error) => faults.push(String(error)));
  page.on("dialog", (dialog) => dialog.accept());
  // Confirms the setting before anything rests on it: outside a secure context, crypto has neither
  // subtle nor randomUUID, and the application must do without them.
  expect(await page.evaluate(() => [isSecureContext, "subtle" in crypto, "randomUUID" in crypto])).toEqual([
    false,
    false,
    false,
  ]);

  const mei = newcomer("mei");
  // Used twice with the same person: first while sign-in requests are cut off, then with the
  // backend in reach.
  const signUp = async () => {
    await press(button(page, "没有账号？点击注册"));
    const fields = [
      ["用户名", mei.username],
      ["真实姓名", mei.name],
      ["年龄", "68"],
      ["账号安全码", mei.idNumber],
      ["受教育年限", "9"],
      ["密码", mei.password],
      ["确认密码", mei.password],
    ] as const;
    for (const [label, text] of fields) await page.getByLabel(new RegExp(`^${label}`)).fill(text);
    await press(page.getByText("女", { exact: true }));
    for (const box of await page.getByRole("checkbox").all()) await press(box);
    await press(button(page, "注册"));
    await page.getByText("注册成功！").waitFor();
  };
  // Only the authentication calls fail; the rest of the server still answers.
  await page.route("**/auth/v1/**", (route) => route.abort());
  await openMenu(page);
  await press(button(page, "登录 / 注册"));
  await signUp();
  await openTraining(page, "LISTENING_WORD");
  await findWord(page, "mandarin", 1);
  await page.getByText("2/5").waitFor();
  await openFromMenu(page, "PERSONAL_INFO");
  await records(page).waitFor();

  await page.unroute("**/auth/v1/**");
  await press(button(page, "退出登录"));
  // Signing up again under the same username must carry over the practice made under the account
  // without a backend, and the server then holds its single item.
  await signUp();
  await records(page).waitFor();
  await expect.poll(() => readStored(mei)).toEqual([{ module: "词汇理解", items: 1 }]);
  expect(faults).toEqual([]);
});
