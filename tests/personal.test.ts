/*
 * Takes accounts and profiles through the browser: signing up, signing in, naming a guide, using a
 * family code, changing the avatar and having a PDF read. What the page claims about links and
 * consents is then looked up in the server's database. The tests share one application, so each
 * new account has a username of its own, and each test closes its browser context when it is done.
 */
import type { Page } from "playwright-core";
import sharp from "sharp";
import { expect, test } from "vitest";
import { openDevice } from "./devices/device";
import { DESKTOP } from "./support/browser";
import { button, openFromMenu, press, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";
import { openSignUp, PASSWORD, sendSignUp } from "./support/signUp";

const application = provideApplication();

/**
 * Values go in as `$1`, `$2` and so on, never into the text of the query. The cast is not checked
 * at run time, so a wrong column name shows up only as undefined.
 */
const readRows = (sql: string, ...values: string[]) =>
  application.server.sql(sql, values) as Promise<Record<string, unknown>[]>;

/**
 * The labels match in both scripts, since the account changes its language halfway through. `fill`
 * replaces what a field holds, so a second try isn't added to the first.
 */
async function signIn(page: Page, username: string, password: string) {
  await page.getByLabel(/^用户名|^用戶名/).fill(username);
  await page.getByLabel(/^密码|^密碼/).fill(password);
  await press(button(page, /^登录$|^登入$/));
}

test("a newcomer signs up, changes the profile, signs out and comes back", async () => {
  const page = await openSignUp(application, "meihua");
  // A locator searches again whenever it is used, so this one still works after the dialog has
  // come and gone.
  const terms = page.getByRole("checkbox").first();
  expect(await button(page, "注册").isDisabled()).toBe(true);

  await press(button(page, "《用户协议》"));
  await page.getByRole("dialog", { name: "语言练习用户协议" }).getByText("不是医疗器械").waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // Opening the agreement from beside its box must not count as agreeing to it.
  expect(await terms.isChecked()).toBe(false);

  // One year below the limit of 14. The refusal must put the focus into this field, so that the
  // learner can correct it straight away.
  await page.getByLabel(/^年龄/).fill("13");
  await sendSignUp(page);
  await page.getByRole("alert").getByText("不满14周岁").waitFor();
  expect(await page.getByLabel(/^年龄/).evaluate((field) => field === document.activeElement)).toBe(true);
  await page.getByLabel(/^年龄/).fill("68");
  // Only the age was filled in anew, so this succeeds only if the rest of the form outlived the
  // refusal.
  await press(button(page, "注册"));

  await page.getByText("注册成功！已为您自动登录。").waitFor();
  await page.getByRole("heading", { name: "林美华" }).waitFor();
  const consents = await readRows(
    `select c.document_key, c.acceptance_method from public.user_legal_consents c
     join public.profiles p on p.id = c.user_id where p.username = $1 order by 1`,
    "meihua",
  );
  // The query sorts by its first column, hence the alphabetical order. All three documents need a
  // row of their own.
  expect(consents.map(({ document_key }) => document_key)).toEqual(["privacy", "sensitive-info", "terms"]);

  await press(button(page, "编辑资料"));
  await page.getByLabel("姓名").fill("林美");
  // Saving this choice turns the whole page to Cantonese, which is why the texts from here on are
  // in traditional characters.
  await press(page.getByText("粤语"));
  await press(button(page, "保存修改"));
  await page.getByText("儲存成功！").waitFor();
  await page.getByRole("heading", { name: "個人檔案" }).waitFor();

  await press(button(page, "退出登錄"));
  await press(button(page, "已經有賬號？點擊登入"));
  await signIn(page, "meihua", "coffee-at-four");
  await page.getByRole("alert").getByText("用戶名或者密碼唔啱").waitFor();
  // A refused password stays in the field, where it can be corrected instead of typed again.
  expect(await page.getByLabel(/^密碼/).inputValue()).toBe("coffee-at-four");
  await signIn(page, "meihua", PASSWORD);
  await page.getByText("你好，林美").waitFor();

  await openFromMenu(page, "PERSONAL_INFO");
  // Age and language both have to come back after signing out and in.
  await page.getByText("女 • 68 歲").waitFor();
  await page.context().close();
});

test("a learner who names a guide is that guide's learner", async () => {
  const page = await openSignUp(application, "jianguo");
  // A number that nobody has must be refused without spoiling the form: the right one is then
  // tried in the same field.
  await page.getByLabel(/^指导者工号/).fill("TH999");
  await press(button(page, "验证"));
  await page.getByRole("alert").getByText("未找到该指导者工号").waitFor();
  await page.getByLabel(/^指导者工号/).fill("TH001");
  await press(button(page, "验证"));
  await page.getByText("指导者：").waitFor();
  await sendSignUp(page);
  await page.getByText("注册成功！").waitFor();
  // The relation holds the therapist's own id, not that of the account, so the query goes through
  // `therapists` to reach `user_id`. With no active relation the row is undefined, and the
  // comparison fails instead of the access throwing.
  const [relation] = await readRows(
    `select t.user_id from public.patient_therapist_relations r
     join public.therapists t on t.id = r.therapist_id join public.profiles p on p.id = r.patient_id
     where p.username = $1 and r.status = 'active'`,
    "jianguo",
  );
  expect(relation?.user_id).toBe(application.server.accounts.guide.id);
  await page.context().close();
});

test("a family code links the new account to the learner who gave it", async () => {
  const { learner } = application.server.accounts;
  // A client apart from the page signs in as the learner and asks for the code, so the newcomer's
  // page never has the learner's session.
  const device = openDevice(application.server);
  await device.loginUser(learner.username, learner.password);
  const { code } = await device.createFamilyRegistrationCode(learner.id);

  const page = await openSignUp(application, "xiaoming");
  const guideNumber = page.getByLabel(/^指导者工号/);
  // Typed the way people copy codes: ABCDEFGHJKLM would go in as ` abcdefgh JKLM `. Spaces and
  // small letters must not matter.
  await page.getByLabel("家属码").fill(` ${code.slice(0, 8).toLowerCase()} ${code.slice(8)} `);
  await page.getByText("将以家属身份注册。").waitFor();
  // The code decides the role, so the field for a guide's number has to be gone before the form is
  // sent.
  expect(await guideNumber.count()).toBe(0);
  await sendSignUp(page);
  await page.getByText("注册成功！已为您自动登录。（家属）").waitFor();
  const [link] = await readRows(
    `select f.patient_id from public.family_members f join public.profiles p on p.id = f.user_id
     where p.username = $1`,
    "xiaoming",
  );
  expect(link?.patient_id).toBe(learner.id);
  await page.context().close();
});

test("a photo becomes the avatar at once, and the camera is let go", async () => {
  const page = await visit(application, { as: application.server.accounts.learner, viewport: DESKTOP });
  // The page keeps its camera stream to itself. This wrapper leaves a reference on `window`,
  // through which the test can later ask whether the stream was stopped. It must be in place
  // before the camera is opened.
  await page.evaluate(() => {
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wish) => {
      const stream = await open(wish);
      Object.assign(window, { lastCamera: stream });
      return stream;
    };
  });
  await press(page.getByTestId("nav-PERSONAL_INFO"));
  await press(button(page, "编辑资料"));
  await press(button(page, "拍照"));
  const camera = page.getByRole("dialog", { name: "拍照" });
  // `videoWidth` is 0 until the stream has delivered its size; a photo taken earlier would have no
  // picture in it.
  await page.waitForFunction(() => (document.querySelector("video")?.videoWidth ?? 0) > 0);
  // The button that opened the dialog has the same name, so the search is confined to the dialog.
  await press(camera.getByRole("button", { name: "拍照" }));
  await camera.waitFor({ state: "detached" });
  await page.locator('img[src*="/avatars/"][src$=".jpg"]').first().waitFor();
  const isRunning = await page.evaluate(() =>
    (window as unknown as { lastCamera: MediaStream }).lastCamera
      .getTracks()
      .some(({ readyState }) => readyState === "live"),
  );
  // A stopped track is "ended". A single one still "live" would keep the camera on.
  expect(isRunning).toBe(false);

  // A PNG 2000 px high is to be shown as a .jpg 400 px high, so it has to be scaled and encoded
  // anew on the way.
  const picture = await sharp({
    create: { width: 3000, height: 2000, channels: 3, background: "teal" },
  }).png();
  // Begins to wait before the file is chosen and is awaited afterwards; the other way round, a
  // quick request could be missed.
  const upload = page.waitForRequest((request) =>
    request.url().includes("/storage/v1/object/app-assets/avatars/"),
  );
  await page
    .locator("input[type=file]")
    .setInputFiles({ name: "IMG_1.png", mimeType: "image/png", buffer: await picture.toBuffer() });
  await upload;
  await page.waitForFunction(() =>
    [...document.images].some(({ src, naturalHeight }) => src.endsWith(".jpg") && naturalHeight === 400),
  );
  await page.context().close();
});

