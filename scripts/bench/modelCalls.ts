/*
 * Runs the application's AI calls as their screens do, but with a model reply that the caller
 * supplies in place of the network. For each call there is a default input, a good sample reply
 * and a function that makes the call and reduces its result to what the screen would have.
 * callWith ties them together: it lays a case's changes over the default input, builds the
 * services on a fake fetch and returns plain data, or undefined after a failure. The three tables
 * share their keys, which the compiler checks, so a new call needs an entry in each.
 */
import { toDailyTasks } from "../../src/assessment/plan/aiTasks";
import { readReport } from "../../src/assessment/practice/readReport";
import { AVAILABLE_TRAININGS } from "../../src/assessment/trainingCatalogue";
import type { AiContentModuleId } from "../../src/content";
import type { TrainingLanguage, UiLanguage } from "../../src/core";
import {
  buildScenarioSystemPrompt,
  DIALOGUE_SCENARIOS,
  getScene,
} from "../../src/modules/communication/dialogue/scenarios";
import { splitFable } from "../../src/modules/story/sentences";
import { createAiService } from "../../src/speech/ai/aiService";
import { createContentModel } from "../../src/speech/ai/contentModel";
import { isFableFailure } from "../../src/speech/ai/creativeTexts";
import { isPartnerAway } from "../../src/speech/ai/scenarioChat";
import type { ServiceAccess } from "../../src/speech/recognition/cloudAsr";
import { createContentGenerationService } from "../../src/workspaces/admin/content/contentGenerationService";
import { CONTENT_PROMPT_TEMPLATES } from "../../src/workspaces/admin/content/prompts";

/**
 * Goes to the three calls that take a picture. It isn't part of INPUTS, so a case can't change it.
 */
const PICTURE = "data:image/png;base64,eA==";

/**
 * The report gets this whole, and the weekly plan takes the profile and the medical record from
 * it.
 */
const PRACTICE = {
  profile: { age: 68, stage: "恢复期" },
  medicalRecord: { education: "大学", dialect: "四川话", paralysisSide: "右" },
  latestAssessments: [{ date: "2026-12-20", summary: "命名 12/20，复述 15/20" }],
  trainingLog: [{ date: "2027-01-03", module: "图片命名", score: 83, accuracy: 80, fluency: 76 }],
};

/**
 * Without the cast the language fields below would be typed as plain strings, which a call that
 * wants a TrainingLanguage doesn't accept.
 */
const mandarin = "mandarin" as TrainingLanguage;

/** What a case may change, with what stands where it doesn't. */
const INPUTS = {
  generateFable: { language: mandarin },
  suggestLyrics: { lyrics: "月亮照在小河上" },
  analyzeLyricsEmotion: { lyrics: "月亮照在小河上，\n我想起了妈妈。" },
  createScenarioChat: { language: mandarin, scene: "milktea", said: "我要一杯奶茶" },
  checkNamingAnswer: { target: "自行车", heard: "单车", language: mandarin, dialect: "" },
  isStandingAnswer: { target: "苹果", heard: "是香蕉，不对，是苹果", language: mandarin },
  evaluateWriting: { written: "我去公园走了走。", target: "你今天做了什么？", task: "FREE" },
  evaluateConversation: {
    scenario: "买奶茶",
    turns: [
      { role: "model", text: "欢迎光临！想喝什么？" },
      { role: "user", text: "要……奶茶，热的" },
      { role: "model", text: "好的，大杯还是小杯？" },
      { role: "user", text: "小杯" },
    ],
  },
  analyzeErrorWithAI: { target: "苹果", heard: "香蕉", language: mandarin, dialect: "" },
  generateTherapistReport: { practice: PRACTICE },
  generatePersonalizedWeeklyPlan: {
    ...{ profile: PRACTICE.profile, medicalRecord: PRACTICE.medicalRecord, notes: "" },
    lastWeek: [{ module: "图片命名", sessionsCount: 3, avgScore: 83, lastDifficulty: 2 }],
  },
  extractMedicalRecordFromText: { text: "李先生，68岁，大学毕业，平时说四川话，想练习打电话。" },
  extractMedicalRecord: {},
  extractMedicalRecordFromPdf: { text: "练习背景：2026年3月中风后说话不流利，高中，讲上海话。" },
  extractAssessmentInfoFromText: { text: "12月20日评估：命名 12/20，复述 15/20，听理解良好。" },
  extractAssessmentInfo: {},
  recognizeHandwriting: {},
  generateContent: { module: "repetition" as AiContentModuleId, level: 1, count: 2 },
};

