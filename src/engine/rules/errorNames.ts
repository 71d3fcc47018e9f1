import type { GEFErrorType, GEFItemResult, GEFModuleId } from "../types";

/**
 * What an error is where it isn't one of speech, by area and by training. Who only listens mixes sounds up by ear; who reads, too,
 * runs out of time, not of words; and a sign, a sound or a price that is taken for another is no word of the same kind.
 */
const ERRORS_ELSEWHERE: Readonly<Record<string, Partial<Record<GEFErrorType, GEFErrorType>>>> = {
  listening: { phonemic: "misheard", no_response: "too_late", unclassified: "other_number" },
  listening_sentence: { semantic: "misunderstood" },
  listening_functional: { semantic: "misunderstood" },
  listening_sound_discrimination: { semantic: "other_sound" },
  reading: { no_response: "too_late", unclassified: "other_number" },
  reading_sentence: { semantic: "misread" },
  reading_functional: { semantic: "misread" },
  reading_sentence_practice: { semantic: "misread" },
  writing: { no_response: "too_late" },
  expression_number_practice: { unclassified: "other_number" },
};

/** Names an error for the training in which it was made. */
export function nameError(module: GEFModuleId, type: GEFErrorType): GEFErrorType {
  const [area = ""] = module.split("_");
  return ERRORS_ELSEWHERE[module]?.[type] ?? ERRORS_ELSEWHERE[area]?.[type] ?? type;
}

export const nameErrors = (
  module: GEFModuleId,
  results: readonly GEFItemResult[],
): readonly GEFItemResult[] =>
  results.map((result) => ({
    ...result,
    errorType: nameError(module, result.errorType),
    ...(result.firstErrorType && { firstErrorType: nameError(module, result.firstErrorType) }),
  }));
