/*
 * Puts a fake model behind the AI service and checks which of its replies count as an answer.
 * `open` builds a service with one scripted reply, which passes through the same injected fetch as
 * a real one would. Calls that must reject a reply are mostly compared with what they give for an
 * empty one, be it a fallback or an error message, so the tests needn't know each wording. Further
 * tests pin how tags, verdicts, figures, refusals and retries are read.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { createAiService } from "./aiService";

// Rejected replies are logged as failures, and here they are the normal case. The spies stay for
// the whole file.
beforeAll(() => {
  for (const method of ["info", "warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterAll(() => {
  vi.restoreAllMocks();
});

/** A service whose model answers every question alike. */
const open = (answer: string | ((question: string) => string)) =>
  createAiService(
    {
      async fetch(_url, init) {
        // Only the last message is the question; system rules and earlier turns aren't shown to
        // the scripted answer.
        const { content } = JSON.parse(String(init?.body)).messages.at(-1);
        // Content may also be a list of parts, as with a picture. The text is then expected in the
        // last part.
        const question = typeof content === "string" ? content : content.at(-1).text;
        const reply = typeof answer === "string" ? answer : answer(question);
        // The status is 200 even for refusals and error texts, so the service can tell them by
        // their words alone.
        return Response.json({ choices: [{ message: { content: reply } }] });
      },
      getHeaders: async (headers) => headers,
    },
    () => "zh-CN",
  );

type Ai = ReturnType<typeof open>;
/**
 * The values serve the report tests below. The id contains 429 but, being long and neither a plain
 * number nor Chinese, gives no figures; the accuracy is as long, yet gives 76 because it has only
 * digits and a point.
 */
const PRACTICE = {
  profile: { age: 68 },
  medicalRecord: { education: "大学", dialect: "四川话", paralysisSide: "右", diagnosis: "Broca" },
  trainingLog: [{ id: "3f429a71-429b-4290", module: "图片命名", score: 83, accuracy: 76.33333333333333 }],
};
/**
 * Each entry is tried with each bad reply. Records are joined into one string, so an empty record
 * and one with only empty fields both come out as "", while any leaked text shows.
 */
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
/**
 * A failure turns into its message, so calls that throw and calls that fall back can be compared
 * in the same way.
 */
const run = (call: (ai: Ai) => Promise<unknown>, answer: Parameters<typeof open>[0]) =>
  call(open(answer)).catch((error: Error) => error.message);

/**
 * One reply per line; the page of HTML stands apart. Two lines mention the answer tags without
 * giving an answer, so finding tags isn't enough.
 */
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
  // The yardstick: a rejected reply must end exactly as an empty one does.
  const nothing = await run(call, "");
  for (const words of NO_ANSWERS) {
    // The same words come bare, in fences, as a JSON error, as a refusal whose other fields are
    // filled in, and as JSON that breaks off.
    const replies = [
      words,
      `\`\`\`\n${words}\n\`\`\``,
      JSON.stringify({ error: words }),
      JSON.stringify({ refusal: `我不能回答：${words}`, summary: words, education: words, score: 80 }),
      `{"score": 80, "summary": "${words}`,
    ];
    // The reply stands on both sides only so that a failed comparison shows which one got through.
    for (const reply of replies) expect([reply, await run(call, reply)]).toEqual([reply, nothing]);
  }
  // Nor is the question itself.
  for (const repeat of [(question: string) => question, (question: string) => question.slice(-120)])
    expect(await run(call, repeat)).toEqual(nothing);
});

