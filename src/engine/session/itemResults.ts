import type { ErrorDimensions } from "@/speech";
import { isPassAction, NO_THRESHOLDS } from "../rules";
import type {
  GEFDirective,
  GEFErrorType,
  GEFEvaluationResult,
  GEFHintLevel,
  GEFInput,
  GEFItemContext,
  GEFItemResult,
} from "../types";

/** What the session remembers of the item in front of the learner, beside its published context. */
export interface ItemNotes {
  /** The starting level, then every level it was raised to. */
  hintLevelsUsed: GEFHintLevel[];
  firstSubmitMs: number | null;
  firstErrorType?: GEFErrorType;
}

const ATTENTION_ERROR: ErrorDimensions = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 1 };
const NO_SCORES = { accuracy: 0, fluency: 0, completeness: 0 };

/** The answer as text. A recording in which nothing was recognised is no text: it would be compared and stored as one. */
export function answerText(input: GEFInput, evaluation: GEFEvaluationResult): string {
  return input.type === "speech" ? evaluation.actual : input.value;
}

export function buildJudgedResult(
  context: GEFItemContext,
  notes: ItemNotes,
  input: GEFInput,
  evaluation: GEFEvaluationResult,
  directive: GEFDirective,
): GEFItemResult {
  const passed = isPassAction(directive.action);
  return {
    ...commonResult(context, notes),
    finalInput: answerText(input, evaluation),
    passed,
    firstAttemptPass: passed && context.attemptNumber === 1,
    errorType: evaluation.errorType ?? "",
    firstErrorType: notes.firstErrorType,
    aiScores: evaluation.aiScores,
    errorDimensions: evaluation.errorDimensions ?? evaluation.errorAnalysis?.errorDimensions,
    adaptiveScore: directive.adaptiveScore ?? 50,
    finalAction: directive.action,
    clinicalNote: directive.clinicalNote,
    pronunciationDetail: evaluation.pronunciationDetail,
    embeddingScore: evaluation.embeddingScore,
  };
}

export function buildTimeoutResult(
  context: GEFItemContext,
  notes: ItemNotes,
  directive: GEFDirective,
): GEFItemResult {
  return {
    ...unpassedResult(context, notes),
    finalInput: "",
    errorType: "no_response",
    firstErrorType: notes.firstErrorType ?? "no_response",
    adaptiveScore: directive.adaptiveScore ?? 10,
    finalAction: "timeout_skip",
  };
}

/** The learner moved on instead of trying again. */
export function buildSkipResult(
  context: GEFItemContext,
  notes: ItemNotes,
  lastDirective: GEFDirective | null,
): GEFItemResult {
  const { firstErrorType } = notes;
  return {
    ...unpassedResult(context, notes),
    // Who tapped a wrong answer has answered: without a known kind of error it stays without one.
    ...(!firstErrorType && { errorDimensions: { ...ATTENTION_ERROR, attentionErrors: 0 } }),
    finalInput: context.previousOutputs.at(-1) ?? "",
    errorType: firstErrorType ?? "",
    firstErrorType,
    adaptiveScore: lastDirective?.adaptiveScore ?? 30,
    finalAction: "user_skip",
  };
}

function unpassedResult(context: GEFItemContext, notes: ItemNotes) {
  return {
    ...commonResult(context, notes),
    passed: false,
    firstAttemptPass: false,
    aiScores: { ...NO_SCORES },
    errorDimensions: { ...ATTENTION_ERROR },
  };
}

function commonResult({ currentItem, attemptNumber, timerState }: GEFItemContext, notes: ItemNotes) {
  const responseTimeMs = Math.round(timerState.elapsedMs);
  return {
    itemId: currentItem.id,
    target: currentItem.target.text,
    attempts: attemptNumber,
    hintLevelsUsed: [...notes.hintLevelsUsed],
    responseTimeMs,
    timestamp: Date.now(),
    timing: {
      stimulusOnsetMs: timerState.stimulusOnsetMs,
      firstInteractionMs: timerState.firstInteractionMs,
      firstSubmitMs: notes.firstSubmitMs,
      totalDurationMs: responseTimeMs,
      thresholdsTriggered: { ...NO_THRESHOLDS, ...timerState.thresholdsTriggered },
    },
  };
}
