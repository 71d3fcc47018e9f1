import type { ErrorDimensions } from "@/core";

export const ERROR_TYPES = [
  "correct",
  "semantic",
  "phonemic",
  "neologism",
  "agrammatism",
  "perseveration",
  "partial_response",
  "no_response",
  "dialect_accent",
  "unclassified",
] as const;

export type ErrorType = (typeof ERROR_TYPES)[number];

export type { ErrorDimensions };

/** The guided engine adds "near_correct" to the types; every other type counts for no dimension. */
const DIMENSION_OF_TYPE: ReadonlyMap<string, keyof ErrorDimensions> = new Map([
  ["near_correct", "pronunciationErrors"],
  ["phonemic", "pronunciationErrors"],
  ["semantic", "lexicalErrors"],
  ["neologism", "lexicalErrors"],
  ["agrammatism", "lexicalErrors"],
  ["perseveration", "attentionErrors"],
  ["no_response", "attentionErrors"],
  ["partial_response", "attentionErrors"],
]);

export function getErrorDimensions(errorType: string): ErrorDimensions {
  const dimensions = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 };
  const counted = DIMENSION_OF_TYPE.get(errorType);
  if (counted) dimensions[counted] = 1;
  return dimensions;
}

export function addErrorDimensions(a: ErrorDimensions, b: ErrorDimensions): ErrorDimensions {
  return {
    pronunciationErrors: a.pronunciationErrors + b.pronunciationErrors,
    lexicalErrors: a.lexicalErrors + b.lexicalErrors,
    attentionErrors: a.attentionErrors + b.attentionErrors,
  };
}

const NUMBERS = /[\d.:：]+|[零一二两兩三四五六七八九十百千万萬半]+/g;

/** The kind of a wrong choice. Who takes another number, price or time has mixed up no words. */
export function getWrongChoiceType(right: string, chosen: string): ErrorType {
  const isOtherNumber = right !== chosen && right.replace(NUMBERS, "#") === chosen.replace(NUMBERS, "#");
  return isOtherNumber ? "unclassified" : "semantic";
}
