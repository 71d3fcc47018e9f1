const BANDS = {
  good: { text: "text-correct", soft: "bg-correct-soft", bar: "bg-correct-mark" },
  middle: { text: "text-almost", soft: "bg-almost-soft", bar: "bg-almost-mark" },
  low: { text: "text-wrong", soft: "bg-wrong-soft", bar: "bg-wrong-mark" },
} as const;

/** The colours of a score from 0 to 100. Single sounds are red below 50 already, everything else below 40. */
export function getScoreBand(score: number, middleFrom: 40 | 50 = 40): (typeof BANDS)[keyof typeof BANDS] {
  if (score >= 70) return BANDS.good;
  return score >= middleFrom ? BANDS.middle : BANDS.low;
}
