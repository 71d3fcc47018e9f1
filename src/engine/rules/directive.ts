/*
 * Turns a judged answer into a directive: what happens next, what the learner reads in both
 * scripts, and what is recorded. decideDirective takes the module's strategy, picks the matching
 * rule of highest priority and hands its parts to buildDirective, which fills in the phrases.
 * Scores come from computeAdaptiveItemScore and are only worked out for items that are recorded.
 * guardFalseSpeechPass works on a finished directive, so it has to come after the decision.
 */
import type {
  GEFDecisionContext,
  GEFDirective,
  GEFDirectiveAction,
  GEFEvaluationResult,
  GEFHintType,
  GEFInput,
  GEFModuleId,
} from "../types";
import { type GEFClinicalNoteKey, resolveClinicalNote } from "./clinicalNotes";
import type { GEFFeedbackKey } from "./feedback.phrases";
import type { TrueClaims } from "./feedbackClaims";
import { lookupEscalatedHint } from "./hintEscalation";
import { getShownTarget, pickFeedbackPhrase } from "./phrases";
import { type GEFRuleCondition, getResponseRules } from "./responseRules";
import { getModuleStrategy } from "./strategies";

/** Does the item end passed? */
export function isPassAction(action: GEFDirectiveAction): boolean {
  return action === "encourage_advance" || action === "adaptive_upgrade";
}

/** Does the item end unpassed? */
export function isEndingAction(action: GEFDirectiveAction): boolean {
  // An action can be neither passing nor ending, as add_hint_retry is, so "not passed" doesn't
  // mean that the item is over.
  return action === "skip_with_model" || action === "rest_suggest";
}

export function decideDirective(
  module: GEFModuleId,
  evaluation: GEFEvaluationResult,
  context: GEFDecisionContext,
): GEFDirective {
  const strategy = getModuleStrategy(module);
  const { attemptNumber, inputType } = context;
  const { claims } = context;
  // Ends the item unpassed with its answer shown. It is recorded with the low score of a failure,
  // such as 20 on attempt 3.
  const close = () =>
    buildDirective(
      "skip_with_model",
      undefined,
      "skip_with_answer",
      evaluation,
      true,
      computeAdaptiveItemScore(evaluation, context, false),
      undefined,
      undefined,
      claims,
    );
  // Strictly greater, so the last allowed attempt still goes through the rules and can pass.
  if (attemptNumber > strategy.maxAttempts) return close();

  // An answer given in another way than the module expects is judged by the rules for that input
  // type. The attempt limit and the hint escalation still come from the module's strategy.
  const rules =
    inputType && inputType !== strategy.inputType ? getResponseRules(inputType) : strategy.responseRules;
  // Sorted as a copy, because sort works in place and would reorder the strategy's own list. Rules
  // of equal priority keep their listed order, and the first match wins.
  const rule = [...rules]
    .sort((a, b) => b.priority - a.priority)
    .find(({ condition }) => matchesRuleCondition(condition, evaluation, context));
  if (!rule) {
    // Here the last attempt counts as used up: with no rule to pass it, a retry would go beyond
    // the limit.
    if (attemptNumber >= strategy.maxAttempts) return close();
    return buildDirective(
      "add_hint_retry",
      undefined,
      "close_retry",
      evaluation,
      false,
      undefined,
      "initial_sound",
      undefined,
      claims,
    );
  }

  // Only a retry with a known error type can escalate; otherwise, or when the lookup finds
  // nothing, the rule's own hintType applies.
  const escalatedHint =
    rule.action === "add_hint_retry" && evaluation.errorType
      ? lookupEscalatedHint(strategy.hintEscalation, evaluation.errorType, attemptNumber)
      : undefined;
  return buildDirective(
    rule.action,
    rule.secondaryAction,
    rule.feedbackKey,
    evaluation,
    rule.recordToAdaptive,
    rule.recordToAdaptive
      ? computeAdaptiveItemScore(evaluation, context, isPassAction(rule.action))
      : undefined,
    escalatedHint ?? rule.hintType,
    rule.clinicalNoteKey,
    claims,
  );
}

