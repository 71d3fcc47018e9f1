/** Neighbours and pages may report further values; the tables treat an unknown one as "no row". */
type Open<Known extends string> = Known | (string & {});

export type GEFInputType = "speech" | "selection" | "writing" | "action";

export type GEFMatchType = Open<
  | "exact"
  | "variant"
  | "dialect"
  | "aphasia_tolerance"
  | "fuzzy"
  | "no_match"
  | "ai_semantic"
  | "ise_confirmed"
>;

export type GEFErrorType = Open<
  | "correct"
  | "semantic"
  | "phonemic"
  | "neologism"
  | "agrammatism"
  | "perseveration"
  | "partial_response"
  | "no_response"
  | "dialect_accent"
  | "unclassified"
  | "circumlocution"
  | "ordering"
>;

export type GEFDirectiveAction =
  | "encourage_advance"
  | "encourage_repeat"
  | "add_hint_retry"
  | "model_then_retry"
  | "simplify_retry"
  | "skip_with_model"
  | "adaptive_upgrade"
  | "adaptive_downgrade"
  | "clinical_flag"
  | "rest_suggest";

export type GEFHintType =
  | "initial_sound"
  | "model_audio"
  | "category"
  | "visual"
  | "sentence_frame"
  | "simplify"
  | "model_then_skip"
  | "skip";

/** What a line may say of the task, whatever is answered. */
export type GEFTaskClaim =
  /** There is something to answer, and not only to do. */
  | "asks"
  /** The learner has to find the words. */
  | "own_words"
  /** The words stand there and can be heard. */
  | "model"
  /** They are short enough to be said in one go. */
  | "one_breath"
  /** One word stands there, whose characters tell something. */
  | "one_word"
  | "copy"
  | "choice"
  | "few_left"
  | "no_hurry"
  /** The hint that comes with the line tells the kind of thing, or the first character. */
  | "kind_told"
  | "beginning_told";

/** What a line of feedback may say. When each holds, `feedbackClaims.ts` knows. */
export type GEFFeedbackClaim =
  | GEFTaskClaim
  | "right"
  /** In sound or in meaning. */
  | "near"
  | "near_sound"
  | "near_meaning"
  | "part"
  | "beginning"
  | "all_words"
  | "new_item"
  /** The target isn't one of many right answers. */
  | "only_answer"
  /** The next try comes with a hint. */
  | "hint"
  /** One thing was chosen, not several, nor an order. */
  | "one"
  | "ruled_out";
