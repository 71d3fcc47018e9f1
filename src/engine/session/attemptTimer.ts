import {
  type AnswerHold,
  createGEFTimerState,
  readAttemptTiming,
  type TimerEffect,
  tickItemTimer,
} from "../rules";
import type { GEFHeldAnswer, GEFInput, GEFSessionConfig, GEFThresholdFlags, GEFTimerState } from "../types";
import type { GEFSessionServices } from "./services";
import type { SessionStore } from "./sessionStore";

const TICK_MS = 200;

export type AttemptTimer = ReturnType<typeof createAttemptTimer>;

/** Runs the rules of the item timer on the clock, one attempt at a time, and lets them speak. */
export function createAttemptTimer(
  config: GEFSessionConfig,
  services: GEFSessionServices,
  store: SessionStore,
  { onUnanswered, endsItems }: { onUnanswered: () => void; endsItems: boolean },
) {
  const speechLang = config.lang === "cantonese" ? "zh-HK" : "zh-CN";
  let timing: ReturnType<typeof readAttemptTiming> | undefined;
  let isMuted = false;
  /** Several parts of a view may each hold something. */
  const holds = new Map<symbol, GEFHeldAnswer>();
  let droppedAtMs = 0;
  let cancelTicks = () => {};

  function getHold(): AnswerHold {
    const held = [...holds.values()];
    if (held.includes("recording")) return { held: "recording", droppedAtMs };
    // Where a guide leads, the learner's time isn't over before the guide says so.
    return { held: endsItems ? held[0] : "work", droppedAtMs };
  }

  function tick(): void {
    const context = store.getState().itemContext;
    if (!context || !timing || context.timerState.isPaused) return;
    const notes = store.getNotes();
    const { timerState, hintLevel, eliminatedOptionIds } = context;
    const { attempt, effects } = tickItemTimer(
      { timer: timerState, hintLevel, hintLevelsUsed: notes.hintLevelsUsed, eliminatedOptionIds },
      timing,
      services.monotonicNow(),
      getHold(),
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
        if (services.isListening()) {
          // Nobody is talked over who has asked for a sound.
          const shown = effect.short ?? effect.text;
          if (shown) setTimer(() => ({ companionText: shown }));
          break;
        }
        services.stopSpeech();
        if (effect.text) services.speak(effect.text, speechLang, effect.rate);
        break;
      case "stop":
        stop();
        break;
      case "end_unanswered":
        onUnanswered();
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
      holds.clear();
      droppedAtMs = 0;
      timing = readAttemptTiming(config, item);
      setTimer(() => ({ ...createGEFTimerState(services.monotonicNow(), preMarked), isPaused }));
      run();
    },
    /** What was built is to be said now: the stages begin anew, while the time of the answer goes on. */
    startSpokenStep(built: GEFInput, sentence: string, preMarked?: Partial<GEFThresholdFlags>): void {
      const { itemContext } = store.getState();
      if (!itemContext) return;
      const { currentItem, timerState } = itemContext;
      const { elapsedMs, firstInteractionMs } = timerState;
      const spokenStep = { built, sentence, startMs: elapsedMs };
      timing = readAttemptTiming(config, currentItem, spokenStep);
      store.updateItem({ spokenStep });
      setTimer((timer) => ({
        ...createGEFTimerState(0, preMarked),
        ...{ elapsedMs, firstInteractionMs },
        ...goOnFromElapsed(timer),
      }));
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
    },
    unmute(): void {
      isMuted = false;
    },
    holdAnswer(what: GEFHeldAnswer): () => void {
      const key = Symbol(what);
      holds.set(key, what);
      return () => {
        if (holds.delete(key)) droppedAtMs = store.getState().itemContext?.timerState.elapsedMs ?? 0;
      };
    },
    isAnswerHeld: () => holds.size > 0,
    isRecordingHeld: () => getHold().held === "recording",
  };
}
