import type {
  GEFEventType,
  GEFHeldAnswer,
  GEFHintLevel,
  GEFItemHints,
  GEFThresholdFlags,
  GEFTimeoutPolicy,
  GEFTimerState,
} from "../types";
import { type AttemptTiming, isSpokenTask } from "./attemptTiming";
import { findTaskClaims } from "./feedbackClaims";
import { listSpokenHints } from "./hints";
import { planIntervention } from "./intervention";
import { pickCompanionPhrase } from "./phrases";

/** Speaking takes longer than tapping: after the model answer there is at least this much time. */
const MIN_SPEECH_GRACE_MS = 30000;

export const NO_THRESHOLDS: Readonly<GEFThresholdFlags> = {
  silentWait: false,
  gentlePrompt: false,
  autoHint: false,
  therapistIntervention: false,
  finalGrace: false,
};

export function createGEFTimerState(now: number, preMarked: Partial<GEFThresholdFlags> = {}): GEFTimerState {
  return {
    stimulusOnsetMs: now,
    elapsedMs: 0,
    firstInteractionMs: null,
    breathingPhase: "calm",
    thresholdsTriggered: { ...NO_THRESHOLDS, ...preMarked },
    companionText: "",
    inGracePeriod: false,
    isPaused: false,
  };
}

/** What an attempt's timer changes. */
export interface TimedAttempt {
  timer: GEFTimerState;
  hintLevel: GEFHintLevel;
  hintLevelsUsed: GEFHintLevel[];
  eliminatedOptionIds: string[];
}

/** Whether the learner has an answer in hand. */
export interface AnswerHold {
  held?: GEFHeldAnswer;
  /** When the last one was given up: ms since onset. */
  droppedAtMs: number;
}

/** What the runner of a timer has to do after a tick, in this order. */
export type TimerEffect =
  | { do: "log"; type: GEFEventType; data: Record<string, unknown> }
  /** Ends running speech first; an empty text only ends it. `short`: what is read where nothing can be said. */
  | { do: "speak"; text: string; short?: string; rate: number }
  | { do: "stop" }
  | { do: "end_unanswered" };

export interface TickOutcome {
  attempt: TimedAttempt;
  effects: TimerEffect[];
}

/**
 * One look at the clock. A tick that lands past several stages takes only the one of its own time. While the learner
 * holds an answer the item doesn't end; over a recording there is no help either, which comes once it is dropped.
 */
export function tickItemTimer(
  before: TimedAttempt,
  timing: AttemptTiming,
  now: number,
  { held, droppedAtMs }: AnswerHold = { droppedAtMs: 0 },
): TickOutcome {
  if (before.timer.isPaused) return { attempt: before, effects: [] };
  const elapsedMs = now - before.timer.stimulusOnsetMs;
  const { thresholds, startMs } = timing;
  const attempt = withTimer(before, { elapsedMs });
  const stepMs = elapsedMs - startMs;

  if (stepMs < thresholds.silentWaitMs) return quiet(withTimer(attempt, { breathingPhase: "calm" }));
  if (stepMs < thresholds.gentlePromptMs) {
    return once("silentWait", withTimer(attempt, { breathingPhase: "warm" }), (marked) => ({
      attempt: marked,
      effects: [thresholdReached("silentWait", elapsedMs)],
    }));
  }
  if (stepMs < thresholds.autoHintMs) {
    return once("gentlePrompt", withTimer(attempt, { breathingPhase: "gentle_prompt" }), (marked) => ({
      attempt: withTimer(marked, { companionText: pickLine("gentle_prompt", timing) }),
      effects: [thresholdReached("gentlePrompt", elapsedMs)],
    }));
  }
  const assisting = withTimer(attempt, { breathingPhase: "assist" });
  if (held === "recording") return quiet(assisting);
  if (stepMs < thresholds.therapistInterventionMs) {
    return timing.hintsDisabled ? quiet(assisting) : once("autoHint", assisting, (a) => giveHint(a, timing));
  }
  if (assisting.timer.inGracePeriod) {
    const graceFromMs = Math.max(thresholds.therapistInterventionMs, droppedAtMs - startMs);
    const graceIsOver = stepMs - graceFromMs >= graceMs(timing);
    if (timing.guidanceOnly || held || !graceIsOver) return quiet(assisting);
    return once("finalGrace", assisting, endUnanswered);
  }
  return once("therapistIntervention", assisting, (marked) =>
    timing.hintsDisabled ? timeOutWithoutHelp(marked, timing, held) : intervene(marked, timing, held),
  );
}

/** `told`: the hints that come with the line. */
const pickLine = (
  stage: "gentle_prompt" | "auto_hint",
  timing: AttemptTiming,
  told?: readonly (keyof GEFItemHints)[],
): string => pickCompanionPhrase(timing.lang, stage, timing.taskType, {}, findTaskClaims(timing, told));

