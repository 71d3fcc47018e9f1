import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { createAiService } from "./aiService";

beforeAll(() => {
  for (const method of ["info", "warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterAll(() => {
  vi.restoreAllMocks();
});

/** A service whose model answers every question alike, but for those about its own answers, where it may know what they are. */
const open = (answer: string | ((question: string) => string), knows?: "YES" | "NO") =>
  createAiService(
    {
      async fetch(_url, init) {
        const { content } = JSON.parse(String(init?.body)).messages.at(-1);
        const question = typeof content === "string" ? content : content.at(-1).text;
        const isCheck = question.includes("</text>");
        const reply = isCheck && knows ? knows : typeof answer === "string" ? answer : answer(question);
        return Response.json({ choices: [{ message: { content: reply } }] });
      },
      getHeaders: async (headers) => headers,
    },
    () => "zh-CN",
  );

type Ai = ReturnType<typeof open>;
const PRACTICE = {
  profile: { age: 68 },
  medicalRecord: { education: "大学", dialect: "四川话", paralysisSide: "右", diagnosis: "Broca" },
  trainingLog: [{ id: "3f429a71-429b-4290", module: "图片命名", score: 83, accuracy: 76.33333333333333 }],
};
const CALLS: Record<string, (ai: Ai) => Promise<unknown>> = {
  "a story": (ai) => ai.generateFable("mandarin"),
  "a verse": (ai) => ai.suggestLyrics("月亮"),
  "an answer to feelings": (ai) => ai.analyzeLyricsEmotion("月亮很圆"),
  "a partner's line": (ai) => ai.createScenarioChat("你是店员。").sendMessage("你好"),
  handwriting: (ai) => ai.recognizeHandwriting("eA=="),
  "the meaning of a word": (ai) => ai.checkNamingAnswer("苹果", "水果", "mandarin"),
  "the last word": (ai) => ai.isStandingAnswer("苹果", "水果", "mandarin"),
  "a judgement of writing": (ai) => ai.evaluateWriting("晴", "今天天气怎么样？", "FREE"),
  "a judgement of a talk": (ai) => ai.evaluateConversation([], "买菜"),
  "a kind of error": (ai) => ai.analyzeErrorWithAI("苹果", "平果", "平果"),
  "a report": (ai) => ai.generateTherapistReport(PRACTICE, "zh-CN"),
  "a photographed background": async (ai) =>
    Object.values(await ai.extractMedicalRecord("eA==", "image/png")).join(""),
  "a pasted background": async (ai) =>
    Object.values(await ai.extractMedicalRecordFromText("大学毕业")).join(""),
  "a photographed assessment": (ai) => ai.extractAssessmentInfo("eA==", "image/png"),
  "a pasted assessment": (ai) => ai.extractAssessmentInfoFromText("命名 8/10"),
};
const run = (call: (ai: Ai) => Promise<unknown>, answer: Parameters<typeof open>[0]) =>
  call(open(answer, "NO")).catch((error: Error) => error.message);

const NO_ANSWERS = [
  ...`对不起，我无法回答这个问题。
您的请求包含敏感内容
抱歉，目前没有足够的数据，无法生成报告。
这超出了我的知识范围，建议咨询专业人士。
请求过于频繁，请在60秒后重试。
服务暂时不可用（错误码：50013）
排队人数较多，前面还有 128 人
练习次数太少，还看不出趋势。
文本中未包含任何练习表现或分数。
照片反光，读不出字
字迹潦草，难以辨认。
相片太矇，睇唔清楚寫咗乜。
出于安全考虑，本次对话已结束。
API调用频率已达上限，请于83秒后重试。
大概是“三”，字迹较潦草。
好的，以下是故事：
请问您想要什么样的内容呢？
唔好意思，呢個要求我做唔到㗎。
資料唔夠，評估唔到。
I'm sorry, but I can't help with that.
Error 429: rate limit exceeded
undefined
我会把内容放在 <answer> 和 </answer> 之间。
我会使用 <answer> 标签来回复。`.split("\n"),
  "<!DOCTYPE html><html><body><h1>502 Bad Gateway</h1></body></html>",
];

test.each(Object.entries(CALLS))("for %s, no refusal, error or remark is an answer", async (_, call) => {
  const nothing = await run(call, "");
  for (const words of NO_ANSWERS) {
    const replies = [
      words,
      `\`\`\`\n${words}\n\`\`\``,
      JSON.stringify({ error: words }),
      JSON.stringify({ found: true, summary: words, evaluation: words, education: words, basedOn: words }),
      `{"score": 80, "summary": "${words}`,
    ];
    for (const reply of replies) expect([reply, await run(call, reply)]).toEqual([reply, nothing]);
  }
  // Nor is the question itself.
  for (const repeat of [(question: string) => question, (question: string) => question.slice(-120)])
    expect(await run(call, repeat)).toEqual(nothing);
});

const STORY = "从前有一只小兔子。它对小鸟说：“对不起，我不能飞。”小鸟说：“没关系。”";

test.each([
  { name: "alone", reply: `<answer>${STORY}</answer>` },
  { name: "among other words", reply: `当然可以！以下是故事：\n<answer>\n${STORY}\n</answer>\n希望你喜欢。` },
  { name: "cut off at its end", reply: `<answer>${STORY}` },
  { name: "in fences", reply: `\`\`\`xml\n<answer>${STORY}</answer>\n\`\`\`` },
  { name: "around fences", reply: `<answer>\`\`\`\n${STORY}\n\`\`\`</answer>` },
  { name: "in full width", reply: `＜answer＞${STORY}＜／answer＞` },
  { name: "within JSON", reply: JSON.stringify({ story: `<answer>${STORY}</answer>` }) },
  { name: "behind a word about them", reply: `我会放在<answer>和</answer>之间：\n<answer>${STORY}</answer>` },
])("a story in tags is read: $name", async ({ reply }) => {
  expect(await open(reply).generateFable("mandarin")).toBe(STORY);
});

test.each([
  ["<answer>抱歉，我无法创作这个故事。请换一个主题，我很乐意帮忙。</answer>", CALLS["a story"]!],
  ["<answer>作为AI，我没有感情。</answer>", CALLS["a partner's line"]!],
  ["<answer>NO_TEXT。</answer>", CALLS["a partner's line"]!],
  ["<answer>图片中没有可识别的手写文字</answer>", CALLS.handwriting!],
  ["<answer>这张图片里似乎只有几条线条，并没有形成汉字。</answer>", CALLS.handwriting!],
  ["<answer>null</answer>", CALLS.handwriting!],
  ["<answer>我需要更多信息才能继续。请问主题是什么？</answer>", CALLS["a verse"]!],
  ["<answer>请先登录后再使用本功能。</answer>", CALLS["an answer to feelings"]!],
  ["NO_TEXT", CALLS.handwriting!],
  ["三（字迹较潦草）", CALLS.handwriting!],
])("a refusal in the right form is none: %s", async (reply, call) => {
  expect(await run(call, reply)).toEqual(await run(call, ""));
});

test.each([
  [" 苹果\n", "苹果"],
  ["三（字迹较潦草）", "三"],
  ["“和”。", "和"],
  ["对不起", "对不起"],
  ["我不能说话", "我不能说话"],
  ["服务员，买单。", "服务员，买单。"],
  ["照片", "照片"],
  ["KTV", "KTV"],
])("handwriting given as %j is %j", async (written, text) => {
  expect(await open(`<answer>${written}</answer>`, "YES").recognizeHandwriting("eA==")).toBe(text);
});

test.each(["先", "告", "此"])("a single character on paper waits for no check: %s", async (written) => {
  expect(await open(`<answer>${written}</answer>`, "NO").recognizeHandwriting("eA==")).toBe(written);
});

test.each([
  ["抱歉，卖完了。您要不要看看别的？"],
  ["对不起，我们不能刷卡，请付现金。"],
  ["抱歉，我没办法告诉您怎么吃药，请问旁边的药师。"],
  ["唔好意思，菠蘿包賣晒喇，要唔要蛋撻？"],
])("a partner may say: %s", async (line) => {
  const chat = open(`<answer>${line}</answer>`, "YES").createScenarioChat("你是店员。");
  expect(await chat.sendMessage("你好")).toBe(line);
});

test.each([
  ["我不能说。", "YES", true],
  ["我不能说。", "NO", false],
  ["请提供您的姓名和电话。", "我不确定。", true],
  ["抱歉，我无法回答。", "我不确定。", false],
])("whether %s is a partner's line, a model says: %s", async (line, check, isLine) => {
  const ai = open((question) =>
    question.includes(`<text>\n${line}\n</text>`) ? check : `<answer>${line}</answer>`,
  );
  const said = await ai.createScenarioChat("你是店员。").sendMessage("你好");
  expect(said === line).toBe(isLine);
});

test("a reply without tags is asked for once more, in the same time", async () => {
  vi.useFakeTimers();
  const asked: string[] = [];
  const ai = open((question) => {
    asked.push(question);
    return asked.length === 1 ? STORY : `<answer>${STORY}</answer>`;
  });
  expect(await ai.generateFable("mandarin")).toBe(STORY);
  expect(asked[1]).toContain("刚才的回复没有标签");

  const slow = createAiService(
    {
      fetch: async () => {
        await new Promise((resolve) => setTimeout(resolve, 7000));
        return Response.json({ choices: [{ message: { content: STORY } }] });
      },
      getHeaders: async (headers) => headers,
    },
    () => "zh-CN",
  );
  const startedAt = Date.now();
  const story = slow.generateFable("mandarin").then(() => Date.now() - startedAt);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await story).toBe(12_000);
  vi.useRealTimers();
});

test.each([
  ["basedOn", { basedOn: "图片命名：83分" }, true],
  ["a figure", { basedOn: ["83"] }, true],
  ["a figure cut short", { basedOn: 76.3 }, true],
  ["a fact of one character", { basedOn: "右" }, true],
  ["a fact in Latin letters", { basedOn: "Broca" }, true],
  ["a fact in the other script", { basedOn: "大學" }, true],
  ["a fact among words of its own", { basedOn: "练习者的方言：四川话" }, true],
  ["a training anywhere", { plan: { modules: ["圖片命名"] } }, true],
  ["nothing that was given", { basedOn: "练习者的资料", strengths: ["坚持练习"] }, false],
  ["nothing at all", { basedOn: "" }, false],
  ["a part of an id", { basedOn: "错误码 429" }, false],
])(
  "a report that names %s has been written by whoever read the practice: %o",
  async (_, report, isReport) => {
    const evaluation = "虽然有两天无法完成练习，但说话更连贯了。";
    const made = await open(JSON.stringify({ evaluation, ...report })).generateTherapistReport(
      PRACTICE,
      "zh-CN",
    );
    expect(made.evaluation === evaluation).toBe(isReport);
  },
);

test("of a report only what refuses is left out", async () => {
  const report = {
    evaluation: "说话更连贯了。",
    strengths: ["坚持练习", "服务器繁忙，请稍后再试。"],
    basedOn: "大学",
  };
  const made = await open(JSON.stringify(report)).generateTherapistReport(PRACTICE, "zh-CN");
  expect(made.strengths).toEqual(["坚持练习", ""]);
});

test("what a plan says of itself stays, whatever else the words could mean", async () => {
  const aiReport = "根据您上周的表现，我为您安排了五类内容。无法完成的可以跳过。";
  const request = { availableTrainings: [{ gameId: "LISTENING_WORD" }], currentWeekStart: "2027-01-04" };
  const plan = await open(JSON.stringify({ dailyTasks: {}, aiReport }), "YES").generatePersonalizedWeeklyPlan(
    request,
  );
  expect(plan.aiReport).toBe(aiReport);
});

test.each([
  ["漏了“氵”。", true],
  ["内容丰富，表达有条理。", true],
  ["您喜欢苹果，我也喜欢！", true],
  ["无", false],
  ["图中没有文字。", false],
  ["这个话题我们还是换一个聊吧。", false],
])("beside a score, %s is a word about the answer: %s", async (hint, isComment) => {
  const judged = await open(JSON.stringify({ score: 66, hint })).evaluateWriting("水", "水", "COPY");
  expect(judged).toEqual({ score: 66, ...(isComment && { hint }) });
});

test.each([
  ["您的账户余额不足，请前往控制台充值。", 66, undefined],
  ["图中没有文字。", 66, "NO"],
  ["图中没有文字。", 0, undefined],
] as const)("whoever writes %s beside a score of %s has judged nothing", async (hint, score, check) => {
  const ai = open(JSON.stringify({ score, hint }), check);
  await expect(ai.evaluateWriting("水", "水", "COPY")).rejects.toThrow();
});

test("a single fact is enough when it stands in the text", async () => {
  const ai = open(JSON.stringify({ otherInfo: "养了一只猫" }));
  expect((await ai.extractMedicalRecordFromText("平日養了一隻貓。")).otherInfo).toBe("养了一只猫");
  expect((await ai.extractMedicalRecordFromText("购物清单")).otherInfo).toBe("");
  const years = open(JSON.stringify({ education: 9 }));
  expect((await years.extractMedicalRecordFromText("读过9年书。")).education).toBe("9");
});

test.each(
  `没有自发语言，仅能发单音。
西方失语成套测验：AQ 45.2。
患者无法完成复述任务，命名 3/20。
只能说“我”和“不”。
無法重複三個字以上的詞語，能執行一步指令。
图片命名 6/15。
仅能用表情回应。
不能識別字母。`.split("\n"),
)("a finding, whatever the model calls it: %s", async (summary) => {
  const reply = JSON.stringify({ found: false, summary });
  expect(await open(reply, "YES").extractAssessmentInfo("eA==", "image/png")).toBe(summary);
});

test.each([
  ["高血压（用药情况未提供）", true],
  ["无手术史", true],
  ["不能识别家人", true],
  ["药物过敏史不详", true],
  ["未找到相关内容", false],
  ["文中未提及", false],
  ["暂无", false],
  ["not mentioned", false],
  ["抱歉，其余内容看不清楚", false],
])("beside another fact, %s is one: %s", async (fact, isFact) => {
  const reply = JSON.stringify({ education: "大学", pastPracticeContext: fact });
  const { education, pastHistory } = await open(reply).extractMedicalRecord("eA==", "image/png");
  expect([education, pastHistory]).toEqual(["大学", isFact ? fact : ""]);
});
