import { buildSpokenHintText, createGEFTimerState } from "../rules";
import type {
  GEFCallbacks,
  GEFHintLevel,
  GEFItemContext,
  GEFSessionConfig,
  GEFThresholdFlags,
} from "../types";
import { createAnswerDesk } from "./answers";
import { createAttemptTimer } from "./attemptTimer";
import type { CloudRole } from "./cloudTypes";
import { buildSkipResult } from "./itemResults";
import { type GEFSessionServices, REAL_SESSION_SERVICES } from "./services";
import { canLeaveUnjudged, type GEFSession } from "./sessionState";
import { createSessionStore } from "./sessionStore";

const ITEM_PAUSE_MS = 300;

export interface GEFSessionOptions {
  /** Whose device of a cloud room this is; none outside a room. */
  cloudRole?: CloudRole;
  services?: Partial<GEFSessionServices>;
}

/** Whoever has answered and waits for the guide needs no more prompting. */
const WITHOUT_PROMPTS: Partial<GEFThresholdFlags> = {
  silentWait: true,
  gentlePrompt: true,
  autoHint: true,
  therapistIntervention: true,
};

/** What the guide scores makes the one record of a room, which belongs to the learner. */
const WITHOUT_RECORDS: Partial<GEFSessionServices> = {
  open: () => {},
  recordResult: () => undefined,
  recordUnscored: () => undefined,
  recordAdaptiveDecision: () => {},
  finalize: async () => undefined,
};

