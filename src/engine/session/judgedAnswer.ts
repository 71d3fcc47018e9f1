import {
  buildFeedbackConfig,
  buildSpokenHintText,
  decideDirective,
  findTappedOption,
  findTrueClaims,
  getCompanionTask,
  guardFalseSpeechPass,
  isEndingAction,
  isError,
  isPassAction,
  isTruePhrase,
  pickCompanionPhrase,
  readAdvice,
  readAttemptTiming,
  type TrueClaims,
} from "../rules";
import type {
  GEFDirective,
  GEFEvaluationResult,
  GEFFeedbackConfig,
  GEFHintLevel,
  GEFInput,
  GEFItemContext,
  GEFSessionConfig,
} from "../types";

export interface AnswerOutcome {
  directive: GEFDirective;
  feedbackConfig: GEFFeedbackConfig;
  /** The item is over, passed or not. */
  endsItem: boolean;
  counters: Pick<GEFItemContext, "consecutiveCorrect" | "consecutiveWrong">;
}

/** What follows from one judged answer. A calibration anchor ends on any answer and moves no counter. */
export function decideAnswerOutcome(
  config: GEFSessionConfig,
  context: GEFItemContext,
  input: GEFInput,
  evaluation: GEFEvaluationResult,
): AnswerOutcome {
  const { attemptNumber, consecutiveCorrect, consecutiveWrong } = context;
  const claims = claimsOf(config, context, input, evaluation);
  const decided = guardFalseSpeechPass(
    input,
    evaluation,
    decideDirective(config.module, evaluation, {
      attemptNumber,
      consecutiveWrong,
      responseTimeMs: context.timerState.elapsedMs,
      // Whoever confirms what they did has chosen nothing, and isn't praised for a good choice.
      inputType: context.currentItem.options?.length === 1 ? "action" : input.type,
      claims,
    }),
  );
  // "Without that one, choose again": so it is gone.
  const tapped = decided.action === "model_then_retry" && findTappedOption(context.currentItem, input);
  const directive = tapped ? { ...decided, eliminatedOptionIds: [tapped.id] } : decided;
  const passed = isPassAction(directive.action);
  const { errorType, advice } = evaluation.isCorrect
    ? { errorType: evaluation.errorType, advice: evaluation.errorAnalysis?.feedback }
    : withoutPraise(evaluation, config.lang);
  if (context.currentItem.isAnchor) {
    return {
      directive,
      feedbackConfig: buildFeedbackConfig(
        passed ? "encourage_advance" : "skip_with_model",
        "好的",
        "好的",
        0,
        false,
      ),
      endsItem: true,
      counters: { consecutiveCorrect, consecutiveWrong },
    };
  }
  const endsItem = passed || isEndingAction(directive.action);
  const streak = passed ? consecutiveCorrect + 1 : 0;
  return {
    directive,
    feedbackConfig: {
      ...withTrueHint(
        buildFeedbackConfig(
          directive.action,
          directive.feedback,
          directive.feedbackZhHant,
          streak,
          passed && attemptNumber === 1,
          errorType,
          advice,
          evaluation.pronunciationDetail?.perCharScores,
        ),
        endsItem,
        claims,
      ),
      ...(evaluation.modelSentence && !passed && { modelSentence: evaluation.modelSentence }),
      ...(evaluation.praise && passed && { text: evaluation.praise, textZhHant: evaluation.praise }),
    },
    endsItem,
    counters: { consecutiveCorrect: streak, consecutiveWrong: endsItem ? 0 : consecutiveWrong + 1 },
  };
}

/** One judge may have liked what another refuses: its kind words don't stand under "not yet". */
function withoutPraise(evaluation: GEFEvaluationResult, lang: GEFSessionConfig["lang"]) {
  const { errorType, errorAnalysis } = evaluation;
  return {
    errorType: isError(errorType) ? errorType : undefined,
    advice: isError(errorAnalysis?.primaryType) ? readAdvice(evaluation, lang) : undefined,
  };
}

function claimsOf(
  config: GEFSessionConfig,
  { currentItem: item, hintLevel, previousOutputs, attemptNumber }: GEFItemContext,
  input: GEFInput,
  evaluation: GEFEvaluationResult,
): TrueClaims {
  const { lang } = config;
  const { hintsDisabled, guidanceOnly } = readAttemptTiming(config, item);
  const nextLevel = Math.min(3, hintLevel + 1) as GEFHintLevel;
  const offersHint = !hintsDisabled && buildSpokenHintText(item, nextLevel, lang) !== undefined;
  const isTimed = !guidanceOnly;
  return findTrueClaims({
    item,
    input,
    evaluation,
    lang,
    previousOutputs,
    attemptNumber,
    offersHint,
    isTimed,
  });
}

/**
 * The line under the headline is left out where it says what isn't so. Once the item is over, that is every such line:
 * they all ask for another try.
 */
function withTrueHint(config: GEFFeedbackConfig, endsItem: boolean, claims: TrueClaims): GEFFeedbackConfig {
  if (!config.errorHint || (!endsItem && isTruePhrase(config.errorHint, claims))) return config;
  const { errorHint: _line, errorHintZhHant: _lineHant, ...rest } = config;
  return rest;
}

/** An item that ended without an answer: it is over whatever the directive says, so none that closes it is shown. */
export function decideTimeoutOutcome(
  { module, lang, adapter }: GEFSessionConfig,
  { currentItem, attemptNumber, consecutiveWrong, timerState }: GEFItemContext,
): Pick<AnswerOutcome, "directive" | "feedbackConfig"> {
  const silence: GEFEvaluationResult = {
    target: currentItem.target.text,
    actual: "",
    isCorrect: false,
    confidence: 0,
    matchType: "no_match",
    errorType: "no_response",
  };
  const decided = decideDirective(module, silence, {
    attemptNumber,
    consecutiveWrong,
    responseTimeMs: timerState.elapsedMs,
  });
  const taskType = getCompanionTask({ item: currentItem, taskType: adapter?.taskType });
  const directive: GEFDirective = isEndingAction(decided.action)
    ? { ...decided, action: "add_hint_retry" }
    : decided;
  return {
    directive,
    feedbackConfig: buildFeedbackConfig(
      directive.action,
      pickCompanionPhrase(lang, "final_skip", taskType),
      pickCompanionPhrase("cantonese", "final_skip", taskType),
      0,
      false,
      "no_response",
    ),
  };
}
