/*
 * Holds one session's state in a closure and returns the functions through which it changes. Each
 * change goes through update, which replaces the state object and then calls the subscribers, so
 * getState returns the same reference until the next update. The notes are kept beside the state,
 * and replacing them tells no subscriber.
 */
import { createListeners } from "@/core";
import { createAdaptiveState } from "../rules";
import type {
  GEFCallbacks,
  GEFEventMeta,
  GEFEventType,
  GEFItemContext,
  GEFItemResult,
  GEFSessionConfig,
} from "../types";
import type { ItemNotes } from "./itemResults";
import type { GEFSessionServices } from "./services";
import type { GEFSessionState } from "./sessionState";

export type SessionStore = ReturnType<typeof createSessionStore>;

/** A session's state, and the ways in which the parts of a session change it and tell of it. */
export function createSessionStore(
  config: GEFSessionConfig,
  getCallbacks: () => GEFCallbacks,
  services: GEFSessionServices,
) {
  const { sessionId, userId } = config;
  const { subscribe, tellListeners } = createListeners();
  let state: GEFSessionState = {
    phase: "IDLE",
    itemContext: null,
    completedItems: [],
    needsCare: false,
    unjudged: [],
    feedbackConfig: null,
    lastDirective: null,
    adaptiveState: config.initialAdaptiveState ?? createAdaptiveState(config.initialLevel),
    isPaused: false,
    isAnswerKept: false,
    showWelcome: !!config.welcomeConfig,
    items: config.items,
    isRetryPending: false,
    judgeFailures: 0,
    isJudgeAway: false,
    answerViewId: 0,
    isLeftToGuide: false,
  };
  let notes: ItemNotes = { hintLevelsUsed: [], firstSubmitMs: null };

  function update(change: Partial<GEFSessionState>): void {
    // A new object each time: React's useSyncExternalStore compares snapshots by reference, so a
    // change in place would not be rendered.
    state = { ...state, ...change };
    tellListeners();
  }

  function log(type: GEFEventType, data: Record<string, unknown>, meta: GEFEventMeta = {}): void {
    // What meta holds is spread last, so a userId given there wins over the session's.
    services.log(sessionId, type, data, { userId, ...meta });
  }

  /** A fault in the page's own code must not cost the learner the session. */
  function tellPage(tell: (callbacks: GEFCallbacks) => void): void {
    try {
      // The callbacks are fetched at each call, so the page is told through its newest ones.
      tell(getCallbacks());
    } catch (error) {
      console.error("[GEF] A callback of the training page failed:", error);
    }
  }

  return {
    getState: () => state,
    subscribe,
    update,
    updateItem(change: Partial<GEFItemContext>): void {
      // With no current item the change is dropped, and nobody is told.
      if (state.itemContext) update({ itemContext: { ...state.itemContext, ...change } });
    },
    getNotes: () => notes,
    startNotes(given: ItemNotes): void {
      notes = given;
    },
    log,
    logForItem(type: GEFEventType, data: Record<string, unknown>, meta: GEFEventMeta = {}): void {
      log(type, data, { itemId: state.itemContext?.currentItem.id, ...meta });
    },
    tellPage,
    endItem(result: GEFItemResult): void {
      const progress = services.recordResult(sessionId, result);
      // A repeated item replaces its earlier result and moves to the end: a, b and then a again
      // leaves b, a.
      const others = state.completedItems.filter(({ itemId }) => itemId !== result.itemId);
      update({ completedItems: [...others, result] });
      // Told only after the update, so a callback that reads the state finds this result in it.
      tellPage((page) => page.onItemComplete?.(result, state.itemContext?.currentIndex ?? 0));
      if (progress) tellPage((page) => page.onProgress?.(progress));
    },
  };
}
