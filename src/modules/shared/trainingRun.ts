import { getAdaptiveLevel, getLanguagePreference, type TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";

/** Where a learner stands in one training. Each round is a session of its own. */
export interface TrainingRun {
  level: Level;
  language: TrainingLanguage;
  /** The level of the next round. */
  nextLevel: Level;
  round: number;
}

/** A stored level may come from anywhere; trainings have the levels 1 to 5. */
export const toLevel = (level: number | null): Level =>
  Math.min(5, Math.max(1, Math.round(level ?? 1) || 1)) as Level;

/** Starts at the level that the learner had reached, or at the first where none is remembered; in the language chosen now. */
export function openTraining(levelKey?: string): TrainingRun {
  const level = levelKey === undefined ? 1 : toLevel(getAdaptiveLevel(levelKey));
  return { level, nextLevel: level, round: 0, language: getLanguagePreference().trainingLanguage };
}

/** The next round: at the level reached meanwhile, or at one picked by hand. */
export function startRound(run: TrainingRun, level: Level = run.nextLevel): TrainingRun {
  const language = getLanguagePreference().trainingLanguage;
  return { level, nextLevel: level, language, round: run.round + 1 };
}