/** The state machine of one guided session: which item is shown, and what follows it. */
export function createGEFSession(
  config: GEFSessionConfig,
  getCallbacks: () => GEFCallbacks,
  { cloudRole, services: given }: GEFSessionOptions = {},
): GEFSession {
  const inCloudRoom = cloudRole !== undefined;
  const services: GEFSessionServices = {
    ...REAL_SESSION_SERVICES,
    ...given,
    ...(inCloudRoom && WITHOUT_RECORDS),
  };
  const { sessionId, module, lang, adapter } = config;
  // The guide has set the level: it isn't the one that this device's next training begins at.
  const getOwnCallbacks = () =>
    inCloudRoom ? { ...getCallbacks(), onAdaptiveDecision: undefined } : getCallbacks();
  const store = createSessionStore(config, getOwnCallbacks, services);
  const { getState, update, updateItem, log } = store;
  const timer = createAttemptTimer(config, services, store, {
    onUnanswered: () => answers.takeSilence(),
    endsItems: !inCloudRoom,
  });
  const answers = createAnswerDesk(config, services, store, timer);
  let isOpen = false;
  /** The answer view whose marks stay until the guide goes on. */
  let leftViewId: number | undefined;
  let cancelItemStart = () => {};

  function openOnce(): void {
    if (isOpen || !config.items.length) return;
    // A room's devices must show the same items, so no anchors join them.
    const items = inCloudRoom
      ? config.items
      : services.insertAnchors(config.items, module, config.initialLevel, lang);
    services.open({ ...config, items });
    isOpen = true;
    update({ items });
    store.tellPage((page) => page.onSessionStart?.(config));
  }

  function showItem(index: number, source?: "remote_control"): void {
    const { adaptiveState, items, itemContext: previous } = getState();
    const { hintLevel } = adaptiveState;
    const currentItem = items[index]!;
    store.startNotes({ hintLevelsUsed: [hintLevel], firstSubmitMs: null });
    answers.clear();
    update({
      isRetryPending: false,
      isLeftToGuide: false,
      spokenHint: undefined,
      judgeFailures: 0,
      itemContext: {
        currentIndex: index,
        currentItem,
        attemptNumber: 1,
        hintLevel,
        timerState: createGEFTimerState(services.monotonicNow()),
        previousOutputs: answers.listAnswersToOthers(currentItem.id),
        consecutiveCorrect: previous?.consecutiveCorrect ?? 0,
        consecutiveWrong: previous?.consecutiveWrong ?? 0,
        eliminatedOptionIds: [],
      },
    });
    const itemId = currentItem.id;
    log("item_start", { itemId, index, ...(source && { source }) }, { itemId, itemIndex: index });
  }

  function awaitAnswer(preMarked?: Partial<GEFThresholdFlags>): void {
    updateItem({ spokenStep: undefined });
    timer.start(getState().isPaused, preMarked);
    update({ phase: "AWAITING_INPUT", answerViewId: getState().answerViewId + 1 });
  }

  /** By now nothing is being said any more. */
  function renewAnswerView(): void {
    update({ answerViewId: getState().answerViewId + 1, spokenHint: undefined });
  }

  function retry({ currentItem, attemptNumber, hintLevel: fromLevel }: GEFItemContext): void {
    const { lastDirective } = getState();
    // A cry for help was no try.
    if (!lastDirective) {
      answers.clear();
      update({ isRetryPending: false, isLeftToGuide: false });
      awaitAnswer();
      return;
    }
    const hintsDisabled = adapter?.timing?.disableHints?.(currentItem) ?? false;
    const hintLevel = hintsDisabled ? fromLevel : (Math.min(3, fromLevel + 1) as GEFHintLevel);
    if (!hintsDisabled) {
      store.getNotes().hintLevelsUsed.push(hintLevel);
      store.logForItem("item_hint_escalated", { fromLevel, toLevel: hintLevel, trigger: "retry" });
    }
    answers.clear();
    // A hint that was offered is given.
    const isOffered = !hintsDisabled && lastDirective.action === "simplify_retry";
    const spokenHint = isOffered ? buildSpokenHintText(currentItem, hintLevel, lang) : undefined;
    update({ isRetryPending: false, isLeftToGuide: false, spokenHint });
    updateItem({
      attemptNumber: attemptNumber + 1,
      hintLevel,
      eliminatedOptionIds: lastDirective.eliminatedOptionIds ?? [],
    });
    if (spokenHint) services.speak(spokenHint, lang === "cantonese" ? "zh-HK" : "zh-CN", 0.75);
    awaitAnswer({
      silentWait: true,
      gentlePrompt: true,
      autoHint: !hintsDisabled && hintLevel >= 1,
      therapistIntervention: !hintsDisabled && hintLevel === 3,
    });
  }

  function advance(): void {
    const current = getState().itemContext?.currentIndex ?? -1;
    if (cloudRole === "patient") {
      // Both look at the same item until the guide goes on; the learner may answer it again.
      showItem(current);
      update({ isLeftToGuide: true });
      awaitAnswer(WITHOUT_PROMPTS);
      return;
    }
    const next = current + 1;
    if (next >= getState().items.length) {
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
    answers.clear();
  }

  function finish({ onlyWithResults = false, pageIsLeft = false } = {}): void {
    halt();
    update({ isPaused: false, phase: "SESSION_COMPLETE" });
    void services.finalize(sessionId, { pageIsLeft }).then((record) => {
      if (!record || (onlyWithResults && !record.itemResults.length && !record.unscored)) return;
      store.tellPage((page) => page.onSessionEnd?.(record));
    });
  }

  function leaveWithoutJudgement(): void {
    timer.stop();
    const { spokenStep } = getState().itemContext ?? {};
    if (spokenStep) {
      void answers.submitInput(spokenStep.built);
      return;
    }
    // Whoever has answered has practised, though nobody knows what was said.
    if (store.getNotes().firstSubmitMs !== null || timer.isRecordingHeld()) answers.keepUnjudged("");
    advance();
  }

  function startSession(): void {
    update({ showWelcome: false });
    services.stopSpeech();
    openOnce();
    if (!isOpen) return;
    services.prepareFeedback(config.soundEnabled);
    showItem(0);
    awaitAnswer();
  }

  function goToItem(index: number): void {
    if (!Number.isInteger(index) || index < 0) return;
    const { itemContext: shown, answerViewId } = getState();
    // Already there: a recording or a half-made choice goes on. What the guide had been sent is brought back afresh.
    if (isUnderWay() && index === shown?.currentIndex && answerViewId !== leftViewId) return;
    openOnce();
    if (!isOpen) return;
    halt();
    // A hint that is still being spoken belongs to the item left behind.
    services.stopSpeech();
    update({ feedbackConfig: null, lastDirective: null, isRetryPending: false, isPaused: false });
    if (index >= getState().items.length) {
      finish();
      return;
    }
    showItem(index, "remote_control");
    awaitAnswer();
  }

  function isUnderWay(): boolean {
    const { phase } = getState();
    return phase !== "IDLE" && phase !== "SESSION_COMPLETE";
  }

  /** Judged ones, or such as are kept without a score. */
  function hasAnswers(): boolean {
    const { completedItems, needsCare, unjudged } = getState();
    return completedItems.length + unjudged.length > 0 || needsCare;
  }

  return {
    getState,
    subscribe: store.subscribe,

    attach: () => {
      const { phase } = getState();
      if (phase === "IDLE" && !config.welcomeConfig && config.items.length) startSession();
      // The screen layer may remove a runner and put the same one back.
      else if (phase === "AWAITING_INPUT") timer.resume();
      else if (phase === "TRANSITIONING") awaitAnswer();
      return () => {
        const wasUnderWay = isUnderWay();
        if (wasUnderWay && hasAnswers()) finish({ onlyWithResults: true });
        else halt();
        if (wasUnderWay) services.stopSpeech();
      };
    },

    leavePage: () => {
      if (isUnderWay() && hasAnswers()) {
        finish({ onlyWithResults: true, pageIsLeft: true });
      }
    },

    startSession,

    dismissWelcome: () => {
      update({ showWelcome: false });
      if (config.welcomeConfig && getState().phase === "IDLE" && config.items.length) startSession();
    },

    submitInput: answers.submitInput,

    leaveAnswerToGuide: () => {
      const { answerViewId } = getState();
      // The second press of a double tap.
      if (leftViewId === answerViewId) return false;
      leftViewId = answerViewId;
      update({ isLeftToGuide: true });
      timer.start(getState().isPaused, WITHOUT_PROMPTS);
      return true;
    },

    onFeedbackDone: (skip = false) => {
      const { phase, itemContext, isRetryPending, lastDirective } = getState();
      if (phase !== "FEEDBACK" || !itemContext) return;
      if (isRetryPending && !skip) {
        retry(itemContext);
        return;
      }
      const wasTried = lastDirective !== null || itemContext.attemptNumber > 1;
      if (isRetryPending && wasTried)
        store.endItem(buildSkipResult(itemContext, store.getNotes(), lastDirective));
      advance();
    },

    leaveUnjudgedItem: () => {
      if (getState().phase !== "AWAITING_INPUT" || !canLeaveUnjudged(getState())) return;
      update({ isJudgeAway: true });
      leaveWithoutJudgement();
    },

    leaveUnrecognisedItem: () => {
      if (getState().phase === "AWAITING_INPUT") leaveWithoutJudgement();
    },

    leaveUnheardItem: () => {
      if (getState().phase !== "AWAITING_INPUT" || !getState().isPaused) return;
      timer.stop();
      update({ isPaused: false });
      advance();
    },

    goToItem,
    goToNextItem: () => goToItem((getState().itemContext?.currentIndex ?? -1) + 1),

    pause: () => {
      const { isPaused, phase } = getState();
      if (isPaused || !isUnderWay()) return;
      update({ isPaused: true, isAnswerKept: phase === "AWAITING_INPUT" && timer.isAnswerHeld() });
      services.stopSpeech();
      timer.pause();
      log("session_paused", {});
    },

    resume: () => {
      const { isPaused, isAnswerKept } = getState();
      if (!isPaused) return;
      update({ isPaused: false });
      if (!answers.returnHeldAnswer()) {
        timer.unpause();
        if (getState().phase === "AWAITING_INPUT" && !isAnswerKept) renewAnswerView();
      }
      log("session_resumed", {});
    },

    abort: () => {
      if (getState().phase !== "SESSION_COMPLETE") finish({ onlyWithResults: true });
    },

    registerInteraction: timer.registerInteraction,
    registerLostAnswer: () => update({ judgeFailures: getState().judgeFailures + 1 }),
    registerFirstStep: (built, sentence) =>
      timer.startSpokenStep(built, sentence, getState().isLeftToGuide ? WITHOUT_PROMPTS : undefined),
    muteTTS: timer.mute,
    unmuteTTS: timer.unmute,
    holdAnswer: timer.holdAnswer,
  };
}
