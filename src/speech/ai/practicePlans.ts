import { TRAININGS, type UiLanguage } from "@/core";
import { inOneScript } from "@/language";
import { AI_GOVERNANCE_PROMPT, FEEDBACK_WORDING_RULES, REFUSAL_FIELD } from "../standard";
import { LONG_TIMEOUT_MS } from "./aiClient";
import { readAiRecord } from "./aiJson";
import { readChinese } from "./answerText";
import { type AiDeps, ask, chooseScript, orElse, STRICT_JSON } from "./prompting";

export interface PracticeReportRequest {
  profile?: object | null;
  medicalRecord?: object | null;
  latestAssessments?: readonly unknown[] | null;
  trainingLog?: readonly unknown[] | null;
}

export interface PracticeReport {
  evaluation: string;
  strengths: string[];
  weaknesses: string[];
  goals: { shortTerm: string[]; longTerm: string };
  plan: { focus: string; modules: string[]; frequency: string };
  suggestion: string;
}

export interface LastWeekModuleFigures {
  module: string;
  sessionsCount: number;
  avgScore: number;
  lastDifficulty: number;
}

export interface WeeklyPlanRequest {
  availableTrainings: readonly { gameId: string }[];
  /** The plan's first day, YYYY-MM-DD: the one on which it was asked for, whatever day of the week. */
  currentWeekStart: string;
  profile?: object | null;
  medicalRecord?: object | null;
  lastWeekSummary?: readonly LastWeekModuleFigures[] | null;
  therapistNotes?: string | null;
}

export interface AiPlanTask {
  gameId: string;
  difficulty: number;
  /** Minutes. */
  duration: number;
}

export interface AiWeeklyPlan {
  /** "0" is the plan's first day, "6" its last. */
  dailyTasks: Record<string, AiPlanTask[]>;
  aiReport: string;
}

const FALLBACK_REPORT: PracticeReport = {
  evaluation: "暂时无法生成完整报告，请稍后重试。",
  strengths: ["坚持练习", "主动参与"],
  weaknesses: ["需要进一步观察"],
  goals: { shortTerm: ["继续当前练习", "提高语言表达稳定性"], longTerm: "改善沟通能力" },
  plan: { focus: "综合语言练习", modules: ["命名训练", "理解训练"], frequency: "每日练习" },
  suggestion: "保持积极心态，坚持练习。",
};

/** Whether a report only stands in for one that the service couldn't make. Callers get copies, so the words tell. */
export const isFallbackReport = ({ evaluation }: Partial<PracticeReport>): boolean =>
  evaluation === FALLBACK_REPORT.evaluation;

const REPORT_TEMPLATE = `{
  ${REFUSAL_FIELD},
  "evaluation": "对目前练习情况的评估",
  "strengths": ["优势1", "优势2", "优势3"],
  "weaknesses": ["需要提升的方面1", "需要提升的方面2", "需要提升的方面3"],
  "goals": {
    "shortTerm": ["短期目标1", "短期目标2", "短期目标3"],
    "longTerm": "长期目标"
  },
  "plan": {
    "focus": "主要练习重点",
    "modules": ["推荐训练模块名称1", "推荐训练模块名称2", "推荐训练模块名称3"],
    "frequency": "建议的练习频率"
  },
  "suggestion": "一段温暖的结语建议",
  "basedOn": "从上面的资料里照抄一项：一个训练的名称、一个分数或一个事实"
}`;

const listTexts = (value: unknown): string[] =>
  typeof value === "object" && value !== null
    ? Object.values(value).flatMap(listTexts)
    : [String(value ?? "")];

/** Chinese words in one script, as the marks between them part them. */
const listWords = (value: unknown): string[] =>
  listTexts(value)
    .flatMap((text) => inOneScript(text).split(/\P{Script=Han}+/u))
    .filter((words) => words.length > 1);

/** Ids, times and pictures hold none. */
const listFigures = (value: unknown): string[] =>
  listTexts(value)
    .filter((text) => text.length < 12 || /[\s\p{Script=Han}]|^[\d.]+$/u.test(text))
    .flatMap((text) => text.match(/\d{2,}/g) ?? []);

const TRAINING_NAMES = /* @__PURE__ */ listWords(Object.values(TRAININGS).map(({ name }) => name));

/** As it stands, a fact may be one character, or a foreign name. */
const listFacts = (value: unknown): string[] =>
  listTexts(value)
    .map((text) => inOneScript(text).trim())
    .filter(Boolean);

