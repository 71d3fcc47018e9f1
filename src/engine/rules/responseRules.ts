/*
 * Holds the tables that decide how to react to an answer, one for each way of responding, and
 * hands out the table for an input type. A rule pairs a condition on the judged answer with an
 * action, a feedback key and a note on whether the result counts for adaptation. The rules are
 * plain data: nothing here evaluates them. Several overlap on purpose, so the outcome depends on
 * their being tried by descending priority, which is also the order they are written in. Most
 * wrong answers climb a ladder by attempt number, from a hint or a model to moving on.
 */
import type { GEFDirectiveAction, GEFErrorType, GEFHintType, GEFInputType, GEFMatchType } from "../terms";
import type { GEFClinicalNoteKey } from "./clinicalNotes";
import type { GEFFeedbackKey } from "./feedback.phrases";

/** Both bounds included. */
type Range = readonly [low: number, high: number];

/** Every field given must hold. */
export interface GEFRuleCondition {
  /**
   * Each rule below that uses this names a single type, so a new match type that counts as right
   * for speech needs a rule of its own: that table has no general rule for right answers.
   */
  matchTypes?: readonly GEFMatchType[];
  /**
   * Rules with an error type say nothing of `isCorrect`; they rely on the rules for right answers
   * being tried before them.
   */
  errorTypes?: readonly GEFErrorType[];
  /**
   * Left out, it matches right and wrong alike. False is a real condition here, so test for
   * undefined and not for truthiness.
   */
  isCorrect?: boolean;
  /**
   * Neighbouring ranges share their bound, and priority settles the tie. A right
   * `aphasia_tolerance` match at exactly 0.8 fits both [0.8, 1] and [0, 0.8]; the first has
   * priority 94 against 92, so the result is recorded.
   */
  confidenceRange?: Range;
  /**
   * Counted from 1. The ladders use [1, 1], [2, 2] and [3, 99], which leave no gap between steps;
   * 99 serves as the upper end, so a higher attempt number fits none of them.
   */
  attemptRange?: Range;
  /**
   * Counts wrong answers in a row, unlike `attemptRange`; only the `adaptive_downgrade` rule uses
   * it.
   */
  consecutiveWrongRange?: Range;
  /**
   * Infinity as the upper bound leaves the range open: from 15000 on, any time fits.
   */
  responseTimeRange?: Range;
}

/**
 * One row of a table: when it applies and what follows from it.
 */
export interface GEFResponseRule {
  /** Higher is tried first; equal priorities keep the table's order. */
  priority: number;
  /**
   * Fields left out don't restrict the rule, so a broad condition needs a lower priority than the
   * narrow ones it overlaps.
   */
  condition: GEFRuleCondition;
  /**
   * Decides whether the item goes on: the retry actions keep it open for another attempt, while
   * `encourage_advance` and `skip_with_model` move past it.
   */
  action: GEFDirectiveAction;
  /**
   * Set only for perseveration, where the main action flags the answer and this one gives the
   * learner a retry with a hint.
   */
  secondaryAction?: GEFDirectiveAction;
  /**
   * Names a situation, not a sentence: `pickFeedbackPhrase` chooses among its wordings. Several
   * rules may share a key, as `dialect` and `ise_confirmed` do.
   */
  feedbackKey: GEFFeedbackKey;
  /**
   * Only some retry rules set it; those for selection leave it out.
   */
  hintType?: GEFHintType;
  /**
   * False on every retry, so an item isn't counted before its outcome is known. Skips, rest and
   * downgrade record. Right answers do too, except an `aphasia_tolerance` match below 0.8, which
   * advances without counting.
   */
  recordToAdaptive: boolean;
  /**
   * Set for perseveration on any attempt, but for a neologism only on the first, so later attempts
   * at the same item don't repeat the note.
   */
  clinicalNoteKey?: GEFClinicalNoteKey;
}

/**
 * Only being right and the attempt number matter. A first wrong choice brings a hint, a second a
 * model, and from the third the answer is shown and the item is recorded as missed.
 */