/**
 * All parts of a condition must hold, and a part left out restricts nothing, so an empty condition
 * matches every answer.
 */
export function matchesRuleCondition(
  condition: GEFRuleCondition,
  evaluation: GEFEvaluationResult,
  context: GEFDecisionContext,
): boolean {
  // Both ends are included: [1, 2] takes attempts 1 and 2, but not 3.
  const within = (value: number, range: readonly [number, number] | undefined) =>
    !range || (range[0] <= value && value <= range[1]);
  return (
    (!condition.matchTypes || condition.matchTypes.includes(evaluation.matchType)) &&
    (!condition.errorTypes || condition.errorTypes.includes(evaluation.errorType ?? "")) &&
    (condition.isCorrect === undefined || condition.isCorrect === evaluation.isCorrect) &&
    within(evaluation.confidence ?? 0, condition.confidenceRange) &&
    within(context.attemptNumber, condition.attemptRange) &&
    within(context.consecutiveWrong, condition.consecutiveWrongRange) &&
    within(context.responseTimeMs, condition.responseTimeRange)
  );
}

/** 0-100: how well one item went, for the adaptive difficulty. */
export function computeAdaptiveItemScore(
  evaluation: GEFEvaluationResult,
  { attemptNumber, responseTimeMs }: GEFDecisionContext,
  passed: boolean,
): number {
  // Attempts 1, 2 and 3 give 40, 30 and 20; from attempt 4 on it stays at 10.
  if (!passed) return Math.max(10, 50 - 10 * attemptNumber);
  // The first attempt starts at 90, the second at 75, the third at 70. With both bonuses a second
  // attempt reaches 85, which is also the least a first one can get.
  let score = attemptNumber === 1 ? 90 : 80 - 5 * (attemptNumber - 1);
  if ((evaluation.confidence ?? 0) >= 0.9) score += 5;
  if (responseTimeMs < 5000) score += 5;
  else if (responseTimeMs > 15000) score -= 5;
  return Math.min(100, Math.max(0, score));
}

export function buildDirective(
  action: GEFDirectiveAction,
  secondaryAction: GEFDirectiveAction | undefined,
  feedbackKey: GEFFeedbackKey,
  evaluation: GEFEvaluationResult,
  record: boolean,
  adaptiveScore?: number,
  hintType?: GEFHintType,
  clinicalNoteKey?: GEFClinicalNoteKey,
  claims?: TrueClaims,
): GEFDirective {
  const values = { target: getShownTarget(evaluation.target), firstChar: evaluation.target.charAt(0) };
  // Optional fields are left out altogether when unset. The score is compared with undefined
  // because 0 is a valid score and would be dropped by a plain truth test.
  return {
    action,
    ...(secondaryAction && { secondaryAction }),
    feedback: pickFeedbackPhrase(feedbackKey, "mandarin", values, claims),
    feedbackZhHant: pickFeedbackPhrase(feedbackKey, "cantonese", values, claims),
    ...(hintType && { hintType }),
    shouldRecordToAdaptive: record,
    ...(adaptiveScore !== undefined && { adaptiveScore }),
    ...(clinicalNoteKey && { clinicalNote: resolveClinicalNote(clinicalNoteKey) }),
  };
}

/** No spoken answer that was judged wrong is ever passed, whatever the rules say. */
export function guardFalseSpeechPass(
  input: GEFInput,
  evaluation: GEFEvaluationResult,
  directive: GEFDirective,
): GEFDirective {
  // Compared with false itself, so an answer without a verdict is let through.
  if (input.type !== "speech" || evaluation.isCorrect !== false || !isPassAction(directive.action)) {
    return directive;
  }
  const { matchType, errorType, confidence } = evaluation;
  console.warn("[GEF] Blocked false speech pass", {
    action: directive.action,
    matchType,
    errorType,
    confidence,
  });
  // The score and the follow-up action belonged to the pass, so neither may outlive it.
  const { secondaryAction: _secondary, adaptiveScore: _score, ...rest } = directive;
  return { ...rest, action: "add_hint_retry", shouldRecordToAdaptive: false };
}