function giveHint(attempt: TimedAttempt, timing: AttemptTiming): TickOutcome {
  const fromLevel = attempt.hintLevel;
  const toLevel = Math.min(3, fromLevel + 1) as GEFHintLevel;
  const hints = listSpokenHints(timing.item, toLevel, timing.lang);
  const told = hints.map(([kind]) => kind);
  const texts = hints.map(([, text]) => text);
  // An item without hints has none to announce.
  const companionText = pickLine(texts.length > 0 ? "auto_hint" : "gentle_prompt", timing, told);
  const data = { fromLevel, toLevel, trigger: "auto_timer" };
  return {
    attempt: withTimer(raiseHint(attempt, toLevel), { companionText }),
    effects: [
      { do: "log", type: "item_hint_escalated", data },
      { do: "speak", text: texts.join("，"), short: texts.at(-1), rate: 0.75 },
    ],
  };
}

/** The item time has passed: model the answer or take wrong options away, then grant a last while. */
function intervene(before: TimedAttempt, timing: AttemptTiming, held?: GEFHeldAnswer): TickOutcome {
  const help = planIntervention(timing);
  let attempt = withTimer(before, { companionText: help.companionText });
  if (help.eliminatedOptionIds) attempt = { ...attempt, eliminatedOptionIds: help.eliminatedOptionIds };
  if (help.showsAllHints) attempt = raiseHint(attempt, 3);
  const withAllHints = () => (help.showsAllHints ? attempt : raiseHint(attempt, 3));
  const effects: TimerEffect[] = [{ do: "speak", text: help.speech, rate: help.rate }];

  if (timing.guidanceOnly) return { attempt: withAllHints(), effects: [...effects, { do: "stop" }] };

  effects.push(timedOut(attempt));
  switch (spareHeldAnswer(timing.onTimeout?.(timing.item), held)) {
    case "gentle_skip":
      return { attempt, effects: [...effects, ...endUnanswered(attempt).effects] };
    case "stop_recording":
      return { attempt, effects: [...effects, { do: "stop" }] };
    default:
      return { attempt: withTimer(withAllHints(), { inGracePeriod: true }), effects };
  }
}

function timeOutWithoutHelp(before: TimedAttempt, timing: AttemptTiming, held?: GEFHeldAnswer): TickOutcome {
  const attempt = withTimer(before, { companionText: "" });
  switch (spareHeldAnswer(timing.onTimeout?.(timing.item) ?? "gentle_skip", held)) {
    case "gentle_skip":
      return { attempt, effects: [timedOut(attempt), ...endUnanswered(attempt).effects] };
    case "stop_recording":
      return { attempt, effects: [timedOut(attempt), { do: "stop" }] };
    default:
      return { attempt: withTimer(attempt, { inGracePeriod: true }), effects: [timedOut(attempt)] };
  }
}

/** An item that would end at once gives whoever is at work the last while that others have. */
const spareHeldAnswer = (policy: GEFTimeoutPolicy | undefined, held?: GEFHeldAnswer) =>
  policy === "gentle_skip" && held ? "hint_escalate" : policy;

function graceMs({ thresholds, hintsDisabled, taskType }: AttemptTiming): number {
  const needsTimeToSpeak = !hintsDisabled && isSpokenTask(taskType);
  return needsTimeToSpeak && thresholds.finalGraceMs !== 0
    ? Math.max(MIN_SPEECH_GRACE_MS, thresholds.finalGraceMs)
    : thresholds.finalGraceMs;
}

function once(
  stage: keyof GEFThresholdFlags,
  attempt: TimedAttempt,
  act: (marked: TimedAttempt) => TickOutcome,
): TickOutcome {
  const { thresholdsTriggered } = attempt.timer;
  if (thresholdsTriggered[stage]) return quiet(attempt);
  return act(withTimer(attempt, { thresholdsTriggered: { ...thresholdsTriggered, [stage]: true } }));
}

function quiet(attempt: TimedAttempt): TickOutcome {
  return { attempt, effects: [] };
}

function endUnanswered(attempt: TimedAttempt): TickOutcome {
  return { attempt, effects: [{ do: "stop" }, { do: "end_unanswered" }] };
}

function thresholdReached(threshold: keyof GEFThresholdFlags, elapsedMs: number): TimerEffect {
  return { do: "log", type: "timer_threshold_reached", data: { threshold, elapsedMs } };
}

function timedOut({ timer }: TimedAttempt): TimerEffect {
  return { do: "log", type: "item_timeout", data: { elapsedMs: timer.elapsedMs } };
}

function withTimer(attempt: TimedAttempt, change: Partial<GEFTimerState>): TimedAttempt {
  return { ...attempt, timer: { ...attempt.timer, ...change } };
}

function raiseHint(attempt: TimedAttempt, hintLevel: GEFHintLevel): TimedAttempt {
  return { ...attempt, hintLevel, hintLevelsUsed: [...attempt.hintLevelsUsed, hintLevel] };
}
