import { createAdaptiveState, createGEFTimerState, isError, processAdaptiveResult } from "../rules";
import type {
  GEFCallbacks,
  GEFEvaluationResult,
  GEFEventMeta,
  GEFEventType,
  GEFHintLevel,
  GEFInput,
  GEFItemContext,
  GEFItemResult,
  GEFSessionConfig,
  GEFThresholdFlags,
} from "../types";
import { createAttemptTimer } from "./attemptTimer";
import { evaluateByDefault } from "./defaultEvaluation";
import {
  answerText,
  buildJudgedResult,
  buildSkipResult,
  buildTimeoutResult,
  type ItemNotes,
} from "./itemResults";
import { decideAnswerOutcome, decideTimeoutOutcome } from "./judgedAnswer";
import {
  completeResearchRecording,
  isKeptForResearch,
  type ResearchRecording,
  saveResearchRecording,
} from "./researchRecording";
import { type GEFSessionServices, REAL_SESSION_SERVICES } from "./services";
import type { GEFSession, GEFSessionState } from "./sessionState";

const ITEM_PAUSE_MS = 300;
/** From this many failed judgements on, the learner may leave the item. */
export const JUDGE_FAILURES_TO_MOVE_ON = 2;

export interface GEFSessionOptions {
  /** A room's devices must show the same items, so no anchors join them. */
  inCloudRoom?: boolean;
  services?: Partial<GEFSessionServices>;
}

