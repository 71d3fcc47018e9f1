import { getTrainingName, type TrainingLanguage, type TrainingRecordInput } from "@/core";
import type { ConversationEvaluation, ErrorDimensions } from "@/speech";
import type { DialogueMessage } from "./messages";

export interface ScenarioReport extends ErrorDimensions {
  /** All scores run from 0 to 100. */
  score: number;
  accuracy: number;
  fluency: number;
  completeness: number;
  feedback: string;
  durationSeconds: number;
}

const FEWEST_LINES = 3;

/** The lines that are judged; null when the learner has said too little to be judged. */
export function getTranscript(messages: readonly DialogueMessage[]): DialogueMessage[] | null {
  const lines = messages.filter(({ text }) => text.trim() && !/正在连接|系统提示/.test(text));
  return lines.length >= FEWEST_LINES && lines.some(({ role }) => role === "user") ? lines : null;
}

/** The model only estimates the counts, and may leave them out or write words. */
const toCount = (estimate: unknown): number =>
  typeof estimate === "number" && estimate > 0 && Number.isFinite(estimate) ? Math.round(estimate) : 0;

export function buildReport(evaluation: ConversationEvaluation, durationSeconds: number): ScenarioReport {
  const { accuracy = 0, fluency = 0, completeness = 0, feedback } = evaluation;
  return {
    score: Math.round(0.5 * accuracy + 0.3 * fluency + 0.2 * completeness),
    accuracy,
    fluency,
    completeness,
    feedback,
    durationSeconds,
    pronunciationErrors: toCount(evaluation.pronunciationErrors),
    lexicalErrors: toCount(evaluation.lexicalErrors),
    attentionErrors: toCount(evaluation.attentionErrors),
  };
}

export function buildScenarioRecord(report: ScenarioReport, language: TrainingLanguage): TrainingRecordInput {
  const { score, accuracy, fluency, completeness, durationSeconds } = report;
  const { pronunciationErrors, lexicalErrors, attentionErrors } = report;
  return {
    module: getTrainingName("AAC_SCENARIO", language),
    totalScore: score,
    accuracy,
    fluency,
    completeness,
    durationSeconds,
    errorDimensions: { pronunciationErrors, lexicalErrors, attentionErrors },
    items: [{ word: "对话综合表现", pinyin: "", score }],
  };
}
