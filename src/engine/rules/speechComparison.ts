import {
  classifyAnswerError,
  computeScriptNeutralSimilarity,
  getAnswerMappingData,
  matchAnswer,
  namesAnotherThing,
} from "@/language";
import type { SpeechEvidence } from "./speechScores";

type SpokenText = Pick<SpeechEvidence, "target" | "heard" | "lang" | "dialect">;

/** What the recognised text alone says of the answer. */
export function compareWithTarget(
  { target, heard, lang, dialect }: SpokenText,
  romanization: string,
  previousOutputs: readonly string[] | undefined,
  conceptId: string | undefined,
): Pick<SpeechEvidence, "match" | "namesAnother" | "classification"> {
  const { asrVariants, commonErrors, threshold } = getAnswerMappingData(target, lang, dialect);
  const match = matchAnswer(target, heard, asrVariants, commonErrors, threshold, dialect, lang, romanization);
  // In an accent two things may sound alike: the name of either then counts for both.
  const soundsRight = match.matchType === "exact" || match.matchType === "dialect";
  const namesAnother =
    !soundsRight && namesAnotherThing(target, heard, lang, [...asrVariants, ...commonErrors]);
  if (!namesAnother && (match.matchType === "exact" || match.matchType === "variant")) {
    // The word itself must not count as a slip, whichever characters it was written down with.
    const classification = { ...classifyAnswerError(target, target, lang), actualOutput: heard };
    return { match, namesAnother, classification };
  }
  return {
    match: namesAnother
      ? { isMatch: false, matchType: "no_match", confidence: computeScriptNeutralSimilarity(target, heard) }
      : match,
    namesAnother,
    classification: classifyAnswerError(
      target,
      heard,
      lang,
      dialect,
      previousOutputs,
      conceptId,
      romanization,
    ),
  };
}