/** Whoever has read what was given can name something of it: a training, a fact or a figure. */
function isBasedOn(request: PracticeReportRequest, report: { basedOn?: unknown }): boolean {
  const given = listWords(request);
  const facts = listFacts(request);
  const figures = listFigures(request);
  return (
    listWords(report).some((words) => TRAINING_NAMES.some((name) => words.includes(name))) ||
    listWords(report.basedOn).some((words) =>
      given.some((fact) => fact.includes(words) || words.includes(fact)),
    ) ||
    listFacts(report.basedOn).some((fact) => facts.includes(fact)) ||
    listFigures(report.basedOn).some((figure) => figures.includes(figure))
  );
}

const planRules = (gameIds: string) => `返回格式：
{"dailyTasks":{"0":[第1天],"1":[第2天],"2":[第3天],"3":[第4天],"4":[第5天],"5":[第6天],"6":[第7天]},"aiReport":"用一到两段话说明本周方案"}
每个任务的格式：{"gameId":"可用ID","difficulty":整数,"duration":分钟数}
可用的gameId：${gameIds}

规则：
1. 每天5个任务。
2. 难度参考上周该模块的平均分：80分及以上升一级；50到79分保持不变；低于50分降一级；上周没有练习的模块从1级开始。
3. 至少覆盖理解、表达、阅读、书写、发音中的三类。
4. 大多数模块的难度为1到5级，书写为1到3级。`;

const describeModule = ({ module, sessionsCount, avgScore, lastDifficulty }: LastWeekModuleFigures) =>
  `${module}:${sessionsCount}次,均分${avgScore},L${lastDifficulty}`;

/** Reports on past practice and plans for the coming week. A model may leave fields out. */
export function createPracticePlans({ callAiText }: Pick<AiDeps, "callAiText">) {
  return {
    async generateTherapistReport(
      request: PracticeReportRequest,
      uiLanguage: UiLanguage,
    ): Promise<Partial<PracticeReport>> {
      const script = chooseScript(uiLanguage);
      const messages = ask(
        [
          AI_GOVERNANCE_PROMPT,
          "你是语言与认知练习表现报告的撰写助手。",
          script.pick("请使用简体中文撰写报告。", "請使用繁體中文撰寫報告。"),
          FEEDBACK_WORDING_RULES,
          STRICT_JSON,
        ],
        [
          "请根据以下练习者资料，撰写一份练习表现报告。",
          `练习者信息：${JSON.stringify(request.profile ?? {})}`,
          `练习背景：${JSON.stringify(request.medicalRecord ?? {})}`,
          `最近的评估：${JSON.stringify(request.latestAssessments ?? [])}`,
          `练习记录：${JSON.stringify(request.trainingLog ?? [])}`,
          "",
          `请按以下 JSON 格式返回，每个列表各写三项，内容使用${script.name}：`,
          REPORT_TEMPLATE,
        ],
      );
      return orElse("Practice report generation failed", FALLBACK_REPORT, async () => {
        const reply = await callAiText(messages, 0.7, true, LONG_TIMEOUT_MS);
        const report: Partial<PracticeReport> & { basedOn?: unknown } = readAiRecord(reply, REPORT_TEMPLATE);
        return isBasedOn(request, report) && readChinese(report.evaluation) ? report : FALLBACK_REPORT;
      });
    },

    /** Fails when the service does: a week without a plan is better than an empty one that looks like a plan. */
    async generatePersonalizedWeeklyPlan(request: WeeklyPlanRequest): Promise<Partial<AiWeeklyPlan>> {
      const { availableTrainings, currentWeekStart, lastWeekSummary, therapistNotes } = request;
      const gameIds = availableTrainings.map(({ gameId }) => gameId).join(",");
      const lastWeek = lastWeekSummary?.map(describeModule).join(";") || "首次生成";
      const messages = ask(
        [
          AI_GOVERNANCE_PROMPT,
          "你是语言与认知练习计划助手，根据练习者的情况安排一周的练习。",
          STRICT_JSON,
          planRules(gameIds),
        ],
        [
          `生成七天的方案，第1天是${currentWeekStart}：`,
          `练习者：${JSON.stringify(request.profile ?? {})}`,
          `练习背景：${JSON.stringify(request.medicalRecord ?? {})}`,
          `上周：${lastWeek}`,
          therapistNotes ? `指导者意见:${therapistNotes}` : "",
        ],
      );
      try {
        const reply = await callAiText(messages, 0.7, true, LONG_TIMEOUT_MS);
        const plan: Partial<AiWeeklyPlan> = readAiRecord(reply, planRules(gameIds));
        // Each paragraph may stand by itself.
        return { ...plan, aiReport: readChinese([plan.aiReport].flat().join("\n")) };
      } catch (error) {
        console.error("[qwen-text] Weekly plan generation failed", error);
        throw error;
      }
    },
  };
}