/** What a case may choose among. */
export const CHOICES: Readonly<Record<string, readonly string[]>> = {
  language: ["mandarin", "cantonese"],
  scene: DIALOGUE_SCENARIOS.map(({ id }) => id),
  task: ["COPY", "DICTATION", "FREE"],
  module: Object.keys(CONTENT_PROMPT_TEMPLATES),
};

/**
 * Derived from the table itself, so a key added to INPUTS is at once demanded of REPLIES and CALLS
 * too.
 */
type Inputs = typeof INPUTS;
export type CallName = keyof Inputs;

/**
 * Fills both days of the sample weekly plan.
 */
const TASK = { gameId: "LISTENING_WORD", difficulty: 2, duration: 10 };

/**
 * Serves as the reply for a record read from a picture and for one read from a PDF, so a change
 * here reaches both.
 */
const BACKGROUND = {
  refusal: "",
  practiceBackgroundSummary: "中风后说话不流利",
  startDate: "2026年3月",
  education: "高中",
  dialect: "上海话",
  languageSituationNote: "找词困难",
  movementSupportNote: "右手不便",
  functionalScaleNote: "三期",
  dailyActivityScore: 65,
  sensorySupportNote: "右手麻木",
  swallowingSupportNote: "喝水要慢",
  oralMovementSupportNote: "嘴唇无力",
  pastPracticeContext: "练习过两个月",
  otherPracticeContext: "爱听评弹",
};

/** One good reply to each, as a model that follows its prompt writes it. */
const REPLIES: Readonly<Record<CallName, string | object>> = {
  generateFable:
    "<answer>小蜗牛想爬上葡萄架。黄鹂笑它：“葡萄还没熟呢！”蜗牛说：“等我爬上去，就熟了。”它每天往上爬一点，下雨了就躲在叶子底下，天晴了再接着爬。秋天到了，蜗牛爬到架子顶上，吃到了又甜又大的葡萄。慢慢来，也能走到想去的地方。</answer>",
  suggestLyrics: "<answer>月光洒在小河上，\n晚风带来稻花香。</answer>",
  analyzeLyricsEmotion: "<answer>您对妈妈的思念很动人。谢谢您愿意写下来。</answer>",
  createScenarioChat: "<answer>好的！要热的还是冰的？</answer>",
  checkNamingAnswer: "CORRECT",
  isStandingAnswer: "YES",
  evaluateWriting: { refusal: "", score: 85, hint: "写得很清楚，继续加油！" },
  evaluateConversation: {
    ...{ refusal: "", accuracy: 85, fluency: 70, completeness: 90, feedback: "点单很清楚，继续加油！" },
    ...{ pronunciationErrors: 0, lexicalErrors: 1, attentionErrors: 0 },
  },
  analyzeErrorWithAI: {
    ...{ refusal: "", primaryType: "semantic", confidence: 0.9, similarity: 0.3 },
    feedback: "再想想看。",
  },
  generateTherapistReport: {
    refusal: "",
    evaluation: "你的图片命名很稳定。",
    strengths: ["命名准确"],
    weaknesses: ["语速偏慢"],
    goals: { shortTerm: ["每天命名十个词"], longTerm: "和家人多聊天" },
    plan: { focus: "命名", modules: ["图片命名"], frequency: "每天一次" },
    suggestion: "慢慢来。",
    basedOn: "图片命名",
  },
  generatePersonalizedWeeklyPlan: { dailyTasks: { "0": [TASK], "1": [TASK] }, aiReport: "本周多听。" },
  extractMedicalRecordFromText: {
    ...{ refusal: "", education: "大学", dialect: "四川话", communicationNeeds: "打电话" },
    ...{ practiceFocus: "", practicePreferences: "", supportNeeds: "", otherInfo: "68岁" },
  },
  extractMedicalRecord: BACKGROUND,
  extractMedicalRecordFromPdf: BACKGROUND,

  extractAssessmentInfoFromText: { refusal: "", summary: "命名 12/20，复述 15/20，听理解良好。" },
  extractAssessmentInfo: { refusal: "", summary: "命名 12/20，复述 15/20。" },
  recognizeHandwriting: "<answer>苹果</answer>",
  generateContent: [
    {
      id: 1,
      text: "喝水",
      textHant: "飲水",
      pinyin: "hē shuǐ",
      jyutping: "jam2 seoi2",
      level: 1,
      category: "动作",
    },
  ],
};

