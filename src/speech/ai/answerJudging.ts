import type { TrainingLanguage } from "@/core";
import {
  buildErrorAnalysisPrompt,
  clampPracticeScores,
  ERROR_TYPES,
  type ErrorClassification,
  type PracticeScores,
  parseErrorAnalysis,
} from "@/language";
import {
  AI_GOVERNANCE_PROMPT,
  type ErrorDimensions,
  FEEDBACK_WORDING_RULES,
  REFUSAL_FIELD,
} from "../standard";
import { mayCountToTen, readAiRecord, readNumber } from "./aiJson";
import { isExcuse, readChinese, readVerdict, readYesNo, saysNothing } from "./answerText";
import { careRule, readCare } from "./care";
import { type AiDeps, ask, chooseScript, logFailure, orElse, STRICT_JSON } from "./prompting";

export interface WritingEvaluation {
  /** 0-100; null for a cry for help, which is answered and not measured. */
  score: number | null;
  /** A model may leave it out. */
  hint?: string;
}

export interface ConversationTurn {
  /** "user" is the learner; every other role is the practice partner. */
  role: string;
  text: string;
}

/** The error counts are the model's estimates and may be missing. */
export interface ConversationEvaluation extends PracticeScores, Partial<ErrorDimensions> {
  feedback: string;
  /** No model has judged the conversation: the scores stand for nothing and belong in no record. */
  isUnjudged?: true;
  /** The judge has found a cry for help: `feedback` answers that. */
  isCare?: true;
}

/** A judgement wants the same answer every time. */
const JUDGING_TEMPERATURE = 0.1;
/** Stand where no model has judged, and are shown nowhere. */
const NO_JUDGEMENT: PracticeScores = { accuracy: 70, fluency: 70, completeness: 70 };
const CONVERSATION_DONE = "对话练习完成，继续加油！";

const isScore = (score: number | undefined): score is number =>
  score !== undefined && score >= 0 && score <= 100;

/** From 0 to 1; models also write it as a percentage. */
function readShare(value: unknown): number | undefined {
  const number = readNumber(value);
  return number !== undefined && number > 1 ? number / 100 : number;
}

const NAMING_RULES = `请判断练习者的表达是否正确，或者是否在可以接受的语义范围内。

以下情况算正确：
1. 意思相同（例：目标“自行车”，说“单车”）。
2. 严格的同义词（例：目标“土豆”，说“马铃薯”）。
3. 方言或口音造成的识别错误（例：上海话发音被识别成看似英文的文字 "we all"）。
4. 目标是句子时，说出了目标的核心内容（例：目标“我想喝水”，说“喝水”）。

以下情况必须算错误：
1. 用同类的另一个词代替，或只说类别词（例：目标“苹果”，说“香蕉”或“水果”）。
2. 用另一种工具代替（例：目标“剪刀”，说“小刀”）。
3. 用另一种设备代替（例：目标“电视”，说“电脑”）。
4. 严重不完整（例：目标是一整句话，只说出一个词）。

判断顺序：
1. 先考虑识别文本是否可能是方言发音造成的英文字母或无意义的词（例如 "we all"、"van"）；如果读音接近、意思也合适，判为正确。
2. 再判断是否为严格的同义词。
3. 目标的上位词或同类的其他词，一律判为错误。`;

/** The learner waits for it, and without it the rules decide. */
const STANDING_ANSWER_TIMEOUT_MS = 4000;

const STANDING_ANSWER_RULES = `练习者要说出目标词（看图命名或跟读），话里也提到了它。请判断：练习者最后给出的答案是不是目标词。

算 YES：犹豫、闲聊、先说错再改成目标词、不太确定地说出目标词、在描述图片的句子里用到目标词。
算 NO：否定了目标词、说出后又收回、最后改成别的词、只是引用别人或上一题的答案、假设、反问或开玩笑、说这张图自己不知道。

只回复 YES 或 NO。`;

/** What a text is measured by: its target, or the question that it answers. */
const WRITING_MEASURES = {
  target: { label: "Target content", accuracy: "how closely the input matches the target" },
  question: {
    label: "Question",
    accuracy: "how well the input answers the question; writing the question down again is no answer",
  },
};