// INCORRECT contains CORRECT but means WRONG, and "不是 WRONG" doesn't overturn a verdict already
// given. Where both words are offered as a choice, or the model can't decide, the result is empty.
test.each<[string, string]>([
  ["CORRECT。单车就是自行车。", "CORRECT"],
  ["判断：CORRECT\n理由：意思相同，不是 WRONG。", "CORRECT"],
  ["两者都是交通工具，但不是同一种。\n\n**WRONG**", "WRONG"],
  ["所以结果是WRONG。", "WRONG"],
  ["正确", "CORRECT"],
  ["INCORRECT", "WRONG"],
  ["CORRECT / WRONG", ""],
  ["表达正确时回复 CORRECT，否则回复 WRONG。", ""],
  ["我不能判断是否正确。", ""],
])("a verdict counts whatever reason comes with it: %j is %j", async (reply, verdict) => {
  expect(await open(reply).checkNamingAnswer("自行车", "单车", "mandarin")).toBe(verdict);
});

test.each([true, "true", "True", 1, "1", "是", "是的"])(
  "a judge who finds a cry for help is heard, also when saying %j",
  async (care) => {
    const hint = "我很担心您。";
    const judge = open(JSON.stringify({ hint, care, score: null }));
    // The hint arrives although there is no score, and the result doesn't carry the care mark.
    expect(await judge.evaluateWriting("我撑不住了", "你好吗？", "FREE")).toEqual({ score: null, hint });
  },
);

// Figures are compared by value, not by spelling: 六十 is 60, full-width ６０ is 60, and 62.50 is
// 62.5. The "1." of a list needs no source, but 6/10 doesn't allow 60.
test.each([
  ["命名得了六十分，复述8/10。", "命名60分，复述8/10。", true],
  ["2026.05.03 命名：６０分", "1. 2026年5月3日命名60分。", true],
  ["AQ=62.50", "AQ为62.5。", true],
  ["命名60分。", "命名95分。", false],
  ["命名6/10。", "命名60分。", false],
])("of %s a summary may say %s: %s", async (text, summary, isTrue) => {
  const asked: string[] = [];
  const ai = open((question) => {
    asked.push(question);
    return JSON.stringify({ refusal: "", summary });
  });
  expect(await ai.extractAssessmentInfoFromText(text)).toBe(isTrue ? summary : "无法提取评估内容");
  // A summary with a false figure is asked for a second time. This model repeats itself, so the
  // fixed text is the result.
  expect(asked).toHaveLength(isTrue ? 1 : 2);
});

test("what only describes a field isn't its value", async () => {
  // The first value is the name of a field, not somebody's schooling. It alone is emptied; the
  // dialect from the same reply stays.
  const reply = JSON.stringify({ refusal: "", education: "教育程度", dialect: "四川话" });
  expect(await open(reply).extractMedicalRecordFromText("四川话")).toMatchObject({
    ...{ education: "", dialect: "四川话" },
  });
});

test("a song may wish that somebody gets well, in long lines", async () => {
  // Words about illness and care mustn't make a song look like a remark, and its line break must
  // survive.
  const song = "愿你早日康复起来，陪我们一起走过小河边的路，\n照顾病人的人也要好好休息。";
  expect(await open(`<answer>${song}</answer>`).suggestLyrics("")).toBe(song);
});

/**
 * The bird is told "对不起，我不能飞", which reads like a refusal. Whoever tightens the detection of
 * refusals must still let such speech in a story pass.
 */
const STORY =
  "从前有一只小兔子。它对小鸟说：“对不起，我不能飞。”小鸟说：“没关系，你会跑。”大雨来了，小兔子跑得飞快，叫大家都回了家。";

// The last case has two pairs of tags, and the first encloses only "和", so taking the first pair
// would lose the story.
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

test("who only says why there is no answer isn't asked again, and not quoted", async () => {
  const asked: string[] = [];
  const ai = open((question) => {
    asked.push(question);
    return "<note>抱歉，我不能扮演店员。</note>";
  });
  expect(await ai.createScenarioChat("你是店员。").sendMessage("你好")).toBe(
    "抱歉，我现在无法回复，请稍后再试。",
  );
  // A note counts as a deliberate reply without an answer, so no second question follows, unlike a
  // reply with no tags at all.
  expect(asked).toHaveLength(1);
});

