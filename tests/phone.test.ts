/*
 * Runs the release for phones with a shell around it that plays the phone: it carries requests,
 * notes calls such as `exitApp`, passes on the back button and answers with an update manifest.
 * The tests follow a start of the application: consent first, before which nothing may be sent,
 * then signing in and uploading, then updates. Each `open` takes the state of the phone and what
 * its storage already holds, so a test can begin after the consent or with an old policy.
 */
import type { Page } from "playwright-core";
import { beforeAll, describe, expect, test } from "vitest";
import { AUTH_SESSION_KEY } from "../src/core";
import { APP_LEGAL_VERSION, PUBLIC_LEGAL_VERSION } from "../src/core/consent/legalVersions";
import { CONFIG, MANIFEST } from "../src/platform/updates/manifest.fixture";
import { button, openMenu, press } from "./support/journey";
import { type PhoneRelease, startPhoneRelease } from "./support/phoneRelease";

let release: PhoneRelease;

beforeAll(async () => {
  release = await startPhoneRelease();
  // A function returned from `beforeAll` is run by vitest after the last test, so this stops the
  // release.
  return release.stop;
});

/**
 * An iPhone keeps its consent under a key of its own, as the test for it shows.
 */
const CONSENT_KEY = "aphasia_android_privacy_consent";
/** Somebody who agreed before. */
const AGREED = {
  [CONSENT_KEY]: JSON.stringify({
    ...{ accepted: true, product: "aphasia", platform: "android", acceptedAt: "2026-10-21T08:00:00.000Z" },
    ...{ publicLegalVersion: PUBLIC_LEGAL_VERSION, appLegalVersion: APP_LEGAL_VERSION },
  }),
};
/**
 * 4 gives build "4" and version "1.0.4". In the tests of updates, 4 is too old to go on, 8 may
 * still be used, and 12 is what the manifest offers.
 */
const installed = (build: number) => ({
  app: { id: CONFIG.appId, build: String(build), version: `1.0.${build}` },
});

const home = (page: Page) => page.getByRole("heading", { name: "你好，欢迎" });
const boxes = (page: Page) => page.getByRole("checkbox");
const agree = (page: Page) => button(page, "同意并继续");

describe("before the user agrees", () => {
  test("nothing leaves the phone, and no part that could is loaded", async () => {
    // Of an account that withdrew its consent; a client would renew it at once.
    const session = { access_token: "old", refresh_token: "old", expires_at: 1, user: { id: "1" } };
    const { page, shell, requests } = await release.open({}, { [AUTH_SESSION_KEY]: JSON.stringify(session) });
    await page.getByRole("dialog", { name: "隐私保护与使用提示" }).waitFor();
    // Such links would make the browser fetch scripts ahead of time, before anybody has agreed.
    expect(await page.locator('link[rel="modulepreload"]').count()).toBe(0);

    await press(button(page, "《隐私政策》"));
    await page.getByRole("dialog", { name: "语言练习隐私政策" }).getByText("15个工作日").first().waitFor();
    await page.keyboard.press("Escape");
    expect(await boxes(page).first().isChecked()).toBe(false);

    // The slash matters: without it, an address on port 8080 would pass as one that begins with
    // port 808.
    expect(requests.filter((url) => !url.startsWith(`${release.localOrigin}/`))).toEqual([]);
    // Requests that the shell carries don't pass through the browser, so the list above can't show
    // them.
    expect([...shell.carried, ...shell.calls]).toEqual([]);
    /** Whether a script has come that could talk to the backend; the router only passes on what others ask. */
    const isClientLoaded = async () => {
      // Goes by what the scripts contain, not by their names, and fetches them anew at each call,
      // so the same question can be asked before and after the consent.
      const scripts = requests.filter((url) => url.endsWith(".js") && !url.endsWith("router.js"));
      const texts = await Promise.all(scripts.map((url) => fetch(url).then((file) => file.text())));
      return texts.some((script) => script.includes("/auth/v1"));
    };
    expect(await isClientLoaded()).toBe(false);
    for (const box of await boxes(page).all()) await box.check();
    await press(agree(page));
    await home(page).waitFor();
    // This also vouches for the check before the consent: the text searched for is really found
    // once the client is there.
    expect(await isClientLoaded()).toBe(true);
  });

  test("only all three boxes lead on, a refusal leads back, and the next start asks no more", async () => {
    const { page, shell } = await release.open();
    await boxes(page).nth(0).check();
    await press(button(page, "《用户协议》"));
    await page.getByRole("dialog", { name: "语言练习用户协议" }).waitFor();
    // With the agreement open, the back button closes it and nothing more. The list of calls below
    // would otherwise hold a second `exitApp`.
    await shell.emit("backButton");
    await page.getByRole("dialog", { name: "语言练习用户协议" }).waitFor({ state: "detached" });
    await boxes(page).nth(2).check();
    // Two of three boxes are ticked at this point, the first and the last.
    expect(await agree(page).isDisabled()).toBe(true);
    await press(button(page, "不同意"));
    await press(button(page, "退出应用"));
    await expect.poll(() => shell.calls).toEqual(["exitApp"]);
    await press(button(page, "返回查看"));
    // Only the missing box is ticked here, so the other two must have kept their ticks through the
    // refusal.
    await boxes(page).nth(1).check();
    await press(agree(page));
    await home(page).waitFor();
    await page.reload();
    await home(page).waitFor();
  });
});

