export interface PracticeScores {
  accuracy: number;
  fluency: number;
  completeness: number;
}

/** Whole numbers up to 98; whoever tried gets at least 5. */
export function clampPracticeScores(scores: PracticeScores, attempted: boolean): PracticeScores {
  const floor = attempted ? 5 : 0;
  // A missing score counts as the floor: NaN would be stored and shown.
  const clamp = (score: number) =>
    Number.isFinite(score) ? Math.min(98, Math.max(floor, Math.round(score))) : floor;
  return {
    accuracy: clamp(scores.accuracy),
    fluency: clamp(scores.fluency),
    completeness: clamp(scores.completeness),
  };
}
