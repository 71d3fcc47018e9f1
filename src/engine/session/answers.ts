import { speaksOfDespair } from "@/language";
import { getCareNotice } from "@/speech";
import { isError, isPassAction, listEarlierAnswers, processAdaptiveResult } from "../rules";
import { UNJUDGED_ANSWER } from "../screens";
import type {
  GEFEvaluationResult,
  GEFFeedbackConfig,
  GEFInput,
  GEFItemContext,
  GEFSessionConfig,
} from "../types";
import type { AttemptTimer } from "./attemptTimer";
import { evaluateByDefault } from "./defaultEvaluation";
import { answerText, buildJudgedResult, buildTimeoutResult } from "./itemResults";
import { decideAnswerOutcome, decideTimeoutOutcome } from "./judgedAnswer";
import {
  completeResearchRecording,
  isKeptForResearch,
  type ResearchRecording,
  saveResearchRecording,
} from "./researchRecording";
import type { GEFSessionServices } from "./services";
import type { SessionStore } from "./sessionStore";

const UNJUDGED = { text: UNJUDGED_ANSWER.mandarin, textZhHant: UNJUDGED_ANSWER.cantonese };

/** Takes the learner's answers, has them judged and turns each judgement into feedback. */
export function createAnswerDesk(
  config: GEFSessionConfig,
  services: GEFSessionServices,
  store: SessionStore,
  timer: AttemptTimer,
) {
  const { sessionId, adapter } = config;
  const { getState, update, updateItem, getNotes, logForItem, tellPage, endItem } = store;
  let recording: ResearchRecording | undefined;
  /** A judgement counts only while this is still the number it began with. */
  let judgementNumber = 0;
  let failedWhilePaused = false;
  const taken: { itemId: string; answer: string }[] = [];

  async function submitInput(input: GEFInput): Promise<void> {
    const { phase, itemContext: context } = getState();
    if (phase !== "AWAITING_INPUT" || !context) return;
    timer.stop();
    getNotes().firstSubmitMs ??= services.monotonicNow();
    const thisJudgement = ++judgementNumber;
    update({ phase: "EVALUATING" });
    // A recording that is submitted again after judging failed is already kept.
    if (isKeptForResearch(input, context) && recording?.audio !== input.value) {
      recording = saveResearchRecording(input, context, config);
    }
    try {
      const { currentItem } = context;
      const previousOutputs = listEarlierAnswers(context);
      const evaluation = adapter?.evaluation
        ? await adapter.evaluation.evaluate(currentItem, input, { previousOutputs })
        : evaluateByDefault(currentItem, input, previousOutputs);
      if (thisJudgement === judgementNumber) takeJudgement(input, evaluation, context);
    } catch (error) {
      if (thisJudgement !== judgementNumber) return;
      update({ judgeFailures: getState().judgeFailures + 1 });
      failedWhilePaused = getState().isPaused;
      if (!failedWhilePaused) returnAnswer();
      throw error;
    }
  }

  /** The same answer view as before, with its recording; the timer goes on from where it stood. */
  function returnAnswer(): void {
    failedWhilePaused = false;
    timer.resume();
    update({ phase: "AWAITING_INPUT" });
  }

  /** The session's record keeps the words without a score. */
  function keepUnscored(said: string): void {
    const target = getState().itemContext?.currentItem.target.text ?? "";
    const progress = services.recordUnscored(sessionId, { target, said });
    if (progress) tellPage((page) => page.onProgress?.(progress));
  }

  function keepUnjudged(said: string): void {
    update({ unjudged: [...getState().unjudged, said] });
    keepUnscored(said);
  }

  /** In place of a verdict. */
  function reply(text: Pick<GEFFeedbackConfig, "text" | "textZhHant" | "modelSentence">): void {
    recording = undefined;
    update({
      phase: "FEEDBACK",
      feedbackConfig: { visual: "skip_neutral", sound: null, durationMs: 0, ...text },
      lastDirective: null,
    });
  }

  function takeJudgement(input: GEFInput, evaluation: GEFEvaluationResult, context: GEFItemContext): void {
    // What was tapped is judged on the device.
    if (input.type !== "selection") update({ isJudgeAway: false });
    const { target, stimulus, hints } = context.currentItem;
    const said = input.type === "speech" || input.type === "writing" ? answerText(input, evaluation) : "";
    // Whoever repeats what the item gives or accepts doesn't speak of themselves.
    const given = [target.text, ...target.acceptableVariants, stimulus.content, hints.sentenceFrame ?? ""];
    if (speaksOfDespair(said) && !given.some(speaksOfDespair)) {
      logForItem("item_input_received", { inputType: input.type, said });
      keepUnscored(said);
      // Whatever the verdict was. The item can be answered anew.
      update({ needsCare: true, isRetryPending: true });
      reply({ text: getCareNotice(false), textZhHant: getCareNotice(true) });
      return;
    }
    if (evaluation.isUnjudged) {
      const { modelSentence } = evaluation;
      logForItem("item_input_received", { inputType: input.type, said });
      keepUnjudged(answerText(input, evaluation));
      update({ isRetryPending: false });
      reply({ ...UNJUDGED, ...(modelSentence && { modelSentence }) });
      return;
    }
    const { directive, endsItem, counters, feedbackConfig } = decideAnswerOutcome(
      config,
      context,
      input,
      evaluation,
    );
    const { action, adaptiveScore, shouldRecordToAdaptive: shouldRecord } = directive;
    const { errorType, matchType, evaluationSource = "local" } = evaluation;
    const { id: itemId, isAnchor = false } = context.currentItem;
    const { type: inputType, value: inputValue, confidence } = input;
    const { attemptNumber } = context;
    // Only now: an answer that nobody could judge leaves no trace in the log.
    logForItem("item_input_received", { itemId, inputType, inputValue, confidence, attemptNumber });
    logForItem(
      "item_evaluated",
      { action, errorType, matchType, adaptiveScore, shouldRecord },
      { evaluationSource },
    );
    if (isError(errorType)) getNotes().firstErrorType ??= errorType;

    const { visual, sound, text } = feedbackConfig;
    if (config.soundEnabled && sound) services.playTone(sound);
    logForItem("item_feedback_shown", { visual, sound, text, isAnchor });
    const answer = answerText(input, evaluation);
    taken.push({ itemId, answer });
    updateItem({ ...counters, previousOutputs: [...context.previousOutputs, answer] });
    if (!isAnchor && shouldRecord && adaptiveScore !== undefined) {
      adapt(adaptiveScore, context.timerState.elapsedMs);
    }
    if (recording) {
      completeResearchRecording(recording, evaluation, {
        isCorrect: isPassAction(action),
        responseTimeMs: context.timerState.elapsedMs,
        hintUsed: getNotes().hintLevelsUsed.length > 1,
      });
    }
    if (endsItem) {
      const result = buildJudgedResult(context, getNotes(), input, evaluation, directive);
      if (recording) result.rawAudioRecordId = recording.recordId;
      endItem(result);
    }
    recording = undefined;
    update({ phase: "FEEDBACK", feedbackConfig, lastDirective: directive, isRetryPending: !endsItem });
  }

  function adapt(score: number, responseTimeMs: number): void {
    const before = getState().adaptiveState;
    const { decision, newState } = processAdaptiveResult(before, score, responseTimeMs);
    update({ adaptiveState: newState });
    const { action, newLevel, reason } = decision;
    if (action === "maintain") return;
    services.recordAdaptiveDecision(sessionId, action, before.currentLevel, newLevel, reason);
    tellPage((page) =>
      page.onAdaptiveDecision?.({ action, reason, ...(newLevel !== undefined && { newLevel }) }),
    );
  }

  return {
    submitInput,
    keepUnjudged,

    /** The item's time is over. */
    takeSilence(): void {
      const { itemContext: context } = getState();
      if (!context) return;
      const { directive, feedbackConfig } = decideTimeoutOutcome(config, context);
      // While nobody can judge what is said, silence would be all that is kept of a practice.
      if (!getState().isJudgeAway) endItem(buildTimeoutResult(context, getNotes(), directive));
      update({ phase: "FEEDBACK", feedbackConfig, lastDirective: directive, isRetryPending: false });
    },

    /** In a room an item may come again: to say the same to it then is no slip. */
    listAnswersToOthers: (itemId: string): string[] =>
      taken.filter((one) => one.itemId !== itemId).map(({ answer }) => answer),

    /** After a pause: gives an answer back whose judging failed meanwhile. False when there is none. */
    returnHeldAnswer(): boolean {
      if (!failedWhilePaused) return false;
      returnAnswer();
      return true;
    },

    /** Another attempt or item begins: a judgement still under way is dropped. */
    clear(): void {
      judgementNumber++;
      failedWhilePaused = false;
      recording = undefined;
    },
  };
}