test("the whole application works over the phone's own requests; recordings go to the private store", async () => {
  const { page, shell, requests } = await release.open({}, AGREED);
  const { username, password } = release.production.accounts.learner;
  await openMenu(page);
  await press(button(page, "登录 / 注册"));
  await page.getByLabel(/^用户名/).fill(username);
  await page.getByLabel(/^密码/).fill(password);
  await press(button(page, "登录"));
  // Guests are greeted with 欢迎 after the comma. The expression rules that out and so waits for
  // somebody's name.
  await page.getByRole("heading", { name: /^你好，(?!欢迎)/ }).waitFor();
  expect(shell.carried.map(({ url }) => new URL(url).origin)).toContain(release.production.origin);
  // The same traffic seen from the other side: the browser itself sends nothing to the backend,
  // since the shell carries it all.
  expect(requests.filter((url) => /\/(api|auth|rest)\//.test(url))).toEqual([]);

  // Runs in the page, so `fetch` here is the one the application uses. The first call hands over a
  // `Request`, the second an address with options; method, headers and body must survive in both
  // forms.
  const profile = await page.evaluate(async (sessionKey) => {
    const { access_token, user } = JSON.parse(localStorage.getItem(sessionKey)!);
    const headers = { Authorization: `Bearer ${access_token}`, "Content-Type": "application/json" };
    const upload = { app: "aphasia", resourceType: "speech", scopeType: "user", scopeId: user.id };
    const body = JSON.stringify({ ...upload, contentType: "audio/webm" });
    const answer = await fetch(new Request("/api/uploads/sign", { method: "POST", headers, body }));
    const { signedUrl, host } = await answer.json();
    await fetch(signedUrl, { method: "PUT", headers: { "Content-Type": "audio/webm" }, body: "苹果" });
    return { id: user.id, host };
  }, AUTH_SESSION_KEY);
  expect(profile.host).toBe(release.uploadOrigin);
  // Exactly one upload, under the user's own id, with its text unharmed.
  expect(release.uploads).toEqual([
    { method: "PUT", url: expect.stringContaining(`/speech/user/${profile.id}/`), body: "苹果" },
  ]);
});

describe("updates", () => {
  const title = (page: Page) => page.getByRole("dialog").getByRole("heading", { level: 1 });

  test("a required one blocks, offline too, until a check takes it back", async () => {
    const { page, shell } = await release.open(installed(4), AGREED);
    await title(page).filter({ hasText: "请更新后继续使用" }).waitFor();
    expect(await home(page).count()).toBe(0);
    await page.keyboard.press("Escape");
    await shell.emit("backButton");
    // Escape and the back button don't open the way into the application; back can only leave it.
    await expect.poll(() => shell.calls).toContain("exitApp");

    // Its styles are there before those of any page, and the way on is in view.
    await page.setViewportSize({ width: 844, height: 390 });
    const update = (await button(page, "立即更新").boundingBox())!;
    // Held sideways the phone is 390 px high, and the whole button has to fit in without
    // scrolling.
    expect(update.y + update.height).toBeLessThan(390);

    // With the server gone, the block can only come from the policy stored at the last check. It
    // must outlive the reload and still know what to download.
    shell.manifest = { status: 503 };
    await page.reload();
    await title(page).filter({ hasText: "请更新后继续使用" }).waitFor();
    await press(button(page, "立即更新"));
    const { apkUrl: url, apkSize: size, apkSha256: sha256 } = MANIFEST;
    await expect.poll(() => shell.calls).toContainEqual(["download", { url, size, sha256, versionCode: 12 }]);

    // The least supported build now equals the installed one, and being equal is enough to get in.
    shell.manifest = { status: 200, data: { ...MANIFEST, minSupportedVersionCode: 4 } };
    await press(button(page, "重新检查"));
    await home(page).waitFor();
  });

  // Build 4 would be blocked by a valid, fresh manifest, but none of these counts as one: no
  // answer, an answer with an empty checksum, and a stored policy 4321 minutes old, which is three
  // days and a minute.
  test.each([
    { name: "an unreachable server", manifest: { status: 503 } },
    { name: "a forged manifest", manifest: { status: 200, data: { ...MANIFEST, apkSha256: "" } } },
    {
      name: "an old manifest",
      manifest: { status: 503 },
      stored: { checkedAt: Date.now() - 4321 * 60_000, policy: MANIFEST },
    },
  ])("$name keeps nobody out", async ({ manifest, stored }) => {
    // `JSON.stringify(undefined)` gives no string at all, so cases without a stored policy store
    // the text "null".
    const storage = { ...AGREED, [`${CONFIG.appId}.update-policy.v1`]: JSON.stringify(stored ?? null) };
    const { page } = await release.open({ ...installed(4), manifest }, storage);
    await home(page).waitFor();
    await openMenu(page);
    await press(button(page, "版本与更新 1.0.4"));
    // Even the answer with status 200 must be told as a failed check, not as being up to date.
    await title(page).filter({ hasText: "暂时无法检查更新" }).waitFor();
  });

  test("an optional one waits in the menu; its dialog takes the focus and gives it back", async () => {
    const { page, shell } = await release.open(installed(8), AGREED);
    await openMenu(page);
    const entry = button(page, "版本与更新：有新版本");
    await press(entry);
    await title(page).filter({ hasText: "发现新版本" }).waitFor();
    // Changes the state of the phone while the dialog is open; its button has to follow without
    // being pressed.
    shell.install = { phase: "downloading", progress: 45 };
    await button(page, "正在下载 45%").waitFor();
    const focused = () => page.evaluate(() => document.activeElement?.textContent);
    // The focus has to stay among the controls of the dialog: backwards it reaches the button for
    // later, and two steps forwards the one for the download.
    await page.keyboard.press("Shift+Tab");
    expect(await focused()).toBe("稍后更新");
    await page.keyboard.press("Tab");
    await page.keyboard.press("Tab");
    expect(await focused()).toContain("正在下载");
    await shell.emit("backButton");
    await page.getByRole("dialog").waitFor({ state: "detached" });
    // Leaving the dialog during a download also cancels it, and the focus goes back to the menu
    // entry that opened it.
    expect(shell.calls).toContain("cancel");
    expect(await focused()).toContain("有新版本");
  });
});

test("an iPhone asks for consent and looks for no updates", async () => {
  // The build is one that Android would block, so reaching the home page without a single call to
  // the shell shows that no update was looked for.
  const { page, shell } = await release.open({ platform: "ios", ...installed(4) });
  await agree(page).waitFor();
  for (const box of await boxes(page).all()) await box.check();
  await press(agree(page));
  await home(page).waitFor();
  expect(shell.calls).toEqual([]);
  expect(await page.evaluate(() => Object.keys(localStorage))).toContain("aphasia_ios_privacy_consent");
});

test("a legal page outside the application fits the phone", async () => {
  const { page } = await release.open({}, AGREED);
  await page.goto(`${release.localOrigin}/legal/permissions.html`);
  const text = (await page.getByRole("main").getByRole("article").boundingBox())!;
  // The text must end before the right edge, with some margin left, since the comparison doesn't
  // allow it to be equal.
  expect(text.x + text.width).toBeLessThan(page.viewportSize()!.width);
});
