import { mean, type TrainingLanguage, type TrainingRecordInput } from "@/core";
import type { CloudGroupScore, CloudModuleId } from "./types";

/** Shown as gone well in the history from here on. */
const GOOD_SCORE = 60;

export interface CloudHistoryRecordInput {
  roomId: string;
  moduleId: CloudModuleId;
  moduleName: string;
  /** 1-5 */
  level: number;
  lang: TrainingLanguage;
  /** Empty when the scores name none. */
  therapistId: string;
  groupScores: readonly CloudGroupScore[];
  sessionComment: string;
  itemIds: readonly string[];
  startedAt?: string;
  endedAt?: string;
}

/** The length in whole seconds, where both times make sense. */
export function computeCloudDurationSeconds(startedAt?: string, endedAt?: string): number | undefined {
  const seconds = (Date.parse(endedAt ?? "") - Date.parse(startedAt ?? "")) / 1000;
  return seconds > 0 ? Math.max(1, Math.round(seconds)) : undefined;
}

/** One finished room training as the learner's history keeps it: one item for each group. */
export function buildCloudTrainingHistoryRecord(input: CloudHistoryRecordInput): TrainingRecordInput {
  const { roomId, moduleId, moduleName, level, lang, therapistId, sessionComment, itemIds } = input;
  const { startedAt, endedAt } = input;
  const groupScores = input.groupScores.map((group) => ({
    ...group,
    score: Math.min(100, Math.max(0, Math.round(group.score))),
  }));
  const score = Math.round(mean(groupScores.map(({ score }) => score)));
  const durationSeconds = computeCloudDurationSeconds(startedAt, endedAt);
  return {
    module: moduleName,
    totalScore: score,
    accuracy: score,
    fluency: score,
    completeness: score,
    ...(durationSeconds !== undefined && { durationSeconds }),
    items: groupScores.map(({ groupIndex, score }) => ({
      word: `第 ${groupIndex} 组`,
      pinyin: "",
      score,
      errorType: score >= GOOD_SCORE ? "correct" : "needs_attention",
    })),
    difficultyLevel: level,
    language: lang,
    trainingMode: "cloud_room",
    sourceLabel: "云训练",
    metadata: {
      ...{ roomId, moduleId, moduleName, therapistId, groupScores, groupCount: groupScores.length },
      ...{ sessionComment, itemIds, startedAt, endedAt },
    },
  };
}
