import { createGEFTimerState, readAttemptTiming, type TimerEffect, tickItemTimer } from "../rules";
import type { GEFSessionConfig, GEFThresholdFlags, GEFTimerState } from "../types";
import type { GEFSessionServices } from "./services";
import type { SessionStore } from "./sessionStore";

const TICK_MS = 200;

export type AttemptTimer = ReturnType<typeof createAttemptTimer>;

/** Runs the rules of the item timer on the clock, one attempt at a time, and lets them speak. */
export function createAttemptTimer(
  config: GEFSessionConfig,
  services: GEFSessionServices,
  store: SessionStore,
  onUnanswered: () => void,
) {
  const speechLang = config.lang === "cantonese" ? "zh-HK" : "zh-CN";
  let timing: ReturnType<typeof readAttemptTiming> | undefined;
  let isMuted = false;
  let hasRecorded = false;
  let cancelTicks = () => {};

  function tick(): void {
    const context = store.getState().itemContext;
    if (!context || !timing || context.timerState.isPaused) return;
    const notes = store.getNotes();
    const { timerState, hintLevel, eliminatedOptionIds } = context;
    const { attempt, effects } = tickItemTimer(
      { timer: timerState, hintLevel, hintLevelsUsed: notes.hintLevelsUsed, eliminatedOptionIds },
      timing,
      services.monotonicNow(),
    );
    notes.hintLevelsUsed = attempt.hintLevelsUsed;
    store.updateItem({
      timerState: attempt.timer,
      hintLevel: attempt.hintLevel,
      eliminatedOptionIds: attempt.eliminatedOptionIds,
    });
    for (const effect of effects) carryOut(effect);
  }

  function carryOut(effect: TimerEffect): void {
    switch (effect.do) {
      case "log":
        store.logForItem(effect.type, effect.data);
        break;
      case "speak":
        if (isMuted) break;
        services.stopSpeech();
        if (effect.text) services.speak(effect.text, speechLang, effect.rate);
        break;
      case "stop":
        stop();
        break;
      case "end_unanswered":
        // Who is speaking, or has a recording to hand in, isn't silent: the item now waits for that answer.
        if (!hasRecorded) onUnanswered();
    }
  }

  function stop(): void {
    cancelTicks();
    cancelTicks = () => {};
  }

  function run(): void {
    stop();
    cancelTicks = services.every(TICK_MS, tick);
  }

  function setTimer(change: (timer: GEFTimerState) => Partial<GEFTimerState>): void {
    const timer = store.getState().itemContext?.timerState;
    if (timer) store.updateItem({ timerState: { ...timer, ...change(timer) } });
  }

  /** The time that passed meanwhile doesn't count. */
  const goOnFromElapsed = (timer: GEFTimerState) => ({
    isPaused: false,
    stimulusOnsetMs: services.monotonicNow() - timer.elapsedMs,
  });

  return {
    start(isPaused: boolean, preMarked?: Partial<GEFThresholdFlags>): void {
      const item = store.getState().itemContext?.currentItem;
      if (!item) return;
      // A view that closed while recording may have left the timer silent.
      isMuted = false;
      hasRecorded = false;
      timing = readAttemptTiming(config, item);
      setTimer(() => ({ ...createGEFTimerState(services.monotonicNow(), preMarked), isPaused }));
      run();
    },
    stop,
    /** Ticks again after `stop`. */
    resume(): void {
      setTimer(goOnFromElapsed);
      run();
    },
    pause: () => setTimer(() => ({ isPaused: true })),
    unpause(): void {
      isMuted = false;
      setTimer(goOnFromElapsed);
    },
    registerInteraction: () =>
      setTimer((timer) => ({ firstInteractionMs: timer.firstInteractionMs ?? services.monotonicNow() })),
    /** While the learner records, the timer neither speaks nor cuts speech off. */
    mute(): void {
      services.stopSpeech();
      isMuted = true;
      hasRecorded = true;
    },
    unmute(): void {
      isMuted = false;
    },
  };
}
