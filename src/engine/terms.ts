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
