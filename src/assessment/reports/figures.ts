import type { AssessmentItemResult } from "../standard/types";

type PronunciationDetail = NonNullable<AssessmentItemResult["pronunciationDetail"]>;

const mean = (scores: readonly number[]) =>
  Math.round(scores.reduce((sum, score) => sum + (score || 0), 0) / scores.length);

/** One figure for how an answer sounded. */
export const getSoundScore = ({ toneScore, initialScore, finalScore }: PronunciationDetail): number =>
  mean([toneScore, initialScore, finalScore]);

/** How the spoken words sounded, and the characters that came out worst; undefined when no sound was scored. */
export function analysePronunciation(items: readonly AssessmentItemResult[]) {
  const details = items.flatMap(({ subtest, skippedByRule, pronunciationDetail }) =>
    (subtest === "naming" || subtest === "repetition") && !skippedByRule && pronunciationDetail
      ? [pronunciationDetail]
      : [],
  );
  if (details.length === 0) return undefined;
  return {
    initials: mean(details.map(({ initialScore }) => initialScore)),
    finals: mean(details.map(({ finalScore }) => finalScore)),
    tones: mean(details.map(({ toneScore }) => toneScore)),
    lowestChars: details
      .flatMap(({ perCharScores }) => perCharScores)
      .filter(({ isCorrect }) => !isCorrect)
      .sort((one, other) => one.score - other.score)
      .slice(0, 5),
  };
}
