import {
  type Asked,
  asWordError,
  classifyAnswerError,
  computeScriptNeutralSimilarity,
  findMeant,
  getAnswerMappingData,
  type Meant,
  matchAnswer,
  withoutPunctuation,
} from "@/language";
import type { SpeechJudges } from "./speechJudges";
import type { SpeechEvidence } from "./speechScores";

type SpokenText = Pick<SpeechEvidence, "target" | "heard" | "lang" | "dialect"> & { asked?: Asked };

/**
 * What was meant by what was heard. Where the rules can't be sure that the target, which was said, is also the answer, the AI
 * service is asked; while it is away, the rules decide.
 */
export async function settleMeant(
  { target, heard, lang, dialect, asked }: SpokenText,
  isStandingAnswer: SpeechJudges["isStandingAnswer"],
): Promise<Meant> {
  const meant = findMeant(heard, target, lang, dialect, asked);
  if (!meant.isDoubtful) return meant;
  const stands = await isStandingAnswer(target, heard, lang).catch(() => undefined);
  if (stands === undefined || stands === (meant.kind === "target")) return meant;
  return stands ? { text: target, kind: "target" } : { text: heard, kind: "other" };
}

/** What the recognised text alone says of the answer. */
export function compareWithTarget(
  { target, heard, lang, dialect, asked }: SpokenText,
  romanization: string,
  previousOutputs: readonly string[] | undefined,
  conceptId: string | undefined,
  found = findMeant(heard, target, lang, dialect, asked),
): Pick<SpeechEvidence, "meant" | "match" | "namesAnother" | "mayMeanSame" | "classification"> {
  const { text: meant, kind, mayMeanSame = false } = found;
  const { asrVariants, commonErrors, threshold } = getAnswerMappingData(
    target,
    lang,
    dialect,
    asked?.hasModel,
  );
  const [wanted, given] = [target, meant].map(withoutPunctuation) as [string, string];
  const match = matchAnswer(wanted, given, asrVariants, commonErrors, threshold, dialect, lang, romanization);
  const namesAnother = kind === "other";
  const isRefuted = namesAnother || mayMeanSame;
  if (!isRefuted && (match.matchType === "exact" || match.matchType === "variant")) {
    // The word itself must not count as a slip, whichever characters it was written down with.
    const classification = { ...classifyAnswerError(target, target, lang), actualOutput: heard };
    return { meant, match, namesAnother, mayMeanSame, classification };
  }
  const earlier = previousOutputs?.map((previous) => findMeant(previous, target, lang, dialect).text);
  const classification = classifyAnswerError(target, meant, lang, dialect, earlier, conceptId, romanization);
  return {
    meant,
    match: isRefuted
      ? {
          isMatch: false,
          matchType: "no_match",
          // However alike it sounds, what says something else is half right at most.
          confidence: Math.min(0.5, computeScriptNeutralSimilarity(target, meant)),
        }
      : match,
    namesAnother,
    mayMeanSame,
    classification: {
      ...(namesAnother ? asWordError(classification, lang) : classification),
      actualOutput: heard,
    },
  };
}
