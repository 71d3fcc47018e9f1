import { setAdaptiveLevel, VIEW_IDS, type ViewState } from "@/core";
import type { PlanTask, WeeklyPlan } from "../plan/types";
import { findTraining } from "../trainingCatalogue";

/** Where a training remembers its level. Not always its name in the catalogue: levels stored long ago must stay found. */
export const PLAN_GAME_MODULE_NAMES: Readonly<Partial<Record<string, string>>> = {
  LISTENING_WORD: "词汇理解",
  LISTENING_SEMANTIC: "语义辨析",
  LISTENING_SENTENCE: "句子理解",
  LISTENING_FUNCTIONAL: "功能性听力",
  EXPRESSION_INTENT: "词语复述",
  EXPRESSION_NAMING: "命名训练",
  EXPRESSION_FILL_BLANK: "填空训练",
  EXPRESSION_SENTENCE: "造句训练",
  EXPRESSION_STRUCTURE: "句子表达",
  READING_WORD: "单词阅读",
  READING_WORD_FORM: "视觉词形",
  READING_PARAGRAPH: "段落阅读",
  READING_FUNCTIONAL_LIFE: "功能性阅读",
  SPEECH_TONE: "声调训练",
  SPEECH_TONGUE_TWISTER: "绕口令训练",
};

type OpenableTask = PlanTask & { gameId: ViewState };

/** The plan writer may invent trainings; a learner sees only tasks that lead somewhere. */
export const getOpenableTasks = (tasks: readonly PlanTask[] | undefined): OpenableTask[] =>
  Array.isArray(tasks)
    ? tasks.filter((task): task is OpenableTask => VIEW_IDS.includes(task.gameId as ViewState))
    : [];

export const hasTasks = (plan: WeeklyPlan): boolean =>
  Object.values(plan.dailyTasks).some((tasks) => getOpenableTasks(tasks).length > 0);

export const getTaskName = (task: PlanTask, isCantonese: boolean): string =>
  (isCantonese && findTraining(task.gameId)?.nameHant) || task.name;

/** The training starts at the level that the plan gives. */
export function prepareTask({ gameId, difficulty }: PlanTask): void {
  const levelKey = PLAN_GAME_MODULE_NAMES[gameId];
  if (levelKey && difficulty) setAdaptiveLevel(levelKey, difficulty);
}
