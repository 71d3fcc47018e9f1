import type { GEFScores } from "@/engine";

/** The scores compare with the model; who said it rightly in other words isn't marked down for that. */
export function followVerdict({ accuracy, fluency, completeness }: GEFScores, confidence: number): GEFScores {
  const verdict = Math.round(100 * confidence);
  return { accuracy: Math.max(accuracy, verdict), fluency, completeness: Math.max(completeness, verdict) };
}