test("a PDF is read as it comes: the text of its pages, and pictures of those that are scans", async () => {
  const { services, server } = application;
  const page = await visit(application, { as: server.accounts.learner });
  const fetched: string[] = [];
  page.on("request", (request) => fetched.push(new URL(request.url()).pathname));
  // A function, because the list goes on growing: it is asked once before a file is chosen and
  // once after.
  const loadsReader = () => fetched.some((path) => /\/(readPdf|worker)/.test(path));

  const paper = await page.context().newPage();
  const scan = await sharp({ create: { width: 600, height: 800, channels: 3, background: "teal" } });
  const picture = (await scan.png().toBuffer()).toString("base64");
  // The page break gives the PDF two kinds of page: the first has text to extract, the second
  // nothing but an image.
  await paper.setContent(
    `<p>${"文化程度：初中。右侧肢体无力。".repeat(5)}</p>
     <img style="display: block; break-before: page" src="data:image/png;base64,${picture}">`,
  );
  const buffer = await paper.pdf();
  await paper.close();

  // The answer has the shape of a chat completion, with the record as JSON inside a string.
  const told = (record: object) => ({
    choices: [{ message: { content: JSON.stringify({ refusal: "", ...record }) } }],
  });
  // Each kind of question yields only one of the two fields. Both are filled in later only if the
  // two answers were merged.
  services.set("/api/ai/text", {
    body: ({ capability }: Record<string, unknown>) =>
      told(capability === "vision" ? { dialect: "四川话" } : { education: "初中" }),
  });
  await openFromMenu(page, "PERSONAL_INFO");
  await press(page.getByText("练习背景", { exact: true }));
  // The reader of PDFs may be fetched only once somebody has chosen a file.
  expect(loadsReader()).toBe(false);
  const file = { name: "报告.pdf", mimeType: "application/pdf", buffer };
  await page.locator("input[type=file]").setInputFiles(file);
  await page.getByText("PDF文件识别成功！").waitFor();
  expect(await page.getByLabel("文化程度").inputValue()).toBe("初中");
  expect(await page.getByLabel("母语方言").inputValue()).toBe("四川话");
  expect(loadsReader()).toBe(true);

  const asked = services.requests.filter(({ path }) => path === "/api/ai/text").map(({ body }) => body);
  expect(JSON.stringify(asked[0])).toContain("文化程度：初中。右侧肢体无力。");
  // The image was put in as a PNG and goes out as a JPEG, so it is a new picture that is sent.
  // Exactly two questions also means that the page with text isn't sent as a picture as well.
  expect(JSON.stringify(asked[1])).toContain("data:image/jpeg;base64,");
  expect(asked).toHaveLength(2);
  await page.context().close();
});
