/*
 * Drives the real application in a browser against a test server with scripted answers from the
 * text service, and covers two printed documents: the weekly practice report and the assessment
 * report. The tests share one `application`. Each sets the answers or database rows it needs
 * before it opens the screen that reads them, then follows the learner's presses. Calls to the
 * text service are counted in the shared request log, so a test compares counts taken at two
 * moments instead of expecting a fixed number.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { PERFECT } from "../src/assessment/reports/results.fixture";
import { button, openFromMenu, press, visit, visitAsNewcomer } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/**
 * Wraps a text in the shape of a chat completion, where the application finds it under
 * `choices[0].message.content`.
 */
const write = (content: string) => ({ body: { choices: [{ message: { content } }] } });
const REPORT = {
  evaluation: "该练习者这周坚持得很好。\n说话比以前更连贯了。",
  strengths: ["听懂日常词语", "愿意开口", "会用手势补充"],
  weaknesses: ["长句子", "少见的词"],
  goals: {
    shortTerm: ["每天说出五样东西", "跟读三句短句", "听懂两步指令"],
    longTerm: "能自己打电话约朋友喝茶",
  },
  plan: { focus: "找词", modules: ["图片命名", "词语复述", "词汇理解"], frequency: "每天二十分钟" },
  suggestion: "慢慢来，说错了也没关系。",
};

/** Somebody who has one assessment behind them, at the AI practice assistant. */
async function openReport(lang: "mandarin" | "cantonese") {
  const { page } = await visitAsNewcomer(application, { lang });
  // The newcomer's name is read from the user cache in the page, because the insert below has to
  // find the matching profile by it.
  const username = await page.evaluate(
    () => JSON.parse(localStorage.getItem("aphasia_current_user_cache")!).username,
  );
  await application.server.sql(
    `insert into aphasia_assessment_records (user_id, date, content)
     select id, current_date, '标准化练习评估' from profiles where username = $1`,
    [username],
  );
  await openFromMenu(page, "AI_THERAPIST");
  return page;
}

const countReports = () => application.services.requests.filter(({ path }) => path === "/api/ai/text").length;

test("one report a week: it comes back without another call, and prints alone", async () => {
  // The reply puts the JSON inside a Markdown code fence, which has to be stripped before parsing.
  // The next test sends the same report bare, so both forms are covered.
  application.services.set("/api/ai/text", write(`\`\`\`json\n${JSON.stringify(REPORT)}\n\`\`\``));
  const page = await openReport("mandarin");
  // The report speaks of 该练习者, but the learner is addressed directly: "该练习者这周坚持得很好。" has to appear
  // as "您这周坚持得很好。".
  await page.getByText("您这周坚持得很好。").waitFor();
  // Counted once the report is on the screen, so the call that produced it is already included and
  // any later one shows as a difference.
  const calls = countReports();
  // Loading again drops what the page held in memory, so the report has to come back from
  // something that outlasts it.
  await page.reload();
  await openFromMenu(page, "AI_THERAPIST");
  await press(button(page, "本周建议已生成"));
  await page.getByText(/7 天内不会重复生成/).waitFor();
  expect(countReports()).toBe(calls);

  // Applies the print styles without opening a print dialog.
  await page.emulateMedia({ media: "print" });
  expect(await page.getByText("能自己打电话约朋友喝茶").isVisible()).toBe(true);
  // `isVisible` answers at once and also gives false for an element that doesn't exist, so hidden
  // and removed both pass.
  for (const stray of [page.getByRole("navigation"), page.getByText(/7 天内/), button(page, "打印")])
    expect(await stray.isVisible()).toBe(false);
});

test("a service that is down or talks nonsense costs nobody their report of the week", async () => {
  // Set before the page opens, because the assistant asks for a report without waiting for a
  // press.
  application.services.set("/api/ai/text", { status: 400, body: { error: "not today" } });
  const page = await openReport("cantonese");
  const failed = page.getByText("無法生成報告，請遲啲再試。");
  await failed.waitFor();
  // What stands in for a report names strengths that nobody has seen.
  expect(await page.getByText("坚持练习").isVisible()).toBe(false);

  // Valid JSON with a wrong type in each field, such as an object for the evaluation text and a
  // string for the list of strengths. Parsing succeeds, so the shape itself has to be checked.
  const nonsense = { evaluation: { text: 3 }, strengths: "坚持", weaknesses: null, goals: [], plan: "每天" };
  application.services.set("/api/ai/text", write(JSON.stringify(nonsense)));
  await press(button(page, "重試"));
  await failed.waitFor();
  application.services.set("/api/ai/text", write(JSON.stringify(REPORT)));
  // The same learner still gets a report after two failed attempts, so a failure doesn't use up
  // the week.
  await press(button(page, "重試"));
  await page.getByText("狀態: 深度分析完成").waitFor();
});

/** The report is all that can be seen, and ends at the edges of the paper. */
async function expectReportAlone(page: Page) {
  const paper = { width: 680, height: 960 };
  // The size is set before measuring, so that the expected box follows from it: left edge at 0 and
  // a width of 680.
  await page.setViewportSize(paper);
  await page.emulateMedia({ media: "print" });
  const box = await page.locator(".print-report-content").boundingBox();
  expect(box).toMatchObject({ x: 0, width: paper.width });
  // Counting the visible matches works for locators that find several elements, where `isVisible`
  // would raise an error.
  for (const stray of [page.locator("main fieldset"), page.locator("main input"), page.getByRole("banner")])
    expect(await stray.filter({ visible: true }).count()).toBe(0);
  // Back to the screen styles, because the callers go on using the page.
  await page.emulateMedia({ media: "screen" });
}

test("an assessment prints alone and whole, for the learner and for the guide", async () => {
  const { server } = application;
  const { page } = await visitAsNewcomer(application);
  // The learner is whoever owns the newest training plan, so this has to run right after the
  // newcomer's visit. PostgreSQL carries out the insert in `record` although nothing reads from
  // it. The access row is dated 2100 so that this learner comes ahead of the others for the guide,
  // who opens the first entry of the list below.
  await server.sql(
    `with learner as (select user_id from aphasia_training_plans order by created_at desc limit 1),
       record as (insert into aphasia_assessment_records (user_id, content, assessment_id, assessment_data)
         select user_id, '评估总分', 'a', $2::jsonb from learner)
     insert into therapist_patient_access (patient_user_id, therapist_user_id, updated_at)
     select user_id, $1, '2100-01-01' from learner`,
    [server.accounts.guide.id, JSON.stringify(PERFECT)],
  );
  await openFromMenu(page, "PERSONAL_INFO");
  await press(page.getByText("评估记录", { exact: true }));
  await press(button(page, "评估总分"));
  // The report has to be drawn before it can be measured in print.
  await page.getByText("各部分表现").waitFor();
  await expectReportAlone(page);
  await page.goBack();
  await button(page, "评估总分").waitFor();

  const guide = await visit(application, { as: server.accounts.guide });
  await press(guide.getByRole("list", { name: "练习者" }).getByRole("button").first());
  await press(guide.getByRole("main").getByText("评估记录", { exact: true }));
  await press(button(guide, "查看完整专业报告 →"));
  await guide.getByRole("heading", { name: "练习评估表现报告" }).waitFor();
  await expectReportAlone(guide);
  // Two steps back, from the report to the learner's records and from there to the list, show that
  // each screen has its own place in the browser's history.
  await guide.goBack();
  await button(guide, "查看完整专业报告 →").waitFor();
  await guide.goBack();
  await guide.getByRole("list", { name: "练习者" }).waitFor();
});
