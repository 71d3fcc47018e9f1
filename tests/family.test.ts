/*
 * Follows a mother and her daughter, each with a page of her own, from the family code to the
 * daughter's view of the practice. The mother creates the code and later finishes five words; the
 * daughter joins with it, sees the dashboard go from empty to one training, reads a report, and
 * recovers from a failed load. The order matters, since each stage builds on the data left by the
 * one before.
 */
import { expect, test } from "vitest";
import {
  button,
  findWord,
  lookAgain,
  openFromMenu,
  openMenu,
  openTraining,
  press,
  visitAsNewcomer,
} from "./support/journey";
import { provideApplication } from "./support/provideApplication";
import { openSignUp, sendSignUp } from "./support/signUp";

const application = provideApplication();

test("a daughter signs up with her mother's code and follows her practice", async () => {
  const { page: mother } = await visitAsNewcomer(application, { lang: "cantonese" });
  await openMenu(mother);
  await press(button(mother, /^learner/));
  await press(button(mother, /生成家屬碼|生成家属码/));
  const code = await mother.locator("code").first().innerText();
  await openFromMenu(mother, "DASHBOARD");

  const daughter = await openSignUp(application, "jiaming", "黄家明");
  await daughter.getByLabel("家属码").fill(code);
  await sendSignUp(daughter);
  await daughter.getByText("注册成功！已为您自动登录。（家属）").waitFor();
  await openFromMenu(daughter, "FAMILY_DASHBOARD");
  // Checked before the mother practises, so that the figures below can only come from her new
  // training.
  await daughter.getByText("暂无训练记录").waitFor();

  await openTraining(mother, "LISTENING_WORD");
  for (let place = 1; place <= 5; place++) await findWord(mother, "cantonese", place);
  await mother.getByText("完成 5/5").waitFor();

  await lookAgain(daughter);
  await daughter.getByRole("heading", { name: "learner", level: 2 }).waitFor();
  await daughter.getByRole("heading", { name: "词汇理解" }).waitFor();
  await daughter.getByText("100分").waitFor();
  const total = daughter.getByText("总训练次数").locator("..");
  // The box holds the figure and its label on separate lines; the line break after the 1 rules out
  // 10 or 12.
  expect(await total.innerText()).toMatch(/^1\n/);

  // The report addresses the learner as "您", but a relative reads it, so the page must put "练习者"
  // there. The sentence that already says "该练习者" must stay as it is.
  const report = {
    evaluation: "您这周坚持得很好。该练习者说话更连贯了。",
    suggestion: "您可以慢慢来。",
    basedOn: "词汇理解",
  };
  const content = JSON.stringify(report);
  application.services.set("/api/ai/text", { body: { choices: [{ message: { content } }] } });
  await openFromMenu(daughter, "AI_THERAPIST");
  await daughter.getByText("练习者这周坚持得很好。该练习者说话更连贯了。").waitFor();
  await daughter.getByText("练习者可以慢慢来。").waitFor();
  await openFromMenu(daughter, "FAMILY_DASHBOARD");

  // Cuts off the profiles alone, so the reload fails at the learner's data while the page itself
  // still loads.
  await daughter.route("**/rest/v1/profiles*", (route) => route.abort());
  await daughter.reload();
  await daughter.getByText("获取练习者信息失败，请稍后重试。").waitFor();
  // Lifted before the button is pressed, or the second attempt would fail like the first.
  await daughter.unroute("**/rest/v1/profiles*");
  await press(button(daughter, "重新加载"));
  await daughter.getByRole("heading", { name: "词汇理解" }).waitFor();
});
