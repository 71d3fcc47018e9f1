/*
 * Takes a guest to the sign-up form and fills it in, then sends it in a second step, so that a
 * test can look at or change the page in between.
 */
import type { Page } from "playwright-core";
import { type Application, button, openMenu, press, visit } from "./journey";

export const PASSWORD = "tea-at-four";

/** A guest at the sign-up form, with everything filled in but the consents. */
export async function openSignUp(application: Application, username: string, name = "林美华"): Promise<Page> {
  const page = await visit(application);
  await openMenu(page);
  await press(button(page, "登录 / 注册"));
  await press(button(page, "没有账号？点击注册"));
  const fields = {
    用户名: username,
    真实姓名: name,
    年龄: "68",
    账号安全码: `code0${username}`,
    受教育年限: "9",
    密码: PASSWORD,
    确认密码: PASSWORD,
  };
  for (const [label, text] of Object.entries(fields)) {
    // Anchored at the start, as 密码 is also the end of 确认密码 and would otherwise match both fields.
    await page.getByLabel(new RegExp(`^${label}`)).fill(text);
  }
  await press(page.getByText("女", { exact: true }));
  return page;
}

export async function sendSignUp(page: Page): Promise<void> {
  for (const box of await page.getByRole("checkbox").all()) await box.check();
  await press(button(page, "注册"));
}