const CONVERSATION_RULES = `Judge only the user's turns:
- accuracy (50%): correct words and grammar for the context
- fluency (30%): logical flow and relevance, inferred from the text; ignore necessary pauses
- completeness (20%): whether the meaning the user wanted to convey came across

Return a JSON object with:
- ${REFUSAL_FIELD}
- "accuracy", "fluency", "completeness": numbers from 5 to 100
- "pronunciationErrors", "lexicalErrors", "attentionErrors": estimated counts
- "feedback": 用中文写的简短鼓励，不超过20个字

A participating user should not get 0. Give 100 only for a perfect performance.`;

/** What stands beside a judgement; it may be missing. */
const readComment = (words: unknown): string =>
  typeof words === "string" && (saysNothing(words) || isExcuse(words)) ? "" : readChinese(words);

/** Judgements of a learner's answers. Only that of writing fails: its exercise knows how to go on without a score. */
export function createAnswerJudging({ callAiText, getUiLanguage }: AiDeps) {
  return {
    /** "CORRECT" when the words mean the target. */
    async checkNamingAnswer(
      targetText: string,
      asrText: string,
      trainingLanguage: TrainingLanguage,
      dialect?: string,
    ): Promise<string> {
      const { name } = chooseScript(getUiLanguage(), trainingLanguage);
      const messages = ask(
        [AI_GOVERNANCE_PROMPT, `请使用${name}回复。`],
        [
          `目标词或目标含义："${targetText}"`,
          `练习者说的内容（语音识别文本）："${asrText}"`,
          trainingLanguage === "cantonese" ? "训练语言：粤语 (Cantonese)" : "训练语言：普通话 (Mandarin)",
          ...(dialect ? [`练习者方言背景：${dialect}`] : []),
          "",
          NAMING_RULES,
          "",
          "回复规则：",
          "- 表达正确且语义没有偏移：只回复 CORRECT",
          "- 语义有偏移或表达不完整：只回复 WRONG",
        ],
      );
      return orElse("Naming answer check failed", "Error checking answer.", async () => {
        const reply = await callAiText(messages, JUDGING_TEMPERATURE);
        return readVerdict(reply, "CORRECT", "WRONG") ?? "";
      });
    },

    /** Whether the target word, which was said, is also the answer. Nothing when the model doesn't tell. */
    async isStandingAnswer(
      target: string,
      heard: string,
      trainingLanguage: TrainingLanguage,
    ): Promise<boolean | undefined> {
      const messages = ask(
        [AI_GOVERNANCE_PROMPT],
        [
          `目标词："${target}"`,
          `练习者说的话（语音识别文本）："${heard}"`,
          trainingLanguage === "cantonese" ? "训练语言：粤语 (Cantonese)" : "训练语言：普通话 (Mandarin)",
          "",
          STANDING_ANSWER_RULES,
        ],
      );
      return orElse("Standing answer check failed", undefined, async () => {
        return readYesNo(await callAiText(messages, JUDGING_TEMPERATURE, false, STANDING_ANSWER_TIMEOUT_MS));
      });
    },

    async evaluateWriting(
      userInput: string,
      targetContent: string,
      taskType: string,
    ): Promise<WritingEvaluation> {
      const script = chooseScript(getUiLanguage());
      const measure = WRITING_MEASURES[taskType === "FREE" ? "question" : "target"];
      const form = [
        "Return a JSON object with:",
        `- ${REFUSAL_FIELD}`,
        '- "score": a number from 0 to 100',
        `- "hint": 用${script.name}写的简短鼓励和建议`,
        "",
        "Be encouraging.",
      ].join("\n");
      const messages = ask(
        [
          AI_GOVERNANCE_PROMPT,
          "你是语言与认知练习表现的评估助手。",
          script.instruction,
          FEEDBACK_WORDING_RULES,
          STRICT_JSON,
        ],
        [
          "Evaluate a writing response from a non-medical language practice.",
          `Task type: ${taskType}`,
          `${measure.label}: "${targetContent}"`,
          `User input: "${userInput}"`,
          "",
          "Weigh:",
          `- accuracy (60%): ${measure.accuracy}`,
          "- completeness (20%): whether the full meaning is conveyed",
          "- clarity (20%)",
          "",
          form,
          ...(taskType === "FREE"
            ? [careRule(script), '这时 "score" 写 null，"care" 写 true，"hint" 写这几句话。']
            : []),
        ],
      );
      return logFailure("Writing evaluation failed", async () => {
        const reply = await callAiText(messages, JUDGING_TEMPERATURE, true);
        const judged = readAiRecord(reply, form);
        const score = readNumber(judged.score);
        // Models call it as they call it elsewhere.
        const words = judged.hint ?? judged.feedback;
        if (taskType === "FREE" && readYesNo(judged.care))
          return { score: null, hint: readCare(readComment(words), script.isTraditional) };
        if (!isScore(score)) throw new Error("The judgement of the writing came without a score");
        const hint = readComment(words);
        // The form sent back as it was has a zero and no words.
        if (!score && words === undefined) throw new Error("The judgement of the writing says nothing");
        return { score, ...(hint && { hint }) };
      });
    },

    async evaluateConversation(
      turns: readonly ConversationTurn[],
      scenario: string,
    ): Promise<ConversationEvaluation> {
      const script = chooseScript(getUiLanguage());
      const transcript = turns.map(({ role, text }) => `${role === "user" ? "用户" : "练习助手"}: ${text}`);
      const messages = ask(
        [
          AI_GOVERNANCE_PROMPT,
          "你正在评估一次非医疗的情景对话练习。",
          script.instruction,
          FEEDBACK_WORDING_RULES,
          STRICT_JSON,
        ],
        [
          "Evaluate a learner's non-medical conversation practice.",
          `Scenario: ${scenario}`,
          "Transcript:",
          ...transcript,
          "",
          CONVERSATION_RULES,
          careRule(script),
          '这时分数照常给，"care" 写 true，"feedback" 写这几句话。',
        ],
      );
      const fallback: ConversationEvaluation = {
        ...NO_JUDGEMENT,
        pronunciationErrors: 0,
        lexicalErrors: 0,
        attentionErrors: 0,
        feedback: CONVERSATION_DONE,
        isUnjudged: true,
      };
      const unanswered = { ...fallback, attentionErrors: 1 };
      return orElse("Conversation evaluation failed", unanswered, async () => {
        const reply = await callAiText(messages, JUDGING_TEMPERATURE, true);
        const judged = readAiRecord(reply, CONVERSATION_RULES);
        const scores = [judged.accuracy, judged.fluency, judged.completeness].map(readNumber);
        const isCare = readYesNo(judged.care) === true;
        const comment = readComment(judged.feedback);
        const words = isCare ? readCare(comment, script.isTraditional) : comment || CONVERSATION_DONE;
        const said = { feedback: words, ...(isCare && { isCare }) };
        // Somebody who took part has more than 0: who can't judge gives that.
        const isScored = scores.every(isScore) && Math.max(...scores) > 0 && !mayCountToTen(...scores);
        if (!isScored) return isCare ? { ...fallback, ...said } : fallback;
        const [accuracy, fluency, completeness] = scores as [number, number, number];
        return {
          // Its 0 is a judgement, too.
          ...clampPracticeScores({ accuracy, fluency: fluency || 1, completeness }, true),
          pronunciationErrors: readNumber(judged.pronunciationErrors),
          lexicalErrors: readNumber(judged.lexicalErrors),
          attentionErrors: readNumber(judged.attentionErrors),
          ...said,
        };
      });
    },

    /** Rejects without an analysis: what the rules found then stays. */
    async analyzeErrorWithAI(
      targetText: string,
      actualText: string,
      asrText: string,
      trainingLanguage: TrainingLanguage = "mandarin",
      dialect?: string,
    ): Promise<ErrorClassification> {
      const prompt = buildErrorAnalysisPrompt(targetText, actualText, asrText, trainingLanguage, dialect);
      const messages = ask(
        [AI_GOVERNANCE_PROMPT, "你是语言练习中表达偏差类型的分析助手。", STRICT_JSON],
        [prompt],
      );
      const reply = readAiRecord(await callAiText(messages, JUDGING_TEMPERATURE, true), prompt);
      const primaryType = readVerdict(String(reply.primaryType), ...ERROR_TYPES);
      const confidence = readShare(reply.confidence);
      // Whoever isn't sure at all has no opinion.
      if (!primaryType || confidence === 0) throw new Error("The reply analyses no error");
      return parseErrorAnalysis(
        {
          primaryType,
          confidence,
          similarity: readShare(reply.similarity),
          feedback: readComment(reply.feedback),
        },
        targetText,
        actualText,
      );
    },
  };
}
