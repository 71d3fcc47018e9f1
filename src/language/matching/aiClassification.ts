/*
 * Gets a second opinion on an answer from a language model: it writes the prompt, reads the reply
 * and weighs it against the rule-based classification. The reply is handled as unknown data, and a
 * field that is missing or of the wrong kind is filled with a default, so the merge can work with
 * two results of the same shape. The merge returns a new object and leaves both of its inputs as
 * they were.
 */
import type { TrainingLanguage } from "@/core";
import {
  AI_GOVERNANCE_PROMPT,
  ERROR_TYPE_DEFINITIONS,
  ERROR_TYPES,
  FEEDBACK_WORDING_RULES,
  getErrorDimensions,
  REFUSAL_FIELD,
} from "../taxonomy";
import type { ErrorClassification } from "./classification";

const DIALECT_NAMES: ReadonlyMap<string, string> = new Map([
  ["sichuan", "四川话"],
  ["chongqing", "重庆话"],
  ["guizhou", "贵州话"],
  ["yunnan", "云南话"],
  ["hubei", "湖北话"],
  ["shanghai", "上海话"],
  ["jiangsu", "江苏话"],
  ["zhejiang", "浙江话"],
]);

export function getDialectDisplayName(dialect: string): string {
  // A dialect that isn't listed goes into the prompt under the very name the caller passed.
  return DIALECT_NAMES.get(dialect) ?? dialect;
}

export function buildErrorAnalysisPrompt(
  target: string,
  actual: string,
  asrText: string,
  lang: TrainingLanguage,
  dialect?: string | null,
): string {
  return [
    AI_GOVERNANCE_PROMPT,
    "",
    "任务背景：你正在评估一次非医疗语言练习中的口语表达，只能给出练习反馈和鼓励性的提示。",
    `练习语言：${lang === "cantonese" ? "粵語" : "普通话"}`,
    `目标词汇："${target}"`,
    `ASR识别文本："${asrText}"`,
    `实际语音特征："${actual}"`,
    ...(dialect ? [`该练习者母语方言：${getDialectDisplayName(dialect)}。`] : []),
    '练习背景："无"',
    "",
    FEEDBACK_WORDING_RULES,
    "",
    ERROR_TYPE_DEFINITIONS,
    "",
    "请返回 JSON 格式：",
    "{",
    `  ${REFUSAL_FIELD},`,
    `  "primaryType": "${ERROR_TYPES.join(" | ")}",`,
    '  "confidence": 0-1,',
    '  "similarity": 0-1,',
    '  "feedback": "不超过15个字的练习反馈，使用练习用语，不得提及医疗术语"',
    "}",
    "",
    "重点：",
    "1. 如果语音识别把粤语发音误听成读音相近的英文单词（例如把“五”识别成“Five”），请按语音相似度判断。",
    '2. 如果只是方言口音，请归类为 "dialect_accent"。',
  ].join("\n");
}

const DEFAULT_AI_CONFIDENCE = 0.5;

/** The AI's value when it is of the expected kind and says anything; the fallback otherwise. */
function valueOr<T>(value: unknown, fallback: T): T {
  // Every falsy value counts as saying nothing, so a confidence of 0 or an empty feedback gives
  // the fallback. Where 0 does mean something, as with similarity, the caller has to check for it
  // first.
  if (!value || typeof value !== typeof fallback) return fallback;
  return typeof value === "number" && !Number.isFinite(value) ? fallback : (value as T);
}

function parseReply(reply: unknown): unknown {
  if (typeof reply !== "string") return reply;
  try {
    return JSON.parse(reply);
  } catch {
    return null;
  }
}

/** Reads the AI's opinion on an answer. Never throws: an unreadable reply becomes a mild default. */
export function parseErrorAnalysis(reply: unknown, target: string, actual: string): ErrorClassification {
  const parsed = parseReply(reply);
  const base = { targetWord: target, actualOutput: actual };
  if (parsed === null || parsed === undefined) {
    return {
      ...base,
      primaryType: "phonemic",
      confidence: 0.3,
      similarity: 0.5,
      feedback: "继续练习！",
      errorDimensions: getErrorDimensions("phonemic"),
    };
  }
  // A reply that parses to a bare number or string has none of these properties and so gets the
  // defaults below, with a confidence of 0.5 rather than 0.3.
  const opinion = parsed as Record<string, unknown>;
  const primaryType = valueOr(opinion.primaryType, "phonemic");
  const suggestedModule = valueOr(opinion.suggestedModule, "");
  return {
    ...base,
    primaryType,
    confidence: valueOr(opinion.confidence, DEFAULT_AI_CONFIDENCE),
    // Nothing alike is an opinion, too.
    similarity: opinion.similarity === 0 ? 0 : valueOr(opinion.similarity, 0.5),
    secondaryTags: valueOr<string[]>(opinion.secondaryTags, []),
    feedback: valueOr(opinion.feedback, "继续加油！"),
    errorDimensions: valueOr(opinion.errorDimensions, getErrorDimensions(primaryType)),
    ...(suggestedModule ? { suggestedModule } : {}),
  };
}

/** The AI wins when both agree on the type, or when it is sure enough. */
export function mergeErrorClassifications(
  rule: ErrorClassification,
  ai: ErrorClassification,
): ErrorClassification {
  const aiConfidence = valueOr(ai.confidence, DEFAULT_AI_CONFIDENCE);
  let merged = rule;
  if (rule.primaryType === ai.primaryType) {
    // Agreement earns 0.1 on top of the mean: 0.5 and 0.8 give 0.75. Two confidences of 0.95 would
    // come to 1.05, hence the cap at 1.
    merged = { ...ai, confidence: Math.min(1, (rule.confidence + aiConfidence) / 2 + 0.1) };
  } else if (aiConfidence >= 0.7) {
    merged = ai;
  }
  // The dimensions are derived anew from the type that won, so that they match it even if the
  // model sent its own.
  return { ...merged, errorDimensions: getErrorDimensions(merged.primaryType) };
}