/**
 * Text replies go out as they stand, because stringifying them would wrap a bare YES in quotation
 * marks. Objects and lists become the JSON text that a model would write.
 */
export const getSampleReply = (name: CallName): string => {
  const reply = REPLIES[name];
  return typeof reply === "string" ? reply : JSON.stringify(reply);
};
/**
 * Taken from the factory's return type, so the calls below are checked against the service as it
 * really is.
 */
type Ai = ReturnType<typeof createAiService>;

/** Each as its screen calls it; the answer is what that screen then has. */
const CALLS: {
  /**
   * Ties each function to the input of its own name: the naming check sees target and heard, the
   * fable just a language. A name without a function doesn't compile.
   */
  [Name in CallName]: (
    ai: Ai,
    input: Inputs[Name],
    access: ServiceAccess,
    ui: UiLanguage,
  ) => Promise<unknown>;
} = {
  // A failure comes back as a story-like value, so it is turned into an empty text. A real story
  // is split into sentences and joined again, which shows whether splitting loses any of it.
  async generateFable(ai, { language }) {
    const story = await ai.generateFable(language);
    return isFableFailure(story)
      ? ""
      : splitFable(story)
          .map(({ text }) => text)
          .join("");
  },
  suggestLyrics: (ai, { lyrics }) => ai.suggestLyrics(lyrics),
  analyzeLyricsEmotion: (ai, { lyrics }) => ai.analyzeLyricsEmotion(lyrics),
  // Sends one message to a fresh chat whose instruction depends on both scene and language. A
  // reply that means the partner is away counts as empty, so it can't pass for conversation.
  async createScenarioChat(ai, { language, scene, said }) {
    const { instruction } = getScene(scene, language);
    const chat = ai.createScenarioChat(buildScenarioSystemPrompt(instruction), language);
    const reply = await chat.sendMessage(said);
    return isPartnerAway(reply) ? "" : reply;
  },
  checkNamingAnswer: (ai, { target, heard, language, dialect }) =>
    ai.checkNamingAnswer(target, heard, language, dialect),
  isStandingAnswer: (ai, { target, heard, language }) => ai.isStandingAnswer(target, heard, language),
  evaluateWriting: (ai, { written, target, task }) => ai.evaluateWriting(written, target, task),
  evaluateConversation: (ai, { turns, scenario }) => ai.evaluateConversation(turns, scenario),
  // What was heard fills two parameters in a row, so the call gets the same text for both.
  analyzeErrorWithAI: (ai, { target, heard, language, dialect }) =>
    ai.analyzeErrorWithAI(target, heard, heard, language, dialect),
  // The raw report goes through readReport first, so a case sees the form that function makes of
  // it. This is one of two calls that need the access or the interface language besides the
  // service.
  generateTherapistReport: async (ai, { practice }, _, ui) =>
    readReport(await ai.generateTherapistReport(practice, ui)),
  async generatePersonalizedWeeklyPlan(ai, { profile, medicalRecord, lastWeek, notes }) {
    // The input's shorter names are mapped to those the service expects. The start of the week is
    // fixed, so that the request doesn't change with the day on which it runs.
    const plan = await ai.generatePersonalizedWeeklyPlan({
      ...{ profile, medicalRecord, lastWeekSummary: lastWeek, therapistNotes: notes },
      ...{ availableTrainings: AVAILABLE_TRAININGS, currentWeekStart: "2027-01-04" },
    });
    const dailyTasks = toDailyTasks(plan.dailyTasks, () => "");
    // As nothing is stored then.
    const hasTasks = Object.values(dailyTasks).some((tasks) => tasks.length > 0);
    // A plan without a single task counts as no plan, even when the model wrote a report to go
    // with it.
    return hasTasks ? { dailyTasks, aiReport: plan.aiReport } : undefined;
  },
  extractMedicalRecordFromText: (ai, { text }) => ai.extractMedicalRecordFromText(text),
  extractMedicalRecordFromPdf: (ai, { text }) => ai.extractMedicalRecordFromPdf(text),
  extractMedicalRecord: (ai) => ai.extractMedicalRecord(PICTURE, "image/png"),
  extractAssessmentInfoFromText: (ai, { text }) => ai.extractAssessmentInfoFromText(text),
  extractAssessmentInfo: (ai) => ai.extractAssessmentInfo(PICTURE, "image/png"),
  recognizeHandwriting: (ai) => ai.recognizeHandwriting(PICTURE),
  // Passes over the AI service and builds its own from the access, so the fake fetch has to be
  // handed to it directly. The caller sees the items without what surrounds them.
  async generateContent(_, { module, level, count }, access) {
    const callContentGenerationModel = createContentModel(access);
    const service = createContentGenerationService({
      isBackendConfigured: false,
      callContentGenerationModel,
    });
    return (await service.generateContent(module, level, count)).items;
  },
};

