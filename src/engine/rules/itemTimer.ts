import type { TrainingLanguage } from "@/core";
import type {
  GEFAdapterTiming,
  GEFEventType,
  GEFHeldAnswer,
  GEFHintLevel,
  GEFItem,
  GEFModuleId,
  GEFTaskType,
  GEFThresholdFlags,
  GEFTimeoutPolicy,
  GEFTimerState,
  GEFTimerThresholds,
} from "../types";
import { buildSpokenHintText, listSpokenHints } from "./hints";
import { planIntervention } from "./intervention";
import { pickCompanionPhrase } from "./phrases";

const GUIDANCE_ONLY_MS = 60000;
/** Speaking takes longer than tapping: after the model answer there is at least this much time. */
const MIN_SPEECH_GRACE_MS = 30000;

export function computeTimerThresholds(timeoutMs: number): GEFTimerThresholds {
  return {
    silentWaitMs: Math.round(0.35 * timeoutMs),
    gentlePromptMs: Math.round(0.5 * timeoutMs),
    autoHintMs: Math.round(0.7 * timeoutMs),
    therapistInterventionMs: timeoutMs,
    finalGraceMs: Math.round(0.75 * timeoutMs),
  };
}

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

/** What holds for one attempt, read from the page once when its timer starts. */
export interface AttemptTiming {
  item: GEFItem;
  module: GEFModuleId;
  lang: TrainingLanguage;
  taskType?: GEFTaskType;
  thresholds: GEFTimerThresholds;
  /** Help comes as usual, but the item waits for an answer for ever. */
  guidanceOnly: boolean;
  hintsDisabled: boolean;
  onTimeout?: (item: GEFItem) => GEFTimeoutPolicy;
}

export interface SessionTiming {
  module: GEFModuleId;
  lang: TrainingLanguage;
  initialLevel: number;
  itemTimeoutMs: number;
  adapter?: { taskType?: GEFTaskType; timing?: GEFAdapterTiming };
}

export function readAttemptTiming(session: SessionTiming, item: GEFItem): AttemptTiming {
  const { taskType, timing } = session.adapter ?? {};
  const timeoutMs = timing?.getTimeoutMs?.(item, session.initialLevel) ?? session.itemTimeoutMs;
  const guidanceOnly = !(timeoutMs > 0);
  const base = guidanceOnly ? (timing?.guidanceOnlyMs ?? GUIDANCE_ONLY_MS) : timeoutMs;
  return {
    item,
    module: session.module,
    lang: session.lang === "cantonese" ? "cantonese" : "mandarin",
    taskType,
    thresholds: { ...computeTimerThresholds(base), ...timing?.getThresholds?.(item, session.initialLevel) },
    guidanceOnly,
    hintsDisabled: timing?.disableHints?.(item) ?? false,
    onTimeout: timing?.onTimeout,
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
  /** Ends running speech first; an empty text only ends it. */
  | { do: "speak"; text: string; rate: number }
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
  const { thresholds } = timing;
  const attempt = withTimer(before, { elapsedMs });

  if (elapsedMs < thresholds.silentWaitMs) return quiet(withTimer(attempt, { breathingPhase: "calm" }));
  if (elapsedMs < thresholds.gentlePromptMs) {
    return once("silentWait", withTimer(attempt, { breathingPhase: "warm" }), (marked) => ({
      attempt: marked,
      effects: [thresholdReached("silentWait", elapsedMs)],
    }));
  }
  if (elapsedMs < thresholds.autoHintMs) {
    return once("gentlePrompt", withTimer(attempt, { breathingPhase: "gentle_prompt" }), (marked) => ({
      attempt: withTimer(marked, {
        companionText: pickCompanionPhrase(timing.lang, "gentle_prompt", getCompanionTask(timing)),
      }),
      effects: [thresholdReached("gentlePrompt", elapsedMs)],
    }));
  }
  const assisting = withTimer(attempt, { breathingPhase: "assist" });
  if (held === "recording") return quiet(assisting);
  if (elapsedMs < thresholds.therapistInterventionMs) {
    return timing.hintsDisabled ? quiet(assisting) : once("autoHint", assisting, (a) => giveHint(a, timing));
  }
  if (assisting.timer.inGracePeriod) {
    const graceFromMs = Math.max(thresholds.therapistInterventionMs, droppedAtMs);
    const graceIsOver = elapsedMs - graceFromMs >= graceMs(timing);
    if (timing.guidanceOnly || held || !graceIsOver) return quiet(assisting);
    return once("finalGrace", assisting, endUnanswered);
  }
  return once("therapistIntervention", assisting, (marked) =>
    timing.hintsDisabled ? timeOutWithoutHelp(marked, timing, held) : intervene(marked, timing, held),
  );
}

/** Lines that speak of one character: its parts, its strokes, how hard it is. */
const OF_CHARACTERS: readonly (GEFTaskType | undefined)[] = ["reading", "writing"];

const isOneWord = ({ stimulus, target }: GEFItem): boolean =>
  stimulus.content === target.text && !/[\s\p{P}]/u.test(target.text);

/**
 * Whose lines fit the item; nothing for the general ones. Where the one button only says "done", there is nothing to
 * look through and to choose from.
 */
export const getCompanionTask = ({
  item,
  taskType,
}: Pick<AttemptTiming, "item" | "taskType">): GEFTaskType | undefined =>
  item.options?.length === 1 || (OF_CHARACTERS.includes(taskType) && !isOneWord(item)) ? undefined : taskType;

function giveHint(attempt: TimedAttempt, timing: AttemptTiming): TickOutcome {
  const { item, lang } = timing;
  const toLevel = Math.min(3, attempt.hintLevel + 1) as GEFHintLevel;
  const hint = buildSpokenHintText(item, toLevel, lang);
  const told = listSpokenHints(item, toLevel, lang).map(([kind]) => kind);
  return {
    attempt: withTimer(raiseHint(attempt, toLevel), {
      // An item without hints has none to announce.
      companionText: pickCompanionPhrase(
        lang,
        hint ? "auto_hint" : "gentle_prompt",
        getCompanionTask(timing),
        item.hints,
        told,
      ),
    }),
    effects: [
      {
        do: "log",
        type: "item_hint_escalated",
        data: { fromLevel: attempt.hintLevel, toLevel, trigger: "auto_timer" },
      },
      { do: "speak", text: hint ?? "", rate: 0.75 },
    ],
  };
}

/** The item time has passed: model the answer or take wrong options away, then grant a last while. */
function intervene(before: TimedAttempt, timing: AttemptTiming, held?: GEFHeldAnswer): TickOutcome {
  const help = planIntervention(timing.item, timing.module, timing.lang, timing.taskType);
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
  const needsTimeToSpeak = !hintsDisabled && (taskType === "speech" || taskType === "repetition");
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