export function createGEFSession(
  config: GEFSessionConfig,
  getCallbacks: () => GEFCallbacks,
  { inCloudRoom = false, services: given }: GEFSessionOptions = {},
): GEFSession {
  const services: GEFSessionServices = { ...REAL_SESSION_SERVICES, ...given };
  const { sessionId, userId, module, lang, adapter } = config;
  const listeners = new Set<() => void>();
  let state: GEFSessionState = {
    phase: "IDLE",
    itemContext: null,
    completedItems: [],
    feedbackConfig: null,
    lastDirective: null,
    adaptiveState: config.initialAdaptiveState ?? createAdaptiveState(config.initialLevel),
    isPaused: false,
    showWelcome: !!config.welcomeConfig,
    items: config.items,
    isRetryPending: false,
    judgeFailures: 0,
    answerViewId: 0,
  };
  let isOpen = false;
  let notes: ItemNotes = { hintLevelsUsed: [], firstSubmitMs: null };
  let recording: ResearchRecording | undefined;
  /** A judgement counts only while this is still the number it began with. */
  let judgementNumber = 0;
  let failedWhilePaused = false;
  let cancelItemStart = () => {};

  const timer = createAttemptTimer(config, services, {
    getContext: () => state.itemContext,
    getNotes: () => notes,
    setContext: updateItem,
    log: logForItem,
    onUnanswered: handleNoResponse,
  });

  function update(change: Partial<GEFSessionState>): void {
    state = { ...state, ...change };
    for (const listener of listeners) listener();
  }

  function updateItem(change: Partial<GEFItemContext>): void {
    if (state.itemContext) update({ itemContext: { ...state.itemContext, ...change } });
  }

  function log(type: GEFEventType, data: Record<string, unknown>, meta: GEFEventMeta = {}): void {
    services.log(sessionId, type, data, { userId, ...meta });
  }

  function logForItem(type: GEFEventType, data: Record<string, unknown>, meta: GEFEventMeta = {}): void {
    log(type, data, { itemId: state.itemContext?.currentItem.id, ...meta });
  }

  /** A fault in the page's own code must not cost the learner the session. */
  function tellPage(tell: (callbacks: GEFCallbacks) => void): void {
    try {
      tell(getCallbacks());
    } catch (error) {
      console.error("[GEF] A callback of the training page failed:", error);
    }
  }

  // ── Items ──────────────────────────────────────────────────────────────────

  function openOnce(): void {
    if (isOpen || !config.items.length) return;
    const items = inCloudRoom
      ? config.items
      : services.insertAnchors(config.items, module, config.initialLevel, lang);
    services.open({ ...config, items });
    isOpen = true;
    update({ items });
    tellPage((page) => page.onSessionStart?.(config));
  }

  function showItem(index: number, source?: "remote_control"): void {
    const { hintLevel } = state.adaptiveState;
    const item = state.items[index]!;
    const previous = state.itemContext;
    notes = { hintLevelsUsed: [hintLevel], firstSubmitMs: null };
    recording = undefined;
    update({
      isRetryPending: false,
      judgeFailures: 0,
      itemContext: {
        currentIndex: index,
        currentItem: item,
        attemptNumber: 1,
        hintLevel,
        timerState: createGEFTimerState(services.monotonicNow()),
        previousOutputs: previous?.previousOutputs ?? [],
        consecutiveCorrect: previous?.consecutiveCorrect ?? 0,
        consecutiveWrong: previous?.consecutiveWrong ?? 0,
        eliminatedOptionIds: [],
      },
    });
    log(
      "item_start",
      { itemId: item.id, index, ...(source && { source }) },
      { itemId: item.id, itemIndex: index },
    );
  }

  function awaitAnswer(preMarked?: Partial<GEFThresholdFlags>): void {
    timer.start(state.isPaused, preMarked);
    update({ phase: "AWAITING_INPUT", answerViewId: state.answerViewId + 1 });
  }

  function advance(): void {
    const next = (state.itemContext?.currentIndex ?? -1) + 1;
    if (next >= state.items.length) {
      // Without a single result there is nothing to keep: nobody could judge any item.
      finish({ onlyWithResults: true });
      return;
    }
    update({ phase: "TRANSITIONING" });
    showItem(next);
    cancelItemStart = services.after(ITEM_PAUSE_MS, () => awaitAnswer());
  }

  function halt(): void {
    timer.stop();
    cancelItemStart();
    judgementNumber++;
    failedWhilePaused = false;
  }

  function finish({ onlyWithResults = false, pageIsLeft = false } = {}): void {
    halt();
    update({ isPaused: false, phase: "SESSION_COMPLETE" });
    void services.finalize(sessionId, { pageIsLeft }).then((record) => {
      if (!record || (onlyWithResults && !record.itemResults.length)) return;
      tellPage((page) => page.onSessionEnd?.(record));
    });
  }

  function endItem(result: GEFItemResult): void {
    services.recordResult(sessionId, result);
    const others = state.completedItems.filter(({ itemId }) => itemId !== result.itemId);
    update({ completedItems: [...others, result] });
    tellPage((page) => page.onItemComplete?.(result, state.itemContext?.currentIndex ?? 0));
  }

  // ── Answers ────────────────────────────────────────────────────────────────

  async function submitInput(input: GEFInput): Promise<void> {
    const context = state.itemContext;
    if (state.phase !== "AWAITING_INPUT" || !context) return;
    timer.stop();
    notes.firstSubmitMs ??= services.monotonicNow();
    const thisJudgement = ++judgementNumber;
    update({ phase: "EVALUATING" });
    // A recording that is submitted again after judging failed is already kept.
    if (isKeptForResearch(input, context) && recording?.audio !== input.value) {
      recording = saveResearchRecording(input, context, config);
    }
    try {
      const { currentItem, previousOutputs } = context;
      const evaluation = adapter?.evaluation
        ? await adapter.evaluation.evaluate(currentItem, input, { previousOutputs })
        : evaluateByDefault(currentItem, input, previousOutputs);
      if (thisJudgement === judgementNumber) takeJudgement(input, evaluation, context);
    } catch (error) {
      if (thisJudgement !== judgementNumber) return;
      update({ judgeFailures: state.judgeFailures + 1 });
      if (state.isPaused) failedWhilePaused = true;
      else returnAnswer();
      throw error;
    }
  }

  /** The same answer view as before, with its recording; the timer goes on from where it stood. */
  function returnAnswer(): void {
    failedWhilePaused = false;
    timer.resume();
    update({ phase: "AWAITING_INPUT" });
  }

  function takeJudgement(input: GEFInput, evaluation: GEFEvaluationResult, context: GEFItemContext): void {
    const { directive, feedbackConfig, endsItem, counters } = decideAnswerOutcome(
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
    logForItem("item_input_received", { itemId, inputType, inputValue, confidence, attemptNumber });
    logForItem(
      "item_evaluated",
      { action, errorType, matchType, adaptiveScore, shouldRecord },
      { evaluationSource },
    );
    if (isError(errorType)) notes.firstErrorType ??= errorType;

    const { visual, sound, text } = feedbackConfig;
    if (config.soundEnabled && sound) services.playTone(sound);
    logForItem("item_feedback_shown", { visual, sound, text, isAnchor });
    const previousOutputs = [...context.previousOutputs, answerText(input, evaluation)];
    updateItem({ ...counters, previousOutputs });
    if (!isAnchor && shouldRecord && adaptiveScore !== undefined) {
      adapt(adaptiveScore, context.timerState.elapsedMs);
    }
    if (endsItem) {
      const result = buildJudgedResult(context, notes, input, evaluation, directive);
      if (recording) {
        completeResearchRecording(recording, result, evaluation);
        result.rawAudioRecordId = recording.recordId;
        recording = undefined;
      }
      endItem(result);
    }
    update({ phase: "FEEDBACK", feedbackConfig, lastDirective: directive, isRetryPending: !endsItem });
  }

  function adapt(score: number, responseTimeMs: number): void {
    const before = state.adaptiveState;
    const { decision, newState } = processAdaptiveResult(before, score, responseTimeMs);
    update({ adaptiveState: newState });
    const { action, newLevel, reason } = decision;
    if (action === "maintain") return;
    services.recordAdaptiveDecision(sessionId, action, before.currentLevel, newLevel, reason);
    tellPage((page) =>
      page.onAdaptiveDecision?.({ action, reason, ...(newLevel !== undefined && { newLevel }) }),
    );
  }

  function handleNoResponse(): void {
    const context = state.itemContext;
    if (!context) return;
    const { directive, feedbackConfig } = decideTimeoutOutcome(config, context);
    endItem(buildTimeoutResult(context, notes, directive));
    update({ phase: "FEEDBACK", feedbackConfig, lastDirective: directive, isRetryPending: false });
  }

  function retry(context: GEFItemContext): void {
    const hintsDisabled = adapter?.timing?.disableHints?.(context.currentItem) ?? false;
    const fromLevel = context.hintLevel;
    const hintLevel = hintsDisabled ? fromLevel : (Math.min(3, fromLevel + 1) as GEFHintLevel);
    if (!hintsDisabled) {
      notes.hintLevelsUsed.push(hintLevel);
      logForItem("item_hint_escalated", { fromLevel, toLevel: hintLevel, trigger: "retry" });
    }
    recording = undefined;
    update({ isRetryPending: false });
    updateItem({ attemptNumber: context.attemptNumber + 1, hintLevel, eliminatedOptionIds: [] });
    awaitAnswer({
      silentWait: true,
      gentlePrompt: true,
      autoHint: !hintsDisabled && hintLevel >= 1,
      therapistIntervention: !hintsDisabled && hintLevel === 3,
    });
  }

  // ── Operations ─────────────────────────────────────────────────────────────

  function startSession(): void {
    update({ showWelcome: false });
    services.stopSpeech();
    openOnce();
    if (!isOpen) return;
    showItem(0);
    awaitAnswer();
  }

  function goToItem(index: number): void {
    if (!Number.isInteger(index) || index < 0) return;
    openOnce();
    if (!isOpen) return;
    halt();
    // A hint that is still being spoken belongs to the item left behind.
    services.stopSpeech();
    update({ feedbackConfig: null, lastDirective: null, isRetryPending: false, isPaused: false });
    if (index >= state.items.length) {
      finish();
      return;
    }
    showItem(index, "remote_control");
    awaitAnswer();
  }

  function isUnderWay(): boolean {
    return state.phase !== "IDLE" && state.phase !== "SESSION_COMPLETE";
  }

  return {
    getState: () => state,
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },

    attach: () => {
      if (state.phase === "IDLE" && !config.welcomeConfig && config.items.length) startSession();
      // The screen layer may remove a runner and put the same one back.
      else if (state.phase === "AWAITING_INPUT") timer.resume();
      else if (state.phase === "TRANSITIONING") awaitAnswer();
      return () => {
        const wasUnderWay = isUnderWay();
        if (wasUnderWay && state.completedItems.length) finish({ onlyWithResults: true });
        else halt();
        if (wasUnderWay) services.stopSpeech();
      };
    },

    leavePage: () => {
      if (isUnderWay() && state.completedItems.length) finish({ onlyWithResults: true, pageIsLeft: true });
    },

    startSession,

    dismissWelcome: () => {
      update({ showWelcome: false });
      if (config.welcomeConfig && state.phase === "IDLE" && config.items.length) startSession();
    },

    submitInput,

    onFeedbackDone: (skip = false) => {
      const context = state.itemContext;
      if (state.phase !== "FEEDBACK" || !context) return;
      if (state.isRetryPending && !skip) {
        retry(context);
        return;
      }
      if (state.isRetryPending) endItem(buildSkipResult(context, notes, state.lastDirective));
      advance();
    },

    leaveUnjudgedItem: () => {
      if (state.phase !== "AWAITING_INPUT" || state.judgeFailures < JUDGE_FAILURES_TO_MOVE_ON) return;
      timer.stop();
      advance();
    },

    goToItem,
    goToNextItem: () => goToItem((state.itemContext?.currentIndex ?? -1) + 1),

    pause: () => {
      if (state.isPaused || !isUnderWay()) return;
      update({ isPaused: true });
      timer.pause();
      log("session_paused", {});
    },

    resume: () => {
      if (!state.isPaused) return;
      update({ isPaused: false });
      if (failedWhilePaused) returnAnswer();
      else {
        timer.unpause();
        if (state.phase === "AWAITING_INPUT") update({ answerViewId: state.answerViewId + 1 });
      }
      log("session_resumed", {});
    },

    abort: () => {
      if (state.phase !== "SESSION_COMPLETE") finish({ onlyWithResults: true });
    },

    registerInteraction: timer.registerInteraction,
    muteTTS: timer.mute,
    unmuteTTS: timer.unmute,
  };
}