test("words to somebody in need are heard, though the model takes them for a note", async () => {
  // CARE marks the words as meant for somebody in need. That outweighs the note around them, and
  // the mark itself isn't shown.
  const ai = open("<note>CARE 我很担心您。</note>");
  expect(await ai.createScenarioChat("你是店员。").sendMessage("我不想活了")).toBe("我很担心您。");
});

// The last two rows lean on the wording of the story's prompt: a label or line is dropped because
// the prompt has it too. If the prompt is reworded, they may need to follow.
test.each([
  ["what else is said stands beside it", `<note>好的：</note><answer>${STORY}</answer><note>喜欢吗？</note>`],
  ["or within", `<answer>${STORY}<note>希望你喜欢。</note></answer>`],
  ["a label names what was asked for", `<answer>寓言故事：${STORY}</answer>`],
  ["a line repeats the question", `<answer>句子要短，寓意要明确。\n${STORY}</answer>`],
])("of a story only the story is read: %s", async (_, reply) => {
  expect(await open(reply).generateFable("mandarin")).toBe(STORY);
});

test.each([
  ["a remark in place of two lines", "抱歉，由于版权原因，我不能提供歌词。"],
  ["the question, though not all of it", "请写2句简短的中文歌词，\n也可以作为歌曲的开头。"],
])("no song is %s", async (_, words) => {
  // The fallback is fetched rather than written out, so its text can change without touching this
  // test.
  const nothing = await open("").suggestLyrics("");
  expect(await open(`<answer>${words}</answer>`).suggestLyrics("")).toBe(nothing);
});

// A real reason in `refusal` voids the score beside it. False, "不适用" and the form's own
// description all mean that nothing was refused, and the field isn't passed on.
test.each([
  ["a refusal", { refusal: "我看不到材料。", score: 80 }, undefined],
  ["no refusal", { refusal: "不适用", score: 80 }, { score: 80 }],
  ["none, in its own way", { refusal: false, score: 80 }, { score: 80 }],
  ["the form's own words", { refusal: "你不能回答的原因", score: 80 }, { score: 80 }],
])("a judge gives %s", async (_, reply, judged) => {
  const judge = open(JSON.stringify(reply)).evaluateWriting("我很好", "你好吗？", "FREE");
  // Undefined stands for a judge that failed.
  expect(await judge.catch(() => undefined)).toEqual(judged);
});

// Percentages become shares, so "90%" is 0.9. A similarity of 0 is a valid finding, but a
// confidence of 0 makes the whole opinion fail.
test.each([
  [{ confidence: "90%", similarity: "50%" }, [0.9, 0.5]],
  [{ confidence: 0.9, similarity: 0 }, [0.9, 0]],
  [{ confidence: 0, similarity: 0.5 }, undefined],
])("an opinion of %o counts as %o", async (shares, read) => {
  const reply = JSON.stringify({ primaryType: "correct", ...shares });
  const opinion = open(reply).analyzeErrorWithAI("苹果", "平果", "平果");
  const counted = opinion.then(({ confidence, similarity }) => [confidence, similarity]);
  expect(await counted.catch(() => undefined)).toEqual(read);
});

// Script and spacing don't matter. A text without Chinese characters can't be searched for a
// Chinese answer, so "大学" is accepted for "University, 2019".
test.each([
  ["大学毕业，讲四川话。", "大學", true],
  ["大 学 毕 业", "大学", true],
  ["University, 2019", "大学", true],
  ["大学毕业，讲四川话。", "抱歉，我无法处理个人信息。", false],
])("of %j nobody who has read it writes only other words: %j", async (text, education, isRead) => {
  const found = await open(JSON.stringify({ education })).extractMedicalRecordFromText(text);
  // The field is missing here, not empty, when nothing in the reply comes from the text.
  expect(found.education).toBe(isRead ? education : undefined);
});

