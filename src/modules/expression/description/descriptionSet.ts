import type { TrainingLanguage } from "@/core";
import type { DescriptionEvaluation, DescriptionItemResult } from "./evaluation";
import { resolveScenes } from "./picker";
import type { PictureScene } from "./scenes";

/** The scenes of one set and how far the learner has come. */
export interface DescriptionSet {
  /** What the set was opened for; another key needs another set. */
  key: string;
  scenes: readonly PictureScene[];
  index: number;
  /** Counts how often a scene was entered: each time it starts afresh. */
  visit: number;
  results: readonly DescriptionItemResult[];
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
  startedAt: Date.now(),
});

/** Without an index one scene on; never past the last. */
export function goToScene(set: DescriptionSet, index = set.index + 1): DescriptionSet {
  const last = Math.max(0, set.scenes.length - 1);
  return { ...set, index: Math.min(last, Math.max(0, index)), visit: set.visit + 1 };
}

export const endSet = (set: DescriptionSet): DescriptionSet => ({
  ...set,
  finishedAt: set.finishedAt ?? Date.now(),
});

/** Counts the current scene as done and goes on to the next; after the last the set is over. */
export function finishScene(
  set: DescriptionSet,
  evaluation: DescriptionEvaluation,
  attempts: number,
  language: TrainingLanguage,
): DescriptionSet {
  const { title, titleHant } = set.scenes[set.index]!;
  const result: DescriptionItemResult = {
    word: language === "cantonese" ? titleHant : title,
    pinyin: "",
    score: evaluation.score,
    evaluation,
    isFirstPass: attempts === 1 && evaluation.score >= 80,
  };
  const done = { ...set, results: [...set.results, result] };
  return set.index < set.scenes.length - 1 ? goToScene(done) : endSet(done);
}
