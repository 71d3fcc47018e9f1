/*
 * Defines the evidence on one spoken answer and derives from it the practice scores and the error
 * type that is reported. Both are computed from the finished evidence and change nothing in it.
 */
import type { DialectId, TrainingLanguage } from "@/core";
import {
  type AnswerMatchResult,
  clampPracticeScores,
  computeRomanizationSimilarity,
  type ErrorClassification,
} from "@/language";
import type { PronunciationScore, SpeechRecognitionResult } from "@/speech";
import type { GEFErrorType, GEFMatchType, GEFScores } from "../types";

/**
 * Other judges than the text comparison can also make a match, hence the wider set of match types.
 */
export type SpeechMatch = Omit<AnswerMatchResult, "matchType"> & { matchType: GEFMatchType };

/** All that is known of one spoken answer. */
export interface SpeechEvidence {
  target: string;
  /** Empty when recognition could not be asked. */
  heard: string;
  /** What of it is to be judged. */
  meant: string;
  lang: TrainingLanguage;
  dialect?: DialectId;
  recognition: SpeechRecognitionResult;
  match: SpeechMatch;
  /** The learner named something else: nothing that other judges say makes that the target. */
  namesAnother: boolean;
  /** Unless somebody who understands says that the other words mean the same. */
  mayMeanSame: boolean;
  classification: ErrorClassification;
  /**
   * Missing for Cantonese, and when scoring failed or took too long.
   */
  pronunciation?: PronunciationScore;
  /** Similarity to the reference voice, 0-1. */
  embedding?: number;
}

/**
 * Blends whichever judges there are, with weights that add up to 1. A match of 0.5, a score of 78
 * and a voice likeness of 0.62 give 20 + 23.4 + 18.6 = 62.
 */
export function computeSpeechScores(evidence: SpeechEvidence): GEFScores {
  const { match, pronunciation, embedding } = evidence;
  const matchPercent = Math.round(100 * match.confidence);

  let accuracy = matchPercent;
  if (pronunciation && embedding !== undefined) {
    accuracy = Math.round(0.4 * matchPercent + 0.3 * pronunciation.totalScore + 0.3 * 100 * embedding);
  } else if (pronunciation) {
    accuracy = Math.round(0.4 * matchPercent + 0.6 * pronunciation.totalScore);
  } else if (embedding !== undefined) {
    accuracy = Math.round(0.5 * matchPercent + 0.5 * 100 * embedding);
  }

  const completeness = pronunciation
    ? Math.round(pronunciation.completenessScore)
    : estimateCompleteness(evidence, matchPercent);

  const fluency = Math.round(pronunciation?.fluencyScore ?? 0);
  // The estimate can pass 100 when more was said than the target holds: four characters for two
  // give 200.
  return clampPracticeScores({ accuracy, fluency, completeness: Math.min(100, completeness) }, true);
}

/**
 * Stands in for the service's completeness. A match gets at least 80, and a single character can't
 * be half said. Otherwise the larger of length and likeness in sound counts, so two characters of
 * three give at least 67.
 */
function estimateCompleteness(evidence: SpeechEvidence, matchPercent: number): number {
  const { target, meant, lang, dialect, match } = evidence;
  if (match.isMatch) return Math.max(80, matchPercent);
  if (target.length === 1) return 100;
  const similarity = computeRomanizationSimilarity(target, meant, lang === "cantonese", dialect);
  return Math.round(100 * Math.max(meant.length / target.length, similarity));
}

export function decideSpeechErrorType(
  { match, classification }: Pick<SpeechEvidence, "match" | "classification">,
  strict: boolean,
): GEFErrorType {
  // Without a match the classification has the last word, strict or not.
  if (!match.isMatch) return classification.primaryType;
  switch (match.matchType) {
    case "exact":
    case "variant":
      return "correct";
    case "dialect":
    case "ai_semantic":
    case "ise_confirmed":
      return "dialect_accent";
  }
  // Match types not listed above end up here. Unless judging is strict, a slip in sound is
  // forgiven: above 0.8 it is correct, at 0.8 or less an accent.
  if (strict || classification.primaryType !== "phonemic") return classification.primaryType;
  return match.confidence > 0.8 ? "correct" : "dialect_accent";
}
