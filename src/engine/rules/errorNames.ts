import type { GEFErrorType, GEFItemResult, GEFSessionConfig } from "../types";

/** Where one sound is practised, all that goes wrong with it asks for the same advice. */
const single = (name: GEFErrorType) => ({
  ...{ phonemic: name, semantic: name, neologism: name, partial_response: name },
  no_response: "unrepeated",
});

/**
 * What an error is where it isn't one of naming things, by area and by training. Who only listens mixes sounds up by
 * ear; who reads, too, runs out of time, not of words; and a sign, a character or a price that is taken for another is
 * no word of the same kind.
 */
const ERRORS_ELSEWHERE: Readonly<Record<string, Partial<Record<GEFErrorType, GEFErrorType>>>> = {
  articulation: { semantic: "phonemic", no_response: "unrepeated" },
  articulation_tone: single("tonal"),
  articulation_vowel: single("vowel"),
  listening: { phonemic: "misheard", no_response: "too_late", unclassified: "other_number" },
  listening_sentence: { semantic: "misunderstood" },
  listening_functional: { semantic: "misunderstood" },
  listening_sound_discrimination: { semantic: "other_sound" },
  reading: { no_response: "too_late", unclassified: "other_number" },
  reading_word: { semantic: "misread_word" },
  reading_word_form: { semantic: "other_character" },
  reading_sentence: { semantic: "misread" },
  reading_functional: { semantic: "misread" },
  reading_sentence_practice: { semantic: "misread" },
  writing: { no_response: "too_late", semantic: "unfitting", unclassified: "unfitting" },
  writing_category_copy: { unclassified: "miscopied" },
  writing_sentence_imitation: { agrammatism: "other_pattern" },
  expression_repetition: { semantic: "other_words", no_response: "unrepeated" },
  expression_sentence: { semantic: "unfitting" },
  expression_phrase_practice: { semantic: "unfitting" },
  expression_number_practice: { unclassified: "other_number" },
  special_poem_reading: {
    semantic: "other_words",
    unclassified: "other_words",
    no_response: "unrepeated",
  },
};

/** What was practised: the module, or a part of it whose errors have names of their own. */
export const getPractice = ({ module, adapter }: Pick<GEFSessionConfig, "module" | "adapter">): string =>
  adapter?.reporting?.practice ?? module;

/** Names an error for the training in which it was made. */
export function nameError(practice: string, type: GEFErrorType): GEFErrorType {
  const [area = ""] = practice.split("_");
  return ERRORS_ELSEWHERE[practice]?.[type] ?? ERRORS_ELSEWHERE[area]?.[type] ?? type;
}

export const nameErrors = (practice: string, results: readonly GEFItemResult[]): readonly GEFItemResult[] =>
  results.map((result) => ({
    ...result,
    errorType: nameError(practice, result.errorType),
    ...(result.firstErrorType && { firstErrorType: nameError(practice, result.firstErrorType) }),
  }));