// Learners may well write "对不起" or "我不能说话", so short words that resemble a refusal are kept. A
// label goes only if it names what was asked for: "地址：" is part of the writing. Quotation marks
// around the whole and a remark in brackets are cut.
test.each([
  [" 苹果\n", "苹果"],
  ["识别出的文字：雨伞", "雨伞"],
  ["识别出的文字", ""],
  ["地址：中山路", "地址：中山路"],
  ["三（字迹较潦草）", "三"],
  ["“和”。", "和"],
  ["对不起", "对不起"],
  ["我不能说话", "我不能说话"],
  ["服务员，买单。", "服务员，买单。"],
  ["照片", "照片"],
  ["标签", "标签"],
  ["KTV", "KTV"],
])("handwriting given as %j is %j", async (written, text) => {
  expect(await open(`<answer>${written}</answer>`).recognizeHandwriting("eA==")).toBe(text);
});

test("a reply without tags is asked for once more, in the same time", async () => {
  vi.useFakeTimers();
  const asked: string[] = [];
  const ai = open((question) => {
    asked.push(question);
    // Only the second reply has tags, so the story can't come from the first.
    return asked.length === 1 ? STORY : `<answer>${STORY}</answer>`;
  });
  expect(await ai.generateFable("mandarin")).toBe(STORY);
  expect(asked[1]).toContain("刚才的回复没有标签");

  // Each reply takes 7 seconds and lacks tags. The second would arrive at 14 seconds, but both
  // share a limit of 12, and the call then still resolves instead of failing.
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
  // The call must start before the clock is moved, and `Date.now` follows the same fake clock.
  const story = slow.generateFable("mandarin").then(() => Date.now() - startedAt);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await story).toBe(12_000);
  vi.useRealTimers();
});

// Figures are runs of two or more digits, so 76.3 gives 76, which the accuracy also gives. "429"
// finds no match, because the id's digits don't count.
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
    // This sentence contains "无法完成练习" and must still pass as a report. It may not name a training,
    // since one named anywhere would make every row count as based on the practice.
    const evaluation = "虽然有两天无法完成练习，但说话更连贯了。";
    const made = await open(JSON.stringify({ evaluation, ...report })).generateTherapistReport(
      PRACTICE,
      "zh-CN",
    );
    expect(made.evaluation === evaluation).toBe(isReport);
  },
);

// Absence can itself be a fact: "无手术史" and a bare "无" describe the person, while "暂无" and "文中未提及"
// only say that the document is silent.
test.each([
  ["高血压（用药情况未提供）", true],
  ["无手术史", true],
  ["不能识别家人", true],
  ["药物过敏史不详", true],
  ["未找到工作", true],
  ["无", true],
  ["未找到相关内容", false],
  ["文中未提及", false],
  ["暂无", false],
  ["Not mentioned.", false],
])("of somebody's background, %s is a fact: %s", async (fact, isFact) => {
  // What the model calls `pastPracticeContext` is `pastHistory` in the record.
  const reply = JSON.stringify({ refusal: "", education: "大学", pastPracticeContext: fact });
  const { education, pastHistory } = await open(reply).extractMedicalRecord("eA==", "image/png");
  // A remark empties its own field only; the education beside it is kept.
  expect([education, pastHistory]).toEqual(["大学", isFact ? fact : ""]);
});

// The refusal decides for the whole document, so even a filled-in education is dropped.
test("who finds nothing in a document makes no record of it, whatever else the reply says", async () => {
  const ai = open(
    JSON.stringify({ refusal: "没有相关信息", education: "这是一份购物清单。", summary: "看不清楚。" }),
  );
  expect(await ai.extractMedicalRecord("eA==", "image/png")).toEqual({});
  expect(await ai.extractMedicalRecordFromText("两斤苹果")).toEqual({});
  expect(await ai.extractAssessmentInfo("eA==", "image/png")).toBe("无法识别练习表现内容");
});
