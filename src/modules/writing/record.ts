import {
  getTrainingName,
  type TrainingLanguage,
  type TrainingRecordInput,
  type TrainingRecordItem,
} from "@/core";
import type { WritingTrainingType } from "./banks";

export const PASS_FROM = 80;

export interface WritingResult {
  /** What was to be written, or the question that was answered. */
  target: string;
  score: number;
}

interface WritingResultItem extends TrainingRecordItem, WritingResult {
  passed: boolean;
  attempts: 1;
  firstAttemptPass: boolean;
}

export const isPassed = ({ score }: WritingResult): boolean => score >= PASS_FROM;

export function getMeanScore(results: readonly WritingResult[]): number {
  if (results.length === 0) return 0;
  return Math.round(results.reduce((sum, { score }) => sum + score, 0) / results.length);
}

export const getWritingName = (type: WritingTrainingType, language: TrainingLanguage): string =>
  getTrainingName(`WRITING_${type}`, language);

interface WritingRun {
  type: WritingTrainingType;
  level: number;
  language: TrainingLanguage;
  sessionId: string;
  seconds: number;
}

export function buildWritingRecord(results: readonly WritingResult[], run: WritingRun): TrainingRecordInput {
  const score = getMeanScore(results);
  const items = results.map((result): WritingResultItem => {
    const passed = isPassed(result);
    return { ...result, passed, attempts: 1, firstAttemptPass: passed, word: result.target, pinyin: "" };
  });
  return {
    module: getWritingName(run.type, run.language),
    totalScore: score,
    accuracy: score,
    fluency: score,
    completeness: score,
    difficultyLevel: run.level,
    durationSeconds: run.seconds,
    sessionId: run.sessionId,
    items,
  };
}
