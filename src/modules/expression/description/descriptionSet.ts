import { readPracticeClock, type TrainingLanguage, type TrainingRecordItem } from "@/core";
import type { DescriptionEvaluation, DescriptionItemResult, UnscoredDescription } from "./evaluation";
import { resolveScenes } from "./picker";
import type { PictureScene } from "./scenes";

export interface SceneScore {
  evaluation: DescriptionEvaluation;
  /** Recordings made until then. */
  attempts: number;
}

/** The scenes of one set and how far the learner has come. */
export interface DescriptionSet {
  /** What the set was opened for; another key needs another set. */
  key: string;
  scenes: readonly PictureScene[];
  index: number;
  /** Counts how often a scene was entered: each time it starts afresh. */
  visit: number;
  /** The current scene's last score; missing until there is one. */
  score?: SceneScore;
  results: readonly DescriptionItemResult[];
  /** Cries for help, and what nobody could judge: kept with their scene as they were said, without a score. */
  unscored: readonly TrainingRecordItem[];
  needsCare: boolean;
  startedAt: number;
  /** Missing while scenes are left. */
  finishedAt?: number;
}

export const openSet = (key: string, level: number, itemIds?: readonly string[]): DescriptionSet => ({
  key,
  scenes: resolveScenes(level, itemIds),
  index: 0,
  visit: 0,
  results: [],
  unscored: [],
  needsCare: false,
  startedAt: readPracticeClock(),
});

/** Without an index one scene on; never past the last. */
export function goToScene(set: DescriptionSet, index = set.index + 1): DescriptionSet {
  const last = Math.max(0, set.scenes.length - 1);
  return { ...set, index: Math.min(last, Math.max(0, index)), visit: set.visit + 1, score: undefined };
}

export const endSet = (set: DescriptionSet): DescriptionSet => ({
  ...set,
  finishedAt: set.finishedAt ?? readPracticeClock(),
});

/** On to the next scene; after the last the set is over. */
export const leaveScene = (set: DescriptionSet): DescriptionSet =>
  set.index < set.scenes.length - 1 ? goToScene(set) : endSet(set);

const nameScene = ({ scenes, index }: DescriptionSet, language: TrainingLanguage) => {
  const { title, titleHant } = scenes[index]!;
  return { word: language === "cantonese" ? titleHant : title, pinyin: "" };
};

export const keepUnscored = (
  set: DescriptionSet,
  { said, needsCare }: UnscoredDescription,
  language: TrainingLanguage,
): DescriptionSet => ({
  ...set,
  unscored: [...set.unscored, { ...nameScene(set, language), userResponse: said }],
  needsCare: set.needsCare || needsCare,
});

/** Counts the current scene as done and leaves it. */
export function finishScene(
  set: DescriptionSet,
  evaluation: DescriptionEvaluation,
  attempts: number,
  language: TrainingLanguage,
): DescriptionSet {
  const result: DescriptionItemResult = {
    ...nameScene(set, language),
    score: evaluation.score,
    ...(evaluation.fluency > 0 && { fluency: evaluation.fluency }),
    evaluation,
    isFirstPass: attempts === 1 && evaluation.score >= 80,
  };
  return leaveScene({ ...set, results: [...set.results, result] });
}

/** The learner leaves before the end: the scene on the screen counts too if it has a score. */
export function breakOffSet(set: DescriptionSet, language: TrainingLanguage): DescriptionSet {
  const { score } = set;
  return endSet(score ? finishScene(set, score.evaluation, score.attempts, language) : set);
}
