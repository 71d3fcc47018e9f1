/*
 * Turns the results of a writing run into one training record and holds the pass mark that judging
 * shares. Results with a score make up the mean; those without one stay in the record as items but
 * count in no figure.
 */
import {
  getTrainingName,
  mean,
  type TrainingLanguage,
  type TrainingRecordInput,
  type TrainingRecordItem,
} from "@/core";
import type { WritingTrainingType } from "./banks";

/**
 * Inclusive: 80 passes. Judging caps a slip at one point less, 79, so raising or lowering this
 * moves that cap too.
 */
export const PASS_FROM = 80;

export interface WritingResult {
  /** What was to be written, or the question that was answered. */
  target: string;
  /** Missing for a cry for help and for what nobody can judge, which are kept as they were written. */
  score?: number;
  userResponse?: string;
}

interface WritingResultItem extends TrainingRecordItem {
  target: string;
  passed: boolean;
  attempts: 1;
  firstAttemptPass: boolean;
}

type ScoredResult = WritingResult & { score: number };

export const isScored = (result: WritingResult): result is ScoredResult => result.score !== undefined;

export const isPassed = ({ score }: ScoredResult): boolean => score >= PASS_FROM;

/**
 * Scores of 60, 90, 90 and 90 give 82.5, hence 83; an unscored result beside them changes nothing.
 */
export const getMeanScore = (results: readonly WritingResult[]): number =>
  Math.round(mean(results.filter(isScored).map(({ score }) => score)));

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
  const items = results.map((result): WritingResultItem | TrainingRecordItem => {
    const { target, score, userResponse } = result;
    // The item has no score key at all, so that it can't be read as a zero, and carries the
    // learner's own words instead.
    if (!isScored(result)) return { word: target, pinyin: "", userResponse };
    const passed = isPassed(result);
    // There is a single attempt, so passing and passing at first are the same.
    return { target, score, passed, attempts: 1, firstAttemptPass: passed, word: target, pinyin: "" };
  });
  return {
    module: getWritingName(run.type, run.language),
    totalScore: score,
    accuracy: score,
    fluency: 0,
    completeness: score,
    difficultyLevel: run.level,
    durationSeconds: run.seconds,
    sessionId: run.sessionId,
    items,
  };
}