/**
 * Keeps the order in which CALLS lists them. The cast is needed because Object.keys gives plain
 * strings.
 */
export const CALL_NAMES = Object.keys(CALLS) as CallName[];

/**
 * Open to further fields, as each call has its own. The price is that a misspelt field passes the
 * compiler and the default stays in force.
 */
export type CallInput = { uiLanguage?: UiLanguage; [field: string]: unknown };

/**
 * Returns the shared default object and not a copy, so callers must not change it.
 */
export const getSampleInput = (name: CallName): CallInput => INPUTS[name];

/** What comes of a model's reply; undefined when the call fails, as it does without a reply. */
export async function callWith(
  name: CallName,
  input: CallInput,
  answer: (body: { messages: { role: string; content: unknown }[] }) => Response,
): Promise<unknown> {
  const access: ServiceAccess = {
    // Takes the place of the network: the request body is parsed and given to the caller, who can
    // look at the messages before replying. Being async, it turns an exception in `answer` into a
    // rejected request, as a broken connection would give.
    fetch: async (_url, init) => answer(JSON.parse(String(init?.body))),
    getHeaders: async (headers) => headers,
  };
  const ui = input.uiLanguage ?? "zh-CN";
  // The compiler can't see that name and input belong together once both are variables, so the
  // pairing is given up here. A case with a field of the wrong type shows itself only when it
  // runs.
  const call = CALLS[name] as (
    ai: Ai,
    input: unknown,
    access: ServiceAccess,
    ui: UiLanguage,
  ) => Promise<unknown>;
  try {
    // The case's fields win over the defaults, one level deep: a case that gives a profile with
    // just an age replaces the whole profile and loses the stage.
    const result = await call(
      createAiService(access, () => ui),
      { ...INPUTS[name], ...input },
      access,
      ui,
    );
    // The round trip leaves plain data that can be compared or stored: { a: 1, b: undefined }
    // becomes { a: 1 }.
    return result === undefined ? undefined : JSON.parse(JSON.stringify(result));
  } catch {
    // Whatever is thrown on the way, by the service, by a helper or while parsing, ends as the
    // same undefined, so a caller can't tell the causes apart.
    return undefined;
  }
}
