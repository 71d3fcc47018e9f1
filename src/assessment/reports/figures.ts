import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone, soundNearlyAlike } from "@/language";
import type { AssessmentItemResult, AssessmentResult } from "../standard/types";

type PronunciationDetail = NonNullable<AssessmentItemResult["pronunciationDetail"]>;
type CharScore = PronunciationDetail["perCharScores"][number];

const mean = (scores: readonly number[]) =>
  Math.round(scores.reduce((sum, score) => sum + (score || 0), 0) / scores.length);

/** One figure for how an answer sounded. */
export const getSoundScore = ({ toneScore, initialScore, finalScore }: PronunciationDetail): number =>
  mean([toneScore, initialScore, finalScore]);

/** The syllables of the text to be said that were said at all: only they can have been mispronounced. */
function listSaid(scores: readonly CharScore[], heard: string, language: TrainingLanguage): CharScore[] {
  const said = [...heard.replace(/\P{L}/gu, "")];
  return scores.filter(({ char }, place) =>
    said.length === scores.length
      ? soundNearlyAlike(char, said[place]!, language)
      : said.some((one) => soundAlikeButForTone(char, one, language)),
  );
}

/** How the spoken words sounded, and the characters that came out worst; undefined when no sound was scored. */
export function analysePronunciation({
  itemResults,
  language,
}: Pick<AssessmentResult, "itemResults" | "language">) {
  const details = itemResults.flatMap(({ subtest, skippedByRule, pronunciationDetail, asrTranscript }) => {
    if ((subtest !== "naming" && subtest !== "repetition") || skippedByRule || !pronunciationDetail)
      return [];
    const { perCharScores } = pronunciationDetail;
    const said = listSaid(perCharScores, asrTranscript, language);
    // Who said something else has shown nothing of how these words sound.
    return perCharScores.length > 0 && said.length === 0 ? [] : [{ ...pronunciationDetail, said }];
  });
  if (details.length === 0) return undefined;
  return {
    initials: mean(details.map(({ initialScore }) => initialScore)),
    finals: mean(details.map(({ finalScore }) => finalScore)),
    tones: mean(details.map(({ toneScore }) => toneScore)),
    lowestChars: details
      .flatMap(({ said }) => said)
      .filter(({ isCorrect }) => !isCorrect)
      .sort((one, other) => one.score - other.score)
      .slice(0, 5),
  };
}
