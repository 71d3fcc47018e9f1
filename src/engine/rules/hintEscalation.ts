/*
 * Holds the tables that make hints stronger from one failed attempt to the next, and the lookup
 * that reads them. The caller picks the table, the default one or the one for sentences, and
 * passes it to `lookupEscalatedHint` with the error type and the attempt number.
 */
import type { GEFErrorType, GEFHintType } from "../terms";

/** Error type → the hint proposed at the first, the second and every later attempt. */
export type GEFHintEscalation = Readonly<
  Record<string, Readonly<Record<"attempt1" | "attempt2" | "attempt3", GEFHintType>>>
>;

/**
 * Kinds without a row, `ordering` for one, get no proposal: the lookup returns undefined.
 */
export const HINT_ESCALATION_DEFAULT: GEFHintEscalation = {
  phonemic: { attempt1: "initial_sound", attempt2: "model_audio", attempt3: "model_then_skip" },
  semantic: { attempt1: "category", attempt2: "visual", attempt3: "model_then_skip" },
  neologism: { attempt1: "model_audio", attempt2: "simplify", attempt3: "skip" },
  circumlocution: { attempt1: "initial_sound", attempt2: "model_audio", attempt3: "skip" },
  no_response: { attempt1: "model_audio", attempt2: "simplify", attempt3: "skip" },
  perseveration: { attempt1: "visual", attempt2: "simplify", attempt3: "skip" },
  partial_response: { attempt1: "model_audio", attempt2: "model_audio", attempt3: "model_then_skip" },
  agrammatism: { attempt1: "sentence_frame", attempt2: "model_audio", attempt3: "model_then_skip" },
};

/** In a sentence the first sound of a word helps little: the model comes first. */
export const HINT_ESCALATION_SENTENCE: GEFHintEscalation = {
  ...HINT_ESCALATION_DEFAULT,
  phonemic: { attempt1: "model_audio", attempt2: "sentence_frame", attempt3: "model_then_skip" },
};

/**
 * Attempts count from 1. Any number other than 1 or 2 reads the last column, so attempt 7 gets the
 * same hint as attempt 3.
 */
export function lookupEscalatedHint(
  table: GEFHintEscalation,
  errorType: GEFErrorType,
  attemptNumber: number,
): GEFHintType | undefined {
  const row = table[errorType];
  if (attemptNumber === 1) return row?.attempt1;
  return attemptNumber === 2 ? row?.attempt2 : row?.attempt3;
}
