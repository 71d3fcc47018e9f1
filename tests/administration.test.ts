/*
 * Follows one sentence from a stubbed model answer through the administrator's hands into a
 * learner's training. The database is read in between, to show that the approved row holds the
 * mended content and who approved it.
 */
import { test } from "vitest";
import { getSentenceComprehensionItems } from "../src/modules/listening/sentence/sentences";
import { DESKTOP } from "./support/browser";
import { button, listenTo, openTraining, press, visit, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

test("what a model writes, an administrator mends and approves, a learner practises", async ({ expect }) => {
  // The sentence says that watermelons grow on trees, so isTrue is wrong and the administrator has
  // something to mend.
  const written = {
    ...{ id: "l4-1", type: "judgment", level: 4, isTrue: true },
    ...{ sentence: "西瓜长在树上", sentenceHant: "西瓜生喺樹上" },
  };
  const { server, services } = application;
  // The JSON comes wrapped in a Markdown code fence, which has to be taken off before it can be
  // parsed.
  services.set("/api/ai/text", {
    body: {
      choices: [{ message: { content: `\`\`\`json\n${JSON.stringify({ items: [written] })}\n\`\`\`` } }],
    },
  });

  const admin = await visit(application, { as: server.accounts.admin, viewport: DESKTOP });
  await press(admin.getByRole("main").getByText("内容生成", { exact: true }));
  const generator = admin.getByRole("region", { name: "AI 内容生成" });
  await generator.getByLabel("模块").selectOption("句子理解");
  await generator.getByLabel("难度").selectOption("L4");
  await press(button(admin, "AI 生成"));
  await generator.getByText("成功生成 1 项，已存入数据库").waitFor();

  await press(button(admin, "编辑"));
  const editor = admin.getByRole("textbox", { name: "内容" });
  await editor.fill((await editor.inputValue()).replace('"isTrue": true', '"isTrue": false'));
  await press(button(admin, "批准"));
  await admin.getByText("暂无内容").waitFor();
  const rows = await server.sql(
    "select status, content->'isTrue' as is_true, reviewed_by from ai_generated_content",
  );
  expect(rows).toEqual([{ status: "approved", is_true: false, reviewed_by: server.accounts.admin.id }]);

  const { page } = await visitAsNewcomer(application, { levels: { 句子理解: 3 } });
  const spoken = listenTo(page);
  await openTraining(page, "LISTENING_SENTENCE");
  // With this number the draw begins with the last of all sentences: the approved one.
  const count = getSentenceComprehensionItems().filter(({ level }) => level === 4).length + 1;
  // Random times count gives 1.001, which rounds down to 1, while any smaller length gives 0. With
  // 20 sentences the number is 0.05005: times 20 it is 1.001, times 19 about 0.95. The extra
  // thousandth keeps rounding errors from falling below 1.
  await page.evaluate((number) => {
    Math.random = () => number;
  }, 1.001 / count);
  await press(button(page, /^句子理解训练/));
  await press(button(page, "L4"));
  await press(button(page, "开始训练"));
  await expect.poll(() => spoken.at(-1)).toContain(written.sentence);
  // Says that the sentence is wrong, which is the right answer since the mending.
  await press(button(page, /^(不对|错误|错)/));
  await page.getByText("2/5").waitFor();
});
