/*
 * Converts a session's progress into the fields that the training history stores. Totals come from
 * the rollup, the error dimensions are summed over the scored items, and the item list holds the
 * scored items followed by the unscored ones.
 */
import type { TrainingRecordInput } from "@/core";
import { addErrorDimensions, getErrorDimensions } from "@/speech";
import type { GEFSessionProgress } from "../types";

const WORD_LENGTH = 20;

/** What a page adds its module name to and saves in the training history. */
export type GEFTrainingResult = Required<
  Pick<
    TrainingRecordInput,
    | "totalScore"
    | "accuracy"
    | "fluency"
    | "completeness"
    | "durationSeconds"
    | "difficultyLevel"
    | "errorDimensions"
    | "items"
  >
>;

/**
 * Unscored items carry neither a score nor an error type and add nothing to the error dimensions.
 * Optional fields are spread in conditionally, so an absent detail leaves no key behind instead of
 * an undefined one.
 */
export function gefSessionToTrainingResult(record: GEFSessionProgress): GEFTrainingResult {
  const { rollup, itemResults, unscored = [], totalDurationMs, difficultyLevel } = record;
  return {
    totalScore: rollup.adaptiveScore,
    ...rollup.aiScores,
    durationSeconds: Math.round(totalDurationMs / 1000),
    difficultyLevel,
    // Each item counts once, by its first error, even when it was passed in the end.
    errorDimensions: itemResults.reduce(
      (sum, { firstErrorType, errorType }) =>
        addErrorDimensions(sum, getErrorDimensions(firstErrorType || errorType)),
      { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
    ),
    items: [
      ...itemResults.map((result) => ({
        word: shorten(result.target),
        pinyin: "",
        score: result.adaptiveScore,
        errorType: result.firstErrorType || result.errorType,
        userResponse: result.finalInput,
        responseTimeMs: result.responseTimeMs,
        ...(result.pronunciationDetail && { pronunciationDetail: result.pronunciationDetail }),
      })),
      ...unscored.map(({ target, said }) => ({
        word: shorten(target),
        pinyin: "",
        ...(said && { userResponse: said }),
      })),
    ],
  };
}

function shorten(target: string): string {
  // The limit applies before the dots are added: 21 characters become 20 plus three dots, while
  // exactly 20 stay as they are.
  return target.length > WORD_LENGTH ? `${target.slice(0, WORD_LENGTH)}...` : target;
}
