import { mean } from "@/core/mean";

/** Each from 0 to 100. */
export interface PracticeScores {
  accuracy: number;
  /** 0 where nobody measured it: then no average counts it, and no screen shows it. */
  fluency: number;
  completeness: number;
}

/** Whoever tried gets at least this; nobody is told that nothing could be better. */
const LEAST = 5;
const MOST = 98;

/** Whole numbers within these bounds. */
export function clampPracticeScores(scores: PracticeScores, attempted: boolean): PracticeScores {
  const floor = attempted ? LEAST : 0;
  // A missing score counts as the floor: NaN would be stored and shown.
  const clamp = (score: number) =>
    Number.isFinite(score) ? Math.min(MOST, Math.max(floor, Math.round(score))) : floor;
  return {
    accuracy: clamp(scores.accuracy),
    fluency: scores.fluency === 0 ? 0 : clamp(scores.fluency),
    completeness: clamp(scores.completeness),
  };
}

/** In whole numbers. */
export const averagePracticeScores = (list: readonly PracticeScores[]): PracticeScores => ({
  accuracy: Math.round(mean(list.map(({ accuracy }) => accuracy))),
  fluency: Math.round(mean(list.map(({ fluency }) => fluency).filter((fluency) => fluency > 0))),
  completeness: Math.round(mean(list.map(({ completeness }) => completeness))),
});

/** One figure for all three. Where nobody measured the fluency, the other two share its weight. */
export function weighPracticeScores({ accuracy, fluency, completeness }: PracticeScores): number {
  // In whole numbers: tenths would round some halves down.
  const others = 5 * accuracy + 2 * completeness;
  return fluency > 0 ? (others + 3 * fluency) / 10 : others / 7;
}

/** The same for several answers. Each is weighed by itself: one that had its fluency measured must not speak for the others. */
export const weighPractice = (list: readonly PracticeScores[]): number =>
  list.length === 0 ? 0 : Math.min(MOST, Math.max(LEAST, mean(list.map(weighPracticeScores))));
