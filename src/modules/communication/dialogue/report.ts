/*
 * Decides which lines of a talk can be judged, and turns the judgement into a report for the
 * screen and a record for the history. getTranscript comes first; where it or the judge gives
 * nothing to score, buildUnscoredRecord takes the place of buildReport and buildScenarioRecord.
 * Cries for help stay out of the judged lines but go into both kinds of record.
 */
import {
  getTrainingName,
  type TrainingLanguage,
  type TrainingRecordInput,
  type TrainingRecordItem,
} from "@/core";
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

/**
 * Counts both speakers: the partner's first words, one answer and one reply are just enough.
 */
const FEWEST_LINES = 3;

/** The lines that are judged; null when the learner has said too little to be judged. */
export function getTranscript(messages: readonly DialogueMessage[]): DialogueMessage[] | null {
  // Filtered before counting, so that blank lines, cries and system messages can't lift a talk
  // over the limit.
  const lines = messages.filter(
    ({ text, isCare }) => !isCare && text.trim() && !/正在连接|系统提示/.test(text),
  );
  // Enough lines alone won't do: the partner's first words and two notices that nothing was heard
  // are three, but none is the learner's.
  return lines.length >= FEWEST_LINES && lines.some(({ role }) => role === "user") ? lines : null;
}

/** The model only estimates the counts, and may leave them out or write words. */
const toCount = (estimate: unknown): number =>
  typeof estimate === "number" && estimate > 0 && Number.isFinite(estimate) ? Math.round(estimate) : 0;

/**
 * The weights add up to 1, so the score stays within the range of its parts. Accuracy 90, fluency
 * 80 and completeness 71 give 45 + 24 + 14.2 = 83.2, rounded to 83. A score that is left out
 * counts as 0.
 */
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

const TALK = { word: "对话综合表现", pinyin: "" };

/** Kept as they were said, without a score. */
const listCries = (messages: readonly DialogueMessage[]): TrainingRecordItem[] =>
  messages.flatMap(({ role, text, isCare }) =>
    isCare && role === "user" ? [{ ...TALK, userResponse: text }] : [],
  );

/**
 * The answer to a cry carries isCare too and counts here, while listCries takes only the learner's
 * own lines.
 */
export const hasCry = (messages: readonly DialogueMessage[]): boolean =>
  messages.some(({ isCare }) => isCare);

/** For a talk in which too little was left to judge. */
export const buildUnscoredRecord = (
  durationSeconds: number,
  language: TrainingLanguage,
  messages: readonly DialogueMessage[],
): TrainingRecordInput => ({
  module: getTrainingName("AAC_SCENARIO", language),
  ...{ totalScore: 0, accuracy: 0, fluency: 0, completeness: 0 },
  durationSeconds,
  items: hasCry(messages) ? listCries(messages) : [TALK],
});

export function buildScenarioRecord(
  report: ScenarioReport,
  language: TrainingLanguage,
  messages: readonly DialogueMessage[],
): TrainingRecordInput {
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
    items: [{ ...TALK, score }, ...listCries(messages)],
  };
}
