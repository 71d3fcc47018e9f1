import type { MedicalRecord } from "@/core";
import { AI_GOVERNANCE_PROMPT } from "../standard";
import { cleanAiJsonText, parseAiRecord } from "./aiJson";
import { type AiDeps, ask, chooseScript, logFailure, STRICT_JSON } from "./prompting";

/** A text that the source doesn't mention is empty; a model may leave fields out. */
export type PracticeBackgroundExtract = Partial<
  Record<
    | "education"
    | "dialect"
    | "communicationNeeds"
    | "practiceFocus"
    | "practicePreferences"
    | "supportNeeds"
    | "otherInfo",
    string
  >
>;

export type MedicalRecordExtract = Omit<MedicalRecord, "id" | "createdAt">;

/** Each field of the record, the neutral name under which the model is asked for it, and what it means. */
const BACKGROUND_FIELDS: readonly (readonly [
  field: keyof MedicalRecordExtract,
  neutralKey: string,
  meaning: string,
])[] = [
  ["clinicalDiagnosis", "practiceBackgroundSummary", "练习背景概述"],
  ["onsetDate", "startDate", "相关情况开始的日期"],
  ["education", "education", "教育程度"],
  ["dialect", "dialect", "方言或母语"],
  ["diagnosis", "languageSituationNote", "语言情况说明"],
  ["paralysisSide", "movementSupportNote", "肢体活动方面需要的支持"],
  ["brunnstrom", "functionalScaleNote", "功能量表记录"],
  ["adlScore", "dailyActivityScore", "日常活动评分"],
  ["sensoryImpairment", "sensorySupportNote", "感觉方面需要的支持"],
  ["swallowingDisorder", "swallowingSupportNote", "吞咽方面需要的支持"],
  ["oralApraxia", "oralMovementSupportNote", "口部动作方面需要的支持"],
  ["pastHistory", "pastPracticeContext", "过往相关情况"],
  ["otherInfo", "otherPracticeContext", "其他与练习有关的信息"],
];

const PRACTICE_BACKGROUND_TEXT_PROMPT = `你是练习背景整理助手。请分析提供的内容，尽可能完整地提取与语言练习有关的背景信息。
内容中没有的项目请保留空字符串，不得编造。
请返回严格的 JSON，包含以下字段：
{
  "education": "教育程度",
  "dialect": "方言或母语",
  "communicationNeeds": "日常沟通需求",
  "practiceFocus": "值得关注的练习方向",
  "practicePreferences": "练习偏好、时间或场景",
  "supportNeeds": "协助练习者的人需要留意的支持事项（中性表述）",
  "otherInfo": "其他与安排练习有关的背景"
}`;

const PRACTICE_BACKGROUND_VISION_PROMPT = `${AI_GOVERNANCE_PROMPT}
你是非医疗的语言与认知练习背景整理助手。请分析提供的图片、PDF或文字，只提取材料中确实存在的信息。
没有的项目请保留空字符串，不得编造。
材料中的医疗化表述请改写为中性表达：练习背景、语言情况说明、练习表现或支持需求。
只返回一个有效的 JSON 对象，包含以下字段：
{
${BACKGROUND_FIELDS.map(([, key, meaning]) => `  "${key}": "${meaning}"`).join(",\n")}
}`;

const ASSESSMENT_VISION_PROMPT = `${AI_GOVERNANCE_PROMPT}
请分析这张练习表现记录、评分量表或文件的图片。
只提取并概括客观的练习表现、关键分数和记录的事实。
请用一段简明、客观的中文回答。`;

const HANDWRITING_PROMPT = `${AI_GOVERNANCE_PROMPT}
请识别图片中手写的中文。
只返回识别出的文字，不要解释，不要标点。
如果无法识别或图片是空白的，请返回空文本。`;

const toDataUrl = (data: string, mimeType: string): string =>
  data.startsWith("data:") ? data : `data:${mimeType};base64,${data}`;

/** A model may write a score as a number; the record holds texts and would drop it. */
const toText = (value: unknown): string => (typeof value === "string" ? value : JSON.stringify(value));

/** The model's neutral names turned into the record's own, which it may also have used itself. */
export function mapMedicalRecordExtract(value: unknown): Partial<MedicalRecordExtract> {
  if (typeof value !== "object" || value === null) return {};
  const reply = value as Record<string, unknown>;
  return Object.fromEntries(
    BACKGROUND_FIELDS.map(([field, neutralKey]) => [field, toText(reply[neutralKey] ?? reply[field] ?? "")]),
  );
}

/** Reads pasted texts, documents, photos and handwriting. Failures reach the caller, who tells the user. */
export function createDocumentReading({ callAiText, callAiVision, getUiLanguage }: AiDeps) {
  /** The models answer in simplified script unless told otherwise. */
  const inReadersScript = (prompt: string): string => {
    const { name, instruction } = chooseScript(getUiLanguage());
    return name === "繁體中文" ? `${prompt}\n${instruction}` : prompt;
  };
  return {
    extractMedicalRecordFromText(text: string): Promise<PracticeBackgroundExtract> {
      const messages = ask(
        [AI_GOVERNANCE_PROMPT, "你是练习背景文本的结构化信息提取助手。", STRICT_JSON],
        [inReadersScript(PRACTICE_BACKGROUND_TEXT_PROMPT), "", "", "以下是练习背景文本内容：", text],
      );
      return logFailure("Practice background text extraction failed", async () =>
        parseAiRecord<PracticeBackgroundExtract>(await callAiText(messages, 0.1, true), {}),
      );
    },

    extractAssessmentInfoFromText(text: string): Promise<string> {
      const messages = ask(
        [AI_GOVERNANCE_PROMPT, "你是练习评估文本的关键练习表现信息提取助手。"],
        [
          "请分析以下评估文本，只提取并概括主要的练习表现、关键分数和需要关注的练习维度。",
          "请遵守系统提示中的限制，不要输出超出限制的内容。",
          inReadersScript("请用一段简明、客观的中文陈述句回答。"),
          "文本内容：",
          text,
        ],
      );
      return logFailure(
        "Assessment Text Extraction failed",
        async () => (await callAiText(messages, 0.1)) || "无法提取评估内容",
      );
    },

    /** The data is Base64 or a whole data URL, of a picture or a PDF. */
    extractMedicalRecord(data: string, mimeType: string): Promise<Partial<MedicalRecordExtract>> {
      return logFailure("Qwen-VL practice background extraction failed", async () => {
        const reply = await callAiVision(
          toDataUrl(data, mimeType),
          inReadersScript(PRACTICE_BACKGROUND_VISION_PROMPT),
          0.1,
        );
        const json = cleanAiJsonText(reply);
        try {
          return mapMedicalRecordExtract(JSON.parse(json));
        } catch {
          console.warn("Qwen-VL JSON Parse Error:", json);
          return {};
        }
      });
    },

    extractAssessmentInfo(data: string, mimeType: string): Promise<string> {
      return logFailure("Qwen-VL assessment OCR failed", async () => {
        const summary = await callAiVision(
          toDataUrl(data, mimeType),
          inReadersScript(ASSESSMENT_VISION_PROMPT),
          0.1,
        );
        return summary || "无法识别练习表现内容";
      });
    },

    /** The image is a PNG, as Base64 or a data URL. Nothing readable is the empty text. */
    recognizeHandwriting(image: string): Promise<string> {
      return logFailure("Qwen-VL handwriting recognition failed", async () =>
        (await callAiVision(toDataUrl(image, "image/png"), HANDWRITING_PROMPT, 0.1)).trim(),
      );
    },
  };
}