export const RESPONSE_RULES_SELECTION: readonly GEFResponseRule[] = [
  {
    priority: 100,
    condition: { isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "select_correct",
    recordToAdaptive: true,
  },
  {
    priority: 80,
    condition: { isCorrect: false, attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "select_wrong_hint",
    recordToAdaptive: false,
  },
  {
    priority: 70,
    condition: { isCorrect: false, attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "select_wrong_narrow",
    recordToAdaptive: false,
  },
  {
    priority: 60,
    condition: { isCorrect: false, attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "select_wrong_show",
    recordToAdaptive: true,
  },
];

/**
 * Right answers come first (100 to 92), so an error type can't hold them back. Perseveration (88)
 * has no attempt range and goes before every ladder. The error ladders follow, then wrong fuzzy
 * matches, the downgrade (40) and plain `no_match`. A phonemic error on attempt 2 misses 75 and
 * takes 74, a model and a retry. A `no_match` without an error type after two wrong answers in a
 * row and a time of 16000 takes 40 before its own ladder. Circumlocution has only two steps:
 * attempt 2 already skips.
 */
export const RESPONSE_RULES_SPEECH: readonly GEFResponseRule[] = [
  {
    priority: 100,
    condition: { matchTypes: ["exact"], isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "exact_correct",
    recordToAdaptive: true,
  },
  {
    priority: 98,
    condition: { matchTypes: ["variant"], isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "variant_correct",
    recordToAdaptive: true,
  },
  {
    priority: 96,
    condition: { matchTypes: ["dialect"], isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "dialect_correct",
    recordToAdaptive: true,
  },
  {
    priority: 96,
    condition: { matchTypes: ["ai_semantic"], isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "fuzzy_pass",
    recordToAdaptive: true,
  },
  {
    priority: 95.5,
    condition: { matchTypes: ["ise_confirmed"], isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "dialect_correct",
    recordToAdaptive: true,
  },
  {
    priority: 95,
    condition: { matchTypes: ["fuzzy"], isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "fuzzy_pass",
    recordToAdaptive: true,
  },
  {
    priority: 94,
    condition: { matchTypes: ["aphasia_tolerance"], isCorrect: true, confidenceRange: [0.8, 1] },
    action: "encourage_advance",
    feedbackKey: "aphasia_pass",
    recordToAdaptive: true,
  },
  {
    priority: 92,
    condition: { matchTypes: ["aphasia_tolerance"], isCorrect: true, confidenceRange: [0, 0.8] },
    action: "encourage_advance",
    feedbackKey: "aphasia_pass",
    recordToAdaptive: false,
  },
  {
    priority: 88,
    condition: { errorTypes: ["perseveration"] },
    action: "clinical_flag",
    secondaryAction: "add_hint_retry",
    feedbackKey: "perseveration_warn",
    recordToAdaptive: false,
    clinicalNoteKey: "perseveration_detected",
  },
  {
    priority: 85,
    condition: { errorTypes: ["no_response"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "no_response_gentle",
    hintType: "model_audio",
    recordToAdaptive: false,
  },
  {
    priority: 84,
    condition: { errorTypes: ["no_response"], attemptRange: [2, 2] },
    action: "simplify_retry",
    feedbackKey: "no_response_offer",
    recordToAdaptive: false,
  },
  {
    priority: 83,
    condition: { errorTypes: ["no_response"], attemptRange: [3, 99] },
    action: "rest_suggest",
    feedbackKey: "rest_suggest",
    recordToAdaptive: true,
  },
  {
    priority: 75,
    condition: { errorTypes: ["phonemic"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "phonemic_hint",
    hintType: "initial_sound",
    recordToAdaptive: false,
  },
  {
    priority: 74,
    condition: { errorTypes: ["phonemic"], attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "model_listen",
    hintType: "model_audio",
    recordToAdaptive: false,
  },
  {
    priority: 73,
    condition: { errorTypes: ["phonemic"], attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_with_answer",
    recordToAdaptive: true,
  },
  {
    priority: 70,
    condition: { errorTypes: ["semantic"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "category_hint",
    hintType: "category",
    recordToAdaptive: false,
  },
  {
    priority: 69,
    condition: { errorTypes: ["semantic"], attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "semantic_contrast",
    hintType: "visual",
    recordToAdaptive: false,
  },
  {
    priority: 68,
    condition: { errorTypes: ["semantic"], attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_with_answer",
    recordToAdaptive: true,
  },
  {
    priority: 65,
    condition: { errorTypes: ["neologism"], attemptRange: [1, 1] },
    action: "model_then_retry",
    feedbackKey: "neologism_model",
    hintType: "model_audio",
    recordToAdaptive: false,
    clinicalNoteKey: "neologism_detected",
  },
  {
    priority: 64,
    condition: { errorTypes: ["neologism"], attemptRange: [2, 2] },
    action: "simplify_retry",
    feedbackKey: "simplify_to_select",
    recordToAdaptive: false,
  },
  {
    priority: 63,
    condition: { errorTypes: ["neologism"], attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_encourage",
    recordToAdaptive: true,
  },
  {
    priority: 60,
    condition: { errorTypes: ["circumlocution"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "circumlocution_focus",
    hintType: "initial_sound",
    recordToAdaptive: false,
  },
  {
    priority: 59,
    condition: { errorTypes: ["circumlocution"], attemptRange: [2, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_with_answer",
    recordToAdaptive: true,
  },
  {
    priority: 57,
    condition: { errorTypes: ["partial_response"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "partial_complete",
    hintType: "model_audio",
    recordToAdaptive: false,
  },
  {
    priority: 56,
    condition: { errorTypes: ["partial_response"], attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "model_listen",
    hintType: "model_audio",
    recordToAdaptive: false,
  },
  {
    priority: 55,
    condition: { errorTypes: ["partial_response"], attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_with_answer",
    recordToAdaptive: true,
  },
  {
    priority: 53,
    condition: { errorTypes: ["agrammatism"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "agrammatism_hint",
    hintType: "sentence_frame",
    recordToAdaptive: false,
  },
  {
    priority: 52,
    condition: { errorTypes: ["agrammatism"], attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "model_listen",
    hintType: "model_audio",
    recordToAdaptive: false,
  },
  {
    priority: 51,
    condition: { errorTypes: ["agrammatism"], attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_with_answer",
    recordToAdaptive: true,
  },
  {
    priority: 49,
    condition: { matchTypes: ["fuzzy"], confidenceRange: [0.5, 0.7] },
    action: "add_hint_retry",
    feedbackKey: "close_retry",
    hintType: "initial_sound",
    recordToAdaptive: false,
  },
  {
    priority: 48,
    condition: { matchTypes: ["fuzzy"], confidenceRange: [0, 0.5] },
    action: "add_hint_retry",
    feedbackKey: "close_retry",
    hintType: "initial_sound",
    recordToAdaptive: false,
  },
  {
    priority: 40,
    condition: { consecutiveWrongRange: [2, 99], responseTimeRange: [15000, Number.POSITIVE_INFINITY] },
    action: "adaptive_downgrade",
    feedbackKey: "skip_encourage",
    recordToAdaptive: true,
  },
  {
    priority: 10,
    condition: { matchTypes: ["no_match"], attemptRange: [1, 1] },
    action: "add_hint_retry",
    feedbackKey: "close_retry",
    hintType: "initial_sound",
    recordToAdaptive: false,
  },
  {
    priority: 9,
    condition: { matchTypes: ["no_match"], attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "model_listen",
    hintType: "model_audio",
    recordToAdaptive: false,
  },
  {
    priority: 8,
    condition: { matchTypes: ["no_match"], attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_with_answer",
    recordToAdaptive: true,
  },
];

/**
 * On the first attempt closeness decides. A wrong answer with confidence 0.6 takes 75 and gets a
 * hint; one with 0.3 fails that range and falls to 70, which models the writing. Rule 70 would fit
 * both, so it must stay below 75. From the second attempt on, confidence no longer counts.
 */
export const RESPONSE_RULES_WRITING: readonly GEFResponseRule[] = [
  {
    priority: 100,
    condition: { isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "writing_correct",
    recordToAdaptive: true,
  },
  {
    priority: 75,
    condition: { isCorrect: false, attemptRange: [1, 1], confidenceRange: [0.5, 1] },
    action: "add_hint_retry",
    feedbackKey: "writing_close",
    recordToAdaptive: false,
  },
  {
    priority: 70,
    condition: { isCorrect: false, attemptRange: [1, 1] },
    action: "model_then_retry",
    feedbackKey: "writing_trace",
    hintType: "visual",
    recordToAdaptive: false,
  },
  {
    priority: 60,
    condition: { isCorrect: false, attemptRange: [2, 2] },
    action: "model_then_retry",
    feedbackKey: "writing_trace",
    hintType: "visual",
    recordToAdaptive: false,
  },
  {
    priority: 50,
    condition: { isCorrect: false, attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "model_look",
    recordToAdaptive: true,
  },
];

/**
 * Attempts 1 and 2 get the same model and retry, without a lighter hint first; the third moves on
 * and is recorded.
 */
export const RESPONSE_RULES_ACTION: readonly GEFResponseRule[] = [
  {
    priority: 100,
    condition: { isCorrect: true },
    action: "encourage_advance",
    feedbackKey: "action_complete",
    recordToAdaptive: true,
  },
  {
    priority: 70,
    condition: { isCorrect: false, attemptRange: [1, 2] },
    action: "model_then_retry",
    feedbackKey: "action_incomplete",
    hintType: "visual",
    recordToAdaptive: false,
  },
  {
    priority: 50,
    condition: { isCorrect: false, attemptRange: [3, 99] },
    action: "skip_with_model",
    feedbackKey: "skip_encourage",
    recordToAdaptive: true,
  },
];

/**
 * The `Record` type demands a table for each input type, so adding one to `GEFInputType` without
 * its rules fails to compile.
 */
const RULES_BY_INPUT_TYPE: Readonly<Record<GEFInputType, readonly GEFResponseRule[]>> = {
  speech: RESPONSE_RULES_SPEECH,
  selection: RESPONSE_RULES_SELECTION,
  writing: RESPONSE_RULES_WRITING,
  action: RESPONSE_RULES_ACTION,
};

/**
 * Takes any string, so callers needn't narrow the type first. The shared table itself is returned,
 * not a copy; sort or change a copy only.
 */
export function getResponseRules(inputType: string): readonly GEFResponseRule[] {
  // The cast only satisfies the compiler. An unlisted name such as "drawing" finds nothing at run
  // time and gets the selection rules, which need no match or error type.
  return RULES_BY_INPUT_TYPE[inputType as GEFInputType] ?? RESPONSE_RULES_SELECTION;
}
