/*
 * Turns a judged answer, or the lack of one, into a directive, the feedback that goes with it and,
 * for an answer, the end of the item and the new counters. The claims come first, because the
 * directive and the feedback are both built with them. Then the directive is decided and guarded,
 * and what comes out settles passing, streak and texts. The context is only read: counters are
 * returned as new values.
 */
import {
  buildFeedbackConfig,
  buildSpokenHintText,
  decideDirective,
  findTappedOption,
  findTaskClaims,
  findTrueClaims,
  guardFalseSpeechPass,
  isDeed,
  isEndingAction,
  isError,
  isPassAction,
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
  /**
   * The values after this answer, not the change from those before.
   */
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
  // Everything below reads the directive that leaves the guard, so the pass, the counters and the
  // feedback can't follow a different decision.
  const decided = guardFalseSpeechPass(
    input,
    evaluation,
    decideDirective(config.module, evaluation, {
      attemptNumber,
      consecutiveWrong,
      responseTimeMs: context.timerState.elapsedMs,
      // Whoever confirms what they did has chosen nothing, and isn't praised for a good choice.
      inputType: isDeed(context.currentItem) ? "action" : input.type,
      claims,
    }),
  );
  // "Without that one, choose again": so it is gone.
  const tapped = decided.action === "model_then_retry" && findTappedOption(context.currentItem, input);
  // Without a retry of that kind, or without a matching option, the directive goes on unchanged.
  // The list names only the option of this answer, not those of earlier tries.
  const directive = tapped ? { ...decided, eliminatedOptionIds: [tapped.id] } : decided;
  const passed = isPassAction(directive.action);
  // This goes by the judge's verdict and not by `passed`: a correct evaluation keeps its own
  // feedback even where the directive lets the item go on.
  const { errorType, advice } = evaluation.isCorrect
    ? { errorType: evaluation.errorType, advice: evaluation.errorAnalysis?.feedback }
    : withoutPraise(evaluation, config.lang, claims);
  // Returns before the streak is worked out: with two correct in a row, an anchor hands back two,
  // right or wrong. The directive is left as decided, so it can ask for a retry while `endsItem`
  // is true.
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
  // A pass after three correct ones gives a streak of 4 and no wrong ones. A wrong answer after
  // one wrong gives streak 0 and 2 wrong if the item goes on, but 0 wrong if the directive ends
  // it, so the next item starts afresh.
  const endsItem = passed || isEndingAction(directive.action);
  const streak = passed ? consecutiveCorrect + 1 : 0;
  return {
    directive,
    feedbackConfig: {
      ...buildFeedbackConfig(
        directive.action,
        directive.feedback,
        directive.feedbackZhHant,
        streak,
        passed && attemptNumber === 1,
        errorType,
        advice,
        evaluation.pronunciationDetail?.perCharScores,
        claims,
      ),
      // All of them ask for another try.
      ...(endsItem && { errorHint: undefined, errorHintZhHant: undefined }),
      ...(evaluation.modelSentence && !passed && { modelSentence: evaluation.modelSentence }),
      ...(evaluation.praise && passed && { text: evaluation.praise, textZhHant: evaluation.praise }),
    },
    endsItem,
    counters: { consecutiveCorrect: streak, consecutiveWrong: endsItem ? 0 : consecutiveWrong + 1 },
  };
}

/** One judge may have liked what another refuses: its kind words don't stand under "not yet". */
function withoutPraise(evaluation: GEFEvaluationResult, lang: GEFSessionConfig["lang"], claims: TrueClaims) {
  // The two are filtered apart: the error type by the evaluation's own type, the advice by the
  // analysis's primary type. One can therefore be there without the other.
  const { errorType, errorAnalysis } = evaluation;
  return {
    errorType: isError(errorType) ? errorType : undefined,
    advice: isError(errorAnalysis?.primaryType) ? readAdvice(evaluation, lang, claims) : undefined,
  };
}

function claimsOf(
  config: GEFSessionConfig,
  { currentItem, spokenStep, hintLevel, previousOutputs, attemptNumber }: GEFItemContext,
  input: GEFInput,
  evaluation: GEFEvaluationResult,
): TrueClaims {
  const asked = readAttemptTiming(config, currentItem, spokenStep);
  // Level 2 looks ahead to 3, and 3 stays at 3. A hint counts as on offer only if hints are
  // enabled and the item has a text for that level.
  const nextLevel = Math.min(3, hintLevel + 1) as GEFHintLevel;
  const offersHint =
    !asked.hintsDisabled && buildSpokenHintText(currentItem, nextLevel, asked.lang) !== undefined;
  return findTrueClaims({ ...asked, input, evaluation, previousOutputs, attemptNumber, offersHint });
}

/** An item that ended without an answer: it is over whatever the directive says, so none that closes it is shown. */
export function decideTimeoutOutcome(
  config: GEFSessionConfig,
  { currentItem, spokenStep, attemptNumber, consecutiveWrong, timerState }: GEFItemContext,
): Pick<AnswerOutcome, "directive" | "feedbackConfig"> {
  // Silence takes the form of an evaluation, so that it goes through the same decision as a wrong
  // answer, though without claims, input type or guard.
  const silence: GEFEvaluationResult = {
    target: currentItem.target.text,
    actual: "",
    isCorrect: false,
    confidence: 0,
    matchType: "no_match",
    errorType: "no_response",
  };
  const decided = decideDirective(config.module, silence, {
    attemptNumber,
    consecutiveWrong,
    responseTimeMs: timerState.elapsedMs,
  });
  const asked = readAttemptTiming(config, currentItem, spokenStep);
  // The line shown comes from the phrases for a final skip and not from the directive's own
  // feedback. The second one is Cantonese whatever the session's language is.
  const pickLine = (lang: GEFSessionConfig["lang"]) =>
    pickCompanionPhrase(lang, "final_skip", asked.taskType, {}, findTaskClaims(asked));
  // Only the action is exchanged; the score and the other fields stay as decided.
  const directive: GEFDirective = isEndingAction(decided.action)
    ? { ...decided, action: "add_hint_retry" }
    : decided;
  return {
    directive,
    feedbackConfig: buildFeedbackConfig(
      directive.action,
      pickLine(config.lang),
      pickLine("cantonese"),
      0,
      false,
      "no_response",
    ),
  };
}
